#pragma once

#include "painter/synth/Tone.h"

namespace synth {

// What is blown, or has bellows. Its tone is made of harmonics.
struct Wind {
    double dull = 1;      // the n-th harmonic is n^-dull as loud as the first
    double edge = 3000;   // Hz above which it quickly gets weaker; a third of that when blown softly
    double odd = 0;       // 1: only the odd ones, as in a stopped pipe
    double attack = 0.03; // seconds
    double release = 0.06;
    double vibrato = 0;                  // cents
    double tremolo = 0;                  // parts of the loudness
    double wobble = 5.3;                 // Hz of both
    double settle = 0.15;                // seconds before they begin
    double scoop = 0;                    // cents that a note starts too low
    double chorus[3] = {};               // cents by which further voices are out of tune; 0: none
    double breath = 0;                   // noise around the pitch
    double formant = 0, formantLift = 0; // Hz and decibels
};

Tone blow(const Note &note, const Wind &wind);

} // namespace synth
