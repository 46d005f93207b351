#pragma once

#include "core/ShipRules.h"
#include "core/ui/DigitRow.h"
#include "engine/Menu.h"

// What cards, pages and offers of ships have in common.

int rowOf(int shipId); // in mShipList, or None

// One block for each level, side by side. Its position is their upper left corner.
NodePtr levelGauge(int level);

// The command that gets that ship, or its next level. None when the purse is too light: the shop has opened
// then. One that is offered as new is cheaper.
int orderOf(const TableShip &ship, const ShipDeal &deal, bool asNew = false);
