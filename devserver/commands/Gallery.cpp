#include "devserver/Gallery.h"

#include "core/Prices.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"

namespace devserver {

namespace {

void galleryList(Visit &visit) {
    tellGallery(visit);
}

// A piece from the puzzle wheel, which turns once for each win of a hidden stage and again for rubies.
void galleryPiece(Visit &visit) {
    const int picture = visit.ask.number("gallery_id", FirstIsland, FirstArea - 1);
    const int piece = visit.ask.number("puzzle_id", 0, 19);
    int &free = visit.me.counts["free turns"], &paid = visit.me.counts["paid turns"];
    if (piece >= piecesOf(picture) || !visit.me.hiddens.count(picture - FirstIsland) || free + paid <= 0)
        throw Refusal{"the puzzle wheel hasn't been turned for picture " + std::to_string(picture)};
    if (paid > 0)
        give(visit, Thing{Coins, none, std::min(visit.ask.number("gain_coin", 0), Price::SpinAgainCoins)});
    --(paid > 0 ? paid : free);
    tally(visit.me, "piece wheels");
    visit.me.pieces[picture].insert(piece);
    payPicture(visit, picture);
    tellGallery(visit);
}

// The reward came with the last piece. The game asks before it shows it.
void galleryReward(Visit &visit) {
    const int picture = visit.ask.number("gallery_id", FirstIsland, 999);
    if (!piecesOf(picture) || !isComplete(visit.me, picture))
        throw Refusal{"picture " + std::to_string(picture) + " isn't complete"};
    payPicture(visit, picture);
    tellGallery(visit);
}

void gallerySpin(Visit &visit) {
    pay(visit, Rubies, Price::SpinAgain);
    ++visit.me.counts["paid turns"];
}

constexpr Command commands[] = {
    {50, galleryList},
    {51, galleryPiece},
    {52, galleryReward},
    {53, gallerySpin},
};

} // namespace

const std::span<const Command> galleryCommands = commands;

} // namespace devserver
