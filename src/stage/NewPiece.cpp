/*
 * Builds the popup that shows a won puzzle piece. Everything is laid out in init: two scenes and
 * the picture stacked by z, then the buttons and the sounds. Neither button has a meaning of its
 * own, since menuClicked closes for whatever tag it gets.
 */
#include "stage/NewPiece.h"

#include "core/ClsPublic.h"
#include "core/GalleryPicture.h"
#include "core/state/Gallery.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"

namespace {

constexpr float PieceSize = 180;

const Button buttons[] = {
    {Tag::Close2, "effect/sprite/bt_x.png", {745, 478}, Press::Close},
    {Tag::Ok2, "sprite/%s/bt_ok.png", {321, 115}},
};

} // namespace

bool NewPiece::init() {
    mCover = "timebouns/timebonus_bg.webp";
    if (!Popup::init())
        return false;
    const Gallery &gallery = *ClsPublic::get().mGallery;
    const GalleryPicture picture{GalleryCategory::Events, gallery.mNewPiecePicture};
    playScene(board(), "ccbi/puzzle_get_effect.ccbi", "puzzle_effect", {400, 240}, {.z = -30});
    playScene(board(), inLanguage("ccbi/%s/puzzle_get_new.ccbi"), "puzzle_notice", {400, 383.5f}, {.z = -20});
    const Ptr<Sprite> piece = addPicture({.file = picture.file(gallery.mNewPieceIndex),
                                          .at = {400, 240},
                                          .z = -10,
                                          .anchor = {0.5f, 0.5f},
                                          .standIn = "effect/sprite/result_puzzle.png"});
    // The longer side is brought to PieceSize and the proportions stay: 360 by 240 is scaled by
    // 0.5 to 180 by 120. The lower bound of 1 keeps a picture without a size from dividing by
    // zero.
    const float longer = std::max(piece->size.width, piece->size.height);
    piece->scale = Vec2{1, 1} * (PieceSize / std::max(longer, 1.0f));
    addButtons(MenuTag::NewPiece, buttons);
    mSounds = {Sound::PieceWon, Sound::Success};
    return true;
}
