/*
 * Builds a pair board whose differences blink on both pictures, and the puzzle that fills it.
 * Pieces of the left picture have a negative x, which init() relies on to tell them from those of
 * the copy.
 */
#include "puzzle/modes/FeverBoard.h"

#include "engine/Action.h"

namespace {

constexpr int OnEachPicture = 4;

} // namespace

bool FeverBoard::init() {
    if (!PairBoard::init())
        return false;
    for (size_t i = 0; i < mDiffSprites.size(); ++i) {
        // The left picture isn't mirrored, so its pieces mustn't be either.
        if (mPuzzle.mPieces[i].place.x < 0)
            mDiffSprites[i]->flipX = false;
        mDiffSprites[i]->run(forever(sequence(fadeOut(0.25f), fadeIn(0.25f))));
    }
    return true;
}

std::optional<PairBoard::Hit> FeverBoard::hitAt(Vec2 point) const {
    std::optional<Hit> known;
    // An unfound piece wins at once; a found one is remembered and returned when no unfound one
    // lies under the point.
    for (size_t i = 0; i < mPuzzle.mPieces.size(); ++i) {
        if (!mPuzzle.mPieces[i].hit(onCopy(point)))
            continue;
        if (!mPuzzle.mPieces[i].found)
            return hitOf(int(i), false);
        known = hitOf(int(i), false);
    }
    return known;
}

PairBoard::Hit FeverBoard::hitOf(int piece, bool) const {
    // Both places of the hit are the same, as nothing is marked on the opposite picture.
    const Vec2 place = PairBoard::hitOf(piece, false).touched;
    return {piece, place, place};
}

void FeverBoard::take(const Hit &hit) {
    mPuzzle.mPieces[size_t(hit.piece)].found = true;
}

ClsPuzzle hideForFever(const std::string &picture, const PictureSpots &spots, ClsPuzzle::Mirror mirror) {
    PictureSpots easy;
    easy.lists[0] = spots.lists[0];
    Hiding hiding{.count = {}, .differences = OnEachPicture};
    const ClsPuzzle plain = hide(picture, easy, ClsPuzzle::Plain, hiding);
    hiding.others = plain.mPieces; // nothing blinks at the same place of both
    ClsPuzzle both = hide(picture, easy, mirror, hiding);
    for (Piece piece : plain.mPieces) {
        // Moves the piece one picture to the left of the copy.
        piece.place.x -= PictureSide;
        both.mPieces.push_back(piece);
    }
    return both;
}
