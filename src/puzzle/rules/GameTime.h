#pragma once

// The clock of a game. Three kinds of time run out one after another: a freeze first, then a pool of bonus
// seconds, then the time itself.
struct GameTime {
    float mGameTimeMax = 0, mGameTime = 0; // seconds; a miss may take it below 0
    float mBonusTime = 0;                  // the pool
    float mIceTime = 0;                    // the freeze

    // The red gauge that shows what was just lost, in per cent; it sinks to the time that is left.
    float mDamageLevel = 0;
    bool mDamageOn = false;

    // For the record: whole seconds
    int mUsedTimeSum = 0, mLeftTimeSum = 0;

    void begin(float seconds);
    void run(float seconds);        // one step
    void calcGameTime(int seconds); // gives some or takes some, from the pool first
    void goOn(int seconds);         // a continue
    void decide();                  // the game is won or lost: books the sums

    bool isOver() const { return mGameTime <= 0; }
    bool isShort() const { return mGameTime <= 10; }
    float percent() const { return mGameTimeMax > 0 ? mGameTime / mGameTimeMax * 100 : 0; }

private:
    void animDamageTime(float seconds);
};

constexpr float IceSeconds = 20;
constexpr int MissPenalty = -15;

// What a bought continue gives, by its number: the first, second or third.
int continueSeconds(int number);
