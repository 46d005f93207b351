// Red and white lighthouses on their cliffs.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// Paints five lighthouse scenes, four outdoors and one inside the keeper's room. The outdoor ones
// lay down sky, then sea, then rock, and put the tower, people and boats on top; sky and sea are
// given the same horizon and must move together. Positions are plain page coordinates, so a tower,
// its beam and the rock under it are tied only by matching numbers. The word lists supply the
// small figures, and the lighthouses span exposes the scenes.
constexpr std::string_view keepers = "captain gull girl boy cat sailorboy crabhat turtle bear";
constexpr std::string_view gear = "lamp ringbuoy anchor barrel crate telescope bell bucket 🪣 wheel";
constexpr std::string_view gulls = "flyinggull cloud flyinggull kite balloon flyinggull";
constexpr std::string_view afloat = "sailboat fisher buoy rowboat whale dolphin sailboat";

void onTheCliff(Page &page) {
    sky(page, 168);
    sea(page, 168, 402);
    // The beam shares the tower's x and starts 142 above its foot, about 0.81 of its size of 176.
    // The other scenes with beams keep nearly the same ratio, so move or resize the two together.
    beam(page, {92, 72}, 1);
    page.strew(gulls, {150, 24, 236, 120}, 9, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(afloat, {196, 190, 196, 110}, 9, 40, {.hold = Hold::Water, .layer = Far});
    cliff(page, {{-20, 196}, {60, 190}, {140, 200}, {196, 232}, {226, 290}, {300, 336}, {420, 346}}, 420);
    // The upper edge follows the cliff outline a few units lower, for instance 190 becomes 198 and
    // 336 becomes 348, which leaves a rim of rock above the grass. Change both outlines together.
    // The last two points close the shape far below, at y 440.
    patch(page,
          {{-30, 204},
           {60, 198},
           {134, 208},
           {180, 238},
           {208, 300},
           {284, 348},
           {420, 360},
           {430, 440},
           {-30, 440}},
          Soil::Grass);
    page.put("lighthouse", {92, 214}, 176, {.colour = "red", .fixed = true});
    page.put("house", {38, 226}, 66);
    page.put("fence", {148, 224}, 48);
    page.handful("🐑 🐐 🐓 🐇", {100, 252}, {76, 18}, 4, 36);
    garland(page, {24, 250}, {128, 262}, 8, "👕 🧦 👗 🧣", 3, 25);
    page.handful(keepers, {120, 312}, {96, 34}, 5, 44);
    page.handful(gear, {300, 370}, {86, 16}, 6, 36);
    page.put(keepers, {258, 352}, 44);
    page.put("🎣", {286, 348}, 30);
    page.strew("🦀 fish 🐟 rocks ringbuoy", {250, 270, 146, 50}, 3, 30, {.hold = Hold::Water});
    page.strew(meadow, {8, 230, 384, 162}, 16, 30);
}

void mole(Page &page) { // a stone wall into the sea
    sky(page, 130);
    // The hills stand on 132, just below the horizon at 130, and the sea is painted after them to
    // cover their foot.
    hills(page, 132, 40, ink("moss"));
    sea(page, 130, 402);
    page.strew(gulls, {20, 20, 250, 80}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(afloat, {14, 156, 260, 30}, 6, 36, {.hold = Hold::Water, .layer = Far});
    cliff(page, {{250, 224}, {300, 212}, {360, 214}, {420, 222}}, 262);
    beam(page, {334, 92}, -1);
    page.put("lighthouse", {334, 228}, 166, {.colour = "red", .fixed = true});
    page.put("house", {382, 232}, 56);
    // Four equal heights give a level top for the wall. The boats below are placed at y 302 or
    // less, clear of its edge at 316.
    land(page, {316, 316, 316, 316}, Soil::Stone);
    page.put("fisher", {66, 250}, 84, {.hold = Hold::Water});
    page.put("sailboat", {158, 256}, 80, {.hold = Hold::Water});
    page.put("rowboat", {226, 296}, 66, {.hold = Hold::Water});
    page.put("rowboat", {100, 302}, 62, {.hold = Hold::Water});
    page.strew("buoy ringbuoy 🦆 dolphin paperboat fish", {10, 206, 380, 96}, 10, 32, {.hold = Hold::Water});
    // Designated initialisers must follow the order in which the struct declares its members;
    // those left out keep their defaults.
    stall(page, {80, 376},
          {.roof = "blue",
           .goods = "🐟 🦐 🦑 🐠 🦞 🦀",
           .keeper = "gull crabcook cat",
           .hanging = "🐟 lantern"});
    page.handful(keepers, {256, 352}, {120, 18}, 7, 44);
    page.handful(gear, {260, 384}, {120, 8}, 6, 34);
    page.strew("🐟 🦐 basket bench 🐈 crate barrel pot", {8, 326, 384, 66}, 8, 30);
}

void rockIsland(Page &page) {
    sky(page, 140);
    sea(page, 140, 402);
    // Two calls from the same point with opposite signs send light to both sides.
    beam(page, {200, 88}, 1);
    beam(page, {200, 88}, -1);
    page.strew(gulls, {20, 20, 360, 96}, 9, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(afloat, {14, 162, 372, 20}, 8, 32, {.hold = Hold::Water, .layer = Far});
    cliff(page, {{86, 300}, {110, 262}, {160, 232}, {240, 230}, {292, 264}, {318, 300}}, 304);
    page.put("lighthouse", {200, 246}, 192, {.colour = "red", .fixed = true});
    page.put("house", {146, 258}, 58);
    page.put("fence flowerbush", {252, 254}, 40);
    page.handful(keepers, {204, 276}, {72, 10}, 4, 40);
    page.handful("🐑 telescope bell barrel", {200, 292}, {90, 6}, 4, 30);
    // The first two berths lie left and right of the rock, which spans x 86 to 318, and the other
    // three lie below its base at 304. As often is called anew for each vessel, they can face
    // different ways.
    for (const Point &at : {Point{48, 262}, {352, 258}, {66, 340}, {200, 358}, {334, 342}})
        page.put("sailboat fisher ship whale mailboat", at, 74, {.flip = page.often(), .hold = Hold::Water});
    page.strew("buoy rocks dolphin ringbuoy fish seal rowboat 🦆 turtle", {10, 230, 380, 162}, 14, 36,
               {.hold = Hold::Water});
}

void keepersRoom(Page &page) {
    room(page, 210, ink(page.one("cream sky brick")), ink("brown"), Wall::Stones);
    outlook(page, {150, 44, 100, 92}, "sailboat lighthouse whale");
    // The shelves come in mirrored pairs, x 16 to 120 and 280 to 384, which leaves the middle free
    // for the window at 150 to 250.
    shelf(page, {16, 92}, 104, "books bottleship vase bell 🏆", 3, 33);
    shelf(page, {280, 92}, 104, "bottleship books compass 🐚 🫖", 3, 33);
    shelf(page, {16, 152}, 104, "🐚 conch 🕯️ books vase", 3, 31);
    shelf(page, {280, 152}, 104, "teapot 🍯 🫙 teacup", 3, 31);
    page.put("clock", {136, 172}, 34, {.hold = Hold::Middle, .layer = Far});
    page.put("painting", {264, 172}, 38, {.hold = Hold::Middle, .layer = Far});
    // Held by the top at y -2, the lamp begins slightly above the page's zero line, so no gap
    // shows over it.
    page.put("hanglamp", {70, -2}, 46, {.hold = Hold::Top, .layer = Far});
    page.put("hanglamp", {330, -2}, 46, {.hold = Hold::Top, .layer = Far});
    rug(page, {200, 316}, 130, 56, ink("blue"));
    page.put("captain", {200, 272}, 88, {.fixed = true});
    page.put("telescope", {262, 262}, 70);
    tableWith(page, {84, 284}, "green", "map teacup 🍪 🕯️ compass", 4, 29);
    tableWith(page, {326, 302}, "red", "teapot 🍞 teacup 🍎 🧀", 4, 29);
    page.handful("cat gull parrot crab 🐕 turtle", {200, 336}, {110, 30}, 5, 44);
    page.handful(gear, {200, 378}, {180, 10}, 7, 36);
    page.strew("stool cushion books barrel ball 🧦 pot drum map", {10, 240, 380, 152}, 12, 34);
}

void threeLights(Page &page) {
    sky(page, 112);
    peaks(page, 114, 46, ink("teal"), 0.55);
    sea(page, 112, 402);
    page.strew(gulls, {20, 18, 360, 60}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(afloat, {14, 134, 372, 16}, 6, 32, {.hold = Hold::Water, .layer = Far});
    // Feet and colours are matched by index, and the loop bound of 3 is written out; a fourth
    // tower needs all three changed.
    const Point feet[] = {{78, 252}, {206, 224}, {326, 262}};
    const std::string_view colours[] = {"red", "blue", "green"};
    for (int i = 0; i < 3; ++i) {
        const Point at = feet[i];
        // Each rock is built from its tower's foot. For {78, 252} it runs from x 22 to 134 with a
        // flat top at 244, so the foot stands 8 below the edge, and its base is at 276. The rocks
        // are 112 wide with feet 128 and 120 apart, so gaps of only 16 and 8 remain.
        cliff(page,
              {{at.x - 56, at.y + 22}, {at.x - 34, at.y - 8}, {at.x + 34, at.y - 8}, {at.x + 56, at.y + 22}},
              at.y + 24);
        page.put("lighthouse", at, 118, {.colour = colours[i], .fixed = true});
        page.put(keepers, {at.x - 30, at.y + 10}, 38);
        page.put("flowerbush house hut", {at.x + 32, at.y + 10}, 38);
    }
    // Seven boats zigzag from x 38 to 362, four at y 320 and three at 360, all below the lowest
    // rock base of 286. The literals 38.0 and 320.0 make the sums double, since braces reject a
    // narrowing conversion from a variable int.
    for (int i = 0; i < 7; ++i)
        page.put("sailboat", {38.0 + i * 54, 320.0 + i % 2 * 40}, 56,
                 {.flip = page.often(), .hold = Hold::Water});
    page.strew("buoy dolphin ringbuoy whale seal rowboat fish balloon", {10, 180, 380, 212}, 16, 34,
               {.hold = Hold::Water});
}

} // namespace

// The name all can recur in other theme sources because static keeps it local to this one.
static constexpr Layout all[] = {onTheCliff, mole, rockIsland, keepersRoom, threeLights};
const std::span<const Layout> lighthouses = all;

} // namespace painter::book
