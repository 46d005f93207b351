// The themes of the puzzle pictures by number, each with several ways to lay out a page.
#pragma once

#include "painter/themes/Groups.h"

#include <span>

namespace painter::book {

using Layout = void (*)(Page &);

struct Theme {
    std::string_view source; // its file: what it paints is painted anew when that changes
    std::span<const Layout> layouts;
    bool late = false; // always in the evening or at night
};

const Theme &themeOf(int number); // 1 to 27

extern const std::span<const Layout> palmBay, shellTown, whalePark, crabVillage, turtleSchool, octopusKitchen,
    coralGarden, gullPost, penguinIsle, lighthouses, piratePier, captainsMaps, jellyBall, candyTea,
    mermaidLake, sharkDentist, pumpkinNight, harbourClock, littleSails, nightMarket, friendlyVolcano,
    paperBook, livingChart, starSea, greenCircus, bearSwimmers, pearlPalace;

} // namespace painter::book
