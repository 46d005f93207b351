/*
 * Posts the codes with which other screens speak to the map, and checks where the map leads, what
 * it shows and which state it leaves. The map is opened first and the code posted afterwards,
 * since it is the running scene that answers. The screens it would lead to are replaced by hooks
 * that write a word into one shared string, which the test then compares.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "map/Passage.h"
#include "tests/Playing.h"

namespace {

std::string way; // that was taken last

// Every hook overwrites the same string, so it tells the last way only. It is emptied here for
// each case, or a code that leads nowhere would pass with the word of the case before.
void joinWays() {
    way.clear();
    loadGameReady = [] { way = "stage"; };
    loadSelItem = [] { way = "items"; };
    loadBounsMission = [] { way = "mission"; };
    loadHelpCompass = [] { way = "compass"; };
    loadShopShip = [](int) { way = "ships"; };
    toGallery = [](int picture) { way = "gallery " + std::to_string(picture); };
    toTitle = [] { way = "title"; };
    askToLogIn = [] { way = "login"; };
}

} // namespace

// Whatever other screens tell the map leads somewhere, and a refusal leaves it usable.
TEST(Codes, LeadWhereTheirSendersMean) {
    const struct {
        int code;
        const char *way;
    } cases[] = {
        {Code::StageChosen, "items"},    {Code::ItemChoiceClosed, "stage"},
        {Code::CompassToShips, "ships"}, {Code::CompassToGallery, "gallery 1"},
        {Code::BackToTitle, "title"},    {Code::FriendsReady, "login"},
    };
    for (const auto &row : cases) {
        Game played;
        joinWays();
        fillWorld(40);
        // Set for all rows, though only FriendsReady is expected to turn to the login because of
        // it.
        ClsProfile::get().mLoginNeeded = 1;
        played.open(MenuScene::scene()).seconds(1);
        // Chosen once the map is up, so that nothing done on entering can replace it.
        ClsPublic::get().mStage = 35; // the gate of the second sea
        post(row.code);
        played.seconds(1);
        EXPECT_EQ(way, row.way) << row.code;
        EXPECT_TRUE(dynamic_cast<MenuScene &>(*director().runningScene()).isIdle()) << row.code;
    }
}

TEST(Codes, StageInfoClosedForgetsTheStageAndLeavesThemedWorlds) {
    for (const int world : {PlayType::Map, PlayType::Kelpy, PlayType::Tarisa}) {
        Game played;
        joinWays();
        fillWorld(40);
        played.open(MenuScene::scene()).seconds(1);
        ClsPublic::get().mStage = 12;
        ClsPublic::get().mPlayType = world;
        // No time passes between the post and the checks: the map must have answered before post()
        // returns.
        post(Code::StageInfoClosed);
        EXPECT_EQ(ClsPublic::get().mStage, -1);
        EXPECT_EQ(ClsPublic::get().mPlayType, PlayType::Map);
    }
}

// What it shows itself.
TEST(Codes, ShowWhatIsNew) {
    const struct {
        const char *name;
        int code;
        const char *seen;
        int asked = Cmd::None;
    } cases[] = {
        {"Kelpy is left after a paid game", Code::LeaveKelpy, "這次機會就沒有了"},
        {"and so is Zambrel", Code::LeaveZambrel, "這次機會就沒有了"},
        {"the first book has opened", Code::NewHolloClosed, "荷洛世界開啟了"},
        {"and the first key ring", Code::NewMervalaClosed, "梅瓦拉世界開啟了"},
        {"the first ship comes", Code::ShipChanged, "這艘船是你的囉", Cmd::TutorialStep},
    };
    for (const auto &row : cases) {
        SCOPED_TRACE(row.name);
        Game played;
        joinWays();
        // The first ship belongs to a player who has won nothing yet; the other news needs a world
        // far enough along.
        fillWorld(row.code == Code::ShipChanged ? 0 : 60);
        // A bool used as a number: 1 for the Mervala row alone, which picks flag 28 and stage 201.
        // The other rows take 25 and 101, also where they don't matter.
        const int world = row.code == Code::NewMervalaClosed;
        ClsSharedPreferences::get().setGameNewFlag(world ? 28 : 25, 1);
        ClsPublic::get().mSpecial->mHolloOpen = ClsPublic::get().mSpecial->mMervalaOpen =
            0; // no news of them
        ClsPublic::get().mSpecial->mJustOpenedStage = world ? 201 : 101;
        played.open(MenuScene::scene()).seconds(1);
        ClsPublic::get().mStage = 35; // the gate of the second sea
        post(row.code);
        played.seconds(2.5f);
        EXPECT_TRUE(played.sees(row.seen)) << played.text();
        EXPECT_EQ(played.lastRequest(), row.asked);
    }
}

TEST(Codes, CollectionLeadsToItsWorld) {
    for (const int world : {1, 2}) {
        Game played;
        fillWorld(60);
        played.open(MenuScene::scene()).seconds(1);
        ClsPublic::get().mSpecial->mGroupId = world;
        post(Code::CollectionToWorld);
        // Two steps are enough to change the scene, and few enough that the voyage is still under
        // way when it is looked for.
        played.steps(2);
        EXPECT_TRUE(dynamic_cast<Passage *>(director().runningScene())) << world;
    }
}
