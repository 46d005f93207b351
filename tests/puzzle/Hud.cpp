/*
 * Checks what the player hears and reads around the pictures: the rising sounds of a chain of
 * finds, the ticking of the last seconds and the numbers on the item buttons. The tests set the
 * scene's values directly and let the game take a step, so that the display can follow. Sounds are
 * judged by the list of files played so far, which only grows; a test therefore compares counts,
 * or takes the count before.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsPublic.h"

#include <algorithm>

namespace {

// Matches a part of the file name, so the number and the ending around it don't matter.
int heard(const PlayedPuzzle &puzzle, std::string_view sound) {
    return int(std::ranges::count_if(puzzle.game.sounds(), [sound](const std::string &file) {
        return file.find(sound) != std::string::npos;
    }));
}

} // namespace

TEST(Hud, ChainsClimbUntilAMiss) {
    PlayedPuzzle puzzle;
    for (int find = 0; find < 4; ++find)
        puzzle.findOne();
    for (const char *combo : {"combo_01", "combo_02", "combo_03"})
        EXPECT_EQ(heard(puzzle, combo), 1) << combo;
    // The first find of a chain makes no combo sound, so four finds end with combo_03. The miss
    // starts a new chain: the second find after it sounds combo_01 again, where combo_04 would
    // have been next.
    puzzle.game.tap({2, 90}); // nothing is hidden at the edge
    EXPECT_FALSE(puzzle.scene->values.mPerfectOn);
    puzzle.findOne();
    puzzle.findOne();
    EXPECT_EQ(heard(puzzle, "combo_01"), 2);
    EXPECT_EQ(heard(puzzle, "combo_04"), 0);
}

TEST(Hud, TicksOnlyWhileTheLastSecondsRun) {
    const struct {
        // Ice and pool are used up before the clock itself, so while either lasts there is no
        // ticking, even with 4 seconds left.
        float time, ice, pool;
        int ticks; // in two seconds
    } cases[] = {{60, 0, 0, 0}, {8, 0, 0, 3}, {4, 0, 0, 3}, {4, 9, 0, 0}, {4, 0, 9, 0}, {1, 0, 0, 1}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle;
        GameTime &time = puzzle.scene->values.mTime;
        time.mGameTime = c.time;
        time.mIceTime = c.ice;
        time.mBonusTime = c.pool;
        puzzle.game.steps(); // the first tick says that time is short
        const int before = heard(puzzle, "se23_time");
        puzzle.game.seconds(2);
        EXPECT_NEAR(heard(puzzle, "se23_time") - before, c.ticks, 1) << c.time << " " << c.ice;
    }
}

TEST(Hud, SaysHowManyItemsThereAre) {
    const struct {
        // Free items are shown instead of owned ones as long as there are any. From 100 on the
        // number gives way to 99+, and with none at all a plus is shown.
        int owned, free;
        const char *badge;
    } cases[] = {{42, 0, "42"}, {120, 0, "99+"}, {0, 0, "num_new_+"}, {42, 17, "17"}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle;
        ClsPublic::get().mActiveItemCount[ActiveItem::Magnifier] = c.owned;
        puzzle.scene->values.mItems.mFreeCount[ActiveItem::Magnifier] = c.free;
        puzzle.game.steps();
        EXPECT_TRUE(puzzle.game.sees(c.badge)) << c.badge;
    }
}
