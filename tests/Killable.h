// The development server as a program of its own, at the same port each time, which can be killed at any
// moment.
#pragma once

#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <gtest/gtest.h>
#include <httplib.h>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

class Killable {
public:
    Killable(const std::filesystem::path &data, std::string key)
        : mData(data)
        , mKey(std::move(key)) {
        start();
    }
    ~Killable() { kill(); }

    std::string address() const { return "http://127.0.0.1:" + std::to_string(mPort) + "/"; }
    // SIGKILL can't be caught, so the server gets no chance to save or tidy up. waitpid returns
    // once it has ended, which leaves no zombie behind.
    void kill() {
        if (mProcess > 0) {
            ::kill(mProcess, SIGKILL);
            waitpid(mProcess, nullptr, 0);
        }
        // Zero means no process: a second kill() then does nothing, and start() may spawn again.
        mProcess = 0;
    }
    void start() {
        if (mProcess > 0)
            return;
        const std::string port = std::to_string(mPort), data = mData;
        const char *words[] = {DEVSERVER_PROGRAM, "--port",     port.c_str(), "--key", mKey.c_str(),
                               "--data",          data.c_str(), "--no-paint", nullptr};
        posix_spawn_file_actions_t quiet;
        posix_spawn_file_actions_init(&quiet);
        for (const int output : {1, 2})
            posix_spawn_file_actions_addopen(&quiet, output, "/dev/null", O_WRONLY, 0);
        ASSERT_EQ(posix_spawn(&mProcess, words[0], &quiet, nullptr, const_cast<char **>(words), environ), 0);
        posix_spawn_file_actions_destroy(&quiet);
        httplib::Client client("127.0.0.1", mPort);
        // Waits until the server answers at all, whatever the status, for up to 500 pauses of 10
        // ms.
        for (int i = 0; i < 500 && !client.Get("/test"); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }

private:
    std::filesystem::path mData;
    std::string mKey;
    // Constant, so address() stays true after a restart. Process 45000 gets 20000 + 9000 = 29000,
    // and the highest possible port is 31999.
    const int mPort = 20000 + getpid() % 12000; // below those that connections take
    pid_t mProcess = 0;
};
