#pragma once

#include "core/state/MapProgress.h"
#include "core/ui/Popup.h"

// The rainbow mission of a sea area: rubies for a rainbow star on each of its stages.
class BounsMissionLayer : public Popup {
    bool init() override;
    void entered() override;
    void opened() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    void moveScene(int) override;
    void explain();

    int mArea = 0;
};
