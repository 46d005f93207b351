// A fun park where all rides are whales.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

constexpr std::string_view friends = "penguin boy girl seal bear cat penguinscarf turtle crab sailorboy";
constexpr std::string_view treats = "icecream 🍿 🍦 🍩 🍉 🍭 🥤 🧁";
// Both rings stand twice, so four of the six words are rings and an even choice favours them.
constexpr std::string_view floats = "swimring duckring ball 🦆 duckring swimring";

// The slide, its riders and the pool belong together: the riders' places fit a slide with its foot
// at (248, 312), and the floats fit the pool at the left. Moving one means moving the others.
void bigSlide(Page &page) {
    sky(page, 128);
    hills(page, 130, 40, ink("green"));
    sea(page, 128, 186);
    land(page, {182, 176, 184, 178, 186}, Soil::Grass);
    // Two corners lie at x -20, beyond the page, so the pool is cut by the left edge and seems to
    // go on.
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
    // The riders are higher than the slide's foot at y 312 and would sort behind it. Depths 313
    // and 314 bring them in front, the lower rider nearest.
    page.put(friends, {296, 238}, 36, {.hold = Hold::Middle, .depth = 313});
    page.put(friends, {196, 292}, 35, {.hold = Hold::Middle, .depth = 314});
    page.put(friends, {28, 304}, 38, {.hold = Hold::Water});
    page.handful(floats, {84, 338}, {74, 30}, 6, 36, {.hold = Hold::Water});

    page.put("parasol", {356, 322}, 70);
    // Its foot is 10 lower than the parasol's, so it sorts in front of the pole without a depth.
    page.put("lounger", {352, 332}, 46);
    page.handful(friends, {270, 372}, {90, 14}, 4, 42);
    page.strew(treats, {200, 330, 190, 60}, 5, 30);
    page.strew(meadow, {8, 200, 384, 190}, 16, 32);
}

// The rides stand around a paved square, and the whale fountain with its foot at y 290 is nearer
// than the wheel and carousel at 218 and 226. The order of the calls does not decide that; the
// feet do.
void funFair(Page &page) {
    sky(page, 150);
    hills(page, 152, 56, ink("moss"));
    land(page, {148, 156, 146, 154, 148}, Soil::Grass);
    // The outline is a wide square, from x 40 to 362, with a way leading down from it. The way
    // ends at y 420, below the page, so no end of it is seen.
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
    // Two strings replace one long one. They overlap from x 196 to 204, so no gap shows where they
    // meet in the middle.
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
    // The feet are at 300 and 301, above the bench's 306, so the depth 307 is needed to seat the
    // two in front of it.
    page.put(friends, {322, 300}, 36, {.depth = 307});
    page.put(friends, {352, 301}, 36, {.depth = 307});
    page.put("seesaw swing", {346, 372}, 70);
    page.handful(friends, {206, 344}, {104, 30}, 7, 42);
    page.strew(treats, {100, 310, 200, 80}, 4, 28);
    page.strew(meadow, {8, 200, 384, 190}, 16, 32);
}

// The same slide as in bigSlide, but mirrored and at the left, with the pool at the right. Its
// right corners lie at x 420, outside the page, so that the edge cuts it.
void waterPark(Page &page) {
    sky(page, 112);
    sea(page, 112, 168);
    land(page, {168, 160, 172, 164, 170}, Soil::Sand, true);
    pool(page,
         {{196, 266}, {270, 240}, {372, 246}, {420, 270}, {420, 366}, {320, 386}, {222, 362}, {178, 310}});
    page.strew(inTheSky, {30, 22, 340, 62}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {20, 134, 360, 20}, 6, 32, {.hold = Hold::Water, .layer = Far});

    page.put("palm", {34, 246}, 116);
    // Its foot is at 232, but it sorts as if it stood at 226. So it comes behind whatever has its
    // foot between the two.
    page.put("palmleft", {372, 232}, 104, {.depth = 226});
    page.put("whaleslide", {122, 316}, 216, {.flip = true, .fixed = true});
    // The slide is mirrored, so the riders change sides: 42 left and 56 right of its foot, where
    // bigSlide has 48 right and 52 left. Their heights of 74 and 20 above the foot are the same in
    // both.
    page.put(friends, {80, 242}, 36, {.hold = Hold::Middle, .depth = 317});
    page.put(friends, {178, 296}, 35, {.hold = Hold::Middle, .depth = 318});
    page.put("whaleboat", {300, 288}, 66, {.hold = Hold::Water});
    // Floats and swimmers are put into nearly the same area within the pool's outline, and both
    // use Hold::Water, as does the boat.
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

// The sea goes down to y 300 and the sand begins around there, so the pier, the boats and the
// beach each have their own band of the page. The boats lie three to each side of the pier.
void whaleHarbour(Page &page) {
    sky(page, 116);
    hills(page, 118, 36, ink("green"), 0.6);
    sea(page, 116, 300);
    land(page, {292, 302, 296, 306, 294}, Soil::Sand, true);
    page.strew(inTheSky, {30, 24, 340, 64}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("lighthouse", {352, 146}, 96, {.layer = Far, .haze = 0.12, .fixed = true});
    // The rocks have their foot 6 lower than the lighthouse, in the same layer, so they come in
    // front of its base.
    page.put("rocks", {352, 152}, 70, {.hold = Hold::Water, .layer = Far, .haze = 0.08, .fixed = true});
    page.strew(atSea, {20, 140, 280, 20}, 5, 34, {.hold = Hold::Water, .layer = Far, .haze = 0.08});
    // It begins at y 318 on the sand and leads up to 206 in the water. The booth and two friends
    // after it have x values close to 200 to stand on it.
    pier(page, {200, 318}, {200, 206}, 58);
    page.put("booth", {200, 222}, 64);
    page.put(friends, {186, 252}, 36);
    page.put(friends, {216, 284}, 38);

    for (const Point at : {Point{64, 214}, {120, 252}, {54, 284}, {284, 204}, {344, 238}, {290, 278}}) {
        page.put("whaleboat", at, 70, {.flip = page.often(), .hold = Hold::Water});
        // The friend sits just behind its boat, which hides the lower part. For the boat at (64,
        // 214) that is (67, 190) with depth 213.9. A step of only 0.1 keeps other boats from
        // sorting between the two.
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

// The train and the platform share one group with its origin on the rails. Depths there run from
// the track at -70 over riders at -59, engine at -60 and cars at -58 to the wheels at -50. The
// people on the platform have positive feet and so come in front of the train.
void whaleTrain(Page &page) {
    sky(page, 176);
    hills(page, 186, 74, ink("green"), 0.5);
    land(page, {182, 176, 184, 178, 182}, Soil::Grass);
    page.strew(inTheSky, {16, 18, 368, 70}, 6, 42, {.hold = Hold::Middle, .layer = Far});
    page.put("ferris", {334, 196}, 122, {.layer = Far, .haze = 0.05, .fixed = true});
    page.put("tree pine", {246, 192}, 54, {.layer = Far});
    page.put("tent booth", {196, 194}, 62, {.layer = Far});
    page.put("tree pine", {392, 200}, 64, {.layer = Far});
    // The bed of the track lies around y 300, the origin of the group below. Both have to move
    // together.
    patch(page, {{-20, 290}, {200, 284}, {420, 290}, {420, 316}, {200, 312}, {-20, 316}}, Soil::Ash);

    {
        const Page::Group track(page, {200, 300});
        page.build({0, 0}, {-214, -12, 428, 26},
                   [](Pen &p) {
                       // The 27 sleepers are 16 apart, from x -212 to 213. The rail is drawn after
                       // them and lies on top.
                       for (int i = -13; i <= 13; ++i)
                           p.box({i * 16.0 - 4, -3, 9, 12}, 1, ink("brown"));
                       p.tube({{-212, 0}, {212, 0}}, 4, ink("slate"));
                   },
                   {.depth = -70});
        // Chosen once, outside the painting function, so the body and its outline use the same
        // tones.
        const Tones &coat = ink(page.one("blue teal violet"));
        page.build({0, 0}, {-200, -156, 190, 160},
                   [&coat](Pen &p) { // the engine
                       // The function runs for both sides, and side is the sign that mirrors it.
                       // The jets start at y -122, just inside the whale's back, and are drawn
                       // first so that the body covers their roots.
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
                       // The white belly is an oval that reaches past the body, and the throat
                       // lines end beyond it too. The clip with the body's path cuts them to its
                       // shape.
                       p.within([&] { painter::path(p.on, body); },
                                [&] {
                                    p.dot({-130, -12}, 74, 26, ink("snow").body);
                                    for (int i = 0; i < 9; ++i)
                                        p.mark({{-184.0 + i * 13, -40}, {-178.0 + i * 13, -12}}, 2,
                                               ink("stone").body);
                                    p.dot({-128, -116}, 30, 7, white.faded(0.35));
                                });
                       // What was painted inside the clip has covered the inner half of the
                       // outline, so the same path is stroked again. Clearing it keeps it out of
                       // the next shape. The whales further down are finished in the same way.
                       painter::path(p.on, body);
                       stroke(p.on, coat.line, p.line);
                       cairo_new_path(p.on);
                       p.mark({{-188, -58}, {-160, -46}, {-134, -52}}, 3, coat.line);
                       p.eye({-140, -74}, 8);
                       p.dot({-122, -60}, 9, 5.5, hex(0xFF6F7D).faded(0.55));
                       p.box({-66, -98, 46, 42}, 6, ink("cream"));
                       // The window is set 5 inside the cream frame at the left, top and right, so
                       // the frame stays visible around it. The path is cleared after the fill
                       // because the cairo calls work on one current path.
                       roundBox(p.on, {-61, -93, 36, 34}, 4);
                       fill(p.on, hex(0x3A2B60), hex(0x6A4C8C));
                       cairo_new_path(p.on);
                       p.box({-76, -122, 66, 13}, 6, ink("yellow"));
                   },
                   {.depth = -60});
        // One step in front of the engine at -60, with the feet at the lower edge of the window,
        // so the driver seems to look out of it.
        page.put("captain catcaptain sailorboy", {-43, -58}, 37, {.depth = -59});
        for (double x : {-166.0, -124.0, -82.0, -38.0})
            page.put("cartwheel", {x, 5}, 39, {.depth = -50});

        const std::string_view paints[] = {"red", "yellow", "green", "orange", "pink", "teal"};
        const int first = page.dice(6);
        for (int car = 0; car < 2; ++car) {
            const double x = 44 + car * 106;
            // The second car is two colours further on, and the remainder keeps the index within
            // the six. From 4 the cars get pink and then, as 6 % 6 = 0, red. The two can't be
            // alike.
            const Tones &paint = ink(paints[(first + car * 2) % 6]);
            page.build({x, 0}, {-56, -116, 118, 112},
                       [&paint](Pen &p) {
                           // The coupling reaches left past the car. For the first car at x 44
                           // that is -14, where the engine ends, and for the second at 150 it is
                           // 92, where the first car ends.
                           p.tube({{-58, -20}, {-46, -20}}, 5, ink("slate"));
                           p.both(
                               [&](double side) { p.box({side * 44 - 2.5, -104, 5, 60}, 1, ink("gold")); });
                           p.box({-48, -50, 96, 34}, 7, paint);
                           p.box({-48, -54, 96, 8}, 3, ink("cream"));
                           p.path("M-56,-98 C-40,-116 40,-116 56,-98 Z", paint);
                           // Seven scallops are 16 apart with a half width of 8.4, so they overlap
                           // a little and leave no gap. They alternate, with the car's colour at
                           // both ends.
                           for (int i = 0; i < 7; ++i)
                               p.oval({-48.0 + i * 16, -97}, 8.4, 6, i % 2 ? ink("snow") : paint);
                       },
                       {.depth = -58});
            // The passengers are behind the car at -58, and their feet at -44 lie below its rim at
            // -54. So the side hides the lowest 10 and they seem to sit inside.
            for (double seat : {-27.0, 1.0, 28.0})
                page.put(friends, {x + seat, -44}, 39, {.depth = -59});
            page.put("starling starfish ball", {x, -22}, 23, {.depth = -57});
            page.put("pennant", {x + 8, -108}, 38, {.depth = -57});
            for (double wheel : {-28.0, 28.0})
                page.put("cartwheel", {x + wheel, 5}, 35, {.depth = -50});
        }

        // The platform.
        page.put("lamp", {-176, 46}, 84);
        // The post built next has its foot at 46 and sorts there. Depth 47 puts the clock in front
        // of the post's top.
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

// The airship is in the layer Far as a whole, with the people and ornaments on it. So what stands
// on the meadow comes in front, whatever depths the ship uses for itself.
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
                       // The ropes lean inwards, from x 107.5 at the top to 70.5 at the bottom for
                       // the outer ones. They are drawn before the whale and the basket, which
                       // cover them where they overlap; the lower ends at y 116 vanish behind the
                       // basket's rim at 112.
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
                                        // A stroke of 15 in the line colour lies under one of 12
                                        // in the body colour, which leaves an edge of 1.5 on both
                                        // sides. The belts run past the whale's back and belly,
                                        // and the clip trims them.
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
                       // The fin comes after the clip and the renewed outline, so it lies over the
                       // belly and has an edge of its own.
                       p.blob({{-44, 24}, {-16, 30}, {-14, 66}, {-42, 50}}, coat);
                       p.path("M-104,112 L104,112 C98,140 82,150 62,150 L-62,150 C-82,150 -98,140 -104,112 Z",
                              ink("tan"));
                       p.mark({{-96, 126}, {96, 126}}, 1.6, ink("tan").shade);
                       p.mark({{-88, 138}, {88, 138}}, 1.6, ink("tan").shade);
                   },
                   {.layer = Far, .depth = 0});
        // Layer and depth go together: depth sorts within a layer, so a picture on the ship has to
        // be Far as well. Then -1 is behind the ship's 0 and 1 in front of it.
        const auto upon = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // The feet at 118 are 6 below the basket's rim, and being behind it the passengers look
        // over the edge.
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
    // Four areas around the ship: two beside the basket, below the whale, and two above it at the
    // corners. One box has to be named as Box to give the list its type.
    for (const Box &side : {Box{8, 190, 88, 104}, {304, 176, 88, 118}, {8, 12, 110, 50}, {250, 10, 90, 40}})
        page.strew("balloon airballoon kite flyinggull cloud balloon", side, 3, 42,
                   {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {10, 318, 380, 20}, 6, 34, {.hold = Hold::Water, .layer = Far});
    page.put("booth", {44, 366}, 58);
    page.put("tent", {356, 368}, 66);
    page.handful(friends, {200, 382}, {130, 10}, 6, 42);
    page.strew(meadow, {8, 350, 384, 44}, 8, 30);
}

// The ride is built from back to front by depth: floor, column and rear poles at -60, rear animals
// at -59, then pole, animal and rider at -40, -39 and -38, and the roof at -30 over their tops.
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
                       // The same oval as the brown one, but 10 higher, so a brown rim of that
                       // height remains and the floor looks thick.
                       p.oval({0, -16}, 178, 27, ink("tan"));
                       p.oval({0, -18}, 162, 21, ink("straw"));
                       p.box({-32, -206, 64, 186}, 8, ink("cream"));
                       for (double x : {-122.0, -64.0, 64.0, 122.0})
                           p.tube({{x, -200}, {x, -30}}, 5, ink("gold"));
                   },
                   {.depth = -60});
        constexpr std::string_view mounts = "seahorse dolphin turtle kelpi whale crownwhale shark fish";
        // These are the x values of the four gold poles drawn with the floor, so the rear animals
        // hang on them. Change both lists together.
        const double behind[] = {-122, -64, 64, 122};
        for (int i = 0; i < 4; ++i) {
            // Odd places are 22 higher, so the animals seem to go up and down.
            const double y = i % 2 ? -126 : -104;
            page.put(mounts, {behind[i], y - 26}, 48, {.hold = Hold::Middle, .depth = -59});
        }
        const double before[] = {-146, -88, 0, 88, 146};
        for (int i = 0; i < 5; ++i) {
            // The second term belongs only to the even places: the middle animal is at -44 and the
            // outer ones at -44 - 146 * 0.08, about -55.7. The odd ones are at -62. So the row
            // rises and falls and its ends lie a little higher.
            const double x = before[i], y = i % 2 ? -62 : -44 + std::abs(x) * -0.08;
            // Each front pole is a picture of its own, so that it can lie in front of the rear
            // animals and behind its own.
            page.build({x, 0}, {-4, -212, 8, 204},
                       [](Pen &p) { p.tube({{0, -208}, {0, -12}}, 5, ink("gold")); }, {.depth = -40});
            page.put(mounts, {x, y}, 60, {.flip = page.often(0.2), .hold = Hold::Middle, .depth = -39});
            // The rider's place comes from the animal's, 3 right and 33 up, so it follows when the
            // animal goes up or down.
            page.put(friends, {x + 3, y - 33}, 35, {.hold = Hold::Middle, .depth = -38});
        }
        page.build({0, 0}, {-196, -318, 392, 130},
                   [&roof, &other](Pen &p) {
                       for (int i = 0; i < 10; ++i) {
                           // Ten strips of 37.2 fill the roof from -186 to 186. Each runs from the
                           // tip down one edge and back up the other, with the control points in
                           // reverse order. So neighbours share exactly the same curve and no gap
                           // opens.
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
        // One step in front of the pennant and two in front of the roof, so the lamps lie over the
        // gold band.
        for (double x : {-167.0, -111.0, -56.0, 0.0, 56.0, 111.0, 167.0})
            page.put("lantern starling starfish scallop", {x, -213}, 27,
                     {.hold = Hold::Middle, .depth = -28});

        // These sit on the middle column, at the depth of the rear animals, so the front animal in
        // the middle can cover them.
        for (double y : {-172.0, -138.0})
            page.put("starling starfish scallop flower", {0, y}, 30, {.hold = Hold::Middle, .depth = -59});
        page.put("booth", {-160, 52}, 74);
        page.put("balloons", {160, 46}, 64);
        page.handful(friends, {10, 56}, {130, 18}, 7, 46);
        page.handful(treats, {130, 70}, {40, 8}, 2, 29);
    }
    page.strew(meadow, {8, 326, 384, 68}, 12, 31);
}

// What is behind the glass lies in the layer Far with depths from 0 to 3, and the visitors stand
// in front in the default layer. So nobody in the hall can end up behind a fish.
void bigWindow(Page &page) { // a hall with the sea behind glass
    room(page, 306, ink("navy"), ink("slate"), Wall::Shells, true);
    page.air = hex(0x4FC0E8);
    {
        const Page::Group glass(page, {200, 274});
        page.build({0, 0}, {-190, -262, 380, 270},
                   [](Pen &p) {
                       p.path("M-184,0 L-184,-150 C-184,-284 184,-284 184,-150 L184,0 Z", ink("gold"));
                       // The opening is needed twice, first as the clip and then as the path that
                       // fill paints, so it is kept in one function. It lies inside the gold arch,
                       // which remains around it as a frame.
                       const auto pane = [&] {
                           painter::path(p.on, "M-172,-9 L-172,-150 C-172,-268 172,-268 172,-150 L172,-9 Z");
                       };
                       p.within(pane, [&] {
                           pane();
                           fill(p.on, hex(0x9BF0F4), hex(0x1678C0));
                           // The rays of light widen downwards, from 26 to 50. The first goes from
                           // x -150 at the top to -220 at the bottom, the last is almost upright
                           // at its left edge. The clip cuts what leaves the window.
                           for (int i = 0; i < 6; ++i)
                               p.flat({{-150.0 + i * 56, -270},
                                       {-124.0 + i * 56, -270},
                                       {-170.0 + i * 70, 0},
                                       {-220.0 + i * 70, 0}},
                                      white.faded(0.13));
                           // The ends of the sea floor lie beyond the pane, so the clip gives it a
                           // clean edge at the frame.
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
        // Fish are placed by their middle and get the depth of the call, in front of the whale at
        // 1 and the corals at 2.
        const auto in = [](double depth) { return Pose{.hold = Hold::Middle, .layer = Far, .depth = depth}; };
        page.put("whale", {16, -138}, 196, {.hold = Hold::Middle, .layer = Far, .depth = 1, .fixed = true});
        // The points are moved 28 down because corals are put by the foot: (-136, -60) becomes a
        // foot at y -32, near the top of the sand.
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
        // Both visitors have their feet 12 above the bench's at 62, and depth 63 puts them in
        // front of the seat.
        page.put(friends, {-108, 50}, 42, {.depth = 63});
        page.put(friends, {-72, 50}, 42, {.depth = 63});
        page.handful(friends, {70, 74}, {100, 26}, 6, 50);
        page.put("sign", {12, 46}, 40);
        page.handful("balloon 🍿 icecream ball 🎒 suitcase", {-60, 108}, {110, 8}, 4, 34);
    }
    page.strew("balloon ball 🍿 drink 🎒 📷 icecream books sign 🧸 map cupcake", {8, 316, 384, 78}, 9, 34);
    // The group has ended, so this is a place on the page: near the middle of the window, whose
    // group had its origin at y 274.
    page.glow({200, 130}, 210, hex(0x5AD0F0).faded(0.25));
}

// The stage is sorted by small depths in the layer Far: whale 0, singers and lights 1, platform 2,
// instruments 4, the star 5, curtains 6 and the shells along the front 8. A new piece needs a
// number between those it should stand between.
void whaleTheatre(Page &page) { // its mouth is the stage
    sky(page, 214);
    hills(page, 222, 60, ink("moss"), 0.5);
    land(page, {218, 210, 218, 210, 218}, Soil::Grass);
    page.strew(inTheSky, {6, 12, 92, 130}, 3, 42, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {302, 12, 92, 130}, 3, 42, {.hold = Hold::Middle, .layer = Far});
    page.put("tree", {18, 250}, 76, {.layer = Far});
    page.put("tree pine", {384, 250}, 78, {.layer = Far});
    {
        const Page::Group whale(page, {200, 304});
        const Tones &coat = ink(page.one("blue teal violet")), &curtain = ink(page.one("red violet green"));
        page.build({0, 0}, {-194, -306, 388, 312},
                   [&coat](Pen &p) {
                       // Jets and fins are drawn before the head so that it covers their roots.
                       // The fins begin at 150 from the middle, inside the head, and come out at
                       // its sides as far as 192.
                       p.both([&](double side) { // what it blows
                           p.tube({{0, -250},
                                   {side * 3, -282},
                                   {side * 18, -298},
                                   {side * 36, -288},
                                   {side * 40, -272}},
                                  9, ink("sky"));
                           p.blob(
                               {{side * 150, -76}, {side * 186, -66}, {side * 192, -18}, {side * 150, -12}},
                               coat);
                       });
                       const char *head = "M-170,0 C-192,-130 -150,-258 0,-258 C150,-258 192,-130 170,0 Z";
                       p.path(head, coat);
                       p.within([&] { painter::path(p.on, head); },
                                [&] {
                                    p.dot({-50, -236}, 66, 12, white.faded(0.35));
                                    p.dot({0, 10}, 190, 62, ink("snow").body);
                                });
                       painter::path(p.on, head);
                       stroke(p.on, coat.line, p.line);
                       cairo_new_path(p.on);
                       p.both([&](double side) {
                           p.dot({side * 102, -182}, 16, 18, white);
                           p.eye({side * 100, -180}, 12);
                           p.dot({side * 132, -148}, 14, 8, hex(0xFF6F7D).faded(0.55));
                       });
                       // The white mouth is 12 wider at each side than the hall drawn into it,
                       // which leaves a rim around the stage.
                       p.path("M-146,0 L-146,-62 C-146,-184 146,-184 146,-62 L146,0 Z", ink("snow"));
                       const auto hall = [&] {
                           painter::path(p.on, "M-134,-4 L-134,-62 C-134,-168 134,-168 134,-62 L134,-4 Z");
                       };
                       p.within(hall, [&] {
                           hall();
                           fill(p.on, hex(0x5A2A6C), hex(0xC65A78));
                           // Seven beams spread from 10 wide at the top to 44 at y 0, where their
                           // centres are 44 apart as well, so they would just touch there. The
                           // stage floor is painted afterwards and covers them from y -30 down.
                           for (int i = -3; i <= 3; ++i) // light from above
                               p.flat({{i * 30.0 - 5, -160},
                                       {i * 30.0 + 5, -160},
                                       {i * 44.0 + 22, 0},
                                       {i * 44.0 - 22, 0}},
                                      hex(0xFFF0A0).faded(0.13));
                           p.flat({{-140, -30}, {140, -30}, {140, 0}, {-140, 0}}, ink("tan").body);
                           // The gaps between the boards grow from 20 at the back to 25 at the
                           // front, which gives the floor its depth.
                           for (int i = -6; i <= 6; ++i)
                               p.mark({{i * 20.0, -30}, {i * 25.0, 0}}, 1.4, ink("tan").shade);
                       });
                       // The hall's colours reach up to its edge, so the line around the opening
                       // comes after the clip has ended.
                       hall();
                       stroke(p.on, coat.line, p.line);
                       cairo_new_path(p.on);
                   },
                   {.layer = Far, .depth = 0});
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // The top of this platform is at -50. The singers behind it have their feet at -44, so it
        // hides their lowest 6.
        page.build({0, -20}, {-84, -34, 168, 36},
                   [](Pen &p) {
                       p.box({-78, -26, 156, 26}, 3, ink("brown"));
                       p.box({-82, -30, 164, 8}, 3, ink("tan"));
                   },
                   {.layer = Far, .depth = 2});
        for (double x : {-54.0, -18.0, 18.0, 54.0})
            page.put(friends, {x, -44}, 43, on(1));
        for (double x : {-62.0, 62.0})
            page.put("drum 🎸 🎺 🎻 🪗 harp 🎷", {x, -8}, 38, on(4));
        page.put("crownwhale seahorse frog mermaid", {0, -5}, 50, on(5));
        for (double x : {-66.0, -22.0, 22.0, 66.0})
            page.put("lantern starling starfish", {x, -138 + std::abs(x) * 0.24}, 27, on(1, Hold::Top));
        page.build({0, 0}, {-150, -160, 300, 164},
                   [&curtain](Pen &p) {
                       p.both([&](double side) {
                           // Distances are given outwards from the middle, and the sign turns them
                           // to the left or the right curtain. So one set of numbers draws both.
                           const auto x = [side](double out) { return side * out; };
                           p.blob({{x(134), -112},
                                   {x(104), -136},
                                   {x(98), -92},
                                   {x(116), -52},
                                   {x(100), -6},
                                   {x(136), -4}},
                                  curtain);
                           for (double fold : {112.0, 123.0})
                               p.mark({{x(fold), -120}, {x(fold + 4), -56}, {x(fold), -10}}, 2.4,
                                      curtain.shade);
                           // The gold band sits at the curtain's narrow place, where its inner
                           // edge has gone out to 116.
                           p.tube({{x(113), -54}, {x(134), -58}}, 6, ink("gold"));
                       });
                   },
                   {.layer = Far, .depth = 6});
        for (double x : {-118.0, -78.0, -39.0, 0.0, 39.0, 78.0, 118.0})
            page.put("scallop starfish clam", {x, 9}, 29, on(8));
        page.put("pennant", {-120, -226}, 42, on(1));
        page.put("pennant", {126, -222}, 42, on(1));
        page.put("ringbuoy starling starfish", {0, -206}, 40, on(1, Hold::Middle));

        page.put("booth", {-162, 42}, 66);
        page.put("balloons", {166, 38}, 62);
        for (double x : {-74.0, 74.0}) {
            page.put("bench", {x, 46}, 72);
            // Two people sit 17 to either side of the bench's middle. Their feet are 10 above its
            // 46, so depth 47 brings them in front.
            page.put(friends, {x - 17, 36}, 40, {.depth = 47});
            page.put(friends, {x + 17, 36}, 40, {.depth = 47});
        }
        page.handful(friends, {0, 74}, {140, 14}, 6, 45);
        page.handful(treats, {0, 88}, {170, 6}, 4, 29);
    }
    page.strew(meadow, {8, 322, 384, 72}, 8, 31);
}

// The whale is painted in its own upright coordinates and then swung up around the axle. What sits
// on it is placed one by one, so the same movement exists twice: swung for single points and
// turned for the painter.
void greatSwing(Page &page) { // a whale for eight, high over the meadow
    sky(page, 196);
    sea(page, 196, 246);
    hills(page, 200, 30, ink("green"), 0.6);
    land(page, {248, 240, 246, 238, 248}, Soil::Grass);
    page.strew(inTheSky, {6, 10, 104, 120}, 4, 42, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {290, 10, 104, 120}, 4, 42, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {6, 214, 388, 24}, 5, 34, {.hold = Hold::Water, .layer = Far});
    {
        const Page::Group ride(page, {200, 326});
        const Tones &coat = ink(page.one("blue teal violet")), &beams = ink(page.one("red orange yellow"));
        // The tilt is in radians, as cairo and the sine need it. Being constexpr, these values can
        // be read in the lambdas below without being captured.
        constexpr double tilt = -12 * M_PI / 180, axle = -272, scale = 0.84;
        // Where a point of the hanging boat is when it has swung up.
        const auto swung = [](Point at) {
            const double x = at.x * scale + 10, y = at.y * scale - 34 - axle;
            return Point{x * std::cos(tilt) - y * std::sin(tilt),
                         axle + x * std::sin(tilt) + y * std::cos(tilt)};
        };
        page.build({0, 0}, {-170, -310, 340, 316},
                   [&beams](Pen &p) {
                       // The beams start close together at the axle and stand 150 out on the
                       // ground. The slate feet are drawn second and cover their ends.
                       p.both([&](double side) { p.tube({{side * 10, axle}, {side * 150, 0}}, 15, beams); });
                       p.both([&](double side) { p.box({side * 150 - 24, -8, 48, 14}, 5, ink("slate")); });
                   },
                   {.depth = -80});
        for (double share : {0.3, 0.52, 0.74})
            for (double side : {-1.0, 1.0})
                page.put("starling flower starfish", {side * (10 + 140 * share), axle * (1 - share)}, 29,
                         {.hold = Hold::Middle, .depth = -79});
        // Cairo applies the last call to a point first, so this list is swung read backwards:
        // scale, shift, rotate, and back to the axle. Change one and the other has to change too,
        // or the riders leave the whale.
        const auto turned = [](Pen &p) {
            cairo_translate(p.on, 0, axle);
            cairo_rotate(p.on, tilt);
            cairo_translate(p.on, 10, -34 - axle);
            cairo_scale(p.on, scale, scale);
        };
        page.build({0, 0}, {-170, -310, 340, 316},
                   [swung](Pen &p) {
                       // The upper ends are fixed near the axle and need no turning; the lower
                       // ones hang on the boat and go through swung. The boat at depth -50 is in
                       // front of the rods.
                       for (double x : {-104.0, -36.0, 36.0, 104.0})
                           p.tube({{x * 0.06, axle}, swung({x, -84})}, 6, ink("slate"));
                   },
                   {.depth = -60});
        for (int i = 0; i < 7; ++i) {
            const double x = -108 + i * 33;
            // The row bends up towards its ends: y is about -90 near the middle and -102 at x
            // -108. The turn is in degrees, unlike tilt, so it is converted to -12 and the riders
            // lean with the boat.
            page.put(friends, swung({x, -90 - std::pow((x + 6) / 110, 2) * 14}), 45,
                     {.turn = tilt * 180 / M_PI, .depth = -58});
        }
        page.build(
            {0, 0}, {-240, -320, 480, 340},
            [turned, &coat](Pen &p) {
                // The turned and shrunk coordinates must hold only for the whale, so the old state
                // is saved first and brought back at the end. Each drawing between the two uses
                // the boat's own upright numbers.
                cairo_save(p.on);
                turned(p);
                // The tail comes first, so the body drawn after it covers the place where they
                // join.
                p.path("M-128,-84 C-146,-104 -150,-126 -178,-138 C-186,-118 -178,-104 -166,-96 C-182,-94 "
                       "-192,-82 -190,-66 C-168,-62 -148,-62 -128,-58 Z",
                       coat);
                const char *body =
                    "M-140,-92 C-96,-74 40,-76 96,-104 C126,-118 160,-96 158,-64 C154,-16 84,-2 "
                    "8,-2 C-70,-2 -140,-30 -140,-92 Z";
                p.path(body, coat);
                p.within([&] { painter::path(p.on, body); },
                         [&] {
                             p.dot({30, 8}, 130, 26, ink("snow").body);
                             for (int i = 0; i < 14; ++i)
                                 p.mark({{-80.0 + i * 16, -20}, {-72.0 + i * 16, 2}}, 2, ink("stone").body);
                         });
                painter::path(p.on, body);
                stroke(p.on, coat.line, p.line);
                cairo_new_path(p.on);
                p.eye({118, -72}, 8);
                p.dot({104, -54}, 9, 6, hex(0xFF6F7D).faded(0.55));
                p.mark({{156, -58}, {136, -44}, {114, -42}}, 3, coat.line);
                cairo_restore(p.on);
            },
            {.depth = -50});
        // Placed with swung and turned by the same angle, so the ornaments keep to the whale's
        // side. Depth -49 is just in front of it.
        for (double x : {-96.0, -58.0, -20.0, 18.0, 56.0})
            page.put("ringbuoy porthole starfish scallop", swung({x, -46}), 31,
                     {.turn = tilt * 180 / M_PI, .hold = Hold::Middle, .depth = -49});
        // The hub is nearer than beams, rods and boat and covers the ends that meet at the axle.
        // The pennant after it is one step behind; its foot, 14 above the axle, lies within the
        // radius of 24 and is hidden.
        page.build({0, axle}, {-30, -30, 60, 60},
                   [&beams](Pen &p) {
                       p.oval({0, 0}, 24, 24, beams);
                       p.star({0, 0}, 17, ink("snow"));
                   },
                   {.depth = -40});
        page.put("pennant", {8, axle - 14}, 36, {.depth = -41});

        // Fences and booths have their feet below the group's origin, so their depths are positive
        // and they stand in front of the whole ride with its negative ones.
        for (double x : {-84.0, 84.0})
            page.put("fence", {x, 20}, 68);
        page.put("booth", {-166, 36}, 72);
        page.put("cart", {166, 40}, 68);
        page.put("sign", {0, 22}, 42);
        page.handful(friends, {-10, 50}, {130, 14}, 7, 46);
        page.handful(treats, {60, 64}, {110, 6}, 4, 29);
    }
    page.strew(meadow, {8, 262, 384, 132}, 10, 31);
}

} // namespace

// The order matters, as layoutOf returns a place in this list. The table lets the first eight take
// turns over 18 pictures, so picture 1 gets whaleTrain at 4 and picture 5 bigSlide at 0. Pictures
// 19 to 21 get whaleTheatre and 22 to 24 greatSwing.
static constexpr Layout all[] = {bigSlide, funFair,       waterPark, whaleHarbour, whaleTrain,
                                 skyWhale, greatCarousel, bigWindow, whaleTheatre, greatSwing};
// The span only points at the array, which is static and so lives as long as the program. Both are
// constants known when compiling, so the table can copy the span at any time.
const std::span<const Layout> whalePark = all;

} // namespace painter::book
