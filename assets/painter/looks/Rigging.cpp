// What makes one ship unlike another: wings, claws, lanterns, balloons.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

const Look wing("wing", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 100, 92);
    // The order is light, body, shade and line, here and in the other tones made by hand.
    const Tones feathers{white, hex(0xF7FAFC), hex(0xBFD0E0), hex(0x3B4A63)};
    path(on, "M6 58 C14 22 50 4 94 6 C96 18 88 26 80 28 C86 38 74 46 64 44 C68 56 56 62 46 58 C46 72 28 80 "
             "16 84 C6 80 2 70 6 58 Z");
    solid(on, feathers, skinOf(space));
    // Three open curves part the feathers. They are only stroked, in the shade colour, so they
    // look softer than the outline.
    path(on, "M80 28 C66 32 52 32 42 30 M64 44 C52 48 42 48 32 46 M46 58 C38 62 30 62 22 62");
    stroke(on, feathers.shade, 3);
});

const Look claw("claw", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 80, 100);
    const Tones red{hex(0xFFB08A), hex(0xF9573B), hex(0xC42A22), hex(0x5C1014)};
    path(on, "M30 98 C24 84 28 74 34 66");
    // The arm is an open line, so its outline comes from two strokes on one path: the dark one is
    // wider by one line width on each side. The pincers are painted afterwards and hide the arm's
    // upper end.
    stroke(on, red.line, 15 + 2 * space.line());
    stroke(on, red.body, 15);
    path(on, "M34 76 C4 66 2 26 26 6 C30 20 34 32 42 38 C48 28 60 16 72 14 C86 34 74 74 48 78 Z");
    solid(on, red, skinOf(space));
    shine(on, {18, 42}, 8, 20, 0.2, 0.7);
});

const Look turtleshell("turtleshell", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 120, 70);
    const Tones shell{hex(0xC6F06A), hex(0x3FAE45), hex(0x1F7A38), hex(0x0C4020)};
    path(on, "M4 72 C4 28 28 4 60 4 C92 4 116 28 116 72 Z");
    solid(on, shell, skinOf(space));
    // The shell is still the current path and becomes the clip, so the plates and their strokes
    // can't reach past its rim.
    const Clip inside(on);
    for (const Box &plate :
         {Box{40, 12, 40, 30}, Box{10, 30, 28, 32}, Box{82, 30, 28, 32}, Box{42, 46, 36, 30}}) {
        roundBox(on, plate, 9);
        fill(on, hex(0xE2F78C), hex(0x7ACB45));
        stroke(on, shell.shade, 3);
    }
});

const Look seeds("seeds", __FILE__, [](Canvas &on, const Box &box, Words &) {
    // Three rows of three. The middle row is moved right by a quarter of a step, so that the seeds
    // don't stand in straight columns.
    for (int i = 0; i < 9; ++i) {
        const double x = box.x + box.w * ((i % 3) + 0.5 + (i / 3 % 2) * 0.25) / 3.3,
                     y = box.y + box.h * ((i / 3) + 0.5) / 3;
        // The places follow the box but the size doesn't: a seed is 4.8 by 8 in a box of any size.
        ellipse(on, {x - 2.4, y - 4, 4.8, 8});
        fill(on, hex(0x3A1410));
    }
    // Leaves no path behind for whatever is drawn next.
    cairo_new_path(on);
});

const Look spout("spout", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 90, 100);
    const Tones water{white, hex(0x9CE4FB), hex(0x3FAEE4), hex(0x0A2F5C)};
    path(on, "M38 98 C40 70 40 50 32 40 C24 32 14 34 12 44 C2 36 2 14 22 10 C36 8 42 18 45 28 C48 18 54 8 68 "
             "10 C88 14 88 36 78 44 C76 34 66 32 58 40 C50 50 50 70 52 98 Z");
    solid(on, water, skinOf(space));
    path(on, "M45 92 L45 40 M22 18 C14 20 12 26 13 32 M68 18 C76 20 78 26 77 32");
    stroke(on, white, 3.4);
});

const Look tentacles("tentacles", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 190, 70);
    const Tones skin{hex(0xF6D4FF), hex(0xD08AF2), hex(0x9450CC), hex(0x34125F)};
    // Four arms that reach up round a hull, thick at its keel, their tips rolled outwards.
    constexpr Point bend[] = {{4, 67}, {-2, 56}, {3, 40}, {0, 27}, {-8, 18}, {-16, 21}, {-17, 30}, {-10, 32}};
    for (double x : {27.0, 73.0, 117.0, 163.0}) {
        // Mirrors the arms about the middle at 95, so both pairs roll their tips outwards: the tip
        // of the arm at 27 swings out to x = 10, that of the arm at 163 to x = 180.
        const double side = x < 95 ? 1 : -1;
        std::vector<Point> arm;
        for (const Point &at : bend)
            arm.push_back({x + side * at.x, at.y});
        smooth(on, arm, false);
        // A cairo stroke has one width from end to end. The curve is therefore taken apart into
        // short straight pieces, which can each be stroked with a width of their own.
        cairo_path_t *flat = cairo_copy_path_flat(on);
        std::vector<Point> along;
        // Each step is a header followed by its point, and the header's length leads to the next
        // one. This holds for the moves and lines of an open curve. A closing step would have no
        // point to read.
        for (int i = 0; i < flat->num_data; i += flat->data[i].header.length)
            along.push_back({flat->data[i + 1].point.x, flat->data[i + 1].point.y});
        // The copy belongs to this code and must be freed here. The points have been taken out of
        // it by now.
        cairo_path_destroy(flat);
        // Strokes the whole arm once, piece by piece. The width falls from 19 at the keel towards
        // 7 at the tip, so it is 13 halfway; `more` widens or narrows the arm evenly.
        const auto draw = [&](Color color, double more, double shift) {
            for (size_t i = 0; i + 1 < along.size(); ++i) {
                cairo_new_path(on);
                cairo_move_to(on, along[i].x + shift, along[i].y);
                cairo_line_to(on, along[i + 1].x + shift, along[i + 1].y);
                stroke(on, color, 19 - 12.0 * double(i) / double(along.size()) + more);
            }
        };
        // Each pass covers the full arm before the next begins, or the dark ends of the pieces
        // would show as rings. The body is 4 narrower and moved 1 to the left, which leaves 1 of
        // shade on the left and 3 on the right.
        draw(skin.line, 2 * space.line(), 0);
        draw(skin.shade, 0, 0);
        draw(skin.body, -4, -1);
        // The suckers shrink with the arm, from a radius of about 3 at y = 64 to 2.3 at y = 34.
        for (double y : {64.0, 53.0, 43.0, 34.0}) {
            circle(on, {x + side * 3, y}, 1.6 + y * 0.022);
            fill(on, skin.light);
        }
    }
    cairo_new_path(on);
});

// lanterns [COLOUR]: on a line that sags between its ends
const Look lanterns("lanterns", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &paper = words.colour("coral");
    // Without a count there is one lantern for each 34 of width: a box 340 wide gets 10. The
    // limits of 2 and 14 hold for this default alone.
    const int count = int(words.number("count", std::clamp(box.w / 34, 2.0, 14.0)));
    // The factor 4 * part * (1 - part) is 0 at both ends and 1 in the middle. In a box 100 high
    // the line hangs at 3 at its ends, 25.5 at a quarter and 33 in the middle. The lanterns use it
    // too, so they stay on the line.
    const auto sag = [&](double part) { return box.y + 3 + box.h * 0.3 * 4 * part * (1 - part); };
    // With an empty path the first cairo_line_to acts as a move. A leftover point would be joined
    // to the line.
    cairo_new_path(on);
    for (int i = 0; i <= 20; ++i)
        cairo_line_to(on, box.x + box.w * i / 20.0, sag(i / 20.0));
    stroke(on, tones("wood").line, 2);
    // The first bound leaves a gap between neighbours, the second keeps the lowest lantern about
    // within the box. With 10 lanterns in 340 by 60 the width decides: 34 * 0.78 = 26.5, against
    // 37.2.
    const double size = std::min(box.w / count * 0.78, box.h * 0.62);
    for (int i = 0; i < count; ++i) {
        const double part = (i + 0.5) / count, x = box.x + box.w * part, y = sag(part);
        // The glow comes first, so that the lantern lies over it.
        glow(on, {x, y + size * 0.6}, size * 1.05, hex(0xFFE27A).faded(0.8));
        ellipse(on, {x - size * 0.42, y + size * 0.16, size * 0.84, size * 0.84});
        solid(on, i % 2 ? tones("sun") : paper, {.line = 1.3, .rim = 0, .gloss = 0.2, .shadow = 0});
        ellipse(on, {x - size * 0.18, y + size * 0.16, size * 0.36, size * 0.84});
        fill(on, hex(0xFFF7C0).faded(0.7));
        // The caps overlap both ends of the paper, which reaches from 0.16 to 1 of the size below
        // the line.
        for (double at : {0.1, 0.94}) {
            roundBox(on, {x - size * 0.2, y + size * at, size * 0.4, size * 0.12}, 1);
            fill(on, tones("wood").line);
        }
    }
    cairo_new_path(on);
});

const Look letter("letter", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 112, 76);
    const Tones paper{white, hex(0xFFFBF0), hex(0xDECDB0), hex(0x5A3A1C)};
    roundBox(on, {4, 4, 104, 66}, 6);
    solid(on, paper, skinOf(space, 0));
    path(on, "M6 66 L42 36 M106 66 L70 36");
    stroke(on, paper.shade, 3);
    // The edge of the lid comes last and darker, so it lies over the two side folds.
    path(on, "M5 8 L50 44 C54 47 58 47 62 44 L107 8");
    stroke(on, paper.line, 2.6);
    thing(on, "❤️", {44, 30, 24, 24});
});

const Look candle("candle", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &wax = words.colour("sun");
    const Space space(on, box, 24, 96);
    const Finish finish = skinOf(space);
    glow(on, {12, 14}, 20, hex(0xFFE27A));
    path(on, "M12 2 C20 12 20 24 12 26 C4 24 4 12 12 2 Z");
    fill(on, hex(0xFFF3A0), hex(0xFF7A1E));
    stroke(on, hex(0x8A2E08), 1.4);
    roundBox(on, {4, 28, 16, 70}, 4);
    // Line, rim and gloss are set by hand for so thin a thing. The shadow alone is taken from the
    // common finish.
    solid(on, wax, {.line = 1.6, .rim = 0.8, .gloss = 0.2, .shadow = finish.shadow});
    // The stripes run from x = 2 to 22 while the wax ends at 4 and 20. The clip trims them to its
    // rounded shape.
    const Clip inside(on);
    for (double y = 30; y < 100; y += 16) {
        polygon(on, {{2, y + 8}, {22, y - 2}, {22, y + 4}, {2, y + 14}});
        fill(on, white.faded(0.8));
    }
});

const Look balloons("balloons", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 168, 126);
    const Finish finish = skinOf(space);
    const struct {
        double x, y;
        const char *colour;
    } all[] = {{46, 34, "sun"}, {122, 34, "leaf"}, {28, 60, "coral"}, {140, 60, "berry"}, {84, 36, "sea"}};
    // All strings are drawn before any balloon, so none crosses a balloon in front of it. They
    // meet at (84, 126), the middle of the lower edge.
    for (const auto &one : all) {
        cairo_new_path(on);
        cairo_move_to(on, one.x, one.y + 26);
        cairo_curve_to(on, one.x, 90, 84, 90, 84, 126);
        stroke(on, tones("wood").line, 1.8);
    }
    // Later entries lie on top, so the middle balloon, last in the list, covers its neighbours.
    for (const auto &one : all) {
        // Without the save and restore, each balloon's shift would be added to those before it.
        cairo_save(on);
        cairo_translate(on, one.x, one.y);
        // The balloon is drawn about the origin. Its second part is the knot, which covers the
        // upper end of the string.
        path(on, "M0 -30 C18 -30 26 -16 24 -2 C22 14 10 26 0 28 C-10 26 -22 14 -24 -2 C-26 -16 -18 -30 0 -30 "
                 "Z M-4 33 L4 33 L0 27 Z");
        solid(on, tones(one.colour), finish);
        shine(on, {-10, -14}, 9, 14, 0.4);
        cairo_restore(on);
    }
});

const Look eraser("eraser", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 110, 80);
    const Finish finish = skinOf(space);
    cairo_translate(on, 55, 40);
    // The origin is now the eraser's middle, so it tilts in place, by about 7 degrees.
    cairo_rotate(on, -0.12);
    roundBox(on, {-50, -30, 100, 58}, 10);
    solid(on, {white, hex(0xF6F8FA), hex(0xCBD5DF), hex(0x3A4658)}, finish);
    rect(on, {-24, -30, 74, 58});
    roundBox(on, {-22, -30, 72, 58}, 8);
    solid(on, tones("sea"), finish);
    rect(on, {-22, -14, 72, 26});
    fill(on, white, hex(0xE4F3FC));
    thing(on, "star", {4, -12, 22, 22});
});

const Look flames("flames", __FILE__, [](Canvas &on, const Box &box, Words &) {
    cairo_save(on);
    cairo_translate(on, box.x, box.y);
    // Width and height are scaled apart, so the flames stretch to fill a box of any shape.
    cairo_scale(on, box.w / 100, box.h / 60);
    path(on, "M98 30 C84 8 60 18 46 6 C48 16 36 20 20 12 C28 24 14 28 2 28 C14 34 22 36 18 46 C34 40 40 46 "
             "38 56 C56 46 82 54 98 30 Z");
    // The stroke goes under the fill, which hides its inner half.
    stroke(on, hex(0x6E1408), 3.4);
    fill(on, hex(0xFFC93A), hex(0xF0451C));
    path(on, "M96 30 C84 18 66 24 54 18 C54 26 44 28 34 26 C38 32 32 34 28 36 C42 36 46 40 46 46 C62 40 82 "
             "42 96 30 Z");
    fill(on, hex(0xFFF6B0), hex(0xFFC02E));
    cairo_restore(on);
    // cairo_restore doesn't bring back an earlier path, so the flame's path is cleared by hand.
    cairo_new_path(on);
});

const Look pearls("pearls", __FILE__, [](Canvas &on, const Box &box, Words &) {
    for (int bow = 0; bow < 4; ++bow)
        for (int i = 0; i < 7; ++i) {
            // `part` stops at 6/7, because the next bow's first pearl stands where this one would
            // end. The height follows the same arch as the lanterns' line.
            const double part = i / 7.0, x = box.x + box.w * (bow + part) / 4,
                         y = box.y + 5 + box.h * 0.72 * 4 * part * (1 - part);
            // The first pearl of each bow, where two bows meet, is larger.
            const double r = i == 0 ? 4.6 : 3.4;
            circle(on, {x, y}, r);
            stroke(on, hex(0x7A8FA5), 1.6);
            fillRound(on, white, hex(0xCFDDEA), {0.35, 0.3});
        }
    cairo_new_path(on);
});

} // namespace

} // namespace painter
