// A garden of pink corals, and its gardeners.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view gardeners = "seahorse snail hermit turtle octopus crab starfish jellyfish";
// "fish" stands three times among these nine words, so an even pick lands on it one time in three;
// repeating a word makes it commoner without a second list.
constexpr std::string_view swimmers = "fish fish 🐠 bubbles jellyfish fish 🐡 turtle seahorse";
constexpr std::string_view corals = "coralbranch coralfan coraltubes coralbrain anemone";
constexpr std::string_view beds = "anemone coralbrain scallop starfish clam kelp conch flower rock coralfan";

void gate(Page &page) {
    deep(page, 188);
    // The points climb the left edge of the path and come down the right one, so a new point has
    // to keep its place in that order or the outline crosses itself. The path is 122 wide at y 420
    // and 30 wide at y 196, which makes it recede.
    patch(page,
          {{140, 420},
           {158, 330},
           {120, 280},
           {182, 226},
           {186, 196},
           {216, 196},
           {222, 226},
           {284, 280},
           {242, 330},
           {262, 420}},
          Soil::Candy);
    page.strew(swimmers, {16, 24, 368, 110}, 14, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("coralarch", {200, 250}, 112, {.colour = "pink", .fixed = true});
    // The first entry names Point so that the compiler can deduce the element type of the list.
    // The bare braces after it can't be deduced by themselves, and without that one name the loop
    // wouldn't compile.
    for (const Point at : {Point{34, 230}, {104, 222}, {296, 222}, {366, 232}})
        page.put(corals, at, 76);
    for (double x : {88.0, 312.0})
        page.put("fence", {x, 262}, 74);
    page.handful(beds, {70, 310}, {60, 24}, 6, 38);
    page.handful(beds, {330, 310}, {60, 24}, 6, 38);
    page.handful(gardeners, {200, 320}, {46, 40}, 4, 44);
    page.handful("can basket barrow bucket 🧺", {200, 372}, {160, 14}, 4, 38);
    page.strew(gardeners, {10, 270, 380, 122}, 4, 42);
    page.strew(beds, {8, 240, 384, 152}, 16, 33);
}

void wreck(Page &page) {
    deep(page, 214);
    page.strew(swimmers, {16, 20, 368, 66}, 8, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("ship", {216, 244}, 190, {.turn = -7, .layer = Far, .haze = 0.35, .fixed = true});
    // These stay out of the Far layer that holds the ship, and their box, y 90 to 200, lies across
    // its height, so this second shoal passes in front of the wreck.
    page.strew(swimmers, {30, 90, 340, 110}, 9, 36, {.hold = Hold::Middle});
    for (const Point at : {Point{30, 270}, {88, 262}, {330, 264}, {376, 276}})
        page.put(corals, at, 82);
    page.put("chest", {206, 296}, 68);
    page.put("anchor", {284, 300}, 50);
    page.handful(gardeners, {204, 330}, {110, 26}, 6, 44);
    page.handful(beds, {70, 340}, {62, 34}, 6, 38);
    page.handful(beds, {330, 340}, {62, 34}, 6, 38);
    page.strew("🪙 💎 🏺 barrel 👑 conch starfish scallop", {20, 280, 360, 112}, 6, 28);
    page.strew(beds, {8, 240, 384, 152}, 12, 32);
}

void terraces(Page &page) { // round the oldest coral of all, which the gardeners have hung with lamps
    deep(page, 176);
    // The steps go from the back to the front: y is 200, then 266, then 332, with sand, candy and
    // sand as the soil.
    for (int step = 0; step < 3; ++step) {
        const double y = 200 + step * 66;
        land(page, {y, y - 8, y + 4, y - 6, y}, step % 2 ? Soil::Candy : Soil::Sand);
    }
    {
        // Until the closing brace, positions count from this point: {0, 0} is {200, 312} on the
        // page. The object needs its name, since an unnamed one would end at the semicolon, and
        // the block needs its braces, since the calls after it use page coordinates again.
        const Page::Group coral(page, {200, 312});
        // Picked once, ahead of the drawing, so that the three passes over the arms below share
        // one colour.
        const Tones &bark = ink(page.one("pink coral violet orange"));
        page.build(
            {0, 0}, {-160, -290, 320, 300},
            [&bark](Pen &p) {
                // An arm is a line of points and its thickness. The trunk and its thinner top
                // stand in the middle; the rest are added in pairs, with side turning the sign of
                // x, so the arm that ends at x 138 on one side ends at -138 on the other.
                std::vector<std::pair<std::vector<Point>, double>> arms{
                    {{{0, -2}, {0, -90}, {0, -150}}, 54}, {{{0, -120}, {4, -200}, {-4, -272}}, 26}};
                p.both([&](double side) {
                    arms.push_back({{{side * 8, -50}, {side * 26, -16}, {side * 50, -4}}, 22});
                    arms.push_back(
                        {{{side * 8, -96}, {side * 62, -124}, {side * 112, -120}, {side * 138, -164}}, 24});
                    arms.push_back({{{side * 100, -120}, {side * 92, -154}, {side * 104, -186}}, 18});
                    arms.push_back({{{side * 6, -140}, {side * 46, -186}, {side * 58, -250}}, 24});
                });
                // All at once: they have grown together.
                for (const auto &[way, wide] : arms)
                    p.mark(way, wide + p.line, bark.line);
                for (const auto &[way, wide] : arms)
                    p.mark(way, wide - p.line, mix(bark.body, bark.shade, 0.35));
                for (const auto &[way, wide] : arms)
                    p.mark(way, wide * 0.55, mix(bark.body, bark.light, 0.25));
            },
            {.layer = Far, .depth = 0});
        // The coral has depth 0, so door and windows at 1, gardeners at 2 and lanterns at 3 come
        // in front of it in that order. Designated fields must keep the order in which Pose
        // declares them.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        page.put("archdoor", {0, 0}, 58, on(1));
        page.put("porthole archwindow", {0, -86}, 34, on(1));
        // These spots lie a few units above the arms drawn earlier: {138, -172} is just over the
        // arm that ends at {138, -164}, and {58, -256} over the one that ends at {58, -250}. Move
        // an arm and its gardener has to move too.
        for (const Point at :
             {Point{-80, -132}, {80, -132}, {-138, -172}, {138, -172}, {-58, -256}, {58, -256}})
            page.put(gardeners, at, 42, on(2));
        page.put("starfish anemone scallop", {-4, -278}, 36, on(2));
        // Held by the top, the lanterns hang down from the long side arms: {112, -112} is 8 below
        // the arm's bend at {112, -120}.
        for (const Point at : {Point{-56, -116}, {56, -116}, {-112, -112}, {112, -112}})
            page.put("lantern hanglamp", at, 34, on(3, Hold::Top));
        page.put("ladder", {-62, 8}, 118, {.turn = 6, .depth = -40});
        page.put("whalefountain", {118, 20}, 76);
        page.put("bench", {-122, 22}, 62);
        // The bench stands at y 22 and the gardener is placed higher, at 14, so its own y would
        // rank it behind the seat. Depth 22.1 brings it just in front.
        page.put(gardeners, {-124, 14}, 38, {.hold = Hold::Middle, .depth = 22.1});
        page.handful(gardeners, {0, 52}, {120, 12}, 5, 44);
    }
    // The boxes cover x 8 to 118 and 282 to 392, which leaves the water over the middle of the
    // coral free.
    for (const Box &water : {Box{8, 8, 110, 120}, {282, 8, 110, 120}})
        page.strew(swimmers, water, 6, 38, {.hold = Hold::Middle, .layer = Far});
    for (const Point at : {Point{30, 216}, {370, 216}, {28, 284}, {372, 284}})
        page.put(corals, at, 56);
    page.strew("can basket bucket barrow", {10, 330, 380, 62}, 4, 36);
    page.strew(beds, {8, 200, 384, 192}, 16, 32);
}

void clamPool(Page &page) {
    deep(page, 176);
    page.strew(swimmers, {16, 24, 368, 100}, 13, 38, {.hold = Hold::Middle, .layer = Far});
    pool(page, {{110, 292}, {160, 252}, {246, 252}, {292, 292}, {246, 328}, {160, 328}});
    page.put("clam", {200, 306}, 112, {.fixed = true});
    for (const Point at : {Point{30, 226}, {92, 214}, {152, 208}, {248, 208}, {308, 214}, {370, 226}})
        page.put(corals, at, 70);
    page.put("swing", {62, 300}, 70);
    // Depth 300.1 is just past the swing's y of 300, so the gardener sits in front of it although
    // its own y is 284. The two on the bench at y 294 use 294.1 in the same way.
    page.put(gardeners, {68, 284}, 34, {.hold = Hold::Middle, .depth = 300.1});
    page.put("bench", {342, 294}, 64);
    page.put(gardeners, {330, 286}, 38, {.depth = 294.1});
    page.put(gardeners, {360, 286}, 38, {.depth = 294.1});
    page.handful(gardeners, {200, 360}, {150, 20}, 7, 44);
    page.strew("can basket bucket parasol 🎻 🎺", {10, 320, 380, 72}, 4, 36);
    page.strew(beds, {8, 220, 384, 172}, 18, 33);
}

void teapotHouse(Page &page) { // somebody has lost a teapot, somebody has moved in
    deep(page, 286);
    page.strew(swimmers, {8, 10, 384, 56}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(swimmers, {8, 80, 52, 130}, 2, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("kelp", {20, 318}, 108, {.layer = Far});
    page.put("kelp", {384, 316}, 104, {.layer = Far});
    {
        const Page::Group pot(page, {204, 328});
        const Tones &glaze = ink(page.one("pink sky mint yellow lilac")),
                    &trim = ink(page.one("red blue violet orange"));
        page.build(
            {0, 0}, {-186, -262, 372, 268},
            [&glaze, &trim](Pen &p) {
                // Handle and spout are painted before the body, so that the body covers the ends
                // where they join it.
                p.tube({{96, -172}, {166, -176}, {168, -92}, {104, -56}}, 21, glaze);
                p.path("M-96,-60 C-150,-70 -140,-150 -180,-172 L-160,-188 C-112,-174 -116,-120 -86,-116 Z",
                       glaze);
                p.blob({{-112, -60},
                        {-116, -130},
                        {-72, -190},
                        {0, -204},
                        {72, -190},
                        {116, -130},
                        {112, -60},
                        {64, -4},
                        {-64, -4}},
                       glaze);
                p.box({-60, -10, 120, 12}, 5, trim);
                p.path("M-72,-190 C-60,-232 60,-232 72,-190 Z", trim);
                p.oval({0, -232}, 13, 13, trim);
                // The cosine bends the row of dots along the shoulder: the middle one, i = 4, lies
                // at y -182 and the outer two, at x -100 and 100, at about -162.
                for (int i = 0; i < 9; ++i)
                    p.dot({-100.0 + i * 25, -168 - 14 * std::cos((i - 4) * 0.5)}, 5, 5, trim.body);
                p.dot({-56, -160}, 14, 24, white.faded(0.45));
            },
            {.layer = Far, .depth = 0});
        const auto on = [](double depth = 1) { return Pose{.layer = Far, .depth = depth}; };
        page.put("archdoor", {0, -2}, 72, on());
        for (double x : {-66.0, 66.0}) {
            page.put("archwindow porthole", {x, -50}, 44, on());
            page.put("flowerbox", {x, -38}, 46, on(2));
        }
        // The middle window sits 8 higher than its neighbours. Comparing doubles with == holds
        // here because x comes straight from the literals in the list.
        for (double x : {-54.0, 0.0, 54.0})
            page.put("porthole archwindow starfish scallop", {x, x == 0 ? -120.0 : -112.0}, 38, on());
        page.put("walllamp", {-34, -42}, 30, on(2));
        // Written out because the helper above has no way to pass flip; layer and depth match the
        // lamp on the left.
        page.put("walllamp", {36, -42}, 30, {.flip = true, .layer = Far, .depth = 2});
        page.put("fish seahorse bubbles", {-172, -200}, 38, {.hold = Hold::Middle, .layer = Far});
        page.put(gardeners, {4, -240}, 36, on());
        page.put("starfish crab hermit", {132, -182}, 36, on());
    }
    page.put("fence", {72, 346}, 64);
    page.put("fence", {338, 346}, 64);
    page.put("can", {276, 350}, 40);
    page.handful(gardeners, {200, 372}, {130, 14}, 6, 46);
    page.strew(beds, {8, 316, 384, 78}, 14, 36);
}

void divingHelmet(Page &page) { // a diver has forgotten it, now it is a greenhouse
    deep(page, 300);
    {
        const Page::Group helmet(page, {200, 326});
        const Tones &brass = ink(page.one("gold tan brick")), &trim = ink(page.one("teal red violet"));
        page.build(
            {0, 0}, {-168, -306, 336, 312},
            [&brass, &trim](Pen &p) {
                p.blob({{-108, -58}, {-150, -30}, {-158, 0}, {0, 4}, {158, 0}, {150, -30}, {108, -58}},
                       brass);
                p.oval({0, -164}, 138, 134, brass);
                p.dot({-70, -246}, 34, 17, white.faded(0.45));
                p.both([&](double side) { // windows at the sides
                    p.oval({side * 126, -160}, 24, 44, trim);
                    p.oval({side * 128, -160}, 15, 33, ink("navy"));
                });
                // The ring has radii 104 and 98 and the glass 88 and 82 round the same centre, so
                // 16 of the ring shows on either side.
                p.oval({0, -152}, 104, 98, trim);
                const auto glass = [&] { ellipse(p.on, {-88, -234, 176, 164}); };
                p.within(glass, [&] {
                    glass();
                    fill(p.on, hex(0xD8FBF4), hex(0x7FD9D2));
                    p.flat({{-90, -106}, {90, -106}, {90, -60}, {-90, -60}}, ink("brown").body);
                    for (int i = 0; i < 5; ++i)
                        p.flat({{-70.0 + i * 34, -240},
                                {-60.0 + i * 34, -240},
                                {-90.0 + i * 40, -60},
                                {-112.0 + i * 40, -60}},
                               white.faded(0.25));
                });
                // The outline waits until the clipped drawing is done, since inside it the outer
                // half of the line would be cut away.
                glass();
                stroke(p.on, trim.line, p.line);
                // Drops the ellipse from cairo's path, so that it can't become part of the next
                // shape.
                cairo_new_path(p.on);
                // Twelve rivets 30 degrees apart. Radii 96 and 90 are midway between glass and
                // ring edge, and the 0.26, about 15 degrees, turns the circle so that no rivet
                // sits exactly at the top or the side.
                for (int i = 0; i < 12; ++i)
                    p.oval({96 * std::cos(i * M_PI / 6 + 0.26), -152 + 90 * std::sin(i * M_PI / 6 + 0.26)},
                           4.5, 4.5, ink("cream"));
                p.box({-124, -66, 248, 18}, 8, trim);
                for (double x : {-108.0, -64.0, 64.0, 108.0})
                    p.oval({x, -26}, 8, 8, ink("cream"));
                p.tube({{54, -284}, {92, -300}, {130, -292}}, 11, ink("slate"));
            },
            {.layer = Far, .depth = 0});
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // Shelves of seedlings, and who waters them.
        page.build(
            {0, -158}, {-80, -4, 160, 10}, [](Pen &p) { p.box({-76, 0, 152, 6}, 2, ink("tan")); }, on(1));
        for (double x : {-52.0, -17.0, 18.0, 52.0})
            page.put("pot 🪴 flower tulip 🌵 vase", {x, -157}, 36, on(2));
        // At x 40 the upper edge of the glass lies at about y -225, so lanterns held by the top at
        // -226 hang from its rim. Change the glass and this height has to follow.
        for (double x : {-50.0, 50.0})
            page.put("lantern hanglamp", {x * 0.8, -226}, 26, on(1, Hold::Top));
        page.put("can bucket", {-14, -88}, 32, on(3));
        for (double x : {-48.0, 20.0})
            page.put(gardeners, {x, -88}, 46, on(2));
        page.put("mushroom flower pot", {56, -88}, 32, on(3));
        page.put(gardeners, {-30, -290}, 42, on(1));
        page.put("starfish anemone scallop", {26, -292}, 34, on(1));
        // The outer two, at 86 and -86, fall midway between the rivets at 64 and 108.
        for (double x : {-86.0, -28.0, 28.0, 86.0})
            page.put("starfish scallop conch", {x, -18}, 30, on(2, Hold::Middle));
        page.put("ladder", {-132, 6}, 96, {.turn = 8, .depth = -30});
        page.put(gardeners, {-130, -34}, 42, {.depth = -29});

        page.put("barrow", {136, 26}, 60);
        page.put("fence", {-60, 18}, 62);
        page.put("fence", {60, 18}, 62);
        page.handful(gardeners, {0, 44}, {140, 10}, 6, 46);
        page.handful("can bucket shovel basket pot 🪴", {20, 60}, {140, 6}, 5, 34);
    }
    // The third box is a thin strip, y 4 to 24, because the dome of the helmet already begins at y
    // 28.
    for (const Box &water : {Box{6, 8, 80, 200}, {314, 8, 80, 200}, {90, 4, 80, 20}})
        page.strew(swimmers, water, 6, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("kelp", {20, 330}, 88);
    page.put("kelp", {382, 326}, 80);
    page.strew(corals, {8, 310, 384, 84}, 5, 42);
    page.strew(beds, {8, 310, 384, 84}, 7, 34);
}

} // namespace

static constexpr Layout all[] = {gate, wreck, terraces, clamPool, teapotHouse, divingHelmet};
// The span holds no copy, it points into the array above, which lives as long as the program. A
// const at namespace scope is local to its file unless an earlier declaration makes it extern, so
// other files depend on such a declaration.
const std::span<const Layout> coralGarden = all;

} // namespace painter::book
