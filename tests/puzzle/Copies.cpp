/*
 * Checks how the telescope picks its views, and how games with one thing to find in each picture
 * are won, slowed by mistakes and taught. The first two tests call the picking functions on
 * pictures painted by hand. The others play through PlayedPuzzle: they take the place to tap from
 * the scene, tap it, and compare the scene's live values, the requests sent and the record. The
 * place is asked for again in each round, because a new picture has a new one.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/words/Game.h"
#include "puzzle/rules/Details.h"
#include "puzzle/rules/Tutorials.h"

// The telescope and the four copies: one thing to find in each picture.

TEST(Telescope, ShowsNoPlainParts) {
    // A step between colours has to be large enough: 76 counts nothing, 77 does. The line at
    // column 50 gives 239 edges; at 65 less of it lies in the glass and 159 are left.
    const struct {
        int edge; // the column where another colour begins
        uint8_t difference;
        int edges;
    } cases[] = {
        {50, 0, 0},     {50, 76, 0},  {50, 77, 239},
        {65, 200, 159}, {28, 200, 0}, {72, 200, 0}, // beside the glass
    };
    for (const auto &c : cases) {
        Image picture{.width = 400, .height = 400, .pixels = std::vector<uint8_t>(400 * 400 * 4, 0)};
        for (size_t pixel = 0; pixel < 400 * 400; ++pixel)
            if (int(pixel % 400) >= c.edge)
                picture.pixels[pixel * 4] = c.difference;
        EXPECT_EQ(edgesIn(picture, 0, 0), c.edges) << c.edge << ' ' << int(c.difference);
    }
}

// Above nothing, below many things.
TEST(Telescope, LooksWhereSomethingIsToBeSeenAndNeverTwice) {
    Image picture{.width = 400, .height = 400, .pixels = std::vector<uint8_t>(400 * 400 * 4, 0)};
    // Only the lower half gets stripes, each five pixels wide. A row of 400 holds 80 of them, an
    // even number, so every row starts with the same colour and the stripes stand upright.
    for (size_t pixel = 200 * 400; pixel < 400 * 400; ++pixel)
        picture.pixels[pixel * 4] = pixel / 5 % 2 ? 200 : 0;
    std::vector<Vec2> before;
    for (int view = 0; view < 8; ++view) {
        const Vec2 corner = chooseDetail(picture, drawDetails(), before);
        ASSERT_TRUE(corner.x >= 0 && corner.x < 300 && corner.y >= 0 && corner.y < 300);
        EXPECT_GE(edgesIn(picture, int(corner.x), int(corner.y)), 1200) << view;
        // A distance of 50 in one direction is enough, so two views may share a column or a row.
        for (const Vec2 other : before)
            EXPECT_GE(std::max(std::abs(corner.x - other.x), std::abs(corner.y - other.y)), 50) << view;
        before.push_back(corner);
    }
}

TEST(OneToFind, IsFoundAgainAndAgainUntilTheGameIsWon) {
    for (NodePtr (*const room)() : {telescopeRoom, sameRoom}) {
        PlayedPuzzle puzzle(room);
        for (int find = 0; find < 20; ++find) {
            puzzle.waitFor([&] { return puzzle.canBePlayed(); });
            const Vec2 place = puzzle.scene->hotSpots().front();
            puzzle.game.tap(place).tap(place); // the second tap costs nothing
        }
        EXPECT_TRUE(puzzle.scene->values.mPerfectOn);
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
        EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
        EXPECT_TRUE(ClsGameRecord::get().recordCleared);
        EXPECT_GT(ClsGameRecord::get().recordRemainTime, 0);
    }
}

TEST(OneToFind, AWrongPlaceCostsTimeAndTheLargeSideNothing) {
    for (NodePtr (*const room)() : {telescopeRoom, sameRoom}) {
        const struct {
            bool large;
            int lost;
        } cases[] = {{true, 0}, {false, 15}};
        for (const auto &c : cases) {
            PlayedPuzzle puzzle(room);
            const Vec2 right = puzzle.scene->hintPoints().front();
            // Lies on the far side in both directions, so it can't touch the right place by
            // chance: for a right place at (500, 200) it is (790, 470).
            const Vec2 wrong{right.x < 600 ? 790.f : 410.f, right.y < 280 ? 470.f : 100.f};
            const float before = puzzle.scene->values.mTime.mGameTime;
            puzzle.game.tap(c.large ? Vec2{200, 280} : wrong).steps(5);
            // Half a second of tolerance takes in the five steps during which the clock may run.
            EXPECT_NEAR(before - puzzle.scene->values.mTime.mGameTime, float(c.lost), 0.5f);
            EXPECT_EQ(puzzle.scene->values.mPictureFound, 0);
        }
    }
}

// Who doesn't find the telescope's place in time loses half a miss, and gets another picture.
TEST(Telescope, ClosesOnThoseWhoAreLate) {
    PlayedPuzzle puzzle(telescopeRoom);
    const GameValues &values = puzzle.scene->values;
    const int picture = values.mRoundCount;
    const float before = values.mTime.mGameTime;
    EXPECT_TRUE(puzzle.waitFor([&] { return values.mRoundCount > picture; }, 6));
    // The 7 is half of the 15 seconds that a miss costs, in whole seconds. The rest is the time
    // spent waiting.
    EXPECT_NEAR(before - values.mTime.mGameTime, 7 + 4.4f, 0.6f);
}

TEST(Telescope, IsExplainedToThoseWhoMeetItFirst) {
    constexpr int Lesson = 4;
    PlayedPuzzle puzzle(
        [] {
            // The scene returned here is dropped. The one to be played is built below, once the
            // lesson is marked as new.
            telescopeRoom();
            setFirstTime(Lesson, true);
            return NodePtr(gameScene(GameMode::Zoom, 20));
        },
        "望遠鏡");
    EXPECT_EQ(ClsPublic::get().getState(), State::GameTutorial);
    // The lesson goes on by taps, on the place it points to or else on the middle. The limit of 40
    // ends the test if the lesson never does.
    for (int tap = 0; tap < 40 && ClsPublic::get().getState() == State::GameTutorial; ++tap) {
        const std::vector<Vec2> places = puzzle.scene->hintPoints();
        puzzle.game.tap(places.empty() ? Vec2{400, 280} : places.front()).seconds(0.7f);
    }
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    EXPECT_EQ(ClsPublic::get().getState(), State::Play);
}
