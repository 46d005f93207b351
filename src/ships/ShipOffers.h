#pragma once

#include "engine/Node.h"

// Ships that are offered over the map. Nothing when there is none.

// The next of those that have just been unlocked, which it takes off the list. One of them is a gift, with a
// lesson.
NodePtr newShipOffer();

// After a lost game: the one that would help, or more of it when the player has it already.
NodePtr recommendedShipOffer();
