#pragma once

// Pictures and collections.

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
