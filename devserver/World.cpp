#include "devserver/World.h"

#include "devserver/Files.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace devserver {

namespace {

constexpr struct {
    const char *name;
    int goods, item;
} names[] = {{"coins", 1, none},  {"rubies", 2, none}, {"potions", 3, none},
             {"keys", 4, none},   {"STOP", none, 101}, {"HINT", none, 102},
             {"PASS", none, 103}, {"SLOW", none, 104}, {"AUTO", none, 106}};

// The rows of a table of words between tabs, without comments and the columns' names.
std::vector<std::vector<std::string>> rowsOf(const std::filesystem::path &file) {
    std::vector<std::vector<std::string>> rows;
    std::istringstream lines(readWhole(file));
    bool named = false;
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#')
            continue;
        std::istringstream words(line);
        std::vector<std::string> row;
        for (std::string word; std::getline(words, word, '\t');)
            row.push_back(word);
        if (named)
            rows.push_back(row);
        named = true;
    }
    if (rows.empty())
        throw std::runtime_error(file.string() + " can't be read");
    return rows;
}

int numberOf(const std::string &word) {
    return word == "-" ? none : std::stoi(word);
}

Thing thingOf(int goods, int goodsCount, int item, int itemCount) {
    return goods > 0 ? Thing{goods, none, goodsCount} : Thing{none, item, itemCount};
}

std::vector<Ship> shipsOf(const Json &table) {
    std::vector<Ship> ships;
    for (const Json &row : table.list()) {
        Ship &ship = ships.emplace_back();
        ship.id = row["ship_id"].number();
        ship.openType = row["open_type"].number();
        ship.openValue = row["open_value"].number();
        ship.rubies = row["price_ruby"].number();
        ship.coins = row["price_coin"].number();
        ship.continues = row["feature_type"].number() == 8;
        ship.badge = row["ship_condition"].number();
        ship.optionType = row["option_type"].number();
        ship.option = row["option_value"].fraction();
        ship.optionStep = row["option_value_inc"].fraction();
        for (size_t i = 0; i < ship.levelCoins.size(); ++i)
            ship.levelCoins[i] = row["level" + std::to_string(i + 2) + "_coin"].number();
    }
    return ships;
}

std::vector<Quest> questsOf(const Json &table, const std::filesystem::path &counts) {
    std::vector<Quest> quests;
    for (const auto &row : rowsOf(counts))
        quests.push_back({std::stoi(row.at(0)), row.at(1), {}});
    for (const Json &row : table.list()) {
        const int id = row["quest_id"].number();
        const auto quest =
            std::find_if(quests.begin(), quests.end(), [id](const Quest &it) { return it.id == id; });
        if (quest == quests.end())
            throw std::runtime_error("quests.tsv lacks quest " + std::to_string(id));
        Quest::Level &level = quest->levels.emplace_back();
        level.goal = row["quest_value"].number();
        for (const char *reward : {"reward_1", "reward_2"})
            if (const int goods = row[std::string(reward) + "_id"].number(); goods > 0)
                level.gives.push_back({goods, none, row[std::string(reward) + "_value"].number()});
    }
    return quests;
}

} // namespace

Things thingsOf(const Json &named) {
    Things things;
    for (const auto &[word, count] : named.members()) {
        const auto known = std::find_if(std::begin(names), std::end(names),
                                        [&word = word](const auto &it) { return it.name == word; });
        if (known == std::end(names))
            throw std::runtime_error("rewards.json: " + word + " is unknown");
        things.push_back({known->goods, known->item, count.number()});
    }
    return things;
}

World::World()
    : sea(ownData())
    , rewards(Json::parse(readWhole(ownData() / "rewards.json")))
    , calendar(Json::parse(readWhole(ownData() / "calendar.json"))) {
    if (!rewards || !calendar)
        throw std::runtime_error(std::string(rewards ? "calendar" : "rewards") + ".json can't be read");
    for (const auto &row : rowsOf(ownData() / "shop.tsv"))
        shop.push_back({numberOf(row.at(1)), numberOf(row.at(2)), numberOf(row.at(3)), numberOf(row.at(4)),
                        numberOf(row.at(5)), numberOf(row.at(6)), numberOf(row.at(7))});

    const Json tables = Json::parse(readWhole(gameTables() / "tables.json"));
    ships = shipsOf(tables["ship_table"]);
    quests = questsOf(tables["quest_table"], ownData() / "quests.tsv");
    for (const Json &day : tables["daily_reward"].list())
        week.push_back({thingOf(day["goods_id"].number(), day["goods_count"].number(),
                                day["item_id"].number(), day["item_count"].number())});
    for (const Json &day : rewards["month"].list())
        month.push_back(thingsOf(day));

    for (const auto &row : rowsOf(ownData() / "strangers.tsv"))
        strangers.push_back(row.at(0));
    for (const auto &row : rowsOf(gameTables() / "friends.tsv"))
        if (row.at(2) == "yes")
            friends.push_back({row.at(0), row.at(1), row.at(3), row.at(4), int(friends.size())});
}

const Ship *World::ship(int id) const {
    const auto found = std::find_if(ships.begin(), ships.end(), [id](const Ship &it) { return it.id == id; });
    return found == ships.end() ? nullptr : &*found;
}

const ShopRow *World::shopRow(int shopId) const {
    const auto found =
        std::find_if(shop.begin(), shop.end(), [shopId](const ShopRow &it) { return it.shop_id == shopId; });
    return found == shop.end() ? nullptr : &*found;
}

} // namespace devserver
