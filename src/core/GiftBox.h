#pragma once

// A box of rubies for a friend, and what its buyer gets. There is more in it on days with a bonus.
struct GiftBox {
    static constexpr int Small = 601, Large = 602; // the products

    int rubies = 0, items = 0;
    int keys = 0; // the buyer's
    float bonus = 1;
};
GiftBox giftBox(int product);
