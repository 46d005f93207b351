#pragma once

// In the scrolling game finds fill a gauge, and a full one starts a fever: the clock stands, and what differs
// blinks on both pictures.
struct Fever {
    static constexpr int Full = 100; // of the gauge
    static constexpr int Brim = 110; // where its display ends

    bool mFeverOn = false;
    int mFeverCount = 0; // finds since the gauge was empty
    int mFeverGauge = 0;
    float mFeverTime = 10; // seconds of a fever, and of this one what is left
    float mFeverLeft = 0;

    // A find by its kind: 1 and 2 a difference, 3 the key, 0 one that only counts; -1 a miss.
    void calcGameFeverGauge(int kind);
    bool isFull() const { return mFeverGauge >= Full; }
};
