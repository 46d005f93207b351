// Things that belong together: what makes a page look told instead of strewn.
#pragma once

#include "painter/themes/Grounds.h"

namespace painter::book {

// What may be met anywhere, to strew where room is left.
constexpr std::string_view inTheSky = "cloud kite flyinggull balloon cloud airballoon";
constexpr std::string_view atSea = "sailboat dolphin fisher rowboat sailboat buoy";
constexpr std::string_view meadow = "flowerbush flower tulip mushroom bush 🐇 🐿️ 🦋 snail";
constexpr std::string_view onTheBeach = "starfish scallop conch bucket sandcastle towel ball crab 🐚 🩴";

// Flags, lanterns or shells on a rope that hangs through by `sag`.
void garland(Page &page, Point from, Point to, double sag, std::string_view words, int count, double size);

// A market stall, 92 wide: goods on the counter, somebody behind it, more hanging from the roof.
struct Stall {
    std::string_view roof = "red", goods = "🍎 🍊 🍋 🍇 🍓 🍉", keeper{}, hanging{}, below{};
};
void stall(Page &page, Point foot, const Stall &stall);

// A room inside a large thing that is cut open: its ceiling is round by `arch`, and it has a floor to stand
// on.
void chamber(Pen &p, const Box &box, double arch, const Tones &wall);

// A board on a wall or a cupboard; things stand on it side by side.
void shelf(Page &page, Point left, double wide, std::string_view words, int count, double size);

// A table with a cloth, 100 wide, and what is on it.
void tableWith(Page &page, Point foot, std::string_view cloth, std::string_view words, int count,
               double size);

// A landing stage of planks from the shore into the water: near end below, far end above.
void pier(Page &page, Point near, Point far, double wide);

// Dark leaves with flowers in the lower corners.
void frame(Page &page);

// A window of a room: something can be seen outside.
void outlook(Page &page, const Box &box, std::string_view words);

} // namespace painter::book
