// A fun park where all rides are whales.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view friends = "penguin boy girl seal bear cat penguinscarf turtle crab sailorboy";
constexpr std::string_view treats = "icecream 🍿 🍦 🍩 🍉 🍭 🥤 🧁";
constexpr std::string_view floats = "swimring duckring ball 🦆 duckring swimring";

void bigSlide(Page &page) {
    sky(page, 128);
    hills(page, 130, 40, ink("green"));
    sea(page, 128, 186);
    land(page, {182, 176, 184, 178, 186}, Soil::Grass);
    pool(page, {{-20, 312}, {50, 276}, {130, 276}, {188, 306}, {178, 354}, {90, 384}, {-20, 376}});
    garland(page, {-8, 16}, {408, 8}, 26, "flag", 9, 31);
    page.put("airballoon", {206, 82}, 62, {.hold = Hold::Middle, .layer = Sky});
    page.strew(inTheSky, {30, 60, 340, 54}, 5, 36, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {150, 150, 230, 22}, 4, 32, {.hold = Hold::Water, .layer = Far, .haze = 0.08});

    page.put("ferris", {58, 222}, 122, {.haze = 0.06, .fixed = true});
    page.put("tree", {146, 212}, 54);
    page.put("pine tree", {376, 214}, 62);
    page.put("balloons", {192, 222}, 52);

    page.put("whaleslide", {248, 312}, 214, {.fixed = true});
    page.put(friends, {296, 238}, 36, {.hold = Hold::Middle, .depth = 313});
    page.put(friends, {196, 292}, 35, {.hold = Hold::Middle, .depth = 314});
    page.put(friends, {28, 304}, 38, {.hold = Hold::Water});
    page.handful(floats, {84, 338}, {74, 30}, 6, 36, {.hold = Hold::Water});

    page.put("parasol", {356, 322}, 70);
    page.put("lounger", {352, 332}, 46);
    page.handful(friends, {270, 372}, {90, 14}, 4, 42);
    page.strew(treats, {200, 330, 190, 60}, 5, 30);
    page.strew(meadow, {8, 200, 384, 190}, 16, 32);
}

void funFair(Page &page) {
    sky(page, 150);
    hills(page, 152, 56, ink("moss"));
    land(page, {148, 156, 146, 154, 148}, Soil::Grass);
    patch(page,
          {{120, 420},
           {150, 330},
           {60, 296},
           {40, 262},
           {130, 232},
           {200, 236},
           {272, 232},
           {362, 262},
           {344, 300},
           {252, 330},
           {286, 420}},
          Soil::Stone);
    garland(page, {-8, 30}, {204, 24}, 28, "flag lantern", 5, 32);
    garland(page, {196, 24}, {408, 30}, 28, "flag lantern", 5, 32);
    page.strew(inTheSky, {20, 72, 360, 50}, 6, 36, {.hold = Hold::Middle, .layer = Far});

    page.put("ferris", {318, 218}, 136, {.fixed = true});
    page.put("carousel", {84, 226}, 122, {.fixed = true});
    page.put("whalefountain", {202, 290}, 112, {.fixed = true});
    page.put("booth", {196, 196}, 62);
    page.put("tree pine", {152, 190}, 54);
    page.put("tree pine", {238, 188}, 52);

    page.put("cart", {56, 316}, 74);
    page.handful(treats, {58, 338}, {42, 12}, 3, 28);
    page.put("balloons", {112, 306}, 58);
    page.put("bench", {336, 306}, 58);
    page.put(friends, {322, 300}, 36, {.depth = 307});
    page.put(friends, {352, 301}, 36, {.depth = 307});
    page.put("seesaw swing", {346, 372}, 70);
    page.handful(friends, {206, 344}, {104, 30}, 7, 42);
    page.strew(treats, {100, 310, 200, 80}, 4, 28);
    page.strew(meadow, {8, 200, 384, 190}, 16, 32);
}

void waterPark(Page &page) {
    sky(page, 112);
    sea(page, 112, 168);
    land(page, {168, 160, 172, 164, 170}, Soil::Sand, true);
    pool(page,
         {{196, 266}, {270, 240}, {372, 246}, {420, 270}, {420, 366}, {320, 386}, {222, 362}, {178, 310}});
    page.strew(inTheSky, {30, 22, 340, 62}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 134, 360, 20}, 6, 32, {.hold = Hold::Water, .layer = Far});

    page.put("palm", {34, 246}, 116);
    page.put("palmleft", {372, 232}, 104, {.depth = 226});
    page.put("whaleslide", {122, 316}, 216, {.flip = true, .fixed = true});
    page.put(friends, {80, 242}, 36, {.hold = Hold::Middle, .depth = 317});
    page.put(friends, {178, 296}, 35, {.hold = Hold::Middle, .depth = 318});
    page.put("whaleboat", {300, 288}, 66, {.hold = Hold::Water});
    page.handful(floats, {300, 318}, {88, 46}, 8, 36, {.hold = Hold::Water});
    page.handful(friends, {300, 330}, {90, 40}, 3, 36, {.hold = Hold::Water});

    page.put("parasol", {262, 226}, 62);
    page.put("lounger", {262, 234}, 42);
    page.put("parasol", {322, 222}, 58);
    page.put("cart", {42, 368}, 66);
    page.handful(friends, {130, 366}, {66, 18}, 4, 42);
    page.strew(treats, {10, 330, 190, 60}, 3, 30);
    page.strew(onTheBeach, {8, 180, 384, 210}, 16, 30);
}

void whaleHarbour(Page &page) {
    sky(page, 116);
    hills(page, 118, 36, ink("green"), 0.6);
    sea(page, 116, 300);
    land(page, {292, 302, 296, 306, 294}, Soil::Sand, true);
    page.strew(inTheSky, {30, 24, 340, 64}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("lighthouse", {352, 146}, 96, {.layer = Far, .haze = 0.12, .fixed = true});
    page.put("rocks", {352, 152}, 70, {.hold = Hold::Water, .layer = Far, .haze = 0.08, .fixed = true});
    page.strew(atSea, {20, 140, 280, 20}, 5, 34, {.hold = Hold::Water, .layer = Far, .haze = 0.08});
    pier(page, {200, 318}, {200, 206}, 58);
    page.put("booth", {200, 222}, 64);
    page.put(friends, {186, 252}, 36);
    page.put(friends, {216, 284}, 38);

    for (const Point at : {Point{64, 214}, {120, 252}, {54, 284}, {284, 204}, {344, 238}, {290, 278}}) {
        page.put("whaleboat", at, 70, {.flip = page.often(), .hold = Hold::Water});
        page.put(friends, {at.x + 3, at.y - 24}, 34, {.hold = Hold::Middle, .depth = at.y - 0.1});
    }
    page.strew("buoy swimring dolphin 🦆 ball duckring", {10, 190, 380, 100}, 8, 32, {.hold = Hold::Water});
    page.put("cart", {58, 356}, 72);
    page.put("parasol", {342, 354}, 72);
    page.put("lounger", {338, 364}, 46);
    page.handful(friends, {200, 360}, {100, 22}, 5, 42);
    page.strew(treats, {20, 330, 360, 60}, 4, 28);
    page.strew(onTheBeach, {8, 322, 384, 70}, 12, 28);
}

void whaleTrain(Page &page) {
    sky(page, 176);
    hills(page, 186, 74, ink("green"), 0.5);
    land(page, {182, 176, 184, 178, 182}, Soil::Grass);
    page.strew(inTheSky, {16, 18, 368, 70}, 6, 42, {.hold = Hold::Middle, .layer = Far});
    page.put("ferris", {334, 196}, 122, {.layer = Far, .haze = 0.05, .fixed = true});
    page.put("tree pine", {246, 192}, 54, {.layer = Far});
    page.put("tent booth", {196, 194}, 62, {.layer = Far});
    page.put("tree pine", {392, 200}, 64, {.layer = Far});
    patch(page, {{-20, 290}, {200, 284}, {420, 290}, {420, 316}, {200, 312}, {-20, 316}}, Soil::Ash);

    {
        const Page::Group track(page, {200, 300});
        page.build({0, 0}, {-214, -12, 428, 26},
                   [](Pen &p) {
                       for (int i = -13; i <= 13; ++i)
                           p.box({i * 16.0 - 4, -3, 9, 12}, 1, ink("brown"));
                       p.tube({{-212, 0}, {212, 0}}, 4, ink("slate"));
                   },
                   {.depth = -70});
        const Tones &coat = ink(page.one("blue teal violet"));
        page.build({0, 0}, {-200, -156, 190, 160},
                   [&coat](Pen &p) { // the engine
                       p.both([&](double side) {
                           p.tube({{-104, -122},
                                   {-104 + side * 5, -140},
                                   {-104 + side * 18, -146},
                                   {-104 + side * 24, -134}},
                                  7, ink("sky"));
                       });
                       const char *body =
                           "M-192,-56 C-194,-104 -150,-126 -106,-124 C-66,-122 -40,-112 -14,-112 L-14,-22 "
                           "C-60,-12 -120,-10 -158,-18 C-182,-24 -192,-36 -192,-56 Z";
                       p.path(body, coat);
                       p.within([&] { painter::path(p.on, body); },
                                [&] {
                                    p.dot({-130, -12}, 74, 26, ink("snow").body);
                                    for (int i = 0; i < 9; ++i)
                                        p.mark({{-184.0 + i * 13, -40}, {-178.0 + i * 13, -12}}, 2,
                                               ink("stone").body);
                                    p.dot({-128, -116}, 30, 7, white.faded(0.35));
                                });
                       painter::path(p.on, body);
                       stroke(p.on, coat.line, p.line);
                       cairo_new_path(p.on);
                       p.mark({{-188, -58}, {-160, -46}, {-134, -52}}, 3, coat.line);
                       p.eye({-140, -74}, 8);
                       p.dot({-122, -60}, 9, 5.5, hex(0xFF6F7D).faded(0.55));
                       p.box({-66, -98, 46, 42}, 6, ink("cream"));
                       roundBox(p.on, {-61, -93, 36, 34}, 4);
                       fill(p.on, hex(0x3A2B60), hex(0x6A4C8C));
                       cairo_new_path(p.on);
                       p.box({-76, -122, 66, 13}, 6, ink("yellow"));
                   },
                   {.depth = -60});
        page.put("captain catcaptain sailorboy", {-43, -58}, 37, {.depth = -59});
        for (double x : {-166.0, -124.0, -82.0, -38.0})
            page.put("cartwheel", {x, 5}, 39, {.depth = -50});

        const std::string_view paints[] = {"red", "yellow", "green", "orange", "pink", "teal"};
        const int first = page.dice(6);
        for (int car = 0; car < 2; ++car) {
            const double x = 44 + car * 106;
            const Tones &paint = ink(paints[(first + car * 2) % 6]);
            page.build({x, 0}, {-56, -116, 118, 112},
                       [&paint](Pen &p) {
                           p.tube({{-58, -20}, {-46, -20}}, 5, ink("slate"));
                           p.both(
                               [&](double side) { p.box({side * 44 - 2.5, -104, 5, 60}, 1, ink("gold")); });
                           p.box({-48, -50, 96, 34}, 7, paint);
                           p.box({-48, -54, 96, 8}, 3, ink("cream"));
                           p.path("M-56,-98 C-40,-116 40,-116 56,-98 Z", paint);
                           for (int i = 0; i < 7; ++i)
                               p.oval({-48.0 + i * 16, -97}, 8.4, 6, i % 2 ? ink("snow") : paint);
                       },
                       {.depth = -58});
            for (double seat : {-27.0, 1.0, 28.0})
                page.put(friends, {x + seat, -44}, 39, {.depth = -59});
            page.put("starling starfish ball", {x, -22}, 23, {.depth = -57});
            page.put("pennant", {x + 8, -108}, 38, {.depth = -57});
            for (double wheel : {-28.0, 28.0})
                page.put("cartwheel", {x + wheel, 5}, 35, {.depth = -50});
        }

        // The platform.
        page.put("lamp", {-176, 46}, 84);
        page.put("clock", {-132, 16}, 34, {.hold = Hold::Middle, .depth = 47});
        page.build({-132, 46}, {-6, -24, 12, 26}, [](Pen &p) { p.box({-2.5, -22, 5, 22}, 1, ink("slate")); });
        page.put("bench", {132, 44}, 66);
        page.put(friends, {118, 34}, 36, {.depth = 45});
        page.put(friends, {148, 34}, 36, {.depth = 45});
        page.handful("suitcase", {56, 60}, {44, 12}, 3, 36);
        page.handful(friends, {-50, 66}, {110, 20}, 6, 45);
        page.handful(treats, {120, 82}, {60, 8}, 3, 29);
    }
    page.strew(meadow, {8, 322, 384, 72}, 12, 31);
}

void skyWhale(Page &page) { // an airship in the shape of one
    sky(page, 300);
    sea(page, 300, 350);
    hills(page, 304, 30, ink("green"), 0.6);
    land(page, {346, 338, 344, 336, 346}, Soil::Grass);
    const Tones &coat = ink(page.one("blue teal violet")), &belt = ink(page.one("red orange yellow pink"));
    {
        const Page::Group ship(page, {196, 126});
        page.build({0, 0}, {-176, -96, 374, 250},
                   [&coat, &belt](Pen &p) {
                       for (double x : {-86.0, -50.0, 50.0, 86.0})
                           p.mark({{x * 1.25, 40}, {x * 0.82, 116}}, 2, ink("brown").shade);
                       const char *body =
                           "M-166,4 C-166,-56 -96,-82 -20,-80 C54,-78 104,-44 134,-18 C150,-40 152,-66 "
                           "176,-74 C186,-58 182,-40 172,-26 C186,-22 194,-8 190,8 C168,8 150,4 136,0 "
                           "C104,40 48,62 -20,62 C-96,62 -164,50 -166,4 Z";
                       p.path(body, coat);
                       p.within([&] { painter::path(p.on, body); },
                                [&] {
                                    p.dot({-60, 62}, 118, 36, ink("snow").body);
                                    for (int i = 0; i < 13; ++i)
                                        p.mark({{-156.0 + i * 15, 24}, {-146.0 + i * 15, 64}}, 2.4,
                                               ink("stone").body);
                                    for (double x : {-22.0, 44.0}) {
                                        p.mark({{x, -84}, {x + 20, -10}, {x, 66}}, 15, belt.line);
                                        p.mark({{x, -84}, {x + 20, -10}, {x, 66}}, 12, belt.body);
                                    }
                                    p.dot({-60, -66}, 60, 10, white.faded(0.35));
                                });
                       painter::path(p.on, body);
                       stroke(p.on, coat.line, p.line);
                       cairo_new_path(p.on);
                       p.mark({{-162, 14}, {-134, 26}, {-104, 20}}, 3, coat.line);
                       p.eye({-108, -10}, 9);
                       p.dot({-90, 6}, 10, 6, hex(0xFF6F7D).faded(0.55));
                       p.blob({{-44, 24}, {-16, 30}, {-14, 66}, {-42, 50}}, coat);
                       p.path("M-104,112 L104,112 C98,140 82,150 62,150 L-62,150 C-82,150 -98,140 -104,112 Z",
                              ink("tan"));
                       p.mark({{-96, 126}, {96, 126}}, 1.6, ink("tan").shade);
                       p.mark({{-88, 138}, {88, 138}}, 1.6, ink("tan").shade);
                   },
                   {.layer = Far, .depth = 0});
        const auto upon = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        for (double x : {-76.0, -46.0, -15.0, 17.0, 48.0, 78.0})
            page.put(friends, {x, 118}, 38, upon(-1));
        for (double x : {-62.0, -20.0, 22.0, 64.0})
            page.put("porthole ringbuoy", {x, 147}, 27, upon(1));
        page.put("pennant", {-6, -76}, 44, upon(1));
        page.put("pennant", {80, -52}, 38, upon(1));
        page.put("starling starfish", {-2, -20}, 34, upon(1, Hold::Middle));
        page.put("starling starfish", {76, -8}, 32, upon(1, Hold::Middle));
        page.put("lantern flag", {-114, 118}, 25, upon(1, Hold::Top));
        page.put("lantern flag", {114, 118}, 25, upon(1, Hold::Top));
    }
    for (const Box &side : {Box{8, 190, 88, 104}, {304, 176, 88, 118}, {8, 12, 110, 50}, {250, 10, 90, 40}})
        page.strew("balloon airballoon kite flyinggull cloud balloon", side, 3, 42,
                   {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {10, 318, 380, 20}, 6, 34, {.hold = Hold::Water, .layer = Far});
    page.put("booth", {44, 366}, 58);
    page.put("tent", {356, 368}, 66);
    page.handful(friends, {200, 382}, {130, 10}, 6, 42);
    page.strew(meadow, {8, 350, 384, 44}, 8, 30);
}

void greatCarousel(Page &page) {
    sky(page, 170);
    hills(page, 180, 50, ink("moss"), 0.5);
    land(page, {176, 170, 178, 172, 176}, Soil::Grass);
    page.strew("cloud kite flyinggull balloon", {6, 30, 70, 110}, 2, 42,
               {.hold = Hold::Middle, .layer = Far});
    page.strew("cloud airballoon balloon", {324, 30, 70, 110}, 2, 42, {.hold = Hold::Middle, .layer = Far});
    page.put("tree", {20, 214}, 72, {.layer = Far});
    page.put("tree pine", {382, 214}, 76, {.layer = Far});

    {
        const Page::Group ride(page, {200, 316});
        const Tones &roof = ink(page.one("red violet teal blue")), &other = ink(page.one("cream yellow"));
        page.build({0, 0}, {-186, -302, 372, 330},
                   [](Pen &p) {
                       p.oval({0, -6}, 178, 27, ink("brown"));
                       p.oval({0, -16}, 178, 27, ink("tan"));
                       p.oval({0, -18}, 162, 21, ink("straw"));
                       p.box({-32, -206, 64, 186}, 8, ink("cream"));
                       for (double x : {-122.0, -64.0, 64.0, 122.0})
                           p.tube({{x, -200}, {x, -30}}, 5, ink("gold"));
                   },
                   {.depth = -60});
        constexpr std::string_view mounts = "seahorse dolphin turtle kelpi whale crownwhale shark fish";
        const double behind[] = {-122, -64, 64, 122};
        for (int i = 0; i < 4; ++i) {
            const double y = i % 2 ? -126 : -104;
            page.put(mounts, {behind[i], y - 26}, 48, {.hold = Hold::Middle, .depth = -59});
        }
        const double before[] = {-146, -88, 0, 88, 146};
        for (int i = 0; i < 5; ++i) {
            const double x = before[i], y = i % 2 ? -62 : -44 + std::abs(x) * -0.08;
            page.build({x, 0}, {-4, -212, 8, 204},
                       [](Pen &p) { p.tube({{0, -208}, {0, -12}}, 5, ink("gold")); }, {.depth = -40});
            page.put(mounts, {x, y}, 60, {.flip = page.often(0.2), .hold = Hold::Middle, .depth = -39});
            page.put(friends, {x + 3, y - 33}, 35, {.hold = Hold::Middle, .depth = -38});
        }
        page.build({0, 0}, {-196, -318, 392, 130},
                   [&roof, &other](Pen &p) {
                       for (int i = 0; i < 10; ++i) {
                           const double a = -186 + i * 37.2, b = a + 37.2;
                           cairo_new_path(p.on);
                           cairo_move_to(p.on, 0, -286);
                           cairo_curve_to(p.on, a * 0.35, -256, a * 0.8, -232, a, -216);
                           cairo_line_to(p.on, b, -216);
                           cairo_curve_to(p.on, b * 0.8, -232, b * 0.35, -256, 0, -286);
                           p.finish(i % 2 ? other : roof);
                       }
                       for (int i = 0; i < 10; ++i)
                           p.oval({-167.0 + i * 37.2, -212}, 19, 15, i % 2 ? roof : other);
                       p.box({-190, -224, 380, 12}, 6, ink("gold"));
                   },
                   {.depth = -30});
        page.put("pennant", {8, -282}, 32, {.depth = -29});
        for (double x : {-167.0, -111.0, -56.0, 0.0, 56.0, 111.0, 167.0})
            page.put("lantern starling starfish scallop", {x, -213}, 27,
                     {.hold = Hold::Middle, .depth = -28});

        for (double y : {-172.0, -138.0})
            page.put("starling starfish scallop flower", {0, y}, 30, {.hold = Hold::Middle, .depth = -59});
        page.put("booth", {-160, 52}, 74);
        page.put("balloons", {160, 46}, 64);
        page.handful(friends, {10, 56}, {130, 18}, 7, 46);
        page.handful(treats, {130, 70}, {40, 8}, 2, 29);
    }
    page.strew(meadow, {8, 326, 384, 68}, 12, 31);
}

void bigWindow(Page &page) { // a hall with the sea behind glass
    room(page, 306, ink("navy"), ink("slate"), Wall::Shells, true);
    page.air = hex(0x4FC0E8);
    {
        const Page::Group glass(page, {200, 274});
        page.build({0, 0}, {-190, -262, 380, 270},
                   [](Pen &p) {
                       p.path("M-184,0 L-184,-150 C-184,-284 184,-284 184,-150 L184,0 Z", ink("gold"));
                       const auto pane = [&] {
                           painter::path(p.on, "M-172,-9 L-172,-150 C-172,-268 172,-268 172,-150 L172,-9 Z");
                       };
                       p.within(pane, [&] {
                           pane();
                           fill(p.on, hex(0x9BF0F4), hex(0x1678C0));
                           for (int i = 0; i < 6; ++i)
                               p.flat({{-150.0 + i * 56, -270},
                                       {-124.0 + i * 56, -270},
                                       {-170.0 + i * 70, 0},
                                       {-220.0 + i * 70, 0}},
                                      white.faded(0.13));
                           p.blob({{-180, 4},
                                   {-170, -34},
                                   {-120, -26},
                                   {-60, -38},
                                   {0, -24},
                                   {70, -40},
                                   {130, -26},
                                   {178, -44},
                                   {184, 4}},
                                  ink("straw"));
                       });
                   },
                   {.layer = Far, .depth = 0});
        const auto in = [](double depth) { return Pose{.hold = Hold::Middle, .layer = Far, .depth = depth}; };
        page.put("whale", {16, -138}, 196, {.hold = Hold::Middle, .layer = Far, .depth = 1, .fixed = true});
        for (const Point at : {Point{-136, -60}, {-92, -40}, {-34, -46}, {34, -42}, {92, -52}, {142, -56}})
            page.put("coralbranch coralfan coraltubes anemone kelp clam coralbrain", {at.x, at.y + 28}, 48,
                     {.layer = Far, .depth = 2});
        for (const Point at : {Point{-136, -150},
                               {-126, -106},
                               {-108, -196},
                               {-56, -216},
                               {2, -226},
                               {62, -214},
                               {116, -188},
                               {142, -140},
                               {130, -98},
                               {-78, -86},
                               {66, -84},
                               {-4, -80}})
            page.put("fish jellyfish turtle seahorse octopus 🐠 🐡 fish", at, page.between(34, 42), in(3));

        page.put("coralarch column", {-172, 50}, 78, {.layer = Far, .depth = 20});
        page.put("pot flowerbush", {172, 48}, 48);
        page.put("bench", {-90, 62}, 74);
        page.put(friends, {-108, 50}, 42, {.depth = 63});
        page.put(friends, {-72, 50}, 42, {.depth = 63});
        page.handful(friends, {70, 74}, {100, 26}, 6, 50);
        page.put("sign", {12, 46}, 40);
        page.handful("balloon 🍿 icecream ball 🎒 suitcase", {-60, 108}, {110, 8}, 4, 34);
    }
    page.strew("balloon ball 🍿 drink 🎒 📷 icecream books sign 🧸 map cupcake", {8, 316, 384, 78}, 9, 34);
    page.glow({200, 130}, 210, hex(0x5AD0F0).faded(0.25));
}

} // namespace

static constexpr Layout all[] = {bigSlide,   funFair,  waterPark,     whaleHarbour,
                                 whaleTrain, skyWhale, greatCarousel, bigWindow};
const std::span<const Layout> whalePark = all;

} // namespace painter::book
