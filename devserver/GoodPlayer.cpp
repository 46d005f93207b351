#include "devserver/GoodPlayer.h"

#include <algorithm>
#include <cmath>

namespace devserver {

namespace {

constexpr std::array rhythm{0.6, 0.7, 0.8, 1.9};
constexpr double comboWindow = 3, pointsForSecond = 120;

} // namespace

double timeFor(const Task &task, const Player &player) {
    return task.finds * (task.seconds * player.pace + player.misses * player.missTime);
}

int scoreOf(const Task &task, const Player &player, int limit) {
    double score = 0, worth = task.points;
    int chain = 0, misses = 0;
    for (int find = 0; find < task.finds; ++find) {
        const bool missed = int((find + 1) * player.misses) > misses;
        const bool chained = task.chains && find > 0 && !missed &&
                             task.seconds * player.pace * rhythm[size_t(find) % rhythm.size()] <= comboWindow;
        misses += missed;
        chain = chained ? chain + 1 : 0;
        worth = chained ? worth * (chain <= 5 ? 1.03 : 1.06) : task.points;
        score += std::floor(worth);
    }
    score += std::max(0.0, limit - timeFor(task, player)) * pointsForSecond;
    return int(misses ? score : score * 1.1);
}

} // namespace devserver
