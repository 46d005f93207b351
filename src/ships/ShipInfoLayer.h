#pragma once

#include "core/Modes.h"
#include "core/ui/Popup.h"

struct TableShip;

// A ship's own page: all about it, and what can be done for it next.
class ShipInfoLayer : public Popup {
public:
    explicit ShipInfoLayer(int row = None); // of mShipList; None: the player's own

    void uncovered() override { updateLayer(); }

private:
    bool init() override;
    void entered() override;
    void opened() override;
    void answered(int command, bool ok) override;
    void menuClicked(int tag) override;
    void moveScene(int choice) override;

    const TableShip &ship() const;
    void describe();
    void updateLayer();
    void act();
    void runAnimation_BuyAction();
    void levelUpSuccess();
    void glow();
    void explain();
    void pointAtLevel();
    void endLesson();

    const int mRow;
};
