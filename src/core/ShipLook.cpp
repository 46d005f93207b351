#include "core/ShipLook.h"

#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/Ships.h"
#include "engine/Pictures.h"

#include <algorithm>

std::string shipPicture(int shipId) {
    const std::string own = formatText("ship/ship_%02d.webp", shipId);
    return hasFrame(own) ? own : "ship/ship_00.webp";
}

std::string shipName(int shipId) {
    const auto &ships = ClsPublic::get().mShips->mShipTable;
    const auto ship = std::ranges::find(ships, shipId, &TableShip::ship_id);
    return (ship == ships.end() ? ships[0] : *ship).name;
}
