// Fireworks over the sea.

#include "painter/Look.h"

#include <random>

namespace painter {

namespace {

// firework [COLOUR] [count=22] [seed=1]: sparks that fly apart, each with its trail
const Look firework("firework", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sun");
    const int count = int(words.number("count", 22));
    // The same seed gives the same sparks on each drawing. The numbers are taken in a fixed order,
    // so another call to between shifts those that follow.
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 7919u);
    // The remainder runs from 0 to 4095, so both a and b can be reached.
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    const Point m = box.centre();
    const double far = std::min(box.w, box.h) / 2 - 3, dot = std::clamp(far * 0.045, 1.0, 4.0);
    glow(on, m, far, colour.body.faded(0.45));
    for (int ring = 0; ring < 2; ++ring)
        for (int i = 0; i < count; ++i) {
            // The inner ring is turned by half a step so that its sparks fall between the outer
            // ones: with 22 sparks a step is about 16 degrees, the shift about 8. The random part
            // adds at most 0.05 radians, near 3 degrees, either way.
            const double a = (i + 0.5 * ring) * 2 * M_PI / count + between(-0.05, 0.05),
                         reach = far * (ring ? 0.58 : 0.93) * between(0.9, 1),
                         from = reach * (ring ? 0.35 : 0.5);
            const Point tip{m.x + reach * std::cos(a), m.y + reach * std::sin(a)},
                tail{m.x + from * std::cos(a), m.y + from * std::sin(a)};
            cairo_pattern_t *trail = cairo_pattern_create_linear(tail.x, tail.y, tip.x, tip.y);
            cairo_pattern_add_color_stop_rgba(trail, 0, colour.body.r, colour.body.g, colour.body.b, 0);
            cairo_pattern_add_color_stop_rgba(trail, 1, colour.light.r, colour.light.g, colour.light.b, 0.95);
            cairo_new_path(on);
            cairo_move_to(on, tail.x, tail.y);
            cairo_line_to(on, tip.x, tip.y);
            cairo_set_line_width(on, dot * 0.9);
            cairo_set_source(on, trail);
            cairo_stroke(on);
            // Cairo holds its own reference to the source, so ours can go at once.
            cairo_pattern_destroy(trail);
            circle(on, tip, dot);
            fill(on, i % 3 ? colour.light : white);
        }
    glow(on, m, far * 0.3, white.faded(0.9));
    cairo_new_path(on);
});

} // namespace

} // namespace painter
