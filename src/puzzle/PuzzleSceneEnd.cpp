/*
 * Brings a game to its end and sends the result to the server. mGameEndState moves from Playing
 * through Met to Decided when the mission is met, or to TimeOver when the clock runs out; from
 * there a continue leads back to Playing, a loss to Decided. After the closing animation the
 * moveScene methods save the record and call report(), which sets State::GameOver so that
 * answered() accepts the reply. A lost game sends lostCommand() first and resultCommand() once
 * that is answered.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Steps.h"
#include "core/state/Play.h"
#include "core/state/Ships.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Week.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GameEnding.h"
#include "puzzle/GamePopups.h"
#include "puzzle/ItemBar.h"
#include "puzzle/PuzzleScene.h"

#include <algorithm>

namespace {

constexpr Vec2 Middle{400, 240};
constexpr int MostContinues = 3;
constexpr float HintSeconds = 2.5f;

} // namespace

// A find may meet the mission; its mark is still shown before the game ends.
void PuzzleScene::meetMission() {
    // A game already in TimeOver stays there, so a find that completes the mission too late
    // doesn't turn it into a win here.
    if (values.mGameEndState == GameEnd::Playing && values.playType != PlayType::Week &&
        values.mMission.isKnown() && values.missionLeft() == 0)
        values.mGameEndState = GameEnd::Met;
}

void PuzzleScene::checkMissionClear() {
    meetMission();
    if (values.mGameEndState != GameEnd::Met || values.mFever.mFeverOn)
        return; // a fever burns out first
    // A further call now returns at the check above, so the success animation starts once. During
    // a fever the state stays Met, and a later call finishes the job.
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
        if (hintsAtEnd())
            showHint();
        field().after("continue", hintsAtEnd() ? HintSeconds : 0, [this] { finAnimation_ServiceHint(); });
    });
}

void PuzzleScene::finAnimation_ServiceHint() {
    // A week game is not marked Decided here, since moveSceneTimeOut() does that itself.
    const auto lose = [this] {
        if (values.playType == PlayType::Week)
            return moveSceneTimeOut();
        values.mGameEndState = GameEnd::Decided;
        values.mTime.decide();
        runAnimation_MissionFailed(field(), [this] { moveSceneFailed(); });
    };
    if (values.mContinueCount >= MostContinues)
        return lose();
    // Counted when the offer is made, not when it is taken: with 0, 1 or 2 continues the player is
    // asked, with 3 the game is lost at once. An offer backed by mChanceSeconds leaves the count
    // alone.
    if (values.mChanceSeconds == 0)
        ++values.mContinueCount;
    ClsPublic::get().mPlay->mContinueCount = values.mContinueCount;
    if (values.playType != PlayType::Week)
        values.mCombo.end();
    loadChance(*this, values, [this, lose](bool goesOn) {
        if (!goesOn)
            return lose();
        playEffect(field(), Effect::ContinueCounts, Middle, [this] { finAnimation_ChanceCount(); });
        // They ring 0, 1 and 2 seconds after the effect starts. The closure copies its bell
        // because it runs after this array is gone.
        constexpr int bells[] = {Sound::Three, Sound::Two, Sound::One};
        for (int i = 0; i < 3; ++i)
            field().after(formatText("bell %d", i), float(i),
                          [bell = bells[i]] { ClsSound::playSound(bell); });
    });
}

void PuzzleScene::finAnimation_ChanceCount() {
    // Free seconds work once: with 10 in mChanceSeconds the clock goes on with 10 and the field
    // drops to 0, so the next offer is counted. Otherwise the raised count picks the seconds,
    // beginning with 1.
    const int free = std::exchange(values.mChanceSeconds, 0);
    values.mTime.goOn(free ? free : continueSeconds(values.mContinueCount));
    values.mGameEndState = GameEnd::Playing;
    ClsPublic::get().setState(State::Play);
    ClsPublic::get().mFuncCase = Step::Wait;
    itemBar().finAnimation_ActiveItemBlink();
    timeStart();
    if (values.mPictureFound > 0)
        finAnimation_correctMark(); // time may have run out while the last find was still shown
}

// ---- the server hears of it

void PuzzleScene::moveSceneSucces() {
    ClsSound::stopBgm();
    saveGameRecord(true, stage().mHiddenLink, stage().mSpecialLink);
    advanceMapTutorial();
    report(resultCommand());
}

void PuzzleScene::moveSceneFailed() {
    ClsSound::stopBgm();
    saveGameRecord(false, None, None);
    report(lostCommand());
}

// The weekly ranking: no mission, the score is what counts.
void PuzzleScene::moveSceneTimeOut() {
    ClsSound::stopBgm();
    values.mGameEndState = GameEnd::Decided;
    values.mTime.decide();
    // The animation gets the level from before this game, as the profile changes in the callback.
    // The old level and experience are kept in the Prev fields before the new ones overwrite them.
    runAnimation_WeekBonus(field(), values, ClsProfile::get().mWeekLevel, [this] {
        saveGameRecord(true, None, None);

        ClsProfile &player = ClsProfile::get();
        const WeekLevel before{player.mWeekLevel, player.mWeekExp};
        const WeekLevel week = calcLevelExp(before, values.mScore.mGameScore, stage().mExpBonus,
                                            ClsPublic::get().mWeek->mLevelExpTable);
        player.mWeekLevelPrev = before.level;
        player.mWeekExpPrev = before.exp;
        player.mWeekLevel = week.level;
        player.mWeekExp = week.exp;
        player.mWeekLevelUp = week.up;
        report(Cmd::WeekResult);
    });
}

// A won game ends the first one's step, and what older servers count between two steps.
void PuzzleScene::advanceMapTutorial() {
    // A reference, so assigning to it changes the profile. Steps listed in firstSteps stay put,
    // except FirstGame; steps not listed there move on.
    int &step = ClsProfile::get().mMenuTutorialStep;
    const bool isStep = std::ranges::find(firstSteps, step, &FirstStepRow::step) != std::end(firstSteps);
    if (isStep && step != FirstStep::FirstGame)
        return;
    step = stepAfter(step);
    if (step == FirstStep::FreeShip && ClsPublic::get().mShips->mShipList[1].is_have)
        step = stepAfter(step);
}

int PuzzleScene::resultCommand() const {
    // Depends on the order of the PlayType values: Kelpy and those above it get the theme command.
    return values.playType >= PlayType::Kelpy ? Cmd::ThemeResult : Cmd::GameResult;
}

int PuzzleScene::lostCommand() const {
    return isBook(values.playType) ? Cmd::SpecialWorld : Cmd::World;
}

void PuzzleScene::report(int command) {
    ClsPublic::get().setState(State::GameOver);
    request(command);
}

bool PuzzleScene::hasRuleFor(int, int) {
    // The same two situations in which answered() acts on a reply; the arguments play no part.
    return mGivingUp || ClsPublic::get().getState() == State::GameOver;
}

void PuzzleScene::answered(int command, bool ok) {
    if (mGivingUp)
        return gaveUp(command, ok);
    if (ClsPublic::get().getState() != State::GameOver)
        return;
    // Trying again repeats the refused command alone, so a loss that was already accepted isn't
    // sent twice.
    if (!ok) // what was played is not lost for one refusal
        return tellRefusal([this, command] { report(command); }, [this] { moveMenuScene(); });
    // This was the first half of a lost game. The reply to resultCommand() passes this check and
    // leads on to the next scene.
    if (command == Cmd::World || command == Cmd::SpecialWorld)
        return report(resultCommand());
    ClsPublic::get().processStageData(mStageArg, values.gameType);
    moveScene();
}
