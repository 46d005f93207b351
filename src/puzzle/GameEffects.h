#pragma once

#include "engine/Node.h"

#include <functional>

// What a game shows for a moment, with its sound. Each effect takes itself away.
enum class Effect {
    // Finds and misses
    Found,      // where the finger was
    FoundOther, // the same place on the other picture, silent
    FeverFound,
    Miss,
    MissFlash, // the whole screen; a second one takes the place of the first
    Oops,      // on the time gauge
    Shield,    // a miss that costs nothing
    KeyFound,
    AllFound, // of one picture
    EasyCombo,
    Fever,

    // Items
    Hint,
    Turtle,
    Skip,
    NextRight,
    NextWrong,

    // The course of a game
    ReadyGo,
    HurryUp,
    TimeOver,
    WeekTimeOver,
    MissionDone,
    MissionFailed,
    CurtainFalls,
    CurtainRises,
    ContinueCounts,
    BonusStarts,
};

NodePtr playEffect(Node &parent, Effect effect, Vec2 at, std::function<void()> onEnd = {});

// Begins to load what they show: one, or all that a player sees in his first minute.
void loadAhead(Effect effect);
void loadPlayAhead();
