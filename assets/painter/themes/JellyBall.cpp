// The ball of the jellyfish.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// Paints five scenes of a jellyfish ball, each as a function that fills the Page it is given. A
// scene first sets its backdrop with room or deep, then places its large pieces, and ends by
// scattering small things with strew. The word lists are shared between scenes, so editing one
// changes several pictures. Many positions mirror about x = 200, and explicit layers and depths
// settle the order where things overlap. The scenes keep no state between calls; callers reach
// them through the jellyBall span.
constexpr std::string_view dancers = "jellyfish jellybow jellyfish jellybow seahorse octopus";
constexpr std::string_view guests = "fish seahorse starfish crab snail turtle hermit seal";
// Plain names and emoji may mix in one list, with a space between entries.
constexpr std::string_view band = "🎻 🎺 🎷 🪗 🎸 drum 🪘";
constexpr std::string_view buffet = "🍰 🧁 🍹 🍩 🍓 cake plate 🍇 🍮 teacup";
constexpr std::string_view decoration = "balloon lantern starfish scallop balloon bubbles";

void ballroom(Page &page) {
    room(page, 206, ink(page.one("violet lilac pink")), ink(page.one("sky cream")), Wall::Shells, true);
    // Picked once outside the loop, so the four columns share one colour.
    const std::string_view marble = page.one("pink snow lilac mint");
    for (double x : {30.0, 136.0, 264.0, 370.0})
        page.put("column", {x, 214}, 150, {.colour = marble, .layer = Far, .fixed = true});
    // This opening spans x 54 to 114, midway between the columns at 30 and 136. The next one is
    // its mirror image: 400 - 114 = 286.
    outlook(page, {54, 72, 60, 76}, "fish whale turtle");
    outlook(page, {286, 72, 60, 76}, "fish whale seahorse");
    page.put("chandelier", {200, -2}, 104, {.hold = Hold::Top, .layer = Far, .fixed = true});
    page.glow({200, 60}, 130, hex(0xFFE9A0).faded(0.3));
    garland(page, {30, 44}, {136, 44}, 14, "flag starfish", 3, 27);
    garland(page, {264, 44}, {370, 44}, 14, "flag starfish", 3, 27);
    rug(page, {200, 308}, 160, 66, ink("violet"));
    for (double x : {164.0, 200.0, 236.0}) {
        // Depth 201 for the instrument against 200 for its player keeps each pair in a fixed
        // order, whatever the y values.
        page.put(guests, {x - 6, 200}, 42, {.depth = 200});
        page.put(band, {x + 8, 206}, 26, {.depth = 201});
    }
    page.handful(dancers, {200, 304}, {130, 50}, 9, 54, {.hold = Hold::Middle, .depth = 330});
    tableWith(page, {58, 262}, "pink", buffet, 4, 28);
    tableWith(page, {344, 262}, "sky", buffet, 4, 28);
    page.handful(guests, {200, 372}, {180, 14}, 7, 44);
    page.strew(decoration, {10, 230, 380, 150}, 8, 34);
    page.strew(buffet, {10, 280, 380, 110}, 5, 27);
}

void reefDance(Page &page) {
    deep(page, 218);
    // The two garlands meet with an overlap, x 196 to 204, so no gap shows in the middle.
    garland(page, {-8, 24}, {204, 18}, 30, "lantern scallop", 5, 32);
    garland(page, {196, 18}, {408, 24}, 30, "lantern scallop", 5, 32);
    page.strew("fish bubbles fish 🐠 seahorse", {16, 78, 368, 30}, 6, 34,
               {.hold = Hold::Middle, .layer = Far});
    // Naming Point on the first item gives the braced list its element type; the other items
    // convert to it.
    for (const Point &at : {Point{24, 258}, {84, 246}, {318, 246}, {378, 258}})
        page.put("coralbranch coralfan coraltubes anemone", at, 84);
    page.handful(dancers, {200, 190}, {150, 56}, 9, 56, {.hold = Hold::Middle});
    page.put("clam", {200, 282}, 74);
    page.handful(guests, {200, 318}, {150, 22}, 7, 46);
    for (double x : {60.0, 120.0, 280.0, 340.0})
        page.put(band, {x, 300}, 34);
    tableWith(page, {110, 372}, "yellow", buffet, 4, 28);
    tableWith(page, {292, 372}, "pink", buffet, 4, 28);
    page.strew("scallop starfish conch kelp coralbrain anemone rock", {8, 240, 384, 152}, 14, 32);
}

void stage(Page &page) {
    room(page, 232, ink(page.one("navy teal violet")), ink("brown"), Wall::Paper);
    // Curtains around the stage.
    page.build({200, 236}, {-206, -240, 412, 246},
               [](Pen &p) {
                   // Coordinates in the lambda are relative to {200, 236}, so this floor from y
                   // -18 to 4 lies at 218 to 240 on the page.
                   p.box({-150, -18, 300, 22}, 3, ink("tan"));
                   // Each x is multiplied by side, so a change of sign mirrors the whole curtain.
                   // At the top a strip is 16 wide and the step is 14, so neighbours overlap by 2.
                   // The last strip, i = 3, reaches 164 + 42 = 206, exactly the edge of the box
                   // given to build.
                   p.both([&](double side) {
                       for (int i = 0; i < 4; ++i)
                           p.blob({{side * (148 + i * 14), -232},
                                   {side * (134 + i * 15), -120},
                                   {side * (146 + i * 14), 2},
                                   {side * (162 + i * 14), 2},
                                   {side * (164 + i * 14), -232}},
                                  ink("red"));
                   });
                   // Nine swags run from x -184 to 184. Even ones are coral, so both ends match.
                   for (int i = 0; i < 9; ++i)
                       p.oval({-184.0 + i * 46, -230}, 26, 24, ink(i % 2 ? "red" : "coral"));
               },
               {.layer = Far, .depth = 900});
    // Depths 901 to 903 continue from the curtains' 900: decoration, dancers, then instruments.
    // Keep them above 900 when adding to the stage, as all of these share the Far layer.
    page.strew(decoration, {76, 50, 248, 60}, 7, 34, {.hold = Hold::Middle, .layer = Far, .depth = 901});
    page.handful(dancers, {200, 152}, {100, 40}, 6, 56, {.hold = Hold::Middle, .layer = Far, .depth = 902});
    for (double x : {96.0, 148.0, 252.0, 304.0})
        page.put(band, {x, 222}, 36, {.layer = Far, .depth = 903});
    // The audience sits in staggered rows of 6, 7 and 6. The middle row starts at 38 instead of
    // 64, about half a seat of 54, and ends at 362. Seats 1 and 4 of each row draw from dancers,
    // the rest from guests.
    for (int row = 0; row < 3; ++row)
        for (int i = 0; i < 6 + row % 2; ++i)
            page.put(i % 3 == 1 ? dancers : guests, {(row % 2 ? 38.0 : 64.0) + i * 54, 282.0 + row * 50}, 45);
    page.strew(buffet, {10, 250, 380, 142}, 10, 27);
    page.strew(decoration, {10, 250, 380, 142}, 4, 30);
}

void moonTerrace(Page &page) {
    deep(page, 176);
    page.strew("bubbles jellyfish fish jellybow bubbles fish", {16, 24, 368, 100}, 13, 42,
               {.hold = Hold::Middle, .layer = Far});
    land(page, {198, 198, 198, 198}, Soil::Stone);
    page.put("pavilion", {200, 240}, 132, {.fixed = true});
    // The pair stands at y 222 and 224, higher up than the pavilion's 240; a depth of 240.1 orders
    // them just past that value.
    page.put(dancers, {184, 222}, 46, {.depth = 240.1});
    page.put(dancers, {218, 224}, 46, {.depth = 240.1});
    for (double x : {32.0, 104.0, 296.0, 368.0})
        page.put("lamp", {x, 240}, 78);
    page.put("fountain", {70, 316}, 78);
    page.put("fountain", {330, 316}, 78);
    page.handful(dancers, {200, 306}, {90, 40}, 7, 52, {.hold = Hold::Middle, .depth = 340});
    page.handful(guests, {200, 372}, {170, 14}, 7, 44);
    page.handful(band, {200, 350}, {140, 8}, 4, 32);
    page.strew(buffet, {10, 250, 380, 142}, 6, 27);
    page.strew("pot scallop starfish pearl clam anemone bench", {8, 220, 384, 172}, 10, 33);
}

void coralOrgan(Page &page) {
    deep(page, 250);
    for (const Box &side : {Box{8, 14, 84, 190}, {308, 14, 84, 190}})
        page.strew("bubbles fish jellyfish seahorse 🐠 lantern", side, 6, 40,
                   {.hold = Hold::Middle, .layer = Far});
    for (double x : {34.0, 366.0})
        page.put("coralfan coralbranch coraltubes", {x, 296}, 88);
    {
        // While this object lives, positions are relative to {200, 292}. It needs a name and its
        // own block: an unnamed temporary would end at once, and the calls after the block use
        // page coordinates again.
        const Page::Group organ(page, {200, 292});
        // The lambda captures both by reference, and they live until the block closes. One pick
        // each gives all nine pipes the same tones.
        const Tones &coat = ink(page.one("violet teal pink blue")), &pipe = ink(page.one("gold mint peach"));
        page.build({0, 0}, {-130, -288, 260, 296},
                   [&coat, &pipe](Pen &p) {
                       for (int i = 0; i < 9; ++i) {
                           // The cosine makes the pipes tallest in the middle: i = 4 gives top
                           // -274, while i = 0 and 8 give about -175. The angle stays within 1.52
                           // radians, just short of a quarter turn, so the cosine never goes
                           // negative.
                           const double x = -104 + i * 26, top = -170 - 104 * std::cos((i - 4) * 0.38);
                           // The height is measured up from -78, so every pipe ends on the same
                           // line, however high its top is.
                           p.box({x - 11, top, 22, -78 - top}, 8, pipe);
                           p.oval({x, top + 2}, 12, 6, ink("brown"));
                           p.dot({x, -104}, 5, 9, pipe.line.faded(0.8));
                       }
                       // Drawn after the pipes, so the bar and the case overlap their lower ends.
                       p.box({-122, -116, 244, 16}, 8, coat);
                       p.box({-114, -84, 228, 86}, 12, coat);
                       p.box({-92, -62, 184, 22}, 5, ink("snow"));
                       for (int i = 1; i < 14; ++i) {
                           // Thirteen lines divide the keyboard into 14 white keys of about 13.14
                           // each. Dividing by 14.0 keeps the fraction, which integer division
                           // would drop.
                           const double x = -92 + i * 184 / 14.0;
                           p.mark({{x, -60}, {x, -43}}, 1.2, ink("slate").line);
                           // Skipping i = 3, 7 and 10 leaves black keys in groups of two and
                           // three, as on a piano, over two octaves.
                           if (i % 7 != 3 && i % 7 != 0)
                               p.mark({{x, -59}, {x, -51}}, 5, ink("ink").line);
                       }
                       p.both([&](double side) { p.oval({side * 118, -46}, 15, 44, ink("cream")); });
                   },
                   {.layer = Far, .depth = 0, .fixed = true});
        // The outer two hang at -244 and the inner two at -276, following the arch of the pipes.
        // Depth 1 puts them after the organ's 0.
        for (int i = 0; i < 4; ++i)
            page.put("bubbles fish starling 🎵", {-78.0 + i * 52, i % 3 ? -276.0 : -244.0}, 30,
                     {.hold = Hold::Middle, .layer = Far, .depth = 1});
        for (double x : {-84.0, -42.0, 0.0, 42.0, 84.0})
            page.put("starfish scallop starling 🐚", {x, -16}, 30,
                     {.hold = Hold::Middle, .layer = Far, .depth = 1});
        page.put("octopus", {0, 8}, 66, {.fixed = true});
        page.put(band, {-118, 12}, 40);
        page.put(band, {118, 12}, 40);
        page.put(band, {-72, 14}, 36);
        page.put(band, {72, 14}, 36);
    }
    page.handful(dancers, {200, 336}, {160, 20}, 8, 52, {.hold = Hold::Middle, .depth = 350});
    page.handful(guests, {200, 380}, {180, 8}, 7, 44);
    page.strew(buffet, {10, 270, 380, 122}, 6, 27);
    page.strew("scallop starfish conch kelp coralbrain anemone rock", {8, 270, 384, 122}, 10, 32);
}

} // namespace

static constexpr Layout all[] = {ballroom, reefDance, stage, moonTerrace, coralOrgan};
// The span only points at the array, which therefore needs static storage. Both are
// constant-initialised, so other static initialisers can read them at any time.
const std::span<const Layout> jellyBall = all;

} // namespace painter::book
