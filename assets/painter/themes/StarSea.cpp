// Kelpi, the shy blue horse of the water, comes when the stars are out.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// Six scenes are composed here by functions that each take a Page, lay down a backdrop such as
// sky, sea, room or deep water, and then place figures on it at hand-set spots or scattered over
// areas. Each scene puts in a blue, fixed kelpi and surrounds it with companions from the shared
// word lists below. The functions keep no state between calls, and all their output goes into the
// Page. The table at the end is the only way out of the unnamed namespace, so a scene missing from
// it is unreachable.
constexpr std::string_view stars = "starling ⭐ starling 🌟 moonboat cloud starling";
constexpr std::string_view playmates =
    "kelpi seal turtle dolphin fish crab jellyfish penguin octopus seahorse";
constexpr std::string_view shore = "crystal scallop starfish conch pearl clam rock anemone starling";

// Sky and sea get the same 150, which is the horizon; changing one alone opens a gap or an
// overlap. The star area starts at y 20 and is 106 high, so it ends at 126, above that horizon.
void overTheWaves(Page &page) {
    sky(page, 150);
    sea(page, 150, 402);
    page.strew(stars, {16, 20, 368, 106}, 13, 38, {.hold = Hold::Middle, .layer = Far});
    // Long waves with foam, and somebody between them.
    for (int i = 0; i < 4; ++i) {
        // The four waves sit at y 202, 254, 306 and 358.
        const double y = 202 + i * 52;
        // Width and index are captured by value, so the drawing function doesn't depend on the
        // loop variable still existing when it runs. Coordinates inside are relative to {0, y}.
        page.build({0, y}, {-2, -20, page.width + 4, 60}, [wide = page.width, i](Pen &p) {
            std::vector<Point> crest;
            // Eleven points span the width, alternating between 2 and -12. Adding i shifts the
            // pattern by one point per wave: wave 0 starts low at 2, wave 1 starts high at -12, so
            // neighbouring crests don't line up.
            for (int j = 0; j <= 10; ++j)
                crest.push_back({wide * j / 10.0, (j + i) % 2 ? -12.0 : 2.0});
            smooth(p.on, crest, false);
            // The open crest is carried down to y 30 and back, 2 beyond each side, to make a
            // closed body that can be filled.
            cairo_line_to(p.on, wide + 2, 30);
            cairo_line_to(p.on, -2, 30);
            cairo_close_path(p.on);
            fill(p.on, hex(0x7FB6F2).faded(0.96), hex(0x4A78D4).faded(0.25));
            // Clears the body's outline, so that the foam line follows the crest alone and not the
            // sides and bottom.
            cairo_new_path(p.on);
            p.mark(crest, 2.6, white.faded(0.85));
        });
    }
    // Depth 255 falls just after the second wave's y of 254 and well before the third's 306, which
    // puts the kelpi between them. If the wave spacing changes, this number must follow.
    page.put("kelpi", {200, 262}, 124, {.colour = "blue", .hold = Hold::Middle, .depth = 255, .fixed = true});
    for (const Point &at : {Point{56, 216}, {346, 220}, {76, 300}, {330, 306}, {140, 352}, {262, 360}})
        page.put(playmates, {at.x, at.y}, 58, {.flip = page.often(), .hold = Hold::Middle});
    page.strew("fish buoy starling paperboat lily pearl dolphin bubbles moonboat", {10, 180, 380, 210}, 24,
               35, {.hold = Hold::Water, .depth = 500});
}

void starBeach(Page &page) {
    sky(page, 140);
    peaks(page, 142, 56, ink("navy"), 0.4);
    sea(page, 140, 236);
    land(page, {244, 226, 236, 222, 242}, Soil::Sand, true);
    page.strew(stars, {16, 20, 368, 92}, 12, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew("moonboat sailboat dolphin buoy whale", {14, 168, 372, 44}, 8, 40,
               {.hold = Hold::Water, .layer = Far});
    for (const Point &at : {Point{34, 272}, {90, 254}, {312, 252}, {370, 270}})
        page.put("crystal", at, 66);
    page.put("kelpi", {200, 302}, 112, {.colour = "blue", .fixed = true});
    page.put("fire", {290, 318}, 44);
    page.handful(playmates, {200, 340}, {160, 26}, 8, 50);
    page.strew("telescope lantern bucket kite drum", {10, 250, 380, 142}, 4, 36);
    page.strew(shore, {8, 244, 384, 148}, 20, 32);
}

void crystalCave(Page &page) {
    room(page, 210, ink("navy"), ink("violet"), Wall::Stones, true);
    // Nine crystals hang upside down from just above the top edge, at x 20, 65 and so on to 380,
    // with sizes repeating 46, 58, 70.
    for (int i = 0; i < 9; ++i)
        page.put("crystal", {20.0 + i * 45, -2}, 46 + i % 3 * 12,
                 {.turn = 180, .hold = Hold::Middle, .layer = Far, .depth = 0});
    // The way out to the sea, where more of them come.
    page.build({200, 211}, {-76, -122, 152, 126},
               [late = page.night()](Pen &p) {
                   // The arch is left open at its foot and closed by a straight line. With the
                   // origin at {200, 211} it covers about x 134 to 266 and y 101 to 211 on the
                   // page.
                   smooth(p.on, {{-66, 0}, {-64, -58}, {-38, -98}, {0, -110}, {38, -98}, {64, -58}, {66, 0}},
                          false);
                   cairo_close_path(p.on);
                   // The stroke comes first, so the fill covers its inner half and about 6 of the
                   // 12 remain as a rim. The box given to build leaves room for that: 66 + 6 is
                   // within 76, and 110 + 6 within 122.
                   stroke(p.on, ink("slate").shade, 12);
                   fill(p.on, hex(late ? 0x24408C : 0x6A7FE0), hex(late ? 0x6C86D8 : 0xFFC9B8));
                   p.flat({{-65, -36}, {65, -36}, {66, 0}, {-66, 0}}, hex(late ? 0x2A5CB8 : 0x3F8FD8));
               },
               {.layer = Far, .depth = -2});
    // The view through the opening is at depth -1, one above the opening's -2, or the opening
    // would cover it. The water in it runs from page y 175 to 211, so boat and swimmer at 198 and
    // 204 float, while star and cloud at 140 and 134 are in its sky.
    page.put("moonboat sailboat", {176, 198}, 40, {.hold = Hold::Water, .layer = Far, .depth = -1});
    page.put("dolphin whale", {228, 204}, 32, {.hold = Hold::Water, .layer = Far, .depth = -1});
    page.put("⭐ starling", {222, 140}, 32, {.hold = Hold::Middle, .layer = Far, .depth = -1});
    page.put("cloud moonboat", {172, 134}, 34, {.hold = Hold::Middle, .layer = Far, .depth = -1});
    garland(page, {-8, 58}, {192, 50}, 36, "starling ⭐ lantern", 5, 36);
    garland(page, {208, 50}, {408, 58}, 36, "starling 🌟 lantern", 5, 36);
    for (const Point &at : {Point{26, 232}, {70, 220}, {114, 216}, {286, 216}, {330, 220}, {374, 232}})
        page.put("crystal", at, 72);
    pool(page, {{70, 300}, {130, 256}, {270, 256}, {332, 300}, {270, 344}, {130, 344}});
    page.glow({200, 290}, 150, hex(0x70C8FF).faded(0.25));
    page.put("kelpi", {200, 314}, 108, {.colour = "blue", .hold = Hold::Water, .fixed = true});
    // This group is centred on the pool, and its reach of 120 by 34 keeps within the pool's
    // outermost points; the next group, at y 378, is below the water and so isn't held by it.
    page.handful(playmates, {200, 304}, {120, 34}, 5, 46, {.hold = Hold::Water});
    page.handful(playmates, {200, 378}, {180, 10}, 6, 48);
    page.strew(shore, {8, 230, 384, 162}, 18, 32);
    page.strew("lantern chest 💎 harp mirror", {8, 230, 384, 162}, 5, 34);
}

void cloudMeadow(Page &page) { // above the sea he rests, and his friends come by cloud
    sky(page, 402);
    garland(page, {-8, 20}, {408, 20}, 34, "starling ⭐ lantern", 9, 35);
    // Depth grows with y but stays negative for every cloud here: y 250 gives -150, 262 gives -138
    // and 366 gives -34. Lower clouds thus come in front of higher ones, whatever order they are
    // put in.
    const auto bank = [&page](Point at, double wide) {
        page.put("cloud", at, wide, {.hold = Hold::Middle, .depth = at.y - 400, .fixed = true});
    };
    for (const Point &at : {Point{132, 262}, {268, 262}, {200, 250}})
        bank(at, 178);
    page.glow({200, 190}, 130, hex(0xFFF0B0).faded(0.3));
    page.put("kelpi", {200, 204}, 150, {.colour = "blue", .hold = Hold::Middle, .fixed = true});
    for (const Point &at : {Point{82, 262}, {112, 276}, {146, 284}, {254, 284}, {288, 276}, {318, 262}})
        page.put("tulip mushroom flower crystal", at, 36, {.hold = Hold::Middle});
    // One cloud makes music, one looks at the stars, two have landed.
    const struct {
        // Centre of the visiting cloud; its passengers are placed by offsets from it, so moving
        // this moves the whole visit.
        Point at;
        std::string_view brings;
    } visits[] = {{{66, 160}, "harp drum 🎺"},
                  {{336, 160}, "telescope lantern"},
                  {{88, 366}, "balloons basket"},
                  {{312, 366}, "🎁 cake teapot"}};
    // A cloud at {66, 160} gets friends at {34, 142} and {100, 144} with their load at {68, 148}
    // between them; the right-hand friend is flipped.
    for (const auto &[at, brings] : visits) {
        bank(at, 128);
        page.put(playmates, {at.x - 32, at.y - 18}, 47, {.hold = Hold::Middle});
        page.put(brings, {at.x + 2, at.y - 12}, 36, {.hold = Hold::Middle});
        page.put(playmates, {at.x + 34, at.y - 16}, 45, {.flip = true, .hold = Hold::Middle});
    }
    page.put("moonboat", {200, 352}, 66, {.hold = Hold::Middle});
    page.strew("starling flyinggull ⭐ kite starling balloon 🌟", {10, 80, 380, 310}, 16, 33,
               {.hold = Hold::Middle});
}

void deepNight(Page &page) {
    deep(page, 240);
    page.strew("jellyfish fish bubbles starling fish 🐠", {16, 20, 368, 84}, 10, 38,
               {.hold = Hold::Middle, .layer = Far});
    // Both kelpis have depths set by hand, far from their y of 168 and 190. The smaller one at 389
    // is one step behind this one, although it is lower on the page.
    page.put("kelpi", {190, 168}, 112, {.colour = "blue", .hold = Hold::Middle, .depth = 390, .fixed = true});
    page.put("kelpi", {292, 190}, 74, {.colour = "blue", .flip = true, .hold = Hold::Middle, .depth = 389});
    page.handful(playmates, {210, 200}, {170, 40}, 6, 46, {.hold = Hold::Middle});
    for (const Point &at : {Point{32, 282}, {96, 266}, {304, 266}, {368, 282}})
        page.put("crystal coralbranch coraltubes coralfan", at, 84);
    page.put("clam", {200, 304}, 84, {.fixed = true});
    page.handful(playmates, {200, 344}, {160, 22}, 7, 48);
    page.strew(shore, {8, 260, 384, 132}, 20, 32);
}

void onTheMoon(Page &page) { // it hangs low over the sea, and carries whoever wants to sleep
    sky(page, 300);
    peaks(page, 302, 40, ink("navy"), 0.5);
    sea(page, 300, 402);
    if (page.night()) // the usual one hides
        page.put("cloud", {page.sun, 50}, 132, {.hold = Hold::Middle, .layer = Sky, .fixed = true});
    page.glow({200, 150}, 230, hex(0xFFE7A0).faded(0.35));
    {
        // While this object lives, positions are relative to {200, 288}, so the kelpi at {0, -92}
        // lands at {200, 196}. It needs a name and the enclosing braces: the scattering after the
        // block uses page coordinates again.
        const Page::Group moon(page, {200, 288});
        page.build({0, 0}, {-180, -280, 360, 290},
                   [](Pen &p) {
                       // The first two curves run from the left tip along the outer edge to the
                       // right tip, the last two return along the inner edge. The string serves
                       // both as the painted shape and as the limit for the spots, so the two
                       // can't drift apart.
                       const char *crescent =
                           "M-152,-206 C-172,-60 -80,0 4,0 C96,0 176,-70 158,-214 C130,-130 72,-96 "
                           "4,-96 C-66,-96 -122,-128 -152,-206 Z";
                       p.path(crescent, ink("yellow"));
                       p.within([&] { painter::path(p.on, crescent); },
                                [&] {
                                    p.dot({-104, -92}, 15, 11, ink("gold").body.faded(0.6));
                                    p.dot({112, -84}, 18, 13, ink("gold").body.faded(0.6));
                                    p.dot({-44, -24}, 12, 8, ink("gold").body.faded(0.6));
                                    p.dot({72, -22}, 9, 6, ink("gold").body.faded(0.6));
                                });
                       // At the middle the crescent reaches from y -96 to 0, and -48 centres the
                       // face in it.
                       p.face({0, -48}, 34, Mood::Asleep);
                       // Stars hang from its tips.
                       p.both([&](double side) {
                           // The threads end at y -128, x 152 to either side, exactly where the
                           // two hanging ornaments are put further down with Hold::Top. Change
                           // both places together.
                           p.mark({{side * 152, -206}, {side * 152, -128}}, 1.6, white.faded(0.7));
                       });
                   },
                   {.layer = Far, .depth = 0});
        // Poses for the moon's company share the crescent's layer, so depth alone orders them: the
        // crescent is 0, riders at -1 are behind its rim and ornaments at 1 are in front.
        const auto on = [](double depth, Hold hold = Hold::Middle) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // The inner edge is at y -96 in the middle, so this spot is 4 below it, and depth -1 lets
        // the rim overlap the kelpi as if it sat inside.
        page.put("kelpi", {0, -92}, 104, {.colour = "blue", .layer = Far, .depth = -1, .fixed = true});
        for (const Point &at : {Point{-84, -100}, {-56, -90}, {62, -88}, {96, -104}})
            page.put(playmates, {at.x, at.y - 4}, 42, on(-1, Hold::Foot));
        page.put("starling ⭐ lantern", {-152, -128}, 38, on(1, Hold::Top));
        page.put("starling 🌟 lantern", {152, -128}, 38, on(1, Hold::Top));
        for (const Point &at : {Point{-104, -56}, {-66, -20}, {64, -22}, {106, -56}})
            page.put("starfish crystal pearl scallop", at, 30, on(1));
    }
    page.strew(stars, {14, 14, 372, 140}, 13, 37, {.hold = Hold::Middle, .layer = Far});
    // Two narrow areas beside the moon, both ending at y 280, above the sea's start at 300.
    for (const Box &side : {Box{8, 200, 60, 80}, {334, 200, 60, 80}})
        page.strew("cloud balloon starling kite", side, 2, 36, {.hold = Hold::Middle, .layer = Far});
    page.handful(playmates, {200, 348}, {170, 16}, 7, 48, {.hold = Hold::Water});
    page.strew("moonboat buoy paperboat lily dolphin sailboat fish pearl", {10, 312, 380, 82}, 14, 36,
               {.hold = Hold::Water});
}

} // namespace

// The span below only refers to this array and doesn't own it, so the array must have static
// storage. A new scene is added here, and the span's length follows by itself.
static constexpr Layout all[] = {overTheWaves, starBeach, crystalCave, cloudMeadow, deepNight, onTheMoon};
const std::span<const Layout> starSea = all;

} // namespace painter::book
