/*
 * Listens to the finished sound files and checks the synthesizer that makes sounds. The first test
 * takes names and lengths from the list in the assets folder, unpacks each file from the package
 * folder and measures length, peak and loudness, once more as a phone would play it. The others
 * need no files: one reads short scores and spells the notes out as text, one records a loop twice
 * from different starting points and compares the two.
 */
#include "assets/painter/Sounds.h"
#include "tests/Folders.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>
#include <vorbis/vorbisfile.h>

namespace {

// A file that can't be opened gives an empty recording, which then fails the check of its length.
// Two channels are expected.
synth::Recording unpack(const std::string &file) {
    synth::Recording recording;
    OggVorbis_File vorbis;
    if (ov_fopen(file.c_str(), &vorbis) != 0)
        return recording;
    float **channels;
    int stream;
    // The count is per channel; zero at the end and a negative number on an error both stop the
    // loop, so a damaged file comes out too short. The samples are copied at once, as the buffers
    // belong to the library.
    for (long count; (count = ov_read_float(&vorbis, &channels, 4096, &stream)) > 0;) {
        recording.left.insert(recording.left.end(), channels[0], channels[0] + count);
        recording.right.insert(recording.right.end(), channels[1], channels[1] + count);
    }
    ov_clear(&vorbis);
    return recording;
}

// What a phone's speaker plays of it.
synth::Recording onPhone(synth::Recording sound) {
    // Each side goes twice through the filter's high output, which weakens the low notes more than
    // one pass would. Every pass starts with a fresh filter, so nothing is carried over from the
    // pass or side before.
    for (synth::Tone *side : {&sound.left, &sound.right})
        for (int round = 0; round < 2; ++round) {
            synth::Filter speaker;
            for (float &sample : *side) {
                speaker.feed(sample, 500);
                sample = speaker.high;
            }
        }
    return sound;
}

} // namespace

TEST(Sounds, EverySoundOfTheListIsThereAndAsLoudAsItShallBe) {
    std::ifstream list(assetsFolder + "/list.tsv");
    int sounds = 0;
    for (std::string row; std::getline(list, row);) {
        std::istringstream in(row);
        std::string kind, name;
        double seconds = 0;
        in >> kind >> name >> seconds;
        if (kind != "sound" && kind != "music")
            continue;
        SCOPED_TRACE(name);
        ++sounds;
        const synth::Recording sound = unpack(packageFolder + "/" + name);
        // Allows a hundredth of a second and two percent: a sound of 5 seconds may be off by 0.11.
        EXPECT_NEAR(double(sound.size()) / synth::rate, seconds, 0.01 + seconds / 50);

        float peak = 0;
        for (const synth::Tone *side : {&sound.left, &sound.right})
            for (const float sample : *side)
                peak = std::max(peak, std::abs(sample));
        EXPECT_LT(peak, 0.99f);
        // Adding 24 makes -24 the zero mark. Music must stay within half a step of it, effects
        // between 1.5 and 11 above, and on the phone at most 5 may be lost.
        const double window = kind == "music" ? 0 : 0.1, loud = synth::loudness(sound, window) + 24;
        // Effects lie over the music, fanfares by ten decibels.
        EXPECT_GT(loud, kind == "music" ? -0.5 : 1.5);
        EXPECT_LT(loud, kind == "music" ? 0.5 : 11);
        EXPECT_GT(synth::loudness(onPhone(sound), window) + 24, loud - 5);
    }
    // Without this, a list that is empty or can't be read would pass with nothing checked.
    EXPECT_GT(sounds, 80);
}

// What a line of music makes its instrument play: seconds, pitch and length, in a bar of four seconds.
TEST(Sounds, ScoresAreReadAsWritten) {
    // Signs share their bar evenly, so four get one second each, and a comma splits such a share:
    // C4,E4 lasts 0.5 and 0.5. A dash lengthens the note before it, even over the bar line, which
    // makes C4 | - five seconds long; a dot is silence. A line with a single bar is played again
    // in the second. Plain numbers count within the chord, where 1 is the bass: B under G7/B.
    const struct {
        const char *line, *played; // nullptr: refused
    } cases[] = {
        {"harp C4 . E4 G4 | .", "0 C4 1, 2 E4 1, 3 G4 1"},
        {"harp C4 - E4 - | .", "0 C4 2, 2 E4 2"},
        {"harp C4 | - . G3 -", "0 C4 5, 6 G3 2"},
        {"harp C4,E4 G4 . . | .", "0 C4 0.5, 0.5 E4 0.5, 1 G4 1"},
        {"harp Bb3+F#4", "0 A#3 4, 0 F#4 4, 4 A#3 4, 4 F#4 4"},
        {"harp 1 3 5 8 | 1 3 5 7", "0 A4 1, 1 C5 1, 2 E5 1, 3 A5 1, 4 B4 1, 5 B4 1, 6 D5 1, 7 F5 1"},
        {"harp X | .", "0 C4 4, 0 E4 4, 0 A4 4"},
        {"ukulele . | D", "4 G4 4, 4 D4 4, 4 F4 4, 4 B4 4"},
        {"harp C4 D4 E4 F4 G4", nullptr},
        {"harp H4", nullptr},
        {"harp lout=1 C4", nullptr},
        {"violin C4", nullptr},
    };
    const char *names[] = {"C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"};
    for (const auto &[line, expected] : cases) {
        const std::string instrument = std::string(line).substr(0, std::string(line).find(' '));
        const std::string recipe = "test 8 loops\norder A\nband\n    " + instrument + " " + instrument +
                                   "\nA\n    chords Am | G7/B\n    " + line + "\n";
        std::string played;
        try {
            for (const synth::Played &note : synth::readMusic(recipe).notes) {
                // Counts half tones with 69 for 440 Hz: 69 % 12 is 9, an A, and 69 / 12 - 1 is 4,
                // hence A4. Rounding absorbs a slight detuning.
                const int steps = int(std::lround(69 + 12 * std::log2(note.note.pitch / 440)));
                std::ostringstream text;
                text << std::round(note.at * 10) / 10 << ' ' << names[steps % 12] << steps / 12 - 1 << ' '
                     << std::round(note.note.seconds * 10) / 10;
                played += (played.empty() ? "" : ", ") + text.str();
            }
        } catch (const std::runtime_error &) {
            EXPECT_EQ(expected, nullptr) << line;
            continue;
        }
        // A line that should be refused but was read ends here too, and fails, since a null
        // pointer never equals a text.
        EXPECT_STREQ(played.c_str(), expected);
    }
}

// In a loop no place is special: begun half a round later, it is the same recording turned by half a round.
TEST(Sounds, LoopsHaveNoSeam) {
    synth::Piece piece = synth::readMusic(R"(
round  4  loops room=1
order  A
band
    tune   accordion
    strum  ukulele    side=-0.5
    bass   bass
    drum   cymbal     loud=0.4
A
    chords C | G7
    tune   E5 - G5 - | F5 - - D5
    strum  D u D u
    bass   1 . 5 . | 1 . 5 5
    drum   . | . . . X
)");
    const synth::Recording early = painter::record(piece);
    // Notes of the second half now begin after the round's end: one at 3 seconds moves to 5 and
    // must sound at 1. The early recording has to be made before this, as the piece itself is
    // changed.
    for (synth::Played &note : piece.notes)
        note.at += 2;
    const synth::Recording late = painter::record(piece);

    const size_t size = early.size();
    ASSERT_EQ(size, size_t(4 * synth::rate));
    float apart = 0;
    // Sample i of the early recording belongs to the one half a round later, counted on from the
    // start when it passes the end.
    for (size_t i = 0; i < size; ++i)
        apart = std::max(apart, std::abs(early.left[i] - late.left[(i + size / 2) % size]));
    EXPECT_LT(apart, 0.01f);
}
