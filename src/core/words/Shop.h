#pragma once

#include "core/Way.h"

// The shop and all that is sold; wheels and quests.

namespace Cmd {
enum : int {
    BuyRubies = 40, // the store's receipt
    BuyItem = 41,   // for rubies
    BuyPackage = 45,
    BuyTabPackage = 200,
    Quests = 11,
    QuestReward = 12,
    BonusMission = 72,
    RubyRoulette = 82,
};
}

namespace Code {
enum : int {
    PackageClosed = 5200,
};
}

namespace State {
enum : int {
    PackageOffer = 86,

    Shop = 24,
    Roulette = 46,
    Quests = 77,
};
}

namespace Tag {
enum : int {
    TabRubies = 514,
    TabCoins = 515,
    TabShells = 516,
    TabPremium = 590,
    TabItems = 648,
    TabEvents = 649,
    TabGifts = 609,
    AskFriends = 517,
    MarkRubies = 8100, // something free hangs over the shelf
    MarkShells,
    FirstCard = 8200, // of a shelf
    Spin = 529,
    SpinAgain = 532,
    TakePrize = 533,
    MessageClose = 534,
    MessageOk = 535,

    PageOff = 8110, // of the web
    PageNext,
    FirstWall, // of offers
    SecondWall,
    EventPrizes,
    MissionHelp,
    BuyOffer = 8120, // the first of three
    OfferTab = 8130, // the first of six

    // Ships, quests, pictures
    TakeReward = 576,
};
}

namespace MenuTag {
enum : int {
    Shop = 306,
    ShopShelf = 3060,
    ShopFree = 3061,
    Spin = 320,
    Pages = 3200,
    OutsidePage = 3201,
    Offer = 3202,
    OpenEvent = 3203,
    DailyRubies = 371,
    MissionNotice = 368,
    WheelMessage = 322,
    Quests = 359,
    QuestRow = 360,
};
}

namespace ListKind {
enum : int {
    Quests = 8,
    Premium = 9,
};
}

inline Way<int> showPackage("an offer");       // 0 after a game, 1 to 4 of the day, 11 to 16 tabs
inline Way<int> loadDailyRuby("daily rubies"); // how many
inline Way<> loadBounsMission("a rainbow mission");
inline Way<> toQuests("the quests"), toRubyRoulette("the wheel of prizes");
