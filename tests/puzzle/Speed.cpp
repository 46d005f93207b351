/*
 * Checks the countdown that hurries players from picture to picture, first by itself and then
 * inside whole games. The bare countdown is driven step by step from a course string, and what it
 * tells is collected for comparison. The other tests play a puzzle in simulated time and read or
 * set its GameValues, which they share with the running scene. How a game ended shows in the
 * questions put to the server and in the game record.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"

namespace {

constexpr Vec2 SecondButton{592, 33};

} // namespace

TEST(PictureCountdown, TellsEachSecondAndWaitsAMoment) {
    const struct {
        const char *course; // . half a second, f a find, c a continue, n a new picture
        std::vector<int> digits;
        bool late;
    } cases[] = {
        {".", {3}, false},
        {"........", {3, 2, 1, 0}, false}, // a moment's grace
        {".........", {3, 2, 1, 0}, true},
        {"...f......", {3, 2}, false},
        {"........f.....", {3, 2, 1, 0}, false}, // at the last moment
        {"...fc...", {3, 2, 3, 2}, false},
        {"...fc.........", {3, 2, 3, 2, 1, 0}, true},
        {"........c........", {3, 2, 1, 0, 3, 2, 1, 0}, true}, // there is no second grace
        {"........n........", {3, 2, 1, 0, 3, 2, 1, 0}, false},
    };
    for (const auto &c : cases) {
        PictureCountdown countdown;
        countdown.begin(3);
        std::vector<int> digits;
        bool late = false;
        for (const char *now = c.course; *now; ++now) {
            if (*now == 'f')
                countdown.runs = false;
            else if (*now == 'c')
                countdown.restart();
            else if (*now == 'n')
                countdown.begin(3);
            // 31 steps of a sixtieth make about 0.52 seconds, a little over the half second, so
            // rounding can't leave a digit one step short. Eight dots are 4.13 seconds and still
            // in time, nine are 4.65 and late.
            for (int step = 0; *now == '.' && step < 31; ++step) {
                const int told = countdown.told;
                // Gathered over all steps, so a single true counts wherever in the course it
                // comes.
                late |= countdown.run(1.0f / 60);
                if (countdown.told != told)
                    digits.push_back(countdown.digit);
            }
        }
        EXPECT_EQ(digits, c.digits) << c.course;
        EXPECT_EQ(late, c.late) << c.course;
    }
}

TEST(Speed, IsWonInAHurry) {
    PlayedPuzzle puzzle(speedRoom);
    for (int find = 0; find < 20; ++find)
        puzzle.findOne();
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
    EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
    EXPECT_TRUE(ClsGameRecord::get().recordCleared);
}

// Who does nothing loses half a miss for each picture, frozen or not.
TEST(Speed, PicturesLeaveThoseWhoFindNothing) {
    const struct {
        bool find, ice;
        int pictures;
        float seconds; // lost beside those played
    } cases[] = {{false, false, 2, 7}, {false, true, 2, 7}, {true, false, 1, 0}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(speedRoom);
        const GameValues &values = puzzle.scene->values;
        if (c.find)
            puzzle.findOne();
        if (c.ice)
            puzzle.game.tap(SecondButton);
        // Read after the find and the tap, so the time these take isn't counted. Doing nothing
        // costs 7.5 seconds played and 7 lost, 14.5 together; under ice the clock stands and just
        // the 7 go.
        const float before = values.mTime.mGameTime;
        puzzle.game.seconds(7.5f);
        EXPECT_EQ(values.mRoundCount, c.pictures);
        EXPECT_EQ(values.mPerfectOn, c.find);
        EXPECT_NEAR(before - values.mTime.mGameTime, c.seconds + (c.ice ? 0 : 7.5f), 0.6f);
    }
}

// In the weekly game. Who has found something before needn't hurry in the next picture.
TEST(Speed, SkippingAfterAFindStopsTheHurry) {
    for (const bool finds : {false, true}) {
        PlayedPuzzle puzzle([] {
            weekRoom();
            return NodePtr(gameScene(GameMode::Speed, 0));
        });
        if (finds)
            puzzle.findOne();
        // The skip itself leads to round 2. Without a find the next picture leaves as well within
        // the nine seconds, which makes 3.
        puzzle.game.tap(SecondButton).seconds(9);
        EXPECT_EQ(puzzle.scene->values.mRoundCount, finds ? 2 : 3);
    }
}

// Its price may be the last seconds of the game.
TEST(Speed, GoesOnAndIsLostAfterAPictureThatLeftTooLate) {
    PlayedPuzzle puzzle(speedRoom);
    GameValues &values = puzzle.scene->values;
    // A picture that leaves takes 7 seconds with it, so once more than one of these 8 has been
    // played, the price ends the game.
    values.mTime.mGameTime = 8;
    ASSERT_TRUE(puzzle.waitFor([&] { return puzzle.game.sees("bt_buy2"); }));
    EXPECT_EQ(values.mRoundCount, 2);
    puzzle.game.press("bt_buy2");
    ASSERT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    EXPECT_EQ(values.mRoundCount, 2);
    puzzle.game.seconds(0.5f);
    EXPECT_EQ(values.mCountdown.digit, 5);

    // With three continues behind it the loss goes through without a press on an offer. Emptying
    // asked makes the two questions waited for those of the ending.
    values.mContinueCount = 3;
    puzzle.asked.clear();
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.asked.size() == 2; }, 60));
    EXPECT_EQ(puzzle.asked, (std::vector<int>{Cmd::World, Cmd::GameResult}));
    EXPECT_FALSE(ClsGameRecord::get().recordCleared);
}
