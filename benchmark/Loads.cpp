/*
 * Walks through a table of screens and prints for each how many megabytes its visible pictures
 * take, how many are loaded, how many pictures were awaited and how big the process is. Each entry
 * gets its own Game, its room as the scene and, where the table names one, a press, with frames
 * played in between. The verdict rests only on loaded against shown; awaits and process size are
 * just printed.
 */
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

// A ratio: with 5 MB shown, 15 MB loaded still passes and 15.1 MB does not. Where nothing is
// shown, anything loaded is too much.
constexpr double MostOfShown = 3;

const struct {
    const char *name;
    NodePtr (*room)();
    const char *press;
} screens[] = {
    {"a message", popupRoom, "公告"},
    {"a friend's card", peopleRoom, "好友卡片"},
    {"the mailbox", peopleRoom, "信箱"},
    {"the shop", shopRoom, "商店"},
    {"the map", mapRoom, ""},
    {"a game: pairs", puzzleRoom, ""},
    {"four copies", sameRoom, ""},
    {"telescope", telescopeRoom, ""},
    {"scrolling", scrollRoom, ""},
    {"falling tiles", fallingRoom, ""},
    {"turned tiles", rotateRoom, ""},
    {"matching tiles", matchRoom, ""},
    {"series", seriesRoom, ""},
    {"speed", speedRoom, ""},
};

// Counts each texture once, however many sprites share it, and at its full size with 4 bytes a
// pixel: one small sprite from a 1000 x 500 sheet adds 2 MB.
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
    // Both are counts of pages, not bytes; they stay 0, and so does the result, if the file can't
    // be read.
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
    for (const auto &[name, room, press] : screens) {
        Game game;
        playFor(1); // a scene waits for its pictures while it has an old one to show
        int before = picturesAwaited();
        director().replaceScene(room());
        playFor(90);
        if (*press) {
            game.settle();
            // Starts the count again, so that awaits tells only what the press brings, not the
            // room behind it.
            before = picturesAwaited();
            game.press(press);
            playFor(60);
        }
        const double shown = shownBytes(), loaded = double(cardMemory()) / Megabyte;
        const bool much = loaded > MostOfShown * shown;
        std::printf("%-20s %5.1f MB %5.1f MB %8d %5.0f MB%s\n", name, shown, loaded,
                    picturesAwaited() - before, processMegabytes(), much ? "   TOO MUCH" : "");
        // One failure stays to the end, yet the remaining screens are still measured and printed.
        fine &= !much;
    }
    return fine;
}
