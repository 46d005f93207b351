/*
 * Checks by table how many start item slots and whether the card are open at a given tutorial and
 * stage, and which card a number yields. Plain values go in, so no game is set up.
 */
#include "tests/Playing.h"

#include "stage/rules/StartItems.h"

namespace {

TEST(StartItems, SlotsOpenWithTheirTutorials) {
    const struct {
        // With the last argument true, slots follow the tutorial alone: tutorial 9 at stage 3
        // gives one, against none otherwise.
        int tutorial, stage, slots, slotsOfHidden;
        bool card;
    } cases[] = {
        {5, 30, 0, 0, false}, {6, 4, 0, 0, false},  {7, 5, 1, 0, false},  {9, 3, 0, 1, false},
        {9, 6, 1, 1, false},  {10, 5, 1, 1, false}, {12, 6, 2, 1, false}, {13, 6, 2, 2, false},
        {15, 7, 3, 2, false}, {16, 7, 3, 3, false}, {16, 8, 3, 3, true},  {17, 0, 3, 3, true},
    };
    for (const auto &c : cases) {
        EXPECT_EQ(openSlots(c.tutorial, c.stage, false), c.slots) << c.tutorial << " " << c.stage;
        EXPECT_EQ(openSlots(c.tutorial, c.stage, true), c.slotsOfHidden) << c.tutorial << " " << c.stage;
        EXPECT_EQ(cardOpen(c.tutorial, c.stage, false), c.card) << c.tutorial << " " << c.stage;
    }
    EXPECT_FALSE(cardOpen(16, 8, true));
}

TEST(StartItems, CardsAreDrawnAnewWhenTheyAreHeld) {
    const struct {
        // The held card can change the result: 100 gives 4 when -1 or 4 is held, but 0 when 3 is.
        int number, held;
        bool better;
        int card;
    } cases[] = {
        {100, -1, true, 4}, {100, -1, false, 3}, {100, 3, true, 0},    {130, 3, true, 4},
        {100, 4, true, 4},  {999, -1, true, 20}, {700, -1, false, 15}, {0, -1, false, 3},
    };
    for (const auto &c : cases)
        EXPECT_EQ(cardFor(c.number, c.held, c.better), c.card) << c.number << " " << c.held;
}

} // namespace
