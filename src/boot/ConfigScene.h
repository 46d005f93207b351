#pragma once

#include "core/ui/Screen.h"

// The settings: six switches, help, story, coupon, and who has made the game.
class ConfigScene : public Screen {
    bool init() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    bool hasRuleFor(int command, int result) override;

    void turnMusic(bool on);
    void showSwitches();
    void leave();
};
