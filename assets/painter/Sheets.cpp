/*
 * Packs rectangles by the skyline method. pack adds the gutter on both sides, goes from the
 * tallest picture to the lowest and offers each to the sheets in turn, opening another when none
 * has room. A Skyline keeps the lower outline of what one sheet holds, and its place both finds a
 * spot and marks it as taken.
 */
#include "painter/Sheets.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace painter {

namespace {

// The upper edge of what is filled already, from left to right.
struct Skyline {
    // Steps lie side by side from x = 0 to the full width, without gaps or overlaps; depth and
    // place rely on that.
    struct Step {
        int x, y, wide;
    };
    int width;
    std::vector<Step> steps;

    explicit Skyline(int width)
        : width(width)
        , steps{{0, 0, width}} {}

    // How deep a picture would lie that begins at this step; -1: it does not fit in there.
    int depth(size_t first, int wide) const {
        if (steps[first].x + wide > width)
            return -1;
        int deepest = 0;
        // The picture has to clear the deepest step it covers: over steps at y 0 and 5 it lies at
        // 5, and the space above the shallower one is lost.
        for (size_t i = first; i < steps.size() && steps[i].x < steps[first].x + wide; ++i)
            deepest = std::max(deepest, steps[i].y);
        return deepest;
    }

    // Takes the highest spot, the leftmost among equals. On false, x, y and the steps are
    // unchanged.
    bool place(int wide, int high, int limit, int &x, int &y) {
        size_t best = steps.size();
        for (size_t i = 0; i < steps.size(); ++i)
            if (const int at = depth(i, wide);
                at >= 0 && at + high <= limit && (best == steps.size() || at < y)) {
                best = i;
                y = at;
            }
        if (best == steps.size())
            return false;
        x = steps[best].x;
        const Step added{x, y + high, wide};
        auto next = steps.begin() + long(best);
        // Steps wholly beneath the picture go, and one partly beneath loses its left part. In an
        // empty sheet 100 wide, a picture of 30 by 20 leaves {0, 20, 30} and {30, 0, 70}.
        while (next != steps.end() && next->x + next->wide <= x + wide)
            next = steps.erase(next);
        if (next != steps.end() && next->x < x + wide) {
            next->wide -= x + wide - next->x;
            next->x = x + wide;
        }
        steps.insert(next, added);
        return true;
    }
};

} // namespace

Packing pack(const std::vector<std::pair<int, int>> &sizes, int gutter, int largest) {
    std::vector<size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(),
                     [&](size_t a, size_t b) { return sizes[a].second > sizes[b].second; });

    double area = 0;
    int widest = 0;
    for (const auto &[wide, high] : sizes) {
        area += double(wide + 2 * gutter) * (high + 2 * gutter);
        widest = std::max(widest, wide + 2 * gutter);
    }
    // Aims at a square sheet with a little slack: four pictures of 100 by 100 without gutter give
    // about 210. The upper bound is never below `widest`, as std::clamp demands.
    const int width = std::clamp(int(std::sqrt(area) * 1.05), widest, std::max(widest, largest));

    Packing packing;
    packing.places.resize(sizes.size());
    std::vector<Skyline> skylines;
    for (size_t i : order) {
        const int wide = sizes[i].first + 2 * gutter, high = sizes[i].second + 2 * gutter;
        int x = 0, y = 0;
        size_t sheet = 0;
        while (sheet < skylines.size() && !skylines[sheet].place(wide, high, largest, x, y))
            ++sheet;
        if (sheet == skylines.size()) {
            skylines.emplace_back(width);
            packing.sheets.emplace_back(width, 0);
            // A picture higher than `largest` raises the limit for its own new sheet, and `width`
            // is at least `widest`, so this place succeeds.
            skylines.back().place(wide, high, std::max(high, largest), x, y);
        }
        // Stored under the index in `sizes`, so the caller's order survives the sorting.
        packing.places[i] = {sheet, x + gutter, y + gutter};
        packing.sheets[sheet].second = std::max(packing.sheets[sheet].second, y + high);
    }
    return packing;
}

} // namespace painter
