// Mermaids by their lake.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// Repeats are there for weight: mermaid is three of these eight names, and lily three of the nine
// in the next list, so an even draw gives them more often than the rest.
constexpr std::string_view folkOfLake = "mermaid frog mermaid turtle mermaid seal girl snail";
constexpr std::string_view onWater = "lily 🦢 lily 🦆 frog paperboat lily fish turtle";
constexpr std::string_view bank = "reed rock grass flower tulip mushroom 🦋 frog harp mirror 🐞 flowerbush";

void lake(Page &page) {
    sky(page, 130);
    hills(page, 132, 60, ink("moss"));
    land(page, {128, 136, 126, 134, 128}, Soil::Grass);
    pool(page, {{30, 276}, {86, 214}, {200, 200}, {318, 214}, {372, 276}, {318, 334}, {200, 350}, {84, 336}});
    page.strew(inTheSky, {20, 18, 360, 66}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("willow", {44, 226}, 124, {.fixed = true});
    page.put("willow", {360, 222}, 116, {.fixed = true});
    for (const Point &at : {Point{124, 196}, {200, 190}, {276, 196}})
        page.put("tree pine", at, 58);
    page.put("rocks", {204, 284}, 96, {.hold = Hold::Water, .fixed = true});
    // She sits 26 above the foot of the rocks, and her depth is set just past their y of 284, so
    // that she comes in front of the stone and not behind it.
    page.put("mermaid", {204, 258}, 66, {.depth = 284.1});
    page.handful("mermaid", {200, 290}, {130, 40}, 4, 58, {.hold = Hold::Water});
    page.strew(onWater, {50, 220, 300, 120}, 10, 36, {.hold = Hold::Water});
    frame(page);
    page.handful(folkOfLake, {200, 378}, {170, 10}, 5, 48);
    page.strew(bank, {8, 160, 384, 232}, 18, 33);
}

void waterfall(Page &page) {
    sky(page, 110);
    cliff(page, {{-20, 104}, {90, 84}, {170, 78}, {240, 80}, {320, 90}, {420, 108}}, 236);
    // The water falls between the rocks.
    page.build({200, 240}, {-44, -168, 88, 176},
               [](Pen &p) {
                   p.blob({{-26, -160}, {26, -160}, {34, -80}, {38, 2}, {-38, 2}, {-34, -80}}, ink("sky"));
                   // Five streaks that spread as they fall: the outermost goes from x 18 through
                   // 24 to 28.
                   for (int i = -2; i <= 2; ++i)
                       p.mark({{i * 9.0, -154}, {i * 11.0 + 2, -80}, {i * 14.0, -4}}, 3, white.faded(0.75));
                   // Foam dots 12 apart with a radius of 9 overlap into one band, hiding the
                   // straight foot of the water.
                   for (int i = -3; i <= 3; ++i)
                       p.dot({i * 12.0, 2}, 9, 6, white.faded(0.9));
               },
               {.layer = Far, .depth = 900});
    land(page, {232, 226, 224, 226, 234}, Soil::Grass);
    pool(page,
         {{50, 300}, {120, 244}, {200, 236}, {284, 244}, {350, 300}, {290, 346}, {200, 356}, {108, 346}});
    // Kept in the Sky layer here, where the other scenes use Far, because the fall is in Far on
    // this page.
    page.strew(inTheSky, {16, 18, 368, 40}, 5, 36, {.hold = Hold::Middle, .layer = Sky});
    frame(page);
    // Ledges in the rock, where something grows and somebody sits.
    for (const Point &at : {Point{48, 150}, {108, 196}, {352, 150}, {292, 196}}) {
        page.build(at, {-46, -8, 92, 24}, [](Pen &p) {
            p.shape({{-41, 0}, {41, 0}, {36, 7}, {22, 6}, {12, 14}, {-8, 9}, {-20, 13}, {-34, 6}},
                    ink("tan"));
            // The grass comes second and reaches from -5 to 3, covering the ledge's flat upper
            // edge at 0, where the plant and the animal are then put.
            p.box({-44, -5, 88, 8}, 4, ink("green"));
        });
        page.put("tree flowerbush crystal bush", {at.x - 20, at.y}, 40);
        page.put("🦜 mushroom frog 🐿️ flower", {at.x + 19, at.y}, 34);
    }
    page.strew("🦋 flyinggull 🦜", {16, 124, 368, 70}, 4, 30, {.hold = Hold::Middle});
    page.handful("mermaid", {200, 306}, {110, 30}, 5, 60, {.hold = Hold::Water});
    page.strew(onWater, {70, 250, 260, 96}, 9, 36, {.hold = Hold::Water});
    page.handful(folkOfLake, {200, 380}, {170, 8}, 6, 46);
    page.strew(bank, {8, 240, 384, 152}, 14, 33);
}

void island(Page &page) {
    sky(page, 116);
    peaks(page, 118, 56, ink("teal"), 0.5);
    sea(page, 116, 402);
    garland(page, {-8, 20}, {408, 20}, 26, "lantern scallop flower", 9, 30);
    page.strew(inTheSky, {20, 70, 360, 24}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    patch(page, {{110, 250}, {150, 218}, {250, 218}, {292, 250}, {250, 280}, {150, 280}}, Soil::Grass);
    page.put("pavilion", {200, 262}, 126, {.fixed = true});
    // Mermaid and harp stand higher on the page than the pavilion's foot at 262, so both borrow a
    // depth just past it; otherwise the pavilion would be in front of them.
    page.put("mermaid", {182, 244}, 50, {.depth = 262.1});
    page.put("harp", {222, 248}, 40, {.depth = 262.1});
    page.put("willow", {130, 256}, 70);
    page.put("tulip flowerbush", {270, 264}, 36);
    for (const Point &at : {Point{50, 212}, {346, 218}, {70, 322}, {336, 318}, {200, 344}}) {
        page.put("rock", at, 58, {.hold = Hold::Water});
        // The same way of seating as in the boatyard of toy boats' elder cousins: 14 above the
        // rock's foot, with a depth a tenth past it. For the rock at 212 she is at 198 with depth
        // 212.1.
        page.put("mermaid", {at.x + 3, at.y - 14}, 56, {.depth = at.y + 0.1});
    }
    page.strew("rowboat lily 🦢 lily fish paperboat dolphin 🦆 lantern seal turtle", {10, 150, 380, 240}, 20,
               36, {.hold = Hold::Water});
}

void grotto(Page &page) { // under the lake
    deep(page, 234);
    page.strew("fish bubbles seahorse turtle fish bubbles 🐠", {16, 20, 368, 84}, 10, 36,
               {.hold = Hold::Middle, .layer = Far});
    // Held by the middle, these swim in open water round y 168, while everything put after them
    // stays below the 234 given to deep().
    page.handful("mermaid", {200, 168}, {150, 44}, 6, 68, {.hold = Hold::Middle});
    page.put("clam", {200, 292}, 92, {.fixed = true});
    for (const Point &at : {Point{32, 276}, {94, 262}, {306, 262}, {368, 276}})
        page.put("crystal kelp coralbranch coralfan", at, 82);
    page.put("mirror", {132, 300}, 50);
    page.put("harp", {268, 300}, 52);
    page.put("chest", {70, 352}, 62);
    page.handful("pearl 👑 💎 conch starfish mirror", {200, 340}, {100, 20}, 6, 32);
    page.handful("mermaid seal octopus crab turtle snail", {280, 366}, {100, 18}, 4, 46);
    page.strew("scallop anemone crystal rock kelp starfish coralbrain clam", {8, 250, 384, 142}, 18, 33);
}

void swanBoat(Page &page) {
    sky(page, 190);
    hills(page, 196, 70, ink("moss"));
    sea(page, 194, 402);
    // Starts at x 130 because the swan's head, with its beak, takes up the left of the sky as far
    // as about 112.
    page.strew(inTheSky, {130, 12, 262, 100}, 9, 40, {.hold = Hold::Middle, .layer = Far});
    // Boat and trees share the Far layer, so depth alone orders them: trees -9, passengers -1, the
    // swan 0, trimmings 1. Left to their y of 206 the trees would come over the boat.
    for (double x : {30.0, 84.0, 262.0, 318.0, 372.0})
        page.put("tree pine willow", {x, 206}, 62, {.layer = Far, .depth = -9});
    {
        const Page::Group swan(page, {206, 320});
        // One coat is drawn for the whole swan, so neck, head and hull match.
        const Tones &coat = ink(page.one("snow pink ice cream"));
        page.build(
            {0, 0}, {-190, -300, 380, 312},
            [&coat](Pen &p) {
                p.tube({{-96, -50}, {-158, -110}, {-152, -176}, {-112, -214}, {-118, -258}}, 36, coat);
                p.oval({-128, -262}, 34, 25, coat);
                p.shape({{-154, -268}, {-184, -254}, {-152, -248}}, ink("orange"));
                p.eye({-132, -266}, 7);
                p.dot({-116, -254}, 8, 5, hex(0xFF6F7D).faded(0.5));
                const char *hull =
                    "M-132,-72 C-150,0 -90,10 0,10 C96,10 150,-14 180,-112 C150,-86 120,-84 96,-78 "
                    "L-132,-78 Z";
                p.path(hull, coat);
                // The wing strokes are held inside the hull. The last one ends at x 180, past the
                // stern at that height, and is cut off at the edge.
                p.within([&] { painter::path(p.on, hull); },
                         [&] {
                             for (int i = 0; i < 4; ++i)
                                 p.mark({{40.0 + i * 26, -70}, {74.0 + i * 24, -40}, {150.0 + i * 10, -66}},
                                        2.2, coat.shade);
                         });
                // The posts stop at -76, just under the deck at -78, and the roof is drawn after
                // them, so neither end shows a gap.
                for (double x : {-100.0, 84.0})
                    p.box({x - 3, -156, 6, 80}, 2, ink("gold"));
                p.path("M-124,-146 C-70,-196 54,-196 108,-146 C60,-156 -76,-156 -124,-146 Z", ink("red"));
            },
            {.layer = Far, .depth = 0});
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        page.put("👑 flower starling", {-126, -284}, 30, on(1, Hold::Foot));
        // Depth -1 sets the passengers behind the posts and the roof, as if under the canopy.
        for (double x : {-74.0, -34.0, 8.0, 50.0})
            page.put(folkOfLake, {x, -80}, 56, {.hold = Hold::Foot, .layer = Far, .depth = -1});
        for (double x : {-84.0, -30.0, 26.0, 76.0})
            page.put("lantern flag bell", {x, -150}, 26, on(1, Hold::Top));
        for (double x : {-92.0, -48.0, -4.0, 40.0})
            page.put("porthole ringbuoy scallop flower", {x, -34}, 32, on(1, Hold::Middle));
        // The roof's ridge is at about -183.5, so a foot at -178 is sunk a little into it and the
        // pennant does not float.
        page.put("pennant", {-4, -178}, 36, on(1, Hold::Foot));
    }
    page.strew(onWater, {8, 216, 50, 90}, 3, 36, {.hold = Hold::Water});
    page.strew("mermaid seal mermaid frog", {10, 342, 380, 50}, 5, 50, {.hold = Hold::Water});
    page.strew(onWater, {8, 330, 384, 64}, 14, 35, {.hold = Hold::Water});
}

} // namespace

// The order here is the order in which the span hands out the layouts; the functions themselves
// are private to this file, so the span is the way to them.
static constexpr Layout all[] = {lake, waterfall, island, grotto, swanBoat};
const std::span<const Layout> mermaidLake = all;

} // namespace painter::book
