#pragma once

// The world map, what it tells, and the ways to it.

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
    ToOutsidePage = 6100,

    // A lost game, and what is new
    NewMapClosed = 1700,
    NewHiddenClosed = 3400,
    NewHolloClosed = 5800,
    NewMervalaClosed = 5801,
    BonusMissionClosed = 4900,
    CollectionToWorld = 5901,

    // What greets the player on the map
    PagesClosed = 900,
    DailyRewardClosed = 2200,
    DailyMessageClosed = 2201,
    OpenEventClosed = 5252,
};
}

namespace State {
enum : int {
    NewMap = 45, // new pages, and their download
    DailyReward = 13,
    Review = 36,
    BonusMission = 82,
    GachaBox = 109,
    OpenEvent = 121,
    OutsidePage = 112,

    // What is told, and what is given
    NewHidden = 66,
    NewChapter = 107,
    ReviewThanks = 78,
    MessengerReward = 116,
    LastWeek = 96,
    NewWeek = 98,

    // One more game in a themed world
    KelpyAgain = 114,
    ZambrelAgain = 123,
    TarisaAgain = 125,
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
    WorldIntro = 640, // of a themed world
    RestartWorld = 641,
    LeaveWorld = 644,
    StayInWorld = 645,
    PayCoins = 531, // into Tarisa's world
    PayKeys = 535,
    RateNow = 561,
    RateLater = 562,
    RateNever = 585,
    TakeWeekReward = 608,
    Box = 598, // the first of four
    TurnLeaf = 650,
    WeekHall = 651,
    WeekPrizes = 652,
    WeekCell = 660, // the first of eight, by WeekGame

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
    MessengerPrompt = 335,
    ExplainKeys = 351,
    ExplainHidden = 355,
    ExplainEvent = 376,
    ExplainChapter = 398,
    ChapterGained = 399,
    Review = 352,
    ReviewThanks = 362,
    DailyReward = 326,
    BonusMission = 367,
    CoinBox = 347,
    BonusBox = 348,
    Boxes = 375, // the four to choose from
    NewSpecial = 396,
    Tutorial = 370,
    MessengerReward = 406,
    FameExplain = 382,
    WeekReward = 383,
    WeekRewardGot = 384,
    WeekRewardList = 385,
    WeekStart = 386,
    WeekScores = 387,
    WeekNotice = 388,
    KelpyOpen = 401,
    Kelpy = 402, // today's play and what is done so far
    KelpyStart = 403,
    KelpyRestart = 404,
    KelpyExit = 405,
    ZambrelOpen = 408,
    Zambrel = 409,
    ZambrelStart = 410,
    ZambrelRestart = 411,
    ZambrelExit = 412,
    TarisaOpen = 413,
    Tarisa = 414,
};
}
