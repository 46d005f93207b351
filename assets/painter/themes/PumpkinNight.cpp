// The pumpkin lanterns glow when it gets dark.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

// Words are parted by spaces and mix emoji with prop names. pumpkin, lantern and balloon are
// entries of the play list, so a new name there has to be carried over here.
constexpr std::string_view revellers = "ghost cat girl boy scarecrow ghost gull pirate bear snail";
constexpr std::string_view lights = "pumpkin lantern 🕯️ pumpkin lamp 🎃";
constexpr std::string_view autumn = "mushroom 🍎 🌽 pumpkin 🦔 🦉 basket haystack 🍂 tree 🕯️ barrow";
constexpr std::string_view nightSky = "🦇 cloud 🦉 🦇 balloon ghost ⭐";

void glowAround(Page &page, Point at, double reach) {
    page.glow(at, reach, hex(0xFFA030).faded(page.night() ? 0.42 : 0.25));
}

void hillWay(Page &page) {
    sky(page, 172);
    hills(page, 176, 60, ink("violet"), 0.35);
    land(page, {180, 150, 132, 150, 184}, Soil::Grass);
    // The outline goes up the left side of the way and down the right. The way narrows from 118 at
    // the bottom to 16 at the top, which gives the distance, and ends around x 202, where the
    // castle stands.
    patch(page,
          {{150, 420},
           {136, 346},
           {236, 292},
           {158, 240},
           {206, 196},
           {194, 146},
           {210, 146},
           {238, 196},
           {208, 238},
           {300, 290},
           {230, 350},
           {268, 420}},
          Soil::Stone);
    page.strew(nightSky, {16, 20, 368, 90}, 9, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("castle", {202, 156}, 96, {.fixed = true});
    page.put("pumpkinhouse", {82, 246}, 92, {.fixed = true});
    page.put("pumpkinhouse", {324, 240}, 86, {.fixed = true});
    // The glow sits 12 above the pumpkin's foot, at its body rather than on the ground: for (148,
    // 214) at (148, 202).
    for (const Point &at : {Point{148, 214}, {256, 210}, {126, 300}, {290, 316}, {110, 372}, {292, 384}}) {
        page.put("pumpkin", at, 42);
        glowAround(page, {at.x, at.y - 12}, 46);
    }
    frame(page);
    page.handful(revellers, {204, 330}, {70, 50}, 6, 46);
    page.handful(revellers, {60, 330}, {44, 40}, 3, 46);
    page.handful(revellers, {348, 330}, {36, 40}, 3, 46);
    page.strew(autumn, {8, 186, 384, 206}, 18, 32);
}

void barnFair(Page &page) {
    sky(page, 126);
    hills(page, 128, 50, ink("violet"), 0.35);
    land(page, {124, 130, 122, 130, 124}, Soil::Grass);
    // The two garlands overlap by 8 in the middle, from x 196 to 204, and their outer ends lie off
    // the sheet, so no loose end shows.
    garland(page, {-8, 20}, {204, 24}, 26, lights, 5, 33);
    garland(page, {196, 24}, {408, 20}, 26, lights, 5, 33);
    page.strew(nightSky, {20, 78, 360, 24}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    page.put("pumpkinhouse", {200, 206}, 104, {.fixed = true});
    page.put("haystack", {34, 204}, 72);
    page.put("windmill", {366, 204}, 92, {.fixed = true});
    // Designated initialisers have to keep the order in which the fields are declared, here and in
    // the poses.
    stall(page, {90, 280},
          {.roof = "orange",
           .goods = "🎃 🍎 🌽 🥧 🍪 🍬",
           .keeper = "ghost cat",
           .hanging = "lantern 🦇",
           .below = "pumpkin basket"});
    stall(page, {312, 280},
          {.roof = "violet",
           .goods = "🍭 🧁 🍫 🍩 🥧 🍬",
           .keeper = "scarecrow ghost",
           .hanging = "lantern 🦇",
           .below = "pumpkin basket"});
    page.put("fire", {200, 300}, 54);
    glowAround(page, {200, 280}, 90);
    page.handful(revellers, {200, 342}, {160, 30}, 10, 47);
    page.handful("pumpkin", {200, 384}, {180, 6}, 4, 38);
    page.strew(autumn, {8, 290, 384, 102}, 12, 31);
}

void harbourLights(Page &page) {
    sky(page, 124);
    hills(page, 126, 40, ink("violet"), 0.4);
    // The sea reaches down to 300 and the quay begins at 290. The overlap of 10, with the quay
    // painted later, leaves no gap between them.
    sea(page, 124, 300);
    land(page, {290, 290, 290, 290}, Soil::Wood);
    garland(page, {-8, 18}, {408, 18}, 30, lights, 9, 33);
    page.strew(nightSky, {20, 76, 360, 24}, 4, 32, {.hold = Hold::Middle, .layer = Far});
    // The first entry is spelled out as Point because braces alone give the loop no type to
    // deduce.
    for (const Point &at :
         {Point{60, 176}, {168, 170}, {278, 176}, {354, 196}, {96, 236}, {212, 242}, {314, 256}}) {
        page.put("rowboat", at, 66, {.hold = Hold::Water});
        // The boats left of x 200 carry a pumpkin, the others something from lights. The freight's
        // foot is 12 above the boat's, but its depth comes from the boat's own y: 169.9 for the
        // boat at 170, just short of the boat's line, and the same for the passenger.
        page.put(at.x < 200 ? "pumpkin" : lights, {at.x - 12, at.y - 12}, 36, {.depth = at.y - 0.1});
        page.put(revellers, {at.x + 17, at.y - 12}, 36, {.depth = at.y - 0.1});
        glowAround(page, {at.x - 12, at.y - 20}, 44);
    }
    page.strew("pumpkin buoy 🦆 fish lantern", {10, 160, 380, 120}, 6, 30, {.hold = Hold::Water});
    page.put("pumpkinhouse", {52, 336}, 84, {.fixed = true});
    page.handful(revellers, {230, 336}, {140, 18}, 7, 47);
    page.handful("pumpkin", {200, 372}, {180, 12}, 6, 40);
    page.strew("🕯️ barrel crate basket 🦔 🦉 🍎 bucket", {8, 310, 384, 82}, 8, 32);
}

void kitchenParty(Page &page) {
    room(page, 208, ink(page.one("violet orange teal")), ink("brown"), Wall::Planks);
    garland(page, {-8, 8}, {408, 8}, 20, "🦇 lantern ghost flag", 9, 32);
    outlook(page, {154, 60, 92, 78}, "castle ship ghost");
    // The shelves mirror each other about x 200: the upper ones span 16 to 132 and 268 to 384,
    // leaving 22 free on either side of the window. A change on one side needs its counterpart on
    // the other.
    shelf(page, {16, 124}, 116, "pumpkin 🕯️ books 🧪 🦉 vase", 4, 32);
    shelf(page, {268, 124}, 116, "🕯️ pumpkin 🍯 🫙 🧁 bell", 4, 32);
    shelf(page, {16, 178}, 92, "🍬 🍭 🍫 🍪 🥧", 3, 30);
    shelf(page, {292, 178}, 92, "🍎 🍇 🌽 🍄 🥧", 3, 30);
    page.put("soup", {200, 262}, 66);
    page.put("ghost", {146, 256}, 58);
    page.put("cat", {256, 256}, 56);
    tableWith(page, {84, 302}, "orange", "🥧 🧁 pumpkin 🍬 🍪", 5, 30);
    tableWith(page, {316, 302}, "violet", "🍭 pumpkin 🍩 🍎 🍫", 5, 30);
    glowAround(page, {84, 250}, 70);
    glowAround(page, {316, 250}, 70);
    page.handful(revellers, {200, 338}, {150, 28}, 8, 47);
    page.handful("pumpkin", {200, 382}, {180, 6}, 4, 40);
    page.strew("🕯️ 🦔 parcel stool basket 🍬 cushion drum", {10, 230, 380, 162}, 10, 32);
}

void ghostHouse(Page &page) { // crooked, and everybody is welcome
    sky(page, 240);
    hills(page, 250, 70, ink("violet"), 0.35);
    land(page, {250, 238, 246, 238, 250}, Soil::Grass);
    // Two strips at the sides, x 8 to 96 and 304 to 392, keep the night creatures away from the
    // middle, where the house rises.
    for (const Box &side : {Box{8, 12, 88, 190}, {304, 12, 88, 190}})
        page.strew(nightSky, side, 5, 38, {.hold = Hold::Middle, .layer = Far});
    for (double x : {26.0, 374.0})
        page.put("tree pine haystack", {x, 290}, 84);
    {
        // While this object lives, positions count from (200, 334), so the door at (0, 2) stands
        // at (200, 336). It needs its name, since an unnamed one would be gone at once, and the
        // closing brace ends it before the row of pumpkins, which uses page positions again.
        const Page::Group house(page, {200, 334});
        const Tones &wall = ink(page.one("violet teal slate berry")),
                    &roof = ink(page.one("orange red navy moss"));
        const std::string_view papers[] = {"peach", "yellow", "lilac", "mint", "pink"};
        // Rolled outside the drawing function, so the rooms keep their papers however often that
        // runs. The index wraps round: a roll of 3 gives mint, pink, peach, yellow, lilac, and no
        // two rooms share one.
        const int first = page.dice(5);
        // The box has to enclose the whole drawing: the roof spans x -160 to 162 and y up to -316,
        // the box -166 to 166 and up to -326.
        page.build(
            {0, 0}, {-166, -326, 332, 332},
            [&wall, &roof, papers, first](Pen &p) {
                // The chimney goes before the roof, which hides its lower end: it reaches down to
                // y -226, while the roof's edge there is at about -236.
                p.box({58, -296, 24, 70}, 3, ink("brick"));
                p.path("M-124,0 L-136,-178 L138,-186 L122,0 Z", wall);
                for (int row = 0; row < 8; ++row)
                    p.mark({{-126.0 - row, -16.0 - row * 21}, {124.0 + row, -14.0 - row * 22}}, 1.6,
                           wall.shade.faded(0.7));
                p.path("M-160,-166 C-112,-186 -74,-264 -22,-316 C22,-264 100,-202 162,-174 C60,-186 -60,-182 "
                       "-160,-166 Z",
                       roof);
                // Two rooms upstairs, two on the ground and one under the roof. The lower pair
                // leaves x -34 to 34 free for the door. The figures below are placed by hand to
                // suit these boxes, so move them together.
                const Box rooms[] = {{-116, -160, 106, 72},
                                     {10, -162, 106, 72},
                                     {-114, -78, 80, 74},
                                     {34, -78, 80, 74},
                                     {-58, -256, 76, 58}};
                for (int i = 0; i < 5; ++i)
                    chamber(p, rooms[i], 18, ink(papers[(first + i) % 5]));
            },
            {.layer = Far, .depth = 0});
        // Same layer as the house but depth 1 against its 0, so that the inhabitants come in front
        // of the walls and not behind them.
        const auto on = [](Hold hold) { return Pose{.hold = hold, .layer = Far, .depth = 1}; };
        page.put("archdoor", {0, 2}, 62, on(Hold::Foot));
        page.put("ghost cat", {-18, -208}, 42, on(Hold::Foot));
        page.put("🦉 🦇 ghost", {-92, -214}, 38, on(Hold::Foot));
        page.put("cat 🦉 🦇", {100, -206}, 38, on(Hold::Foot));
        page.put("smoke ghost", {72, -296}, 34, on(Hold::Foot));
        // The upper rooms end at y -88 and -90, so a foot at -98 stands a little way in from the
        // front edge. The attic and the ground floor keep 10 in the same way.
        for (double x : {-92.0, -38.0, 38.0, 90.0})
            page.put(revellers, {x, -98}, 46, on(Hold::Foot));
        // Held by the top, just under the ceilings at -160 and -162, near the middle of either
        // room.
        for (double x : {-64.0, 64.0})
            page.put("lantern hanglamp", {x, -158}, 26, on(Hold::Top));
        for (double x : {-92.0, 92.0})
            page.put("soup stove books pumpkin", {x, -14}, 38, on(Hold::Foot));
        for (double x : {-56.0, 54.0})
            page.put(revellers, {x, -14}, 42, on(Hold::Foot));
        for (double x : {-34.0, 34.0})
            glowAround(page, {x, -120}, 110);
    }
    page.row("pumpkin", {42, 352}, {358, 352}, 7, 40);
    page.handful(revellers, {200, 378}, {180, 12}, 7, 46);
    page.strew(autumn, {8, 300, 384, 92}, 10, 32);
}

} // namespace

// The span only points at this array and copies nothing, so the array needs static storage.
static constexpr Layout all[] = {hillWay, barnFair, harbourLights, kitchenParty, ghostHouse};
const std::span<const Layout> pumpkinNight = all;

} // namespace painter::book
