#include "painter/themes/Themes.h"

#include <stdexcept>

namespace painter::book {

const Theme &themeOf(int number) {
    static const Theme themes[] = {
        {},
        {"themes/PalmBay.cpp", palmBay},
        {"themes/ShellTown.cpp", shellTown},
        {"themes/WhalePark.cpp", whalePark},
        {"themes/CrabVillage.cpp", crabVillage},
        {"themes/TurtleSchool.cpp", turtleSchool},
        {"themes/OctopusKitchen.cpp", octopusKitchen},
        {"themes/CoralGarden.cpp", coralGarden},
        {"themes/GullPost.cpp", gullPost},
        {"themes/PenguinIsle.cpp", penguinIsle},
        {"themes/Lighthouses.cpp", lighthouses},
        {"themes/PiratePier.cpp", piratePier},
        {"themes/CaptainsMaps.cpp", captainsMaps},
        {"themes/JellyBall.cpp", jellyBall},
        {"themes/CandyTea.cpp", candyTea},
        {"themes/MermaidLake.cpp", mermaidLake},
        {"themes/SharkDentist.cpp", sharkDentist},
        {"themes/PaperBook.cpp", paperBook},
        {"themes/PumpkinNight.cpp", pumpkinNight, true},
        {"themes/LivingChart.cpp", livingChart},
        {"themes/HarbourClock.cpp", harbourClock},
        {"themes/LittleSails.cpp", littleSails},
        {"themes/NightMarket.cpp", nightMarket, true},
        {"themes/FriendlyVolcano.cpp", friendlyVolcano},
        {"themes/StarSea.cpp", starSea, true},
        {"themes/GreenCircus.cpp", greenCircus},
        {"themes/BearSwimmers.cpp", bearSwimmers},
        {"themes/PearlPalace.cpp", pearlPalace},
    };
    if (number < 1 || number >= int(std::size(themes)) || themes[number].layouts.empty())
        throw std::runtime_error("there is no theme " + std::to_string(number));
    return themes[number];
}

} // namespace painter::book
