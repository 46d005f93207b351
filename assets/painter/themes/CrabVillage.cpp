// Crabs in straw hats: farmers, fishers and musicians.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view crabs = "crabhat crab crabhat crabcook hermit";
constexpr std::string_view crops = "🥕 🌽 🍅 🎃 🍆 🥬 🍉 🥦";
constexpr std::string_view tools = "can bucket basket barrow haystack barrel 🪣 🧺";

void village(Page &page) {
    sky(page, 120);
    hills(page, 122, 50, ink("green"));
    sea(page, 120, 168);
    land(page, {160, 168, 158, 166, 160}, Soil::Sand, true);
    patch(page,
          {{170, 420}, {150, 330}, {216, 270}, {190, 206}, {226, 204}, {256, 270}, {230, 332}, {276, 420}},
          Soil::Stone);
    page.strew(inTheSky, {20, 22, 360, 66}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 140, 360, 16}, 6, 32, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {22, 250}, 120);
    page.put("palmleft", {376, 244}, 112);
    page.put("hut", {96, 246}, 94, {.fixed = true});
    page.put("hut", {302, 240}, 90, {.fixed = true});
    page.put("hut", {202, 208}, 66);
    garland(page, {140, 206}, {262, 200}, 10, "👕 🧦 👗 🐟 🩳", 4, 25);
    page.put("fire", {200, 318}, 46);
    page.glow({200, 300}, 70, hex(0xFFB040).faded(page.night() ? 0.5 : 0.15));
    frame(page);
    page.handful(crabs, {200, 322}, {86, 36}, 6, 44);
    page.handful(crabs, {70, 310}, {56, 26}, 2, 44);
    page.handful(tools, {330, 300}, {50, 34}, 3, 38);
    page.handful(crops, {60, 356}, {46, 18}, 4, 28);
    page.strew(crabs, {10, 290, 380, 100}, 3, 42);
    page.strew(onTheBeach, {8, 186, 384, 206}, 18, 29);
}

void fields(Page &page) {
    sky(page, 126);
    hills(page, 128, 60, ink("moss"));
    land(page, {124, 132, 122, 130, 124}, Soil::Grass);
    page.strew(inTheSky, {20, 22, 360, 70}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("windmill", {322, 192}, 104, {.fixed = true});
    page.put("hut", {66, 190}, 82, {.fixed = true});
    page.put("tree", {130, 172}, 56);
    page.put("haystack", {208, 180}, 54);
    page.put("tree", {258, 172}, 50);
    // Beds with straight rows.
    for (int bed = 0; bed < 4; ++bed) {
        const double x = bed % 2 ? 204 : 8, y = bed / 2 ? 288 : 210;
        patch(page,
              {{x + 6, y + 4},
               {x + 92, y},
               {x + 180, y + 4},
               {x + 184, y + 30},
               {x + 178, y + 56},
               {x + 92, y + 60},
               {x + 8, y + 56},
               {x, y + 30}},
              Soil::Ash);
        const std::string_view crop = page.one(crops);
        for (int i = 0; i < 4; ++i)
            page.put(i == 2 ? crops : crop, {x + 24 + i * 45, y + 30}, 28);
        for (int i = 0; i < 3; ++i)
            page.put(i == bed % 3 ? crabs : crop, {x + 46 + i * 45, y + 55}, i == bed % 3 ? 42 : 28);
    }
    page.put("scarecrow", {196, 276}, 70);
    page.handful(tools, {200, 376}, {180, 12}, 5, 38);
    page.strew(crabs, {10, 350, 380, 44}, 4, 42);
    page.strew("🐔 🐤 🦋 🐝 flower tulip fence sign 🐓", {8, 180, 384, 212}, 16, 29);
}

void beachBand(Page &page) {
    sky(page, 132);
    sea(page, 132, 206);
    land(page, {206, 194, 204, 192, 204}, Soil::Sand, true);
    garland(page, {30, 70}, {372, 66}, 34, "lantern flag lantern", 8, 32);
    page.put("palm", {30, 244}, 140, {.fixed = true});
    page.put("palmleft", {372, 240}, 136, {.fixed = true});
    page.strew(inTheSky, {70, 18, 260, 36}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {60, 158, 280, 24}, 6, 36, {.hold = Hold::Water, .layer = Far});
    // The stage.
    page.build({200, 272}, {-100, -40, 200, 44}, [](Pen &p) {
        p.box({-94, -22, 188, 22}, 3, ink("brown"));
        for (int i = 0; i < 12; ++i)
            p.box({-96.0 + i * 16, -32, 16, 12}, 1, ink("tan"));
    });
    const std::string_view played = "🥁 🎸 🎺 🎻 🪘 🎷 🪗 🪕";
    for (double x : {-62.0, 0.0, 62.0}) {
        const Page::Group group(page, {200, 246});
        page.put(crabs, {x - 8, 0}, 46, {.depth = 27});
        page.put(played, {x + 20, 5}, 26, {.depth = 28});
    }
    page.put("hut", {56, 288}, 70);
    page.put("fire", {336, 300}, 46);
    page.glow({336, 284}, 70, hex(0xFFB040).faded(page.night() ? 0.5 : 0.15));
    page.handful(crabs, {200, 330}, {150, 34}, 8, 44);
    page.handful("drink 🍉 🍍 🥥 🌽 🍢", {200, 374}, {160, 12}, 6, 28);
    page.strew(onTheBeach, {8, 214, 384, 178}, 18, 29);
}

void fishers(Page &page) {
    sky(page, 112);
    peaks(page, 114, 44, ink("moss"), 0.5);
    sea(page, 112, 330);
    land(page, {322, 334, 326, 336, 324}, Soil::Sand, true);
    page.strew(inTheSky, {20, 20, 360, 62}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {10, 134, 380, 16}, 6, 32, {.hold = Hold::Water, .layer = Far});
    pier(page, {110, 346}, {110, 210}, 52);
    pier(page, {290, 346}, {290, 226}, 52);
    page.put("hut", {112, 232}, 74);
    for (const Point at : {Point{42, 222}, {196, 216}, {352, 212}, {198, 290}, {34, 300}, {364, 296}}) {
        page.put("rowboat", at, 68, {.flip = page.often(), .hold = Hold::Water});
        page.put(crabs, {at.x, at.y - 21}, 42, {.hold = Hold::Middle, .depth = at.y - 0.1});
    }
    page.put(crabs, {108, 290}, 40);
    page.put(crabs, {292, 268}, 40);
    page.put("🎣", {310, 262}, 32);
    page.put(tools, {284, 316}, 30);
    page.strew("fish buoy 🐠 🐟 ringbuoy 🦑 jellyfish", {10, 180, 380, 140}, 9, 30, {.hold = Hold::Water});
    page.handful(crabs, {200, 372}, {160, 14}, 5, 42);
    page.handful("🐟 🦐 🦞 🦑 🐡 fish", {200, 384}, {180, 10}, 5, 28);
    page.strew(onTheBeach, {8, 346, 384, 46}, 10, 28);
}

} // namespace

static constexpr Layout all[] = {village, fields, beachBand, fishers};
const std::span<const Layout> crabVillage = all;

} // namespace painter::book
