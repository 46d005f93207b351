#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Screens.h"
#include "core/Server.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "engine/Director.h"
#include "lab/Showcase.h"
#include "puzzle/PuzzleScene.h"

namespace {

constexpr int Stage = 5; // the first ones begin with a tutorial

// What the server would have said.
void describeStage() {
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = PlayType::Map;
    game.mStage = Stage;
    *game.mPlay = {};
    StageBlock &stage = *game.mStageGame;
    stage = {};
    stage.mImageSetId = 201;
    stage.mImgCount = 10;
    stage.mDiffCountStart = 5;
    stage.mDiffCountMax = 7;
    stage.mDiffCountInc = 1;
    stage.mDiffCountChangeGap = 2;
    stage.mDifficultyCount[0] = 3;
    stage.mDifficultyCount[1] = 2;
    stage.mDifficultyMin = 0;
    stage.mHardCountMax = 3;
    stage.mVeryHardCountMax = 0;
    stage.mDifficultyChangeGap = 3;
    stage.mMirrorRatio = 0.5f;
    stage.mKeyRatio = 0.35f;
    stage.mMissionType = 0;
    stage.mMissionGoal = 20;
    stage.mLimitTime = 90;
    const int cutLine[] = {4000, 9000, 15000, 25000};
    for (int star = 0; star < 4; ++star)
        stage.mStarCutLine[star] = cutLine[star];
    game.mActiveItemCount.fill(3);
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.loadGameData(); // the player's settings, such as sound
    for (int flag = 0; flag < 30; ++flag)
        saved.setGameNewFlag(flag, 0);
}

NodePtr beginGame() {
    // Nobody hears of this game.
    setServerClient([](int command, const Track &, const std::function<void(const Outcome &)> &answered) {
        if (answered)
            director().overlay().after("answer" + std::to_string(command), 0.1f,
                                       [=] { answered({command, 100, true, -1}); });
    });
    toMap = toResult = toWeekResult = toRoulette = [] { director().replaceScene(backToHarbour()); };
    return gameScene(GameMode::Pair, Stage);
}

// The strongest of its kind, soon and again and again.
NodePtr gameAgainst(Obstacle obstacle) {
    describeStage();
    StageBlock &stage = *ClsPublic::get().mStageGame;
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

NodePtr foilRoom() {
    describeStage();
    ClsPublic::get().mStageGame->mSubType = 1;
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
