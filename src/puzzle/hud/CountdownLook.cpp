/*
 * Blinks a lamp and lets the seconds of a countdown leap out of it, with a voice or a clock for
 * each number told. The lamp follows the played time alone, while the number waits until the told
 * counter in the values changes. Before the first telling, the number stands still and shows the
 * countdown's full seconds.
 */
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "engine/Action.h"
#include "puzzle/hud/HudPart.h"

#include <algorithm>

namespace {

constexpr int MostNumber = 20; // that has a picture
constexpr int BlinkMilliseconds = 133;

// Digits 1 to 5 are spoken and higher ones get the clock. The digit has to be at least 1, as it
// indexes the array less one; tell sees to that.
int soundOf(int digit) {
    constexpr int spoken[] = {Sound::One, Sound::Two, Sound::Three, Sound::Four, Sound::Five};
    return digit <= int(std::size(spoken)) ? spoken[digit - 1] : Sound::Clock;
}

// A lamp in the middle of the strip, and the seconds that leap out of it.
class CountdownLook : public HudPart {
public:
    using HudPart::HudPart;

private:
    bool init() override {
        mBase = put("speed_count_base1.png", {400, 0}, {0.5f, 0});
        mDigit = put(numberPicture(mValues.mCountdown.seconds), {400, 0}, {0.5f, 0});
        return HudPart::init();
    }

    static std::string numberPicture(int number) {
        return formatText("speed_count_num%d.png", std::clamp(number, 0, MostNumber));
    }

    void refresh() override {
        // Dark from 0 to 132 milliseconds, lit from 133 to 265, and so on.
        const bool lit = mValues.played / BlinkMilliseconds % 2;
        mBase->setPicture(lit ? "speed_count_base2.png" : "speed_count_base1.png");
        // Compares the counter and not the digit, so the same digit told twice leaps twice.
        if (const int told = mValues.mCountdown.told; std::exchange(mTold, told) != told)
            tell(mValues.mCountdown.digit);
    }

    void tell(int digit) {
        // The last leap ends large and invisible, or may still be running, so actions, scale and
        // opacity are set back before the next.
        mDigit->stopActions();
        mDigit->setPicture(numberPicture(digit));
        mDigit->scale = {1, 1};
        mDigit->opacity = 1;
        mDigit->run(sequence(scaleTo(0.4f, 2), delay(0.2f), fadeOut(0.4f)));
        if (digit > 0)
            ClsSound::playSound(soundOf(digit));
    }

    Ptr<Sprite> mBase, mDigit;
    int mTold = 0;
};

} // namespace

NodePtr countdownLook(const GameValues &values) {
    return create<CountdownLook>(values);
}
