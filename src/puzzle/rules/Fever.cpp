/*
 * Fills the fever gauge with finds and empties it, count included, at a miss.
 */
#include "puzzle/rules/Fever.h"

void Fever::calcGameFeverGauge(int kind) {
    constexpr int points[] = {0, 10, 20, 15};
    if (kind < 0) {
        mFeverCount = mFeverGauge = 0;
        return;
    }
    ++mFeverCount;
    mFeverGauge += kind < 4 ? points[kind] : 0;
}
