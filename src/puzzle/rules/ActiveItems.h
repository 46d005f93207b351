#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

// The two items that a game offers, by place: the first and the second button. None: no items.
Slots<int, 2> itemsOf(int gameType, int playType);

// Which items can be used now. Free uses, granted for this game, are spent before owned ones.
struct ActiveItems {
    Slots<int, 6> mFreeCount; // by ActiveItem
    Slots<float, 6> mCooling; // seconds until the next use
    float mItemCoolTime = 3;

    enum Payment { Refused, Free, Owned, Buy };
    Payment use(int item, int owned); // starts the cooling, unless it has to be bought first
    void cool(float seconds);
};

float coolTime(int shipOption, double shipFactor);

constexpr int firstOffer(int item) { // its "shop_id"; three follow one another
    return 401 + 3 * item;
}
constexpr int serverItem(int item) {
    return 101 + item;
}
