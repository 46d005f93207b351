/*
 * Checks how numbers are scrambled as text and how sums on them come out. Unscrambling with the
 * same key has to give back the very text that went in, and sums have to match those on plain
 * ints, except that they stop at the ends of the range.
 */
#include "core/ClsPublic.h"
#include "core/Encoded.h"

#include <gtest/gtest.h>

#include <limits>

TEST(Numbers, AreScrambledInMemory) {
    const struct {
        const char *plain, *scrambled;
    } cases[] = {
        {"0", "("},     {"-15", "%vv"}, {"2147483647", "*vu/!\"$',x"}, {"-2147483648", "%wr,$y)$.u+"},
        {" z{", "sd{"}, // only from blank to "z"
        {"", ""},
    };
    for (const auto &c : cases) {
        EXPECT_EQ(scramble(c.plain, "seashellsandsailor"), c.scrambled) << c.plain;
        EXPECT_EQ(unscramble(c.scrambled, "seashellsandsailor"), c.plain) << c.plain;
    }
}

TEST(Numbers, CountLikeAnyOthers) {
    constexpr int Most = std::numeric_limits<int>::max(), Least = std::numeric_limits<int>::min();
    const struct {
        // Most + 1 stays Most and Least - 1 stays Least, where a plain int would overflow.
        int value, delta, result;
    } cases[] = {{0, 0, 0},       {3, -5, -2},        {-999, 999, 0},
                 {Most, 1, Most}, {Least, -1, Least}, {Most, Least, -1}};
    for (const auto &c : cases) {
        Encoded number = c.value;
        number += c.delta;
        EXPECT_EQ(number, c.result) << c.value << " + " << c.delta;
        // The encoded forms are compared, so equal values have to encode alike.
        EXPECT_EQ(ClsPublic::calcEncDefault(ClsPublic::getEncDefault(c.value), c.delta),
                  ClsPublic::getEncDefault(c.result));
    }
    EXPECT_EQ(Encoded(), 0);
    EXPECT_NE(Encoded(1234).text(), "1234");
}
