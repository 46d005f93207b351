/*
 * Moves a wheel's angle by ever smaller steps, and foretells its resting slot by running the same
 * steps on a copy.
 */
#include "shop/rules/Spin.h"

#include "core/ClsPublic.h"

#include <vector>

namespace {

// From `begin` towards `begin + change`, fast at first.
float easeOut(float time, float begin, float change, float duration) {
    const float u = time / duration;
    return begin + change * (u * u * u - 3 * u * u + 3 * u);
}

} // namespace

bool Spin::step() {
    constexpr int StepTime = 30;
    constexpr float Slowest = 0.1f;
    constexpr double Pi = 3.141592653589793;
    elapsed += StepTime;
    if (elapsed >= duration)
        return false;
    // What is left is speed * (1 - u)³: 15 falls to 1.875 at half time. The turn mostly ends at
    // Slowest, before its duration is over.
    const float now = float(speed) - easeOut(float(elapsed), 0, float(speed), float(duration));
    if (now < Slowest)
        return false;
    angle = float(double(angle) + double(now) * Pi);
    return true;
}

int Spin::slot() const {
    // The wheel turns clockwise, so slots pass backwards: 337 degrees gives 23 / 45 = 0, and 10
    // gives 350 / 45 = 7.
    return (360 - int(angle) % 360) / 45 % WheelSlots;
}

int Spin::restsOn() const {
    Spin spin = *this;
    while (spin.step()) {
    }
    return spin.slot();
}

Spin spinTo(int slot) {
    const int chance = ClsPublic::getRandValue(5, 41);
    // The default turn covers about 1545 degrees, four rounds and 105. For slot 0 and a chance of
    // 20 it begins at 230 and rests at 335, which is slot 0.
    return {.angle = float(chance - 105 + (WheelSlots - 1 - slot) * 45)};
}

Spin spinByChance(int slot) {
    std::vector<Spin> spins;
    for (int speed = 10; speed < 20; ++speed)
        for (const int duration : {2000, 3000, 4000})
            if (const Spin spin{speed, duration}; slot < 0 || spin.restsOn() == slot)
                spins.push_back(spin);
    return spins[size_t(ClsPublic::getRandValue(0, int(spins.size())))];
}
