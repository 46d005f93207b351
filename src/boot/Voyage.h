#pragma once

#include "core/ui/Screen.h"

// Begins the game of the stage that has been asked about. It stands where the choice of items will be.
void beginGame();

// Shows how the last game went, and leads to the map. It stands where the results will be.
class Voyage : public Screen {
    bool init() override;
    void menuClicked(int tag) override;
    void showGame();
};
