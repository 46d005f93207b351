/*
 * Checks where the map rests when it opens and whether the stages there can be seen and tapped. A
 * point of the chart plus the chart's offset gives the point on the screen, so the offset is read
 * after the map has opened and settled. The function that would show the stage card is replaced by
 * one that notes the chosen stage, which leaves the map free for further taps. State is filled
 * first, then adjusted, then the map is opened.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "map/MapButtons.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "tests/Playing.h"

// What a tap on a buoy asks the server, and about which stage.
TEST(Stages, TapAsksForTheStage) {
    // With the ship at 4, stage 5 is out of reach: the tap must send no request and open no card.
    const struct {
        int reached, tapped, asked;
    } cases[] = {
        {4, 4, Cmd::StageInfo}, // the next one
        {4, 1, Cmd::StageInfo}, // one that is won
        {4, 5, None},           // one that is still far
    };
    for (const auto &row : cases) {
        Game game;
        // Stays None unless the card is called for, which is what the row with the far stage
        // expects.
        int shown = None;
        loadGameReady = [&shown] { shown = ClsPublic::get().mStage; };
        fillWorld(row.reached);
        game.open(MenuScene::scene()).seconds(1);
        const auto &map = dynamic_cast<MenuScene &>(*director().runningScene());
        const Vec2 buoy = map.chart().offset() + stagePoint(row.tapped);
        game.tap(buoy).seconds(0.5f);
        EXPECT_EQ(game.lastRequest(), row.asked) << row.tapped;
        EXPECT_EQ(shown, row.asked == None ? None : row.tapped) << row.tapped;
    }
}

// Where it opens, the ship being far up.
TEST(Stages, MapOpensWhereThePlayerHasBeen) {
    // Left is the page where the player leaves the map before it is opened again; Left + 0.5
    // screen heights is the middle of that page.
    constexpr int Reached = 120, Left = 5; // a page
    const struct {
        const char *name;
        std::function<void(ClsPublic &, ClsGameRecord &)> set;
        Vec2 seen;
    } cases[] = {
        {"the ship", [](ClsPublic &, ClsGameRecord &) {}, stagePoint(Reached)},
        {"a stage played again",
         [](ClsPublic &, ClsGameRecord &record) { record.recordStage = 31, record.recordKind = 0; },
         stagePoint(31)},
        {"a hidden one",
         [](ClsPublic &, ClsGameRecord &record) {
             record.recordStage = 4, record.recordKind = RecordKind::Hidden;
         },
         keyPoint(4)},
        {"a finished book",
         [](ClsPublic &game, ClsGameRecord &) {
             // These ids count from 1 and the arguments of collectionPoint from 0, so group 1 and
             // book 3 become (0, 2).
             game.mPrevPlayType = PlayType::Hollo;
             game.mSpecial->mGroupId = 1, game.mSpecial->mSpecialId = 3;
         },
         collectionPoint(0, 2)},
        {"a stage that the gallery has named",
         [](ClsPublic &game, ClsGameRecord &) { game.mMap->mWish = {.to = Code::ToStage, .stage = 40}; },
         {400, ScreenSize.height * (Left + 0.5f)}},
    };
    for (const auto &row : cases) {
        Game game;
        loadGameReady = [] {};
        fillWorld(Reached);
        ClsGameRecord &record = ClsGameRecord::get();
        // Cleared so that no earlier record steers the first opening.
        record.recordStage = None;
        game.open(MenuScene::scene()).seconds(0.5f);
        dynamic_cast<MenuScene &>(*director().runningScene())
            .chart()
            .lookAt({400, ScreenSize.height * (Left + 0.5f)});
        // Leaves the map for an empty layer, so that the second opening has a place to come back
        // to. The row's change is made in between, where the map can't react to it early.
        game.open(create<Layer>()).steps(2);
        row.set(ClsPublic::get(), record);
        // Two steps only: the place must be right from the start and not be reached by scrolling.
        game.open(MenuScene::scene()).steps(2);
        EXPECT_TRUE(dynamic_cast<MenuScene &>(*director().runningScene()).chart().sees(row.seen)) << row.name;
    }
}

// Whole, also with the menu drawn out.
TEST(Stages, ShipIsSeenWhereTheMapRests) {
    for (int stage = 0; stage < 4 * StagesOnPage; ++stage) {
        Game game;
        fillWorld(stage);
        // Alternates between no mail and one, so that the icons are checked in both states along
        // the way.
        ClsProfile::get().mMailboxCount = stage % 2;
        ClsPublic::get().mMap->mPanelOpen = 0;
        game.open(MenuScene::scene()).steps(2);
        const Vec2 at =
            stagePoint(stage) + dynamic_cast<MenuScene &>(*director().runningScene()).chart().offset();
        // The box around the ship starts 25 left of and 20 below its stage and measures 70 by 110.
        // With the stage at (400, 240) it covers 375 to 445 across and 220 to 330 upwards.
        for (const Rect &icon : iconsOverMap())
            EXPECT_FALSE(icon.touches({at.x - 25, at.y - 20, 70, 110})) << stage;
    }
}

// One that another screen has named, here or in a special world. When the way there fails, nothing opens.
TEST(Stages, ANamedStageOpens) {
    // A refusal must leave seen at None and the player on the ordinary map, even if the wish led
    // into another world.
    const struct {
        MapWish wish;
        int refused, seen, worldAfter;
    } cases[] = {
        {{.to = Code::ToStage, .stage = 3}, Cmd::None, 3, PlayType::Map},
        {{.to = Code::ToStage, .stage = 3}, Cmd::StageInfo, None, PlayType::Map},
        {{.to = Code::ToStage, .stage = 3, .hidden = true}, Cmd::None, 3, PlayType::Map},
        {{.to = Code::ToStage, .stage = 1, .world = PlayType::Hollo}, Cmd::None, 1, PlayType::Hollo},
        {{.to = Code::ToStage, .stage = 1, .world = PlayType::Hollo}, Cmd::SpecialWorld, None, PlayType::Map},
    };
    for (const auto &row : cases) {
        Game game;
        int shown = None;
        loadGameReady = [&shown] { shown = ClsPublic::get().mStage; };
        // Entering another world passes through here; opening the map directly keeps the whole way
        // within this test.
        toMap = [] { director().replaceScene(MenuScene::scene()); };
        fillWorld(60);
        ClsSharedPreferences::get().setHolloIntroViewFlag(1);
        ClsPublic::get().mMap->mWish = row.wish;
        if (row.refused != Cmd::None)
            game.refuse(row.refused);
        game.open(MenuScene::scene()).seconds(4);
        // The notice of the refusal has to be confirmed before the map goes on.
        if (row.refused != Cmd::None)
            game.press("確認").seconds(4);
        EXPECT_EQ(shown, row.seen);
        EXPECT_EQ(ClsPublic::get().mPlayType, row.worldAfter);
        // The wish is used up in success and in failure alike; if it stayed, the next opening
        // would follow it again.
        EXPECT_EQ(ClsPublic::get().mMap->mWish, MapWish());
        EXPECT_TRUE(dynamic_cast<MenuScene *>(director().runningScene())) << row.refused;
    }
}

// Wherever the ship lies, also when it has just arrived: nothing on the edges hides what comes next, and the
// ship hides no key.
TEST(Stages, LieFreeWhenTheMapRestsOnThem) {
    for (int stage = 1; stage < 58; ++stage)
        for (const bool sails : {false, true}) {
            Game game;
            std::string asked;
            loadGameReady = [&asked] { asked = "stage " + std::to_string(ClsPublic::get().mStage); };
            loadMyInfo = [&asked] { asked = "own card"; };
            fillWorld(stage);
            ClsPublic &state = ClsPublic::get();
            // A gate answers a tap in its own way and not with a stage card, so it is left out.
            if (state.mMap->mStageRecords[stage].main_Type == GameMode::Trap)
                continue;
            // When sails is true this is one less than the stage, so the ship still has to travel
            // there and gets three seconds instead of one. Starting at stage 1 keeps the value
            // from going below 0.
            state.mShownStage = stage - sails;
            state.mMap->mBonusBoxAhead.clear();
            // Integer division gives the page, which is also the number of its key and of the
            // hidden stage expected below.
            const int page = stage / StagesOnPage;
            state.mMap->mHiddenStageOpen[page] = true;
            game.open(MenuScene::scene()).seconds(sails ? 3 : 1);
            auto &map = dynamic_cast<MenuScene &>(*director().runningScene());
            // A busy map could swallow the taps, and all the checks after this would fail for the
            // wrong reason.
            ASSERT_TRUE(map.isIdle()) << stage << game.text();
            // Taps left of the middle, on it and right of it, so that something covering just one
            // side of the buoy is noticed.
            for (const float side : {-16.0f, 0.0f, 20.0f}) {
                asked.clear();
                game.tap(map.chart().offset() + stagePoint(stage) + Vec2{side, 0}).seconds(0.5f);
                EXPECT_EQ(asked, "stage " + std::to_string(stage)) << sails << " " << side;
            }
            // The key is tested only where the resting map shows it with 50 to spare above; the
            // test doesn't scroll to it.
            if (!map.chart().sees(keyPoint(page) + Vec2{0, 50}))
                continue;
            game.tap(map.chart().offset() + keyPoint(page)).seconds(0.5f);
            EXPECT_EQ(asked, "stage " + std::to_string(page)) << "the key beside " << stage;
        }
}

// The same on the islands, up to the last stage; and then their castle is what one sees, and nobody stands
// where there is no stage.
TEST(Stages, LieFreeOnTheIslandsToo) {
    constexpr int Count = 17, LastPage = 2;
    // Runs one past the last stage: 0 to 16 are stages, and 17 means that all of them are won.
    for (int stage = 0; stage <= Count; ++stage) {
        Game game;
        int shown = None;
        loadGameReady = [&shown] { shown = ClsPublic::get().mStage; };
        fillWorld(60);
        ClsPublic &state = ClsPublic::get();
        state.mPlayType = PlayType::Event;
        state.mMap->mEventStageCount = Count;
        state.mMap->mEventStageNow = stage;
        state.mMap->mEventClear.clear();
        // Marks exactly the stages before the current one as won, to agree with mEventStageNow.
        state.mMap->mEventClear.fillFirst(stage, true);
        ClsSharedPreferences::get().setEventStageAniFlag(1);
        // Without friends, the picture looked for below can only be the player's own.
        ClsProfile::get().mFriendList = {};
        game.open(MenuScene::scene()).seconds(1);
        const Chart &chart = dynamic_cast<MenuScene &>(*director().runningScene()).chart();
        if (stage == Count) {
            // A low and a high point of the last page, so that the page is in view and not just
            // its edge.
            EXPECT_TRUE(chart.sees(Chart::pointOf(LastPage, {400, 100})));
            EXPECT_TRUE(chart.sees(Chart::pointOf(LastPage, {400, 400})));
            EXPECT_FALSE(game.sees("pic_friend3"));
            continue;
        }
        EXPECT_TRUE(game.sees("pic_friend3")) << stage;
        game.tap(chart.offset() + stagePoint(stage) + Vec2{-16, 0}).seconds(0.5f);
        EXPECT_EQ(shown, stage);
    }
}
