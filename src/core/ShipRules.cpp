/*
 * Works out what a ship offers the player and how that reads. dealOf picks the one deal that is
 * open, canPay holds its price against the matching purse, and the text functions fill localized
 * patterns with numbers. The current ship has its level in ClsProfile, the others in their own
 * row, so levels are read through levelOf. None as a type means there is no such ability, bonus or
 * condition.
 */
#include "core/ShipRules.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/state/Ships.h"

namespace {

// What unlocks a ship, as "open_type" says, where the text wants something else than the value itself.
enum Opens { OtherShip = 1, Escape = 3, Game = 4, PictureDone = 13, OtherShipFull = 15 };
enum Rewards { Invitations = 17, Chest1 = 38, Chest2 = 39 };

// Ships unlocked this way cost nothing, whatever their coin columns say.
bool isReward(const TableShip &ship) {
    return ship.open_type == Invitations || ship.open_type == Chest1 || ship.open_type == Chest2;
}

// The discount is a factor: 0.5 on 1000 leaves 500.
int coinPrice(const TableShip &ship) {
    return ship.discount_coin == None ? ship.price_coin : int(ship.price_coin * ship.discount_coin);
}

// The sale is in percent: 25 on 2000 leaves 1500. Zero or None means no sale.
int levelPrice(const TableShip &ship) {
    const int plain = plainLevelPrice(ship);
    const int sale = ClsPublic::get().mShips->mShipUpgradeSale;
    return sale > 0 ? int(float(plain) - float(plain) * (float(sale) / 100)) : plain;
}

std::string textOf(const std::string &key, int number) {
    return formatText(localized(key), number);
}

} // namespace

// ---- what can be done

ShipDeal dealOf(const TableShip &ship) {
    // The current ship counts as open and owned, whatever its row says. At full level it gets an
    // empty deal.
    const bool own = isOwnShip(ship);
    if (!own && !ship.is_lockopen)
        return {ShipDeal::ForRubies, int(ship.price_ruby * ship.discount_ruby)};
    if (own || ship.is_have)
        return levelOf(ship) < FullShipLevel ? ShipDeal{ShipDeal::LevelUp, levelPrice(ship)} : ShipDeal{};
    const int price = isReward(ship) ? 0 : coinPrice(ship);
    return {price ? ShipDeal::ForCoins : ShipDeal::Reward, price};
}

bool canPay(const ShipDeal &deal) {
    const ClsPublic &player = ClsPublic::get();
    // A reward's price is 0, so it passes the coin check.
    return (deal.kind == ShipDeal::ForRubies ? player.mRubyCount : player.mCoinCount) >= deal.price;
}

int plainLevelPrice(const TableShip &ship) {
    // Entry 0 is the step up from level 1, so the level must be at least 1 and below the full one.
    return ship.level_coin[levelOf(ship) - 1];
}

bool isOwnShip(const TableShip &ship) {
    return ship.ship_id == ClsProfile::get().mCurrentShip;
}

bool isLocked(const TableShip &ship) {
    return !ship.is_lockopen && !isOwnShip(ship);
}

int levelOf(const TableShip &ship) {
    return isOwnShip(ship) ? ClsProfile::get().mCurrentShipLevel : ship.ship_level;
}

// ---- ability and bonus

double abilityValue(const TableShip &ship, int level) {
    return level >= FullShipLevel ? ship.feature_value_full : ship.feature_value_base;
}

double bonusFactor(const TableShip &ship, int level) {
    // Grows by one step a level: 1.5 with a step of 0.25 makes 2 at level 3.
    return ship.option_type == None ? 1 : ship.option_value + ship.option_value_inc * (level - 1);
}

int featureNumber(const TableShip &ship, int level) {
    const double value = abilityValue(ship, level);
    // These types hold a factor, shown as percent gained: 1.5 reads 50.
    const bool isFactor = ship.feature_type == 3 || ship.feature_type == 9 || ship.feature_type == 11;
    return int(isFactor ? value * 100 - 100 : value);
}

int optionPercent(const TableShip &ship, int level) {
    const double percent = bonusFactor(ship, level) * 100 - 100;
    // The cast cuts toward zero: -19.999999 would read -19, but 0.1 less makes about -20.1 and so
    // -20.
    return int(percent < 0 ? percent - double(0.1f) : percent); // fractions come out a little short
}

// ---- as players read it

std::string abilityText(const TableShip &ship, int level) {
    // None is sorted out first, as -999 can't be an index into the keys.
    return ship.feature_type == None
               ? localized("GAME_PUBLIC_CPP_TEXT9")
               : textOf(ShipFeatureTextKeys[ship.feature_type], featureNumber(ship, level));
}

std::string fullAbilityText(const TableShip &ship) {
    return ship.feature_type == None
               ? std::string()
               : textOf(ShipMaxFeatureTextKeys[ship.feature_type], featureNumber(ship, FullShipLevel));
}

std::string bonusText(const TableShip &ship, int level) {
    return ship.option_type == None
               ? localized("GAME_PUBLIC_CPP_TEXT9")
               : textOf(ShipOptionTextKeys[ship.option_type], optionPercent(ship, level));
}

std::string conditionText(const TableShip &ship) {
    if (ship.open_type == None)
        return "用紅寶石解鎖";
    const std::string text = localized(ConditionListTextKeys[ship.open_type]);
    const int value = ship.open_value;
    switch (ship.open_type) {
    case OtherShip:
    case OtherShipFull:
        // The value is a row of mShipList, not a ship_id.
        return formatText(text, ClsPublic::get().mShips->mShipList[value].name);
    case Escape: // from the trapped stage at the end of a sea area
        // Stages count from 0, so the first StagesInSection of them belong to area 1.
        return formatText(text, value / StagesInSection + 1);
    case Game:
        return formatText(text, value + 1);
    case PictureDone:
        // 911 and 914 are no rows of the title table; their titles stand in rows 24 and 26.
        return formatText(text, localized(GalleryTitleKeys[value == 911 ? 24 : value == 914 ? 26 : value]));
    case Chest1:
    case Chest2:
        return formatText(text, "");
    default:
        return formatText(text, value);
    }
}
