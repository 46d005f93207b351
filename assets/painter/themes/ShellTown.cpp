// A little town whose houses are shells.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view homes = "scallophouse snailhouse conchhouse";
constexpr std::string_view people = "hermit snail turtle crabhat seahorse girl boy cat hermit gull";
constexpr std::string_view washing = "👕 🧦 👗 🩳 👚 🧣";
constexpr std::string_view doorstep = "pot lamp barrel basket bench postbox 🪴 🚲 🧺";

void hillStreet(Page &page) {
    sky(page, 176);
    hills(page, 176, 84, ink("green"));
    land(page, {168, 120, 108, 122, 172}, Soil::Grass);
    patch(page,
          {{150, 420},
           {140, 350},
           {232, 296},
           {160, 244},
           {214, 196},
           {196, 124},
           {212, 122},
           {246, 196},
           {212, 240},
           {298, 292},
           {236, 352},
           {270, 420}},
          Soil::Stone);
    page.strew(inTheSky, {20, 20, 360, 66}, 7, 40, {.hold = Hold::Middle, .layer = Far});

    page.put("conchhouse", {150, 164}, 76);
    page.put("scallophouse", {252, 166}, 60);
    page.put("snailhouse", {96, 216}, 74);
    page.put("scallophouse", {316, 216}, 78);
    page.put("conchhouse", {52, 298}, 112, {.fixed = true});
    page.put("snailhouse", {338, 312}, 100, {.fixed = true});
    garland(page, {130, 210}, {282, 204}, 12, washing, 5, 25);

    page.put("well", {110, 338}, 58);
    frame(page);
    page.handful(people, {210, 330}, {60, 56}, 6, 38);
    page.handful(doorstep, {52, 326}, {46, 14}, 3, 34);
    page.handful(doorstep, {330, 342}, {54, 14}, 3, 34);
    page.strew(people, {10, 250, 380, 140}, 4, 38);
    page.strew(meadow, {8, 176, 384, 216}, 20, 31);
}

void quay(Page &page) {
    sky(page, 110);
    hills(page, 112, 44, ink("moss"));
    land(page, {108, 112, 108, 112, 108}, Soil::Grass);
    garland(page, {-8, 22}, {204, 14}, 24, "flag", 5, 30);
    garland(page, {196, 14}, {408, 22}, 24, "flag", 5, 30);
    page.strew(inTheSky, {20, 54, 360, 24}, 5, 34, {.hold = Hold::Middle, .layer = Far});
    const std::string_view row[] = {"scallophouse", "snailhouse", "conchhouse", "scallophouse", "snailhouse"};
    for (int i = 0; i < 5; ++i)
        page.put(row[i], {38.0 + i * 81, 190}, i == 2 ? 110 : 82, {.flip = i > 2, .fixed = i == 2});
    land(page, {184, 184, 184, 184}, Soil::Stone);
    page.handful(doorstep, {80, 206}, {70, 4}, 4, 32);
    page.handful(doorstep, {310, 206}, {80, 4}, 4, 32);
    page.handful(people, {200, 232}, {170, 10}, 8, 38);
    sea(page, 246, 402);
    page.build({0, 246}, {-20, -6, page.width + 40, 18}, [&page, wide = page.width](Pen &p) {
        p.box({-10, -5, wide + 20, 15}, 0, ink("tan"));
        for (double x = 14; x < wide; x += 28)
            p.mark({{x, -3}, {x, 9}}, 1.2, ink("tan").shade);
    });
    page.put("rowboat sailboat", {70, 290}, 64, {.hold = Hold::Water});
    page.put("fisher", {300, 300}, 76, {.hold = Hold::Water});
    page.put("sailboat", {188, 318}, 72, {.hold = Hold::Water});
    page.put("mailboat raft", {88, 366}, 66, {.hold = Hold::Water});
    page.put("rowboat", {318, 372}, 74, {.hold = Hold::Water});
    page.strew("buoy ringbuoy 🦆 dolphin lily fish paperboat", {10, 270, 380, 122}, 14, 32,
               {.hold = Hold::Water});
}

void marketSquare(Page &page) {
    sky(page, 96);
    land(page, {90, 84, 90, 84, 90}, Soil::Grass);
    garland(page, {-8, 14}, {408, 14}, 26, "flag lantern", 9, 30);
    page.strew(inTheSky, {20, 58, 360, 20}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    page.put("snailhouse", {50, 168}, 86, {.fixed = true});
    page.put("conchhouse", {128, 166}, 104, {.fixed = true});
    page.put("scallophouse", {204, 160}, 78);
    page.put("conchhouse", {278, 166}, 100, {.fixed = true});
    page.put("scallophouse", {350, 168}, 88, {.fixed = true});
    land(page, {166, 160, 160, 166}, Soil::Stone);
    stall(page, {78, 268},
          {.roof = page.one("red orange pink"),
           .goods = "🐟 🦐 🦑 🐠 🦞",
           .keeper = people,
           .below = "basket crate 🪣 barrel"});
    stall(page, {322, 268},
          {.roof = page.one("blue teal violet"),
           .goods = "🍓 🍋 🍇 🍏 🍑 🥥",
           .keeper = people,
           .below = "basket crate barrel 🧺"});
    page.put("fountain", {200, 276}, 92, {.fixed = true});
    page.handful(people, {200, 336}, {160, 44}, 10, 40);
    page.strew("pot flowerbush 🐦 🐕 🐈 🎻 🥖 🧺 balloons 🪁", {8, 290, 384, 102}, 14, 32);
}

void bridges(Page &page) { // a lagoon with a house on every islet
    sky(page, 104);
    peaks(page, 106, 46, ink("teal"), 0.55);
    sea(page, 104, 402);
    page.strew(inTheSky, {20, 20, 360, 58}, 7, 38, {.hold = Hold::Middle, .layer = Far});
    const Point islets[] = {{74, 186}, {210, 176}, {334, 196}, {128, 290}, {288, 300}};
    for (const Point &at : islets)
        patch(page,
              {{at.x - 56, at.y},
               {at.x - 30, at.y - 15},
               {at.x + 30, at.y - 15},
               {at.x + 56, at.y},
               {at.x + 28, at.y + 19},
               {at.x - 28, at.y + 19}},
              Soil::Grass);
    for (int i = 0; i < 5; ++i) {
        const Point at = islets[i];
        page.put(homes, {at.x, at.y + 3}, 78);
        page.put("flowerbush bush flower tulip", {at.x - 40, at.y + 9}, 28);
        page.put(people, {at.x + 38, at.y + 12}, 33);
    }
    patch(page, {{-20, 372}, {80, 352}, {200, 360}, {320, 350}, {420, 372}, {420, 430}, {-20, 430}},
          Soil::Grass);
    page.strew("rowboat sailboat lily 🦆 paperboat swimring lily", {10, 210, 380, 130}, 12, 38,
               {.hold = Hold::Water});
    page.strew(atSea, {10, 130, 380, 16}, 4, 28, {.hold = Hold::Water, .layer = Far});
    page.handful(people, {200, 384}, {170, 8}, 6, 38);
    page.strew(meadow, {8, 372, 384, 24}, 8, 30);
}

} // namespace

static constexpr Layout all[] = {hillStreet, quay, marketSquare, bridges};
const std::span<const Layout> shellTown = all;

} // namespace painter::book
