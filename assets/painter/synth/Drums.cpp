/*
 * Makes the sounds that are more noise or falling pitch than steady tone: skins, rustling,
 * bubbles, creaking wood and the sea. Each function works out its length first, then fills the
 * tone sample by sample, with the chances drawn from the note's seed. Where the pitch moves, a
 * running phase is added up, because a sine of pitch times time would jump with each change.
 */
#include "painter/synth/Drums.h"

#include <algorithm>

namespace synth {

Tone hit(const Note &note, const Skin &skin) {
    // The wires lengthen the tone only if they sound at all.
    Tone tone(size_t(std::max(skin.ring, skin.snares > 0 ? skin.snareRing : 0) * rate));
    Chance chance(note.seed);
    Filter stick, wires;
    double phase = 0, second = 0, over = 0;
    for (float &sample : tone) {
        // Starts at drop times the pitch and falls quickly. With drop 2.6 and 62 Hz it begins near
        // 161 Hz and is down to about 99 Hz after 18 ms.
        const double pitch = note.pitchAt(second) * (1 + (skin.drop - 1) * std::exp(-second / 0.018));
        const float noise = chance.noise();
        phase += pitch / rate;
        over += pitch * 1.59 / rate;
        // Falls to a thousandth, which is 60 decibels, when ring seconds have passed. The cube of
        // it below lets the overtone die three times as fast.
        const double fade = std::pow(0.001, second / skin.ring);
        const double body =
            std::sin(turn * phase) * fade + skin.over * std::sin(turn * over) * fade * fade * fade;
        stick.feed(noise, 1800, 0.8);
        wires.feed(noise, skin.snarePitch, 0.6);
        sample =
            float(body + skin.stick * note.force * 2 * stick.band * std::exp(-second / 0.003) +
                  skin.snares * (wires.band + 0.4 * wires.high) * std::pow(0.001, second / skin.snareRing));
        // Lets go over the last 10 ms, so that the tone does not break off with a click.
        sample *= float(envelope(second, 0.0008, double(tone.size()) / rate - 0.01, 0.01));
        second += 1.0 / rate;
    }
    return tone;
}

Tone rustle(const Note &note, const Rustle &rustle) {
    // With a ring the sound has its own length, whatever the note's; without one it lasts as long
    // as the note.
    const double held = rustle.ring > 0 ? rustle.attack + rustle.ring : note.seconds;
    Tone tone(size_t((held + 0.02) * rate));
    Chance chance(note.seed);
    // Room for four starts, so claps must not be more than 4. Each hand follows the one before by
    // 7 to 13 ms.
    double starts[4] = {};
    for (int i = 1; i < rustle.claps; ++i)
        starts[i] = starts[i - 1] + chance.between(0.007, 0.013);

    Filter band;
    double sheets[6] = {};
    for (size_t i = 0; i < tone.size(); ++i) {
        const double second = double(i) / rate, pitch = note.pitchAt(second);
        double loud = 0;
        if (rustle.ring > 0) {
            for (int clap = 0; clap < rustle.claps; ++clap)
                if (const double since = second - starts[clap]; since >= 0) {
                    // Only the last clap is let ring out.
                    const double ring = clap + 1 == rustle.claps ? rustle.ring : 0.02;
                    loud = std::max(loud, envelope(since, rustle.attack, held, 0.02) *
                                              std::pow(0.001, since / ring));
                }
        } else {
            // One swell from silence to silence, loudest at about 0.42 of the time, where share to
            // the power of 0.8 is a half.
            const double share = std::min(1.0, second / held);
            loud = std::pow(std::sin(turn / 2 * std::pow(share, 0.8)), 2);
        }
        float in = chance.noise();
        if (rustle.metal > 0) {
            // No ratio but the first is a whole number, so the six tones do not melt into one
            // note.
            constexpr double ratios[] = {1, 1.342, 1.531, 1.863, 2.197, 2.581};
            double ringing = 0;
            for (int sheet = 0; sheet < 6; ++sheet) {
                sheets[sheet] += pitch * 0.48 * ratios[sheet] / rate;
                ringing += std::sin(turn * sheets[sheet] + 2 * std::sin(turn * sheets[sheet] * 1.414));
            }
            in = float((1 - rustle.metal) * in + rustle.metal * ringing / 2.5);
        }
        band.feed(in, pitch, rustle.sharpness);
        tone[i] = float(loud * (band.band / rustle.sharpness + rustle.above * band.high));
    }
    return tone;
}

Tone bubble(const Note &note) {
    Chance chance(note.seed);
    // At 523 Hz a bubble lasts 0.16 s, at four times that pitch half as long.
    const double ring = 0.16 * std::sqrt(523 / note.pitch), rise = chance.between(2.2, 3.4);
    Tone tone(size_t(ring * rate));
    double phase = 0;
    for (size_t i = 0; i < tone.size(); ++i) {
        const double second = double(i) / rate, share = second / ring;
        // The square keeps most of the rise for the end: halfway only a quarter of it is reached.
        // With rise 3 the pitch ends at four times the note's.
        phase += note.pitch * (1 + rise * share * share) / rate;
        tone[i] = float((std::sin(turn * phase) + 0.15 * std::sin(2 * turn * phase)) *
                        envelope(second, 0.004, ring * 0.3, ring * 0.7));
    }
    return tone;
}

// The extra 0.08 s give the boards time to ring out after the last slip.
Tone creak(const Note &note) {
    Tone tone(size_t((note.seconds + 0.08) * rate));
    Chance chance(note.seed);
    double slip = 0;
    for (size_t i = 0; i < tone.size(); ++i) {
        const double second = double(i) / rate;
        // Gathers up to 1 and then lets go with a single click, so a pitch of 60 gives about 60
        // clicks a second, unevenly spaced.
        slip += note.pitchAt(second) * chance.between(0.5, 1.5) / rate;
        if (slip >= 1 && second < note.seconds) {
            slip -= 1 + chance.between(-0.12, 0.12);
            tone[i] = float(chance.between(0.6, 1) *
                            std::sin(turn / 2 * std::min(1.0, 0.1 + second / note.seconds)));
        }
    }
    // The clicks are bare single samples; the boards give them their woody sound. Each board works
    // on what the one before has left in the tone.
    for (const double board : {420.0, 760.0, 1350.0, 2300.0})
        resound(tone, board, 9, 26);
    return tone;
}

Tone swell(const Note &note) {
    Tone tone(size_t(note.seconds * rate));
    Chance chance(note.seed);
    Filter water, foam;
    for (size_t i = 0; i < tone.size(); ++i) {
        const double share = double(i) / double(tone.size());
        // The water is loudest at about 0.37 of the note, the foam at about 0.65. The fourth power
        // makes the foam's swell narrower too.
        const double come = std::pow(std::sin(turn / 2 * std::pow(share, 0.7)), 2);
        const double run = std::pow(std::sin(turn / 2 * std::pow(share, 1.6)), 4); // the foam is late
        const float noise = chance.noise();
        water.feed(noise, 260 + 900 * come, 0.6);
        foam.feed(noise, 3200 + 2500 * share, 0.5);
        tone[i] = float(come * water.low + 0.22 * run * foam.band);
    }
    return tone;
}

} // namespace synth
