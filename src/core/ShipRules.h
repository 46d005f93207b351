#pragma once

#include <string>

struct TableShip;

// What ships can do, what they cost, and how players read it. Each ship is a row of mShipList.

// What can be done about a ship, and for how much. Nothing is left for one at the highest level.
struct ShipDeal {
    enum Kind { None, ForRubies, ForCoins, Reward, LevelUp } kind = None;
    int price = 0;
};
ShipDeal dealOf(const TableShip &ship);
bool canPay(const ShipDeal &deal);
int plainLevelPrice(const TableShip &ship); // before the sale of levels

constexpr int FullShipLevel = 7;
bool isOwnShip(const TableShip &ship); // the player sails it
bool isLocked(const TableShip &ship);  // and so its condition is shown
int levelOf(const TableShip &ship);    // from 1

// The ability is strongest at the highest level, the bonus grows with each.
double abilityValue(const TableShip &ship, int level);
double bonusFactor(const TableShip &ship, int level); // 1 without one

// The same in whole numbers: per cent below 0 where less is better.
int featureNumber(const TableShip &ship, int level);
int optionPercent(const TableShip &ship, int level);

std::string abilityText(const TableShip &ship, int level);
std::string fullAbilityText(const TableShip &ship); // beside it: what it can become; empty without one
std::string bonusText(const TableShip &ship, int level);
std::string conditionText(const TableShip &ship); // what unlocks it
