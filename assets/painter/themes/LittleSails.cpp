// Little sailing boats, and children who sail them.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view sailors = "sailorboy girl boy gull cat captain turtle penguin bear seal parrot";
constexpr std::string_view boatsOfAll = "sailboat raft mailboat sailboat";
constexpr std::string_view gear =
    "ringbuoy anchor wheel bucket barrel bell telescope 🪣 flag banner surfboard";

void regatta(Page &page) {
    sky(page, 110);
    hills(page, 112, 40, ink("green"), 0.6);
    sea(page, 110, 402);
    garland(page, {-8, 12}, {408, 12}, 24, "flag", 9, 30);
    page.strew(inTheSky, {20, 62, 360, 22}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    page.put("lighthouse", {372, 146}, 84, {.layer = Far, .haze = 0.15, .fixed = true});
    for (int row = 0; row < 4; ++row)
        for (int i = 0; i < 5 - row % 2; ++i) {
            const double size = 46 + row * 8;
            page.put(i == row ? "mailboat raft" : "sailboat",
                     {(row % 2 ? 80.0 : 40.0) + i * 80, 172.0 + row * 64}, size,
                     {.flip = row % 2 == 1, .hold = Hold::Water});
        }
    page.strew("buoy dolphin fish ringbuoy whale seal 🦆 turtle paperboat", {10, 150, 380, 242}, 22, 32,
               {.hold = Hold::Water});
}

void marina(Page &page) {
    sky(page, 104);
    hills(page, 106, 36, ink("moss"));
    sea(page, 104, 322);
    land(page, {312, 312, 312, 312}, Soil::Wood);
    page.strew(inTheSky, {16, 18, 368, 50}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    for (double x : {104.0, 296.0})
        pier(page, {x, 330}, {x, 168}, 40);
    for (int row = 0; row < 3; ++row)
        for (double x : {48.0, 158.0, 242.0, 352.0})
            page.put(boatsOfAll, {x, 188.0 + row * 52}, 56 + row * 5,
                     {.flip = page.often(), .hold = Hold::Water});
    for (const Point &at : {Point{104, 226}, {100, 288}, {296, 232}, {300, 292}})
        page.put(sailors, at, 38);
    page.strew("buoy 🦆 fish ringbuoy dolphin", {10, 170, 380, 130}, 6, 27, {.hold = Hold::Water});
    page.put("booth", {200, 352}, 78, {.fixed = true});
    page.handful(sailors, {96, 354}, {70, 12}, 4, 44);
    page.handful(sailors, {304, 354}, {70, 12}, 4, 44);
    page.strew(gear, {8, 326, 384, 66}, 12, 33);
}

void boatyard(Page &page) {
    sky(page, 116);
    sea(page, 116, 176);
    land(page, {180, 166, 178, 168, 182}, Soil::Sand, true);
    page.strew(inTheSky, {16, 18, 368, 62}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 140, 372, 22}, 8, 36, {.hold = Hold::Water, .layer = Far});
    page.put("hut", {54, 250}, 92, {.fixed = true});
    page.put("palmleft", {372, 246}, 116);
    // Boats on their stands.
    for (const Point &at : {Point{162, 256}, {276, 252}, {96, 334}, {226, 332}, {336, 336}}) {
        page.build(at, {-34, -16, 68, 20}, [](Pen &p) {
            p.both([&](double side) { p.tube({{side * 22, -14}, {side * 10, 0}}, 5, ink("brown")); });
        });
        page.put("sailboat rowboat raft", {at.x, at.y - 8}, 72, {.depth = at.y + 0.1});
    }
    page.handful(sailors, {200, 286}, {160, 16}, 6, 44);
    page.handful("🔨 🪚 🖌️ bucket can 🪵", {200, 352}, {160, 14}, 6, 32);
    page.handful(sailors, {200, 380}, {170, 8}, 5, 44);
    page.strew(gear, {8, 196, 384, 196}, 12, 33);
    page.strew(onTheBeach, {8, 196, 384, 196}, 10, 28);
}

void pond(Page &page) { // toy boats in the park
    sky(page, 122);
    hills(page, 124, 50, ink("green"));
    land(page, {118, 126, 116, 124, 118}, Soil::Grass);
    pool(page, {{44, 276}, {96, 222}, {200, 210}, {306, 222}, {358, 276}, {306, 326}, {200, 340}, {94, 326}});
    page.strew(inTheSky, {16, 18, 368, 66}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    for (int i = 0; i < 5; ++i)
        page.put("tree", {36.0 + i * 82, 184.0 + i % 2 * 8}, 66);
    page.put("bench", {84, 208}, 52);
    page.put("bench", {316, 208}, 52);
    page.handful("sailboat paperboat raft sailboat", {200, 282}, {120, 42}, 9, 42, {.hold = Hold::Water});
    page.strew("🦆 lily 🦢 duckring frog fish", {60, 222, 280, 108}, 8, 30, {.hold = Hold::Water});
    for (int i = 0; i < 8; ++i)
        page.put(sailors, {30.0 + i * 49, 366.0 + (i % 2) * 12}, 46);
    page.put("cart", {30, 320}, 58);
    page.strew(meadow, {8, 180, 384, 212}, 18, 31);
}

} // namespace

static constexpr Layout all[] = {regatta, marina, boatyard, pond};
const std::span<const Layout> littleSails = all;

} // namespace painter::book
