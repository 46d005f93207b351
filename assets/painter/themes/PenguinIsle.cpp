// Penguins on their ice island.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// Words split by spaces, handed to put, handful and strew below. penguinscarf fills three of the
// seven places, so striking one of them changes the mix of the crowd and doesn't remove a figure.
constexpr std::string_view folk = "penguinscarf penguin penguinscarf seal bear snowman penguinscarf";
// Prop names and emoji share one list. A word that no prop answers to counts as an emoji, so a
// misspelt prop name isn't caught when compiling.
constexpr std::string_view winter = "sledge ⛸️ 🧣 🧤 🎁 🏒 🐟 bucket";
constexpr std::string_view cold = "snowpine 🐟 ❄️ rock 🐧 parcel snowman fish";
// Both layouts that use this list strew it with Hold::Water, so a new word must be something that
// can lie in the sea.
constexpr std::string_view drift = "iceberg seal whale buoy 🐟 rowboat";

// The village is laid from back to front: y grows towards the viewer and sizes grow with it. The
// igloos are 72 at y 218, 102 at 250 and 112 at 262, and keeping that order is what gives the
// picture its depth.
void igloos(Page &page) {
    sky(page, 130);
    peaks(page, 134, 88, ink("ice"), 0.25);
    sea(page, 130, 182);
    land(page, {176, 184, 172, 182, 174}, Soil::Snow, true);
    garland(page, {-8, 30}, {408, 26}, 30, "flag lantern", 9, 30);
    page.strew(inTheSky, {20, 80, 360, 24}, 4, 34, {.hold = Hold::Middle, .layer = Far});
    page.strew(drift, {20, 156, 360, 14}, 7, 32, {.hold = Hold::Water, .layer = Far});
    page.put("igloo", {86, 262}, 112, {.fixed = true});
    page.put("igloo", {318, 250}, 102, {.flip = true, .fixed = true});
    page.put("igloo", {204, 218}, 72);
    for (const Point at : {Point{22, 234}, {150, 212}, {262, 210}, {384, 238}})
        page.put("snowpine", at, 66);
    page.put("fire", {204, 300}, 46);
    // Centred 16 above the foot of the fire, and much stronger at night: 0.5 against 0.12 by day.
    page.glow({204, 284}, 70, hex(0xFFB040).faded(page.night() ? 0.5 : 0.12));
    page.handful(folk, {204, 316}, {110, 36}, 8, 48);
    page.handful(winter, {60, 318}, {50, 30}, 4, 34);
    page.handful(winter, {346, 316}, {44, 34}, 4, 34);
    page.strew(folk, {10, 330, 380, 60}, 4, 46);
    page.strew(cold, {8, 200, 384, 192}, 14, 31);
}

void rink(Page &page) { // round the tree on the frozen lake
    sky(page, 112);
    peaks(page, 118, 70, ink("ice"), 0.3);
    land(page, {118, 110, 118, 108, 118}, Soil::Snow);
    // Seven trees, 58 apart, from x 26 to 374. i % 2 * 10 is taken as (i % 2) * 10, so their feet
    // stand by turns at y 156 and 166.
    for (int i = 0; i < 7; ++i)
        page.put("snowpine", {26.0 + i * 58, 156.0 + i % 2 * 10}, 62);
    // The ring of skaters below reaches from x 62 to 338 and from y 226 to 342, which lies inside
    // this ice. Change the two together.
    patch(page, {{18, 268}, {100, 196}, {300, 194}, {382, 266}, {336, 346}, {200, 368}, {62, 348}},
          Soil::Ice);
    garland(page, {-8, 16}, {408, 16}, 24, "lantern flag", 9, 30);
    page.strew(inTheSky, {20, 62, 360, 20}, 3, 32, {.hold = Hold::Middle, .layer = Far});
    page.put("booth", {44, 214}, 72, {.fixed = true});
    page.put("igloo", {352, 212}, 78, {.fixed = true});
    page.put("snowpine", {200, 290}, 112, {.fixed = true});
    // The ornaments hang at y 212 to 256 on a tree whose foot is at 290. Depth 290.1 brings them
    // just in front of it, yet leaves them behind whatever stands lower on the page.
    for (const Point &at : {Point{188, 212}, {212, 236}, {184, 256}})
        page.put("starling ❄️ lantern starfish", at, 27, {.hold = Hold::Middle, .depth = 290.1});
    page.handful("🎁 parcel 🎁 🧸", {200, 298}, {44, 5}, 4, 32);
    // They lean into the bend, all the same way round.
    for (int i = 0; i < 11; ++i) {
        // Eleven even steps round a flattened ellipse, begun half a step in. For i = 0 the angle
        // is about 0.29, which gives the foot (332, 300), no flip and a turn of -8.6; i = 5 comes
        // to pi, the leftmost foot (62, 284) with a turn of 9. Where the sine is negative, on the
        // far half, the figures are flipped, so that the ring moves in one direction.
        const double a = (i + 0.5) * 2 * M_PI / 11;
        page.put("penguinscarf penguin seal bear penguinscarf",
                 {200 + 138 * std::cos(a), 284 + 58 * std::sin(a)}, 49,
                 {.flip = std::sin(a) < 0, .turn = -9 * std::cos(a)});
    }
    page.handful("⛸️ 🏒 🧤 sledge 🧣", {200, 268}, {150, 60}, 5, 31);
    page.handful(folk, {200, 386}, {176, 6}, 5, 46);
    page.strew("bench 🧤 snowman ☕ 🍪 bucket cart parcel", {8, 170, 384, 222}, 10, 33);
}

void floes(Page &page) {
    sky(page, 108);
    peaks(page, 110, 60, ink("ice"), 0.4);
    sea(page, 108, 402);
    page.strew(inTheSky, {20, 20, 360, 58}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(drift, {20, 130, 360, 16}, 7, 32, {.hold = Hold::Water, .layer = Far});
    // Centres of the islets, row by row. Each is 116 wide, and neighbours in a row are at least
    // that far apart: 226 and 342 just touch at x 284. Closer centres would run two islets
    // together.
    const Point islets[] = {{82, 204},  {226, 190}, {342, 216}, {60, 300},
                            {196, 288}, {330, 316}, {120, 376}, {264, 382}};
    for (const Point &at : islets) {
        // Six corners about the centre, from 58 left to 58 right and from 18 above to 17 below.
        // The three feet set next, at -22, 14 and 40, stay inside this outline.
        patch(page,
              {{at.x - 58, at.y - 2},
               {at.x - 30, at.y - 18},
               {at.x + 28, at.y - 16},
               {at.x + 58, at.y},
               {at.x + 32, at.y + 15},
               {at.x - 28, at.y + 17}},
              Soil::Snow);
        page.put(folk, {at.x - 22, at.y + 3}, 50);
        page.put("🎣 bucket 🐟 sledge snowman flag banner igloo", {at.x + 14, at.y + 5}, 36);
        // The third place holds either a figure or a winter thing, by chance, so the islets don't
        // all look equally crowded.
        page.put(page.often() ? folk : winter, {at.x + 40, at.y + 3}, 34);
    }
    page.strew("fish seal 🐟 whale buoy swimring 🦑 rowboat", {10, 170, 380, 222}, 12, 32,
               {.hold = Hold::Water});
}

// The hill climbs to the right, its edge going from y 206 to 96. The run, the sledges and their
// tilt all follow that direction, so a changed slope needs all of them changed.
void sledgeHill(Page &page) {
    sky(page, 170);
    peaks(page, 176, 80, ink("ice"), 0.35);
    land(page, {206, 170, 120, 102, 96}, Soil::Snow);
    // The corners go down the upper edge of the run and come back along the lower one. The sledges
    // below must lie between: at x 254 the straight edges pass at about y 201 and 273, and the
    // sledge there has its foot at 232.
    patch(page,
          {{400, 128},
           {330, 150},
           {240, 210},
           {130, 300},
           {30, 350},
           {40, 384},
           {170, 350},
           {290, 240},
           {404, 176}},
          Soil::Snow);
    page.strew(inTheSky, {16, 22, 270, 70}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("igloo", {336, 126}, 78);
    page.put("banner", {288, 134}, 54);
    for (const Point at : {Point{34, 222}, {84, 210}, {140, 196}, {194, 176}, {386, 228}, {352, 258}})
        page.put("snowpine", at, 66);
    for (const Point at : {Point{330, 176}, {254, 232}, {170, 296}, {82, 350}}) {
        page.put("sledge", at, 56, {.turn = -22});
        // The rider sits 8 higher than the sledge, so by its own y it would count as farther away.
        // The depth is therefore taken from the sledge, plus a tenth: at y 176 the rider's foot is
        // at 168 and its depth 176.1.
        page.put(folk, {at.x - 4, at.y - 8}, 42, {.depth = at.y + 0.1});
    }
    page.handful(folk, {300, 340}, {80, 40}, 7, 48);
    page.handful(winter, {320, 300}, {70, 70}, 5, 32);
    page.strew(folk, {10, 230, 380, 160}, 3, 44);
    page.strew(cold, {8, 190, 384, 202}, 16, 31);
}

void ropeway(Page &page) {
    sky(page, 210);
    peaks(page, 232, 150, ink("ice"), 0.22);
    land(page, {296, 262, 236, 226, 250}, Soil::Snow);
    page.strew(inTheSky, {8, 12, 270, 76}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew("🦅 flyinggull balloon kite airballoon", {100, 196, 290, 34}, 4, 36,
               {.hold = Hold::Middle, .layer = Far});
    // The cable is drawn about {0, 130}. On a page 400 wide it passes (-10, 170), (200, 132) and
    // (410, 58), so it climbs 38 in the first half and 74 in the second. The width is copied into
    // the drawing.
    page.build({0, 130}, {-10, -90, 420, 190},
               [wide = page.width](Pen &p) {
                   p.mark({{-10, 40}, {wide * 0.5, 2}, {wide + 10, -72}}, 3, ink("slate").line);
               },
               {.layer = Far, .depth = 0});
    const std::string_view paints[] = {"red", "yellow", "blue", "green"};
    // One throw for the whole line and not one for each car: stepping on from it gives four
    // different colours. With 2 the cars are blue, green, red and yellow.
    const int first = page.dice(4);
    for (int car = 0; car < 4; ++car) {
        const double x = 54 + car * 97;
        // The cars hang at y 160, 139, 118 and 89. The last is raised by 8 more because the cable
        // is steeper there. While the group lives, places are counted from its origin; it ends
        // with each turn of the loop, so the next car starts from the page again.
        const Page::Group cabin(page, {x, 160.0 - car * 21 - (car == 3 ? 8 : 0)});
        const Tones &paint = ink(paints[(first + car) % 4]);
        page.build({0, 0}, {-42, -22, 84, 100},
                   [&paint](Pen &p) {
                       p.tube({{0, -8}, {0, 18}}, 5, ink("slate"));
                       p.oval({0, -8}, 7, 7, ink("stone"));
                       p.box({-34, 14, 68, 54}, 11, paint);
                       // The window is filled by hand and gets no outline. Its path is cleared
                       // afterwards, or it could be joined to that of the next part.
                       roundBox(p.on, {-28, 20, 56, 27}, 6);
                       fill(p.on, hex(0xF2FCFF), hex(0xA8DDF4));
                       cairo_new_path(p.on);
                       p.box({-38, 10, 76, 9}, 4, ink("snow"));
                   },
                   {.layer = Far, .depth = 1});
        // Depth 2 sets the riders before the cabin at 1 and the cable at 0. Their feet at 48 are
        // one unit under the window's lower edge, 47, so they show behind the sill line.
        for (double seat : {-13.0, 13.0})
            page.put(folk, {seat, 48}, 30, {.layer = Far, .depth = 2});
        page.put("starling starfish 🐟 ❄️", {0, 58}, 19, {.hold = Hold::Middle, .layer = Far, .depth = 2});
    }
    page.put("hut house", {346, 286}, 96);
    page.put("banner", {286, 288}, 60);
    for (const Point at : {Point{24, 314}, {98, 296}, {176, 268}, {388, 306}})
        page.put("snowpine", at, 62);
    for (const Point at : {Point{140, 290}, {226, 264}, {262, 276}})
        page.put("penguinscarf sledge boy girl", at, 38);
    // Down the slope.
    for (const Point at : {Point{244, 312}, {154, 328}, {66, 372}}) {
        page.put("sledge", at, 60, {.turn = -14});
        page.put(folk, {at.x - 3, at.y - 8}, 44, {.depth = at.y + 0.1});
    }
    page.handful(folk, {300, 356}, {84, 24}, 6, 50);
    page.handful(winter, {170, 372}, {60, 12}, 3, 36);
    page.strew("parcel 🎁 🏒 🧣 penguinscarf bucket 🧤 sledge girl boy drum", {8, 290, 384, 104}, 14, 35);
}

void iceHouse(Page &page) { // a great igloo, cut open
    sky(page, 230);
    peaks(page, 246, 110, ink("ice"), 0.3);
    land(page, {250, 242, 250, 240, 250}, Soil::Snow);
    page.strew("cloud flyinggull kite balloon", {6, 10, 80, 110}, 2, 40,
               {.hold = Hold::Middle, .layer = Far});
    page.strew("cloud airballoon balloon", {314, 10, 80, 110}, 2, 42, {.hold = Hold::Middle, .layer = Far});
    page.put("snowpine", {18, 320}, 92, {.layer = Far});
    page.put("snowpine", {384, 322}, 94, {.layer = Far});
    {
        // Everything up to the closing brace is counted from the middle of the igloo's floor, so
        // heights inside the house are negative.
        const Page::Group home(page, {200, 340});
        const std::string_view papers[] = {"sky", "mint", "lilac", "cream", "pink"};
        const int first = page.dice(5);
        page.build(
            {0, 0}, {-182, -288, 364, 292},
            [papers, first](Pen &p) {
                // Used twice, for the wall and for the shape that holds its marks, so the joints
                // between the blocks end exactly at the wall. The curve peaks at three quarters of
                // 372, that is y -279, within the box given to build.
                const char *dome = "M-176,0 C-182,-372 182,-372 176,0 Z";
                p.path(dome, ink("ice"));
                p.within(
                    [&] { painter::path(p.on, dome); },
                    [&] {
                        for (int row = 0; row < 10; ++row) {
                            p.mark({{-180, -26.0 - row * 27}, {0, -34.0 - row * 27}, {180, -26.0 - row * 27}},
                                   2.2, white.faded(0.9));
                            // Odd rows are moved by 19, half of a block's 38, so that no joint
                            // stands above the one below. The upper ends use 37 in place of 38 and
                            // lean inwards with the dome: in row 0 the joint for i = 5 goes from x
                            // 190 to 185. What lies outside the dome is cut off by within.
                            for (int i = -5; i <= 5; ++i)
                                p.mark({{i * 38.0 + row % 2 * 19, -6.0 - row * 27},
                                        {i * 37.0 + row % 2 * 19, -30.0 - row * 27}},
                                       2.2, white.faded(0.9));
                        }
                    });
                // The floors are at y -4, -96 and -186, the sum of a room's top and height.
                // Furniture below stands 2 higher, at -6, -98 and -188; if a room moves, its
                // things must move too.
                const Box rooms[] = {
                    {-146, -88, 140, 84}, {6, -88, 140, 84}, {-124, -178, 248, 82}, {-62, -252, 124, 66}};
                const double arches[] = {14, 14, 40, 44};
                for (int i = 0; i < 4; ++i)
                    chamber(p, rooms[i], arches[i], ink(papers[(first + i) % 5]));
            },
            {.layer = Far, .depth = 0});
        page.put("pennant", {8, -276}, 28, {.layer = Far, .depth = 1});
        for (const Point at : {Point{-152, -136}, {152, -136}, {-104, -212}, {106, -212}})
            page.put("lantern starfish starling 🎀 banner", at, 34,
                     {.hold = Hold::Middle, .layer = Far, .depth = 1});
        page.put("stove", {-118, -6}, 46);
        // Depth 0 brings the pot before the stove, whose foot is lower at -6. The dishes on the
        // table need the same.
        page.put("soup 🫖", {-118, -40}, 27, {.depth = 0});
        page.put(folk, {-76, -6}, 46);
        page.put("table", {-36, -6}, 54);
        page.put("🐟 🥧 teapot cake", {-36, -26}, 27, {.depth = 0});
        page.put("books 🎁", {32, -6}, 36);
        page.put(folk, {74, -6}, 46);
        page.put("snowglobe vase drum", {118, -6}, 40);
        page.put("painting clock", {40, -60}, 27, {.hold = Hold::Middle});
        page.put("sledge", {-88, -98}, 46);
        page.put("bench", {-30, -98}, 54);
        // Seated 8 above the bench's foot; depth -97 is one more than the bench's -98 and keeps
        // the sitter in front.
        page.put(folk, {-30, -106}, 40, {.depth = -97});
        page.put("fire", {34, -98}, 36);
        page.put(folk, {82, -98}, 46);
        page.put("painting clock mirror", {-62, -150}, 30, {.hold = Hold::Middle});
        // Held by its top, 4 under the ceiling of the middle room at -178.
        page.put("hanglamp lantern", {6, -174}, 28, {.hold = Hold::Top});
        page.put("telescope", {34, -188}, 34);
        page.put(folk, {-8, -188}, 42);
        page.put("🧸 snowglobe books", {-42, -188}, 28);
    }
    page.handful(folk, {150, 372}, {110, 14}, 5, 50);
    page.handful(winter, {320, 370}, {60, 14}, 4, 37);
    page.strew("parcel 🎁 🏒 🧣 penguinscarf bucket 🧤 sledge girl boy drum snowpine", {8, 322, 384, 72}, 14,
               35);
}

void snowPenguin(Page &page) { // the largest that was ever built
    sky(page, 216);
    peaks(page, 222, 92, ink("ice"), 0.3);
    land(page, {218, 210, 220, 212, 218}, Soil::Snow);
    page.strew(inTheSky, {6, 10, 96, 130}, 4, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {298, 10, 96, 130}, 4, 40, {.hold = Hold::Middle, .layer = Far});
    for (double x : {22.0, 66.0, 334.0, 380.0})
        page.put("snowpine", {x, 246}, 74, {.layer = Far});
    {
        const Page::Group giant(page, {200, 322});
        const Tones &scarf = ink(page.one("red green violet orange")), &hat = ink(page.one("red blue teal"));
        page.build({0, 0}, {-150, -318, 300, 324},
                   [&scarf, &hat](Pen &p) {
                       // Wings and feet come first because the body, drawn next, covers their
                       // inner ends.
                       p.both([&](double side) { // wings and feet
                           p.blob({{side * 84, -164},
                                   {side * 124, -138},
                                   {side * 142, -84},
                                   {side * 122, -76},
                                   {side * 92, -104}},
                                  ink("ice"));
                           p.oval({side * 42, -4}, 38, 13, ink("orange"));
                       });
                       p.blob({{0, -192},
                               {76, -170},
                               {106, -96},
                               {92, -22},
                               {40, -4},
                               {-40, -4},
                               {-92, -22},
                               {-106, -96},
                               {-76, -170}},
                              ink("ice"));
                       p.blob({{0, -166},
                               {56, -146},
                               {76, -88},
                               {62, -26},
                               {0, -10},
                               {-62, -26},
                               {-76, -88},
                               {-56, -146}},
                              ink("snow"));
                       p.oval({0, -216}, 66, 60, ink("ice"));
                       p.both([&](double side) { p.oval({side * 24, -212}, 30, 36, ink("snow")); });
                       p.both([&](double side) { p.eye({side * 24, -224}, 8); });
                       p.both(
                           [&](double side) { p.dot({side * 44, -202}, 10, 6, hex(0xFF6F7D).faded(0.5)); });
                       p.shape({{-13, -212}, {13, -212}, {0, -192}}, ink("orange"));
                       // The head reaches down to -156 and the body up to -192; the scarf lies
                       // over this joint, so it must follow both.
                       p.tube({{-68, -170}, {0, -158}, {68, -170}}, 20, scarf);
                       p.blob({{40, -166}, {62, -160}, {68, -98}, {44, -96}}, scarf);
                       for (double y : {-112.0, -104.0})
                           p.mark({{46, y}, {66, y}}, 2, scarf.shade);
                       p.path("M-58,-250 C-56,-312 56,-312 58,-250 Z", hat);
                       // The brim covers the hat's flat lower edge at -250, and the ball after it
                       // sits on the crown.
                       p.box({-64, -260, 128, 17}, 8, ink("snow"));
                       p.oval({0, -298}, 13, 13, ink("snow"));
                   },
                   {.depth = -60});
        // Depths by hand, since the y of someone on a ladder doesn't tell what is in front. From
        // the back: the giant -60, its buttons -58, ladders -50, climbers -49, scaffold -48, the
        // worker on it -47, the bucket -46.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        for (double y : {-132.0, -96.0, -60.0})
            page.put("starfish starling gear 🍪", {0, y}, 30, on(-58, Hold::Middle));
        for (const Point at : {Point{-34, -274}, {34, -274}})
            page.put("❄️ starling flower", at, 27, on(-58, Hold::Middle));
        // Still a little to be done.
        page.put("ladder", {-104, 4}, 132, {.turn = 10, .depth = -50});
        page.put("ladder", {104, 4}, 128, {.turn = -10, .depth = -50});
        for (const Point at : {Point{-98, -40}, {98, -64}, {-90, -106}})
            page.put(folk, at, 41, on(-49));
        // The scaffold is drawn about y -86 and its boards begin 8 higher, at -94, which is just
        // where the next figure stands.
        page.build({0, -86}, {-176, -12, 60, 96},
                   [](Pen &p) {
                       p.both([&](double side) {
                           p.tube({{-148 + side * 20, 84}, {-148 + side * 20, -6}}, 5, ink("brown"));
                       });
                       p.box({-174, -8, 54, 8}, 2, ink("tan"));
                   },
                   {.depth = -48});
        page.put(folk, {-148, -94}, 44, on(-47));
        page.put("pulley", {150, -72}, 74, on(-48));
        page.put("bucket 🪣 basket", {-148, 2}, 34, on(-46));
        page.handful(folk, {0, 42}, {150, 16}, 8, 47);
        page.handful("shovel 🪣 sledge bucket 🥕 🧣", {20, 60}, {150, 6}, 5, 33);
    }
    page.strew("rock 🐟 snowpine parcel ❄️ 🎁 🧤 snowman", {8, 336, 384, 58}, 8, 31);
}

} // namespace

static constexpr Layout all[] = {igloos, rink, floes, sledgeHill, ropeway, iceHouse, snowPenguin};
// The span owns nothing and only points at the array, which is static and so lasts as long as the
// program. A new layout has to be added to the array to be found here.
const std::span<const Layout> penguinIsle = all;

} // namespace painter::book
