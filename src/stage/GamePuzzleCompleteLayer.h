#pragma once

#include "core/ui/Popup.h"

// The game has brought a picture's last piece. It leads to the picture.
class GamePuzzleCompleteLayer : public Popup {
    bool init() override;
    void menuClicked(int /*tag*/) override { close(); }
    void moveScene(int choice) override;
};
