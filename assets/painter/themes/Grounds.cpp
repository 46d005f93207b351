/*
 * Paints the backdrop of a page with cairo, straight onto page.back: sky or deep water, then the
 * silhouettes, water, soils and rock before it. Colours come mostly from small tables picked by
 * hour, soil or brew. sky leaves page.air for hills and peaks and page.sun for sea, so it has to
 * run before them; deep sets page.air too. sea, land, patch, pool and cliff also append an outline
 * to page.areas, with a flag that is true for sea and pool. land, patch and deep clip to their
 * shape, then let grain scatter texture over a whole box.
 */
#include "painter/themes/Grounds.h"

#include <algorithm>
#include <cmath>

namespace painter::book {

void wash(Page &page, double from, double to, std::initializer_list<std::pair<double, Color>> stops) {
    // The stops are shares of the band, not heights: with from 0 and to 200, a stop at 0.62 lies
    // at y 124.
    cairo_pattern_t *band = cairo_pattern_create_linear(0, from, 0, to);
    for (const auto &[at, color] : stops)
        cairo_pattern_add_color_stop_rgb(band, at, color.r, color.g, color.b);
    cairo_rectangle(page.back, 0, from, page.width, to - from);
    cairo_set_source(page.back, band);
    // The context holds its own reference once the pattern is its source, so this drops only the
    // local one and the fill can still use it.
    cairo_pattern_destroy(band);
    cairo_fill(page.back);
}

// Stretches a unit circle to rx by ry, so both must be non-zero: cairo refuses a scale of 0 and
// leaves the context in an error state. The fill clears the path and cairo_restore does not bring
// one back, so a path the caller has begun is lost here.
void stain(Page &page, Point at, double rx, double ry, Color color) {
    cairo_t *on = page.back;
    cairo_save(on);
    cairo_translate(on, at.x, at.y);
    cairo_scale(on, rx, ry);
    cairo_pattern_t *soft = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
    cairo_pattern_add_color_stop_rgba(soft, 0, color.r, color.g, color.b, color.a);
    // A colour with cover 0.3 still has 0.18 at this point, then falls faster to 0 at the rim.
    // That zero is what hides the corners of the square filled below.
    cairo_pattern_add_color_stop_rgba(soft, 0.6, color.r, color.g, color.b, color.a * 0.6);
    cairo_pattern_add_color_stop_rgba(soft, 1, color.r, color.g, color.b, 0);
    cairo_set_source(on, soft);
    cairo_pattern_destroy(soft);
    cairo_rectangle(on, -1, -1, 2, 2);
    cairo_fill(on);
    cairo_restore(on);
}

namespace {

struct Light {
    Color high, low, sun, far, near, foam; // sky, sun, water
    Color above, below;                    // over all
};

const Light &lightOf(Hour hour) {
    // Rows are found by the number of the hour, so they must stand in the order of Hour, and a new
    // hour needs a row here or the index runs past the end.
    static const Light lights[] = {
        {hex(0x7CC7F2), hex(0xFFE7C4), hex(0xFFF3C9), hex(0x9BDDE6), hex(0x3FBDC9), hex(0xFFFDF2),
         hex(0xFFFDF6), hex(0xFFF6EC)},
        {hex(0x38A3F0), hex(0xC8F0FF), hex(0xFFF8D8), hex(0x7ADCF0), hex(0x2497DC), hex(0xFFFFFF),
         hex(0xFFFFFF), hex(0xFFFAF0)},
        {hex(0x6F8BE0), hex(0xFFCF95), hex(0xFFE6A0), hex(0xFBBFB4), hex(0x5B93DC), hex(0xFFF3DC),
         hex(0xFFF2E2), hex(0xFFEADC)},
        {hex(0x16225E), hex(0x5A6BC0), hex(0xFFF7D0), hex(0x5C78C8), hex(0x24408F), hex(0xD8E6FF),
         hex(0xE2E6FF), hex(0xD6DCFF)},
    };
    return lights[int(hour)];
}

struct Earth {
    // high and low are the ends of the ground's gradient, edge draws outlines and joints, speck
    // and pale colour the small marks.
    Color high, low, edge, speck, pale;
};

const Earth &earthOf(Soil soil) {
    // One row for each Soil in the order of that enum, from Sand to Ice; both have to change
    // together.
    static const Earth earths[] = {
        {hex(0xFFF0C8), hex(0xF3D292), hex(0xD9AE6B), hex(0xC99A58), hex(0xFFF9E2)},
        {hex(0xB4E36B), hex(0x6DBB4A), hex(0x3E8C3C), hex(0x4A9A3C), hex(0xD8F48F)},
        {hex(0xFFFFFF), hex(0xDCEBFA), hex(0x9DBBDD), hex(0xA9C6E4), hex(0xFFFFFF)},
        {hex(0xE9DFCF), hex(0xC9B8A6), hex(0x8F7B70), hex(0xA08C80), hex(0xF8F1E4)},
        {hex(0xD9A468), hex(0xB27A45), hex(0x6F431F), hex(0x84542A), hex(0xE9BE86)},
        {hex(0xFFD9E8), hex(0xF9AFCB), hex(0xD66E9A), hex(0xFFFFFF), hex(0xFFF0F6)},
        {hex(0xA58F8C), hex(0x6E5A63), hex(0x40323F), hex(0x54434E), hex(0xC0A8A0)},
        {hex(0xC6ECFF), hex(0x7CC4F0), hex(0x4F8FC4), hex(0xE4F6FF), hex(0xFFFFFF)},
    };
    return earths[int(soil)];
}

// Blades, ripples, pebbles: what one sees of a ground from near. The path to stay within is clipped already.
void grain(Page &page, Soil soil, const Box &box) {
    const Earth &earth = earthOf(soil);
    cairo_t *on = page.back;
    // Counts follow the area of the box: 400 by 200 gives 16 + 2 stains. The added 2 keep a small
    // patch from staying bare.
    const int stains = int(box.w * box.h / 5000) + 2;
    for (int i = 0; i < stains; ++i)
        stain(page, {box.x + page.between(0, box.w), box.y + page.between(0, box.h)}, page.between(30, 90),
              page.between(10, 26), (page.often() ? earth.pale : earth.edge).faded(page.between(0.12, 0.3)));
    // The same 400 by 200 box gets 190 marks on grass and 114 on other soils. Stone and Wood fall
    // to the default case and get their pattern from the loops further down.
    const int marks = int(box.w * box.h / (soil == Soil::Grass ? 420 : 700));
    for (int i = 0; i < marks; ++i) {
        const Point at{box.x + page.between(0, box.w), box.y + page.between(4, box.h)};
        // Marks grow towards the viewer: 0.6 at the top of the page, 0.95 halfway down, 1.3 at the
        // bottom. It is measured on the page and not on the box, so neighbouring grounds agree in
        // scale.
        const double near = 0.6 + 0.7 * (at.y / page.height);
        const Color color = (page.often(0.35) ? earth.pale : earth.speck).faded(page.between(0.25, 0.6));
        cairo_new_path(on);
        switch (soil) {
        case Soil::Grass:
            for (double lean : {-1.6, 0.2, 1.8}) {
                cairo_move_to(on, at.x + lean * 0.8, at.y);
                cairo_line_to(on, at.x + lean * 1.5 * near, at.y - 4.5 * near);
            }
            stroke(on, color, 0.9);
            break;
        case Soil::Sand:
        case Soil::Snow:
        case Soil::Ash:
            // One mark in four is a flat S-shaped ripple, its control points lying on opposite
            // sides of the line; the other three are dots.
            if (i % 4 == 0) {
                const double wide = page.between(6, 16) * near;
                cairo_move_to(on, at.x, at.y);
                cairo_curve_to(on, at.x + wide * 0.3, at.y - 2, at.x + wide * 0.6, at.y + 2, at.x + wide,
                               at.y);
                stroke(on, color, 1);
            } else {
                ellipse(on, {at.x, at.y, 1.6 * near, 1.1 * near});
                fill(on, color);
            }
            break;
        case Soil::Ice: // what skates have drawn
            // Only odd marks are drawn, which halves their number. Both control points go to the
            // same side by bow, so the line is one arc and not a wave.
            if (const double wide = page.between(24, 70) * near, bow = page.between(-14, 14); i % 2) {
                cairo_move_to(on, at.x, at.y);
                cairo_curve_to(on, at.x + wide * 0.3, at.y + bow, at.x + wide * 0.7, at.y + bow, at.x + wide,
                               at.y);
                stroke(on, color, 1.1);
            }
            break;
        case Soil::Candy:
            // cairo transforms points as they are added and keeps the path through cairo_restore.
            // The sprinkle is therefore laid out turned around its own middle, and still stands
            // there to be stroked after the restore.
            cairo_save(on);
            cairo_translate(on, at.x, at.y);
            cairo_rotate(on, page.between(0, 3));
            cairo_move_to(on, -2 * near, 0);
            cairo_line_to(on, 2 * near, 0);
            cairo_restore(on);
            stroke(on, ink(page.one("red yellow mint sky snow violet")).body.faded(0.8), 1.5);
            break;
        default:
            break;
        }
    }
    cairo_new_path(on);
    // Rows of stones grow by 12% each: 9 high, then 10.08, then 11.29. y moves on by the old step
    // before step grows, so the rows join without gaps. Each row starts up to 30 left of the box,
    // which keeps the joints from lining up.
    if (soil == Soil::Stone)
        for (double y = box.y, step = 9; y < box.y + box.h + 20; y += step, step *= 1.12)
            for (double x = box.x - page.between(0, 30); x < box.x + box.w;) {
                const double wide = step * page.between(1.3, 2.4);
                // The inset of 0.8 on each side leaves 1.6 of the ground's own colour between
                // neighbours as mortar.
                roundBox(on, {x + 0.8, y + 0.8, wide - 1.6, step - 1.6}, step * 0.35);
                fill(on, (page.often() ? earth.pale : earth.low).faded(page.between(0.25, 0.7)));
                stroke(on, earth.edge.faded(0.5), 0.9);
                x += wide;
            }
    // Planks widen downwards like the rows of stone, by 13%: 8, 9.04, 10.2. Each one gets its own
    // tone, three strokes of grain and a single joint.
    if (soil == Soil::Wood)
        for (double y = box.y, step = 8; y < box.y + box.h + 20; y += step, step *= 1.13) {
            cairo_new_path(on);
            cairo_rectangle(on, box.x, y, box.w, step);
            fill(on, mix(earth.high, earth.low, page.between(0, 1)));
            stroke(on, earth.edge.faded(0.8), 1.1);
            for (int i = 0; i < 3; ++i) {
                const double x = box.x + page.between(0, box.w);
                cairo_new_path(on);
                cairo_move_to(on, x, y + step * 0.5);
                cairo_rel_curve_to(on, 10, -step * 0.25, 22, step * 0.25, 34, 0);
                stroke(on, earth.speck.faded(0.5), 0.9);
            }
            const double joint = box.x + page.between(0, box.w);
            cairo_new_path(on);
            cairo_move_to(on, joint, y);
            cairo_line_to(on, joint, y + step);
            stroke(on, earth.edge.faded(0.8), 1.1);
        }
    cairo_new_path(on);
}

void ripples(Page &page, double from, double to, int count, Color foam) {
    cairo_t *on = page.back;
    for (int i = 0; i < count; ++i) {
        // The power below 1 pushes ripples down towards the viewer: a draw of 0.5 becomes 0.57,
        // which also gives a width of about 18.6 between the limits of 6 and 28.
        const double down = std::pow(page.between(0, 1), 0.8), y = from + 3 + (to - from) * down;
        const double wide = 6 + 22 * down, x = page.between(-10, page.width);
        cairo_new_path(on);
        cairo_move_to(on, x, y);
        cairo_rel_curve_to(on, wide * 0.25, -1.5 - 1.5 * down, wide * 0.75, -1.5 - 1.5 * down, wide, 0);
        stroke(on, foam.faded(page.between(0.25, 0.75)), 0.8 + 0.8 * down);
    }
    cairo_new_path(on);
}

} // namespace

void sky(Page &page, double horizon) {
    const Light &light = lightOf(page.hour);
    // The colour of distance, which hills and peaks mix into their own.
    page.air = mix(light.low, light.high, 0.25);
    // The whole page first takes the colour of the horizon, so whatever later ground leaves open
    // below it matches the sky's lower end.
    roundBox(page.back, {0, 0, page.width, page.height}, 0);
    painter::fill(page.back, light.low);
    wash(page, 0, horizon + 2, {{0, light.high}, {0.62, mix(light.high, light.low, 0.62)}, {1, light.low}});
    cairo_t *on = page.back;

    const bool low = page.hour == Hour::Evening;
    // The evening sun hangs 34 to 46 above the horizon; at other hours the height is counted from
    // the top of the page, whatever the horizon is. It stays in the left part: x 40 to 120 on a
    // page 400 wide.
    const Point sun{page.width * page.between(0.1, 0.3),
                    low ? horizon - page.between(34, 46) : page.between(34, 62)};
    page.sun = sun.x;
    if (page.night()) {
        // Stars come before the moon, so its disc covers those that fall behind it.
        for (int i = 0; i < 70; ++i) {
            const double r = page.between(0.4, 1.3);
            circle(on, {page.between(0, page.width), page.between(0, horizon * 0.85)}, r);
            fill(on, white.faded(page.between(0.4, 1)));
        }
        stain(page, sun, 85, 85, light.sun.faded(0.35));
        circle(on, sun, 17);
        fill(on, light.sun);
        for (const Point &crater : {Point{-5, -4}, {6, 3}, {-3, 8}}) {
            circle(on, {sun.x + crater.x, sun.y + crater.y}, 3);
            fill(on, hex(0xE8D48E));
        }
    } else {
        // Rays are 700 long and would run down over the ground's part of the page; the clip ends
        // them at the horizon.
        cairo_save(on);
        cairo_rectangle(on, 0, 0, page.width, horizon);
        cairo_clip(on);
        for (int i = 0; i < 14; ++i) {
            // 14 rays start 0.449 radians apart and each is 0.19 wide, so the gaps between them
            // are a little wider than the rays.
            const double from = i * 2 * M_PI / 14 + 0.1, to = from + 0.19;
            cairo_new_path(on);
            cairo_move_to(on, sun.x, sun.y);
            cairo_line_to(on, sun.x + 700 * std::cos(from), sun.y + 700 * std::sin(from));
            cairo_line_to(on, sun.x + 700 * std::cos(to), sun.y + 700 * std::sin(to));
            fill(on, white.faded(0.1));
        }
        cairo_restore(on);
        // Painted after the rays, so the glow and the disc hide the point where they meet.
        stain(page, sun, 110, 110, light.sun.faded(0.85));
        circle(on, sun, low ? 25 : 19);
        fill(on, mix(light.sun, white, 0.4));
    }
    cairo_new_path(on);
    // Soft far clouds; nearer ones are things of their own.
    for (int i = 0; i < 5; ++i) {
        const Point at{page.between(0, page.width), page.between(horizon * 0.35, horizon * 0.95)};
        // Five stains 17 apart overlap, as each reaches 26 to the side. The middle one is raised
        // by 6, its neighbours by 3 and the outer two not at all, which gives a domed cloud.
        for (int j = -2; j <= 2; ++j)
            stain(page, {at.x + j * 17, at.y - (2 - std::abs(j)) * 3}, 26, 9,
                  white.faded(page.night() ? 0.1 : 0.4));
    }
    page.light(light.above, light.below);
    // The sun's x is in the units of page.back and is turned into a scale of 400 across: on a page
    // 800 wide, 160 becomes 80. Its y goes through unchanged.
    if (!page.night())
        page.glow({sun.x * 400 / page.width, sun.y}, 230, light.sun.faded(0.22));
}

void clouds(Page &page, int count, double from, double to) {
    // Each cloud keeps to the middle half of its own slice of the 400: with four clouds the first
    // lies between 25 and 75, the second between 125 and 175, so their centres stay at least 50
    // apart.
    for (int i = 0; i < count; ++i)
        page.put("cloud", {400 * (i + page.between(0.25, 0.75)) / count, page.between(from, to)},
                 page.between(46, 72),
                 {.hold = Hold::Middle, .layer = Sky, .haze = page.night() ? 0.45 : 0.08});
}

void hills(Page &page, double foot, double height, const Tones &colour, double haze) {
    cairo_t *on = page.back;
    for (int layer = 0; layer < 2; ++layer) {
        // The line starts and ends on the foot outside the page, so the slopes that close the
        // shape are not seen.
        std::vector<Point> line{{-40, foot}};
        for (double x = -30; x < page.width + 60; x += page.between(50, 90))
            line.push_back({x, foot - height * page.between(0.25, layer ? 0.7 : 1)});
        line.push_back({page.width + 60, foot});
        smooth(on, line, false);
        cairo_line_to(on, page.width + 60, foot + 24); // under the uneven edge of the land before them
        cairo_line_to(on, -40, foot + 24);
        cairo_close_path(on);
        // The first layer is the farther one, up to full height and paler. With haze 0.5 it takes
        // 0.575 of the air's colour, the nearer one 0.375. The cap of 0.9 keeps some of the hill's
        // own colour at any higher haze.
        const double fade = haze * (layer ? 0.75 : 1.15);
        fill(on, mix(mix(colour.body, colour.light, 0.4), page.air, std::min(0.9, fade)),
             mix(colour.body, page.air, std::min(0.9, fade * 0.85)));
    }
    cairo_new_path(on);
}

void peaks(Page &page, double foot, double height, const Tones &colour, double haze) {
    cairo_t *on = page.back;
    // Peaks go from left to right, each over the flank of the one before. haze is used as a plain
    // share here, without a cap, so it should stay between 0 and 1.
    for (double x = -30; x < page.width + 40; x += page.between(38, 80)) {
        const double high = height * page.between(0.45, 1), wide = high * page.between(0.6, 0.85),
                     lean = page.between(-0.15, 0.15) * wide;
        cairo_new_path(on);
        cairo_move_to(on, x - wide, foot);
        cairo_line_to(on, x + lean, foot - high);
        cairo_line_to(on, x + wide, foot);
        fill(on, mix(colour.light, page.air, haze), mix(colour.body, page.air, haze));
        // The right side in shade. With wide 60 and no lean it runs from the summit to the foot at
        // x + 60, back to x + 6, and up through a bend at x + 10.8, which breaks the ridge line.
        cairo_new_path(on);
        cairo_move_to(on, x + lean, foot - high);
        cairo_line_to(on, x + wide, foot);
        cairo_line_to(on, x + lean * 0.2 + wide * 0.1, foot);
        cairo_line_to(on, x + wide * 0.18, foot - high * 0.45);
        fill(on, mix(colour.shade, page.air, haze).faded(0.5));
    }
    cairo_new_path(on);
}

void sea(Page &page, double from, double to) {
    const Light &light = lightOf(page.hour);
    wash(page, from, to, {{0, light.far}, {0.35, mix(light.far, light.near, 0.6)}, {1, light.near}});
    for (int i = 0; i < 7; ++i)
        stain(page, {page.between(0, page.width), page.between(from + 8, to)}, page.between(50, 110),
              page.between(4, 10), (i % 2 ? light.far : mix(light.near, hex(0x0B3E80), 0.4)).faded(0.4));
    // A sea 150 high on a page 400 wide gets 85 ripples.
    ripples(page, from, to, int((to - from) * page.width / 700), light.foam);
    if (page.hour != Hour::Noon) { // the sun's way over the water, or the moon's
        // Needs the place of the sun that sky has left in the page, and two different heights,
        // since a stain cannot have a radius of 0.
        stain(page, {page.sun, (from + to) / 2}, 46, (to - from) * 0.62, light.sun.faded(0.3));
        cairo_t *on = page.back;
        // Glints spread out and thin out towards the viewer: 100 below the horizon they lie up to
        // 26 to either side of the sun and 7 apart, against about 10 and 4 at the start.
        for (double y = from + 3; y < to; y += 4 + (y - from) * 0.03) {
            const double reach = 10 + (y - from) * 0.16, x = page.sun + page.between(-reach, reach),
                         wide = page.between(6, 16);
            cairo_new_path(on);
            cairo_move_to(on, x - wide / 2, y);
            cairo_line_to(on, x + wide / 2, y);
            stroke(on, light.sun.faded(page.between(0.45, 0.9)), 1.7);
        }
        cairo_new_path(on);
    }
    page.areas.push_back({{{-50, from}, {page.width + 50, from}, {page.width + 50, to}, {-50, to}}, true});
}

void land(Page &page, const std::vector<double> &edge, Soil soil, bool shore) {
    const Earth &earth = earthOf(soil);
    cairo_t *on = page.back;
    std::vector<Point> line;
    // Heights are spread evenly from -10 to 10 past the right side: three of them on a page 400
    // wide stand at -10, 200 and 410. edge needs at least two: a single one would divide 0 by 0,
    // and an empty one leaves no minimum to read below.
    for (size_t i = 0; i < edge.size(); ++i)
        line.push_back({-10 + (page.width + 20) * double(i) / double(edge.size() - 1), edge[i]});
    const double top = *std::min_element(edge.begin(), edge.end());
    // The recorded shape has straight edges through the given heights and is closed below the
    // page; the smoothing and the shore's offsets are not in it.
    page.areas.push_back({line, false});
    page.areas.back().shape.push_back({page.width + 50, page.height + 50});
    page.areas.back().shape.push_back({-50, page.height + 50});
    // Lays the whole ground as a fresh path, moved down by lower, or up if it is negative.
    const auto outline = [&](double lower) {
        std::vector<Point> moved = line;
        for (Point &point : moved)
            point.y += lower;
        smooth(on, moved, false);
        cairo_line_to(on, page.width + 10, page.height + 10);
        cairo_line_to(on, -10, page.height + 10);
        cairo_close_path(on);
    };
    // Four grounds over one another, each lower than the last, leave strips along the top: 4 of
    // thin foam, 5 of dense foam, 5 of wet soil. The last outline stays as the path for the ground
    // itself.
    if (shore) {
        outline(-9);
        fill(on, lightOf(page.hour).foam.faded(0.35));
        outline(-5);
        fill(on, lightOf(page.hour).foam.faded(0.9));
        outline(0);
        fill(on, mix(earth.edge, earth.low, 0.45));
        outline(5);
    } else {
        outline(0);
    }
    cairo_save(on);
    // fill and stroke leave the path standing, and the clip then uses it up. The edge is stroked
    // before the clip, which would cut off its outer half.
    fill(on, earth.high, earth.low);
    if (!shore)
        stroke(on, earth.edge, 1.4);
    cairo_clip(on);
    grain(page, soil, {0, top, page.width, page.height - top});
    cairo_restore(on);
    cairo_new_path(on);
}

void patch(Page &page, const std::vector<Point> &points, Soil soil) {
    const Earth &earth = earthOf(soil);
    cairo_t *on = page.back;
    const std::vector<Point> line = page.placed(points);
    page.areas.push_back({line, false});
    smooth(on, line);
    // Measured while the path still stands; it gives grain the area to cover.
    const Box box = extents(on);
    // Half of the 13 shows outside the edge; the fill that follows covers the rest.
    if (soil == Soil::Ice) // swept snow lies around it
        stroke(on, white, 13);
    cairo_save(on);
    fill(on, earth.high, earth.low);
    stroke(on, earth.edge.faded(0.7), 2.4);
    cairo_clip(on);
    grain(page, soil, box);
    cairo_restore(on);
    cairo_new_path(on);
}

void pool(Page &page, const std::vector<Point> &points, Brew brew) {
    // Lava keeps its own colours at any hour, as it glows; the others turn bluer by 0.25 in the
    // evening and 0.55 at night.
    const double dusk = brew == Brew::Lava ? 0 : page.night() ? 0.55 : page.hour == Hour::Evening ? 0.25 : 0;
    // Rows follow the order of Brew: water, chocolate, lava, milk.
    static const struct {
        Color far, near, brim, rim;
    } brews[] = {{hex(0xA6F0F2), hex(0x3FBCE8), white, hex(0x2B7FA8)},
                 {hex(0xB9774A), hex(0x7A4526), hex(0xFFE3C4), hex(0x5A2F18)},
                 {hex(0xFFE25A), hex(0xFF6A1E), hex(0x6A4A52), hex(0xB03010)},
                 {hex(0xFFFFFF), hex(0xFFE6F0), hex(0xFFC4DA), hex(0xD98AAE)}};
    const auto &kind = brews[int(brew)];
    const Color far = mix(kind.far, hex(0x5468C8), dusk), near = mix(kind.near, hex(0x3A4FB0), dusk);
    cairo_t *on = page.back;
    const std::vector<Point> line = page.placed(points);
    page.areas.push_back({line, true});
    smooth(on, line);
    const Box box = extents(on);
    // Laid before the fill, so only its outer 4.5 stays visible as a brim.
    stroke(on, kind.brim, 9);
    cairo_save(on);
    fill(on, far, near);
    stroke(on, kind.rim, 1.6);
    cairo_clip(on);
    for (int i = 0; i < 5; ++i)
        stain(page, {box.x + page.between(0, box.w), box.y + page.between(0, box.h)}, page.between(30, 60),
              page.between(6, 14), white.faded(0.3));
    // The number follows the box and not the shape, so a thin pool shows fewer waves: those
    // outside are cut by the clip.
    const int count = int(box.w * box.h / 420);
    for (int i = 0; i < count; ++i) {
        const Point at{box.x + page.between(0, box.w), box.y + page.between(0, box.h)};
        const double wide = page.between(7, 18);
        cairo_new_path(on);
        cairo_move_to(on, at.x, at.y);
        cairo_rel_curve_to(on, wide * 0.3, -3, wide * 0.7, -3, wide, 0);
        stroke(on, white.faded(page.between(0.35, 0.8)), 1.2);
    }
    cairo_restore(on);
    cairo_new_path(on);
}

// The edge must not be empty and has to run from left to right, since its last point starts the
// curve along the foot.
void cliff(Page &page, const std::vector<Point> &edge, double foot) {
    cairo_t *on = page.back;
    const std::vector<Point> line = page.placed(edge);
    page.areas.push_back({line, false});
    page.areas.back().shape.push_back({line.back().x, foot});
    page.areas.back().shape.push_back({line.front().x, foot});
    // Its foot is round: no island ends in a straight line.
    const Point left = line.front(), right = line.back(), middle{(left.x + right.x) / 2, foot};
    const double bend = (right.x - left.x) * 0.2;
    // Continues from the right end of the edge, down to the middle of the foot and up to the left
    // end. The foam and the rock share it, so they follow the same curve.
    const auto shore = [&] {
        cairo_curve_to(on, right.x + 4, foot - 3, right.x - bend, foot, middle.x, middle.y);
        cairo_curve_to(on, left.x + bend, foot, left.x - 4, foot - 3, left.x, left.y);
    };
    const auto body = [&] {
        smooth(on, line, false);
        shore();
        cairo_close_path(on);
    };
    // A cliff that reaches the bottom of the page has no waterline to show. Elsewhere the faint
    // wide foam goes first, the dense narrow one over it, and the rock then hides their inner
    // halves.
    if (foot < page.height) {
        cairo_new_path(on);
        cairo_move_to(on, right.x, right.y);
        shore();
        for (const auto &[width, cover] : {std::pair{18.0, 0.3}, {10.0, 0.9}})
            stroke(on, lightOf(page.hour).foam.faded(cover), width);
    }
    body();
    const Box box = extents(on);
    cairo_save(on);
    painter::fill(on, hex(0xD9C2A4), hex(0x97796A));
    stroke(on, hex(0x5E4740), 1.6);
    cairo_clip(on);
    for (int i = 0; i < int(box.w * box.h / 700); ++i) {
        const Point at{box.x + page.between(0, box.w), box.y + page.between(0, box.h)};
        const double wide = page.between(10, 30), high = page.between(6, 14);
        cairo_new_path(on);
        cairo_move_to(on, at.x, at.y);
        cairo_rel_line_to(on, wide * 0.4, -high * 0.5);
        cairo_rel_line_to(on, wide * 0.6, high * 0.2);
        cairo_rel_line_to(on, -wide * 0.25, high);
        stroke(on, hex(0x6E5348).faded(0.45), 1.2);
        painter::fill(on, (page.often() ? white : hex(0x7A5C50)).faded(0.13));
    }
    body();
    cairo_new_path(on);
    // Both strokes run along the upper edge inside the clip, so only their lower halves remain:
    // turf 11 deep with a darker rim of 1.5 beneath.
    smooth(on, line, false);
    stroke(on, hex(0x3E8C3C), 25);
    stroke(on, hex(0x7CC850), 22);
    cairo_restore(on);
    cairo_new_path(on);
}

// side is 1 for right and -1 for left. The light widens from 6 at the lamp to 68 at 260 away and
// tilts up a little, fading to nothing at its end.
void beam(Page &page, Point lamp, double side) {
    cairo_t *on = page.back;
    const Point at = page.placed(lamp);
    cairo_pattern_t *light = cairo_pattern_create_linear(at.x, at.y, at.x + side * 260, at.y);
    cairo_pattern_add_color_stop_rgba(light, 0, 1, 0.96, 0.7, page.night() ? 0.75 : 0.4);
    cairo_pattern_add_color_stop_rgba(light, 1, 1, 0.96, 0.7, 0);
    cairo_new_path(on);
    cairo_move_to(on, at.x, at.y - 3);
    cairo_line_to(on, at.x + side * 260, at.y - 46);
    cairo_line_to(on, at.x + side * 260, at.y + 22);
    cairo_line_to(on, at.x, at.y + 3);
    cairo_set_source(on, light);
    cairo_pattern_destroy(light);
    cairo_fill(on);
}

void deep(Page &page, double floor) {
    const bool dark = page.night();
    const Color high = dark ? hex(0x3468B8) : page.hour == Hour::Evening ? hex(0x8FA8F0) : hex(0x8BE8F2);
    const Color middle = dark ? hex(0x1E3F8C) : page.hour == Hour::Evening ? hex(0x5A7ADB) : hex(0x35B4DF);
    const Color low = dark ? hex(0x182B66) : page.hour == Hour::Evening ? hex(0x4356B0) : hex(0x1B7DBE);
    page.air = mix(middle, high, 0.3);
    wash(page, 0, page.height, {{0, high}, {0.4, middle}, {1, low}});
    cairo_t *on = page.back;
    // One shaft in each seventh of the width, leaning left as it falls. With wide 20 it spans x to
    // x + 20 at the top and x - 86 to x - 18 at the bottom.
    for (int i = 0; i < 7; ++i) {
        const double x = page.width * (i + page.between(0, 0.8)) / 7, wide = page.between(12, 34);
        cairo_new_path(on);
        cairo_move_to(on, x, -5);
        cairo_line_to(on, x + wide, -5);
        cairo_line_to(on, x + wide * 2.6 - 70, floor + 30);
        cairo_line_to(on, x - wide * 0.8 - 70, floor + 30);
        fill(on, white.faded(dark ? 0.08 : 0.22), white.faded(0));
    }
    // Reefs in the blue distance.
    for (int layer = 0; layer < 2; ++layer) {
        // The reefs stand 20 below the floor, so the sand painted after them, whose edge wavers by
        // 7, covers their feet. The first layer is higher, the second lower and darker.
        std::vector<Point> line{{-40, floor + 20}};
        for (double x = -30; x < page.width + 60; x += page.between(22, 46))
            line.push_back({x, floor - page.between(layer ? 5 : 25, layer ? 45 : 90)});
        line.push_back({page.width + 60, floor + 20});
        smooth(on, line, false);
        fill(on, mix(low, middle, layer ? 0.35 : 0.7).faded(0.7));
    }
    cairo_new_path(on);
    const Earth &sand = earthOf(Soil::Sand);
    const Color tint = dark ? hex(0x4C69B4) : hex(0x6FC3D8);
    std::vector<Point> line;
    for (int i = 0; i <= 6; ++i)
        line.push_back({-10 + (page.width + 20) * i / 6.0, floor + page.between(-7, 7)});
    smooth(on, line, false);
    cairo_line_to(on, page.width + 10, page.height + 10);
    cairo_line_to(on, -10, page.height + 10);
    cairo_close_path(on);
    cairo_save(on);
    // More blue goes into the far end of the sand than into the near one, by day 0.42 against
    // 0.12, so the floor fades into the water behind.
    fill(on, mix(sand.high, tint, dark ? 0.6 : 0.42), mix(sand.low, tint, dark ? 0.4 : 0.12));
    cairo_clip(on);
    grain(page, Soil::Sand, {0, floor, page.width, page.height - floor});
    cairo_restore(on);
    cairo_new_path(on);
    page.light(white, dark ? hex(0xE0E6FF) : hex(0xF4FBFF));
}

} // namespace painter::book
