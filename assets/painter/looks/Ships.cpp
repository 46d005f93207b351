// Ships from the side, bow to the right: hulls and sails, which recipes may also put together themselves.

#include "painter/looks/Faces.h"

#include <cmath>

namespace painter {

namespace {

// The fourth colour is the one used for outlines. Banana, honey and the guitar's sound hole share
// this set.
const Tones yellow{hex(0xFFF9B0), hex(0xFFE04A), hex(0xE9A81A), hex(0x6B4208)};

// Paints the path that is already set and keeps it. The caller sets the shape or the clip first.
void rainbow(cairo_t *on, const Box &box) {
    constexpr Color bands[] = {hex(0xFF6B6B), hex(0xFFB040), hex(0xFFEB5C),
                               hex(0x74DB62), hex(0x4DBEF5), hex(0xAD78F2)};
    cairo_pattern_t *pattern = cairo_pattern_create_linear(0, box.y, 0, box.y + box.h);
    // Two stops of the same colour make a flat band with a hard edge: the second runs from 0.1667
    // to 0.3332, and the third begins at 0.3333.
    for (int i = 0; i < 6; ++i)
        for (double edge : {i / 6.0, (i + 0.999) / 6})
            cairo_pattern_add_color_stop_rgb(pattern, edge, bands[i].r, bands[i].g, bands[i].b);
    cairo_set_source(on, pattern);
    // The context has taken its own reference with cairo_set_source, so the pattern can be given
    // back before the fill.
    cairo_pattern_destroy(pattern);
    cairo_fill_preserve(on);
}

// sail [COLOUR] [striped|rainbow|crystal] [square|lateen|leaf|none] [crest=THING] [flag=COLOUR|none]
// A mast as high as its box with its sail, filled by the wind.
const Look sail("sail", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string shape = words.choice({"square", "lateen", "leaf", "none"});
    const std::string cloth = words.choice({"plain", "striped", "rainbow", "crystal"});
    const std::string flag = words.value("flag", "coral"), crest = words.value("crest");
    // The colour's default depends on the shape, so the shape must be read before it.
    const std::string name = words.colourName(shape == "leaf" ? "leaf" : "sand");
    const Tones &colour = tones(name);
    // Sand, named or by default, stands for undyed cloth and gets a paler set with white in it.
    // Other names are used as they are.
    const Tones linen = name == "sand" ? Tones{white, hex(0xFFF8E6), hex(0xE3CFA6), hex(0x5A3A1C)} : colour;
    const Space space(on, box, 100, 140 * std::max(0.4, box.h / box.w / 1.4));
    // The height repeats the formula of the Space above, and the two must stay equal. A box of 100
    // by 70 gives 70 units; a very flat one stops at 56, so that flag and sail still have room.
    const double high = 140 * std::max(0.4, box.h / box.w / 1.4), line = std::min(space.points(1.6), 3.0);
    const Finish finish{.line = line, .rim = space.points(0.8), .gloss = 0.15, .shadow = space.points(1)};
    // The flag takes up the first 22 units, so the mast begins below it, or at 4 when there is
    // none.
    const double top = flag == "none" ? 4 : 22;

    roundBox(on, {46, top - 2, 8, high - top + 2}, 3);
    solid(on, tones("wood"), finish);
    if (flag != "none") {
        path(on, "M50 3 C60 0 66 8 80 4 L74 12 L82 20 C68 22 62 14 50 18 Z");
        solid(on, tones(flag), finish);
        circle(on, {50, 3}, 4);
        fill(on, gold.body);
        stroke(on, gold.line, line);
    }
    // Mast and flag are finished here; cloth and crest have no effect without a sail.
    if (shape == "none")
        return;
    // The sail hangs from 8 below the mast's top to 86% of the height: with a flag and a height of
    // 140, from 30 to about 120.
    const double upper = top + 8, lower = high * 0.86;
    cairo_new_path(on);
    if (shape == "square") {
        cairo_move_to(on, 14, upper);
        cairo_curve_to(on, 40, upper + 4, 60, upper + 4, 86, upper);
        // The right edge bows out to the right and the left edge bends the same way, so the wind
        // blows from the stern towards the bow.
        cairo_curve_to(on, 102, upper + (lower - upper) * 0.35, 102, upper + (lower - upper) * 0.7, 92,
                       lower);
        cairo_curve_to(on, 66, lower - 9, 40, lower - 9, 8, lower);
        cairo_curve_to(on, 20, upper + (lower - upper) * 0.7, 22, upper + (lower - upper) * 0.35, 14, upper);
    } else if (shape == "lateen") {
        cairo_move_to(on, 56, upper - 4);
        cairo_curve_to(on, 84, upper + (lower - upper) * 0.4, 98, upper + (lower - upper) * 0.7, 99, lower);
        cairo_curve_to(on, 84, lower - 7, 68, lower - 6, 56, lower - 2);
        // The lateen rig is two sails in one path. The first is closed here, the second together
        // with the other shapes below. Between 44 and 56 the mast stays free.
        cairo_close_path(on);
        cairo_move_to(on, 44, upper + 10);
        cairo_curve_to(on, 34, upper + (lower - upper) * 0.5, 18, upper + (lower - upper) * 0.8, 4, lower);
        cairo_curve_to(on, 20, lower - 7, 34, lower - 6, 44, lower - 2);
    } else {
        cairo_move_to(on, 50, upper - 6);
        cairo_curve_to(on, 96, upper + 12, 108, lower - 36, 58, lower);
        cairo_curve_to(on, 40, lower - 4, 10, lower - 50, 50, upper - 6);
    }
    cairo_close_path(on);
    // Measured while the path is still the bare sail. Stripes, veins and crest are placed by this
    // area, so they follow the shape and the height.
    const Box area = extents(on);
    if (cloth == "crystal") {
        // Crystal skips the solid body and gets translucent fills, so that what is behind the sail
        // shows through.
        fill(on, white.faded(0.85), hex(0xA9E9FA).faded(0.75));
        stroke(on, tones("sea").line, line);
    } else {
        solid(on, linen, finish);
        fill(on, linen.light, mix(linen.body, linen.shade, 0.35));
    }
    // The patterns below replace the current path, so the outline is kept as a copy for the shade
    // and the last stroke. It belongs to this function and must be destroyed once on whatever way
    // out is added after this.
    cairo_path_t *outline = cairo_copy_path(on);
    {
        const Clip inside(on);
        if (cloth == "rainbow") {
            // The whole area is painted and the clip gives it the shape of the sail.
            rect(on, area);
            rainbow(on, area);
        }
        if (cloth == "striped") {
            // On sand the stripes are coral on white, as sand on white would hardly show; a named
            // colour is used for the stripes themselves.
            const Tones &second = tones(name == "sand" ? "coral" : name);
            rect(on, area);
            fill(on, white, hex(0xF6EBD8));
            // Steps of two colour stripes 0, 2, 4 and 6 of seven, so both outer ones are coloured.
            // With an area 70 wide they start at 0, 20, 40 and 60 and bow to the right by about 6,
            // like the cloth.
            for (int i = 0; i < 7; i += 2) {
                const double x = area.x + area.w * i / 7, w = area.w / 7;
                cairo_new_path(on);
                cairo_move_to(on, x, area.y - 2);
                cairo_curve_to(on, x + w * 0.8, area.y + area.h * 0.4, x + w * 0.8, area.y + area.h * 0.6, x,
                               area.y + area.h + 2);
                cairo_line_to(on, x + w, area.y + area.h + 2);
                cairo_curve_to(on, x + w * 1.8, area.y + area.h * 0.6, x + w * 1.8, area.y + area.h * 0.4,
                               x + w, area.y - 2);
                fill(on, mix(second.light, second.body, 0.75), mix(second.body, second.shade, 0.35));
            }
        }
        if (shape == "leaf") {
            cairo_new_path(on);
            cairo_move_to(on, 50, area.y);
            cairo_curve_to(on, 62, area.y + area.h * 0.4, 66, area.y + area.h * 0.7, 58, area.y + area.h);
            for (double part : {0.25, 0.42, 0.6, 0.76}) {
                // The veins sit at shares of the sail's height, while their offsets are fixed in
                // drawing units.
                const double y = area.y + area.h * part;
                cairo_move_to(on, 60, y + 8);
                cairo_line_to(on, 86, y - 8);
                cairo_move_to(on, 60, y + 8);
                cairo_line_to(on, 36, y - 4);
            }
            stroke(on, colour.shade.faded(0.8), 3);
        }
        // The wind leaves a shade along the back edge.
        cairo_new_path(on);
        cairo_append_path(on, outline);
        // cairo_append_path goes through the current matrix, so the same copy lands 7 to the left
        // and 5 up. Under the even-odd rule the part covered by both copies stays clear; within
        // the clip a strip along the right and lower edges is left to darken.
        cairo_translate(on, -7, -5);
        cairo_append_path(on, outline);
        cairo_set_fill_rule(on, CAIRO_FILL_RULE_EVEN_ODD);
        fill(on, linen.line.faded(0.13));
        cairo_set_fill_rule(on, CAIRO_FILL_RULE_WINDING);
    }
    // The outline is drawn again because patterns and shade have covered the inner half of the
    // first line.
    cairo_append_path(on, outline);
    cairo_path_destroy(outline);
    stroke(on, cloth == "crystal" ? tones("sea").line : linen.line, line * 0.8);
    cairo_new_path(on);
    if (shape == "square")
        for (double y : {upper - 3, lower - 4}) {
            // The test tells the upper yard from the lower, which is wider. It holds even at the
            // smallest height of 56 with a flag: the upper yard is then at 27, just above the half
            // at 28.
            roundBox(on, {y < high / 2 ? 8.0 : 4.0, y, y < high / 2 ? 84.0 : 92.0, 6}, 3);
            solid(on, tones("wood"), finish);
        }
    if (!crest.empty()) {
        // The crest is the largest square that keeps to 62% of the width and 58% of the height. On
        // a lateen rig it moves right and down into the larger sail.
        const double size = std::min(area.w * 0.62, area.h * 0.58);
        thing(on, crest,
              {(shape == "lateen" ? 70.0 : 52.0) - size / 2,
               area.y + area.h * (shape == "lateen" ? 0.66 : 0.49) - size / 2, size, size});
    }
});

void planking(Canvas &on, const Tones &colour) {
    // The lines run beyond both hulls, so the caller must have clipped to the hull first.
    for (double y : {128.0, 142.0, 156.0}) {
        cairo_new_path(on);
        cairo_move_to(on, 10, y);
        cairo_curve_to(on, 70, y + 8, 140, y + 8, 200, y - 8);
        stroke(on, colour.line.faded(0.35), 1.8);
    }
    cairo_new_path(on);
}

void porthole(Canvas &on, double x, double y, const Finish &finish) {
    // A gold disc of 6.5 with a smaller pane on it leaves the ring. The caller passes a finish
    // without gloss, which would be too much on so small a thing.
    circle(on, {x, y}, 6.5);
    solid(on, gold, finish);
    circle(on, {x, y}, 3.6);
    fill(on, hex(0xBFEFFF), hex(0x3F97D0));
    stroke(on, gold.line, finish.line * 0.7);
    cairo_new_path(on);
}

// The first curve is the deck line. The trim in the hull look is a separate band that follows it,
// so the two have to be changed together.
constexpr const char *boatPath =
    "M20 116 C70 128 140 128 192 108 C190 144 172 168 152 176 L56 176 C38 168 24 146 20 116 Z";
// The deck starts high at the stern, sinks amidships and climbs to the bow; its trim band follows
// the same three stretches.
constexpr const char *galleonPath =
    "M14 84 L60 92 C84 114 128 116 156 104 L198 88 C198 124 182 156 160 176 L54 176 C32 162 16 126 14 84 Z";

// hull KIND [COLOUR]: in a space of 208 by 192, which a ship's picture has; the deck lies about 115 from the
// top
const Look hull("hull", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind =
        words.choice({"boat", "galleon", "raft", "shell", "banana", "melon", "whale", "pumpkin", "pot",
                      "coconut", "cake", "ice", "guitar", "dragon", "rocket", "crystal"});
    // This colour reaches the boat, the galleon and the shell; the trim colour only the first two.
    // The other kinds bring their own colours.
    const std::string name = words.colourName("wood");
    const Tones &colour = tones(name), &trim = tones(words.colourName("sun"));
    const Space space(on, box, 208, 192);
    const double line = std::min(space.points(1.8), 4.0);
    // `finish` is for large bodies and `plain` for small parts and cut faces. Both are without
    // shadow, and the line is held at 4 so that tiny pictures do not turn black.
    const Finish finish{.line = line, .rim = space.points(0.9), .gloss = 0.2, .shadow = 0};
    const Finish plain{.line = line, .rim = 0, .gloss = 0, .shadow = 0};

    if (kind == "boat" || kind == "galleon") {
        const char *shape = kind == "boat" ? boatPath : galleonPath;
        // Bowsprit and stern cabin come before the hull, which then covers their lower ends.
        if (kind == "galleon") {
            path(on, "M150 104 L200 79");
            // A wide dark stroke under a narrower light one gives a spar with an outline: at a
            // line of 1.8 it is 9.6 under 6, which leaves 1.8 on each side.
            stroke(on, tones("wood").line, 6 + 2 * line);
            stroke(on, tones("wood").body, 6);
            roundBox(on, {12, 70, 50, 20}, 4);
            solid(on, colour, finish);
            for (double x : {20.0, 34.0, 48.0}) {
                roundBox(on, {x, 75, 8, 10}, 3);
                fill(on, hex(0xFFF0A0), hex(0xF5B032));
                stroke(on, colour.line, line * 0.7);
            }
        }
        path(on, shape);
        solid(on, colour, finish);
        {
            // Planks, the dark lower part and the trim are drawn roughly and too long; the clip
            // cuts them to the hull.
            const Clip inside(on);
            planking(on, colour);
            path(on, "M0 160 C60 172 150 172 208 152 L208 192 L0 192 Z");
            fill(on, colour.line.faded(0.28));
            path(on, kind == "boat" ? "M10 113 C70 127 140 127 200 104 L200 114 C140 138 70 138 10 124 Z"
                                    : "M8 84 L60 93 C84 116 128 118 156 106 L204 84 L204 96 L158 117 C128 "
                                      "129 82 127 56 104 L8 96 Z");
            fill(on, trim.light, trim.body);
            stroke(on, trim.line, line * 0.8);
        }
        // The path is set again because the drawing inside the clip replaced it. The trim has
        // covered part of the outline, so it is stroked once more.
        path(on, shape);
        stroke(on, colour.line, line);
        // The row rises a little away from the middle, as the deck does: on the boat the porthole
        // at 62 sits at about 144.7 instead of 147.
        for (double x : {62.0, 92.0, 122.0, 150.0})
            porthole(on, x, kind == "boat" ? 147 - std::abs(x - 100) * 0.06 : 142 - std::abs(x - 100) * 0.08,
                     plain);
        return;
    }
    if (kind == "raft") {
        for (int i = 0; i < 5; ++i) {
            // The logs are 13 thick but only 6.5 apart, and each covers the lower half of the one
            // before. Start and length change by the same 2, so the right ends stay in line at
            // 192, under the cut faces.
            roundBox(on, {16.0 + i * 2, 142.0 + i * 6.5, 176.0 - i * 2, 13}, 6.5);
            solid(on, tones("wood"), finish);
            ellipse(on, {178, 143.0 + i * 6.5, 11, 11});
            fill(on, hex(0xF6D9A4), hex(0xD9A765));
            stroke(on, tones("wood").line, line * 0.8);
        }
        // The ropes go round the finished logs, so they are drawn last.
        for (double x : {48.0, 150.0}) {
            cairo_new_path(on);
            cairo_move_to(on, x, 140);
            cairo_curve_to(on, x + 5, 152, x + 5, 168, x + 3, 180);
            stroke(on, tones("sand").line, 6 + line);
            stroke(on, tones("sand").body, 6);
        }
        return;
    }
    if (kind == "shell") {
        // The hull's default colour is wood, which would not suit a shell; so wood, named or not,
        // turns into rose.
        const Tones &pink = tones(name == "wood" ? "rose" : name);
        // The far side of the shell, pearly inside.
        path(on, "M14 116 C12 100 26 92 38 98 C46 86 62 86 70 95 C78 84 94 84 104 93 C114 84 130 84 138 95 "
                 "C146 86 162 86 170 98 C182 92 196 100 194 116 Z");
        solid(on, {white, hex(0xFFE9F0), hex(0xF3B6CC), pink.line}, plain);
        path(on, "M40 100 L48 118 M70 97 L76 118 M104 95 L104 118 M138 97 L132 118 M168 100 L160 118");
        stroke(on, hex(0xF3B6CC), 3);
        path(on, "M10 112 C18 122 30 124 40 117 C48 128 62 128 70 121 C78 131 96 131 104 123 C112 131 130 "
                 "131 138 121 C146 128 160 128 168 117 C178 124 190 122 198 112 C196 148 160 178 104 179 C48 "
                 "178 12 148 10 112 Z");
        // The near half is painted over the feet of the far half and its ribs, which gives the
        // shell its depth.
        solid(on, pink, finish);
        {
            const Clip inside(on);
            for (double x : {38.0, 68.0, 102.0, 136.0, 166.0}) {
                cairo_new_path(on);
                cairo_move_to(on, x, 108);
                // The ribs run together at 104, 182: the one from 38 is led through 71 on its way
                // there. The knob drawn afterwards sits over their meeting.
                cairo_curve_to(on, x, 140, 104 + (x - 104) * 0.5, 164, 104, 182);
                stroke(on, pink.shade.faded(0.8), 4);
                cairo_translate(on, 4, 0);
                stroke(on, white.faded(0.5), 2.5);
                cairo_translate(on, -4, 0);
            }
            path(on, "M0 146 C50 160 158 160 208 146 L208 192 L0 192 Z");
            fill(on, pink.shade.faded(0.3));
        }
        roundBox(on, {80, 168, 48, 14}, 6);
        solid(on, pink, finish);
        return;
    }
    if (kind == "banana") {
        path(on, "M10 84 C14 80 22 82 24 88 C40 124 150 134 180 88 C182 80 194 78 198 84 C204 132 160 178 "
                 "104 178 C48 178 8 136 10 84 Z");
        solid(on, yellow, finish);
        {
            const Clip inside(on);
            path(on, "M8 100 C30 156 170 164 202 100 M26 112 C56 160 150 166 186 110");
            stroke(on, yellow.shade.faded(0.7), 3.5);
            // The brown tips are coarse four-sided shapes; the clip gives them the outline of the
            // fruit.
            path(on, "M0 70 L30 70 L26 92 L8 96 Z M178 70 L208 70 L204 96 L180 90 Z");
            fill(on, hex(0x7A5A1E), hex(0x5A3D10));
            path(on, "M40 118 C62 136 90 142 116 140");
            stroke(on, white.faded(0.75), 6);
        }
        return;
    }
    if (kind == "melon") {
        path(on, "M12 108 L196 108 C196 152 156 178 104 178 C52 178 12 152 12 108 Z");
        solid(on, {hex(0x9CE06A), hex(0x3FA83C), hex(0x1D6E2D), hex(0x0C3A17)}, finish);
        {
            const Clip inside(on);
            for (double x : {34.0, 66.0, 104.0, 142.0, 174.0}) {
                cairo_new_path(on);
                cairo_move_to(on, x, 110);
                // The stripes draw together towards the foot: the one that starts at 34 ends at
                // 72.5, which makes the rind look round.
                cairo_curve_to(on, x + 6, 130, x + (104 - x) * 0.3 - 6, 150, 104 + (x - 104) * 0.45, 180);
                stroke(on, hex(0x145A25), 8);
            }
        }
        // The cut face lies across the straight upper edge of the rind and hides it together with
        // the stripes' ends. Red flesh on the pale ellipse leaves a rim of rind.
        ellipse(on, {12, 96, 184, 26});
        solid(on, {hex(0xEFFFD0), hex(0xDDF5B4), hex(0xA8D880), hex(0x0C3A17)}, plain);
        ellipse(on, {22, 99, 164, 19});
        fill(on, hex(0xFF8A80), hex(0xF04A4E));
        for (double x : {48.0, 70.0, 92.0, 116.0, 138.0, 160.0}) {
            // The remainder sets the seeds at two heights: 70 and 138 leave 2 and sit higher, the
            // other four are multiples of 4 and sit lower.
            ellipse(on, {x, int(x) % 4 ? 104.0 : 109.0, 4, 6});
            fill(on, hex(0x3A1410));
        }
        return;
    }
    if (kind == "whale") {
        path(on, "M196 132 C200 112 184 100 156 104 C124 110 84 112 58 106 C46 102 42 92 44 82 C50 74 50 64 "
                 "44 56 C34 58 28 64 26 70 C20 64 12 62 2 64 C4 76 12 84 20 86 C18 120 30 152 54 168 C74 178 "
                 "130 180 156 174 C180 168 194 152 196 132 Z");
        solid(on, tones("sea"), finish);
        {
            const Clip inside(on);
            // The belly is a broad shape that runs past the body to the lower corners; the clip
            // fits it to the whale, and the grooves with it.
            path(on, "M208 140 C180 156 140 160 110 152 C90 148 74 156 60 166 L60 192 L208 192 Z");
            fill(on, white, hex(0xCBE9F6));
            for (double x : {96.0, 114.0, 132.0, 150.0, 168.0}) {
                cairo_new_path(on);
                cairo_move_to(on, x, 158);
                cairo_line_to(on, x - 4, 184);
                stroke(on, tones("sea").body.faded(0.4), 2.5);
            }
        }
        path(on, "M197 138 C176 154 150 156 136 146");
        stroke(on, tones("sea").line, line);
        eye(on, {162, 130}, 13, "happy", 1);
        ellipse(on, {140, 136, 13, 8});
        fill(on, hex(0xFF9FB0).faded(0.6));
        // A wooden deck along the back gives the masts something to stand on.
        path(on, "M66 108 C92 116 124 116 146 108 L146 100 C124 106 92 106 66 100 Z");
        solid(on, tones("wood"), plain);
        return;
    }
    if (kind == "pumpkin") {
        const Tones orange{hex(0xFFC46A), hex(0xF98A1E), hex(0xC9540E), hex(0x5E2306)};
        path(on, "M104 104 C150 92 200 108 198 140 C196 172 154 182 104 178 C54 182 12 172 10 140 C8 108 58 "
                 "92 104 104 Z");
        solid(on, orange, finish);
        {
            const Clip inside(on);
            for (double x : {42.0, 72.0, 136.0, 166.0}) {
                cairo_new_path(on);
                cairo_move_to(on, 104 + (x - 104) * 0.55, 100);
                // The ribs are narrow at top and foot and wide between: the one for 42 starts at
                // about 70, bows towards 42 and ends at about 67.
                cairo_curve_to(on, x, 120, x, 160, 104 + (x - 104) * 0.6, 184);
                stroke(on, orange.shade.faded(0.8), 4);
            }
        }
        for (double x : {82.0, 126.0}) {
            polygon(on, {{x, 122}, {x + 11, 138}, {x - 11, 138}});
            fill(on, hex(0xFFF3A0), hex(0xFFC437));
            stroke(on, orange.line, line);
        }
        path(
            on,
            "M72 148 C90 160 118 160 136 148 L130 160 L122 157 L117 166 L108 162 L100 166 L94 161 L86 163 Z");
        fill(on, hex(0xFFF3A0), hex(0xFFC437));
        stroke(on, orange.line, line);
        return;
    }
    if (kind == "pot") {
        const Tones clay{hex(0xFFD08A), hex(0xD98A3A), hex(0xA85A1E), hex(0x4F260B)};
        path(on, "M30 112 L178 112 C196 126 196 158 168 178 L40 178 C12 158 12 126 30 112 Z");
        solid(on, clay, finish);
        // The honey is drawn after the pot, so its drops hang over the front. Its second fill
        // replaces the inside colours of the solid and leaves the line.
        path(on, "M26 106 C60 98 148 98 182 106 C190 112 188 124 180 128 C176 128 174 124 172 122 C168 130 "
                 "166 144 158 144 C150 144 152 130 146 126 C138 130 136 156 126 156 C116 156 118 134 110 128 "
                 "C100 128 100 140 92 140 C84 140 86 128 78 126 C68 128 70 148 60 148 C50 148 52 130 44 126 "
                 "C36 126 20 124 26 106 Z");
        solid(on, yellow, finish);
        fill(on, hex(0xFFE46A), hex(0xF7A51C));
        path(on, "M44 108 C76 103 110 103 134 105");
        stroke(on, white.faded(0.85), 4.5);
        return;
    }
    if (kind == "coconut") {
        const Tones husk{hex(0xC08A5A), hex(0x8A5630), hex(0x5E3518), hex(0x351B0A)};
        path(on, "M16 112 L192 112 C190 152 156 178 104 178 C52 178 18 152 16 112 Z");
        solid(on, husk, finish);
        {
            const Clip inside(on);
            for (int i = 0; i < 26; ++i) {
                // Spreads the fibres without a random generator, so each picture is alike: the
                // first four lie at 124, 161, 152 and 143. The remainder keeps them from 124 to
                // 169, and the clip cuts those beyond the husk.
                const double x = 20 + i * 7.0, y = 124 + (i * 37 % 46);
                cairo_new_path(on);
                cairo_move_to(on, x, y);
                cairo_line_to(on, x + 9, y + 5);
                stroke(on, i % 2 ? husk.light.faded(0.6) : husk.line.faded(0.5), 2);
            }
        }
        ellipse(on, {14, 98, 180, 28});
        solid(on, {white, hex(0xFFFAF0), hex(0xE2D3BE), husk.line}, plain);
        ellipse(on, {28, 102, 152, 18});
        fill(on, hex(0xD9EEF2), hex(0xF6FCFD));
        return;
    }
    if (kind == "cake") {
        const Tones sponge{hex(0xFFEBB0), hex(0xF9CE7C), hex(0xD99B45), hex(0x6B3B12)};
        path(on, "M22 112 L186 112 L170 178 L38 178 Z");
        solid(on, sponge, finish);
        {
            const Clip inside(on);
            rect(on, {0, 142, 208, 11});
            fill(on, hex(0xFF8FA6), hex(0xE8506F));
            // The cream overlaps the jam by one unit, so no sponge shows between the two layers.
            rect(on, {0, 139, 208, 4});
            fill(on, white);
        }
        // The icing comes after the sponge and its layers so that its drops run down over them,
        // and before the berries that sit on it.
        path(on, "M14 112 C10 98 28 94 36 100 C44 92 60 92 68 99 C78 92 94 92 102 99 C112 92 128 92 136 99 "
                 "C146 92 160 92 170 100 C184 94 198 100 194 112 C194 126 180 126 176 118 C170 132 156 132 "
                 "150 120 C144 136 126 136 120 121 C112 132 96 132 90 121 C82 134 66 134 60 120 C52 130 38 "
                 "130 34 118 C28 126 14 126 14 112 Z");
        solid(on, {white, hex(0xFFFDF9), hex(0xF1D9DC), hex(0x6B3B3C)}, finish);
        for (double x : {40.0, 168.0, 104.0})
            thing(on, "🍓", {x - 12, 80, 24, 24});
        return;
    }
    if (kind == "ice" || kind == "crystal") {
        const Tones ice = kind == "ice" ? Tones{white, hex(0xBDEBFB), hex(0x6BBDE8), hex(0x1C5C94)}
                                        : Tones{white, hex(0xF0DCFF), hex(0xC3A2F4), hex(0x5B3AA6)};
        // Used twice: first for the body and, after the facets have replaced the path, for the
        // outline on top of them.
        const auto outline = [&] {
            polygon(on, {{14, 104},
                         {44, 114},
                         {70, 108},
                         {104, 118},
                         {140, 108},
                         {170, 112},
                         {198, 96},
                         {186, 140},
                         {160, 176},
                         {52, 178},
                         {24, 144}});
        };
        outline();
        if (kind == "ice") {
            solid(on, ice, finish);
        } else {
            // For crystal the line is stroked at double width first. The nearly opaque fill then
            // hides its inner half and the outer half remains.
            stroke(on, ice.line, 2 * line);
            fill(on, ice.light.faded(0.95), ice.body.faded(0.9));
        }
        constexpr Point middle{100, 146};
        // The first point is repeated at the end, so rim[i + 1] exists for the ninth facet too. A
        // new point needs the loop's count raised as well.
        constexpr Point rim[] = {{14, 104},  {70, 108},  {104, 118}, {140, 108}, {198, 96},
                                 {186, 140}, {160, 176}, {52, 178},  {24, 144},  {14, 104}};
        for (int i = 0; i < 9; ++i) {
            polygon(on, {rim[i], rim[i + 1], middle});
            // Three tints take turns. As nine is a multiple of three, the last facet also differs
            // from the first, beside which it lies.
            fill(on, i % 3 == 0   ? white.faded(0.6)
                     : i % 3 == 1 ? ice.shade.faded(0.4)
                                  : hex(0xBDF3FF).faded(kind == "crystal" ? 0.8 : 0.1));
            stroke(on, white.faded(0.7), 1.6);
        }
        outline();
        stroke(on, ice.line, line);
        sparkle(on, {44, 128}, 12);
        sparkle(on, {164, 126}, 10);
        return;
    }
    if (kind == "guitar") {
        // The neck is drawn before the body, which covers its lower end.
        path(on, "M150 122 L206 96 L208 106 L154 140 Z");
        solid(on, tones("wood"), finish);
        path(on, "M12 138 C10 110 40 100 68 110 C88 118 96 116 112 108 C140 98 176 112 174 140 C172 170 140 "
                 "184 110 172 C96 166 86 168 68 174 C38 184 14 168 12 138 Z");
        solid(on, {hex(0xFFD08A), hex(0xE8923A), hex(0xB45A1C), hex(0x4F260B)}, finish);
        circle(on, {108, 140}, 17);
        fill(on, hex(0x4F260B));
        stroke(on, yellow.body, 4);
        path(on, "M40 134 L200 101 M40 140 L201 104 M40 146 L203 107");
        stroke(on, hex(0xFFF6DC), 1.8);
        // The bridge lies over the strings and hides their ends, which begin at 40. The strings
        // are 6 apart here and 3 apart at the head.
        roundBox(on, {34, 126, 8, 28}, 3);
        solid(on, tones("wood"), finish);
        return;
    }
    if (kind == "dragon") {
        const Tones &red = tones("coral");
        path(on, "M4 92 C6 80 18 78 22 86 C14 92 22 104 36 112 C76 126 126 126 158 112 C170 104 168 92 164 "
                 "84 C156 66 174 48 192 56 C206 60 210 74 206 84 C200 92 192 90 188 92 C192 126 178 164 154 "
                 "176 L54 176 C22 160 4 126 4 92 Z");
        solid(on, red, finish);
        {
            const Clip inside(on);
            for (int row = 0; row < 3; ++row)
                for (int i = 0; i < 13; ++i) {
                    cairo_new_path(on);
                    // With y pointing down these are the lower halves of circles. They stand 14
                    // apart with a radius of 8, so neighbours meet, and the middle row is moved by
                    // half a step like roof tiles.
                    cairo_arc(on, 20 + i * 14 + (row % 2) * 7, 130 + row * 13, 8, 0.2, M_PI - 0.2);
                    stroke(on, gold.body.faded(0.9), 2.6);
                }
            path(on, "M4 106 C40 130 140 132 180 104 L180 114 C140 142 40 140 4 116 Z");
            fill(on, gold.light, gold.body);
        }
        // Horns stand outside the body's outline, so they are drawn after the clip has ended.
        for (const char *horn : {"M178 58 C176 46 180 38 186 36 C186 44 188 50 192 56 Z",
                                 "M166 70 C156 66 152 58 154 52 C160 56 166 58 172 60 Z"}) {
            path(on, horn);
            solid(on, gold, finish);
        }
        eye(on, {186, 68}, 10, "happy", 1);
        path(on, "M190 84 C196 82 202 82 206 78");
        stroke(on, red.line, line);
        return;
    }
    // A rocket with a window and a flame.
    path(on, "M22 124 C8 122 4 132 0 138 C6 140 8 144 4 152 C12 152 18 156 24 160 Z");
    // The rocket is reached without a test, as the kinds above return. A new kind needs its own
    // block with a return before this, or it would come out as a rocket. The flame goes first, so
    // the body covers its root.
    solid(on, {hex(0xFFF3A0), hex(0xFF9A2E), hex(0xE8401F), hex(0x6B1608)}, finish);
    path(
        on,
        "M22 112 L140 112 C172 112 196 128 206 144 C192 166 170 176 140 176 L40 176 C24 160 20 134 22 112 Z");
    solid(on, {white, hex(0xDCE5EC), hex(0x93A7B8), hex(0x2F4558)}, finish);
    {
        const Clip inside(on);
        // The nose is a coarse shape at the right end, cut to the body by the clip; fin and
        // portholes follow outside it.
        path(on, "M168 100 L208 100 L208 190 L160 190 C172 160 172 130 168 100 Z");
        fill(on, tones("coral").light, tones("coral").shade);
        rect(on, {20, 146, 150, 7});
        fill(on, tones("coral").body);
    }
    path(on, "M18 112 C14 96 20 84 34 80 L62 112 Z");
    solid(on, tones("coral"), finish);
    for (double x : {70.0, 102.0, 134.0})
        porthole(on, x, 132, plain);
});

// ship [COLOUR] [sail=COLOUR] [masts=3] [crest=THING] [striped|rainbow]: a galleon; small: a boat with one
// mast
const Look ship("ship", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool small = words.flag("small"), water = words.flag("water");
    const int masts = int(words.number("masts", small ? 1 : 3));
    const std::string cloth = words.choice({"plain", "striped", "rainbow"}),
                      sails = words.value("sail", "sand"), crest = words.value("crest");
    const std::string flag = words.value("flag", "coral"), colour = words.colourName("coral");
    const Space space(on, box, 208, 192);
    // The words for a sail are put together as a recipe, such as "sail:sand:plain:flag=coral", so
    // the sail look does the drawing.
    const std::string look = "sail:" + sails + ':' + cloth + ":flag=" + flag;
    struct Mast {
        double x, top, wide;
    };
    // Numbers other than 1 and 2 give three masts. The main mast stands last in each list: it is
    // drawn in front of the others, and the loop knows it by that place.
    const std::vector<Mast> all = masts == 1   ? std::vector<Mast>{{104, 4, 96}}
                                  : masts == 2 ? std::vector<Mast>{{66, 26, 72}, {132, 4, 82}}
                                               : std::vector<Mast>{{46, 30, 58}, {154, 30, 58}, {100, 2, 76}};
    for (size_t i = 0; i < all.size(); ++i) {
        const Mast &mast = all[i];
        const bool main = i + 1 == all.size();
        // The crest goes on the main sail alone. A mast's box ends at 128 on a boat and 118 on a
        // galleon, deep enough for the hull to cover its foot.
        thing(on, look + (main && !crest.empty() ? ":crest=" + crest : ""),
              {mast.x - mast.wide / 2, mast.top, mast.wide, (small ? 128 : 118) - mast.top});
    }
    // The hull comes after the masts and before the water, which in turn covers its keel.
    thing(on, (small ? "hull:boat:" : "hull:galleon:") + colour, {0, 0, 208, 192});
    if (water)
        thing(on, "wave:lens", {6, 156, 196, 34});
});

// wave [COLOUR] [lens] [pitch=30] [shift=0.5]: foam and water along the foot of its box; lens: only what a
// ship stands in; shift: moved on by that part of a wave
const Look wave("wave", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const bool lens = words.flag("lens");
    // In a box 34 high the pitch is 37.4 and the rise about 10.9. The rise is bound to both height
    // and pitch, so the waves get neither too tall for the box nor too steep.
    const double shift = words.number("shift", 0),
                 pitch = words.number("pitch", std::clamp(box.h * 1.1, 14.0, 42.0)),
                 rise = std::min(box.h * 0.32, pitch * 0.3);
    // Sets a row of waves `down` below its usual place. It begins more than a wave left of the
    // box, so a shift from 0 to 1 leaves no gap there; a shift of 1 looks like none.
    const auto crest = [&](double down, bool filled) {
        cairo_new_path(on);
        double x = box.x - pitch * (1 + shift);
        cairo_move_to(on, x, box.y + rise + down);
        for (; x < box.x + box.w + pitch; x += pitch)
            cairo_curve_to(on, x + pitch * 0.3, box.y + rise + down, x + pitch * 0.45,
                           box.y - rise * 0.35 + down, x + pitch, box.y + rise + down);
        if (filled) {
            // The sides and foot of the filled shape lie outside the box, so the clip hides the
            // stroke along them and the crest line is what shows. `x` is still the end of the last
            // wave.
            cairo_line_to(on, x, box.y + box.h + 4);
            cairo_line_to(on, box.x - pitch * (1 + shift), box.y + box.h + 4);
            cairo_close_path(on);
        }
    };
    const auto outline = [&] {
        if (!lens) {
            rect(on, box);
            return;
        }
        cairo_new_path(on);
        // The lens is open at the top, with 2 units of room for the crests, and has a bowl for its
        // foot. The control points lie below the box but the curve stays inside: about 31 deep in
        // a box 34 high.
        cairo_move_to(on, box.x, box.y + rise * 0.6);
        cairo_line_to(on, box.x, box.y - 2);
        cairo_line_to(on, box.x + box.w, box.y - 2);
        cairo_line_to(on, box.x + box.w, box.y + rise * 0.6);
        cairo_curve_to(on, box.x + box.w * 0.9, box.y + box.h * 1.15, box.x + box.w * 0.1,
                       box.y + box.h * 1.15, box.x, box.y + rise * 0.6);
    };
    outline();
    const Clip inside(on);
    // The line is stroked before the fill, which covers its inner half.
    crest(1.5, true);
    stroke(on, colour.line, 3.4);
    fill(on, mix(colour.light, colour.body, 0.55), colour.shade);
    // Left open, as foam belongs on the crests and not along the sides. It lies a little lower
    // than the dark line, so that one stays visible above it.
    crest(2.8, false);
    stroke(on, white, std::clamp(box.h * 0.09, 1.4, 3.0));
    crest(box.h * 0.34, false);
    stroke(on, colour.light.faded(0.7), 1.4);
});

} // namespace

} // namespace painter
