/*
 * Decides which ships a player can have, what his present ship multiplies, and which newly opened
 * ones an answer tells of. isOpen() looks into the remembered set first and then at the condition
 * in the ship's row. tellNewShips() adds to that set what it reports, so a ship once told of stays
 * open. giveShip() passes over the conditions.
 */
#include "devserver/Ships.h"

#include "devserver/Calendar.h"
#include "devserver/Counts.h"
#include "devserver/Gallery.h"
#include "painter/Puzzles.h"

#include <algorithm>

namespace devserver {

namespace {

// What opens a ship, by the numbers of the ship table.
enum Opens {
    Stars = 0,
    OtherShip = 1,
    Escape = 3,
    Game = 4,
    PictureDone = 13,
    OtherShipFull = 15,
    Invited = 17,
    Chest1 = 38,
    Chest2 = 39
};

// A sea area is called by the theme that it leads with, counted from 0; numbers above 900 name a picture.
int pictureOf(int value) {
    if (value >= FirstEvent)
        return value;
    // Value 4 looks for the first area whose opening set lies within 500 to 599; 0 means that no
    // area leads with that theme.
    for (int area = 0; area < areas; ++area)
        if (painter::setOfStage(area * stagesInArea) / 100 == value + 1)
            return FirstArea + area;
    return 0;
}

} // namespace

bool isReward(const Ship &ship) {
    return ship.openType == Invited || ship.openType == Chest1 || ship.openType == Chest2;
}

bool isOpen(const Account &me, const World &world, const Ship &ship) {
    const int value = ship.openValue;
    // Here the value is a row of the ship table, not a ship's id. A row outside the table counts
    // as level 0, like a ship not owned.
    const auto levelOfRow = [&](int row) {
        const auto owned = row >= 0 && row < int(world.ships.size())
                               ? me.ships.find(world.ships[size_t(row)].id)
                               : me.ships.end();
        return owned == me.ships.end() ? 0 : owned->second;
    };
    if (me.shipsOpen.count(ship.id))
        return true;
    switch (ship.openType) {
    case Stars:
        return totalStars(me) >= value;
    case OtherShip:
        return levelOfRow(value) > 0;
    case Escape:
        // The value is a stage: 35 means area 35 / 18 = 1.
        return me.escaped.count(value / stagesInArea);
    case Game:
        return gamesPassed(me) > value;
    case PictureDone:
        return isComplete(me, pictureOf(value));
    case OtherShipFull:
        return levelOfRow(value) >= 7;
    case Invited:
        return countOf(me, "invitations") >= value;
    // Ships from chests end up here too, and open through `shipsOpen` above.
    default:
        return ship.id == 0;
    }
}

// 1 whenever the ship has no say, so the result can be multiplied in without asking.
double shipFactor(const Visit &visit, int option) {
    const Ship *ship = visit.world.ship(visit.me.ship);
    const auto owned = visit.me.ships.find(visit.me.ship);
    return ship && owned != visit.me.ships.end() && ship->optionType == option ? ship->factor(owned->second)
                                                                               : 1;
}

void giveShip(Visit &visit, int ship) {
    // emplace() leaves the level of a ship already owned alone.
    visit.me.ships.emplace(ship, 1);
    visit.me.shipsOpen.insert(ship);
    visit.me.shipsAnnounced.insert(ship);
}

void tellNewShips(Visit &visit) {
    List opened;
    // takeRoom() is asked last, only for a ship that is due. If it refuses, the ship stays
    // unannounced and gets another try at the next call.
    for (const Ship &ship : visit.world.ships)
        if (ship.openType != none && !visit.me.ships.count(ship.id) &&
            !visit.me.shipsAnnounced.count(ship.id) && isOpen(visit.me, visit.world, ship) &&
            takeRoom(visit)) {
            visit.me.shipsAnnounced.insert(ship.id);
            visit.me.shipsOpen.insert(ship.id);
            opened.push_back(shipRow(visit, ship));
        }
    visit.answer["open_shipcnt"] = int(opened.size());
    visit.answer["open_shiplist"] = opened;
}

} // namespace devserver
