#pragma once

#include "core/state/Shop.h"
#include "shop/WheelScene.h"

// The wheel of prizes on the map. The server has chosen before it turns; what it brings lies in the mailbox.
class RubyRoulette : public WheelScene {
public:
    RubyRoulette()
        : WheelScene("roulette/pop_big_puzzle_1.png", "roulette/bt_plaly_off.png") {}

private:
    bool init() override;
    NodePtr thing(int slot) override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    void stopped(int slot) override;
    void uncovered() override { letBeRead(); } // the next turn's button lies under a message's
    void showPrice();
};
