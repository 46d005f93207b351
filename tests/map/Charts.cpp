/*
 * Plays the themed worlds' charts and the voyages between worlds through the running scenes. A
 * test fills the shared ClsPublic and ClsProfile state, changes the few fields its case is about,
 * opens a scene, lets game time pass and then taps, drags or sails as a player would. It judges
 * the outcome by the last request to the server, the text on the screen and the state left behind.
 * Hooks such as loadGameReady and toTitle stand for the screens that would follow, so the path
 * ends where the map hands over.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Course.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/MainThread.h"
#include "engine/PictureCosts.h"
#include "lab/Showcase.h"
#include "lab/StandInServer.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "map/Passage.h"

#include <algorithm>
#include <thread>

namespace {

// The player has won so many stages there, and the chart has shown so many.
void come(int playType, int won, int shown) {
    // Both kinds of progress get the same numbers, whichever world playType names, so a caller
    // needn't know where that world keeps its own.
    ClsPublic &game = ClsPublic::get();
    MapProgress &map = *game.mMap;
    SpecialWorlds &special = *game.mSpecial;
    game.mPlayType = playType;
    map.mEventStageNow = won;
    map.mEventStageShown = shown;
    special.mSpecialStageNow = won;
    special.mSpecialStageSeen = shown;
    // Stages count from 0: with won = 2, stages 0 and 1 are clear and stage 2 is the next. Later
    // ones are set to false as well, so that nothing stays clear from an earlier setting.
    for (int stage = 0; stage < EventStages; ++stage) {
        map.mEventClear[stage] = stage < won;
        // The loop runs to EventStages, and the special worlds have a count of their own that the
        // index must not pass.
        if (stage < SpecialStages)
            special.mSpecialClear[stage] = stage < won;
    }
}

// The cast to a reference throws if another scene is running, so a test that has ended up
// elsewhere stops here instead of going on with the wrong object.
MenuScene &mapNow() {
    return dynamic_cast<MenuScene &>(*director().runningScene());
}

// After a won game something moves on to the next stage, and that one can be entered.
TEST(Charts, CatchUpWithThePlayer) {
    const struct {
        int playType, won;
        int asked;
    } cases[] = {
        {PlayType::Event, 1, Cmd::EventInfo},     {PlayType::Event, 9, Cmd::EventInfo},
        {PlayType::Event2, 12, Cmd::EventInfo},   {PlayType::Hollo, 1, Cmd::SpecialInfo},
        {PlayType::Hollo, 4, Cmd::SpecialInfo}, // on the next leaf
        {PlayType::Mervala, 2, Cmd::SpecialInfo},
    };
    for (const auto &c : cases) {
        Game game;
        int shown = None;
        // Notes the stage at the moment the map hands over, as mStage may change again afterwards.
        loadGameReady = [&shown] { shown = ClsPublic::get().mStage; };
        fillWorld(60);
        ClsPublic::get().mConchCount = 99; // no other number looks like a stage's
        // One stage fewer is shown than won, which leaves the chart exactly one step to catch up
        // in the four seconds below.
        come(c.playType, c.won, c.won - 1);
        game.open(MenuScene::scene()).seconds(4);
        EXPECT_FALSE(mapNow().chart().isBehind()) << c.playType << " " << c.won;
        // The chart's numbers begin at 1 and mStage at 0. With won = 9 the tap goes to "10", and
        // the hook must then find stage 9.
        game.tap(game.find(std::to_string(c.won + 1)).middle()).seconds(0.5f);
        EXPECT_EQ(game.lastRequest(), c.asked) << c.playType << " " << c.won;
        EXPECT_EQ(shown, c.won) << c.playType;
    }
}

// An island that is won changes before the player's eyes, once.
TEST(Charts, IslandsCelebrateOnce) {
    for (const int playType : {PlayType::Event, PlayType::Event2}) {
        Game game;
        fillWorld(60);
        const int count = courseOf(playType).count;
        come(playType, count, count - 1);
        game.open(MenuScene::scene()).seconds(0.5f);
        // Half a second in, the celebration must still keep the map busy, and six seconds later it
        // must be over. The second visit looks at the same early moment, where an idle map shows
        // that nothing is played again.
        EXPECT_FALSE(mapNow().isIdle()) << playType;
        game.seconds(6);
        EXPECT_TRUE(mapNow().isIdle()) << playType;
        game.open(MenuScene::scene()).seconds(0.5f);
        EXPECT_TRUE(mapNow().isIdle()) << playType;
    }
}

TEST(Charts, BookTurnsBothWays) {
    Game game;
    fillWorld(60);
    come(PlayType::Hollo, 1, 1);
    game.open(MenuScene::scene()).seconds(1);
    // A reference, so that the loop reads the page as it is after each swipe.
    const int &leaf = ClsPublic::get().mSpecial->mSpecialPageNow;
    const struct {
        Vec2 from, to;
        int leaf;
    } swipes[] = {{{500, 130}, {300, 130}, 1}, {{500, 130}, {300, 130}, 1}, {{300, 130}, {500, 130}, 0}};
    // The second swipe goes the same way as the first and still expects leaf 1, since there is no
    // further one to turn to. The third goes back to 0.
    for (const auto &swipe : swipes) {
        game.drag(swipe.from, swipe.to).seconds(1);
        EXPECT_EQ(leaf, swipe.leaf);
    }
}

TEST(Charts, RaceLetsIntoWhatIsKnown) {
    const struct {
        bool met;
        Vec2 tapped;
        int asked;
        const char *says;
    } cases[] = {
        {true, {130, 360}, Cmd::WeekRankPage, nullptr},
        {false, {130, 360}, None, "就能玩一般模式"},
        {true, {400, 300}, Cmd::Fame, "還沒有人上榜"},
        {true, {523, 130}, None, "本週獎勵"},
    };
    for (const auto &c : cases) {
        Game game;
        bool entered = false;
        loadGameReady = [&entered] { entered = true; };
        fillWorld(60);
        ClsSharedPreferences::get().setGameNewFlag(0, !c.met);
        ClsPublic::get().mMap->mStageRecords[3].sub_type = None;
        ClsPublic::get().mPlayType = PlayType::Week;
        game.open(MenuScene::scene()).seconds(1);
        // The taps below are fixed points on the screen, so the chart has to be brought to a known
        // place first, and gets two steps to settle there.
        mapNow().chart().lookAt({400, 0});
        game.steps(2).tap(c.tapped).seconds(1);
        EXPECT_EQ(game.lastRequest(), c.asked) << c.tapped.x;
        EXPECT_EQ(entered, c.asked == Cmd::WeekRankPage);
        if (c.says)
            EXPECT_TRUE(game.sees(c.says)) << c.says << " in: " << game.text();
    }
}

// In real time, as on a phone, where nobody else waits for them.
TEST(Charts, ComeWhenTheirPicturesAreThere) {
    NodePtr (*const rooms[])() = {mapRoom, candyRoom, pumpkinRoom, raceRoom, bookRoom, chartRoom};
    for (NodePtr (*const room)() : rooms) {
        Game game;
        game.open(popupRoom()).settle();
        // The count runs on from whatever was loaded before, so only the difference made by this
        // room tells something.
        const int before = picturesAwaited();
        director().replaceScene(room());
        while (!dynamic_cast<MenuScene *>(director().runningScene())) {
            app::frame(StepSeconds);
            // Frames here pass much faster than background threads work. Waiting for the errands
            // after each frame keeps loading in step with the game's time.
            while (Errand::underway() > 0)
                std::this_thread::yield();
        }
        EXPECT_EQ(picturesAwaited(), before) << ClsPublic::get().mPlayType;
    }
}

// There and back, and with a refusal back to where the player came from.
TEST(Passage, EndsOnAMap) {
    const struct {
        int from, to, asked;
        bool refused = false;
    } cases[] = {
        {PlayType::Map, PlayType::Event, None},
        {PlayType::Week, PlayType::Map, None},
        {PlayType::Map, PlayType::Week, Cmd::WeekMain, true},
        {PlayType::Map, PlayType::Hollo, Cmd::SpecialWorld},
        {PlayType::Map, PlayType::Hollo, Cmd::SpecialWorld, true},
        {PlayType::Hollo, PlayType::Map, Cmd::World, true},
        {PlayType::Hollo, PlayType::Mervala, Cmd::SpecialWorld}, // from the collection; it has a story
    };
    for (const auto &c : cases) {
        Game game;
        fillWorld(60);
        // Won and shown are equal, so no catching up delays the departure.
        come(c.from, 3, 3);
        if (c.refused)
            game.refuse(c.asked);
        ClsSharedPreferences::get().setHolloIntroViewFlag(1);
        game.open(MenuScene::scene()).seconds(1);
        mapNow().sailTo(c.to);
        // Only Hollo's intro counts as seen, so the voyage to Mervala gets the time its story
        // takes.
        game.seconds(c.to == PlayType::Mervala ? 8 : 3);
        if (c.refused)
            game.press("ok").seconds(1);
        EXPECT_EQ(game.lastRequest(), c.asked) << c.from << " " << c.to;
        EXPECT_EQ(ClsPublic::get().mPlayType, c.refused ? c.from : c.to) << c.from << " " << c.to;
        EXPECT_TRUE(dynamic_cast<MenuScene *>(director().runningScene())) << c.from << " " << c.to;
        EXPECT_EQ(ClsSound::get().mCurrentMusic, Music::of(ClsPublic::get().mPlayType))
            << c.from << " " << c.to;
    }
}

// Without its pictures a world can't be entered: the player is told why, and begins anew at the title.
TEST(Passage, MissingPicturesLeadToTheTitle) {
    // Only the size tells the two cases apart. With 1000 the download is tried and fails; 2^60 is
    // more than a device has free, so the lack of space is what the player hears about. The cast
    // comes before the shift because an int is too narrow for it.
    const struct {
        const char *path;
        int64_t size;
        const char *says;
    } cases[] = {
        {"http://127.0.0.1:9/none.zip", 1000, "連線好像斷了"},
        {"http://127.0.0.1:9/none.zip", int64_t(1) << 60, "手機空間不夠了"},
    };
    for (const auto &c : cases)
        for (const int world : {0, 1}) {
            Game game;
            bool atTitle = false;
            toTitle = [&atTitle] { atTitle = true; };
            fillWorld(60);
            ClsSharedPreferences::get().setHolloIntroViewFlag(1);
            ClsSharedPreferences::get().setMervIntroViewFlag(1);
            ClsProfile::get().mPacks->mSpecials[world] = {{.id = 0, .size = c.size, .path = c.path}};
            const int to = world ? PlayType::Mervala : PlayType::Hollo;
            // The voyage itself is opened, without a map before it, so the missing pack is the
            // first thing it meets.
            game.open(create<Passage>(PlayType::Map, to)).seconds(1.5f);
            EXPECT_TRUE(game.sees(c.says)) << c.says << " in: " << game.text();
            game.press("back").seconds(1);
            EXPECT_TRUE(atTitle);
        }
}

} // namespace
