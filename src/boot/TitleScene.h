#pragma once

#include "core/ui/Screen.h"

// How it all began, told to a new player once.
class IntroScene : public Screen {
    bool init() override;
    std::vector<Vec2> hotSpots() const override;
    void tapped(Vec2 point) override;
    void menuClicked(int tag) override;

    NodePtr mOpening;
};

// A tap leads on once the title stands.
class TitleScene : public Screen {
    bool init() override;
    std::vector<Vec2> hotSpots() const override;
    void tapped(Vec2 point) override;

    bool mStands = false;
};
