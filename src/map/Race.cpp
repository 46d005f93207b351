#include "map/Race.h"

#include "core/ClsSharedPreferences.h"

const RaceGame raceGames[8] = {
    {0, GameMode::Pair, None, "GAME_READY_CPP_TEXT14"},
    {7, GameMode::Pair, 0, "GAME_READY_CPP_TEXT30"},
    {8, GameMode::Pair, 1, "GAME_READY_CPP_TEXT31"},
    {1, GameMode::Scroll, None, "GAME_READY_CPP_TEXT15"},
    {2, GameMode::Series, None, "GAME_READY_CPP_TEXT16"},
    {4, GameMode::Zoom, None, "GAME_READY_CPP_TEXT17"},
    {5, GameMode::Speed, None, "GAME_READY_CPP_TEXT18"},
    {6, GameMode::Match, None, "GAME_READY_CPP_TEXT19"},
};

bool isMet(int weekGame) {
    return weekGame >= 0 && weekGame < 8 &&
           ClsSharedPreferences::get().getGameNewFlag(raceGames[weekGame].met) != 1;
}

int tierOf(const Week::LastWeek &result, const Slots<Week::Reward, 10> &rewards) {
    const bool byPosition = result.rank_type == 0;
    int row = byPosition ? 0 : 4;
    const int last = byPosition ? 3 : 8;
    while (row < last && result.rank > float(rewards[row].rank_value))
        ++row;
    return row;
}
