// The clock of the harbour, and who winds it up.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// Composes five pages about clocks, from the town square to the inside of a clock with tenants.
// Backdrop or room comes first, then the large clocks and furniture at chosen spots, then people
// and small things around them. Many pairs are mirrored about x 200, so a change on one side
// usually needs its match on the other. The word lists are shared between the pages, and the table
// at the end offers the five functions to other code.
constexpr std::string_view townsfolk = "girl boy cat gull captain sailorboy crabhat turtle bear penguin seal";
constexpr std::string_view clocks = "clock ⏰ grandclock ⌚ ⏳ clock bell";
constexpr std::string_view quayGoods = "barrel crate basket anchor ringbuoy bell 🚲 bench pot lamp parcel";

void square(Page &page) {
    sky(page, 116);
    hills(page, 118, 36, ink("green"));
    sea(page, 116, 186);
    // Stone begins at 180 while the sea is painted to 186, so the two overlap and no sky shows
    // between them.
    land(page, {180, 180, 180, 180}, Soil::Stone);
    // The two ropes stop at 170 and 230. The gap is for the tower's head: with its foot at 268 and
    // size 232 it reaches up to y 36.
    garland(page, {-8, 26}, {170, 50}, 22, "flag bell lantern", 4, 31);
    garland(page, {230, 50}, {408, 26}, 22, "flag bell lantern", 4, 31);
    page.strew(inTheSky, {16, 78, 368, 20}, 5, 32, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 138, 372, 10}, 6, 30, {.hold = Hold::Water, .layer = Far});
    page.put("clocktower", {200, 268}, 232, {.fixed = true});
    for (double x : {46.0, 116.0, 286.0, 356.0})
        page.put("house", {x, 232}, 78);
    page.put("fountain", {84, 316}, 80);
    page.put("cart", {324, 314}, 74);
    page.handful(townsfolk, {200, 318}, {170, 26}, 9, 44);
    page.handful(quayGoods, {200, 374}, {180, 14}, 7, 38);
    page.strew(clocks, {10, 250, 380, 142}, 6, 32);
    page.strew("🐦 🐕 balloons flowerbush 🎻 pot 🪁", {8, 250, 384, 142}, 8, 32);
}

void quay(Page &page) {
    sky(page, 120);
    hills(page, 122, 44, ink("moss"));
    land(page, {118, 122, 118, 122, 118}, Soil::Grass);
    page.strew(inTheSky, {16, 18, 368, 50}, 7, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("clocktower", {314, 214}, 186, {.fixed = true});
    // The houses at 184 and 250 are turned round, those at 40 and 112 are not.
    for (double x : {40.0, 112.0, 184.0, 250.0})
        page.put("house", {x, 208}, 78, {.flip = x > 150});
    page.strew("tree pine tree flowerbush", {10, 128, 264, 10}, 6, 36);
    land(page, {202, 202, 202, 202}, Soil::Stone);
    // People within 234 ± 6 and goods within 244 ± 4 keep to the strip of stone between 202 and
    // the water at 258. A larger spread would put them in the sea.
    page.handful(townsfolk, {190, 234}, {170, 6}, 7, 40);
    page.handful(quayGoods, {200, 244}, {180, 4}, 4, 32);
    sea(page, 258, 402);
    // The larger boats get fixed spots before the strewing, which then has to make do with the
    // water left over.
    page.put("fisher", {70, 308}, 82, {.hold = Hold::Water});
    page.put("sailboat", {192, 314}, 78, {.hold = Hold::Water});
    page.put("ship", {322, 336}, 84, {.hold = Hold::Water});
    page.put("rowboat", {90, 366}, 72, {.hold = Hold::Water});
    page.put("raft mailboat", {206, 376}, 66, {.hold = Hold::Water});
    page.strew("buoy ringbuoy 🦆 dolphin fish paperboat seal 🦢", {10, 270, 380, 122}, 18, 31,
               {.hold = Hold::Water});
}

void works(Page &page) { // inside the tower
    room(page, 232, ink(page.one("brick teal tan")), ink("brown"), Wall::Planks);
    // Large wheels turn slowly behind everything.
    for (const auto &[at, size] :
         {std::pair{Point{62, 156}, 104.0}, {{330, 160}, 112}, {{262, 50}, 66}, {{128, 40}, 62}})
        page.put("gear", at, size, {.hold = Hold::Middle, .layer = Far, .haze = 0.15, .fixed = true});
    page.put("clock", {196, 132}, 92, {.hold = Hold::Middle, .layer = Far, .fixed = true});
    // The area ends at y 204, above the floor at 232, so these small works stay on the wall among
    // the large wheels.
    page.strew("gear bell gear clock lantern 🔧 pan ⏰", {16, 20, 368, 184}, 20, 34,
               {.hold = Hold::Middle, .layer = Far});
    page.put("grandclock", {36, 276}, 92);
    page.put("grandclock", {366, 276}, 92);
    page.put("captain", {150, 286}, 72);
    page.put("gull", {246, 284}, 60);
    tableWith(page, {200, 330}, "green", "gear ⌚ 🔧 🔨 ⏰ 🔍", 5, 31);
    page.handful("cat crab snail 🐁 turtle crabhat gull", {200, 366}, {160, 16}, 5, 44);
    page.strew("gear 🔧 🔨 ⚙️ bell 🪛 barrel stool bucket ⏳ 🕯️ books", {10, 240, 380, 152}, 22, 32);
}

void clockShop(Page &page) {
    room(page, 214, ink(page.one("mint cream lilac")), ink("tan"), Wall::Paper);
    outlook(page, {152, 40, 96, 84}, "clocktower sailboat lighthouse");
    // Three clocks to each side of the window at 152 to 248. The second row is the first one
    // mirrored: 400 - 118 = 282 and 400 - 34 = 366.
    page.row("clock", {34, 40}, {118, 40}, 3, 38, {.hold = Hold::Middle, .layer = Far});
    page.row("clock", {282, 40}, {366, 40}, 3, 38, {.hold = Hold::Middle, .layer = Far});
    for (int row = 0; row < 2; ++row) {
        shelf(page, {14, 112.0 + row * 58}, 126, clocks, 4, 36);
        shelf(page, {260, 112.0 + row * 58}, 126, clocks, 4, 36);
    }
    for (double x : {160.0, 240.0})
        page.put("grandclock", {x, 234}, 88, {.layer = Far});
    // Members not named here, `hanging` and `below`, keep the defaults from Stall.
    stall(page, {200, 308},
          {.roof = page.one("red teal yellow"),
           .goods = "⌚ ⏰ ⏳ bell gear compass",
           .keeper = "captain gull"});
    page.handful(townsfolk, {80, 322}, {62, 40}, 5, 46);
    page.handful(townsfolk, {322, 322}, {60, 40}, 5, 46);
    page.handful(townsfolk, {200, 372}, {80, 12}, 3, 46);
    page.strew("gear parcel ⏳ stool pot 🔧 books cushion bell", {10, 250, 380, 142}, 12, 32);
}

void cuckooClock(Page &page) { // the largest of them has tenants
    room(page, 300, ink(page.one("mint peach sky lilac")), ink("brown"), Wall::Paper);
    // Shelves 76 wide end at 84 on the left and begin at 316 on the right, just where the clock's
    // roof, 232 wide, begins and ends. The rows at 70 and 136 hold clocks, the two lower ones
    // other things.
    for (double x : {8.0, 316.0})
        for (double y : {70.0, 136.0, 202.0, 266.0})
            shelf(page, {x, y}, 76, y < 150 ? clocks : "books vase teapot 🐚 bottleship pot snowglobe 🕯️", 2,
                  34);
    {
        // From here to the end of the block positions count from (200, 250), so y 0 is the floor
        // of the lower rooms.
        const Page::Group clock(page, {200, 250});
        const Tones &wood = ink(page.one("brown brick tan")), &roof = ink(page.one("green red blue"));
        const std::string_view paper = page.one("yellow pink mint");
        page.build({0, 0}, {-116, -246, 232, 336},
                   [&wood, &roof, paper](Pen &p) {
                       // For x 0 the test is false and the rod goes down to 60, into the disc
                       // whose top is at 48. The outer two end at 44, where the bells are hung
                       // further down.
                       for (double x : {-44.0, 0.0, 44.0})
                           p.mark({{x, -8}, {x, x ? 44.0 : 60.0}}, 2.4, ink("gold").line);
                       p.oval({0, 66}, 18, 18, ink("gold"));
                       p.box({-92, -166, 184, 170}, 8, wood);
                       for (int i = -2; i <= 2; ++i)
                           p.mark({{i * 36.0, -160}, {i * 36.0, -2}}, 1.6, wood.shade.faded(0.7));
                       p.path("M-114,-146 L0,-240 L114,-146 L96,-134 L0,-212 L-96,-134 Z", roof);
                       // Drawn after case and roof because the rooms are cut into both. The
                       // tenants' positions below are fitted to these boxes.
                       chamber(p, {-24, -196, 48, 50}, 16, ink("cream"));
                       chamber(p, {-86, -54, 54, 54}, 14, ink(paper));
                       chamber(p, {32, -54, 54, 54}, 14, ink(paper));
                   },
                   {.layer = Far, .depth = 0});
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        page.put("gull 🐦 parrot", {0, -152}, 42, on(1, Hold::Foot));
        // Middle -98 and size 82 give -139 to -57, between the upper room's floor at -146 and the
        // lower rooms' top at -54.
        page.put("clock", {0, -98}, 82, {.hold = Hold::Middle, .layer = Far, .depth = 1, .fixed = true});
        // 59 is the middle of a lower room, which runs from 32 to 86.
        for (double x : {-59.0, 59.0}) {
            page.put(townsfolk, {x, -8}, 42, on(1, Hold::Foot));
            page.put("starling flower bell 🍄", {x * 1.14, -106}, 30, on(1, Hold::Middle));
        }
        page.put("archdoor", {0, 2}, 46, on(1, Hold::Foot));
        for (double x : {-44.0, 44.0})
            page.put("bell 🍄 tulip anchor", {x, 44}, 30, on(1, Hold::Top));
    }
    page.handful(townsfolk, {200, 346}, {170, 14}, 8, 48);
    page.strew("⏰ ⏳ gear 🔧 ladder ⌚ bell stool", {8, 320, 384, 74}, 10, 33);
    page.strew("books parcel cushion basket 🐕 ball", {8, 320, 384, 74}, 6, 33);
}

} // namespace

// Static storage, because the span below refers to these elements without copying them.
static constexpr Layout all[] = {square, quay, works, clockShop, cuckooClock};
const std::span<const Layout> harbourClock = all;

} // namespace painter::book
