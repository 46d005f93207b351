#pragma once

#include <array>

// How people play, so that time limits and stars fit them.
//
// The model: finds come in a rhythm, three quick ones and a long look. Quick ones make chains, whose finds
// are worth more and more, as in the game. Whoever wins gets 120 points for each second that is left, and a
// tenth on top when nothing was tapped in vain. In a fever the clock stands and all finds are quick ones, and
// a game that is won goes on to its end. Only the first one counts, and only where the goal leaves room for
// it: no star shall hang on luck.
namespace devserver {

struct Player {
    double pace = 1;     // in times of a good player's
    double misses = 0;   // for each find
    double missTime = 9; // seconds that the average miss costs: 15, but for shields and ships
};
constexpr Player goodPlayer, averagePlayer{1.6, 0.08};

struct Task {
    int finds = 0;
    double seconds = 0; // a good player's, for a find
    int points = 500;   // for a find
    bool chains = true;
    bool fever = false; // ten finds without a miss lead into one
};

double timeFor(const Task &task, const Player &player);

// The score of a win within the limit; in a task that takes longer nothing is left to count.
int scoreOf(const Task &task, const Player &player, int limit);

} // namespace devserver
