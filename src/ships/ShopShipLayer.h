#pragma once

#include "core/ui/List.h"
#include "core/ui/Popup.h"
#include "core/ui/Spotlight.h"
#include "core/words/Everywhere.h"

// All ships on a shelf, where they are bought and chosen. A touched card opens the ship's own page.
class ShopShipLayer : public Popup {
public:
    // A row of mShipList that has just come, and is celebrated; None: it opens at the player's own.
    explicit ShopShipLayer(int newRow = None)
        : mNewRow(newRow) {}

    void uncovered() override;

private:
    bool init() override;
    void entered() override;
    void answered(int command, bool ok) override;
    void doNotification(int code) override;
    void menuClicked(int tag) override;
    void moveScene(int choice) override;

    void chosen(int row, int tag);
    void buy(int row);
    void runAnimation_BuyAction(int row);
    void explain();
    Hole over(const Node &card, Vec2 middle, Vec2 handAt);
    void takeFirst();

    int mNewRow;
    Ptr<ListTableView> mList;
};

ListLook shipListLook();
