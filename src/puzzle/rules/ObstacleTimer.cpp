/*
 * Tells step by step when an obstacle comes, blinks and goes, and picks which one a draw means.
 * One clock runs at a time: the wait while none is there, the duration once the caller has
 * answered Comes with started().
 */
#include "puzzle/rules/ObstacleTimer.h"

namespace {

constexpr float BlinkSeconds = 2;
constexpr float Never = 1e6f;

} // namespace

void ObstacleTimer::begin(const StageBlock &stage) {
    mObstacleOn = stage.mObstacleStart != None;
    mObstacleTime = float(stage.mObstacleStart);
    mInterval = stage.mObstacleInterval > 0 ? float(stage.mObstacleInterval) : Never;
    mObstacleDuration = 0;
}

ObstacleTimer::Event ObstacleTimer::run(float seconds) {
    if (!mObstacleOn)
        return Nothing;
    if (mObstacleDuration > 0) {
        const float before = mObstacleDuration;
        mObstacleDuration -= seconds;
        if (mObstacleDuration <= 0)
            return Goes;
        // Both sides of the limit are compared, so Blinks is told once, in the step that crosses
        // it.
        return before > BlinkSeconds && mObstacleDuration <= BlinkSeconds ? Blinks : Nothing;
    }
    mObstacleTime -= seconds;
    if (mObstacleTime > 0)
        return Nothing;
    // Set here already, since the wait stands still while an obstacle is there.
    mObstacleTime = mInterval;
    return Comes;
}

void ObstacleTimer::ended() {
    mObstacleDuration = 0;
    mObstacleTime = mInterval;
}

int drawObstacle(const Slots<StageBlock::Obstacle, 3> &slots, int draw) {
    const auto there = [&](int i) { return slots[i].ratio >= 0; };
    const auto share = [&](int i) { return there(i) ? slots[i].ratio * 100 : 0; };

    // Up to where each of them is drawn. The shares add up to 100; the last one gets what rounding leaves.
    Slots<int, 3> until;
    // Ratios 0.5, 0.25 and 0.25 give the limits 50, 75 and 100, so a draw of 60 picks the second.
    // A negative ratio marks an empty slot.
    until.fill(100);
    if (there(0) && (there(1) || there(2)))
        until[0] = int(share(0));
    else if (!there(0))
        until[0] = 0;
    if (there(1) && there(0))
        until[1] = int(share(0) + share(1));
    else if (there(2))
        until[1] = int(float(until[0]) + share(1));
    if (there(0) && !there(1) && there(2))
        until[2] = int(share(0) + share(2));

    for (int i = 0; i < slots.size(); ++i)
        if (draw < until[i])
            return slots[i].id;
    // Reached when no limit lies above the draw.
    return 1;
}
