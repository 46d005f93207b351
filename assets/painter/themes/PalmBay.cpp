// A small bay under coconut palms, with hammocks.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view guests = "girl boy cat turtle bear penguin crabhat gull sailorboy parrot seal";
constexpr std::string_view picnic = "drink 🍉 🍍 🥥 🍌 🥭 🍓 icecream";
constexpr std::string_view play = "🎸 ball bucket 🪁 surfboard 🤿 🎣 swimring 🏐";

// Two palms and what hangs between them.
void hammockAt(Page &page, Point foot, double size) {
    const Page::Group group(page, foot);
    page.put("palm", {-size * 0.62, 0}, size, {.fixed = true});
    page.put("palmleft", {size * 0.62, -2}, size * 0.95, {.fixed = true});
    page.put("hammock", {0, -size * 0.16}, size * 0.95, {.hold = Hold::Middle, .depth = 0.2});
    page.put(guests, {size * 0.03, -size * 0.2}, size * 0.3, {.hold = Hold::Middle, .depth = 0.1});
}

void hammocks(Page &page) {
    sky(page, 126);
    hills(page, 128, 34, ink("green"), 0.6);
    sea(page, 126, 200);
    land(page, {206, 190, 196, 186, 202}, Soil::Sand, true);
    page.strew(inTheSky, {20, 20, 360, 68}, 6, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 150, 360, 30}, 8, 36, {.hold = Hold::Water, .layer = Far});
    hammockAt(page, {116, 292}, 138);
    page.put("parasol", {310, 262}, 78);
    page.put("lounger", {296, 272}, 50);
    page.put(guests, {336, 268}, 40);
    page.put("towel", {214, 346}, 64);
    frame(page);
    page.handful(picnic, {214, 340}, {34, 10}, 4, 26);
    page.handful(guests, {250, 350}, {130, 34}, 6, 42);
    page.handful(play, {80, 344}, {70, 26}, 4, 34);
    page.strew(onTheBeach, {8, 214, 384, 178}, 18, 30);
}

void lagoonHuts(Page &page) {
    sky(page, 104);
    peaks(page, 106, 58, ink("moss"), 0.45);
    sea(page, 104, 336);
    land(page, {330, 340, 330, 338, 328}, Soil::Sand, true);
    page.strew(inTheSky, {20, 18, 360, 50}, 6, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 124, 360, 14}, 5, 30, {.hold = Hold::Water, .layer = Far});
    pier(page, {200, 352}, {200, 188}, 54);
    const Point feet[] = {{82, 226}, {318, 226}, {70, 312}, {330, 312}};
    for (const Point &at : feet) {
        page.put("stilthut", at, 96, {.flip = at.x > 200, .hold = Hold::Water, .fixed = true});
    }
    page.put("stilthut", {200, 204}, 78, {.hold = Hold::Water});
    page.put(guests, {192, 250}, 38);
    page.put(guests, {210, 294}, 42);
    page.strew("rowboat dolphin swimring turtle fish surfboard raft lily seal", {10, 170, 380, 156}, 14, 34,
               {.hold = Hold::Water});
    page.handful(guests, {200, 368}, {160, 14}, 6, 42);
    page.handful(picnic, {200, 384}, {170, 10}, 5, 27);
    page.strew(onTheBeach, {8, 350, 384, 42}, 10, 28);
}

void coconutBar(Page &page) {
    sky(page, 118);
    sea(page, 118, 178);
    land(page, {184, 170, 180, 168, 182}, Soil::Sand, true);
    garland(page, {20, 34}, {380, 30}, 28, "lantern flag lantern flower", 8, 30);
    page.strew(inTheSky, {20, 74, 360, 20}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 142, 360, 22}, 7, 34, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {24, 262}, 146, {.fixed = true});
    page.put("palmleft", {380, 250}, 136, {.fixed = true});
    stall(page, {200, 266},
          {.roof = "green",
           .goods = "🥥 🍍 🍌 🥭 🍋 🍉",
           .keeper = "parrot crabcook octopus gull cat",
           .hanging = "lantern 🍌",
           .below = "drink barrel basket"});
    for (double x : {120.0, 160.0, 240.0, 280.0}) {
        page.put("stool", {x, 300}, 34);
        page.put(guests, {x, 278}, 40, {.depth = 300.5});
    }
    page.put("surfboard", {90, 244}, 62);
    page.put("surfboard", {310, 240}, 60);
    page.put("parasol", {66, 348}, 74);
    page.put("parasol", {336, 350}, 74);
    page.handful(guests, {200, 352}, {150, 26}, 7, 42);
    page.handful(picnic, {200, 376}, {170, 12}, 6, 27);
    page.strew(onTheBeach, {8, 196, 384, 196}, 16, 29);
}

void rockPool(Page &page) { // the bay seen from the wood
    sky(page, 102);
    hills(page, 104, 40, ink("green"), 0.6);
    sea(page, 102, 210);
    land(page, {150, 190, 224, 192, 146}, Soil::Sand, true);
    pool(page, {{128, 292}, {190, 262}, {264, 268}, {300, 300}, {256, 334}, {170, 336}});
    page.strew(inTheSky, {20, 18, 360, 52}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {70, 130, 260, 60}, 9, 36, {.hold = Hold::Water, .layer = Far});
    hammockAt(page, {72, 262}, 104);
    hammockAt(page, {330, 262}, 104);
    page.put("rocks", {122, 280}, 54);
    page.put("rocks", {300, 282}, 54);
    page.handful("fish starfish turtle 🦆 paperboat lily crab", {212, 300}, {66, 22}, 5, 32,
                 {.hold = Hold::Water});
    frame(page);
    page.handful(guests, {200, 362}, {170, 20}, 8, 42);
    page.put("fire", {346, 322}, 42);
    page.handful(play, {60, 326}, {50, 22}, 3, 34);
    page.strew("flowerbush bush grass 🐒 🦋 🦎 parrot flower mushroom 🥥", {8, 270, 384, 122}, 14, 31);
}

} // namespace

static constexpr Layout all[] = {hammocks, lagoonHuts, coconutBar, rockPool};
const std::span<const Layout> palmBay = all;

} // namespace painter::book
