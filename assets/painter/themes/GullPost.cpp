// The gull brings the mail, everywhere.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// Composes six pages about gulls carrying post. Each function paints its backdrop first, sky and
// ground or a room, then sets the large things at chosen spots, and scatters small things where
// they find room. Positions are page units with y growing downward, and the things of a page are
// stacked by layer and depth, so where something stands and what it covers are two separate
// choices. The word lists shared here are handed over as strings of alternatives, and the table at
// the end gathers the six functions for use elsewhere.
constexpr std::string_view postmen = "gullmail gull gullmail flyinggull";
constexpr std::string_view mail = "letter parcel 💌 📦 letter parcel 🎁 ✉️";
constexpr std::string_view townsfolk = "girl boy cat turtle crabhat snail bear sailorboy penguin";

void office(Page &page) { // on the quay
    sky(page, 120);
    hills(page, 122, 40, ink("green"));
    sea(page, 120, 176);
    // The stone edge wavers between 168 and 176, and the sea is painted down to 176, so water
    // still meets the quay where the edge dips lowest.
    land(page, {170, 176, 168, 176, 170}, Soil::Stone);
    garland(page, {-8, 18}, {408, 14}, 26, "flag letter flag", 9, 31);
    page.strew("flyinggull cloud flyinggull balloon", {20, 66, 360, 34}, 6, 38,
               {.hold = Hold::Middle, .layer = Far});
    page.strew("mailboat sailboat fisher buoy mailboat", {14, 146, 372, 18}, 7, 36,
               {.hold = Hold::Water, .layer = Far});
    page.put("postoffice", {200, 252}, 138, {.fixed = true});
    page.put("lamp", {106, 246}, 74);
    page.put("lamp", {294, 246}, 74);
    page.put("house", {42, 240}, 78);
    page.put("house", {360, 240}, 78);
    page.put("postbox", {130, 272}, 46);
    page.put("🚲", {276, 276}, 44);
    page.handful(mail, {90, 312}, {58, 24}, 6, 32);
    page.put("barrow", {160, 318}, 52);
    page.handful("gullmail gull gullmail", {260, 320}, {70, 20}, 4, 52);
    page.handful(townsfolk, {200, 368}, {180, 18}, 7, 42);
    page.strew(mail, {10, 290, 380, 100}, 6, 30);
    page.strew("pot flowerbush barrel bench crate 🐦 basket", {8, 250, 384, 142}, 10, 32);
}

void archipelago(Page &page) { // seen from the air
    sky(page, 70);
    sea(page, 70, 402);
    // An islet is 108 wide, 54 to each side of its centre. In the first row the centres 76, 208
    // and 334 therefore leave straits of 24 and 18 units; move one and the narrow strait closes
    // first.
    const Point islets[] = {{76, 150},  {208, 130}, {334, 156}, {66, 260},
                            {200, 240}, {338, 268}, {120, 360}, {284, 364}};
    constexpr std::string_view homes = "house hut windmill lighthouse castle school scallophouse";
    for (const Point &at : islets) {
        patch(page,
              {{at.x - 54, at.y},
               {at.x - 28, at.y - 16},
               {at.x + 28, at.y - 16},
               {at.x + 54, at.y},
               {at.x + 28, at.y + 18},
               {at.x - 28, at.y + 18}},
              Soil::Grass);
        // The four feet on an islet are offsets that keep within its outline. At 40 left of the
        // centre the lower edge is about 9.7 down, and the tree stands at 7; widen an offset and
        // things stand in the water.
        page.put(homes, {at.x - 8, at.y + 2}, 62);
        page.put("postbox", {at.x + 32, at.y + 8}, 33);
        page.put("tree palm bush flowerbush", {at.x - 40, at.y + 7}, 34);
        page.put(townsfolk, {at.x + 12, at.y + 14}, 28);
    }
    page.strew("cloud flyinggull cloud balloon", {16, 20, 368, 40}, 6, 40,
               {.hold = Hold::Middle, .layer = Front});
    page.put("gullmail", {206, 300}, 60, {.hold = Hold::Middle, .layer = Front});
    // The area from y 100 to 350 lies across the islets, so these flyers need the Front layer to
    // pass over houses and trees.
    page.strew("flyinggull letter", {20, 100, 360, 250}, 8, 36, {.hold = Hold::Middle, .layer = Front});
    page.strew("mailboat sailboat dolphin buoy rowboat whale", {10, 110, 380, 280}, 14, 34,
               {.hold = Hold::Water});
}

void sortingRoom(Page &page) {
    room(page, 196, ink(page.one("sky cream mint")), ink("brown"), Wall::Planks);
    garland(page, {-8, 8}, {408, 8}, 14, "flag letter", 9, 28);
    outlook(page, {158, 56, 84, 74}, "mailboat sailboat lighthouse");
    // Shelf rows come at y 84, 130 and 176. The left ones run from x 14 to 136 and the right ones
    // from 264 to 386, mirrored about x 200, which leaves the middle to the window at 158 to 242.
    for (int row = 0; row < 3; ++row) {
        shelf(page, {14, 84.0 + row * 46}, 122, mail, 4, 29);
        // The middle row on the right breaks the pattern with things that are not mail.
        shelf(page, {264, 84.0 + row * 46}, 122, row == 1 ? "🌍 bell vase books 🏆" : mail, 4, 29);
    }
    page.put("clock", {200, 160}, 36, {.hold = Hold::Middle, .layer = Far});
    tableWith(page, {104, 264}, "blue", mail, 5, 28);
    tableWith(page, {296, 264}, "red", mail, 5, 28);
    // Depth 240 is less than the 264 where the tables stand, so the gulls are behind the tables
    // and look over them.
    page.put("gull", {60, 232}, 50, {.depth = 240});
    page.put("gull", {144, 232}, 50, {.depth = 240});
    page.put("gullmail", {296, 232}, 52, {.depth = 240});
    page.handful("gullmail gull turtlebag gullmail", {200, 320}, {150, 30}, 6, 54);
    page.put("barrow", {60, 364}, 60);
    page.put("basket", {340, 366}, 46);
    page.strew(mail, {10, 270, 380, 122}, 14, 32);
    page.strew("stool 🪴 lamp bell telescope cat map", {10, 270, 380, 122}, 6, 34);
}

void round(Page &page) { // from door to door
    sky(page, 108);
    hills(page, 110, 44, ink("moss"));
    land(page, {106, 114, 104, 112, 106}, Soil::Grass);
    // Four points along the upper edge from left to right, then four back along the lower edge, so
    // the outline closes without crossing itself. The ends lie at -20 and 420, past the sides of
    // the page, and the road seems to go on.
    patch(page,
          {{-20, 236}, {100, 214}, {260, 226}, {420, 206}, {420, 250}, {270, 268}, {110, 258}, {-20, 284}},
          Soil::Stone);
    patch(page,
          {{-20, 352}, {120, 330}, {280, 344}, {420, 324}, {420, 372}, {270, 388}, {110, 374}, {-20, 402}},
          Soil::Stone);
    page.strew("flyinggull cloud balloon flyinggull", {20, 20, 360, 58}, 8, 38,
               {.hold = Hold::Middle, .layer = Far});
    for (int i = 0; i < 4; ++i) {
        // Houses stand at x 50, 150, 250 and 350, each with its postbox 42 to the right.
        page.put("house", {50.0 + i * 100, 206}, 78);
        page.put("postbox", {92.0 + i * 100, 216}, 38);
    }
    for (int i = 0; i < 3; ++i) {
        // The nearer row stands at 76, 200 and 324 with a hut in the middle. Fence and postbox
        // keep the same distance from each house, 40 to the left and 50 to the right.
        page.put(i == 1 ? "hut" : "house", {76.0 + i * 124, 328}, 82, {.fixed = true});
        page.put("postbox", {126.0 + i * 124, 334}, 40);
        page.put("fence", {36.0 + i * 124, 336}, 40);
    }
    page.put("gullmail", {140, 252}, 54);
    page.put("gullmail", {310, 362}, 56);
    page.put("🚲", {180, 254}, 42);
    page.put("gull", {58, 376}, 54);
    page.handful(townsfolk, {280, 246}, {100, 12}, 4, 40);
    page.handful(townsfolk, {190, 372}, {90, 10}, 4, 42);
    page.strew(mail, {8, 216, 384, 176}, 8, 28);
    page.strew(meadow, {8, 130, 384, 262}, 16, 30);
}

void sorting(Page &page) { // where each letter finds its hole
    room(page, 292, ink(page.one("peach sky mint")), ink("tan"), Wall::Planks);
    {
        // Inside these braces positions count from (200, 262), the foot of the rack. The group
        // ends with the block, so the clocks and the ladder after it are again placed in page
        // units.
        const Page::Group rack(page, {200, 262});
        constexpr int across = 6, down = 4;
        constexpr double wide = 58, high = 54;
        page.build({0, 0}, {-186, -244, 372, 262},
                   [](Pen &p) {
                       p.box({-182, -232, 364, 246}, 5, ink("brown"));
                       const std::string_view papers[] = {"cream", "sky", "mint", "pink", "yellow", "lilac"};
                       for (int row = 0; row < down; ++row)
                           for (int i = 0; i < across; ++i) {
                               // Holes repeat every 58 units both ways: 54 of hole and 4 of wood.
                               // The last column begins at -174 + 5 * 58 = 116 and ends at 170,
                               // inside the case, which ends at 182.
                               const Box hole{-174 + i * wide, -224 + row * (high + 4), wide - 4, high};
                               // Each row starts two colours further on, so a hole differs from
                               // its neighbours beside, above and below. Row 1 begins with mint,
                               // row 2 with yellow, and row 3 is back at cream.
                               const Tones &back = ink(papers[(i + row * 2) % 6]);
                               roundBox(p.on, hole, 3);
                               fill(p.on, mix(back.body, hex(0x4A2B23), 0.45),
                                    mix(back.light, back.body, 0.5));
                               stroke(p.on, ink("brown").line, 1.2);
                               // Cairo adds to the current path until it is cleared. Without this
                               // the next hole could be filled and outlined together with the ones
                               // before.
                               cairo_new_path(p.on);
                           }
                       p.box({-188, -244, 376, 14}, 4, ink("tan"));
                   },
                   {.layer = Far, .depth = 0});
        // The same grid again, now for the contents: -147 is the middle of the first hole, and
        // -172 is 2 above its floor at -170. Depth 1 puts them over the rack at depth 0. Change
        // the grid above and these offsets must follow.
        for (int row = 0; row < down; ++row)
            for (int i = 0; i < across; ++i)
                page.put(page.often(0.2) ? "🐈 snail hermit bottleship clock lantern"
                                         : "letter parcel 💌 📦 🎁 ✉️ map bottlemail books 📮",
                         {-147 + i * wide, -172 + row * (high + 4)}, page.between(33, 39),
                         {.layer = Far, .depth = 1});
    }
    // The rack's top is at 262 - 244 = 18, so these hang from y 2 at size 17 to fit the strip
    // above it.
    for (double x : {70.0, 200.0, 330.0})
        page.put("clock bell lantern flag", {x, 2}, 17, {.hold = Hold::Top, .layer = Far});
    page.put("ladder", {316, 312}, 108, {.turn = 7});
    // Perched high up, yet given a depth just past the ladder's foot at 312, so that it is drawn
    // over the ladder.
    page.put("gull", {312, 256}, 46, {.depth = 313});
    page.build({150, 356}, {-140, -46, 270, 52}, [](Pen &p) {
        p.box({-128, -38, 250, 40}, 3, ink("tan"));
        for (int i = 1; i < 10; ++i)
            p.mark({{-128.0 + i * 25, -34}, {-128.0 + i * 25, -2}}, 1.3, ink("tan").shade);
        p.box({-134, -44, 262, 10}, 3, ink("brown"));
    });
    // The counter stands at 356. Depth 355 puts the gulls just behind it, and the 356.5 of the
    // letters below puts those just before it, with their feet at 315 on the counter's top board.
    for (double x : {46.0, 104.0, 162.0, 220.0})
        page.put(postmen, {x, 328}, 58, {.depth = 355});
    for (double x : {36.0, 78.0, 132.0, 190.0, 250.0})
        page.put("letter parcel bell 💌 ✉️ 📦", {x, 315}, 28, {.depth = 356.5});
    page.put("barrow", {328, 360}, 70);
    // Depth 360.5 follows the barrow's foot at 360, so the parcel lies on the load and not behind
    // it.
    page.put("parcel", {324, 338}, 34, {.depth = 360.5});
    page.put("postbox", {382, 350}, 56);
    for (double x : {28.0, 80.0, 132.0, 186.0, 240.0, 294.0, 352.0})
        page.put(x < 150 ? townsfolk : "parcel basket 🐈 📦 crate crabhat snail boy girl 🧺", {x, 385}, 41);
}

void paperPlane(Page &page) { // the air mail, folded out of one large letter
    sky(page, 290);
    sea(page, 290, 402);
    clouds(page, 4, 40, 250);
    const Tones &stripe = ink(page.one("red blue green violet"));
    {
        const Page::Group plane(page, {200, 190});
        // Depth alone stacks the plane: pennant -1, far wing 0, luggage 0.2, crew 0.5, near wing
        // 1, letters 2. The calls below need not come in that order.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        page.build(
            {0, 0}, {-196, -130, 392, 130},
            [](Pen &p) { p.shape({{-156, -112}, {186, -36}, {-100, -4}}, ink("ice")); }, on(0));
        // The crew sits in the fold, before the far wing and behind the near one.
        const auto fold = [](double x) { return -4 - (x + 100) * 0.112; };
        // The fold climbs from (-100, -4) to (186, -36), about 0.112 per unit. At x 4 it lies at
        // -15.6 and the foot at -8.6, so 7 units of each sitter vanish behind the near wing. Sizes
        // shrink from 49 to about 41 towards the nose.
        for (double x : {-76.0, -36.0, 4.0, 44.0, 82.0})
            page.put("gullmail gull captain girl boy cat", {x, fold(x) + 7}, 49 - (x + 76) * 0.05, on(0.5));
        page.put("telescope", {122, fold(122) + 5}, 34, on(0.5));
        page.build(
            {0, 0}, {-196, -60, 392, 150},
            [&stripe](Pen &p) {
                p.shape({{-100, -4}, {186, -36}, {-84, 80}}, ink("stone"));
                p.shape({{-192, 52}, {186, -36}, {-100, -4}}, ink("snow"));
                // Walks the wing's outer edge: share 0 is the tail at (-192, 52), share 1 the nose
                // at (186, -36).
                const auto edge = [](double share) { return Point{-192 + 378 * share, 52 - 88 * share}; };
                for (int i = 0; i < 20; ++i) { // an envelope's
                    // A stripe takes 0.6 of its twentieth of the edge and leaves the rest as
                    // paper. Its height falls from 9 at the tail to 1.4 near the nose, in keeping
                    // with the narrowing wing.
                    const Point from = edge(i / 20.0), to = edge((i + 0.6) / 20);
                    const double high = 8 * (1 - i / 20.0) + 1;
                    p.flat({from, to, {to.x + high * 0.8, to.y - high}, {from.x + high * 0.8, from.y - high}},
                           i % 2 ? stripe.body : ink("sky").body);
                }
            },
            on(1));
        // The row rises 0.17 per unit, from y 22 to 1.6, to stay above the wing's slanting edge.
        for (double x : {-112.0, -72.0, -32.0, 8.0})
            page.put("letter parcel 💌 📦 🎁 ✉️", {x, 22 - (x + 112) * 0.17}, 33, on(2));
        page.put("starling ringbuoy scallop", {-62, 50}, 32, on(2, Hold::Middle));
        page.put("pennant", {-128, -98}, 44, on(-1));
        page.put("suitcase parcel", {-116, -62}, 34, on(0.2));
        // Some letters go their own way.
        for (const Point at : {Point{-120, 108}, {-66, 120}, {-10, 104}, {44, 124}, {98, 102}, {150, 120}})
            page.put("letter 💌 ✉️ letter parcel", at, 31,
                     {.turn = page.between(-24, 24), .hold = Hold::Middle, .layer = Far});
    }
    for (const Box &air : {Box{8, 8, 384, 60}, {8, 76, 60, 60}, {300, 190, 92, 40}})
        page.strew("flyinggull balloon airballoon cloud kite flyinggull", air, 6, 42,
                   {.hold = Hold::Middle, .layer = Far});
    // Islands wait below.
    const struct {
        Point at;
        // Half the width of the grass; the sand reaches 10 further on each side.
        double half;
    } isles[] = {{{72, 344}, 62}, {{200, 366}, 66}, {{330, 342}, 62}};
    for (const auto &[at, half] : isles) {
        patch(page,
              {{at.x - half - 10, at.y}, {at.x, at.y - 20}, {at.x + half + 10, at.y}, {at.x, at.y + 22}},
              Soil::Sand);
        // Grass goes over the sand and is 5 units less above and below, which leaves a beach all
        // round.
        patch(page, {{at.x - half, at.y}, {at.x, at.y - 15}, {at.x + half, at.y}, {at.x, at.y + 17}},
              Soil::Grass);
        // Offsets are shares of the island's half width, so they move along if an island is
        // resized.
        page.put("postbox", {at.x - half * 0.62, at.y + 6}, 38);
        page.put("hut house lighthouse", {at.x + half * 0.5, at.y + 2}, 50);
        page.put(townsfolk, {at.x - half * 0.1, at.y + 10}, 42);
    }
    page.strew("mailboat sailboat fisher buoy dolphin rowboat paperboat", {8, 304, 384, 90}, 10, 35,
               {.hold = Hold::Water});
}

} // namespace

// The span below does not own its elements; the array's static lifetime keeps it valid.
static constexpr Layout all[] = {office, archipelago, sortingRoom, round, sorting, paperPlane};
const std::span<const Layout> gullPost = all;

} // namespace painter::book
