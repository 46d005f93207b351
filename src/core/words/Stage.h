#pragma once

// Before and after a game: a stage is entered, its items, trapped stages, results.

namespace Code {
enum : int {
    StageChosen = 1000,
    StageInfoClosed = 1001,
    ExplainClosed = 1002,
    StageErrorClosed = 1003,
    ExplainWeekGame = 1004,
    StageMessageClosed = 1005,
    LeaveKelpy = 1006,
    LeaveZambrel = 10061,
    Start = 1010,
    StartHidden = 1011, // costs keys
    CoinsShortForItem = 1024,
    ItemChoiceClosed = 1030,
    ItemShopOffered = 1032, // a shortage is told, the player wants to buy, or doesn't
    ItemShopRefused = 1033,
    OpenItemShop = 1034,
    ItemMessageClosed = 1035,
    ItemShopClosed = 1037,
    BuyItemRefused = 1031, // in the state ItemShop
    BuyItemMessageClosed = 1036,
    StageShopClosed = 1038,

    // A trapped stage
    CompassShopClosed = 1040,
    CompassClosed = 1100,
    Escaped = 1101,
    CompassLeft = 1102,
    CompassErrorClosed = 1103,
    EscapeShopRefused = 1106,
    EscapeShop = 1107,
    MissionEscaped = 1109,
    AskQuickEscape = 1110,
    CompassToStage = 1111,
    CompassToShips = 1112,
    CompassToGallery = 1113,
    CompassMessage1Closed = 1201,
    CompassMessage2Closed = 1202,
    CompassMessage3Closed = 1203,
    CompassMessage4Closed = 1301,
    CompassMessage5Closed = 1302,
    CompassMessage6Closed = 1303,
    MissionMessageClosed = 1400,
    CompassRequestClosed = 1500,
    CompassSendingClosed = 1501,
    QuickEscapeClosed = 1600,
    EscapeMessageClosed = 1601,

    // A lost game, and what is new
    FailedToMap = 4700,
    FailedAgain = 4701,
    FailedToTarisa = 4702,
    FailedMessageClosed = 1092, // heard by the popup of the lost game

    ResultMessageClosed = 1084,
    RankUpClosed = 2000,
    RankUpMessageClosed = 2001,
    StageUpClosed = 2100, // also the level-up of a week
    StageUpMessageClosed = 2101,
    BestScoreClosed = 2102,
    PuzzleCompleteClosed = 3200,
};
}

namespace State {
enum : int {
    StageInfo = 37,
    ItemChoice = 39,
    ItemShop = 40, // a shop over the choice of items
    Compass = 41,  // help for a trapped stage
    QuickEscape = 44,
    Failed = 60, // from a lost one

    // Its result
    Won = 56,
    RankUp = 57,
    StageUp = 58,
    PuzzleComplete = 59,
};
}

namespace Tag {
enum : int {
    DrawAgain = 639,

    // A stage is entered
    Start = 3001,
    Ready = 3002,
    ExplainGame = 611,
    GiftInRow = 500,
    RankFriends = 523, // the two faces of the button that turns the ranking
    RankOwn = 528,
    ChangeShip = 575,
    Item = 549, // the first of six
    BuyCard = 578,
    DrawCardAgain = 579,

    // A trapped stage
    MissionEscape = 524,
    QuickEscape = 526,
    MissionToStage = 586,
    MissionToGallery = 597,

    // Its result
    Again = 521,
    NextStage = 522,
    Boast = 536,
    SeePuzzle = 547,
    TakePuzzleReward = 548,
    ToMap = 610,
    RestartPaid = 642,
    ThemeToMap = 643,

    StageInfoPopup = 90037,
    ExplainPopup = 90038,
    ItemPopup = 90039,
    CompassPopup = 90041,
    QuickEscapePopup = 90044,
    RankUpPopup = 90057,
    StageUpPopup = 90058,
    PuzzleCompletePopup = 90059,
    FailedPopup = 90060,

    // The map
    CardDrawn = 300182,
    CardGlow = 300183,
};
}

namespace MenuTag {
enum : int {
    GachaBox = 397,

    // A stage is entered
    StageInfo = 300,
    GameExplain = 302,
    Items = 303,
    ItemSlots = 304,
    CompassAsk = 312, // a trapped stage, by what it waits for
    CompassEmpty = 313,
    CompassReady = 314,
    Compass = 315,
    QuickEscape = 318,

    // Results
    Result = 310,
    Failed = 311,
    RankUp = 323,
    StageUp = 324,
    BoastMessage = 346,
    PuzzleComplete = 343,
    NewPiece = 407,
};
}
