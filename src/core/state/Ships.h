#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

#include <string>

constexpr int ShipCount = 30;

// A ship, with the words of "ship_table".
struct TableShip {
    int ship_id = 0;
    int open_type = None, open_value = None; // what unlocks it
    int price_ruby = 0;
    double discount_ruby = 1; // a factor
    int price_coin = 0;
    double discount_coin = 1;
    int feature_type = None; // what it does in a game, and how well below and at the highest level
    double feature_value_base = 0, feature_value_full = 0;
    int option_type = None; // a bonus that grows with each level
    double option_value = 0, option_value_inc = 0;
    Slots<int, 6> level_coin;  // what levels 2 to 7 cost
    int ship_condition = None; // a badge: 0 new, 1 hot, 2 not shown
    static constexpr int NotShown = 2;
    std::string name, comment, description;

    // The player's own, from the server
    int is_have = 0, is_lockopen = 0;
    int ship_level = 0;
    bool listed = false;
};

struct Ships {
    Slots<TableShip, ShipCount> mShipTable; // all there are
    Rows<TableShip> mShipList;              // those the server lists; screens number ships by it
    int mShipUpgradeSale = 0;               // per cent
    int mSelectedShipIndex = 0;             // the row that was touched

    Slots<TableShip, ShipCount> mNewShips;    // just unlocked: "open_shiplist"
    int mNewShipCount = 0, mNewShipIndex = 0; // the next that the player hears of
    int mRecommendedShip = 0, mRecommendedCount = 0;
};
