#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

struct ShipOption;

// The two items that a game offers, by place: the first and the second button. None: no items.
Slots<int, 2> itemsOf(int gameType, int playType);

// Which items can be used now. Free uses, granted for this game, are spent before owned ones.
struct ActiveItems {
    Slots<int, 6> mFreeCount;    // by ActiveItem
    Slots<float, 6> mCooling;    // seconds until the next use
    float mItemCoolTime = 3;     // seconds
    bool mMagnifierBusy = false; // a hint is shown: its picture can't be skipped
    bool mSkipping = false;      // and a picture that is skipped needs no hint

    void initGameCoolTime(const ShipOption &ship);

    enum Payment { Refused, Free, Owned, Buy };
    Payment use(int item, int owned); // starts the cooling, unless it has to be bought first
    void cool(float seconds);
    bool isBlocked(int item) const { return item == ActiveItem::Skip ? mMagnifierBusy : mSkipping; }
};

// The place of the button that asks to be used when the player hasn't done anything for a while. `chance` is
// from 0 to 99.
int buttonToTry(int playType, float secondsLeft, int chance);

// The FirstTime of an item. None: it has no lesson.
int lessonFlag(int item);

constexpr int firstOffer(int item) { // its "shop_id"; three follow one another
    return 401 + 3 * item;
}
constexpr int serverItem(int item) {
    return 101 + item;
}
