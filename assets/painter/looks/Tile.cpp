// A tile of the matching games, with a thing on it.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// tile THING [COLOUR] [lit]: raised, with a rounded face; lit: chosen, with a golden edge
const Look tile("tile", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string what = words.thing();
    const bool lit = words.flag("lit");
    const Tones &colour = words.colour("sea");
    const double side = std::min(box.w, box.h), line = std::clamp(side * 0.03, 0.9, 2.0);
    const Box body{box.centre().x - side / 2 + line, box.centre().y - side / 2 + line, side - 2 * line,
                   side - 2 * line - 2};
    const double radius = side * 0.17, lip = side * 0.06;
    roundBox(on, body, radius);
    solid(on, lit ? gold : tones("wood"), {.line = line, .rim = 0, .gloss = 0, .shadow = 1.5});
    const Box face{body.x, body.y, body.w, body.h - lip};
    roundBox(on, face, radius);
    fill(on, white, hex(0xFFF0CE));
    roundBox(on, face.inner(side * 0.07), radius * 0.7);
    fill(on, mix(colour.light, white, 0.35), mix(colour.light, colour.body, 0.6));
    stroke(on, colour.shade.faded(0.5), line * 0.6);
    if (lit) {
        roundBox(on, face.inner(line), radius);
        stroke(on, gold.body, side * 0.08);
        stroke(on, gold.light, side * 0.035);
        cairo_new_path(on);
    }
    if (!what.empty())
        sticker(on, what, face.inner(side * 0.17), 0, {.cream = 0, .line = 0.8, .shadow = 0.8});
});

} // namespace

} // namespace painter
