#include "assets/painter/Sounds.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>
#include <vorbis/vorbisfile.h>

namespace {

synth::Recording unpack(const std::string &file) {
    synth::Recording recording;
    OggVorbis_File vorbis;
    if (ov_fopen(file.c_str(), &vorbis) != 0)
        return recording;
    float **channels;
    int stream;
    for (long count; (count = ov_read_float(&vorbis, &channels, 4096, &stream)) > 0;) {
        recording.left.insert(recording.left.end(), channels[0], channels[0] + count);
        recording.right.insert(recording.right.end(), channels[1], channels[1] + count);
    }
    ov_clear(&vorbis);
    return recording;
}

} // namespace

TEST(Sounds, EverySoundOfTheListIsThereAndAsLoudAsTheOthers) {
    std::ifstream list(std::filesystem::path(__FILE__).parent_path() / "../../assets/list.tsv");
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
        const synth::Recording sound = unpack(GAME_PACKAGE_FOLDER "/" + name);
        EXPECT_NEAR(double(sound.size()) / synth::rate, seconds, 0.01 + seconds / 50);

        float peak = 0;
        for (const synth::Tone *side : {&sound.left, &sound.right})
            for (const float sample : *side)
                peak = std::max(peak, std::abs(sample));
        EXPECT_LT(peak, 0.99f);
        // Short knocks can't be as loud as a fanfare without clipping.
        EXPECT_NEAR(synth::loudness(sound, std::min(seconds, 0.4)), -17, 4);
    }
    EXPECT_GT(sounds, 80);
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
    for (synth::Played &note : piece.notes)
        note.at += 2;
    const synth::Recording late = painter::record(piece);

    const size_t size = early.size();
    ASSERT_EQ(size, size_t(4 * synth::rate));
    float apart = 0;
    for (size_t i = 0; i < size; ++i)
        apart = std::max(apart, std::abs(early.left[i] - late.left[(i + size / 2) % size]));
    EXPECT_LT(apart, 0.01f);
}
