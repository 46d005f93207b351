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

Vec2 detailAround(const Rect &place) {
    const auto corner = [](float from, float size) {
        return std::clamp(std::floor(from + (size - DetailSide) / 2), 0.f, PictureSide - DetailSide);
    };
    return {corner(place.x, place.width), corner(place.y, place.height)};
}

int chooseDetail(const Image &picture, const std::vector<Rect> &places) {
    if (picture.width < PictureSide || picture.height < PictureSide)
        return -1;
    int chosen = -1, most = -1;
    const int count = int(places.size()), first = count > 0 ? ClsPublic::getRandValue(0, count) : 0;
    for (int i = 0; i < count && most < EnoughEdges; ++i) {
        const int place = (first + i) % count;
        const Vec2 corner = detailAround(places[size_t(place)]);
        if (const int edges = edgesIn(picture, int(corner.x), int(corner.y)); edges > most) {
            most = edges;
            chosen = place;
        }
    }
    return chosen;
}
