// Rocks that close in: a cave under water, and a hole in the sea floor.

#include "painter/looks/Faces.h"

#include <random>

namespace painter {

namespace {

const Tones rock{hex(0x6F92B8), hex(0x3F638C), hex(0x274668), hex(0x10243C)};

// A boulder with a lit top and a few chips.
void boulder(Canvas &on, Point at, double wide, const Tones &stone, std::mt19937 &chance) {
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    std::vector<Point> edge;
    constexpr int corners = 9;
    for (int i = 0; i < corners; ++i) {
        const double a = i * 2 * M_PI / corners, r = wide * between(0.44, 0.54);
        edge.push_back({at.x + r * std::cos(a), at.y + r * 0.86 * std::sin(a)});
    }
    smooth(on, edge);
    solid(on, stone, {.line = 2, .rim = 1.4, .gloss = 0.12, .shadow = 3});
    for (int i = 0; i < 3; ++i) {
        const double x = at.x + wide * between(-0.28, 0.2), y = at.y + wide * between(-0.1, 0.28);
        cairo_new_path(on);
        cairo_move_to(on, x, y);
        cairo_curve_to(on, x + 5, y + 4, x + 9, y + 3, x + wide * 0.14, y - 1);
        stroke(on, stone.line.faded(0.4), 2);
    }
    cairo_new_path(on);
}

// cave [seed=1]: boulders at the left and above; open to the right
const Look cave("cave", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 49979687u);
    const Space space(on, box, 400, 400);
    rect(on, {0, 0, 400, 400});
    const Clip inside(on);
    const Tones far{hex(0x4C9CC8), hex(0x2F78AC), hex(0x1E5A8C), hex(0x123F66)};
    // The far rocks stand further in, the near ones close off the corner.
    for (const Box &one : {Box{330, 22, 96, 0},
                           {262, 36, 104, 0},
                           {196, 56, 100, 0},
                           {134, 74, 96, 0},
                           {84, 116, 96, 0},
                           {54, 180, 92, 0},
                           {40, 246, 86, 0},
                           {30, 306, 80, 0}})
        boulder(on, {one.x, one.y}, one.w, far, chance);
    for (const Box &one : {Box{388, -8, 84, 0},
                           {322, -6, 92, 0},
                           {250, 0, 100, 0},
                           {176, 8, 104, 0},
                           {104, 30, 112, 0},
                           {36, 70, 116, 0},
                           {8, 148, 104, 0},
                           {2, 222, 92, 0},
                           {0, 290, 84, 0},
                           {-4, 350, 84, 0},
                           {20, 10, 110, 0}})
        boulder(on, {one.x, one.y}, one.w, rock, chance);
});

// hole [front]: in the sea floor, seen slantwise, with a rim of stones; front: only the stones before it
const Look hole("hole", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool front = words.flag("front");
    const Box outer = front ? Box{box.x, box.y - box.h, box.w, box.h * 2} : box;
    const Tones &stone = tones("sand");
    const Point m = outer.centre();
    const double rx = outer.w / 2 - 13, ry = outer.h / 2 - 10;
    if (!front) {
        ellipse(on, {m.x - rx, m.y - ry, 2 * rx, 2 * ry});
        fill(on, hex(0x04101F), hex(0x16395E));
        stroke(on, hex(0x04101F), 4);
    }
    rect(on, box);
    const Clip inside(on);
    constexpr int stones = 18;
    // From the back to the front, so that the nearer ones overlap.
    for (int k = 0; k < stones; ++k) {
        const int i = k / 2 * (k % 2 ? 1 : -1) - (k % 2 ? 0 : 1) + 1;
        const double a = -M_PI / 2 + (i + 0.25) * 2 * M_PI / stones, near = (std::sin(a) + 1) / 2,
                     size = 8.5 + 4.5 * near;
        if (front && std::sin(a) < 0.05)
            continue;
        const Point at{m.x + (rx + 4) * std::cos(a), m.y + (ry + 2) * std::sin(a)};
        roundBox(on, {at.x - size, at.y - size * 0.62, size * 2, size * 1.2}, size * 0.55);
        solid(on,
              {mix(stone.light, hex(0xBFE3F0), 0.3), mix(stone.body, hex(0x7FB2CC), 0.45),
               mix(stone.shade, hex(0x3F7396), 0.55), hex(0x1C3C58)},
              {.line = 1.5, .rim = 0.8, .gloss = 0.25, .shadow = 0});
    }
});

} // namespace

} // namespace painter
