/*
 * Checks by the samples themselves that music and effects sound as they should. The tests named
 * Sound use the global player, whose output SDL's disk driver writes into the Recorder's file; the
 * Music test calls mix() itself and needs no device. Both kinds are fed with tone(), a loop
 * without a seam, so that roughness() stays small unless playback adds a click.
 */
#include "engine/Sound.h"

#include "assets/painter/Sounds.h"
#include "engine/Files.h"
#include "engine/Music.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <cmath>
#include <cstdlib>
#include <cstring>
#include <functional>
#include <numbers>
#include <span>
#include <thread>

using namespace std::chrono_literals;

namespace {

constexpr int Rate = 44100;

// What would be heard goes into a file, some twenty times as fast.
struct Recorder : testing::Environment {
    const std::string file = testing::TempDir() + "heard" + std::to_string(getpid());
    void SetUp() override {
        // SDL reads these when it opens the audio device, so they must be set before the first
        // sound. Googletest runs SetUp ahead of the tests.
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "1", 1);
    }
    void TearDown() override { files::remove(file); }
};
// Googletest owns the environment and deletes it, so nothing here does.
auto *const recorder = static_cast<Recorder *>(testing::AddGlobalTestEnvironment(new Recorder));

// Half a second of one tone, whose end meets its beginning.
std::string tone(int hertz = 440) {
    // The half second must hold whole periods for the ends to meet: 440 Hz gives 220 of them, 330
    // Hz gives 165. An odd number of hertz would break off in the middle of one.
    synth::Recording sound(Rate / 2, true);
    for (size_t i = 0; i < sound.size(); ++i)
        sound.left[i] = sound.right[i] =
            float(12000 * std::sin(2 * std::numbers::pi * hertz * double(i) / Rate) / INT16_MAX);
    return painter::packed(sound);
}

// Of a smooth tone it is small; a click has thousands.
int roughness(std::span<const int16_t> samples) {
    int roughest = 0;
    for (size_t i = 4; i < samples.size(); i += 2)
        roughest = std::max(roughest, std::abs(samples[i] - 2 * samples[i - 2] + samples[i - 4]));
    return roughest;
}

bool comesTrue(const std::function<bool()> &what) {
    // Waits ten seconds at most, then asks once more for the answer.
    for (int i = 0; i < 1000 && !what(); ++i)
        std::this_thread::sleep_for(10ms);
    return what();
}

} // namespace

TEST(Sound, LoopsWithoutAGapWhateverItIsCalled) {
    files::setWritable(testing::TempDir());
    ASSERT_TRUE(files::write("tone.mp3", tone()));
    playMusic("tone.mp3");
    EXPECT_TRUE(isMusicPlaying());
    constexpr size_t FourRounds = 4 * Rate / 2 * 2 * sizeof(int16_t); // left and right
    std::string heard;
    ASSERT_TRUE(comesTrue([&] {
        heard = files::read(recorder->file).value_or("");
        // Silence before the tone does not count towards the four rounds. While there is nothing
        // but zeros, npos is cut down to the size and the comparison stays false.
        return heard.size() > FourRounds + std::min(heard.find_first_not_of('\0'), heard.size());
    }));

    std::vector<int16_t> samples(heard.size() / 2);
    std::memcpy(samples.data(), heard.data(), samples.size() * 2);
    size_t start = 0;
    while (start < samples.size() && samples[start] == 0)
        ++start;
    // Measured from the first sound on, since the bend from silence into a tone at full strength
    // is itself rougher than 100.
    EXPECT_LT(roughness(std::span(samples).subspan(start)), 100);

    pauseMusic();
    EXPECT_FALSE(isMusicPlaying());
    resumeMusic();
    EXPECT_TRUE(isMusicPlaying());
    playMusic("tone.mp3", false);
    EXPECT_TRUE(comesTrue([] { return !isMusicPlaying(); }));
    stopMusic();
}

TEST(Music, ComesAndGoesWithoutAStep) {
    const std::string one = testing::TempDir() + "one", other = testing::TempDir() + "other";
    ASSERT_TRUE(files::write(one, tone()) && files::write(other, tone(330)));
    const auto listen = [](Music &music, double seconds) {
        // Ten milliseconds, 441 frames, are mixed at a time, as a device would ask for them. The
        // vector has two samples per frame.
        constexpr int Some = Rate / 100;
        std::vector<int16_t> heard(size_t(seconds * 100) * Some * 2);
        for (size_t at = 0; at < heard.size(); at += 2 * Some)
            music.mix(&heard[at], Some);
        return heard;
    };
    constexpr int Full = 12000;
    const struct {
        const char *what;
        std::function<void(Music &)> happens;
        // The peak expected a second after the event; 0 also means that isPlaying() must be false
        // at once.
        int loudAfter;
    } cases[] = {
        {"nothing", [](Music &) {}, Full},
        {"stops", [](Music &music) { music.stop(); }, 0},
        {"is held", [](Music &music) { music.hold(true); }, 0},
        {"another piece", [&](Music &music) { music.play(other, true); }, Full},
        {"the same piece again", [&](Music &music) { music.stop(), music.play(one, true); }, Full},
        {"steps back", [](Music &music) { music.sink(9); }, Full * 35 / 100},
        {"stepped back", [](Music &music) { music.sink(0.4); }, Full},
    };
    for (const auto &c : cases) {
        SCOPED_TRACE(c.what);
        Music music;
        ASSERT_TRUE(music.play(one, true));
        std::vector<int16_t> heard = listen(music, 0.71);
        EXPECT_EQ(heard[0], 0);
        c.happens(music);
        EXPECT_EQ(music.isPlaying(), c.loudAfter > 0);
        // Both stretches are joined before they are measured, so a click at the moment of the
        // change counts too.
        std::ranges::copy(listen(music, 1), std::back_inserter(heard));
        EXPECT_LT(roughness(heard), 100);
        EXPECT_NEAR(*std::max_element(heard.end() - 2000, heard.end()), c.loudAfter, 150);
    }

    // Left after half of it, it goes on there.
    Music music;
    music.play(one, false);
    listen(music, 0.1);
    music.stop();
    listen(music, 0.35);
    music.play(one, false);
    // Begun anew, the half-second piece would still play after 0.3 s. That it is over between 0.2
    // and 0.3 s shows that it went on from a later place.
    listen(music, 0.2);
    EXPECT_TRUE(music.isPlaying());
    listen(music, 0.1);
    EXPECT_FALSE(music.isPlaying());
    EXPECT_FALSE(music.play(testing::TempDir() + "missing", true));
    files::remove(one);
    files::remove(other);
}

TEST(Sound, EffectsHaveNumbersToStopThemBy) {
    ASSERT_TRUE(files::write("tone.mp3", tone()) && files::write("noise.mp3", "no sound at all"));
    preloadSound("tone.mp3");
    const int first = playSound("tone.mp3", true), second = playSound("tone.mp3", true);
    EXPECT_TRUE(first && second && first != second);
    stopSound(first);
    stopSound(first);
    stopSound(0);
    unloadSound("tone.mp3"); // while it is heard
    // These loop and so keep their channels; a hundred are more than there are.
    for (int i = 0; i < 100; ++i)
        playSound("tone.mp3", true);
    EXPECT_EQ(playSound("tone.mp3"), 0); // all channels are taken
    stopSounds();
    EXPECT_NE(playSound("tone.mp3"), 0);
    EXPECT_EQ(playSound("noise.mp3"), 0);
    EXPECT_EQ(playSound("missing.mp3"), 0);
    stopSounds();
    files::remove("tone.mp3");
    files::remove("noise.mp3");
}
