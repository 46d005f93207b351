#pragma once

#include "core/ui/Popup.h"

// A prize chest. The server says what lies in it, it bursts open, and the purse changes when the prize is
// seen. On the map one more can be bought.
class GachaBox : public Popup {
public:
    explicit GachaBox(bool isTarisas) // after a game in her world
        : mTarisa(isTarisas) {}

private:
    bool init() override;
    void opened() override;
    void uncovered() override;
    void left() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;

    void ask();
    void loadGachaBoxOpen();
    void updateGachaBoxOpen();
    void showPrize();
    void takePrize();

    const bool mTarisa;
    bool mAgain = false; // one more has been bought
    bool mDrawn = false, mPrizeWaits = false;
    int mRefusals = 0;
};
