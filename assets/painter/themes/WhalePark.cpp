// A fun park where all rides are whales.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view friends = "penguin boy girl seal bear cat penguinscarf turtle crab sailorboy";
constexpr std::string_view treats = "icecream 🍿 🍦 🍩 🍉 🍭 🥤 🧁";
constexpr std::string_view floats = "swimring duckring ball 🦆 duckring swimring";

void bigSlide(Page &page) {
    sky(page, 128);
    hills(page, 130, 40, ink("green"));
    sea(page, 128, 186);
    land(page, {182, 176, 184, 178, 186}, Soil::Grass);
    pool(page, {{-20, 312}, {50, 276}, {130, 276}, {188, 306}, {178, 354}, {90, 384}, {-20, 376}});
    garland(page, {-8, 16}, {408, 8}, 26, "flag", 9, 31);
    page.put("airballoon", {206, 82}, 62, {.hold = Hold::Middle, .layer = Sky});
    page.strew(inTheSky, {30, 60, 340, 54}, 5, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {150, 150, 230, 22}, 4, 32, {.hold = Hold::Water, .layer = Far, .haze = 0.08});

    page.put("ferris", {58, 222}, 122, {.haze = 0.06, .fixed = true});
    page.put("tree", {146, 212}, 54);
    page.put("pine tree", {376, 214}, 62);
    page.put("balloons", {192, 222}, 52);

    page.put("whaleslide", {248, 312}, 214, {.fixed = true});
    page.put(friends, {296, 238}, 36, {.hold = Hold::Middle, .depth = 313});
    page.put(friends, {196, 292}, 35, {.hold = Hold::Middle, .depth = 314});
    page.put(friends, {28, 304}, 38, {.hold = Hold::Water});
    page.handful(floats, {84, 338}, {74, 30}, 6, 36, {.hold = Hold::Water});

    page.put("parasol", {356, 322}, 70);
    page.put("lounger", {352, 332}, 46);
    page.handful(friends, {270, 372}, {90, 14}, 4, 42);
    page.strew(treats, {200, 330, 190, 60}, 5, 30);
    page.strew(meadow, {8, 200, 384, 190}, 16, 32);
}

void funFair(Page &page) {
    sky(page, 150);
    hills(page, 152, 56, ink("moss"));
    land(page, {148, 156, 146, 154, 148}, Soil::Grass);
    patch(page,
          {{120, 420},
           {150, 330},
           {60, 296},
           {40, 262},
           {130, 232},
           {200, 236},
           {272, 232},
           {362, 262},
           {344, 300},
           {252, 330},
           {286, 420}},
          Soil::Stone);
    garland(page, {-8, 30}, {204, 24}, 28, "flag lantern", 5, 32);
    garland(page, {196, 24}, {408, 30}, 28, "flag lantern", 5, 32);
    page.strew(inTheSky, {20, 72, 360, 50}, 6, 36, {.hold = Hold::Middle, .layer = Far});

    page.put("ferris", {318, 218}, 136, {.fixed = true});
    page.put("carousel", {84, 226}, 122, {.fixed = true});
    page.put("whalefountain", {202, 290}, 112, {.fixed = true});
    page.put("booth", {196, 196}, 62);
    page.put("tree pine", {152, 190}, 54);
    page.put("tree pine", {238, 188}, 52);

    page.put("cart", {56, 316}, 74);
    page.handful(treats, {58, 338}, {42, 12}, 3, 28);
    page.put("balloons", {112, 306}, 58);
    page.put("bench", {336, 306}, 58);
    page.put(friends, {322, 300}, 36, {.depth = 307});
    page.put(friends, {352, 301}, 36, {.depth = 307});
    page.put("seesaw swing", {346, 372}, 70);
    page.handful(friends, {206, 344}, {104, 30}, 7, 42);
    page.strew(treats, {100, 310, 200, 80}, 4, 28);
    page.strew(meadow, {8, 200, 384, 190}, 16, 32);
}

void waterPark(Page &page) {
    sky(page, 112);
    sea(page, 112, 168);
    land(page, {168, 160, 172, 164, 170}, Soil::Sand, true);
    pool(page,
         {{196, 266}, {270, 240}, {372, 246}, {420, 270}, {420, 366}, {320, 386}, {222, 362}, {178, 310}});
    page.strew(inTheSky, {30, 22, 340, 62}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 134, 360, 20}, 6, 32, {.hold = Hold::Water, .layer = Far});

    page.put("palm", {34, 246}, 116);
    page.put("palmleft", {372, 232}, 104, {.depth = 226});
    page.put("whaleslide", {122, 316}, 216, {.flip = true, .fixed = true});
    page.put(friends, {80, 242}, 36, {.hold = Hold::Middle, .depth = 317});
    page.put(friends, {178, 296}, 35, {.hold = Hold::Middle, .depth = 318});
    page.put("whaleboat", {300, 288}, 66, {.hold = Hold::Water});
    page.handful(floats, {300, 318}, {88, 46}, 8, 36, {.hold = Hold::Water});
    page.handful(friends, {300, 330}, {90, 40}, 3, 36, {.hold = Hold::Water});

    page.put("parasol", {262, 226}, 62);
    page.put("lounger", {262, 234}, 42);
    page.put("parasol", {322, 222}, 58);
    page.put("cart", {42, 368}, 66);
    page.handful(friends, {130, 366}, {66, 18}, 4, 42);
    page.strew(treats, {10, 330, 190, 60}, 3, 30);
    page.strew(onTheBeach, {8, 180, 384, 210}, 16, 30);
}

void whaleHarbour(Page &page) {
    sky(page, 116);
    hills(page, 118, 36, ink("green"), 0.6);
    sea(page, 116, 300);
    land(page, {292, 302, 296, 306, 294}, Soil::Sand, true);
    page.strew(inTheSky, {30, 24, 340, 64}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("lighthouse", {352, 146}, 96, {.layer = Far, .haze = 0.12, .fixed = true});
    page.put("rocks", {352, 152}, 70, {.hold = Hold::Water, .layer = Far, .haze = 0.08, .fixed = true});
    page.strew(atSea, {20, 140, 280, 20}, 5, 34, {.hold = Hold::Water, .layer = Far, .haze = 0.08});
    pier(page, {200, 318}, {200, 206}, 58);
    page.put("booth", {200, 222}, 64);
    page.put(friends, {186, 252}, 36);
    page.put(friends, {216, 284}, 38);

    for (const Point at : {Point{64, 214}, {120, 252}, {54, 284}, {284, 204}, {344, 238}, {290, 278}}) {
        page.put("whaleboat", at, 70, {.flip = page.often(), .hold = Hold::Water});
        page.put(friends, {at.x + 3, at.y - 24}, 34, {.hold = Hold::Middle, .depth = at.y - 0.1});
    }
    page.strew("buoy swimring dolphin 🦆 ball duckring", {10, 190, 380, 100}, 8, 32, {.hold = Hold::Water});
    page.put("cart", {58, 356}, 72);
    page.put("parasol", {342, 354}, 72);
    page.put("lounger", {338, 364}, 46);
    page.handful(friends, {200, 360}, {100, 22}, 5, 42);
    page.strew(treats, {20, 330, 360, 60}, 4, 28);
    page.strew(onTheBeach, {8, 322, 384, 70}, 12, 28);
}

} // namespace

static constexpr Layout all[] = {bigSlide, funFair, waterPark, whaleHarbour};
const std::span<const Layout> whalePark = all;

} // namespace painter::book
