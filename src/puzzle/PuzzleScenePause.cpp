#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Steps.h"
#include "core/state/Play.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Game.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GamePopups.h"
#include "puzzle/ItemBar.h"
#include "puzzle/PuzzleScene.h"

namespace {

constexpr Vec2 CurtainPlace{400, 280};
constexpr float NotPaused = 99999;

} // namespace

// Also while pictures change, or before "go": nobody waits for a pause.
void PuzzleScene::menuCallback_PAUSE() {
    if (!canBeInterrupted())
        return;
    ClsSound::playSound(Sound::Button);
    pause();
}

void PuzzleScene::pause() {
    ClsSound::stopBgm();
    runAinmation_Pause([this] { finAinmation_Pause(); });
}

void PuzzleScene::finAinmation_Pause() {
    loadPauseScene(*this, [this](PauseChoice choice) {
        if (choice != PauseChoice::GoOn)
            return giveUp(choice == PauseChoice::Retry);
        ClsSound::playBgm(ClsSound::get().mCurrentMusic);
        runAinmation_PauseClose();
    });
}

// Nobody shall search while the game stands.
void PuzzleScene::runAinmation_Pause(std::function<void()> then) {
    mPaused = true;
    ClsPublic::get().mFuncCase = Step::Paused;
    ClsPublic::get().mPlay->mPauseTime = values.mTime.mGameTime;
    field().hold();
    playEffect(*this, Effect::CurtainFalls, CurtainPlace, std::move(then));
}

void PuzzleScene::runAinmation_PauseClose() {
    removeChild(Tag::CurtainFalls);
    playEffect(*this, Effect::CurtainRises, CurtainPlace, [this] { finAinmation_PauseClose(); });
}

void PuzzleScene::finAinmation_PauseClose() {
    field().release();
    mPaused = false;
    itemBar().finAnimation_ActiveItemBlink();
    ClsPublic::get().mFuncCase = Step::Wait;
    ClsPublic::get().mPlay->mPauseTime = NotPaused;
}

bool PuzzleScene::backPressed() {
    if (!canBeInterrupted())
        return false;
    menuCallback_PAUSE();
    return true;
}

// ---- giving up

// The server hears what was used, which ends the game there, and then that it is lost.
void PuzzleScene::giveUp(bool again) {
    ClsPublic &game = ClsPublic::get();
    game.checkConchMake();
    const bool replays = again && !isThemed(values.playType); // a themed world wants to be paid first
    game.mPlay->mReplayStage = replays ? ClsGameRecord::get().recordStage : None;
    mGivingUp = true;
    request(Cmd::UseItems);
}

void PuzzleScene::gaveUp(int command, bool ok) {
    if (isThemed(values.playType)) // from there the way leads back to the stages
        ClsPublic::get().mPlayType = PlayType::Map;
    if (command != Cmd::UseItems)
        return leaveGivenUp();
    if (ok)
        return request(lostCommand());
    // It may have heard all the same, and wouldn't count a game that went on.
    tellRefusal([this] { request(Cmd::UseItems); }, [this] { leaveGivenUp(); });
}

void PuzzleScene::leaveGivenUp() {
    if (isThemed(values.playType))
        ClsGameRecord::get().recordStage = None;
    if (ClsPublic::get().mPlayType == PlayType::Map)
        bookLoss();
    moveMenuScene();
}

// In the save file only: no game is easier for it.
void PuzzleScene::bookLoss() {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.setSaveBalanceSuccessCount(0);
    saved.setSaveBalanceFailedCount(saved.getSaveBalanceFailedCount() + 1);
    saved.saveGameData(0);
}

// ---- other apps

void PuzzleScene::doNotification(int code) {
    switch (code) {
    case Code::Interrupted:
    case Code::InterruptionOver:
    case Code::GameToBackground:
        if (canBeInterrupted())
            pause();
        break;
    case Code::GameToForeground:
        menuCallback_AddTime();
        break;
    default:
        break;
    }
}

// Whatever runs towards a moment that the player must not miss.
bool PuzzleScene::canBeInterrupted() const {
    const int state = ClsPublic::get().getState();
    if (mPaused || (state != State::Play && state != State::Ready))
        return false;
    return isUndecided() || field().child(Tag::ContinueCounts);
}

// Else pictures could be searched at leisure, in a photo of the screen.
void PuzzleScene::menuCallback_AddTime() {
    if (ClsPublic::get().getState() != State::Play || values.mGameEndState != GameEnd::Playing)
        return;
    Play &play = *ClsPublic::get().mPlay;
    values.mTime.calcGameTime(-int(play.mGapTime));
    if (mPaused)
        play.mPauseTime = values.mTime.mGameTime;
}
