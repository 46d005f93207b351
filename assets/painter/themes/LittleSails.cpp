// Little sailing boats, and children who sail them.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view sailors = "sailorboy girl boy gull cat captain turtle penguin bear seal parrot";
constexpr std::string_view boatsOfAll = "sailboat fisher raft sailboat rowboat";
constexpr std::string_view gear =
    "ringbuoy anchor wheel bucket barrel bell telescope 🪣 flag banner surfboard";

void regatta(Page &page) { // seen from the quay
    sky(page, 108);
    hills(page, 110, 44, ink("green"), 0.6);
    sea(page, 108, 402);
    page.strew(inTheSky, {20, 18, 270, 60}, 6, 36, {.hold = Hold::Middle, .layer = Far});
    // The upper edge of the rock lies near y 152 where x is 362 and near 158 where x is 326, so
    // the feet of lighthouse (166) and house (176) stand on rock. Move the edge and both must move
    // with it.
    cliff(page, {{296, 184}, {316, 160}, {362, 152}, {420, 150}}, 192);
    page.put("lighthouse", {364, 166}, 112, {.fixed = true});
    page.put("house", {326, 176}, 42);
    // From the island round the buoy and home, the first ones large before the quay.
    const struct {
        Point at;
        double size;
    } course[] = {{{258, 154}, 36}, {{208, 160}, 40}, {{154, 168}, 44}, {{98, 182}, 50}, {{50, 208}, 56},
                  {{64, 262}, 66},  {{136, 276}, 74}, {{222, 288}, 84}, {{320, 302}, 98}};
    // Size also tells which leg of the course a boat is on. The five up to 56 run leftwards, from
    // x 258 to 50, and are flipped; the four from 66 run back to the right and are not. A new boat
    // before the turn must stay under 60, or it sails against the others.
    for (const auto &[at, size] : course)
        page.put("sailboat", at, size, {.flip = size < 60, .hold = Hold::Water});
    page.put("buoy", {20, 236}, 44, {.hold = Hold::Water});
    page.put("fisher", {200, 214}, 62, {.hold = Hold::Water});
    page.put("buoy", {376, 250}, 44, {.hold = Hold::Water});
    page.strew("dolphin fish ringbuoy whale seal 🦆 turtle rowboat paperboat", {10, 150, 380, 170}, 14, 32,
               {.hold = Hold::Water});
    land(page, {326, 326, 326, 326}, Soil::Wood);
    // Seven sailors, 54 apart from x 38 to 362, in two staggered rows: the fourth (i = 3) stands
    // at 200, 366, while its neighbours are at 358.
    for (int i = 0; i < 7; ++i)
        page.put(sailors, {38.0 + i * 54, 358.0 + i % 2 * 8}, 48);
    page.strew("banner drum 🎺 telescope bell barrel stool 🏆 basket ringbuoy", {8, 340, 384, 54}, 10, 31);
}

void marina(Page &page) {
    sky(page, 104);
    hills(page, 106, 36, ink("moss"));
    sea(page, 104, 322);
    // The planks begin at 312 while the water reaches down to 322, so the two overlap and no strip
    // is left bare between them.
    land(page, {312, 312, 312, 312}, Soil::Wood);
    page.strew(inTheSky, {16, 18, 368, 50}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    for (double x : {104.0, 296.0})
        pier(page, {x, 330}, {x, 168}, 40);
    // Twelve berths, each column 54 or 56 from a pier at x 104 or 296. Nearer rows are larger: y
    // 188, 240, 292 with sizes 56, 61, 66. The flip is asked for anew at each berth.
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
        // The boat is put 8 above the foot of its stand, but its depth is taken from the stand and
        // not from its own y: for the stand at 256 the boat is at 248 with depth 256.1, just past
        // the stand it rests on.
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
    // Trees at y 184 and 192 and benches at 208 all keep above the far shore, which is highest at
    // 210.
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

// A layout joins the theme only by being listed here. The span below copies nothing; it looks into
// this array, which lasts as long as the program.
static constexpr Layout all[] = {regatta, marina, boatyard, pond};
const std::span<const Layout> littleSails = all;

} // namespace painter::book
