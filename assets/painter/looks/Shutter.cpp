// What closes off the view: the blades of a telescope, and light that presses in from the edges.

#include "painter/Look.h"

namespace painter {

namespace {

// shutter [value=0.4]: blades of steel in a ring of brass; value: how far they reach in
const Look shutter("shutter", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const double value = words.number("value", 0), side = std::min(box.w, box.h), far = side / 2 - 4;
    const Point m = box.centre();
    constexpr int blades = 9;
    if (value > 0) {
        circle(on, m, far);
        const Clip inside(on);
        const double open = far * (1 - value) * 1.03;
        const auto corner = [&](int i, double radius, double ahead) {
            const double a = i * 2 * M_PI / blades + value * 0.9 + ahead;
            return Point{m.x + radius * std::cos(a), m.y + radius * std::sin(a)};
        };
        for (int i = 0; i < blades; ++i) {
            // A blade lies between its own straight edge and that of the one before.
            const auto beyond = [&](int k) {
                const Point from = corner(k, std::max(open, 0.5), 0),
                            to = corner(k + 1, std::max(open, 0.5), 0);
                const double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
                return Point{to.x + dx / length * far * 2.4, to.y + dy / length * far * 2.4};
            };
            const Point a = corner(i, open, 0), b = corner(i + 1, open, 0), out = beyond(i),
                        back = beyond(i - 1);
            polygon(on, {back, a, b, out});
            const double light = 0.5 + 0.5 * std::cos(i * 2 * M_PI / blades + 2.2);
            cairo_pattern_t *steel = cairo_pattern_create_radial(m.x, m.y, open, m.x, m.y, far);
            const Color inner = mix(hex(0x5B6B7E), hex(0xAFC0D0), light),
                        outer = mix(hex(0x1C2634), hex(0x485A6E), light);
            cairo_pattern_add_color_stop_rgb(steel, 0, inner.r, inner.g, inner.b);
            cairo_pattern_add_color_stop_rgb(steel, 1, outer.r, outer.g, outer.b);
            cairo_set_source(on, steel);
            cairo_fill_preserve(on);
            cairo_pattern_destroy(steel);
            stroke(on, hex(0x0D1520), 2);
            cairo_new_path(on);
            cairo_move_to(on, a.x, a.y);
            cairo_line_to(on, b.x, b.y);
            stroke(on, white.faded(0.35), 1.4);
        }
    }
    circle(on, m, far);
    stroke(on, gold.line, 7);
    stroke(on, gold.light, gold.shade, 4.4);
    cairo_new_path(on);
});

// alarm [COLOUR] [deep=0.2]: light from all four edges; deep: how far it reaches in
const Look alarm("alarm", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const double deep = words.number("deep", 0.2) * std::min(box.w, box.h);
    const Color near = mix(colour.body, colour.shade, 0.3);
    const auto side = [&](Point from, Point to) {
        cairo_pattern_t *light = cairo_pattern_create_linear(from.x, from.y, to.x, to.y);
        for (const auto &[at, strength] : {std::pair{0.0, 0.85}, {0.25, 0.45}, {0.6, 0.13}, {1.0, 0.0}})
            cairo_pattern_add_color_stop_rgba(light, at, near.r, near.g, near.b, strength);
        rect(on, box);
        cairo_set_source(on, light);
        cairo_fill(on);
        cairo_pattern_destroy(light);
    };
    side({0, box.y}, {0, box.y + deep});
    side({0, box.y + box.h}, {0, box.y + box.h - deep});
    side({box.x, 0}, {box.x + deep, 0});
    side({box.x + box.w, 0}, {box.x + box.w - deep, 0});
});

} // namespace

} // namespace painter
