/*
 * Plays the screen after a lost game: where its buttons lead and which numbers it shows. A case
 * starts a new Game, writes the world into mPrevPlayType and opens the layer only then. The way
 * out is read from the wish left in mMap, so no map has to open.
 */
#include "tests/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/ThemedEvents.h"
#include "core/words/Map.h"
#include "stage/GameFailedLayer.h"

namespace {

TEST(GameFailed, LeadsWhereThePlayerWants) {
    const struct {
        int world;
        const char *way;
        // Leaving clears the world unless the player tries again in Hollo: "再玩一次" keeps it,
        // "close" resets it to None.
        int wish, worldAfter;
    } cases[] = {
        {None, "再玩一次", Code::LostToItemChoice, None},
        {None, "回到地圖", Code::LostToMap, None},
        {PlayType::Hollo, "再玩一次", Code::LostToItemChoice, PlayType::Hollo},
        {PlayType::Hollo, "close", Code::LostToMap, None},
        {PlayType::Kelpy, "再挑戰", Code::ToThemeAgain, None},
        {PlayType::Zambrel, "再挑戰, 回到地圖", Code::ToThemeAgain, None}, // the second comes too late
        {PlayType::Tarisa, "再挑戰", Code::ToThemeAgain, None},
        {PlayType::Kelpy, "回到地圖", Code::LostToMap, None},
        {PlayType::Tarisa, "back", Code::LostToMap, None},
    };
    for (const auto &c : cases) {
        Game game;
        ClsPublic::get().mPrevPlayType = c.world;
        game.open(create<GameFailedLayer>()).settle(1).press(c.way).settle(1);
        const MapWish &wish = ClsPublic::get().mMap->mWish;
        EXPECT_EQ(wish.to, c.wish) << c.world << c.way;
        // The world travels with the wish only on the way back into a theme: Kelpy with "再挑戰"
        // gives Kelpy, with "回到地圖" None.
        EXPECT_EQ(wish.world, c.wish == Code::ToThemeAgain ? c.world : None) << c.world << c.way;
        EXPECT_EQ(ClsPublic::get().mPrevPlayType, c.worldAfter) << c.world << c.way;
    }
}

TEST(GameFailed, CountsStarsWhereTheyCount) {
    const struct {
        // Stars are shown by what is left over full tens, so 37 reads "7/10". With unlimited set,
        // the count gives way to the plain ways out.
        int world, stars, unlimited;
        const char *seen, *notSeen;
    } cases[] = {
        {None, 7, 0, "120", "7/10"},
        {PlayType::Kelpy, 37, 0, "7/10", "再玩一次"},
        {PlayType::Kelpy, 37, 1, "回到地圖", "再挑戰"}, // nothing to pay today
        {PlayType::Zambrel, 40, 1, "再挑戰", "zambrelquin_icon_g_0"},
        {PlayType::Tarisa, 9, 0, "tarisa_icon_g_9", "result_base2"},
    };
    for (const auto &c : cases) {
        Game game;
        ClsPublic::get().mPrevPlayType = c.world;
        // The first case passes None too, so of() must return an entry that can be written even
        // outside the themed worlds.
        ClsPublic::get().mThemes->of(c.world).starCount = c.stars;
        ClsPublic::get().mThemes->of(c.world).unlimited = c.unlimited;
        ClsGameRecord::get().recordCoinsGained = 120;
        ClsGameRecord::get().recordKeysGained = 46;
        ClsGameRecord::get().recordScore = 3250;
        game.open(create<GameFailedLayer>()).settle(1);
        EXPECT_TRUE(game.sees(c.seen)) << c.seen << " in: " << game.text();
        EXPECT_TRUE(game.sees("46")) << "found keys are kept: " << game.text();
        EXPECT_FALSE(game.sees("3250")) << "points count only for who wins";
        EXPECT_FALSE(game.sees(c.notSeen)) << c.notSeen << " in: " << game.text();
    }
}

} // namespace
