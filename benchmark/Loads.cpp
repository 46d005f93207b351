#include "benchmark/Loads.h"

#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/PictureCosts.h"
#include "engine/Renderer.h"
#include "engine/Sprite.h"
#include "lab/Game.h"
#include "lab/Showcase.h"

#include <chrono>
#include <cstdio>
#include <fstream>
#include <set>
#include <thread>

namespace {

constexpr double Megabyte = 1e6;

// Small pictures and letters begin a texture of their own with the first of each that comes.
constexpr double Begun = 2 * 1024 * 512 * 4 / Megabyte;
constexpr double MostOfShown = 3;
constexpr double MostAhead = 5;

const struct {
    const char *name;
    NodePtr (*room)();
    const char *press;
    bool loadsAhead; // the next picture, and what may come at any moment
} screens[] = {
    {"a message", popupRoom, "公告", false},
    {"a friend's card", peopleRoom, "好友卡片", false},
    {"the mailbox", peopleRoom, "信箱", false},
    {"the shop", shopRoom, "商店", false},
    {"the map", mapRoom, "", false},
    {"a game: pairs", puzzleRoom, "", true},
    {"four copies", sameRoom, "", true},
    {"telescope", telescopeRoom, "", true},
    {"scrolling", scrollRoom, "", true},
    {"falling tiles", fallingRoom, "", true},
    {"turned tiles", rotateRoom, "", true},
    {"matching tiles", matchRoom, "", true},
    {"series", seriesRoom, "", true},
    {"speed", speedRoom, "", true},
};

double shownBytes() {
    std::set<Texture *> shown;
    double bytes = 0;
    for (const Sight &sight : lookAround())
        if (const auto *sprite = dynamic_cast<const Sprite *>(sight.node.get()); sprite && sprite->frame())
            if (Texture &texture = *sprite->frame().texture; shown.insert(&texture).second)
                bytes += 4.0 * texture.width() * texture.height();
    return bytes / Megabyte;
}

double processMegabytes() {
    std::ifstream pages("/proc/self/statm");
    double all = 0, resident = 0;
    pages >> all >> resident;
    return resident * 4096 / Megabyte;
}

// In real time, as on a phone.
void playFor(int frames) {
    for (int i = 0; i < frames; ++i) {
        app::frame(StepSeconds);
        renderer().screenPixels(); // a driver without a card keeps all frames until one is asked for
        std::this_thread::sleep_for(std::chrono::milliseconds(8));
    }
}

} // namespace

bool measureLoads() {
    std::printf("%-20s %8s %8s %8s %8s\n", "", "shows", "loads", "awaits", "process");
    bool fine = true;
    for (const auto &[name, room, press, loadsAhead] : screens) {
        Game game;
        playFor(1); // a scene waits for its pictures while it has an old one to show
        int before = picturesAwaited();
        director().replaceScene(room());
        playFor(90);
        if (*press) {
            game.settle();
            before = picturesAwaited();
            game.press(press);
            playFor(60);
        }
        const double shown = shownBytes(), loaded = double(cardMemory()) / Megabyte;
        const bool much = loaded > MostOfShown * shown + Begun + (loadsAhead ? MostAhead : 0);
        std::printf("%-20s %5.1f MB %5.1f MB %8d %5.0f MB%s\n", name, shown, loaded,
                    picturesAwaited() - before, processMegabytes(), much ? "   TOO MUCH" : "");
        fine &= !much;
    }
    return fine;
}
