// Tarisa's palace of pearls.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view court = "mermaid seahorse fish mermaid turtle crab octopus jellybow starfish";
constexpr std::string_view jewels = "pearl mirror 👑 💎 harp pearl conch scallop clam";
constexpr std::string_view garden =
    "coralbranch coralfan anemone coralbrain scallop clam kelp starfish pearl";
constexpr std::string_view swimmers = "fish bubbles seahorse jellyfish fish 🐠 turtle mermaid";

void beforeTheGate(Page &page) {
    deep(page, 216);
    page.put("pearlpalace", {200, 240}, 178, {.layer = Far, .depth = 900, .fixed = true});
    page.strew(swimmers, {16, 20, 368, 150}, 18, 37, {.hold = Hold::Middle, .layer = Far});
    // The path narrows from 104 at the bottom to 36 at y 240, the foot of the palace, which makes
    // it seem to lead away.
    patch(page, {{150, 420}, {164, 320}, {182, 240}, {218, 240}, {238, 320}, {254, 420}}, Soil::Candy);
    for (const Point &at : {Point{30, 272}, {76, 256}, {324, 256}, {370, 272}})
        page.put("coralbranch coralfan coraltubes", at, 64);
    page.put("tarisa", {200, 316}, 88, {.fixed = true});
    page.put("scallop", {140, 288}, 46);
    page.put("scallop", {262, 288}, 46);
    // The crowds reach 74 to either side of 90 and 312, so 16 to 164 and 238 to 386. That stops at
    // the edges of the path, which are 164 and 238 at y 320, and leaves the way to the gate open.
    page.handful(court, {90, 330}, {74, 26}, 5, 50);
    page.handful(court, {312, 330}, {74, 26}, 5, 50);
    page.strew(jewels, {10, 280, 380, 112}, 9, 32);
    page.strew(garden, {8, 256, 384, 136}, 14, 33);
}

void throneHall(Page &page) {
    room(page, 212, ink(page.one("mint pink lilac")), ink(page.one("cream sky")), Wall::Shells, true);
    // Chosen once and kept, since a choice inside the loop could give each column a colour of its
    // own.
    const std::string_view marble = page.one("snow pink mint");
    for (double x : {28.0, 114.0, 286.0, 372.0})
        page.put("column", {x, 222}, 160, {.colour = marble, .layer = Far, .fixed = true});
    // Each window sits between two columns: 46 to 98 between the centres 28 and 114, and 302 to
    // 354 between 286 and 372. Moving a column means moving its window.
    outlook(page, {46, 70, 52, 72}, "fish turtle whale");
    outlook(page, {302, 70, 52, 72}, "fish seahorse whale");
    page.put("chandelier", {200, -2}, 90, {.hold = Hold::Top, .layer = Far, .fixed = true});
    // The ends are the x of the two inner columns, so they have to follow when those move.
    garland(page, {114, 36}, {286, 36}, 40, "pearl scallop starfish", 5, 28);
    // Depth 900 is higher than any y in the hall, which lets these drift in front of the columns
    // and windows in the same layer.
    page.strew("fish seahorse bubbles lantern starfish fish", {20, 40, 360, 130}, 9, 35,
               {.hold = Hold::Middle, .layer = Far, .depth = 900});
    rug(page, {200, 326}, 150, 56, ink("pink"));
    page.put("throne", {200, 262}, 118, {.fixed = true});
    // Her foot is 6 lower than the throne's, so she comes in front of it and seems to sit there.
    page.put("tarisa", {200, 268}, 92, {.fixed = true});
    page.put("vase", {134, 262}, 52);
    page.put("vase", {268, 262}, 52);
    page.put("chest", {64, 292}, 66);
    page.put("mirror", {340, 292}, 62);
    // Centre and half width are those of the rug, so the court gathers on it; 30 against the rug's
    // 56 keeps it off the upper and lower rim.
    page.handful(court, {200, 326}, {150, 30}, 8, 50);
    page.strew(jewels, {10, 240, 380, 152}, 14, 33);
    page.strew("cushion harp teapot 🍰 books shellstool lantern", {10, 240, 380, 152}, 8, 34);
}

void palaceGarden(Page &page) {
    deep(page, 176);
    page.strew(swimmers, {16, 20, 368, 96}, 12, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("pavilion", {200, 240}, 128, {.fixed = true});
    // Her foot at 226 is higher up than the pavilion's at 240, which would put her behind it;
    // 240.1 brings her just in front and still behind whatever stands lower.
    page.put("tarisa", {200, 226}, 72, {.depth = 240.1, .fixed = true});
    pool(page, {{46, 306}, {90, 276}, {160, 280}, {184, 308}, {150, 334}, {80, 334}});
    // The spread covers 62 to 166 across and 292 to 324 down, inside the pool's 46 to 184 and 276
    // to 334, so nothing floats on the lawn.
    page.handful("fish 🦢 lily seahorse pearl", {114, 308}, {52, 16}, 3, 34, {.hold = Hold::Water});
    for (const Point &at : {Point{30, 226}, {92, 214}, {308, 214}, {370, 226}})
        page.put("coralarch coralfan coralbranch", at, 78);
    page.put("fountain", {300, 310}, 88, {.fixed = true});
    page.put("bench", {214, 290}, 52);
    page.handful(court, {200, 356}, {170, 24}, 9, 50);
    page.strew(garden, {8, 210, 384, 182}, 18, 33);
    page.strew(jewels, {8, 240, 384, 152}, 8, 30);
}

void singingRock(Page &page) {
    sky(page, 120);
    // The feet of the mountains lie 2 below the horizon at 120, so no strip of sky is left between
    // them and the water.
    peaks(page, 122, 44, ink("teal"), 0.55);
    sea(page, 120, 402);
    page.strew(inTheSky, {16, 18, 368, 66}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("pearlpalace", {318, 170}, 110,
             {.hold = Hold::Water, .layer = Far, .haze = 0.08, .fixed = true});
    page.put("rocks", {200, 298}, 170, {.hold = Hold::Water, .fixed = true});
    // She, the harp and the mirror have their feet above the foot of the rocks at 298. Depth 299
    // keeps all three in front of the rocks they rest on.
    page.put("tarisa", {190, 252}, 104, {.depth = 299, .fixed = true});
    page.put("harp", {258, 276}, 60, {.depth = 299});
    page.put("mirror", {124, 280}, 46, {.depth = 299});
    // Those right of the middle are mirrored, so the same animal picked on both sides faces
    // opposite ways.
    for (const Point &at : {Point{56, 222}, {344, 236}, {66, 306}, {334, 314}, {130, 362}, {262, 364}})
        page.put("dolphin seal mermaid dolphin turtle whale", at, 64,
                 {.flip = at.x > 200, .hold = Hold::Water});
    page.strew("lily fish pearl starfish buoy paperboat scallop 🦢 bubbles", {10, 150, 380, 242}, 22, 35,
               {.hold = Hold::Water});
}

void treasury(Page &page) {
    room(page, 198, ink(page.one("teal lilac peach")), ink("straw"), Wall::Stones, true);
    for (int row = 0; row < 2; ++row) {
        // The shelves mirror each other, 14 to 130 and 270 to 386, and leave the middle to the
        // window from 156 to 244. 92.0 makes the sum a double, as the braces allow no narrowing
        // from int.
        shelf(page, {14, 92.0 + row * 62}, 116, jewels, 4, 34);
        shelf(page, {270, 92.0 + row * 62}, 116, jewels, 4, 34);
    }
    outlook(page, {156, 44, 88, 84}, "fish whale seahorse");
    page.put("lantern", {142, -2}, 42, {.hold = Hold::Top, .layer = Far});
    page.put("lantern", {258, -2}, 42, {.hold = Hold::Top, .layer = Far});
    for (const Point &at : {Point{60, 258}, {340, 258}, {128, 244}, {272, 244}})
        page.put("chest", at, 74);
    page.put("tarisa", {200, 284}, 96, {.fixed = true});
    page.put("clam", {100, 330}, 76);
    page.put("clam", {304, 330}, 76);
    page.handful(court, {200, 356}, {160, 24}, 7, 50);
    page.strew(jewels, {10, 220, 380, 172}, 22, 31);
    page.strew("🪙 vase barrel starfish bell", {10, 220, 380, 172}, 6, 31);
}

void shellCoach(Page &page) { // drawn by seahorses
    deep(page, 270);
    page.strew(swimmers, {14, 12, 372, 60}, 8, 37, {.hold = Hold::Middle, .layer = Far});
    // This patch, 8 to 92 across and 76 to 176 down, fills the corner above the team and left of
    // the shell.
    page.strew(swimmers, {8, 76, 84, 100}, 4, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("coralbranch coralfan coraltubes", {374, 290}, 84, {.layer = Far});
    {
        const Page::Group coach(page, {256, 322});
        const Tones &coat = ink(page.one("pink lilac mint peach"));
        const std::string_view silk = page.one("cream sky yellow");
        page.build({0, 0}, {-226, -262, 376, 262},
                   [&coat, silk](Pen &p) {
                       // The reins sag by 14 on the way and end at x -196. The animals, placed
                       // from -214 to -166 at a greater depth, cover those ends.
                       for (double y : {-70.0, -112.0})
                           p.mark({{-96, -66}, {-150, y + 14}, {-196, y}}, 2.4, ink("gold").line);
                       p.tube({{-136, -34}, {120, -34}}, 11, ink("gold"));
                       const char *shell =
                           "M-128,-44 C-156,-130 -112,-222 -14,-230 C92,-234 152,-140 128,-44 Z";
                       p.path(shell, coat);
                       p.within([&] { painter::path(p.on, shell); },
                                [&] {
                                    // The ribs fan out from 8 apart at the foot to 27 at the top,
                                    // so the outermost runs from 40 to 135. They start below the
                                    // shell's rim at -44 and end above its top at -230; the clip
                                    // trims both.
                                    for (int i = -5; i <= 5; ++i)
                                        p.mark({{i * 8.0, -36}, {i * 24.0, -140}, {i * 27.0, -240}}, 3.4,
                                               coat.shade.faded(0.65));
                                    p.dot({-58, -186}, 30, 12, white.faded(0.4));
                                });
                       // The chambers have their centres at -52 and 54. Tarisa at -54 and the two
                       // guests at 36 and 74 are placed to match, so windows and passengers have
                       // to move together.
                       chamber(p, {-96, -134, 88, 84}, 28, ink(silk));
                       chamber(p, {10, -134, 88, 84}, 28, ink(silk));
                   },
                   {.layer = Far, .depth = 0});
        // The coach is stacked by depth: body 0, passengers and ornaments 1, lanterns and team 2,
        // wheels 3. The wheels thus cover the gold beam, and the lanterns its ends.
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        page.put("pearl starling 👑", {-12, -240}, 40, on(1, Hold::Middle));
        page.put("tarisa", {-54, -60}, 62, {.layer = Far, .depth = 1, .fixed = true});
        page.put(court, {36, -60}, 42, on(1, Hold::Foot));
        page.put(court, {74, -60}, 42, on(1, Hold::Foot));
        for (const Point &at : {Point{-66, -164}, {0, -174}, {62, -164}})
            page.put("starfish scallop pearl 💎", at, 30, on(1, Hold::Middle));
        for (double x : {-128.0, 122.0})
            page.put("lantern bell", {x, -62}, 30, on(2, Hold::Top));
        for (double x : {-78.0, 74.0})
            page.put("cartwheel", {x, 4}, 66, on(3, Hold::Foot));
        for (const Point &at : {Point{-214, -112}, {-166, -78}, {-210, -44}})
            page.put("seahorse dolphin fish", at, 70, {.hold = Hold::Middle, .layer = Far, .depth = 2});
    }
    page.handful(court, {200, 366}, {180, 16}, 8, 48);
    page.strew(jewels, {8, 318, 384, 74}, 9, 31);
    page.strew(garden, {8, 318, 384, 74}, 12, 32);
}

} // namespace

// A scene is reachable from outside only through this array, which has to be static because the
// span merely points to it.
static constexpr Layout all[] = {beforeTheGate, throneHall, palaceGarden, singingRock, treasury, shellCoach};
const std::span<const Layout> pearlPalace = all;

} // namespace painter::book
