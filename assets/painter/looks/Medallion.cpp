// The gauges of the themed events: what they are filled with is cut to the same shape.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// medallion kelpi|zambrel|tarisa [off|keep]: round, a jester's hat with bells, a shell set with pearls; keep:
// leaves only what lies inside its rim
const Look medallion("medallion", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string style = words.choice({"kelpi", "zambrel", "tarisa"});
    const bool off = words.flag("off"), keep = words.flag("keep"), hat = style == "zambrel";
    const Space space(on, box, hat ? 105 : 88, hat ? 87 : 88);
    const Finish finish = skinOf(space, 0.2);
    const double rim = style == "tarisa" ? 8 : 6;
    // Lays the path and paints nothing itself. It takes its target because keep draws it on a
    // layer while the gauge draws it on the canvas, so the filling is cut to the same shape the
    // rim follows.
    const auto outline = [&](Canvas &to) {
        if (hat)
            path(to, "M16 64 C6 58 3 44 9 33 C16 26 27 27 34 34 C37 18 45 9 52.5 9 C60 9 68 18 71 34 C78 27 "
                     "89 26 96 "
                     "33 C102 44 99 58 89 64 C84 77 68 82 52.5 82 C37 82 21 77 16 64 Z");
        else
            circle(to, {44, 43}, 38);
    };
    if (keep) {
        // The mask: a white shape whose alpha alone matters, on its own layer because the canvas
        // already holds the filling to be cut.
        Canvas inside = on.layer();
        outline(inside);
        fill(inside, white);
        cairo_set_operator(inside, CAIRO_OPERATOR_DEST_OUT);
        // Rubs out a band centred on the outline, so the mask shrinks by half of rim + 1: 3.5 for
        // a rim of 6, 4.5 for tarisa's 8. The filling then ends just under the rim.
        stroke(inside, white, rim + 1);
        cairo_save(on);
        // The layer is taken as a source pixel for pixel, so the scaling of the space must be off
        // while it is painted; cairo_restore brings back matrix and operator.
        cairo_identity_matrix(on);
        // Multiplies what is already on the canvas by the mask's alpha and clears the rest, so the
        // filling has to be drawn before keep is called.
        cairo_set_operator(on, CAIRO_OPERATOR_DEST_IN);
        cairo_set_source_surface(on, cairo_get_target(inside), 0, 0);
        cairo_paint(on);
        cairo_restore(on);
        return;
    }

    const Tones &pearl = tones("pearl");
    const Tones &ground = off ? pearl
                              : tones(hat                 ? "forest"
                                      : style == "tarisa" ? "lagoon"
                                                          : "night"),
                &metal = off                 ? pearl
                         : hat               ? gold
                         : style == "tarisa" ? tones("lagoon")
                                             : silver;
    outline(on);
    shadow(on, ground.line.faded(0.6), 3, {0, 2});
    // The fill covers the inner half of this stroke and the rim its middle, which leaves an edge
    // of finish.line outside the rim.
    stroke(on, metal.line, rim + 2 * finish.line);
    fill(on, mix(ground.shade, ground.line, 0.2), mix(ground.shade, ground.line, 0.65));
    {
        // The clip must end with this block, or the rim, which straddles the outline, would lose
        // its outer half.
        const Clip inside(on);
        if (hat) {
            path(on, "M34 34 C37 50 38 66 34 84 M71 34 C68 50 67 66 71 84");
            stroke(on, ground.body.faded(0.5), 3);
        } else if (style == "tarisa") {
            cairo_new_path(on);
            for (int i = -3; i <= 3; ++i) {
                cairo_move_to(on, 44, 84);
                // Seven ribs fan out from the foot at (44, 84). The middle one ends at (44, 6),
                // the outermost at about x -11 and 99, where the clip cuts them.
                cairo_line_to(on, 44 + 62 * std::sin(i * 0.36), 84 - 78 * std::cos(i * 0.36));
            }
            stroke(on, ground.body.faded(0.55), 3);
        } else {
            for (const Point &at : {Point{24, 26}, Point{66, 30}, Point{60, 64}, Point{28, 62}})
                sparkle(on, at, 5, ground.light.faded(0.6));
        }
    }
    outline(on);
    stroke(on, metal.light, metal.shade, rim);
    stroke(on, white.faded(0.5), 1.4);
    cairo_new_path(on);
    if (style == "tarisa")
        for (int i = 0; i < 16; ++i) {
            // Sixteen pearls, 22.5 degrees apart, large and small in turn.
            const double a = i * M_PI / 8;
            circle(on, {44 + 38 * std::cos(a), 43 + 38 * std::sin(a)}, i % 2 ? 3.6 : 4.8);
            stroke(on, metal.line, finish.line);
            fillRound(on, white, off ? pearl.body : hex(0xC9E8E4), {0.35, 0.3});
        }
    if (hat)
        for (const Point &tip : {Point{9, 33}, Point{96, 33}, Point{52.5, 9}}) {
            circle(on, tip, 7);
            solid(on, off ? pearl : tones("sun"), finish);
            cairo_new_path(on);
            cairo_move_to(on, tip.x - 4, tip.y + 1.6);
            cairo_line_to(on, tip.x + 4, tip.y + 1.6);
            cairo_move_to(on, tip.x, tip.y + 1.6);
            cairo_line_to(on, tip.x, tip.y + 5);
            stroke(on, (off ? pearl : tones("sun")).line, 1.6);
        }
    cairo_new_path(on);
});

} // namespace

} // namespace painter
