/*
 * Adds a NEXT button with which the player claims that all differences are found. A right claim
 * sets mPassed, and after the praise the picture is passed on; a wrong one counts as a mistake.
 * mPassed holds until loadImage() brings the next picture.
 */
#include "puzzle/modes/GameScenePass.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "puzzle/GameEffects.h"
#include "puzzle/NextNotice.h"

#include <algorithm>

namespace {

constexpr Vec2 ButtonPlace{400, 0}, ButtonMiddle{400, 33}, Middle{400, 240};

} // namespace

bool GameScenePass::init() {
    if (!PairScene::init())
        return false;
    const Ptr<Menu> menu = create<Menu>();
    const Ptr<MenuItem> next =
        create<MenuItem>("btn_next.png", std::string_view{}, [this](MenuItem &) { menuCallback_NEXT(); });
    next->anchor = {0.5f, 0};
    next->position = ButtonPlace;
    next->name = "NEXT";
    menu->add(next);
    field().add(menu, Items, MenuTag::NextButton);
    return true;
}

Hiding GameScenePass::hiding() const {
    Hiding hiding = PairScene::hiding();
    hiding.hardFirst = true;
    // Spots given for the first picture keep their own number. Otherwise it is drawn with the
    // maximum included: 3 and 5 give 3, 4 or 5, and a maximum below the minimum gives the minimum.
    if (const int fewest = stage().mDiffRangeMin; fewest > 0 && hiding.firstSpots.empty())
        hiding.differences = ClsPublic::getRandValue(fewest, std::max(fewest, stage().mDiffRangeMax) + 1);
    return hiding;
}

Ptr<Node> GameScenePass::loadImage(const std::string &picture) {
    mPassed = false;
    return PairScene::loadImage(picture);
}

// ---- NEXT

void GameScenePass::menuCallback_NEXT() {
    const bool lesson = isTeaching(TutorialScript::PressNext);
    // The lesson on this button must work although the game isn't running then.
    if (mPassed || (!isPlaying() && !lesson))
        return;
    const bool right = board().puzzle().allFound();
    if (!right && field().child(Tag::NextWrong))
        return; // a finger that trembles doesn't pay twice
    ClsSound::playSound(Sound::Button);
    finAnimation_MAGNIFIER_Failed(field());
    if (!right) {
        playEffect(field(), Effect::NextWrong, Middle, [this] { taught(); });
        mistake(ButtonMiddle);
        return;
    }
    // Set before the effect, so a second press during the praise isn't counted.
    mPassed = true;
    values.mCounts.mPictureCount += 1;
    countFind(values.mCounts.mFoundCount);
    playEffect(field(), Effect::NextRight, Middle, [this] { finAnimation_NEXTOK(); });
}

void GameScenePass::finAnimation_NEXTOK() {
    if (isTeaching())
        return taught();
    checkMissionClear();
    // If the game is no longer running, the picture waits for finAnimation_ChanceCount().
    if (values.mGameEndState == GameEnd::Playing)
        passPicture();
}

void GameScenePass::passPicture() {
    // loadImage() has cleared the flag if another picture came in between.
    if (!mPassed)
        return; // skipped meanwhile
    raiseDifficulty();
    changePicture();
}

// Time may have run out while NEXT was still being praised.
void GameScenePass::finAnimation_ChanceCount() {
    PairScene::finAnimation_ChanceCount();
    // Does nothing unless a right claim is still pending.
    passPicture();
}

void GameScenePass::nothingToHint() {
    runAnimation_MAGNIFIER_Failed(field());
}

std::vector<Vec2> GameScenePass::hotSpots() const {
    // With nothing left to find, the button is the next thing to press.
    if (isPlaying() && !mPassed && board().puzzle().allFound())
        return {ButtonMiddle};
    return PairScene::hotSpots();
}
