#pragma once

#include "engine/Node.h"

// How many rubies the player has, also after he has bought some: at the upper left of a small popup.
NodePtr purse();
