#pragma once

#include "painter/synth/Tone.h"

namespace synth {

struct String {
    double ring;            // seconds that middle C takes to die away
    double bright;          // the same for what lies around 3,000 Hz: steel is long, nylon short
    double pick = 0.2;      // where it is plucked: parts of its length from the bridge
    double softness = 0.05; // of the finger, in thousandths of a second
    double knock = 0.1;     // of the finger on the body
    double damp = 0.12;     // seconds that it sounds on after it was let go
    struct {
        double hertz, sharpness, decibels;
    } body[4] = {};
};

Tone pluck(const Note &note, const String &string);

} // namespace synth
