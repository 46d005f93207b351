/*
 * Finds a ship's picture and name by its id. letSail walks the whole tree below a node and changes
 * only sprites that still show FirstShip, so it works once per scene, before another picture is
 * set.
 */
#include "core/ShipLook.h"

#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/Ships.h"
#include "engine/Pictures.h"
#include "engine/Sprite.h"

#include <algorithm>

namespace {

constexpr const char *FirstShip = "ship/ship_00.webp";

} // namespace

std::string shipPicture(int shipId) {
    const std::string own = formatText("ship/ship_%02d.webp", shipId);
    return hasFrame(own) ? own : FirstShip;
}

void letSail(Node &scene, int shipId) {
    if (auto *picture = dynamic_cast<Sprite *>(&scene); picture && picture->picture() == FirstShip)
        picture->setPicture(shipPicture(shipId));
    for (const NodePtr &part : scene.children())
        letSail(*part, shipId);
}

std::string shipName(int shipId) {
    const auto &ships = ClsPublic::get().mShips->mShipTable;
    const auto ship = std::ranges::find(ships, shipId, &TableShip::ship_id);
    // Row 0 stands in for an unknown id, so the table must not be empty.
    return (ship == ships.end() ? ships[0] : *ship).name;
}
