#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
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
         [](ClsPublic &game, ClsGameRecord &) { game.mMap->mJumpStage = 40, game.mMap->mJumpKind = 8000; },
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
