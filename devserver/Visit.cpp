/*
 * Holds what the answers to many requests share: changing what a player owns, and writing parts of
 * the answer. pay(), give() and useItems() change the account in the Visit; the tell functions
 * fill members of its answer from the account and the World. Shells are the special case, as they
 * grow back with time: shellsSince is the moment from which the next one is counted, and 0 while
 * no clock runs. pay(), give() and growShells() keep it in step with the number of shells.
 */
#include "devserver/Visit.h"

#include "devserver/Counts.h"
#include "devserver/Ships.h"

#include <algorithm>
#include <random>

namespace devserver {

namespace {

constexpr int mostOfAnything = 100'000'000;

// Whatever isn't coins, rubies or shells ends up at the keys, so callers must sort out items and
// none before.
int &purse(Account &account, int goods) {
    switch (goods) {
    case Coins:
        return account.coin;
    case Rubies:
        return account.ruby;
    case Shells:
        return account.shells;
    default:
        return account.keys;
    }
}

// Indexed by the Goods number in pay(), so the order must match that of Goods.
constexpr const char *goodsNames[] = {"", "coins", "rubies", "potions", "keys"};

} // namespace

int chance(int least, int most) {
    static std::mt19937 generator{std::random_device{}()};
    return std::uniform_int_distribution(least, most)(generator);
}

// Takes the price or throws before anything is taken. A negative count is refused, since
// subtracting it would add.
void pay(Visit &visit, Goods goods, int count) {
    int &has = purse(visit.me, goods);
    // Shells that have grown meanwhile are added only when they are needed. As has is a reference,
    // the check below sees them.
    if (goods == Shells && has < count)
        growShells(visit);
    if (count < 0 || has < count)
        throw Refusal{std::to_string(count) + " " + goodsNames[goods] + " wanted, " + std::to_string(has) +
                      " there"};
    has -= count;
    // Going from 5 shells to 4 starts the clock. From 7 to 6 it stays off, and from 4 to 3 it goes
    // on running, so that the time already waited isn't lost.
    if (goods == Shells && has < mostShells && !visit.me.shellsSince)
        visit.me.shellsSince = visit.now;
}

void give(Visit &visit, const Thing &thing) {
    // Without goods it is an item, and the map makes an entry for one he has never had.
    int &has = thing.goods > 0 ? purse(visit.me, thing.goods) : visit.me.items[thing.item];
    has = std::min(has + thing.count, mostOfAnything);
    // Presents may lift the shells above mostShells; from there on nothing grows, so the clock is
    // cleared.
    if (thing.goods == Shells && has >= mostShells)
        visit.me.shellsSince = 0;
}

void give(Visit &visit, const Things &things) {
    for (const Thing &thing : things)
        give(visit, thing);
}

int64_t shellPeriod(const Visit &visit) {
    return visit.world.rewards.potionMinutes * minute;
}

void growShells(Visit &visit) {
    Account &me = visit.me;
    if (me.shells >= mostShells)
        return;
    // The phone began to count when the player pressed the button.
    const int64_t now = visit.now + 10 * second;
    // A missing start, or one that lies ahead because the clock was set back, begins afresh. The
    // comparison allows for the ten seconds, as the last line here can leave a start slightly
    // ahead of visit.now.
    if (!me.shellsSince || me.shellsSince > now)
        me.shellsSince = visit.now;
    // Only whole periods count, and the rest is kept for the next call. With a period of 10
    // minutes, 2 shells and a start 25 minutes ago, 2 have grown: he has 4, and the start moves on
    // by 20 minutes. With 4 shells he would reach 5 and the clock would stop.
    const int64_t grown = (now - me.shellsSince) / shellPeriod(visit);
    // The minimum is taken in 64 bits, before the cast, so a very long absence can't overflow.
    me.shells += int(std::min<int64_t>(grown, mostShells - me.shells));
    me.shellsSince = me.shells < mostShells ? me.shellsSince + grown * shellPeriod(visit) : 0;
}

void sendLetter(Account &to, const std::string &from, const Thing &thing, bool isGift, int64_t now,
                const std::string &text) {
    constexpr size_t mostLetters = 100;
    // New letters go to the end, so the first potion found is the oldest. When there are only
    // gifts, the oldest gift goes.
    if (to.letters.size() >= mostLetters) {
        // Friends' potions make room first: gifts may have been paid for.
        const auto potion = std::ranges::find(to.letters, 0, &Letter::isGift);
        to.letters.erase(potion == to.letters.end() ? to.letters.begin() : potion);
    }
    to.letters.push_back(
        {++to.lastLetter, from, thing.goods, thing.item, thing.count, now / second, isGift, text});
}

Members belongingsOf(const Account &me) {
    const List items = listOf(me.items, [](const auto &owned) {
        return Members{{"item_id", owned.first}, {"item_cnt", owned.second}};
    });
    return {{"ruby", me.ruby},
            {"coin", me.coin},
            {"sora", me.shells},
            {"hkey", me.keys},
            {"useritemlist", items}};
}

// A ship he owns counts as unlocked even if its condition isn't met. One he doesn't own is shown
// at level 1.
Members shipRow(const Visit &visit, const Ship &ship) {
    const auto owned = visit.me.ships.find(ship.id);
    const bool has = owned != visit.me.ships.end();
    return {{"ship_id", ship.id},
            {"discount_ruby", 1.0},
            {"discount_coin", 1.0},
            {"ship_condition", ship.badge},
            {"is_have", has},
            {"is_lockopen", has || isOpen(visit.me, visit.world, ship)},
            {"ship_level", has ? owned->second : 1}};
}

void tellShips(Visit &visit) {
    visit.answer["shiplist"] =
        listOf(visit.world.ships, [&](const Ship &ship) { return shipRow(visit, ship); });
    visit.answer["ship_upgrade_sale"] = 0;
    visit.answer["my_ship_id"] = visit.me.ship;
    visit.answer["my_ship_level"] =
        visit.me.ships.contains(visit.me.ship) ? visit.me.ships.at(visit.me.ship) : 1;
}

// One flat row for each piece, not one for each picture.
void tellGallery(Visit &visit) {
    List pieces;
    for (const auto &[picture, won] : visit.me.pieces)
        for (const int piece : won)
            pieces.push_back(Members{{"gallery_id", picture}, {"puzzle_id", piece}});
    visit.answer["gallerylist"] = pieces;
}

void tellShop(Visit &visit) {
    const auto rowOf = [](const ShopRow &row) {
        return Members{
            {"shop_id", row.shop_id},       {"sell_item_id", row.item},     {"sell_goods_id", row.goods},
            {"sell_item_count", row.count}, {"price_ruby", row.rubies},     {"price_coin", row.coins},
            {"price_cash", row.cash},       {"original_price_value", none}, {"original_count_value", none},
            {"discount_price_value", none}, {"bonus_count_value", none}};
    };
    // Rows A, B, C are sent as C, A, B. The rotation needs at least one row, which the ids
    // demanded in shopOf() guarantee.
    List rows = listOf(visit.world.shop, rowOf);
    // The game keeps the first one as its last row.
    std::rotate(rows.begin(), rows.end() - 1, rows.end());
    visit.answer["shop_table"] = rows;
}

void tellLetters(Visit &visit) {
    visit.answer["mailbox_cnt"] = int(visit.me.letters.size());
}

// The first number tells whether there is an offer: without a package it is 0, otherwise 1.
void tellOffer(Visit &visit, const char *name, int package, int sub) {
    visit.answer[name] = List{package != none, package, sub};
}

void useItems(Visit &visit) {
    for (const Json &row : visit.ask.list("use_itemlist", 3)) {
        const int item = row["item_id"].number(), count = row["cnt"].number();
        // Asked before the lookup below, which would otherwise create an entry for an item he
        // never had.
        if (!visit.me.items.count(item))
            continue;
        int &has = visit.me.items[item];
        // The phone's count is held to what he has: 3 reported with 2 there takes and tallies 2,
        // and a negative count takes none.
        const int used = std::clamp(count, 0, has);
        has -= used;
        tally(visit.me, "items used", used);
        visit.me.counts["items in this game"] += used;
    }
}

} // namespace devserver
