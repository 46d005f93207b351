/*
 * Plays through the result screen that follows a race of the week: where its buttons lead, what
 * its gauge shows and in which order its popups come. A fixture prepares world, profile and score
 * and counts the returns to the map. Tests adjust the singletons after building the fixture and
 * before opening the screen, as the fixture would overwrite earlier changes.
 */
#include "tests/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Week.h"
#include "lab/World.h"
#include "weekrank/WeekRankGameResult.h"

namespace {

// A game of the race has just ended.
class Raced {
public:
    // Level and experience equal their previous values, so by default nothing was gained. The game
    // member already exists when this body runs.
    Raced() {
        fillWorld(60);
        ClsPublic::get().mPlayType = PlayType::Week;
        ClsGameRecord::get().recordScore = 14520;
        ClsProfile &player = ClsProfile::get();
        player.mWeekLevel = player.mWeekLevelPrev = 11;
        player.mWeekExp = player.mWeekExpPrev = 150;
        player.mWeekScore = 14520;
        player.mWeekFriendRank = 3;
        // Captures this object, so the newest fixture receives the calls, even while an older one
        // is still alive.
        toMap = [this] { ++maps; };
    }

    Game &open() { return game.open(create<WeekRankGameResult>()).seconds(1); }

    Game game;
    int maps = 0;
};

TEST(WeekResult, LeadsWhereThePlayerWants) {
    constexpr int Runs = 1, Counted = 2;
    const struct {
        const char *way;
        // With Runs the button decides the wish; with Counted the tested ways end at the notice
        // and the play type falls back to Map.
        int rankMode, modeOpen, wish, worldAfter;
    } cases[] = {
        {"看排名", Runs, 1, Code::ToWeekStage, PlayType::Week},
        {"再玩一次", Runs, 1, Code::ToItemChoice, PlayType::Week},
        {"再玩一次", Runs, 0, Code::ToWeekStage, PlayType::Week}, // closed meanwhile
        {"close", Runs, 1, Code::ToMap, PlayType::Week},
        {"back", Runs, 1, Code::ToMap, PlayType::Week},
        {"再玩一次", Counted, 1, Code::ToWeekNotice, PlayType::Map},
        {"back", Counted, 1, Code::ToWeekNotice, PlayType::Map},
    };
    for (const auto &c : cases) {
        Raced raced;
        Week &week = *ClsPublic::get().mWeek;
        week.mShowRankMode = c.rankMode;
        week.mPlayTypes[week.mWeekGameKind] = c.modeOpen;
        // First round: with the week's data refused, the press must not reach the map, and the
        // message has to be confirmed.
        raced.game.refuse(Cmd::WeekMain);
        raced.open().press(c.way).settle(1);
        EXPECT_EQ(raced.maps, 0) << c.way;
        raced.game.press("確認").settle(1); // of the refusal

        // Second round, without the refusal: a new fixture resets the world and takes over the map
        // callback, so its own count must become 1.
        Raced again;
        ClsPublic::get().mWeek->mShowRankMode = c.rankMode;
        ClsPublic::get().mWeek->mPlayTypes[0] = c.modeOpen;
        again.open().press(c.way).settle(1);
        EXPECT_EQ(again.maps, 1) << c.way;
        EXPECT_EQ(ClsPublic::get().mMap->mWish.to, c.wish) << c.way;
        EXPECT_EQ(ClsPublic::get().mPlayType, c.worldAfter) << c.way;
    }
}

TEST(WeekResult, FillsItsGaugeWhateverWasGained) {
    const struct {
        // The percentages fit 330 points for level 11 and 350 for level 12: 150 / 330 is 45.45%,
        // and 35 / 350 is 10.00%. At level 999 the gauge stays just short of full.
        int levelBefore, expBefore, level, exp;
        const char *seen;
    } cases[] = {
        {11, 150, 11, 150, "45.45%"}, // nothing
        {11, 150, 11, 151, "45.76%"},
        {11, 300, 12, 35, "10.00%"},
        {999, 0, 999, 99'999, "99.99%"}, // there is no higher one
    };
    for (const auto &c : cases) {
        Raced raced;
        ClsProfile &player = ClsProfile::get();
        player.mWeekLevelPrev = c.levelBefore;
        player.mWeekExpPrev = c.expBefore;
        player.mWeekLevel = c.level;
        player.mWeekExp = c.exp;
        raced.open();
        EXPECT_TRUE(raced.game.sees(c.seen)) << c.seen << " in: " << raced.game.text();
        // Whatever the gauge did, the screen must still close, and lead to the map once.
        raced.game.press("close").settle(1);
        EXPECT_EQ(raced.maps, 1);
    }
}

TEST(WeekResult, CelebratesOneThingAfterAnother) {
    Raced raced;
    ClsProfile &player = ClsProfile::get();
    player.mWeekBestFlag = player.mWeekLevelUp = 1;
    Week &week = *ClsPublic::get().mWeek;
    week.mRankUp = 1;
    // The overtaken friend is taken from the player's own list, so the message below can be
    // checked against the same id.
    week.mRankUpUserId = player.mFriendList[3]->getUserId();
    raced.open();
    const struct {
        const char *title, *way;
    } popups[] = {{"刷新最高分", "太棒了"}, {"等級提升", "確認"}, {"排名上升", "向好友炫耀"}};
    // The order of the rows matters: a title must be on screen before its button is pressed, and
    // that press brings up the next one.
    for (const auto &popup : popups) {
        EXPECT_TRUE(raced.game.sees(popup.title)) << popup.title << " in: " << raced.game.text();
        raced.game.press(popup.way).seconds(0.5f);
    }
    raced.game.press("確認").seconds(2); // yes, tell him
    EXPECT_EQ(raced.game.lastRequest(), Cmd::MessageCoins);
    EXPECT_EQ(ClsMsg::get().msgTemplateId, "3366");
    EXPECT_EQ(ClsMsg::get().msgUserId, player.mFriendList[3]->getUserId());
    raced.game.press("確認").seconds(1); // it has arrived
    // After the last popup the ordinary buttons must work again.
    raced.game.press("看排名").settle(1);
    EXPECT_EQ(raced.maps, 1);
}

} // namespace
