#pragma once

#include "painter/synth/Tone.h"

#include <vector>

namespace synth {

// One way in which a struck thing swings.
struct Mode {
    double ratio; // to the note's pitch
    double loud;
    double ring; // seconds until it has died away, at middle C; high notes are shorter
};

struct Bar {
    std::vector<Mode> modes;
    double hard = 0.5; // of the mallet: how much the upper modes are woken
    double tap = 0.2;  // the mallet's own noise
    double tapPitch = 2500;
    double beat = 0;      // Hz between the two halves of a thing that is not quite round
    double bloom = 0.001; // seconds until it swings fully
};

Tone strike(const Note &note, const Bar &bar);

} // namespace synth
