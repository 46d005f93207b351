#pragma once

#include "core/ui/Popup.h"

// Rockets burst over it, one after another, for as long as it lives.
void fireworks(Node &over);

// A popup that is glad with the player: fireworks, confetti and a fanfare.
class Celebration : public Popup {
protected:
    bool init() override;
    void entered() override;
};
