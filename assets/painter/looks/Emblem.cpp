// What tells one kind of game from another, simple enough for a few points across.

#include "painter/Look.h"

#include <algorithm>

namespace painter {

namespace {

// stopwatch [COLOUR]
const Look stopwatch("stopwatch", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const Space space(on, box, 100, 112);
    const Finish finish{.line = std::min(space.points(1.2), 7.0), .rim = 0, .gloss = 0, .shadow = 0};
    roundBox(on, {42, 12, 16, 16}, 2);
    solid(on, colour, finish);
    roundBox(on, {32, 5, 36, 13}, 5);
    solid(on, colour, finish);
    path(on, "M82 24 L92 34");
    stroke(on, colour.line, 15);
    circle(on, {50, 65}, 40);
    solid(on, colour, finish);
    circle(on, {50, 65}, 28);
    fill(on, white, hex(0xE4EEF4));
    cairo_new_path(on);
    cairo_move_to(on, 50, 65);
    cairo_arc(on, 50, 65, 28, -M_PI / 2, 0);
    cairo_close_path(on);
    fill(on, colour.light);
    path(on, "M50 44 L50 65 L66 65");
    stroke(on, colour.line, 8);
});

// spyglass [COLOUR]: drawn out, looking to the upper right
const Look spyglass("spyglass", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("night");
    const Space space(on, box, 118, 118);
    const Finish finish{.line = std::min(space.points(1.2), 7.0), .rim = 0, .gloss = 0.4, .shadow = 0};
    cairo_translate(on, 59, 59);
    cairo_rotate(on, -0.7);
    roundBox(on, {-58, -11, 32, 22}, 4);
    solid(on, gold, finish);
    roundBox(on, {-32, -16, 40, 32}, 4);
    solid(on, colour, finish);
    roundBox(on, {4, -22, 46, 44}, 4);
    solid(on, colour, finish);
    roundBox(on, {44, -26, 14, 52}, 5);
    solid(on, gold, finish);
    roundBox(on, {0, -22, 9, 44}, 3);
    solid(on, gold, finish);
});

// twins THING: the same twice
const Look twins("twins", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string what = words.thing("star");
    const double w = box.w * 0.64, h = box.h * 0.64;
    thing(on, what, {box.x, box.y, w, h});
    thing(on, what, {box.x + box.w - w, box.y + box.h - h, w, h});
});

} // namespace

} // namespace painter
