// The empty board of a gallery picture, on which its jigsaw pieces will lie.

#include "painter/Look.h"
#include "painter/PuzzlesGallery.h"

#include <cmath>

namespace painter {

namespace {

// jigsaw [pieces=17]: the outlines of the pieces, pressed into what lies beneath
const Look jigsaw("jigsaw", __FILE__, [](Canvas &on, const Box &, Words &words) {
    const int pieces = int(words.number("pieces", 17));
    const Tones &wood = tones("wood");
    Canvas dark = on.layer(), light = on.layer();
    const double dense = on.density();
    const auto pixel = [](const Color &color, double alpha) {
        const auto part = [&](double value) { return uint32_t(std::lround(value * alpha * 255)); };
        return part(1) << 24 | part(color.r) << 16 | part(color.g) << 8 | part(color.b);
    };
    for (int y = 0; y < on.rows(); ++y)
        for (int x = 0; x < on.columns(); ++x) {
            const Point at{(x + 0.5) / dense, (y + 0.5) / dense};
            const int own = pieceAt(pieces, at.x, at.y);
            // The nearer a neighbour, the more of a small circle belongs to it.
            int others = 0;
            constexpr int samples = 12;
            for (int i = 0; i < samples; ++i) {
                const double turn = i * 2 * M_PI / samples;
                others += pieceAt(pieces, at.x + 1.1 * std::cos(turn), at.y + 1.1 * std::sin(turn)) != own;
            }
            if (others)
                dark.row(y)[x] = pixel(wood.body, std::min(1.0, others / 4.0) * 0.75);
            if (own % 2)
                light.row(y)[x] = pixel(white, 0.16);
        }
    put(on, light);
    put(on, dark, {.at = {1, 1.2}, .anchor = {0, 0}, .alpha = 0.18});
    put(on, dark);
});

} // namespace

} // namespace painter
