#pragma once

#include <string>

// Something useful to read while the game loads. Empty: there is none.
namespace TipGroup {
enum : int { Game, Race };
}
std::string drawTip(int group = TipGroup::Game);
