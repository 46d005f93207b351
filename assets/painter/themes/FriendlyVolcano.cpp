// A volcano that smokes a little and means no harm.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// Lays out five pages around one volcano, each by a function that fills the Page it is given. They
// work from far to near: sky, sea or land, volcano, then big things, crowds and last the small
// things strewn about. Positions are page coordinates with y growing downwards, except inside the
// group in greatDino. The name lists here are shared, so a change to one shows on several pages;
// dino stands twice among the eleven islanders.
constexpr std::string_view islanders = "dino girl boy turtle crabhat parrot dino bear snail frog octopus";
constexpr std::string_view picnic = "🌽 🍢 🥥 🍍 🍌 🍠 🥚 drink";
// For pages with grass or ash. The barbecue is on sand and strews onTheBeach instead.
constexpr std::string_view ground = "rock flower mushroom 🦎 🥚 grass crystal flowerbush 🦋 rocks 🌺";

void mountain(Page &page) {
    sky(page, 168);
    // Sea and sky overlap by 8, and the shore's lowest point at 208 stays above the sea's end at
    // 212, so no gap shows between the bands.
    sea(page, 160, 212);
    land(page, {206, 196, 190, 196, 208}, Soil::Grass);
    // Depth orders things within a layer, higher ones in front. 900 is beyond any y on the page,
    // which brings the mountain before the clouds and boats that share its layer.
    page.put("volcano", {200, 226}, 196, {.layer = Far, .depth = 900, .fixed = true});
    page.strew(inTheSky, {16, 20, 368, 120}, 11, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 180, 372, 10}, 5, 32, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {28, 258}, 116);
    page.put("palmleft", {374, 256}, 112);
    page.put("hut", {88, 274}, 78);
    page.put("hut", {318, 270}, 76);
    page.put("fire", {200, 316}, 50);
    frame(page);
    // Centred almost on the fire at (200, 316), so the crowd gathers round it; move the two
    // together.
    page.handful(islanders, {200, 312}, {110, 36}, 7, 48);
    page.handful(picnic, {200, 350}, {70, 12}, 5, 29);
    page.handful(islanders, {200, 374}, {180, 12}, 5, 46);
    page.strew(ground, {8, 222, 384, 170}, 24, 31);
}

void hotSprings(Page &page) {
    sky(page, 124);
    land(page, {122, 128, 120, 128, 122}, Soil::Ash);
    page.put("volcano", {308, 160}, 142, {.layer = Far, .fixed = true});
    // Ends at x 256, to leave the air round the volcano at 308 free.
    page.strew(inTheSky, {16, 18, 240, 64}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    pool(page, {{20, 218}, {70, 186}, {150, 188}, {184, 218}, {140, 246}, {60, 246}});
    pool(page, {{214, 244}, {264, 210}, {344, 212}, {386, 244}, {340, 276}, {256, 276}});
    pool(page, {{50, 324}, {110, 288}, {200, 290}, {240, 326}, {190, 360}, {96, 360}});
    // One point for each pool above, in the same order, so a moved pool needs its point moved too.
    // The first pool spans x 20 to 184, which gives 102. Only the first entry must name Point, as
    // the list's type is deduced from it.
    for (const Point &at : {Point{102, 222}, {300, 248}, {146, 330}}) {
        page.handful(islanders, at, {54, 16}, 3, 42, {.hold = Hold::Water});
        page.handful("duckring 🦆 swimring ball", at, {58, 20}, 2, 30, {.hold = Hold::Water});
    }
    // Steam rises at the far rim of each pool, 4 to 6 above its topmost points: 180 against 186
    // for the first.
    for (const Point &at : {Point{102, 180}, {300, 204}, {146, 284}})
        page.put("bubbles cloud", at, 40, {.hold = Hold::Middle});
    page.put("hut", {328, 344}, 82);
    page.handful(islanders, {320, 368}, {60, 14}, 3, 46);
    page.handful("🧺 towel bucket 🧼 stool", {60, 378}, {50, 8}, 3, 34);
    page.strew(ground, {8, 150, 384, 242}, 24, 31);
}

void lavaRiver(Page &page) {
    sky(page, 116);
    land(page, {112, 118, 110, 118, 112}, Soil::Grass);
    page.put("volcano", {130, 178}, 156, {.layer = Far, .fixed = true});
    page.strew(inTheSky, {200, 18, 186, 60}, 5, 38, {.hold = Hold::Middle, .layer = Far});
    // The outline runs down one bank and back up the other, so the order of points matters. It
    // starts under the volcano, at x 112 to 146 around its 130, and leaves at the bottom.
    pool(page,
         {{112, 168},
          {146, 168},
          {180, 218},
          {290, 246},
          {300, 290},
          {190, 330},
          {200, 420},
          {140, 420},
          {128, 316},
          {236, 276},
          {230, 262},
          {140, 240}},
         Brew::Lava);
    page.glow({220, 260}, 120, hex(0xFF8030).faded(0.14));
    for (const Point &at : {Point{160, 240}, {206, 326}})
        page.build(at, {-48, -16, 96, 24},
                   [](Pen &p) {
                       p.tube({{-42, 4}, {0, -8}, {42, 4}}, 9, ink("tan"));
                       // Planks follow the curve of the deck by dropping 1.5 for each step from
                       // the middle: the centre one starts at -6, the outermost at -1.5.
                       for (int i = -3; i <= 3; ++i)
                           p.mark({{i * 11.0, -6.0 + std::abs(i) * 1.5}, {i * 11.0, 4.0 + std::abs(i) * 1.5}},
                                  1.8, ink("tan").shade);
                   },
                   {.depth = at.y});
    for (const Point &at : {Point{250, 200}, {330, 208}, {366, 272}, {44, 254}})
        page.put("hut palm tree palmleft", at, 78);
    // This islander and the next belong to the two bridges, with the same x and 4 higher, so they
    // move with them.
    page.put(islanders, {160, 236}, 36);
    page.put(islanders, {206, 322}, 36);
    page.handful(islanders, {70, 320}, {54, 36}, 4, 48);
    page.handful(islanders, {320, 330}, {70, 40}, 6, 48);
    page.handful(picnic, {320, 376}, {70, 10}, 4, 29);
    page.strew(ground, {8, 170, 384, 222}, 22, 31);
}

void barbecue(Page &page) {
    sky(page, 130);
    sea(page, 124, 184);
    land(page, {180, 172, 182, 170, 180}, Soil::Sand, true);
    page.put("volcano", {92, 142}, 124, {.layer = Sky, .haze = 0.2, .fixed = true});
    garland(page, {150, 24}, {408, 18}, 26, "lantern flag", 6, 31);
    page.strew(inTheSky, {170, 66, 216, 34}, 4, 34, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {160, 144, 226, 24}, 6, 34, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {26, 252}, 108);
    page.put("palmleft", {376, 250}, 110);
    // Each fire pit is built around its point. The food reaches 34 to either side and the lava 46,
    // so the food stays over the glow.
    for (const Point &at : {Point{118, 262}, {282, 262}}) {
        pool(page,
             {{at.x - 46, at.y},
              {at.x - 20, at.y - 16},
              {at.x + 20, at.y - 16},
              {at.x + 46, at.y},
              {at.x + 20, at.y + 14},
              {at.x - 20, at.y + 14}},
             Brew::Lava);
        page.handful("🍢 🌽 🍖 🐟 🥚 soup", at, {34, 7}, 3, 30);
        page.glow(at, 60, hex(0xFF8030).faded(0.25));
    }
    page.handful(islanders, {200, 300}, {170, 22}, 9, 48);
    tableWith(page, {200, 366}, "red", picnic, 5, 29);
    page.handful(islanders, {80, 364}, {60, 14}, 3, 46);
    page.handful(islanders, {320, 364}, {60, 14}, 3, 46);
    page.strew("drum 🪘 🎸 stool barrel basket", {8, 190, 384, 202}, 5, 33);
    page.strew(onTheBeach, {8, 190, 384, 202}, 12, 29);
}

void greatDino(Page &page) { // he lets everybody climb about on him
    sky(page, 250);
    sea(page, 244, 272);
    land(page, {266, 258, 268, 258, 266}, Soil::Grass);
    page.put("volcano", {318, 274}, 120, {.layer = Far, .depth = -9, .haze = 0.2, .fixed = true});
    // Starts at x 120 because the dino's head takes up the left, from 20 to 116 on the page.
    page.strew(inTheSky, {120, 12, 272, 90}, 9, 40, {.hold = Hold::Middle, .layer = Far});
    {
        // Until the closing brace, positions count from the dino's feet, so the hut at (8, -154)
        // stands at (214, 184) on the page. Moving this point moves him with all his riders.
        const Page::Group dino(page, {206, 338});
        // Picked once and shared by all parts of the body, so that they match.
        const Tones &skin = ink(page.one("green teal violet orange"));
        page.build({0, 0}, {-200, -324, 392, 330},
                   [&skin](Pen &p) {
                       p.tube({{92, -96}, {140, -60}, {184, -58}}, 30, skin);
                       // The far legs are painted before the body and end at -2. The near pair
                       // comes after it and reaches 4, which makes it look closer.
                       for (double x : {-48.0, 66.0})
                           p.box({x - 17, -70, 34, 68}, 14, skin);
                       p.tube({{-58, -104}, {-118, -150}, {-126, -226}, {-122, -276}}, 46, skin);
                       p.oval({6, -102}, 112, 62, skin);
                       for (double x : {-76.0, 38.0})
                           p.box({x - 19, -64, 38, 68}, 15, skin);
                       // The ellipse is the body's own outline, and it cuts off the belly patch
                       // where that would hang below -40.
                       p.within([&] { ellipse(p.on, {-106, -164, 224, 124}); },
                                [&] { p.dot({6, -52}, 90, 26, ink("cream").body.faded(0.6)); });
                       p.oval({-138, -284}, 48, 34, skin);
                       p.face({-146, -284}, 34, Mood::Laughing);
                       for (const Point &at : {Point{-44, -126}, {58, -124}, {26, -92}, {80, -92}})
                           p.dot(at, 9, 7, skin.shade.faded(0.6));
                   },
                   {.layer = Far, .depth = 0});
        // Depth counts against the body's 0: -1 puts a thing behind him, 1 in front.
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // His back rises to about -164 here, so the body hides the lowest 10 of the hut and it
        // seems to stand behind the ridge.
        page.put("hut", {8, -154}, 84, {.layer = Far, .depth = -1, .fixed = true});
        // Riders further from the middle sit lower, as the back curves down: about -138 at x -52
        // and -125 at 96. Their feet vanish behind the body.
        for (double x : {-52.0, 66.0, 96.0})
            page.put(islanders, {x, -154 + std::abs(x) * 0.3}, 42, on(-1, Hold::Foot));
        page.put("parrot 🐦", {-128, -314}, 34, on(1, Hold::Foot));
        page.put("🌺 starfish flower", {-176, -304}, 28, on(1, Hold::Middle));
        page.put(islanders, {-92, -196}, 38, on(1, Hold::Middle));
        page.put("ladder", {112, 0}, 112, {.turn = -8, .layer = Far, .depth = 1});
        for (double x : {-20.0, 6.0, 32.0})
            page.put("flower starfish 🌺 scallop", {x, -104}, 26, on(1, Hold::Middle));
        for (double y : {-214.0, -166.0})
            page.put("lantern flag", {-150, y}, 28, on(1, Hold::Top));
    }
    // Outside the group again, so this is a page position. Depth -5 lies between the volcano at -9
    // and the dino at 0.
    page.put("palm", {24, 300}, 112, {.layer = Far, .depth = -5});
    page.handful(islanders, {200, 372}, {180, 14}, 8, 47);
    page.handful(picnic, {206, 358}, {100, 6}, 4, 29);
    // A strip along the bottom and a patch on either side, 10 things each, leave the ground
    // between the dino's legs free.
    for (const Box &free : {Box{8, 344, 384, 48}, {8, 284, 84, 60}, {330, 284, 62, 60}})
        page.strew(ground, free, 10, 31);
}

} // namespace

// The functions are local to this file and leave it only through this table, so a new page must be
// entered here.
static constexpr Layout all[] = {mountain, hotSprings, lavaRiver, barbecue, greatDino};
const std::span<const Layout> friendlyVolcano = all;

} // namespace painter::book
