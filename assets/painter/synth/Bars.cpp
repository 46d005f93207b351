/*
 * Makes the sound of a struck bar or bell by adding up one fading sine for each mode, then the
 * mallet's noise, and shaping the sum at the end. The random draws come from the note's seed in a
 * fixed order, so another mode also changes the noise after it.
 */
#include "painter/synth/Bars.h"

#include <algorithm>
#include <complex>

namespace synth {

Tone strike(const Note &note, const Bar &bar) {
    // Ringing shrinks with the root of the pitch: at 1046.4 Hz, four times 261.6, it lasts half as
    // long.
    const double shorter = std::sqrt(261.6 / note.pitch);
    double longest = 0.02;
    for (const Mode &mode : bar.modes)
        longest = std::max(longest, mode.ring * shorter);
    Tone tone(size_t(longest * rate));

    Chance chance(note.seed);
    // With hard 0.5 and force 0.7 this is 0.8, so a mode two octaves up keeps 0.64 of its
    // loudness.
    const double wakePerOctave = std::min(1.0, 0.3 + bar.hard + 0.6 * (note.force - 0.7));
    const auto swing = [&](double hertz, double loud, double fade) {
        // Turning a complex number by one step for each sample gives a fading sine without calling
        // sin each time.
        const auto step = std::polar(fade, turn * hertz / rate);
        std::complex<double> now = std::polar(loud, chance.between(-0.3, 0.3));
        for (float &sample : tone) {
            sample += float(now.imag());
            now *= step;
        }
    };
    for (const Mode &mode : bar.modes) {
        const double hertz = note.pitch * mode.ratio, fade = fading(mode.ring * shorter);
        // A tone above half the sample rate would fold back as a wrong, lower one.
        if (hertz > 0.42 * rate)
            continue;
        const double loud = mode.loud * std::pow(wakePerOctave, std::log2(std::max(1.0, mode.ratio)));
        if (bar.beat > 0) {
            swing(hertz, loud * 0.75, fade);
            swing(hertz + bar.beat, loud * 0.25, fade);
        } else {
            swing(hertz, loud, fade);
        }
    }

    Filter mallet;
    double tap = 2 * bar.tap * note.force;
    for (size_t i = 0; i < std::min<size_t>(tone.size(), rate / 50); ++i, tap *= fading(0.015)) {
        mallet.feed(chance.noise(), bar.tapPitch, 1);
        tone[i] += float(tap * mallet.band);
    }
    for (size_t i = 0; i < tone.size(); ++i)
        tone[i] *= float(envelope(double(i) / rate, bar.bloom, longest * 0.8, longest * 0.2));
    return tone;
}

} // namespace synth
