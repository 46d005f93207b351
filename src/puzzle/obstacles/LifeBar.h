#pragma once

#include "engine/ProgressBar.h"

// Over a creature: how many more taps drive it off.
class LifeBar : public Node {
public:
    LifeBar(int taps, int redFrom)
        : mTaps(taps)
        , mRedFrom(redFrom) {}

    void hit(int taps); // so many by now

private:
    bool init() override;

    int mTaps, mRedFrom;
    Ptr<ProgressBar> mGauge;
};
