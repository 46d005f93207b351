#pragma once

#include "core/Json.h"
#include "devserver/Sea.h"

#include <map>

namespace devserver {

// Something that changes hands: goods (1 coins, 2 rubies, 3 potions, 4 keys) or an item (101 and up).
struct Thing {
    int goods = none, item = none, count = 0;
};
using Things = std::vector<Thing>;

struct ShopRow {
    int shop_id = none, item = none, goods = none, count = 0;
    int rubies = none, coins = none, cash = none;
};

struct Ship {
    int id = 0, openType = none, openValue = none;
    int rubies = 0, coins = 0;
    int badge = none;
    bool continues = false; // its ability is a free continue
    int optionType = none;
    double option = 1, optionStep = 0;
    std::array<int, 6> levelCoins{}; // from level 1 to 2, and so on

    double factor(int level) const { return option + optionStep * (level - 1); }
};

struct Quest {
    int id = 0;
    std::string counts;
    struct Level {
        int goal = 0;
        Things gives;
    };
    std::vector<Level> levels;
};

// A friend from the messenger who plays on his own. See Friends.h for what becomes of him.
struct FriendStart {
    std::string line, nickname;
    std::string face, colour; // on his photo
    int number = 0;

    std::string photo() const { return "face_" + line + ".png"; } // among the posters
};

// All that is the same for everybody.
struct World {
    World();

    int firstStage = 0; // at which new players begin: they have come so far by magic
    Sea sea;
    Json rewards;  // data/rewards.json
    Json calendar; // data/calendar.json
    std::vector<ShopRow> shop;
    std::vector<Ship> ships;
    std::vector<Quest> quests;
    std::vector<Things> week;  // the first seven days
    std::vector<Things> month; // the days of each later month
    std::vector<FriendStart> friends;
    std::vector<std::string> strangers; // who play the weekly ranking, too

    const Ship *ship(int id) const;
    const ShopRow *shopRow(int shopId) const;
};

Things thingsOf(const Json &named); // {"coins": 200, "HINT": 1}

} // namespace devserver
