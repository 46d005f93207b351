#pragma once

#include <algorithm>
#include <iterator>

// The screens of this folder look different in some worlds: the row for that one, or the last, which is for
// all others.
template <class Look, size_t Count>
const Look &lookOf(const Look (&looks)[Count], int world) {
    const Look *const found = std::ranges::find(looks, world, &Look::world);
    return found == std::end(looks) ? looks[Count - 1] : *found;
}
