#include "painter/synth/Strings.h"

#include <complex>
#include <numeric>

namespace synth {

namespace {

// A wave that runs round in a delay line as long as one period, and loses a little of its height, and more of
// its brightness, each time it passes the bridge.
void addString(Tone &tone, double pitch, const Note &note, const String &string) {
    const double period = rate / pitch;
    const double ring = string.ring * std::sqrt(261.6 / pitch);
    const double treble = std::min(string.bright * (0.7 + 0.6 * note.force), 0.8 * ring);

    // The bridge is a one-pole low pass: how strong must it be to damp 3,000 Hz as wanted?
    const double bass = std::pow(0.001, period / (ring * rate));
    const double wanted = std::pow(0.001, period / (treble * rate)) / bass, square = wanted * wanted;
    const double tilt = 1 - square * std::cos(turn * 3000 / rate);
    const double soft = (tilt - std::sqrt(tilt * tilt - (1 - square) * (1 - square))) / (1 - square);
    const std::complex<double> bridge = (1 - soft) / (1.0 - soft * std::polar(1.0, -turn / period));
    const double keep = std::min(bass / std::abs(bridge), 0.99995);

    // What the bridge does not delay of a period, the line does: whole samples and an all-pass for the rest.
    const double delay = period + std::arg(bridge) * period / turn;
    const size_t whole = size_t(delay - 0.3);
    const double rest = delay - double(whole), tune = (1 - rest) / (1 + rest);

    // Plucking gives the bridge a push as long as the string's shorter part.
    std::vector<double> line(whole);
    Chance chance(note.seed);
    const double push = std::max(0.04, string.pick + chance.between(-0.015, 0.015)) * double(whole);
    for (size_t i = 0; i < whole; ++i)
        line[i] =
            (double(i) < push ? 1 - push / double(whole) : -push / double(whole)) + 0.12 * chance.noise();
    const double width = string.softness / 1000 * rate * (1.4 - 0.8 * note.force),
                 smooth = width / (1 + width);
    for (int round = 0; round < 3; ++round) // round and round, so that it has no seam
        for (size_t i = 0; i < 2 * whole; ++i)
            line[i % whole] += smooth * (line[(i + whole - 1) % whole] - line[i % whole]);
    const double middle = std::accumulate(line.begin(), line.end(), 0.0) / double(whole);
    for (double &place : line)
        place -= middle;

    double bridgeKept = 0, tuneIn = 0, tuneOut = 0;
    for (size_t i = 0, at = 0; i < tone.size(); ++i, at = at + 1 == whole ? 0 : at + 1) {
        const double out = line[at];
        tone[i] += float(out);
        bridgeKept = (1 - soft) * out * keep + soft * bridgeKept;
        tuneOut = tune * (bridgeKept - tuneOut) + tuneIn;
        tuneIn = bridgeKept;
        line[at] = tuneOut;
    }
}

} // namespace

Tone pluck(const Note &note, const String &string) {
    const double ring = string.ring * std::sqrt(261.6 / note.pitch);
    Tone tone(size_t(std::min(note.seconds + string.damp, ring) * rate));

    // A string swings in two directions, which are never quite in tune: that is what makes it sing.
    addString(tone, note.pitch, note, string);
    addString(tone, note.pitch * 1.0009, note, string);

    Chance chance(note.seed + 1);
    Filter wood;
    double knock = string.knock * note.force;
    for (size_t i = 0; i < std::min<size_t>(tone.size(), rate / 25); ++i, knock *= fading(0.03)) {
        wood.feed(chance.noise(), 190, 1.5);
        tone[i] += float(knock * wood.band);
    }
    for (const auto &[hertz, sharpness, decibels] : string.body)
        if (hertz > 0)
            resound(tone, hertz, sharpness, decibels);
    for (size_t i = 0; i < tone.size(); ++i)
        tone[i] *= float(envelope(double(i) / rate, 0.001, note.seconds, string.damp));
    return tone;
}

} // namespace synth
