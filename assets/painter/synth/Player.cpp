/*
 * Turns the words of a recipe into notes. Player::play sorts out what a word means, pitchOf and
 * strum find the pitches from note names, numbers or the current chord, and put is the one place
 * that appends to the piece. There the random differences are drawn too, so the order of calls
 * decides which note gets which. Words that make no sense end in an exception.
 */
#include "painter/synth/Player.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <sstream>
#include <stdexcept>

namespace synth {

namespace {

[[noreturn]] void fail(const std::string &why) {
    throw std::runtime_error(why);
}

// "Bb4" as half tones, middle C being 60; -1 when it is no note.
int stepsOf(std::string_view note) {
    constexpr int white[] = {9, 11, 0, 2, 4, 5, 7};
    if (note.size() < 2 || note[0] < 'A' || note[0] > 'G' || note.back() < '0' || note.back() > '9')
        return -1;
    int steps = white[note[0] - 'A'] + 12 * (note.back() - '0' + 1);
    for (const char sign : note.substr(1, note.size() - 2)) {
        if (sign != '#' && sign != 'b')
            return -1;
        steps += sign == '#' ? 1 : -1;
    }
    return steps;
}

double hertz(int steps) {
    // A4 is step 69 and 440 Hz; twelve steps double it.
    return 440 * std::exp2((steps - 69) / 12.0);
}

uint32_t seedOf(const std::string &text) {
    // This is the 32-bit FNV-1a hash. Unlike std::hash, it gives the same seed with every standard
    // library.
    uint32_t seed = 2166136261u;
    for (const unsigned char letter : text)
        seed = (seed ^ letter) * 16777619u;
    return seed;
}

} // namespace

double numberOf(std::string_view text) {
    double value = 0;
    const auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text must be used up, so "5x" fails, as do empty text and numbers out of range.
    if (fault != std::errc() || end != text.data() + text.size())
        fail("\"" + std::string(text) + "\" is neither a note nor a number");
    return value;
}

// Empty parts at the start or between separators are kept, but one after the last separator is
// not: "|a|" gives "" and "a".
std::vector<std::string> split(const std::string &text, char at) {
    std::vector<std::string> parts;
    std::istringstream in(text);
    for (std::string part; std::getline(in, part, at);)
        parts.push_back(part);
    return parts;
}

Chord chordOf(const std::string &name) {
    static const std::map<std::string, std::vector<int>> kinds = {
        {"", {0, 4, 7}},       {"m", {0, 3, 7}},    {"7", {0, 4, 7, 10}},  {"maj7", {0, 4, 7, 11}},
        {"m7", {0, 3, 7, 10}}, {"6", {0, 4, 7, 9}}, {"m6", {0, 3, 7, 9}},  {"dim", {0, 3, 6, 9}},
        {"aug", {0, 4, 8}},    {"sus4", {0, 5, 7}}, {"9", {0, 4, 10, 14}},
    };
    const size_t slash = name.find('/'),
                 letters = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
    // The "0" supplies the octave digit that stepsOf asks for, and the remainder below takes the
    // octave away again: Bb0 is 22 and becomes 10.
    const int root = stepsOf(name.substr(0, letters) + "0");
    const int bass = slash == name.npos ? root : stepsOf(name.substr(slash + 1) + "0");
    // What stands between root and slash names the kind, and nothing there means major. The root
    // is tested first, so an empty name never reaches substr with a start past its end.
    const auto kind = root < 0 ? kinds.end() : kinds.find(name.substr(letters, slash - letters));
    if (kind == kinds.end() || bass < 0)
        fail("\"" + name + "\" is no chord");
    return {root % 12, bass % 12, kind->second};
}

Part Part::by(const std::string &instrument) {
    Part part{.on = findInstrument(instrument)};
    return part.on ? part : (fail("nobody plays \"" + instrument + "\""), part);
}

void Part::set(const std::string &option) {
    static const std::map<std::string, double Part::*> options = {
        {"loud", &Part::loud},   {"side", &Part::side},     {"room", &Part::room}, {"force", &Part::force},
        {"at", &Part::at},       {"step", &Part::step},     {"grow", &Part::grow}, {"hold", &Part::hold},
        {"times", &Part::times}, {"wander", &Part::wander},
    };
    const size_t equals = option.find('=');
    const auto found = options.find(option.substr(0, equals));
    if (found == options.end())
        fail("\"" + option + "\" is unknown");
    // Without an equals sign, npos + 1 wraps to 0 and the whole word goes to numberOf, which
    // rejects it.
    this->*found->second = numberOf(std::string_view(option).substr(equals + 1));
}

Player::Player(Piece &piece, const Part &part, const std::string &seed)
    : piece(piece)
    , part(part)
    , chance(seedOf(seed)) {}

void Player::play(std::string word, double at, double seconds, const Chord *chord) {
    double loud = part.loud;
    if (word.ends_with('!')) {
        word.pop_back();
        loud *= 1.3;
    }
    if (word == "x" || word == "d" || word == "u")
        loud *= 0.65;

    const bool struck = word == "x" || word == "X";
    // Instruments with a pitch of their own need no chord; for others, x and X are a strum
    // downwards.
    if (struck && part.on->pitch > 0)
        return put(part.on->pitch, part.on->pitch, at, seconds, loud);
    if (struck || word == "D" || word == "d" || word == "U" || word == "u") {
        if (!chord)
            fail("there is no chord to play");
        return strum(*chord, word == "U" || word == "u", at, seconds, loud);
    }
    const std::vector<std::string> together = split(word, '+');
    for (const std::string &note : together) {
        const std::vector<std::string> ends = split(note, '>');
        // Dividing by the root of their number keeps notes together about as strong as one: four
        // get half each. Without ">" both ends are the same, so the pitch stays put.
        put(pitchOf(ends.front(), chord), pitchOf(ends.back(), chord), at, seconds,
            loud / std::sqrt(double(together.size())));
    }
}

double Player::pitchOf(const std::string &text, const Chord *chord) const {
    if (const int steps = stepsOf(text); steps >= 0)
        return hertz(steps);
    const double value = numberOf(text);
    // Numbers above 15 are Hertz; 1 to 15 are steps of the chord, up to two octaves above its
    // root.
    if (value > 15)
        return value;
    if (!chord || value < 1)
        fail("there is no chord for \"" + text + "\"");

    constexpr int scale[] = {0, 2, 4, 5, 7, 9, 10};
    const int octave = (int(value) - 1) / 7, degree = (int(value) - 1) % 7;
    // Thirds, fifths and, where there is one, the fourth tone come from the chord, the other steps
    // from the fixed scale. With strings from C4, "3" on Am7 is 60 + 9 + 3 = 72, or C5.
    int above = scale[degree];
    if (degree == 2 || degree == 4)
        above = chord->tones[size_t(degree / 2)];
    else if (degree == 6 && chord->tones.size() > 3)
        above = chord->tones[3];
    // Only a plain 1 takes the bass; 8 is an octave above the root, even in C/E.
    const int lowest = stepsOf(part.on->strings[0]), root = value == 1 ? chord->bass : chord->root;
    return hertz(lowest + (root - lowest % 12 + 12) % 12 + above + 12 * octave);
}

void Player::strum(const Chord &chord, bool up, double at, double seconds, double loud) {
    const std::vector<const char *> &strings = part.on->strings;
    const bool hand = strings.size() > 3; // one hand after another string; else all at once
    for (size_t i = up && hand ? 1 : 0; i < strings.size(); ++i) { // going up, it misses the farthest
        const int open = stepsOf(strings[i]);
        int fret = 12;
        for (const int tone : chord.tones)
            fret = std::min(fret, (chord.root + tone - open % 12 + 24) % 12);
        // Upwards, the last string sounds first: of six, string 5 starts at once and string 1
        // after 0.044 seconds.
        const double after = hand ? 0.011 * double(up ? strings.size() - 1 - i : i) : 0;
        put(hertz(open + fret), hertz(open + fret), at + after, seconds,
            loud * 1.2 / std::sqrt(double(strings.size())));
    }
}

void Player::put(double from, double to, double at, double seconds, double loud) {
    const double off = std::exp2(chance.between(-part.wander, part.wander) / 12);
    // Louder words are also played harder: "!" adds 0.15 to the force. Notes that share their
    // loudness lose force likewise. The part's own loudness must not be 0.
    const double force = part.force + (loud / part.loud - 1) * 0.5 + chance.between(-0.06, 0.06);
    piece.notes.push_back({
        .on = part.on,
        .at = at + chance.between(-late, late),
        .note = {from * off, to * off, seconds, std::clamp(force, 0.1, 1.0),
                 uint32_t(piece.notes.size() * 7919 + 1)},
        .loud = loud * chance.between(0.94, 1.06),
        .side = part.side,
        .room = part.room * part.on->room,
    });
}

} // namespace synth
