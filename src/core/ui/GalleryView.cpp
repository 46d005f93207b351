/*
 * Builds a gallery picture out of sprites according to its state: a cover that hides it, the
 * whole, or a board with the won pieces and, if asked for, numbers in the gaps. show keeps the
 * picture and clears the old sprites; middleOf and showWhole work on the one it kept last. Places
 * in a picture are measured from the top and nodes from the bottom, so y is turned round between
 * them.
 */
#include "core/ui/GalleryView.h"

#include "core/Localized.h"
#include "core/ui/DigitRow.h"

namespace {

constexpr Rect Whole{0, 0, PictureSize.width, PictureSize.height};
constexpr const char *Fog = "gallery/gallary_commingsoon.webp", *Lock = "gallery/gallary_lock.webp";
constexpr int PieceTag = 1; // and up

// The number of a missing piece stands in its middle: the pieces lie in four rows and one in between.
Vec2 numberPlace(int piece) {
    constexpr float columns[] = {73, 218, 373, 520};
    if (piece == 16)
        return {294, 191};
    // Piece 6 lies in column 2 and row 1, thus at {373, 146.5}, measured from the top.
    const float x = piece == 9 ? 211 : columns[piece % 4];
    return {x, piece < 4 ? 46 : 52 + 94.5f * float(piece / 4)};
}

} // namespace

GalleryView::GalleryView(const GalleryPicture &picture, Board board)
    : mBoard(board) {
    size = PictureSize;
    anchor = {0, 0};
    show(picture);
}

void GalleryView::show(const GalleryPicture &picture) {
    mPicture = picture;
    removeAllChildren();
    switch (picture.state) {
    case GalleryPicture::Coming:
        put(Fog, Whole);
        return;
    case GalleryPicture::Locked:
        put(Lock, Whole);
        return;
    case GalleryPicture::Complete:
        return showWhole();
    case GalleryPicture::Begun:
        break;
    }

    const bool numbered = mBoard == Numbered && picture.numberOf(0) != None;
    // One board tells how pieces are won, at its foot: until one covers that.
    const bool tells =
        numbered && !picture.has(12) && !picture.has(13) && !picture.has(14) && !picture.has(15);
    put(tells                    ? inLanguage("sprite/%s/gallary_piece_17.webp")
        : picture.pieces() == 17 ? "gallery/gallary_piece_17_.webp"
                                 : formatText("gallery/gallary_piece_%d.webp", picture.pieces()),
        Whole);
    for (int piece = 0; piece < picture.pieces(); ++piece)
        if (picture.has(piece))
            putPiece(piece);
        else if (numbered)
            writeNumber(piece);
}

// Can follow a show of single pieces: the kept state doesn't change, but the pieces are taken out,
// and sprites that piece() gave out before are no longer in the view.
void GalleryView::showWhole() {
    removeAllChildren();
    // Pictures of other seas and worlds come in packs, which a new phone may not have yet.
    put(hasFrame(mPicture.file()) ? mPicture.file() : Fog, Whole);
}

Sprite *GalleryView::piece(int piece) const {
    return child<Sprite>(PieceTag + piece);
}

Vec2 GalleryView::middleOf(int piece) const {
    const Rect place = mPicture.place(piece);
    return {place.x + place.width / 2, PictureSize.height - place.y - place.height / 2};
}

// The sprite is a child of this node; don't keep the pointer beyond the next show or showWhole,
// which remove it.
Sprite *GalleryView::put(std::string_view file, Rect place) {
    const Ptr<Sprite> sprite = create<Sprite>();
    sprite->setPicture(file, {0, 0, place.width, place.height});
    sprite->anchor = {0, 1};
    sprite->position = {place.x, PictureSize.height - place.y};
    add(sprite);
    return sprite.get();
}

// A won piece whose file isn't there leaves a gap without a number, and piece() finds no sprite
// for it.
void GalleryView::putPiece(int piece) {
    if (const std::string file = mPicture.file(piece); hasFrame(file))
        put(file, mPicture.place(piece))->tag = PieceTag + piece;
}

// Within the class this name hides the free writeNumber of DigitRow.h.
void GalleryView::writeNumber(int piece) {
    const Ptr<DigitRow> number =
        create<DigitRow>(DigitStyle{.digits = "gallery/num_gallary_s%d.webp", .align = Align::Centre},
                         mPicture.numberOf(piece));
    const Vec2 place = numberPlace(piece);
    number->position = {place.x, PictureSize.height - place.y};
    add(number);
}
