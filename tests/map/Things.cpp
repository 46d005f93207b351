/*
 * Puts one kind of thing on the map at a time, such as a gate, key, book, box or photo, and checks
 * how it looks and what a tap on it does. Each test fills the world and sets the state it needs;
 * then openMap opens the map and scrolls to the thing, in that order, since the map picks its own
 * place on opening. Results are read from the pictures on screen, the last request, the state, or
 * replaced functions that note their call.
 */
#include "map/Things.h"
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "tests/Playing.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

constexpr int Gate = 17;

// The map of a player who has come so far, looking at a point of it.
Ptr<MenuScene> openMap(Game &game, Vec2 at) {
    // Set before the map is made. Callers must have filled the world by now, or these values could
    // be overwritten.
    ClsProfile::get().mMenuTutorialStep = 18;
    ClsPublic::get().mMap->mPanelOpen = false;
    // The caller gets the map back to work out points on the screen from its offset.
    const Ptr<MenuScene> map = create<MenuScene>();
    game.open(map).seconds(0.5f);
    map->chart().lookAt(at);
    game.seconds(0.1f);
    return map;
}

} // namespace

TEST(Things, GateShowsHowFarItsSectionIs) {
    // Two values pick the picture: how far the player has come and whether stages are open behind
    // the gate. Open up to 18 with the gate at 17 shows the end of the map. Once he is past it the
    // mission counts: 8 shows a gauge, 17 the rainbow and the reward, until the reward is taken.
    const struct {
        const char *name;
        int reached, open, count, rewarded;
        std::vector<std::string> seen, missing;
        const char *leadsTo;
    } cases[] = {
        {"ahead", 10, MapStages, 0, 0, {"trap_01_m"}, {"trap_03_m", "replay_map_guage"}, ""},
        {"here", Gate, MapStages, 0, 0, {"trap_01_m"}, {"trap_03_m", "replay_map_guage"}, "help"},
        {"nothing behind it", Gate, Gate + 1, 0, 0, {"map_end"}, {"trap_01_m"}, ""},
        {"mission begun",
         20,
         MapStages,
         8,
         0,
         {"trap_03_m", "replay_map_guage"},
         {"replay_map_rainbow"},
         "mission"},
        {"complete", 20, MapStages, 17, 0, {"trap_03_m", "replay_map_rainbow", "領取獎勵"}, {}, "mission"},
        {"rewarded", 20, MapStages, 17, 1, {"trap_03_m", "replay_map_rainbow"}, {"replay_map_guage"}, ""},
    };
    for (const auto &row : cases) {
        SCOPED_TRACE(row.name);
        Game game;
        std::string way;
        int stage = -1; // that it is about
        loadBounsMission = [&] { way = "mission", stage = ClsPublic::get().mStage; };
        loadHelpCompass = [&] { way = "help", stage = ClsPublic::get().mStage; };
        fillWorld(row.reached);
        ClsPublic::get().mMaxOpenStage = row.open;
        MapProgress::BlockMission &mission = ClsPublic::get().mMap->mBlockMissions[0];
        mission.cnt = row.count;
        mission.rewardflag = row.rewarded;
        openMap(game, stagePoint(Gate));
        for (const std::string &name : row.seen)
            EXPECT_TRUE(game.sees(name)) << name;
        for (const std::string &name : row.missing)
            EXPECT_FALSE(game.sees(name)) << name;
        // The first name in seen is also the one that gets tapped, so the order in that list
        // matters.
        game.tap(game.find(row.seen[0]).middle()).seconds(1);
        EXPECT_EQ(way, row.leadsTo);
        // Only the two replaced functions write it, so -1 means that the tap led nowhere.
        EXPECT_EQ(stage, way.empty() ? -1 : Gate);
        EXPECT_EQ(ClsPublic::get().mStage, -1); // on the idle map, else the shop believes in a game
    }
}

TEST(Things, KeyOpensItsHiddenStage) {
    // A closed key asks nothing; an open one asks whether or not its stage has been played.
    const struct {
        bool open, played;
        int asked;
    } cases[] = {{false, false, None}, {true, false, Cmd::HiddenInfo}, {true, true, Cmd::HiddenInfo}};
    for (const auto &row : cases) {
        Game game;
        fillWorld(8);
        MapProgress &progress = *ClsPublic::get().mMap;
        progress.mHiddenStageOpen[0] = row.open;
        progress.mHiddenStagePlayed[0] = row.played;
        progress.mHiddenStar[0] = 2;
        const Ptr<MenuScene> map = openMap(game, keyPoint(0));
        game.tap(keyPoint(0) + map->chart().offset()).seconds(0.5f);
        EXPECT_EQ(game.lastRequest(), row.asked);
    }
}

TEST(Things, BookLeadsIntoItsChapterOnceThatIsOpen) {
    for (const bool open : {true, false}) {
        Game game;
        fillWorld(60);
        SpecialWorlds &special = *ClsPublic::get().mSpecial;
        special.mChapters[1][1].open = open;
        // Set to 0 so that a closed book, which must change nothing, can be told from an open one.
        // The ids count from 1, so chapter [1][1] becomes 2 and 2.
        special.mGroupId = special.mSpecialId = 0;
        const Ptr<MenuScene> map = openMap(game, collectionPoint(1, 1));
        game.tap(collectionPoint(1, 1) + map->chart().offset()).seconds(0.5f);
        EXPECT_EQ(special.mGroupId, open ? 2 : 0);
        EXPECT_EQ(special.mSpecialId, open ? 2 : 0);
    }
}

TEST(Things, BoxWaitsOnlyAheadOfTheShip) {
    // The last row still has the box marked as ahead, but the ship at 26 has passed stage 25, so
    // it mustn't be shown.
    const struct {
        int reached;
        bool ahead; // it hasn't been opened yet
        bool there;
    } cases[] = {{20, true, true}, {24, true, true}, {25, false, false}, {26, true, false}};
    for (const auto &row : cases) {
        Game game;
        fillWorld(row.reached);
        ClsPublic::get().mMap->mBonusBoxAhead[2] = row.ahead; // at stage 25
        openMap(game, stagePoint(25));
        EXPECT_EQ(game.sees("box_coin"), row.there) << row.reached;
    }
}

TEST(Things, RubyBoxIsForgottenAfterAnHour) {
    constexpr int64_t Minute = 60'000;
    Game game;
    fillWorld(20);
    ClsSharedPreferences::get().setRubyBounsBoxIndex(22);
    // Makes the box 59 minutes and 50 seconds old. It is still there when the map has opened, and
    // the ten seconds below take it past the hour.
    ClsSharedPreferences::get().setRubyBounsBoxTime(ClsPublic::getTimeTick() - 60 * Minute + 10'000);
    openMap(game, stagePoint(22));
    EXPECT_TRUE(game.sees("box_ruby"));
    game.seconds(10);
    EXPECT_FALSE(game.sees("box_ruby"));
    // Forgotten for good: the kept index is cleared as well as the picture.
    EXPECT_EQ(ClsSharedPreferences::get().getRubyBounsBoxIndex(), None);
}

TEST(Things, PhotosFanOutBeforeTheyShowACard) {
    Game game;
    std::vector<std::string> cards;
    loadMyInfo = [&cards] { cards.push_back("own"); };
    loadFriendInfo = [&cards](int stage, int who) {
        cards.push_back(std::to_string(stage) + "/" + std::to_string(who));
    };
    fillWorld(30);
    const auto &friends = ClsProfile::get().mFriendList;
    // Moves every friend far off the map, so that only the three placed below can share a spot.
    for (const FriendRow &row : friends)
        row->setStageNow(-1000);
    for (size_t i = 0; i < 2; ++i)
        friends[i]->setStageNow(30);
    friends[2]->setStageNow(28);
    const Ptr<MenuScene> map = openMap(game, stagePoint(30));
    // The first photo hangs 52 to the right of the stage and 5 above it; down reaches those that
    // fan out below.
    const auto photo = [&](int stage, float down) {
        return stagePoint(stage) + map->chart().offset() + Vec2{52, 5 - down};
    };
    game.tap(photo(28, 0)).seconds(0.5f); // alone there
    // The second number counts among the photos at that stage and not in the friend list: the
    // third friend stands alone at 28 and is 0 there.
    EXPECT_THAT(cards, ElementsAre("28/0"));
    EXPECT_EQ(game.lastRequest(), Cmd::FriendInfo); // what the card tells
    game.tap(photo(30, 0)).seconds(0.5f);
    EXPECT_THAT(cards, ElementsAre("28/0")); // they have only fanned out
    // Fanned out, the lower photo is the second friend at 30 and the upper one the player himself.
    game.tap(photo(30, 70)).seconds(0.5f).tap(photo(30, 0)).seconds(0.5f);
    EXPECT_THAT(cards, ElementsAre("28/0", "30/1", "own"));
    game.tap({400, 20}).seconds(0.5f).tap(photo(30, 0)).seconds(0.5f); // folded, and out again
    // The last tap on the photo has only fanned them out again, so no fourth card has come.
    EXPECT_EQ(cards.size(), 3u);
}
