// Zambrel the harlequin and his green circus.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// Names are parted by spaces. A repeated one gains weight: zambrel stands twice among ten, so an
// even draw gives him two chances in ten.
constexpr std::string_view artists = "zambrel seal bear cat penguin parrot dino zambrel kelpi frog";
constexpr std::string_view crowd = "girl boy turtle crabhat sailorboy gull snail octopus frog";
constexpr std::string_view tricks = "ball podium hoop drum 🎺 bell balloon medal 🎩 🪄 🤹 kite";
constexpr std::string_view candy = "🍿 icecream 🍭 🍩 lollipop 🎈 🥤 candycane";

void ring(Page &page) { // inside the tent
    room(page, 204, ink("moss"), ink("straw"), Wall::Paper);
    // The roof is twelve triangles that share the point 0, -30 and have their feet side by side
    // across the page. On a page 400 wide half is 200, and the first foot runs from -200 to about
    // -167. half is copied into the lambda, which then needs nothing from page.
    page.build({200, 0}, {-page.width / 2 - 2, -2, page.width + 4, 90},
               [half = page.width / 2](Pen &p) {
                   for (int i = 0; i < 12; ++i) {
                       const double a = -half + half * i / 6.0, b = a + half / 6.0;
                       p.flat({{0, -30}, {a, 66}, {b, 66}}, ink(i % 2 ? "cream" : "green").body);
                   }
                   // Thirteen scallops for twelve stripes, because they sit on the seams with both
                   // ends included. A radius of half / 12 is half the distance between two seams,
                   // so neighbours just touch.
                   for (int i = 0; i <= 12; ++i)
                       p.oval({-half + half * i / 6.0, 66}, half / 12, 13, ink(i % 2 ? "gold" : "green"));
               },
               {.layer = Far, .depth = 0});
    garland(page, {20, 92}, {380, 92}, 20, "flag bell lantern", 8, 31);
    for (int i = 0; i < 8; ++i)
        page.put(crowd, {28.0 + i * 49, 186}, 40, {.layer = Far, .depth = 10});
    // Depth 11 follows the crowd's 10 and puts the barrier in front of the spectators.
    page.build(
        {200, 206}, {-page.width / 2 - 2, -20, page.width + 4, 24},
        [half = page.width / 2](Pen &p) { p.box({-half - 4, -14, half * 2 + 8, 16}, 3, ink("green")); },
        {.layer = Far, .depth = 11});
    rug(page, {200, 306}, 172, 72, ink("red"));
    page.put("hoop", {88, 300}, 84);
    page.put("hoop", {312, 300}, 84, {.colour = "green"});
    page.put("podium", {200, 302}, 64, {.fixed = true});
    // His feet are at 282, on top of the podium, but the depth of 302.1 lies just past the
    // podium's 302, so he is not hidden behind it.
    page.put("zambrel", {200, 282}, 96, {.depth = 302.1, .fixed = true});
    // Five things on an arc of radius 66 around 200, 236. The half step gives 18, 54, 90, 126 and
    // 162 degrees, which keeps the ends clear of the horizontal; the sine is subtracted because up
    // is negative. The middle one is at 200, 170.
    for (int i = 0; i < 5; ++i)
        page.put("starling ball ⭐ 🌟",
                 {200 + 66 * std::cos(M_PI * (i + 0.5) / 5), 236 - 66 * std::sin(M_PI * (i + 0.5) / 5)}, 30,
                 {.hold = Hold::Middle, .depth = 303});
    page.handful(artists, {200, 340}, {140, 22}, 6, 52);
    page.strew(tricks, {8, 230, 384, 162}, 14, 33);
    page.strew(candy, {8, 230, 384, 162}, 6, 28);
}

void fairground(Page &page) {
    sky(page, 136);
    hills(page, 138, 44, ink("moss"));
    land(page, {134, 140, 132, 140, 134}, Soil::Grass);
    // Two strings that overlap from 196 to 204 at the same height, so they read as one hung up in
    // the middle. The outer ends lie beyond the edges of the page.
    garland(page, {-8, 22}, {204, 18}, 26, "flag bell", 5, 31);
    garland(page, {196, 18}, {408, 22}, 26, "flag bell", 5, 31);
    page.strew(inTheSky, {16, 76, 368, 30}, 5, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("tent", {200, 242}, 168, {.colour = "green", .fixed = true});
    page.put("carousel", {62, 228}, 104, {.fixed = true});
    page.put("ferris", {342, 232}, 114, {.fixed = true});
    page.put("booth", {116, 284}, 70);
    page.put("cart", {292, 288}, 76);
    page.put("zambrel", {202, 300}, 74, {.fixed = true});
    page.handful(artists, {200, 338}, {150, 24}, 6, 50);
    page.handful(crowd, {200, 376}, {180, 12}, 7, 44);
    page.strew(candy, {8, 270, 384, 122}, 6, 28);
    page.strew(tricks, {8, 240, 384, 152}, 12, 32);
}

void shipInHarbour(Page &page) {
    sky(page, 128);
    hills(page, 130, 40, ink("moss"));
    sea(page, 128, 298);
    // The quay begins at 290, while the sea goes on to 298: the overlap leaves no strip bare
    // between them.
    land(page, {290, 290, 290, 290}, Soil::Stone);
    garland(page, {-8, 16}, {408, 14}, 26, "flag bell balloon", 9, 31);
    page.strew("firework cloud balloon flyinggull", {16, 66, 368, 34}, 5, 40,
               {.hold = Hold::Middle, .layer = Far});
    page.put("circusship", {200, 276}, 190, {.hold = Hold::Water, .layer = Far, .fixed = true});
    // The artists are on board: same Far layer as the ship, with a depth of 280 just past its 276,
    // so they show in front of it.
    for (double x : {142.0, 200.0, 258.0})
        page.put(artists, {x, 214}, 40, {.hold = Hold::Middle, .layer = Far, .depth = 280});
    page.strew("sailboat rowboat buoy dolphin whale fish raft", {10, 150, 380, 128}, 11, 42,
               {.hold = Hold::Water});
    page.put("tent", {56, 336}, 94, {.colour = "green", .fixed = true});
    page.put("cart", {340, 334}, 76);
    page.handful(artists, {210, 336}, {110, 16}, 5, 52);
    page.handful(crowd, {200, 376}, {180, 12}, 7, 44);
    page.strew(tricks, {8, 306, 384, 86}, 12, 32);
}

void wagons(Page &page) { // behind the tent
    sky(page, 118);
    hills(page, 120, 48, ink("moss"));
    land(page, {114, 122, 112, 122, 114}, Soil::Grass);
    page.strew(inTheSky, {16, 18, 368, 60}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    const std::string_view colours[] = {"green", "red", "violet", "teal", "yellow"};
    for (int i = 0; i < 5; ++i) {
        // Three wagons stand behind at x 72, 200 and 328, and two in front at 84 and 316. The
        // middle of the front row stays free for zambrel and the fire.
        const Point at = i < 3 ? Point{72.0 + i * 128, 206} : Point{i == 3 ? 84.0 : 316.0, 306};
        const Tones &colour = ink(colours[i]);
        // Wheels first, so that the body covers their upper parts. colour is held by reference and
        // must still be there when the page runs the lambda.
        page.build(at, {-56, -74, 112, 78}, [&colour](Pen &p) {
            p.both([&](double side) {
                p.oval({side * 30, -11}, 12, 12, ink("gold"));
                p.oval({side * 30, -11}, 5, 5, ink("brown"));
            });
            p.box({-48, -56, 96, 40}, 5, colour);
            p.path("M-54,-54 C-40,-74 40,-74 54,-54 Z", ink("cream"));
            p.box({-38, -46, 26, 20}, 3, ink("sky"));
            p.box({8, -46, 24, 30}, 4, ink("brown"));
            p.star({40, -36}, 6, ink("gold"));
        });
        // At x - 25 this is the middle of the window, which runs from -38 to -12. The extra 0.1 of
        // depth brings the face just in front of its own wagon but leaves it behind whatever
        // stands further down the page.
        page.put(artists, {at.x - 25, at.y - 27}, 21,
                 {.hold = Hold::Middle, .depth = at.y + 0.1, .fixed = true});
        page.put(tricks, {at.x + 46, at.y + 6}, 33);
    }
    garland(page, {70, 224}, {200, 218}, 12, "🧦 👕 🩳 🧣", 4, 27);
    page.put("zambrel", {200, 300}, 78, {.fixed = true});
    page.put("fire", {200, 334}, 40);
    page.handful(artists, {200, 352}, {160, 22}, 8, 50);
    page.strew(tricks, {8, 226, 384, 166}, 12, 32);
    page.strew(meadow, {8, 140, 384, 252}, 14, 30);
}

// Heights of the three wires, counted from the foot of the masts. Ropes, platforms and walkers all
// read them here, so a wire moves together with everyone on it.
constexpr double wires[] = {-228, -158, -88};

void highWire(Page &page) { // over the meadow
    sky(page, 240);
    hills(page, 246, 50, ink("moss"), 0.5);
    land(page, {244, 236, 246, 238, 244}, Soil::Grass);
    page.strew(inTheSky, {80, 12, 240, 34}, 4, 36, {.hold = Hold::Middle, .layer = Far});
    {
        // While this object lives, positions count from 200, 312: the wire at -228 is at 84 on the
        // page. The closing brace ends that, and the tent below is placed in page coordinates
        // again.
        const Page::Group ropes(page, {200, 312});
        // Picked once, outside the lambda, so that both masts get the same colour.
        const Tones &mast = ink(page.one("red violet teal orange"));
        page.build(
            {0, 0}, {-196, -300, 392, 306},
            [&mast](Pen &p) {
                p.both([&](double side) {
                    p.tube({{side * 158, -288}, {side * 158, 0}}, 10, mast);
                    for (int i = 0; i < 9; ++i)
                        p.mark({{side * 158 - 4, -272.0 + i * 32}, {side * 158 + 4, -264.0 + i * 32}}, 5,
                               white);
                    p.oval({side * 158, -292}, 9, 9, ink("gold"));
                    p.mark({{side * 158, -284}, {side * 194, 0}}, 1.8, ink("brown").line);
                    for (const double y : wires)
                        p.box({side * 158 - 27, y, 54, 8}, 3, ink("gold"));
                });
                // A wire sags by 10, from y + 2 at the masts to y + 12 in the middle. The walkers'
                // heights further down follow this sag, so the two belong together.
                for (const double y : wires)
                    p.tube({{-138, y + 2}, {0, y + 12}, {138, y + 2}}, 3.4, ink("cream"));
                // The net.
                for (int i = 0; i <= 16; ++i) {
                    const double x = -128 + i * 16;
                    // 16384 is 128 squared, so the added term is 12 at x = 0 and 0 at both ends:
                    // the strands hang in a shallow bow, starting at -22 in the middle and at -34
                    // by the masts.
                    p.mark({{x, -34 + 12 * (1 - x * x / 16384)}, {x + 10, -18 + 12 * (1 - x * x / 16384)}},
                           1.4, ink("slate").line.faded(0.8));
                }
                for (const double y : {-36.0, -18.0})
                    p.mark({{-150, y - 4}, {0, y + 12}, {150, y - 4}}, 2, ink("slate").line);
            },
            {.layer = Far, .depth = 0});
        // Depth 1 sets the figures before the ropes at 0. The default is for those who stand;
        // Hold::Top is for things that hang from the wire.
        const auto on = [](Hold hold = Hold::Foot) { return Pose{.hold = hold, .layer = Far, .depth = 1}; };
        for (int wire = 0; wire < 3; ++wire)
            for (int i = 0; i < 4; ++i) {
                // The shift of 10 changes sign from wire to wire, so that nobody stands right
                // above another: -106, -42, 22, 86 on the outer wires and -86, -22, 42, 106 on the
                // middle one. Taking off 0.06 per unit of distance follows the sag: 12 below the
                // wire's height at the centre, about 5.6 at 106.
                const double x = -96.0 + i * 64 + (wire % 2 ? 10 : -10),
                             y = wires[wire] + 12 - std::abs(x) * 0.06;
                // Holds only for wire 1 and i = 1, so zambrel himself has a sure place on the
                // middle wire, near its centre; the rest are drawn from the artists.
                page.put(i == 2 - wire % 2 && wire == 1 ? "zambrel" : artists, {x, y}, 46, on());
                if (i < 3)
                    page.put("lantern bell flag balloon", {x + 32, y}, 25, on(Hold::Top));
            }
        for (double side : {-1.0, 1.0}) {
            page.put("pennant", {side * 158 + 6, -284}, 26, on());
            // One unit below the platform's upper edge, so that the feet touch it.
            for (const double y : wires)
                page.put("gull cat parrot crab seal frog", {side * 160, y + 1}, 36, on());
        }
    }
    page.put("tent", {52, 344}, 84, {.colour = "green", .fixed = true});
    page.put("cart", {350, 346}, 70);
    page.handful(crowd, {200, 372}, {180, 16}, 9, 45);
    page.strew(candy, {8, 300, 384, 92}, 5, 28);
    page.strew(tricks, {8, 300, 384, 92}, 9, 32);
}

void jackInTheBox(Page &page) { // nobody saw him coming
    sky(page, 230);
    hills(page, 236, 56, ink("moss"), 0.4);
    land(page, {234, 226, 236, 228, 234}, Soil::Grass);
    // Strings and sky are kept to the sides, x up to 112 and from 288, because the middle belongs
    // to the juggler, who reaches almost to the top of the page.
    garland(page, {-8, 10}, {112, 26}, 12, "flag bell", 3, 30);
    garland(page, {288, 26}, {408, 10}, 12, "flag bell", 3, 30);
    for (const Box &side : {Box{8, 62, 90, 140}, {302, 62, 90, 140}})
        page.strew("balloon cloud kite firework flyinggull", side, 5, 40,
                   {.hold = Hold::Middle, .layer = Far});
    page.put("tent", {44, 290}, 88, {.colour = "green", .layer = Far, .fixed = true});
    page.put("ferris", {356, 290}, 98, {.layer = Far, .fixed = true});
    {
        // Positions up to the closing brace count from the foot of the toy at 200, 336.
        const Page::Group toy(page, {200, 336});
        const Tones &box = ink(page.one("red violet blue orange")), &edge = ink(page.one("gold cream"));
        page.build({0, 0}, {-128, -226, 256, 232},
                   [&box, &edge](Pen &p) {
                       p.shape({{-92, -128}, {-122, -196}, {-18, -214}, {0, -134}}, box); // the lid
                       // Five coils, each 15 higher and 2 narrower than the last. They come before
                       // the box, whose edge hides the lowest one, and the spring seems to rise
                       // from inside.
                       for (int i = 0; i < 5; ++i)
                           p.oval({0, -132.0 - i * 15}, 34.0 - i * 2, 9, ink(i % 2 ? "stone" : "snow"));
                       p.box({-100, -134, 200, 138}, 6, box);
                       p.box({-106, -142, 212, 18}, 5, edge);
                       p.box({-106, -8, 212, 14}, 5, edge);
                       p.tube({{100, -70}, {122, -70}, {122, -96}}, 7, ink("gold"));
                       p.oval({122, -102}, 9, 9, ink("red"));
                   },
                   {.layer = Far, .depth = 0});
        const auto on = [](Hold hold) { return Pose{.hold = hold, .layer = Far, .depth = 2}; };
        // Depth 1 lies between the box at 0 and the juggled things and ornaments at 2. His feet at
        // -176 are among the upper coils, so he covers the end of the spring.
        page.put("zambrel", {0, -176}, 136, {.layer = Far, .depth = 1, .fixed = true});
        for (int i = 0; i < 7; ++i) // he juggles
            page.put("ball starling 🍎 bell drum 🎩 icecream",
                     {96 * std::cos(M_PI * (i + 0.5) / 7), -214 - 96 * std::sin(M_PI * (i + 0.5) / 7)}, 32,
                     on(Hold::Middle));
        // Three columns of ornaments in two rows on the front of the box, clear of the edge strips
        // above and below.
        for (double x : {-66.0, 0.0, 66.0}) {
            page.put("starling starfish medal", {x, -94}, 38, on(Hold::Middle));
            page.put("porthole flower hoop scallop", {x, -44}, 38, on(Hold::Middle));
        }
    }
    page.handful(artists, {200, 360}, {180, 16}, 8, 50);
    page.strew(crowd, {8, 356, 384, 38}, 4, 42);
    page.strew(tricks, {8, 300, 384, 92}, 8, 32);
    page.strew(candy, {8, 300, 384, 92}, 5, 28);
}

} // namespace

// The scenes are local to this file, so one that is not entered here cannot be reached from
// outside. The span below takes its length from the array and keeps this order.
static constexpr Layout all[] = {ring, fairground, shipInHarbour, wagons, highWire, jackInTheBox};
const std::span<const Layout> greenCircus = all;

} // namespace painter::book
