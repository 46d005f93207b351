/*
 * Gathers the instruments in one fixed table and finds them by name. Small makers turn a set of
 * settings into a Play, a function from a note to its finished tone, and each row keeps one beside
 * its name. The bubble, creak and waves need no settings and name their function directly. No
 * sound is worked out while the table is filled; that happens with each call of a row's play. The
 * table is filled when the program starts, so findInstrument must not be called while globals of
 * other source files are still being set up.
 */
#include "painter/synth/Instruments.h"

#include "painter/synth/Bars.h"
#include "painter/synth/Drums.h"
#include "painter/synth/Strings.h"
#include "painter/synth/Winds.h"

#include <algorithm>

namespace synth {

namespace {

using Play = std::function<Tone(const Note &)>;

// The lambda keeps its own copy of the settings. In the table they are temporaries that are gone
// once their row is built, so a capture by reference would point at nothing by the time a note is
// played. The same holds for the makers below. Since the copy is never changed, one Play can serve
// any number of notes.
Play plucked(const String &string) {
    return [string](const Note &note) { return pluck(note, string); };
}
// Settings that a row leaves out keep the defaults of Bar: the claves name no tap and get 0.2.
// Those it names must stand in the order in which Bar declares them, or the table does not
// compile. The marimba's second mode, {3.98, 0.4, 0.3}, sounds at about 4165 Hz for a note of
// 1046.4 Hz and rings 0.15 s instead of 0.3. A beat above 0 costs twice the work, since strike
// then swings every mode twice.
Play struck(const Bar &bar) {
    return [bar](const Note &note) { return strike(note, bar); };
}
// A row names only what sets its instrument apart, and the rest stays as Wind has it; the flute,
// for one, gives neither edge nor formant. The chorus is a list and may differ in length from row
// to row: one number for the trumpet, two for the horn, three for the ship's horn.
Play blown(const Wind &wind) {
    return [wind](const Note &note) { return blow(note, wind); };
}
// The length of the tone comes from these settings and not from the note's seconds. The kick has
// no snares, so it lasts its ring of 0.28 s. The snare drum rings for 0.13 s, but its wires keep
// the default snareRing of 0.15 s, and the longer of the two counts. To shorten such a drum, both
// must be made smaller.
Play beaten(const Skin &skin) {
    return [skin](const Note &note) { return hit(note, skin); };
}
// A ring of 0, as for whoosh and paper, makes the sound last as long as the note and leaves attack
// and claps without effect. Leaving ring out is not the same: the default is 0.08 s. With a ring
// the length is fixed, for the puff 0.008 + 0.32 + 0.02 = 0.348 s. The clap and the splash use 4
// claps, the most for which rustle has room.
Play rustled(const Rustle &how) {
    return [how](const Note &note) { return rustle(note, how); };
}
// Wraps another Play, so it goes around any of the makers: the bass drives a plucked string, the
// kick a skin. The inner tone is finished first and then changed in place, so the overdrive works
// on the whole sound, with the stick's or pick's noise in it. The strengths in the table go from 2
// for the bass to 6 for the kick and the tom. The inner Play is copied along with its settings,
// and an empty one would throw only when a note is played.
Play driven(double strength, const Play &play) {
    return [strength, play](const Note &note) {
        Tone tone = play(note);
        overdrive(tone, strength);
        return tone;
    };
}

// clang-format off: a table, and not one line for each number in it
const Instrument instruments[] = {
    // Strings. A body is a few places where the wood sounds along: Hertz, sharpness, decibels.
    {.name = "ukulele", .strings = {"G4", "C4", "E4", "A4"},
     .play = plucked({.ring = 1.1, .bright = 0.2, .pick = 0.24, .knock = 0.25,
                      .body = {{400, 3, 7}, {690, 4, 5}, {1180, 3, 4}}})},
    {.name = "guitar", .strings = {"E2", "A2", "D3", "G3", "B3", "E4"},
     .play = plucked({.ring = 2, .bright = 0.5, .pick = 0.14, .softness = 0.03, .knock = 0.15,
                      .body = {{110, 3, 6}, {220, 3, 5}, {450, 3, 3}}})},
    {.name = "harp", .room = 0.45,
     .play = plucked({.ring = 3, .bright = 0.5, .pick = 0.38, .softness = 0.07, .knock = 0.04, .damp = 0.7,
                      .body = {{240, 1.5, 3}}})},
    {.name = "bass", .strings = {"E2"}, .room = 0.08,
     .play = driven(2, plucked({.ring = 0.9, .bright = 0.1, .pick = 0.16, .softness = 0.09, .knock = 0.3, .damp = 0.09,
                      .body = {{100, 2, 3}, {230, 2, 5}, {760, 1.5, 5}}}))},
    {.name = "pizzicato", .strings = {"G3", "D4", "A4"}, .room = 0.35,
     .play = plucked({.ring = 0.8, .bright = 0.15, .pick = 0.3, .knock = 0.2,
                      .body = {{280, 3, 5}, {460, 3, 5}, {1000, 2, 3}}})},

    // Bars and bells. Their modes: times the note's pitch, loudness, seconds that they ring.
    {.name = "marimba",
     .play = struck({.modes = {{1, 1, 1.6}, {3.98, 0.4, 0.3}, {9.6, 0.15, 0.1}},
                     .hard = 0.5, .tap = 0.22, .tapPitch = 1300})},
    {.name = "xylophone",
     .play = struck({.modes = {{1, 1, 0.55}, {3, 0.5, 0.3}, {6.1, 0.35, 0.14}},
                     .hard = 0.7, .tap = 0.3, .tapPitch = 3000})},
    {.name = "musicbox", .room = 0.4,
     .play = struck({.modes = {{1, 1, 2.4}, {2.01, 0.12, 1.4}, {6.27, 0.3, 0.5}, {17.5, 0.1, 0.1}},
                     .hard = 0.65, .tap = 0.12, .tapPitch = 5000, .beat = 0.7})},
    {.name = "glockenspiel", .room = 0.45,
     .play = struck({.modes = {{1, 1, 3.2}, {2.756, 0.45, 1.6}, {5.404, 0.3, 0.7}, {8.93, 0.15, 0.3}},
                     .hard = 0.65, .tap = 0.08, .tapPitch = 6000})},
    {.name = "triangle", .pitch = 2600, .room = 0.4,
     .play = struck({.modes = {{1, 0.5, 5}, {1.71, 0.8, 6}, {2.43, 1, 5}, {3.3, 0.7, 4}, {4.4, 0.4, 3}},
                     .hard = 0.7, .tap = 0.05, .tapPitch = 7000, .beat = 3})},
    {.name = "shipsbell", .room = 0.4,
     .play = struck({.modes = {{0.5, 0.35, 5}, {1, 0.8, 4.5}, {1.19, 0.45, 3.5}, {1.5, 0.2, 2.5}, {2, 1, 3.5},
                               {2.66, 0.4, 2}, {3.01, 0.45, 1.5}, {4.16, 0.4, 1}, {5.43, 0.3, 0.6}},
                     .hard = 0.7, .tap = 0.1, .tapPitch = 4000, .beat = 1.6})},
    {.name = "gong", .pitch = 130, .room = 0.4,
     .play = struck({.modes = {{1, 1, 4}, {1.48, 0.7, 3.4}, {1.94, 0.8, 3}, {2.41, 0.6, 2.6}, {3.17, 0.6, 2.2},
                               {3.9, 0.5, 1.8}, {5.2, 0.4, 1.4}, {6.7, 0.35, 1.1}, {8.6, 0.3, 0.8}},
                     .hard = 0.6, .tap = 0.1, .tapPitch = 500, .beat = 2.3, .bloom = 0.05})},
    {.name = "coin", .pitch = 2900, .room = 0.35,
     .play = struck({.modes = {{1, 0.7, 1.4}, {1.43, 1, 2.4}, {2.1, 0.7, 1.6}, {2.77, 0.5, 1}, {3.6, 0.3, 0.6}},
                     .hard = 0.7, .tap = 0.1, .tapPitch = 7000, .beat = 5})},
    {.name = "cup", .pitch = 900, .room = 0.35,
     .play = struck({.modes = {{1, 1, 1.1}, {2.32, 0.8, 0.9}, {4.25, 0.5, 0.6}, {6.63, 0.35, 0.4}},
                     .hard = 0.6, .tap = 0.4, .tapPitch = 1500, .beat = 4})},
    {.name = "woodblock", .pitch = 880,
     .play = struck({.modes = {{1, 1, 0.14}, {1.57, 0.5, 0.1}, {2.9, 0.3, 0.05}},
                     .hard = 0.6, .tap = 0.35, .tapPitch = 1800})},
    {.name = "claves", .pitch = 2300,
     .play = struck({.modes = {{1, 1, 0.2}, {2.7, 0.2, 0.06}}, .hard = 0.7, .tapPitch = 4000})},
    {.name = "castanets", .pitch = 1450,
     .play = struck({.modes = {{1, 1, 0.07}, {1.83, 0.8, 0.05}, {3.1, 0.4, 0.03}}, .hard = 0.7, .tap = 0.8})},
    {.name = "tick", .pitch = 1900,
     .play = struck({.modes = {{1, 1, 0.1}, {2.4, 0.7, 0.16}, {3.9, 0.5, 0.1}},
                     .hard = 0.8, .tap = 0.7, .tapPitch = 5000})},

    // Winds
    {.name = "accordion", .strings = {"G3", "C4", "E4"},
     .play = blown({.dull = 0.75, .edge = 3200, .release = 0.05, .tremolo = 0.04, .chorus = {-8, 10},
                    .breath = 0.01, .formant = 1200, .formantLift = 3})},
    {.name = "trumpet", .strings = {"G4", "C5", "E5"}, .room = 0.35,
     .play = blown({.dull = 0.35, .edge = 2400, .attack = 0.028, .release = 0.05, .vibrato = 8, .scoop = 50,
                    .chorus = {5}, .breath = 0.015, .formant = 1250, .formantLift = 3})},
    {.name = "trombone", .strings = {"C3", "G3", "E4"}, .room = 0.35,
     .play = blown({.dull = 0.4, .edge = 1500, .attack = 0.04, .vibrato = 9, .scoop = 50, .chorus = {-4},
                    .breath = 0.015, .formant = 640, .formantLift = 3})},
    {.name = "horn", .strings = {"G3", "C4", "E4"}, .room = 0.5,
     .play = blown({.dull = 0.6, .edge = 1000, .attack = 0.05, .release = 0.09, .vibrato = 5, .scoop = 35,
                    .chorus = {6, -6}, .formant = 480, .formantLift = 3})},
    {.name = "tuba", .strings = {"F2"}, .room = 0.15,
     .play = blown({.dull = 0.5, .edge = 700, .scoop = 30, .breath = 0.02, .formant = 330, .formantLift = 4})},
    {.name = "flute", .strings = {"C5", "E5", "G5"}, .room = 0.45,
     .play = blown({.dull = 1.8, .attack = 0.035, .release = 0.07, .vibrato = 9, .tremolo = 0.1, .breath = 0.1})},
    {.name = "whistle", .strings = {"C5", "E5", "G5"}, .room = 0.4,
     .play = blown({.dull = 1.8, .edge = 4500, .attack = 0.014, .release = 0.04, .vibrato = 11, .tremolo = 0.08,
                    .scoop = 40, .breath = 0.14})},
    {.name = "peawhistle", .pitch = 2300, .room = 0.3,
     .play = blown({.dull = 2, .edge = 6000, .attack = 0.01, .release = 0.03, .vibrato = 90, .tremolo = 0.5,
                    .wobble = 33, .settle = -1, .chorus = {180}, .breath = 0.3})},
    {.name = "shipshorn", .pitch = 175, .room = 0.5,
     .play = blown({.dull = 0.5, .edge = 1100, .attack = 0.06, .release = 0.15, .tremolo = 0.03, .scoop = 80,
                    .chorus = {9, 702, 1207}, .breath = 0.04, .formant = 420, .formantLift = 4})},
    {.name = "steam", .pitch = 784, .room = 0.4,
     .play = blown({.dull = 2, .edge = 5000, .release = 0.08, .scoop = 150, .chorus = {386, 702}, .breath = 0.35})},
    {.name = "kazoo", .pitch = 130,
     .play = blown({.dull = 0.5, .edge = 1700, .odd = 0.5, .attack = 0.012, .release = 0.04, .tremolo = 0.25,
                    .wobble = 27, .settle = -1, .formant = 520, .formantLift = 5})},
    {.name = "whale", .pitch = 300, .room = 0.7,
     .play = blown({.dull = 1.2, .edge = 1400, .attack = 0.09, .release = 0.2, .vibrato = 40, .tremolo = 0.15,
                    .wobble = 4.6, .settle = 0, .chorus = {9}, .breath = 0.05, .formant = 700, .formantLift = 6})},

    // Drums and what shakes beside them
    {.name = "kick", .pitch = 62, .room = 0.05, .play = driven(6, beaten({.drop = 2.6, .ring = 0.28, .over = 0.1}))},
    {.name = "tom", .pitch = 130, .play = driven(6, beaten({.drop = 1.35, .ring = 0.45, .over = 0.35}))},
    {.name = "conga", .pitch = 230, .play = driven(3, beaten({.drop = 1.12, .ring = 0.3, .over = 0.45, .stick = 0.4}))},
    {.name = "slap", .pitch = 420, .play = beaten({.drop = 1.3, .ring = 0.09, .over = 0.8, .stick = 1.2})},
    {.name = "thump", .pitch = 95, .play = driven(5, beaten({.drop = 1.8, .ring = 0.14, .stick = 0.6}))},
    {.name = "timpani", .pitch = 98, .room = 0.4,
     .play = driven(5, beaten({.drop = 1.04, .ring = 1.3, .over = 0.5, .stick = 0.12}))},
    {.name = "snare", .pitch = 195, .room = 0.2,
     .play = beaten({.drop = 1.4, .ring = 0.13, .over = 0.4, .stick = 0.5, .snares = 1.1})},
    {.name = "shaker", .pitch = 5600, .room = 0.12, .play = rustled({.attack = 0.018, .ring = 0.09, .above = 0.25})},
    {.name = "brush", .pitch = 3300, .room = 0.2, .play = rustled({.attack = 0.012, .ring = 0.16, .above = 0.2})},
    {.name = "cymbal", .pitch = 5600, .room = 0.3, .play = rustled({.ring = 1.9, .above = 0.7, .metal = 0.5})},
    {.name = "tambourine", .pitch = 7600, .room = 0.2,
     .play = rustled({.ring = 0.17, .above = 0.5, .metal = 0.7, .claps = 3})},
    {.name = "clap", .pitch = 1250, .room = 0.35, .play = rustled({.sharpness = 1.3, .ring = 0.13, .claps = 4})},
    {.name = "snap", .pitch = 2100, .room = 0.45,
     .play = rustled({.sharpness = 3.5, .ring = 0.07, .above = 0.06, .claps = 2})},

    // Sea, wood, paper and air
    {.name = "whoosh", .pitch = 1200, .play = rustled({.sharpness = 1.4, .ring = 0})},
    {.name = "paper", .pitch = 3500, .room = 0.15, .play = rustled({.sharpness = 0.6, .ring = 0, .above = 0.3})},
    {.name = "puff", .pitch = 600, .play = rustled({.sharpness = 0.8, .attack = 0.008, .ring = 0.32})},
    {.name = "splash", .pitch = 1500, .room = 0.4,
     .play = rustled({.sharpness = 0.5, .attack = 0.015, .ring = 0.7, .above = 0.25, .claps = 4})},
    {.name = "crackle", .pitch = 2600, .play = rustled({.sharpness = 1.5, .attack = 0.0005, .ring = 0.02})},
    {.name = "bubble", .pitch = 620, .play = bubble},
    {.name = "creak", .pitch = 60, .play = creak},
    {.name = "waves", .pitch = 1000, .room = 0.1, .play = swell},
};
// clang-format on

} // namespace

// Gives a pointer into the table, or null for a name that is not there, so callers must check
// before they use it. The row belongs to the table and lives until the program ends; nobody may
// delete it. The name must match in full and in case: "Snare" does not find "snare".
const Instrument *findInstrument(std::string_view name) {
    // Goes through the rows from the front and compares only their names. The first match wins, so
    // a second row with the same name would never be found, and a new instrument needs a name of
    // its own. The order of the rows has no other meaning here.
    const auto found = std::ranges::find(instruments, name, &Instrument::name);
    // A failed search ends one past the last row, which must not be read, so it is turned into
    // null. The table is a plain array, and so what was found is already a pointer to the row.
    return found == std::end(instruments) ? nullptr : found;
}

} // namespace synth
