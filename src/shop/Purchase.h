#pragma once

#include "core/ui/PopupMessageLayer.h"

// The one road of everything that is sold, whoever sells it: asks, has it paid in the store or with rubies,
// and says thanks. It covers the screen that sells until the goods are there, and enters no state.
class Purchase : public PopupMessageLayer {
public:
    Purchase(int sale, int product, std::function<void()> bought); // a Sale, and what the server calls it

private:
    enum End { Declined, Bought, Refused, NotYetGiven, NoMoney, Cancelled, Failed };

    void menuClicked(int tag) override;
    void tapped(Vec2) override;
    void payWithRubies();
    void payWithMoney();
    bool hasRuleFor(int, int) override { return true; }
    void answered(int command, bool ok) override;
    void moveScene(int end) override;

    const int mSale, mProduct;
    const std::function<void()> mBought;
};
