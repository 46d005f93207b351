#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/state/StageBlock.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "engine/Director.h"
#include "lab/Showcase.h"
#include "lab/StandInServer.h"
#include "lab/World.h"
#include "puzzle/PuzzleScene.h"
#include "puzzle/rules/ActiveItems.h"
#include "puzzle/rules/Tutorials.h"

namespace {

constexpr int Stage = 5;
constexpr int LastTutorial = 31;

// Three packs of each item, and what is offered before a game.
void fillShop() {
    constexpr int counts[] = {1, 3, 5}, rubies[] = {10, 27, 40};
    auto &table = ClsPublic::get().mShop->mShopTable;
    table.clear();
    // The row runs on from item to item, three for each. The second pack of the second item,
    // Magnifier, is row 1 * 3 + 1 = 4 and holds 3 pieces for 27 rubies.
    int row = 0;
    for (const int item : {ActiveItem::Ice, ActiveItem::Magnifier, ActiveItem::Skip, ActiveItem::Turtle,
                           ActiveItem::GodFinger})
        for (int pack = 0; pack < 3; ++pack, ++row) {
            table[row].shop_id = float(firstOffer(item) + pack);
            table[row].sell_item_count = float(counts[pack]);
            table[row].price_ruby = float(rubies[pack]);
        }
    for (const int offer : {14, 16, 20}) {
        table[offer].price_coin = 1000;
        table[offer].discount_price_value = 0.7f;
    }
}

void takeShip(int number) {
    ClsPublic &game = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    // The table has to be loaded before it is copied. The player then owns every ship in it, so
    // the current one is sure to be among them if its number is in the table.
    game.loadShipTable();
    game.mShips->mShipList.assign(game.mShips->mShipTable.begin(), game.mShips->mShipTable.end());
    player.mCurrentShip = player.mCurrentShipIndex = number;
    player.mCurrentShipLevel = 1;
}

// What the server would have said.
StageBlock &describeStage() {
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = PlayType::Map;
    game.mStage = Stage;
    *game.mPlay = {};
    // This is a reference that is passed on to the caller, so a room changes the described stage
    // itself and not a copy.
    StageBlock &stage = describeGame();
    game.mActiveItemCount.fill(3);
    game.mRubyCount = 50;
    game.mCoinCount = 5000;
    fillShop();
    *game.mShips = {}; // a ship that doesn't help
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.loadGameData(); // the player's settings, such as sound
    // The last number is included, so first times 0 to 31 are all off and no lesson interrupts the
    // game. firstRoom() turns one on again.
    for (int tutorial = 0; tutorial <= LastTutorial; ++tutorial)
        setFirstTime(tutorial, false);
    return stage;
}

NodePtr beginGame(const Slots<int, 3> &items = {}, int gameType = GameMode::Pair) {
    useStandInServer();
    // One callback serves all four ways out, so whichever the game takes, it ends in the harbour
    // and needs no map or result prepared.
    toMap = toResult = toWeekResult = toRoulette = [] { director().replaceScene(backToHarbour()); };
    return gameScene(gameType, ClsPublic::get().mStage, items);
}

// The strongest of its kind, soon and again and again.
NodePtr gameAgainst(Obstacle obstacle) {
    StageBlock &stage = describeStage();
    // The number entered is three times the kind: a kind with the value 2 becomes 6.
    stage.mObstacles[0] = {int(obstacle) * 3, 1};
    stage.mObstacleStart = 1;
    stage.mObstacleInterval = 5;
    return beginGame();
}

} // namespace

NodePtr puzzleRoom() {
    describeStage();
    return beginGame();
}

// A new player's first one.
NodePtr firstRoom() {
    describeStage().mMirrorRatio = 1;
    ClsPublic::get().mStage = 0;
    ClsProfile::get().mNickname = "小海星";
    // This must follow describeStage(), which has just turned the first times off.
    setFirstTime(FirstTime::Pair, true);
    return beginGame();
}

// It begins with a present and an offer, and an item is missing.
NodePtr offerRoom() {
    describeStage();
    // describeStage() empties mShips, so a ship can be taken only after it.
    takeShip(1);
    ClsPublic &game = ClsPublic::get();
    game.mStage = 20;
    // Takes back the 3 pieces that describeStage() gave of this item.
    game.mActiveItemCount[ActiveItem::Ice] = 0;
    game.mPlay->mFreeItemOn = 1;
    ClsGameRecord::get().recordFreeItemIndex = ActiveItem::Magnifier;
    ClsGameRecord::get().recordFreeItemCount = 2;
    game.mPlay->mRecommendOn = game.mPlay->mRecommendKind = 1;
    // Two of the three slots are filled; the last one keeps its default.
    Slots<int, 3> items;
    items[0] = 4;
    items[1] = 6;
    return beginGame(items);
}

NodePtr weekRoom() {
    describeStage();
    ClsPublic &game = ClsPublic::get();
    // describeStage() has chosen PlayType::Map, so the week's type has to be put in afterwards.
    game.mPlayType = PlayType::Week;
    game.mMap->mStageRecords[0].Img_set_id = game.mStageGame->mImageSetId; // it plays what the map has shown
    return beginGame();
}

NodePtr scrollRoom() {
    StageBlock &stage = describeStage();
    stage.mScrollStartSpeed = 20;
    stage.mMissionGoal = 30;
    return beginGame({}, GameMode::Scroll);
}

NodePtr lateRoom() {
    // All else stays ordinary, so a game that runs out of time can be seen with little waiting.
    describeStage().mLimitTime = 1;
    return beginGame();
}

// Four tiles, then nine and sixteen, some of them face down.
static NodePtr gameOfTiles(int gameType) {
    StageBlock &stage = describeStage();
    // Whatever isn't Match gets the numbers meant for Rotate, so a third game of tiles would need
    // a case of its own.
    stage.mMissionType = gameType == GameMode::Match ? 6 : 7;
    stage.mMissionGoal = gameType == GameMode::Match ? 24 : 12;
    // Both counts are squares: 2 by 2 at the start and 4 by 4 at the most.
    stage.mPieceCountStart = 4;
    stage.mPieceCountMax = 16;
    stage.mPieceCountGap = 1;
    stage.mPieceCountInc = 1;
    stage.mFlipStartImgCount = 2;
    // Start and maximum are equal, which leaves this count no room to grow.
    stage.mFlipPieceCount = stage.mFlipPieceCountMax = 2;
    stage.mDiffCountStart = 2;
    return beginGame({}, gameType);
}

NodePtr matchRoom() {
    return gameOfTiles(GameMode::Match);
}

NodePtr rotateRoom() {
    return gameOfTiles(GameMode::Rotate);
}

NodePtr seriesRoom() {
    StageBlock &stage = describeStage();
    stage.mDiffRangeMin = 2;
    stage.mDiffRangeMax = 4;
    return beginGame({}, GameMode::Series);
}

NodePtr speedRoom() {
    describeStage();
    return beginGame({}, GameMode::Speed);
}

NodePtr telescopeRoom() {
    describeStage();
    return beginGame({}, GameMode::Zoom);
}

NodePtr sameRoom() {
    describeStage();
    return beginGame({}, GameMode::Same);
}

NodePtr fallingRoom() {
    StageBlock &stage = describeStage();
    // Picture set and mission are changed together here. The other rooms leave the block's picture
    // set as describeGame() chose it.
    stage.mImageSetId = 2000;
    stage.mMissionType = 3;
    stage.mMissionGoal = 8;
    stage.mHiddenImgCount = 4;
    stage.mHiddenCompleteCount = 5;
    stage.mDiffRatio = 0.5f;
    stage.mScrollStartSpeed = 60;
    return beginGame({}, GameMode::Hidden);
}

NodePtr foilRoom() {
    // This is still a pair game, by the default of beginGame(); the subtype alone sets it apart
    // from puzzleRoom().
    describeStage().mSubType = 1;
    return beginGame();
}

NodePtr whaleRoom() {
    return gameAgainst(Obstacle::Whale);
}

NodePtr crabRoom() {
    return gameAgainst(Obstacle::Crab);
}

NodePtr candleRoom() {
    return gameAgainst(Obstacle::Candle);
}

NodePtr spotlightRoom() {
    return gameAgainst(Obstacle::Spotlight);
}
