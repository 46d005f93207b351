#pragma once

#include "core/ui/Panel.h"

// The player's own row in a game of the week, along the foot of the popups about it.
class WeekRecord : public Panel {
    bool init() override;
    void addRank(int rank);
    void addPlace();
};

// The name of that weekly game, on the band.
Picture weekTitle();
