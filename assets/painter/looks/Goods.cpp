// What is earned, paid and collected. Each is drawn in a space of 100 by 100.

#include "painter/Look.h"

#include <cmath>

namespace painter {

namespace {

const Tones rubyRed{hex(0xFFA6B4), hex(0xEA2547), hex(0xA60F30), hex(0x52061A)};

// ruby: a cut gem, seen from the side
const Look ruby("ruby", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 100, 92);
    const double line = space.line();
    // Silhouette and facets share these corners, so moving one point moves each triangle that
    // touches it and no gap opens between them.
    constexpr Point a{28, 6}, m{50, 6}, b{72, 6}, l{5, 34}, r{95, 34}, p{30, 34}, q{70, 34}, foot{50, 84};
    polygon(on, {a, b, r, foot, l});
    solid(on, rubyRed, {.line = line, .rim = 0, .gloss = 0, .shadow = space.points(1.2)});
    const struct {
        Point x, y, z;
        Color color;
    } facets[] = {
        {l, a, p, hex(0xFF7D92)},    {a, m, p, hex(0xFFB9C4)},    {m, q, p, hex(0xFF5D78)},
        {m, b, q, hex(0xFF8CA0)},    {b, r, q, hex(0xE22B4B)},    {l, p, foot, hex(0xE8213F)},
        {p, q, foot, hex(0xFF4A66)}, {q, r, foot, hex(0xA9102F)},
    };
    for (const auto &facet : facets) {
        polygon(on, {facet.x, facet.y, facet.z});
        fill(on, facet.color);
        // A thin stroke in the facet's own colour closes the hairline that antialiasing leaves
        // between neighbouring triangles.
        stroke(on, facet.color, 0.5);
    }
    polygon(on, {p, {46, 34}, {42, 62}});
    fill(on, white.faded(0.4));
    polygon(on, {{31, 9.5}, {47, 9.5}, {36, 24}});
    fill(on, white.faded(0.75));
    polygon(on, {a, b, r, foot, l});
    // Clipping to the gem hides the outer half of the stroke and leaves a light inner edge 0.65 of
    // a line wide. The clip must preserve the path, as the stroke uses it again; the restore frees
    // the sparkle from the clip.
    cairo_save(on);
    cairo_clip_preserve(on);
    stroke(on, hex(0xFFD3DA).faded(0.7), line * 1.3);
    cairo_restore(on);
    if (box.h > 20)
        sparkle(on, {82, 13}, 11);
});

// coin: gold, with an anchor in relief
const Look coin("coin", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool plain = words.flag("plain"), pale = words.flag("silver");
    // Turns gold shades into silver by their brightness, so one set of colours serves both coins.
    // The weights add up to 1, which keeps red and green in range, but blue is raised by 7 percent
    // and needs the cap. The light gold of the face, about (1, 0.89, 0.42), has brightness 0.85
    // and becomes about (0.82, 0.85, 0.91).
    const auto metal = [&](Color color) {
        const double light = 0.3 * color.r + 0.55 * color.g + 0.15 * color.b;
        return pale ? Color{light * 0.96, light, std::min(light * 1.07, 1.0), color.a} : color;
    };
    const Space space(on, box, 100, 100);
    const double line = space.line();
    circle(on, {50, 49}, 44);
    solid(on, pale ? silver : gold, {.line = line, .rim = 0, .gloss = 0, .shadow = space.points(1.2)});
    // The coin's thickness: this disc reaches down to 96, the face drawn over it only to 90, so 6
    // units of dark edge show below.
    circle(on, {50, 52}, 44);
    fill(on, metal(gold.shade));
    circle(on, {50, 47.5}, 42.5);
    fill(on, metal(hex(0xFFE46A)), metal(hex(0xFFB423)));
    circle(on, {50, 47.5}, 33);
    fill(on, metal(hex(0xF49A17)), metal(hex(0xFFC93F)));
    stroke(on, metal(gold.shade.faded(0.75)), 2.4);
    circle(on, {50, 48.5}, 33);
    if (!plain) {
        // The relief comes from two passes. On a level bar the dark one reaches 3.75 below the
        // middle line, the light one, raised by 1.6, only 1.4, so a dark strip shows underneath.
        // The light pass has to be the later one.
        const auto anchor = [&](Color color, double down, double width) {
            cairo_save(on);
            cairo_translate(on, 0, down);
            path(on, "M50 35 L50 68 M38 41 L62 41 M31 54 C32 65 41 69 50 69 C59 69 68 65 69 54");
            stroke(on, color, width);
            circle(on, {50, 30}, 4.6);
            stroke(on, color, width * 0.72);
            cairo_restore(on);
        };
        anchor(metal(hex(0xB45A06)), 0, 7.5);
        anchor(metal(hex(0xFFF0A0)), -1.6, 6);
    }
    // A gleam runs over the metal.
    circle(on, {50, 47.5}, 42.5);
    cairo_save(on);
    cairo_clip(on);
    polygon(on, {{10, 62}, {62, 2}, {78, 2}, {18, 76}});
    fill(on, white.faded(0.32));
    polygon(on, {{26, 80}, {90, 8}, {95, 14}, {31, 86}});
    fill(on, white.faded(0.24));
    cairo_restore(on);
    // cairo_arc would draw a line from the last point to its start, so the path is emptied first.
    // The angles run clockwise, from just above the left side to just past the top.
    cairo_new_path(on);
    cairo_arc(on, 50, 47.5, 40.5, 3.4, 5.2);
    stroke(on, white.faded(0.85), 2.6);
});

// conch: a pink shell for a bottle, corked, and full of glowing blue potion
const Look conch("conch", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 104, 99);
    const double line = space.line();
    cairo_translate(on, 0, 4);
    const Tones pink{hex(0xFFE0E6), hex(0xFF9DB2), hex(0xDB5A80), hex(0x6B1A38)};
    path(on, "M61 22 L65 4 C71 0 83 0 89 4 L92 22 Z");
    solid(on, Tones{hex(0xFFF3D0), hex(0xF7D596), hex(0xD9A55C), pink.line},
          {.line = line, .rim = 0, .gloss = 0, .shadow = 0});
    // From the tip of its spire along the back to the neck.
    constexpr const char *body =
        "M6 74 C3 66 9 60 16 61 C14 52 21 47 29 50 C28 40 36 33 45 36 C47 29 52 25 58 23"
        " C90 24 102 34 99 50 C96 66 84 82 62 89 C44 94 24 92 16 85 C9 85 6 80 6 74 Z";
    path(on, body);
    solid(on, pink, {.line = line, .rim = 0, .gloss = 0, .shadow = space.points(1.2)});
    fill(on, hex(0xFFD0DA), hex(0xEE6F92));
    cairo_save(on);
    cairo_clip(on);
    // Whorls, each with its shade and its shine.
    for (const char *whorl : {"M16 60 C24 66 26 78 20 90", "M29 49 C42 58 46 76 38 94"}) {
        // Three strokes along one line: a broad soft shade, a thin dark groove and, shifted to the
        // right, a shine. The inner restore undoes the shift but keeps the clip to the body.
        path(on, whorl);
        stroke(on, pink.shade.faded(0.55), 5);
        stroke(on, pink.line.faded(0.65), line * 0.7);
        cairo_save(on);
        cairo_translate(on, 4.5, 1);
        path(on, whorl);
        stroke(on, white.faded(0.6), 2.6);
        cairo_restore(on);
    }
    cairo_restore(on);
    // The last one is as clear as glass.
    constexpr const char *belly =
        "M54 44 C62 34 84 34 91 44 C96 58 84 75 66 81 C54 84 51 72 52 60 C52 54 52 48 54 44 Z";
    path(on, belly);
    fill(on, hex(0xFFF1F4), hex(0xFFC9D5));
    cairo_save(on);
    cairo_clip(on);
    // Only the curve along the top shows, as the level of the potion; the other sides lie outside
    // the belly and the clip cuts them away.
    path(on, "M40 48 C56 42 70 54 100 45 L100 100 L40 100 Z");
    fill(on, hex(0x7DEBFF), hex(0x0C86E8));
    ellipse(on, {58, 50, 26, 22});
    fillRound(on, white.faded(0.8), hex(0x57D9FF).faded(0));
    for (const Box &drop : {Box{61, 62, 7, 7}, Box{76, 55, 5.5, 5.5}, Box{71, 69, 4, 4}}) {
        ellipse(on, drop);
        fill(on, white.faded(0.9));
    }
    cairo_restore(on);
    // The clip used up the belly's path, so it is set anew. Its line comes after the potion to lie
    // over the cut edge.
    path(on, belly);
    stroke(on, pink.line, line * 0.8);
    // The neck's ring
    path(on, "M55 25 C66 17 86 18 95 27");
    stroke(on, pink.line, 11 + line);
    stroke(on, hex(0xFFE9EC), 9);
    if (box.h > 24)
        sparkle(on, {98, 12}, 8);
    ellipse(on, {35, 44, 7, 5});
    fill(on, white.faded(0.9));
});

// key: golden, with a shell-shaped bow
const Look key("key", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool upright = words.flag("upright");
    // Upright, the key needs little width: its bow reaches 28 units to each side, scaled by 0.92
    // to 25.8, which leaves 2.2 for the outline.
    const Space space(on, box, upright ? 56 : 100, 100);
    const double line = space.line();
    if (upright) {
        cairo_translate(on, 28, 52);
        cairo_scale(on, 0.92, 0.92);
    } else {
        cairo_translate(on, 50, 50);
        cairo_rotate(on, 0.72);
        cairo_scale(on, 1.08, 1.08);
    }
    // Drawn upright around its middle, bow above.
    const auto whole = [&] {
        path(on, "M-5.5 -8 L-5.5 43 C-5.5 47 5.5 47 5.5 43 L5.5 39 L17 39 C19 39 19 30 17 30 L12.5 30 L12.5 "
                 "26 L16 26"
                 " C18 26 18 18 16 18 L5.5 18 L5.5 -8 Z");
    };
    const auto bow = [&] {
        cairo_new_path(on);
        for (int i = 0; i < 3; ++i) {
            // The angles are -166, -90 and -14 degrees, which puts the circles at about (0, -38)
            // and (±14.6, -27.4). The holes further down repeat these places as plain numbers and
            // must follow a change here.
            const double angle = (-90 + (i - 1) * 76) * M_PI / 180;
            cairo_new_sub_path(on);
            cairo_arc(on, 15 * std::cos(angle), -24 + 14 * std::sin(angle), 13.5, 0, 2 * M_PI);
        }
        cairo_new_sub_path(on);
        cairo_arc(on, 0, -20, 14, 0, 2 * M_PI);
    };
    const auto collar = [&] { roundBox(on, {-11, -9, 22, 7.5}, 3.5); };
    // The outlines go down before the fills, so the fills hide the lines where shaft, bow and
    // collar meet and the contour stays dark. Half of the doubled width shows outside.
    whole();
    shadow(on, gold.line.faded(0.4), space.points(2), {0, space.points(2)});
    stroke(on, gold.line, line * 2);
    bow();
    stroke(on, gold.line, line * 2);
    collar();
    stroke(on, gold.line, line * 2);
    whole();
    fill(on, hex(0xFFD84A), hex(0xF08E10));
    bow();
    fill(on, hex(0xFFF08A), hex(0xFFB01E));
    collar();
    fill(on, hex(0xFFE05C), hex(0xE8870E));
    // Holes and shine.
    for (const Point &hole : {Point{0, -37.5}, Point{-14.2, -27.5}, Point{14.2, -27.5}}) {
        circle(on, hole, 5.2);
        fill(on, hex(0xA85508));
        stroke(on, gold.line.faded(0.7), line * 0.6);
    }
    path(on, "M-2.6 0 L-2.6 41");
    stroke(on, white.faded(0.8), 2.4);
    cairo_new_path(on);
    cairo_arc(on, 0, -38, 10.4, 3.4, 4.9);
    stroke(on, white.faded(0.9), 2.4);
    cairo_new_path(on);
    cairo_arc(on, -14.5, -28, 10.4, 3.3, 4.5);
    stroke(on, white.faded(0.9), 2.4);
});

// star [gold|off|rainbow|blue|green|mint] [edged]: edged: with a white edge
const Look starLook("star", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"gold", "off", "rainbow", "blue", "green", "mint"});
    const Tones dark{hex(0x8C6A55), hex(0x6B4A38), hex(0x523528), hex(0x38211A)};
    const Tones colour = kind == "off"     ? dark
                         : kind == "blue"  ? tones("sea")
                         : kind == "green" ? Tones{hex(0xB9F5A8), hex(0x2FC06A), hex(0x12824A), hex(0x074326)}
                         : kind == "mint"  ? tones("lagoon")
                                           : gold;
    const Space space(on, box, 100, 96);
    const double line = space.line(), soft = 11, edge = words.flag("edged") ? 5 : 0;
    const Point middle{50, 53};
    if (edge > 0) {
        // Shrinks the star about its middle and lifts it by 2, to make room for the extra edge.
        // Without the moves before and after, the scale would pull it towards the corner.
        cairo_translate(on, middle.x, middle.y - 2);
        cairo_scale(on, 0.88, 0.88);
        cairo_translate(on, -middle.x, -middle.y);
    }
    // Round corners come from a thick stroke of the same colour.
    star(on, middle, 50 - soft / 2 - line - 1, 5, 0.53);
    shadow(on, colour.line.faded(0.45), space.points(2), {0, space.points(2)});
    if (edge > 0) {
        // The strokes go from widest to narrowest, each leaving a band of the one before: one line
        // of dark, 5 of white, one line of dark, then the star.
        stroke(on, tones("night").line, soft + 4 * line + 2 * edge);
        stroke(on, white, soft + 2 * line + 2 * edge);
    }
    stroke(on, colour.line, soft + 2 * line);
    if (kind == "rainbow") {
        // Bounds of the path without its stroke. Beyond the first and last stop, at 0.08 and 0.93,
        // cairo goes on with the end colours, so the stroke outside these bounds is coloured too.
        const Box box = extents(on);
        const auto rainbow = [&] {
            cairo_pattern_t *pattern =
                cairo_pattern_create_linear(box.x, box.y, box.x + box.w, box.y + box.h);
            const Color bands[] = {hex(0xFF5A5A), hex(0xFFA52E), hex(0xFFE94A),
                                   hex(0x5FD84F), hex(0x35B7F5), hex(0xA763F0)};
            for (int i = 0; i < 6; ++i)
                cairo_pattern_add_color_stop_rgb(pattern, 0.08 + i * 0.17, bands[i].r, bands[i].g,
                                                 bands[i].b);
            cairo_set_source(on, pattern);
            // The context holds its own reference to the pattern, so this one can be dropped at
            // once.
            cairo_pattern_destroy(pattern);
        };
        rainbow();
        cairo_set_line_width(on, soft);
        cairo_stroke_preserve(on);
        rainbow();
        cairo_fill_preserve(on);
    } else {
        const Color top = mix(colour.light, colour.body, kind == "off" ? 0.4 : 0.1),
                    bottom = mix(colour.body, colour.shade, 0.3);
        stroke(on, top, bottom, soft);
        fill(on, top, bottom);
    }
    if (kind == "off") {
        star(on, {50, 55}, 34, 5, 0.53);
        stroke(on, colour.line.faded(0.4), 5);
        return;
    }
    // Each ray has a lit and a shaded side.
    for (int i = 0; i < 5; ++i) {
        // The inner corner lies half a step after the tip. For i = 0 the tip is at (50, 10) and
        // the corner at about (63.4, 34.6), so the triangle covers the right half of the upper
        // ray. The 0.53 must match the ratio given to star.
        const double tip = (-90 + i * 72) * M_PI / 180, side = tip + 36 * M_PI / 180, r = 43;
        polygon(on, {middle,
                     {50 + r * std::cos(tip), 53 + r * std::sin(tip)},
                     {50 + r * 0.53 * std::cos(side), 53 + r * 0.53 * std::sin(side)}});
        fill(on, colour.shade.faded(0.22));
    }
    star(on, middle, 41, 5, 0.53);
    stroke(on, white.faded(0.45), 2.5);
    cairo_save(on);
    cairo_translate(on, 37, 39);
    cairo_rotate(on, -0.6);
    ellipse(on, {-8, -4.5, 16, 9});
    fill(on, white.faded(0.92));
    cairo_restore(on);
});

} // namespace

} // namespace painter
