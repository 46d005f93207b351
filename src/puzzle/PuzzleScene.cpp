/*
 * Runs a game while it is played. A step timer drives the clock, items, automatic hints and
 * obstacles, while finds and misses change combo, score and time. The end of a find's effect
 * checks the mission and lets the mode decide about the next picture. A change of pictures stops
 * the timer and sets mChanging until the new board has arrived, and `isPlaying` is false for that
 * long.
 */
#include "puzzle/PuzzleScene.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Phone.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GameTutorial.h"
#include "puzzle/ItemBar.h"
#include "puzzle/ObstaclePlay.h"
#include "puzzle/ScratchCover.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>

namespace {

constexpr float GaugeLength = 760, GaugeTop = 100;
constexpr float OopsRoom = 75;     // for its bubble, to both sides
constexpr float ScreenAbove = 480; // where a new picture comes from

} // namespace

PuzzleScene::PuzzleScene(int gameType, int stage)
    : GamePublic(gameType, stage) {
    everyFinger = true;
}

// Defined here, where the types that the header only declares are complete.
PuzzleScene::~PuzzleScene() = default;

bool PuzzleScene::isUndecided() const {
    const GameEnd end = values.mGameEndState;
    // A met goal is not the end as long as the fever lasts.
    return end == GameEnd::Playing || (end == GameEnd::Met && values.mFever.mFeverOn);
}

bool PuzzleScene::isPlaying() const {
    return ClsPublic::get().getState() == State::Play && isUndecided() && !mChanging && !mPaused;
}

bool PuzzleScene::isScratchStage() const {
    return stage().mSubType == 1;
}

std::vector<Vec2> PuzzleScene::hintPoints() const {
    const std::vector<std::vector<Vec2>> all = hints();
    return all.empty() ? std::vector<Vec2>{} : all.front();
}

std::vector<Vec2> PuzzleScene::hotSpots() const {
    return isPlaying() ? hintPoints() : std::vector<Vec2>{};
}

// ---- time

void PuzzleScene::timeStart() {
    field().schedule("time", 0, [this] { timeFunc(); });
}

void PuzzleScene::timeStop() {
    field().cancel("time");
}

void PuzzleScene::timeFunc() {
    // Time is derived from the number of steps, so no rounding adds up. Steps while the timer is
    // stopped don't exist, and pauses don't count.
    values.played = ++mPlayedSteps * 1000 / StepsPerSecond;
    // A mission of combos shows at once that the chain has broken.
    if (values.mMission.mMissionType == MissionType::Combo && values.mCombo.isGameComb(values.played))
        values.mCombo.end();

    // Comes before the fever's return, so items cool during a fever as well.
    values.mItems.cool(StepSeconds);
    if (values.mFever.mFeverOn)
        return; // it has its own clock
    // Read before the clock runs, as that may use up the ice. A frozen step doesn't shorten the
    // wait for the automatic hint either.
    const bool frozen = values.mTime.mIceTime > 0;
    values.mTime.run(StepSeconds);
    const bool playing = values.mGameEndState == GameEnd::Playing;
    if (playing && values.mAutoHintInterval > 0 && !frozen && (values.mAutoHintLeft -= StepSeconds) <= 0) {
        values.mAutoHintLeft = values.mAutoHintInterval;
        showHint();
    }
    cumber_timeFunc();
    tick(StepSeconds);
    // mChanging is looked at anew, because `tick` may just have begun a change. Time over then
    // waits for the first step on the new picture.
    if (playing && !mChanging && values.mTime.isOver())
        timeOver();
}

// ---- finds and misses

NodePtr PuzzleScene::mark(Effect effect, Vec2 at, std::function<void()> onEnd) {
    return playEffect(marks(), effect, marks().toLocal(at), std::move(onEnd));
}

void PuzzleScene::countFind(Encoded &counter, int points) {
    // The combo has to know of this find before the score is worked out from it.
    values.mCombo.find(values.played);
    // 0 points stands for the game type's usual number, so a find can't be booked as worth
    // nothing.
    values.mScore.calcGameScore(points ? points : findPoints(values.gameType), values.mCombo,
                                values.pointBonus(), values.mFever.mFeverOn);
    counter += 1;
    meetMission();
}

void PuzzleScene::found(Vec2 touched, const std::vector<Vec2> &others, int points) {
    countFind(values.mCounts.mFoundCount, points);
    ++values.mPictureFound;
    // Adds 1 only with the find that completes the picture, so mPictureFound must have been raised
    // before.
    values.mCounts.mPictureCount += checkPieceFlag();
    // Just the touched mark carries the callback; with one on the others, too, a single find would
    // be followed up twice.
    mark(values.mFever.mFeverOn ? Effect::FeverFound : Effect::Found, touched,
         [this] { finAnimation_correctMarkWithP(); });
    for (const Vec2 other : others)
        mark(Effect::FoundOther, other);
}

// A key counts for the mission but not for mPictureFound, so it never completes a picture.
void PuzzleScene::foundKey(Vec2 touched) {
    countFind(values.mCounts.mKeyCount);
    playEffect(field(), Effect::KeyFound, touched, [this] { finAnimation_FindKey(); });
}

void PuzzleScene::missed(Vec2 touched, const std::vector<Vec2> &others) {
    if (checkPieceFlag() || !mistake(touched))
        return;
    ClsSound::playSound(Sound::Miss);
    mark(Effect::Miss, touched);
    for (const Vec2 other : others)
        mark(Effect::Miss, other);
}

bool PuzzleScene::takeShield() {
    const bool taken = values.mShieldCount > 0 && !mTutorial;
    // `taken` counts as 1 or 0, so the number can't fall below zero.
    values.mShieldCount -= taken;
    return taken;
}

bool PuzzleScene::mistake(Vec2 at) {
    if (takeShield()) {
        playEffect(field(), Effect::Shield, at);
        return false;
    }
    loseTime(values.mMissPenalty);
    return true;
}

void PuzzleScene::loseTime(int seconds) {
    // The combo breaks even in a tutorial or a fever, where the clock loses nothing.
    values.mCombo.end();
    playEffect(field(), Effect::MissFlash, {400, 280});
    if (mTutorial)
        return; // trying costs nothing
    if (values.mFever.mFeverOn) {
        // All that it costs there. The last second ends with the next step, as always.
        values.mFever.mFeverLeft = std::max(values.mFever.mFeverLeft - 1, StepSeconds / 2);
        return;
    }
    values.mPerfectOn = false;
    // The bubble follows the end of the gauge. At 5 percent the tip is at 38, and it is held at 75
    // to stay on the screen.
    const float tip = values.mTime.percent() / 100 * GaugeLength;
    playEffect(field(), Effect::Oops, {std::clamp(tip, OopsRoom, ScreenSize.width - OopsRoom), GaugeTop});
    if (ClsSharedPreferences::get().getConfigVibrator())
        callPhone("playVibration", "()V");
    values.mTime.calcGameTime(seconds);
}

void PuzzleScene::finAnimation_correctMarkWithP() {
    if (mTutorial)
        return mTutorial->found();
    checkMissionClear();
    // Whoever was quick sees his last find, too, before the next picture comes.
    if (checkPieceFlag() && marks().child(Tag::FoundWithPoints))
        return;
    if (values.mGameEndState == GameEnd::Playing && !mChanging)
        finAnimation_correctMark();
}

void PuzzleScene::finAnimation_FindKey() {
    if (mTutorial)
        return mTutorial->found();
    checkMissionClear();
}

void PuzzleScene::showHint() {
    const std::vector<std::vector<Vec2>> all = hints();
    if (all.empty())
        return nothingToHint();
    // A lesson goes on with the first.
    for (const Vec2 point : all[mTutorial ? 0 : size_t(ClsPublic::getRandValue(0, int(all.size())))]) {
        values.mItems.mMagnifierBusy = true;
        mark(Effect::Hint, point, [this] { values.mItems.mMagnifierBusy = false; });
    }
}

// It would point at nothing on the next picture.
void PuzzleScene::endHint() {
    values.mItems.mMagnifierBusy = false;
    // A hint may have put down more than one mark, one on either picture.
    while (marks().child(Tag::Hint))
        marks().removeChild(Tag::Hint);
}

// ---- pictures

void PuzzleScene::raiseDifficulty() {
    // Looks one past the present picture, so it must be called before `changePicture` moves
    // mCurPicture on.
    const PictureSpots next = loadPieceImageData(picture(mCurPicture + 1));
    mDifficulty.calcSetPiece(stage(), int(next.lists[1].places.size()), int(next.lists[2].places.size()));
}

void PuzzleScene::changePicture() {
    if (mChanging)
        return;
    mChanging = true;
    timeStop();
    endHint();
    if (mObstacle)
        mObstacle->hold();
    const Ptr<Node> old = mBoard;
    // Keeps the old picture's name for `makeRoom`, while `dealPicture` already works with the new
    // number.
    const std::string played = picture(mCurPicture++);
    dealPicture();
    // Play resumes in this callback alone: a `slideIn` that didn't call it would leave time
    // stopped and mChanging set.
    slideIn(old, mBoard, [this, old, played] {
        // A mode may go on with the same board, which must then stay.
        if (old && old != mBoard)
            old->removeFromParent();
        makeRoom(played);
        mChanging = false;
        if (mObstacle)
            mObstacle->release();
        timeStart();
    });
}

// A game may have fifty pictures: only the present one and the next are in memory.
void PuzzleScene::makeRoom(const std::string &played) {
    forgetFiles(filesOf(played));
    loadNextAhead();
}

void PuzzleScene::loadNextAhead() {
    loadAhead(filesOf(picture(mCurPicture + 1)));
}

void PuzzleScene::tick(float seconds) {
    // A countdown of 0 seconds means that there is none.
    if (values.mCountdown.seconds == 0 || values.mGameEndState != GameEnd::Playing ||
        !values.mCountdown.run(seconds))
        return;
    loseTime(values.mMissPenalty / 2);
    changePicture();
}

void PuzzleScene::slideIn(const Ptr<Node> &, const Ptr<Node> &next, std::function<void()> done) {
    // Only the height changes. The old board stays in place beneath until `done` removes it.
    next->position.y = ScreenAbove;
    next->run(sequence(delay(0.1f), easeOut(moveTo(0.3f, {next->position.x, 0})), call(std::move(done))));
}

// ---- obstacles

void PuzzleScene::loadObstacles() {
    mObstacleTimer.begin(stage());
    if (stage().mObstacleStart != None) // they come suddenly
        loadAhead({"ui/match_whale_01.webp", "ui/match_whale_02.webp", "ui/match_whale_03.webp",
                   "ui/ob_guage_bg.webp", "ui/ob_guage1.webp", "ui/ob_guage2.webp", "scene/play/crab.png",
                   "scene/play/crab_hurt.png"});
}

void PuzzleScene::cumber_timeFunc() {
    switch (mObstacleTimer.run(StepSeconds)) {
    case ObstacleTimer::Nothing:
        break;
    case ObstacleTimer::Comes:
        cumber_create();
        break;
    case ObstacleTimer::Blinks:
        // The player may have driven it off already.
        if (mObstacle)
            mObstacle->blink();
        break;
    case ObstacleTimer::Goes:
        if (mObstacle)
            mObstacle->leave();
        break;
    }
}

void PuzzleScene::cumber_create() {
    const int id = drawObstacle(stage().mObstacles, ClsPublic::getRandValue(0, 100));
    // Indexed by the kind, so the order must follow that of Obstacle; the empty first entry brings
    // nothing.
    Ptr<ObstaclePlay> (*const creators[])(GamePublic &, int) = {nullptr, whales, crab, candle, spotlight};
    const auto make = creators[int(kindOf(id))];
    // Where a telescope shows what to look for, a dark picture would only take the time away.
    if (!make || mObstacle || (kindOf(id) == Obstacle::Spotlight && values.gameType == GameMode::Zoom))
        return;
    mObstacle = make(*this, strengthOf(id));
    if (!mObstacle)
        return;
    // `gone` holds a reference to the obstacle itself, so it outlives being let go here.
    mObstacle->onGone = [this] {
        mObstacle = nullptr;
        mObstacleTimer.ended();
    };
    const bool dark = kindOf(id) == Obstacle::Candle || kindOf(id) == Obstacle::Spotlight;
    field().add(mObstacle, dark ? Darkness : Creatures);
    mObstacleTimer.started();
}

void PuzzleScene::clearObstacle() {
    // `clear` doesn't call onGone, so the timer is told below. mObstacle is emptied first and
    // never points at a removed node.
    if (const Ptr<ObstaclePlay> obstacle = std::exchange(mObstacle, nullptr))
        obstacle->clear();
    mObstacleTimer.ended();
}
