/*
 * Plays the mode in which a finished picture stays until the player presses NEXT. Passing a
 * picture counts as a find of its own, so the tests compare mFoundCount and mRoundCount around
 * that press: made too early, repeated, in the last second of the clock, or during the lesson that
 * explains it.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ui/Tutorial.h"
#include "core/words/Game.h"
#include "puzzle/modes/GameScenePass.h"
#include "puzzle/rules/Tutorials.h"

namespace {

// Opens the constructor and the tutorial of the scene to the test, which has to know where the
// lesson wants a tap.
struct Taught : GameScenePass {
    using GameScenePass::GameScenePass;
    using Screen::tutorial;
};

// Ends with the picture complete but not passed, as mPictureFound then equals mPictureTotal.
void findAll(PlayedPuzzle &puzzle) {
    const GameValues &values = puzzle.scene->values;
    while (values.mPictureFound < values.mPictureTotal)
        puzzle.findOne();
}

} // namespace

TEST(Series, IsWonByPassingPictures) {
    PlayedPuzzle puzzle(seriesRoom);
    GameValues &values = puzzle.scene->values;
    values.mMission.mMissionGoal = values.mPictureTotal + 1; // a picture that is passed counts as a find
    findAll(puzzle);
    puzzle.game.seconds(2);
    // Two seconds on, the finished picture is still there: it doesn't give way by itself.
    EXPECT_TRUE(puzzle.canBePlayed());
    puzzle.game.press("NEXT");
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
    EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
    EXPECT_TRUE(ClsGameRecord::get().recordCleared);
}

TEST(Series, NextIsAnsweredOnce) {
    const struct {
        const char *what;
        bool all;
        int shields, presses;
        // An early press costs a shield or, without one, the perfect game. Of two quick presses
        // just the first is charged: one shield is used up and the game stays perfect. Five
        // presses on a finished picture pass one picture, not five.
        int pictures, passed, shieldsLeft;
        bool perfect;
    } cases[] = {
        {"too early", false, 0, 1, 1, 0, 0, false},
        {"too early, with a shield", false, 2, 1, 1, 0, 1, true},
        {"too early, twice", false, 1, 2, 1, 0, 0, true},
        {"right", true, 0, 1, 2, 1, 0, true},
        {"right, again and again", true, 0, 5, 2, 1, 0, true},
    };
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(seriesRoom);
        GameValues &values = puzzle.scene->values;
        values.mShieldCount = c.shields;
        if (c.all)
            findAll(puzzle);
        // Read after the differences are found, so that what is added later comes from passing
        // alone.
        const int before = values.mCounts.mFoundCount;
        for (int press = 0; press < c.presses; ++press)
            puzzle.game.tap({400, 33}).seconds(0.1f);
        puzzle.game.seconds(3);
        EXPECT_EQ(values.mRoundCount, c.pictures) << c.what;
        EXPECT_EQ(int(values.mCounts.mFoundCount) - before, c.passed) << c.what;
        EXPECT_EQ(values.mShieldCount, c.shieldsLeft) << c.what;
        EXPECT_EQ(values.mPerfectOn, c.perfect) << c.what;
    }
}

TEST(Series, APictureThatIsPassedInTheLastSecondStaysPassed) {
    PlayedPuzzle puzzle(seriesRoom);
    GameValues &values = puzzle.scene->values;
    findAll(puzzle);
    values.mTime.mGameTime = 0.5f;
    puzzle.game.press("NEXT");
    // Read after the press, so the passed picture is already in it. The same number at the end
    // shows that going on doesn't count it a second time.
    const int found = values.mCounts.mFoundCount;
    ASSERT_TRUE(puzzle.waitFor([&] { return puzzle.game.sees("bt_buy2"); }));
    // The clock ran out before the change of picture was over.
    EXPECT_EQ(values.mRoundCount, 1);
    puzzle.game.press("bt_buy2");
    EXPECT_TRUE(puzzle.waitFor([&] { return values.mRoundCount == 2 && puzzle.canBePlayed(); }));
    EXPECT_EQ(int(values.mCounts.mFoundCount), found);
}

// Also those who press it all the time.
TEST(Series, TheGullTeachesNext) {
    for (const bool impatient : {false, true}) {
        PlayedPuzzle puzzle(
            [] {
                seriesRoom();
                // The lesson has to be switched on before the scene is made. The wait is then for
                // the gull, since the lesson comes before free play.
                setFirstTime(2, true);
                return NodePtr(create<Taught>(73));
            },
            "tuto_bird");
        const auto isTaught = [] { return ClsPublic::get().getState() == State::GameTutorial; };
        for (int taps = 0; taps < 90 && isTaught(); ++taps) {
            if (impatient)
                puzzle.game.tap({400, 33}).tap({400, 33});
            // The cast holds because the room above created a Taught. No tutorial may be on show
            // at the moment, hence the test for null.
            if (const Tutorial *shown = static_cast<Taught &>(*puzzle.scene).tutorial())
                puzzle.game.tap(shown->hotSpots().front());
            puzzle.game.seconds(0.3f);
        }
        EXPECT_FALSE(isTaught());
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
        const GameValues &values = puzzle.scene->values;
        EXPECT_EQ(values.mRoundCount, 2);
        EXPECT_EQ(int(values.mCounts.mFoundCount), 3); // two differences and a picture
        EXPECT_TRUE(values.mPerfectOn);
    }
}
