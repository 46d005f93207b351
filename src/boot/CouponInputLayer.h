#pragma once

#include "core/ui/Popup.h"
#include "engine/TextField.h"

// A code to type in. The settings beneath hear what the server makes of it.
class CouponInputLayer : public Popup {
    bool init() override;
    void menuClicked(int tag) override;
    void moveScene(int choice) override;

    Ptr<TextField> mCode;
};
