#pragma once

#include "engine/Node.h"

// How many rubies the player has, also after he has bought some. Its position is its upper left corner.
NodePtr purse();
