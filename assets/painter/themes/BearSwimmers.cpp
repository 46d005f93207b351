// The polar bears train for the great race.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// A name may stand more than once: ringbear fills three of the eight places and bear two, so
// dropping a repeat changes the mix.
constexpr std::string_view team = "ringbear bear ringbear penguin bear seal ringbear penguinscarf";
constexpr std::string_view fans = "penguinscarf penguin snowman seal gull girl boy bear";
constexpr std::string_view kit = "swimring towel medal ball duckring bucket 🏆 ⏱️ stool parcel drum";
constexpr std::string_view cold = "snowpine rock snowman iceberg fish 🐟 banner";

// The surfaces go from back to front, and the pool must follow the snow because it lies wholly
// within it.
void lanes(Page &page) {
    sky(page, 118);
    peaks(page, 124, 66, ink("ice"), 0.3);
    land(page, {118, 112, 118, 112, 118}, Soil::Snow);
    garland(page, {-8, 14}, {408, 14}, 24, "flag medal", 9, 30);
    page.strew(inTheSky, {16, 64, 368, 20}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    for (int i = 0; i < 8; ++i)
        page.put(fans, {28.0 + i * 49, 168}, 42);
    pool(page, {{24, 200}, {200, 186}, {376, 200}, {388, 264}, {376, 326}, {200, 338}, {24, 326}, {12, 264}});
    for (int lane = 0; lane < 4; ++lane) {
        // The lanes lie at y 222, 254, 286 and 318, inside the pool, which reaches from 186 to
        // 338.
        const double y = 222 + lane * 32;
        // Lane 0 gets no rope, so the four lanes have three ropes between them, each 14 above its
        // lane: y 240, 272 and 304.
        if (lane)
            page.build({0, y - 14}, {0, -4, page.width, 8}, [wide = page.width, lane](Pen &p) {
                // Floats alternate by x / 13: 26 gives 2 and takes the lane's colour, 39 gives 3
                // and is snow.
                for (double x = 26; x < wide - 22; x += 13)
                    p.oval({x, 0}, 5, 3, ink(int(x / 13) % 2 ? "snow" : lane % 2 ? "red" : "blue"));
            });
        // One place in each lane is kept for a ringbear: the first in lanes 0 and 3, the second in
        // lane 1, the third in lane 2. The product comes before the remainder, so lane 3 shifts by
        // 51 % 40 = 11.
        for (int i = 0; i < 3; ++i)
            page.put(i == lane % 3 ? "ringbear" : team, {62.0 + i * 118 + lane * 17 % 40, y + 8}, 46,
                     {.flip = page.often(), .hold = Hold::Water});
        page.put("ball duckring swimring fish 🦆", {120.0 + lane * 53, y + 4}, 28, {.hold = Hold::Water});
    }
    page.put("divetower", {358, 216}, 90, {.fixed = true});
    page.handful(team, {200, 376}, {170, 12}, 6, 46);
    page.strew(kit, {8, 340, 384, 52}, 9, 32);
}

void diveDay(Page &page) {
    sky(page, 136);
    peaks(page, 140, 80, ink("ice"), 0.3);
    sea(page, 136, 330);
    land(page, {320, 332, 322, 334, 322}, Soil::Snow, true);
    page.strew(inTheSky, {16, 18, 250, 80}, 6, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew("iceberg whale fisher seal iceberg", {14, 160, 260, 18}, 5, 38,
               {.hold = Hold::Water, .layer = Far});
    patch(page, {{250, 260}, {290, 238}, {420, 236}, {420, 290}, {300, 288}}, Soil::Snow);
    page.put("divetower", {330, 268}, 158, {.fixed = true});
    // The two bears on the tower have y 128 and 194, far above its foot at 268. Depth 269 ranks
    // them just past the tower, so if the tower moves down this number has to follow.
    page.put("bear", {278, 128}, 44, {.hold = Hold::Middle, .depth = 269});
    page.put("ringbear", {276, 194}, 44, {.hold = Hold::Middle, .depth = 269});
    page.put("ringbear", {218, 178}, 48, {.turn = -60, .hold = Hold::Middle});
    page.handful(team, {130, 258}, {100, 42}, 7, 50, {.hold = Hold::Water});
    page.strew("swimring ball duckring fish buoy 🐟 dolphin", {10, 190, 300, 120}, 9, 32,
               {.hold = Hold::Water});
    page.handful(fans, {200, 362}, {170, 16}, 8, 46);
    page.strew(kit, {8, 336, 384, 56}, 9, 32);
    page.strew(cold, {8, 336, 384, 56}, 5, 30);
}

void beachTraining(Page &page) {
    sky(page, 114);
    sea(page, 114, 226);
    land(page, {230, 212, 226, 210, 230}, Soil::Sand, true);
    page.strew(inTheSky, {16, 18, 368, 60}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 134, 372, 14}, 6, 32, {.hold = Hold::Water, .layer = Far});
    page.handful(team, {200, 184}, {160, 20}, 8, 44, {.hold = Hold::Water});
    // This box ends at y 206, just short of the beach, whose highest point is 210.
    page.strew("buoy ball fish surfboard swimring dolphin", {10, 156, 380, 50}, 6, 30, {.hold = Hold::Water});
    page.put("palm", {26, 288}, 116);
    page.put("palmleft", {376, 286}, 116);
    page.put("parasol", {110, 290}, 76);
    page.put("parasol", {292, 288}, 76);
    page.put("lounger", {112, 298}, 50);
    page.put("lounger", {290, 296}, 50);
    for (int i = 0; i < 6; ++i)
        page.put("ringbear bear", {54.0 + i * 58, 336}, 54);
    page.put("penguinscarf", {200, 290}, 58);
    page.put("⏱️", {226, 288}, 26);
    page.handful(fans, {200, 380}, {180, 8}, 5, 44);
    page.strew(kit, {8, 236, 384, 156}, 9, 32);
    page.strew(onTheBeach, {8, 236, 384, 156}, 10, 29);
}

void prizeGiving(Page &page) {
    sky(page, 124);
    peaks(page, 128, 72, ink("ice"), 0.3);
    land(page, {122, 116, 124, 116, 122}, Soil::Snow);
    // The two garlands overlap from x 196 to 204, so no gap shows where they meet.
    garland(page, {-8, 18}, {204, 14}, 24, "flag balloon medal", 5, 32);
    garland(page, {196, 14}, {408, 18}, 24, "flag balloon medal", 5, 32);
    page.strew("firework balloon cloud", {16, 66, 368, 24}, 5, 38, {.hold = Hold::Middle, .layer = Far});
    // Only the first element names Point, which fixes the type of the list; without it the bare
    // braces could not be deduced.
    for (const Point &at : {Point{26, 196}, {74, 182}, {326, 182}, {374, 196}})
        page.put("snowpine", at, 76);
    page.put("igloo", {124, 204}, 84);
    page.put("igloo", {278, 204}, 84, {.flip = true});
    // Here y is the height of a step, not a place on the page. The blocks are 64 wide and their
    // centres 64 apart, so they touch: second, first and third place from left to right.
    const Point steps[] = {{200, 40}, {136, 26}, {264, 18}};
    for (int i = 0; i < 3; ++i) {
        const double high = steps[i].y;
        page.build({steps[i].x, 282}, {-36, -high - 8, 72, high + 12}, [high, i](Pen &p) {
            p.box({-32, -high, 64, high}, 3, ink(i == 0 ? "gold" : i == 1 ? "stone" : "tan"));
            p.star({0, -high / 2}, high * 0.3, ink("snow"));
        });
        // The winner stands at 282 - 40 + 3 = 245, higher on the page than the block's own origin
        // at 282. The depth of 282.1 therefore puts the bear in front of the block, and 282.2 puts
        // the prize in front of the bear.
        page.put(i == 0 ? "ringbear" : team, {steps[i].x, 282 - high + 3}, 62, {.depth = 282.1});
        page.put("medal 🏆", {steps[i].x + 20, 276 - high}, 28, {.depth = 282.2});
    }
    page.handful("drum 🎺 🎷 bell 🥁", {60, 286}, {40, 16}, 3, 34);
    page.handful(fans, {70, 322}, {60, 22}, 4, 48);
    page.handful(fans, {330, 322}, {60, 26}, 4, 48);
    page.handful(team, {200, 356}, {160, 22}, 7, 48);
    page.strew(kit, {8, 220, 384, 172}, 11, 32);
    page.strew(cold, {8, 200, 384, 192}, 9, 31);
}

} // namespace

static constexpr Layout all[] = {lanes, diveDay, beachTraining, prizeGiving};
const std::span<const Layout> bearSwimmers = all;

} // namespace painter::book
