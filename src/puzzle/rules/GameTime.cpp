#include "puzzle/rules/GameTime.h"

#include <algorithm>

namespace {

constexpr float DamagePerSecond = 20; // per cent

} // namespace

void GameTime::begin(float seconds) {
    // A little more than whole, so that the first step doesn't show a second less.
    mGameTimeMax = mGameTime = seconds + 0.01f;
}

void GameTime::run(float seconds) {
    if (mIceTime > 0)
        mIceTime = std::max(0.0f, mIceTime - seconds);
    else if (mBonusTime > 0)
        mBonusTime = std::max(0.0f, mBonusTime - seconds);
    else
        mGameTime -= seconds;
    animDamageTime(seconds);
}

void GameTime::calcGameTime(int seconds) {
    if (mBonusTime > 0) {
        mBonusTime += float(seconds);
        if (mBonusTime > 0)
            return;
        seconds = int(mBonusTime); // what the pool could not pay
        mBonusTime = 0;
        if (seconds == 0)
            return;
    }
    if (!mDamageOn) {
        mDamageOn = true;
        mDamageLevel = percent();
    }
    mGameTime += float(seconds);
    if (isOver())
        mIceTime = 0; // a continue begins without it
}

void GameTime::animDamageTime(float seconds) {
    if (!mDamageOn)
        return;
    mDamageLevel -= DamagePerSecond * seconds;
    if (mDamageLevel < percent()) {
        mDamageLevel = percent();
        mDamageOn = false;
    }
}

void GameTime::goOn(int seconds) {
    mGameTime = float(seconds);
    mUsedTimeSum += seconds;
}

void GameTime::decide() {
    const float left = std::max(mGameTime, 0.0f); // a miss may have taken more than there was
    mUsedTimeSum = int(float(mUsedTimeSum) + (mGameTimeMax - left));
    mLeftTimeSum = int(float(mLeftTimeSum) + left);
}

int continueSeconds(int number) {
    switch (number) {
    case 1:
        return 30;
    case 2:
        return 40;
    case 3:
        return 60;
    default:
        return 0;
    }
}
