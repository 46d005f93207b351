#pragma once

// The world map and what stands on it.

namespace Cmd {
enum : int {
    TutorialCoins = 74,
    SyncShells = 63,
};
}

namespace Code {
enum : int {
    // The new map after a game is built with one of these: where the player wants to go.
    ToMap = 1080,
    ToItemChoice = 1081,
    ToSameStage = 1082,
    ToNextStage = 1083,
    ToStage = 1084, // one that is named
    ToWeekStage = 1085,
    ToWeekNotice = 1086,
    ToThemeAgain = 1087, // one more game in a themed world, for a price
    LostToMap = 1090,
    LostToItemChoice = 1091,
};
}

namespace State {
enum : int {
    NewMap = 45, // new pages, and their download
};
}

namespace Tag {
enum : int {
    MenuFriends = 10000,
    MenuInvite = 10001,
    MenuMail = 10002,
    MenuGallery = 10003,
    MenuSettings = 10004,
    MenuQuests = 10005,
    MenuShips = 10006,
    MenuShop = 10007,
    Wheel = 10010, // draws out the side menu
    MenuCollection = 10011,
    FreeRubies = 10012,
    Offers = 10013,
    OffersAside = 10014,
    PrizeWheel = 10015,
    ToRace = 10016,
    ClosedRace = 10017,
    BackToSea = 10018,
    LeaveIsland = 10019,
    OwnScores = 10020,
    ToOwnShip = 10021,
    WorldBoard = 10022, // holds the icons of events
    EventIcon = 10023,
    KelpyIcon = 10024,
    ZambrelIcon = 10025,
    TarisaIcon = 10026,

    // What the player has, at the top
    KeyCounter = 19000,
    RubyCounter,
    CoinCounter,
    ShellCounter,

    // Buttons on pages, by stage or page
    Stage = 20000,
    HiddenStage = 21000,
    Chapter = 22000, // Hollo's; Mervala's are 100 more
    CoinBoxAhead = 23000,
    RubyBoxAhead = 23001,
    Photo = 23100, // the first of four at a stage

    // The map
    OwnShip = 300202,
    ShipGlow = 300205,
    BoxWaits = 300196, // the first of four
};
}

namespace MenuTag {
enum : int {
    MapPage = 20000, // what stands on one
    Ship = 20001,
    Side = 350,
    Wheel = 3501,
    MapButtons = 3502,
    TopBar = 3504,
    WorldPanel = 3503,
};
}
