// The octopus cooks for everybody in the sea.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view eaters = "fish seahorse turtle crab jellyfish snail starfish fish octopus seal";
constexpr std::string_view helpers = "crabcook octopuscook crabcook hermit";
constexpr std::string_view dishes = "🍜 🍣 🍤 🍰 🥗 🍕 🍝 🧁 🍮 plate 🍔 🥟 cake";
constexpr std::string_view larder = "🍅 🥕 🌽 🍋 🧄 🥬 🧀 🍄 🥚 🫑 🍆 🥖";
constexpr std::string_view reef =
    "coralbranch coralfan coraltubes anemone coralbrain kelp scallop rock starfish";

void kitchen(Page &page) {
    room(page, 220, ink(page.one("sky mint cream lilac")), ink(page.one("teal straw peach")), Wall::Tiles,
         true);
    garland(page, {20, 16}, {380, 16}, 8, "pan 🧄 pan 🥄 🌶️ 🍳", 8, 34);
    shelf(page, {18, 116}, 120, "🫙 🍯 🧂 🫖 soup vase 🍶", 4, 31);
    shelf(page, {262, 116}, 120, "🧁 🍯 🫖 🍵 plate 🥧 🍰", 4, 31);
    outlook(page, {164, 74, 72, 66}, "fish whale turtle");
    shelf(page, {18, 172}, 84, larder, 3, 29);
    shelf(page, {298, 172}, 84, larder, 3, 29);
    page.put("stove", {86, 246}, 74);
    page.put("soup", {86, 196}, 44, {.depth = 246.1});
    page.put("stove", {314, 246}, 74);
    page.put("soup 🍳 🥘", {314, 196}, 40, {.depth = 246.1});
    page.put("octopuscook", {200, 268}, 112, {.fixed = true});
    tableWith(page, {98, 324}, "red", larder, 5, 27);
    tableWith(page, {302, 324}, "yellow", dishes, 5, 27);
    page.handful(helpers, {200, 340}, {150, 34}, 6, 48);
    page.handful("basket 🪣 crate barrel 🧺", {200, 376}, {180, 12}, 5, 36);
    page.strew(larder, {10, 260, 380, 132}, 8, 27);
    page.strew(eaters, {10, 250, 380, 142}, 6, 36);
}

void diningReef(Page &page) {
    deep(page, 214);
    garland(page, {-8, 20}, {408, 20}, 30, "lantern scallop lantern starfish", 9, 32);
    page.strew("fish fish bubbles jellyfish turtle fish 🐠 🐡", {16, 70, 368, 90}, 11, 36,
               {.hold = Hold::Middle, .layer = Far});
    for (double x : {22.0, 378.0})
        page.put("kelp", {x, 254}, 110);
    const Point tables[] = {{96, 268}, {302, 266}, {200, 344}};
    const std::string_view cloths[] = {"red", "yellow", "pink"};
    for (int i = 0; i < 3; ++i) {
        const Point at = tables[i];
        page.put(eaters, {at.x - 32, at.y - 38}, 46, {.depth = at.y - 1});
        page.put(eaters, {at.x + 32, at.y - 38}, 46, {.depth = at.y - 1});
        tableWith(page, at, cloths[i], dishes, 3, 28);
        page.put("shellstool", {at.x - 68, at.y + 8}, 34);
        page.put("shellstool", {at.x + 68, at.y + 8}, 34);
    }
    page.put("octopuscook", {200, 250}, 84, {.fixed = true});
    page.put(helpers, {56, 348}, 50);
    page.put(helpers, {344, 352}, 50);
    page.strew(dishes, {10, 290, 380, 100}, 4, 28);
    page.strew(reef, {8, 220, 384, 172}, 16, 34);
}

void reefStall(Page &page) {
    deep(page, 196);
    page.strew("fish 🐠 bubbles jellyfish fish 🐡 turtle fish", {16, 34, 368, 110}, 13, 38,
               {.hold = Hold::Middle, .layer = Far});
    page.put("coralbranch", {30, 236}, 90);
    page.put("coralfan", {370, 236}, 84);
    stall(page, {118, 274},
          {.roof = page.one("red orange pink"),
           .goods = dishes,
           .keeper = "octopuscook",
           .hanging = "lantern starfish",
           .below = "basket barrel crate"});
    stall(page, {284, 270},
          {.roof = page.one("yellow teal violet"),
           .goods = "🧁 🍩 🍦 🍮 🍰 🍪",
           .keeper = "crabcook",
           .hanging = "lantern starfish",
           .below = "basket barrel crate"});
    for (int i = 0; i < 5; ++i)
        page.put(eaters, {42.0 + i * 54, 320.0 + i % 2 * 5}, 45);
    tableWith(page, {312, 354}, "sky", dishes, 4, 27);
    page.put(eaters, {278, 330}, 42);
    page.put(eaters, {346, 330}, 42);
    page.handful(eaters, {130, 370}, {110, 14}, 4, 44);
    page.strew(dishes, {10, 320, 380, 70}, 3, 27);
    page.strew(reef, {8, 206, 384, 186}, 16, 33);
}

void banquet(Page &page) {
    room(page, 190, ink(page.one("pink violet teal")), ink("straw"), Wall::Shells, true);
    for (double x : {64.0, 200.0, 336.0})
        page.put("hanglamp", {x, -4}, 62, {.hold = Hold::Top, .layer = Far});
    outlook(page, {100, 72, 66, 68}, "fish whale turtle");
    outlook(page, {234, 72, 66, 68}, "fish jellyfish turtle");
    page.put("painting", {36, 118}, 44, {.hold = Hold::Middle, .layer = Far});
    page.put("painting clock", {364, 118}, 44, {.hold = Hold::Middle, .layer = Far});
    shelf(page, {14, 172}, 70, "vase 🏆 🫖 bell", 2, 30);
    shelf(page, {316, 172}, 70, "vase 🏺 books 🐚", 2, 30);
    rug(page, {200, 300}, 190, 82, ink("red"));
    // One long table, guests on both sides.
    for (int i = 0; i < 6; ++i)
        page.put(eaters, {52.0 + i * 59, 252}, 50);
    page.build({200, 300}, {-172, -48, 344, 70}, [](Pen &p) {
        p.box({-156, -20, 10, 34}, 2, ink("brown"));
        p.box({146, -20, 10, 34}, 2, ink("brown"));
        p.box({-168, -40, 336, 34}, 8, ink("snow"));
        for (int i = 0; i < 14; ++i)
            p.oval({-156.0 + i * 24, -6}, 12, 8, ink(i % 2 ? "pink" : "snow"));
        p.oval({0, -40}, 166, 10, ink("snow"));
    });
    page.row(dishes, {62, 268}, {338, 268}, 7, 31, {.depth = 300.2});
    page.put("cake", {200, 260}, 46, {.depth = 300.1});
    for (int i = 0; i < 5; ++i)
        page.put("shellstool", {70.0 + i * 65, 338}, 38);
    page.put("octopuscook", {58, 378}, 70);
    page.handful(helpers, {220, 372}, {140, 14}, 4, 48);
    page.strew("balloons parcel basket 🎁 bucket", {10, 330, 380, 62}, 5, 36);
    page.strew(dishes, {10, 330, 380, 62}, 6, 28);
}

} // namespace

static constexpr Layout all[] = {kitchen, diningReef, reefStall, banquet};
const std::span<const Layout> octopusKitchen = all;

} // namespace painter::book
