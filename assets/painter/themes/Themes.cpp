/*
 * Turns a theme number and a picture number into the function that paints the page. The table
 * gathers the spans that the theme sources define, and a row's index is its theme number. A caller
 * takes the theme from themeOf and an index into its layouts from layoutOf, which asks themeOf
 * again and so throws for the same numbers.
 */
#include "painter/themes/Themes.h"

#include <stdexcept>

namespace painter::book {

const Theme &themeOf(int number) {
    // Built at the first call and kept, so the returned reference stays valid. The empty row 0
    // lets themes count from 1.
    static const Theme themes[] = {
        {},
        {"themes/PalmBay.cpp", palmBay, 7, 18},
        {"themes/ShellTown.cpp", shellTown, 8, 18},
        {"themes/WhalePark.cpp", whalePark, 8, 18},
        {"themes/CrabVillage.cpp", crabVillage, 8, 18},
        {"themes/TurtleSchool.cpp", turtleSchool, 5, 18},
        {"themes/OctopusKitchen.cpp", octopusKitchen, 5, 18},
        {"themes/CoralGarden.cpp", coralGarden, 5, 18},
        {"themes/GullPost.cpp", gullPost, 5, 18},
        {"themes/PenguinIsle.cpp", penguinIsle, 6, 18},
        {"themes/Lighthouses.cpp", lighthouses, 5, 72, 34},
        {"themes/PiratePier.cpp", piratePier, 5, 72, 34},
        {"themes/CaptainsMaps.cpp", captainsMaps, 5, 59, 17},
        {"themes/JellyBall.cpp", jellyBall, 5, 71, 17},
        {"themes/CandyTea.cpp", candyTea, 6, 83, 17},
        {"themes/MermaidLake.cpp", mermaidLake, 5, 18},
        {"themes/SharkDentist.cpp", sharkDentist, 5, 18},
        {"themes/PaperBook.cpp", paperBook, 6, 30},
        {"themes/PumpkinNight.cpp", pumpkinNight, 5, 18, 18, {}, true},
        {"themes/LivingChart.cpp", livingChart, 6, 30},
        {"themes/HarbourClock.cpp", harbourClock, 5, 18},
        {"themes/LittleSails.cpp", littleSails, 4, 18},
        {"themes/NightMarket.cpp", nightMarket, 5, 18, 18, {}, true},
        {"themes/FriendlyVolcano.cpp", friendlyVolcano, 5, 18},
        {"themes/StarSea.cpp", starSea, 6, 139, 19, {39, 49, 55, 66, 125}, true},
        {"themes/GreenCircus.cpp", greenCircus, 6, 92, 18, {49, 55}},
        {"themes/BearSwimmers.cpp", bearSwimmers, 4, 18},
        {"themes/PearlPalace.cpp", pearlPalace, 6, 100, 18, {49, 55}},
    };
    // The last test also turns away a row that has no layouts.
    if (number < 1 || number >= int(std::size(themes)) || themes[number].layouts.empty())
        throw std::runtime_error("there is no theme " + std::to_string(number));
    return themes[number];
}

size_t layoutOf(int theme, int picture) {
    const Theme &own = themeOf(theme);
    // With 5 in turn and 18 shared, picture 1 gives (1 + 3) % 5 = 4 and picture 2 gives 0, while
    // pictures 19 to 21 give 5 + 0 = 5.
    return size_t(picture <= own.shared ? (picture + 3) % own.inTurn
                                        : own.inTurn + (picture - own.shared - 1) / ownPictures);
}

} // namespace painter::book
