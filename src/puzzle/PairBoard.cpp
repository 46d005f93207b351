/*
 * Lays out a picture and its copy, which may be mirrored, and answers which difference or key lies
 * under a point. Pieces are kept in the copy's own coordinates, with y counted down from its top,
 * so a touch on the left is first carried over to the right. Finding a piece sets its flag and
 * hides its sprite, and later searches go by that flag.
 */
#include "puzzle/PairBoard.h"

#include "engine/Director.h"

#include <algorithm>

namespace {

constexpr int PictureZ = 1, PieceZ = 10, MarkZ = 20;

Vec2 middleOf(const Rect &place) {
    return {place.x + place.width / 2, place.y + place.height / 2};
}

} // namespace

void hideSeam(Sprite &piece) {
    if (!piece.frame())
        return;
    const std::string picture = piece.picture();
    piece.setPicture(picture, {0.5f, 0.5f, piece.size.width - 1, piece.size.height - 1});
    // With the anchor at the top left, {0, 1}, this moves the piece by {0.5, -0.5}, so what is
    // left of it stays where it was painted. A centred anchor gives no shift, so the anchor must
    // be set before.
    piece.position = piece.position + Vec2{0.5f - piece.anchor.x, 0.5f - piece.anchor.y};
}

PairBoard::PairBoard(ClsPuzzle puzzle)
    : mPuzzle(std::move(puzzle)) {
    size = ScreenSize;
    anchor = {0, 0};
}

bool PairBoard::init() {
    const std::string picture = pictureFile(mPuzzle.mPieceFileName);
    put(picture, {Left, Top}, PictureZ, false);
    put(picture, {Right, Top}, PictureZ, true);
    // Pushed in the order of mPieces, as `take` uses one index for both.
    for (const Piece &piece : mPuzzle.mPieces)
        mDiffSprites.push_back(put(piece.picture, fromCopy({piece.place.x, piece.place.y}), PieceZ, true));
    for (const Piece &key : mPuzzle.mKeyPiece) {
        mKeyMarks.push_back(put(key.picture, fromCopy({key.place.x, key.place.y}), PieceZ, true));
        const Ptr<Sprite> plain = put(key.picture, otherSide(fromCopy(middleOf(key.place))), PieceZ, false);
        // Mirroring turns a corner into another corner but keeps the middle, so the unflipped key
        // is placed by its middle.
        plain->anchor = {0.5f, 0.5f};
        mKeyMarks.push_back(plain);
    }
    for (const auto *pieces : {&mDiffSprites, &mKeyMarks})
        for (const Ptr<Sprite> &piece : *pieces)
            hideSeam(*piece);
    return Node::init();
}

Ptr<Sprite> PairBoard::put(const std::string &picture, Vec2 at, int z, bool copy) {
    const Ptr<Sprite> sprite = create<Sprite>(picture);
    sprite->anchor = {0, 1};
    sprite->position = at;
    sprite->flipX = copy && mPuzzle.mMirrorKind == ClsPuzzle::LeftRight;
    sprite->flipY = copy && mPuzzle.mMirrorKind == ClsPuzzle::TopBottom;
    add(sprite, z);
    return sprite;
}

Vec2 PairBoard::onCopy(Vec2 point) const {
    return {point.x - Right, Top - point.y};
}

Vec2 PairBoard::fromCopy(Vec2 place) const {
    return {place.x + Right, Top - place.y};
}

// The seam itself, x = 400, counts as left. If the pair isn't mirrored, {100, 380} is place {100,
// 100} and comes out as {500, 380}.
Vec2 PairBoard::otherSide(Vec2 point) const {
    const bool left = point.x <= Right;
    const Vec2 mirrored = mPuzzle.mirrored({left ? point.x : point.x - Right, Top - point.y});
    return {mirrored.x + (left ? Right : Left), Top - mirrored.y};
}

// A negative piece takes the front of mKeyPiece, so there must be a key.
PairBoard::Hit PairBoard::hitOf(int piece, bool left) const {
    const Piece &found = piece < 0 ? mPuzzle.mKeyPiece.front() : mPuzzle.mPieces[size_t(piece)];
    const Vec2 right = fromCopy(middleOf(found.place)), other = otherSide(right);
    return left ? Hit{piece, other, right} : Hit{piece, right, other};
}

std::optional<PairBoard::Hit> PairBoard::hitAt(Vec2 point) const {
    const bool left = point.x <= Right;
    const Vec2 place = onCopy(left ? otherSide(point) : point);
    // The finger's larger area of a small piece may reach over its neighbour.
    for (const bool exactly : {true, false}) {
        const auto meets = [&](const Piece &piece) {
            return !piece.found && (exactly ? piece.place.contains(place) : piece.hit(place));
        };
        for (size_t i = 0; i < mPuzzle.mPieces.size(); ++i)
            if (meets(mPuzzle.mPieces[i]))
                return hitOf(int(i), left);
        if (std::ranges::any_of(mPuzzle.mKeyPiece, meets))
            return hitOf(-1, left);
    }
    return {};
}

bool PairBoard::wasFound(Vec2 point) const {
    constexpr float RingRadius = 30;
    const Vec2 place = onCopy(point.x <= Right ? otherSide(point) : point);
    const auto lies = [place](const Piece &piece) {
        // A ring is wider than a small piece: a tap 20 to the right of and 20 below its middle is
        // about 28 away and still counts.
        return piece.found && (piece.hit(place) || (middleOf(piece.place) - place).length() <= RingRadius);
    };
    return std::ranges::any_of(mPuzzle.mPieces, lies) || std::ranges::any_of(mPuzzle.mKeyPiece, lies);
}

void PairBoard::take(const Hit &hit) {
    if (hit.piece < 0) {
        mPuzzle.mKeyPiece.front().found = true;
        for (const Ptr<Sprite> &key : mKeyMarks)
            key->visible = false;
    } else {
        mPuzzle.mPieces[size_t(hit.piece)].found = true;
        mDiffSprites[size_t(hit.piece)]->visible = false;
    }
}

void PairBoard::mark(const Hit &hit, const char *ring) {
    put(ring, hit.touched, MarkZ, false)->anchor = {0.5f, 0.5f};
    if (hit.other != hit.touched)
        put(ring, hit.other, MarkZ, false)->anchor = {0.5f, 0.5f};
}

std::optional<PairBoard::Hit> PairBoard::key() const {
    return mPuzzle.mKeyPiece.empty() || mPuzzle.mKeyPiece.front().found ? std::nullopt
                                                                        : std::optional(hitOf(-1, false));
}

std::optional<PairBoard::Hit> PairBoard::unfound(int number) const {
    // The number only falls at unfound pieces. With the first of three found, number 1 passes the
    // second and returns the third.
    for (size_t i = 0; i < mPuzzle.mPieces.size(); ++i)
        if (!mPuzzle.mPieces[i].found && number-- == 0)
            return hitOf(int(i), false);
    return {};
}

void PairBoard::sink(float height) {
    for (Piece &piece : mPuzzle.mPieces)
        if (Top - piece.place.y <= height)
            piece.found = true;
}
