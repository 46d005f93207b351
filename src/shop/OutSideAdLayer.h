#pragma once

#include "core/ui/Screen.h"

// Rubies for tasks of others: two walls of offers, which the phone shows over the page.
class OutSideAdLayer : public Screen {
    bool init() override;
    void menuClicked(int tag) override;
    void open(int wall);

    int mWall = 0; // the button of the open one
    bool mFromShop = false;
};
