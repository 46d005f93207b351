// What is going on in a gallery picture: the same places as in the puzzles, on a special day.
#pragma once

#include "painter/themes/Page.h"

namespace painter::book {

enum class Occasion {
    None,
    Birthday,
    Treasure,
    Market,
    Cleaning,
    Spring,
    Breakfast,
    Music,
    HideAndSeek,
    Lanterns,
    Winter,
    Morning,
    Sunset,
    Race,
    Visitors,
    Rain,
    Fog,
    GiantCake,
    Parade,
    ShadowPlay,
    CrabFriend,
    ShipRace,
    Fireworks,
    Dolphins
};

Hour hourOf(Occasion occasion, bool late);

// Adds the occasion to a page that is laid out already.
void celebrate(Page &page, Occasion occasion);

} // namespace painter::book
