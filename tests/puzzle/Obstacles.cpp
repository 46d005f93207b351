/*
 * Tests what gets in the way of the search: whales and crabs that are tapped away, candle and
 * spotlight that darken the pictures, and foil that is rubbed off. The tests look at how each one
 * goes, by taps, by time or with the end of the game, and what it leaves behind: points, counts
 * and the usual music. A common rule runs through them: dealing with an obstacle is never a miss,
 * so mPerfectOn has to stay true.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsSound.h"
#include "core/words/Game.h"

TEST(Obstacles, AreDrivenOffByTaps) {
    const struct {
        NodePtr (*room)();
        const char *creature;
        int creatures, tapsForEach;
    } cases[] = {{whaleRoom, "whale", 3, 5}, {crabRoom, "crab", 1, 10}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(c.room, c.creature);
        puzzle.game.seconds(2);
        const GameValues &values = puzzle.scene->values;
        // The creature is looked up again before each tap because it moves or another one takes
        // its place. It has to be there up to the very last tap, so none may go too early.
        for (int tap = 0; tap < c.creatures * c.tapsForEach; ++tap) {
            ASSERT_TRUE(puzzle.game.sees(c.creature)) << c.creature << " after tap " << tap;
            puzzle.game.tap(puzzle.game.find(c.creature).middle()).seconds(0.6f);
        }
        EXPECT_FALSE(puzzle.game.sees(c.creature));
        EXPECT_EQ(values.mWhaleTouchCount + values.mCrabTouchCount, c.creatures);
        // Each creature brings 20 points: three whales 60, one crab 20.
        EXPECT_EQ(int(values.mScore.mGameScore), c.creatures * 20);
        EXPECT_TRUE(values.mPerfectOn) << "a tap on a " << c.creature << " has reached the picture";
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.game.sees(c.creature); }, 6)) << "no more comes";
    }
}

TEST(Obstacles, GoWhenTheirTimeIsUp) {
    const struct {
        NodePtr (*room)();
        const char *what;
        bool darkensPictures;
    } cases[] = {{whaleRoom, "whale", false},
                 {crabRoom, "crab", false},
                 {candleRoom, "ob_candle_dark3", true},
                 {spotlightRoom, "ob_candle_dark6", true}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(c.room, c.what);
        // Steps are counted from here, so the time taken by the find belongs to the 30 seconds as
        // well.
        const int since = puzzle.game.stepsTaken();
        puzzle.findOne();
        EXPECT_TRUE(puzzle.scene->values.mPerfectOn) << c.what;
        if (c.darkensPictures) { // a whale may have been in the way
            EXPECT_EQ(puzzle.scene->values.mPictureFound, 1) << c.what;
        }
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.game.sees(c.what); }, 40)) << c.what;
        const float seconds = float(puzzle.game.stepsTaken() - since) / StepsPerSecond;
        EXPECT_NEAR(seconds, 30, 4) << c.what;
        EXPECT_EQ(ClsSound::get().mCurrentMusic, Music::Game) << c.what;
    }
}

TEST(Obstacles, CandleIsDraggedAbout) {
    PlayedPuzzle puzzle(candleRoom, "candle");
    // Looks the candle up each time, so a drag starts where the one before has ended.
    const auto place = [&] { return puzzle.game.find("candle").node->position; };
    const struct {
        // From (400, 280) the first drag goes only 15 across and 10 down and moves nothing. The
        // last one asks for a height of 20 and is held at 80.
        Vec2 to, lands;
    } cases[] = {{{415, 290}, {400, 280}}, // hardly moved: only touched
                 {{200, 300}, {200, 300}},
                 {{650, 20}, {650, 80}}}; // not off the pictures
    for (const auto &c : cases) {
        puzzle.game.drag(place(), c.to);
        EXPECT_EQ(place(), c.lands) << c.to.x;
    }
    EXPECT_TRUE(puzzle.scene->values.mPerfectOn);
}

TEST(Obstacles, WinAGameByTheirPoints) {
    PlayedPuzzle puzzle(crabRoom, "crab");
    // One crab brings exactly the 20 points wanted, so the game has to be won without a single
    // find.
    puzzle.scene->values.mMission = {MissionType::Score, 20};
    for (int tap = 0; tap < 10; ++tap)
        puzzle.game.tap(puzzle.game.find("crab").middle()).seconds(0.6f);
    EXPECT_FALSE(puzzle.game.sees("crab"));
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
    EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
}

TEST(Obstacles, GoWhenTheGameIsOver) {
    PlayedPuzzle puzzle(spotlightRoom, "ob_candle_dark6");
    puzzle.scene->values.mTime.mGameTime = 0;
    // The darkness goes at once with the end of the game, not after its own 30 seconds.
    puzzle.game.steps(2);
    EXPECT_FALSE(puzzle.game.sees("ob_candle_dark6"));
    EXPECT_EQ(ClsSound::get().mCurrentMusic, Music::Game);
}

TEST(Foil, HasToBeRubbedOffFirst) {
    PlayedPuzzle puzzle(foilRoom);
    const GameValues &values = puzzle.scene->values;
    const std::vector<Vec2> spots = puzzle.scene->hotSpots(); // on the right picture, and on the left
    // Tells by the count of finds whether the tap has reached a thing, so a tap that foil has
    // stopped gives false without being a miss.
    const auto tapFinds = [&](Vec2 point) {
        const int before = values.mPictureFound;
        puzzle.game.tap(point);
        return values.mPictureFound > before;
    };
    EXPECT_FALSE(tapFinds(spots[0]));
    puzzle.game.drag(spots[0], spots[0] + Vec2{15, 0});
    EXPECT_FALSE(tapFinds(spots[0])) << "a short move has rubbed";
    // A stroke of 120 right across the place, long enough to rub where the 15 before were not.
    puzzle.game.drag(spots[0] - Vec2{60, 0}, spots[0] + Vec2{60, 0}, 0.1f);
    EXPECT_EQ(puzzle.game.sounds().back(), "sound/22_se24_curtain_02.mp3");
    // What has been rubbed off must still be open after a pause.
    puzzle.game.press("pause").press(Tag::GoOn).seconds(1);
    EXPECT_TRUE(tapFinds(spots[0]));
    EXPECT_TRUE(values.mPerfectOn) << "a tap on foil was a miss";

    // The left picture lies open. The next pair has new foil.
    for (int find = 1; find < values.mPictureTotal; ++find)
        EXPECT_TRUE(tapFinds(puzzle.scene->hotSpots()[1]));
    // A count of 0 shows that the next pair has come, since the old one was complete.
    puzzle.waitFor([&] { return puzzle.canBePlayed() && values.mPictureFound == 0; });
    EXPECT_FALSE(tapFinds(puzzle.scene->hotSpots()[0]));
}
