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
        {},
        {},
        {},
        {},
        {"themes/PenguinIsle.cpp", penguinIsle},
    };
    if (number < 1 || number >= int(std::size(themes)) || themes[number].layouts.empty())
        throw std::runtime_error("there is no theme " + std::to_string(number));
    return themes[number];
}

} // namespace painter::book
