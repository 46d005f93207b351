/*
 * Turns touches and item buttons into moves of the game. What a finger does is kept per finger in
 * mGrips: touchBegan() sets it, touchMoved() follows it, and touchEnded() makes a tap of whatever
 * became neither a rub, a drag nor a swipe. Items go through itemPressed(), which settles the
 * payment before activeItemProcess() does the work.
 */
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "engine/Director.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GameEnding.h"
#include "puzzle/GamePopups.h"
#include "puzzle/GameTutorial.h"
#include "puzzle/ItemBar.h"
#include "puzzle/ObstaclePlay.h"
#include "puzzle/PuzzleScene.h"
#include "puzzle/ScratchCover.h"

namespace {

constexpr float TapSlop = 20;
constexpr float PicturesBottom = 80;

// Measured per axis: 15 across and 15 up is still a tap, though the way is about 21 long, while 21
// across alone is a move.
bool moved(const Touch &touch) {
    const Vec2 way = touch.position - touch.start;
    return std::abs(way.x) > TapSlop || std::abs(way.y) > TapSlop;
}

} // namespace

bool PuzzleScene::takesHands() const {
    return isPlaying() || (mTutorial && mTutorial->isPlayed());
}

bool PuzzleScene::touchBegan(const Touch &touch) {
    Grip &grip = mGrips[touch.finger];
    // Set even when no hands are taken, so touchEnded() can still pass on a tap that skips the
    // time bonus or answers the tutorial.
    grip = mScratchCover ? Grip::Cover : Grip::Nothing; // also while the next picture still comes
    if (!takesHands())
        return true;
    if (mObstacle && mObstacle->grab(touch)) {
        grip = Grip::Obstacle;
        director().acted();
        itemBar().finAnimation_ActiveItemBlink();
    } else if (!mScratchCover && swipeBegan(touch))
        grip = Grip::Swipe;
    return true;
}

void PuzzleScene::touchMoved(const Touch &touch) {
    Grip &grip = mGrips[touch.finger];
    if (!takesHands())
        return;
    if (grip == Grip::Cover && moved(touch)) {
        grip = Grip::Rubbing;
        // The first stroke begins where the finger came down, so the stretch within TapSlop is
        // rubbed as well. Later ones go on from the previous position.
        return mScratchCover->rub(touch.start, touch.position);
    }
    if (grip == Grip::Obstacle && mObstacle)
        mObstacle->drag(touch);
    else if (grip == Grip::Rubbing && mScratchCover)
        mScratchCover->rub(touch.previous, touch.position);
    else if (grip == Grip::Swipe)
        swiped(touch);
}

void PuzzleScene::touchEnded(const Touch &touch) {
    if (const Grip grip = mGrips[touch.finger]; grip == Grip::Nothing || grip == Grip::Cover)
        tap(touch.position);
}

void PuzzleScene::tap(Vec2 point) {
    // Asked first, because takesHands() would turn the tap away in a game that is over.
    if (values.mGameEndState == GameEnd::Decided)
        return skipTimeBonus(field());
    if (mTutorial && !mTutorial->isPlayed())
        return mTutorial->tapped(point);
    if (!takesHands())
        return;

    director().acted();
    itemBar().finAnimation_ActiveItemBlink();
    if (point.y <= PicturesBottom)
        return;
    // A tap on the pictures starts the wait for the automatic hint anew, whether or not it finds
    // something.
    values.mAutoHintLeft = values.mAutoHintInterval;
    if (mScratchCover && !mScratchCover->isAlpha(point))
        mScratchCover->runAnimation_EraserNotice();
    else
        checkPiece(point);
}

// ---- items

void PuzzleScene::itemPressed(int item) {
    // During a tutorial the tutorial alone decides; otherwise the game must be playing, with no
    // fever on.
    if (mTutorial ? !mTutorial->lets(item) : !isPlaying() || values.mFever.mFeverOn)
        return;
    if (item == ActiveItem::Magnifier && hintPoints().empty())
        return nothingToHint(); // the item is kept
    Encoded &owned = ClsPublic::get().mActiveItemCount[item];
    const ActiveItems::Payment payment = values.mItems.use(item, owned);
    if (payment == ActiveItems::Refused || (payment == ActiveItems::Buy && !sellsItem(item)))
        return;
    itemBar().pressed(item, payment == ActiveItems::Free);
    // Ends here without any effect: the purchase pauses the game, and the item isn't used by this
    // press.
    if (payment == ActiveItems::Buy)
        return buyItem(item);
    // Free uses skip this, so they neither lower the stock nor get booked.
    if (payment == ActiveItems::Owned) {
        owned -= 1;
        bookUse(item);
    }
    if (mTutorial)
        mTutorial->used(item);
    activeItemProcess(item);
}

// The server hears of it with its next report.
void PuzzleScene::bookUse(int item) {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.setGameUseActiveItem(item, saved.getGameUseActiveItem(item) + 1);
    if (const int flag = lessonFlag(item); flag != None && !mTutorial)
        setFirstTime(flag, false); // the player knows the item now
    saved.saveGameData(0);
}

void PuzzleScene::buyItem(int item) {
    runAinmation_Pause(
        [this, item] { loadActiveitemBuy(*this, item, [this] { runAinmation_PauseClose(); }); });
}

void PuzzleScene::activeItemProcess(int item) {
    switch (item) {
    case ActiveItem::Ice:
        // Set, not added: a second ice during the first starts the time over.
        values.mTime.mIceTime = IceSeconds;
        break;
    case ActiveItem::Magnifier:
        showHint();
        break;
    case ActiveItem::Skip:
        // Must be set before skipPicture() and lasts until the effect is over.
        values.mItems.mSkipping = true;
        playEffect(field(), Effect::Skip, {400, 240}, [this] { values.mItems.mSkipping = false; });
        skipPicture();
        break;
    case ActiveItem::Turtle:
        playEffect(field(), Effect::Turtle, {400, 440});
        slowDown();
        break;
    case ActiveItem::GodFinger:
        autoFind();
        break;
    default:
        break;
    }
}
