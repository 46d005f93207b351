#pragma once

#include "core/ui/Popup.h"

// What the map shows after a lost game: no points, the coins that were won, and where to go from here.
class GameFailedLayer : public Popup {
    bool init() override;
    void loadResource();
    void menuClicked(int tag) override;
};
