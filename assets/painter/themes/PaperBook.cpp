// Hollo's picture book: whoever opens it sees islands of paper rise.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// One story a book, in the order of the books.
constexpr std::string_view heroes[] = {"moonboat",    "crownwhale", "chest",      "lighthouse",
                                       "octopuscook", "wingturtle", "paperboat",  "bottlemail",
                                       "clam",        "snowglobe",  "catcaptain", "starfisher"};
constexpr std::string_view paperFolk = "girl boy cat gull penguin bear turtle snail frog ghost kelpi dino";
constexpr std::string_view paperSky = "cloud starling balloon flyinggull kite cloud airballoon";
constexpr std::string_view paperLand = "tree pine house castle windmill hut tent";

// A subject of 0 or more picks its story by remainder, so 14 gives 14 % 12 = 2, the chest; a
// negative one leaves the choice to the dice. Both twelves are the length of heroes written by
// hand: a name added there is not reached until they grow with it, and one taken away would let
// the index run past the end. Each layout asks once and uses the answer once, since a second roll
// could bring another hero.
std::string_view heroOf(Page &page) {
    return heroes[page.subject >= 0 ? page.subject % 12 : page.dice(12)];
}

// The six layouts start with this, so the paper material is set before they lay their sheets. The
// tones enter the drawing by reference and have to outlive this call; the inks passed here are
// entries of ink's static table.
void backdrop(Page &page, const Tones &colour) {
    page.material = Material::Paper;
    sky(page, 420);
    // The origin stands 100 above the page, so y 420 in the drawing is 320 on the page. There all
    // wedges have their tip. At a width of 400 the first has its far edge from x -280 to -240 and
    // the second from -200 to -160, so folds and gaps are equally wide.
    page.build({0, -100}, {-2, 100, page.width + 4, 404},
               [wide = page.width, &colour](Pen &p) {
                   // Folds of the background run from the middle.
                   for (int i = 0; i < 12; ++i)
                       p.flat({{wide / 2, 420},
                               {wide / 2 + (i - 6) * wide * 0.2, 90},
                               {wide / 2 + (i - 5.5) * wide * 0.2, 90}},
                              colour.light.faded(0.22));
               },
               {.layer = Sky, .depth = -1000});
}

// The open book itself, in front.
void pages(Page &page) {
    page.build({200, 402}, {-page.width / 2 - 2, -66, page.width + 4, 70}, [wide = page.width](Pen &p) {
        p.both([&](double side) {
            p.blob({{0, -40},
                    {side * wide * 0.2, -56},
                    {side * wide * 0.47, -44},
                    {side * wide * 0.49, 6},
                    {side * wide * 0.2, -4},
                    {0, 8}},
                   ink("brick"));
            // Each sheet lies over the last and 3 higher at the spine: -44, -47, -50. The crease
            // drawn afterwards starts at that final -50. The sheets stop at 0.47 of the width
            // against 0.49 for the cover, which leaves a brick rim.
            for (int i = 0; i < 3; ++i)
                p.blob({{0, -44.0 - i * 3},
                        {side * wide * 0.2, -60.0 - i * 2},
                        {side * wide * 0.455, -48.0 - i * 3},
                        {side * wide * 0.47, -4.0 - i * 3},
                        {side * wide * 0.2, -14.0 - i * 3},
                        {0, -2.0 - i * 3}},
                       ink("cream"));
        });
        p.mark({{0, -50}, {0, -6}}, 2, ink("tan").shade);
    });
}

// Large and small by turns between two sheets, none in step with the strip behind; the hero stands in the
// gap.
void strip(Page &page, std::string_view large, std::string_view small, double foot, double depth, bool even,
           bool hero, Hold hold = Hold::Foot) {
    const double air = hold == Hold::Foot ? 3 : 11; // what swims needs more of it
    double x = even ? 6 : -14;
    for (int i = 0; x < 372; ++i) {
        // Comparing the remainder with a bool swaps the turns. With even set, odd i are large and
        // the row opens with a small piece centred at 6 + 19 = 25; otherwise it opens with a large
        // one at -14 + 28.5 = 14.5.
        const bool big = i % 2 == even;
        const double size = big ? 57 : 38, at = x + size / 2;
        // Traced for an even strip held by the foot, with the hero's gap: centres fall at 25,
        // 75.5, 126, 176.5, 227, 277.5, 328 and 378.5. The three from 126 to 227 are left out; 126
        // is exactly 74 from the middle and the test wants more.
        if (at > 12 && (!hero || std::abs(at - 200) > 74))
            page.put(big ? large : small, {at, foot}, size,
                     {.flip = page.often(), .hold = hold, .depth = depth});
        // The step is taken for a piece left out as well, so the turns go on beyond the gap as if
        // it were filled.
        x += size + air;
    }
}

void paperOcean(Page &page) {
    backdrop(page, ink("sky"));
    page.strew(paperSky, {16, 24, 368, 100}, 14, 38, {.hold = Hold::Middle, .layer = Far});
    const std::string_view blues[] = {"ice", "sky", "blue", "teal", "navy"};
    for (int i = 0; i < 5; ++i) {
        // What swims gets depth y + 1, just in front of its own sheet and well behind the next one
        // at y + 46, so each wave rises before the things of the wave behind it.
        const double y = 164 + i * 46;
        sheet(page, y, {y, y - 12, y + 2, y - 12, y + 2, y - 12, y + 2, y - 12, y}, ink(blues[i]));
        // This test has to agree with the flag handed to strip below: the gap is kept only in the
        // row where the hero stands, here the one at y 210.
        if (i == 1)
            page.put(heroOf(page), {200, y + 32}, 112, {.depth = y + 1, .fixed = true});
        strip(page, "ship sailboat whale", "fish paperboat seahorse dolphin", y + 12, y + 1, i % 2, i == 1,
              Hold::Middle);
    }
    page.strew("starfish scallop fish conch seahorse crab", {10, 350, 380, 44}, 8, 36,
               {.hold = Hold::Middle});
}

void paperIsland(Page &page) {
    backdrop(page, ink("peach"));
    page.strew(paperSky, {16, 24, 368, 96}, 14, 38, {.hold = Hold::Middle, .layer = Far});
    const std::string_view greens[] = {"mint", "lime", "green", "moss"};
    for (int i = 0; i < 4; ++i) {
        const double y = 168 + i * 50;
        // The lists are spelled out as vectors because a conditional cannot choose between two
        // bare braced lists. Even sheets are high at the edges and odd ones low, so neighbouring
        // outlines do not run parallel.
        sheet(page, y,
              i % 2 ? std::vector<double>{y + 8, y - 14, y - 4, y - 18, y + 6}
                    : std::vector<double>{y - 14, y + 4, y - 20, y + 2, y - 12},
              ink(greens[i]));
        if (i == 2)
            page.put(heroOf(page), {200, y + 40}, 112, {.depth = y + 1, .fixed = true});
        strip(page, paperLand, paperFolk, y + 36, y + 1, i % 2, i == 2);
    }
    pages(page);
    // Depth 403 is one more than the foot of the open book at 402, which brings these in front of
    // it although they stand higher up.
    page.strew("🪶 ✂️ 🖍️ starling tulip mushroom", {14, 376, 372, 14}, 6, 32, {.depth = 403});
}

void paperTheatre(Page &page) {
    backdrop(page, ink("violet"));
    page.strew(paperSky, {56, 40, 288, 100}, 12, 38, {.hold = Hold::Middle, .layer = Far});
    sheet(page, 190, {184, 176, 186, 174, 184}, ink("lilac"));
    // 62.0 and not 62, since an int computed at run time may not be narrowed to a double inside
    // braces. The centres run 62, 131, 200, 269, 338.
    for (int j = 0; j < 5; ++j)
        page.put(paperLand, {62.0 + j * 69, 226}, 48, {.depth = 191});
    sheet(page, 240, {236, 244, 232, 244, 236}, ink("violet"));
    page.put(heroOf(page), {200, 296}, 118, {.depth = 241, .fixed = true});
    // No centre falls between 144 and 256: that is the hero's room, 56 to either side of 200.
    // These share the hero's depth, one in front of the sheet at 240.
    for (double x : {62.0, 104.0, 144.0, 256.0, 296.0, 338.0})
        page.put(paperFolk, {x, 286}, 47, {.depth = 241});
    sheet(page, 300, {296, 304, 298, 304, 296}, ink("berry"));
    for (int j = 0; j < 7; ++j)
        page.put(j % 2 ? paperLand : paperFolk, {56.0 + j * 48, 346}, 45, {.depth = 301});
    // Curtains and the edge of the stage.
    page.build({200, 360}, {-page.width / 2 - 2, -364, page.width + 4, 406}, [half = page.width / 2](Pen &p) {
        // With half at 200 the ovals are 50 apart and 57 wide, so neighbours overlap and leave no
        // gap. Nine of them make the row begin and end in red.
        for (int i = 0; i < 9; ++i)
            p.oval({-half + half * i / 4.0, -358}, half / 7, 26, ink(i % 2 ? "coral" : "red"));
        p.both([&](double side) {
            // The inner edge draws back at -180, like cloth gathered at the middle: with half at
            // 200 the first panel runs 170, 182, 170. The second lies over it, further in. Their
            // feet at 4 and 6 reach below 0, where the board drawn next hides them.
            for (int i = 0; i < 2; ++i)
                p.blob({{side * (half - i * 14), -346},
                        {side * (half - 30 - i * 10), -340},
                        {side * (half - 18 - i * 8), -180},
                        {side * (half - 30 - i * 10), 4},
                        {side * half, 6}},
                       ink(i ? "coral" : "red"));
        });
        p.box({-half - 4, 0, half * 2 + 8, 44}, 4, ink("brick"));
        for (int i = 0; i < 11; ++i)
            p.star({-half + half * i / 5.0, 20}, 10, ink("gold"));
    });
    page.strew("starling starfish balloon 🪶 flower", {20, 372, 360, 20}, 7, 34,
               {.hold = Hold::Middle, .depth = 361});
}

void paperNight(Page &page) {
    backdrop(page, ink("navy"));
    page.light(hex(0xF2F0FF), hex(0xFFF4EA));
    page.strew("starling moonboat cloud starling ghost firework 🌙", {16, 24, 368, 120}, 17, 38,
               {.hold = Hold::Middle, .layer = Far});
    // "night" has no entry in ink's own table, so this one gets its colour through tones(name).
    const std::string_view hues[] = {"lilac", "violet", "night", "navy"};
    for (int i = 0; i < 4; ++i) {
        const double y = 186 + i * 48;
        sheet(page, y, {y, y - 16, y + 4, y - 14, y + 2}, ink(hues[i]));
        if (i == 1)
            page.put(heroOf(page), {200, y + 40}, 112, {.depth = y + 1, .fixed = true});
        strip(page, "house castle tree lighthouse pine tent windmill", paperFolk, y + 38, y + 1, i % 2,
              i == 1);
    }
}

void paperBalloon(Page &page) { // the hero flies along
    backdrop(page, ink("mint"));
    // Only the first element names Box, and the loop takes its type from there, so it has to keep
    // the name. The columns, 10 to 90 and 310 to 390, leave the middle to the silk, which spans 92
    // to 308.
    for (const Box &side : {Box{10, 14, 80, 220}, {310, 14, 80, 220}})
        page.strew(paperSky, side, 8, 38, {.hold = Hold::Middle, .layer = Far});
    {
        // Inside this block places count from {200, 262}. It closes before the hills, which use
        // page coordinates again.
        const Page::Group balloon(page, {200, 262});
        const std::string_view stripes = page.one("red blue violet orange"),
                               others = page.one("cream yellow");
        page.build({0, 0}, {-120, -262, 240, 262},
                   [stripes, others](Pen &p) {
                       // The ropes come before the silk so that it hides their upper ends: they
                       // start at -86 and the silk reaches down to -72.
                       for (double x : {-46.0, -16.0, 16.0, 46.0})
                           p.mark({{x * 1.3, -86}, {x, -24}}, 2.2, ink("brown").line);
                       const char *silk =
                           "M0,-256 C-84,-256 -112,-204 -108,-160 C-104,-116 -62,-92 -52,-72 L52,-72 "
                           "C62,-92 104,-116 108,-160 C112,-204 84,-256 0,-256 Z";
                       p.path(silk, ink(others));
                       // Filling the silk used up its path, so the outline is laid again as a
                       // clip. The stripes may then overshoot: they start at -262, above the
                       // silk's top at -256.
                       p.within([&] { painter::path(p.on, silk); },
                                [&] {
                                    for (double x : {-1.0, -0.34, 0.34, 1.0})
                                        p.mark({{x * 20, -262}, {x * 92, -170}, {x * 44, -66}}, 30,
                                               ink(stripes).body);
                                    p.dot({-52, -214}, 26, 12, white.faded(0.4));
                                });
                   },
                   {.layer = Far, .depth = 0});
        // What hangs on the balloon shares its layer and takes depth 1, to lie over the silk at 0.
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        for (const Point &at : {Point{-64, -168}, {0, -196}, {64, -168}, {0, -136}})
            page.put("starling starfish flower 🌙 scallop", at, 38, on(1, Hold::Middle));
        for (double x : {-78.0, 78.0})
            page.put("flag lantern bell", {x, -100}, 32, on(1, Hold::Top));
        page.put(heroOf(page), {0, 6}, 92, {.layer = Far, .depth = 1, .fixed = true});
    }
    const std::string_view greens[] = {"lime", "green", "moss"};
    for (int i = 0; i < 3; ++i) {
        const double y = 258 + i * 44;
        sheet(page, y,
              i % 2 ? std::vector<double>{y - 10, y + 6, y - 6, y + 6, y - 12}
                    : std::vector<double>{y, y - 14, y + 8, y - 14, y + 2},
              ink(greens[i]));
        strip(page, paperLand, paperFolk, y + 38, y + 1, i % 2, false);
    }
}

void paperCastle(Page &page) { // the hero comes out of the gate
    backdrop(page, ink("lilac"));
    for (const Box &side : {Box{10, 14, 70, 190}, {320, 14, 70, 190}})
        page.strew(paperSky, side, 6, 38, {.hold = Hold::Middle, .layer = Far});
    sheet(page, 230, {232, 222, 236, 222, 232}, ink("lime"));
    strip(page, "tree pine tree windmill", paperFolk, 272, 231, true, true);
    {
        const Page::Group castle(page, {200, 322});
        const Tones &wall = ink(page.one("cream pink ice mint")),
                    &roof = ink(page.one("coral violet blue teal"));
        page.build({0, 0}, {-128, -310, 256, 314},
                   [&wall, &roof](Pen &p) {
                       // The order matters where towers overlap: the middle one reaches 30 to
                       // either side and covers 12 of each neighbour, whose walls begin at 18. A
                       // roof starts 3 below the top of its wall, so no gap shows, and peaks 56
                       // above it: -302 for the tallest, inside the box that begins at -310.
                       const struct {
                           double x, half, high;
                       } towers[] = {
                           {-42, 24, 214}, {42, 24, 214}, {0, 30, 246}, {-98, 25, 166}, {98, 25, 166}};
                       for (const auto &tower : towers) {
                           p.box({tower.x - tower.half, -tower.high, tower.half * 2, tower.high}, 2, wall);
                           p.shape({{tower.x - tower.half - 7, -tower.high + 3},
                                    {tower.x, -tower.high - 56},
                                    {tower.x + tower.half + 7, -tower.high + 3}},
                                   roof);
                       }
                       p.box({-78, -116, 156, 116}, 2, wall);
                       // Seven merlons 16 wide, one every 23, run from -78 to 76. Each ends at
                       // -110, 6 inside the front wall, so they join it without a gap.
                       for (int i = 0; i < 7; ++i)
                           p.box({-78.0 + i * 23, -128, 16, 18}, 2, wall);
                       p.path("M-42,0 L-42,-56 C-42,-112 42,-112 42,-56 L42,0 Z", ink("brown"));
                   },
                   {.depth = -68});
        // Walls have depth -68, ornaments -67 and the hero -66, so the hero stays in front
        // wherever the ornaments are placed.
        const auto on = [](double depth, Hold hold) { return Pose{.hold = hold, .depth = depth}; };
        page.put(heroOf(page), {0, 10}, 92, {.depth = -66, .fixed = true});
        for (const Point &at : {Point{-98, -60}, {98, -60}, {-98, -124}, {98, -124}, {0, -206}, {0, -158}})
            page.put("archwindow porthole casement starling flower", at, 37, on(-67, Hold::Middle));
        // 60 is midway between the edge of the gate at 42 and the end of the front wall at 78.
        for (double x : {-60.0, 60.0})
            page.put("banner lantern bell", {x, -100}, 34, on(-67, Hold::Top));
        for (double x : {-42.0, 42.0})
            page.put("starfish starling scallop 🌙", {x, -176}, 30, on(-67, Hold::Middle));
    }
    for (int i = 0; i < 2; ++i) {
        const double y = 318 + i * 42;
        sheet(page, y, {y, y - 12, y + 6, y - 12, y + 2}, ink(i ? "moss" : "green"));
        strip(page, paperLand, paperFolk, y + 37, y + 1, i % 2, false);
    }
}

} // namespace

// The span below owns nothing, so the array needs static storage to last as long as the program.
// The layouts have no linkage outside this file and are reached only through this list.
static constexpr Layout all[] = {paperOcean, paperIsland,  paperTheatre,
                                 paperNight, paperBalloon, paperCastle};
const std::span<const Layout> paperBook = all;

} // namespace painter::book
