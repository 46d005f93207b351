/*
 * Tests the game of falling tiles, first its rules and then whole games. The rules are called
 * directly: how a finger's way becomes a swipe, how a tile's cut is moved onto a thing in the
 * picture, and how the speed changes. The games run through PlayedPuzzle, where hotSpots gives the
 * start and the end of the swipe that is right at the moment. It is empty when there is nothing to
 * swipe, so it is asked for again before each swipe and checked first.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "puzzle/rules/FallingTiles.h"
#include "puzzle/rules/Tutorials.h"

#include <algorithm>

TEST(FallingTiles, FingersDecideOutsideASmallSquare) {
    // Up to 10 in both directions nothing is decided, and 11 in either one is enough. A finger
    // that goes 30 down and only 3 to the left has swiped left; one that goes straight up has
    // swiped right.
    const struct {
        Vec2 way;
        Swipe swipe;
    } cases[] = {
        {{0, 0}, Swipe::Undecided}, {{-10, 10}, Swipe::Undecided}, {{-11, 0}, Swipe::Left},
        {{11, 0}, Swipe::Right},    {{0, -11}, Swipe::Right},      {{-3, 30}, Swipe::Left},
    };
    for (const auto &c : cases)
        EXPECT_EQ(checkMoved({488, 300}, Vec2{488, 300} + c.way), c.swipe) << c.way.x << " " << c.way.y;
}

TEST(FallingTiles, ShowTheNearestThing) {
    // Left, top, width and height. A tile is 72 wide and as high. From (320, 250) it goes down to
    // 318, where 318 + 72 reaches the thing's lower edge at 390. A thing 80 wide doesn't fit, so
    // its middle at 140 less half a tile gives 104.
    const std::vector<Rect> things{
        {10, 10, 40, 30}, {200, 100, 72, 20}, {350, 350, 40, 40}, {100, 300, 80, 12}};
    const struct {
        Vec2 cut, shows;
    } cases[] = {
        {{0, 0}, {0, 0}},         // it shows one already
        {{60, 60}, {10, 10}},     // just so far that it does
        {{190, 140}, {200, 100}}, // one as wide as the tile
        {{320, 250}, {320, 318}}, // no farther than the picture
        {{90, 260}, {104, 260}},  // of a wider one the middle
    };
    for (const auto &c : cases) {
        const Vec2 place = ontoThing(c.cut, things);
        EXPECT_TRUE(place.x == c.shows.x && place.y == c.shows.y) << place.x << ' ' << place.y;
    }
    // Without things the cut stays where it was.
    EXPECT_EQ(ontoThing({5, 6}, {}).y, 6);
}

TEST(FallingTiles, FallFasterUntilOneIsMissed) {
    // The numbers fit 5 more for a find and 2 more for a second: 60 + 5 + 2 = 67. A find may lift
    // the speed to 140, but the next second brings it back to 135. A miss halves it, though not
    // below the speed at the start: four finds from 10 make 30, and the miss leaves 15, while 60
    // stays 60.
    const struct {
        int stage;
        double ship;
        const char *course; // f a find, m a miss, . a second
        int speed;
    } cases[] = {
        {60, 1, "", 60},    {60, 1, "f.", 67},   {60, 1, "m", 60},  {10, 1, "ffffm", 15}, {133, 1, ".", 135},
        {135, 1, "f", 140}, {135, 1, "f.", 135}, {60, 0.8, "", 41}, {20, 0.5, "", 10},    {10, 1, "ffm", 10},
    };
    for (const auto &c : cases) {
        FallSpeed speed;
        speed.begin(c.stage, c.ship);
        for (const char *now = c.course; *now; ++now)
            *now == 'f' ? speed.find() : *now == 'm' ? speed.miss() : speed.scrollFunc(1);
        EXPECT_EQ(speed.mSpeed, c.speed) << c.stage << " " << c.course;
    }
}

// Over the end of a picture, with as many mistakes as `wrong`.
TEST(Falling, IsWonBySwipes) {
    for (const int wrong : {0, 1}) {
        PlayedPuzzle puzzle(fallingRoom);
        const GameValues &values = puzzle.scene->values;
        for (int swipe = 0; swipe < 60 && values.mGameEndState == GameEnd::Playing; ++swipe) {
            // Waits for the end of the game as well, because after the last swipe it can't be
            // played any more.
            ASSERT_TRUE(puzzle.waitFor(
                [&] { return puzzle.canBePlayed() || values.mGameEndState != GameEnd::Playing; }));
            const std::vector<Vec2> way = puzzle.scene->hotSpots();
            if (!way.empty())
                puzzle.game.drag(way[0], swipe < wrong ? way[0] * 2 - way[1] : way[1], 0.1f);
        }
        EXPECT_EQ(values.mRoundCount, 2);
        EXPECT_EQ(values.mPerfectOn, wrong == 0);
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
        EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
        EXPECT_TRUE(ClsGameRecord::get().recordCleared);
    }
}

TEST(Falling, TilesThatNobodySwipesCostTheGame) {
    PlayedPuzzle puzzle(fallingRoom);
    puzzle.scene->values.mContinueCount = 3;
    // Nobody touches the screen, and with the continues used up the misses alone have to end the
    // game within 90 seconds.
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }, 90));
    EXPECT_FALSE(puzzle.scene->values.mPerfectOn);
    EXPECT_FALSE(ClsGameRecord::get().recordCleared);
}

// Also those who swipe the second tile before they are asked to.
TEST(Falling, TheFirstGameTeachesBothSwipes) {
    for (const bool hurries : {false, true}) {
        PlayedPuzzle puzzle(
            [] {
                fallingRoom();
                // Has to come before the scene is built, which is why the scene of fallingRoom is
                // dropped and another one made.
                setFirstTime(10, true);
                return NodePtr(gameScene(GameMode::Hidden, 5));
            },
            "tuto_preview");
        const GameValues &values = puzzle.scene->values;
        for (int step = 0; step < 60 && !values.mReadyGo; ++step) {
            // The first tile has to go left, the next one right. The count of finds tells which of
            // them is due.
            const float swipe = values.mPictureFound == 0 ? -100 : 100;
            puzzle.game.drag({488, 264}, {488 + swipe, 264}, 0.1f);
            // Who hurries sends the lower tile to the right while the upper one is still being
            // taught. That must neither count as a miss nor stop the lesson.
            puzzle.game.drag({488, 344}, {hurries ? 588 : 488 + swipe, 344}, 0.1f);
            puzzle.game.tap({100, 300}).seconds(1);
        }
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
        EXPECT_EQ(values.mPictureFound, 1);
        EXPECT_TRUE(values.mPerfectOn);
    }
}

// The item resolves all that can be seen, without a mistake. What the picture doesn't need brings nothing.
TEST(Falling, TheFingerSortsWhatIsSeen) {
    // Static, because the function that builds the room captures nothing and can read only what
    // outlives the call. It is set before each puzzle is made.
    static float share; // of tiles that belong to the picture
    const struct {
        float share;
        // Three tiles are in sight and bring 618 together, whether they belong to the picture or
        // not. If just one is wanted, it counts and brings 200, and the two others bring nothing.
        int wanted, found, score;
    } cases[] = {{1, 5, 3, 618}, {1, 1, 1, 200}, {0, 5, 0, 618}};
    for (const auto &c : cases) {
        share = c.share;
        PlayedPuzzle puzzle([] {
            fallingRoom();
            ClsPublic::get().mStageGame->mDiffRatio = share;
            return NodePtr(gameScene(GameMode::Hidden, 5));
        });
        GameValues &values = puzzle.scene->values;
        values.mPictureTotal = c.wanted;
        // Three seconds let the tiles come into sight before the item's button is tapped.
        puzzle.game.seconds(3).tap({502, 33});
        EXPECT_EQ(int(values.mScore.mGameScore), c.score);
        EXPECT_TRUE(values.mPerfectOn);
        EXPECT_EQ(values.mCounts.mModeCount, c.found) << c.share << ' ' << c.wanted;
    }
}
