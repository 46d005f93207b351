// A little town whose houses are shells.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view homes = "scallophouse snailhouse conchhouse";
constexpr std::string_view people = "hermit snail turtle crabhat seahorse girl boy cat hermit gull";
constexpr std::string_view washing = "👕 🧦 👗 🩳 👚 🧣";
constexpr std::string_view doorstep = "pot lamp barrel basket bench postbox 🪴 🚲 🧺";

// The hill is four shell turns stacked in one group, each with its own street, doors and people,
// and a house on top. Its parts are sorted by explicit depths, not by their height on the page.
void hillStreet(Page &page) { // it winds up a shell as large as a hill
    sky(page, 250);
    hills(page, 256, 60, ink("green"), 0.4);
    land(page, {256, 246, 254, 246, 256}, Soil::Grass);
    for (const Box &side : {Box{8, 10, 110, 130}, {282, 10, 110, 130}})
        page.strew(inTheSky, side, 5, 40, {.hold = Hold::Middle, .layer = Far});
    {
        const Page::Group shell(page, {200, 344});
        const Tones &coat = ink(page.one("pink lilac peach mint"));
        // half is half the width of a turn, foot its base above the group's origin, high its
        // height. The values depend on each other: the first turn peaks at -62 - 14 = -76, and the
        // next has its foot at -78, where its street hides the joint.
        constexpr struct {
            double half, foot, high;
        } turns[] = {{168, 0, 62}, {132, -78, 54}, {96, -146, 46}, {60, -204, 40}};
        for (int i = 0; i < 4; ++i) {
            const auto [half, foot, high] = turns[i];
            // Each turn lies on the one below, a street runs round its foot.
            page.build({0, foot}, {-half - 14, -high - 22, half * 2 + 28, high + 44},
                       [&coat, half, high](Pen &p) {
                           // The oval stays 4 inside the box given to build: half + 10 against
                           // half + 14, and 18 against 22. Keep that room when a size changes.
                           p.oval({0, 0}, half + 10, 18, ink("cream"));
                           p.blob({{-half, -2},
                                   {-half * 0.96, -high * 0.7},
                                   {-half * 0.7, -high - 6},
                                   {0, -high - 14},
                                   {half * 0.7, -high - 6},
                                   {half * 0.96, -high * 0.7},
                                   {half, -2},
                                   {0, 12}},
                                  coat);
                           for (int rib = -3; rib <= 3; ++rib)
                               p.mark({{rib * half * 0.26, 6.0 - std::abs(rib) * 1.5},
                                       {rib * half * 0.235, -high - 8.0 + std::abs(rib) * 2}},
                                      3, coat.shade.faded(0.55));
                       },
                       {.layer = Far, .depth = i * 10.0});
            // Turns are ten depths apart, and what belongs to a turn adds 1 or 2. An addition of
            // 10 or more would climb in front of the next turn.
            const auto on = [i](double depth, Hold hold) {
                return Pose{.hold = hold, .layer = Far, .depth = i * 10.0 + depth};
            };
            const int doors = 4 - i;
            for (int door = 0; door < doors; ++door) {
                // Openings are spread evenly about the middle over 1.7 * half. The lowest turn has
                // four, 71.4 apart, at -107.1, -35.7, 35.7 and 107.1; the top turn has one at 0.
                // Dividing by 2.0 keeps the halves of odd counts.
                const double x = (door + 0.5 - doors / 2.0) * half * 1.7 / doors;
                // Doors and windows take turns, and the parity of i shifts the pattern from one
                // turn to the next: the lowest has doors at 0 and 2, the second only at 1, and the
                // top one has just a window. Doors stand 6 down on the street, windows 8 above the
                // foot.
                page.put(door % 2 == i % 2 ? "archdoor" : "archwindow porthole casement",
                         {x, door % 2 == i % 2 ? 6 + foot : foot - 8}, door % 2 == i % 2 ? 44 : 36,
                         on(1, Hold::Foot));
                // 0.85 is half of 1.7, so this falls midway between the opening and its left
                // neighbour. The first has no neighbour and is left out.
                if (door)
                    page.put("walllamp flowerbox starfish", {x - half * 0.85 / doors, foot - high * 0.45}, 27,
                             on(1, Hold::Middle));
            }
            for (double side : {-1.0, 1.0})
                page.put(people, {side * (half - 4), foot + 12}, 40, on(2, Hold::Foot));
        }
        // Depth 40 clears the top turn, whose people are at 30 + 2.
        page.put("conchhouse", {0, -238}, 82, {.layer = Far, .depth = 40, .fixed = true});
    }
    frame(page);
    page.handful(people, {200, 372}, {130, 14}, 6, 43);
    page.handful(doorstep, {200, 384}, {120, 6}, 3, 34);
    page.strew(meadow, {8, 270, 384, 122}, 12, 31);
}

// The page goes down in bands: green hills, a row of houses, the paved quay, then water from y 246
// with boats from far to near.
void quay(Page &page) {
    sky(page, 110);
    hills(page, 112, 44, ink("moss"));
    land(page, {108, 112, 108, 112, 108}, Soil::Grass);
    garland(page, {-8, 22}, {204, 14}, 24, "flag", 5, 30);
    garland(page, {196, 14}, {408, 22}, 24, "flag", 5, 30);
    page.strew(inTheSky, {20, 54, 360, 24}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    const std::string_view row[] = {"scallophouse", "snailhouse", "conchhouse", "scallophouse", "snailhouse"};
    // Houses stand 81 apart from x 38, so the third is at 200, the middle of the row. It is the
    // large one, and those to its right are flipped.
    for (int i = 0; i < 5; ++i)
        page.put(row[i], {38.0 + i * 81, 190}, i == 2 ? 110 : 82, {.flip = i > 2, .fixed = i == 2});
    land(page, {184, 184, 184, 184}, Soil::Stone);
    page.handful(doorstep, {80, 206}, {70, 4}, 4, 32);
    page.handful(doorstep, {310, 206}, {80, 4}, 4, 32);
    page.handful(people, {200, 232}, {170, 10}, 8, 38);
    sea(page, 246, 402);
    // This is the quay's edge, laid over the line where the water starts. The beam runs 10 past
    // the page on both sides so that its ends don't show. Taking the width by value keeps the
    // painter free of page.
    page.build({0, 246}, {-20, -6, page.width + 40, 18}, [wide = page.width](Pen &p) {
        p.box({-10, -5, wide + 20, 15}, 0, ink("tan"));
        for (double x = 14; x < wide; x += 28)
            p.mark({{x, -3}, {x, 9}}, 1.2, ink("tan").shade);
    });
    page.put("rowboat sailboat", {70, 290}, 64, {.hold = Hold::Water});
    page.put("fisher", {300, 300}, 76, {.hold = Hold::Water});
    page.put("sailboat", {188, 318}, 72, {.hold = Hold::Water});
    page.put("mailboat raft", {88, 366}, 66, {.hold = Hold::Water});
    page.put("rowboat", {318, 372}, 74, {.hold = Hold::Water});
    page.strew("buoy ringbuoy 🦆 dolphin lily fish paperboat", {10, 270, 380, 122}, 14, 32,
               {.hold = Hold::Water});
}

void marketSquare(Page &page) {
    sky(page, 96);
    land(page, {90, 84, 90, 84, 90}, Soil::Grass);
    garland(page, {-8, 14}, {408, 14}, 26, "flag lantern", 9, 30);
    page.strew(inTheSky, {20, 58, 360, 20}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    page.put("snailhouse", {50, 168}, 86, {.fixed = true});
    page.put("conchhouse", {128, 166}, 104, {.fixed = true});
    page.put("scallophouse", {204, 160}, 78);
    page.put("conchhouse", {278, 166}, 100, {.fixed = true});
    page.put("scallophouse", {350, 168}, 88, {.fixed = true});
    land(page, {166, 160, 160, 166}, Soil::Stone);
    // The two stalls stand 122 either side of x 200, where the fountain is. Their roof colours
    // come from lists that share no word, so they always differ.
    stall(page, {78, 268},
          {.roof = page.one("red orange pink"),
           .goods = "🐟 🦐 🦑 🐠 🦞",
           .keeper = people,
           .below = "basket crate 🪣 barrel"});
    stall(page, {322, 268},
          {.roof = page.one("blue teal violet"),
           .goods = "🍓 🍋 🍇 🍏 🍑 🥥",
           .keeper = people,
           .below = "basket crate barrel 🧺"});
    page.put("fountain", {200, 276}, 92, {.fixed = true});
    page.handful(people, {200, 336}, {160, 44}, 10, 40);
    page.strew("pot flowerbush 🐦 🐕 🐈 🎻 🥖 🧺 balloons 🪁", {8, 290, 384, 102}, 14, 32);
}

void bridges(Page &page) { // a lagoon with a house on every islet
    sky(page, 104);
    peaks(page, 106, 46, ink("teal"), 0.55);
    sea(page, 104, 402);
    page.strew(inTheSky, {20, 20, 360, 58}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    // Centres of the islets. The patch around one reaches 56 to either side, 15 up and 19 down,
    // and what stands on it is placed by offsets from the same point.
    const Point islets[] = {{74, 186}, {210, 176}, {334, 196}, {128, 290}, {288, 300}};
    for (const Point &at : islets)
        patch(page,
              {{at.x - 56, at.y},
               {at.x - 30, at.y - 15},
               {at.x + 30, at.y - 15},
               {at.x + 56, at.y},
               {at.x + 28, at.y + 19},
               {at.x - 28, at.y + 19}},
              Soil::Grass);
    for (int i = 0; i < 5; ++i) {
        const Point at = islets[i];
        page.put(homes, {at.x, at.y + 3}, 78);
        // At 40 left of the centre the patch's lower edge lies about 10.9 down, and at 38 right
        // about 12.2. The offsets of 9 and 12 just stay on land, so moving these outwards means
        // raising them too.
        page.put("flowerbush bush flower tulip", {at.x - 40, at.y + 9}, 28);
        page.put(people, {at.x + 38, at.y + 12}, 33);
    }
    // The near shore runs past the page at the left, right and bottom, so just its upper edge is
    // seen.
    patch(page, {{-20, 372}, {80, 352}, {200, 360}, {320, 350}, {420, 372}, {420, 430}, {-20, 430}},
          Soil::Grass);
    page.strew("rowboat sailboat lily 🦆 paperboat swimring lily", {10, 210, 380, 130}, 12, 38,
               {.hold = Hold::Water});
    // Things near the horizon are 28 in size against 38 for the boats closer by, which makes the
    // lagoon look deep.
    page.strew(atSea, {10, 130, 380, 16}, 4, 28, {.hold = Hold::Water, .layer = Far});
    page.handful(people, {200, 384}, {170, 8}, 6, 38);
    page.strew(meadow, {8, 372, 384, 24}, 8, 30);
}

// The shell is cut open: one painter draws it with five chambers, and the furniture is then put
// into them by coordinates. The chambers and the furniture are tied by numbers alone, so a moved
// room needs its things moved too.
void openShell(Page &page) { // five rooms in a snail's shell
    sky(page, 250);
    hills(page, 262, 66, ink("green"), 0.45);
    land(page, {258, 250, 262, 252, 256}, Soil::Grass);
    page.strew("cloud flyinggull balloon cloud", {8, 22, 60, 150}, 2, 42,
               {.hold = Hold::Middle, .layer = Far});
    page.strew("kite cloud airballoon balloon", {334, 18, 60, 150}, 2, 44,
               {.hold = Hold::Middle, .layer = Far});
    page.put("tree pine", {22, 318}, 92, {.layer = Far});
    page.put("tree pine", {380, 322}, 96, {.layer = Far});

    {
        const Page::Group house(page, {200, 344});
        const Tones &shell = ink(page.one("peach pink lilac mint"));
        const std::string_view papers[] = {"yellow", "sky", "pink", "mint", "lilac", "cream"};
        // The five rooms take papers in sequence from this start, so no two are alike and one
        // stays unused. If first is 4 they are lilac, cream, yellow, sky and pink; the remainder
        // by 6 keeps the index in range.
        const int first = page.dice(6);
        // Depth -1 sets the chimney and its smoke behind the shell at 0, so the shell covers their
        // foot. The vane at 1 stands in front.
        page.put("chimney", {74, -262}, 44, {.layer = Far, .depth = -1});
        page.put("smoke", {78, -300}, 40, {.layer = Far, .depth = -1});
        page.build({0, 0}, {-178, -322, 356, 326},
                   [&shell, papers, first](Pen &p) {
                       p.blob({{-166, 0},
                               {-174, -92},
                               {-146, -194},
                               {-84, -274},
                               {4, -306},
                               {92, -272},
                               {150, -190},
                               {172, -92},
                               {166, 0},
                               {0, 4}},
                              shell);
                       // The ribs draw together from 150 either side at the foot to 45 at the top.
                       // They come before the chambers, which are painted over them.
                       for (int i = -3; i <= 3; ++i)
                           p.mark({{i * 50.0, -6}, {i * 47.0, -150}, {i * 15.0, -296}}, 5,
                                  shell.shade.faded(0.5));
                       // Two rooms below, two above them and one under the roof. Their floors are
                       // at y + height: -4, -92 and -180. The furniture's feet at about -5, -94
                       // and -182 follow from these.
                       const Box rooms[] = {{-142, -84, 136, 80},
                                            {6, -84, 136, 80},
                                            {-132, -172, 126, 80},
                                            {6, -172, 126, 80},
                                            {-84, -262, 168, 82}};
                       const double arches[] = {10, 10, 16, 16, 50};
                       for (int i = 0; i < 5; ++i)
                           chamber(p, rooms[i], arches[i], ink(papers[(first + i) % 6]));
                   },
                   {.layer = Far, .depth = 0});
        page.put("vane", {2, -300}, 40, {.layer = Far, .depth = 1});

        // Kitchen, post room, library, music room, and a bed under the roof.
        page.put("stove", {-112, -6}, 46);
        // Things that stand on furniture have a higher foot than what carries them. Depth 0 lies
        // beyond the lowest floor at -4, so they still come in front.
        page.put("soup 🫖 🍲", {-114, -40}, 26, {.depth = 0});
        page.put("table", {-42, -5}, 62, {.fixed = true});
        page.put("🥖 🍎 🧀 🥧", {-56, -27}, 24, {.depth = 0});
        page.put("teapot 🍰 cake", {-28, -27}, 25, {.depth = 0});
        page.put("crabcook cat hermit", {-78, -5}, 38);
        page.put("pan 🍳 🥄", {-66, -80}, 29, {.hold = Hold::Top});
        page.put("desk table", {36, -5}, 50);
        page.put("gullmail gull", {76, -5}, 44);
        page.put("parcel letter 📦", {114, -5}, 32);
        page.put("letter ✉️ map", {38, -35}, 22, {.depth = 0});
        page.put("painting clock map", {112, -56}, 28, {.hold = Hold::Middle});

        page.put("books 📚", {-110, -94}, 34);
        page.put(people, {-74, -94}, 38);
        page.put("grandclock vase", {-28, -94}, 58);
        page.put("painting clock mirror", {-96, -148}, 28, {.hold = Hold::Middle});
        page.put("harp drum 🎻", {32, -94}, 44);
        page.put("seahorse frog snail", {70, -94}, 38);
        page.put("drum 🎺 🪗", {108, -94}, 30);
        page.put("painting clock hanglamp", {90, -150}, 27, {.hold = Hold::Middle});

        page.put("hammock", {-30, -202}, 74, {.hold = Hold::Middle});
        // Depth -203 is just behind the hammock at -202, so its cloth lies over whoever sleeps in
        // it.
        page.put("boy girl cat", {-28, -212}, 27, {.hold = Hold::Middle, .depth = -203});
        page.put("telescope snowglobe bottleship", {36, -182}, 35);
        page.put("lantern hanglamp", {6, -252}, 25, {.hold = Hold::Top});

        // The garden.
        page.put("fence", {-132, 22}, 62);
        page.put("fence", {132, 22}, 62);
        page.put("postbox", {-82, 28}, 40);
        page.handful(people, {0, 38}, {110, 12}, 4, 42);
        page.put("can bucket basket", {90, 46}, 34);
        page.handful("flowerbush flower tulip 🦋 🐇", {-140, 46}, {46, 6}, 3, 32);
        page.handful("flowerbush flower tulip 🐿️ mushroom", {150, 46}, {40, 6}, 3, 32);
    }
    page.strew(meadow, {6, 316, 388, 80}, 8, 31);
}

// One painter draws the front with its roof and empty shop windows, and the goods, awnings and
// openings are laid on it by depth. The wall ends at y 0 of the group, and the street in front has
// positive y.
void bakery(Page &page) {
    sky(page, 296);
    hills(page, 300, 150, ink("moss"), 0.5);
    land(page, {296, 296, 296}, Soil::Stone);
    page.strew("cloud flyinggull balloon", {6, 16, 70, 60}, 2, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew("cloud kite airballoon", {326, 16, 70, 60}, 2, 40, {.hold = Hold::Middle, .layer = Far});

    {
        const Page::Group shop(page, {200, 304});
        const Tones &wall = ink(page.one("cream peach mint sky")),
                    &roof = ink(page.one("pink coral teal violet"));
        page.put("chimney", {118, -214}, 46, {.layer = Far, .depth = -2});
        page.put("smoke", {122, -254}, 42, {.layer = Far, .depth = -2});
        page.build({0, 0}, {-188, -304, 376, 308},
                   [&wall, &roof](Pen &p) {
                       p.box({-166, -186, 332, 186}, 3, wall);
                       // Remainders scatter 40 short strokes over the wall without a random draw,
                       // so they fall alike each time. For i = 5, 355 % 312 is 43 and 185 % 170 is
                       // 15, which starts the stroke at (-113, -161).
                       for (int i = 0; i < 40; ++i)
                           p.mark({{-156.0 + i * 71 % 312, -176.0 + i * 37 % 170},
                                   {-142.0 + i * 71 % 312, -176.0 + i * 37 % 170}},
                                  2, wall.shade.faded(0.4));
                       // The roof is one large scallop.
                       p.path("M-182,-178 C-196,-262 -96,-300 0,-300 C96,-300 196,-262 182,-178 Z", roof);
                       // Seven ribs fan out from a small arc near the middle of the eaves to a
                       // wide one near the roof's edge. For i = 4 the angle is a right one, and
                       // the rib goes straight up from (0, -180) to (0, -290).
                       for (int i = 1; i < 8; ++i) {
                           const double a = M_PI * (1 - i / 8.0);
                           p.mark({{14 * std::cos(a), -180}, {172 * std::cos(a), -182 - 108 * std::sin(a)}},
                                  4, roof.shade);
                       }
                       // The cornice spans -190 to -178 and covers the lower ends of the ribs at
                       // -180, so it must be drawn after them.
                       p.box({-176, -190, 352, 12}, 5, ink("cream"));
                       p.both([&](double side) { // shop windows
                           // The frame is 108 by 74 about x 98 on its side, and the pane lies 6
                           // inside it all round. The shelf at -62 and the sill at -26 carry the
                           // goods put at -60 and -25 below.
                           p.box({side * 98 - 54, -96, 108, 74}, 4, ink("brown"));
                           roundBox(p.on, {side * 98 - 48, -90, 96, 62}, 2);
                           fill(p.on, hex(0xFFF6C8), hex(0xFFD984));
                           cairo_new_path(p.on);
                           p.box({side * 98 - 50, -62, 100, 5}, 1, ink("tan"));
                           p.box({side * 98 - 58, -26, 116, 8}, 2, ink("tan"));
                       });
                       p.box({-170, -12, 340, 12}, 2, ink("stone"));
                   },
                   {.layer = Far, .depth = 0});
        // Parts of the front need set depths, since their height on the wall doesn't tell which
        // covers which. From back to front: door -100, goods -99, awnings -98, sign -97, windows
        // and lamps -96, flower boxes -95. The people in the street have positive y and come
        // before them.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        page.put("archdoor", {0, -3}, 78, on(-100));
        for (double x : {-98.0, 98.0}) {
            for (double i : {-25.0, 25.0}) {
                page.put("🥐 🥖 🍞 🥨 🥯 🍩", {x + i, -60}, 30, on(-99));
                page.put("cupcake cake 🥧 🍰 🧁 🍪 jar", {x + i, -25}, 34, on(-99));
            }
            page.put("awning", {x, -88}, 112, on(-98));
        }
        page.put("breadsign cupsign", {0, -84}, 40, on(-97));
        for (double x : {-112.0, 0.0, 112.0}) {
            page.put("casement", {x, -134}, 52, on(-96));
            page.put("flowerbox", {x, -126}, 44, on(-95));
        }
        // The middle window sits 16 higher than the outer two, as the roof is highest there.
        for (double x : {-92.0, 0.0, 92.0})
            page.put("archwindow porthole", {x, x == 0 ? -216.0 : -200.0}, 40, on(-96));
        page.put("🐈 gull 🐦", {-44, -252}, 32, on(-96));
        page.put("parrot 🐿️ 🐦", {56, -248}, 32, on(-96));
        page.put("walllamp", {-40, -52}, 30, on(-96));
        // The pose is written out because on has no way to set flip; the depth matches the other
        // lamp.
        page.put("walllamp", {42, -52}, 30, {.flip = true, .depth = -96});

        page.put("bench", {-118, 26}, 64);
        page.put("cat hermit snail", {-118, 14}, 36, {.depth = 27});
        page.put("🚲 cart", {122, 34}, 52);
        page.handful(people, {0, 52}, {110, 26}, 6, 46);
        page.handful("basket 🧺 🥖 balloons", {-130, 72}, {40, 12}, 2, 34);
        page.put("pot flowerbush", {-170, 36}, 40);
        page.put("pot flowerbush", {172, 38}, 40);
    }
    page.strew("🐦 🐕 🐈 🦆 ball 🛴 postbox basket 🌻 balloons", {6, 312, 388, 84}, 12, 34);
}

// The bridge is built in two parts, body and rail, with the people between them in depth, so they
// are cut off below by the body and crossed by the rail. Boats lie lower down and come in front.
void canal(Page &page) { // a bridge, and boats going under it
    sky(page, 120);
    hills(page, 126, 46, ink("moss"), 0.6);
    land(page, {122, 126, 120, 124}, Soil::Grass);
    page.strew(inTheSky, {16, 16, 368, 34}, 4, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("conchhouse", {58, 208}, 132, {.layer = Far});
    page.put("scallophouse", {138, 194}, 78, {.layer = Far});
    page.put("snailhouse", {262, 194}, 80, {.layer = Far});
    page.put("conchhouse", {344, 208}, 128, {.layer = Far});
    page.put("tree", {202, 180}, 54, {.layer = Far});
    garland(page, {96, 96}, {306, 96}, 18, "lantern flag", 5, 27);
    sea(page, 208, 402);

    {
        const Page::Group bridge(page, {200, 300});
        // The height of the road over x: -108 in the middle, about -94.5 at 100 either side and
        // -62 at 200. The body, people, rail, flower boxes and lamps all use it, so a change here
        // moves them together.
        const auto deck = [](double x) { return -62 - 46 * std::cos(x / 200 * M_PI / 2); };
        const Tones &stone = ink(page.one("tan stone peach"));
        page.build({0, 0}, {-214, -136, 428, 160},
                   [deck, &stone](Pen &p) {
                       cairo_new_path(p.on);
                       cairo_move_to(p.on, -212, 16);
                       for (double x = -212; x <= 212; x += 8)
                           cairo_line_to(p.on, x, deck(x));
                       cairo_line_to(p.on, 212, 22);
                       cairo_line_to(p.on, 118, 22);
                       cairo_curve_to(p.on, 112, -98, -112, -98, -118, 16);
                       cairo_close_path(p.on);
                       // The outline is kept because it is needed again as a clip once finish has
                       // painted it. cairo_append_path copies from it and the caller owns the
                       // copy, so it can and must be destroyed right after.
                       cairo_path_t *shape = cairo_copy_path(p.on);
                       p.finish(stone);
                       cairo_append_path(p.on, shape);
                       cairo_path_destroy(shape);
                       {
                           // The clip lasts as long as this block; the arch stones further down
                           // have to be drawn outside it.
                           const Clip inside(p.on);
                           for (int row = 0; row < 10; ++row)
                               for (int i = -9; i < 9; ++i) {
                                   // Stones of 23 by 11 on a grid of 25 by 13 leave joints of 2,
                                   // and odd rows shift by 12, about half a stone. The rows
                                   // overrun the bridge at both ends, and the clip trims them.
                                   roundBox(p.on, {i * 25.0 + row % 2 * 12, -106.0 + row * 13, 23, 11}, 4);
                                   fill(p.on, (i * 7 + row * 3) % 3 ? stone.light.faded(0.4)
                                                                    : stone.shade.faded(0.3));
                               }
                           cairo_new_path(p.on);
                       }
                       for (int i = 0; i <= 12; ++i) { // the stones of the arch
                           // This works out the curve that cuts the arch in the outline above,
                           // with the same four control points but from left to right. Halfway,
                           // the stone is at (0, -69.5). Change both together or the stones leave
                           // the arch. The turn goes from -75 to 75 along the way.
                           const double t = i / 12.0, u = 1 - t;
                           const Point at{
                               -118 * u * u * u - 112 * 3 * u * u * t + 112 * 3 * u * t * t + 118 * t * t * t,
                               16 * u * u * u - 98 * 3 * u * u * t - 98 * 3 * u * t * t + 16 * t * t * t};
                           p.oval(at, 8, 6.5, ink("cream"), (t - 0.5) * 150);
                       }
                   },
                   {.depth = -90});
        // Who crosses it stands behind the rail.
        for (double x : {-150.0, -106.0, -60.0, -14.0, 34.0, 82.0, 128.0, 172.0})
            page.put(people, {x + page.between(-5, 5), deck(x) + 3}, 49,
                     {.flip = page.often(), .depth = -91});
        // Depth -89 sets the rail before the body at -90 and the people at -91; the flower boxes
        // and lamps at -88 then hang in front of it.
        page.build({0, 0}, {-214, -132, 428, 90},
                   [deck](Pen &p) {
                       std::vector<Point> line;
                       for (double x = -212; x <= 212; x += 24)
                           line.push_back({x, deck(x) - 9});
                       p.tube(line, 6, ink("cream"));
                       for (double x = -200; x <= 200; x += 25)
                           p.box({x - 2.5, deck(x) - 9, 5, 13}, 2, ink("cream"));
                   },
                   {.depth = -89});
        for (double x : {-128.0, 0.0, 128.0})
            page.put("flowerbox", {x, deck(x) + 30}, 44, {.depth = -88});
        page.put("lamp", {-188, deck(-188) + 4}, 74, {.depth = -88});
        page.put("lamp", {188, deck(188) + 4}, 74, {.depth = -88});

        page.put("rowboat", {-4, 14}, 82, {.hold = Hold::Water});
        // Depth 13 is just behind the rowboat at 14, so its side hides the lower part of the
        // passenger and the load.
        page.put("boy girl sailorboy", {-20, -2}, 36, {.hold = Hold::Middle, .depth = 13});
        page.put("basket parcel 🍉", {18, 2}, 26, {.hold = Hold::Middle, .depth = 13});
        page.put("sailboat", {-122, 66}, 78, {.hold = Hold::Water});
        page.put("fisher mailboat", {118, 70}, 82, {.hold = Hold::Water});
        page.put("raft whaleboat", {-10, 88}, 70, {.hold = Hold::Water});
    }
    page.strew("🦆 lily fish paperboat swimring lily buoy dolphin duckring", {8, 322, 384, 74}, 9, 35,
               {.hold = Hold::Water});
    page.strew("🦆 lily fish paperboat swimring", {112, 250, 176, 56}, 4, 33, {.hold = Hold::Water});
}

// Two large houses frame the yard, and the washing lines are strung between them.
void washDay(Page &page) { // a yard full of lines
    sky(page, 200);
    land(page, {306, 300, 304, 300, 308}, Soil::Grass);
    page.strew("cloud flyinggull 🦋 balloon", {120, 14, 160, 50}, 3, 40,
               {.hold = Hold::Middle, .layer = Far});
    hills(page, 312, 96, ink("green"), 0.5);
    land(page, {306, 300, 304, 300, 308}, Soil::Grass);
    const std::string_view linen = "👕 👗 🩳 👚 🧣 👖 🧦 🧤";
    page.put("conchhouse", {38, 322}, 262, {.layer = Far, .depth = 1, .fixed = true});
    page.put("conchhouse", {362, 326}, 270, {.flip = true, .layer = Far, .depth = 1, .fixed = true});
    for (const double x : {38.0, 362.0}) {
        // The small depths keep the windows, boxes and lamps just in front of the houses at 1, yet
        // behind the people and things in the yard.
        page.put("archwindow porthole", {x, 230}, 34, {.depth = 2});
        page.put("flowerbox", {x, 242}, 40, {.depth = 3});
        page.put("walllamp", {x - 30, 292}, 32, {.depth = 3});
        // The glow is strong at night and barely there by day.
        page.glow({x, 214}, 60, hex(0xFFC060).faded(page.night() ? 0.45 : 0.05));
    }
    // Heights of both ends, slack, size of the clothes and their number, from the farthest line to
    // the nearest. The clothes grow from 32 to 38 as the lines come lower, so the yard seems to
    // have depth. The ends at x 58 and 342 lie 20 inside the houses' centres.
    const struct {
        double from, to, sag, size;
        int count;
    } lines[] = {{84, 92, 12, 32, 6}, {146, 150, 14, 35, 6}, {212, 208, 14, 38, 6}};
    for (const auto &line : lines)
        garland(page, {58, line.from}, {342, line.to}, line.sag, linen, line.count, line.size);
    page.put("barrel", {148, 336}, 46);
    page.put("bubbles", {150, 302}, 42, {.hold = Hold::Middle});
    page.put(people, {112, 344}, 48);
    page.put("basket 🧺", {198, 338}, 46);
    page.put(people, {250, 342}, 48);
    page.put("ladder", {300, 344}, 84, {.turn = 8});
    page.put("bucket can", {222, 372}, 36);
    page.put("bench", {318, 376}, 64);
    page.put("cat hermit", {318, 364}, 36, {.depth = 377});
    page.handful(people, {120, 382}, {90, 8}, 3, 44);
    page.strew(meadow, {8, 320, 384, 74}, 12, 32);
}

// The bus is one painted body at depth -60. Passengers, luggage and driver are put behind or
// before it by depths close to that, while the people at the stop have positive y and stand in
// front.
void snailBus(Page &page) { // it is never in time, and nobody minds
    sky(page, 190);
    hills(page, 198, 56, ink("green"), 0.5);
    land(page, {192, 186, 194, 188, 192}, Soil::Grass);
    patch(page,
          {{-20, 300}, {120, 290}, {280, 296}, {420, 286}, {420, 352}, {260, 360}, {100, 352}, {-20, 362}},
          Soil::Stone);
    page.strew(inTheSky, {6, 10, 84, 110}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {306, 10, 88, 100}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("conchhouse", {26, 254}, 108, {.layer = Far});
    {
        const Page::Group bus(page, {196, 334});
        const Tones &coat = ink(page.one("orange pink teal violet")),
                    &skin = ink(page.one("straw peach mint"));
        page.build(
            {0, 0}, {-196, -306, 392, 310},
            [&coat, &skin](Pen &p) {
                // The shell lies on the foot; the head looks where the way goes.
                p.path("M-184,0 C-150,-34 -90,-40 20,-38 C70,-38 96,-46 110,-84 C118,-112 132,-134 154,-132 "
                       "C180,-130 190,-104 180,-78 C170,-50 158,-26 140,-10 C126,2 60,2 0,2 L-184,2 Z",
                       skin);
                // The same outline is used three times: filled as the shell, as the clip for the
                // bands, and stroked once more at the end, because what is drawn up to the clip's
                // edge covers the inner half of the line.
                const char *shell =
                    "M-150,-34 C-176,-150 -120,-262 -14,-262 C80,-262 132,-180 112,-84 C106,-56 "
                    "92,-40 70,-32 Z";
                p.path(shell, coat);
                p.within([&] { painter::path(p.on, shell); },
                         [&] {
                             p.mark({{-160, -64}, {-130, -50}, {0, -44}, {120, -50}}, 16,
                                    coat.shade.faded(0.5));
                             p.dot({-50, -236}, 56, 14, white.faded(0.35));
                             std::vector<Point> spiral;
                             // The 41 points wind inwards for 9.2 radians, about one and a half
                             // turns, while the radius falls from 118 to about 15.
                             for (int i = 0; i <= 40; ++i) {
                                 const double a = 2.4 + i * 0.23, r = 118 * std::exp(-i * 0.052);
                                 spiral.push_back({-22 + r * std::cos(a), -150 + r * std::sin(a)});
                             }
                             p.mark(spiral, 7, coat.shade.faded(0.8));
                         });
                painter::path(p.on, shell);
                stroke(p.on, coat.line, p.line);
                cairo_new_path(p.on);
                p.tube({{150, -128}, {144, -160}, {146, -176}}, 8, skin);
                p.tube({{168, -126}, {176, -156}, {180, -170}}, 8, skin);
                for (const Point at : {Point{146, -180}, {181, -174}}) {
                    // The darker disc is 1.5 larger than the white one on it, which leaves an
                    // outline round the eye.
                    p.dot(at, 11, 11.5, skin.line);
                    p.dot(at, 9.5, 10, white);
                    p.eye({at.x + 2, at.y + 1}, 5.5);
                }
                p.dot({156, -92}, 9, 6, hex(0xFF6F7D).faded(0.55));
                p.mark({{183, -96}, {172, -88}, {162, -92}}, 3, skin.line);
                // Two decks of windows.
                for (const Point at : {Point{-104, -92},
                                       {-50, -90},
                                       {4, -90},
                                       {58, -92},
                                       {-80, -164},
                                       {-24, -168},
                                       {32, -164}}) {
                    // The frame is 48 by 50 and the pane 38 by 40, 5 inside it all round. The pane
                    // ends 19 below the window's point, which sets where the passengers stand.
                    p.box({at.x - 24, at.y - 26, 48, 50}, 15, ink("cream"));
                    roundBox(p.on, {at.x - 19, at.y - 21, 38, 40}, 11);
                    fill(p.on, hex(0x4E6FB0), hex(0xA9DCF6));
                    cairo_new_path(p.on);
                }
            },
            {.depth = -60});
        // Against the body at -60, passengers and ornaments are at -59, the driver, lamp and
        // ladder at -57 and the climber at -56. The luggage at -62 is behind.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        // These points are the seven windows of the painter, each lowered by 20, so the feet are 1
        // below the pane. The lists are separate: move a window in both.
        for (const Point at :
             {Point{-104, -72}, {-50, -70}, {4, -70}, {58, -72}, {-80, -144}, {-24, -148}, {32, -144}})
            page.put(people, at, 36, on(-59));
        for (const Point at : {Point{-78, -50}, {-24, -50}, {30, -50}})
            page.put("starfish scallop 🌸 flower", at, 27, on(-59, Hold::Middle));
        for (const Point at : {Point{-52, -206}, {4, -208}})
            page.put("porthole starfish scallop", at, 32, on(-59, Hold::Middle));
        // The feet lie below the shell's top, and since the shell is in front it hides them. The
        // luggage thus seems to rest on the far side of the roof.
        for (const Point at : {Point{-56, -250}, {-18, -260}, {20, -254}})
            page.put("suitcase parcel basket 🧳 barrel", at, 36, on(-62));
        page.put("pennant", {60, -236}, 46, on(-62));
        page.put("captain catcaptain sailorboy gull", {112, -104}, 46, on(-57));
        page.put("bell lantern", {128, -56}, 28, on(-57, Hold::Top));
        page.put("ladder", {-140, 2}, 100, {.turn = 8, .depth = -57});
        page.put(people, {-137, -46}, 40, on(-56));

        page.put("sign", {-176, 40}, 50);
        page.put("bench", {-112, 42}, 68);
        page.put(people, {-128, 31}, 40, {.depth = 43});
        page.put(people, {-96, 31}, 40, {.depth = 43});
        // The clock is centred at y 2 and covers the top of its post, which runs from 30 up to 8.
        // Its depth of 31 keeps it in front of the post drawn next.
        page.put("clock", {176, 2}, 32, {.hold = Hold::Middle, .depth = 31});
        page.build({176, 30}, {-6, -24, 12, 26}, [](Pen &p) { p.box({-2.5, -22, 5, 22}, 1, ink("slate")); });
        page.handful(people, {40, 44}, {110, 12}, 6, 46);
        page.handful("suitcase 🎒 basket 🧳 parcel", {40, 56}, {130, 6}, 4, 31);
    }
    page.strew("🐦 flowerbush flower tulip 🦋 pot 🐇 mushroom", {8, 206, 384, 188}, 9, 31);
}

// The shell's outline, its stripes and its rooms follow one spiral with the same shrink, so they
// stay in step. The same room function places the painted rooms and the furniture in them.
void nautilus(Page &page) { // one room after another, each a little smaller
    sky(page, 262);
    sea(page, 232, 290);
    hills(page, 240, 34, ink("green"), 0.6);
    land(page, {288, 280, 286, 278, 288}, Soil::Sand, true);
    page.strew(inTheSky, {6, 10, 90, 90}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {312, 10, 82, 120}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {6, 254, 50, 24}, 2, 34, {.hold = Hold::Water, .layer = Far});
    {
        const Page::Group house(page, {186, 206});
        const Tones &shell = ink(page.one("peach pink lilac cream")),
                    &stripe = ink(page.one("brick orange violet"));
        const std::string_view papers[] = {"yellow", "sky", "pink", "mint", "lilac", "cream"};
        // Seven rooms share six papers in sequence, so the innermost has the paper of the
        // outermost, and neighbours always differ.
        const int first = page.dice(6);
        // Rooms lie on a spiral that shrinks by the same share from one to the next.
        constexpr double turn = 1.0, shrink = 0.846;
        // The box stands for a circle here: x and y are the centre, w is the radius and the height
        // is unused. Room 0 is at about (137, 51) with radius 68, room 1 at (99, -74) with 57.5.
        // Their centres are about 131 apart, a little more than both radii, so they don't cut into
        // each other. turn and shrink are constants, so nothing is captured.
        const auto room = [](int i) {
            const double angle = 0.36 - i * turn, far = 146 * std::pow(shrink, i);
            return Box{far * std::cos(angle), far * std::sin(angle), 68 * std::pow(shrink, i), 0};
        };
        page.build({0, 0}, {-190, -190, 420, 340},
                   [&, papers, first, room](Pen &p) {
                       std::vector<Point> outline;
                       // The outline winds the same way as the rooms, losing the same share per
                       // radian. Over 5.04 radians the distance falls from 234 to about 101, and
                       // it ends near (3, 101).
                       for (int i = 0; i <= 42; ++i) {
                           const double angle = 0.3 - i * 0.12, far = 234 * std::pow(shrink, i * 0.12);
                           outline.push_back({far * std::cos(angle), far * std::sin(angle)});
                       }
                       // These points lead from the inner end of the spiral along the bottom and
                       // back to its start near (224, 69). They come last, since the blob joins
                       // the points in order.
                       for (const Point mouth : {Point{0, 108}, {60, 128}, {140, 134}, {200, 116}})
                           outline.push_back(mouth);
                       p.blob(outline, shell);
                       p.within([&] { smooth(p.on, outline); },
                                [&] {
                                    // Stripes run from 1.1 to 0.86 of the distance and their width
                                    // is a share of it too, so they get finer towards the middle.
                                    // The clip cuts off what sticks out.
                                    for (int i = 0; i < 15; ++i) {
                                        const double angle = 0.3 - i * 0.36,
                                                     far = 232 * std::pow(shrink, i * 0.36 + 0.5);
                                        p.mark({{far * 1.1 * std::cos(angle), far * 1.1 * std::sin(angle)},
                                                {far * 0.86 * std::cos(angle - 0.06),
                                                 far * 0.86 * std::sin(angle - 0.06)}},
                                               far * 0.09, stripe.body.faded(0.75));
                                    }
                                });
                       // Inner rooms go first, so where rims meet the larger outer room lies on
                       // top.
                       for (int i = 6; i >= 0; --i) {
                           const Box at = room(i);
                           const Tones &wall = ink(papers[(first + i) % 6]);
                           p.oval({at.x, at.y}, at.w + 4, at.w + 4, ink("cream"));
                           // One circle is used as the clip, as the wall to fill and, after the
                           // clip is gone, as the outline over the paper's edges.
                           const auto inside = [&] {
                               ellipse(p.on, {at.x - at.w, at.y - at.w, at.w * 2, at.w * 2});
                           };
                           p.within(inside, [&] {
                               inside();
                               fill(p.on, mix(wall.light, white, 0.25), mix(wall.light, wall.body, 0.6));
                               for (double x = at.x - at.w; x < at.x + at.w; x += 15)
                                   p.mark({{x, at.y - at.w}, {x, at.y + at.w}}, 5, white.faded(0.28));
                               // The floor is a plain rectangle from 0.62 of the radius down, and
                               // the clip rounds it. The furniture stands at 0.74, within this
                               // band.
                               p.flat({{at.x - at.w, at.y + at.w * 0.62},
                                       {at.x + at.w, at.y + at.w * 0.62},
                                       {at.x + at.w, at.y + at.w},
                                       {at.x - at.w, at.y + at.w}},
                                      ink("tan").body);
                           });
                           inside();
                           stroke(p.on, ink("brown").line, 1.6);
                           cairo_new_path(p.on);
                       }
                   },
                   {.layer = Far, .depth = 0});
        // The contents share the Far layer with the house at 0: furniture and pictures at 1,
        // people before them at 2.
        const auto in = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        constexpr std::string_view furniture[] = {"stove harp 🎹", "table desk", "books grandclock vase",
                                                  "drum easel",    "pot basket", "jar snowglobe"};
        for (int i = 0; i < 6; ++i) {
            const Box at = room(i);
            const double floor = at.y + at.w * 0.74;
            // The four larger rooms have someone on the left, furniture on the right and a lamp
            // above. The fixed part of the sizes makes them shrink more slowly than the rooms: the
            // person is 51 in the first and about 38 in the fourth. The next two have space for
            // one person alone.
            if (i < 4) {
                page.put(people, {at.x - at.w * 0.42, floor}, at.w * 0.5 + 17, in(2));
                page.put(furniture[i], {at.x + at.w * 0.36, floor}, at.w * 0.5 + 15, in(1));
                page.put("hanglamp lantern", {at.x, at.y - at.w * 0.96}, at.w * 0.3 + 13, in(1, Hold::Top));
            } else {
                page.put(people, {at.x, floor}, at.w + 5, in(2));
            }
            // Pictures keep a size of 30, so just the two largest rooms get them.
            if (i < 2) {
                page.put("painting clock map mirror", {at.x - at.w * 0.44, at.y - at.w * 0.36}, 30,
                         in(1, Hold::Middle));
                page.put("painting clock scallop mirror", {at.x + at.w * 0.44, at.y - at.w * 0.36}, 30,
                         in(1, Hold::Middle));
            }
        }
        page.put("porthole starfish scallop", {12, -20}, 52, in(1, Hold::Middle));
        // The seventh room, with a radius of about 25, is left out of the loop above and holds
        // this one thing in its centre.
        const Box last = room(6);
        page.put("pearl starling", {last.x, last.y}, 34, in(1, Hold::Middle));
    }
    {
        // A second group with its own origin, so the garden can be moved without touching the
        // house.
        const Page::Group garden(page, {200, 326});
        page.put("palm", {-176, 6}, 112, {.fixed = true});
        page.put("fence", {-118, 12}, 64);
        page.put("postbox", {-74, 14}, 42);
        page.put("bench", {-24, 18}, 62);
        page.put(people, {-24, 7}, 38, {.depth = 19});
        page.handful(people, {0, 44}, {150, 12}, 7, 46);
        page.handful(doorstep, {60, 56}, {110, 8}, 4, 34);
    }
    page.strew(onTheBeach, {8, 300, 384, 94}, 12, 31);
}

} // namespace

// As in the other theme, the scenes can't be named outside this file, and a new one is reached
// once it stands in this list. Both files call their array all; static keeps the two apart.
static constexpr Layout all[] = {hillStreet, quay,  marketSquare, bridges,  openShell,
                                 bakery,     canal, washDay,      snailBus, nautilus};
// A view of the array above, whose size follows the list by itself.
const std::span<const Layout> shellTown = all;

} // namespace painter::book
