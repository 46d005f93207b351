// The gull brings the mail, everywhere.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view postmen = "gullmail gull gullmail flyinggull";
constexpr std::string_view mail = "letter parcel 💌 📦 letter parcel 🎁 ✉️";
constexpr std::string_view townsfolk = "girl boy cat turtle crabhat snail bear sailorboy penguin";

void office(Page &page) { // on the quay
    sky(page, 120);
    hills(page, 122, 40, ink("green"));
    sea(page, 120, 176);
    land(page, {170, 176, 168, 176, 170}, Soil::Stone);
    garland(page, {-8, 18}, {408, 14}, 26, "flag letter flag", 9, 31);
    page.strew("flyinggull cloud flyinggull balloon", {20, 66, 360, 34}, 6, 38,
               {.hold = Hold::Middle, .layer = Far});
    page.strew("mailboat sailboat fisher buoy mailboat", {14, 146, 372, 18}, 7, 36,
               {.hold = Hold::Water, .layer = Far});
    page.put("postoffice", {200, 252}, 138, {.fixed = true});
    page.put("lamp", {106, 246}, 74);
    page.put("lamp", {294, 246}, 74);
    page.put("house", {42, 240}, 78);
    page.put("house", {360, 240}, 78);
    page.put("postbox", {130, 272}, 46);
    page.put("🚲", {276, 276}, 44);
    page.handful(mail, {90, 312}, {58, 24}, 6, 32);
    page.put("barrow", {160, 318}, 52);
    page.handful("gullmail gull gullmail", {260, 320}, {70, 20}, 4, 52);
    page.handful(townsfolk, {200, 368}, {180, 18}, 7, 42);
    page.strew(mail, {10, 290, 380, 100}, 6, 30);
    page.strew("pot flowerbush barrel bench crate 🐦 basket", {8, 250, 384, 142}, 10, 32);
}

void archipelago(Page &page) { // seen from the air
    sky(page, 70);
    sea(page, 70, 402);
    const Point islets[] = {{76, 150},  {208, 130}, {334, 156}, {66, 260},
                            {200, 240}, {338, 268}, {120, 360}, {284, 364}};
    constexpr std::string_view homes = "house hut windmill lighthouse castle school scallophouse";
    for (const Point &at : islets) {
        patch(page,
              {{at.x - 54, at.y},
               {at.x - 28, at.y - 16},
               {at.x + 28, at.y - 16},
               {at.x + 54, at.y},
               {at.x + 28, at.y + 18},
               {at.x - 28, at.y + 18}},
              Soil::Grass);
        page.put(homes, {at.x - 8, at.y + 2}, 62);
        page.put("postbox", {at.x + 32, at.y + 8}, 33);
        page.put("tree palm bush flowerbush", {at.x - 40, at.y + 7}, 34);
        page.put(townsfolk, {at.x + 12, at.y + 14}, 28);
    }
    page.strew("cloud flyinggull cloud balloon", {16, 20, 368, 40}, 6, 40,
               {.hold = Hold::Middle, .layer = Front});
    page.put("gullmail", {206, 300}, 60, {.hold = Hold::Middle, .layer = Front});
    page.strew("flyinggull letter", {20, 100, 360, 250}, 8, 36, {.hold = Hold::Middle, .layer = Front});
    page.strew("mailboat sailboat dolphin buoy rowboat whale", {10, 110, 380, 280}, 14, 34,
               {.hold = Hold::Water});
}

void sortingRoom(Page &page) {
    room(page, 196, ink(page.one("sky cream mint")), ink("brown"), Wall::Planks);
    garland(page, {-8, 8}, {408, 8}, 14, "flag letter", 9, 28);
    outlook(page, {158, 56, 84, 74}, "mailboat sailboat lighthouse");
    for (int row = 0; row < 3; ++row) {
        shelf(page, {14, 84.0 + row * 46}, 122, mail, 4, 29);
        shelf(page, {264, 84.0 + row * 46}, 122, row == 1 ? "🌍 bell vase books 🏆" : mail, 4, 29);
    }
    page.put("clock", {200, 160}, 36, {.hold = Hold::Middle, .layer = Far});
    tableWith(page, {104, 264}, "blue", mail, 5, 28);
    tableWith(page, {296, 264}, "red", mail, 5, 28);
    page.put("gull", {60, 232}, 50, {.depth = 240});
    page.put("gull", {144, 232}, 50, {.depth = 240});
    page.put("gullmail", {296, 232}, 52, {.depth = 240});
    page.handful("gullmail gull turtlebag gullmail", {200, 320}, {150, 30}, 6, 54);
    page.put("barrow", {60, 364}, 60);
    page.put("basket", {340, 366}, 46);
    page.strew(mail, {10, 270, 380, 122}, 14, 32);
    page.strew("stool 🪴 lamp bell telescope cat map", {10, 270, 380, 122}, 6, 34);
}

void round(Page &page) { // from door to door
    sky(page, 108);
    hills(page, 110, 44, ink("moss"));
    land(page, {106, 114, 104, 112, 106}, Soil::Grass);
    patch(page,
          {{-20, 236}, {100, 214}, {260, 226}, {420, 206}, {420, 250}, {270, 268}, {110, 258}, {-20, 284}},
          Soil::Stone);
    patch(page,
          {{-20, 352}, {120, 330}, {280, 344}, {420, 324}, {420, 372}, {270, 388}, {110, 374}, {-20, 402}},
          Soil::Stone);
    page.strew("flyinggull cloud balloon flyinggull", {20, 20, 360, 58}, 8, 38,
               {.hold = Hold::Middle, .layer = Far});
    for (int i = 0; i < 4; ++i) {
        page.put("house", {50.0 + i * 100, 206}, 78);
        page.put("postbox", {92.0 + i * 100, 216}, 38);
    }
    for (int i = 0; i < 3; ++i) {
        page.put(i == 1 ? "hut" : "house", {76.0 + i * 124, 328}, 82, {.fixed = true});
        page.put("postbox", {126.0 + i * 124, 334}, 40);
        page.put("fence", {36.0 + i * 124, 336}, 40);
    }
    page.put("gullmail", {140, 252}, 54);
    page.put("gullmail", {310, 362}, 56);
    page.put("🚲", {180, 254}, 42);
    page.put("gull", {58, 376}, 54);
    page.handful(townsfolk, {280, 246}, {100, 12}, 4, 40);
    page.handful(townsfolk, {190, 372}, {90, 10}, 4, 42);
    page.strew(mail, {8, 216, 384, 176}, 8, 28);
    page.strew(meadow, {8, 130, 384, 262}, 16, 30);
}

} // namespace

static constexpr Layout all[] = {office, archipelago, sortingRoom, round};
const std::span<const Layout> gullPost = all;

} // namespace painter::book
