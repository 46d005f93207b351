#include "lab/Game.h"

#include "engine/Application.h"
#include "engine/Chance.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Menu.h"
#include "engine/Sound.h"
#include "host/GraphicsContext.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <thread>
#include <unistd.h>

namespace {

using namespace std::chrono_literals;

// Longer than this in real time, what a step waits for will not come.
constexpr auto LongestErrand = 30s;

// A finger stays down that long on a button.
constexpr int StepsOfAPress = 2;

std::vector<std::string> heard;

GraphicsContext &graphics() {
    static GraphicsContext one(int(ScreenSize.width), int(ScreenSize.height));
    return one;
}

std::string newFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "dahai-XXXXXX").string();
    return mkdtemp(name.data()) ? name : std::string();
}

} // namespace

std::function<void(const std::string &)> onGameFailure = [](const std::string &what) {
    std::fprintf(stderr, "FAILED %s\n", what.c_str());
    std::exit(1);
};

struct Game::Parts {
    GameOptions options;
    bool ownFolder = false;
    double milliseconds = 0; // that have passed on the wall clock
    NodePtr ear;
    int posted = 0;

    // Errors may be logged on any thread.
    std::mutex mutex;
    std::vector<std::string> errors;

    void reportErrors() {
        std::vector<std::string> found;
        {
            const std::lock_guard lock(mutex);
            found.swap(errors);
        }
        for (const std::string &error : found)
            onGameFailure(error);
    }

    void step() {
        const auto since = std::chrono::steady_clock::now();
        while (Errand::underway() > 0) {
            if (std::chrono::steady_clock::now() - since > LongestErrand) {
                onGameFailure(
                    "the next step has waited too long for a request, a download, a decoding or the phone");
                break;
            }
            std::this_thread::sleep_for(100us);
        }
        milliseconds += 1000.0 / StepsPerSecond;
        app::step();
        reportErrors();
    }
};
