#include "puzzle/rules/Details.h"

#include "core/ClsPublic.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {

// The middle, six times enlarged, as the round glass shows it first.
constexpr int Enlarged = 6, Middle = DetailSide * Enlarged / 2, Radius = 120;

constexpr int EdgeBetween = 77;   // of the sums of two neighbours' differences in red, green and blue
constexpr int EnoughEdges = 1200; // a thing with a face, or several
constexpr int Offers = 100;

bool isMostlyTheSame(Vec2 one, Vec2 other) {
    const float across = std::abs(one.x - other.x), down = std::abs(one.y - other.y);
    return std::max(across, down) < DetailSide / 2;
}

} // namespace

int edgesIn(const Image &picture, int left, int top) {
    const auto pixelAt = [&](int x, int y) {
        const size_t row = size_t(y * picture.density), column = size_t(x * picture.density);
        return &picture.pixels[(row * size_t(picture.width) + column) * 4];
    };
    int edges = 0;
    for (int y = -Radius; y < Radius; ++y) {
        const int half = int(std::sqrt(float(Radius * Radius - y * y))), row = top + (Middle + y) / Enlarged;
        // Enlarged points are squares: only where two of them meet can an edge be.
        for (int column = (Middle - half) / Enlarged; (column + 1) * Enlarged <= Middle + half; ++column) {
            const uint8_t *const one = pixelAt(left + column, row);
            const uint8_t *const next = pixelAt(left + column + 1, row);
            int difference = 0;
            for (int part = 0; part < 3; ++part)
                difference += std::abs(one[part] - next[part]);
            edges += difference >= EdgeBetween;
        }
    }
    return edges;
}

std::vector<Vec2> drawDetails() {
    constexpr int Corners = int(PictureSide) - DetailSide;
    std::vector<Vec2> corners(Offers);
    for (Vec2 &corner : corners)
        corner = {float(ClsPublic::getRandValue(0, Corners)), float(ClsPublic::getRandValue(0, Corners))};
    return corners;
}

Vec2 chooseDetail(const Image &picture, const std::vector<Vec2> &corners, const std::vector<Vec2> &before) {
    Vec2 best;
    int most = -1;
    for (auto corner = corners.begin(); corner != corners.end() && most < EnoughEdges; ++corner) {
        const bool again =
            std::ranges::any_of(before, [&](Vec2 other) { return isMostlyTheSame(*corner, other); });
        if (const int edges = again ? 0 : edgesIn(picture, int(corner->x), int(corner->y)); edges > most) {
            most = edges;
            best = *corner;
        }
    }
    return best;
}
