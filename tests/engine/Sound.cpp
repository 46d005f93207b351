#include "engine/Sound.h"

#include "engine/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <cmath>
#include <cstdlib>
#include <cstring>
#include <functional>
#include <numbers>
#include <thread>

using namespace std::chrono_literals;

namespace {

constexpr int Rate = 44100;

// What would be heard goes into a file, some twenty times as fast.
struct Recorder : testing::Environment {
    const std::string file = testing::TempDir() + "heard" + std::to_string(getpid());
    void SetUp() override {
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "1", 1);
    }
    void TearDown() override { files::remove(file); }
};
auto *const recorder = static_cast<Recorder *>(testing::AddGlobalTestEnvironment(new Recorder));

// Half a second of one tone, whose end meets its beginning.
std::string tone() {
    const auto number = [](auto value) {
        std::string bytes(sizeof value, '\0');
        std::memcpy(bytes.data(), &value, sizeof value);
        return bytes;
    };
    std::string samples;
    for (int i = 0; i < Rate / 2; ++i)
        samples += number(int16_t(12000 * std::sin(2 * std::numbers::pi * 440 * i / Rate)));
    return "RIFF" + number(uint32_t(36 + samples.size())) + "WAVEfmt " + number(uint32_t(16)) +
           number(uint16_t(1)) + number(uint16_t(1)) + number(uint32_t(Rate)) + number(uint32_t(2 * Rate)) +
           number(uint16_t(2)) + number(uint16_t(16)) + "data" + number(uint32_t(samples.size())) + samples;
}

bool comesTrue(const std::function<bool()> &what) {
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
        return heard.size() > FourRounds + std::min(heard.find_first_not_of('\0'), heard.size());
    }));

    std::vector<int16_t> samples(heard.size() / 2);
    std::memcpy(samples.data(), heard.data(), samples.size() * 2);
    size_t start = 0;
    while (start < samples.size() && samples[start] == 0)
        ++start;
    int roughest = 0;
    for (size_t i = start + 4; i < samples.size(); i += 2)
        roughest = std::max(roughest, std::abs(samples[i] - 2 * samples[i - 2] + samples[i - 4]));
    EXPECT_LT(roughest, 100); // of a smooth tone; a click has thousands

    pauseMusic();
    EXPECT_FALSE(isMusicPlaying());
    resumeMusic();
    EXPECT_TRUE(isMusicPlaying());
    playMusic("tone.mp3", false);
    EXPECT_TRUE(comesTrue([] { return !isMusicPlaying(); }));
    stopMusic();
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
