/*
 * Plays a task find by find for a given player and adds up seconds, misses and points. timeFor()
 * takes the seconds from that course, and scoreOf() adds what the time left and a clean game are
 * worth. Nothing is random, so the same task gives the same numbers.
 */
#include "devserver/GoodPlayer.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace devserver {

namespace {

constexpr std::array rhythm{0.6, 0.7, 0.8, 1.9};
constexpr double comboWindow = 3, pointsForSecond = 120;
constexpr int findsToFever = 10, findsUntilItBegins = 2; // by quick hands
constexpr double feverSeconds = 10, feverPace = 1;

struct Course {
    double seconds = 0, score = 0;
    int misses = 0;
};

Course play(const Task &task, const Player &player) {
    Course course;
    double worth = 0, missed = 0;
    int chain = 0, inARow = 0, inFever = 0;
    bool hadFever = false, begins = true; // a chain
    for (int find = 0; find < task.finds || inFever > 0; ++find) {
        bool chained = !std::exchange(begins, false);
        if (inFever > 0) {
            // After the last find of the fever the next one starts a new chain.
            begins = --inFever == 0;
        } else {
            course.seconds += task.seconds * player.pace + player.misses * player.missTime;
            // Misses add up in fractions: at 0.08 for each find the first whole one falls on the
            // 13th, at 1.04.
            missed += player.misses;
            const bool misses = int(missed) > course.misses;
            course.misses += misses;
            inARow = misses ? 1 : inARow + 1;
            // With 1.5 seconds for a find the long look takes 2.85 and the chain holds; with 2 it
            // takes 3.8 and breaks it.
            chained = chained && task.chains && !misses &&
                      task.seconds * player.pace * rhythm[size_t(find) % rhythm.size()] <= comboWindow;
            if (task.fever && !hadFever && inARow == findsToFever &&
                find + 1 + findsUntilItBegins < task.finds) {
                hadFever = true;
                // Pace 1 makes 10 finds in a fever, pace 1.6 makes 6. They come on top of the
                // clock, and the loop goes on until they are used up.
                inFever = int(feverSeconds / (feverPace * player.pace));
            }
        }
        chain = chained ? chain + 1 : 0;
        // From 500 points a chain goes to 515, then 530.45; the sixth chained find and later ones
        // grow by 6 percent. Rounding down happens in the sum alone.
        worth = chained ? worth * (chain <= 5 ? 1.03 : 1.06) : task.points;
        course.score += std::floor(worth);
    }
    return course;
}

} // namespace

double timeFor(const Task &task, const Player &player) {
    return play(task, player).seconds;
}

int scoreOf(const Task &task, const Player &player, int limit) {
    const Course course = play(task, player);
    const double score = course.score + std::max(0.0, limit - course.seconds) * pointsForSecond;
    return int(course.misses ? score : score * 1.1);
}

} // namespace devserver
