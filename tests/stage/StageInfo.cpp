/*
 * Plays the popup that introduces a stage before its items are chosen: its texts, the manual, the
 * friends' table and the ways out. look() puts a stage into ClsPublic, a test adds what is special
 * to it, and only then is the layer opened. The popup itself doesn't lead on; it posts a code,
 * which the tests read with lastPosted(). Only the invitation goes through a callback and leaves a
 * wish for the way back.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/Ranking.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "lab/Exhibits.h"
#include "lab/World.h"
#include "stage/GameReadyLayer.h"
#include "stage/SelItemLayer.h"

namespace {

// Fills the world first and then sets the single values, so that these are the ones that hold.
// Goal 20 and limit 90 make the sentence about 20 differences in 90 seconds, which each case
// expects. It is called while a Game exists.
void look(int map, int stage, int gameType, int variant = None) {
    fillWorld(64);
    ClsPublic &state = ClsPublic::get();
    state.mPlayType = map;
    state.mStage = stage;
    state.mGameType = gameType;
    state.mStageValue = variant;
    state.mStageEntry->mMissionType = 0;
    state.mStageEntry->mMissionGoal = 20;
    state.mStageEntry->mLimitTime = 90;
}

TEST(StageInfo, TellsAboutEachStage) {
    const struct {
        // The variant adds the bracket to the mode's name: 0 is "倒影", 1 is "刮除", and None leaves
        // the name alone.
        int map, stage, gameType, variant;
        // The number isn't simply the stage: 40 on the map shows "39", the hidden stage 5 shows
        // "6" and the event's 3 shows "4". Hollo shows mSpecialId, which is 12 here, and the
        // themed worlds show their stars instead.
        const char *mode, *number;
    } cases[] = {
        {PlayType::Map, 40, GameMode::Pair, None, "一般模式", "39"},
        {PlayType::Map, 40, GameMode::Scroll, 0, "捲動模式（倒影）", "39"},
        {PlayType::Map, 40, GameMode::Series, 1, "連續模式（刮除）", "39"},
        {PlayType::Map, 40, GameMode::Zoom, None, "望遠鏡模式", "39"},
        {PlayType::Map, 40, GameMode::Speed, 1, "快速模式（刮除）", "39"},
        {PlayType::Map, 40, GameMode::Match, 0, "配對模式（倒影）", "39"},
        {PlayType::Map, 40, GameMode::Rotate, None, "旋轉模式", "39"},
        {PlayType::Map, 40, GameMode::Same, None, "相同模式", "39"},
        {PlayType::Map, 5, GameMode::Hidden, None, "隱藏模式", "6"},
        {PlayType::Event, 3, GameMode::Pair, None, "一般模式", "4"},
        {PlayType::Hollo, 4, GameMode::Pair, None, "一般模式", "12"},
        {PlayType::Kelpy, 40, GameMode::Pair, None, "一般模式", "7/10"},
        {PlayType::Zambrel, 40, GameMode::Pair, None, "一般模式", "7/10"},
        {PlayType::Tarisa, 40, GameMode::Pair, None, "一般模式", "7/10"},
    };
    for (const auto &c : cases) {
        Game game;
        look(c.map, c.stage, c.gameType, c.variant);
        ClsPublic::get().mSpecial->mSpecialId = 12;
        game.open(create<GameReadyLayer>()).seconds(0.5f);
        for (const char *seen : {c.mode, c.number, "找出20個不一樣的地方（90秒）"})
            EXPECT_TRUE(game.sees(seen)) << seen << " in: " << game.text();
        pressTwice(game, "準備出發").seconds(0.5f);
        EXPECT_EQ(game.lastPosted(), Code::StageChosen);
    }
}

TEST(StageInfo, HasAPageOfTheManual) {
    Game game;
    look(PlayType::Map, 40, GameMode::Rotate);
    game.open(create<GameReadyLayer>()).seconds(0.5f).tap({234, 268}).seconds(0.5f);
    EXPECT_TRUE(game.sees("help_in_rotate")) << game.text();
    // The back key closes only the page of the manual; the stage's popup below must still be
    // there.
    game.back().seconds(0.5f);
    EXPECT_EQ(game.lastPosted(), Code::ExplainClosed);
    EXPECT_TRUE(game.sees("準備出發"));
}

// From the stage or from its items, and back to where he was.
TEST(StageInfo, SendsForFriendsAndWaits) {
    const struct {
        // A function instead of a finished layer, because the layer may be created only after
        // look() has set the stage.
        NodePtr (*scene)();
        int gameType;
        // Compared as a whole, so fields not named here must keep their defaults. A hidden stage
        // has to be marked, or the player would come back to the ordinary stage of the same
        // number.
        MapWish wish;
    } cases[] = {
        {make<GameReadyLayer>, GameMode::Pair, {.to = Code::ToStage, .stage = 40}},
        {make<GameReadyLayer>, GameMode::Hidden, {.to = Code::ToStage, .stage = 40, .hidden = true}},
        {make<SelItemLayer>, GameMode::Pair, {.to = Code::ToItemChoice}},
    };
    for (const auto &c : cases) {
        Game game;
        look(PlayType::Map, 40, c.gameType);
        // A row without a name or a rank, the only one in the table, takes the place of a friend,
        // and a tap on it sends out the invitation.
        const FriendRow nobody = new ClsList("", "", "", false, true, "");
        nobody->setStageRank(None);
        ClsPublic::get().mRanking->mRankTableList = {nobody};
        int invites = 0;
        toInvite = [&invites] { ++invites; };
        game.open(c.scene()).seconds(0.5f).tap({180, 72}).seconds(0.5f);
        EXPECT_EQ(invites, 1);
        EXPECT_EQ(ClsPublic::get().mMap->mWish, c.wish);
    }
}

// Whoever has paid for one more game there is asked before he leaves it.
TEST(StageInfo, AsksBeforeAPaidGameIsLost) {
    Game game;
    look(PlayType::Kelpy, 40, GameMode::Pair);
    ThemedEvent &kelpy = ClsPublic::get().mThemes->kelpy;
    kelpy.paid = 1;
    game.open(create<GameReadyLayer>()).seconds(0.5f).press("close").seconds(0.5f);
    EXPECT_EQ(game.lastPosted(), Code::LeaveKelpy);
    EXPECT_TRUE(game.sees("準備出發"));
    // Changed while the popup is open: the payment must be looked up at each press on "close", not
    // remembered from the opening.
    kelpy.paid = 0;
    game.press("close").seconds(0.5f);
    EXPECT_EQ(game.lastPosted(), Code::StageInfoClosed);
}

TEST(StageInfo, ComparesWithFriendsOrWithAll) {
    Game game;
    look(PlayType::Week, 0, GameMode::Pair);
    ClsProfile &player = ClsProfile::get();
    player.mWeekJoined = 1;
    player.mWeekRank = 7;
    player.mWeekScore = 1234567;
    player.mWeekFriends = 23;
    // Rank 7 of 70 players is the "前10.0％" that is expected after switching to all players.
    player.mWeekPlayers = 70;
    Week &week = *ClsPublic::get().mWeek;
    week.mRankType = 2;
    game.open(create<GameReadyLayer>()).seconds(0.5f);
    EXPECT_TRUE(game.sees("23位好友")) << game.text();
    EXPECT_TRUE(game.sees("1234567")) << game.text();

    game.press(602).seconds(1);
    EXPECT_EQ(game.lastRequest(), Cmd::WeekRankPage);
    EXPECT_EQ(week.mRankType, 1);
    EXPECT_TRUE(game.sees("前10.0％")) << game.text();

    // When the way back to the friends is refused, type and table must both stay with all players,
    // or the heading wouldn't match the rows. The "close" is for the message.
    game.refuse(Cmd::WeekRankPage).press(603).seconds(1).press("close").seconds(0.5f);
    EXPECT_EQ(week.mRankType, 1);
    EXPECT_TRUE(game.sees("前10.0％")) << game.text();
}

} // namespace
