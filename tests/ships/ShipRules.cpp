/*
 * Holds the rules for buying, improving and describing ships against tables of worked cases. Each
 * row fills a TableShip by hand, puts it through one function and compares what comes back. Where
 * the answer also depends on the player or on other ships, the test starts a Game first and then
 * writes to the shared ClsProfile or ClsPublic.
 */
#include "core/ShipRules.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Ships.h"
#include "tests/Playing.h"

namespace {

constexpr int Raft = 0; // which the player sails

// A ship that costs 99 rubies or 1000 coins, and as much as that for each level.
TableShip shipOf(int id, bool open, bool have, int level = 1) {
    TableShip ship;
    ship.ship_id = id;
    ship.price_ruby = 99;
    ship.price_coin = 1000;
    ship.level_coin.fill(999);
    ship.is_lockopen = open;
    ship.is_have = have;
    ship.ship_level = level;
    return ship;
}

} // namespace

// Fractions of a price are dropped: 99 rubies at 0.7 are 69.3 and cost 69, a level for 999 with 30
// per cent off is 699.3 and costs 699. The ruby factor doesn't touch the price in coins.
TEST(ShipRules, KnowWhatCanBeDoneAboutAShip) {
    const struct {
        const char *what;
        int id;
        bool open, have;
        int level, openType;
        double rubyFactor, coinFactor;
        int sale;
        ShipDeal::Kind kind;
        int price;
    } cases[] = {
        {"locked", 1, false, false, 1, 4, 1, 1, 0, ShipDeal::ForRubies, 99},
        {"locked and cheaper", 1, false, false, 1, 4, 0.7, 1, 0, ShipDeal::ForRubies, 69},
        {"open", 1, true, false, 1, 4, 0.7, 1, 0, ShipDeal::ForCoins, 1000},
        {"open and cheaper", 1, true, false, 1, 4, 1, 0.8, 0, ShipDeal::ForCoins, 800},
        {"open without a discount", 1, true, false, 1, 4, 1, None, 0, ShipDeal::ForCoins, 1000},
        {"open and free", 1, true, false, 1, 4, 1, 0, 0, ShipDeal::Reward, 0},
        {"a reward for invitations", 1, true, false, 1, 17, 1, 1, 0, ShipDeal::Reward, 0},
        {"a reward that isn't won yet", 1, false, false, 1, 38, 1, 1, 0, ShipDeal::ForRubies, 99},
        {"owned", 1, true, true, 3, 4, 1, 1, 0, ShipDeal::LevelUp, 999},
        {"owned, levels on sale", 1, true, true, 6, 4, 1, 1, 30, ShipDeal::LevelUp, 699},
        {"at the highest level", 1, true, true, 7, 4, 1, 1, 30, ShipDeal::None, 0},
        {"sailed, though it is locked", Raft, false, false, 1, 4, 1, 1, 0, ShipDeal::LevelUp, 999},
    };
    Game game;
    // The ship that is sailed counts as owned whatever its own flags say, hence LevelUp in the
    // last row. The other rows have id 1.
    ClsProfile::get().mCurrentShip = Raft;
    ClsProfile::get().mCurrentShipLevel = 2;
    for (const auto &c : cases) {
        TableShip ship = shipOf(c.id, c.open, c.have, c.level);
        ship.open_type = c.openType;
        ship.discount_ruby = c.rubyFactor;
        ship.discount_coin = c.coinFactor;
        ClsPublic::get().mShips->mShipUpgradeSale = c.sale;
        const ShipDeal deal = dealOf(ship);
        EXPECT_EQ(deal.kind, c.kind) << c.what;
        EXPECT_EQ(deal.price, c.price) << c.what;
    }
}

// Type 0 tells the value itself without its fraction, 5.8 as 5; types 3 and 11 tell how far a
// factor is from 1, 0.6 as -40. The base value still stands at level 6, the full one comes at
// level 7.
TEST(ShipRules, TellTheAbilityInWholeNumbers) {
    const struct {
        int type;
        double base, full;
        int level, number;
    } cases[] = {{0, 5.8, 9, 6, 5},
                 {0, 5.8, 9, 7, 9},
                 {3, 1.2, 1.5, 1, 20},
                 {3, 1.2, 1.5, 7, 50},
                 {11, 0.8, 0.6, 7, -40}};
    for (const auto &c : cases) {
        TableShip ship;
        ship.feature_type = c.type;
        ship.feature_value_base = c.base;
        ship.feature_value_full = c.full;
        EXPECT_EQ(featureNumber(ship, c.level), c.number) << c.type << " " << c.level;
    }
}

// The factor grows with each level after the first: 1.1 + 6 * 0.05 is 1.4 at level 7, told as 40.
// The rows fit cutting the hundredfold before 100 is taken off: 1.099999 gives 109 and so 9,
// 0.900001 gives 90 and so -10. As a double, 1.15 times 100 lies just under 115, hence 14.
TEST(ShipRules, TellTheBonusInWholePerCent) {
    const struct {
        double value, growth;
        int level, percent;
    } cases[] = {
        {1.1, 0.05, 1, 10},  {1.1, 0.05, 7, 40}, {0.900001, 0, 3, -10}, {1.099999, 0, 1, 9},
        {0.5, 0.05, 2, -45}, {0.9, 0, 1, -10},   {1.15, 0, 1, 14},      {1, 0.05, 7, 30},
    };
    for (const auto &c : cases) {
        TableShip ship;
        ship.option_type = 1;
        ship.option_value = c.value;
        ship.option_value_inc = c.growth;
        EXPECT_EQ(optionPercent(ship, c.level), c.percent) << c.value << " " << c.level;
    }
}

TEST(ShipRules, SayWhatUnlocksAShip) {
    Game game;
    auto &ships = ClsPublic::get().mShips->mShipList;
    // Types 1 and 15 tell another ship's name, so row 1 must exist and have one before the cases
    // run.
    ships.assign(2, {});
    ships[1].name = "貝殼號";
    const struct {
        int type, value;
        const char *text;
    } cases[] = {
        {None, 5, "用紅寶石解鎖"},
        {0, 60, "收集60顆星星"},
        {1, 1, "擁有貝殼號"},
        {3, 35, "通過第2海域陷阱"},
        {4, 5, "通過第6關"},
        {13, 6, "拼好珊瑚花園"},
        {13, 911, "拼好贊布雷馬戲團"},
        {13, 914, "拼好塔麗莎珍珠宮"},
        {15, 1, "貝殼號升到最高"},
        {17, 40, "邀請40位好友"},
        {38, None, "打開塔麗莎的寶箱"},
    };
    for (const auto &c : cases) {
        TableShip ship;
        ship.open_type = c.type;
        ship.open_value = c.value;
        EXPECT_EQ(conditionText(ship), c.text);
    }
}
