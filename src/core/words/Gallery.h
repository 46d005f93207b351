#pragma once

#include "core/Way.h"

// Pictures and collections.

namespace Cmd {
enum : int {
    GalleryList = 50,
    GalleryPiece = 51,
    GalleryReward = 52,
    GallerySpin = 53,
    Collection = 114,
    CollectionReward = 115,
};
}

namespace State {
enum : int {
    Collection = 108,

    GalleryOverview = 30,
    Gallery = 31,
};
}

namespace Tag {
enum : int {
    GalleryTab = 541, // the first of four
    SeePicture = 545,
    GoToPicture = 546,
    CollectionItem = 612, // the first of twelve
    CollectionGo = 624,
    CollectionReward = 636,
};
}

namespace MenuTag {
enum : int {
    GalleryOverview = 339,
    GalleryRow = 340,
    Gallery = 341,
    Collection = 397,
};
}

namespace ListKind {
enum : int {
    Collection = 15, // its pages
};
}

inline Way<int> toGallery("the gallery"); // the picture of that sea in view, or None
inline Way<> loadCollection("the collection");

// A GalleryCategory, its picture, and the way back; none: to the gallery
inline Way<int, int, std::function<void()>> toPicture("a picture");
