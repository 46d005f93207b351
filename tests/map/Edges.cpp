/*
 * Tries the map's side menu, buttons, world panel and tutorials at the borders where they appear,
 * change or keep silent. The tests begin with quiet(), which leaves nothing that would draw
 * attention by itself, and then set the few fields a case is about, so that what shows up comes
 * from those. Some change the state while the map is running, to see that it follows without being
 * opened again. Ways out of the map are hooks that note where they would lead.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packages.h"
#include "core/state/Packs.h"
#include "core/state/Shop.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "lab/StandInServer.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/SideMenu.h"
#include "tests/Playing.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// Letters would draw the side menu out and an early tutorial step could start a lesson, so both
// are settled here. It overwrites these fields: a test that wants them otherwise has to set them
// after this call.
void quiet(int reached) {
    fillWorld(reached);
    ClsProfile &player = ClsProfile::get();
    player.mMenuTutorialStep = 18;
    player.mMailboxCount = player.mQuestDoneCount = 0;
}

// Looks at the map's direct children only and takes the first tutorial found there. Null means
// that none is up, so a caller has to check before it reads the holes.
const Lesson *lessonOn(const Node &map) {
    for (const NodePtr &child : map.children())
        if (const auto *tutorial = dynamic_cast<const Tutorial *>(child.get()))
            return tutorial->lesson();
    return nullptr;
}

} // namespace

TEST(SideMenu, OpensByItselfWhenLettersCome) {
    Game game;
    quiet(20);
    // Kept in a variable of its own, so that the test can go on asking this very map about its
    // menu.
    const Ptr<MenuScene> map = create<MenuScene>();
    game.open(map).seconds(0.5f);
    EXPECT_FALSE(map->sideMenu().isOpen());
    ClsProfile::get().mMailboxCount = 7;
    game.seconds(0.1f);
    EXPECT_TRUE(map->sideMenu().isOpen());
    EXPECT_TRUE(game.sees("7"));

    game.press(Tag::Wheel).seconds(1); // the letters wait behind it now
    EXPECT_FALSE(map->sideMenu().isOpen());
    // Down from 7 to 6: the number has changed, but no letter has come, so the menu stays as the
    // player left it.
    ClsProfile::get().mMailboxCount = 6;
    game.seconds(0.5f);
    EXPECT_FALSE(map->sideMenu().isOpen());
}

TEST(Edges, NothingIsLeftOfAMapThatWasLeft) {
    Game game;
    quiet(30);
    // The wheel and the board are pressed just before leaving, so the map is left while they are
    // still moving. That is when something would most easily be left running.
    game.open(create<MenuScene>()).seconds(6).press(Tag::Wheel).press(Tag::WorldBoard).seconds(0.2f);
    game.open(create<Layer>()).seconds(0.2f);
    EXPECT_THAT(game.leftovers(), testing::IsEmpty());
}

TEST(SideMenu, LeadsEverywhereUnlessTheLoginIsGone) {
    Game game;
    std::vector<std::string> ways;
    // Makes a hook that adds one word to the list. The list is captured by reference, so the hooks
    // share it; the word is a pointer to a literal, which outlives them.
    const auto note = [&ways](const char *way) { return [&ways, way] { ways.push_back(way); }; };
    toFriends = note("friends");
    toInvite = note("invite");
    toMailbox = note("mail");
    toQuests = note("quests");
    toSettings = note("settings");
    askToLogIn = note("login");
    showShop = [&ways](int tab) { ways.push_back("shop " + std::to_string(tab)); };
    quiet(20);
    game.open(create<MenuScene>()).seconds(0.5f).press(Tag::Wheel).seconds(1);
    for (const char *name : {"商店", "任務", "好友", "邀請", "禮物箱", "設定"})
        game.press(name).seconds(0.5f);
    // The order is that of the presses above, and the shop also tells the tab it was asked for.
    EXPECT_THAT(ways, ElementsAre("shop 7000", "quests", "friends", "invite", "mail", "settings"));
    // The menu is still open from before. The same plank that led to the friends must now lead to
    // the login instead.
    ClsProfile::get().mLoginNeeded = 1;
    game.press("好友").seconds(0.5f);
    EXPECT_EQ(ways.back(), "login");
}

TEST(MapButtons, StandWhereTheyHaveSomethingToOffer) {
    const struct {
        const char *name;
        std::function<void()> set;
        std::vector<int> there, gone;
    } cases[] = {
        {"nothing", [] {}, {Tag::ToRace}, {Tag::FreeRubies, Tag::Offers, Tag::PrizeWheel, Tag::ClosedRace}},
        {"free rubies", [] { ClsPublic::get().mShop->mFreeRuby = 1; }, {Tag::FreeRubies}, {Tag::Offers}},
        {"an offer", [] { ClsPublic::get().mPackages->mOfferKind = 2; }, {Tag::Offers}, {Tag::OffersAside}},
        {"both",
         [] {
             // With both on offer, the free rubies keep their place and the offer moves from
             // Offers to OffersAside. The row before shows it in its usual place when it is alone.
             ClsPublic::get().mShop->mFreeRuby = 1;
             ClsPublic::get().mPackages->mOfferKind = 2;
         },
         {Tag::FreeRubies, Tag::OffersAside},
         {Tag::Offers}},
        {"a wheel", [] { ClsPublic::get().mShop->mRouletteOpen = 2; }, {Tag::PrizeWheel}, {}},
        {"a race too early", [] { ClsPublic::get().mReachedStage = 6; }, {Tag::ClosedRace}, {Tag::ToRace}},
        {"a race being counted",
         [] { ClsPublic::get().mWeek->mShowRankMode = 2; },
         {Tag::ClosedRace},
         {Tag::ToRace}},
        {"no race", [] { ClsPublic::get().mWeek->mShowRankMode = 0; }, {}, {Tag::ClosedRace, Tag::ToRace}},
    };
    // Takes a new look at the screen for each question, as the nodes seen before may belong to the
    // map of an earlier row.
    const auto shows = [](int tag) {
        const std::vector<Sight> sights = lookAround();
        return std::ranges::any_of(sights, [tag](const Sight &sight) { return sight.node->tag == tag; });
    };
    Game game;
    for (const auto &row : cases) {
        // One game serves all rows, so what a row has set must be taken back before the next.
        // Without this the free rubies of the second row would still push the offer of the third
        // aside.
        quiet(30);
        ClsPublic::get().mShop->mFreeRuby = ClsPublic::get().mShop->mRouletteOpen = 0;
        ClsPublic::get().mPackages->mOfferKind = NoOffer;
        row.set();
        game.open(create<MenuScene>()).seconds(0.2f);
        for (const int tag : row.there)
            EXPECT_TRUE(shows(tag)) << row.name << " " << tag;
        for (const int tag : row.gone)
            EXPECT_FALSE(shows(tag)) << row.name << " " << tag;
    }
}

// The next one may have begun since the player came in.
TEST(MapButtons, AskWhetherTheRaceIsStillClosed) {
    for (const bool open : {false, true}) {
        Game game;
        quiet(30);
        int &state = ClsPublic::get().mWeek->mShowRankMode;
        state = 2;
        game.open(create<MenuScene>()).seconds(0.2f).press(Tag::ClosedRace);
        // Goes step by step and stops as soon as the question is out, a second at the latest. The
        // state has to change between the question and the handling of its answer, and a longer
        // stride could pass over that moment.
        for (int i = 0; i < StepsPerSecond && game.lastRequest() != Cmd::WeekMain; ++i)
            game.steps();
        state = open ? 1 : 2; // as the answer says
        game.settle();
        // Still closed, the map says why and stays in its world; open, it says nothing and goes
        // over to the race.
        EXPECT_EQ(game.sees("正在計算這週的排名"), !open);
        EXPECT_EQ(ClsPublic::get().mPlayType == PlayType::Week, open);
    }
}

// The others of the day come up after the first.
TEST(MapButtons, OffersFollowOneAnother) {
    // The order is basic, event, special, hot, and they are shown as 4, 1, 2 and 3. The first row
    // has all but the special one, which gives 4, 1, 3. When none of the four is to be shown, 12
    // comes alone.
    const struct {
        int basic, event, special, hot;
        std::vector<int> shown;
    } cases[] = {
        {1, 1, 0, 1, {4, 1, 3}}, {0, 1, 1, 0, {1, 2}}, {0, 0, 1, 1, {2, 3}},
        {0, 0, 0, 1, {3}},       {0, 0, 0, 0, {12}},
    };
    for (const auto &row : cases) {
        Game game;
        std::vector<int> shown;
        // Only notes the number and puts up no popup, so nothing has to be closed before the next
        // offer can follow.
        showPackage = [&shown](int which) { shown.push_back(which); };
        quiet(30);
        Packages &packages = *ClsPublic::get().mPackages;
        packages = {};
        // Needed in every row, also the empty one: without a kind of offer there is no button to
        // press.
        packages.mOfferKind = 2;
        packages.mBasic.show = row.basic;
        packages.mEvent.show = row.event;
        packages.mSpecial.show = row.special;
        packages.mHot.show = row.hot;
        game.open(create<MenuScene>()).seconds(0.2f).press(Tag::Offers).seconds(0.5f);
        EXPECT_EQ(shown, row.shown);
    }
}

TEST(WorldPanel, IconsOpenWithTheStagesBehindThePlayer) {
    // The rows stand on both sides of the borders. From 17 to 18 the first island and Kelpy open;
    // at 30 Zambrel and Tarisa are open, too, while the second island still waits and is open at
    // 54.
    const struct {
        int reached, island;
        const char *seen[4]; // island, Kelpy, Zambrel, Tarisa
    } cases[] = {
        {17, 0, {"top_14_off", "kelpi_icon_locked", "zambrelquin_icon_locked", "tarisa_icon_locked"}},
        {18, 0, {"top_14_on", "kelpi_icon_g_7", "zambrelquin_icon_locked", "tarisa_icon_locked"}},
        {30, 1, {"top_15_off", "kelpi_icon_g_7", "zambrelquin_icon_g_7", "tarisa_icon_g_7"}},
        {54, 1, {"top_15_on", "kelpi_icon_base", "zambrelquin_icon_base_1", "tarisa_icon_base"}},
    };
    Game game;
    for (const auto &row : cases) {
        quiet(row.reached);
        ClsProfile::get().mPacks->mEvent.id = row.island;
        // Opens the panel together with the map, so no press or movement is needed before the
        // icons can be seen.
        ClsPublic::get().mMap->mPanelOpen = true;
        game.open(create<MenuScene>()).seconds(0.2f);
        for (const char *name : row.seen)
            EXPECT_TRUE(game.sees(name)) << row.reached << " " << name;
    }
    // Goes on with the map of the last row, which is still running and shows kelpi_icon_base. The
    // icon must give way without the map being opened anew.
    for (int picture = 5; picture < 8; ++picture)
        ClsPublic::get().mGallery->mGalleryComplete[2][picture] = true;
    game.seconds(0.1f);
    EXPECT_FALSE(game.sees("kelpi_icon_base")); // nothing is left to be won there
}

// She speaks, and then only what she points at can be pressed; the screen behind it goes on.
TEST(MapTutorials, LeadOnToWhatTheyPointAt) {
    const struct {
        // The taps are how often the player has to tap her words away until she points at
        // something.
        int tutorial, reached, taps;
        int asked;
        const char *way;
    } cases[] = {
        {0, 0, 5, None, "ships"},
        {1, 0, 3, Cmd::StageInfo, "stage"},
        {5, 5, 2, Cmd::HiddenInfo, "stage"},
        {17, 18, 1, None, "mission"},
    };
    for (const auto &row : cases) {
        SCOPED_TRACE(row.tutorial);
        Game game;
        std::string way;
        loadShopShip = [&way](int) { way = "ships"; };
        loadGameReady = [&way] { way = "stage"; };
        loadBounsMission = [&way] { way = "mission"; };
        quiet(row.reached);
        // The hidden stage's lesson needs a hidden stage that can be entered; the other rows
        // aren't disturbed by it.
        ClsPublic::get().mMap->mHiddenStageOpen[0] = true;
        ClsProfile::get().mMailboxCount = 1; // the menu is drawn out
        const Ptr<MenuScene> map = create<MenuScene>();
        game.open(map).seconds(0.5f);
        map->explain(row.tutorial);
        for (int i = 0; i < row.taps; ++i)
            game.seconds(0.5f).tap({400, 240});
        game.seconds(0.5f);
        const Lesson *lesson = lessonOn(*map);
        // An ASSERT, since the next line reads the first hole. It ends the whole test and not just
        // this row.
        ASSERT_TRUE(lesson && !lesson->holes.empty());
        const Vec2 aim = lesson->holes[0].at;
        // The square reaches 45 to each side of the aim. The letter has drawn the menu out, so
        // this would find a plank that lies under the light.
        EXPECT_FALSE(SideMenu::PlankPlace.touches({aim.x - 45, aim.y - 45, 90, 90})) << "it is lit, too";
        game.tap({400, 20}).drag(aim, aim - Vec2{0, 80}).seconds(0.5f); // neither beside it nor drawn away
        EXPECT_EQ(way, "");
        game.tap(aim).seconds(0.6f);
        EXPECT_EQ(way, row.way);
        EXPECT_EQ(game.lastRequest(), row.asked);
        // Pressing the right thing doesn't end the lesson yet: it still counts as active, under
        // its own number, when the next screen takes over.
        EXPECT_EQ(ClsProfile::get().mMenuTutorialActive, 1);
        EXPECT_EQ(ClsProfile::get().mTutorialNo, row.tutorial);
    }
}

// Who has missed one isn't kept from the next.
TEST(MapTutorials, BeginWhereTheShipHasCome) {
    using namespace FirstStep;
    constexpr struct {
        // The step says which lesson is next and the reached stage where the ship is. At 5 a
        // player still at FirstPiece gets HiddenStage, the lesson of that place; at 6 the same
        // step begins nothing, as the ship has passed by.
        int reached, step, begins;
    } cases[] = {{0, FirstShip, FirstShip}, {0, FirstStage, FirstStage},  {0, FirstGame, None},
                 {1, Tour, Tour},           {5, FirstPiece, HiddenStage}, {5, HiddenStage, HiddenStage},
                 {5, ExtraTime, None},      {6, FirstPiece, None},        {18, CompassCard, RainbowMission},
                 {18, AllTaken, None}};
    for (const auto &c : cases) {
        Game game;
        quiet(c.reached);
        ClsPublic::get().mMap->mHiddenStageOpen[0] = true;
        // Has to follow quiet(), which puts the step to 18.
        ClsProfile::get().mMenuTutorialStep = c.step;
        // Emptied first, so that a number found afterwards can only come from this visit.
        ClsProfile::get().mTutorialNo = None;
        game.open(create<MenuScene>()).seconds(1);
        EXPECT_EQ(ClsProfile::get().mTutorialNo, c.begins) << c.reached << " " << c.step;
    }
}

TEST(MapTutorials, PointAtNothingBeyondTheOpenSea) {
    Game game;
    quiet(0);
    // Only the first page of the sea is open, and what this lesson would point at lies beyond it.
    // The map must then stay idle and not wait for a press that can't be made.
    ClsPublic::get().mMaxOpenStage = StagesOnPage;
    const Ptr<MenuScene> map = create<MenuScene>();
    game.open(map).seconds(0.5f);
    map->explain(FirstTime::MervalaOpens);
    game.seconds(0.5f);
    EXPECT_TRUE(map->isIdle());
    EXPECT_EQ(ClsProfile::get().mMenuTutorialActive, 0);
}

// A server that refuses them is asked once more on the next visit.
TEST(MapTutorials, TourEndsWithItsCoins) {
    for (const bool refused : {false, true}) {
        Game game;
        quiet(1);
        if (refused)
            game.refuse(Cmd::TutorialCoins);
        const Ptr<MenuScene> map = create<MenuScene>();
        game.open(map).seconds(0.5f);
        map->explain(3);
        // Twelve taps, half a second apart, are to bring the tour to its end, where the coins are
        // asked for.
        for (int i = 0; i < 12; ++i)
            game.seconds(0.5f).tap({400, 240});
        EXPECT_TRUE(map->sideMenu().isOpen()); // the gull has opened it
        game.seconds(1);
        // The step moves on even when the coins are refused, so the tour itself isn't given twice.
        EXPECT_EQ(ClsProfile::get().mMenuTutorialStep, 4);
        EXPECT_EQ(ClsProfile::get().mMenuTutorialActive, 0);
        if (refused) {
            EXPECT_EQ(game.lastRequest(), Cmd::TutorialCoins);
            game.press("back").seconds(1);
            EXPECT_TRUE(map->isIdle());
            // Takes the place of the refusing server, so that the next visit's question gets its
            // answer.
            useStandInServer();
            game.open(create<MenuScene>()).seconds(1);
        }
        // Holds for both rounds: the coins are followed by the report of the step, be it on this
        // visit or the next.
        EXPECT_EQ(game.lastRequest(), Cmd::TutorialStep);
        EXPECT_TRUE(game.sees("500"));
    }
}
