#include "core/ClsPublic.h"
#include "core/Commands.h"
#include "core/Screens.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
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
        bool shown = false;
        showStageInfo = [&shown] { shown = true; };
        fillWorld(row.reached);
        game.open(MenuScene::scene()).seconds(1);
        const auto &map = dynamic_cast<MenuScene &>(*director().runningScene());
        ClsPublic::get().mStage = None;
        const Vec2 buoy = map.chart().offset() + stagePoint(row.tapped);
        game.tap(buoy).seconds(0.5f);
        EXPECT_EQ(game.lastRequest(), row.asked) << row.tapped;
        EXPECT_EQ(shown, row.asked != None) << row.tapped;
        EXPECT_EQ(ClsPublic::get().mStage, row.asked == None ? None : row.tapped) << row.tapped;
    }
}
