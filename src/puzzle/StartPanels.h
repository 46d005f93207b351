#pragma once

#include "core/Slots.h"
#include "engine/Node.h"

// What helps in the coming game, shown while it gets ready.

// The chosen items, and with them the compass card.
Ptr<Node> runAnimation_PassiveItem(const Slots<int, 3> &items, bool compassCard);

// The player's ship with what it can do.
Ptr<Node> runAnimation_ShipEffect();
