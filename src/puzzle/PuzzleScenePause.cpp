#include "core/ClsPublic.h"
#include "core/Codes.h"
#include "core/state/Play.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GamePopups.h"
#include "puzzle/PuzzleScene.h"

namespace {

constexpr Vec2 CurtainPlace{400, 280};

} // namespace

void PuzzleScene::menuCallback_PAUSE() {
    if (!isPlaying())
        return;
    closeCurtain([this] {
        showPause(*this, [this](PauseChoice choice) {
            if (choice == PauseChoice::GoOn)
                finAinmation_PauseClose();
            else
                giveUp(choice == PauseChoice::Retry);
        });
    });
}

// Nobody shall search while the game stands.
void PuzzleScene::closeCurtain(std::function<void()> then) {
    mPaused = true;
    field().hold();
    playEffect(*this, Effect::CurtainFalls, CurtainPlace, std::move(then));
}

void PuzzleScene::finAinmation_PauseClose() {
    removeChild(Tag::CurtainFalls);
    playEffect(*this, Effect::CurtainRises, CurtainPlace, [this] {
        field().release();
        mPaused = false;
    });
}

void PuzzleScene::giveUp(bool again) {
    ClsPublic::get().mPlay->mReplayStage = again ? mStageArg : None;
    moveMenuScene();
}

bool PuzzleScene::backPressed() {
    if (!isPlaying())
        return false;
    menuCallback_PAUSE();
    return true;
}

void PuzzleScene::doNotification(int code) {
    if (code == Code::Interrupted || code == Code::InterruptionOver)
        menuCallback_PAUSE();
}
