// Does something in a process of its own, which may be killed.
#pragma once

#include <filesystem>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

template <class Function>
pid_t inChild(Function function) {
    // A lock that another thread holds right now would stay locked in the child for ever. So this program's
    // tests start none.
    const std::filesystem::directory_iterator threads("/proc/self/task");
    EXPECT_EQ(std::distance(threads, {}), 1);
    const pid_t child = fork();
    if (child == 0) {
        function();
        _exit(0);
    }
    return child;
}
