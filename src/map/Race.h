#pragma once

#include "core/state/Week.h"

// The race of the week, as the map has it.

// A game of the race has to be met on the stage map first.
struct RaceGame {
    int met;                 // the FirstTime that is over then
    int main_Type, sub_type; // the first stage with them brings it
    const char *name;        // a key
};
extern const RaceGame raceGames[8]; // by WeekGame
bool isMet(int weekGame);

// The row of the rewards that a place in last week's race has earned: 0 to 3 by position, 4 to 8 by share.
int tierOf(const Week::LastWeek &result, const Slots<Week::Reward, 10> &rewards);
