// A small bay under coconut palms, with hammocks.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// Words stand apart by spaces, as Page takes them: a thing gets one of them, if possible one the
// page has not had yet, and the others may replace it in a difference. A word added here can
// therefore turn up wherever the list is passed on, at sizes from about 31 to 52. Some pages ask
// for more than these eleven: hammocks seats eight guests and wants six more in front, so words
// come back there.
constexpr std::string_view guests = "girl boy cat turtle bear penguin crabhat gull sailorboy parrot seal";
constexpr std::string_view picnic = "drink 🍉 🍍 🥥 🍌 🥭 🍓 icecream";
constexpr std::string_view play = "🎸 ball bucket 🪁 surfboard 🤿 🎣 swimring 🏐";

// Two palms and what hangs between them.
void hammockAt(Page &page, Point foot, double size) {
    // The group must have a name. An unnamed one would be destroyed at the end of this statement,
    // and the positions below would no longer count from `foot`.
    const Page::Group group(page, foot);
    // Distances are shares of `size`, so the whole set scales together. With 104 the palms stand
    // 64 to the left and right, and a hammock of 99 fits into the 129 between them. The palms are
    // fixed because they carry it.
    page.put("palm", {-size * 0.62, 0}, size, {.fixed = true});
    page.put("palmleft", {size * 0.62, -2}, size * 0.95, {.fixed = true});
    page.put("hammock", {0, -size * 0.16}, size * 0.95, {.hold = Hold::Middle, .depth = 0.2});
    // Depth 0.1 against the hammock's 0.2 paints the guest first, so the cloth lies over the
    // guest's lower edge.
    page.put(guests, {size * 0.03, -size * 0.2}, size * 0.3, {.hold = Hold::Middle, .depth = 0.1});
}

void hammocks(Page &page) { // one palm has room for everybody
    // Sky, hills, sea and sand go from back to front, each over the one before. They come ahead of
    // the things, because Page wants its ground painted before the first thing is put down and
    // because strewing looks at where it is wet or dry.
    sky(page, 210);
    hills(page, 214, 34, ink("green"), 0.6);
    sea(page, 210, 262);
    land(page, {268, 254, 262, 252, 266}, Soil::Sand, true);
    // Two boxes, 8 to 118 and 282 to 392, keep the middle free for the palm. It is built only
    // afterwards, so strew could not make way for it by itself.
    page.strew(atSea, {8, 226, 110, 26}, 3, 36, {.hold = Hold::Water, .layer = Far});
    page.strew(atSea, {282, 226, 110, 26}, 3, 36, {.hold = Hold::Water, .layer = Far});
    {
        const Page::Group palm(page, {200, 330});
        // The colour is chosen here and not in the drawing, so that painting the palm anew gives
        // the same leaves. The lambda's reference leads to the Tones that ink returns, not to this
        // local name; those Tones must live on after the layout has returned, since the drawing is
        // kept with the thing and run later.
        const Tones &leaf = ink(page.one("green lime moss"));
        // The room reaches from 330 above the foot to 8 below it. The highest leaf point is at
        // -262 - 62 = -324, and the widest leaves go 192 to the side of 200, so higher or longer
        // leaves need a larger room too.
        page.build({0, 0}, {-200, -330, 400, 338},
                   [&leaf](Pen &p) {
                       // Leaves behind, the trunk, leaves before.
                       const auto frond = [&](double side, double out, double rise, double drop) {
                           // From the crown along the upper edge to the tip, then back along the
                           // lower edge; `side` mirrors it. For side 1, out 192, rise 34 and drop
                           // 54 the upper edge passes (86, -296), the tip is (192, -208), and the
                           // way back goes through (165, -238) and (81, -274).
                           p.blob({{0, -262},
                                   {side * out * 0.45, -262 - rise},
                                   {side * out, -262 + drop},
                                   {side * out * 0.86, -262 + drop * 0.45},
                                   {side * out * 0.42, -262 - rise * 0.35}},
                                  leaf);
                           // The midrib takes 0.72 of the rise, between the upper edge's 1 and the
                           // lower edge's 0.35, and ends at 0.94 of the length, so it stays inside
                           // the leaf.
                           p.mark({{0, -262},
                                   {side * out * 0.45, -262 - rise * 0.72},
                                   {side * out * 0.94, -262 + drop * 0.8}},
                                  2.2, leaf.line.faded(0.5));
                       };
                       // y grows downwards, so a drop of -10 lifts these tips above the crown,
                       // while the leaves painted after the trunk hang below it.
                       p.both([&](double side) { frond(side, 120, 62, -10); });
                       p.tube({{0, 0}, {8, -90}, {-6, -180}, {0, -256}}, 40, ink("tan"));
                       // Ten rings, 24 apart, from -14 up to -230. The middle of each lies 6 lower
                       // than its left and right ends, which makes the trunk look round.
                       for (int i = 0; i < 10; ++i)
                           p.mark({{-17.0, -14.0 - i * 24}, {0, -8.0 - i * 24}, {18, -14.0 - i * 24}}, 2.6,
                                  ink("tan").shade);
                       p.both([&](double side) {
                           frond(side, 192, 34, 54);
                           frond(side, 150, 8, 92);
                       });
                       // The square lets the outer nuts hang lower: -242 at x = -20, about -246 at
                       // 4 and -240 at 24.
                       for (double x : {-20.0, 4.0, 24.0})
                           p.oval({x, -246 + x * x * 0.01}, 14, 13, ink("brown"));
                       // A post on each side holds the other ends.
                       p.both([&](double side) {
                           p.tube({{side * 172, 0}, {side * 172, -164}}, 9, ink("brown"));
                           p.oval({side * 172, -166}, 8, 7, ink("gold"));
                       });
                   },
                   {.layer = Far, .depth = 0});
        // The depths here build on one another: the palm has 0, whoever sits or hangs gets 1, and
        // the hammocks get 2 so that their cloth covers the sitters' feet. The far layer keeps all
        // of it behind the crowd on the sand.
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        for (double side : {-1.0, 1.0})
            for (double y : {-124.0, -50.0}) {
                // A length of 148 around x = 96 reaches from 22 to 170, which is from the trunk's
                // edge to the post at 172. Moving the posts or thickening the trunk means changing
                // these numbers as well.
                page.put("hammock", {side * 96, y}, 148,
                         {.hold = Hold::Middle, .layer = Far, .depth = 2, .fixed = true});
                page.put(guests, {side * 78, y + 4}, 46, on(1, Hold::Foot));
                page.put(guests, {side * 116, y + 4}, 46, on(1, Hold::Foot));
            }
        for (double x : {-140.0, -92.0, 92.0, 140.0})
            page.put("lantern parrot flag", {x, -196 + std::abs(x) * 0.1}, 32, on(1, Hold::Top));
        page.put("parrot 🐒", {0, -284}, 40, on(1, Hold::Foot));
        for (double y : {-180.0, -128.0, -76.0})
            page.put("starfish scallop sign flower", {0, y}, 30, on(1, Hold::Middle));
    }
    page.strew(inTheSky, {8, 8, 100, 60}, 2, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {292, 8, 100, 60}, 2, 38, {.hold = Hold::Middle, .layer = Far});
    page.handful(guests, {200, 362}, {170, 14}, 6, 45);
    page.handful(picnic, {200, 376}, {100, 8}, 4, 28);
    // Strewing comes after the groups because it looks for the room they leave. Twelve is a limit,
    // not a promise: it ends sooner when nothing more fits.
    page.strew(onTheBeach, {8, 300, 384, 92}, 12, 31);
    page.strew(play, {8, 300, 384, 92}, 4, 34);
}

void lagoonHuts(Page &page) {
    sky(page, 104);
    peaks(page, 106, 58, ink("moss"), 0.45);
    sea(page, 104, 336);
    land(page, {330, 340, 330, 338, 328}, Soil::Sand, true);
    // Here the sky and the far water are filled before the huts stand, so these things do not make
    // way for them; the far layer puts them behind.
    page.strew(inTheSky, {20, 18, 360, 50}, 6, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 124, 360, 14}, 5, 30, {.hold = Hold::Water, .layer = Far});
    pier(page, {200, 352}, {200, 188}, 54);
    const Point feet[] = {{82, 226}, {318, 226}, {70, 312}, {330, 312}};
    for (const Point &at : feet) {
        // Huts to the right of 200 are flipped, so that the two sides mirror each other. These
        // four are never changed, whereas the smaller one at the end of the pier may be.
        page.put("stilthut", at, 96, {.flip = at.x > 200, .hold = Hold::Water, .fixed = true});
    }
    page.put("stilthut", {200, 204}, 78, {.hold = Hold::Water});
    // Both guests stand on the pier, which is 54 wide around x = 200. The one further down is
    // nearer and therefore larger.
    page.put(guests, {192, 250}, 38);
    page.put(guests, {210, 294}, 42);
    // Must follow the huts, as strew only makes way for what stands already. Holding by the water
    // keeps these things off the sand.
    page.strew("rowboat dolphin swimring turtle fish surfboard raft lily seal", {10, 170, 380, 156}, 14, 34,
               {.hold = Hold::Water});
    page.handful(guests, {200, 368}, {160, 14}, 6, 42);
    page.handful(picnic, {200, 384}, {170, 10}, 5, 27);
    page.strew(onTheBeach, {8, 350, 384, 42}, 10, 28);
}

void coconutBar(Page &page) {
    sky(page, 118);
    sea(page, 118, 178);
    land(page, {184, 170, 180, 168, 182}, Soil::Sand, true);
    garland(page, {20, 34}, {380, 30}, 28, "lantern flag lantern flower", 8, 30);
    page.strew(inTheSky, {20, 74, 360, 20}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 142, 360, 22}, 7, 34, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {24, 262}, 146, {.fixed = true});
    page.put("palmleft", {380, 250}, 136, {.fixed = true});
    stall(page, {200, 266},
          {.roof = "green",
           .goods = "🥥 🍍 🍌 🥭 🍋 🍉",
           .keeper = "parrot crabcook octopus gull cat",
           .hanging = "lantern 🍌",
           .below = "drink barrel basket"});
    // A guest's foot is at 278, on the seat, 22 above the foot of the stool. Sorted by that, the
    // guest would be painted before the stool; depth 300.5 places it just in front of the stool's
    // 300. The gap at x = 200 leaves the middle of the counter open.
    for (double x : {120.0, 160.0, 240.0, 280.0}) {
        page.put("stool", {x, 300}, 34);
        page.put(guests, {x, 278}, 40, {.depth = 300.5});
    }
    // With feet at 244 and 240 the boards lean behind the stall, whose foot is at 266.
    page.put("surfboard", {90, 244}, 62);
    page.put("surfboard", {310, 240}, 60);
    page.put("parasol", {66, 348}, 74);
    page.put("parasol", {336, 350}, 74);
    page.handful(guests, {200, 352}, {150, 26}, 7, 42);
    page.handful(picnic, {200, 376}, {170, 12}, 6, 27);
    page.strew(onTheBeach, {8, 196, 384, 196}, 16, 29);
}

void rockPool(Page &page) { // the bay seen from the wood
    sky(page, 102);
    hills(page, 104, 40, ink("green"), 0.6);
    sea(page, 102, 210);
    // The sand climbs to 150 and 146 at the edges but only to 224 in the middle, so the water
    // opens there. The sea things below keep to x 70 to 330 for the same reason.
    land(page, {150, 190, 224, 192, 146}, Soil::Sand, true);
    // The pool follows the sand because among areas the last one lies on top. The fish put around
    // (212, 300) with a reach of 66 and 22 span 146 to 278 and 278 to 322, within the pool's
    // bounds; a moved pool has to take them along.
    pool(page, {{128, 292}, {190, 262}, {264, 268}, {300, 300}, {256, 334}, {170, 336}});
    page.strew(inTheSky, {20, 18, 360, 52}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {70, 130, 260, 60}, 9, 36, {.hold = Hold::Water, .layer = Far});
    // At this size the palms of the two sets stand near x = 8 and 136, and 266 and 394, which
    // leaves the view over the pool free between them.
    hammockAt(page, {72, 262}, 104);
    hammockAt(page, {330, 262}, 104);
    page.put("rocks", {122, 280}, 54);
    page.put("rocks", {300, 282}, 54);
    page.handful("fish starfish turtle 🦆 paperboat lily crab", {212, 300}, {66, 22}, 5, 32,
                 {.hold = Hold::Water});
    frame(page);
    page.handful(guests, {200, 362}, {170, 20}, 8, 42);
    page.put("fire", {346, 322}, 42);
    page.handful(play, {60, 326}, {50, 22}, 3, 34);
    page.strew("flowerbush bush grass 🐒 🦋 🦎 parrot flower mushroom 🥥", {8, 270, 384, 122}, 14, 31);
}

void sandPalace(Page &page) {
    sky(page, 180);
    hills(page, 184, 30, ink("green"), 0.6);
    sea(page, 180, 244);
    land(page, {250, 238, 244, 236, 248}, Soil::Sand, true);
    page.strew(inTheSky, {10, 14, 110, 100}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {280, 14, 110, 100}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {6, 202, 60, 26}, 2, 36, {.hold = Hold::Water, .layer = Far});
    page.strew(atSea, {334, 202, 60, 26}, 2, 36, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {20, 300}, 128, {.layer = Far, .fixed = true});
    page.put("palmleft", {382, 296}, 122, {.layer = Far, .fixed = true});
    {
        const Page::Group palace(page, {200, 330});
        const struct {
            double x, wide, high;
        } towers[] = {{0, 74, 222}, {-62, 56, 166}, {62, 56, 172}, {-126, 58, 122}, {126, 58, 126}};
        for (const auto &tower : towers) {
            // `w` is half the width. Both values belong to one round of the loop and the drawing
            // runs later, so the lambda copies them; references would point to values that are
            // gone.
            const double w = tower.wide / 2, h = tower.high;
            // The room leaves 10 above the roof's tip at -h - 52. In the depth minus meets minus,
            // so it grows outwards: -20 for the middle tower, -16.9 at 62 and -13.7 at 126. Outer
            // towers are thus painted over inner ones, and all five stay behind the windows and
            // pennants at -2.
            page.build({tower.x, 0}, {-w - 14, -h - 62, tower.wide + 28, h + 68},
                       [w, h](Pen &p) {
                           p.shape({{-w, 0}, {-w * 0.88, -h}, {w * 0.88, -h}, {w, 0}}, ink("straw"));
                           // One row of bricks for every 15 of height: 222 gives 14 rows, the top
                           // one at -204. Every second row is shifted by 7, as in a laid wall.
                           for (int i = 0; i < int(h / 15); ++i)
                               for (int k = -1; k <= 1; ++k)
                                   p.mark({{k * w * 0.55 - 6 + i % 2 * 7, -9.0 - i * 15},
                                           {k * w * 0.55 + 5 + i % 2 * 7, -9.0 - i * 15}},
                                          1.8, ink("straw").shade.faded(0.55));
                           // Five battlements, 0.3 w wide and 0.42 w apart, run from -0.99 w to
                           // 0.99 w. They reach 3 down into the wall, so no gap shows beneath
                           // them.
                           for (int i = -2; i <= 2; ++i)
                               p.box({i * w * 0.42 - w * 0.15, -h - 9, w * 0.3, 12}, 2, ink("straw"));
                           p.shape({{-w * 0.72, -h - 6}, {0, -h - 52}, {w * 0.72, -h - 6}}, ink("tan"));
                       },
                       {.depth = -20 - std::abs(tower.x) * -0.05});
            page.put("pennant", {tower.x + 7, -h - 46}, 34, {.depth = -2});
            page.put("archwindow porthole scallop", {tower.x, -h + 50}, 34, {.depth = -2});
            page.put("starfish scallop conch 🐚", {tower.x, -h * 0.5 + 8}, 29,
                     {.hold = Hold::Middle, .depth = -2});
        }
        page.put("archdoor", {0, 2}, 66, {.depth = -1});
        // These places lie about halfway between neighbouring towers, which keeps the guests off
        // the middle of the door.
        for (double x : {-94.0, -32.0, 32.0, 94.0})
            page.put(guests, {x, 4}, 43, {.depth = 5});
    }
    page.put("parasol", {48, 372}, 74);
    page.put("shovel", {330, 356}, 58, {.turn = 14});
    page.handful(guests, {200, 372}, {150, 14}, 5, 45);
    page.handful(play, {340, 376}, {44, 10}, 2, 36);
    page.strew(onTheBeach, {8, 306, 384, 88}, 13, 31);
}

void submarine(Page &page) {
    deep(page, 318);
    {
        const Page::Group boat(page, {204, 176});
        // The two lists share no colour, so the trim always stands out from the hull. As with the
        // palm's leaves, the references rely on Tones that outlive this layout.
        const Tones &paint = ink(page.one("yellow orange red")), &trim = ink(page.one("blue teal violet"));
        page.build({0, 0}, {-184, -132, 368, 222},
                   [&paint, &trim](Pen &p) {
                       // Periscope, tower and fins come before the hull, which hides their lower
                       // ends: the tower goes down to -52, but the hull already begins at -66.
                       p.tube({{-18, -84}, {-18, -120}, {6, -120}}, 9, ink("slate"));
                       p.box({-52, -96, 104, 44}, 14, trim);
                       p.both([&](double side) {
                           p.blob({{168, 0}, {184, side * 34}, {162, side * 38}, {150, 4}}, trim);
                       });
                       p.oval({0, 6}, 164, 72, paint);
                       // Belly and seams are larger than the boat and are cut off here. The
                       // ellipse has radii of 162 and 70, two less than the hull, so the hull's
                       // outline stays clear.
                       p.within([&] { ellipse(p.on, {-162, -64, 324, 140}); },
                                [&] {
                                    p.dot({0, 84}, 150, 42, trim.body);
                                    p.dot({-40, -50}, 84, 9, white.faded(0.4));
                                    for (double x : {-108.0, 112.0})
                                        p.mark({{x, -70}, {x + 8, 6}, {x, 80}}, 3, paint.shade);
                                });
                       // The guests are put at the same four x as these windows, so both lists
                       // must change together. With the foot at 18 and a size of 35 a guest
                       // reaches up to -17, inside the glass of radius 22.
                       for (double x : {-98.0, -32.0, 34.0, 98.0}) {
                           p.oval({x, 0}, 28, 28, ink("gold"));
                           p.oval({x, 0}, 22, 22, ink("ice"));
                       }
                   },
                   {.layer = Far, .depth = 0});
        for (double x : {-98.0, -32.0, 34.0, 98.0})
            page.put(guests, {x, 18}, 35, {.layer = Far, .depth = 1});
        for (double x : {-66.0, 0.0, 66.0})
            page.put("starfish scallop starling ringbuoy", {x, 50}, 28,
                     {.hold = Hold::Middle, .layer = Far, .depth = 1});
        page.put("porthole", {-22, -58}, 30, {.layer = Far, .depth = 1});
        page.put("porthole", {24, -58}, 30, {.layer = Far, .depth = 1});
    }
    constexpr std::string_view swimmers =
        "fish jellyfish turtle seahorse bubbles octopus 🐠 🐡 dolphin fish seal";
    // The boxes go around the boat: left and right of the tower, a strip ending at 38 before the
    // hull begins at 40, and a band from 258, below the keel at 254. The tail reaches 388, so
    // there is no strip on the right. The first Box has to be named, since the list takes its type
    // from it.
    for (const Box &water : {Box{8, 10, 130, 70}, {262, 10, 130, 70}, {8, 84, 30, 160}, {8, 258, 384, 46}})
        page.strew(swimmers, water, 6, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("chest", {292, 350}, 58);
    page.put("anchor", {96, 356}, 54);
    page.put("kelp", {24, 366}, 84);
    page.put("kelp", {380, 362}, 78);
    page.strew(
        "coralfan coralbranch coraltubes anemone clam starfish rock hermit crab scallop bottlemail conch",
        {8, 322, 384, 72}, 16, 38);
}

void veranda(Page &page) { // the bay from the porch of a hut
    sky(page, 150);
    peaks(page, 154, 46, ink("moss"), 0.5);
    sea(page, 150, 262);
    page.strew(inTheSky, {50, 60, 300, 50}, 5, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew("sailboat fisher dolphin whaleboat rowboat buoy raft", {50, 176, 300, 62}, 8, 42,
               {.hold = Hold::Water, .layer = Far});
    land(page, {262, 262, 262}, Soil::Wood);
    // Beam, thatch and rail take the page's real width instead of 400, so they also span a wider
    // page, with more straws and bars rather than broader ones. At 400 there are 20 straws and 18
    // bars. The width is copied into the drawing, which then needs no page.
    page.build({0, 270}, {-10, -280, page.width + 20, 290},
               [wide = page.width](Pen &p) {
                   p.box({-8, -272, wide + 16, 34}, 2, ink("tan"));
                   for (double x = 4; x < wide; x += 20)
                       p.oval({x, -238}, 12, 10, ink("straw"));
                   for (double share : {0.06, 0.94})
                       p.box({wide * share - 8, -242, 16, 244}, 3, ink("brown"));
                   p.box({-8, -58, wide + 16, 9}, 3, ink("brown"));
                   for (double x = 12; x < wide; x += 22)
                       p.box({x - 3, -50, 6, 46}, 2, ink("tan"));
                   p.box({-8, -8, wide + 16, 8}, 2, ink("brown"));
               },
               {.layer = Far, .depth = 100});
    const auto hung = [](double depth) { return Pose{.hold = Hold::Top, .layer = Far, .depth = depth}; };
    // The beam ends at 270 - 238 = 32, so things held by their top at 34 hang right under it.
    // Depth 101 puts them in front of the porch's 100.
    for (double x : {62.0, 116.0, 170.0, 230.0, 284.0, 338.0})
        page.put("lantern scallop flowerbox fishsign starfish lantern bell", {x, 34}, 36, hung(101));
    // The rail's top is at 270 - 58 = 212; a foot at 214 stands on it.
    for (double x : {70.0, 142.0, 214.0, 286.0, 344.0})
        page.put("parrot gull 🐈 pot towel 🐒 flowerbox", {x, 214}, 38, {.layer = Far, .depth = 101});
    page.put("hammock", {104, 292}, 120, {.hold = Hold::Middle});
    page.put(guests, {104, 282}, 42, {.hold = Hold::Middle, .depth = 291});
    tableWith(page, {286, 318}, "yellow", picnic, 4, 30);
    page.put(guests, {228, 320}, 48);
    page.put(guests, {350, 322}, 48);
    page.put("pot", {22, 322}, 54);
    page.put("surfboard", {384, 318}, 86);
    page.handful(guests, {150, 370}, {110, 14}, 4, 48);
    page.handful(play, {320, 372}, {60, 12}, 3, 38);
    page.strew("towel cushion books 🐈 conch drink 🩴 🕶️ bucket 🧺 scallop starfish", {8, 326, 384, 68}, 10,
               33);
}

void bananaBoat(Page &page) { // whoever lets go gets wet
    sky(page, 112);
    peaks(page, 116, 52, ink("moss"), 0.5);
    sea(page, 112, 372);
    land(page, {366, 374, 366, 374, 364}, Soil::Sand, true);
    page.strew(inTheSky, {12, 12, 376, 62}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew("sailboat fisher rowboat buoy whaleboat", {12, 130, 376, 20}, 7, 36,
               {.hold = Hold::Water, .layer = Far});
    {
        const Page::Group ride(page, {200, 270});
        // The seat follows the banana's upper curve: -14 in the middle, about -30 at x = -94 and
        // -54 at either 150. Riders and stickers both take their height from here, so a new shape
        // for the peel needs a new curve.
        const auto back = [](double x) { return -14 - 40 * std::pow(x / 150, 2); }; // where one sits
        page.build({0, 0}, {-196, -110, 392, 170},
                   [](Pen &p) {
                       p.tube({{154, -52}, {176, -66}, {190, -88}}, 4, ink("cream")); // the rope
                       // Foam where it cuts the water.
                       for (int i = 0; i < 11; ++i)
                           p.oval({-170.0 + i * 34, 40.0 - i % 2 * 6 - std::pow((i - 5) / 5.0, 2) * 14}, 25,
                                  12, ink("snow"));
                       // One outline serves three times: as the painted shape, as the border for
                       // the shading and as the line drawn at the end.
                       const char *peel =
                           "M-176,-66 C-150,-30 -90,-12 -10,-10 C70,-10 130,-28 160,-70 L176,-62 "
                           "C176,-4 100,42 0,42 C-110,42 -180,0 -188,-58 Z";
                       p.path(peel, ink("yellow"));
                       p.within([&] { painter::path(p.on, peel); },
                                [&] {
                                    p.mark({{-178, -40}, {-90, 14}, {0, 22}, {96, 12}, {170, -40}}, 5,
                                           ink("yellow").shade);
                                    p.dot({0, 46}, 190, 16, ink("orange").body.faded(0.35));
                                });
                       // The shading ran over the inner half of the outline, so the line is drawn
                       // once more. Clearing the path afterwards keeps the peel from being part of
                       // the next shape.
                       painter::path(p.on, peel);
                       stroke(p.on, ink("yellow").line, p.line);
                       cairo_new_path(p.on);
                       p.path("M160,-70 L158,-88 L172,-90 L177,-62 Z", ink("brown"));
                       p.path("M-190,-56 L-196,-66 L-184,-74 L-175,-66 Z", ink("brown"));
                       p.face({150, -22}, 20, Mood::Laughing);
                       // This foam comes after the peel and covers its keel at 42. Odd ones sit 5
                       // higher, and the square lifts the row by 12 at both ends; the 3.0 matters,
                       // as whole numbers would cut the fraction off.
                       for (int i = 0; i < 7; ++i)
                           p.oval({-160.0 + i * 52, 50.0 - i % 2 * 5 - std::pow((i - 3) / 3.0, 2) * 12}, 26,
                                  9, ink("snow"));
                   },
                   {.depth = 0});
        // The riders sit 12 below the seat line and behind the boat, -2 against 0, so the peel
        // hides their legs. The stickers lie 30 below the line and in front of it.
        for (double x : {-136.0, -94.0, -52.0, -10.0, 32.0, 74.0, 114.0})
            page.put(guests, {x, back(x) + 12}, 52, {.depth = -2});
        for (double x : {-112.0, -68.0, -24.0, 20.0, 64.0, 106.0})
            page.put("starfish scallop flower 🌺", {x, back(x) + 30}, 28, {.hold = Hold::Middle, .depth = 1});
        page.put("fisher", {150, -90}, 76, {.flip = true, .hold = Hold::Water});
        for (const Point at : {Point{-160, -96}, {-92, -84}, {-22, -92}, {50, -82}})
            page.put("dolphin seal surfboard 🐬", at, 48, {.hold = Hold::Middle});
        page.handful("swimring ringbuoy duckring ball", {0, 78}, {170, 8}, 6, 38, {.hold = Hold::Water});
    }
    page.strew("turtle seal fish swimring 🦆 raft bear girl boy", {8, 296, 384, 62}, 6, 40,
               {.hold = Hold::Water});
    page.handful(guests, {200, 386}, {170, 6}, 5, 42);
    page.strew(onTheBeach, {8, 376, 384, 20}, 6, 28);
}

void beachCinema(Page &page) { // a sail makes a screen, two palms hold it
    sky(page, 232);
    sea(page, 214, 262);
    land(page, {262, 254, 260, 252, 264}, Soil::Sand, true);
    page.strew(inTheSky, {100, 6, 200, 24}, 3, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("palm", {28, 306}, 250, {.layer = Far, .depth = 1, .fixed = true});
    page.put("palmleft", {372, 306}, 250, {.layer = Far, .depth = 1, .fixed = true});
    {
        const Page::Group screen(page, {200, 250});
        // Chosen once and copied, so the film stays the same however often the screen is painted.
        // Each throw also moves the page's chance on: a new one added here would change what comes
        // after it for the same seed.
        const bool moonlit = page.often();
        page.build({0, 0}, {-150, -214, 300, 222},
                   [moonlit](Pen &p) {
                       p.both([&](double side) {
                           p.tube({{side * 122, -186}, {side * 146, -200}}, 4, ink("cream"));
                           p.tube({{side * 122, -14}, {side * 146, 0}}, 4, ink("cream"));
                       });
                       p.tube({{-134, -190}, {134, -190}}, 9, ink("brown"));
                       p.blob({{-126, -188},
                               {0, -182},
                               {126, -188},
                               {121, -100},
                               {126, -8},
                               {0, -14},
                               {-126, -8},
                               {-121, -100}},
                              ink("snow"));
                       const auto film = [&] { roundBox(p.on, {-108, -170, 216, 144}, 6); };
                       p.within(film, [&] {
                           film();
                           fill(p.on, moonlit ? hex(0x26387E) : hex(0xFF9F6B),
                                moonlit ? hex(0x7C8FD8) : hex(0xFFE2A0));
                           p.dot({-58, -132}, 21, 21, moonlit ? hex(0xFFF3C0) : hex(0xFFF7D0));
                           // The film's sea goes 2 beyond the frame at the sides and 6 below. The
                           // border cuts that off, and no gap can show at the edge.
                           p.flat({{-110, -84}, {110, -84}, {110, -20}, {-110, -20}},
                                  moonlit ? hex(0x1F4E9C) : hex(0x2F9CC4));
                           // The remainder scatters the glints without using chance: i = 3 gives
                           // 159, i = 4 gives 212 % 190 = 22. Their left ends thus stay between
                           // -100 and 81, inside the frame.
                           for (int i = 0; i < 8; ++i)
                               p.mark({{-100.0 + i * 53 % 190, -76.0 + i * 7},
                                       {-82.0 + i * 53 % 190, -78.0 + i * 7}},
                                      2, white.faded(0.5));
                           p.blob({{58, -20}, {66, -74}, {88, -88}, {116, -76}, {120, -20}}, ink("moss"));
                       });
                       // Drawn outside `within`, or the border would cut away the outer half of
                       // the line.
                       film();
                       stroke(p.on, ink("ink").line, 1.6);
                       cairo_new_path(p.on);
                   },
                   {.layer = Far, .depth = 2});
        const auto shown = [](Hold hold) { return Pose{.hold = hold, .layer = Far, .depth = 3}; };
        // The film's figures are things of their own, so each can differ in a puzzle. Nothing cuts
        // them off at the frame, so place and size must keep them inside it: the one at x = 88
        // with size 40 ends at 108, exactly the edge.
        page.put("ship", {-4, -56}, 74, shown(Hold::Water));
        page.put("octopus whale dolphin", {-66, -44}, 48, shown(Hold::Water));
        page.put("rowboat paperboat raft", {42, -38}, 36, shown(Hold::Water));
        page.put("pirate parrot palm", {88, -78}, 40, shown(Hold::Foot));
        page.put("flyinggull cloud 🦜", {12, -148}, 32, shown(Hold::Middle));
        page.put("cloud flyinggull", {66, -138}, 32, shown(Hold::Middle));
        // The glow sits in the middle of the film, halfway between -170 and -26, and is much
        // stronger at night.
        page.glow({0, -98}, 190, hex(0xFFF2C0).faded(page.night() ? 0.42 : 0.12));
    }
    garland(page, {60, 30}, {340, 30}, 16, "lantern", 6, 24);
    for (const Point at : {Point{24, 236}, {376, 236}})
        page.put("parrot 🐒 gull 🥥", at, 36, {.layer = Far, .depth = 4});
    {
        const Page::Group beach(page, {200, 330});
        for (double x : {-150.0, 150.0}) {
            page.put("lounger", {x, -22}, 62, {.flip = x > 0});
            // The guest's foot lies above the lounger's, which would sort it behind; -21 against
            // -22 brings it just in front. The guests on the towels below do the same with 31
            // against 30.
            page.put(guests, {x, -30}, 40, {.depth = -21});
        }
        for (double x : {-96.0, -56.0, 56.0, 96.0})
            page.put(guests, {x, -30 + std::abs(x) * 0.05}, 43);
        // The projector stands on a crate.
        page.build({0, 10}, {-34, -70, 68, 74},
                   [](Pen &p) {
                       p.box({-24, -28, 48, 28}, 3, ink("tan"));
                       p.mark({{-22, -14}, {22, -14}}, 1.6, ink("tan").shade);
                       for (const Point reel : {Point{-8, -66}, {24, -50}}) {
                           p.oval(reel, 14, 14, ink("gold"));
                           // 1.257 is a fifth of a full turn in radians, so the five holes go
                           // evenly around the reel.
                           for (int i = 0; i < 5; ++i)
                               p.dot({reel.x + 8 * std::cos(i * 1.257), reel.y + 8 * std::sin(i * 1.257)},
                                     2.6, 2.6, ink("gold").line);
                       }
                       p.box({-22, -54, 44, 26}, 6, ink("red"));
                       p.oval({0, -41}, 9, 9, ink("gold"));
                       p.oval({0, -41}, 5, 5, ink("ice"));
                   },
                   {.depth = 10});
        page.put("crabhat cat penguin", {40, 14}, 44);
        page.put("cart", {-164, 46}, 68);
        page.put("towel", {-96, 30}, 52);
        page.put("towel", {110, 30}, 52);
        page.put(guests, {-96, 24}, 42, {.depth = 31});
        page.put(guests, {110, 24}, 42, {.depth = 31});
        page.handful(guests, {10, 50}, {130, 8}, 5, 46);
        page.handful("🍿 drink 🍉 icecream 🥥", {30, 62}, {130, 4}, 5, 30);
    }
    page.strew(onTheBeach, {8, 282, 384, 112}, 9, 30);
}

} // namespace

// The layouts are hidden in the unnamed namespace, so a new one reaches the book only by being
// listed here. The span below merely points at this array, which must therefore remain static.
static constexpr Layout all[] = {hammocks,  lagoonHuts, coconutBar, rockPool,   sandPalace,
                                 submarine, veranda,    bananaBoat, beachCinema};
const std::span<const Layout> palmBay = all;

} // namespace painter::book
