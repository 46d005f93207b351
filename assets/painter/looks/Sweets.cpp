// What the island of sweets is built of, larger than emoji can be.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// Draws a cake, a wave of cream and a castle of parcels, each registered under a name with a
// painter that takes a canvas, a box and the words of its request. A painter reads its words
// first, then lays a grid of fixed size over the box and paints from back to front, so later
// shapes hide the joints of earlier ones. The tones of icing and sponge are shared, as is the
// running icing, which also tops the towers of the castle. A shape stays the current path after it
// is painted, and clips and further strokes rely on that.
const Tones icing{white, hex(0xFFFAF6), hex(0xF3D5DA), hex(0x7A3B46)};
const Tones sponge{hex(0xFFEDB8), hex(0xF9CE7C), hex(0xD99B45), hex(0x6B3B12)};

// Icing that runs down from an upper edge, between two ends.
void drips(Canvas &on, double from, double to, double y, double high, const Finish &finish,
           const Tones &colour = icing) {
    // Lengths of the drops as parts of `high`, used in turn; a ninth drop begins the row again.
    constexpr double deep[] = {0.9, 0.45, 1, 0.6, 0.85, 0.4, 0.95, 0.55};
    // The lower tier of the cake runs from 10 to 120 with `high` 21, so 110 / 16.8 gives 6 drops,
    // each 18.3 wide. Short edges still get three.
    const int count = std::max(3, int((to - from) / (high * 0.8)));
    const double pitch = (to - from) / count;
    cairo_new_path(on);
    cairo_move_to(on, from, y + high * 0.3);
    cairo_curve_to(on, from, y - high * 0.25, to, y - high * 0.25, to, y + high * 0.3);
    for (int i = 0; i < count; ++i) {
        // The upper edge ended at `to`, so the drops go back from right to left to keep one closed
        // outline. A drop reaches down to y + high * (0.3 + 0.75 * deep), at most 1.05 of `high`.
        const double x = to - i * pitch, foot = y + high * deep[i % 8];
        cairo_curve_to(on, x, foot + high * 0.3, x - pitch, foot + high * 0.3, x - pitch, y + high * 0.3);
    }
    cairo_close_path(on);
    solid(on, colour, finish);
}

// cake [COLOUR of its layers]: two tiers with cherries
const Look cake("cake", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &jam = words.colour("rose");
    const Space space(on, standing(box, 130, 128), 130, 128);
    // `plain` keeps the width of the line but drops rim, gloss and shadow, for small parts.
    const Finish finish = skinOf(space, 0.1), plain{.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0};
    ellipse(on, {2, 106, 126, 20});
    solid(on, tones("pearl"), finish);
    const auto tier = [&](Box at) {
        roundBox(on, at, 9);
        solid(on, sponge, finish);
        {
            // Clips to the tier just painted. The braces end the clip before the icing, which
            // hangs over by 3 on both sides and would be cut off.
            const Clip inside(on);
            rect(on, {at.x, at.y + at.h * 0.6, at.w, at.h * 0.18});
            fill(on, jam.body, jam.shade);
        }
        drips(on, at.x - 3, at.x + at.w + 3, at.y, at.h * 0.42, finish);
    };
    // The upper tier ends at 70, below the top of the lower one at 66, so it must come second to
    // stand on the icing.
    tier({13, 66, 104, 50});
    tier({32, 28, 66, 42});
    for (const Point &at : {Point{46, 20}, Point{84, 20}, Point{65, 15}}) {
        circle(on, at, 8.5);
        solid(on, tones("coral"), plain);
        shine(on, {at.x - 3, at.y - 3}, 4, 3);
        cairo_new_path(on);
        // The stalk starts 7 above the centre, inside the cherry's radius of 8.5, so no gap shows
        // between them.
        cairo_move_to(on, at.x, at.y - 7);
        cairo_curve_to(on, at.x + 1, at.y - 12, at.x + 4, at.y - 14, at.x + 7, at.y - 14);
        stroke(on, tones("leaf").line, 2.2);
    }
    cairo_new_path(on);
});

// cream [COLOUR]: a wave of it that curls over
const Look cream("cream", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    const Tones colour = name.empty() ? icing : tones(name);
    const Space space(on, standing(box, 118, 82), 118, 82);
    const Finish finish = skinOf(space, 0);
    // The small curl comes first, as the great wave overlaps its left side.
    path(on, "M62 78 C58 60 68 48 82 50 C92 52 96 60 92 66 C108 62 114 70 112 78 Z");
    solid(on, colour, finish);
    path(on, "M3 78 C0 36 24 4 58 4 C84 4 98 22 94 40 C90 56 70 56 68 44 C67 37 73 33 78 36 C74 24 54 26 50 "
             "42 C46 "
             "58 56 70 72 78 Z");
    solid(on, colour, finish);
    path(on, "M14 70 C14 40 32 18 58 15 M28 74 C24 50 34 32 48 26 M42 74 C37 62 37 54 40 46");
    stroke(on, colour.shade, 3);
    cairo_new_path(on);
});

// A tower of one parcel upon another under a cone of waffle.
void tower(Canvas &on, double x, double foot, const Tones &lower, const Tones &upper, const Finish &finish) {
    const Finish plain{.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0};
    const Tones &band = tones("sun");
    struct Parcel {
        Box at;
        const Tones &paper;
    };
    // The upper parcel reaches 2 below the top of the lower one and is painted over it. Papers are
    // held by reference, which is enough for the loop.
    for (const Parcel &parcel :
         {Parcel{{x - 26, foot - 52, 52, 52}, lower}, Parcel{{x - 20, foot - 92, 40, 42}, upper}}) {
        roundBox(on, parcel.at, 5);
        solid(on, parcel.paper, finish);
        rect(on, {x - 5, parcel.at.y, 10, parcel.at.h});
        fill(on, band.light, band.body);
    }
    polygon(on, {{x, foot - 156}, {x + 25, foot - 96}, {x - 25, foot - 96}});
    solid(on, sponge, finish);
    {
        const Clip inside(on);
        cairo_new_path(on);
        // The slanted lines start far outside the cone, which is only 50 wide, so both directions
        // cross all over it; the clip trims the rest.
        for (double d = -90; d < 90; d += 11) {
            cairo_move_to(on, x + d, foot - 90);
            cairo_line_to(on, x + d + 40, foot - 160);
            cairo_move_to(on, x + d, foot - 90);
            cairo_line_to(on, x + d - 40, foot - 160);
        }
        stroke(on, sponge.shade, 1.8);
    }
    // Covers the joint between the cone, whose base is at foot - 96, and the parcel, whose top is
    // at foot - 92.
    drips(on, x - 28, x + 28, foot - 102, 16, finish);
    circle(on, {x, foot - 157}, 7);
    solid(on, tones("coral"), plain);
    roundBox(on, {x - 7, foot - 80, 14, 20}, 7);
    fill(on, hex(0xFFF3A0), hex(0xFFB52A));
    stroke(on, upper.line, finish.line);
}

// giftcastle [open]: a castle of parcels; the bow on its gate is tied until it opens
const Look giftcastle("giftcastle", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool open = words.flag("open");
    const Space space(on, standing(box, 230, 214), 230, 214);
    const Finish finish = skinOf(space, 0.12), plain{.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0};
    const Tones &band = tones("sun"), &rose = tones("rose");
    const Tones paper{hex(0xFFF4F8), hex(0xFFD3E2), hex(0xF59DBD), hex(0x7A2148)};

    // Stands behind the wall: its lower parcel, from 114 to 166, is covered by what follows.
    tower(on, 115, 166, tones("berry"), rose, finish);
    roundBox(on, {46, 116, 138, 94}, 6);
    solid(on, paper, finish);
    {
        const Clip inside(on);
        for (int i = 0; i < 24; ++i) {
            // Three rows of eight, the middle one shifted by half a step. Its last dot falls at
            // 189, past the wall's end at 184, and the clip drops it.
            circle(on, {54.0 + i % 8 * 18 + (i / 8 % 2) * 9, 136.0 + i / 8 * 24}, 3.4);
            fill(on, rose.body.faded(0.5));
        }
    }
    roundBox(on, {38, 100, 154, 26}, 6);
    solid(on, rose, finish);
    drips(on, 36, 194, 96, 22, finish);
    tower(on, 34, 210, tones("lagoon"), tones("berry"), finish);
    tower(on, 196, 210, tones("lagoon"), tones("berry"), finish);

    const char *gate = "M84 210 L84 166 C84 132 146 132 146 166 L146 210 Z";
    if (open) {
        glow(on, {115, 178}, 74, hex(0xFFF3A0).faded(0.9));
        path(on, gate);
        fill(on, hex(0xFFFDE0), hex(0xFFC94A));
        stroke(on, paper.line, finish.line * 2);
        // Each door is drawn as offsets from the gate's middle at 115 and mirrored for the left.
        // Without save and restore the second turn would start from the first one's scale.
        for (int side : {-1, 1}) {
            cairo_save(on);
            cairo_translate(on, 115, 0);
            cairo_scale(on, side, 1);
            path(on, "M31 164 C36 152 44 150 50 154 L50 212 L31 210 Z");
            solid(on, tones("wood"), finish);
            cairo_restore(on);
        }
        return;
    }
    path(on, gate);
    solid(on, tones("wood"), plain);
    {
        const Clip inside(on);
        path(on, "M100 130 L100 212 M115 130 L115 212 M130 130 L130 212");
        stroke(on, tones("wood").line.faded(0.6), 2);
    }
    rect(on, {46, 168, 138, 13});
    solid(on, band, plain);
    // Tails first, then loops, then their hollows; the knot comes last and hides where the halves
    // meet.
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 115, 173);
        cairo_scale(on, side, 1);
        path(on, "M2 4 C10 14 20 26 18 38 L30 30 C28 18 18 8 8 0 Z");
        solid(on, band, finish);
        path(on, "M0 0 C10 -26 38 -32 46 -18 C52 -4 28 8 0 4 Z");
        solid(on, band, finish);
        path(on, "M12 -5 C20 -17 34 -20 38 -13 C38 -5 24 0 12 -1 Z");
        fill(on, band.shade);
        cairo_restore(on);
    }
    roundBox(on, {105, 163, 20, 20}, 7);
    solid(on, band, finish);
});

} // namespace

} // namespace painter
