/*
 * Follows a game from its last find or its last second to the place it leads to: the count of the
 * remaining time, the report to the server, the offer of a continue, and then map, result or
 * wheel. Each case starts a fresh PlayedPuzzle and writes goal, clock and used continues straight
 * into the scene's values, so that the end comes after a few finds. The functions toMap, toResult
 * and toRoulette are replaced where the destination matters, and only note where the game wanted
 * to go.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"

// Three quick finds without a miss, worked out by hand. On the map two seconds are left: they are counted in
// steps of 0.25 s, 0.253 s, 0.256 s ... up to 0.271 s, which bring 30 30 30 31 31 31 32 32 points.
TEST(Ending, ReportsWhatTheScreenHasShown) {
    // The perfect bonus is a tenth of the sum before it, rounded down: 1500 + 45 + 247 = 1792
    // gives 179, together 1971. In the week's game 1515 gives 151, together 1666, and a tenth more
    // for level 51 makes 1832.
    const struct {
        int playType, weekLevel;
        int base, combo, time, perfect, score;
    } cases[] = {
        {PlayType::Map, 1, 1500, 45, 247, 179, 1971},
        {PlayType::Week, 1, 1500, 15, 0, 151, 1666},  // 500, 505 and 510
        {PlayType::Week, 51, 1500, 15, 0, 151, 1832}, // a tenth more for the level
    };
    for (const auto &c : cases) {
        PlayedPuzzle puzzle;
        GameValues &values = puzzle.scene->values;
        values.playType = c.playType;
        values.mMission.mMissionGoal = 3;
        values.mContinueCount = 3; // no more time to be had
        ClsProfile::get().mWeekLevel = c.weekLevel;
        for (int find = 0; find < 3; ++find)
            puzzle.findOne();
        // The map's game ends by its goal of three finds. The week's game is ended by the clock,
        // which must not run out before the third find.
        if (c.playType == PlayType::Week)
            values.mTime.mGameTime = 0;
        EXPECT_TRUE(puzzle.waitFor([&] { return values.mGameEndState == GameEnd::Decided; }));
        // Has to be set between the decision and the count: earlier the clock would still run,
        // later some of the time would already have been turned into points.
        if (c.playType == PlayType::Map)
            values.mTime.mGameTime = 2;
        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }));

        const ClsGameRecord &record = ClsGameRecord::get();
        EXPECT_EQ(puzzle.game.text(Tag::Score), std::to_string(c.score));
        EXPECT_EQ(int(record.recordScore), c.score);
        EXPECT_EQ(int(record.recordBaseScore), c.base);
        EXPECT_EQ(int(record.recordComboScore), c.combo);
        EXPECT_EQ(int(record.recordBonusScore), c.time);
        EXPECT_EQ(int(values.mScore.mPerfectBonus), c.perfect);
        // The first find starts the chain and doesn't count, so three finds make a combo of 2.
        EXPECT_EQ(int(record.recordMaxCombo), 2);

        EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.scene->isRunning(); }));
        // The test's own hold on the scene has to go before leftovers are looked for. `values`
        // refers into the scene and must not be used from here on.
        puzzle.scene = nullptr;
        puzzle.game.steps(2);
        EXPECT_EQ(puzzle.game.leftovers(), std::vector<std::string>{});
    }
}

TEST(Ending, SendsARefusedReportAgain) {
    // Sending again asks for the result a second time and leads on to it. Giving up leaves it at
    // one request and leads to the map.
    const struct {
        const char *choice;
        std::vector<int> asked;
        std::string leadsTo;
    } cases[] = {{"bt_ok", {Cmd::GameResult, Cmd::GameResult}, "result"}, {"bt_x", {Cmd::GameResult}, "map"}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle;
        std::string place;
        toMap = [&] { place = "map"; };
        toResult = [&] { place = "result"; };
        // Only the first request is refused, so the second attempt gets through.
        puzzle.refusals = 1;
        puzzle.scene->values.mMission.mMissionGoal = 1;
        puzzle.findOne();
        puzzle.waitFor([&] { return puzzle.game.sees(c.choice); });
        puzzle.game.press(c.choice);
        EXPECT_TRUE(puzzle.waitFor([&] { return !place.empty(); }));
        EXPECT_EQ(place, c.leadsTo);
        EXPECT_EQ(puzzle.asked, c.asked);
    }
}

TEST(Ending, AContinueLeadsOnFromAPictureFinishedInTheLastSecond) {
    for (NodePtr (*const room)() : {puzzleRoom, speedRoom, sameRoom, telescopeRoom, matchRoom, rotateRoom}) {
        PlayedPuzzle puzzle(room);
        GameValues &values = puzzle.scene->values;
        SCOPED_TRACE(values.gameType);
        const int picture = values.mRoundCount;
        while (values.mPictureFound < values.mPictureTotal) {
            // The clock is cut just before the last find: the picture is completed, but time runs
            // out before the next one can be played. The continue then has to bring the next
            // picture, not the finished one.
            if (values.mPictureFound == values.mPictureTotal - 1)
                values.mTime.mGameTime = 0.2f;
            puzzle.findOne();
        }
        ASSERT_TRUE(puzzle.waitFor([&] { return puzzle.game.sees("bt_buy2"); }));
        puzzle.game.press("bt_buy2");
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
        EXPECT_EQ(values.mRoundCount, picture + 1);
    }
}

// The puzzle wheel has pieces of the hidden stage's picture until that is complete.
TEST(Ending, LeadsWhereTheGameHasEnded) {
    constexpr int Stage = 1;
    const struct {
        NodePtr (*room)();
        bool won, complete;
        const char *place;
    } cases[] = {{fallingRoom, true, false, "wheel"},
                 {fallingRoom, true, true, "result"},
                 {fallingRoom, false, true, "lost"},
                 {puzzleRoom, true, false, "result"},
                 {puzzleRoom, false, false, "lost"}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(c.room);
        std::string place;
        // A lost game and a game that was left both go to the map. Only the state tells them
        // apart.
        toMap = [&] { place = ClsPublic::get().getState() == State::Failed ? "lost" : "map"; };
        toResult = [&] { place = "result"; };
        toRoulette = [&] { place = "wheel"; };
        ClsGameRecord::get().recordStage = Stage;
        ClsPublic::get().mMap->mHiddenStagePlayed[Stage] = true;
        ClsPublic::get().mGallery->mGalleryPiece[0][Stage].fill(c.complete);
        GameValues &values = puzzle.scene->values;
        // With three continues used none is offered, and a game without time is lost at once.
        values.mContinueCount = 3;
        // A single find is enough for a goal of 0, but the goal alone doesn't win: the cases
        // without a find are still lost.
        values.mMission.mMissionGoal = 0;
        const std::vector<Vec2> spots = puzzle.scene->hotSpots();
        if (!c.won)
            values.mTime.mGameTime = 0;
        else if (c.room == fallingRoom)
            puzzle.game.drag(spots[0], spots[1], 0.1f);
        else
            puzzle.game.tap(spots[0]);
        EXPECT_TRUE(puzzle.waitFor([&] { return !place.empty(); }));
        EXPECT_EQ(place, c.place);
    }
}

TEST(Ending, ATapDuringTheTitlesSkipsTheCount) {
    for (const bool taps : {false, true}) {
        PlayedPuzzle puzzle;
        const GameValues &values = puzzle.scene->values;
        puzzle.scene->values.mMission.mMissionGoal = 1;
        puzzle.findOne();
        puzzle.waitFor([&] { return values.mGameEndState == GameEnd::Decided; });
        if (taps)
            puzzle.game.tap({400, 280});
        EXPECT_TRUE(puzzle.waitFor([&] { return values.mTimeBonusStarted; }));
        puzzle.game.steps(2);
        // Two steps of the ordinary count leave more than a second on the clock. After a tap the
        // rest has been counted in one go.
        EXPECT_EQ(values.mTime.mGameTime <= 1, taps);
    }
}

// Where something was hidden, the player first sees what he has missed.
TEST(Ending, OffersAContinueAtOnceWhereNothingWasHidden) {
    const struct {
        NodePtr (*room)();
        bool atOnce;
    } cases[] = {{puzzleRoom, false}, {telescopeRoom, false}, {matchRoom, true}, {rotateRoom, true}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(c.room);
        puzzle.scene->values.mTime.mGameTime = 0;
        const auto isOffered = [&] { return puzzle.game.sees("bt_buy2"); };
        // The first wait tells apart who has to look at the missed places. The second gives those
        // three seconds more, and returns at once where the offer is already there.
        EXPECT_EQ(puzzle.waitFor(isOffered, 3), c.atOnce);
        EXPECT_TRUE(puzzle.waitFor(isOffered, 3));
    }
}
