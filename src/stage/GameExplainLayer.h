#pragma once

#include "core/ui/Popup.h"

// How a mode is played: its page of the manual.
class GameExplainLayer : public Popup {
    bool init() override;
    void menuClicked(int) override { close(); }
    void moveScene(int) override;
};
