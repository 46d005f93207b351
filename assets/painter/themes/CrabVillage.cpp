// Crabs in straw hats: farmers, fishers and musicians.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// "crabhat" is listed twice among the five words, so an even pick gives a straw hat two times in
// five.
constexpr std::string_view crabs = "crabhat crab crabhat crabcook hermit";
constexpr std::string_view crops = "🥕 🌽 🍅 🎃 🍆 🥬 🍉 🥦";
constexpr std::string_view tools = "can bucket basket barrow haystack barrel 🪣 🧺";

void village(Page &page) { // their town hall is a straw hat
    sky(page, 172);
    hills(page, 176, 50, ink("green"));
    sea(page, 172, 226);
    land(page, {232, 220, 228, 218, 232}, Soil::Sand, true);
    // The boxes end at x 116 and begin again at 284, so the sky over the middle is left to the
    // hat.
    for (const Box &side : {Box{8, 12, 108, 150}, {284, 12, 108, 150}})
        page.strew(inTheSky, side, 4, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {8, 190, 60, 24}, 2, 34, {.hold = Hold::Water, .layer = Far});
    page.strew(atSea, {332, 190, 60, 24}, 2, 34, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {20, 300}, 126, {.layer = Far, .fixed = true});
    page.put("palmleft", {382, 296}, 120, {.layer = Far, .fixed = true});
    {
        const Page::Group hat(page, {200, 318});
        const Tones &band = ink(page.one("red blue violet teal"));
        page.build({0, 0}, {-176, -262, 352, 272},
                   [&band](Pen &p) {
                       // The brim comes first, so that the crown painted next covers its middle
                       // and seems to rise out of it.
                       p.oval({0, -34}, 168, 38, ink("straw"));
                       const char *crown =
                           "M-104,-36 C-112,-150 -86,-248 0,-252 C86,-248 112,-150 104,-36 C60,-16 -60,-16 "
                           "-104,-36 Z";
                       p.path(crown, ink("straw"));
                       // The crown's shape serves as a clip here, so weave and ribbon may run past
                       // its edges and are trimmed to the curve.
                       p.within([&] { painter::path(p.on, crown); },
                                [&] {
                                    // Twelve rows of thirteen short strokes, 20 apart. Odd rows
                                    // shift by 10, half of that distance, so the strokes alternate
                                    // like woven straw. In row 0 the stroke for i = 0 runs from x
                                    // -7 to 7, in row 1 from 3 to 17.
                                    for (int row = 0; row < 12; ++row)
                                        for (int i = -6; i <= 6; ++i) // woven
                                            p.mark({{i * 20.0 + row % 2 * 10 - 7, -44.0 - row * 18},
                                                    {i * 20.0 + row % 2 * 10 + 7, -40.0 - row * 18}},
                                                   2.2, ink("straw").shade.faded(0.6));
                                    // The ribbon is one line drawn twice, 33 wide in the line
                                    // colour and then 29 wide in the body colour, which leaves a
                                    // border of 2 above and below. Its ends at x -112 and 112 lie
                                    // outside the crown's foot for the clip to cut.
                                    p.mark({{-112, -112}, {0, -94}, {112, -112}}, 33, band.line);
                                    p.mark({{-112, -112}, {0, -94}, {112, -112}}, 29, band.body);
                                });
                       // Weave and ribbon have covered the inner half of the crown's first
                       // outline, so it is drawn again on top, after the clip.
                       painter::path(p.on, crown);
                       stroke(p.on, ink("straw").line, p.line);
                       cairo_new_path(p.on);
                   },
                   {.layer = Far, .depth = 0});
        const auto on = [](Hold hold) { return Pose{.hold = hold, .layer = Far, .depth = 1}; };
        page.put("archdoor", {0, -16}, 62, on(Hold::Foot));
        page.put("pennant", {8, -244}, 40, on(Hold::Foot));
        for (double x : {-58.0, 58.0}) {
            page.put("archwindow porthole casement", {x, -54}, 36, on(Hold::Middle));
            page.put("archwindow porthole", {x * 0.66, -168}, 36, on(Hold::Middle));
        }
        // The square of x makes the row follow the bend of the ribbon: y is -100 in the middle and
        // about -107 at x 76. The ribbon itself rises from -94 in the middle to -112 at its ends.
        for (double x : {-76.0, -38.0, 0.0, 38.0, 76.0})
            page.put("flower starfish scallop starling", {x, -100 - x * x * 0.0012}, 30, on(Hold::Middle));
        for (double x : {-138.0, -98.0, 98.0, 138.0})
            page.put(crabs, {x, -26 - std::abs(x) * 0.03}, 42, on(Hold::Foot));
        page.put("starling clock bell", {0, -206}, 32, on(Hold::Middle));
    }
    page.handful(crabs, {200, 356}, {170, 18}, 8, 46);
    page.handful(crops, {66, 372}, {50, 10}, 4, 30);
    page.handful(tools, {334, 372}, {50, 12}, 3, 38);
    page.strew(onTheBeach, {8, 300, 384, 92}, 12, 30);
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
        // The four beds form two columns and two rows: bed 0 is at {8, 210}, bed 1 at {204, 210},
        // bed 2 at {8, 288} and bed 3 at {204, 288}. A bed is 184 wide and 60 high, so paths of 12
        // and 18 are left between them.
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
        // Picked once for a bed, so that its rows match. In the back row the third plant gets the
        // whole list instead, which lets a stray crop turn up among the others.
        const std::string_view crop = page.one(crops);
        for (int i = 0; i < 4; ++i)
            page.put(i == 2 ? crops : crop, {x + 24 + i * 45, y + 30}, 28);
        // The front row stands in the gaps of the back one: its x offsets are 46, 91 and 136
        // against 24, 69, 114 and 159. The place i == bed % 3 goes to a larger crab, so the farmer
        // stands first in bed 0, second in bed 1, third in bed 2 and first again in bed 3.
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
        // Twelve boards of 16 make 192, from x -96 to 96, so the floor juts out 2 beyond the front
        // of the stage on either side. The boards overlap the front by 2 in height, which hides
        // the seam.
        for (int i = 0; i < 12; ++i)
            p.box({-96.0 + i * 16, -32, 16, 12}, 1, ink("tan"));
    });
    const std::string_view played = "🥁 🎸 🎺 🎻 🪘 🎷 🪗 🪕";
    for (double x : {-62.0, 0.0, 62.0}) {
        const Page::Group group(page, {200, 246});
        // The depth counts from the group's y of 246, so 27 comes to 273, one past the stage at
        // 272. Without it the musician's own y would put it behind the boards it stands on. The
        // instrument takes 28 to lie in front of its player.
        page.put(crabs, {x - 8, 0}, 46, {.depth = 27});
        page.put(played, {x + 20, 5}, 26, {.depth = 28});
    }
    page.put("hut", {56, 288}, 70);
    page.put("fire", {336, 300}, 46);
    // The glow is centred 16 above the foot of the fire, and by day it is kept faint, 0.15 against
    // 0.5 at night.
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
    // The boats lie beside and between the piers at x 110 and 290. Keep that in mind when moving
    // one, since nothing in this loop looks for a pier in the way.
    for (const Point at : {Point{42, 222}, {196, 216}, {352, 212}, {198, 290}, {34, 300}, {364, 296}}) {
        page.put("rowboat", at, 68, {.flip = page.often(), .hold = Hold::Water});
        // The crab's depth is a touch less than the boat's y, so the hull covers its lower half
        // and it seems to sit inside. For the boat at y 222 the crab is centred at 201 with depth
        // 221.9.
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

void shipyard(Page &page) {
    sky(page, 168);
    sea(page, 168, 232);
    hills(page, 172, 34, ink("moss"), 0.6);
    land(page, {232, 224, 230, 222, 234}, Soil::Sand, true);
    page.strew(inTheSky, {10, 16, 380, 60}, 5, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {6, 190, 60, 26}, 2, 34, {.hold = Hold::Water, .layer = Far});
    page.strew(atSea, {334, 190, 60, 26}, 2, 34, {.hold = Hold::Water, .layer = Far});

    {
        const Page::Group ship(page, {200, 308});
        const Tones &paint = ink(page.one("red blue teal green")),
                    &stripes = ink(page.one("red blue orange violet"));
        page.build({0, 0}, {-186, -300, 372, 304},
                   [&paint, &stripes](Pen &p) {
                       p.tube({{-10, -100}, {-10, -272}}, 9, ink("brown"));
                       p.tube({{-92, -262}, {74, -262}}, 6, ink("brown"));
                       // Six strips of 25 run from x -84 to 66, inside the yard that spans -92 to
                       // 74.
                       for (int i = 0; i < 6; ++i) { // a sail with stripes
                           const double a = -84 + i * 25, b = a + 25;
                           cairo_new_path(p.on);
                           cairo_move_to(p.on, a, -258);
                           cairo_line_to(p.on, b, -258);
                           cairo_curve_to(p.on, b + 15, -220, b + 13, -180, b, -148);
                           cairo_line_to(p.on, a, -148);
                           // This edge goes up with the same control points as the right edge goes
                           // down, in reverse. The right edge of one strip is therefore the left
                           // edge of the next, and the sail bulges without gaps. Change one curve
                           // and the other has to change with it.
                           cairo_curve_to(p.on, a + 13, -180, a + 15, -220, a, -258);
                           p.finish(i % 2 ? ink("cream") : stripes);
                       }
                       // The tops of the blocks reach y -26 while the keel lies at -16. The hull
                       // is painted later and hides the overlap, as it hides the foot of the mast.
                       for (double x : {-112.0, -40.0, 40.0, 112.0}) // it stands on blocks
                           p.shape({{x - 13, 0}, {x - 9, -26}, {x + 9, -26}, {x + 13, 0}}, ink("tan"));
                       const char *hull =
                           "M-172,-124 C-120,-102 90,-98 150,-132 C160,-78 118,-18 76,-16 L-84,-16 C-138,-20 "
                           "-170,-74 -172,-124 Z";
                       p.path(hull, ink("brown"));
                       p.within([&] { painter::path(p.on, hull); },
                                [&] {
                                    // Seven seams 15 apart, sagging in the middle like the deck.
                                    // They start and end outside the hull, and the clip trims them
                                    // to its shape.
                                    for (int i = 0; i < 7; ++i)
                                        p.mark({{-180, -112.0 + i * 15},
                                                {-10, -92.0 + i * 15},
                                                {170, -118.0 + i * 15}},
                                               1.7, ink("brown").shade);
                                    p.mark({{-180, -46}, {-10, -27}, {170, -52}}, 30, paint.body.faded(0.92));
                                });
                       // Seams and painted stripe have run over the inner half of the outline, so
                       // it is drawn once more over them.
                       painter::path(p.on, hull);
                       stroke(p.on, ink("brown").line, p.line);
                       cairo_new_path(p.on);
                       p.tube({{-174, -126}, {-60, -104}, {60, -106}, {152, -134}}, 8, ink("cream"));
                   },
                   {.depth = -40});
        // The row sags with the hull, whose lowest point is near x -10; hence the 10 added to x.
        // The porthole at -22 lies at about y -55.7 and the one at -118 at about -61.5.
        for (double x : {-118.0, -70.0, -22.0, 26.0, 74.0})
            page.put("porthole ringbuoy", {x, -55 - std::abs(x + 10) * 0.06}, 33, {.depth = -39});
        page.put("vane pennant", {-4, -266}, 38, {.depth = -39});
        // The ship has depth -40, so -41 puts the crew behind the hull and the rail hides their
        // feet, while the portholes at -39 lie on the planks. The gap between x -94 and 44 is left
        // for the mast and the cargo.
        for (double x : {-134.0, -94.0, 44.0, 84.0, 120.0})
            page.put(crabs, {x, -102 - std::abs(x) * 0.12}, 41, {.depth = -41});
        page.put("barrel crate chest", {-54, -102}, 33, {.depth = -41});
        page.put("starfish anchor scallop", {-6, -200}, 42, {.hold = Hold::Middle, .depth = -39});
        garland(page, {-10, -268}, {-168, -130}, 10, "flag", 4, 26);
        garland(page, {-6, -268}, {146, -138}, 10, "flag", 4, 26);
        page.put("ladder", {-142, 6}, 108, {.turn = 9, .depth = -20});
        page.put("ladder", {118, 6}, 104, {.turn = -8, .depth = -20});
        // One more than the ladder's depth of -20, so that the crab climbs on the near side of it.
        page.put(crabs, {-137, -40}, 40, {.depth = -19});
        page.put("pulley", {168, -66}, 66, {.depth = -20});

        page.build({158, 44}, {-40, -34, 80, 36}, [](Pen &p) { // timber
            for (int row = 0; row < 3; ++row)
                for (int i = 0; i < 3 - row; ++i)
                    p.oval({-24.0 + i * 24 + row * 12, -9.0 - row * 15}, 12, 9, ink("tan"));
        });
        page.handful(crabs, {-20, 46}, {120, 26}, 6, 46);
        page.handful("🔨 🪚 🪣 🧰 🔧 🪓 bucket", {60, 62}, {70, 16}, 4, 32);
        page.handful("barrel crate basket anchor gear", {-150, 56}, {34, 16}, 3, 40);
    }
    page.strew(onTheBeach, {8, 308, 384, 86}, 12, 31);
}

void treeVillage(Page &page) {
    sky(page, 250);
    hills(page, 262, 70, ink("green"), 0.5);
    land(page, {262, 252, 258, 250, 262}, Soil::Grass);
    page.strew("cloud flyinggull kite balloon", {6, 10, 60, 70}, 2, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew("cloud balloon", {336, 10, 60, 70}, 2, 38, {.hold = Hold::Middle, .layer = Far});

    {
        const Page::Group tree(page, {200, 328});
        const Tones &leaf = ink(page.one("green moss lime"));
        page.build(
            {0, 0}, {-196, -322, 392, 330},
            [&leaf](Pen &p) {
                // This part of the crown is painted before the trunk, so the limbs show against
                // it; the smaller clumps further down come after the trunk and lie over it.
                for (const Point &at : {Point{-104, -232}, {104, -236}, {-46, -274}, {52, -276}, {0, -232}})
                    p.oval(at, 76, 44, leaf);
                p.path(
                    "M-58,4 C-34,-18 -36,-70 -40,-110 C-60,-140 -104,-150 -130,-166 L-120,-180 C-88,-170 "
                    "-50,-166 "
                    "-28,-150 C-26,-186 -34,-214 -46,-232 L-26,-238 C-12,-214 -4,-196 0,-176 C10,-200 "
                    "24,-222 "
                    "40,-238 L56,-228 C36,-204 28,-176 28,-148 C52,-164 86,-172 118,-182 L128,-168 C96,-152 "
                    "58,-138 "
                    "42,-108 C36,-70 36,-18 62,4 Z",
                    ink("brown"));
                for (double x : {-18.0, 2.0, 20.0})
                    p.mark({{x - 4, -8}, {x, -60}, {x * 0.9, -130}}, 2, ink("brown").shade);
                for (const Point &at : {Point{-146, -262}, {146, -262}, {-92, -296}, {0, -300}, {92, -298}})
                    p.oval(at, 44, 24, leaf);
                // Floors to live on.
                for (const Box &floor : {Box{-186, -168, 128, 10},
                                         {58, -172, 128, 10},
                                         {-56, -240, 112, 10},
                                         {-172, -78, 112, 10},
                                         {60, -82, 112, 10}}) {
                    p.box(floor, 2, ink("tan"));
                    // A seam is drawn at 14 unit steps, starting 12 in from the left end. The
                    // floors that are 128 wide get nine of them and those that are 112 wide get
                    // eight.
                    for (double x = floor.x + 12; x < floor.x + floor.w; x += 14)
                        p.mark({{x, floor.y + 2}, {x, floor.y + 9}}, 1.4, ink("tan").shade);
                }
            },
            {.depth = -60});
        // The tree has depth -60. Huts and crabs take -50, things that stand before them -49,
        // ladders -48 and lanterns -47. Without these numbers the upper floors, with their small
        // y, would sink behind the trunk.
        const auto on = [](double depth = -50) { return Pose{.depth = depth}; };
        page.put("hut", {-142, -166}, 70, on());
        page.put(crabs, {-88, -166}, 40, on());
        page.put("hut", {136, -170}, 70, on());
        page.put(crabs, {84, -170}, 40, on());
        page.put("hut", {-18, -238}, 62, on());
        page.put("telescope can pot", {32, -238}, 34, on());
        page.put(crabs, {-136, -76}, 42, on());
        page.put("drum 🎸 🪕", {-92, -76}, 32, on());
        page.put("table", {106, -80}, 56, on());
        page.put(crabs, {146, -80}, 38, on());
        // The dish stands on the table, 19 above its foot, and needs the higher depth to come in
        // front of it.
        page.put("🥧 🍉 teapot", {106, -99}, 25, on(-49));
        // The ladders are as long as the climb: from -76 up 90 gives -166, where the hut on the
        // upper left floor stands, and from -80 up 90 gives -170 on the right. Move a floor and
        // its ladder needs a new foot or length.
        page.put("ladder", {-68, -76}, 90, on(-48));
        page.put("ladder", {70, -80}, 90, on(-48));
        page.put("ladder", {-160, 6}, 84, on(-48));
        page.put("archdoor", {0, 2}, 62, on(-49));
        page.put("porthole archwindow", {2, -88}, 33, on(-49));
        // These hang 2 below the undersides of the floors. The upper left floor begins at y -168
        // and is 10 thick, so its underside is -158 and its lanterns hang from -156.
        for (const Point at : {Point{-164, -156},
                               {-112, -156},
                               {112, -160},
                               {166, -160},
                               {-40, -228},
                               {44, -228},
                               {-150, -66},
                               {150, -70}})
            page.put("lantern", at, 26, {.hold = Hold::Top, .depth = -47});
        // One glow for each of the five floors, a little below its lanterns, and left out by day.
        if (page.night())
            for (const Point at : {Point{-138, -140}, {138, -144}, {0, -212}, {-120, -50}, {126, -54}})
                page.glow(at, 60, hex(0xFFB040).faded(0.4));
        page.put("parrot 🐒 gull", {-66, -266}, 36, on());
        page.put("🦜 🐿️ gull", {84, -268}, 34, on());

        page.put("barrow haystack", {120, 20}, 50);
        page.handful(crabs, {-20, 46}, {130, 18}, 6, 46);
        page.handful(crops, {128, 52}, {50, 12}, 4, 30);
    }
    page.strew(meadow, {8, 316, 384, 78}, 12, 32);
}

void crabKitchen(Page &page) {
    room(page, 262, ink(page.one("straw peach tan")), ink("brick"), Wall::Planks, true);
    shelf(page, {14, 96}, 104, "pot jar teapot vase jar", 3, 36);
    shelf(page, {14, 160}, 104, "🍅 🥕 🍞 🧀 🌽 🍋", 4, 27);
    shelf(page, {284, 96}, 104, "jar plate teacup bottleship jar", 3, 34);
    shelf(page, {284, 160}, 104, "🍯 🥚 🍓 🧄 🧅 🥫", 4, 27);
    outlook(page, {24, 182, 78, 60}, "sailboat fisher");
    outlook(page, {300, 182, 78, 60}, "sailboat rowboat");

    { // The hearth is the heart of the house.
        const Page::Group hearth(page, {200, 292});
        page.build({0, 0}, {-84, -284, 168, 288},
                   [](Pen &p) {
                       p.shape({{-44, -286}, {44, -286}, {64, -164}, {-64, -164}}, ink("cream"));
                       p.box({-76, -168, 152, 15}, 3, ink("brown"));
                       p.box({-70, -154, 140, 154}, 3, ink("stone"));
                       for (int row = 0; row < 9; ++row)
                           for (int i = 0; i < 5; ++i) {
                               // Odd rows move 6 to the left, so that the upright joints don't
                               // line up. Stones are 25 by 14 on a grid of 28 by 17, which leaves
                               // joints of 3 both ways.
                               roundBox(p.on, {-68.0 + i * 28 - row % 2 * 6, -151.0 + row * 17, 25, 14}, 4);
                               // The remainder is 0 for one stone in three, and that one gets the
                               // dark tint. As row is part of the sum, the dark stones run in
                               // diagonals instead of columns.
                               fill(p.on, (i + row) % 3 ? white.faded(0.25) : ink("slate").body.faded(0.3));
                               cairo_new_path(p.on);
                           }
                       // Painted last, the opening covers the stones behind it, so the loops above
                       // needn't leave a hole. Its arch peaks at about y -118.
                       p.path("M-50,0 L-50,-84 C-50,-130 50,-130 50,-84 L50,0 Z", ink("ink"));
                   },
                   {.layer = Far, .depth = 5});
        // The hearth has depth 5. What stands on the mantel and the fire take 6, and the soup 7,
        // so the pot hangs in front of the flames.
        page.put("clock painting", {0, -212}, 44, {.hold = Hold::Middle, .layer = Far, .depth = 6});
        page.put("vase teapot", {-52, -166}, 32, {.layer = Far, .depth = 6});
        page.put("bottleship jar", {0, -166}, 33, {.layer = Far, .depth = 6});
        page.put("pot snowglobe", {50, -166}, 31, {.layer = Far, .depth = 6});
        page.put("fire", {0, -2}, 50, {.layer = Far, .depth = 6});
        page.put("soup", {0, -34}, 54, {.layer = Far, .depth = 7});
        page.glow({0, -30}, 120, hex(0xFFA030).faded(page.night() ? 0.5 : 0.28));
    }
    for (double x : {136.0, 264.0})
        page.put("🧄 🌶️ 🐟 pan 🧅", {x, 18}, 34, {.hold = Hold::Top, .layer = Far, .depth = 30});
    page.put("crabcook", {112, 302}, 54);
    page.put("crabcook crabhat", {286, 302}, 54);
    page.put("barrel", {40, 296}, 46);
    page.put("basket crate", {364, 296}, 46);

    {
        const Page::Group feast(page, {200, 366});
        page.build({0, 0}, {-146, -54, 292, 64}, [](Pen &p) {
            p.both([&](double side) { p.box({side * 120 - 6, -30, 12, 36}, 2, ink("brown")); });
            p.box({-140, -46, 280, 20}, 6, ink("tan"));
            p.path("M-96,-46 L96,-46 L90,-14 L66,-24 L44,-12 L22,-24 L0,-12 L-22,-24 L-44,-12 L-66,-24 "
                   "L-90,-14 Z",
                   ink("snow"));
        });
        // The dishes are placed at y -38, which would rank them behind the table at 0; depth 0.1
        // lifts them just in front of it.
        for (double x : {-118.0, -80.0, -40.0, 0.0, 40.0, 80.0, 118.0})
            page.put("🥧 🥗 🦐 🍲 🍉 🥖 🧀 🍇 teapot cake 🦞", {x, -38}, 33, {.depth = 0.1});
        // At y 24 the guests come after the table and its dishes, so they are seen from this side
        // of it.
        for (double x : {-104.0, -36.0, 36.0, 104.0})
            page.put(crabs, {x, 24}, 46);
    }
    page.strew("🐈 stool ball basket 🧺", {6, 316, 388, 76}, 4, 34);
}

void pumpkinCoach(Page &page) { // the harvest goes to town
    sky(page, 150);
    hills(page, 160, 64, ink("moss"), 0.5);
    land(page, {156, 150, 158, 150, 156}, Soil::Grass);
    // The road begins at x -20 and ends at 420, past both margins, so that its ends stay out of
    // sight. The points follow the upper edge to the right and come back along the lower one.
    patch(page,
          {{-20, 296}, {100, 278}, {220, 286}, {420, 270}, {420, 344}, {220, 352}, {100, 346}, {-20, 360}},
          Soil::Sand);
    page.strew(inTheSky, {12, 16, 376, 60}, 6, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("windmill", {346, 214}, 112, {.layer = Far, .fixed = true});
    page.put("hut", {44, 208}, 78, {.layer = Far});
    page.put("tree", {100, 194}, 56, {.layer = Far});
    page.put("haystack", {290, 206}, 50, {.layer = Far});
    page.put("scarecrow", {384, 250}, 62, {.layer = Far});

    {
        const Page::Group coach(page, {222, 326});
        const Tones &rind = ink(page.one("orange yellow coral"));
        page.build({0, 0}, {-122, -198, 244, 194},
                   [&rind](Pen &p) {
                       p.path("M-8,-158 C-10,-176 -22,-184 -34,-186 L-26,-196 C-4,-194 10,-180 12,-158 Z",
                              ink("moss"));
                       // The ribs are painted from the outside in, the outer pair, the inner pair
                       // and then the middle one, so that each overlaps its outer neighbour and
                       // the pumpkin looks round.
                       p.both([&](double side) { p.oval({side * 76, -86}, 40, 66, rind); });
                       p.both([&](double side) { p.oval({side * 42, -88}, 44, 74, rind); });
                       p.oval({0, -90}, 42, 78, rind);
                       p.blob({{-26, -160}, {-52, -176}, {-60, -158}, {-34, -148}}, ink("green"));
                       p.box({-104, -30, 208, 15}, 5, ink("brown"));
                   },
                   {.depth = -20});
        // The pumpkin has depth -20. Door and windows at -19 lie on it, lamps and flower boxes at
        // -18 before those, and whatever has -21 looks out from behind.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        page.put("archdoor", {0, -24}, 72, on(-19));
        page.put("archwindow", {-54, -56}, 40, on(-19));
        page.put("archwindow", {54, -56}, 40, on(-19));
        page.put("flowerbox", {-54, -46}, 40, on(-18));
        page.put("flowerbox", {54, -46}, 40, on(-18));
        page.put("walllamp", {-88, -60}, 30, on(-18));
        page.put("walllamp", {90, -60}, 30, {.flip = true, .depth = -18});
        page.put("pennant", {10, -166}, 46, on(-18));
        // At x 62 the pumpkin's upper edge is at about y -154, so feet at -150 and a depth of -21
        // hide behind the rind and the riders seem to sit on top.
        for (double x : {-62.0, 62.0})
            page.put(crabs, {x, -150}, 44, on(-21));
        page.put("chimney", {-22, -158}, 34, on(-21));
        for (double x : {-66.0, 66.0})
            page.put("cartwheel", {x, 8}, 62, on(-10));
        // The shaft runs from x -176 to -76 in the coach's coordinates. Its depth of -11 is below
        // the wheel's -10 and the snail's -9, so both of its ends are covered.
        page.build({-120, 0}, {-60, -36, 110, 30},
                   [](Pen &p) { p.tube({{-56, -18}, {44, -24}}, 5, ink("brown")); }, {.depth = -11});
        page.put("snail", {-166, 8}, 78, on(-9));
        page.put(crabs, {-164, -34}, 38, on(-8));
        page.handful(crops, {130, 12}, {36, 10}, 4, 33);
        page.put("barrow", {140, 36}, 62);
        page.put(crabs, {104, 52}, 46);
        page.handful(crabs, {-40, 56}, {110, 10}, 5, 46);
        page.handful(crops, {-140, 58}, {44, 10}, 4, 31);
    }
    page.strew("🐔 🐤 🦋 🐝 flower tulip fence 🐓 🐇", {8, 216, 384, 178}, 14, 31);
}

void gramophone(Page &page) { // whoever dances on the record comes round again
    sky(page, 190);
    hills(page, 198, 62, ink("green"), 0.5);
    land(page, {194, 186, 194, 188, 196}, Soil::Grass);
    page.strew(inTheSky, {6, 10, 120, 84}, 3, 42, {.hold = Hold::Middle, .layer = Far});
    page.put("tree", {24, 236}, 74, {.layer = Far});
    page.put("hut", {92, 224}, 70, {.layer = Far});
    page.put("tree", {376, 240}, 70, {.layer = Far});
    {
        const Page::Group player(page, {196, 318});
        const Tones &horn = ink(page.one("orange pink teal violet yellow")),
                    &label = ink(page.one("red blue green"));
        page.build(
            {0, 0}, {-170, -312, 364, 318},
            [&horn, &label](Pen &p) {
                // The neck is painted before the horn, which then covers the place where the two
                // meet.
                p.tube({{136, -72}, {172, -112}, {168, -170}, {126, -194}}, 20, horn);
                // The horn opens like a flower.
                const char *flower =
                    "M134,-200 C110,-176 74,-170 52,-140 C30,-146 8,-158 -4,-182 C-22,-200 -24,-228 -12,-248 "
                    "C-8,-276 16,-294 42,-294 C66,-308 96,-300 112,-280 C136,-268 146,-240 138,-218 Z";
                p.path(flower, horn);
                p.oval({50, -218}, 62, 64, horn, -24);
                // The two dark ovals shrink and their centres drift from {50, -218} to {42, -212},
                // which makes the horn look hollow and turned a little to one side.
                p.dot({46, -216}, 50, 52, horn.shade);
                p.dot({42, -212}, 34, 37, horn.line);
                // Nine creases, 40 degrees apart, run outwards from an ellipse of radii 40 and 42
                // to one of 60 and 62. The first goes from {88, -216} to {110, -218}.
                for (int i = 0; i < 9; ++i) {
                    const double a = i * M_PI * 2 / 9;
                    p.mark({{48 + 40 * std::cos(a), -216 + 42 * std::sin(a)},
                            {50 + 60 * std::cos(a), -218 + 62 * std::sin(a)}},
                           3, horn.line.faded(0.55));
                }
                p.box({-154, -78, 304, 78}, 8, ink("brown"));
                p.box({-164, -12, 324, 16}, 5, ink("tan"));
                p.box({-164, -86, 324, 14}, 5, ink("tan"));
                for (double x : {-100.0, 0.0, 100.0})
                    p.box({x - 42, -62, 84, 42}, 5, ink("tan"));
                p.oval({-10, -96}, 140, 28, ink("ink"));
                for (double ring : {124.0, 108.0, 92.0, 76.0, 60.0}) {
                    // The height is a fifth of the width, as in the record itself with its radii
                    // of 140 and 28, so the grooves lie flat on it. For ring 124 the ellipse is
                    // 248 wide and 49.6 high.
                    ellipse(p.on, {-10 - ring, -97 - ring * 0.2, ring * 2, ring * 0.4});
                    stroke(p.on, white.faded(0.2), 1.2);
                    cairo_new_path(p.on);
                }
                p.oval({-10, -98}, 42, 9, label);
                p.tube({{150, -40}, {178, -40}, {178, -62}}, 6, ink("slate"));
                p.oval({178, -68}, 8, 8, ink("red"));
            },
            {.depth = -60});
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        // The y of -90 divides the dancers: the five below that line are nearer, so they are
        // larger and get depth -54, and the three beyond it are smaller and get -56. Both numbers
        // are above the player's -60, so that everybody stands on the record.
        for (const Point at : {Point{-112, -98},
                               {-70, -108},
                               {-24, -110},
                               {-88, -82},
                               {-44, -80},
                               {2, -78},
                               {48, -80},
                               {92, -88}})
            page.put(crabs, at, at.y > -90 ? 47 : 42, on(at.y > -90 ? -54 : -56));
        page.put("🎺 🎷 🎸 drum", {92, -112}, 34, on(-57));
        for (double x : {-100.0, 0.0, 100.0}) {
            page.put("starfish scallop 🌻 starling", {x, -41}, 32, on(-58, Hold::Middle));
        }
        // These drift away from the mouth of the horn to the left. They are in the Far layer,
        // behind the dancers.
        for (const Point at :
             {Point{-42, -160}, {-84, -196}, {-128, -160}, {-58, -244}, {-120, -236}, {-164, -204}})
            page.put("🎵 flower 🦋 🌸 starling 🌼", at, 34, {.hold = Hold::Middle, .layer = Far, .depth = 5});
        page.put(crabs, {174, 12}, 50);
        page.put("ladder", {-150, 8}, 96, {.turn = 9, .depth = -50});
        page.put(crabs, {-147, -34}, 40, on(-49));
        // A depth of -61 puts the bird behind the horn, whose rim then hides its feet.
        page.put("parrot gull 🐦", {46, -284}, 38, on(-61));

        tableWith(page, {112, 62}, "red", "drink 🍉 🥧 🌽 teapot", 4, 28);
        page.handful(crabs, {-50, 48}, {110, 18}, 7, 47);
        page.handful("🎸 drum 🪕 🎺 bell", {-60, 66}, {110, 6}, 3, 32);
    }
    page.strew(meadow, {8, 326, 384, 68}, 9, 31);
}

void greatMill(Page &page) { // from the sack to the loaf
    sky(page, 216);
    hills(page, 226, 66, ink("moss"), 0.5);
    land(page, {222, 214, 224, 216, 222}, Soil::Grass);
    patch(page, {{-20, 330}, {110, 316}, {290, 318}, {420, 334}, {420, 372}, {200, 366}, {-20, 374}},
          Soil::Sand);
    page.strew(inTheSky, {6, 130, 70, 60}, 2, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {326, 130, 70, 60}, 2, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew("cloud flyinggull kite", {120, 6, 60, 40}, 1, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew("cloud flyinggull kite", {226, 6, 60, 40}, 1, 38, {.hold = Hold::Middle, .layer = Far});
    for (double x : {30.0, 96.0, 306.0, 370.0})
        page.put("haystack tree haystack 🌾", {x, 254}, 54, {.layer = Far});
    {
        const Page::Group mill(page, {200, 326});
        const Tones &roof = ink(page.one("red blue violet teal")),
                    &cloth = ink(page.one("cream yellow pink sky"));
        const std::string_view papers[] = {"straw", "peach", "sky", "mint"};
        // The number is used directly as an index, so it has to lie between 0 and 3. The next two
        // storeys count on from it and wrap round, which gives three different papers: with 3 they
        // are mint, straw and peach, from the bottom up.
        const int first = page.dice(4);
        page.build({0, 0}, {-120, -300, 240, 306},
                   [&roof, papers, first](Pen &p) {
                       p.shape({{-112, 0}, {-72, -232}, {72, -232}, {112, 0}}, ink("cream"));
                       for (int i = 0; i < 14; ++i)
                           p.both([&](double side) {
                               const double y = -10.0 - i * 16;
                               // The factor follows the slope of the wall, which narrows from 112
                               // at the foot to 72 at y -232. The marks thus stay near its edge:
                               // the lowest runs from about x 102 to 92, the highest from about 68
                               // to 58.
                               p.mark({{side * (104 + y * 0.165), y}, {side * (94 + y * 0.165), y}}, 2.4,
                                      ink("tan").shade.faded(0.7));
                           });
                       p.path("M-84,-228 C-80,-292 -30,-298 0,-298 C30,-298 80,-292 84,-228 Z", roof);
                       p.box({-90, -236, 180, 12}, 5, roof);
                       // The rooms get narrower with the tower, 184, 156 and 128, and 4 of the
                       // wall is left between them as a floor. Their lower edges are at y -4, -84
                       // and -158, and the things inside stand 2 above those, at -6, -86 and -160.
                       chamber(p, {-92, -80, 184, 76}, 12, ink(papers[first]));
                       chamber(p, {-78, -154, 156, 70}, 12, ink(papers[(first + 1) % 4]));
                       chamber(p, {-64, -222, 128, 64}, 12, ink(papers[(first + 2) % 4]));
                   },
                   {.depth = -60});
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        // Below they bake, in the middle they grind, above the corn comes in.
        page.put("stove", {-62, -6}, 46, on(-58));
        page.put("crabcook", {-20, -6}, 44, on(-57));
        page.put("table", {44, -5}, 70, {.depth = -58, .fixed = true});
        // The bread lies on the table, so it is placed 25 above the table's foot and one depth in
        // front of it.
        for (double x : {24.0, 46.0, 68.0})
            page.put("🥖 🍞 🥐 🥨 🥧 cake", {x, -30}, 24, on(-57));
        page.put("pan 🍳 hanglamp", {-28, -76}, 26, on(-58, Hold::Top));
        page.build({-14, -86}, {-36, -52, 72, 56},
                   [](Pen &p) {
                       p.oval({0, -10}, 32, 11, ink("stone"));
                       p.oval({0, -20}, 32, 11, ink("stone"));
                       p.tube({{0, -20}, {0, -50}}, 6, ink("brown"));
                       p.tube({{-24, -30}, {24, -30}}, 5, ink("brown"));
                   },
                   {.depth = -58});
        // The millers take one depth more than the millstone, and stand to the left and right of
        // its middle at x -14, where they can reach the bar.
        page.put(crabs, {-54, -86}, 40, on(-57));
        page.put(crabs, {30, -86}, 40, on(-57));
        page.put("barrel basket crate", {60, -86}, 32, on(-57));
        page.put("gear clock", {50, -132}, 26, on(-58, Hold::Middle));
        page.put("basket barrel crate haystack", {-42, -160}, 34, on(-57));
        page.put(crabs, {-6, -160}, 40, on(-57));
        page.put("🌽 basket crate 🧺", {34, -160}, 33, on(-57));
        page.put("lantern hanglamp", {12, -218}, 24, on(-58, Hold::Top));

        page.build({0, -254}, {-186, -130, 372, 320},
                   [&cloth](Pen &p) {
                       // The angles are two pairs 180 degrees apart, -153 with 27 and -27 with
                       // 153, so the four sails make two straight beams crossing at the hub. In
                       // cairo a positive angle turns from x towards y, which is downwards here:
                       // the sail at 27 ends near {148, 75}, counted from the hub.
                       for (const double degrees : {-153.0, -27.0, 27.0, 153.0}) {
                           // Saved and restored for each sail, since cairo_rotate adds to the
                           // rotation already in force; otherwise the second sail would start from
                           // the angle of the first.
                           cairo_save(p.on);
                           cairo_rotate(p.on, degrees * M_PI / 180);
                           p.box({14, -2, 146, 26}, 3, cloth);
                           for (int i = 0; i < 8; ++i)
                               p.mark({{24.0 + i * 18, 0}, {24.0 + i * 18, 22}}, 2, ink("brown").body);
                           p.mark({{16, 11}, {158, 11}}, 2, ink("brown").body);
                           p.tube({{0, 0}, {166, 0}}, 7, ink("brown"));
                           cairo_restore(p.on);
                       }
                       // The hub comes last, outside the rotation, and covers the inner ends of
                       // the four beams.
                       p.oval({0, 0}, 15, 15, ink("gold"));
                   },
                   {.depth = -50});

        // The sails have depth -50, so the ladder at -49 and the crab at -48 come in front of
        // them.
        page.put("ladder", {118, 6}, 112, {.turn = -10, .depth = -49});
        page.put(crabs, {112, -44}, 42, on(-48));
        page.put("barrow", {-142, 34}, 62);
        page.put(crabs, {-104, 36}, 46);
        page.put("cart", {146, 40}, 64);
        page.handful(crabs, {0, 44}, {90, 14}, 5, 47);
        page.handful("basket 🧺 🥖 🌽 🌾 barrel 🥨", {0, 60}, {160, 6}, 5, 33);
    }
    // Within this loop the name meadow means the box and hides the list of the same name that
    // other scenes here strew. The list has to be spelled out in the call for that reason.
    for (const Box &meadow : {Box{8, 262, 84, 64}, {312, 262, 80, 64}, {8, 350, 384, 44}})
        page.strew("🐔 🐤 🦋 🐝 flower tulip 🐓 🐇 🌻", meadow, 5, 31);
}

} // namespace

// Static keeps this name local to the file, so another theme can call its own array the same. The
// order here is the order in which the span shows the scenes.
static constexpr Layout all[] = {village,     fields,      beachBand,    fishers,    shipyard,
                                 treeVillage, crabKitchen, pumpkinCoach, gramophone, greatMill};
// Built from a constant array by a constexpr constructor, the span is ready before dynamic
// initialisation begins, so code that runs during start-up can already read it.
const std::span<const Layout> crabVillage = all;

} // namespace painter::book
