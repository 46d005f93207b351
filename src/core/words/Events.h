#pragma once

#include "core/Way.h"

// What greets the player on the map, and the worlds and prizes of some days.

namespace Cmd {
enum : int {
    EnterTarisa = 18,
    RestartTheme = 201, // Kelpy's or Zambrel's world
    ReviewReward = 62,
    CoinBox = 67,
    RubyBox = 68,
    KeyReward = 69,
    Gacha = 111,
    GachaPay = 112,
    GachaAgain = 113,
};
}

namespace Code {
enum : int {
    ToOutsidePage = 6100,
    NewMapClosed = 1700,
    NewHiddenClosed = 3400,
    NewHolloClosed = 5800,
    NewMervalaClosed = 5801,
    BonusMissionClosed = 4900,
    CollectionToWorld = 5901,
    PagesClosed = 900,
    DailyRewardClosed = 2200,
    OpenEventClosed = 5252,
};
}

namespace State {
enum : int {
    DailyReward = 13,
    Review = 36,
    BonusMission = 82,
    GachaBox = 109,
    OpenEvent = 121,
    OutsidePage = 112,
    NewHidden = 66,
    NewChapter = 107,
    ReviewThanks = 78,
    MessengerReward = 116,
    LastWeek = 96,
    NewWeek = 98,
    KelpyAgain = 114,
    ZambrelAgain = 123,
    TarisaAgain = 125,
};
}

namespace Tag {
enum : int {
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
};
}

namespace MenuTag {
enum : int {
    MessengerPrompt = 335,
    ExplainKeys = 351,
    ExplainHidden = 355,
    ExplainEvent = 376,
    ExplainChapter = 398,
    ChapterGained = 399,
    Review = 352,
    DailyReward = 326,
    BonusMission = 367,
    CoinBox = 347,
    BonusBox = 348,
    Boxes = 375, // the four to choose from
    NewSpecial = 396,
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

inline Way<> showDailyReward("the daily reward"), showPages("pages of the web");
inline Way<> showOpenEvent("the friends' race"), loadOutSideAD("the offerwalls");
inline Way<bool> showGachaBox("a prize chest"); // after a game in Tarisa's world
