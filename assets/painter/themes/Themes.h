// The themes of the puzzle pictures by number, each with several ways to lay out a page.
#pragma once

#include "painter/themes/Groups.h"

#include <span>

namespace painter::book {

using Layout = void (*)(Page &);

// The first layouts share the theme's first pictures in turn, and each of the others has the next three for
// itself. So a new one, put at the end, changes no picture that players know.
struct Theme {
    std::string_view source; // its file: what it paints is painted anew when that changes
    std::span<const Layout> layouts;
    int inTurn, shared;         // layouts and pictures
    int sets = 18;              // that show nothing else
    std::vector<int> missing{}; // numbers that were never given
    bool late = false;          // always in the evening or at night
};
constexpr int ownPictures = 3;

const Theme &themeOf(int number); // 1 to 27
size_t layoutOf(int theme, int picture);

extern const std::span<const Layout> palmBay, shellTown, whalePark, crabVillage, turtleSchool, octopusKitchen,
    coralGarden, gullPost, penguinIsle, lighthouses, piratePier, captainsMaps, jellyBall, candyTea,
    mermaidLake, sharkDentist, pumpkinNight, harbourClock, littleSails, nightMarket, friendlyVolcano,
    paperBook, livingChart, starSea, greenCircus, bearSwimmers, pearlPalace;

} // namespace painter::book
