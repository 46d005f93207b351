#pragma once

#include "core/ui/Screen.h"

// Shows how the last game went, and leads to the map. It stands where the results will be.
class Voyage : public Screen {
    bool init() override;
    void menuClicked(int tag) override;
    void showGame();
};
