#pragma once

#include "core/Slots.h"
#include "engine/Geometry.h"

#include <string>
#include <vector>

struct StageBlock;

// Where a picture can differ. Places are in points from its top left, y down.
struct SpotList {
    std::string file; // begins the names of the overlays: "02_001_e" and "_0" and up
    std::vector<Rect> places;
};

struct PictureSpots {
    Slots<SpotList, 3> lists; // easy, hard, very hard
    SpotList keys;
};
constexpr int MostSpots = 20;

// From the package, or from a downloaded pack. Missing lists are empty.
PictureSpots loadPieceImageData(const std::string &picture);

// "puzzleImage/02_001/02_001_o.m", and one of its overlays.
std::string pictureFile(const std::string &picture);
std::string overlayFile(const std::string &picture, const SpotList &list, int spot);

// Something to find: a difference or a key.
struct Piece {
    std::string picture; // its file
    Rect place;
    bool found = false;
    bool veryHard = false; // a difference from the last list

    bool hit(Vec2 point) const; // a small one has a larger area for the finger
};

// What is hidden in one picture of the game.
struct ClsPuzzle {
    enum Mirror { Plain, TopBottom, LeftRight };

    std::string mPieceFileName;   // the picture
    Mirror mMirrorKind = Plain;   // how its copy lies
    std::vector<Piece> mPieces;   // as they lie on the copy
    std::vector<Piece> mKeyPiece; // one or none

    int foundCount() const;
    bool allFound() const { return foundCount() == int(mPieces.size()); }

    // A point on the copy as it lies on the picture, or the other way round.
    Vec2 mirrored(Vec2 point) const;
};
constexpr float PictureSide = 400;

// How the copies of that stage's pictures lie: always mirrored, unless they have to be rubbed free.
ClsPuzzle::Mirror drawMirror(const StageBlock &stage);

struct Hiding {
    Slots<int, 3> count; // from the easy, the hard and the very hard list
    int differences = 0;
    bool key = false;
    bool hardFirst = false;      // the easy ones last
    std::vector<Piece> others{}; // that lie there already

    // That a tutorial points at, not by chance. The first ones are easy.
    std::vector<int> firstSpots{};
    int keySpot = -1;
};

// Hides differences, none over another. Fewer than asked for where a picture hasn't room for more.
ClsPuzzle hide(const std::string &picture, const PictureSpots &spots, ClsPuzzle::Mirror mirror,
               const Hiding &hiding);
