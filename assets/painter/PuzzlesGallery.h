// The pictures of the gallery and the jigsaw pieces they are won in.
#pragma once

#include "painter/Puzzles.h"

#include <span>

namespace painter {

struct GalleryPicture {
    int folder; // 0 islands, 1 stages, 2 events, 3 special worlds
    int number; // names its files
    int pieces;
};

const std::vector<GalleryPicture> &galleryPictures();

// The three pictures that a sea area (from 0) adds to the gallery.
std::vector<GalleryPicture> galleryOfArea(int area);

// The whole picture, 588 x 378, and all its pieces.
std::vector<PackFile> galleryFiles(const GalleryPicture &picture);

// Where the pieces lie, in their order, in pixels from the picture's upper left corner. Each reaches into its
// neighbours as far as the knobs do.
struct PiecePlace {
    int x, y, w, h;
};
std::span<const PiecePlace> piecePlaces(int pieces);

// The piece that has this point of a picture cut into so many.
int pieceAt(int pieces, double x, double y);

} // namespace painter
