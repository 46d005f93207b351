#pragma once

#include "core/Sounds.h"
#include "core/ui/Popup.h"

#include <vector>

// Rockets burst over it, one after another, for as long as it lives.
void fireworks(Node &over);

// A popup that is glad with the player: fireworks, confetti and a fanfare.
class Celebration : public Popup {
protected:
    void entered() override;

    std::vector<int> mFanfare{Sound::Congratulation, Sound::ScoreWin};
};
