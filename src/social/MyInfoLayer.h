#pragma once

#include "core/ui/Popup.h"
#include "engine/TextField.h"

// The player's own card, with the comment that friends see.
class MyInfoLayer : public Popup {
private:
    bool init() override;
    void loadResource();
    void menuClicked(int tag) override;
    bool hasRuleFor(int command, int) override;
    void answered(int command, bool ok) override;
    void uncovered() override;
    void updateMyInfoShip();
    void moveScene(int) override;

    void writeComment();
    void sendComment();

    Ptr<Label> mComment, mShipName;
    Ptr<TextField> mField; // while it is written
    Ptr<Sprite> mShip, mLevels[7];
};
