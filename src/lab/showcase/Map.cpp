#include "core/words/Map.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/FirstSteps.h"
#include "core/state/MapProgress.h"
#include "core/state/Rewards.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "engine/Chance.h"
#include "lab/Exhibits.h"
#include "lab/MapWith.h"
#include "lab/Showcase.h"
#include "lab/StandInServer.h"
#include "lab/World.h"
#include "map/Race.h"

namespace {

// The lambda captures by value, so it keeps its own `world` and `about` after this function has
// returned.
NodePtr themed(int world, Themed about) {
    return mapWith([=](MenuScene &map) { loadThemedWorld(map, world, about); });
}

NodePtr news(int world, News about) {
    return mapWith([=](MenuScene &map) { loadWorldNews(map, world, about); });
}

// Only fills state. Callers drop the empty result with a comma and open their popup afterwards.
NodePtr lastWeek() {
    Week &week = *ClsPublic::get().mWeek;
    // Goods run 1, 2, 3, 4 and start again, the second field turns to 1 from row 4 on, and the
    // last falls by tens. Row 0 becomes {0, 0, 1, None, 1, 90}, row 5 {5, 1, 10, None, 2, 40}.
    for (int row = 0; row < 9; ++row) {
        constexpr int values[] = {1, 3, 10, 100, 5, 10, 20, 50, 100};
        const int goods = 1 + row % 4;
        week.mRewardLast[row] = {row, row >= 4, values[row], None, goods, 10 * (9 - row)};
        week.mReward[row] = week.mRewardLast[row];
    }
    // Replaces row 2 in both lists, so that one row has item 101 and no goods, where the loop gave
    // goods and no item.
    week.mReward[2] = week.mRewardLast[2] = {2, 0, 10, 101, None, 2};
    week.mLastWeek[0] = {0, 0, 0, 1};
    week.mLastWeek[1] = {1, 2, 0, 7};
    week.mLastWeek[3] = {3, 5, 1, 12.3f};
    week.mLastWeek[6] = {6, 8, 1, 74};
    // Only rows 0, 1 and 6 have results; the others give their number and leave the remaining
    // fields at their defaults.
    ClsProfile::get().mWeekModeRanks = {
        {0, 1, 0, 1, 128000}, {1, 1, 2, 7, 45200}, {2}, {3}, {4}, {5}, {6, 1, 8, 1204, 900}, {7}};
    for (const int met : {FirstTime::Pair, FirstTime::Scroll, FirstTime::Speed, FirstTime::Reflection})
        setFirstTime(met, false);
    return {};
}

// Theme 0 also takes the new-week flag down, any theme above 0 puts it up. Both are written before
// mapWith, since the popup function is passed by itself, without a theme.
NodePtr newWeek(int theme) {
    ClsPublic::get().mWeek->mNewWeekFlag = theme > 0;
    ClsPublic::get().mWeek->mWeekThemeId = theme;
    return mapWith(loadWeekRankStartPop);
}

// Functions that need nothing but the map are passed to mapWith as they are; those with further
// arguments are wrapped in a lambda that supplies them.
const Exhibit exhibits[] = {
    {"鑰匙說明", [] { return mapWith(loadKeyExplain); }},
    {"隱藏關卡說明", [] { return mapWith([](MenuScene &map) { loadHiddenExplain(map, 7); }); }},
    {"章節說明", [] { return mapWith([](MenuScene &map) { loadSpecialExplain(map, 0, 4); }); }},
    {"活動島說明", [] { return mapWith(loadEventStageExplain); }},
    {"章節完成", [] { return mapWith(loadSpecialGain); }},
    {"硬幣寶箱說明", [] { return mapWith([](MenuScene &map) { loadBounsBoxNotice(map, 0); }); }},
    {"紅寶石寶箱說明", [] { return mapWith([](MenuScene &map) { loadBounsBoxNotice(map, 1); }); }},
    {"硬幣寶箱", [] { return mapWith([](MenuScene &map) { loadBounsBoxOpen(map, 0); }); }},
    {"紅寶石寶箱", [] { return mapWith([](MenuScene &map) { loadBounsBoxOpen(map, 1); }); }},
    {"好友的紅寶石",
     [] {
         ClsProfile::get().mGifts = {{"friend3", 601}, {"nobody", 602}};
         ClsProfile::get().mGiftsWait = 1;
         return mapWith(loadRubyGiftSend);
     }},
    {"通訊軟體禮物",
     [] {
         ClsPublic::get().mRewards->mKakaoRewardMsg = "謝謝你邀請好友一起出海！\n10顆紅寶石放進禮物箱囉。";
         return mapWith(loadKakaoReward);
     }},
    {"教學完成", [] { return mapWith(loadTutorialRewardPop); }},
    {"評分", [] { return mapWith(loadReview); }},
    {"評分謝禮", [] { return mapWith(loadReviewComplete); }},
    {"上週成績", [] { return lastWeek(), mapWith(loadWeekRankReward); }},
    {"新的一週", [] { return newWeek(0); }},
    {"新夥伴", [] { return newWeek(12); }},
    {"排名賽獎勵", [] { return lastWeek(), mapWith(loadWeekRankRewardInfo); }},
    {"我的分數", [] { return lastWeek(), mapWith(loadWeekRankMyScore); }},
    {"名人堂說明", [] { return mapWith(loadWeekRankExplain); }},
    {"排名賽計算中", [] { return mapWith([](MenuScene &map) { loadWeekRankNotice(map, WeekCounts); }); }},
    {"排名賽未開放",
     [] {
         return mapWith([](MenuScene &map) { loadWeekRankNotice(map, WeekGameLocked, 12, "望遠鏡模式"); });
     }},
    {"凱比世界", [] { return themed(PlayType::Kelpy, Themed::Tapped); }},
    {"凱比出現", [] { return themed(PlayType::Kelpy, Themed::Appeared); }},
    {"凱比再挑戰", [] { return themed(PlayType::Kelpy, Themed::Again); }},
    {"凱比離開", [] { return themed(PlayType::Kelpy, Themed::Leaves); }},
    {"贊布雷世界", [] { return themed(PlayType::Zambrel, Themed::Tapped); }},
    {"贊布雷出現", [] { return themed(PlayType::Zambrel, Themed::Appeared); }},
    {"贊布雷再挑戰", [] { return themed(PlayType::Zambrel, Themed::Again); }},
    {"塔麗莎世界", [] { return themed(PlayType::Tarisa, Themed::Tapped); }},
    {"荷洛開啟", [] { return news(PlayType::Hollo, News::Opens); }},
    {"梅瓦拉開啟", [] { return news(PlayType::Mervala, News::Opens); }},
    {"凱比開啟", [] { return news(PlayType::Kelpy, News::Opens); }},
    {"凱比關閉", [] { return news(PlayType::Kelpy, News::Closes); }},
    {"贊布雷開啟", [] { return news(PlayType::Zambrel, News::Opens); }},
    {"塔麗莎開啟", [] { return news(PlayType::Tarisa, News::Opens); }},
};

// The stand-in server has no puzzles: each game is over at once, most of them won, and the map goes on from
// there.
void playGame() {
    ClsPublic &game = ClsPublic::get();
    MapProgress &map = *game.mMap;
    SpecialWorlds &special = *game.mSpecial;
    // Copied at the start, because leaveThemedWorld runs before the last uses of `stage` and must
    // not be able to change what is decided here.
    const int type = game.mPlayType, stage = game.mStage;
    // A game of the week can't fail: the test stops at the type and chance isn't even asked.
    if (type != PlayType::Week && chance(1, 4) == 1) {
        game.setState(State::Failed);
        game.mPrevPlayType = isThemed(type) ? type : None;
        leaveThemedWorld();
        return toMap();
    }
    // Only a win on the course's current stage moves progress. With the course at 60, winning 42
    // again changes nothing, and a hidden stage doesn't count even if its number happens to match.
    const bool next = game.mGameType != GameMode::Hidden && stage == courseOf(type).now;
    if (next && isIsland(type)) {
        map.mEventClear[stage] = true;
        ++map.mEventStageNow;
    } else if (next && isBook(type)) {
        special.mSpecialClear[stage] = true;
        special.mSpecialStageNow += 1;
    } else if (next && type == PlayType::Map) {
        game.calcMap(stage, true);
    }
    leaveThemedWorld();
    // An odd stage wishes for the map, an even one for the next stage: 59 gives ToMap, 60 gives
    // ToNextStage. The wish must be there before toMap is called. A failed game has returned
    // earlier and leaves mWish alone.
    map.mWish = {.to = stage % 2 ? Code::ToMap : Code::ToNextStage};
    toMap();
}

// fillWorld sets up the general state, so the first-time flags and the play type come after it,
// and all of them before the scene, which is given no arguments.
NodePtr mapOf(int playType) {
    useStandInServer();
    toGame = playGame;
    fillWorld(60);
    // False for games up to and including FirstTime::Speed, true for those that come after it.
    for (const RaceGame &game : raceGames)
        setFirstTime(game.met, game.met > FirstTime::Speed);
    ClsPublic::get().mPlayType = playType;
    return MenuScene::scene();
}

} // namespace

NodePtr mapRoom() {
    return mapOf(PlayType::Map);
}
NodePtr candyRoom() {
    return mapOf(PlayType::Event);
}
NodePtr pumpkinRoom() {
    return mapOf(PlayType::Event2);
}
NodePtr raceRoom() {
    return mapOf(PlayType::Week);
}
NodePtr bookRoom() {
    return mapOf(PlayType::Hollo);
}
NodePtr chartRoom() {
    return mapOf(PlayType::Mervala);
}

NodePtr mapPopupRoom() {
    return create<ExhibitRoom>("地圖", exhibits);
}
