#include "puzzle/rules/Details.h"

#include "core/ClsPublic.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {

// The middle, six times enlarged, as the round glass shows it first.
constexpr int Enlarged = 6, Middle = DetailSide * Enlarged / 2, Radius = 120;

constexpr int EdgeBetween = 77; // of the sums of two neighbours' differences in red, green and blue
constexpr int EnoughEdges = 50;
constexpr int Offers = 3; // that show enough: the richest of them shows a whole thing, as a rule
constexpr int MostTries = 100;

bool isMostlyTheSame(Vec2 one, Vec2 other) {
    const float across = std::abs(one.x - other.x), down = std::abs(one.y - other.y);
    return std::max(across, down) < DetailSide / 2;
}

} // namespace

int edgesIn(const Image &picture, int left, int top) {
    int edges = 0;
    for (int y = -Radius; y < Radius; ++y) {
        const int half = int(std::sqrt(float(Radius * Radius - y * y)));
        const int row = top + (Middle + y) / Enlarged;
        const uint8_t *const pixels =
            &picture.pixels[(size_t(row) * size_t(picture.width) + size_t(left)) * 4];
        // Enlarged pixels are squares: only where two of them meet can an edge be.
        for (int column = (Middle - half) / Enlarged; (column + 1) * Enlarged <= Middle + half; ++column) {
            const uint8_t *const one = pixels + column * 4, *const next = one + 4;
            int difference = 0;
            for (int part = 0; part < 3; ++part)
                difference += std::abs(one[part] - next[part]);
            edges += difference >= EdgeBetween;
        }
    }
    return edges;
}

Vec2 chooseDetail(const Image &picture, const std::vector<Vec2> &before) {
    constexpr int Corners = int(PictureSide) - DetailSide;
    Vec2 best;
    int most = -1, offers = 0;
    for (int tries = 0; tries < MostTries && offers < Offers; ++tries) {
        const int x = ClsPublic::getRandValue(0, Corners), y = ClsPublic::getRandValue(0, Corners);
        const Vec2 corner{float(x), float(y)};
        const bool again =
            std::ranges::any_of(before, [&](Vec2 other) { return isMostlyTheSame(corner, other); });
        const int edges = again ? 0 : edgesIn(picture, x, y);
        offers += edges >= EnoughEdges;
        if (edges > most) {
            most = edges;
            best = corner;
        }
    }
    return best;
}
