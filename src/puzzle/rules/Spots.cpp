/*
 * Reads where the differences of a picture lie and hides a choice of them for one game.
 * loadPieceImageData() fills three lists by difficulty and one of keys; hide() draws from these
 * until enough are placed, skipping what overlaps. The mirror is worked into a place when its
 * piece is made, so Piece::hit() compares with the mirrored picture.
 */
#include "puzzle/rules/Spots.h"

#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/Localized.h"
#include "core/state/StageBlock.h"
#include "engine/Files.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float FingerSide = 64;
constexpr int MostTries = 1000;

SpotList readSpots(const std::string &picture, const char *kind) {
    const std::string file = formatText("puzzleImage/%s/%s_%s.json", picture, picture, kind);
    // A picture need not have a file for every kind; a missing one counts as an empty list.
    if (!files::exists(file))
        return {};
    const Json table = readTable(file);
    SpotList list{table["filename"].text(), {}};
    for (const Json &spot : table["list"].list())
        if (list.places.size() < MostSpots)
            list.places.push_back({float(spot["x"].number()), float(spot["y"].number()),
                                   float(spot["w"].number()), float(spot["h"].number())});
    return list;
}

Rect mirroredPlace(Rect place, ClsPuzzle::Mirror mirror) {
    // Mirroring swaps the edges, so the far edge becomes the new near one: with a side of 500, x
    // 100 and width 50 become x 350.
    if (mirror == ClsPuzzle::LeftRight)
        place.x = PictureSide - (place.x + place.width);
    if (mirror == ClsPuzzle::TopBottom)
        place.y = PictureSide - (place.y + place.height);
    return place;
}

bool overlap(const Rect &a, const Rect &b) { // touching edges count
    return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
}

// The very hard ones first, then mostly the easy ones. Where the wanted list is empty, any that has spots.
int pickList(const PictureSpots &spots, const Slots<int, 3> &count, bool hardFirst) {
    // A count of 3, 2 and 1 without hardFirst gives one from list 2, then three from list 0, then
    // two from list 1.
    for (const int wanted : {2, hardFirst ? 1 : 0, hardFirst ? 0 : 1})
        if (count[wanted] > 0 && !spots.lists[wanted].places.empty())
            return wanted;
    for (const int any : {0, 1, 2})
        if (!spots.lists[any].places.empty())
            return any;
    return -1;
}

} // namespace

PictureSpots loadPieceImageData(const std::string &picture) {
    PictureSpots spots;
    spots.lists[0] = readSpots(picture, "e");
    spots.lists[1] = readSpots(picture, "h");
    spots.lists[2] = readSpots(picture, "vh");
    spots.keys = readSpots(picture, "k");
    return spots;
}

std::string pictureFile(const std::string &picture) {
    return formatText("puzzleImage/%s/%s_o.m", picture, picture);
}

// The spot's index is part of the file name, so a list must keep the order of its table.
std::string overlayFile(const std::string &picture, const SpotList &list, int spot) {
    return formatText("puzzleImage/%s/%s_%d.m", picture, list.file, spot);
}

bool Piece::hit(Vec2 point) const {
    // Narrow spots are widened to a finger's 64 points: a width of 40 gets 12 more on each side,
    // one of 64 or more gets nothing.
    const float moreX = std::max(0.0f, std::floor((FingerSide - place.width) / 2));
    const float moreY = std::max(0.0f, std::floor((FingerSide - place.height) / 2));
    return point.x > place.x - moreX && point.x < place.x + place.width + moreX &&
           point.y > place.y - moreY && point.y < place.y + place.height + moreY;
}

int ClsPuzzle::foundCount() const {
    return int(std::count_if(mPieces.begin(), mPieces.end(), [](const Piece &piece) { return piece.found; }));
}

Vec2 ClsPuzzle::mirrored(Vec2 point) const {
    if (mMirrorKind == LeftRight)
        point.x = PictureSide - point.x;
    if (mMirrorKind == TopBottom)
        point.y = PictureSide - point.y;
    return point;
}

ClsPuzzle::Mirror drawMirror(const StageBlock &stage) {
    if (stage.mSubType == 1)
        return ClsPuzzle::Plain;
    // A ratio of 0.3 gives left to right for draws below 30.
    return float(ClsPublic::getRandValue(0, 100)) < stage.mMirrorRatio * 100 ? ClsPuzzle::LeftRight
                                                                             : ClsPuzzle::TopBottom;
}

ClsPuzzle hide(const std::string &picture, const PictureSpots &spots, ClsPuzzle::Mirror mirror,
               const Hiding &hiding) {
    ClsPuzzle puzzle{.mPieceFileName = picture, .mMirrorKind = mirror, .mPieces = {}, .mKeyPiece = {}};
    const auto pieceAt = [&](const SpotList &list, int spot) {
        return Piece{overlayFile(picture, list, spot), mirroredPlace(list.places[size_t(spot)], mirror)};
    };
    const auto pickSpot = [](const SpotList &list, int wanted) {
        const int count = int(list.places.size());
        // An index outside the list falls back to a random one; the list must not be empty.
        return wanted >= 0 && wanted < count ? wanted : ClsPublic::getRandValue(0, count);
    };

    // The key goes first, so that the differences make room for it.
    if (hiding.key && !spots.keys.places.empty())
        puzzle.mKeyPiece.push_back(pieceAt(spots.keys, pickSpot(spots.keys, hiding.keySpot)));

    Slots<int, 3> count = hiding.count;
    const int wanted = std::min(hiding.differences, MostSpots);
    size_t pointedAt = 0;
    for (int tries = 0; int(puzzle.mPieces.size()) < wanted && tries < MostTries; ++tries) {
        // A spot asked for is tried once, from list 0, even if it turns out to overlap.
        const int spot = pointedAt < hiding.firstSpots.size() ? hiding.firstSpots[pointedAt++] : -1;
        const int kind = spot >= 0 ? 0 : pickList(spots, count, hiding.hardFirst);
        // No list has spots, or list 0 is empty while a spot of it was asked for.
        if (kind < 0 || spots.lists[kind].places.empty())
            break;
        Piece piece = pieceAt(spots.lists[kind], pickSpot(spots.lists[kind], spot));
        piece.veryHard = kind == 2;
        const auto inTheWay = [&](const Piece &other) { return overlap(piece.place, other.place); };
        // A spot already placed overlaps itself, so this also keeps out doubles.
        if (std::any_of(puzzle.mPieces.begin(), puzzle.mPieces.end(), inTheWay) ||
            std::any_of(puzzle.mKeyPiece.begin(), puzzle.mKeyPiece.end(), inTheWay) ||
            std::any_of(hiding.others.begin(), hiding.others.end(), inTheWay))
            continue;
        puzzle.mPieces.push_back(piece);
        --count[kind];
        // The limit is for failures in a row. When it is reached, the puzzle has fewer pieces than
        // asked for.
        tries = 0;
    }
    return puzzle;
}
