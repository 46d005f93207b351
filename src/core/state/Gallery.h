#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

#include <string>

constexpr int GalleryPictures = 58, GalleryPieces = 20;

// Pictures made of pieces that are won in games. They lie in four rows: 0 islands (from the roulette), 1 the
// stage map, 2 events and invitations, 3 special worlds.
struct Gallery {
    Slots<Slots<bool, GalleryPictures>, 4> mGalleryOpen; // may be looked at
    Slots<Slots<Slots<bool, GalleryPieces>, GalleryPictures>, 4> mGalleryPiece;
    Slots<Slots<bool, GalleryPictures>, 4> mGalleryComplete;

    // Screens call the rows by a category from 4 to 7; None where there is no picture.
    int mLastCompletedPicture = None, mLastCompletedCategory = None;
    int mNewPiecePicture = None, mNewPieceIndex = None; // won in the last game

    // Things collected in the special worlds: group 1 books from Hollo, 2 keyrings from Mervala
    struct TableCollectionList {
        int group_id = 0, id = 0;
    };
    struct TableCollectionRewardList {
        int reward_id = 0, group_id = 0;
        Slots<int, 4> ids; // what has to be there
        int ruby_value = 0;
    };
    Rows<TableCollectionList> mCollected;
    Rows<TableCollectionRewardList> mCollectionRewards;
    Rows<int> mCollectionTaken;
    int mCollectionPage = None; // 1 books, 2 keyrings: where something new is
    int mCollectingRow = None;  // and its number, 1 to 12
};
