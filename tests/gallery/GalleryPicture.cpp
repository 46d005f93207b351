/*
 * Checks which pictures the gallery lists for a category, in which state, and what a single
 * picture knows about its file, title, stage numbers and reward. The list is turned into one short
 * line of text, so a whole page can be compared at once. The tests write directly into the state
 * that GalleryPicture reads and open no scene, but they need a Game, because it provides that
 * state.
 */
#include "core/GalleryPicture.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "tests/Playing.h"

namespace {

// Each picture with a sign for its state, and an arrow where "go" leads on.
std::string seen(int category) {
    std::string all;
    for (const GalleryPicture &picture : galleryPictures(category)) {
        // The signs stand in the order of the picture's states, and the state is used as the
        // index: a new or moved state needs its sign moved as well. "#" is a closed picture, "!" a
        // completed one, and an open one has no sign.
        const char *signs[] = {"...", "#", "", "!"};
        // What is still coming has no index to show, so it appears as bare dots. Example: "0> 1>
        // 2# ..." is two pictures that lead on, a closed one and the announcement.
        all += (all.empty() ? "" : " ") +
               (picture.state == GalleryPicture::Coming ? "" : std::to_string(picture.index)) +
               signs[picture.state] + (picture.open ? ">" : "");
    }
    return all;
}

} // namespace

TEST(GalleryPictures, OfEventsAreThoseThatRunOrWereBegun) {
    // Pictures 0 and 1 are there without any event. Pack 0 adds picture 2, pack 1 adds 3 and 4,
    // and the three worlds add 5 to 7, 8 to 10 and 11 to 13. An island that is over stays listed,
    // without an arrow, once it has a piece.
    const struct {
        const char *what;
        int pack, islandRuns;
        int kelpy, zambrel, tarisa;
        int piecesOf; // a picture that has one
        const char *pictures;
    } cases[] = {
        {"no event", -1, 0, 0, 0, 0, None, "0> 1> ..."},
        {"the first island", 0, 1, 0, 0, 0, None, "0> 1> 2> ..."},
        {"the first island is closed", 0, 0, 0, 0, 0, None, "0> 1> 2# ..."},
        {"and has been visited", 0, 0, 0, 0, 0, 2, "0> 1> 2 ..."},
        {"the second island", 1, 1, 0, 0, 0, None, "0> 1> 2# 3> 4> ..."},
        {"the second one is closed", 1, 0, 0, 0, 0, 4, "0> 1> 2# 3# 4 ..."},
        {"an island of long ago", -1, 0, 0, 0, 0, 3, "0> 1> 3 ..."},
        {"Kelpy's world", -1, 0, 1, 0, 0, None, "0> 1> 5 6 7 ..."},
        {"Kelpy's and Tarisa's", 0, 1, 1, 0, 1, None, "0> 1> 2> 5 6 7 11 12 13 ..."},
        {"all at once", 1, 1, 1, 1, 1, 2, "0> 1> 2 3> 4> 5 6 7 8 9 10 11 12 13 ..."},
    };
    for (const auto &c : cases) {
        Game game;
        ClsPublic &state = ClsPublic::get();
        ClsProfile::get().mPacks->mEvent.id = c.pack;
        state.mMap->mEventStageFlag = c.islandRuns;
        state.mThemes->kelpy.show = c.kelpy;
        state.mThemes->zambrel.show = c.zambrel;
        state.mThemes->tarisa.show = c.tarisa;
        // All pictures of the row are marked as open, so a "#" in the result can only come from
        // the event itself: the island doesn't run and no piece of it was won.
        state.mGallery->mGalleryOpen[2].fill(true);
        if (c.piecesOf != None)
            state.mGallery->mGalleryPiece[2][c.piecesOf][3] = true;
        EXPECT_EQ(seen(GalleryCategory::Events), c.pictures) << c.what;
    }
}

TEST(GalleryPictures, OpenWithTheStagesAndTellWhatTheyLack) {
    Game game;
    ClsPublic &state = ClsPublic::get();
    state.mMaxOpenStage = 70;
    state.mSpecial->mGameSpecialStageCount = 2;
    Gallery &gallery = *state.mGallery;
    // Opens 0 and 1 only, so picture 2 is listed with "#". In the row of the islands, picture 0 is
    // both open and complete: completion wins, and the arrow is gone.
    gallery.mGalleryOpen[1].fillFirst(2, true);
    gallery.mGalleryOpen[0].fillFirst(1, true);
    gallery.mGalleryComplete[0][0] = true;
    EXPECT_EQ(seen(GalleryCategory::Stages), "0> 1> 2#");
    EXPECT_EQ(seen(GalleryCategory::Islands), "0! 1# 2# 3# 4# 5# 6#");
    EXPECT_EQ(seen(GalleryCategory::Worlds), "0# 1#");

    const GalleryPicture picture{GalleryCategory::Stages, 2};
    // firstMissing gives the index of the first gap, which equals the number of pieces when they
    // were won from the front: 0, then 5. With all 17 there is no gap and it gives None, which is
    // also when isFull becomes true.
    EXPECT_EQ(picture.firstMissing(), 0);
    gallery.mGalleryPiece[1][2].fillFirst(5, true);
    EXPECT_EQ(picture.firstMissing(), 5);
    EXPECT_FALSE(picture.isFull());
    gallery.mGalleryPiece[1][2].fillFirst(17, true);
    EXPECT_EQ(picture.firstMissing(), None);
    EXPECT_TRUE(picture.isFull());
}

TEST(GalleryPictures, KnowTheirFilesNumbersAndRewards) {
    using namespace GalleryCategory;
    // Pieces count from 0, files from 1: piece 16 is "_17". Picture 2 of the stages holds 17
    // pieces like those before it, so its last one is stage 2 * 17 + 16 + 1 = 51. The second part
    // of an island continues at 17 + 1 = 18. World titles start again after the twelfth: index 11
    // is number 12, index 12 is number 1 of the next world.
    const struct {
        int category, index, piece;
        const char *file, *title;
        int number, reward;
    } cases[] = {
        {Islands, 0, 0, "galleryImage/0_3/gallary_6p_03_01.m", "珊瑚花園", None, 6},
        {Islands, 0, None, "galleryImage/0_3/gallary_6p_03_full.m", "珊瑚花園", None, 6},
        {Islands, 57, 11, "galleryImage/0_57/gallary_12p_57_12.m", "火山島", None, 12},
        {Stages, 2, 16, "galleryImage/1_0/gallary_17p_00_17.m", "螃蟹村", 51, 1000},
        {Events, 1, 19, "galleryImage/2_1/gallary_20p_01_20.m", "珊瑚花園", None, 5},
        {Events, 2, 0, "galleryImage/2_2/gallary_17p_02_01.m", "糖果島下午茶", 1, 5},
        {Events, 4, 0, "galleryImage/2_4/gallary_17p_04_01.m", "南瓜燈會", 18, 5},
        {Events, 5, 0, "galleryImage/2_5/gallary_17p_05_01.m", "凱比的星光海", None, 5},
        {Worlds, 11, 0, "galleryImage/3_11/gallary_12p_11_01.m", "荷洛世界 12", None, 1000},
        {Worlds, 12, 3, "galleryImage/3_12/gallary_4p_12_04.m", "梅瓦拉世界 1", None, 300},
    };
    Game game;
    for (const auto &c : cases) {
        const GalleryPicture picture{c.category, c.index};
        EXPECT_EQ(picture.file(c.piece), c.file);
        EXPECT_EQ(picture.title(), c.title) << c.file;
        EXPECT_EQ(picture.reward(), c.reward) << c.file;
        // The whole picture has a file of its own but no stage, so it is asked for its number only
        // when there is a piece.
        if (c.piece != None) {
            EXPECT_EQ(picture.numberOf(c.piece), c.number) << c.file;
        }
    }
}
