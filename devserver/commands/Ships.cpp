/*
 * Lists the ships and lets the player choose, buy and upgrade them. The account maps each owned
 * ship to its level and also names the one in use. The three changing commands look the ship up in
 * the world's data first and refuse an unknown id; buying and upgrading then charge the player,
 * change the account and tell the ships last, so that the answer shows the new state.
 */
#include "devserver/Ships.h"

#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Posters.h"

namespace devserver {

namespace {

const Ship &askedShip(const Visit &visit) {
    const int id = visit.ask.number("ship_id");
    const Ship *ship = visit.world.ship(id);
    if (!ship)
        throw Refusal{"there is no ship " + std::to_string(id)};
    return *ship;
}

void shipList(Visit &visit) {
    tellShips(visit);
}

void chooseShip(Visit &visit) {
    const Ship &ship = askedShip(visit);
    if (!visit.me.ships.count(ship.id))
        throw Refusal{"ship " + std::to_string(ship.id) + " belongs to somebody else"};
    visit.me.ship = ship.id;
}

void buyShip(Visit &visit) {
    constexpr double newShipFactor = 0.8;
    const Ship &ship = askedShip(visit);
    if (visit.me.ships.count(ship.id))
        throw Refusal{"ship " + std::to_string(ship.id) + " is there already"};
    const bool offered = visit.ask.number("is_lockopenflag", 0, 1);
    // A ship that isn't open yet costs rubies. An open one costs coins, unless it is a reward,
    // which is free. With the offer flag the coin price falls to 80 per cent, cut to whole coins:
    // 1001 becomes 800.
    if (!isOpen(visit.me, visit.world, ship))
        pay(visit, Rubies, ship.rubies);
    else if (!isReward(ship))
        pay(visit, Coins, offered ? int(ship.coins * newShipFactor) : ship.coins);
    giveShip(visit, ship.id);
    visit.me.ship = ship.id;
    tellShips(visit);
    constexpr int offersFrom = 60; // a newcomer has his first ships in peace
    // Judged after the payment and against the ship's full coin price: the purse counts as empty
    // when the same ship couldn't be bought with it once more.
    const bool purseIsEmpty = visit.me.coin < ship.coins;
    tellFittingOffer(visit, "ar_CoinPackageShow", visit.me.stage >= offersFrom && purseIsEmpty, 6, 1);
}

void levelUpShip(Visit &visit) {
    const Ship &ship = askedShip(visit);
    const auto owned = visit.me.ships.find(ship.id);
    constexpr int highest = 7;
    if (owned == visit.me.ships.end() || owned->second >= highest)
        throw Refusal{"ship " + std::to_string(ship.id) + " can't be upgraded"};
    // The captain pays for the first one.
    const bool lesson = ship.id == 1 && owned->second == 1 && !visit.me.once["first upgrade"]++;
    // Levels count from 1 and prices from 0: going from level 1 to 2 costs levelCoins[0]. As level
    // 7 is the highest, the last index used is 5, so a ship needs six prices.
    if (!lesson)
        pay(visit, Coins, ship.levelCoins[size_t(owned->second - 1)]);
    ++owned->second;
    tally(visit.me, "ship levels");
    tellShips(visit);
}

constexpr Command commands[] = {
    {13, shipList},
    {14, chooseShip},
    {47, buyShip},
    {48, levelUpShip},
};

} // namespace

const std::span<const Command> shipCommands = commands;

} // namespace devserver
