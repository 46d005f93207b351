/*
 * Lets a child process crash on purpose and checks from outside that it left a report and still
 * died of the signal.
 */
#include "core/CrashReport.h"
#include "tests/files/Child.h"

#include <gtest/gtest.h>

#include <csignal>
#include <filesystem>
#include <fstream>

TEST(Crash, LeavesATextAndTakesItsCourse) {
    const std::filesystem::path folder = testing::TempDir() + "crash" + std::to_string(getpid());
    const pid_t child = inChild([&] {
        std::signal(SIGSEGV, SIG_DFL);
        reportCrashesTo(folder);
        // Should the signal not kill the child, inChild() ends it with status 0 and WIFSIGNALED
        // fails.
        raise(SIGSEGV);
    });
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGSEGV);
    std::string first, second;
    for (const auto &entry : std::filesystem::directory_iterator(folder)) {
        std::ifstream text(entry.path());
        std::getline(text, first);
        std::getline(text, second);
    }
    EXPECT_EQ(first, "signal 11");
    EXPECT_NE(second.find("test_files"), std::string::npos) << second;
    std::filesystem::remove_all(folder);
}
