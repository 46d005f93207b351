#pragma once

#include "core/ui/Popup.h"

// An offer that is sold through the store. 0 comes after a game, by how it went; 1 to 4 are those of the day;
// 11 to 16 open the offer with six tabs, and 999 does when all have been sold.
class AdPackageLayer : public Popup {
public:
    explicit AdPackageLayer(int offer)
        : mOffer(offer) {}
    static bool isThere(int offer); // to be seen at all

private:
    bool init() override;
    void addTabs();
    void turnTo(int tab);
    void menuClicked(int tag) override;
    void moveScene(int) override;

    const int mOffer;
    int mTab = -1; // the one that is turned to
    NodePtr mPoster;
};
