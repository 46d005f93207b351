// Pages that one sails over: seas as flat colour, land with a water road through it, ways on a chart.

#include "painter/Look.h"

#include <random>

namespace painter {

namespace {

// A soft way through the points. Only the two points before and behind shape a bend, so pages that share them
// at an edge meet there.
void way(cairo_t *on, const std::vector<Point> &points) {
    const auto at = [&](size_t i) { return points[std::min(i, points.size() - 1)]; };
    cairo_new_path(on);
    cairo_move_to(on, points[0].x, points[0].y);
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        const Point before = points[i ? i - 1 : 0], from = at(i), to = at(i + 1), after = at(i + 2);
        cairo_curve_to(on, from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
                       to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
}

// The colours of the sea from above, from its sides to its middle.
struct Depth {
    Color side, middle, other;
    double sunny = 1; // how strongly light plays on it
};
Depth depthOf(const std::string &light) {
    if (light == "morning")
        return {hex(0x4CC7C8), hex(0x7FE3DA), hex(0x4CC7C8)};
    if (light == "evening")
        return {hex(0xA867A8), hex(0xF29A6C), hex(0xA867A8), 0.7};
    if (light == "night")
        return {hex(0x122C60), hex(0x1F4482), hex(0x122C60), 0.5};
    return {hex(0x2590D8), hex(0x41B4EC), hex(0x2590D8)};
}

// Sunlight plays on the sea as a net of bright threads, here dense and there gone. `at` counts in points;
// what lies a page higher is the same again.
class Sunlight {
public:
    explicit Sunlight(double pageHigh)
        : high(pageHigh) {
        std::mt19937 chance(4711);
        for (Point &knot : knots)
            knot = {0.15 + chance() % 700 / 1000.0, 0.15 + chance() % 700 / 1000.0};
    }

    // How much lighter the water is there, 0 to 1.
    double threads(Point at) const {
        const double turn = 2 * M_PI * at.y / high;
        const Point bent{at.x + 6 * std::sin(at.x / 29 + 3 * turn) + 5 * std::sin(7 * turn + at.x / 70),
                         at.y + 6 * std::sin(at.x / 12 + turn) + 4 * std::sin(at.x / 23 - 5 * turn)};
        const double here = patches(at);
        if (here <= 0)
            return 0;
        const double far = border(bent);
        return here * (0.65 * std::exp(-far * far * 260) + 0.35 * std::exp(-far * 7));
    }

    // Shallows and deeps, -1 to 1.
    double depth(Point at) const {
        const double turn = 2 * M_PI * at.y / high;
        return (std::sin(at.x / 97 + turn) + std::sin(at.x / 61 - 2 * turn + 1.7) +
                std::sin(at.x / 143 + 3 * turn + 4.1)) /
               3;
    }

private:
    static constexpr int Across = 13, Down = 9;
    static constexpr double Wide = 72;

    double patches(Point at) const {
        return std::clamp(0.42 + 0.9 * depth({at.x + 260, at.y + high / 3}), 0.0, 1.0);
    }

    // How much nearer the nearest knot is than the next one, in cells: nothing on the border between the two.
    double border(Point at) const {
        const double x = at.x / Wide, y = at.y / high * Down;
        double first = 9, second = 9;
        for (int row = int(std::floor(y)) - 1; row <= int(std::floor(y)) + 1; ++row)
            for (int column = int(std::floor(x)) - 1; column <= int(std::floor(x)) + 1; ++column) {
                const Point &knot = knots[(row + 2 * Down) % Down * Across + (column + 2 * Across) % Across];
                const double far = std::hypot(column + knot.x - x, (row + knot.y - y) * 0.8);
                second = std::min(second, std::max(first, far));
                first = std::min(first, far);
            }
        return second - first;
    }

    double high;
    Point knots[Across * Down];
};

constexpr double PageHigh = 480;

// Lays the play of light over what is painted already. The foot of the box is the foot of a page.
void playOfLight(Canvas &on, const Box &box, const Depth &colour) {
    const Color deep = mix(colour.side, tones("sea").line, 0.2);
    const Sunlight sun(PageHigh);
    Canvas light(box.w, box.h, on.density());
    for (int row = 0; row < light.rows(); ++row)
        for (int column = 0; column < light.columns(); ++column) {
            const Point at{column / light.density(), PageHigh - box.h + row / light.density()};
            const double depth = sun.depth(at),
                         bright = colour.sunny * (0.3 * sun.threads(at) + 0.12 * std::max(0.0, depth)),
                         dark = 0.4 * std::max(0.0, -depth);
            const auto part = [&](double shade) {
                return uint32_t(std::lround(255 * (bright + dark * shade)));
            };
            light.row(row)[column] = part(1) << 24 | part(deep.r) << 16 | part(deep.g) << 8 | part(deep.b);
        }
    put(on, light, {.at = {box.x, box.y}, .anchor = {0, 0}, .how = CAIRO_OPERATOR_ATOP});
}

// flatsea [midday|morning|evening|night] [fading]: seen from above, a page high, and going on at its top;
// fading: the foot of such a page, gone at its top in waves
const Look flatsea("flatsea", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Depth depth = depthOf(words.choice({"midday", "morning", "evening", "night"}));
    const bool fading = words.flag("fading");
    const auto pour = [&](double alpha) {
        cairo_pattern_t *across = cairo_pattern_create_linear(box.x, 0, box.x + box.w, 0);
        for (int i = 0; i <= 16; ++i) {
            const double part = i / 16.0, soft = 0.5 - 0.5 * std::cos(2 * M_PI * part);
            const Color color = mix(part < 0.5 ? depth.side : depth.other, depth.middle, soft);
            cairo_pattern_add_color_stop_rgba(across, part, color.r, color.g, color.b, alpha);
        }
        cairo_set_source(on, across);
        cairo_fill(on);
        cairo_pattern_destroy(across);
    };
    if (!fading) {
        rect(on, box);
        pour(1);
        playOfLight(on, box, depth);
        return;
    }
    // Sheets of water run up less and less far, one upon the other, each with its line of foam.
    constexpr int sheets = 6;
    const auto crest = [&](int i) {
        const double top = box.y + box.h * (0.08 + 0.8 * i / sheets), pitch = 200.0 - 14 * i;
        cairo_new_path(on);
        cairo_move_to(on, box.x - pitch, top);
        for (double x = box.x - pitch * (1 - 0.37 * (i % 3)) - 60; x < box.x + box.w + pitch; x += pitch)
            cairo_curve_to(on, x + pitch * 0.3, top - 13, x + pitch * 0.6, top + 13, x + pitch, top);
    };
    for (int i = 0; i < sheets; ++i) {
        crest(i);
        cairo_line_to(on, box.x + box.w + 200, box.y + box.h);
        cairo_line_to(on, box.x - 200, box.y + box.h);
        cairo_close_path(on);
        pour(i + 1 == sheets ? 1 : 0.2 + 0.1 * i);
        crest(i);
        stroke(on, white.faded(0.1 + 0.02 * i), 2.2);
    }
    cairo_new_path(on);
    playOfLight(on, box, depth);
});

// swell: foam on the open sea, light enough for any colour of water
const Look swell("swell", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const struct {
        double left, right, down, pitch, width;
    } crests[] = {{0.06, 0.8, 0.3, 38, 3}, {0.3, 0.96, 0.58, 32, 2.4}, {0.18, 0.62, 0.84, 26, 1.8}};
    const auto crest = [&](const auto &line, double lower) {
        const double end = box.x + box.w * line.right, y = box.y + box.h * line.down + lower;
        double x = box.x + box.w * line.left;
        cairo_new_path(on);
        cairo_move_to(on, x, y);
        for (; x + line.pitch <= end; x += line.pitch)
            cairo_curve_to(on, x + line.pitch * 0.32, y, x + line.pitch * 0.42, y - line.pitch * 0.24,
                           x + line.pitch, y);
    };
    for (const auto &line : crests) {
        crest(line, line.width * 1.3);
        stroke(on, tones("sea").line.faded(0.12), line.width * 1.6);
        crest(line, 0);
        stroke(on, white.faded(0.62), line.width);
    }
    cairo_new_path(on);
});

// shore: sand along the foot of the sea, with the foam of two waves
const Look shore("shore", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Tones &sand = tones("sand");
    const auto edge = [&](double up) {
        const double y = box.y + box.h * 0.48 - up, pitch = 230;
        cairo_new_path(on);
        cairo_move_to(on, box.x - 60, y);
        for (double x = box.x - 60; x < box.x + box.w; x += pitch)
            cairo_curve_to(on, x + pitch * 0.35, y - 14, x + pitch * 0.6, y + 12, x + pitch, y);
        cairo_line_to(on, box.x + box.w + pitch, box.y + box.h + 9);
        cairo_line_to(on, box.x - 60, box.y + box.h + 9);
        cairo_close_path(on);
    };
    edge(box.h * 0.24);
    fill(on, white.faded(0.3));
    edge(box.h * 0.11);
    fill(on, white.faded(0.85));
    edge(0);
    fill(on, sand.light, sand.body);
    stroke(on, sand.line.faded(0.7), 1.6);
    edge(-5);
    stroke(on, sand.shade.faded(0.5), 2);
    cairo_new_path(on);
});

// What the islands of events are made of.
struct Soil {
    Tones ground, bank, water;
    Color speck[3];
};
const Soil &soilOf(const std::string &name) {
    static const Soil sweet{{hex(0xFFE3EC), hex(0xFFC9DB), hex(0xF29BBB), hex(0x8A3557)},
                            {hex(0xFFE2AE), hex(0xE9AE62), hex(0xB9742F), hex(0x5E300F)},
                            {hex(0xD9FBF4), hex(0x8FE9E2), hex(0x4FC7CE), hex(0x1B7C8C)},
                            {hex(0xFFFFFF), hex(0xFF8FB4), hex(0x9FE6DC)}},
        dusk{{hex(0x6E9C62), hex(0x47745A), hex(0x2F5256), hex(0x142A33)},
             {hex(0xB98A62), hex(0x85584A), hex(0x563648), hex(0x27162B)},
             {hex(0x8C7BC8), hex(0x4F4A97), hex(0x302D6C), hex(0x161238)},
             {hex(0x86B468), hex(0xF09A3E), hex(0x325C50)}},
        dawn{{hex(0xD8EC7E), hex(0xA3CF52), hex(0x74AC3F), hex(0x2D5420)},
             {hex(0xFFE3B0), hex(0xDFAE72), hex(0xA87543), hex(0x54331A)},
             {hex(0xC4F6F4), hex(0x6BD8E2), hex(0x35AFCB), hex(0x12607F)},
             {hex(0xF2FBB0), hex(0xFFB347), hex(0x7FB846)}};
    return name == "sweet" ? sweet : name == "dusk" ? dusk : dawn;
}

// land sweet|dusk|dawn [seed=1]: ground seen from above, alike at its upper and lower edge
const Look land("land", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Soil &soil = soilOf(words.choice({"sweet", "dusk", "dawn"}));
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 86028121u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    rect(on, box);
    const Clip inside(on);
    rect(on, box);
    fill(on, soil.ground.body);
    // Near the edges nothing lies that the next page would have to go on with.
    for (int i = 0; i < 16; ++i) {
        const double r = between(50, 120), y = between(box.y + r, box.y + box.h - r);
        cairo_save(on);
        cairo_translate(on, between(box.x, box.x + box.w), y);
        cairo_scale(on, 1.5, 1);
        glow(on, {0, 0}, r, (i % 2 ? soil.ground.light : soil.ground.shade).faded(i % 2 ? 0.7 : 0.35));
        cairo_restore(on);
    }
    for (int i = 0; i < int(box.w * box.h / 1500); ++i) {
        const Point at{between(box.x, box.x + box.w), between(box.y + 6, box.y + box.h - 6)};
        const Color color = soil.speck[i % 3].faded(between(0.5, 0.9));
        cairo_save(on);
        cairo_translate(on, at.x, at.y);
        if (&soil == &soilOf("sweet")) {
            cairo_rotate(on, between(0, M_PI));
            roundBox(on, {-4, -1.4, 8, 2.8}, 1.4);
            fill(on, color);
        } else if (&soil == &soilOf("dusk") && i % 3 == 1) { // a fallen leaf
            cairo_rotate(on, between(0, 2 * M_PI));
            path(on, "M-6 0 C-3 -4 3 -4 6 0 C3 4 -3 4 -6 0 Z");
            fill(on, color);
            path(on, "M-8 0 L4 0");
            stroke(on, soil.ground.line.faded(0.4), 0.8);
        } else {
            cairo_new_path(on);
            for (int k = -1; k < 2; ++k) {
                cairo_move_to(on, k * 2.2, 0);
                cairo_line_to(on, k * 4.2, -6 + 1.6 * std::abs(k));
            }
            stroke(on, color, 1.5);
        }
        cairo_restore(on);
    }
    cairo_new_path(on);
});

// The same way without sharp bends, where its banks would cross: each place is the middle of those near it.
std::vector<Point> softened(const std::vector<Point> &points) {
    constexpr double step = 6;
    constexpr int near = 14;
    Canvas sheet(1, 1, 1);
    way(sheet, points);
    std::vector<Point> places;
    cairo_path_t *flat = cairo_copy_path_flat(sheet);
    for (int i = 0; i < flat->num_data; i += flat->data[i].header.length) {
        const Point to{flat->data[i + 1].point.x, flat->data[i + 1].point.y};
        while (!places.empty() && std::hypot(to.x - places.back().x, to.y - places.back().y) > step) {
            const Point from = places.back();
            const double part = step / std::hypot(to.x - from.x, to.y - from.y);
            places.push_back({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
        }
        if (places.empty())
            places.push_back(to);
    }
    cairo_path_destroy(flat);
    std::vector<Point> soft;
    const int count = int(places.size());
    for (int i = 0; i < count; ++i) {
        const int reach = std::min({near, i, count - 1 - i});
        Point sum;
        double all = 0;
        for (int k = -reach; k <= reach; ++k) {
            const double weight = 1 + std::cos(M_PI * k / (near + 1));
            sum.x += places[size_t(i + k)].x * weight;
            sum.y += places[size_t(i + k)].y * weight;
            all += weight;
        }
        soft.push_back({sum.x / all, sum.y / all});
    }
    return soft;
}

// waterway sweet|dusk|dawn [wide=104] 95,335 340,198 …: a road of water through land
const Look waterway("waterway", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Soil &soil = soilOf(words.choice({"sweet", "dusk", "dawn"}));
    const double wide = words.number("wide", 104);
    const std::vector<Point> points = softened(words.points(box));
    std::mt19937 chance(unsigned(points.size()) * 15485863u + unsigned(points[0].x));
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    rect(on, box);
    const Clip inside(on);
    cairo_set_line_cap(on, CAIRO_LINE_CAP_ROUND);
    const auto along = [&](Canvas &canvas, Color color, double width) {
        cairo_set_line_join(canvas, CAIRO_LINE_JOIN_ROUND);
        cairo_set_line_cap(canvas, CAIRO_LINE_CAP_ROUND);
        way(canvas, points);
        stroke(canvas, color, width);
    };
    along(on, soil.ground.line.faded(0.12), wide + 40);
    along(on, soil.bank.line, wide + 22);
    along(on, soil.bank.body, wide + 18);
    along(on, soil.bank.light, wide + 12);

    // The bed lies lower: of the far bank one sees the side.
    Canvas bed = on.layer();
    along(bed, soil.bank.line, wide + 3);
    along(bed, soil.bank.shade, wide);
    cairo_set_operator(bed, CAIRO_OPERATOR_ATOP);
    cairo_translate(bed, 0, 8);
    along(bed, white.faded(0.9), wide);
    along(bed, soil.water.shade, wide - 5);
    along(bed, soil.water.body, wide - 22);
    along(bed, mix(soil.water.body, soil.water.light, 0.45), wide * 0.42);
    const Tones &water = soil.water;
    playOfLight(bed, {box.x, box.y - 8, box.w, box.h}, {water.shade, water.body, water.shade});
    // Ripples that run with it.
    way(bed, points);
    cairo_path_t *flat = cairo_copy_path_flat(bed);
    cairo_new_path(bed);
    Point pen{};
    double left = 0;
    for (int i = 0; i < flat->num_data; i += flat->data[i].header.length) {
        const Point to{flat->data[i + 1].point.x, flat->data[i + 1].point.y};
        const double length = std::hypot(to.x - pen.x, to.y - pen.y);
        if (i && length > 0) {
            const Point u{(to.x - pen.x) / length, (to.y - pen.y) / length};
            for (left -= length; left < 0; left += 26) {
                const double off = between(-0.36, 0.36) * wide, l = between(7, 17);
                const Point m{to.x - u.y * off, to.y + u.x * off};
                cairo_move_to(bed, m.x - u.x * l, m.y - u.y * l);
                cairo_curve_to(bed, m.x - u.x * l / 3 + u.y * 4, m.y - u.y * l / 3 - u.x * 4,
                               m.x + u.x * l / 3 + u.y * 4, m.y + u.y * l / 3 - u.x * 4, m.x + u.x * l,
                               m.y + u.y * l);
            }
        }
        pen = to;
    }
    cairo_path_destroy(flat);
    stroke(bed, white.faded(0.5), 1.8);
    cairo_new_path(bed);
    put(on, bed);
});

// footpath [COLOUR] [wide=46] 95,335 340,198 …: trodden earth, or paving
const Look footpath("footpath", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sand");
    const double wide = words.number("wide", 46);
    const std::vector<Point> points = words.points(box);
    std::mt19937 chance(unsigned(points.size()) * 32452843u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    Canvas path = on.layer();
    cairo_set_line_cap(path, CAIRO_LINE_CAP_ROUND);
    way(path, points);
    stroke(path, colour.line.faded(0.7), wide + 4);
    stroke(path, colour.shade, wide);
    cairo_set_operator(path, CAIRO_OPERATOR_ATOP);
    cairo_translate(path, 0, 2.5);
    stroke(path, colour.body, wide - 3);
    stroke(path, mix(colour.body, colour.light, 0.7), wide * 0.6);
    const Box all = extents(path);
    for (int i = 0; i < int(all.w * all.h / 260); ++i) {
        ellipse(path, {between(all.x, all.x + all.w), between(all.y, all.y + all.h), between(4, 9),
                       between(2.5, 5)});
        fill(path, (i % 3 ? colour.shade : white).faded(0.45));
    }
    put(on, path);
});

// route [COLOUR] [dashes] [size=3] 95,335 340,198 …: the dots of a way on a chart
const Look route("route", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("wood");
    const bool dashes = words.flag("dashes");
    const double size = words.number("size", 3);
    const std::vector<Point> points = words.points(box);
    const double pattern[] = {dashes ? size * 3 : 0.01, size * (dashes ? 2.6 : 3.4)};
    cairo_save(on);
    cairo_set_line_cap(on, CAIRO_LINE_CAP_ROUND);
    cairo_set_dash(on, pattern, 2, 0);
    way(on, points);
    stroke(on, colour.line.faded(0.25), size * 2 + 1.6);
    stroke(on, colour.body, size * 2);
    cairo_restore(on);
    cairo_new_path(on);
});

} // namespace

} // namespace painter
