/*
 * Names the numbers of the weekly race's commands, states, tags, menus and lists, and declares the
 * ways to two of its screens.
 */
#pragma once

#include "core/Way.h"

// The race of the week.

namespace Cmd {
enum : int {
    WeekMain = 90,
    WeekRankPage = 91,
    WeekResult = 93,
    Fame = 94,
    Medals = 95,
    WeekReward = 96,
    WeekRanks = 97,
};
}

namespace State {
// Some words are in Cmd too, with other numbers: WeekResult is 93 there and 92 here.
enum : int {
    WeekResult = 92,
    WeekBestScore = 93,
    WeekLevelUp = 94,
    Fame = 95,
};
}

namespace Tag {
enum : int {
    WeekRanking = 604,
    WeekAgain = 605,
    WeekRecord = 606,
    OwnFame = 607,
};
}

namespace MenuTag {
enum : int {
    WeekGame = 377,
    WeekLevelUp = 378,
    WeekBestScore = 379,
    Fame = 380,
    FameNotice = 381,
};
}

namespace ListKind {
enum : int {
    WeekRanks = 10,
    Fame = 11,
};
}

inline Way<> toWeekResult("the result of a weekly game"), toFame("the hall of fame");
