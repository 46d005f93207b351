/*
 * Keeps the strip's speed through finds, misses, slowing and fevers. Slowing and fever share one
 * saved speed, to which scrollSpeedRestore() goes back.
 */
#include "puzzle/rules/ScrollSpeed.h"

#include "core/Modes.h"

#include <algorithm>

namespace {

constexpr int FasterByFind = 5;
constexpr float SlowSeconds = 5;

} // namespace

void ScrollSpeed::begin(int stageSpeed, double shipFactor) {
    // 1.15 * 100 - 100 comes out just under 15; the 0.1 keeps it from being cut to 14.
    const int faster = int(shipFactor * 100 - 100 + 0.1);
    mBaseSpeed = std::max(Slowest, (stageSpeed == None ? Slowest : stageSpeed) + faster);
    mScrollSpeed = mSavedSpeed = mBaseSpeed;
}

void ScrollSpeed::find() {
    // The outer maximum lets a speed that began above Fastest stay.
    mScrollSpeed = std::max(mScrollSpeed, std::min(mScrollSpeed + FasterByFind, Fastest));
}

// From a base of 40, 100 falls to 50 and 60 to 40.
void ScrollSpeed::miss() {
    // Slowed down it may be slower than that already.
    mScrollSpeed = std::max(mScrollSpeed / 2, std::min(mScrollSpeed, mBaseSpeed));
}

void ScrollSpeed::slowDown() {
    // Used again while it lasts, the item renews its time without halving twice.
    if (mSlowLeft <= 0) {
        mSavedSpeed = mScrollSpeed;
        mScrollSpeed = std::max(1, mScrollSpeed / 2);
    }
    mSlowLeft = SlowSeconds;
}

void ScrollSpeed::run(float seconds) {
    if (mSlowLeft > 0 && (mSlowLeft -= seconds) <= 0)
        scrollSpeedRestore();
}

void ScrollSpeed::rush() {
    mSlowLeft = 0;
    mSavedSpeed = mScrollSpeed;
    mScrollSpeed = Fastest;
}

void ScrollSpeed::scrollSpeedRestore() {
    mSlowLeft = 0;
    mScrollSpeed = mSavedSpeed;
}
