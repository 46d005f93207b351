// From single tones to a finished recording.
#pragma once

#include "painter/synth/Tone.h"

namespace synth {

struct Recording {
    Tone left, right;
    bool loops = false; // its end leads into its start, so nothing below has an edge there

    explicit Recording(size_t samples = 0, bool loops = false)
        : left(samples)
        , right(samples)
        , loops(loops) {}
    size_t size() const { return left.size(); }
};

// Puts a tone at a sample; `side` is -1 for left and 1 for right. What goes over the end of a loop sounds at
// its start, otherwise it is lost.
void add(Recording &to, const Tone &tone, long at, double loud, double side);

// The answer of a small room with soft walls.
void addRoom(Recording &to, const Recording &heard, double ring);

// How loud it is to an ear, in decibels: the loudest stretch of `seconds`, or all of it for 0.
double loudness(const Recording &recording, double seconds);
double loudness(const Tone &tone, double seconds);

// Evens out loud and soft a little, brings the recording to a loudness, and keeps its peaks below the
// ceiling.
void master(Recording &recording, double decibels, double window);

void fadeEnds(Recording &recording);

} // namespace synth
