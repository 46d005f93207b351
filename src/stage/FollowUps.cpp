/*
 * Decides what a won game brings up after its result: a chest, a rise in rank or stage, a finished
 * picture, a new piece or a lesson. Each function tests its own condition, opens its popup or
 * lesson and returns true, or returns false so that the next can be tried. The order of the table
 * is the order in which the player sees them.
 */
#include "stage/FollowUps.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Gallery.h"
#include "core/state/Ranking.h"
#include "core/ui/Tutorial.h"
#include "core/words/Events.h"
#include "stage/GamePuzzleCompleteLayer.h"
#include "stage/GameRankUpLayer.h"
#include "stage/GameStageUpLayer.h"
#include "stage/GameSuccessLayer.h"
#include "stage/NewPiece.h"

namespace {

bool prizeChest(GameSuccessLayer &result) {
    if (result.world != PlayType::Tarisa || ClsGameRecord::get().recordStars != 3)
        return false;
    showGachaBox(true);
    return true;
}

bool loadStageRankUp(GameSuccessLayer &) {
    // The mark is spent by the exchange even if no friend was passed, so it can't show up after a
    // later game.
    if (std::exchange(ClsPublic::get().mRanking->mRankUp, -1) != 1 || !GameRankUpLayer::friendPassed())
        return false;
    showPopup(create<GameRankUpLayer>());
    return true;
}

bool loadStageUp(GameSuccessLayer &result) {
    // Taken out before the world is tested, so that a win in a book uses up the mark as well.
    const bool up = std::exchange(ClsPublic::get().mRanking->mStageUp, -1) == 1;
    if (!up || isBook(result.world))
        return false;
    showPopup(create<GameStageUpLayer>());
    return true;
}

bool loadPuzzleComplete(GameSuccessLayer &) {
    if (ClsGameRecord::get().recordGameType == GameMode::Hidden ||
        ClsPublic::get().mGallery->mLastCompletedPicture == None)
        return false;
    showPopup(create<GamePuzzleCompleteLayer>());
    return true;
}

bool loadNewGallery(GameSuccessLayer &result) {
    if (!isThemed(result.world) || !result.hasNewPiece())
        return false;
    showPopup(create<NewPiece>());
    return true;
}

// It goes on in the gallery. Who doesn't see it through hears it with the next piece.
bool galleryLesson(GameSuccessLayer &result) {
    if (result.world != PlayType::Map || ClsProfile::get().mMenuTutorialStep != FirstStep::FirstPiece ||
        !result.hasNewPiece())
        return false;
    beginTutorial(FirstStep::FirstPiece);
    result.teachGallery();
    return true;
}

// The lesson stands last because it leads away to the gallery.
constexpr FollowUp all[] = {prizeChest,         loadStageRankUp, loadStageUp,
                            loadPuzzleComplete, loadNewGallery,  galleryLesson};

} // namespace

std::span<const FollowUp> followUps() {
    return all;
}
