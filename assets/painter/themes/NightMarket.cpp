// An island full of stalls and lanterns.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view strollers =
    "girl boy cat turtle bear crabhat penguin octopus gull sailorboy seal 🐕";
constexpr std::string_view snacks = "🍡 🍢 🍜 🥟 🍤 🍧 🍉 🥭 🌽 🍢";
constexpr std::string_view prizes = "🧸 🪀 ball 🎁 balloons duckring 🪅 kite drum";
constexpr std::string_view street = "lantern lamp stool pot balloons basket parcel 🍡 🍧 barrel crate";
constexpr std::string_view cooks = "octopuscook crabcook bear cat gull";

// The glows form a level row: the first sits at from, the others follow step apart. With {40, 50},
// 54 and 7 they run from x 40 to 364, and a count of zero gives none. The tint is 0.34 at night
// and 0.18 otherwise.
void lamps(Page &page, Point from, double step, int count) {
    for (int i = 0; i < count; ++i)
        page.glow({from.x + step * i, from.y}, 56, hex(0xFFB85A).faded(page.night() ? 0.34 : 0.18));
}

void alley(Page &page) {
    sky(page, 150);
    hills(page, 152, 50, ink("teal"), 0.45);
    land(page, {146, 146, 146, 146}, Soil::Stone);
    // The rows hang at y 14, 44 and 74 with 8, 7 and 6 lanterns, so the spacing differs from row
    // to row.
    for (int row = 0; row < 3; ++row)
        garland(page, {-8, 14.0 + row * 30}, {408, 14.0 + row * 30}, 16, "lantern", 8 - row, 33);
    lamps(page, {40, 50}, 54, 7);
    stall(
        page, {74, 230},
        {.roof = "red", .goods = snacks, .keeper = cooks, .hanging = "lantern 🐟", .below = "basket crate"});
    stall(page, {200, 222},
          {.roof = "yellow",
           .goods = prizes,
           .keeper = cooks,
           .hanging = "lantern fish",
           .below = "barrel crate"});
    stall(page, {328, 230},
          {.roof = "teal",
           .goods = snacks,
           .keeper = cooks,
           .hanging = "lantern 🌽",
           .below = "basket barrel"});
    page.handful(strollers, {200, 290}, {180, 20}, 9, 45);
    tableWith(page, {90, 366}, "red", snacks, 4, 30);
    page.handful(strollers, {260, 366}, {110, 18}, 6, 46);
    page.strew(street, {8, 250, 384, 142}, 24, 31);
}

void pierMarket(Page &page) {
    sky(page, 118);
    sea(page, 118, 402);
    page.strew("firework cloud firework balloon", {30, 18, 340, 70}, 6, 50,
               {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 140, 372, 14}, 6, 30, {.hold = Hold::Water, .layer = Far});
    // The sea above was asked to reach down to 402. The boards start at 250 and must come after
    // it, leaving open water from 118 to 250.
    land(page, {250, 250, 250, 250}, Soil::Wood);
    garland(page, {-8, 120}, {408, 120}, 24, "lantern", 9, 33);
    lamps(page, {30, 160}, 56, 7);
    stall(page, {86, 288},
          {.roof = "orange",
           .goods = snacks,
           .keeper = cooks,
           .hanging = "lantern 🦑",
           .below = "crate basket"});
    stall(page, {314, 288},
          {.roof = "violet",
           .goods = snacks,
           .keeper = cooks,
           .hanging = "lantern 🐟",
           .below = "crate barrel"});
    // The boats stay between y 180 and 208, inside the strip of water left open behind the pier.
    for (const Point &at : {Point{146, 180}, {254, 180}, {200, 208}, {28, 206}, {372, 206}}) {
        page.put("rowboat", at, 58, {.hold = Hold::Water});
        // The depth ties the lantern to its boat instead of to its own y: for the boat at y 180 it
        // is 179.9, a hair behind the hull.
        page.put("lantern", {at.x, at.y - 9}, 32, {.depth = at.y - 0.1});
    }
    page.put("cart", {200, 310}, 80);
    page.handful(strollers, {200, 342}, {180, 20}, 10, 45);
    page.strew(street, {8, 300, 384, 92}, 14, 32);
}

void goldfish(Page &page) { // who catches one with a paper spoon?
    sky(page, 112);
    hills(page, 114, 40, ink("violet"), 0.4);
    land(page, {110, 114, 110, 114, 110}, Soil::Grass);
    garland(page, {-8, 14}, {204, 20}, 26, "lantern", 5, 34);
    // This string starts at x 196 while the first ends at 204, both at y 20, so the two sagging
    // halves meet in the middle without a gap.
    garland(page, {196, 20}, {408, 14}, 26, "lantern", 5, 34);
    lamps(page, {30, 54}, 56, 7);
    page.put("ferris", {316, 210}, 118, {.fixed = true});
    page.put("booth", {54, 198}, 82);
    page.put("booth", {132, 194}, 76);
    page.put("carousel", {216, 198}, 88, {.fixed = true});
    // The paving starts near y 195, well below the grass, and goes on after it so that a band of
    // meadow stays visible behind the rides.
    land(page, {196, 192, 194, 198}, Soil::Stone);
    pool(page, {{70, 288}, {130, 248}, {270, 248}, {330, 288}, {270, 326}, {130, 326}});
    page.handful("fish 🐠 🐟 fish duckring paperboat", {200, 290}, {104, 24}, 8, 34, {.hold = Hold::Water});
    // i % 5 is zero for the first and last child only. Those two stand at y 244 and the four
    // between them at 238, a slight arc along the far rim of the pool.
    for (int i = 0; i < 6; ++i)
        page.put(strollers, {62.0 + i * 55, 244.0 - (i % 5 ? 6 : 0)}, 43);
    page.handful(strollers, {200, 358}, {170, 12}, 7, 46);
    page.handful(prizes, {200, 382}, {180, 8}, 6, 33);
    page.strew(street, {8, 210, 384, 182}, 12, 31);
}

void skyLanterns(Page &page) {
    sky(page, 196);
    hills(page, 198, 70, ink("navy"), 0.35);
    sea(page, 196, 232);
    land(page, {236, 222, 230, 220, 238}, Soil::Grass);
    page.strew("lantern", {20, 24, 360, 150}, 16, 38, {.hold = Hold::Middle, .layer = Far});
    lamps(page, {40, 60}, 80, 5);
    lamps(page, {70, 130}, 80, 5);
    // The boats keep to y 212 to 220, within the narrow band of sea, and on the Far layer behind
    // the shore crowd.
    page.strew("sailboat rowboat fisher", {14, 212, 372, 8}, 5, 30, {.hold = Hold::Water, .layer = Far});
    stall(page, {60, 306}, {.roof = "red", .goods = "lantern", .keeper = cooks, .below = "basket crate"});
    stall(page, {340, 306}, {.roof = "yellow", .goods = snacks, .keeper = cooks, .below = "basket barrel"});
    page.handful(strollers, {200, 292}, {80, 34}, 6, 45);
    page.put("towel", {200, 350}, 70);
    page.handful(snacks, {200, 346}, {34, 8}, 3, 27);
    page.handful(strollers, {200, 368}, {170, 14}, 7, 45);
    page.strew(street, {8, 250, 384, 142}, 14, 31);
}

void teaTower(Page &page) { // something to eat on every floor
    sky(page, 220);
    hills(page, 226, 60, ink("teal"), 0.45);
    land(page, {222, 222, 222, 222}, Soil::Stone);
    // The boxes mirror each other around x 200: one spans 8 to 104, the other 296 to 392.
    for (const Box &side : {Box{8, 12, 96, 180}, {296, 12, 96, 180}})
        page.strew("firework cloud balloon lantern kite", side, 5, 42, {.hold = Hold::Middle, .layer = Far});
    {
        // While this group lives, positions count from {200, 334}, the foot of the tower. The
        // surrounding braces end it before the crowd below is placed in page coordinates again.
        const Page::Group tower(page, {200, 334});
        const Tones &roof = ink(page.one("red teal violet blue")), &post = ink("gold");
        // The same feet and half widths are written out again in the drawing below. Change both
        // lists together, or guests and lanterns will no longer fit the floors.
        constexpr struct {
            double foot, half;
        } floors[] = {{0, 138}, {-112, 104}, {-212, 70}};
        page.build({0, 0}, {-172, -328, 344, 334},
                   [&roof, &post](Pen &p) {
                       // Floors go from top to bottom, so each lower roof overlaps the base of the
                       // floor above. The middle roof peaks at -228, while the top floor has its
                       // foot at -212.
                       for (const auto &[foot, half] :
                            {std::pair{-212.0, 70.0}, {-112.0, 104.0}, {0.0, 138.0}}) {
                           p.box({-half, foot - 78, half * 2, 78}, 3, ink("cream"));
                           p.box({-half + 4, foot - 74, half * 2 - 8, 70}, 3, ink("peach"));
                           // The posts are placed as shares of the half width. On the ground floor
                           // the outer ones are centred at 134 either way and end at 137.5, just
                           // inside the wall at 138.
                           for (double x : {-1.0, -0.34, 0.34, 1.0})
                               p.box({x * (half - 4) - 3.5, foot - 80, 7, 80}, 2, post);
                           p.box({-half - 2, foot - 22, half * 2 + 4, 20}, 3, ink("brown"));
                           // The eaves reach 32 beyond the wall on both sides, and the roof dips
                           // to foot - 74, which hides the upper edge of the wall at foot - 78.
                           const double a = half + 32, top = foot - 82;
                           p.blob({{-a, top + 2},
                                   {-half * 0.7, top - 10},
                                   {-half * 0.5, top - 30},
                                   {0, top - 34},
                                   {half * 0.5, top - 30},
                                   {half * 0.7, top - 10},
                                   {a, top + 2},
                                   {0, top + 8}},
                                  roof);
                       }
                       p.oval({0, -326}, 7, 9, post);
                   },
                   {.layer = Far, .depth = 0});
        // Everything on the tower shares the Far layer, so the depths compare directly: building
        // 0, guests 1, food and lanterns 2.
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        for (const auto &[foot, half] : floors) {
            // Half widths of 138, 104 and 70 give 5, 4 and 2 seats.
            const int seats = half > 120 ? 5 : half > 90 ? 4 : 2;
            for (int i = 0; i < seats; ++i) {
                // The seats are centred on x 0 and leave 12 free at either end. Five seats at half
                // 138 are 50.4 apart, from -100.8 to 100.8. Dividing by 2.0 matters: an integer
                // half of 5 would push the row sideways by half a seat.
                const double x = (i + 0.5 - seats / 2.0) * (half * 2 - 24) / seats;
                // Seats 1 and 4 go to cooks, which makes two on the ground floor and one on each
                // floor above.
                page.put(i % 3 == 1 ? cooks : strollers, {x, foot - 18}, 43, on(1, Hold::Foot));
                page.put(snacks, {x + (i % 2 ? 14 : -14), foot - 14}, 25, on(2, Hold::Foot));
            }
            // The lanterns hang from foot - 80, the height of the eave tips, and 7 short of their
            // ends.
            for (double side : {-1.0, 1.0})
                page.put("lantern bell", {side * (half + 25), foot - 80}, 32, on(2, Hold::Top));
        }
        for (const auto &[foot, half] : floors)
            page.glow({0, foot - 40}, half + 40, hex(0xFFB85A).faded(page.night() ? 0.3 : 0.14));
    }
    page.handful(strollers, {200, 370}, {180, 16}, 9, 46);
    page.strew(street, {8, 300, 384, 92}, 12, 32);
}

} // namespace

// The span below refers to this array without copying it, which is why the array has static
// storage. A layout becomes reachable through the span once it is listed here.
static constexpr Layout all[] = {alley, pierMarket, goldfish, skyLanterns, teaTower};
const std::span<const Layout> nightMarket = all;

} // namespace painter::book
