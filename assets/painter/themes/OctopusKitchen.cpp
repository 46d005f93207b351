// The octopus cooks for everybody in the sea.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view eaters = "fish seahorse turtle crab jellyfish snail starfish fish octopus seal";
constexpr std::string_view helpers = "crabcook octopuscook crabcook hermit";
// Drawn names and emoji can be mixed in one list, separated by single spaces.
constexpr std::string_view dishes = "🍜 🍣 🍤 🍰 🥗 🍕 🍝 🧁 🍮 plate 🍔 🥟 cake";
constexpr std::string_view larder = "🍅 🥕 🌽 🍋 🧄 🥬 🧀 🍄 🥚 🫑 🍆 🥖";
constexpr std::string_view reef =
    "coralbranch coralfan coraltubes anemone coralbrain kelp scallop rock starfish";

void kitchen(Page &page) {
    room(page, 220, ink(page.one("sky mint cream lilac")), ink(page.one("teal straw peach")), Wall::Tiles,
         true);
    garland(page, {20, 16}, {380, 16}, 8, "pan 🧄 pan 🥄 🌶️ 🍳", 8, 34);
    // The upper shelves end at 138 and begin again at 262, which leaves room for the window from
    // 164 to 236 with 26 of wall on either side.
    shelf(page, {18, 116}, 120, "🫙 🍯 🧂 🫖 soup vase 🍶", 4, 31);
    shelf(page, {262, 116}, 120, "🧁 🍯 🫖 🍵 plate 🥧 🍰", 4, 31);
    outlook(page, {164, 74, 72, 66}, "fish whale turtle");
    shelf(page, {18, 172}, 84, larder, 3, 29);
    shelf(page, {298, 172}, 84, larder, 3, 29);
    page.put("stove", {86, 246}, 74);
    // The pot stands at y 196 on top of a stove whose foot is at 246. Depth 246.1 keeps it just in
    // front of the stove. Its own y would hide it behind.
    page.put("soup", {86, 196}, 44, {.depth = 246.1});
    page.put("stove", {314, 246}, 74);
    page.put("soup 🍳 🥘", {314, 196}, 40, {.depth = 246.1});
    page.put("octopuscook", {200, 268}, 112, {.fixed = true});
    // The tables mirror each other, 102 to each side of x 200, with raw food on the left and
    // finished dishes on the right.
    tableWith(page, {98, 324}, "red", larder, 5, 27);
    tableWith(page, {302, 324}, "yellow", dishes, 5, 27);
    page.handful(helpers, {200, 340}, {150, 34}, 6, 48);
    page.handful("basket 🪣 crate barrel 🧺", {200, 376}, {180, 12}, 5, 36);
    page.strew(larder, {10, 260, 380, 132}, 8, 27);
    page.strew(eaters, {10, 250, 380, 142}, 6, 36);
}

void diningReef(Page &page) {
    deep(page, 214);
    garland(page, {-8, 20}, {408, 20}, 30, "lantern scallop lantern starfish", 9, 32);
    page.strew("fish fish bubbles jellyfish turtle fish 🐠 🐡", {16, 70, 368, 90}, 11, 36,
               {.hold = Hold::Middle, .layer = Far});
    for (double x : {22.0, 378.0})
        page.put("kelp", {x, 254}, 110);
    const Point tables[] = {{96, 268}, {302, 266}, {200, 344}};
    // The cloths go with the tables by index, so a further table needs a colour here and a higher
    // loop count.
    const std::string_view cloths[] = {"red", "yellow", "pink"};
    for (int i = 0; i < 3; ++i) {
        const Point at = tables[i];
        // Guests sit one depth step behind their own table. For the table at {200, 344} they are
        // at y 306 with depth 343, so the table covers their lower parts and nothing standing
        // between 306 and 343 can cover them.
        page.put(eaters, {at.x - 32, at.y - 38}, 46, {.depth = at.y - 1});
        page.put(eaters, {at.x + 32, at.y - 38}, 46, {.depth = at.y - 1});
        tableWith(page, at, cloths[i], dishes, 3, 28);
        page.put("shellstool", {at.x - 68, at.y + 8}, 34);
        page.put("shellstool", {at.x + 68, at.y + 8}, 34);
    }
    // The cook stands at y 250, higher than any table, and so appears behind all three.
    page.put("octopuscook", {200, 250}, 84, {.fixed = true});
    page.put(helpers, {56, 348}, 50);
    page.put(helpers, {344, 352}, 50);
    page.strew(dishes, {10, 290, 380, 100}, 4, 28);
    page.strew(reef, {8, 220, 384, 172}, 16, 34);
}

void reefStall(Page &page) {
    deep(page, 196);
    page.strew("fish 🐠 bubbles jellyfish fish 🐡 turtle fish", {16, 34, 368, 110}, 13, 38,
               {.hold = Hold::Middle, .layer = Far});
    page.put("coralbranch", {30, 236}, 90);
    page.put("coralfan", {370, 236}, 84);
    // The two stalls choose their roofs from separate colour lists, so they can never match.
    stall(page, {118, 274},
          {.roof = page.one("red orange pink"),
           .goods = dishes,
           .keeper = "octopuscook",
           .hanging = "lantern starfish",
           .below = "basket barrel crate"});
    stall(page, {284, 270},
          {.roof = page.one("yellow teal violet"),
           .goods = "🧁 🍩 🍦 🍮 🍰 🍪",
           .keeper = "crabcook",
           .hanging = "lantern starfish",
           .below = "basket barrel crate"});
    // The queue has five guests from x 42 to 258, alternating between y 320 and 325, and ends
    // before the table at 312.
    for (int i = 0; i < 5; ++i)
        page.put(eaters, {42.0 + i * 54, 320.0 + i % 2 * 5}, 45);
    tableWith(page, {312, 354}, "sky", dishes, 4, 27);
    page.put(eaters, {278, 330}, 42);
    page.put(eaters, {346, 330}, 42);
    page.handful(eaters, {130, 370}, {110, 14}, 4, 44);
    page.strew(dishes, {10, 320, 380, 70}, 3, 27);
    page.strew(reef, {8, 206, 384, 186}, 16, 33);
}

void banquet(Page &page) {
    room(page, 190, ink(page.one("pink violet teal")), ink("straw"), Wall::Shells, true);
    // The lamps start at y -4, a little above the page, so their cords seem to come from the
    // ceiling.
    for (double x : {64.0, 200.0, 336.0})
        page.put("hanglamp", {x, -4}, 62, {.hold = Hold::Top, .layer = Far});
    outlook(page, {100, 72, 66, 68}, "fish whale turtle");
    outlook(page, {234, 72, 66, 68}, "fish jellyfish turtle");
    page.put("painting", {36, 118}, 44, {.hold = Hold::Middle, .layer = Far});
    page.put("painting clock", {364, 118}, 44, {.hold = Hold::Middle, .layer = Far});
    shelf(page, {14, 172}, 70, "vase 🏆 🫖 bell", 2, 30);
    shelf(page, {316, 172}, 70, "vase 🏺 books 🐚", 2, 30);
    rug(page, {200, 300}, 190, 82, ink("red"));
    // One long table, guests on both sides.
    for (int i = 0; i < 6; ++i)
        page.put(eaters, {52.0 + i * 59, 252}, 50);
    // The table has its origin at y 300, in front of the guests at 252. The depths of the food
    // below are measured against that 300.
    page.build({200, 300}, {-172, -48, 344, 70}, [](Pen &p) {
        p.box({-156, -20, 10, 34}, 2, ink("brown"));
        p.box({146, -20, 10, 34}, 2, ink("brown"));
        p.box({-168, -40, 336, 34}, 8, ink("snow"));
        // Fourteen ovals, 24 apart and 12 in radius, make a scalloped hem from -168 to 168,
        // exactly the width of the cloth above it.
        for (int i = 0; i < 14; ++i)
            p.oval({-156.0 + i * 24, -6}, 12, 8, ink(i % 2 ? "pink" : "snow"));
        p.oval({0, -40}, 166, 10, ink("snow"));
    });
    // The dishes stand at y 268 on the table top and need a depth just above 300 to be seen. With
    // 300.2 they also come in front of the cake, which has 300.1.
    page.row(dishes, {62, 268}, {338, 268}, 7, 31, {.depth = 300.2});
    page.put("cake", {200, 260}, 46, {.depth = 300.1});
    for (int i = 0; i < 5; ++i)
        page.put("shellstool", {70.0 + i * 65, 338}, 38);
    page.put("octopuscook", {58, 378}, 70);
    page.handful(helpers, {220, 372}, {140, 14}, 4, 48);
    page.strew("balloons parcel basket 🎁 bucket", {10, 330, 380, 62}, 5, 36);
    page.strew(dishes, {10, 330, 380, 62}, 6, 28);
}

void eightArms(Page &page) { // he serves eight at once
    room(page, 282, ink(page.one("teal pink sky")), ink("straw"), Wall::Shells, true);
    // This group lasts until the end of the function, so everything below is placed around the
    // cook. A y of 207, for example, is 383 on the page.
    const Page::Group cook(page, {200, 176});
    const Tones &skin = ink(page.one("violet coral pink orange"));
    // The first four hands are on the left, and the other four repeat them mirrored in the same
    // order. The arm drawing relies on this: i % 4 has to mean the same arm on both sides.
    const Point hands[] = {{-150, -98}, {-164, -22}, {-148, 58}, {-70, 94},
                           {150, -98},  {164, -22},  {148, 58},  {70, 94}};
    page.build(
        {0, 0}, {-198, -172, 396, 300},
        [&skin, hands](Pen &p) {
            // An arm leaves the body 20 to 44 from the middle, sags 26 below the halfway point and
            // comes up to the hand from below and inside. For the hand at {-150, -98} the points
            // are {-20, 20}, {-85, -13}, {-134, -82} and {-150, -92}. Lower arms start further out
            // and are slightly thinner, 19 down to 16.
            for (int i = 0; i < 8; ++i) {
                const Point to = hands[i];
                const double side = to.x < 0 ? -1 : 1;
                const Point from{side * (20 + i % 4 * 8.0), 20};
                p.tube({from,
                        {(from.x + to.x) / 2, (from.y + to.y) / 2 + 26},
                        {to.x - side * 16, to.y + 16},
                        {to.x, to.y + 6}},
                       19 - i % 4 * 1.0, skin);
            }
            // The body follows the arms so that it covers the places where they join.
            p.blob({{-62, 10}, {-74, -50}, {-48, -98}, {0, -114}, {48, -98}, {74, -50}, {62, 10}, {0, 40}},
                   skin);
            p.dot({-26, -86}, 20, 9, white.faded(0.35));
            p.face({0, -28}, 54, Mood::Laughing);
            // The three puffs of the hat come first, the middle one 12 higher, and the band below
            // is drawn over their lower edges.
            for (const double x : {-26.0, 0.0, 26.0})
                p.oval({x, x == 0 ? -142.0 : -130.0}, 24, 20, ink("snow"));
            p.box({-38, -124, 76, 24}, 5, ink("snow"));
            p.shape({{-22, 24}, {0, 34}, {-22, 46}}, ink("red"));
            p.shape({{22, 24}, {0, 34}, {22, 46}}, ink("red"));
        },
        {.layer = Far, .depth = 0});
    // The plates use the same points as the arms, so moving a hand takes its plate and dish along.
    // The arm ends 6 below the point, where the plate has its centre. Depths run from the body at
    // 0 to the plate at 1 and the dish at 2.
    for (const Point &hand : hands) {
        page.build(hand, {-34, -8, 68, 22},
                   [](Pen &p) {
                       p.oval({0, 6}, 30, 7, ink("snow"));
                       p.oval({0, 4.5}, 20, 4, ink("ice"));
                   },
                   {.layer = Far, .depth = 1});
        page.put(dishes, {hand.x, hand.y + 7}, 38, {.layer = Far, .depth = 2});
    }
    for (double x : {-172.0, -104.0, 104.0, 172.0})
        page.put("lantern hanglamp", {x, -178}, 34, {.hold = Hold::Top, .layer = Far});
    for (double x : {-92.0, 92.0})
        page.put("painting clock fishsign", {x, -128}, 34, {.hold = Hold::Middle, .layer = Far});
    for (const Point at : {Point{-104, -58}, {104, -58}, {-112, 22}, {112, 22}, {0, 76}})
        page.put("fish starfish jellyfish seahorse 🐠 turtle", at, 36,
                 {.hold = Hold::Middle, .layer = Far, .depth = 1});
    // Each table at y 184 has two dishes on top, pulled forward to 184.1, and one guest to the
    // left at 183, just behind it.
    for (double x : {-140.0, 0.0, 140.0}) {
        page.put("table", {x, 184}, 84, {.fixed = true});
        page.put(dishes, {x - 17, 154}, 31, {.depth = 184.1});
        page.put(dishes, {x + 17, 154}, 31, {.depth = 184.1});
        page.put(eaters, {x - 46, 168}, 48, {.depth = 183});
    }
    // Helpers take the two places left of the middle and guests the two on the right. The baskets
    // and stools of the next loop go into the gaps between them.
    for (double x : {-172.0, -72.0, 70.0, 172.0})
        page.put(x < 0 ? helpers : eaters, {x, 207}, 46);
    for (double x : {-122.0, -18.0, 22.0, 122.0})
        page.put("basket 🧺 shellstool bucket 🪣 crate", {x, 207}, 34);
}

void greatPot(Page &page) { // the soup of the day is warm enough to bathe in
    deep(page, 296);
    constexpr std::string_view around = "fish jellyfish turtle seahorse bubbles 🐠 🐡 fish dolphin";
    {
        // Only the pot and its crowd are placed around {200, 318}. The braces end the group before
        // the surrounding water is filled in page coordinates.
        const Page::Group pot(page, {200, 318});
        const Tones &iron = ink(page.one("red teal violet orange")),
                    &broth = ink(page.one("yellow orange peach"));
        page.build({0, 0}, {-190, -236, 380, 242},
                   [&iron, &broth](Pen &p) {
                       for (int i = 0; i < 7; ++i) // the fire below
                           p.oval({-96.0 + i * 32, -5}, 20, 10, i % 2 ? ink("stone") : ink("slate"));
                       // The flames rise to -40 or -46, higher than the bottom of the pot at -26.
                       // They are drawn before the pot, which hides the tips that reach behind it.
                       for (int i = 0; i < 6; ++i)
                           p.blob({{-92.0 + i * 36, -8},
                                   {-84.0 + i * 36, -26},
                                   {-78.0 + i * 36, -40.0 - i % 2 * 6},
                                   {-70.0 + i * 36, -24},
                                   {-66.0 + i * 36, -8}},
                                  i % 2 ? ink("orange") : ink("yellow"));
                       // The handles also come before the pot: their inner ends at 142 and 144
                       // disappear under its side.
                       p.both([&](double side) {
                           p.tube(
                               {{side * 142, -126}, {side * 176, -130}, {side * 178, -98}, {side * 144, -94}},
                               13, iron);
                       });
                       // One outline serves for the filling, the clipping and the final line, so
                       // the three always coincide.
                       const char *belly =
                           "M-152,-170 C-162,-70 -130,-26 -84,-26 L84,-26 C130,-26 162,-70 152,-170 Z";
                       p.path(belly, iron);
                       // The shine and the shadow are kept inside the outline. The shadow needs
                       // that, as it runs from -170 to 170 and would stick out on both sides.
                       p.within([&] { painter::path(p.on, belly); },
                                [&] {
                                    p.dot({-104, -104}, 13, 46, white.faded(0.35));
                                    p.mark({{-170, -52}, {0, -36}, {170, -52}}, 14, iron.shade.faded(0.5));
                                });
                       // The shading has painted over part of the line, so the outline is stroked
                       // once more. Clearing the path afterwards keeps it out of the next shape.
                       painter::path(p.on, belly);
                       stroke(p.on, iron.line, p.line);
                       cairo_new_path(p.on);
                       // The rim is 160 by 40 and the broth 144 by 31, set 2 lower. What remains
                       // visible is an iron ring, wider at the back than at the front.
                       p.oval({0, -172}, 160, 40, iron);
                       p.oval({0, -170}, 144, 31, broth);
                       // The remainders scatter the ripples without random numbers, so they are
                       // the same in every picture. For i = 4, 244 % 220 is 24 and the ripple
                       // starts at x -92.
                       for (int i = 0; i < 9; ++i)
                           p.mark({{-116.0 + i * 61 % 220, -182.0 + i * 5 % 26},
                                   {-102.0 + i * 61 % 220, -184.0 + i * 5 % 26}},
                                  2.4, white.faded(0.6));
                   },
                   {.layer = Far, .depth = 0});
        // The pot has depth 0 on the Far layer. Negative depths go behind it, positive ones in
        // front. Poses stand on their foot unless told otherwise.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // The bathers form a gentle curve: those at 112 are about 4 lower than those at 24. The
        // floating vegetables bend the other way and are one step nearer, so they cover the
        // bathers' lower parts.
        for (double x : {-112.0, -70.0, -24.0, 24.0, 70.0, 112.0})
            page.put(eaters, {x, -178 + std::abs(x) * 0.05}, 47, on(1));
        for (double x : {-92.0, -46.0, 0.0, 46.0, 92.0})
            page.put("🥕 🌽 🍄 🍅 🥦 🍋 lily duckring", {x, -150 - std::abs(x) * 0.08}, 31, on(2));
        for (double x : {-92.0, -46.0, 0.0, 46.0, 92.0})
            page.put("starfish scallop starling flower", {x, -84 - std::abs(x) * 0.06}, 34,
                     on(3, Hold::Middle));
        // The ladders lean in opposite directions, 6 and -6. They are in front of the pot at depth
        // 4, and each climber is in front of the ladder at 5.
        page.put("ladder", {-146, 6}, 150, {.turn = 6, .layer = Far, .depth = 4});
        page.put(eaters, {-144, -62}, 44, on(5));
        // Depth -1 puts the cook behind the rim, and the steam at -2 rises behind the cook.
        page.put("octopuscook", {150, -140}, 82, on(-1));
        page.put("ladder", {146, 6}, 150, {.turn = -6, .layer = Far, .depth = 4});
        page.put(helpers, {144, -44}, 44, on(5));
        for (const Point at : {Point{-58, -236}, {4, -262}, {62, -238}})
            page.put("smoke bubbles", at, 46, on(-2, Hold::Middle));

        tableWith(page, {-116, 58}, "red", larder, 4, 28);
        page.handful(helpers, {40, 38}, {130, 10}, 6, 47);
        page.handful(larder, {60, 60}, {110, 8}, 6, 32);
    }
    // The fish fill two boxes above and two beside the pot. The right one ends at 130 instead of
    // 166, as the cook stands on that side, at {350, 178} on the page.
    for (const Box &water : {Box{6, 8, 150, 60}, {244, 8, 150, 60}, {6, 70, 60, 96}, {334, 70, 60, 60}})
        page.strew(around, water, 4, 39, {.hold = Hold::Middle, .layer = Far});
    page.strew(reef, {8, 326, 384, 70}, 8, 36);
}

} // namespace

// The span below only views this array, so a new layout has to be entered here to be offered.
static constexpr Layout all[] = {kitchen, diningReef, reefStall, banquet, eightArms, greatPot};
const std::span<const Layout> octopusKitchen = all;

} // namespace painter::book
