#pragma once

#include "core/state/StageBlock.h"

// What comes in the way, in three strengths each.
enum class Obstacle { None, Whale, Crab, Candle, Spotlight };
constexpr Obstacle kindOf(int id) { // 1 to 12
    return id >= 1 && id <= 12 ? Obstacle((id - 1) / 3 + 1) : Obstacle::None;
}
constexpr int strengthOf(int id) { // 1 to 3
    return (id - 1) % 3 + 1;
}

// When obstacles come and go. One at a time: the next is drawn a while after the last has gone.
class ObstacleTimer {
public:
    enum Event { Nothing, Comes, Blinks, Goes }; // a candle blinks before it goes out

    void begin(const StageBlock &stage);
    Event run(float seconds); // one step
    void started() { mObstacleDuration = 30; }
    void ended(); // driven off, or gone

private:
    bool mObstacleOn = false;    // the stage has some
    float mObstacleTime = 0;     // until one comes
    float mObstacleDuration = 0; // of the present one
    float mInterval = 0;
};

// The obstacle for a draw from 0 to 99.
int drawObstacle(const Slots<StageBlock::Obstacle, 3> &slots, int draw);
