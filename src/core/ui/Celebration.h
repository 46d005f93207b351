#pragma once

#include "core/ui/Popup.h"

// Rockets burst on it, one after another, for as long as it lives.
void fireworks(Node &on, int z);

// A popup that is glad with the player: fireworks, confetti and a fanfare.
class Celebration : public Popup {
protected:
    bool init() override;
    void entered() override;
};
