#pragma once

#include "core/state/MapProgress.h"

class ClsList;

// How far the player is on a map, whichever it is. Stages are counted from 0 on each of them. Themed worlds
// have no map of their own: they are played on the stage map's.
struct Course {
    int count, now; // its stages, and the one to be played next
    int playType;

    const StageRecord &record(int stage) const;

    // Where "next" leads from there: past a trap, unless the ship lies there. None at the end.
    int after(int stage) const;
};

Course courseOf(int playType);

// Where somebody stands on the map that is open. None on those without friends.
int stageOf(const ClsList &player);
