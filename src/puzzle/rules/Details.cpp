#include "puzzle/rules/Details.h"

#include "core/ClsPublic.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {

// The middle, six times enlarged, as the round glass shows it first.
constexpr int Enlarged = 6, Middle = DetailSide * Enlarged / 2, Radius = 120;

constexpr int EdgeBetween = 77; // of the sums of two neighbours' differences in red, green and blue
constexpr int EnoughEdges = 50;
constexpr int Offers = 5; // that show enough; the richest of them shows a whole thing, as a rule
constexpr int MostDraws = 200;

} // namespace

int edgesIn(const Image &picture, int left, int top) {
    const auto seen = [&](int x, int y) {
        const int column = left + (Middle + x) / Enlarged, row = top + (Middle + y) / Enlarged;
        return &picture.pixels[(size_t(row) * size_t(picture.width) + size_t(column)) * 4];
    };
    int edges = 0;
    for (int y = -Radius; y < Radius; ++y) {
        const int half = int(std::sqrt(float(Radius * Radius - y * y)));
        for (int x = -half; x < half; ++x) {
            const uint8_t *one = seen(x, y), *next = seen(x + 1, y);
            int difference = 0;
            for (int part = 0; part < 3; ++part)
                difference += std::abs(one[part] - next[part]);
            edges += difference >= EdgeBetween;
        }
    }
    return edges;
}

Vec2 chooseDetail(const Image &picture) {
    const int columns = picture.width - DetailSide, rows = picture.height - DetailSide;
    if (columns <= 0 || rows <= 0)
        return {};
    Vec2 best;
    int most = -1, offers = 0;
    for (int draw = 0; draw < MostDraws && offers < Offers; ++draw) {
        const int left = ClsPublic::getRandValue(0, columns), top = ClsPublic::getRandValue(0, rows);
        const int edges = edgesIn(picture, left, top);
        offers += edges >= EnoughEdges;
        if (edges > most) {
            most = edges;
            best = {float(left), float(top)};
        }
    }
    return best;
}
