// What all instruments are made of.
#pragma once

#include <cmath>
#include <cstdint>
#include <numbers>
#include <vector>

namespace synth {

constexpr int rate = 44100; // samples a second

using Tone = std::vector<float>; // one channel

// One note as an instrument is asked for it.
struct Note {
    double pitch = 440;   // Hz
    double end = 440;     // Hz that it has glided to when it ends
    double seconds = 0.2; // how long it is held; strings and bars ring on
    double force = 0.7;   // how hard it is struck or blown, 0 to 1: changes the colour, not the loudness
    uint32_t seed = 1;

    double pitchAt(double second) const {
        if (pitch == end)
            return pitch;
        const double share = std::min(1.0, second / seconds);
        return pitch * std::pow(end / pitch, share * share * (3 - 2 * share));
    }
};

// The same seed gives the same sound, on every machine.
class Chance {
public:
    explicit Chance(uint32_t seed)
        : state((seed * 2654435761u) | 1) {}

    double next() { // 0 to 1
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / 4294967296.0;
    }
    double between(double low, double high) { return low + (high - low) * next(); }
    float noise() { return float(next() * 2 - 1); }

private:
    uint32_t state;
};

// A tone that falls by 60 dB in `seconds` is this much quieter a sample later.
inline double fading(double seconds) {
    return std::pow(0.001, 1 / (seconds * rate));
}

constexpr double turn = 2 * std::numbers::pi;

// Low, high and band pass whose corner may move with every sample.
class Filter {
public:
    float low = 0, band = 0, high = 0;

    void feed(float in, double hertz, double sharpness = 0.7) {
        const double g = std::tan(std::numbers::pi * std::min(hertz, 0.45 * rate) / rate), k = 1 / sharpness;
        const double v = (one + g * (in - two)) / (1 + g * (g + k));
        const double newLow = two + g * v;
        band = float(v);
        low = float(newLow);
        high = float(in - k * v - newLow);
        one = 2 * v - one;
        two = 2 * newLow - two;
    }

private:
    double one = 0, two = 0;
};

// Raises (or lowers) what lies around `hertz`: a body that sounds along.
void resound(Tone &tone, double hertz, double sharpness, double decibels);

// Gives it overtones, as a small amplifier does: a phone's speaker keeps them when it loses the tone itself.
void overdrive(Tone &tone, double strength);

// Rises in `attack` seconds, stays until `held`, is gone `release` later.
double envelope(double second, double attack, double held, double release);

} // namespace synth
