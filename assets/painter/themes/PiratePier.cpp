// Friendly pirates, their parrots and many barrels.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// pirate fills three of the ten places, so the crowd keeps its pirates even if other words are
// added.
constexpr std::string_view crew = "pirate parrot pirate cat crabhat captain gull octopus turtle pirate";
constexpr std::string_view cargo = "barrel crate barrel chest basket cannon bucket parcel";
constexpr std::string_view treasure = "🪙 💎 👑 map compass 🏺 shovel pearl";

// The ship lies behind the pier: its waterline is at y 284 and the planks begin at 306, straight
// across because all four heights are equal. Whatever swims is strewn between y 220 and 300 and so
// ends before the planks.
void pierAndShip(Page &page) {
    sky(page, 124);
    hills(page, 126, 40, ink("moss"));
    sea(page, 124, 320);
    page.strew(inTheSky, {20, 18, 360, 36}, 5, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 146, 90, 40}, 3, 34, {.hold = Hold::Water, .layer = Far});
    page.put("ship", {254, 284}, 226, {.hold = Hold::Water, .layer = Far, .fixed = true});
    // Three of the crew aboard, 80 above the waterline. Depth 285 is one more than the ship's 284
    // and keeps them in front of its sails and hull.
    for (double x : {198.0, 250.0, 300.0})
        page.put(crew, {x, 204}, 42, {.hold = Hold::Middle, .layer = Far, .depth = 285});
    land(page, {306, 306, 306, 306}, Soil::Wood);
    garland(page, {-8, 190}, {140, 176}, 20, "flag lantern", 4, 29);
    page.put("parrot", {30, 262}, 46);
    page.put("hut", {64, 300}, 96, {.fixed = true});
    page.handful(cargo, {70, 332}, {60, 14}, 4, 42);
    page.handful(crew, {230, 340}, {140, 20}, 7, 48);
    page.handful(treasure, {200, 378}, {180, 10}, 7, 30);
    page.strew(cargo, {10, 320, 380, 72}, 6, 38);
    page.strew("fish dolphin buoy swimring", {10, 220, 380, 80}, 4, 32, {.hold = Hold::Water});
}

void onDeck(Page &page) {
    sky(page, 176);
    sea(page, 150, 190);
    page.strew(inTheSky, {16, 20, 368, 50}, 6, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 162, 372, 10}, 6, 32, {.hold = Hold::Water, .layer = Far});
    land(page, {216, 212, 212, 216}, Soil::Wood);
    // Mast, sail and rail.
    page.build({200, 230}, {-110, -240, 220, 246},
               [](Pen &p) {
                   p.box({-6, -236, 12, 240}, 3, ink("brown"));
                   p.box({-104, -202, 208, 8}, 3, ink("tan"));
                   p.blob(
                       {{-96, -196}, {96, -196}, {106, -140}, {88, -92}, {0, -84}, {-88, -92}, {-106, -140}},
                       ink("cream"));
                   // The stripes bend with the sail: the outer ones go from x 60 to 63.6 at its
                   // widest height and back.
                   for (double x : {-60.0, 0.0, 60.0})
                       p.mark({{x, -192}, {x * 1.06, -140}, {x, -92}}, 13, ink("red").body);
               },
               {.layer = Far, .depth = 500});
    page.build({200, 222}, {-page.width / 2 - 10, -34, page.width + 20, 40},
               [wide = page.width](Pen &p) {
                   // Posts every 25, centred on the page. The extra 10 in the condition lets the
                   // last one stand right at the edge: at a width of 400 they go from -200 to 200,
                   // seventeen in all, and without it the one at 200 would be missing.
                   for (double x = -wide / 2; x < wide / 2 + 10; x += 25)
                       p.box({x - 3, -26, 6, 28}, 2, ink("brown"));
                   p.box({-wide / 2 - 8, -32, wide + 16, 7}, 3, ink("tan"));
               },
               {.layer = Far, .depth = 501});
    // The rail's upper edge is at 222 - 32 = 190, so feet at 192 rest on it.
    for (double x : {60.0, 140.0, 262.0, 344.0})
        page.put("parrot flyinggull cat parrot", {x, 192}, 36, {.layer = Far, .depth = 502});
    for (double x : {-60.0, 0.0, 60.0})
        page.put("anchor ⭐ 🐙 wheel fish whale 🌙 starfish crab", {200 + x, 96}, 40,
                 {.hold = Hold::Middle, .layer = Far, .depth = 500.5});
    page.put("wheel", {200, 268}, 62);
    page.put("captain", {200, 300}, 66);
    page.put("cannon", {52, 268}, 62);
    page.put("cannon", {346, 268}, 62, {.flip = true});
    page.handful(crew, {200, 326}, {170, 40}, 9, 48);
    page.handful(cargo, {70, 350}, {60, 26}, 4, 42);
    page.strew(treasure, {10, 250, 380, 142}, 9, 30);
    page.strew(cargo, {10, 250, 380, 142}, 7, 36);
}

void treasureBeach(Page &page) {
    sky(page, 118);
    peaks(page, 120, 44, ink("moss"), 0.5);
    sea(page, 118, 196);
    land(page, {200, 186, 198, 184, 202}, Soil::Sand, true);
    page.strew(inTheSky, {20, 18, 360, 50}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("ship", {104, 186}, 94, {.hold = Hold::Water, .layer = Far, .haze = 0.08, .fixed = true});
    page.strew(atSea, {180, 142, 206, 34}, 5, 34, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {28, 264}, 130, {.fixed = true});
    page.put("palmleft", {372, 256}, 126, {.fixed = true});
    // A dark hollow under the chest, whose foot at (200, 320) lies inside it; move the two
    // together.
    patch(page, {{130, 308}, {160, 284}, {244, 284}, {272, 308}, {240, 330}, {160, 330}}, Soil::Ash);
    page.put("chest", {200, 320}, 82, {.fixed = true});
    frame(page);
    page.handful(treasure, {200, 340}, {80, 14}, 6, 30);
    page.handful(crew, {200, 290}, {130, 44}, 6, 48);
    page.put("camp", {322, 304}, 78);
    page.put("fire", {86, 318}, 44);
    page.handful("shovel map barrel bucket telescope shovel", {100, 360}, {80, 20}, 5, 42);
    page.handful(crew, {310, 364}, {70, 18}, 4, 48);
    page.strew(onTheBeach, {8, 206, 384, 186}, 14, 29);
}

void tavernYard(Page &page) {
    sky(page, 106);
    hills(page, 108, 40, ink("green"));
    land(page, {104, 108, 104, 108, 104}, Soil::Grass);
    garland(page, {-8, 22}, {204, 20}, 22, "lantern flag", 5, 31);
    garland(page, {196, 20}, {408, 22}, 22, "lantern flag", 5, 31);
    page.strew(inTheSky, {20, 66, 360, 16}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    page.put("house", {200, 194}, 106, {.fixed = true});
    page.put("hut", {92, 192}, 84, {.fixed = true});
    page.put("windmill", {308, 192}, 92, {.fixed = true});
    page.put("palm", {26, 200}, 94);
    page.put("palmleft", {376, 198}, 94);
    // The paving is a second ground over the grass, beginning at about y 190, where the houses
    // have their feet.
    land(page, {192, 190, 190, 192}, Soil::Stone);
    tableWith(page, {100, 272}, "red", "🍗 🧀 🍞 🍇 teacup 🍎", 4, 29);
    tableWith(page, {300, 272}, "blue", "🍉 🥧 🍌 🐟 🍪 🥥", 4, 29);
    // Guests sit 38 to either side of the table centres at x 100 and 300. Their depth of 262 is
    // less than the tables' 272, so the tables stay in front of them.
    for (const Point &at : {Point{62, 236}, {138, 236}, {262, 236}, {338, 236}})
        page.put(crew, at, 48, {.depth = 262});
    page.handful("🎸 🎻 🪗 drum 🎺", {200, 300}, {40, 10}, 3, 32);
    // The player stands at y 286, a little behind the instruments gathered about y 300.
    page.put(crew, {200, 286}, 50);
    page.handful(cargo, {60, 326}, {50, 20}, 4, 42);
    page.handful(cargo, {346, 326}, {44, 20}, 4, 42);
    page.handful(crew, {200, 356}, {140, 24}, 7, 48);
    page.strew(treasure, {10, 300, 380, 92}, 6, 29);
    page.strew("🐓 🐐 🐕 stool pot sign parrot", {8, 206, 384, 186}, 6, 34);
}

void parrotTrees(Page &page) { // where the parrots live
    sky(page, 130);
    hills(page, 132, 54, ink("green"));
    land(page, {126, 134, 124, 132, 126}, Soil::Grass);
    // The corners follow the far bank to the right and the near bank back. Both ends go 20 past a
    // page 400 wide, so no end of the water shows.
    pool(page, {{-20, 330},
                {60, 302},
                {150, 316},
                {230, 300},
                {330, 318},
                {420, 304},
                {420, 352},
                {320, 362},
                {200, 348},
                {80, 362},
                {-20, 368}});
    page.strew(inTheSky, {20, 18, 360, 30}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    for (const Point &at : {Point{58, 236}, {166, 218}, {272, 226}, {364, 242}}) {
        page.put("tree", at, 140, {.colour = page.one("green moss lime"), .fixed = true});
        // Perches are measured from the tree's foot. For the first tree they are (30, 164), (62,
        // 132) and (86, 170), all with depth 236.1: before their own tree, but still behind any
        // tree that stands nearer.
        for (const Point &seat : {Point{-28, -72}, {4, -104}, {28, -66}})
            page.put("parrot 🦜 parrot 🥭 lantern parrot", {at.x + seat.x, at.y + seat.y}, 34,
                     {.hold = Hold::Middle, .depth = at.y + 0.1});
    }
    page.put("rowboat", {120, 344}, 72, {.hold = Hold::Water});
    // Depth 343.9 is just less than the boat's 344, so its side covers the pirate's legs and he
    // sits in it, not on it.
    page.put("pirate", {120, 322}, 44, {.hold = Hold::Middle, .depth = 343.9});
    page.put("raft", {286, 350}, 62, {.hold = Hold::Water});
    page.strew("lily frog duckring fish 🦆 turtle", {10, 310, 380, 44}, 6, 34, {.hold = Hold::Water});
    frame(page);
    page.handful(crew, {210, 274}, {170, 14}, 6, 46);
    page.handful(cargo, {200, 384}, {180, 8}, 5, 36);
    page.strew(treasure, {10, 250, 380, 140}, 6, 28);
    page.strew(meadow, {8, 250, 384, 142}, 14, 30);
}

} // namespace

static constexpr Layout all[] = {pierAndShip, onDeck, treasureBeach, tavernYard, parrotTrees};
// A view of the static array above; its order is the order in which the layouts are offered to
// whoever reads the span.
const std::span<const Layout> piratePier = all;

} // namespace painter::book
