#include "stage/GamePuzzleCompleteLayer.h"

#include "core/ClsPublic.h"
#include "core/GalleryPicture.h"
#include "core/state/Gallery.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Stage.h"

namespace {

const Picture pictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
    {"ipimage/ip_base.webp", {339, 329}, -800},
};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 417}},
    {Tag::TakePuzzleReward, "sprite/%s/bt_ok.png", {319, 126}},
};

} // namespace

bool GamePuzzleCompleteLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::PuzzleComplete);
    const Gallery &gallery = *ClsPublic::get().mGallery;
    const GalleryPicture picture{gallery.mLastCompletedCategory, gallery.mLastCompletedPicture};
    addPictures(pictures);
    playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {400, 237}, {.z = -850});
    addPicture({formatText("ipimage/ip_%02d.webp", picture.titleNumber()), {349, 319}, -800});
    const std::string kind =
        formatText("GAME_PUZZLE_COMP_TEXT%d", picture.category - GalleryCategory::Stages + 1);
    addText(localized(kind) + localized("GAME_PUZZLE_COMP_TEXT5"), {400, 160}, {370, 62}, 18);
    addButtons(MenuTag::PuzzleComplete, buttons);
    mSounds = {Sound::Success};
    return true;
}

// From the picture the player comes back to the result: only its ways out tell the map what has been won.
void GamePuzzleCompleteLayer::moveScene(int) {
    const Gallery &gallery = *ClsPublic::get().mGallery;
    toPicture(gallery.mLastCompletedCategory, gallery.mLastCompletedPicture, [] { toResult(); });
}
