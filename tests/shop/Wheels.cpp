#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Gallery.h"
#include "core/state/Shop.h"
#include "core/words/Gallery.h"
#include "core/words/Shop.h"
#include "shop/RouletteScene.h"
#include "shop/RubyRoulette.h"
#include "shop/rules/Spin.h"
#include "tests/Playing.h"

#include <set>

// Where each of the thirty turns rests, and by how much it has turned: 10 to 19 fast, 2, 3 or 4 seconds long.
TEST(Spin, RestsWhereItMust) {
    constexpr struct {
        int slots[3];
        float degrees[3];
    } turns[] = {
        {{4, 6, 1}, {506.9f, 768.1f, 1029.3f}},  {{3, 5, 6}, {557.6f, 845.2f, 1132.5f}},
        {{2, 3, 4}, {608.7f, 922.1f, 1235.8f}},  {{1, 1, 2}, {659.4f, 999.2f, 1339.1f}},
        {{0, 0, 7}, {710.1f, 1076.1f, 1442.1f}}, {{7, 6, 5}, {761.1f, 1153.3f, 1545.4f}},
        {{5, 4, 3}, {811.9f, 1230.2f, 1648.5f}}, {{4, 2, 1}, {862.6f, 1307.0f, 1751.8f}},
        {{3, 1, 6}, {913.4f, 1384.3f, 1854.9f}}, {{2, 7, 4}, {964.4f, 1461.2f, 1958.2f}},
    };
    for (int speed = 10; speed < 20; ++speed)
        for (int i = 0; i < 3; ++i) {
            Spin spin{speed, 2000 + 1000 * i};
            EXPECT_EQ(spin.restsOn(), turns[speed - 10].slots[i]) << speed << " " << i;
            while (spin.step()) {
            }
            EXPECT_NEAR(spin.angle, turns[speed - 10].degrees[i], 0.1f) << speed << " " << i;
        }
}

TEST(Spin, ReachesEverySlot) {
    Game game; // for its chance
    for (int slot = 0; slot < WheelSlots; ++slot)
        for (int i = 0; i < 40; ++i) {
            EXPECT_EQ(spinTo(slot).restsOn(), slot);
            EXPECT_EQ(spinByChance(slot).restsOn(), slot);
        }
}

// After two pieces that the player had already comes a new one. A refusal books nothing.
TEST(Roulette, BringsANewPieceAfterTwoOldOnes) {
    constexpr int Picture = 3, Missing = 2;
    Game game;
    ClsPublic &state = ClsPublic::get();
    state.mRubyCount = 10;
    auto &pieces = state.mGallery->mGalleryPiece[0][Picture];
    pieces.fill(true);
    pieces[Missing] = false;
    ClsSharedPreferences::get().setRouletteNewPercent(100);
    game.refuse(Cmd::GalleryPiece).open(create<RouletteScene>(Picture)).press(Tag::Spin).seconds(4).settle(2);
    EXPECT_EQ(game.lastRequest("puzzle_id"), std::to_string(Missing));
    EXPECT_EQ(ClsSharedPreferences::get().getRouletteNewPercent(), 100);
    EXPECT_FALSE(pieces[Missing]);
}

// The server may have given it already, and turns the wheel no second time.
TEST(Roulette, AsksForTheSamePieceUntilTheServerAgrees) {
    Game game;
    game.refuse(Cmd::GalleryPiece).open(create<RouletteScene>(3));
    std::set<std::string> asked;
    for (int turn = 0; turn < 4; ++turn) {
        game.press(Tag::Spin).seconds(4).settle(2);
        asked.insert(game.lastRequest("puzzle_id"));
        game.press("ok").settle();
    }
    EXPECT_EQ(asked.size(), 1);
}

// The pointer stands on what is then given.
TEST(RubyRoulette, StandsOnItsPrize) {
    const struct {
        int row, rubies, isFree, goods;
        const char *told;
        int freeAfter;
    } cases[] = {
        {0, 10, 1, Goods::Coins, "獲得了7個硬幣\n請確認禮物箱。", 0},
        {5, 10, 0, Goods::Keys, "獲得了7個鑰匙\n請確認禮物箱。", 0},
        {7, 9, 0, Goods::Coins, "紅寶石不夠喔，\n要去商店看看嗎？", 0},
        {7, 9, 1, Goods::Coins, "紅寶石不夠喔，\n要去商店看看嗎？", 1}, // a free one isn't used up by that
    };
    for (const auto &c : cases) {
        Game game;
        Shop &shop = *ClsPublic::get().mShop;
        ClsPublic::get().mRubyCount = c.rubies;
        shop.mRouletteOpen = 1;
        shop.mRouletteFree = c.isFree;
        shop.mRouletteRow = c.row;
        for (Shop::Prize &prize : shop.mRouletteTable)
            prize = {1, c.goods, 0, 0, 7};
        game.open(create<RubyRoulette>()).press(Tag::Spin).seconds(4).settle(2);
        EXPECT_TRUE(game.sees(c.told)) << c.row;
        EXPECT_EQ(shop.mRouletteFree, c.freeAfter) << c.row;
    }
}

// The button that tells of a prize lies over the next turn's.
TEST(RubyRoulette, TurnsForNobodyWhoTapsOn) {
    constexpr Vec2 Both{400, 95};
    Game game;
    ClsPublic::get().mRubyCount = 99;
    Shop &shop = *ClsPublic::get().mShop;
    shop.mRouletteOpen = shop.mRouletteFree = 1;
    shop.mRouletteRow = 0;
    shop.mRouletteTable[0] = {1, Goods::Coins, 0, 0, 7};
    game.open(create<RubyRoulette>()).press(Tag::Spin).seconds(4).settle(2);
    game.refuse(Cmd::RubyRoulette); // what is told then
    for (int tap = 0; tap < 10; ++tap)
        game.tap(Both).steps(28);
    EXPECT_FALSE(game.sees("確認"));
    game.seconds(1).tap(Both).seconds(1);
    EXPECT_TRUE(game.sees("確認"));
}
