// The old captain and his treasure maps.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view visitors = "girl boy cat gull parrot sailorboy crabhat turtle pirate 🐕";
constexpr std::string_view seaThings = "compass bottleship 🐚 books telescope 🕯️ ⏳ bell conch vase 🏆";
constexpr std::string_view luggage = "barrel chest crate anchor wheel basket ringbuoy drum cannon";
// Inside cutShip a local array of wall colours has this same name and hides this list.
constexpr std::string_view papers = "map ✏️ 🔍 📜 🪙 compass 🕯️ ⏳";

void cabin(Page &page) {
    room(page, 204, ink(page.one("brown tan brick")), ink("brown"), Wall::Planks);
    // The window spans x 146 to 254, between the left shelves, which end at 126, and the right
    // ones, which begin at 274.
    outlook(page, {146, 40, 108, 92}, "ship whale sailboat");
    for (int row = 0; row < 2; ++row) {
        shelf(page, {14, 88.0 + row * 62}, 112, seaThings, 3, 35);
        shelf(page, {274, 88.0 + row * 62}, 112, seaThings, 3, 35);
    }
    page.put("painting", {176, 172}, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("clock", {224, 172}, 36, {.hold = Hold::Middle, .layer = Far});
    // The lamps are held by the top, 2 above the page edge, so the start of the cord stays out of
    // sight.
    page.put("hanglamp", {66, -2}, 48, {.hold = Hold::Top, .layer = Far});
    page.put("hanglamp", {334, -2}, 48, {.hold = Hold::Top, .layer = Far});
    rug(page, {200, 330}, 150, 54, ink("red"));
    // The captain's foot at y 268 is above the table's 304, which seats him behind his papers.
    page.put("captain", {200, 268}, 92, {.fixed = true});
    tableWith(page, {200, 304}, "green", papers, 5, 30);
    page.put("telescope", {92, 274}, 74);
    page.put("wheel", {314, 268}, 66);
    page.handful(visitors, {200, 346}, {120, 24}, 6, 46);
    page.handful(luggage, {52, 336}, {40, 40}, 4, 44);
    page.handful(luggage, {350, 336}, {40, 40}, 4, 44);
    page.strew(papers, {10, 240, 380, 152}, 10, 30);
}

void bigMap(Page &page) { // so large that one walks on it
    room(page, 96, ink(page.one("teal sky lilac")), ink("brown"), Wall::Paper);
    garland(page, {-8, 6}, {408, 6}, 12, "flag starfish", 9, 28);
    page.row("painting clock painting", {60, 62}, {340, 62}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    // The map is built in layers: a sheet of sand, then two lakes, then two islands of grass. The
    // sheet must come first because the others all lie within it.
    patch(page, {{30, 140}, {200, 126}, {370, 140}, {384, 250}, {372, 364}, {200, 378}, {28, 364}, {16, 250}},
          Soil::Sand);
    pool(page, {{60, 180}, {140, 160}, {196, 190}, {170, 236}, {84, 232}});
    pool(page, {{236, 276}, {320, 262}, {352, 306}, {300, 340}, {230, 322}});
    patch(page, {{220, 180}, {290, 158}, {346, 186}, {330, 226}, {248, 230}}, Soil::Grass);
    patch(page, {{52, 290}, {120, 268}, {170, 300}, {150, 338}, {70, 340}}, Soil::Grass);
    page.put("captain", {200, 286}, 80);
    // The props below depend on those outlines. The ship at y 216 lies in the first lake and the
    // whale at 310 in the second; the castle and its palm stand on the upper grass, the hut and
    // the other palm on the lower. Move an outline and its props must move along.
    page.put("ship", {120, 216}, 60, {.hold = Hold::Water});
    page.put("whale", {292, 310}, 50, {.hold = Hold::Water});
    page.put("castle", {284, 212}, 60);
    page.put("palm", {318, 220}, 48);
    page.put("hut", {94, 322}, 52);
    page.put("palm", {136, 324}, 50);
    page.put("❌ chest", {198, 340}, 42);
    page.handful("fish dolphin buoy", {110, 200}, {40, 16}, 2, 28, {.hold = Hold::Water});
    page.handful(visitors, {200, 240}, {170, 100}, 8, 44);
    page.strew(papers, {20, 150, 360, 230}, 14, 31);
    page.strew(luggage, {8, 120, 384, 272}, 10, 36);
}

void camp(Page &page) { // the search
    sky(page, 120);
    hills(page, 122, 52, ink("moss"));
    land(page, {118, 126, 116, 124, 118}, Soil::Grass);
    // The path is listed along its upper edge from left to right, then back along the lower. It is
    // 50 deep where it leaves the page on either side and climbs towards the right.
    patch(page,
          {{-20, 300},
           {90, 276},
           {210, 288},
           {330, 262},
           {420, 250},
           {420, 300},
           {320, 320},
           {200, 342},
           {90, 330},
           {-20, 350}},
          Soil::Sand);
    page.strew(inTheSky, {20, 18, 360, 66}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("camp", {82, 232}, 96, {.fixed = true});
    page.put("camp", {312, 226}, 88, {.fixed = true});
    page.put("tree", {30, 188}, 80);
    page.put("tree palm", {156, 186}, 78);
    page.put("tree palm", {238, 184}, 78);
    page.put("tree", {374, 190}, 80);
    page.put("captain", {196, 262}, 74);
    page.put("fire", {196, 314}, 48);
    page.put("chest", {314, 300}, 60);
    frame(page);
    page.handful(visitors, {190, 318}, {120, 26}, 6, 46);
    // The shovel stands twice among the six names, so it has a third of the places.
    page.handful("shovel 🔍 🔦 shovel bucket map", {320, 334}, {60, 24}, 4, 40);
    page.handful(luggage, {70, 360}, {62, 22}, 4, 40);
    page.strew(papers, {10, 240, 380, 152}, 6, 29);
    page.strew(meadow, {8, 150, 384, 242}, 15, 30);
}

void quayShop(Page &page) { // maps for sale
    sky(page, 100);
    sea(page, 100, 156);
    // Four equal heights give the quay a straight edge. It starts at 152 while the sea goes on to
    // 156, and that overlap leaves no gap between water and wood.
    land(page, {152, 152, 152, 152}, Soil::Wood);
    page.strew(inTheSky, {20, 18, 360, 50}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 124, 372, 18}, 8, 34, {.hold = Hold::Water, .layer = Far});
    // The first stall names a single keeper, so the captain himself stands there, while the other
    // two offer several. The middle stall is set 4 further back than its neighbours.
    stall(page, {82, 262},
          {.roof = "red",
           .goods = papers,
           .keeper = "captain",
           .hanging = "lantern 🐟 bell",
           .below = "crate barrel basket"});
    stall(page, {202, 258},
          {.roof = "yellow",
           .goods = "compass 🐚 ⏳ 🔍 vase bell",
           .keeper = "parrot gull cat",
           .hanging = "lantern starfish",
           .below = "crate barrel basket"});
    stall(page, {320, 262},
          {.roof = "teal",
           .goods = "bottleship books 🪙 pearl 🏺 conch",
           .keeper = "octopus crabcook",
           .hanging = "lantern fish",
           .below = "crate barrel chest"});
    page.handful(visitors, {200, 322}, {170, 28}, 9, 46);
    page.handful(luggage, {200, 376}, {180, 12}, 6, 42);
    page.strew(papers, {10, 290, 380, 102}, 8, 29);
    page.strew("🐈 pot stool sign cart 🪴", {8, 280, 384, 112}, 4, 34);
}

void cutShip(Page &page) { // his galleon, cut open
    sky(page, 250);
    sea(page, 250, 402);
    // Clouds keep to strips ending at x 92 and starting at 308. The widest sail reaches 90 from
    // the mast at 200, from 110 to 290, so it stays clear of both.
    for (const Box &side : {Box{8, 14, 84, 200}, {308, 14, 84, 200}})
        page.strew("cloud flyinggull balloon kite airballoon", side, 4, 40,
                   {.hold = Hold::Middle, .layer = Far});
    {
        // From here to the closing brace positions are measured from {200, 350}, at the bottom of
        // the hull. Depth -1 is for the crew on deck, behind the hull at 0, and 1 for what hangs
        // on sails and sides. The things in the rooms take no depth of their own.
        const Page::Group ship(page, {200, 350});
        const Tones &coat = ink(page.one("brick blue moss brown")),
                    &sail = ink(page.one("red sky yellow mint"));
        const std::string_view papers[] = {"cream", "mint", "peach", "lilac", "sky"};
        // This start is drawn once, outside the painter, so the rooms keep their colours however
        // often the painter runs.
        const int first = page.dice(5);
        page.build({0, 0}, {-200, -350, 400, 360},
                   [&coat, &sail, papers, first](Pen &p) {
                       p.tube({{0, -344}, {0, -180}}, 8, ink("brown"));
                       for (int i = 0; i < 2; ++i) {
                           // The upper sail starts at -342 with half width 62, the lower at -286
                           // with 80. The first one's corners end at -292, which leaves 6 between
                           // them.
                           const double top = -342 + i * 56, half = 62 + i * 18;
                           p.blob({{-half, top},
                                   {half, top},
                                   {half + 10, top + 25},
                                   {half, top + 50},
                                   {0, top + 44},
                                   {-half, top + 50},
                                   {-half - 10, top + 25}},
                                  ink("cream"));
                           // The stripes bow out by 12 percent at mid height, so they follow the
                           // belly of the sail instead of hanging straight.
                           for (double x : {-0.62, 0.62})
                               p.mark(
                                   {{half * x, top + 5}, {half * x * 1.12, top + 24}, {half * x, top + 44}},
                                   15, sail.body);
                       }
                       // The outline is used to paint the hull and again to clip its planks. Its
                       // deck dips to about -190 in the middle and so covers the foot of the mast
                       // at -180.
                       const char *hull = "M-194,-206 C-150,-184 150,-184 194,-210 C192,-110 170,-16 132,2 "
                                          "L-126,2 C-166,-14 -190,-108 -194,-206 Z";
                       p.path(hull, coat);
                       p.within([&] { painter::path(p.on, hull); },
                                [&] {
                                    // The nine plank lines run out to 196 on both sides, past the
                                    // hull, and are trimmed by the clip. The rooms are painted
                                    // afterwards and cover them, which makes the side look cut
                                    // away.
                                    for (int row = 0; row < 9; ++row)
                                        p.mark({{-196, -180.0 + row * 22},
                                                {0, -168.0 + row * 22},
                                                {196, -182.0 + row * 22}},
                                               1.8, coat.shade.faded(0.7));
                                });
                       // Three rooms lie above and two below. Those above have floors at -94, -90
                       // and -94, both lower ones at -14; the furniture further down is placed by
                       // these numbers, so a changed room needs its contents moved.
                       const Box rooms[] = {{-156, -160, 98, 66},
                                            {-50, -156, 100, 66},
                                            {58, -160, 98, 66},
                                            {-128, -82, 124, 68},
                                            {4, -82, 124, 68}};
                       // Counting on from first and wrapping at 5 gives five rooms five different
                       // colours: with first 3 the order is lilac, sky, cream, mint, peach.
                       for (int i = 0; i < 5; ++i)
                           chamber(p, rooms[i], 12, ink(papers[(first + i) % 5]));
                   },
                   {.layer = Far, .depth = 0});
        // The hold may be left out and is then the foot, as for the crew, while the trimmings ask
        // for the middle.
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        page.put("anchor starfish compass", {0, -318}, 36, on(1, Hold::Middle));
        page.put("whale fish crab", {0, -261}, 42, on(1, Hold::Middle));
        // The deck rises towards both ends, and so does the crew: about -196 at x 106 and -199 at
        // x 158. The floating-point abs comes from cmath.
        for (double x : {-158.0, -108.0, 106.0, 154.0})
            page.put(visitors, {x, -190 - std::abs(x) * 0.06}, 46, on(-1));
        page.put("captain", {-52, -192}, 54, on(-1));
        page.put("wheel", {52, -190}, 46, on(-1));
        // A foot at -104 is 10 above the outer rooms' floor at -94, just as -24 below is 10 above
        // -14, so everyone stands a little way into the room.
        for (double x : {-132.0, -84.0, 84.0, 132.0})
            page.put(visitors, {x, -104}, 42);
        // At 153 from the middle these hang on the planking, outside the lower rooms, which end at
        // 128 on either side.
        for (double x : {-153.0, 153.0})
            page.put("ringbuoy porthole anchor", {x, -56}, 32, on(1, Hold::Middle));
        page.put("hammock", {-22, -112}, 48);
        page.put("books chest 🧸", {24, -104}, 34);
        // Held by the top at -154, the lamp hangs 2 below the ceiling of the middle room.
        page.put("hanglamp lantern", {0, -154}, 25, {.hold = Hold::Top});
        page.put("soup stove", {-104, -24}, 40);
        page.put(visitors, {-66, -24}, 44);
        page.put("barrel crate", {-28, -24}, 38);
        page.put("clock painting", {-86, -66}, 25, {.hold = Hold::Middle});
        page.put("chest", {32, -24}, 46);
        page.put(visitors, {74, -24}, 42);
        page.put("map 🪙 💎 👑", {108, -24}, 30);
        page.put("map clock", {54, -66}, 25, {.hold = Hold::Middle});
    }
    // The wide strip under the ship gets 12 swimmers, the narrow ones beside it 2 each, since
    // their widths of 34 and 32 are not over 99.
    for (const Box &water : {Box{8, 346, 384, 48}, {2, 270, 34, 70}, {366, 270, 32, 70}})
        page.strew("fish dolphin buoy rowboat turtle bottlemail whale duckring", water, water.w > 99 ? 12 : 2,
                   36, {.hold = Hold::Water});
}

} // namespace

static constexpr Layout all[] = {cabin, bigMap, camp, quayShop, cutShip};
// The span only points at the array and takes its length from it, so a new layout needs just its
// name in the list above.
const std::span<const Layout> captainsMaps = all;

} // namespace painter::book
