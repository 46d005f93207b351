/*
 * Counts down whole seconds for a picture and tells when they are over, after one short grace.
 */
#include "puzzle/rules/PictureCountdown.h"

#include <algorithm>

namespace {

constexpr float Grace = 0.4f; // after the zero, once for each picture
constexpr int Untold = -1;

} // namespace

void PictureCountdown::begin(int length) {
    seconds = length;
    mGraceUsed = false;
    restart();
}

void PictureCountdown::restart() {
    mLeft = float(seconds + 1); // the zero counts too
    digit = Untold;
    runs = true;
}

bool PictureCountdown::run(float interval) {
    if (runs)
        mLeft -= interval;
    if (mLeft < 0 && !mGraceUsed) {
        mGraceUsed = true;
        mLeft += Grace;
    }
    // The digit only falls until a restart. A length of 3 starts at 4.0, which the clamp shows as
    // 3.
    if (const int now = std::clamp(int(mLeft), 0, seconds); digit == Untold || now < digit) {
        digit = now;
        ++told;
    }
    return runs && mLeft < 0;
}

int countdownSeconds(int stage, int ship, int usual) {
    return std::max(1, (stage > 0 ? stage : usual) + ship);
}
