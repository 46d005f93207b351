#pragma once

// The ships.

namespace Code {
enum : int {
    ShipsClosed = 4200,
    BuyShip = 4201,
    BuyShipRefused = 4202,
    BuyShipAccepted = 4203,
    ShipsToShop = 4204,
    ShipsShopClosed = 4205,
    ChooseShip = 4206,
    ShipsToStage = 4207,
    ShipTouched = 4208,
    TakeRewardShip = 4209,
    ShipTutorialBought = 4210,
    ShipChanged = 4211,
    ShipInfoClosed = 4300,
    ShipInfoRefused = 4302,
    ShipInfoBuy = 4303,
    ShipInfoToShop = 4304,
    ShipInfoShopClosed = 4305,
    LevelUpShip = 4307,
    ShipInfoToStage = 4308,
    CoinsShortForLevel = 4309,
    ShipTutorialDone = 4310,
    BuyNewShip = 4600,
    NewShipToShop = 4601,
    NewShipShopClosed = 4602,
    BuyRecommendedShip = 4800,
    RecommendedToShop = 4801,
    RecommendedShopClosed = 4802,
    RecommendedShipsClosed = 4803,
    RecommendedToInfo = 4804,
    RecommendedInfoClosed = 4805,
    RecommendedInfoToShips = 4806,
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

    ShipShopPopup = 90075,
    ShipInfoPopup = 90076,
    ShipMessagePopup = 74,
};
}

namespace MenuTag {
enum : int {
    NewShip = 364,
    RecommendedShip = 365,

    Ships = 356,
    ShipRow = 357,
    ShipInfo = 358,
};
}
