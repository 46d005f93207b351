#pragma once

#include "core/Way.h"

// Before and after a game: a stage is entered, its items, trapped stages, results.

namespace Cmd {
enum : int {
    BlockState = 3,   // of a trapped stage
    BlockMission = 4, // opens its way out
    BuyEscape = 43,
    StageInfo = 6,
    HiddenInfo = 9,
    EventInfo = 15,
    SpecialInfo = 16,
    StartGame = 7,
    StartWeekGame = 92,
    DrawCard = 49,
};
}

namespace Code {
enum : int {
    StageChosen = 1000,
    StageInfoClosed = 1001,
    ExplainClosed = 1002,
    LeaveKelpy = 1006,
    LeaveZambrel = 10061,
    ItemChoiceClosed = 1030,

    // A trapped stage
    CompassClosed = 1100,
    Escaped = 1101,
    CompassLeft = 1102,
    MissionEscaped = 1109,
    CompassToStage = 1111,
    CompassToShips = 1112,
    CompassToGallery = 1113,
    QuickEscapeClosed = 1600,
};
}

namespace State {
enum : int {
    StageInfo = 37,
    ItemChoice = 39,
    Compass = 41, // help for a trapped stage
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
    CompassReady = 314,
    Compass = 315,
    QuickEscape = 318,

    // Results
    Result = 310,
    Failed = 311,
    RankUp = 323,
    StageUp = 324,
    PuzzleComplete = 343,
    NewPiece = 407,
};
}

namespace ListKind {
enum : int {
    StageRanks = 16, // friends on a stage
};
}

// The stage is in mStage, mGameType and mStageValue
inline Way<> loadGameReady("a stage"), loadSelItem("the items"), loadHelpCompass("help for a trapped stage");
inline Way<> loadGameFailed("a lost game");

// ClsGameRecord tells which game, and how it went
inline Way<> toGame("a game"), toResult("its result"), toRoulette("the wheel of a hidden stage");
