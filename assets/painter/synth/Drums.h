#pragma once

#include "painter/synth/Tone.h"

namespace synth {

// A skin that is hit: a tone that falls to its pitch, and what rattles below it.
struct Skin {
    double drop = 1.6;  // how much higher it starts
    double ring = 0.25; // seconds
    double over = 0.3;  // second mode of the skin
    double stick = 0.2; // the stick's noise
    double snares = 0;  // wires below
    double snareRing = 0.15;
    double snarePitch = 3500;
};
Tone hit(const Note &note, const Skin &skin);

// Noise around the note's pitch: shakers, cymbals, brushes, wind.
struct Rustle {
    double sharpness = 0.7;
    double attack = 0.002;
    double ring = 0.08; // seconds to die away; 0: sounds as long as the note is held
    double above = 0;   // how much of what lies above the band sounds too
    double metal = 0;   // ringing of many little sheets
    int claps = 1;      // hands are never quite together
};
Tone rustle(const Note &note, const Rustle &rustle);

// A bubble: rises in pitch while it shrinks.
Tone bubble(const Note &note);

// Wood that sticks and slips, from the note's pitch to its end.
Tone creak(const Note &note);

// A swell of the sea that comes and runs out, as long as the note.
Tone swell(const Note &note);

} // namespace synth
