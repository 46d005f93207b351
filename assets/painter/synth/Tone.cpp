/*
 * Changes the samples of a whole tone in place, or tells how loud one moment is. The filters start
 * empty at each call, so a tone cut into pieces would come out differently.
 */
#include "painter/synth/Tone.h"

#include <algorithm>

namespace synth {

void resound(Tone &tone, double hertz, double sharpness, double decibels) {
    // The band pass is as high as sharpness at its middle, hence the division below. Then 6 dB
    // adds the band about once and 0 dB adds nothing.
    const double strength = std::pow(10, decibels / 20) - 1;
    Filter body;
    for (float &sample : tone) {
        body.feed(sample, hertz, sharpness);
        sample += float(body.band / sharpness * strength);
    }
}

void overdrive(Tone &tone, double strength) {
    constexpr double lean = 0.6; // one half of each wave is bent more than the other
    // Above zero, so that silence isn't divided by zero.
    float peak = 1e-6f;
    for (const float sample : tone)
        peak = std::max(peak, std::abs(sample));
    Filter rumble, depth;
    for (float &sample : tone) {
        rumble.feed(float(std::tanh(strength * sample / peak + lean) - std::tanh(lean)), 40);
        depth.feed(rumble.high, 250, 0.5);
        sample = rumble.high - 0.6f * depth.low;
    }
}

double envelope(double second, double attack, double held, double release) {
    const double rise = second >= attack ? 1 : std::sin(second / attack * turn / 4);
    if (second <= held)
        return rise;
    const double fall = 1 - (second - held) / release;
    return fall <= 0 ? 0 : rise * fall * fall;
}

} // namespace synth
