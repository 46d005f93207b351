/*
 * Loads what is the same for all players from two folders, the server's own data and the game's
 * tables. The functions at the top turn the rows of a table into structs; the constructor calls
 * them and then compares the tables with one another. An entry that doesn't fit throws, so a World
 * that has been built has passed these checks. The order matters where one table is checked
 * against another: quests before their levels, and the calendar before the names that are switched
 * on in it. The lookups at the end return pointers into the World's own vectors, which last as
 * long as those stay unchanged.
 */
#include "devserver/World.h"

#include "devserver/Counts.h"

#include <algorithm>
#include <stdexcept>

using painter::Data;

namespace devserver {

namespace {

// Goods come first: the item is used only when the day has no goods.
Thing dailyThing(int goods, int goodsCount, int item, int itemCount) {
    return goods > 0 ? Thing{goods, none, goodsCount} : Thing{none, item, itemCount};
}

std::vector<Ship> shipsOf(const Data &table) {
    std::vector<Ship> ships;
    for (const Data &row : table.list()) {
        Ship &ship = ships.emplace_back();
        ship.id = row["ship_id"].number();
        ship.openType = row["open_type"].number();
        ship.openValue = row["open_value"].number();
        ship.rubies = row["price_ruby"].amount();
        ship.coins = row["price_coin"].amount();
        ship.continues = row["feature_type"].number() == 8;
        ship.badge = row["ship_condition"].number();
        ship.optionType = row["option_type"].number();
        ship.option = row["option_value"].fraction();
        ship.optionStep = row["option_value_inc"].fraction();
        // The array begins at the step to level 2: index 0 reads level2_coin and index 5 reads
        // level7_coin.
        for (size_t i = 0; i < ship.levelCoins.size(); ++i)
            ship.levelCoins[i] = row["level" + std::to_string(i + 2) + "_coin"].amount();
    }
    return ships;
}

// Joins two tables: one says what each quest counts, the other gives its levels. Levels keep the
// order of their rows, and a quest without such rows stays with none.
std::vector<Quest> questsOf(const Data &levels, const Data &counts) {
    std::vector<Quest> quests;
    for (const Data &row : counts.list()) {
        quests.push_back({row["quest"].number(), row["counts"].text(), {}});
        // Checked at the start, as a misspelt name would otherwise belong to a quest that never
        // gets on.
        if (!isCounted(quests.back().counts))
            row["counts"].refuse("is nothing that is counted: " + quests.back().counts);
    }
    for (const Data &row : levels.list()) {
        const auto quest = std::ranges::find(quests, row["quest_id"].number(), &Quest::id);
        if (quest == quests.end())
            row["quest_id"].refuse("isn't in quests.tsv");
        Quest::Level &level = quest->levels.emplace_back();
        level.goal = row["quest_value"].amount();
        // A reward column without goods is left out, so a level gives none, one or two things.
        for (const std::string reward : {"reward_1", "reward_2"})
            if (const int goods = goodsOf(row[reward + "_id"]); goods != none)
                level.gives.push_back({goods, none, row[reward + "_value"].amount()});
    }
    return quests;
}

std::vector<ShopRow> shopOf(const Data &table) {
    std::vector<ShopRow> shop;
    for (const Data &row : table.list()) {
        // The number in the row must be its position, counted from 0: the fourth row has to say 3.
        // Inserting or removing a row in the middle is noticed this way.
        if (row["row"].number() != int(shop.size()))
            row["row"].refuse("isn't " + std::to_string(shop.size()) + ": rows stay where they are");
        // Item, goods and the three prices may be missing and are none then; the count has no such
        // fallback.
        shop.push_back({row["shop_id"].number(), itemOf(row["item"], none), goodsOf(row["goods"], none),
                        row["count"].amount(), row["rubies"].amount(none), row["coins"].amount(none),
                        row["NT$"].amount(none)});
    }
    // Those that a game asks for by themselves
    for (const int id : {301, 302, 303, 304, 305, 306, 309})
        if (std::ranges::count(shop, id, &ShopRow::shop_id) != 1)
            table.refuse("there is one row with shop_id " + std::to_string(id));
    // Has to come after all columns have been read, or it would refuse those still to come.
    table.refuseUnread();
    return shop;
}

// For each of these the constructor makes an entry in the calendar, so code may look them up there
// by name.
constexpr const char *happenings[] = {"invitations",
                                      "notice",
                                      "page",
                                      "rubies from a friend",
                                      "messenger's reward",
                                      "friends' race",
                                      "invitation popup",
                                      "free rubies",
                                      "closed",
                                      "update needed",
                                      "maintenance",
                                      "blocked"};
// happens() knows these names, but the calendar has no entry for them.
constexpr const char *otherHappenings[] = {"last week's prizes", "offers"}; // whose days stand elsewhere

Happening happeningOf(const Data &row) {
    Happening happening{turnOf(row), row["text"].text(""), {}, row["product"].number(0)};
    if (const Data gives = row["gives"])
        for (const Data &prize : gives.list())
            happening.gives.push_back(prize["ship"] ? Prize{{}, prize["ship"].number()}
                                                    : Prize{thingOf(prize)});
    return happening;
}

} // namespace

World::World(const std::filesystem::path &data, const std::filesystem::path &assets)
    : sea(data)
    , rewards(Data::read(data / "rewards.json"))
    , shop(shopOf(Data::read(data / "shop.tsv"))) {
    // Only products marked as first are compared. One whose row is missing, or whose row says 60
    // where its first gift is 50, stops the start.
    for (const Product &rubies : rewards.products)
        if (const ShopRow *row = shopRow(rubies.shop);
            rubies.first && (!row || row->count != rubies.gives.front().count))
            throw std::runtime_error("shop.tsv: shop_id " + std::to_string(rubies.shop) +
                                     " promises other rubies than rewards.json gives");

    const Data tables = Data::read(assets / "tables.json");
    ships = shipsOf(tables["ship_table"]);
    quests = questsOf(tables["quest_table"], Data::read(data / "quests.tsv"));
    for (const Data &day : tables["daily_reward"].list(7))
        week.push_back({dailyThing(goodsOf(day["goods_id"]), day["goods_count"].amount(),
                                   itemOf(day["item_id"]), day["item_count"].amount())});

    const Data events = Data::read(data / "calendar.json");
    for (const char *name : happenings)
        calendar[name] = happeningOf(events[name]);
    rewards.product(events["rubies from a friend"]["product"]);
    // happens() looks into the calendar, which therefore must be filled by now. A name that stands
    // in the list twice is simply kept once.
    for (const Data &name : events["now"].list())
        if (!happens(*now.insert(name.text()).first))
            name.refuse("has nothing called " + name.text());
    events.refuseUnread();

    for (const Data &row : Data::read(data / "strangers.tsv").list())
        strangers.push_back(row["nickname"].text());
    // The number is the place in friends, counted over those who play: rows with yes, no, yes get
    // 0 and 1, without a gap.
    for (const Data &row : Data::read(assets / "friends.tsv").list())
        if (row["plays"].text() == "yes")
            friends.push_back({row["id"].text(), row["nickname"].text(), row["face"].text(),
                               row["colour"].text(), int(friends.size())});
}

bool World::happens(const std::string &what) const {
    return calendar.contains(what) || std::ranges::count(otherHappenings, what);
}

// Null when there is no such ship, so callers with an id from outside must check.
const Ship *World::ship(int id) const {
    const auto found = std::find_if(ships.begin(), ships.end(), [id](const Ship &it) { return it.id == id; });
    return found == ships.end() ? nullptr : &*found;
}

// Null when no row has this id; if several have it, the first one counts.
const ShopRow *World::shopRow(int shopId) const {
    const auto found =
        std::find_if(shop.begin(), shop.end(), [shopId](const ShopRow &it) { return it.shop_id == shopId; });
    return found == shop.end() ? nullptr : &*found;
}

} // namespace devserver
