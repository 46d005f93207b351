/*
 * Dresses an already laid out page for a special day. A lookup by enumerator number picks one
 * function, and most of these open a group at a clearing on the page, so that their small scene
 * can be written around a local origin. Weather, garlands and distant fireworks are placed before
 * that group opens and therefore use page coordinates, as do the few scenes without a group.
 * Explicit depths keep people, furniture and the things they hold in order even where their y
 * would sort them differently. The hour of the day is chosen separately from the same enumeration.
 */
#include "painter/themes/Occasions.h"

#include "painter/themes/Groups.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view guests =
    "girl boy cat bear penguin turtle crabhat gull snail sailorboy octopus seal";

// Behind a low fence of guests: a line of them along the foot of a group.
void audience(Page &page, double from, double to, double y, int count, double size = 42) {
    // Both ends are included: from -52 to 52 with three guests gives -52, 0 and 52. The max keeps
    // a single guest from dividing by zero and puts it at from. A count of zero places nobody.
    for (int i = 0; i < count; ++i)
        page.put(guests, {from + (to - from) * i / std::max(1, count - 1), y}, size);
}

void birthday(Page &page) {
    // The group makes the cleared spot the origin for the rest of the function, so the scene moves
    // as a whole with whatever place the page offers.
    const Page::Group group(page, page.clearing(200, 92));
    page.put("balloons", {-84, -6}, 88);
    page.put("balloons", {86, -6}, 88);
    audience(page, -52, 52, -48, 3, 48);
    tableWith(page, {0, 0}, "pink", "🧁 🍩 teacup 🍪", 4, 27);
    // The cake stands on the table top at y -38, which alone would sort it behind the table at 0.
    // Depth 0.5 brings it just in front.
    page.put("cake", {0, -38}, 54, {.depth = 0.5});
    page.put("parcel", {-62, 6}, 32);
    page.put("🎁", {64, 6}, 32);
}

void treasure(Page &page) {
    const Page::Group group(page, page.clearing(190, 84));
    page.put("chest", {0, -8}, 92, {.fixed = true});
    // The loot lies at y -2 to 6, lower than the chest at -8, so it sorts in front.
    for (const Point &at : {Point{-50, 0}, {-30, 6}, {38, 6}, {58, -2}})
        page.put("💎 🪙 👑 pearl goldkey 🏺", at, 26);
    page.put("shovel", {-66, -10}, 52);
    page.put("pirate", {-86, 4}, 52);
    page.put(guests, {84, 4}, 48);
    page.put("map", {68, 8}, 28);
}

void market(Page &page) {
    const Page::Group group(page, page.clearing(236, 104));
    stall(page, {-60, -2},
          {.roof = "orange",
           .goods = "🍎 🍋 🍇 🍉 🍓 🥕",
           .keeper = guests,
           .hanging = "lantern 🌽",
           .below = "basket crate barrel"});
    stall(page, {60, -2},
          {.roof = "teal",
           .goods = "🐟 🥖 🧀 🍯 🥥 🌽",
           .keeper = guests,
           .hanging = "lantern flag",
           .below = "basket crate barrel"});
}

void cleaning(Page &page) {
    const Page::Group group(page, page.clearing(200, 90));
    // Inside the drawing, y counts from -30. The rope ends at -46 and sags to -38, which is -76
    // and -68 in the group.
    page.build({0, -30}, {-92, -52, 184, 56}, [](Pen &p) {
        p.both([&](double side) { p.box({side * 84 - 3, -50, 6, 52}, 2, ink("brown")); });
        p.mark({{-84, -46}, {0, -38}, {84, -46}}, 1.6, ink("brown").shade);
    });
    // The washing hangs by its top edge near the rope, and the two middle pieces are 3 lower to
    // follow the sag. Depth -29 is one step in front of the poles and rope at -30.
    for (int i = 0; i < 6; ++i)
        page.put("👕 🧦 👗 🩳 🧣 👚", {-66.0 + i * 26.5, -72.0 + (i == 2 || i == 3 ? 3 : 0)}, 26,
                 {.hold = Hold::Top, .depth = -29});
    page.put("🧹", {-78, 2}, 46);
    page.put("bucket", {-44, 4}, 34);
    page.put(guests, {-10, 2}, 46);
    page.put("🧽", {24, 6}, 24);
    page.put("🧼", {46, 4}, 24);
    page.put("bubbles", {58, -18}, 44, {.hold = Hold::Middle});
    page.put(guests, {80, 4}, 46);
}

void spring(Page &page) {
    const Page::Group group(page, page.clearing(210, 66));
    // The remainder is taken before the multiplication, so y alternates between -8 and 4: five
    // plants behind and four in front, from x -92 to 92.
    for (int i = 0; i < 9; ++i)
        page.put("tulip flower tulip flowerbush flower 🌷 🌼", {-92.0 + i * 23, -8.0 + i % 2 * 12}, 38);
    page.put("can", {-58, 10}, 36);
    page.put("🐣", {0, 11}, 26);
    page.put("🐝", {-34, -56}, 24, {.hold = Hold::Middle});
    page.put("🦋", {38, -52}, 28, {.hold = Hold::Middle});
    page.put("🐇", {60, 11}, 32);
}

void breakfast(Page &page) {
    const Page::Group group(page, page.clearing(220, 86));
    // The guests land at -78, -26, 26 and 78, which seats two behind each of the tables at -52 and
    // 54.
    audience(page, -78, 78, -50, 4, 48);
    tableWith(page, {-52, 0}, "yellow", "🥐 teacup 🍳 🥞", 4, 27);
    tableWith(page, {54, 0}, "sky", "teapot 🍓 🥖 teacup 🍯", 4, 27);
}

void music(Page &page) {
    const Page::Group group(page, page.clearing(220, 92));
    // The stage has its origin at y -8, and that is the depth the players and instruments have to
    // beat.
    page.build({0, -8}, {-104, -26, 208, 32}, [](Pen &p) {
        p.box({-98, -18, 196, 18}, 3, ink("brick"));
        p.box({-102, -24, 204, 8}, 3, ink("tan"));
        for (int i = 0; i < 9; ++i)
            p.star({-88.0 + i * 22, -7}, 5, ink("gold"));
    });
    // Player i gets instrument i, so this list must stay as long as the loop below.
    const std::string_view played[] = {"🎻", "🎺", "drum", "🎸", "🪗"};
    for (int i = 0; i < 5; ++i) {
        const double x = -76.0 + i * 38;
        // The players stand on the boards at y -26, which would sort them behind the stage. Depth
        // -7 puts them in front of it, and -6 puts each instrument in front of its player.
        page.put(guests, {x, -26}, 44, {.depth = -7});
        page.put(played[i], {x + 12, -22}, 25, {.depth = -6});
        if (i % 2)
            page.put("🎵", {x + 6, -84}, 22, {.hold = Hold::Middle});
    }
}

void hideAndSeek(Page &page) {
    const Page::Group group(page, page.clearing(220, 70));
    const std::string_view covers[] = {"barrel", "bush", "crate", "flowerbush", "basket"};
    for (int i = 0; i < 5; ++i) {
        const double x = -86.0 + i * 43;
        // The guest is 13 to one side, alternating, and one depth step behind its cover, so a part
        // of it peeks out.
        page.put(guests, {x + (i % 2 ? 13 : -13), -14}, 44, {.depth = -1});
        page.put(covers[i], {x, 0}, 46, {.depth = 0});
    }
}

void race(Page &page) {
    const Page::Group group(page, page.clearing(250, 84));
    // The gate has its foot at y 0, level with the runners, but depth -30 keeps it behind all of
    // them.
    page.build({0, 0}, {-124, -78, 248, 82},
               [](Pen &p) {
                   p.both([&](double side) { p.box({side * 116 - 3, -72, 6, 74}, 2, ink("red")); });
                   p.box({-118, -74, 236, 17}, 3, ink("snow"));
                   // Even columns fill the lower half of the banner and odd ones the upper, which
                   // makes the chequered pattern. The 26 columns of 9 run from -117 to 117, inside
                   // the white board from -118 to 118.
                   for (int i = 0; i < 26; ++i)
                       p.flat({{-117.0 + i * 9, i % 2 ? -73.0 : -65.5},
                               {-108.0 + i * 9, i % 2 ? -73.0 : -65.5},
                               {-108.0 + i * 9, i % 2 ? -65.5 : -58.0},
                               {-117.0 + i * 9, i % 2 ? -65.5 : -58.0}},
                              ink("ink").body);
               },
               {.depth = -30});
    for (int i = 0; i < 5; ++i)
        page.put("turtle snail crab cat hermit penguin boy girl seal", {-84.0 + i * 42, -2.0 + i % 2 * 8},
                 46);
    page.put("medal", {104, 8}, 30);
    page.put("🏆", {-108, 8}, 30);
}

void visitors(Page &page) {
    const Page::Group group(page, page.clearing(230, 84));
    page.put("rowboat", {-70, 0}, 82);
    // Depth -0.1 is just behind the boat at 0, so its side covers the legs of the crew and nothing
    // else gets between them.
    page.put("sailorboy", {-84, -14}, 42, {.depth = -0.1});
    page.put("captain", {-54, -14}, 44, {.depth = -0.1});
    // Each traveller has a suitcase 16 to the right and 7 lower, hence in front.
    for (int i = 0; i < 4; ++i) {
        page.put(guests, {-6.0 + i * 34, 0}, 46);
        page.put("🧳", {10.0 + i * 34, 7}, 24);
    }
    page.put("banner", {112, -2}, 62);
}

void rain(Page &page) {
    // This comes before the group so that it spans the whole page. The box is centred on x 200 and
    // half the width goes to either side, so pages of other widths are covered too. The Front
    // layer lays the drops over the scene.
    page.build({200, 400}, {-page.width / 2, -400, page.width, 400},
               [&page, half = page.width / 2](Pen &p) {
                   for (int i = 0; i < 210; ++i) {
                       const Point at{page.between(-half, half), page.between(-400, -6)};
                       p.mark({at, {at.x - 2.5, at.y + 9}}, 1.3, hex(0xEAF8FF).faded(0.75));
                   }
               },
               {.layer = Front});
    const Page::Group group(page, page.clearing(220, 86));
    for (int i = 0; i < 5; ++i) {
        const double x = -84.0 + i * 42;
        page.put(guests, {x, 0}, 44);
        // The parasol is half a step behind its guest, so the handle does not cross the face.
        page.put("parasol", {x + 4, -2}, 72, {.depth = -0.5});
    }
}

void winter(Page &page) {
    page.build({200, 400}, {-page.width / 2, -400, page.width, 400},
               [&page, half = page.width / 2](Pen &p) {
                   // Each flake draws its two radii separately, from 1 to 2.4, so many come out
                   // slightly oval.
                   for (int i = 0; i < 170; ++i)
                       p.dot({page.between(-half, half), page.between(-400, -4)}, page.between(1, 2.4),
                             page.between(1, 2.4), white.faded(0.9));
               },
               {.layer = Front});
    garland(page, {-8, 8}, {408, 8}, 22, "❄️ lantern ⭐ flag", 13, 31);
    const Page::Group group(page, page.clearing(210, 86));
    page.put("snowpine", {0, -6}, 84, {.fixed = true});
    // The baubles sit higher than the foot of the tree and would sort behind it. Depth -5 is one
    // step in front of the tree at -6.
    for (const Point &at : {Point{-8, -24}, {9, -34}, {-6, -50}, {4, -62}})
        page.put("🔴", at, 7, {.hold = Hold::Middle, .depth = -5});
    page.put("snowman", {-48, 0}, 56);
    page.put("parcel", {-20, 6}, 28);
    page.put("🎁", {18, 6}, 28);
    page.put(guests, {48, 0}, 46);
    page.put("sledge", {86, 4}, 44);
    page.put("penguinscarf", {-88, 2}, 48);
}

void lanterns(Page &page) {
    garland(page, {-8, 6}, {204, 12}, 26, "lantern", 7, 34);
    garland(page, {196, 12}, {408, 6}, 26, "lantern", 7, 34);
    for (int i = 0; i < 9; ++i)
        page.glow({20.0 + i * 45, 48}, 60, hex(0xFFB85A).faded(0.22));
    const Page::Group group(page, page.clearing(200, 66));
    // Each lantern is 18 to the right of its guest and in front at depth 1, with a glow at the
    // very same point. Move the two together.
    for (int i = 0; i < 5; ++i) {
        page.put(guests, {-80.0 + i * 40, 0}, 44);
        page.put("lantern", {-62.0 + i * 40, -8}, 28, {.hold = Hold::Middle, .depth = 1});
        page.glow({-62.0 + i * 40, -8}, 40, hex(0xFFB85A).faded(0.35));
    }
}

void fog(Page &page) {
    page.build({200, 400}, {-page.width / 2, -400, page.width, 400},
               [&page, half = page.width / 2](Pen &p) {
                   for (int i = 0; i < 14; ++i) {
                       const double y = page.between(-330, -40), x = page.between(-half, half),
                                    wide = page.between(120, 260);
                       // Four nested ovals of faint white give a bank soft edges: the rim has 0.1
                       // cover, while in the middle all four add up to about 0.34.
                       for (double share : {1.0, 0.8, 0.6, 0.4})
                           p.dot({x, y}, wide * share, 20 * share, white.faded(0.1));
                   }
               },
               {.layer = Front});
    const Page::Group group(page, page.clearing(150, 80));
    page.put("lamp", {-58, 0}, 84);
    page.put("lamp", {58, 0}, 84);
    page.glow({-58, -72}, 60, hex(0xFFE08A).faded(0.4));
    page.glow({58, -72}, 60, hex(0xFFE08A).faded(0.4));
    // Two guests stand exactly at the ends, -26 and 26, leaving the middle free for the bell.
    audience(page, -26, 26, 2, 2, 46);
    page.put("bell", {0, 6}, 34);
}

void morning(Page &page) {
    const Page::Group group(page, page.clearing(170, 70));
    page.put("bench", {0, -4}, 70);
    // The sitters are at y -12, behind the bench at -4 by position. Depth -3 puts them on the seat
    // in front of its back.
    page.put(guests, {-18, -12}, 44, {.depth = -3});
    page.put(guests, {18, -12}, 44, {.depth = -3});
    page.put("🐓", {-62, 2}, 38);
    page.put("teapot", {58, 4}, 34);
    page.put("tulip", {78, 2}, 38);
    page.put("flower", {-84, 2}, 38);
}

void sunset(Page &page) {
    const Page::Group group(page, page.clearing(180, 74));
    page.put("towel", {0, 4}, 84);
    // As the towel lies at y 4, the pair needs depth 5 to be on it, and the drink comes one step
    // further forward.
    page.put(guests, {-26, -4}, 46, {.depth = 5});
    page.put(guests, {10, -4}, 46, {.depth = 5});
    page.put("drink", {34, 0}, 28, {.depth = 6});
    page.put("lantern", {62, -10}, 34);
    page.put("🎸", {-62, 2}, 40);
    page.glow({62, -22}, 50, hex(0xFFB85A).faded(0.35));
}

void giantCake(Page &page) {
    const Page::Group group(page, page.clearing(190, 130));
    page.put("cake", {0, 0}, 150, {.fixed = true});
    for (double x : {-82.0, -58.0, 62.0, 86.0})
        page.put("gummybear girl boy cat bear", {x, 8}, 46);
}

void parade(Page &page) {
    const Page::Group group(page, page.clearing(290, 66));
    // Even places hold four glowing pumpkins, odd ones three marchers, spaced 42 apart from -126
    // to 126.
    for (int i = 0; i < 7; ++i) {
        const double x = -126.0 + i * 42;
        page.put(i % 2 ? "ghost girl cat boy scarecrow" : "pumpkin", {x, i % 2 ? 0.0 : 4.0}, i % 2 ? 50 : 52);
        if (i % 2 == 0)
            page.glow({x, -16}, 52, hex(0xFFA030).faded(0.45));
    }
}

void shadowPlay(Page &page) { // a lamp behind a sail
    const Page::Group group(page, page.clearing(200, 130));
    // The order makes the shadows: first the sail, then the bright oval of lamplight, then the
    // dark figures of a fish, a boat and a small disc. Any figure drawn before the light would be
    // veiled by it.
    page.build({0, -20}, {-86, -112, 172, 116}, [](Pen &p) {
        p.both([&](double side) { p.box({side * 76 - 3, -106, 6, 108}, 2, ink("brown")); });
        p.box({-74, -102, 148, 80}, 3, ink("yellow"));
        p.dot({0, -62}, 58, 34, white.faded(0.45));
        const Color dark = hex(0x4A2A50);
        p.dot({-34, -48}, 17, 11, dark);
        p.flat({{-20, -50}, {-6, -62}, {-6, -40}}, dark);
        p.flat({{14, -36}, {50, -36}, {42, -26}, {20, -26}}, dark);
        p.flat({{32, -38}, {32, -74}, {52, -39}}, dark);
        p.flat({{28, -38}, {28, -68}, {12, -39}}, dark);
        p.dot({-40, -84}, 8, 8, dark);
    });
    page.glow({0, -80}, 110, hex(0xFFE08A).faded(0.3));
    audience(page, -76, 76, 4, 5, 44);
}

// There is no clearing here. The fixed page coordinates only suit a layout that has its partner at
// this place.
void crabFriend(Page &page) { // beside the water horse
    page.put("crab", {250, 322}, 66, {.fixed = true});
    page.put("starling", {232, 236}, 36, {.hold = Hold::Middle});
}

// Both pieces take depth 256 although they float at y 276 and 282, so whatever the layout has
// between those depths stays in front of them.
void shipRace(Page &page) {
    page.put("sailboat", {268, 276}, 104,
             {.colour = "red", .hold = Hold::Water, .depth = 256, .fixed = true});
    page.put("buoy", {316, 282}, 50, {.hold = Hold::Water, .depth = 256});
}

void fireworks(Page &page) {
    for (int i = 0; i < 6; ++i)
        page.put("firework", {40.0 + i * 62, 40.0 + i % 2 * 36}, 74, {.hold = Hold::Middle, .layer = Far});
    const Page::Group group(page, page.clearing(210, 92));
    page.put("whale", {-36, 0}, 110, {.colour = "blue", .fixed = true});
    page.put("zambrel", {54, 2}, 84, {.fixed = true});
    page.put("firework", {-52, -86}, 52, {.hold = Hold::Middle});
}

void dolphins(Page &page) {
    // The two on the left are flipped and the two on the right are not, so the pairs face opposite
    // ways.
    for (int i = 0; i < 4; ++i)
        page.put("dolphin", {60.0 + i * 92, 346.0 + i % 2 * 28}, 72, {.flip = i < 2, .hold = Hold::Water});
    for (int i = 0; i < 4; ++i)
        page.put("🎵", {150.0 + i * 32, 130.0 + i % 2 * 26}, 26, {.hold = Hold::Middle});
}

} // namespace

// Some occasions fix the hour whatever late says: lanterns need night, sunset and parade need
// evening. Morning, breakfast, fog and rain move between morning and evening. The rest, including
// None and any enumerator added later without a case, get noon or night.
Hour hourOf(Occasion occasion, bool late) {
    switch (occasion) {
    case Occasion::Lanterns:
        return Hour::Night;
    case Occasion::Sunset:
        return Hour::Evening;
    case Occasion::Morning:
    case Occasion::Breakfast:
    case Occasion::Fog:
    case Occasion::Rain:
        return late ? Hour::Evening : Hour::Morning;
    case Occasion::Parade:
        return Hour::Evening;
    default:
        return late ? Hour::Night : Hour::Noon;
    }
}

void celebrate(Page &page, Occasion occasion) {
    // The position in this table is the number of the enumerator, so both lists must keep the same
    // order and length. Inserting an occasion in one place only would shift all that follow.
    static void (*const ways[])(Page &) = {nullptr,   birthday,   treasure,    market,   cleaning,  spring,
                                           breakfast, music,      hideAndSeek, lanterns, winter,    morning,
                                           sunset,    race,       visitors,    rain,     fog,       giantCake,
                                           parade,    shadowPlay, crabFriend,  shipRace, fireworks, dolphins};
    // None has a null entry and leaves the page as it is. The value indexes the table directly and
    // so has to be one of the enumerators.
    if (const auto way = ways[int(occasion)])
        way(page);
}

} // namespace painter::book
