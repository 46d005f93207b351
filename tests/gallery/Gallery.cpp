/*
 * Plays the gallery and the album through named buttons and taps, then checks the game state, the
 * last request and the visible text. A test starts with a fresh Game and fillWorld, then
 * overwrites the pieces, flags or steps it depends on before it opens a scene. Test and scenes
 * meet in the ClsPublic and ClsProfile singletons, so no state is handed over by hand. A refusal
 * must be arranged before the press that sends the request.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/Screen.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "gallery/CollectionScene.h"
#include "gallery/GalleryScene.h"
#include "gallery/GalleryThumbnailScene.h"
#include "lab/World.h"

namespace {

Gallery &gallery() {
    return *ClsPublic::get().mGallery;
}

// Each place is left by a way; here it is only noted.
struct Ways {
    int map = 0, invitations = 0;
    // Both lambdas hold the address of this object, so it has to stay alive and in its place for
    // as long as the game may call them. That is why a test keeps it as a local beside its Game.
    Ways() {
        toMap = [this] { ++map; };
        toInvite = [this] { ++invitations; };
    }
};

} // namespace

TEST(Gallery, GoesWhereTheNextPieceIsWon) {
    using namespace GalleryCategory;
    constexpr int to = Code::ToStage;
    // The first gap decides the wish: with 0 pieces owned the second island asks for stage 17,
    // with 16 owned for 17 + 16 = 33. With all 17 pieces there is no gap, so the wish stays empty,
    // yet the way still leads to the map.
    const struct {
        const char *what;
        int category, picture, owned; // the first pieces
        int request, playType;
        MapWish wish;
    } cases[] = {
        {"a stage", Stages, 2, 5, Cmd::World, PlayType::Map, {to, 41}},
        {"a stage, though all pieces are there", Stages, 2, 17, Cmd::World, PlayType::Map, {}},
        {"a hidden stage", Islands, 3, 2, Cmd::World, PlayType::Map, {to, 3, true}},
        {"the second island", Events, 4, 0, Cmd::World, PlayType::Event2, {to, 17}},
        {"its last stage", Events, 4, 16, Cmd::World, PlayType::Event2, {to, 33}},
        {"a book", Worlds, 2, 1, Cmd::None, PlayType::Map, {to, 1, false, PlayType::Hollo}},
    };
    for (const auto &c : cases)
        for (const bool refused : {false, true}) {
            SCOPED_TRACE(c.what);
            Game game;
            fillWorld(60);
            const Ways ways;
            // Pack 1 is the one that brings the second island, whose picture 4 two of the cases
            // use.
            ClsProfile::get().mPacks->mEvent.id = 1;
            const int row = GalleryPicture{c.category}.row();
            // Opens pictures 0 to 4, which covers the highest index in the table.
            gallery().mGalleryOpen[row].fillFirst(5, true);
            // Cleared before it is filled, so that `owned` alone tells where the first gap is,
            // whatever fillWorld has put there.
            gallery().mGalleryPiece[row][c.picture].clear();
            gallery().mGalleryPiece[row][c.picture].fillFirst(c.owned, true);
            if (refused)
                game.refuse(c.request);
            game.open(create<GalleryThumbnailScene>(c.category, c.picture)).settle();
            const std::string title = GalleryPicture{c.category, c.picture}.title();
            // Several buttons on the page share one name, and `place` picks among them, counted
            // from 1. Picture 0 would have no neighbour before it, hence the 1; the cases here all
            // use the 2.
            const int place = c.picture == 0 ? 1 : 2; // the one in the middle
            game.press("bt_gallary_go", place).settle(2);
            const MapProgress &map = *ClsPublic::get().mMap;
            // The book sends no request, so there is nothing to refuse: its second round must end
            // like its first.
            if (refused && c.request != Cmd::None) {
                EXPECT_EQ(ways.map, 0);
                EXPECT_EQ(map.mWish, MapWish());
                // After a refusal the player stays in the gallery, and the second press shows that
                // the page still reacts once the message is confirmed.
                game.press("確認").settle().press("關卡");
                continue;
            }
            EXPECT_EQ(ways.map, 1);
            EXPECT_EQ(map.mWish, c.wish);
            EXPECT_EQ(ClsPublic::get().mPlayType, c.playType);
        }
}

TEST(Gallery, EveryPageHasItsWayOut) {
    constexpr int Page = 3;
    const struct {
        const char *way;
        int picture; // that the overview then shows
    } cases[] = {{"bt_x_small", Page}, {"back", 0}};
    // The small cross keeps the page the player was on, while the back key returns to the
    // overview's first page.
    for (const auto &c : cases) {
        Game game;
        fillWorld(120);
        game.open(create<GalleryScene>(GalleryCategory::Stages, Page)).settle().press(c.way).settle();
        EXPECT_TRUE(game.sees("bt_gallary_see")) << c.way;
        // Checks both titles each time: the expected one has to be visible and the other one must
        // not be, so an overview that showed both would fail.
        for (const int picture : {0, Page})
            EXPECT_EQ(game.sees(GalleryPicture{GalleryCategory::Stages, picture}.title()),
                      picture == c.picture)
                << c.way;
    }
}

// A piece that was just won falls into its gap. The last one completes the picture, which pays.
TEST(Gallery, ShowsANewPieceAndCompletesThePicture) {
    using namespace GalleryCategory;
    const struct {
        const char *what;
        int category, missing;
        bool refused, complete;
        int request;
    } cases[] = {
        {"one of many", Stages, 3, false, false, Cmd::None},
        {"the last of a sea", Stages, 0, false, true, Cmd::None},
        {"the last of an island", Islands, 0, false, true, Cmd::GalleryReward},
        {"the same, refused", Islands, 0, true, true, Cmd::GalleryReward},
        {"the last of a picture whose pack hasn't come yet", Events, 0, false, true, Cmd::None},
    };
    for (const auto &c : cases) {
        SCOPED_TRACE(c.what);
        Game game;
        fillWorld(60);
        bool back = false;
        const GalleryPicture picture{c.category, 0};
        auto &pieces = gallery().mGalleryPiece[picture.row()][0];
        pieces.fill(true);
        // The gaps are at the front, 0 to 2 when three are missing. The new piece, index 4, is
        // therefore owned in each case and can be shown falling into place.
        for (int i = 0; i < c.missing; ++i)
            pieces[i] = false;
        gallery().mNewPiecePicture = 0;
        gallery().mNewPieceIndex = 4;
        if (c.refused)
            game.refuse(Cmd::GalleryReward);
        toPicture(c.category, 0, [&back] { back = true; });
        game.settle(5);
        // The picture counts as complete even if the reward was refused; only the message about
        // the reward depends on the answer.
        EXPECT_EQ(gallery().mGalleryComplete[picture.row()][0], c.complete);
        EXPECT_EQ(game.lastRequest(), c.request);
        EXPECT_EQ(game.sees("獎勵放進你的口袋"), c.complete && !c.refused);
        if (c.complete) {
            // 1000 is the reward of a picture of stages; the other categories here pay a different
            // amount, so the number must not appear for them.
            EXPECT_EQ(game.sees("1000"), c.category == Stages);
            if (c.refused) // as often as the player likes
                game.press("確認").settle();
            // After a refusal, confirming has brought the question up once more, so "close" is
            // what finally leaves it.
            game.press(c.refused ? "close" : "確認").settle();
        }
        game.press("bt_x_small").settle();
        EXPECT_TRUE(back);
    }
}

TEST(Gallery, TheGullExplainsTheFirstPiece) {
    Game game;
    fillWorld(1);
    ClsProfile &player = ClsProfile::get();
    player.mMenuTutorialActive = 1;
    player.mMenuTutorialStep = player.mTutorialNo = 4;
    ClsPublic::get().loadTutorialTextData();
    gallery().mGalleryPiece[1][0].clear();
    gallery().mGalleryPiece[1][0][0] = true;
    // The back key is pressed while the gull is talking. The next line expects its text to be
    // still there, so back must not skip the explanation.
    game.open(create<GalleryScene>(GalleryCategory::Stages, 0, 0)).settle(3).back();
    EXPECT_TRUE(game.sees("集滿17片"));
    game.tap({400, 240}).settle();
    // The tap ends the explanation: the step goes from 4 to 5, the tutorial is switched off, and
    // the new step is reported to the server.
    EXPECT_EQ(player.mMenuTutorialStep, 5);
    EXPECT_EQ(player.mMenuTutorialActive, 0);
    EXPECT_EQ(game.lastRequest(), Cmd::TutorialStep);
}

TEST(Gallery, TheAlbumPaysAndLeadsToItsWorlds) {
    Game game;
    fillWorld(60);
    for (int item = 1; item <= 4; ++item)
        gallery().mCollected.push_back({1, item});
    gallery().mCollectionRewards = {{1, 1, {}, 10}};
    gallery().mCollectionPage = 1;
    gallery().mCollectingRow = 1;
    ClsPublic::get().mSpecial->mChapters[0][0].played = true;
    // Flag 27 set to 1 makes the album open with an explanation. Tapping it away has to reset the
    // flag to 0, or it would come again.
    ClsSharedPreferences::get().setGameNewFlag(27, 1);
    game.open(create<Screen>()).steps();
    loadCollection();
    game.settle(5);
    EXPECT_TRUE(game.sees("故事書 1"));
    game.tap({400, 240}).settle(); // the gull's explanation
    EXPECT_EQ(ClsSharedPreferences::get().getGameNewFlag(27), 0);

    // The claim is refused on purpose. The request must carry the id of the reward set above, and
    // the album must remain usable afterwards, which the shortcut then proves.
    game.refuse(Cmd::CollectionReward).press("領取").settle();
    EXPECT_EQ(game.lastRequest("reward_id"), "1");
    game.press("確認").settle();
    game.press("btn_shortcut").settle();
    EXPECT_EQ(game.lastPosted(), Code::CollectionToWorld);
    // The shortcut leaves the group of the shown row behind, so that the scene that opens next can
    // tell which world was meant.
    EXPECT_EQ(ClsPublic::get().mSpecial->mGroupId, 1);
}
