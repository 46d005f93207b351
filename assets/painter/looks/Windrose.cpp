// The rose of a compass, as on a chart.

#include "painter/Look.h"

namespace painter {

namespace {

// windrose [COLOUR] [bare]: eight points in two tones on a ring; bare: without the ring
const Look windrose("windrose", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // An empty name is the sign that no colour was asked for; the rose is then gold.
    const std::string name = words.colourName("");
    const bool bare = words.flag("bare");
    const Tones &colour = name.empty() ? gold : tones(name);
    const Space space(on, box, 200, 200);
    const double line = space.line();
    cairo_translate(on, 100, 99);
    if (!bare) {
        // Each ring is stroked twice: first in the line colour, wider by twice the line, then in
        // its own tones. So a rim one line wide is left on either side.
        for (const auto &[radius, thick] : {std::pair{70.0, 8.0}, {54.0, 2.4}}) {
            circle(on, {0, 0}, radius);
            stroke(on, colour.line, thick + 2 * line);
            stroke(on, colour.light, colour.shade, thick);
        }
        // The dots stand 11.25 degrees apart. Each fourth place belongs to one of the eight points
        // and stays free, which leaves 24 dots, with the larger ones at even places. At radius 62
        // they lie between the rings, whose bands cover 52.8 to 55.2 and 66 to 74.
        for (int i = 0; i < 32; ++i) {
            if (i % 4 == 0)
                continue;
            const double a = i * M_PI / 16;
            circle(on, {62 * std::cos(a), 62 * std::sin(a)}, i % 2 ? 1.2 : 2.2);
            fill(on, colour.line.faded(0.8));
        }
    }
    // Draws one point upwards from the middle and turns it into place; save and restore keep the
    // turns from adding up. The outline comes first, so that the two halves cover its inner part.
    const auto point = [&](double turn, double length, double half) {
        cairo_save(on);
        cairo_rotate(on, turn);
        const double in = half * 0.9;
        polygon(on, {{0, -length}, {half, -in}, {0, 0}, {-half, -in}});
        stroke(on, colour.line, 2 * line);
        polygon(on, {{0, -length}, {half, -in}, {0, 0}});
        fill(on, mix(colour.body, colour.shade, 0.7));
        polygon(on, {{0, -length}, {-half, -in}, {0, 0}});
        fill(on, mix(colour.light, white, 0.3), colour.light);
        cairo_restore(on);
    };
    // The four short diagonal points come first, since the long ones must lie over their feet.
    for (int i = 0; i < 4; ++i)
        point(M_PI / 4 + i * M_PI / 2, 64, 13);
    for (int i = 0; i < 4; ++i)
        point(i * M_PI / 2, 95, 17);
    circle(on, {0, 0}, 10);
    solid(on, tones("coral"), {.line = line, .rim = space.points(0.8), .gloss = 0.4, .shadow = 0});
});

// rhumbs [COLOUR]: the lines by which a chart's ships steer, from the middle out until they fade
const Look rhumbs("rhumbs", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("wood");
    const double radius = std::min(box.w, box.h) / 2;
    const Point middle = box.centre();
    cairo_pattern_t *ink =
        cairo_pattern_create_radial(middle.x, middle.y, radius * 0.1, middle.x, middle.y, radius);
    cairo_pattern_add_color_stop_rgba(ink, 0, colour.body.r, colour.body.g, colour.body.b, 0.55);
    cairo_pattern_add_color_stop_rgba(ink, 1, colour.body.r, colour.body.g, colour.body.b, 0);
    // Drops whatever path an earlier drawing left, or it would be stroked along with the lines.
    cairo_new_path(on);
    // All sixteen lines go into one path and are stroked once. Stroked one by one, their half
    // clear ink would add up to a dark blot in the middle.
    for (int i = 0; i < 16; ++i) {
        cairo_move_to(on, middle.x, middle.y);
        cairo_line_to(on, middle.x + radius * std::cos(i * M_PI / 8),
                      middle.y + radius * std::sin(i * M_PI / 8));
    }
    cairo_set_source(on, ink);
    cairo_set_line_width(on, 1.2);
    cairo_stroke(on);
    // The canvas holds its own reference to the pattern since cairo_set_source, so this only gives
    // up ours.
    cairo_pattern_destroy(ink);
});

} // namespace

} // namespace painter
