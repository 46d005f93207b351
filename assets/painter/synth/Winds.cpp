/*
 * Builds a note from two tables of one period, a dull and a bright one, and blends them sample by
 * sample as the envelope swells. Up to four voices read the same tables; then noise and a formant
 * are laid over their sum. One Chance feeds voices and noise, so the order of its draws decides
 * the sound.
 */
#include "painter/synth/Winds.h"

#include <algorithm>

namespace synth {

namespace {

constexpr size_t cycle = 2048;

// One period with no harmonic above what the sample rate can carry, even at the note's highest pitch.
Tone period(double highest, const Wind &wind, double edge) {
    static const Tone sine = [] {
        Tone wave(cycle);
        for (size_t i = 0; i < cycle; ++i)
            wave[i] = float(std::sin(turn * double(i) / cycle));
        return wave;
    }();
    // One place more than the cycle: it repeats the first, so blow can read at + 1 even when at is
    // 2047.
    Tone wave(cycle + 1);
    // For a steady 440 Hz highest is 448.8, and 18,522 / 448.8 gives 41 harmonics. Low notes stop
    // at 48.
    const int harmonics = std::clamp(int(0.42 * rate / highest), 1, 48);
    for (int n = 1; n <= harmonics; ++n) {
        const double above = n * highest / edge;
        const float loud = float(std::pow(n, -wind.dull) * (n % 2 ? 1 : 1 - wind.odd) / (1 + above * above));
        // Turned a little against each other, or all of them would peak at once.
        const size_t phase = size_t(n) * size_t(n) * 121;
        for (size_t i = 0; i <= cycle; ++i)
            wave[i] += loud * sine[(size_t(n) * i + phase) % cycle];
    }
    return wave;
}

} // namespace

Tone blow(const Note &note, const Wind &wind) {
    Tone tone(size_t((note.seconds + wind.release) * rate));
    // 2% is about 34 cents: the room that vibrato and chorus have to bend upwards.
    const double highest = std::max(note.pitch, note.end) * 1.02;
    const Tone full = period(highest, wind, wind.edge), soft = period(highest, wind, wind.edge / 3);

    Chance chance(note.seed);
    const double wobbleStart = chance.between(0, 0.3);
    for (int voice = -1; voice < 3; ++voice) {
        const double cents = voice < 0 ? 0 : wind.chorus[voice];
        // Skipped before chance.next(), so one more chorus voice also changes the breath noise of
        // the same seed.
        if (voice >= 0 && cents == 0)
            continue;
        const double share = voice < 0 ? 1 : 0.5; // less than all of it, or the tone would come and go
        double phase = chance.next();
        for (size_t i = 0; i < tone.size(); ++i) {
            const double second = double(i) / rate;
            const double blown = envelope(second, wind.attack, note.seconds, wind.release);
            const double wobble = std::sin(turn * (wind.wobble * second + wobbleStart)) *
                                  std::clamp((second - wind.settle) / 0.25, 0.0, 1.0);
            const double bend = cents + wind.vibrato * wobble - wind.scoop * std::exp(-second / 0.025);
            const double place = phase * cycle, part = place - std::floor(place);
            const size_t at = size_t(place);
            const double dark = soft[at] + part * (soft[at + 1] - soft[at]);
            const double bright = full[at] + part * (full[at + 1] - full[at]);
            // Squared, so that brightness comes later than loudness: half blown gives a quarter of
            // it.
            const double force = blown * blown * (0.4 + 0.6 * note.force);
            tone[i] += float(share * (dark + force * (bright - dark)) * blown * (1 + wind.tremolo * wobble));
            phase += note.pitchAt(second) * std::exp2(bend / 1200) / rate;
            phase -= std::floor(phase);
        }
    }

    if (wind.breath > 0) {
        Filter air;
        for (size_t i = 0; i < tone.size(); ++i) {
            const double second = double(i) / rate;
            air.feed(chance.noise(), note.pitchAt(second) * 1.5, 1.2);
            // Four times as loud at the start, about twice after 0.02 seconds.
            const double chiff = 1 + 3 * std::exp(-second / 0.02);
            tone[i] +=
                float(wind.breath * chiff * air.band * envelope(second, 0.006, note.seconds, wind.release));
        }
    }
    if (wind.formant > 0)
        resound(tone, wind.formant, 1.2, wind.formantLift);
    return tone;
}

} // namespace synth
