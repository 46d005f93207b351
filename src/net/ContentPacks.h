#pragma once

#include "net/DownLoadManager.h"

// Which packs of pictures are missing on this device. One that has no address can't be missing: the server
// has nothing to give.

MissingPacks missingPacks();                // all that the game needs before the map, in this order
MissingPacks missingStagePacks();           // of the player's sea area, and all before
MissingPacks missingSpecialPack(int world); // of its chapter that has been chosen; 0 Hollo, 1 Mervala
