/*
 * Chooses the two items for a kind of game and decides whether an item can be used and what pays
 * for it. use() starts an item's cooling for the time set by initGameCoolTime(), and cool() has to
 * be called with the passing time to end it.
 */
#include "puzzle/rules/ActiveItems.h"

#include "core/FirstSteps.h"
#include "puzzle/rules/Bonus.h"

#include <algorithm>

Slots<int, 2> itemsOf(int gameType, int playType) {
    using namespace ActiveItem;
    Slots<int, 2> items;
    const bool weekly = playType == PlayType::Week;
    switch (gameType) {
    case GameMode::Pair:
    case GameMode::Series:
    case GameMode::Zoom:
    case GameMode::Speed:
    case GameMode::Same:
        items[0] = Magnifier;
        items[1] = weekly ? Skip : Ice;
        break;
    case GameMode::Scroll:
        items[0] = Magnifier;
        items[1] = weekly ? Turtle : Ice;
        break;
    case GameMode::Match:
    case GameMode::Rotate:
    case GameMode::Hidden:
        items[0] = GodFinger;
        items[1] = weekly ? Skip : Ice;
        break;
    default:
        items.fill(None);
    }
    return items;
}

void ActiveItems::initGameCoolTime(const ShipOption &ship) {
    // A factor of 0.5 gives 1.5 seconds. A ship with another option keeps the usual 3.
    mItemCoolTime = std::max(0.1f, 3 * float(ship.factorFor(4)));
}

ActiveItems::Payment ActiveItems::use(int item, int owned) {
    if (mCooling[item] > 0 || isBlocked(item))
        return Refused;
    // With one free use and two owned, the first use is Free and the next is Owned. Owned items
    // aren't counted down here.
    const Payment payment = mFreeCount[item] > 0 ? Free : owned > 0 ? Owned : Buy;
    if (payment == Free)
        --mFreeCount[item];
    // An item that must be bought first doesn't cool, so it is ready right after the purchase.
    if (payment != Buy)
        mCooling[item] = mItemCoolTime;
    return payment;
}

void ActiveItems::cool(float seconds) {
    for (float &left : mCooling)
        left = std::max(0.0f, left - seconds);
}

int buttonToTry(int playType, float secondsLeft, int chance) {
    constexpr float Hurry = 30; // stopping the clock helps only then
    // The comparison itself is the place: 1, the second button, or 0, the first.
    return chance >= 50 && (playType == PlayType::Week || secondsLeft < Hurry);
}

int lessonFlag(int item) {
    switch (item) {
    case ActiveItem::Magnifier:
        return FirstTime::Hint;
    case ActiveItem::Ice:
        return FirstTime::Stop;
    case ActiveItem::GodFinger:
        return FirstTime::Auto;
    default:
        return None;
    }
}
