#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "tests/Playing.h"

// What a tap on a buoy asks the server, and about which stage.
TEST(Stages, TapAsksForTheStage) {
    const struct {
        int reached, tapped, asked;
    } cases[] = {
        {4, 4, Cmd::StageInfo}, // the next one
        {4, 1, Cmd::StageInfo}, // one that is won
        {4, 5, None},           // one that is still far
    };
    for (const auto &row : cases) {
        Game game;
        int shown = None;
        showStageInfo = [&shown] { shown = ClsPublic::get().mStage; };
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
        showStageInfo = [] {};
        fillWorld(Reached);
        ClsGameRecord &record = ClsGameRecord::get();
        record.recordStage = None;
        game.open(MenuScene::scene()).seconds(0.5f);
        dynamic_cast<MenuScene &>(*director().runningScene())
            .chart()
            .lookAt({400, ScreenSize.height * (Left + 0.5f)});
        game.open(create<Layer>()).steps(2);
        row.set(ClsPublic::get(), record);
        game.open(MenuScene::scene()).steps(2);
        EXPECT_TRUE(dynamic_cast<MenuScene &>(*director().runningScene()).chart().sees(row.seen)) << row.name;
    }
}

// One that another screen has named, here or in a special world. When the way there fails, nothing opens.
TEST(Stages, ANamedStageOpens) {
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
        showStageInfo = [&shown] { shown = ClsPublic::get().mStage; };
        toMap = [] { director().replaceScene(MenuScene::scene()); };
        fillWorld(60);
        ClsSharedPreferences::get().setHolloIntroViewFlag(1);
        ClsPublic::get().mMap->mWish = row.wish;
        if (row.refused != Cmd::None)
            game.refuse(row.refused);
        game.open(MenuScene::scene()).seconds(4);
        if (row.refused != Cmd::None)
            game.press("確認").seconds(4);
        EXPECT_EQ(shown, row.seen);
        EXPECT_EQ(ClsPublic::get().mPlayType, row.worldAfter);
        EXPECT_EQ(ClsPublic::get().mMap->mWish, MapWish());
        EXPECT_TRUE(dynamic_cast<MenuScene *>(director().runningScene())) << row.refused;
    }
}
