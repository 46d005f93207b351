// Penguins on their ice island.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view folk = "penguinscarf penguin penguinscarf seal bear snowman penguinscarf";
constexpr std::string_view winter = "sledge ⛸️ 🧣 🧤 🎁 🏒 🐟 bucket";
constexpr std::string_view cold = "snowpine 🐟 ❄️ rock 🐧 parcel snowman fish";
constexpr std::string_view drift = "iceberg seal whale buoy 🐟 rowboat";

void igloos(Page &page) {
    sky(page, 130);
    peaks(page, 134, 88, ink("ice"), 0.25);
    sea(page, 130, 182);
    land(page, {176, 184, 172, 182, 174}, Soil::Snow, true);
    garland(page, {-8, 30}, {408, 26}, 30, "flag lantern", 9, 30);
    page.strew(inTheSky, {20, 80, 360, 24}, 4, 34, {.hold = Hold::Middle, .layer = Far});
    page.strew(drift, {20, 156, 360, 14}, 7, 32, {.hold = Hold::Water, .layer = Far});
    page.put("igloo", {86, 262}, 112, {.fixed = true});
    page.put("igloo", {318, 250}, 102, {.flip = true, .fixed = true});
    page.put("igloo", {204, 218}, 72);
    for (const Point at : {Point{22, 234}, {150, 212}, {262, 210}, {384, 238}})
        page.put("snowpine", at, 66);
    page.put("fire", {204, 300}, 46);
    page.glow({204, 284}, 70, hex(0xFFB040).faded(page.night() ? 0.5 : 0.12));
    page.handful(folk, {204, 316}, {110, 36}, 8, 48);
    page.handful(winter, {60, 318}, {50, 30}, 4, 34);
    page.handful(winter, {346, 316}, {44, 34}, 4, 34);
    page.strew(folk, {10, 330, 380, 60}, 4, 46);
    page.strew(cold, {8, 200, 384, 192}, 14, 31);
}

void rink(Page &page) {
    sky(page, 112);
    peaks(page, 118, 70, ink("ice"), 0.3);
    land(page, {118, 110, 118, 108, 118}, Soil::Snow);
    for (int i = 0; i < 7; ++i)
        page.put("snowpine", {26.0 + i * 58, 158.0 + i % 2 * 12}, 64);
    pool(page, {{40, 268}, {116, 204}, {286, 202}, {364, 266}, {322, 340}, {200, 362}, {78, 342}});
    garland(page, {-8, 16}, {408, 16}, 24, "lantern flag", 9, 30);
    page.strew(inTheSky, {20, 62, 360, 20}, 3, 32, {.hold = Hold::Middle, .layer = Far});
    page.put("booth", {46, 228}, 70);
    page.put("igloo", {356, 222}, 76);
    page.handful(folk, {200, 280}, {132, 62}, 12, 48, {.hold = Hold::Water});
    page.strew("⛸️ 🏒 🐟 sledge 🧣 duckring", {70, 214, 260, 136}, 8, 29, {.hold = Hold::Water});
    page.handful(folk, {200, 380}, {180, 12}, 5, 46);
    page.strew("parcel bench 🧤 🎁 snowman ☕ 🍪 bucket cart", {8, 170, 384, 222}, 14, 32);
}

void floes(Page &page) {
    sky(page, 108);
    peaks(page, 110, 60, ink("ice"), 0.4);
    sea(page, 108, 402);
    page.strew(inTheSky, {20, 20, 360, 58}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(drift, {20, 130, 360, 16}, 7, 32, {.hold = Hold::Water, .layer = Far});
    const Point islets[] = {{82, 204},  {226, 190}, {342, 216}, {60, 300},
                            {196, 288}, {330, 316}, {120, 376}, {264, 382}};
    for (const Point &at : islets) {
        patch(page,
              {{at.x - 58, at.y - 2},
               {at.x - 30, at.y - 18},
               {at.x + 28, at.y - 16},
               {at.x + 58, at.y},
               {at.x + 32, at.y + 15},
               {at.x - 28, at.y + 17}},
              Soil::Snow);
        page.put(folk, {at.x - 22, at.y + 3}, 50);
        page.put("🎣 bucket 🐟 sledge snowman flag banner igloo", {at.x + 14, at.y + 5}, 36);
        page.put(page.often() ? folk : winter, {at.x + 40, at.y + 3}, 34);
    }
    page.strew("fish seal 🐟 whale buoy swimring 🦑 rowboat", {10, 170, 380, 222}, 12, 32,
               {.hold = Hold::Water});
}

void sledgeHill(Page &page) {
    sky(page, 170);
    peaks(page, 176, 80, ink("ice"), 0.35);
    land(page, {206, 170, 120, 102, 96}, Soil::Snow);
    patch(page,
          {{400, 128},
           {330, 150},
           {240, 210},
           {130, 300},
           {30, 350},
           {40, 384},
           {170, 350},
           {290, 240},
           {404, 176}},
          Soil::Snow);
    page.strew(inTheSky, {16, 22, 270, 70}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("igloo", {336, 126}, 78);
    page.put("banner", {288, 134}, 54);
    for (const Point at : {Point{34, 222}, {84, 210}, {140, 196}, {194, 176}, {386, 228}, {352, 258}})
        page.put("snowpine", at, 66);
    for (const Point at : {Point{330, 176}, {254, 232}, {170, 296}, {82, 350}}) {
        page.put("sledge", at, 56, {.turn = -22});
        page.put(folk, {at.x - 4, at.y - 8}, 42, {.depth = at.y + 0.1});
    }
    page.handful(folk, {300, 340}, {80, 40}, 7, 48);
    page.handful(winter, {320, 300}, {70, 70}, 5, 32);
    page.strew(folk, {10, 230, 380, 160}, 3, 44);
    page.strew(cold, {8, 190, 384, 202}, 16, 31);
}

} // namespace

static constexpr Layout all[] = {igloos, rink, floes, sledgeHill};
const std::span<const Layout> penguinIsle = all;

} // namespace painter::book
