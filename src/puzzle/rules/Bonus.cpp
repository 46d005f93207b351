/*
 * Works out what a finished game earns: points for the time left, the bonus for a perfect game,
 * and the level bonus and experience of the weekly ranking. Where a ship and a card both count,
 * the ship's points are added first and the card's per cent is taken from the sum.
 */
#include "puzzle/rules/Bonus.h"

#include "puzzle/rules/Score.h"

#include <algorithm>

namespace {

constexpr double PointsPerSecond = 100 * 1.2;
constexpr int MostLevel = 999;

constexpr struct {
    int score, exp;
} ExpScoreTable[] = {{0, 0},         {1000, 10},     {2000, 20},     {4000, 30},    {7000, 40},
                     {10000, 60},    {20000, 80},    {40000, 100},   {70000, 120},  {100000, 150},
                     {150000, 200},  {200000, 250},  {300000, 300},  {500000, 350}, {700000, 400},
                     {1000000, 500}, {1500000, 600}, {2000000, 700}, {3000000, 800}};

int cardPoints(int points, int percent) {
    return int(float(points) * (float(percent) / 100));
}

} // namespace

int ShipOption::pointsInPercent() const {
    // The 0.1 makes up for rounding: a factor of 1.15 yields slightly less than 15, which the cast
    // would cut to 14.
    return type == 1 ? int(factor * 100 - 100 + 0.1) : 0;
}

int TimeBonus::step(float &time, float &pool, const ShipOption &ship, int cardPercent) {
    const float before = time;
    // The first step takes 0.25 seconds, the eleventh 0.28.
    time -= 0.25f + 0.003f * float(mTimeBonusFrame++);
    // `before` keeps the old time, so skipped seconds are still paid: from 20 seconds down to 1,
    // this step counts 19.
    if (mSkipTimeBonus)
        time = std::min(time, 1.0f); // all but the last second is counted at once
    mSkipTimeBonus = false;
    int points = int((before - time) * PointsPerSecond + 0.01); // floats lose a little
    if (pool > 0) {
        points = int(points + pool * PointsPerSecond);
        pool = 0;
    }
    points += ship.pointsInPercent();
    return points + cardPoints(points, cardPercent);
}

int calcPerfectBonus(int score, const ShipOption &ship, int cardPercent) {
    int bonus = int(score * 0.1);
    // A score of 12000 gives 1200, and a factor of 1.5 makes that 1800.
    if (ship.type == 3)
        bonus = int(float(bonus) + float(bonus) * float(ship.factor - 1));
    bonus += ship.pointsInPercent();
    return bonus + cardPoints(bonus, cardPercent);
}

int calcLevelBonus(int score, int level) {
    return level > 1 ? whole(float(score) * (1 + float(level - 1) / 500)) : score;
}

WeekLevel calcLevelExp(WeekLevel week, int score, float expBonus, const Rows<int> &levelTable) {
    week.up = false;
    if (score < 1)
        return week;
    // Searched from the top for the highest threshold reached: 5000 points find the row of 4000.
    // The row of 0 always matches, as scores below 1 have already returned.
    const auto row = std::find_if(std::rbegin(ExpScoreTable), std::rend(ExpScoreTable),
                                  [&](const auto &row) { return score >= row.score; });
    const int span = levelTable[week.level + 1] - levelTable[week.level];
    const int gain = int(float(row->exp + 100) * expBonus * float((week.level - 1) / 500 + 1));
    // Limited to the width of the level, so one game raises the level by one at most. With a width
    // of 200, 150 held and 130 gained, the next level begins at 80.
    week.exp += std::clamp(gain, 0, std::max(span, 0));
    if (week.level >= MostLevel) {
        week.exp = std::min(week.exp, levelTable[week.level] - levelTable[week.level - 1]);
    } else if (span > 0 && week.exp >= span) {
        week.exp -= span;
        ++week.level;
        week.up = true;
    }
    return week;
}
