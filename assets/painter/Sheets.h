// Packs pictures into sheets, so that what is seen together is drawn together.
#pragma once

#include <string>
#include <utility>
#include <vector>

namespace painter {

struct Packed {
    size_t sheet = 0;
    int x = 0, y = 0; // pixels, upper left corner of the picture itself
};

struct Packing {
    std::vector<Packed> places;              // one for each size given
    std::vector<std::pair<int, int>> sheets; // width and height of each
};

constexpr int largestSheet = 2048;

// Around each picture `gutter` pixels stay free for its repeated edge. Sizes are in pixels.
Packing pack(const std::vector<std::pair<int, int>> &sizes, int gutter, int largest = largestSheet);

} // namespace painter
