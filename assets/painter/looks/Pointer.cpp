// What shows a way or draws a line: fat arrows and a magic quill.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// pointer [COLOUR] [up|down|left|right]: a fat arrow, as wide as it is long
const Look pointer("pointer", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string way = words.choice({"down", "up", "left", "right"});
    const Tones &colour = words.colour("sun");
    // Everything below is in the units of a drawing 100 wide and 106 high, not in the units of the
    // box.
    const Space space(on, box, 100, 106);
    const Finish finish = skinOf(space, 0);
    const bool level = way == "left" || way == "right";
    cairo_save(on);
    // Moving first and turning second makes the arrow turn about its own middle at (50, 51). In
    // the other order it would swing round the corner.
    cairo_translate(on, 50, 51);
    // The outline is drawn with its tip at a negative y, so "up" needs no turn.
    cairo_rotate(on, way == "down" ? M_PI : way == "left" ? -M_PI / 2 : way == "right" ? M_PI / 2 : 0);
    // Traces the arrow drawn in by about `in` on every side. The slanting sides need other factors
    // than the straight ones: in = 5 moves the tip from -46 to -39 and the foot from 45 to 40, but
    // the half width from 45 to 37.5.
    const auto outline = [&](double in) {
        cairo_new_path(on);
        const double w = 45 - in * 1.5, neck = 20 - in, tip = -46 + in * 1.4, wing = 4 - in * 0.6,
                     foot = 45 - in;
        cairo_move_to(on, -5, tip + 3);
        cairo_curve_to(on, -2, tip, 2, tip, 5, tip + 3);
        cairo_line_to(on, w - 2, wing - 8);
        cairo_curve_to(on, w + 3, wing - 2, w, wing, w - 6, wing);
        cairo_line_to(on, neck, wing);
        cairo_line_to(on, neck, foot - 6);
        cairo_curve_to(on, neck, foot, neck, foot, neck - 6, foot);
        cairo_line_to(on, -neck + 6, foot);
        cairo_curve_to(on, -neck, foot, -neck, foot, -neck, foot - 6);
        cairo_line_to(on, -neck, wing);
        cairo_line_to(on, -w + 6, wing);
        cairo_curve_to(on, -w, wing, -w - 3, wing - 2, -w + 2, wing - 8);
        cairo_close_path(on);
    };
    outline(0);
    // The light comes from above, however the arrow lies.
    solid(on, colour, {.line = finish.line, .rim = finish.rim * 1.4, .gloss = 0, .shadow = 0});
    const bool turned = way == "down";
    // Fills the path that `solid` has left in place. A half turn puts the top of the outline at
    // the bottom, so for "down" the two colours change places.
    fill(on, turned ? colour.shade : mix(colour.light, colour.body, 0.3),
         turned ? mix(colour.light, colour.body, 0.3) : colour.shade);
    outline(5);
    stroke(on, white.faded(0.4), 3);
    // The shine comes after the restore, so its places are those of the unturned drawing, and each
    // way needs its own.
    cairo_restore(on);
    if (!level)
        shine(on, {way == "up" ? 36.0 : 39.0, way == "up" ? 30.0 : 17.0}, 9, 15, way == "up" ? 0.75 : 0.1);
    else
        shine(on, {way == "left" ? 30.0 : 26.0, way == "left" ? 34.0 : 37.0}, 15, 8,
              way == "left" ? -0.7 : 0);
});

// quill [COLOUR]: a feather to write with, its point at the lower left
const Look quill("quill", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("rose");
    const Space space(on, box, 110, 120);
    const Finish finish = skinOf(space, 0);
    path(on, "M8 112 L30 80 L38 84 Z");
    solid(on, gold, finish);
    path(on, "M34 82 C24 58 34 30 62 14 C78 5 94 2 106 4 C104 12 106 20 100 30 C96 32 92 33 88 33 C92 36 94 "
             "38 94 42 "
             "C88 50 82 54 74 55 C78 58 80 60 78 64 C66 76 52 82 34 82 Z");
    solid(on, colour, finish);
    // A second coat on the feather's path, over the one from `solid`.
    fill(on, mix(colour.light, white, 0.35), colour.body);
    {
        // The clip takes the feather's outline, which is still the current path here. The block
        // ends it before the shaft is drawn, since the shaft's lower end at (24, 92) lies outside
        // the feather.
        const Clip inside(on);
        path(on, "M30 86 C50 50 74 24 108 2 L116 90 L30 90 Z");
        fill(on, colour.shade.faded(0.4));
        // Each part is a place along the shaft, from (47.2, 65.6) for 0.2 to about (84, 25) for
        // 0.76, with one barb to the right and one upwards.
        for (double part : {0.2, 0.34, 0.48, 0.62, 0.76}) {
            const double x = 34 + 66 * part, y = 80 - 72 * part;
            cairo_new_path(on);
            cairo_move_to(on, x, y);
            cairo_curve_to(on, x + 8, y + 4, x + 16, y + 6, x + 26, y + 5);
            cairo_move_to(on, x, y);
            cairo_curve_to(on, x - 3, y - 7, x - 3, y - 14, x, y - 24);
            stroke(on, colour.line.faded(0.28), 2);
        }
    }
    path(on, "M24 92 C44 56 68 30 98 10");
    stroke(on, colour.line.faded(0.8), 5.4);
    // The same path again but narrower, which leaves a dark edge of 1.2 on either side.
    stroke(on, white, hex(0xFFE9C0), 3);
    sparkle(on, {18, 96}, 12, hex(0xFFFBE0));
    sparkle(on, {92, 62}, 8);
});

} // namespace

} // namespace painter
