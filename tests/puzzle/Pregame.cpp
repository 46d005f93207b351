/*
 * Applies a passive item, a ship's feature and a compass card to one GameValues in turn, then a
 * last item, and reads a single number from the result. Contributions to the same value have to
 * add up rather than replace each other. The small readers give the table one function type for
 * fields of different kinds.
 */
#include "puzzle/rules/Pregame.h"
#include "core/state/Ships.h"

#include <gtest/gtest.h>

namespace {

double pool(const GameValues &game) {
    return game.mTime.mBonusTime;
}
double shields(const GameValues &game) {
    return game.mShieldCount;
}
double comboWindow(const GameValues &game) {
    return game.mCombo.mComboWindow;
}
double penalty(const GameValues &game) {
    return game.mMissPenalty;
}
double eraser(const GameValues &game) {
    return game.mScratchLimit;
}
double freeHints(const GameValues &game) {
    return game.mItems.mFreeCount[ActiveItem::Magnifier];
}
// In game type 6 the free hint of a card is counted under this item.
double freeFingers(const GameValues &game) {
    return game.mItems.mFreeCount[ActiveItem::GodFinger];
}

} // namespace

TEST(Pregame, AddsUpWhatHelps) {
    const struct {
        const char *what;
        int gameType, item, feature;
        double value;
        int level;
        CompassCard card;
        int itemBoughtLast;
        double (*read)(const GameValues &);
        // Sums show what each source gives: 40 seconds are 5 from the ship, 10 from the card and
        // 25 from item 2, and 15 are 5 from the ship and 10 from item 1.
        double result;
    } cases[] = {
        {"time from all three", 0, 2, 0, 5, 1, {5, 10}, 0, pool, 40},
        {"time bought last", 0, 0, 0, 5, 1, {}, 1, pool, 15},
        {"shields from all three", 0, 4, 1, 2, 1, {4, 1}, 0, shields, 5},
        {"a shield bought last", 0, 0, 1, 2, 1, {}, 3, shields, 3},
        {"longer chains", 0, 0, 9, 1.5, 1, {}, 0, comboWindow, 4500},
        {"longer chains from an item and a card", 0, 5, None, 0, 1, {8, 2}, 0, comboWindow, 11000},
        {"a small penalty", 0, 0, 11, 0.5, 1, {}, 0, penalty, -7},
        {"a large eraser", 0, 0, 3, 2, 6, {}, 0, eraser, 70},
        {"the largest eraser", 0, 0, 3, 2, 7, {}, 0, eraser, 116},
        {"hints from ship and card", 0, 0, 4, 2, 1, {1, 1}, 0, freeHints, 3},
        {"the card's hint where tiles are matched", 6, 0, None, 0, 1, {1, 1}, 0, freeFingers, 1},
        {"no hint in a trap", 3, 0, None, 0, 1, {1, 1}, 0, freeHints, 0},
        {"a ship without an ability", 0, 0, None, 9, 1, {}, 0, pool, 0},
        {"an ability that nobody knows", 0, 0, 13, 9, 1, {}, 0, pool, 0},
    };
    for (const auto &c : cases) {
        GameValues game;
        game.gameType = c.gameType;
        TableShip ship;
        ship.feature_type = c.feature;
        // With base and full value alike, the level has no range to move the value through. The
        // eraser still goes from 70 at level 6 to 116 at level 7.
        ship.feature_value_base = ship.feature_value_full = c.value;
        setPassiveItem(game, c.item);
        setShipFeature(game, ship, c.level);
        setCompassCard(game, c.card);
        // A second call on the same game must add to what is there; item 0 adds nothing.
        setPassiveItem(game, c.itemBoughtLast);
        EXPECT_EQ(c.read(game), c.result) << c.what;
    }
}
