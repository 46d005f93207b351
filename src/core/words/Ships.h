/*
 * Names the numbers by which the ships' commands, codes, states, tags, menus and lists are told
 * apart, and declares the ways to their screens. Other word headers reopen these namespaces, so a
 * name may stand in each only once among headers that are included together.
 */
#pragma once

#include "core/Way.h"

// The ships.

namespace Cmd {
enum : int {
    ShipList = 13,
    ChooseShip = 14,
    BuyShip = 47,
    LevelUpShip = 48,
};
}

namespace Code {
enum : int {
    ShipTouched = 4208,
    ShipChanged = 4211,
    ShipTutorialDone = 4310,
};
}

namespace State {
enum : int {
    ShipShop = 75,
    ShipInfo = 76,
    NewShip = 79,
    RecommendedShip = 81,
};
}

namespace Tag {
enum : int {
    // Cmd::BuyShip is another number, 47: only the namespace tells them apart.
    BuyShip = 583,
    ShipDetails = 584,

    // Ships, quests, pictures
    ShipForRubies = 570,
    ShipForCoins = 571,
    ShipSelect = 572,
    ShipLevelUp = 574,
    ShipReward = 580,
    ShipFirst = 588, // the one that the tutorial gives
    ShipFree = 589,
};
}

namespace MenuTag {
enum : int {
    NewShip = 364,

    Ships = 356,
    ShipRow = 357,
    ShipInfo = 358,
};
}

namespace ListKind {
enum : int {
    Ships = 7,
};
}

inline Way<int> loadShopShip("the ships"),
    showShipInfo("a ship"); // rows of mShipList; None: the player's own
inline Way<> loadNewOpenShip("a new ship"), loadRecommendShip("a better ship");
