#pragma once

#include "devserver/Files.h"
#include "devserver/Rewards.h"

#include <filesystem>
#include <set>

namespace devserver {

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

// What comes up only now and then, by its name in data/calendar.json.
struct Happening {
    Turn when;
    std::string text;
    std::vector<Prize> gives;
    int product = 0;
};

// All that is the same for everybody. Its tables are checked when they are read: a wrong word throws, and
// says where it stands.
struct World {
    explicit World(const std::filesystem::path &data = ownData(),
                   const std::filesystem::path &assets = gameTables());

    int firstStage = 0; // at which new players begin: they have come so far by magic
    Sea sea;
    Rewards rewards;
    std::map<std::string, Happening, std::less<>> calendar;
    std::set<std::string> now; // what comes at every login
    std::vector<ShopRow> shop;
    std::vector<Ship> ships;
    std::vector<Quest> quests;
    std::vector<Things> week; // the first seven days
    std::vector<FriendStart> friends;
    std::vector<std::string> strangers; // who play the weekly ranking, too

    const Ship *ship(int id) const;
    const ShopRow *shopRow(int shopId) const;
    bool happens(const std::string &what) const; // there is such a thing in the calendar
};

} // namespace devserver
