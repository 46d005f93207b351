// Skies, seas and the weather over them; the same sea as an old chart.

#include "painter/Look.h"

#include <random>

namespace painter {

namespace {

// The four lights over the sea: morning, midday, evening, night.
struct Light {
    // lightOf fills these by position, so a new colour has to go into its five lists at the same
    // place. zenith and horizon are the two ends of the sky's fill, near and far those of the
    // water's, and deep is laid over the lower water.
    Color zenith, horizon, near, far, deep, cloud, foam;
};

Light lightOf(const std::string &name) {
    if (name == "morning")
        return {hex(0x8FDDF0), hex(0xFFF3D6), hex(0xA8F0E2), hex(0x52CFC9),
                hex(0x1FA3AE), hex(0xFFFFFF), hex(0xFFFFFF)};
    if (name == "evening")
        return {hex(0x6A4FA8), hex(0xFFB46B), hex(0xFFA06A), hex(0xB065A8),
                hex(0x5A3E8E), hex(0xFFD9C0), hex(0xFFE6CF)};
    if (name == "night")
        return {hex(0x0B1A44), hex(0x3A5DA0), hex(0x2C4E8C), hex(0x17336B),
                hex(0x0A1B45), hex(0x5B7BB8), hex(0x9FC0F0)};
    if (name == "storm")
        return {hex(0x2E3A55), hex(0x8795A8), hex(0x5C7890), hex(0x36566F),
                hex(0x1D3348), hex(0x71809A), hex(0xDDE8F0)};
    // Midday has no test of its own: it is what remains when none of the names above fits, so an
    // unknown name gets this light as well.
    return {hex(0x2E9DE8), hex(0xCDF1FB), hex(0x5CCBF0), hex(0x2499DC),
            hex(0x0F64B0), hex(0xFFFFFF), hex(0xFFFFFF)};
}

// A heap of round puffs on one line; `sky` is what colours it where it turns away from the light.
void cloud(Canvas &on, double x, double y, double wide, Color color, Color sky, double alpha) {
    // Place and radius are shares of the cloud's width, measured from its middle. For a width of
    // 100 the third puff has radius 21.5 and its centre 5 left of the middle.
    struct Puff {
        double x, size;
    };
    constexpr Puff puffs[] = {{-0.43, 0.075}, {-0.28, 0.135}, {-0.05, 0.215},
                              {0.18, 0.165},  {0.34, 0.105},  {0.45, 0.06}};
    // The heap is built on a layer of its own and put down once at the end. Painted straight on
    // the canvas with an alpha below 1, its shade, body and lights would show through one another.
    Canvas layer = on.layer();
    // Builds a path and paints nothing, so the caller decides on the fill. `up` lifts the whole
    // heap and `grow` changes the radii but not the centres. With wide 100 the tallest puff ends
    // about 40 above `y`, which is the foot of the cloud.
    const auto heap = [&](double up, double grow) {
        cairo_new_path(layer);
        for (const Puff &puff : puffs) {
            const double r = puff.size * wide * grow;
            // Without a new sub-path cairo would join the end of one circle to the start of the
            // next by a straight line.
            cairo_new_sub_path(layer);
            cairo_arc(layer, x + puff.x * wide, y - puff.size * wide * 0.86 - up * wide, r, 0, 2 * M_PI);
        }
        // Closes the notches between the round feet, so that the heap stands on one flat line.
        cairo_rectangle(layer, x - wide * 0.43, y - (0.09 + up) * wide, wide * 0.88, wide * 0.09);
    };
    const Color shade = mix(color, sky, 0.32);
    heap(0, 1);
    fill(layer, mix(color, shade, 0.5), shade);
    {
        // The clip takes the heap just filled, so no other path may be begun in between. The
        // second heap, 4% of the width higher and a little smaller, then leaves a rim of shade
        // along the foot.
        const Clip inside(layer);
        heap(0.04, 0.97);
        fill(layer, color, mix(color, shade, 0.35));
        // The glows sit left of each puff's middle and high up, which makes the light fall from
        // the upper left.
        for (const Puff &puff : puffs)
            glow(layer, {x + (puff.x - puff.size * 0.3) * wide, y - puff.size * wide * 1.3},
                 puff.size * wide * 0.8, mix(color, white, 0.4).faded(0.5));
    }
    put(on, layer, {.anchor = {0, 0}, .alpha = alpha});
}

// A wisp without an edge.
void wisp(Canvas &on, const Box &box, Color color) {
    cairo_save(on);
    cairo_translate(on, box.centre().x, box.centre().y);
    // Squeezes a round glow into an ellipse. A box of 200 by 50 gives a scale of 0.25, so the
    // radius of 100 becomes 25 in height. Both sides of the box must be above zero: the width
    // divides, and cairo refuses a scale of zero.
    cairo_scale(on, 1, box.h / box.w);
    glow(on, {0, 0}, box.w / 2, color);
    cairo_restore(on);
}

// Long streaks of light, wider towards the front, and a few crests.
void glitter(Canvas &on, const Box &water, const Light &light, std::mt19937 &chance, double scale) {
    // Both ends can come up, since the remainder runs from 0 to 4095. Each call takes one number
    // from the generator, so adding or dropping a call changes what is drawn after it for the same
    // seed.
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    // One streak for 900 times `scale` of water area: 600 by 300 at scale 1 gives 200. Water
    // without height gives no streaks.
    const int count = int(water.w * water.h / 900 / scale);
    for (int i = 0; i < count; ++i) {
        // The power of 1.3 draws the streaks towards the horizon, where they are short: a draw of
        // 0.5 becomes a depth of about 0.41. The basic width grows from 10 at the horizon to 70 at
        // the front, times `scale`.
        const double depth = std::pow(between(0, 1), 1.3), y = water.y + 3 * scale + depth * water.h,
                     w = (10 + 60 * depth) * scale * between(0.5, 1.3),
                     x = between(water.x - w / 2, water.x + water.w);
        const double high = (1 + 3.2 * depth) * scale;
        cairo_new_path(on);
        cairo_move_to(on, x - w / 2, y);
        // Both curves bend upwards, the way back by a fifth as much, so the streak is a thin
        // sickle with pointed ends.
        cairo_curve_to(on, x - w * 0.2, y - high, x + w * 0.2, y - high, x + w / 2, y);
        cairo_curve_to(on, x + w * 0.2, y - high * 0.2, x - w * 0.2, y - high * 0.2, x - w / 2, y);
        fill(on, light.foam.faded(between(0.12, 0.42)));
    }
    // Leaves no path behind that the next drawing on this canvas could continue.
    cairo_new_path(on);
}

// sea [midday|morning|evening|night|storm] [horizon=0.45] [seed=1] [sun|moon] [clouds=4] [hills] [round=0]
const Look sea("scene", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.choice({"midday", "morning", "evening", "night", "storm"});
    const Light light = lightOf(name);
    // `scale` follows the side of a square of the same area: 500 by 500 gives 1, while 1000 by
    // 1000 would give 2 and is held at 1.3. Small pictures stop at 0.35 so that details do not
    // vanish.
    const double horizon = words.number("horizon", 0.45),
                 scale = std::clamp(std::sqrt(box.w * box.h) / 500, 0.35, 1.3);
    const int clouds = int(words.number("clouds", 4));
    // Hills and disc are there unless taken away: `open` removes the hills, `plain` the disc with
    // its glow and rays.
    const bool hills = !words.flag("open"), sun = !words.flag("plain");
    // One generator serves the disc, stars, clouds, hills and glitter in turn. Another number of
    // clouds therefore also changes the hills and the streaks behind them in the order of drawing.
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 7919u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    const double radius = words.number("round", 0), line = box.y + box.h * horizon;
    roundBox(on, box, radius);
    const Clip inside(on);

    // A horizon of 0 or less leaves out the whole sky, and the water then starts at the upper edge
    // or above it.
    if (horizon > 0) {
        // The sky reaches one unit below the line, so no seam shows where the water is painted
        // over it.
        rect(on, {box.x, box.y, box.w, line - box.y + 1});
        fill(on, light.zenith, light.horizon);
        // The disc stands in the right half. In the evening it sinks to 80% of the sky's height
        // without drawing a number, so the numbers after it differ from those of the other lights.
        const Point disc{box.x + box.w * between(0.62, 0.84),
                         box.y + (line - box.y) * (name == "evening" ? 0.8 : between(0.3, 0.46))};
        if (name == "night") {
            // Stars are as dense as the area allows: a sky of 600 by 180 at scale 1 gets 120. They
            // come before the moon, which covers those behind it.
            for (int i = 0; i < int(box.w * (line - box.y) / 900 / scale); ++i) {
                circle(on, {between(box.x, box.x + box.w), between(box.y, line)}, between(0.4, 1.3) * scale);
                fill(on, white.faded(between(0.4, 1)));
            }
        }
        if (sun && name != "storm") {
            const double size = 30 * scale;
            glow(on, disc, size * 5, name == "night" ? hex(0xCFE4FF).faded(0.5) : hex(0xFFF6CF).faded(0.95));
            if (name != "night")
                for (int i = 0; i < 14; ++i) {
                    // Fourteen rays go once round the disc. Width plus height is longer than the
                    // box's diagonal, so a ray ends outside the box wherever the disc stands, and
                    // the clip cuts it.
                    const double a = i * M_PI / 7 + 0.1, far = box.w + box.h;
                    polygon(on, {disc,
                                 {disc.x + far * std::cos(a - 0.07), disc.y + far * std::sin(a - 0.07)},
                                 {disc.x + far * std::cos(a + 0.07), disc.y + far * std::sin(a + 0.07)}});
                    fill(on, white.faded(0.1));
                }
            if (name == "night") {
                // What the shadow leaves of the moon.
                circle(on, {disc.x + size * 0.42, disc.y - size * 0.2}, size * 0.86);
                // Box and shadow circle in one path under the even-odd rule clip to the box
                // without the circle. At scale 1 the circle has radius 25.8 and lies 12.6 right of
                // and 6 above a moon of radius 30, so the lit sickle is at the lower left.
                cairo_rectangle(on, box.x, box.y, box.w, box.h);
                cairo_set_fill_rule(on, CAIRO_FILL_RULE_EVEN_ODD);
                const Clip crescent(on);
                cairo_set_fill_rule(on, CAIRO_FILL_RULE_WINDING);
                circle(on, disc, size);
                fill(on, hex(0xFFFBE2));
            } else {
                circle(on, disc, size);
                fill(on, hex(0xFFFDF0), name == "evening" ? hex(0xFFD27A) : hex(0xFFF1B8));
            }
        }
        for (int i = 0; i < clouds; ++i) {
            // A cloud keeps to its own slice of the width. Of four clouds, the third has its
            // middle between 52.5% and 72.5%. With no clouds the loop does not run, so nothing is
            // divided by zero.
            const double part = (i + between(0.1, 0.9)) / clouds,
                         wide = std::min(between(90, 190) * scale, (line - box.y) * 1.5);
            // None hangs down from the upper edge as a bare foot.
            const double foot = std::max((line - box.y) * between(0.22, 0.82), wide * 0.32);
            cloud(on, box.x + box.w * part, box.y + foot, wide, light.cloud, light.zenith,
                  name == "night" ? 0.45 : 0.95);
        }
        if (hills)
            for (int row = 0; row < 2; ++row) {
                cairo_new_path(on);
                cairo_move_to(on, box.x - 10, line + 1);
                // The row begins up to 90 times `scale` left of the box, so that it does not start
                // with a whole hill at the edge. The second row is lower and is painted over the
                // first.
                double x = box.x - between(0, 90) * scale;
                cairo_line_to(on, x, line + 1);
                while (x < box.x + box.w) {
                    const double wide = between(120, 260) * scale,
                                 high = between(14, 40) * scale * (row ? 0.6 : 1);
                    // The control points lie above the hill: a cubic curve with these two rises to
                    // about `high` itself.
                    cairo_curve_to(on, x + wide * 0.3, line - high * 1.4, x + wide * 0.6, line - high * 1.2,
                                   x + wide, line + 1);
                    // Below 1 the base line steps back and the next hill overlaps this one; above
                    // 1 a gap of flat horizon remains.
                    x += wide * between(0.8, 1.25);
                    cairo_line_to(on, x, line + 1);
                }
                fill(on, mix(mix(light.horizon, tones("leaf").shade, row ? 0.55 : 0.3), light.far, 0.35),
                     mix(light.horizon, light.near, row ? 0.6 : 0.3));
            }
    }
    const Box water{box.x, line, box.w, box.y + box.h - line};
    rect(on, water);
    fill(on, light.near, light.far);
    // A second coat over the lower 60% begins fully transparent, so its upper edge cannot be seen.
    rect(on, {water.x, water.y + water.h * 0.4, water.w, water.h * 0.6});
    fill(on, light.far.faded(0), light.deep);
    rect(on, {water.x, water.y, water.w, 2 * scale});
    fill(on, white.faded(0.6));
    glitter(on, water, light, chance, scale);
});

// deep [seed=1] [dark]: under water, with rays from above and ground below
const Look deep("deep", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool dark = words.flag("dark"), ground = !words.flag("open");
    const double radius = words.number("round", 0),
                 scale = std::clamp(std::sqrt(box.w * box.h) / 500, 0.35, 1.3);
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 104729u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    roundBox(on, box, radius);
    const Clip inside(on);
    rect(on, box);
    fill(on, dark ? hex(0x1A4A7A) : hex(0x5FD6F0), dark ? hex(0x061A38) : hex(0x0D66AE));
    for (int i = 0; i < 7; ++i) {
        // The seven rays start from a little left of the box to a little right of it. They lean
        // left by 35% of the height and spread from `w` to 2.8 times `w`: 20 at the top becomes 56
        // at the foot.
        const double x = box.x + box.w * (i + between(-0.2, 0.6)) / 6, w = between(14, 44) * scale;
        polygon(on, {{x, box.y - 5},
                     {x + w, box.y - 5},
                     {x + w * 1.8 - box.h * 0.35, box.y + box.h},
                     {x - w - box.h * 0.35, box.y + box.h}});
        fill(on, white.faded(dark ? 0.1 : 0.26), white.faded(0));
    }
    if (ground) {
        // The far ground is painted first and the near one, which starts lower, over it.
        for (int row = 0; row < 2; ++row) {
            const double y = box.y + box.h * (row ? 0.87 : 0.76);
            cairo_new_path(on);
            cairo_move_to(on, box.x, box.y + box.h);
            cairo_line_to(on, box.x, y);
            for (double x = box.x; x < box.x + box.w;) {
                const double w = between(60, 150) * scale, h = between(8, 26) * scale;
                // A mound ends near the row's own `y`, not near the end of the last one, so the
                // small random steps do not add up to a slope.
                cairo_curve_to(on, x + w * 0.3, y - h, x + w * 0.7, y - h, x + w, y + between(-4, 6) * scale);
                x += w;
            }
            cairo_line_to(on, box.x + box.w, box.y + box.h);
            cairo_close_path(on);
            if (row)
                fill(on, dark ? hex(0x58779A) : hex(0xFFEFC4), dark ? hex(0x24405F) : hex(0xD9B57A));
            else
                fill(on, dark ? hex(0x17395F) : hex(0x3FA8CC), dark ? hex(0x0C2444) : hex(0x1F78AE));
        }
    }
    // At scale 1 there are 18 bubbles, at the smallest scale 8. They stay in the upper 80% of the
    // box.
    for (int i = 0; i < int(14 * scale) + 4; ++i) {
        const double r = between(2, 7) * scale;
        circle(on, {between(box.x, box.x + box.w), between(box.y, box.y + box.h * 0.8)}, r);
        fill(on, white.faded(0.14));
        stroke(on, white.faded(0.6), scale);
    }
});

// cloud [COLOUR]: one, as wide as its box
const Look cloudLook("cloud", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    // The width is bound to the height so that the heap fits: in a box 100 high it is at most 210
    // wide, rises about 84 from a foot at 92 and leaves 8 free above.
    cloud(on, box.centre().x, box.y + box.h * 0.92, std::min(box.w * 0.96, box.h * 2.1),
          name.empty() ? white : tones(name).light, hex(0x5CA8E0), 1);
});

// mist [COLOUR] [thick=0.8] [up|down|all|wisps]: clouds that close off what lies behind, soft towards `up` or
// `down`
const Look mist("mist", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string side = words.choice({"all", "up", "down", "wisps"}), name = words.colourName("");
    const Color color = name.empty() ? white : tones(name).light;
    const double thick = words.number("thick", 0.9),
                 scale = std::clamp(std::sqrt(box.w * box.h) / 500, 0.25, 1.3);
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 15485863u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    Canvas layer = on.layer();
    if (side == "wisps") {
        // A wisp is moved only within the room its own size leaves, so it lies wholly inside the
        // box.
        for (int i = 0; i < 9; ++i) {
            const double w = box.w * between(0.45, 0.7), h = box.h * between(0.4, 0.62);
            wisp(layer, {box.x + (box.w - w) * between(0, 1), box.y + (box.h - h) * between(0, 1), w, h},
                 color.faded(0.7));
        }
    } else if (side == "all") {
        const double size = std::min(box.w, box.h * 1.3);
        std::vector<Point> puffs;
        for (int i = 0; i < 16; ++i) {
            // The angle of 2.4 is close to the golden angle, and the root keeps the density even
            // from the middle outwards. So the puffs form a closed round heap without rows.
            const double a = i * 2.4, far = std::sqrt(i / 16.0) * 0.29;
            puffs.push_back(
                {box.centre().x + box.w * far * std::cos(a), box.centre().y + box.h * far * std::sin(a)});
        }
        cairo_new_path(layer);
        for (const Point &at : puffs) {
            cairo_new_sub_path(layer);
            cairo_arc(layer, at.x, at.y, size * between(0.11, 0.15), 0, 2 * M_PI);
        }
        fill(layer, color, mix(color, hex(0xB4D3E8), 0.45));
        const Clip inside(layer);
        for (const Point &at : puffs)
            glow(layer, {at.x - size * 0.03, at.y - size * 0.05}, size * 0.13, color.faded(0.7));
    } else {
        // Banks behind one another; the one at the open edge is the thinnest.
        const int banks = 5;
        for (int bank = 0; bank < banks; ++bank) {
            // `part` runs from 0 to 1. The first bank reaches 84% of the height, is bluest and has
            // an alpha of 0.55; the last reaches 32% and is opaque.
            const double part = double(bank) / (banks - 1), size = (58 - 18 * part) * scale;
            const double edge = box.h * (0.84 - 0.52 * part),
                         y = side == "down" ? box.y + edge : box.y + box.h - edge;
            cairo_new_path(layer);
            for (double x = box.x - size * between(0, 1); x < box.x + box.w + size;
                 x += size * between(0.9, 1.5)) {
                cairo_new_sub_path(layer);
                // The centres lie 0.45 of `size` back inside the bank, so the bulges stand out
                // beyond `y` by 0.25 to 0.55 of `size`. The rectangle below fills what is behind
                // them.
                cairo_arc(layer, x, y - (side == "down" ? 0.45 : -0.45) * size, size * between(0.7, 1), 0,
                          2 * M_PI);
            }
            cairo_rectangle(layer, box.x, side == "down" ? box.y : y, box.w,
                            side == "down" ? edge - size * 0.5 : edge);
            const Color tint = mix(color, hex(0xB4D3E8), 0.5 * (1 - part));
            fill(layer, tint.faded(0.55 + 0.45 * part));
        }
    }
    blur(layer, side == "all" ? std::min(box.w, box.h) * 0.035 : 2.2 * scale);
    // The banks run over the sides, so the finished layer is cut to the box as it is put down.
    rect(on, box);
    const Clip inside(on);
    put(on, layer, {.anchor = {0, 0}, .alpha = thick});
});

// cloudbank [rows=6]: heaps of cloud from side to side, one before the other, dissolving at their foot
const Look cloudbank("cloudbank", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const int rows = int(words.number("rows", 6));
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 15485863u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    Canvas layer = on.layer();
    rect(layer, {box.x, box.y, box.w, box.h * 0.3});
    fill(layer, white);
    for (int row = 0; row < rows; ++row) {
        // With six rows they start at 10%, 23%, 36% and so on down to 75% of the height, each
        // painted over the one before.
        const double y = box.y + box.h * (0.1 + 0.78 * row / rows), size = box.h * 0.15;
        cairo_new_path(layer);
        for (double x = box.x - size * between(0, 1); x < box.x + box.w + size;
             x += size * between(0.7, 1.05)) {
            const double r = size * between(0.55, 1);
            cairo_new_sub_path(layer);
            cairo_arc(layer, x, y + size - r * 0.55, r, 0, 2 * M_PI);
        }
        cairo_rectangle(layer, box.x - 9, y + size * 0.75, box.w + 18, box.h);
        // The shadow has to be painted before the clip, since it falls outside the heap on the row
        // behind.
        shadow(layer, hex(0x7FB4D6).faded(0.4), 5, {0, -2});
        const Clip inside(layer);
        rect(layer, {box.x, y - size * 0.6, box.w, size * 3});
        fill(layer, white, hex(0xD3E9F6));
        // The shaded fill ends at `y` plus 2.4 times `size`; from there its last colour goes on
        // flat, so the two meet without an edge.
        rect(layer, {box.x, y + size * 2.4, box.w, box.h});
        fill(layer, hex(0xD3E9F6));
    }
    cairo_pattern_t *foot = cairo_pattern_create_linear(0, box.y + box.h * 0.66, 0, box.y + box.h);
    cairo_pattern_add_color_stop_rgba(foot, 0, 0, 0, 0, 0);
    cairo_pattern_add_color_stop_rgba(foot, 0.9, 0, 0, 0, 1);
    rect(layer, {box.x, box.y + box.h * 0.66, box.w, box.h * 0.34});
    // From here on paint on the layer takes away instead of adding, as strongly as the paint is
    // opaque. It needs the layer: on the canvas itself it would also erase what lies behind the
    // clouds.
    cairo_set_operator(layer, CAIRO_OPERATOR_DEST_OUT);
    cairo_set_source(layer, foot);
    cairo_fill(layer);
    // The layer's context holds its own reference to the pattern, so this one must be given back.
    cairo_pattern_destroy(foot);
    put(on, layer);
});

// paper of a chart [old] [torn] [endless] [ink=COLOUR]: with the sea washed in, or yellow as a treasure
// chart; endless: its foot goes on at its top
const Look chart("chart", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool old = words.flag("old"), edges = words.flag("torn"), endless = words.flag("endless");
    const std::string inkName = words.value("ink", "wood");
    const Tones &ink = tones(inkName);
    const double radius = words.number("round", 0);
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 32452843u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    const Color light = old ? hex(0xFBEBC4) : hex(0xFAF0D8), dim = old ? hex(0xE4C58C) : hex(0xA9DAD2);
    if (edges) {
        cairo_new_path(on);
        // Sets a point about every 14 units, pushed inwards by up to 4. The normal points inwards
        // because the four calls go round clockwise. The end point is left to the next side, which
        // begins there.
        const auto side = [&](Point from, Point to) {
            const double length = std::hypot(to.x - from.x, to.y - from.y);
            const int steps = int(length / 14);
            for (int i = 0; i < steps; ++i) {
                const double part = double(i) / steps, off = between(0, 4);
                const double nx = -(to.y - from.y) / length, ny = (to.x - from.x) / length;
                cairo_line_to(on, from.x + (to.x - from.x) * part + nx * off,
                              from.y + (to.y - from.y) * part + ny * off);
            }
        };
        const Box b = box.inner(4);
        side({b.x, b.y}, {b.x + b.w, b.y});
        side({b.x + b.w, b.y}, {b.x + b.w, b.y + b.h});
        side({b.x + b.w, b.y + b.h}, {b.x, b.y + b.h});
        side({b.x, b.y + b.h}, {b.x, b.y});
        cairo_close_path(on);
        // Shadow and line lie partly outside the paper, so they come before the clip that takes
        // the same path.
        shadow(on, ink.line.faded(0.5), 3, {0, 2});
        stroke(on, ink.line, 2);
    } else {
        roundBox(on, box, radius);
    }
    const Clip inside(on);
    rect(on, box);
    fill(on, light);
    for (int i = 0; i < 10; ++i) {
        const double w = between(0.2, 0.5) * box.w, h = between(0.2, 0.5) * box.h;
        const Point at{between(box.x, box.x + box.w), between(box.y, box.y + box.h)};
        // For an endless chart each stain is painted again one height above and one below. On a
        // height of 400, a stain at 390 also appears at -10, so what the foot cuts off goes on at
        // the top.
        for (int page = endless ? -1 : 0; page <= (endless ? 1 : 0); ++page)
            glow(on, {at.x, at.y + page * box.h}, (w + h) / 2, dim.faded(0.8));
    }
    // The net of a sea chart, and small waves.
    cairo_new_path(on);
    for (double x = box.x + 50; x < box.x + box.w; x += 100) {
        cairo_move_to(on, x, box.y);
        cairo_line_to(on, x, box.y + box.h);
    }
    // The step is fitted so that a whole number of them fills the height: 730 gives 7 steps of
    // about 104.3, and the spacing stays the same across the join. Very low boxes keep one step.
    const double step = endless ? box.h / std::max(1.0, std::round(box.h / 100)) : 100;
    for (double y = box.y + 40; y < box.y + box.h; y += step) {
        cairo_move_to(on, box.x, y);
        cairo_line_to(on, box.x + box.w, y);
    }
    stroke(on, ink.body.faded(0.2), 1);
    for (int i = 0; i < int(box.w * box.h / 9000); ++i) {
        const double x = between(box.x, box.x + box.w), y = between(box.y, box.y + box.h);
        cairo_new_path(on);
        for (int k = 0; k < 3; ++k) {
            cairo_new_sub_path(on);
            // With y pointing down these angles are the upper part of the circle. The arcs stand 9
            // apart, twice their radius, and read as one row of waves.
            cairo_arc(on, x + k * 9, y, 4.5, M_PI * 1.1, M_PI * 1.9);
        }
        stroke(on, ink.body.faded(0.4), 1.2);
    }
    cairo_new_path(on);
});

} // namespace

} // namespace painter
