/*
 * Covers the mode in which pictures scroll down the screen: first the speed on its own, driven by
 * a string of events, then whole games with a fever, misses, a hint and a lesson. In the games ten
 * finds in a row fill the gauge, and the fever runs from the moment mFeverLeft is above zero.
 * Tests therefore wait for that value before they look at the clock or tap on.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "puzzle/rules/ScrollSpeed.h"
#include "puzzle/rules/Tutorials.h"

TEST(ScrollSpeed, FollowsThePlayer) {
    const struct {
        int stage;
        double ship;
        const char *course; // f find, m miss, s slowed down, w a wait of three seconds, F a fever, e its end
        // A find adds 5, so three of them lead from 20 to 35, with 135 as the limit. A miss halves
        // the speed but never below the start: 55 becomes 27, while 50 goes back to 40. Slowing
        // down sets 10 and wears off after more than three seconds, counted anew from a second
        // one, as "swsw" and "swsww" show.
        int speed;
    } cases[] = {
        {None, 1, "", 10},    {20, 1.1, "", 30},   {20, 0.5, "", 10},     {20, 1, "fff", 35},
        {131, 1, "fff", 135}, {40, 1, "ffm", 40},  {20, 1, "m", 20},      {20, 1, "fffffffm", 27},
        {20, 1, "s", 10},     {20, 1, "sws", 10},  {20, 1, "swsw", 10},   {20, 1, "swsww", 20},
        {20, 1, "sm", 10},    {20, 1, "Ffm", 135}, {20, 1, "ffFfme", 30}, {20, 1, "sFwwe", 10},
    };
    for (const auto &c : cases) {
        ScrollSpeed speed;
        speed.begin(c.stage, c.ship);
        bool fever = false;
        for (const char *now = c.course; *now; ++now) {
            // The test keeps track of the fever itself, because finds and misses during it are not
            // passed on to the speed. That is why "ffFfme" ends at 30, the speed before the rush.
            if (*now == 'F' || *now == 'e')
                fever = *now == 'F';
            if (*now == 'F')
                speed.rush();
            else if (*now == 'e')
                speed.scrollSpeedRestore();
            else if (*now == 's')
                speed.slowDown();
            else if (*now == 'w')
                speed.run(3);
            else if (!fever)
                *now == 'f' ? speed.find() : speed.miss();
        }
        EXPECT_EQ(speed.mScrollSpeed, c.speed) << c.stage << " " << c.course;
    }
}

// Ten finds in a row lead into a fever, in which the clock stands and finds go on counting. A game that it
// wins ends with it.
TEST(Scroll, IsWonThroughAFever) {
    // Ten finds before the fever and four in it make 14, so a goal of 12 is met during the fever
    // and one of 25 needs more finds after it.
    for (const int goal : {12, 25}) {
        PlayedPuzzle puzzle(scrollRoom);
        GameValues &values = puzzle.scene->values;
        values.mMission.mMissionGoal = goal;
        for (int find = 0; find < 10; ++find) {
            EXPECT_FALSE(values.mFever.mFeverOn) << find;
            puzzle.findOne();
        }
        ASSERT_TRUE(puzzle.waitFor([&] { return values.mFever.mFeverLeft > 0; }, 4));
        const float left = values.mTime.mGameTime;
        for (int find = 0; find < 4; ++find)
            puzzle.findOne();
        EXPECT_EQ(int(values.mCounts.mFoundCount), 14);
        EXPECT_TRUE(puzzle.waitFor([&] { return !values.mFever.mFeverOn; }, 12));
        // The clock was read when the fever began and must not have moved by its end.
        EXPECT_EQ(values.mTime.mGameTime, left);
        while (int(values.mCounts.mFoundCount) < goal)
            puzzle.findOne();
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); })) << goal;
        EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
        EXPECT_EQ(int(ClsGameRecord::get().recordScore), int(values.mScore.mGameScore));
    }
}

TEST(Scroll, AMissEmptiesTheGaugeUnlessAShieldTakesIt) {
    for (const bool shield : {false, true}) {
        PlayedPuzzle puzzle(scrollRoom);
        GameValues &values = puzzle.scene->values;
        // The bool becomes a number of shields, none or one.
        values.mShieldCount = shield;
        puzzle.findOne();
        const Vec2 spot = puzzle.scene->hotSpots().front();
        puzzle.game.tap(spot);
        // Two finds of 10 each, so there is something to lose.
        EXPECT_EQ(values.mFever.mFeverGauge, 20);
        puzzle.game.tap({798, 470}); // nothing is hidden at the edge
        EXPECT_EQ(values.mFever.mFeverGauge, shield ? 20 : 0);
        EXPECT_EQ(values.mPerfectOn, shield);
    }
}

TEST(Scroll, AHintBringsTheNextDifferenceDown) {
    PlayedPuzzle puzzle(scrollRoom);
    // Nothing is left on the screen, nor comes down to it while the button is pressed.
    puzzle.waitFor([&] {
        // The condition plays as it waits: it clears whatever can be tapped, then looks at how far
        // up the next difference still is.
        while (puzzle.canBePlayed())
            puzzle.findOne();
        const std::vector<Vec2> next = puzzle.scene->hintPoints();
        return !next.empty() && next.front().y > 520;
    });
    puzzle.game.press("HINT");
    const std::vector<Vec2> spots = puzzle.scene->hotSpots();
    ASSERT_EQ(spots.size(), 2u);
    // The hint has pulled it down from above 520 to 450, where it can be tapped. Its two places
    // lie at one height and mirror each other about the middle, x = 400.
    EXPECT_NEAR(spots.front().y, 450, 2);
    EXPECT_EQ(spots.front().y, spots.back().y);
    EXPECT_FLOAT_EQ(spots.front().x + spots.back().x, 800);
}

TEST(Scroll, TheFirstFeverWaitsForItsLesson) {
    PlayedPuzzle puzzle(scrollRoom);
    const Fever &fever = puzzle.scene->values.mFever;
    setFirstTime(11, true);
    for (int find = 0; find < 10; ++find)
        puzzle.findOne();
    const auto isTaught = [] { return ClsPublic::get().getState() == State::GameTutorial; };
    ASSERT_TRUE(puzzle.waitFor(isTaught));
    puzzle.game.seconds(5);
    // Five seconds have passed in the lesson and the fever still has its full time.
    EXPECT_EQ(fever.mFeverLeft, fever.mFeverTime);
    for (int taps = 0; taps < 20 && isTaught(); ++taps)
        puzzle.game.tap({400, 240}).seconds(0.5f);
    puzzle.findOne();
    // Ten finds before the lesson and one after it; the taps that led through the lesson count for
    // nothing.
    EXPECT_EQ(int(puzzle.scene->values.mCounts.mFoundCount), 11);
    EXPECT_TRUE(puzzle.waitFor([&] { return !fever.mFeverOn; }, 12));
}

// Misses shorten it, the last one to nothing.
TEST(Scroll, AFeverMayEndWithAMiss) {
    PlayedPuzzle puzzle(scrollRoom);
    const Fever &fever = puzzle.scene->values.mFever;
    for (int find = 0; find < 10; ++find)
        puzzle.findOne();
    ASSERT_TRUE(puzzle.waitFor([&] { return fever.mFeverLeft > 0; }, 4));
    // So little is left that a single miss uses it up.
    ASSERT_TRUE(puzzle.waitFor([&] { return fever.mFeverLeft < 0.6f; }, 10));
    puzzle.game.tap({798, 470});
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed() && !fever.mFeverOn; }, 4));
    // A miss during a fever costs fever time but doesn't spoil a perfect game.
    EXPECT_TRUE(puzzle.scene->values.mPerfectOn);
}

// The last find may sink out of sight before its mark has been drawn.
TEST(Scroll, IsWonByALastGlimpse) {
    PlayedPuzzle puzzle([] {
        // Called to fill the stage; the room it returns is dropped, and a new one is made once the
        // stage has been changed.
        scrollRoom();
        StageBlock &stage = *ClsPublic::get().mStageGame;
        stage.mScrollStartSpeed = ScrollSpeed::Fastest;
        stage.mMissionGoal = 1;
        // Long enough for the clock not to run out while the loop waits for a suitable piece.
        stage.mLimitTime = 3000;
        return NodePtr(gameScene(GameMode::Scroll, 5));
    });
    while (puzzle.scene->values.mPictureFound == 0) {
        Vec2 spot;
        ASSERT_TRUE(puzzle.waitFor([&] {
            const std::vector<Vec2> spots = puzzle.scene->hotSpots();
            spot = spots.empty() ? Vec2{} : spots.front();
            // A narrow band, so that the 14 steps that follow carry the piece a known way past the
            // place that is tapped. A piece that is too short yields no find, and the loop waits
            // for another.
            return spot.y > 80 && spot.y < 83;
        }));
        puzzle.game.steps(14).tap({spot.x, 81}); // only of a tall one is something left there
    }
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }, 60));
}
