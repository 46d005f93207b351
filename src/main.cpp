// The game on a desktop.

#include "devserver/DevServer.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "host/Activity.h"
#include "host/Settings.h"
#include "host/Window.h"
#include "lab/Commands.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <malloc.h>
#include <span>
#include <spawn.h>
#include <stdexcept>
#include <thread>
#include <unistd.h>

namespace {

// The robot begins with a new player each time, and so do a room, a picture and who asks for one: one seed,
// one run.
class NewFolder {
public:
    NewFolder()
        : path(std::filesystem::temp_directory_path() / ("dahai-server-" + std::to_string(getpid()))) {}
    ~NewFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    const std::filesystem::path path;
};

// SIGTERM and Ctrl-C end all at once, whatever it is doing: what it keeps is whole at any moment. To be
// called before there are other threads, which leave these signals to this one.
void endOnSignal(const std::filesystem::path &leftover) {
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    std::thread([ends, leftover] {
        int signal = 0;
        sigwait(&ends, &signal);
        // It may hold thousands of files, and others still write there.
        char remove[] = "rm", all[] = "-rf";
        std::string folder = leftover.string();
        char *const words[] = {remove, all, folder.data(), nullptr};
        posix_spawnp(nullptr, remove, nullptr, nullptr, words, environ);
        _exit(128 + signal);
    }).detach();
}

// Where no other address is given the game plays against a server of its own.
std::unique_ptr<DevServer> ownServer(const Settings &settings, const std::filesystem::path &folder,
                                     bool sketches, std::string &fault) {
    if (!settings.game.server.empty())
        return nullptr;
    try {
        auto server = startDevServer({.data = folder,
                                      .key = settings.game.RequestCipherKey,
                                      .stage = settings.stage,
                                      .sketches = sketches,
                                      .clock = wallClock});
        gameSettings().server = server->address();
        for (std::string *page : {&gameSettings().messengerTerms, &gameSettings().gameTerms})
            if (page->empty())
                *page = server->address() + (page == &gameSettings().gameTerms ? "terms" : "terms-messenger");
        return server;
    } catch (const std::runtime_error &told) {
        fault = told.what();
        std::fprintf(stderr, "no server: %s\n", told.what());
        return nullptr;
    }
}

} // namespace

int main(int count, char **words) {
    // Pictures come and go with the scenes. By itself the C library keeps such large pieces once it has seen
    // one freed, for each thread apart, and the game grows to twice its size.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_ARENA_MAX, 2);

    std::vector<std::string> arguments(words + 1, words + count);
    if (std::ranges::count(arguments, "--help")) {
        std::printf("%s\n%s", settingsHelp, labHelp().c_str());
        return 0;
    }
    Settings settings = takeSettings(arguments);
    LabOrder order = takeLabOrder(arguments);
    if (!arguments.empty()) {
        std::fprintf(stderr, "%s is not understood, or lacks its value; see --help\n", arguments[0].c_str());
        return 2;
    }

    // Most robots begin as players who have come far, one before a trap: the game is wider there.
    if (const int seed = std::atoi(order.robot.c_str());
        !order.robot.empty() && !settings.stage && !settings.newPhone)
        settings.stage = std::array{0, 25, 125, 400}[size_t(seed) % 4];
    gameSettings() = settings.game;
    const NewFolder newFolder;
    endOnSignal(newFolder.path);
    const bool begunAnew =
        !order.robot.empty() || !order.shot.empty() || !order.room.empty() || settings.data.empty();
    const std::filesystem::path folder = begunAnew ? newFolder.path : std::filesystem::path(settings.data);
    const std::unique_ptr<DevServer> server =
        ownServer(settings, folder / "server", settings.stage > 0 || !order.robot.empty(), order.fault);
    if (settings.days) {
        const int64_t later = int64_t(settings.days) * 24 * 3600 * 1000;
        setWallClock([later] {
            return std::chrono::duration_cast<std::chrono::milliseconds>(
                       std::chrono::system_clock::now().time_since_epoch())
                       .count() +
                   later;
        });
    }
    files::setPackage(settings.package);
    files::setWritable(folder.string());
    activityManners() = settings.phone;
    if (!settings.newPhone)
        logInBefore();
    startActivity();
    order.server = server.get();
    order.command = words[0];
    for (const char *const word : std::span(words, size_t(count)).subspan(1))
        order.command += " " + std::string(word);
    order.game.folder = folder.string();
    order.game.newPhone = settings.newPhone;
    order.game.clock += int64_t(settings.days) * 24 * 3600 * 1000;
    order.game.phone = settings.phone;
    order.game.phone.answerSeconds = 0;
    order.game.wholeGame = true;
    order.width = settings.width;
    order.height = settings.height;
    if (const auto done = carryOut(order))
        return *done;
    if (server) {
        std::printf("the game's server: %s\n", server->address().c_str());
        std::fflush(stdout);
        server->paintAhead();
    }
    return runWindow({.width = settings.width, .height = settings.height});
}
