/*
 * Turns what the player brings along into starting values of the game. Item, ship and card meet in
 * the same fields, some by adding, some by setting or multiplying, so the order of the calls
 * changes the result: a combo window of 3000 with item 5 and then a ship factor of 1.5 becomes
 * 13500, the other way round 10500.
 */
#include "puzzle/rules/Pregame.h"

#include "core/ShipRules.h"
#include "core/state/Ships.h"

ShipOption shipOption(const TableShip &ship, int level) {
    if (ship.option_type == None)
        return {};
    return {ship.option_type, bonusFactor(ship, level)};
}

void setPassiveItem(GameValues &game, int item) {
    switch (item) {
    case 1:
    case 2:
        game.mTime.mBonusTime += item == 1 ? 10 : 25;
        break;
    case 3:
    case 4:
        game.mShieldCount += item == 3 ? 1 : 2;
        break;
    case 5:
    case 6:
        game.mEasyComboOn = true;
        game.mCombo.mComboWindow += item == 5 ? 6000 : 10000;
        break;
    default:
        break;
    }
}

void setShipFeature(GameValues &game, const TableShip &ship, int level) {
    const double value = abilityValue(ship, level);
    // Drops the fraction. Combo window, hint interval and miss penalty use the value itself.
    const int count = int(value);
    Slots<int, 6> &free = game.mItems.mFreeCount;
    switch (ship.feature_type) {
    case 0:
        game.mTime.mBonusTime += float(count);
        break;
    case 1:
        game.mShieldCount += count;
        break;
    case 2:
        game.mPictureTimeLimit += count;
        break;
    case 3:
        game.mScratchLimit = level >= FullShipLevel ? 116 : 70;
        break;
    case 4:
        // Set, not added, so a card's free items must come after the ship's.
        free[ActiveItem::Magnifier] = count;
        break;
    case 5:
        free[ActiveItem::GodFinger] = count;
        break;
    case 6:
        free[ActiveItem::Ice] = count;
        break;
    case 7:
        free[ActiveItem::Turtle] = count;
        break;
    case 8:
        game.mChanceSeconds = count;
        break;
    case 9:
        game.mEasyComboOn = true;
        game.mCombo.mComboWindow = int(game.mCombo.mComboWindow * value);
        break;
    case 10:
        game.mAutoHintInterval = game.mAutoHintLeft = float(value);
        break;
    case 11:
        // Cut towards zero: a value of 0.5 makes -7 of -15.
        game.mMissPenalty = int(value * MissPenalty);
        break;
    case 12:
        free[ActiveItem::Magnifier] = free[ActiveItem::Ice] = count;
        break;
    default:
        break;
    }
}

void setCompassCard(GameValues &game, CompassCard card) {
    switch (card.kind) {
    case 1:
        // The first item of the game's mode as on the map, whatever is being played; None must not
        // become an index.
        if (const int item = itemsOf(game.gameType, PlayType::Map)[0]; item != None)
            game.mItems.mFreeCount[item] += card.value;
        break;
    case 2:
        game.mItems.mFreeCount[ActiveItem::Ice] += card.value;
        break;
    case 4:
        game.mShieldCount += card.value;
        break;
    case 5:
        game.mTime.mBonusTime += float(card.value);
        break;
    case 6:
        game.cardPoints = card.value;
        break;
    case 8:
        game.mEasyComboOn = true;
        // Card values are seconds, the window milliseconds.
        game.mCombo.mComboWindow += card.value * 1000;
        break;
    default:
        break; // coins and keys are counted at the end
    }
}
