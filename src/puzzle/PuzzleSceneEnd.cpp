#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/States.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GameEnding.h"
#include "puzzle/GamePopups.h"
#include "puzzle/PuzzleScene.h"

namespace {

constexpr Vec2 Middle{400, 240};
constexpr int MostContinues = 3;
constexpr float HintSeconds = 2.5f;

} // namespace

// A find may meet the mission; its mark is still shown before the game ends.
void PuzzleScene::meetMission() {
    if (values.mGameEndState == GameEnd::Playing && values.playType != PlayType::Week &&
        values.mMission.isKnown() && values.missionLeft() == 0)
        values.mGameEndState = GameEnd::Met;
}

void PuzzleScene::checkMissionClear() {
    meetMission();
    if (values.mGameEndState != GameEnd::Met)
        return;
    values.mGameEndState = GameEnd::Decided;
    timeStop();
    clearObstacle();
    values.mTime.decide();
    runAnimation_MissionSuccess(field(), values, [this] { moveSceneSucces(); });
}

// ---- time is over

void PuzzleScene::timeOver() {
    values.mGameEndState = GameEnd::TimeOver;
    timeStop();
    clearObstacle();
    const Effect title = values.playType == PlayType::Week ? Effect::WeekTimeOver : Effect::TimeOver;
    playEffect(field(), title, Middle, [this] {
        showHint(); // so close!
        field().after("continue", HintSeconds, [this] { offerContinue(); });
    });
}

void PuzzleScene::offerContinue() {
    const auto lose = [this] {
        if (values.playType == PlayType::Week)
            return moveSceneTimeOut();
        values.mGameEndState = GameEnd::Decided;
        values.mTime.decide();
        runAnimation_MissionFailed(field(), [this] { moveSceneFailed(); });
    };
    if (values.mContinueCount >= MostContinues)
        return lose();
    if (values.mChanceSeconds == 0)
        ++values.mContinueCount;
    ClsPublic::get().mPlay->mContinueCount = values.mContinueCount;
    if (values.playType != PlayType::Week)
        values.mCombo.end();
    showContinue(*this, values, [this, lose](bool goesOn) {
        if (!goesOn)
            return lose();
        playEffect(field(), Effect::ContinueCounts, Middle, [this] { finAnimation_ChanceCount(); });
    });
}

void PuzzleScene::finAnimation_ChanceCount() {
    const int free = std::exchange(values.mChanceSeconds, 0);
    values.mTime.goOn(free ? free : continueSeconds(values.mContinueCount));
    values.mGameEndState = GameEnd::Playing;
    ClsPublic::get().setState(State::Play);
    timeStart();
}

// ---- the server hears of it

void PuzzleScene::moveSceneSucces() {
    ClsSound::stopBgm();
    saveGameRecord(true, stage().mHiddenLink, stage().mSpecialLink);
    ClsPublic::get().setState(State::GameOver);
    request(values.playType >= PlayType::Kelpy ? Cmd::ThemeResult : Cmd::GameResult);
    ClsPublic::get().processStageData(mStageArg, values.gameType);
}

void PuzzleScene::moveSceneFailed() {
    ClsSound::stopBgm();
    saveGameRecord(false, None, None);
    ClsPublic::get().setState(State::GameOver);
    const bool special = values.playType == PlayType::Hollo || values.playType == PlayType::Mervala;
    request(special ? Cmd::SpecialWorld : Cmd::World);
}

void PuzzleScene::moveSceneTimeOut() {
    ClsSound::stopBgm();
    values.mGameEndState = GameEnd::Decided;
    values.mTime.decide();
    saveGameRecord(true, None, None);
    ClsPublic::get().setState(State::GameOver);
    request(Cmd::WeekResult);
}

void PuzzleScene::answered(int command, bool ok) {
    if (ClsPublic::get().getState() != State::GameOver)
        return;
    if (!ok)
        return moveMenuScene();
    if (command == Cmd::World || command == Cmd::SpecialWorld)
        return request(values.playType >= PlayType::Kelpy ? Cmd::ThemeResult : Cmd::GameResult);
    moveScene();
}
