// Mervala's feather draws a treasure chart, and the chart comes alive.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// One for each key ring, in their order.
constexpr std::string_view giants[] = {"anchor", "wheel",    "starfish",   "scallop", "compass", "whaletail",
                                       "crab",   "seahorse", "lighthouse", "fish",    "palm",    "pearl"};
constexpr std::string_view monsters = "whale octopus seahorse dolphin turtle fish shark kelpi mermaid";
constexpr std::string_view fleet = "ship sailboat fisher raft rowboat paperboat";
constexpr std::string_view marks = "compass map chest anchor telescope shovel quill bottlemail ⏳ 🗝️";
constexpr std::string_view places =
    "castle hut lighthouse palm tree volcano camp windmill house pine clocktower";

// With a subject of 0 or more the giant is settled by it, counted round the twelve: 14 gives
// giants[2], the starfish. With a negative subject each call draws afresh, so a layout that needs
// the same giant twice must keep the result. The two 12s are the length of giants, written by
// hand; a shorter list would be read past its end, and names added to a longer one would not be
// reached.
std::string_view giantOf(Page &page) {
    return giants[page.subject >= 0 ? page.subject % 12 : page.dice(12)];
}

// Lays seven shore points round the centre, beginning at the western tip. wide and high are half
// measures: 64 and 32 at {80, 92} give a shore from x 16 to 144 and from y 60 to 124. The uneven
// factors keep the islet from looking like an oval, and the middle of the northern shore dips to
// three quarters of high.
void islet(Page &page, Point at, double wide, double high) {
    coast(page, {{at.x - wide, at.y},
                 {at.x - wide * 0.55, at.y - high},
                 {at.x, at.y - high * 0.75},
                 {at.x + wide * 0.6, at.y - high},
                 {at.x + wide, at.y + high * 0.1},
                 {at.x + wide * 0.4, at.y + high},
                 {at.x - wide * 0.5, at.y + high * 0.85}});
}

void archipelago(Page &page) {
    chart(page);
    // Both loops read these centres, so places and marks follow when an islet is moved. The routes
    // below have their own numbers and do not.
    const Point islets[] = {{80, 92}, {316, 84}, {84, 318}, {322, 316}};
    for (const Point &at : islets)
        islet(page, at, 64, 32);
    islet(page, {200, 208}, 84, 50);
    route(page, {{92, 110}, {160, 130}, {250, 96}, {318, 104}, {340, 190}, {300, 262}, {316, 312}});
    // From the south-western islet to the middle one, whose shore spans x 116 to 284 and y 158 to
    // 258; the end at {160, 226} is therefore on land.
    route(page, {{86, 300}, {120, 240}, {160, 226}});
    page.put(giantOf(page), {200, 246}, 112, {.fixed = true});
    for (const Point &at : islets) {
        page.put(places, {at.x - 26, at.y + 18}, 54);
        page.put(places, {at.x + 22, at.y + 20}, 48);
        page.put(marks, {at.x, at.y + 30}, 32);
    }
    page.strew(fleet, {42, 60, 316, 318}, 8, 42, {.hold = Hold::Water});
    page.strew(monsters, {42, 60, 316, 318}, 10, 42, {.hold = Hold::Water});
    page.strew(marks, {42, 60, 316, 318}, 12, 33);
}

void greatIsland(Page &page) {
    chart(page);
    coast(page, {{50, 210},
                 {70, 110},
                 {150, 84},
                 {226, 104},
                 {300, 82},
                 {352, 140},
                 {340, 232},
                 {360, 300},
                 {270, 340},
                 {190, 312},
                 {100, 334},
                 {58, 280}});
    route(page, {{84, 290}, {130, 250}, {110, 190}, {170, 150}, {240, 178}, {250, 240}, {310, 262}});
    // The cross lies 14 below the last point of the route, so the two have to be moved together.
    page.put("❌", {312, 276}, 30, {.fixed = true});
    page.put(giantOf(page), {196, 236}, 108, {.fixed = true});
    page.handful(places, {110, 156}, {46, 34}, 3, 52);
    page.handful(places, {292, 156}, {44, 36}, 3, 52);
    page.handful(places, {120, 290}, {44, 24}, 3, 50);
    page.handful("pirate captain parrot crabhat girl boy cat", {270, 286}, {64, 26}, 4, 44);
    page.strew("pine tree rock palm hut flower", {70, 110, 260, 200}, 8, 36);
    // This strip covers y 60 to 84, along the northern shore, and the next one y 350 to 378, clear
    // of the island's southernmost point at 340. The later fleet is spread over the whole chart
    // and relies on its Water hold instead.
    page.strew(fleet, {42, 60, 316, 24}, 4, 44, {.hold = Hold::Water});
    page.strew(monsters, {42, 350, 316, 28}, 5, 42, {.hold = Hold::Water});
    page.strew(fleet, {42, 60, 316, 318}, 6, 36, {.hold = Hold::Water});
    page.strew(marks, {42, 60, 316, 318}, 12, 32);
}

void penAtWork(Page &page) {
    chart(page);
    islet(page, {110, 150}, 86, 50);
    islet(page, {290, 268}, 84, 54);
    islet(page, {94, 318}, 60, 32);
    route(page, {{110, 160}, {190, 190}, {230, 240}, {290, 270}});
    page.put("quill", {330, 170}, 128, {.fixed = true});
    // x 206 is just the western tip of the second islet (290 - 84), so the giant stands at the end
    // of the land and beside the route.
    page.put(giantOf(page), {206, 262}, 106, {.fixed = true});
    page.handful(places, {108, 162}, {60, 22}, 3, 54);
    page.handful(places, {296, 286}, {58, 22}, 3, 54);
    // Two places here and not three, since this islet is only 60 by 32 in half measures.
    page.handful(places, {94, 328}, {38, 12}, 2, 48);
    page.strew(monsters, {42, 60, 316, 318}, 9, 44, {.hold = Hold::Water});
    page.strew(fleet, {42, 60, 316, 318}, 8, 42, {.hold = Hold::Water});
    page.strew("⭐ 🪶 🌙 ☀️ compass 🖌️ 🪙 💎 map shovel bottlemail telescope ⏳ 🗝️", {42, 60, 316, 318}, 14,
               31);
}

void seaOfMonsters(Page &page) {
    chart(page);
    for (const Point &at : {Point{60, 66}, {340, 70}, {60, 340}, {344, 340}})
        islet(page, at, 52, 30);
    route(page, {{66, 78}, {120, 140}, {100, 220}, {170, 290}, {260, 290}, {330, 336}});
    page.put(giantOf(page), {200, 234}, 118, {.fixed = true});
    // Eight swimmers on an oval round {200, 214}, an eighth of a turn apart. i = 0 comes to about
    // {322, 247}. Where i divides by 3 (0, 3, 6) a ship is put, else a monster: three ships and
    // five monsters. Those right of the centre are flipped. The 0.3 turns the ring a little;
    // without it two of them would stand straight above and below the centre, where the sign of
    // the cosine is mere rounding.
    for (int i = 0; i < 8; ++i) {
        const double a = i * M_PI / 4 + 0.3;
        page.put(i % 3 ? monsters : fleet, {200 + 128 * std::cos(a), 214 + 112 * std::sin(a)}, 58,
                 {.flip = std::cos(a) > 0, .hold = Hold::Water});
    }
    // The four islet centres again, each 16 lower, so that the places stand on the southern half
    // of the land. Change them together with the loop above.
    for (const Point &at : {Point{60, 82}, {340, 86}, {60, 356}, {344, 356}})
        page.handful(places, at, {30, 8}, 2, 44);
    page.strew(marks, {42, 60, 316, 318}, 14, 33);
    page.strew("fish starfish conch buoy pearl 🐚", {42, 60, 316, 318}, 12, 30, {.hold = Hold::Water});
}

void seaSerpent(Page &page) { // so long that ships sail under it
    chart(page);
    for (const Point &at : {Point{70, 76}, {330, 74}, {72, 338}, {330, 338}})
        islet(page, at, 58, 32);
    route(page, {{76, 92}, {150, 106}, {250, 92}, {330, 90}});
    route(page, {{80, 326}, {170, 316}, {240, 330}, {326, 326}});
    {
        // While this group lives, positions are counted from {200, 252}: {-28, 8} is {172, 260} on
        // the chart. The braces end it, and what follows is in chart positions again, so nothing
        // may be moved across them without new numbers.
        const Page::Group serpent(page, {200, 252});
        // The skin is drawn once, before the serpent is built, so tail, loops, neck and head all
        // share it.
        const Tones &skin = ink(page.one("moss slate brick"));
        page.build(
            {0, 0}, {-176, -126, 352, 140},
            [&skin](Pen &p) {
                const struct {
                    double x, half, high, thick;
                } loops[] = {{134, 24, 52, 17}, {62, 34, 78, 25}, {-28, 40, 92, 31}};
                p.blob({{154, 2}, {160, -34}, {176, -46}, {170, -20}, {166, 4}}, skin);
                for (const auto &loop : loops) {
                    // Five spines over each loop, dropping by 6 times the square of i to follow
                    // the arch: on the middle loop they start at -78, and at -54 for i = 2. They
                    // come before the body so that it covers their feet, and a thicker loop gets
                    // longer spines, which still show above it.
                    for (int i = -2; i <= 2; ++i) {
                        const double x = loop.x + i * loop.half * 0.42,
                                     y = -loop.high + std::abs(i) * std::abs(i) * 6;
                        p.shape({{x - 6, y}, {x + 1, y - 20 - loop.thick * 0.2}, {x + 8, y}}, ink("straw"));
                    }
                    p.tube({{loop.x - loop.half, 4},
                            {loop.x - loop.half * 0.86, -loop.high * 0.66},
                            {loop.x, -loop.high},
                            {loop.x + loop.half * 0.86, -loop.high * 0.66},
                            {loop.x + loop.half, 4}},
                           loop.thick, skin);
                }
                p.tube({{-104, 4}, {-112, -50}, {-128, -82}}, 32, skin);
                p.both([&](double side) {
                    p.shape({{-134 + side * 20, -112}, {-134 + side * 30, -126}, {-134 + side * 8, -118}},
                            ink("straw"));
                });
                // The head goes on after the neck and horns, hiding the neck's end and the roots
                // of the horns.
                p.oval({-134, -92}, 38, 28, skin);
                p.face({-138, -94}, 26, Mood::Laughing);
                // Ripples where the serpent meets the water. The numbers are the feet of neck and
                // loops: -104 for the neck, then x - half and x + half for each loop, as -68 and
                // 12 for the largest. They are written out, so a changed loop needs new ripples
                // too.
                for (double x : {-104.0, -68.0, 12.0, 28.0, 96.0, 110.0, 158.0})
                    p.mark({{x - 18, 6}, {x, 10}, {x + 18, 6}}, 2, ink("teal").line.faded(0.6));
            },
            {.depth = -1, .fixed = true});
        // These two lie under the largest loop (x -28) and the middle one (x 62), and their depth
        // of 2 against the serpent's -1 brings them before its body.
        page.put(fleet, {-28, 8}, 44, {.hold = Hold::Water, .depth = 2});
        page.put("raft rowboat paperboat fish", {62, 8}, 34, {.hold = Hold::Water, .depth = 2});
    }
    for (const Point &at : {Point{70, 92}, {330, 90}, {72, 354}, {330, 354}}) {
        page.put(places, {at.x - 24, at.y}, 50);
        page.put(places, {at.x + 24, at.y + 2}, 46);
    }
    page.put("ship", {200, 84}, 62, {.hold = Hold::Water});
    page.put("whale kelpi shark", {200, 352}, 66, {.hold = Hold::Water});
    // The box from x 130 to 270 just fits between the northern islets, whose shores end at 128 and
    // begin again at 272.
    page.strew(monsters, {130, 46, 140, 60}, 2, 42, {.hold = Hold::Water});
    page.strew("dolphin turtle sailboat bottlemail fish", {42, 120, 316, 40}, 5, 42, {.hold = Hold::Water});
    // Begins at 276, below the serpent's own box, which ends at 252 + 14 = 266.
    const Box below{42, 276, 316, 104};
    page.strew(fleet, below, 3, 44, {.hold = Hold::Water});
    page.strew(monsters, below, 4, 44, {.hold = Hold::Water});
    page.strew(marks, below, 6, 35);
}

void greatBottle(Page &page) { // a whole bay, posted to somebody
    chart(page);
    const Point islets[] = {{74, 74}, {326, 74}, {74, 346}, {326, 346}};
    for (const Point &at : islets)
        islet(page, at, 56, 28);
    route(page, {{96, 84}, {150, 104}, {250, 104}, {304, 84}});
    route(page, {{96, 340}, {150, 310}, {250, 310}, {304, 340}});
    {
        const Page::Group bottle(page, {196, 268});
        page.build({0, 0}, {-166, -156, 352, 172},
                   [](Pen &p) {
                       // The cork comes before the glass and starts at x 150, 8 short of the
                       // bottle's mouth at 158, so its inner end is seen behind the glass.
                       p.box({150, -104, 30, 50}, 6, ink("tan"));
                       const char *glass =
                           "M-158,-70 C-158,-130 -146,-148 -112,-148 L42,-148 C84,-148 92,-106 118,-104 "
                           "L158,-104 L158,-54 L118,-54 C92,-52 84,8 42,8 L-112,8 C-146,8 -158,-10 "
                           "-158,-70 Z";
                       p.path(glass, ink("ice"));
                       // The outline is laid again as a limit, and sea, sand, waves and shine are
                       // drawn inside it. That is why the water may be a plain rectangle, wider
                       // than the bottle. Its level, -54, is the lower edge of the neck, so the
                       // neck stays dry.
                       p.within([&] { painter::path(p.on, glass); },
                                [&] {
                                    p.flat({{-160, -54}, {160, -54}, {160, 10}, {-160, 10}}, ink("sky").body);
                                    p.blob({{-132, 12}, {-118, -34}, {-66, -42}, {-20, -32}, {-6, 12}},
                                           ink("straw"));
                                    for (double x : {10.0, 48.0, 82.0})
                                        p.mark({{x, -30}, {x + 12, -26}, {x + 24, -30}}, 1.8,
                                               white.faded(0.9));
                                    p.dot({-60, -136}, 66, 5, white.faded(0.9));
                                });
                       // The filling has covered the inner half of the outline, so the line is
                       // drawn once more on top. Cairo keeps its path between calls; clearing it
                       // stops this one from running into the next drawing.
                       painter::path(p.on, glass);
                       stroke(p.on, ink("teal").line, p.line * 1.3);
                       cairo_new_path(p.on);
                   },
                   {.depth = -1, .fixed = true});
        // These are put through the page and not inside the limit above, so the glass cuts nothing
        // off them: their places and sizes alone keep them in the bottle. Depths 1 to 4 go from
        // the back of the bay to the front.
        page.put("palm lighthouse castle", {-108, -30}, 84, {.depth = 1});
        page.put("hut house tent", {-62, -24}, 52, {.depth = 2});
        page.put("girl boy pirate cat", {-26, -16}, 38, {.depth = 3});
        page.put("ship sailboat", {46, -14}, 78, {.hold = Hold::Water, .depth = 1});
        page.put("whale dolphin fish", {4, 0}, 34, {.hold = Hold::Water, .depth = 4});
        page.put("cloud flyinggull ☀️ 🌙", {-14, -112}, 40, {.hold = Hold::Middle, .depth = 1});
        page.put("flyinggull cloud kite", {106, -82}, 30, {.hold = Hold::Middle, .depth = 1});
        page.put("crab starfish chest", {-88, -4}, 34, {.depth = 4});
    }
    for (const Point &at : islets) {
        page.put(places, {at.x - 24, at.y + 14}, 50);
        page.put(places, {at.x + 24, at.y + 16}, 46);
    }
    page.put("ship", {200, 92}, 62, {.hold = Hold::Water});
    page.put("octopus whale shark", {200, 360}, 74, {.hold = Hold::Water});
    page.handful(fleet, {200, 82}, {84, 10}, 3, 44, {.hold = Hold::Water});
    page.handful(fleet, {200, 354}, {84, 24}, 4, 46, {.hold = Hold::Water});
    // With its origin at y 268 the bottle's box covers 112 to 284. One band ends at 110 and the
    // other begins at 292, so monsters and marks leave it free.
    for (const Box &free : {Box{42, 48, 316, 62}, {42, 292, 316, 88}}) {
        page.strew(monsters, free, 4, 43, {.hold = Hold::Water});
        page.strew(marks, free, 5, 34);
    }
}

} // namespace

// All six layouts of the theme. Only the first four call giantOf, so the last two show no giant
// for the page's subject.
static constexpr Layout all[] = {archipelago, greatIsland, penAtWork, seaOfMonsters, seaSerpent, greatBottle};
const std::span<const Layout> livingChart = all;

} // namespace painter::book
