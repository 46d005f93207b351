/*
 * Opens the gallery's scenes with a collection made up for the purpose. The helpers write pieces,
 * finished pictures and album items into the one Gallery that ClsPublic holds, and only then
 * create the scene. The arrays there are indexed by row, while the scenes are given a category, so
 * GalleryPicture translates between the two.
 */
#include "core/state/Gallery.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Packs.h"
#include "gallery/CollectionScene.h"
#include "gallery/GalleryScene.h"
#include "gallery/GalleryThumbnailScene.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

Gallery &gallery() {
    return *ClsPublic::get().mGallery;
}

// Pictures 0 and 1 are complete, the others as far as a player of the second sea has come.
NodePtr overview(int category) {
    const int row = GalleryPicture{category}.row();
    gallery().mGalleryComplete[row].fillFirst(2, true);
    ClsProfile::get().mPacks->mEvent.id = 1;
    return create<GalleryThumbnailScene>(category);
}

// The first picture of the package lacks nothing but that piece, or some more.
NodePtr newPiece(int category, int picture, int piece, int missing) {
    // Sets the whole picture, then takes away `missing` pieces, starting after `piece` and
    // wrapping at the end. With piece 5 and 11 missing, 6 is the first to go; with 0 missing the
    // loop does nothing. `piece` itself stays set as long as `missing` is less than won.pieces().
    const GalleryPicture won{category, picture};
    auto &pieces = gallery().mGalleryPiece[won.row()][picture];
    pieces.fill(true);
    for (int i = 0; i < missing; ++i)
        pieces[(piece + 1 + i) % won.pieces()] = false;
    return create<GalleryScene>(category, picture, piece);
}

// Clears the list first, so that a second visit doesn't double it. In the first loop item % 3 / 2
// is 1 for items 2, 5 and 8, which get a leading 2, and 0 for the rest. The second loop adds items
// 1 to 8 with a leading 1, which makes 17 entries, with 1, 3, 4, 6 and 7 there twice alike.
void fillAlbum() {
    gallery().mCollected.clear();
    for (int item = 1; item <= 9; ++item)
        gallery().mCollected.push_back({1 + item % 3 / 2, item});
    for (int item = 1; item <= 8; ++item)
        gallery().mCollected.push_back({1, item});
    gallery().mCollectionRewards = {{1, 1, {}, 10}, {2, 1, {}, 15}, {3, 1, {}, 20},
                                    {4, 2, {}, 10}, {5, 2, {}, 15}, {6, 2, {}, 20}};
    gallery().mCollectionTaken = {1};
}

const Exhibit exhibits[] = {
    {"關卡", [] { return overview(GalleryCategory::Stages); }},
    {"隱藏", [] { return overview(GalleryCategory::Islands); }},
    {"活動", [] { return overview(GalleryCategory::Events); }},
    {"奇幻", [] { return overview(GalleryCategory::Worlds); }},
    {"新拼圖", [] { return newPiece(GalleryCategory::Stages, 0, 5, 11); }},
    {"最後一片", [] { return newPiece(GalleryCategory::Islands, 0, 2, 0); }},
    {"收藏",
     [] {
         fillAlbum();
         return create<CollectionScene>();
     }},
    {"新收藏",
     [] {
         // Page, row and first-time flag come before the scene, which is created without
         // arguments.
         fillAlbum();
         gallery().mCollectionPage = 2;
         gallery().mCollectingRow = 5;
         setFirstTime(FirstTime::Album, true);
         return create<CollectionScene>();
     }},
};

} // namespace

NodePtr galleryRoom() {
    return create<ExhibitRoom>("畫廊", exhibits);
}
