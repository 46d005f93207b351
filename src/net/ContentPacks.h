#pragma once

#include "net/DownLoadManager.h"

// Which packs of pictures are missing on this device. One that has no address can't be missing: the server
// has nothing to give.

// Kind by kind, as the start fetches them: `behind` is the state of the kind before, 0 at first. Without
// packs, nothing is missing any more.
MissingPacks firstMissingPacks(int behind = 0);

MissingPacks missingStagePacks();           // of the player's sea area, and all before
MissingPacks missingSpecialPack(int world); // of its chapter that has been chosen; 0 Hollo, 1 Mervala
