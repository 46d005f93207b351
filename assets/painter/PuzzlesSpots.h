// Finds the differences that a page has room for, by painting them and looking.
#pragma once

#include "painter/themes/Page.h"

#include <array>
#include <optional>

namespace painter::book {

// What a difference does to a thing, from easy to hard to see.
enum class Change { Missing, Swapped, Recoloured, Mirrored, Turned, Resized, Moved, Key };

struct Difference {
    Change change;
    int thing;                  // in the page's order
    Page::Part box;             // of all pixels that change
    double visibility;          // sum of the changed pixels' strength
    std::vector<Thing> instead; // what stands there then, the farthest first; nothing when it is missing
};

// All of `things` in one sprite.
Sprite paintTogether(const Page &page, const std::vector<Thing> &things);

enum List { Easy, Hard, Key, VeryHard };
constexpr std::array<int, 4> listSizes{12, 6, 3, 4};

// The four lists of an arranged page, none of whose boxes touch; nothing when the page has no room for them.
std::optional<std::array<std::vector<Difference>, 4>> findDifferences(const Page &page, const Canvas &picture,
                                                                      uint64_t seed);

} // namespace painter::book
