#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "stage/GachaBox.h"
#include "stage/GameFailedLayer.h"
#include "stage/GamePuzzleCompleteLayer.h"
#include "stage/GameRankUpLayer.h"
#include "stage/GameReadyLayer.h"
#include "stage/GameStageUpLayer.h"
#include "stage/GameSuccessLayer.h"
#include "stage/HelpCompassLayer.h"
#include "stage/NewPiece.h"
#include "stage/SelItemLayer.h"

namespace {

// The player, two friends and a place for one more.
void rankFriends() {
    const ClsProfile &player = ClsProfile::get();
    FriendRows &rows = ClsPublic::get().mRanking->mRankTableList;
    rows.clear();
    rows.push_back(new ClsList(player.mUserId, player.mNickname, "", false, true, {}));
    rows.push_back(player.mFriendList[0]);
    rows.push_back(player.mFriendList[2]);
    rows.push_back(new ClsList);
    constexpr int ranks[] = {7, 0, 3, None}, scores[] = {9870, 1234567, 12000, 0};
    for (int row = 0; row < rows.count(); ++row) {
        rows[row]->setStageRank(ranks[row]);
        rows[row]->setStageScore(scores[row]);
    }
}

// As after a tap on that stage.
void look(int map, int stage, int gameType = None) {
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = map;
    game.mStage = stage;
    const StageRecord &record = game.mMap->mStageRecords[stage];
    game.mGameType = gameType == None ? record.main_Type : gameType;
    game.mStageValue = record.sub_type;
    game.mStageEntry->mMissionType = 0;
    game.mStageEntry->mMissionGoal = 20;
    game.mStageEntry->mLimitTime = 90;
    rankFriends();
}

NodePtr stageInfo(int map, int stage, int gameType = None) {
    look(map, stage, gameType);
    return GameReadyLayer::scene();
}

NodePtr items(int map, int stage, int gameType = None) {
    look(map, stage, gameType);
    return SelItemLayer::scene();
}

// As for a new player: one tutorial has led here from the map, the others begin with the stage.
NodePtr lesson(NodePtr (*popup)(), int step, int stage, int gameType = GameMode::Pair) {
    ClsProfile &player = ClsProfile::get();
    look(PlayType::Map, stage, gameType);
    player.mMenuTutorialStep = step;
    player.mMenuTutorialActive = step < 6;
    player.mTutorialNo = step;
    return popup();
}

NodePtr trap(int state, int section = 3) {
    ClsPublic &game = ClsPublic::get();
    look(PlayType::Map, section * StagesInSection - 1);
    game.mMap->mBlockState = state;
    game.mMap->mBlockOpenTable[section - 1].star_value = game.mMap->mTotalStar + (state == 2 ? -3 : 3);
    game.mMap->mBlockFlag = state == 2;
    return HelpCompassLayer::scene();
}

NodePtr lostGame(int world) {
    ClsPublic::get().mPrevPlayType = world;
    ClsGameRecord::get().recordCoinsGained = 120;
    return GameFailedLayer::scene();
}

// ---- a won one

struct Won {
    int world = PlayType::Map;
    int stage = 20;
    int score = 8460, stars = 3;
    int mode = GameMode::Pair;
};

NodePtr wonGame(const Won &won) {
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = won.world;
    game.mStageGame->mStarCutLine[0] = won.score * 3 / 10;
    game.mStageGame->mStarCutLine[1] = won.score * 5 / 10;
    game.mStageGame->mStarCutLine[2] = won.score * 8 / 10;
    ClsGameRecord &record = ClsGameRecord::get();
    record = ClsGameRecord();
    record.recordStage = won.stage;
    record.recordGameType = won.mode;
    record.recordCleared = true;
    record.recordScore = won.score;
    record.recordStars = won.stars;
    record.recordCoinsGained = 120;
    record.recordKeysGained = 2;
    Gallery &gallery = *game.mGallery;
    gallery.mNewPiecePicture = gallery.mNewPieceIndex = None;
    gallery.mLastCompletedPicture = gallery.mLastCompletedCategory = None;
    game.mRanking->mRankUp = game.mRanking->mStageUp = -1;
    return create<GameSuccessLayer>();
}

// A piece of a picture that the game has brought.
void winPiece(int row, int picture, int piece) {
    Gallery &gallery = *ClsPublic::get().mGallery;
    gallery.mGalleryOpen[row][picture] = gallery.mGalleryPiece[row][picture][piece] = true;
    gallery.mNewPiecePicture = picture;
    gallery.mNewPieceIndex = piece;
}

void passFriend() {
    const ClsProfile &player = ClsProfile::get();
    const FriendRow own = new ClsList(player.mUserId, player.mNickname, "", false, true, ""),
                    other = player.mFriendList[2];
    own->setStageRank(3);
    own->setStageScore(12480);
    other->setStageScore(9875);
    ClsPublic &game = ClsPublic::get();
    game.mRanking->mMyRankList = {own, other};
    game.mRanking->mRankUp = game.mRanking->mStageUp = 1;
    game.mRanking->mStageUpUserId = other->getUserId();
    game.mRanking->mStageUpShipId = 4;
}

void completePicture(int category, int picture) {
    ClsPublic::get().mGallery->mLastCompletedCategory = category;
    ClsPublic::get().mGallery->mLastCompletedPicture = picture;
}

NodePtr chest(int goods, int item, int ship, int count) {
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mGacha[0] = goods;
    rewards.mGacha[1] = item;
    rewards.mGacha[2] = ship;
    rewards.mGacha[3] = count;
    rewards.mGachaRuby = 60;
    rewards.mGachaCoin = 25456;
    rewards.mGachaSora = 5;
    rewards.mGachaKey = 87;
    return create<GachaBox>();
}

const Exhibit exhibits[] = {
    {"關卡資訊", [] { return stageInfo(PlayType::Map, 64); }},
    {"隱藏關卡", [] { return stageInfo(PlayType::Map, 5, GameMode::Hidden); }},
    {"荷洛關卡", [] { return stageInfo(PlayType::Hollo, 2); }},
    {"凱比關卡", [] { return stageInfo(PlayType::Kelpy, 64); }},
    {"小丑關卡", [] { return stageInfo(PlayType::Zambrel, 64); }},
    {"人魚關卡", [] { return stageInfo(PlayType::Tarisa, 64); }},
    {"選擇道具", [] { return items(PlayType::Map, 64); }},
    {"隱藏道具", [] { return items(PlayType::Map, 5, GameMode::Hidden); }},
    {"凱比道具", [] { return items(PlayType::Kelpy, 64); }},
    {"小丑道具", [] { return items(PlayType::Zambrel, 64); }},
    {"人魚道具", [] { return items(PlayType::Tarisa, 64); }},
    {"第1關教學", [] { return lesson(GameReadyLayer::scene, 1, 0); }},
    {"第1關出發", [] { return lesson(SelItemLayer::scene, 1, 0); }},
    {"隱藏教學", [] { return lesson(GameReadyLayer::scene, 5, 0, GameMode::Hidden); }},
    {"隱藏出發", [] { return lesson(SelItemLayer::scene, 5, 0, GameMode::Hidden); }},
    {"加時教學", [] { return lesson(SelItemLayer::scene, 6, 5); }},
    {"護盾教學", [] { return lesson(SelItemLayer::scene, 10, 6); }},
    {"連擊教學", [] { return lesson(SelItemLayer::scene, 13, 7); }},
    {"羅盤卡教學", [] { return lesson(SelItemLayer::scene, 16, 8); }},
    {"陷阱", [] { return trap(1); }},
    {"陷阱完成", [] { return trap(2, 5); }},
    {"新海域打開", [] { return trap(3); }},
    {"遊戲失敗", [] { return lostGame(None); }},
    {"凱比失敗", [] { return lostGame(PlayType::Kelpy); }},
    {"小丑失敗", [] { return lostGame(PlayType::Zambrel); }},
    {"人魚失敗", [] { return lostGame(PlayType::Tarisa); }},
    {"過關", [] { return wonGame({}); }},
    {"過關一位數", [] { return wonGame({.stage = 61, .score = 7, .stars = 1}); }},
    {"過關七位數", [] { return wonGame({.stage = 60, .score = 1'234'567, .stars = 4}); }},
    {"隱藏過關", [] { return wonGame({.stage = 3, .mode = GameMode::Hidden}); }},
    {"島嶼最後一關", [] { return wonGame({.world = PlayType::Event2, .stage = 17, .stars = 2}); }},
    {"荷洛過關", [] { return wonGame({.world = PlayType::Hollo, .stage = 3}); }},
    {"凱比過關", [] { return wonGame({.world = PlayType::Kelpy}); }},
    {"小丑過關", [] { return wonGame({.world = PlayType::Zambrel, .stars = 2}); }},
    {"人魚過關", [] { return wonGame({.world = PlayType::Tarisa}); }},
    {"全部一起",
     [] {
         const NodePtr result = wonGame({.world = PlayType::Tarisa});
         passFriend();
         winPiece(2, 11, 4);
         completePicture(6, 11);
         return result;
     }},
    {"贏得拼圖",
     [] {
         ClsProfile::get().mMenuTutorialStep = 4;
         winPiece(1, 0, 1);
         const NodePtr result = wonGame({.stage = 1, .stars = 1});
         winPiece(1, 0, 1);
         return result;
     }},
    {"排名上升",
     [] {
         passFriend();
         return create<GameRankUpLayer>();
     }},
    {"超越好友",
     [] {
         passFriend();
         return create<GameStageUpLayer>();
     }},
    {"拼圖完成",
     [] {
         completePicture(4, 1);
         return create<GamePuzzleCompleteLayer>();
     }},
    {"新拼圖",
     [] {
         winPiece(2, 5, 4);
         return create<NewPiece>();
     }},
    {"寶箱", [] { return chest(2, None, None, 3); }},
    {"寶箱的船", [] { return chest(None, None, 53, 1); }},
};

} // namespace

NodePtr stageRoom() {
    return create<ExhibitRoom>("關卡", exhibits);
}
