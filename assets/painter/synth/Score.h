// Reads what stands in assets/sounds; assets/README.md tells how that is written.
#pragma once

#include "painter/synth/Instruments.h"

#include <string>
#include <string_view>
#include <vector>

namespace synth {

struct Played {
    const Instrument *on;
    double at; // seconds
    Note note;
    double loud;
    double side; // -1: left, 1: right
    double room; // how much of it the room answers
};

struct Piece {
    std::string name; // "16_se18_collect_04"
    double seconds = 1;
    bool loops = false;
    bool music = false;
    double loud = 0;   // decibels against the others
    double room = 0.6; // seconds that the room rings
    double beats = 4;  // a bar
    double swing = 0;  // parts of a beat by which its second half comes late
    std::vector<Played> notes;
};

// Cuts a file of effects into one recipe each.
std::vector<std::string> splitEffects(std::string_view file);

// Both throw std::runtime_error with the line that can't be understood.
Piece readEffect(const std::string &recipe);
Piece readMusic(const std::string &recipe);

} // namespace synth
