#include "core/ClsSharedPreferences.h"
#include "core/Restart.h"
#include "engine/Files.h"
#include "tests/files/Child.h"

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/resource.h>

#include <csignal>
#include <cstring>
#include <filesystem>
#include <fstream>

namespace {

class SaveFile : public testing::Test {
protected:
    SaveFile() {
        files::setWritable(folder);
        forgetSharedState();
    }
    ~SaveFile() override { std::filesystem::remove_all(folder); }

    ClsSharedPreferences &saved() { return ClsSharedPreferences::get(); }
    ClsSharedPreferences &loadAgain() {
        forgetSharedState();
        saved().loadGameData();
        return saved();
    }

    // In memory if that can be had: there is no disk to wait for, and more is under way when the game is
    // killed.
    const std::string folder = (std::filesystem::exists("/dev/shm") ? "/dev/shm/" : testing::TempDir()) +
                               "save" + std::to_string(getpid()) + "/";
    const std::string file = folder + "zezozadiriru.db";
};

} // namespace

TEST_F(SaveFile, StaysWholeWheneverTheGameIsKilled) {
    // The child counts on in three far corners of the file and says how far it is sure to have come.
    auto *const sure = static_cast<std::atomic<int> *>(
        mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    *sure = 0;
    saved().loadGameData();
    for (int i = 0; i < 100; ++i) {
        const int before = *sure;
        const pid_t child = inChild([&] {
            for (int number = *sure + 1;; ++number) {
                saved().setGameUseActiveItem(0, number);
                saved().setVideoDisplayTime(number);
                saved().setPlayCntHidden(number);
                saved().saveGameData();
                *sure = number;
            }
        });
        while (*sure == before) // a busy machine may take long to begin
            usleep(100);
        usleep(useconds_t(i * 37));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        const int number = loadAgain().getPlayCntHidden();
        ASSERT_GE(number, *sure);
        ASSERT_LE(number, *sure + 1);
        ASSERT_EQ(number, saved().getGameUseActiveItem(0));
        ASSERT_EQ(number, saved().getVideoDisplayTime());
        ASSERT_EQ(std::filesystem::file_size(file), 8192u);
        *sure = number;
    }
    munmap(sure, sizeof *sure);
}

TEST_F(SaveFile, StaysAsItWasOnAFullDisk) {
    saved().loadGameData();
    saved().setGamePlayIdx(1'234'567'890'123);
    saved().saveGameData();
    const pid_t child = inChild([&] {
        signal(SIGXFSZ, SIG_IGN);
        const rlimit half{4096, 4096};
        setrlimit(RLIMIT_FSIZE, &half);
        saved().setGamePlayIdx(2);
        saved().saveGameData();
    });
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_EQ(status, 0);
    EXPECT_EQ(loadAgain().getGamePlayIdx(), 1'234'567'890'123);
}

TEST_F(SaveFile, BeginsAnewWhereThereIsNothing) {
    for (const bool empty : {false, true}) {
        std::filesystem::remove(file);
        if (empty)
            std::ofstream{file};
        loadAgain();

        // Slot by slot, as other builds read it.
        const std::string bytes = files::read(file).value_or("");
        ASSERT_EQ(bytes.size(), 8192u);
        for (int slot = 0; slot < 1024; ++slot) {
            int64_t value = 0;
            std::memcpy(&value, &bytes[size_t(slot) * 8], 8);
            const bool one = slot <= 3 || (slot >= 5 && slot <= 39) || slot == 47 || slot == 58;
            EXPECT_EQ(value, one ? 1 : slot == 46 || slot == 64 ? -1 : slot == 59 ? -999 : 0) << slot;
        }
    }
}

TEST_F(SaveFile, KeepsWhatIsSaved) {
    saved().loadGameData();
    saved().setGameNewFlag(33, 7); // two ranges of slots, two names
    saved().setGameNewFlag2(12, 8);
    saved().setAdView(4, -5);
    saved().setAdView(5, 9); // there is no sixth: its neighbour stays
    saved().setRubyBounsBoxTime(-(int64_t(1) << 40));
    saved().saveGameData();
    loadAgain();
    EXPECT_EQ(saved().getGameNewFlag2(33), 7);
    EXPECT_EQ(saved().getGameNewFlag(12), 8);
    EXPECT_EQ(saved().getAdView(4), -5);
    EXPECT_EQ(saved().getGameNewFlag(0), 1);
    EXPECT_EQ(saved().getRubyBounsBoxTime(), -(int64_t(1) << 40));

    std::filesystem::resize_file(file, 80); // what is cut off reads as 0
    loadAgain();
    EXPECT_EQ(saved().getAdView(4), -5);
    EXPECT_EQ(saved().getGameNewFlag(12), 0);
}
