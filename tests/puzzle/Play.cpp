/*
 * Plays whole games by tapping the scene and stepping the clock, then reads the outcome from three
 * places: the live values of the scene, the game record, and the commands that were sent to the
 * server. The values are held by reference, so they follow the game while waitFor and findOne move
 * it on. Several tests replace the mission after the scene has opened, to make a game end early or
 * not at all.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "engine/PictureCosts.h"

TEST(Puzzle, IsWonAndReported) {
    PlayedPuzzle puzzle;
    // findOne waits for something to tap, so the loop carries on over a change of picture.
    for (int find = 0; find < 20; ++find)
        puzzle.findOne();
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
    // Comparing the whole list also catches a result that is reported twice.
    EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::GameResult});
    const ClsGameRecord &record = ClsGameRecord::get();
    EXPECT_TRUE(record.recordCleared);
    EXPECT_EQ(int(record.recordScore), int(puzzle.scene->values.mScore.mGameScore));
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.scene->isRunning(); })) << "still in the game";
}

TEST(Puzzle, AskForNoTimeWhereSomethingWasFound) {
    for (NodePtr (*const room)() : {puzzleRoom, scrollRoom}) {
        PlayedPuzzle puzzle(room);
        const GameValues &values = puzzle.scene->values;
        const Vec2 found = puzzle.scene->hotSpots().front();
        // Two taps without a pause and a third one a little later and beside the spot: none of the
        // repeats may count as a find or as a miss.
        puzzle.game.tap(found).tap(found).seconds(0.3f).tap(found + Vec2{12, 10}); // and on the ring
        EXPECT_EQ(int(values.mCounts.mFoundCount), 1);
        EXPECT_TRUE(values.mPerfectOn);
    }
}

TEST(Puzzle, CountsWhatTheMissionOfAModeAsksFor) {
    const struct {
        NodePtr (*room)();
        int mission;
    } cases[] = {{matchRoom, MissionType::Pairs}, {rotateRoom, MissionType::Turns}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(c.room);
        puzzle.scene->values.mMission = {c.mission, 1};
        // Sixty taps are the limit, so a mode that never gets there fails below instead of looping
        // forever.
        for (int tap = 0; tap < 60 && puzzle.asked.empty(); ++tap) {
            puzzle.findOne();
            puzzle.game.seconds(0.3f);
        }
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); })) << c.mission;
        EXPECT_TRUE(ClsGameRecord::get().recordCleared) << c.mission;
    }
}

// In every mode: the last find is enjoyed, with a finger that hasn't come to rest, and the picture counts.
TEST(Puzzle, AsksForNothingMoreOnAFinishedPicture) {
    for (NodePtr (*const room)() :
         {puzzleRoom, speedRoom, sameRoom, telescopeRoom, seriesRoom, matchRoom, rotateRoom}) {
        PlayedPuzzle puzzle(room);
        const GameValues &values = puzzle.scene->values;
        puzzle.scene->values.mMission = {MissionType::Pictures, 2};
        SCOPED_TRACE(values.gameType);
        for (int tap = 0; tap < 60 && puzzle.asked.empty(); ++tap) {
            puzzle.findOne();
            // True between the last find of a picture and the arrival of the next: after the first
            // picture one is left while mRoundCount is still 1, so 1 == 2 - 1. Once the second is
            // shown, 2 - 2 is 0 and the stray taps stop until that one is finished too.
            if (values.missionLeft() == 2 - values.mRoundCount)
                puzzle.game.tap({410, 90}).tap({790, 470});
            puzzle.game.seconds(0.3f);
        }
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));
        EXPECT_TRUE(ClsGameRecord::get().recordCleared);
        EXPECT_EQ(values.mRoundCount, 2);
        // The stray taps fell on a finished picture and must not have been taken for misses.
        EXPECT_TRUE(values.mPerfectOn);
    }
}

TEST(Puzzle, IsLostAndReported) {
    PlayedPuzzle puzzle;
    puzzle.findOne();
    // The clock has to run out first, which takes longer than the 20 seconds waitFor allows by
    // default.
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.game.sees("bt_buy2"); }, 120)) << "no continue offered";
    puzzle.game.press("bt_x");
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.asked.size() == 2; }));
    EXPECT_EQ(puzzle.asked, (std::vector<int>{Cmd::World, Cmd::GameResult}));
    EXPECT_FALSE(ClsGameRecord::get().recordCleared);
    EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.scene->isRunning(); })) << "still in the game";
}

TEST(Puzzle, MarksWhereTheFingerWas) {
    PlayedPuzzle puzzle;
    for (const bool left : {false, true}) {
        const std::vector<Vec2> spots = puzzle.scene->hotSpots();
        ASSERT_EQ(spots.size(), 2u);
        // The bool serves as an index, so the first find is made at one of the two places and the
        // second at the other.
        const Vec2 finger = spots[size_t(left)];
        puzzle.game.tap(finger);
        const Node *mark = puzzle.scene->field().child(Tag::FoundWithPoints);
        ASSERT_TRUE(mark);
        EXPECT_EQ(mark->position, finger);
        // Time for this mark to go, or the next round might find it under the same tag.
        puzzle.game.seconds(1);
    }
    EXPECT_EQ(puzzle.scene->values.mPictureFound, 2);
}

TEST(Puzzle, ShowsEveryFindBeforeTheNextPicture) {
    PlayedPuzzle puzzle;
    const GameValues &values = puzzle.scene->values;
    while (values.mPictureFound < values.mPictureTotal) {
        puzzle.findOne();
        // The counts must still be those of the finished picture after these steps, since the loop
        // ends by them.
        puzzle.game.steps(12);
    }
    EXPECT_TRUE(puzzle.waitFor([&] { return values.mRoundCount == 2; }));
    EXPECT_FALSE(puzzle.scene->field().child(Tag::FoundWithPoints)) << "left on the new picture";
}

TEST(Puzzle, StandsWhileItIsPaused) {
    PlayedPuzzle puzzle;
    puzzle.game.press("pause");
    const float left = puzzle.scene->values.mTime.mGameTime;
    puzzle.game.seconds(5);
    // Exact equality is meant: the clock may not lose even one step in the five seconds.
    EXPECT_EQ(puzzle.scene->values.mTime.mGameTime, left);
    EXPECT_TRUE(puzzle.scene->hotSpots().empty());
    puzzle.game.press(Tag::GoOn).seconds(3);
    EXPECT_LT(puzzle.scene->values.mTime.mGameTime, left);
    EXPECT_FALSE(puzzle.scene->hotSpots().empty());
}

// A weekly game has up to fifty.
TEST(Puzzle, KeepsNoPlayedPictureInMemory) {
    PlayedPuzzle puzzle(sameRoom);
    // Far more than ten pictures can bring, so the game doesn't end while memory is measured.
    puzzle.scene->values.mMission.mMissionGoal = 99;
    const auto playTo = [&](int picture) {
        while (puzzle.scene->values.mRoundCount < picture)
            puzzle.findOne();
        // Both readings are taken with a picture ready to be played, so they compare like with
        // like.
        puzzle.waitFor([&] { return puzzle.canBePlayed(); });
        return double(cardMemory());
    };
    const double early = playTo(4);
    // Six pictures lie between the readings; if they were kept, their memory would add up here.
    EXPECT_NEAR(playTo(10), early, 6e6); // one picture more or less
}
