// Mervala's feather draws a treasure chart, and the chart comes alive.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// One for each key ring, in their order.
constexpr std::string_view giants[] = {"anchor", "wheel",    "starfish",   "scallop", "compass", "whaletail",
                                       "crab",   "seahorse", "lighthouse", "fish",    "palm",    "pearl"};
constexpr std::string_view monsters = "whale octopus seahorse dolphin turtle fish shark kelpi mermaid";
constexpr std::string_view fleet = "ship sailboat fisher raft rowboat paperboat";
constexpr std::string_view marks = "compass map chest anchor telescope shovel quill bottlemail ⏳ 🗝️";
constexpr std::string_view places =
    "castle hut lighthouse palm tree volcano camp windmill house pine clocktower";

std::string_view giantOf(Page &page) {
    return giants[page.subject >= 0 ? page.subject % 12 : page.dice(12)];
}

void islet(Page &page, Point at, double wide, double high) {
    coast(page, {{at.x - wide, at.y},
                 {at.x - wide * 0.55, at.y - high},
                 {at.x, at.y - high * 0.75},
                 {at.x + wide * 0.6, at.y - high},
                 {at.x + wide, at.y + high * 0.1},
                 {at.x + wide * 0.4, at.y + high},
                 {at.x - wide * 0.5, at.y + high * 0.85}});
}

void archipelago(Page &page) {
    chart(page);
    const Point islets[] = {{80, 92}, {316, 84}, {84, 318}, {322, 316}};
    for (const Point &at : islets)
        islet(page, at, 64, 32);
    islet(page, {200, 208}, 84, 50);
    route(page, {{92, 110}, {160, 130}, {250, 96}, {318, 104}, {340, 190}, {300, 262}, {316, 312}});
    route(page, {{86, 300}, {120, 240}, {160, 226}});
    page.put(giantOf(page), {200, 246}, 112, {.fixed = true});
    for (const Point &at : islets) {
        page.put(places, {at.x - 26, at.y + 18}, 54);
        page.put(places, {at.x + 22, at.y + 20}, 48);
        page.put(marks, {at.x, at.y + 30}, 32);
    }
    page.strew(fleet, {42, 60, 316, 318}, 8, 42, {.hold = Hold::Water});
    page.strew(monsters, {42, 60, 316, 318}, 10, 42, {.hold = Hold::Water});
    page.strew(marks, {42, 60, 316, 318}, 12, 33);
}

void greatIsland(Page &page) {
    chart(page);
    coast(page, {{50, 210},
                 {70, 110},
                 {150, 84},
                 {226, 104},
                 {300, 82},
                 {352, 140},
                 {340, 232},
                 {360, 300},
                 {270, 340},
                 {190, 312},
                 {100, 334},
                 {58, 280}});
    route(page, {{84, 290}, {130, 250}, {110, 190}, {170, 150}, {240, 178}, {250, 240}, {310, 262}});
    page.put("❌", {312, 276}, 30, {.fixed = true});
    page.put(giantOf(page), {196, 236}, 108, {.fixed = true});
    page.handful(places, {110, 156}, {46, 34}, 3, 52);
    page.handful(places, {292, 156}, {44, 36}, 3, 52);
    page.handful(places, {120, 290}, {44, 24}, 3, 50);
    page.handful("pirate captain parrot crabhat girl boy cat", {270, 286}, {64, 26}, 4, 44);
    page.strew("pine tree rock palm hut flower", {70, 110, 260, 200}, 8, 36);
    page.strew(fleet, {42, 60, 316, 24}, 4, 44, {.hold = Hold::Water});
    page.strew(monsters, {42, 350, 316, 28}, 5, 42, {.hold = Hold::Water});
    page.strew(fleet, {42, 60, 316, 318}, 6, 36, {.hold = Hold::Water});
    page.strew(marks, {42, 60, 316, 318}, 12, 32);
}

void penAtWork(Page &page) {
    chart(page);
    islet(page, {110, 150}, 86, 50);
    islet(page, {290, 268}, 84, 54);
    islet(page, {94, 318}, 60, 32);
    route(page, {{110, 160}, {190, 190}, {230, 240}, {290, 270}});
    page.put("quill", {330, 170}, 128, {.fixed = true});
    page.put(giantOf(page), {206, 262}, 106, {.fixed = true});
    page.handful(places, {108, 162}, {60, 22}, 3, 54);
    page.handful(places, {296, 286}, {58, 22}, 3, 54);
    page.handful(places, {94, 328}, {38, 12}, 2, 48);
    page.strew(monsters, {42, 60, 316, 318}, 9, 44, {.hold = Hold::Water});
    page.strew(fleet, {42, 60, 316, 318}, 8, 42, {.hold = Hold::Water});
    page.strew("⭐ 🪶 🌙 ☀️ compass 🖌️ 🪙 💎 map shovel bottlemail telescope ⏳ 🗝️", {42, 60, 316, 318}, 14,
               31);
}

void seaOfMonsters(Page &page) {
    chart(page);
    for (const Point &at : {Point{60, 66}, {340, 70}, {60, 340}, {344, 340}})
        islet(page, at, 52, 30);
    route(page, {{66, 78}, {120, 140}, {100, 220}, {170, 290}, {260, 290}, {330, 336}});
    page.put(giantOf(page), {200, 234}, 118, {.fixed = true});
    for (int i = 0; i < 8; ++i) {
        const double a = i * M_PI / 4 + 0.3;
        page.put(i % 3 ? monsters : fleet, {200 + 128 * std::cos(a), 214 + 112 * std::sin(a)}, 58,
                 {.flip = std::cos(a) > 0, .hold = Hold::Water});
    }
    for (const Point &at : {Point{60, 82}, {340, 86}, {60, 356}, {344, 356}})
        page.handful(places, at, {30, 8}, 2, 44);
    page.strew(marks, {42, 60, 316, 318}, 14, 33);
    page.strew("fish starfish conch buoy pearl 🐚", {42, 60, 316, 318}, 12, 30, {.hold = Hold::Water});
}

} // namespace

static constexpr Layout all[] = {archipelago, greatIsland, penAtWork, seaOfMonsters};
const std::span<const Layout> livingChart = all;

} // namespace painter::book
