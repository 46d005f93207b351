/*
 * Lets the server refuse a request and checks that the map survives it: idle, with no stage
 * chosen, and ready for the same tap to succeed once the server answers. The functions that would
 * open the next screen are replaced by ones that write a word into a shared string, which tells
 * where a tap has led. The second test does this with the guided first tap of a new player, where
 * the guide has to return after each refusal.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/Week.h"
#include "core/words/Events.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "lab/StandInServer.h"
#include "lab/World.h"
#include "map/Chart.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "tests/Playing.h"

namespace {

// Outlives each Game, so it has to be cleared for every row.
std::string way; // that was taken last

// What the player taps: a stage, a key or a button.
struct Aim {
    // Decides how number is read: a stage, the page of a key, or the tag of a button.
    enum { Stage, Key, Button } kind;
    int number;
};

void tap(Game &game, const Aim &aim) {
    // Buttons are found by their tag and need no scrolling. The cast to void drops the Game that
    // press returns.
    if (aim.kind == Aim::Button)
        return void(game.press(aim.number));
    Chart &chart = dynamic_cast<MenuScene &>(*director().runningScene()).chart();
    const Vec2 place = aim.kind == Aim::Key ? keyPoint(aim.number) : stagePoint(aim.number);
    // A place outside the screen can't be tapped, so the chart moves there first. Its offset is
    // read only after that, because scrolling changes it; place plus offset is the point on the
    // screen.
    chart.lookAt(place);
    game.seconds(0.1f).tap(place + chart.offset());
}

} // namespace

// The server says no once. The player has read it, is on a map that works, and the next time it goes on.
TEST(Refusals, LeaveTheMapAsItWas) {
    constexpr int Gate = 17;
    const struct {
        int playType, reached;
        Aim aim;
        int asked;
        const char *way;
    } cases[] = {
        {PlayType::Map, 30, {Aim::Stage, 12}, Cmd::StageInfo, "stage"},
        {PlayType::Map, 30, {Aim::Key, 1}, Cmd::HiddenInfo, "stage"},
        {PlayType::Map, Gate, {Aim::Stage, Gate}, Cmd::BlockState, "compass"},
        {PlayType::Event, 30, {Aim::Stage, 2}, Cmd::EventInfo, "stage"},
        {PlayType::Hollo, 30, {Aim::Button, Tag::Stage + 2}, Cmd::SpecialInfo, "stage"},
        {PlayType::Mervala, 30, {Aim::Button, Tag::Stage + 2}, Cmd::SpecialInfo, "stage"},
        {PlayType::Week, 30, {Aim::Button, Tag::Stage + 3}, Cmd::WeekRankPage, "stage"},
        {PlayType::Week, 30, {Aim::Button, Tag::WeekHall}, Cmd::Fame, "fame"},
    };
    for (const auto &row : cases) {
        SCOPED_TRACE(row.asked);
        Game game;
        way.clear();
        loadGameReady = [] { way = "stage"; };
        loadHelpCompass = [] { way = "compass"; };
        toFame = [] { way = "fame"; };
        fillWorld(row.reached);
        ClsPublic::get().mMap->mPanelOpen = false;
        ClsPublic::get().mWeek->mFameList.resize(1);
        // This counter hides the Game of the same name, but only inside the loop.
        for (int game = 0; game <= 8; ++game)
            ClsSharedPreferences::get().setGameNewFlag(game, 0); // all kinds of games have been met
        ClsPublic::get().mPlayType = row.playType;
        game.open(MenuScene::scene()).seconds(0.5f).refuse(row.asked);
        tap(game, row.aim);
        game.seconds(1);
        EXPECT_EQ(game.lastRequest(), row.asked);
        EXPECT_EQ(way, "");
        game.press("back").seconds(0.5f);
        EXPECT_TRUE(dynamic_cast<MenuScene &>(*director().runningScene()).isIdle());
        // A stage that stayed chosen would make the map look like a game under way.
        EXPECT_EQ(ClsPublic::get().mStage, -1);

        // The same map is tapped again without reopening, so any lock left by the refusal would
        // show.
        useStandInServer();
        tap(game, row.aim);
        game.seconds(1);
        EXPECT_EQ(way, row.way);
    }
}

// Who has never played isn't left alone on the map.
TEST(Refusals, BringTheGullBack) {
    constexpr int Texts = 3;
    Game game;
    fillWorld(0);
    ClsProfile &player = ClsProfile::get();
    player.mMenuTutorialStep = 1;
    game.open(MenuScene::scene()).refuse(Cmd::StageInfo);
    // Both attempts are refused. The second needs the three texts once more, which shows that the
    // guide has really started over.
    for (int attempt = 0; attempt < 2; ++attempt) {
        dynamic_cast<MenuScene &>(*director().runningScene()).chart().lookAt({0, 400}, 3); // it still moves
        game.seconds(1);
        for (int text = 0; text < Texts; ++text)
            game.tap({400, 240}).seconds(0.5f);
        game.press(Tag::Stage).seconds(1);
        EXPECT_EQ(game.lastRequest(), Cmd::StageInfo);
        // The guide steps aside for the request and is active again only after the refusal has
        // been confirmed.
        EXPECT_EQ(player.mMenuTutorialActive, 0);
        game.press("ok");
    }
    game.seconds(1);
    EXPECT_EQ(player.mMenuTutorialActive, 1);
}
