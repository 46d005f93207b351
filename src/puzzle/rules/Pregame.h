#pragma once

#include "puzzle/rules/GameValues.h"

struct TableShip;

// What is chosen or owned before a game and changes its values. In this order: items, ship, card.

// Items 1 to 6. One that is bought when ship and card have helped already adds to their help.
void setPassiveItem(GameValues &game, int item);

// The ship's bonus and its ability.
ShipOption shipOption(const TableShip &ship, int level);
void setShipFeature(GameValues &game, const TableShip &ship, int level);

struct CompassCard {
    int kind = -1, value = -1;
};
void setCompassCard(GameValues &game, CompassCard card);
