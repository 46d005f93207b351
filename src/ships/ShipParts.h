#pragma once

#include "core/Server.h"
#include "core/ShipRules.h"
#include "core/ui/DigitRow.h"
#include "engine/Menu.h"

#include <optional>

// What cards, pages and offers of ships have in common.

int rowOf(int shipId); // in mShipList, or None

// One block for each level, side by side. Its position is their upper left corner.
NodePtr levelGauge(int level);

// How far the prices of most buttons move with their length, so that they stay in the middle.
float priceShift(int price);

// What gets that ship, or its next level. Nothing when the purse is too light: the shop has opened then. One
// that is offered as new is cheaper.
struct ShipOrder {
    int command;
    About about;
};
std::optional<ShipOrder> orderOf(const TableShip &ship, const ShipDeal &deal, bool asNew = false);
