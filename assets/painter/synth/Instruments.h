#pragma once

#include "painter/synth/Tone.h"

#include <functional>
#include <string_view>
#include <vector>

namespace synth {

struct Instrument {
    const char *name;

    double pitch = 0; // Hz, of drums and noises that are asked for without a note

    // How it takes a chord: each string its nearest note from here up. The first is also where its bass
    // begins.
    std::vector<const char *> strings = {"C4", "E4", "G4"};

    double room = 0.25; // how much of it the room answers

    std::function<Tone(const Note &)> play;
};

const Instrument *findInstrument(std::string_view name); // nullptr when there is none

} // namespace synth
