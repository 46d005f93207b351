#include "painter/synth/Instruments.h"

#include "painter/synth/Bars.h"
#include "painter/synth/Drums.h"
#include "painter/synth/Strings.h"
#include "painter/synth/Winds.h"

#include <algorithm>

namespace synth {

namespace {

const Instrument strings[] = {
    {.name = "ukulele",
     .play =
         [](const Note &note) {
             return pluck(note, {.ring = 1.1,
                                 .bright = 0.2,
                                 .pick = 0.24,
                                 .knock = 0.25,
                                 .body = {{400, 3, 7}, {690, 4, 5}, {1180, 3, 4}}});
         },
     .strings = {"G4", "C4", "E4", "A4"}},
    {.name = "guitar",
     .play =
         [](const Note &note) {
             return pluck(note, {.ring = 2,
                                 .bright = 0.5,
                                 .pick = 0.14,
                                 .softness = 0.03,
                                 .knock = 0.15,
                                 .body = {{110, 3, 6}, {220, 3, 5}, {450, 3, 3}}});
         },
     .strings = {"E2", "A2", "D3", "G3", "B3", "E4"}},
    {.name = "harp",
     .play =
         [](const Note &note) {
             return pluck(note, {.ring = 3,
                                 .bright = 0.5,
                                 .pick = 0.38,
                                 .softness = 0.07,
                                 .knock = 0.04,
                                 .damp = 0.7,
                                 .body = {{240, 1.5, 3}}});
         },
     .room = 0.45},
    {.name = "bass",
     .play =
         [](const Note &note) {
             return pluck(note, {.ring = 0.9,
                                 .bright = 0.1,
                                 .pick = 0.16,
                                 .softness = 0.09,
                                 .knock = 0.3,
                                 .damp = 0.09,
                                 .body = {{100, 2, 3}, {230, 2, 5}, {760, 1.5, 5}}});
         },
     .strings = {"E2"},
     .room = 0.08},
    {.name = "pizzicato",
     .play =
         [](const Note &note) {
             return pluck(note, {.ring = 0.8,
                                 .bright = 0.15,
                                 .pick = 0.3,
                                 .softness = 0.05,
                                 .knock = 0.2,
                                 .body = {{280, 3, 5}, {460, 3, 5}, {1000, 2, 3}}});
         },
     .strings = {"G3", "D4", "A4"},
     .room = 0.35},
};

const Instrument bars[] = {
    {.name = "marimba",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{1, 1, 1.6}, {3.98, 0.4, 0.3}, {9.6, 0.15, 0.1}},
                                  .hard = 0.5,
                                  .tap = 0.22,
                                  .tapPitch = 1300});
         }},
    {.name = "xylophone",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{1, 1, 0.55}, {3, 0.5, 0.3}, {6.1, 0.35, 0.14}},
                                  .hard = 0.7,
                                  .tap = 0.3,
                                  .tapPitch = 3000});
         }},
    {.name = "musicbox",
     .play =
         [](const Note &note) {
             return strike(note,
                           {.modes = {{1, 1, 2.4}, {2.01, 0.12, 1.4}, {6.27, 0.3, 0.5}, {17.5, 0.1, 0.1}},
                            .hard = 0.65,
                            .tap = 0.12,
                            .tapPitch = 5000,
                            .beat = 0.7});
         },
     .room = 0.4},
    {.name = "kalimba",
     .play =
         [](const Note &note) {
             return strike(
                 note, {.modes = {{1, 1, 1.5}, {5.8, 0.25, 0.2}}, .hard = 0.6, .tap = 0.3, .tapPitch = 700});
         }},
    {.name = "glockenspiel",
     .play =
         [](const Note &note) {
             return strike(note,
                           {.modes = {{1, 1, 3.2}, {2.756, 0.45, 1.6}, {5.404, 0.3, 0.7}, {8.93, 0.15, 0.3}},
                            .hard = 0.65,
                            .tap = 0.08,
                            .tapPitch = 6000});
         },
     .room = 0.45},
    {.name = "triangle",
     .play =
         [](const Note &note) {
             return strike(
                 note, {.modes = {{1, 0.5, 5}, {1.71, 0.8, 6}, {2.43, 1, 5}, {3.3, 0.7, 4}, {4.4, 0.4, 3}},
                        .hard = 0.7,
                        .tap = 0.05,
                        .tapPitch = 7000,
                        .beat = 3});
         },
     .pitch = 2600,
     .room = 0.4},
    {.name = "shipsbell",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{0.5, 0.35, 5},
                                            {1, 0.8, 4.5},
                                            {1.19, 0.45, 3.5},
                                            {1.5, 0.2, 2.5},
                                            {2, 1, 3.5},
                                            {2.66, 0.4, 2},
                                            {3.01, 0.45, 1.5},
                                            {4.16, 0.4, 1},
                                            {5.43, 0.3, 0.6}},
                                  .hard = 0.7,
                                  .tap = 0.1,
                                  .tapPitch = 4000,
                                  .beat = 1.6});
         },
     .room = 0.4},
    {.name = "gong",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{1, 1, 4},
                                            {1.48, 0.7, 3.4},
                                            {1.94, 0.8, 3},
                                            {2.41, 0.6, 2.6},
                                            {3.17, 0.6, 2.2},
                                            {3.9, 0.5, 1.8},
                                            {5.2, 0.4, 1.4},
                                            {6.7, 0.35, 1.1},
                                            {8.6, 0.3, 0.8}},
                                  .hard = 0.6,
                                  .tap = 0.1,
                                  .tapPitch = 500,
                                  .beat = 2.3,
                                  .bloom = 0.05});
         },
     .pitch = 130,
     .room = 0.4},
    {.name = "coin",
     .play =
         [](const Note &note) {
             return strike(
                 note,
                 {.modes = {{1, 0.7, 1.4}, {1.43, 1, 2.4}, {2.1, 0.7, 1.6}, {2.77, 0.5, 1}, {3.6, 0.3, 0.6}},
                  .hard = 0.7,
                  .tap = 0.1,
                  .tapPitch = 7000,
                  .beat = 5});
         },
     .pitch = 2900,
     .room = 0.35},
    {.name = "cup",
     .play =
         [](const Note &note) {
             return strike(note,
                           {.modes = {{1, 1, 1.1}, {2.32, 0.8, 0.9}, {4.25, 0.5, 0.6}, {6.63, 0.35, 0.4}},
                            .hard = 0.6,
                            .tap = 0.4,
                            .tapPitch = 1500,
                            .beat = 4});
         },
     .pitch = 900,
     .room = 0.35},
    {.name = "woodblock",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{1, 1, 0.14}, {1.57, 0.5, 0.1}, {2.9, 0.3, 0.05}},
                                  .hard = 0.6,
                                  .tap = 0.35,
                                  .tapPitch = 1800});
         },
     .pitch = 880},
    {.name = "claves",
     .play =
         [](const Note &note) {
             return strike(
                 note, {.modes = {{1, 1, 0.2}, {2.7, 0.2, 0.06}}, .hard = 0.7, .tap = 0.2, .tapPitch = 4000});
         },
     .pitch = 2300},
    {.name = "castanets",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{1, 1, 0.07}, {1.83, 0.8, 0.05}, {3.1, 0.4, 0.03}},
                                  .hard = 0.7,
                                  .tap = 0.8,
                                  .tapPitch = 2600});
         },
     .pitch = 1450},
    {.name = "tick",
     .play =
         [](const Note &note) {
             return strike(note, {.modes = {{1, 1, 0.1}, {2.4, 0.7, 0.16}, {3.9, 0.5, 0.1}},
                                  .hard = 0.8,
                                  .tap = 0.7,
                                  .tapPitch = 5000});
         },
     .pitch = 1900},
};

const Instrument winds[] = {
    {.name = "accordion",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 1,
                                .duller = 1.5,
                                .attack = 0.03,
                                .release = 0.05,
                                .tremolo = 0.04,
                                .chorus = {-8, 10},
                                .breath = 0.01,
                                .formant = 1200,
                                .formantLift = 4});
         },
     .strings = {"G3", "C4", "E4"}},
    {.name = "trumpet",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 0.7,
                                .duller = 2,
                                .attack = 0.028,
                                .release = 0.05,
                                .vibrato = 8,
                                .scoop = 50,
                                .chorus = {5},
                                .breath = 0.015,
                                .formant = 1250,
                                .formantLift = 5});
         },
     .strings = {"G4", "C5", "E5"},
     .room = 0.35},
    {.name = "trombone",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 0.85,
                                .duller = 2.1,
                                .attack = 0.04,
                                .release = 0.06,
                                .vibrato = 9,
                                .scoop = 50,
                                .chorus = {-4},
                                .breath = 0.015,
                                .formant = 640,
                                .formantLift = 5});
         },
     .strings = {"C3", "G3", "E4"},
     .room = 0.35},
    {.name = "horn",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 1.1,
                                .duller = 2.3,
                                .attack = 0.05,
                                .release = 0.09,
                                .vibrato = 5,
                                .scoop = 35,
                                .chorus = {6, -6},
                                .formant = 480,
                                .formantLift = 5});
         },
     .strings = {"G3", "C4", "E4"},
     .room = 0.5},
    {.name = "tuba",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 1.05,
                                .duller = 1.9,
                                .attack = 0.03,
                                .release = 0.06,
                                .scoop = 30,
                                .breath = 0.02,
                                .formant = 330,
                                .formantLift = 5});
         },
     .strings = {"F2"},
     .room = 0.15},
    {.name = "flute",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 2.4,
                                .duller = 3.2,
                                .attack = 0.035,
                                .release = 0.07,
                                .vibrato = 9,
                                .tremolo = 0.1,
                                .breath = 0.1});
         },
     .strings = {"C5", "E5", "G5"},
     .room = 0.45},
    {.name = "whistle",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 2.2,
                                .duller = 3,
                                .attack = 0.014,
                                .release = 0.04,
                                .vibrato = 11,
                                .tremolo = 0.08,
                                .scoop = 40,
                                .breath = 0.14});
         },
     .strings = {"C5", "E5", "G5"},
     .room = 0.4},
    {.name = "peawhistle",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 2.2,
                                .duller = 2.6,
                                .attack = 0.01,
                                .release = 0.03,
                                .vibrato = 90,
                                .tremolo = 0.5,
                                .wobble = 33,
                                .settle = -1,
                                .chorus = {180},
                                .breath = 0.3});
         },
     .pitch = 2300,
     .room = 0.3},
    {.name = "shipshorn",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 0.9,
                                .duller = 1.6,
                                .attack = 0.06,
                                .release = 0.15,
                                .tremolo = 0.03,
                                .scoop = 80,
                                .chorus = {9, 702, 1207},
                                .breath = 0.04,
                                .formant = 420,
                                .formantLift = 5});
         },
     .pitch = 175,
     .room = 0.5},
    {.name = "steam",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 2.2,
                                .duller = 3,
                                .attack = 0.03,
                                .release = 0.08,
                                .scoop = 150,
                                .chorus = {386, 702},
                                .breath = 0.35});
         },
     .pitch = 784,
     .room = 0.4},
    {.name = "kazoo",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 0.75,
                                .duller = 1.2,
                                .odd = 0.5,
                                .attack = 0.012,
                                .release = 0.04,
                                .tremolo = 0.25,
                                .wobble = 27,
                                .settle = -1,
                                .formant = 520,
                                .formantLift = 6});
         },
     .pitch = 130},
    {.name = "whale",
     .play =
         [](const Note &note) {
             return blow(note, {.dull = 1.7,
                                .duller = 2.6,
                                .attack = 0.09,
                                .release = 0.2,
                                .vibrato = 40,
                                .tremolo = 0.15,
                                .wobble = 4.6,
                                .settle = 0,
                                .chorus = {9},
                                .breath = 0.05,
                                .formant = 700,
                                .formantLift = 7});
         },
     .pitch = 300,
     .room = 0.7},
};

const Instrument drums[] = {
    {.name = "kick",
     .play =
         [](const Note &note) { return hit(note, {.drop = 2.6, .ring = 0.28, .over = 0.1, .stick = 0.25}); },
     .pitch = 62,
     .room = 0.05},
    {.name = "tom",
     .play =
         [](const Note &note) { return hit(note, {.drop = 1.35, .ring = 0.45, .over = 0.35, .stick = 0.2}); },
     .pitch = 130},
    {.name = "conga",
     .play =
         [](const Note &note) { return hit(note, {.drop = 1.12, .ring = 0.3, .over = 0.45, .stick = 0.4}); },
     .pitch = 230},
    {.name = "slap",
     .play =
         [](const Note &note) { return hit(note, {.drop = 1.3, .ring = 0.09, .over = 0.8, .stick = 1.2}); },
     .pitch = 420},
    {.name = "timpani",
     .play =
         [](const Note &note) { return hit(note, {.drop = 1.04, .ring = 1.3, .over = 0.5, .stick = 0.12}); },
     .pitch = 98,
     .room = 0.4},
    {.name = "snare",
     .play =
         [](const Note &note) {
             return hit(note, {.drop = 1.4, .ring = 0.13, .over = 0.4, .stick = 0.5, .snares = 0.8});
         },
     .pitch = 195,
     .room = 0.2},
    {.name = "thump",
     .play =
         [](const Note &note) { return hit(note, {.drop = 1.8, .ring = 0.14, .over = 0.3, .stick = 0.6}); },
     .pitch = 95},
    {.name = "shaker",
     .play = [](const Note &note) { return rustle(note, {.attack = 0.018, .ring = 0.09, .above = 0.25}); },
     .pitch = 5600,
     .room = 0.12},
    {.name = "hat",
     .play = [](const Note &note) { return rustle(note, {.ring = 0.07, .above = 0.5, .metal = 0.6}); },
     .pitch = 8200,
     .room = 0.1},
    {.name = "brush",
     .play = [](const Note &note) { return rustle(note, {.attack = 0.012, .ring = 0.16, .above = 0.2}); },
     .pitch = 3300,
     .room = 0.2},
    {.name = "cymbal",
     .play = [](const Note &note) { return rustle(note, {.ring = 1.9, .above = 0.7, .metal = 0.5}); },
     .pitch = 5600,
     .room = 0.3},
    {.name = "tambourine",
     .play =
         [](const Note &note) {
             return rustle(note, {.ring = 0.17, .above = 0.5, .metal = 0.7, .claps = 3});
         },
     .pitch = 7600,
     .room = 0.2},
    {.name = "clap",
     .play = [](const Note &note) { return rustle(note, {.sharpness = 1.3, .ring = 0.13, .claps = 4}); },
     .pitch = 1250,
     .room = 0.35},
    {.name = "snap",
     .play =
         [](const Note &note) {
             return rustle(note, {.sharpness = 3.5, .ring = 0.07, .above = 0.06, .claps = 2});
         },
     .pitch = 2100,
     .room = 0.45},
};

const Instrument noises[] = {
    {.name = "whoosh",
     .play = [](const Note &note) { return rustle(note, {.sharpness = 1.4, .ring = 0}); },
     .pitch = 1200},
    {.name = "puff",
     .play = [](const Note &note) { return rustle(note, {.sharpness = 0.8, .attack = 0.008, .ring = 0.32}); },
     .pitch = 600},
    {.name = "splash",
     .play =
         [](const Note &note) {
             return rustle(note, {.sharpness = 0.5, .attack = 0.015, .ring = 0.7, .above = 0.25, .claps = 4});
         },
     .pitch = 1500,
     .room = 0.4},
    {.name = "paper",
     .play = [](const Note &note) { return rustle(note, {.sharpness = 0.6, .ring = 0, .above = 0.3}); },
     .pitch = 3500,
     .room = 0.15},
    {.name = "crackle",
     .play =
         [](const Note &note) { return rustle(note, {.sharpness = 1.5, .attack = 0.0005, .ring = 0.02}); },
     .pitch = 2600},
    {.name = "bubble", .play = bubble, .pitch = 620},
    {.name = "creak", .play = creak, .pitch = 60},
    {.name = "waves", .play = swell, .pitch = 1000, .room = 0.1},
};

} // namespace

const Instrument *findInstrument(std::string_view name) {
    const auto find = [&](const auto &family) -> const Instrument * {
        const auto found = std::ranges::find(family, name, &Instrument::name);
        return found == std::end(family) ? nullptr : found;
    };
    for (const Instrument *found : {find(strings), find(bars), find(winds), find(drums), find(noises)})
        if (found)
            return found;
    return nullptr;
}

} // namespace synth
