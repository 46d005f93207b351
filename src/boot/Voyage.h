#pragma once

#include "core/ui/Screen.h"

// Shows how the last game went, and leads to the map. It stands where the login and the results will be.
class Voyage : public Screen {
public:
    enum Shown { Harbour, Won };
    explicit Voyage(Shown shown)
        : mShown(shown) {}

private:
    bool init() override;
    void entered() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;

    void showHarbour();
    void showGame();

    Shown mShown;
};
