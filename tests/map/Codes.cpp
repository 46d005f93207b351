#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Commands.h"
#include "core/Screens.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/Popup.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "map/Passage.h"
#include "tests/Playing.h"

namespace {

std::string way; // that was taken last

void joinWays() {
    way.clear();
    showStageInfo = [] { way = "stage"; };
    showItemChoice = [] { way = "items"; };
    showBonusMission = [] { way = "mission"; };
    showCompass = [] { way = "compass"; };
    showShips = [](int) { way = "ships"; };
    toGallery = [] { way = "gallery"; };
    toTitle = [] { way = "title"; };
    askToLogIn = [] { way = "login"; };
}

} // namespace

// Whatever other screens tell the map leads somewhere, and a refusal leaves it usable.
TEST(Codes, LeadWhereTheirSendersMean) {
    const struct {
        int code;
        const char *way;
        int refused = Cmd::None;
    } cases[] = {
        {Code::StageChosen, "items"},    {Code::ItemChoiceClosed, "stage"},
        {Code::CompassToStage, "stage"}, {Code::CompassToStage, "", Cmd::StageInfo},
        {Code::CompassToShips, "ships"}, {Code::CompassToGallery, "gallery"},
        {Code::FailedAgain, "items"},    {Code::FailedToMap, ""},
        {Code::BackToTitle, "title"},    {Code::FriendsReady, "login"},
    };
    for (const auto &row : cases) {
        Game played;
        joinWays();
        fillWorld(40);
        if (row.refused != Cmd::None)
            played.refuse(row.refused);
        ClsPublic::get().mMap->mCompassStage = 3;
        ClsProfile::get().mLoginNeeded = 1;
        played.open(MenuScene::scene()).seconds(1);
        post(row.code);
        played.seconds(1);
        EXPECT_EQ(way, row.way) << row.code;
        if (row.refused != Cmd::None)
            played.back().seconds(1);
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
        post(Code::StageInfoClosed);
        EXPECT_EQ(ClsPublic::get().mStage, -1);
        EXPECT_EQ(ClsPublic::get().mPlayType, PlayType::Map);
    }
}

TEST(Codes, CollectionLeadsToItsWorld) {
    for (const int world : {1, 2}) {
        Game played;
        fillWorld(60);
        played.open(MenuScene::scene()).seconds(1);
        ClsPublic::get().mSpecial->mJumpWorld = world;
        post(Code::CollectionToWorld);
        played.steps(2);
        EXPECT_TRUE(dynamic_cast<Passage *>(director().runningScene())) << world;
    }
}
