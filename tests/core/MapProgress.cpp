/*
 * Checks the rules by which a player's progress changes: pages of the map open, won games are
 * booked and shells grow back. The tests set the shared state directly, call one of its methods
 * and compare the fields. The shell tests also replace the wall clock and the server client, so
 * that time stands still or moves by hand and requests can be counted. Both are put back at the
 * end.
 */
#include "core/state/MapProgress.h"
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Restart.h"
#include "core/Server.h"
#include "core/state/Gallery.h"
#include "core/words/Map.h"
#include "engine/Clock.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// Counts the flags themselves, not mBlockOpenCount.
int openPages() {
    return int(std::ranges::count(ClsPublic::get().mMap->mBlockOpen, true));
}

} // namespace

TEST(MapProgress, OpensTwoPagesWhereTheShipComesToAClosedOne) {
    // A page has 9 stages, counted from 0. Stage 18 is on the third page, so with 2 open the third
    // and fourth open together. Stage 513 is on page 58, the last one, so there only one is left
    // to open.
    const struct {
        int reached, open; // before
        int reachedAfter, openAfter, pictures;
    } cases[] = {
        {0, 2, 1, 2, 1},        {17, 2, 18, 4, 2},      {26, 2, 27, 4, 2},      // page 3 is closed
        {26, 4, 27, 4, 2},      {520, 58, 521, 58, 29}, {521, 58, 522, 58, 30}, // the end of the map
        {512, 57, 513, 58, 29},
    };
    for (const auto &c : cases) {
        forgetSharedState();
        ClsPublic &state = ClsPublic::get();
        state.initMap();
        state.mReachedStage = c.reached;
        state.mMap->mBlockOpenCount = c.open;
        state.mMap->mBlockOpen.fillFirst(c.open, true);
        // The flags have to agree with the count set above. A game that isn't won then leaves the
        // ship where it is.
        state.calcMap(c.reached, false);
        EXPECT_EQ(state.mReachedStage, c.reached);

        state.calcMap(c.reached, true);
        state.calcMap(c.reached, true); // once is enough
        EXPECT_EQ(state.mReachedStage, c.reachedAfter) << c.reached;
        EXPECT_EQ(openPages(), c.openAfter) << c.reached;
        EXPECT_EQ(state.mMap->mBlockOpenNew, c.openAfter > c.open) << c.reached;
        // One picture for each 18 stages begun: 521 / 18 is 28, which makes 29 pictures, and 522 /
        // 18 is 29, which makes 30.
        EXPECT_EQ(std::ranges::count(state.mGallery->mGalleryOpen[1], true), c.pictures) << c.reached;
    }
}

// The same player finds the sea as he has left it, another one his own. Nothing is new in it.
TEST(MapProgress, BeginsAnewWithEachLogin) {
    forgetSharedState();
    ClsPublic &state = ClsPublic::get();
    // Stage 60 is on the seventh page, and pages open in twos, so 8 are open. The shared state
    // isn't forgotten between the rows, so initMap() itself has to close the pages of the player
    // before.
    for (const auto &[reached, pages] : {std::pair{60, 8}, {60, 8}, {3, 2}}) {
        state.initMap();
        state.mReachedStage = reached;
        state.openReachedPages();
        EXPECT_EQ(openPages(), pages) << reached;
        EXPECT_FALSE(state.mMap->mBlockOpenNew) << reached;
    }
}

TEST(MapProgress, BooksAWonGame) {
    // A first win on the map changes score, stars and type. A repeated one changes the score only,
    // even with more stars. A lost game or another kind of play changes none of them, and a hidden
    // game writes just the hidden stars.
    const struct {
        int playType, gameMode;
        bool cleared, before;
        int score, stars, type; // as the map has them then
    } cases[] = {
        {PlayType::Map, GameMode::Same, true, false, 900, 3, GameMode::Same},
        {PlayType::Map, GameMode::Same, true, true, 900, 1, GameMode::Pair}, // again: the score counts
        {PlayType::Map, GameMode::Same, false, false, 50, 1, GameMode::Pair},
        {PlayType::Week, GameMode::Pair, true, false, 50, 1, GameMode::Pair},
        {PlayType::Map, GameMode::Hidden, true, false, 50, 1, GameMode::Pair},
    };
    for (const auto &c : cases) {
        forgetSharedState();
        ClsPublic &state = ClsPublic::get();
        MapProgress &map = *state.mMap;
        constexpr int Stage = 57;
        map.mStageClear[Stage] = c.before;
        map.mStageScore[Stage] = 50;
        map.mStageStar[Stage] = 1;
        state.mPlayType = c.playType;
        ClsGameRecord &record = ClsGameRecord::get();
        record.recordCleared = c.cleared;
        record.recordScore = 900;
        record.recordStars = 3;

        state.processStageData(Stage, c.gameMode);
        // One past the last index, so nothing may be written for it.
        state.processStageData(MapStages, c.gameMode); // there is no such stage
        EXPECT_EQ(map.mStageScore[Stage], c.score);
        EXPECT_EQ(map.mStageStar[Stage], c.stars);
        EXPECT_EQ(map.mStageType[Stage], c.type);
        EXPECT_EQ(map.mHiddenStar[Stage], c.gameMode == GameMode::Hidden ? 3 : 0);
    }
}

TEST(Shells, GrowBackWhileThePlayerIsAway) {
    constexpr int64_t Period = 600'000, Now = 1'777'428'000'000;
    constexpr double Never = 1e6; // five stay five
    // Whole periods become shells and the rest goes on counting: 2 shells and 2.25 periods make 4,
    // with 0.25 already gone for the next. At five the timer stops and the rest is dropped.
    const struct {
        int held;
        double away; // in periods
        int64_t period;
        int heldAfter;
        double ago; // since when the next one grows
        bool synced;
    } cases[] = {
        {2, 3.5, Period, 5, Never, true}, {2, 2.25, Period, 4, 0.25, true},
        {4, 0.9, Period, 4, 0.9, false},  {0, 1000, Period, 5, Never, true},
        {5, 7, Period, 5, 7, false},      {2, 3, 0, 2, 3, false}, // the server has not said how long it takes
        {2, -4, Period, 2, -4, false},                            // the clock was put back
    };
    setWallClock([] { return Now; });
    for (const auto &c : cases) {
        forgetSharedState();
        int synced = 0;
        setServerClient([&](int command, auto, const About &) { synced += command == Cmd::SyncShells; });
        ClsPublic &state = ClsPublic::get();
        ClsProfile::get().mConchRegenTime = c.period;
        state.mConchCount = c.held;
        state.mConchTimerOn = true;
        state.mConchTimerStart = Now - int64_t(c.away * Period);
        state.checkConchMake();
        EXPECT_EQ(state.mConchCount, c.heldAfter) << c.held << " " << c.away;
        const bool grows = c.ago != Never;
        EXPECT_EQ(state.mConchTimerOn, grows) << c.held << " " << c.away;
        // A stopped timer has to be set back to 0 as well.
        EXPECT_EQ(state.mConchTimerStart, grows ? Now - int64_t(c.ago * Period) : 0)
            << c.held << " " << c.away;
        // Compared with a bool, so exactly one request or none: three shells grown at once are
        // still reported together.
        EXPECT_EQ(synced, c.synced) << c.held << " " << c.away;
    }
    // The client refers to a counter that no longer exists, so it has to go.
    setServerClient({});
    setWallClock({});
}

TEST(Shells, GrowOneByOneBeforeThePlayersEyes) {
    constexpr int64_t Period = 600'000;
    int64_t now = 1'777'428'000'000;
    // Holds now by reference, so the loop below moves the clock.
    setWallClock([&] { return now; });
    forgetSharedState();
    int synced = 0;
    setServerClient([&](int, auto, const About &) { ++synced; });
    ClsPublic &state = ClsPublic::get();
    ClsProfile::get().mConchRegenTime = Period;
    state.mConchCount = 5;
    // Taking two from a full five also starts the timer, with a whole period to go.
    state.calcConch(-2);
    std::string seen;
    for (int minute = 0; minute < 30; ++minute, now += 60'000) {
        // Looks before the minute is added, so the first look finds all 10 minutes left and the
        // one at minute 10 finds the fourth shell.
        state.checkConchAutoMake();
        if (minute % 5 == 0)
            seen +=
                std::to_string(state.mConchCount) + ":" + std::to_string(state.mConchTimeLeft / 60'000) + " ";
    }
    EXPECT_EQ(seen, "3:10 3:5 4:10 4:5 5:0 5:0 ");
    // One request for each shell, since here they grow at different times.
    EXPECT_EQ(synced, 2);
    EXPECT_FALSE(state.mConchTimerOn);
    setServerClient({});
    setWallClock({});
}
