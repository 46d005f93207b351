/*
 * Tells which games of the weekly race are unlocked and which reward row a result earns.
 */
#include "map/Race.h"

#include "core/FirstSteps.h"

// isMet takes the week game as index, so the order matters. The three Pair rows differ by
// sub_type.
const RaceGame raceGames[8] = {
    {FirstTime::Pair, GameMode::Pair, None, "GAME_READY_CPP_TEXT14"},
    {FirstTime::Reflection, GameMode::Pair, 0, "GAME_READY_CPP_TEXT30"},
    {FirstTime::Scratch, GameMode::Pair, 1, "GAME_READY_CPP_TEXT31"},
    {FirstTime::Scroll, GameMode::Scroll, None, "GAME_READY_CPP_TEXT15"},
    {FirstTime::Series, GameMode::Series, None, "GAME_READY_CPP_TEXT16"},
    {FirstTime::Zoom, GameMode::Zoom, None, "GAME_READY_CPP_TEXT17"},
    {FirstTime::Speed, GameMode::Speed, None, "GAME_READY_CPP_TEXT18"},
    {FirstTime::Match, GameMode::Match, None, "GAME_READY_CPP_TEXT19"},
};

bool isMet(int weekGame) {
    return weekGame >= 0 && weekGame < 8 && !isFirstTime(raceGames[weekGame].met);
}

int tierOf(const Week::LastWeek &result, const Slots<Week::Reward, 10> &rewards) {
    const bool byPosition = result.rank_type == 0;
    int row = byPosition ? 0 : 4;
    const int last = byPosition ? 3 : 8;
    // The last row is not compared: a position beyond rows 0 to 2 gets row 3.
    while (row < last && result.rank > float(rewards[row].rank_value))
        ++row;
    return row;
}
