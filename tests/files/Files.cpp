/*
 * Checks that a file written by files::write() is whole, old or new, when the writer is killed,
 * the disk is full or two processes write at once, and that nothing else is left beside it.
 * Further tests cover the order in which folders are searched and which names count as plain. The
 * fixture sets the writable folder before a test forks, so parent and child write to the same
 * place.
 */
#include "engine/Files.h"
#include "tests/files/Child.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>
#include <filesystem>

namespace {

class Files : public testing::Test {
protected:
    Files() { files::setWritable(folder); }
    ~Files() override { std::filesystem::remove_all(folder); }

    // Counts whatever lies in the folder, so 1 means the saved file and no remains of an
    // unfinished write.
    size_t entries() const { return size_t(std::distance(std::filesystem::directory_iterator(folder), {})); }

    const std::string folder = testing::TempDir() + "files" + std::to_string(getpid());
};

} // namespace

TEST_F(Files, AreOldOrNewWheneverTheGameIsKilled) {
    // They differ in length and letter, so a cut or mixed file equals neither.
    const std::string old(300000, 'o'), next(500000, 'n');
    for (int i = 0; i < 100; ++i) {
        ASSERT_TRUE(files::write("save", old));
        const pid_t child = inChild([&] { files::write("save", next); });
        // From 0 to 1980 microseconds, to strike at different moments of the write.
        usleep(useconds_t(i * 20));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        const auto found = files::read("save");
        ASSERT_TRUE(found == old || found == next) << found.value_or("").size();
    }
    ASSERT_TRUE(files::write("save", next)); // takes over what the killed ones have left
    EXPECT_EQ(entries(), 1);
}

TEST_F(Files, KeepTheOldOneWhenTheDiskIsFull) {
    ASSERT_TRUE(files::write("save", "old"));
    // Beyond the limit, a write raises this signal, which would end the test. Ignored, it lets the
    // write fail with an error instead.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit is lowered; the hard one stays, so the old value can be set again.
    const rlimit small{5000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    EXPECT_FALSE(files::write("save", std::string(10000, 'n')));
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_EQ(files::read("save"), "old");
    EXPECT_EQ(entries(), 1);
}

TEST_F(Files, FromTwoHandsAtOnceAreOneOrTheOther) {
    const auto writeMany = [](char hand) {
        for (int i = 0; i < 200; ++i)
            files::write("save", std::string(100000, hand));
    };
    const pid_t child = inChild([&] { writeMany('c'); });
    writeMany('p');
    waitpid(child, nullptr, 0);
    const std::string found = files::read("save").value_or("");
    // The first letter tells whose file won, and the others must match it. An empty file fails as
    // well, since its length is wrong.
    EXPECT_EQ(found, std::string(100000, found[0]));
    EXPECT_EQ(entries(), 1);
}

TEST_F(Files, AreSearchedFrontFirst) {
    // Each file contains its own path, so what is read tells where it was found.
    for (const char *place : {"both/name", "second/name", "second/only", "plain"})
        ASSERT_TRUE(files::write(place, place));
    files::setPackage(folder + "/second");
    files::searchFirst(folder + "/both");
    EXPECT_EQ(files::read("name"), "both/name");
    EXPECT_EQ(files::read("only"), "second/only");
    EXPECT_EQ(files::read("plain"), "plain");
    // A folder is not a file, even if the name exists.
    EXPECT_EQ(files::read("second"), std::nullopt);
    EXPECT_EQ(files::read(folder + "/plain"), "plain");
    files::setPackage("");
}

TEST(FileNames, FromOutsideAreOnePlainName) {
    const struct {
        std::string_view name;
        bool plain;
    } cases[] = {
        {"picture.jpg", true},
        {"圖片.webp", true},
        {"a..b", true},
        {"", false},
        {".", false},
        {"..", false},
        {"../save", false},
        {"/etc/passwd", false},
        {"a/b", false},
        {"a\\b", false},
        {".hidden", false},
        {std::string_view("a\0b", 3), false},
        {std::string_view("a\nb"), false},
    };
    for (const auto &c : cases)
        EXPECT_EQ(files::isPlainName(c.name), c.plain) << c.name;
    // Nothing but harmless letters: it is refused for its length alone.
    EXPECT_FALSE(files::isPlainName(std::string(250, 'a')));
}
