// Tea time on the candy island.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// The gummybear holds three of the ten places, which gives this island its own crowd.
constexpr std::string_view eaters = "gummybear girl boy cat gummybear bear turtle penguin gummybear snail";
constexpr std::string_view cakes = "🍰 🧁 🍩 🍪 cupcake 🍮 🥧 🍬 🍫 🎂";
// Six entries also stand in cakes, so the two lists overlap and a shelf of one can show the same
// treat as a shelf of the other.
constexpr std::string_view sweets = "lollipop candycane cupcake 🍬 🍭 🍫 icecream 🍩 🍪 🧁";
constexpr std::string_view trees = "lollipop candycane icecream";

void teaTable(Page &page) {
    sky(page, 134);
    hills(page, 136, 56, ink("pink"), 0.25);
    land(page, {130, 140, 128, 138, 130}, Soil::Candy);
    page.strew("cloud balloon cloud kite airballoon", {20, 18, 360, 66}, 7, 42,
               {.hold = Hold::Middle, .layer = Far});
    // The trees stand in an arc, lower towards the edges, with a gap between x 142 and 262 for the
    // house at 202.
    for (const Point &at : {Point{26, 214}, {84, 196}, {142, 186}, {262, 186}, {320, 196}, {376, 214}})
        page.put(trees, at, 74);
    page.put("gingerhouse", {202, 208}, 92, {.fixed = true});
    for (int i = 0; i < 5; ++i)
        page.put(eaters, {72.0 + i * 64, 258}, 54);
    // The table is drawn around its own foot at y 316. Legs come first, then the cloth, then the
    // scallops along its hem, and the oval top last so that it covers the cloth's upper edge.
    page.build({200, 316}, {-166, -52, 332, 72}, [](Pen &p) {
        p.both([&](double side) { p.box({side * 140 - 5, -16, 10, 32}, 2, ink("tan")); });
        p.box({-160, -44, 320, 40}, 10, ink("snow"));
        // Thirteen scallops run from -146 to about 147. The odd number makes both ends pink.
        for (int i = 0; i < 13; ++i)
            p.oval({-146.0 + i * 24.4, -5}, 13, 9, ink(i % 2 ? "mint" : "pink"));
        p.oval({0, -43}, 158, 11, ink("snow"));
    });
    // The dishes have y 280 and 272, above the table's 316, so their depth is set by hand to bring
    // them in front of it. The larger teapot and cake take 316.05, between the table and the row
    // at 316.1.
    page.row("teacup 🍰 🧁 cupcake 🍩 🍪 🍮 teapot", {64, 280}, {336, 280}, 8, 31, {.depth = 316.1});
    page.put("teapot", {160, 272}, 42, {.depth = 316.05});
    page.put("cake", {236, 272}, 48, {.depth = 316.05});
    page.handful(eaters, {200, 366}, {160, 14}, 6, 48);
    page.strew(sweets, {8, 200, 384, 192}, 18, 33);
}

void sweetVillage(Page &page) {
    sky(page, 126);
    hills(page, 128, 50, ink("mint"), 0.3);
    land(page, {122, 130, 120, 128, 122}, Soil::Candy);
    // The points climb the left bank and come back down the right, and that order must be kept or
    // the outline crosses itself. The river narrows from 86 wide at the bottom to 18 at y 168,
    // which makes it seem to run into the distance.
    pool(page,
         {{176, 420},
          {160, 350},
          {230, 300},
          {170, 256},
          {214, 206},
          {196, 168},
          {214, 168},
          {250, 208},
          {214, 256},
          {280, 302},
          {226, 352},
          {262, 420}},
         Brew::Chocolate);
    page.strew("cloud balloon cloud kite airballoon", {20, 18, 360, 66}, 7, 40,
               {.hold = Hold::Middle, .layer = Far});
    page.put("gingerhouse", {82, 210}, 84, {.fixed = true});
    page.put("gingerhouse", {318, 206}, 80);
    page.put("gingerhouse", {56, 306}, 86, {.fixed = true});
    page.put("cakecastle", {346, 308}, 96, {.fixed = true});
    for (const Point &at : {Point{24, 196}, {142, 190}, {262, 190}, {378, 200}, {136, 300}, {268, 268}})
        page.put(trees, at, 62);
    // At y 330 straight lines between the bank points give a river from about x 188 to 250, so a
    // group around 214 sits in the chocolate. Shifting the bends means shifting this too.
    page.handful("rowboat paperboat duckring 🦆", {214, 330}, {26, 40}, 2, 36, {.hold = Hold::Water});
    page.handful(eaters, {90, 352}, {74, 30}, 4, 44);
    page.handful(eaters, {320, 354}, {66, 26}, 4, 44);
    page.handful(eaters, {200, 238}, {150, 14}, 4, 38);
    page.strew(cakes, {10, 200, 380, 190}, 10, 28);
    page.strew(sweets, {8, 190, 384, 202}, 24, 30);
}

void cakeCastle(Page &page) {
    sky(page, 140);
    hills(page, 142, 60, ink("lilac"), 0.3);
    land(page, {138, 146, 136, 144, 138}, Soil::Candy);
    // The garlands mirror each other and leave x 150 to 250 open above the castle.
    garland(page, {-8, 22}, {150, 60}, 18, "flag 🍬 balloon", 4, 30);
    garland(page, {250, 60}, {408, 22}, 18, "flag 🍬 balloon", 4, 30);
    page.put("cakecastle", {200, 236}, 200, {.fixed = true});
    page.strew("cloud balloon kite cloud", {16, 80, 368, 40}, 5, 36, {.hold = Hold::Middle, .layer = Far});
    // The upper bank runs left to right and the lower one back again. Both ends lie beyond the
    // page, at -20 and 420, so the stream shows no end.
    pool(page,
         {{-20, 300},
          {90, 274},
          {200, 284},
          {310, 274},
          {420, 300},
          {420, 336},
          {300, 322},
          {200, 330},
          {100, 322},
          {-20, 336}},
         Brew::Milk);
    for (const Point &at : {Point{28, 236}, {74, 222}, {326, 222}, {374, 236}})
        page.put(trees, at, 78);
    // The box reaches from y 286 to 322, close to the stream's own 284 to 330 in the middle of the
    // page.
    page.strew("duckring rowboat 🍩 paperboat swimring 🦆", {10, 286, 380, 36}, 8, 36, {.hold = Hold::Water});
    page.handful(eaters, {200, 256}, {170, 10}, 5, 44);
    page.handful(eaters, {200, 366}, {170, 16}, 8, 50);
    page.put("cart", {52, 372}, 70);
    page.strew(cakes, {10, 330, 380, 62}, 6, 29);
    page.strew(sweets, {8, 226, 384, 166}, 12, 32);
}

void sweetShop(Page &page) {
    room(page, 214, ink(page.one("pink mint sky lilac")), ink(page.one("cream peach")), Wall::Paper, true);
    garland(page, {-8, 6}, {408, 6}, 14, "flag 🍬 lollipop", 9, 29);
    for (int row = 0; row < 3; ++row) {
        // The middle row swaps the two lists, so cakes and sweets alternate both down a wall and
        // across the room. The left shelves end at x 144 and the right ones begin at 256, which
        // leaves the wall between them for the window and clock.
        shelf(page, {14, 92.0 + row * 50}, 130, row == 1 ? sweets : cakes, 4, 32);
        shelf(page, {256, 92.0 + row * 50}, 130, row == 1 ? cakes : sweets, 4, 32);
    }
    outlook(page, {166, 62, 68, 72}, "sailboat castle lighthouse");
    page.put("clock", {200, 172}, 32, {.hold = Hold::Middle, .layer = Far});
    // Fields not named here keep their defaults; this stall sets nothing for .below.
    stall(page, {200, 296},
          {.roof = page.one("red violet teal"),
           .goods = cakes,
           .keeper = "gummybear bear cat",
           .hanging = "candycane 🍬"});
    tableWith(page, {66, 300}, "pink", "teacup 🍰 🧁 teapot", 3, 31);
    tableWith(page, {334, 300}, "mint", "teacup 🍩 🍮 teapot", 3, 31);
    // Guests sit 30 to either side of their table's middle, 66 or 334. Depth 290 brings them
    // forward from their own y of 264 but still behind the tables at 300.
    page.put(eaters, {36, 264}, 48, {.depth = 290});
    page.put(eaters, {96, 264}, 48, {.depth = 290});
    page.put(eaters, {304, 264}, 48, {.depth = 290});
    page.put(eaters, {364, 264}, 48, {.depth = 290});
    page.handful(eaters, {200, 352}, {160, 24}, 8, 50);
    page.strew("stool parcel basket balloons cupcake", {10, 320, 380, 72}, 5, 36);
    page.strew(sweets, {10, 300, 380, 92}, 8, 30);
}

void sugarTrain(Page &page) {
    sky(page, 128);
    hills(page, 130, 56, ink("pink"), 0.3);
    land(page, {124, 132, 122, 130, 124}, Soil::Candy);
    page.strew("cloud balloon cloud airballoon kite", {20, 18, 360, 64}, 7, 40,
               {.hold = Hold::Middle, .layer = Far});
    // Even places get a house of 74, odd ones a smaller tree of 66, so the row starts with a house
    // at x 34 and ends with a tree at 369.
    for (int i = 0; i < 6; ++i)
        page.put(i % 2 ? trees : "gingerhouse", {34.0 + i * 67, 200}, i % 2 ? 66 : 74);
    // This strip of wood is the track. It runs off the page on both sides, and the wheels at y 280
    // fall within its 268 to 286.
    patch(page, {{-20, 268}, {420, 268}, {420, 286}, {-20, 286}}, Soil::Wood);
    // The train: an engine and its open cars.
    page.put("🚂", {52, 280}, 70, {.fixed = true});
    for (int i = 0; i < 4; ++i) {
        // The cars stand at 130, 204, 278 and 352. Each is 64 wide, which leaves a gap of 10
        // between them.
        const double x = 130.0 + i * 74;
        // Passengers stand level with the car's rim, 280 - 28 = 252, and depth 279 puts them just
        // behind the car at 280. Odd cars carry sweets in the second place, even cars another
        // eater.
        page.put(eaters, {x - 14, 252}, 42, {.depth = 279});
        page.put(i % 2 ? sweets : eaters, {x + 16, 252}, 38, {.depth = 279});
        // The colour is chosen before the painter is made, so the painter gives the same car each
        // time it runs.
        const Tones &colour = ink(page.one("red yellow sky green violet"));
        // The wheels reach 2 below the origin, and the box given to build ends at 4, so they fit
        // inside it.
        page.build({x, 280}, {-36, -36, 72, 40}, [&colour](Pen &p) {
            p.box({-32, -28, 64, 21}, 4, colour);
            p.mark({{-28, -18}, {28, -18}}, 4, white.faded(0.85));
            p.both([&](double side) { p.oval({side * 18, -6}, 8, 8, ink("brown")); });
        });
    }
    page.put("booth", {62, 348}, 72);
    page.put("cart", {334, 352}, 74);
    page.handful(eaters, {200, 340}, {110, 30}, 8, 48);
    page.strew(cakes, {10, 300, 380, 92}, 6, 29);
    page.strew(sweets, {8, 296, 384, 96}, 10, 32);
}

void cocoaCup(Page &page) { // large enough to bathe in
    sky(page, 230);
    hills(page, 240, 70, ink(page.one("pink mint lilac")), 0.3);
    land(page, {238, 230, 240, 230, 238}, Soil::Candy);
    page.strew("cloud balloon kite airballoon cloud", {14, 14, 372, 90}, 8, 40,
               {.hold = Hold::Middle, .layer = Far});
    for (double x : {24.0, 376.0})
        page.put(trees, {x, 264}, 84);
    {
        // Positions inside these braces are measured from {200, 326}, the foot of the cup. Depth
        // then builds it up: 0 for the saucer, handle and cocoa, 1 for the bathers, 2 for their
        // toys, 3 for the front wall and 4 for what hangs on that wall. A new piece needs a depth
        // that fits this order.
        const Page::Group cup(page, {200, 326});
        const Tones &china = ink(page.one("sky mint yellow snow")), &edge = ink(page.one("red violet teal"));
        page.build({0, 0}, {-170, -226, 350, 240},
                   [&china, &edge](Pen &p) {
                       // Each pair of ovals leaves a coloured border: the edge colour shows around
                       // the smaller china of the saucer, and around the cocoa at the rim.
                       p.oval({0, -6}, 164, 17, edge);
                       p.oval({0, -10}, 150, 13, china);
                       p.tube({{118, -146}, {166, -150}, {160, -84}, {96, -62}}, 18, china);
                       p.oval({0, -184}, 142, 36, edge);
                       p.oval({0, -181}, 131, 29, ink("brown"));
                       p.dot({-46, -190}, 50, 8, ink("tan").light.faded(0.5));
                   },
                   {.layer = Far, .depth = 0});
        // The square lifts the outer bathers to follow the curve of the rim: y is about -154 at x
        // -4 and about -173 at x -92.
        for (double x : {-92.0, -48.0, -4.0, 42.0, 88.0})
            page.put(eaters, {x, -154 + x * x * -0.0022}, 50, {.layer = Far, .depth = 1});
        for (double x : {-70.0, 24.0, 70.0})
            page.put("duckring swimring 🍩 ball", {x, -146 + x * x * -0.002}, 28, {.layer = Far, .depth = 2});
        page.build({0, 0}, {-150, -190, 300, 190},
                   [&china, &edge](Pen &p) {
                       // One outline serves twice, to paint the wall and then to clip what lies on
                       // it, so the two cannot drift apart. Its top edge dips to -146 in the
                       // middle.
                       const char *wall =
                           "M-142,-182 C-130,-134 130,-134 142,-182 C138,-92 112,-22 70,-10 L-70,-10 "
                           "C-112,-22 -138,-92 -142,-182 Z";
                       p.path(wall, china);
                       p.within([&] { painter::path(p.on, wall); },
                                [&] {
                                    // The band follows the rim and would spill over the edge of
                                    // the cup; within cuts it off at the wall's outline.
                                    p.mark({{-142, -176}, {0, -136}, {142, -176}}, 9, edge.body);
                                    p.dot({-92, -96}, 9, 40, white.faded(0.5));
                                });
                   },
                   {.layer = Far, .depth = 3});
        // Everything fixed to the wall shares this pose and differs only in how it is held. The
        // ladder spells out its own because it also needs a turn and a fixed choice.
        const auto on = [](Hold hold) { return Pose{.hold = hold, .layer = Far, .depth = 4}; };
        page.put("archdoor", {0, -10}, 58, on(Hold::Foot));
        for (double x : {-62.0, 62.0})
            page.put("casement archwindow porthole", {x, -74}, 38, on(Hold::Middle));
        for (double x : {-34.0, 34.0})
            page.put("starling 🍬 🍪 lollipop", {x, -100}, 28, on(Hold::Middle));
        for (double x : {-100.0, 100.0})
            page.put("starfish starling 🍩 flower", {x, -116}, 27, on(Hold::Middle));
        page.put("ladder", {-138, 0}, 156, {.turn = 8, .layer = Far, .depth = 4, .fixed = true});
    }
    page.handful(eaters, {200, 370}, {180, 14}, 8, 47);
    // The wide strip along the bottom gets sweets, since 384 is over 100; the two side strips, 46
    // and 40 wide, get cakes.
    for (const Box &free : {Box{8, 338, 384, 56}, {8, 262, 46, 74}, {352, 262, 40, 74}})
        page.strew(free.w > 100 ? sweets : cakes, free, 14, 32);
}

} // namespace

static constexpr Layout all[] = {teaTable, sweetVillage, cakeCastle, sweetShop, sugarTrain, cocoaCup};
const std::span<const Layout> candyTea = all;

} // namespace painter::book
