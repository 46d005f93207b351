#include "engine/Chance.h"

#include <random>

namespace {
std::mt19937_64 &numbers() {
    static std::mt19937_64 numbers{std::random_device{}()};
    return numbers;
}
} // namespace

int chance(int least, int most) {
    if (most <= least)
        return least;
    // Not the library's distributions: they differ from one to the next, and a seed has to give one game.
    const auto width = uint64_t(int64_t(most) - least) + 1;
    return int(least + int64_t(numbers()() % width));
}

double chance() {
    return double(numbers()() >> 11) * 0x1.0p-53;
}

void seedChance(uint64_t seed) {
    numbers().seed(seed);
}
