#pragma once

#include "core/ui/Screen.h"

// From stage to stage in the map's own order: shows how the last game went, sails to the next buoy and starts
// its game. It stands where the map will be.
class Voyage : public Screen {
public:
    enum Shown { Harbour, Won, Lost };
    explicit Voyage(Shown shown)
        : mShown(shown) {}

private:
    bool init() override;
    void entered() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;

    void showHarbour();
    void showGame();
    void enter(int stage);
    void play();

    Shown mShown;
};
