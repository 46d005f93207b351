/*
 * Knows how many pieces each picture has and what a complete one pays. A piece that is won goes
 * into the account's set for its picture, is told in the answer, and leads to payPicture(), which
 * pays when the set is full.
 */
#include "devserver/Gallery.h"

namespace devserver {

namespace {

// In the order of the pictures from 701 on; the entry for 713 is the thirteenth, a 4.
constexpr int specialPieces[] = {4, 6, 6, 6, 8, 8, 8, 8, 12, 12, 12, 12, 4, 6, 6, 6, 6, 6, 8, 8, 8, 8, 8, 8};

// The game's own prices: it shows them itself.
int specialCoins(int pieces) {
    return pieces == 4 ? 300 : pieces == 6 ? 500 : pieces == 8 ? 700 : 1000;
}

Things rewardFor(int picture) {
    // Islands pay as many rubies as they have pieces: picture 7 has 8 pieces and pays 8.
    const int pieces = piecesOf(picture);
    if (picture < FirstArea)
        return {{Rubies, none, pieces}};
    if (picture < FirstSpecial)
        return {{Coins, none, 1000}};
    return {picture < FirstEvent ? Thing{Coins, none, specialCoins(pieces)} : Thing{Rubies, none, 5}};
}

} // namespace

int piecesOf(int picture) {
    if (picture >= FirstIsland && picture < FirstIsland + pages)
        return picture <= 6 ? 6 : picture <= 13 ? 8 : 12;
    if (picture >= FirstArea && picture < FirstArea + areas)
        return 17;
    if (picture >= FirstSpecial && picture < FirstSpecial + int(std::size(specialPieces)))
        return specialPieces[picture - FirstSpecial];
    if (picture >= FirstEvent && picture < FirstEvent + 14)
        return picture < FirstEvent + 2 ? 20 : 17;
    return 0;
}

bool isComplete(const Account &account, int picture) {
    const auto won = account.pieces.find(picture);
    return won != account.pieces.end() && int(won->second.size()) >= piecesOf(picture);
}

void payPicture(Visit &visit, int picture) {
    // Completeness is tested first, since the insert marks the picture as paid; its result lets
    // the reward through just once.
    if (isComplete(visit.me, picture) && visit.me.picturesPaid.insert(picture).second)
        give(visit, rewardFor(picture));
}

void winPiece(Visit &visit, int picture, int piece) {
    // The range comes first: a picture that doesn't exist has 0 pieces, so it fails here before
    // pieces[picture] could make an entry for it.
    if (piece < 0 || piece >= piecesOf(picture) || !visit.me.pieces[picture].insert(piece).second)
        return;
    visit.answer["gallery_id"] = picture;
    visit.answer["puzzle_id"] = piece;
    visit.answer["is_complete"] = isComplete(visit.me, picture);
    payPicture(visit, picture);
}

} // namespace devserver
