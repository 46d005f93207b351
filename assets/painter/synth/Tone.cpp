#include "painter/synth/Tone.h"

namespace synth {

void resound(Tone &tone, double hertz, double sharpness, double decibels) {
    const double strength = std::pow(10, decibels / 20) - 1;
    Filter body;
    for (float &sample : tone) {
        body.feed(sample, hertz, sharpness);
        sample += float(body.band / sharpness * strength);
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
