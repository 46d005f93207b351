#pragma once

// A game while it is played.

namespace Cmd {
enum : int {
    UseItems = 42,
    BuyContinue = 44,
    BuyRecommendedItem = 46,
    GameResult = 8,
    ThemeResult = 17,
};
}

namespace Code {
enum : int {
    GameExplained = 2500,
    Interrupted = 4501, // a call comes in, or the like
    InterruptionOver = 4500,
    GameToForeground = 4502,
    GameToBackground = 4505,
};
}

namespace State {
enum : int {
    GameTutorial = 47,
    Mission = 48,
    Ready = 49,
    Play = 51, // the only one in which taps count and time runs
    BuyItem = 55,
    Continue = 61,
    RecommendedItem = 62,
    FreeItem = 63,
    GameOver = 80, // the server is told
};
}

namespace Tag {
enum : int {
    BuyOne = 506, // the three packs of an item
    BuyThree = 507,
    BuyFive = 508,
    Buy = 563,
    Free = 577,
    GoOn = 564,
    Retry = 565,
    GiveUp = 566,
    Score = 100030, // the number on the display
    ReadyGo = 100005,
    ItemGlow = 100006, // the first of four
    ShipHelps = 100021,
    StarLit = 100000, // the first of four
    Found = 300105,
    FoundWithPoints = 300126,
    PictureCount = 300216, // tells how much there is to find
    Miss = 300150,
    MissFlash = 300151,
    Oops = 300184,
    KeyFound = 300153,
    Fever = 300092,
    Points = 111111,
    MissionDone = 300090,
    MissionFailed = 300091,
    HurryUp = 300207,
    TimeOver = 300159,
    BonusStarts = 300154,
    Hint = 300156,
    Skip = 300102,
    Turtle = 100014,
    Shield = 300098,
    NextRight = 300103,
    NextWrong = 300104,
    CrabBubble = 100022,
    CurtainFalls = 300157,
    CurtainRises = 300158,
    ContinueCounts = 300155,
    TilesMatch = 100019,
    TileTurns = 100025,
    BoardDone = 100026,
};
}

namespace MenuTag {
enum : int {
    BuyItem = 305,
    RecommendedItem = 344,
    Pause = 353,
    Continue = 20000,
    NextButton = 77777,
    PauseButton = 99999,
};
}
