#pragma once

#include "core/ui/Popup.h"

// The shop: a row of tabs, and a shelf that is laid anew for each of them and after every purchase.
class ShopLayer : public Popup {
public:
    explicit ShopLayer(int tab) // a ShopTab
        : mTab(tab) {}

    void menuUpdate(int tab); // turns there

private:
    bool init() override;
    void addTabs();
    void lay(bool rises); // the cards of a tab that has just been opened do
    void uncovered() override { lay(false); }
    void menuClicked(int tag) override;
    void moveScene(int choice) override;
    void cardChosen(int place);

    void hangFreeMark();
    void showFreeTime();
    void freeMarkChosen();

    int mTab;
    bool mFromMap = false; // only there are offers, gifts for friends, and something free
    NodePtr mShelf;
};
