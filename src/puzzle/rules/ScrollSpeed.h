#pragma once

// How fast the strip of the scrolling game moves, in points a second. Finds make it faster, misses slower.
class ScrollSpeed {
public:
    static constexpr int Slowest = 10, Fastest = 135;

    int mScrollSpeed = Slowest;

    void begin(int stageSpeed, double shipFactor);
    void find();
    void miss();             // never slower than it began
    void slowDown();         // the item: half as fast for five seconds
    void run(float seconds); // one step

    void rush();               // in a fever
    void scrollSpeedRestore(); // as before it, or before it was slowed down

private:
    int mBaseSpeed = Slowest;
    int mSavedSpeed = Slowest; // to go on with
    float mSlowLeft = 0;       // seconds
};
