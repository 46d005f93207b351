/*
 * Opens the hall of fame scene over a crowd of 40 and checks its greeting and its tabs. The
 * player's id and the list type are put into the singletons first, then the scene is opened and
 * left to settle. The list type is also read back, since switching tabs changes it.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Ranking.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Week.h"
#include "lab/Crowd.h"
#include "weekrank/WeeekGameFameScene.h"

namespace {

constexpr int Stars = 1, Legends = 2;

TEST(Fame, WelcomesThePlayerOnce) {
    const struct {
        const char *player;
        int type;
        bool welcomes;
    } cases[] = {
        {"friend3", Legends, true},
        {"friend3", Stars, false},
        {"friend30", Legends, false}, // 844th
        {"nobody", Legends, false},
    };
    for (const auto &c : cases) {
        Game game;
        fillCrowd(40);
        ClsProfile::get().mUserId = c.player;
        ClsPublic::get().mWeek->mFameType = c.type;
        game.open(create<WeeekGameFameScene>()).settle(2);
        EXPECT_EQ(game.sees("恭喜登上名人堂！"), c.welcomes) << c.player << c.type;
        // A second scene in the same game must stay silent, even for the player who was just
        // welcomed.
        game.open(create<WeeekGameFameScene>()).settle(2);
        EXPECT_FALSE(game.sees("恭喜登上名人堂！")) << c.player << c.type;
    }
}

TEST(Fame, StaysOnItsListWhenTheOtherCantBeHad) {
    for (const bool refused : {false, true}) {
        Game game;
        fillCrowd(40);
        ClsProfile::get().mUserId = "nobody";
        Week &week = *ClsPublic::get().mWeek;
        week.mFameType = Legends;
        if (refused)
            game.refuse(Cmd::Fame);
        game.open(create<WeeekGameFameScene>()).settle(2).press(Tag::StarTab).settle(1);
        EXPECT_EQ(game.lastRequest(), Cmd::Fame);
        // The type may change only once the list has been had: after a refusal it is still
        // Legends.
        EXPECT_EQ(week.mFameType, refused ? Legends : Stars);
        if (refused)
            game.press("ok").settle(1);
        bool left = false;
        toMap = [&left] { left = true; };
        game.back().settle(1);
        // The callback holds a reference to a local of this loop pass, so it is cleared before
        // that local goes away.
        toMap = nullptr;
        EXPECT_TRUE(left);
    }
}

} // namespace
