// What the words of a recipe mean to whoever plays them.
#pragma once

#include "painter/synth/Score.h"

#include <string>
#include <vector>

namespace synth {

// "Am7", "C/E": steps above its root, and where root and bass stand in the octave.
struct Chord {
    int root = 0, bass = 0;
    std::vector<int> tones{0, 4, 7};
};
Chord chordOf(const std::string &name);

// "harp loud=0.5": who plays and how.
struct Part {
    const Instrument *on = nullptr;
    double loud = 0.7;
    double side = 0;    // -1: left, 1: right
    double room = 1;    // times what the instrument asks of the room
    double force = 0.7; // how hard it is played

    // Of effects alone. Times are seconds.
    double at = 0;     // when it begins
    double step = 0.1; // from note to note
    double grow = 1;   // each step to the one before
    double hold = 0;   // how long a note is held; 0: until the next
    double times = 1;  // how often the notes are played
    double wander = 0; // half tones by which they miss their pitch, as little things do

    static Part by(const std::string &instrument);
    void set(const std::string &option); // "loud=0.5"
};

// Plays into a piece, with the little differences that hands make.
class Player {
public:
    Player(Piece &piece, const Part &part, const std::string &seed);

    // C5  C5+E5+G5  C5>G5  600>2000 (Hertz)  1 3 5 8 (steps above the chord's root)  X (the drum, or the
    // chord) D U (strummed down, up). Small letters are played softly, "!" strongly.
    void play(std::string word, double at, double seconds, const Chord *chord = nullptr);

    double late = 0; // seconds by which a note may miss its time

private:
    double pitchOf(const std::string &text, const Chord *chord) const;
    void strum(const Chord &chord, bool up, double at, double seconds, double loud);
    void put(double from, double to, double at, double seconds, double loud);

    Piece &piece;
    const Part part;
    Chance chance;
};

double numberOf(std::string_view text); // throws when it is none
std::vector<std::string> split(const std::string &text, char at);

} // namespace synth
