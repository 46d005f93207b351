#pragma once

#include "core/Modes.h"

#include <functional>
#include <string>
#include <vector>

// What is celebrated. Each has places and pictures of its own.
enum class Feast { FirstSteps, BonusMission, RubyGift, Rating, Collection, GalleryPicture, Quest };

struct Prize {
    struct Thing {
        int goods; // a Goods
        int count;
    };

    Feast feast;
    std::vector<Thing> things{}; // one; a quest may have two
    std::string text{};          // under them; a quest's title stands over them
    int theme = None;            // of the gallery's picture, by its title's number
};

// The feast for a reward, over the screen in front. The server has given it already.
void congratulate(const Prize &prize, std::function<void()> closed = {});
