#pragma once

#include "core/Slots.h"

// What a game brings at its end.

struct ShipOption {
    int type = -999; // "option_type": 0 keys, 1 points, 2 coins, 3 perfect bonus, 4 items ready sooner
    double factor = 1;

    double factorFor(int wanted) const { return type == wanted ? factor : 1; }
    int pointsInPercent() const; // a bonus on points counts its per cent as points here
};

// The time that is left turns into points, ever faster.
struct TimeBonus {
    int mTimeBonusFrame = 0;
    bool mSkipTimeBonus = false; // the player can't wait

    // One step: takes time away and returns its points. A pool of bonus seconds counts whole, once.
    int step(float &time, float &pool, const ShipOption &ship, int cardPercent);
};

int calcPerfectBonus(int score, const ShipOption &ship, int cardPercent); // for a game without a miss

// ---- the weekly ranking

int calcLevelBonus(int score, int level); // the score with the level's bonus

struct WeekLevel {
    int level = 1, exp = 0; // in this level
    bool up = false;        // it has just been reached
};
WeekLevel calcLevelExp(WeekLevel before, int score, float expBonus, const Rows<int> &levelTable);
