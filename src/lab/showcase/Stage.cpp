/*
 * Shows the popups around a stage, each with game state made up for it. An exhibit is a function:
 * when it is called, a helper writes into the shared ClsPublic, ClsProfile or ClsGameRecord and
 * creates the popup last, so that the state is there by then. The helpers for stages, items,
 * tutorials, traps and the week go through look(), which chooses the stage, fills its StageBlock
 * and has rankFriends() make the ranking. Nothing here puts old values back, so what a helper
 * doesn't set stays as it was left.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/MapProgress.h"
#include "core/state/Ranking.h"
#include "core/state/Shop.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "lab/World.h"
#include "stage/GameFailedLayer.h"
#include "stage/GameReadyLayer.h"
#include "stage/HelpCompassLayer.h"
#include "stage/QuickEscapeLayer.h"
#include "stage/SelItemLayer.h"

namespace {

// The player, a friend and a place for one more.
void rankFriends() {
    const ClsProfile &player = ClsProfile::get();
    FriendRows &rows = ClsPublic::get().mRanking->mRankTableList;
    // The friend comes from the profile, so mFriendList must not be empty. In the rows below,
    // `player` is still the profile, not the member of the same name.
    const struct {
        FriendRow player;
        int rank, score;
    } places[] = {{new ClsList(player.mUserId, player.mNickname, "", false, true, {}), 7, 9870},
                  {player.mFriendList[0], 0, 1234567},
                  {new ClsList, None, 0}};
    // Without this each exhibit would add three more rows to those of the one before.
    rows.clear();
    for (const auto &place : places) {
        place.player->setStageRank(place.rank);
        place.player->setStageScore(place.score);
        rows.push_back(place.player);
    }
}

// As after a tap on that stage.
void look(int map, int stage, int gameType = None) {
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = map;
    game.mStage = stage;
    // The record is taken from mMap whichever `map` is given, so `stage`, counted from 0, must be
    // an index there for the other worlds too.
    const StageRecord &record = game.mMap->mStageRecords[stage];
    // None leaves the record's own type in force; another value overrules it, as Hidden does for
    // stage 5.
    game.mGameType = gameType == None ? record.main_Type : gameType;
    game.mStageValue = record.sub_type;
    StageBlock &entry = *game.mStageEntry;
    // Emptied first, so that fields not set below keep nothing of an earlier stage.
    entry = {};
    entry.mImageSetId = knownSet(0);
    entry.mImgCount = 10;
    entry.mDiffCountStart = entry.mDiffCountMax = 5;
    entry.mDifficultyCount[0] = 5;
    entry.mDifficultyMin = 0;
    entry.mHardCountMax = entry.mVeryHardCountMax = 0;
    entry.mMissionType = 0;
    entry.mMissionGoal = 20;
    entry.mLimitTime = 90;
    rankFriends();
}

NodePtr stageInfo(int map, int stage, int gameType = None) {
    look(map, stage, gameType);
    return create<GameReadyLayer>();
}

NodePtr items(int map, int stage, int gameType = None) {
    look(map, stage, gameType);
    return create<SelItemLayer>();
}

// As for a new player: one tutorial has led here from the map, the others begin with the stage.
NodePtr lesson(NodePtr (*popup)(), int step, int stage, int gameType = GameMode::Pair) {
    ClsProfile &player = ClsProfile::get();
    look(PlayType::Map, stage, gameType);
    player.mMenuTutorialStep = step;
    // True for steps up to and including HiddenStage, false for those after it.
    player.mMenuTutorialActive = step <= FirstStep::HiddenStage;
    player.mTutorialNo = step;
    return popup();
}

NodePtr trap(int state, int section = 3) {
    ClsPublic &game = ClsPublic::get();
    // Sections count from 1: the last stage of section 3 has the index 3 * StagesInSection - 1,
    // and its row in the block table the index 2.
    look(PlayType::Map, section * StagesInSection - 1);
    game.mMap->mBlockState = state;
    // With 40 stars in all, state 2 asks for 37, which the player has; the other states ask for
    // 43, three more than there are.
    game.mMap->mBlockOpenTable[section - 1].star_value = game.mMap->mTotalStar + (state == 2 ? -3 : 3);
    game.mMap->mBlockFlag = state == 2;
    return create<HelpCompassLayer>();
}

NodePtr week(int kind, NodePtr (*popup)()) {
    ClsPublic &game = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    look(PlayType::Week, 0, GameMode::Pair);
    game.mWeek->mWeekGameKind = kind;
    game.mWeek->mRankType = 2;
    player.mWeekJoined = 1;
    player.mWeekRank = player.mWeekFriendRank = 7;
    player.mWeekMedal = 2;
    player.mWeekScore = 1234567;
    player.mWeekLevel = 12;
    player.mWeekFriends = 23;
    player.mWeekPlayers = 345;
    game.mWeek->mWeekRankList = player.mFriendList;
    int place = 0;
    for (const FriendRow &row : game.mWeek->mWeekRankList) {
        ++place;
        row->week.rank = place;
        row->week.lv = 20 - place;
        // The first place gets level 19 and 2,000,000 points, the second 18 and 1,000,000, the
        // third 17 and 666,666. Places start at 1, so nothing is divided by 0; from the twentieth
        // friend on the level would no longer be above 0.
        row->week.score = 2'000'000 / place;
    }
    return popup();
}

NodePtr lostGame(int world) {
    // look() isn't called here: the stage, its entry and the friends' rows stay as they were.
    ClsPublic::get().mPrevPlayType = world;
    ClsGameRecord::get().recordCoinsGained = 120;
    ClsGameRecord::get().recordScore = 3250;
    return create<GameFailedLayer>();
}

// Nothing is created and no state is touched until one of the lambdas is called. `make<...>` is
// handed on as a function, so that week() and lesson() can set the state before the popup is
// created.
const Exhibit exhibits[] = {
    {"關卡資訊", [] { return stageInfo(PlayType::Map, 64); }},
    {"隱藏關卡", [] { return stageInfo(PlayType::Map, 5, GameMode::Hidden); }},
    {"荷洛關卡", [] { return stageInfo(PlayType::Hollo, 2); }},
    {"凱比關卡", [] { return stageInfo(PlayType::Kelpy, 64); }},
    {"小丑關卡", [] { return stageInfo(PlayType::Zambrel, 64); }},
    {"人魚關卡", [] { return stageInfo(PlayType::Tarisa, 64); }},
    {"選擇道具", [] { return items(PlayType::Map, 64); }},
    {"道具特價",
     [] {
         // Set before items() creates the popup. The three rows keep this price afterwards.
         for (const int row : {14, 20, 22})
             ClsPublic::get().mShop->mShopTable[row].discount_price_value = 0.7f;
         return items(PlayType::Map, 64);
     }},
    {"隱藏道具", [] { return items(PlayType::Map, 5, GameMode::Hidden); }},
    {"凱比道具", [] { return items(PlayType::Kelpy, 64); }},
    {"小丑道具", [] { return items(PlayType::Zambrel, 64); }},
    {"人魚道具", [] { return items(PlayType::Tarisa, 64); }},
    {"排名賽", [] { return week(WeekGame::Pair, make<GameReadyLayer>); }},
    {"排名賽休息", [] { return week(WeekGame::Pair2, make<GameReadyLayer>); }},
    {"排名賽道具", [] { return week(WeekGame::Scroll, make<SelItemLayer>); }},
    {"第1關教學", [] { return lesson(make<GameReadyLayer>, FirstStep::FirstStage, 0); }},
    {"第1關出發", [] { return lesson(make<SelItemLayer>, FirstStep::FirstStage, 0); }},
    {"隱藏教學", [] { return lesson(make<GameReadyLayer>, FirstStep::HiddenStage, 0, GameMode::Hidden); }},
    {"隱藏出發", [] { return lesson(make<SelItemLayer>, FirstStep::HiddenStage, 0, GameMode::Hidden); }},
    {"加時教學", [] { return lesson(make<SelItemLayer>, FirstStep::ExtraTime, 5); }},
    {"護盾教學", [] { return lesson(make<SelItemLayer>, FirstStep::Shield, 6); }},
    {"連擊教學", [] { return lesson(make<SelItemLayer>, FirstStep::Combo, 7); }},
    {"羅盤卡教學", [] { return lesson(make<SelItemLayer>, FirstStep::CompassCard, 8); }},
    {"陷阱", [] { return trap(1); }},
    {"陷阱完成", [] { return trap(2, 5); }},
    {"馬上脫困", [] { return create<QuickEscapeLayer>(); }},
    {"新海域打開", [] { return trap(3); }},
    {"遊戲失敗", [] { return lostGame(None); }},
    {"凱比失敗", [] { return lostGame(PlayType::Kelpy); }},
    {"小丑失敗", [] { return lostGame(PlayType::Zambrel); }},
    {"人魚失敗", [] { return lostGame(PlayType::Tarisa); }},
};

} // namespace

NodePtr stageRoom() {
    return create<ExhibitRoom>("關卡", exhibits);
}
