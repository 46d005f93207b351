/*
 * Paints backdrops straight onto page.back: a walled room, a parchment sea chart with its land and
 * routes, and the cut edge of a paper sheet. room and chart wash the page from top to bottom, so
 * they must run before rug, coast and route, which paint over them in the order of the calls and
 * first pass their points through page.placed. sheet works otherwise: it hands page.build a
 * painter and an origin at the depth it was given.
 */
#include "painter/themes/Grounds.h"

#include <algorithm>
#include <cmath>

namespace painter::book {

// The wall patterns may run past floor; the floor's wash comes after them and covers the surplus,
// so the two can't change places. With planks, floor must be over 20, or the knot's range of 10 to
// floor - 10 turns round.
void room(Page &page, double floor, const Tones &wall, const Tones &ground, Wall kind, bool tiled) {
    cairo_t *on = page.back;
    page.air = wall.light;
    wash(page, 0, floor,
         {{0, mix(wall.body, wall.shade, 0.25)}, {0.4, mix(wall.body, wall.light, 0.3)}, {1, wall.body}});
    const Color dark = wall.shade.faded(0.45), pale = wall.light.faded(0.5);
    switch (kind) {
    case Wall::Planks:
        for (double x = 0; x < page.width; x += 26) {
            cairo_rectangle(on, x, 0, 26, floor);
            fill(on, (page.often() ? pale : dark).faded(0.25));
            cairo_new_path(on);
            cairo_move_to(on, x, 0);
            cairo_line_to(on, x, floor);
            stroke(on, wall.line.faded(0.5), 1.1);
            cairo_new_path(on);
            const double y = page.between(10, floor - 10);
            ellipse(on, {x + page.between(7, 15), y, 4, 7});
            stroke(on, wall.shade.faded(0.5), 1);
            cairo_new_path(on);
        }
        break;
    case Wall::Paper:
        // In a period of 32 the stripe takes the first 16, and the dots stand at x + 24, the
        // middle of the bare half.
        for (double x = 0; x < page.width; x += 32) {
            cairo_rectangle(on, x, 0, 16, floor);
            fill(on, pale.faded(0.5));
            cairo_new_path(on);
            for (double y = 14; y < floor; y += 30) {
                circle(on, {x + 24, y}, 2.2);
                fill(on, pale);
            }
            cairo_new_path(on);
        }
        break;
    case Wall::Shells:
        // Rows lie one radius apart and odd rows start half a shell to the left. In cairo angles
        // grow towards positive y, so the arc from 0 to pi is the lower half of the circle.
        for (int row = 0; row * 13 < floor + 13; ++row)
            for (double x = row % 2 ? -13 : 0; x < page.width + 13; x += 26) {
                cairo_new_path(on);
                cairo_arc(on, x, row * 13, 13, 0, M_PI);
                fill(on, (page.often(0.5) ? pale : dark).faded(0.3));
                stroke(on, dark, 1);
            }
        cairo_new_path(on);
        break;
    case Wall::Tiles:
        for (double y = 0; y < floor; y += 20)
            for (double x = 0; x < page.width; x += 20) {
                cairo_rectangle(on, x, y, 20, 20);
                fill(on, (page.often(0.3) ? dark : pale).faded(0.25));
                stroke(on, white.faded(0.6), 1.2);
                cairo_new_path(on);
            }
        break;
    case Wall::Stones:
        for (double y = 0; y < floor; y += 17)
            for (double x = -page.between(0, 26); x < page.width;) {
                // A width of at least 22 moves x on, so the row ends. The box is 2 smaller than
                // its share both ways, which leaves the joints.
                const double wide = page.between(22, 42);
                roundBox(on, {x + 1, y + 1, wide - 2, 15}, 4);
                fill(on, (page.often() ? pale : dark).faded(0.4));
                stroke(on, dark, 1);
                cairo_new_path(on);
                x += wide;
            }
        break;
    }
    // Floor boards run to the back wall; tiles are laid across.
    wash(page, floor, page.height,
         {{0, mix(ground.body, ground.shade, 0.3)},
          {0.3, ground.body},
          {1, mix(ground.body, ground.light, 0.4)}});
    // The boards fan out from 24 apart at the wall to 46 at the page's foot: for i = 14 the line
    // starts 336 right of the middle and ends 644 right of it.
    const double middle = page.width / 2;
    for (int i = -14; i <= 14; ++i) {
        cairo_new_path(on);
        cairo_move_to(on, middle + i * 24, floor);
        cairo_line_to(on, middle + i * 46, page.height);
        stroke(on, ground.line.faded(0.45), 1.1);
    }
    // Rows deepen by a quarter towards the viewer: lines fall at floor, then 10, 22.5 and 38.125
    // below it. y must take the old step before step grows.
    if (tiled)
        for (double y = floor, step = 10; y < page.height; y += step, step *= 1.25) {
            cairo_new_path(on);
            cairo_move_to(on, 0, y);
            cairo_line_to(on, page.width, y);
            stroke(on, ground.line.faded(0.45), 1.1);
        }
    cairo_new_path(on);
    for (int i = 0; i < 5; ++i)
        stain(page, {page.between(0, page.width), page.between(floor + 10, page.height)}, 70, 12,
              ground.light.faded(0.3));
    // Skirting board.
    cairo_rectangle(on, -2, floor - 7, page.width + 4, 8);
    fill(on, mix(wall.light, white, 0.3), wall.body);
    stroke(on, wall.line.faded(0.8), 1.1);
    cairo_new_path(on);
    const bool dim = page.night();
    page.light(dim ? hex(0xE6DEF6) : white, dim ? hex(0xDCD2EE) : hex(0xFFF8EE));
}

void rug(Page &page, Point centre, double rx, double ry, const Tones &colour) {
    cairo_t *on = page.back;
    const Point at = page.placed(centre);
    const auto ring = [&](double share) {
        ellipse(on, {at.x - rx * share, at.y - ry * share, 2 * rx * share, 2 * ry * share});
    };
    ring(1.04);
    stroke(on, colour.line.faded(0.25), 5);
    ring(1);
    painter::fill(on, colour.light, colour.body);
    stroke(on, colour.line.faded(0.8), 1.4);
    // The bands lie at 0.88, 0.81, 0.62 and 0.55 of the radii, so the dots at 0.74 fall in the
    // free ring between the two pairs.
    for (double share : {0.88, 0.62}) {
        ring(share);
        stroke(on, white.faded(0.75), 4);
        ring(share - 0.07);
        stroke(on, colour.shade.faded(0.6), 1.6);
    }
    for (int i = 0; i < 16; ++i) {
        const double a = i * M_PI / 8;
        circle(on, {at.x + rx * 0.74 * std::cos(a), at.y + ry * 0.74 * std::sin(a)}, 3);
        painter::fill(on, hex(0xFFE68A));
    }
    cairo_new_path(on);
}

// edge lists heights spread evenly from x = -8 to page.width + 8. It needs at least two, as the
// spacing divides by edge.size() - 1: five on a width of 400 land at -8, 96, 200, 304 and 408. The
// painter copies edge but only refers to colour, which must outlive it.
void sheet(Page &page, double depth, const std::vector<double> &edge, const Tones &colour) {
    const double wide = page.width, high = page.height;
    const double top = *std::min_element(edge.begin(), edge.end()) - 8;
    page.build({0, depth}, {-2, top - depth, wide + 4, high - top + 4}, [=, &colour](Pen &p) {
        std::vector<Point> line;
        for (size_t i = 0; i < edge.size(); ++i)
            line.push_back({-8 + (wide + 16) * double(i) / double(edge.size() - 1), edge[i] - depth});
        const auto outline = [&](double lift) {
            std::vector<Point> moved = line;
            for (Point &point : moved)
                point.y -= lift;
            smooth(p.on, moved, false);
            cairo_line_to(p.on, wide + 8, high - depth + 8);
            cairo_line_to(p.on, -8, high - depth + 8);
            cairo_close_path(p.on);
        };
        // Three faint shapes pile up towards the rim as a soft shadow. The pale sheet at 1.5 and
        // the coloured one at -1.5 then leave a pale strip 3 high.
        for (double soft : {6.0, 4.5, 3.0}) {
            outline(soft);
            painter::fill(p.on, hex(0x2A1440).faded(0.1));
        }
        outline(1.5);
        painter::fill(p.on, hex(0xFFFDF6));
        outline(-1.5);
        painter::fill(p.on, mix(colour.body, colour.light, 0.45), mix(colour.body, colour.shade, 0.2));
        cairo_new_path(p.on);
    });
}

void chart(Page &page) {
    cairo_t *on = page.back;
    page.material = Material::Ink;
    page.air = hex(0xF6E3B4);
    wash(page, 0, page.height, {{0, hex(0xF9E9C0)}, {0.5, hex(0xF3DCA6)}, {1, hex(0xE8C98C)}});
    for (int i = 0; i < 26; ++i)
        stain(page, {page.between(0, page.width), page.between(0, page.height)}, page.between(30, 90),
              page.between(18, 50), (page.often() ? hex(0xC99A58) : white).faded(0.16));
    const Color brown = hex(0x8A5A30);
    // Lines of the winds from a rose, and a frame.
    const Point rose{page.width * 0.5, 196};
    // Sixteen rays, pi / 8 apart, close the circle; the added 0.06 turns them about 3.4 degrees,
    // so none is quite level or upright.
    for (int i = 0; i < 16; ++i) {
        cairo_new_path(on);
        cairo_move_to(on, rose.x, rose.y);
        cairo_line_to(on, rose.x + 600 * std::cos(i * M_PI / 8 + 0.06),
                      rose.y + 600 * std::sin(i * M_PI / 8 + 0.06));
        stroke(on, brown.faded(0.22), 1);
    }
    for (double inset : {7.0, 12.0}) {
        roundBox(on, {inset, inset, page.width - 2 * inset, page.height - 2 * inset}, 5);
        stroke(on, inset < 8 ? hex(0xC8912E) : brown.faded(0.7), inset < 8 ? 3 : 1.2);
    }
    for (int i = 0; i < 40; ++i) { // small waves, as chart makers draw them
        // A wave is 16 wide, so one that starts at page.width - 40 still ends 24 from the edge,
        // the margin kept on the left.
        const Point at{page.between(24, page.width - 40), page.between(24, page.height - 24)};
        cairo_new_path(on);
        cairo_move_to(on, at.x, at.y);
        cairo_rel_curve_to(on, 3, -4, 6, -4, 8, 0);
        cairo_rel_curve_to(on, 3, -4, 6, -4, 8, 0);
        stroke(on, hex(0x3F7F8C).faded(0.5), 1.2);
    }
    cairo_new_path(on);
    page.light(hex(0xFFFBF0), hex(0xFFF0DA));
}

void coast(Page &page, const std::vector<Point> &points) {
    cairo_t *on = page.back;
    const std::vector<Point> line = page.placed(points);
    page.areas.push_back({line, false});
    smooth(on, line);
    // The path outlives stroke and fill, so one outline serves them all. The fill covers the inner
    // half of these strokes and leaves bands of 7.5, 4.5 and 2 outside the land.
    for (double width : {15.0, 9.0, 4.0})
        stroke(on, hex(0x3F8C96).faded(0.3), width);
    painter::fill(on, hex(0xF4E7A6), hex(0xD8CE7C));
    stroke(on, hex(0x6A4422), 1.7);
    cairo_new_path(on);
}

void route(Page &page, const std::vector<Point> &points) {
    cairo_t *on = page.back;
    const std::vector<Point> line = page.placed(points);
    smooth(on, line, false);
    const double dashes[] = {7, 6};
    cairo_set_dash(on, dashes, 2, 0);
    stroke(on, hex(0xC23A2A), 2.6);
    // The dash is state of the cairo context and would mark later strokes too, so it is taken off
    // again.
    cairo_set_dash(on, nullptr, 0, 0);
    cairo_new_path(on);
}

} // namespace painter::book
