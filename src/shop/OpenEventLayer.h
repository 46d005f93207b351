#pragma once

#include "core/ui/Popup.h"

// How far the friends have sailed: a race, with the player's own place beneath.
class OpenEventLayer : public Popup {
    bool init() override;
    void menuClicked(int tag) override;
    void moveScene(int) override;
};
