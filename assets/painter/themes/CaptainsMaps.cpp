// The old captain and his treasure maps.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view visitors = "girl boy cat gull parrot sailorboy crabhat turtle pirate 🐕";
constexpr std::string_view seaThings = "compass bottleship 🐚 books telescope 🕯️ ⏳ bell conch vase 🏆";
constexpr std::string_view luggage = "barrel chest crate anchor wheel basket ringbuoy drum cannon";
constexpr std::string_view papers = "map ✏️ 🔍 📜 🪙 compass 🕯️ ⏳";

void cabin(Page &page) {
    room(page, 204, ink(page.one("brown tan brick")), ink("brown"), Wall::Planks);
    outlook(page, {146, 40, 108, 92}, "ship whale sailboat");
    for (int row = 0; row < 2; ++row) {
        shelf(page, {14, 88.0 + row * 62}, 112, seaThings, 3, 35);
        shelf(page, {274, 88.0 + row * 62}, 112, seaThings, 3, 35);
    }
    page.put("painting", {176, 172}, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("clock", {224, 172}, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("hanglamp", {66, -2}, 48, {.hold = Hold::Top, .layer = Far});
    page.put("hanglamp", {334, -2}, 48, {.hold = Hold::Top, .layer = Far});
    rug(page, {200, 330}, 150, 54, ink("red"));
    page.put("captain", {200, 268}, 92, {.fixed = true});
    tableWith(page, {200, 304}, "green", papers, 5, 30);
    page.put("telescope", {92, 274}, 74);
    page.put("wheel", {314, 268}, 66);
    page.handful(visitors, {200, 346}, {120, 24}, 6, 46);
    page.handful(luggage, {52, 336}, {40, 40}, 4, 44);
    page.handful(luggage, {350, 336}, {40, 40}, 4, 44);
    page.strew(papers, {10, 240, 380, 152}, 10, 30);
}

void bigMap(Page &page) { // so large that one walks on it
    room(page, 96, ink(page.one("teal sky lilac")), ink("brown"), Wall::Paper);
    garland(page, {-8, 6}, {408, 6}, 12, "flag starfish", 9, 28);
    page.row("painting clock painting", {60, 62}, {340, 62}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    patch(page, {{30, 140}, {200, 126}, {370, 140}, {384, 250}, {372, 364}, {200, 378}, {28, 364}, {16, 250}},
          Soil::Sand);
    pool(page, {{60, 180}, {140, 160}, {196, 190}, {170, 236}, {84, 232}});
    pool(page, {{236, 276}, {320, 262}, {352, 306}, {300, 340}, {230, 322}});
    patch(page, {{220, 180}, {290, 158}, {346, 186}, {330, 226}, {248, 230}}, Soil::Grass);
    patch(page, {{52, 290}, {120, 268}, {170, 300}, {150, 338}, {70, 340}}, Soil::Grass);
    page.put("captain", {200, 286}, 80);
    page.put("ship", {120, 216}, 60, {.hold = Hold::Water});
    page.put("whale", {292, 310}, 50, {.hold = Hold::Water});
    page.put("castle", {284, 212}, 60);
    page.put("palm", {318, 220}, 48);
    page.put("hut", {94, 322}, 52);
    page.put("palm", {136, 324}, 50);
    page.put("❌ chest", {198, 340}, 42);
    page.handful("fish dolphin buoy", {110, 200}, {40, 16}, 2, 28, {.hold = Hold::Water});
    page.handful(visitors, {200, 240}, {170, 100}, 8, 44);
    page.strew(papers, {20, 150, 360, 230}, 14, 31);
    page.strew(luggage, {8, 120, 384, 272}, 10, 36);
}

void camp(Page &page) { // the search
    sky(page, 120);
    hills(page, 122, 52, ink("moss"));
    land(page, {118, 126, 116, 124, 118}, Soil::Grass);
    patch(page,
          {{-20, 300},
           {90, 276},
           {210, 288},
           {330, 262},
           {420, 250},
           {420, 300},
           {320, 320},
           {200, 342},
           {90, 330},
           {-20, 350}},
          Soil::Sand);
    page.strew(inTheSky, {20, 18, 360, 66}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("camp", {82, 232}, 96, {.fixed = true});
    page.put("camp", {312, 226}, 88, {.fixed = true});
    page.put("tree", {30, 188}, 80);
    page.put("tree palm", {156, 186}, 78);
    page.put("tree palm", {238, 184}, 78);
    page.put("tree", {374, 190}, 80);
    page.put("captain", {196, 262}, 74);
    page.put("fire", {196, 314}, 48);
    page.put("chest", {314, 300}, 60);
    frame(page);
    page.handful(visitors, {190, 318}, {120, 26}, 6, 46);
    page.handful("shovel 🔍 🔦 shovel bucket map", {320, 334}, {60, 24}, 4, 40);
    page.handful(luggage, {70, 360}, {62, 22}, 4, 40);
    page.strew(papers, {10, 240, 380, 152}, 6, 29);
    page.strew(meadow, {8, 150, 384, 242}, 15, 30);
}

void quayShop(Page &page) { // maps for sale
    sky(page, 100);
    sea(page, 100, 156);
    land(page, {152, 152, 152, 152}, Soil::Wood);
    page.strew(inTheSky, {20, 18, 360, 50}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 124, 372, 18}, 8, 34, {.hold = Hold::Water, .layer = Far});
    stall(page, {82, 262},
          {.roof = "red",
           .goods = papers,
           .keeper = "captain",
           .hanging = "lantern 🐟 bell",
           .below = "crate barrel basket"});
    stall(page, {202, 258},
          {.roof = "yellow",
           .goods = "compass 🐚 ⏳ 🔍 vase bell",
           .keeper = "parrot gull cat",
           .hanging = "lantern starfish",
           .below = "crate barrel basket"});
    stall(page, {320, 262},
          {.roof = "teal",
           .goods = "bottleship books 🪙 pearl 🏺 conch",
           .keeper = "octopus crabcook",
           .hanging = "lantern fish",
           .below = "crate barrel chest"});
    page.handful(visitors, {200, 322}, {170, 28}, 9, 46);
    page.handful(luggage, {200, 376}, {180, 12}, 6, 42);
    page.strew(papers, {10, 290, 380, 102}, 8, 29);
    page.strew("🐈 pot stool sign cart 🪴", {8, 280, 384, 112}, 4, 34);
}

} // namespace

static constexpr Layout all[] = {cabin, bigMap, camp, quayShop};
const std::span<const Layout> captainsMaps = all;

} // namespace painter::book
