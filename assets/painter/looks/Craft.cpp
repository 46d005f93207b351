// Craft that are seen in scenes only: a steamer, a hot-air balloon, and a witch's cauldron.

#include "painter/looks/Faces.h"

#include <array>

namespace painter {

namespace {

// steamer: a small steamboat, its bow to the right
const Look steamer("steamer", __FILE__, [](Canvas &on, const Box &box, Words &) {
    // Everything below is in a space of 120 by 102 and painted from back to front: the funnel's
    // foot goes behind the cabin, and the cabin's foot at 70 behind the hull that starts at 66.
    const Space space(on, box, 120, 102);
    const Finish finish = skinOf(space, 0.2);
    rect(on, {50, 8, 17, 34});
    solid(on, tones("coral"), finish);
    rect(on, {48, 8, 21, 8});
    solid(on, tones("night"), finish);
    roundBox(on, {26, 36, 62, 34}, 5);
    solid(on, {white, hex(0xFFF8E4), hex(0xE0CDA0), tones("wood").line}, finish);
    rect(on, {20, 30, 74, 8});
    solid(on, tones("sea"), finish);
    for (double x : {40.0, 57.0, 74.0}) {
        circle(on, {x, 53}, 6);
        fill(on, hex(0xB9EBFF), hex(0x4FA8DA));
        stroke(on, tones("wood").line, finish.line);
    }
    path(on, "M4 66 L104 66 C110 66 116 62 118 58 C118 80 106 98 92 98 L26 98 C12 96 4 82 4 66 Z");
    solid(on, tones("coral"), finish);
    {
        // The hull's outline is still the path here and becomes the clip, so the white stripe can
        // simply run across the whole width.
        const Clip inside(on);
        rect(on, {0, 74, 120, 7});
        fill(on, white);
    }
    // Pole and pennant are one open path. The fill closes it along the pole, so just the triangle
    // takes colour, and coming after the stroke it covers the inner half of the line.
    path(on, "M10 66 L10 44 L24 50 L10 56");
    stroke(on, tones("wood").line, 2.4);
    fill(on, tones("sun").body);
    cairo_new_path(on);
});

// hotair [COLOUR]: a striped balloon that carries a tiny ship
const Look hotair("hotair", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const Space space(on, box, 100, 118);
    const Finish finish = skinOf(space, 0.35);
    // The ropes come first, so that the balloon and its collar hide their upper ends and the ship
    // their lower ones.
    path(on, "M34 68 L40 92 M66 68 L60 92 M50 70 L50 92");
    stroke(on, tones("wood").line, 2);
    const char *outline =
        "M50 4 C80 4 94 26 90 46 C87 62 70 70 64 78 L36 78 C30 70 13 62 10 46 C6 26 20 4 50 4 Z";
    path(on, outline);
    fill(on, hex(0xFFF8E4), hex(0xF3DFB0));
    {
        const Clip inside(on);
        // The stripes run past the balloon's edge at the top and the foot and rely on the clip to
        // trim them.
        for (const char *stripe : {"M50 0 C42 20 42 60 46 80 L54 80 C58 60 58 20 50 0 Z",
                                   "M46 0 C20 12 12 50 34 80 L24 80 L4 60 L4 20 Z",
                                   "M54 0 C80 12 88 50 66 80 L76 80 L96 60 L96 20 Z"}) {
            path(on, stripe);
            fill(on, mix(colour.light, colour.body, 0.5), colour.shade);
        }
    }
    // The stripes have covered the edge, so the outline is laid once more. The clear body and
    // shade leave the stripes visible and add just gloss and line.
    path(on, outline);
    solid(on, {white, clear, clear, tones("wood").line},
          {.line = finish.line, .rim = 0, .gloss = 0.35, .shadow = 0});
    roundBox(on, {35, 75, 30, 7}, 3);
    solid(on, tones("sun"), finish);
    thing(on, "ship:small", {30, 84, 40, 34});
});

// cauldron: round and black, something green cooks in it
const Look cauldron("cauldron", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 110, 92);
    const Finish finish = skinOf(space, 0.25);
    const Tones iron{hex(0x8D88A6), hex(0x4E4966), hex(0x2C2840), hex(0x14101F)};
    // The feet go down to 90 and the belly to 86, so once the pot is painted over them just their
    // lower ends show.
    for (double x : {30.0, 80.0}) {
        roundBox(on, {x - 6, 72, 12, 18}, 5);
        solid(on, iron, finish);
    }
    path(on, "M12 26 C2 60 22 86 55 86 C88 86 108 60 98 26 Z");
    solid(on, iron, finish);
    ellipse(on, {8, 12, 94, 24});
    solid(on, iron, finish);
    // The brew is set within the rim's ellipse, 8 in at the sides, 4 above and 5 below, which
    // leaves an iron ring; it has to follow the rim or it would be covered.
    ellipse(on, {16, 16, 78, 15});
    fill(on, hex(0xD8FF7A), hex(0x56B52E));
    stroke(on, tones("leaf").line, finish.line);
    for (const Box &bubble : {Box{28, 12, 12, 12}, Box{52, 15, 9, 9}, Box{70, 11, 13, 13}}) {
        ellipse(on, bubble);
        fill(on, hex(0xEFFFB8), hex(0x8FDB4A));
        stroke(on, tones("leaf").shade, 1.6);
    }
    cairo_new_path(on);
});

// needle: of a compass, to turn round the middle of its box
const Look needle("needle", __FILE__, [](Canvas &on, const Box &box, Words &) {
    // Both halves meet at (10, 30), the exact middle of the space, so the needle keeps its pivot
    // when it is turned round the middle of its box. Changing one length alone must not move that
    // point.
    const Space space(on, box, 20, 60);
    const Finish plain{.line = space.line() * 0.8, .rim = 0, .gloss = 0.2, .shadow = 0};
    polygon(on, {{10, 2}, {18, 30}, {2, 30}});
    solid(on, tones("coral"), plain);
    polygon(on, {{10, 58}, {18, 30}, {2, 30}});
    solid(on, tones("sea"), plain);
    circle(on, {10, 30}, 5);
    solid(on, tones("sun"), plain);
});

// page: the right page of the great picture book, with paper islands on it
const Look page("page", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Tones &paper = tones("sand");
    // The sheet begins 10 points left of the box, so most of its left corners, of radius 14, falls
    // outside and that side looks nearly straight. On the right it ends 4 points within the box.
    roundBox(on, {box.x - 10, box.y + 2, box.w + 6, box.h - 6}, 14);
    solid(on, {white, hex(0xFFF6DC), hex(0xEBD3A0), paper.line},
          {.line = 2, .rim = 2, .gloss = 0, .shadow = 2});
    const Box inner{box.x + box.w * 0.08, box.y + box.h * 0.09, box.w * 0.8, box.h * 0.78};
    roundBox(on, inner, 10);
    fill(on, hex(0xBFE9F6), hex(0x6FC3E6));
    {
        const Clip inside(on);
        // Each triple holds the middle, the top and the width of an island as shares of the
        // picture. In a picture of 300 by 200 the first one starts at 39, 72 and is 102 wide and
        // 26 high.
        for (const auto &[x, y, w] : {std::array{0.3, 0.36, 0.34}, {0.7, 0.56, 0.4}, {0.32, 0.8, 0.42}}) {
            const Box island{inner.x + inner.w * (x - w / 2), inner.y + inner.h * y, inner.w * w,
                             inner.h * 0.13};
            ellipse(on, island);
            fill(on, paper.light, paper.shade);
            stroke(on, paper.line.faded(0.6), 1.6);
            // The thing starts 0.13 of the height above the island and is 0.19 high, so its foot
            // stands on the island a little above its middle. Just the island right of the centre
            // gets the castle.
            thing(on, x > 0.5 ? "castle" : "palm",
                  {island.x + island.w * 0.25, island.y - inner.h * 0.13, island.w * 0.5, inner.h * 0.19});
        }
    }
    // The frame is stroked after the clip has ended, so its full width shows.
    roundBox(on, inner, 10);
    stroke(on, paper.line.faded(0.5), 2);
    cairo_new_path(on);
});

// grin [open|closed]: a carved pumpkin's face, lit from within; open: its mouth is a gate
const Look grin("grin", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool open = words.choice({"closed", "open"}) == "open";
    const Space space(on, box, 190, 130);
    const Color dark = hex(0x5E2306);
    // The glow is filled first and the dark edge stroked over it, half inside and half outside the
    // shape. Eyes and mouths are mirrored about x 95: a point at 40 has its partner at 150, so
    // change both sides together.
    const auto carved = [&](std::string_view shape) {
        path(on, shape);
        fill(on, hex(0xFFF7B0), hex(0xFFB52A));
        stroke(on, dark, space.line() + 1.5);
    };
    carved("M40 8 C52 16 66 32 70 42 C58 46 42 46 30 42 C30 30 34 18 40 8 Z");
    carved("M150 8 C138 16 124 32 120 42 C132 46 148 46 160 42 C160 30 156 18 150 8 Z");
    if (open) {
        carved("M18 64 C60 82 130 82 172 64 C176 98 150 128 95 128 C40 128 14 98 18 64 Z");
        // The gate is painted over the glowing mouth and shares its lowest level, 128; its outline
        // is 1.5 thinner than that of the carved shapes.
        path(on, "M58 128 C58 96 72 86 95 86 C118 86 132 96 132 128 Z");
        fill(on, hex(0x3A1404), hex(0x7A2C08));
        stroke(on, dark, space.line());
    } else {
        // The teeth are notches in a single outline, so fill and edge follow them without extra
        // shapes on top.
        carved(
            "M18 64 C34 72 44 74 52 75 L58 90 L72 78 C86 80 104 80 118 78 L132 90 L138 75 C146 74 156 72 172 "
            "64 C170 92 142 112 124 114 L116 102 L102 116 L88 116 L74 102 L66 114 C48 112 20 92 18 64 Z");
    }
});

} // namespace

} // namespace painter
