// For holidays and feasts: beach things, toys, sweets, lights.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

// Up is negative y, with the foot at 0. The pole goes first so that the roof covers its top, and
// the knob comes last. The table entry of 98 by 106 holds what is drawn: 96 across the roof and
// 105.5 up to the top of the knob.
void parasol(Pen &p) {
    p.box({-2, -80, 4, 80}, 1, ink("tan"));
    const char *roof = "M-48,-58 C-44,-92 -20,-100 0,-100 C20,-100 44,-92 48,-58 Q40,-66 32,-58 Q24,-66 "
                       "16,-58 Q8,-66 0,-58 Q-8,-66 -16,-58 Q-24,-66 -32,-58 Q-40,-66 -48,-58 Z";
    p.path(roof, p.main);
    // The white panels run past the roof, down to y -56 and out to x 50 where the roof ends at 48.
    // The clip cuts them along the scallops, so their corners need not follow the edge.
    p.within([&] { painter::path(p.on, roof); },
             [&] {
                 p.flat({{0, -100}, {-32, -56}, {-16, -56}}, white.faded(0.95));
                 p.flat({{0, -100}, {0, -56}, {16, -56}}, white.faded(0.95));
                 p.flat({{0, -100}, {32, -56}, {50, -56}}, white.faded(0.95));
             });
    // The panels would cover the inner half of an outline drawn before them, so the roof is traced
    // again on top. cairo_new_path then drops the path, so that nothing of it can join the next
    // shape.
    painter::path(p.on, roof);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
    p.oval({0, -102}, 3.5, 3.5, ink("gold"));
}

void lounger(Pen &p) {
    p.both([&](double side) { p.tube({{side * 26, -16}, {side * 30, 0}}, 5, ink("tan")); });
    p.shape({{-46, -14}, {14, -14}, {46, -46}, {52, -40}, {20, -6}, {-46, -6}}, p.main);
    p.mark({{-34, -10}, {-20, -10}}, 6, white.faded(0.9));
    p.mark({{-6, -10}, {8, -10}}, 6, white.faded(0.9));
    p.mark({{30, -26}, {38, -34}}, 7, white.faded(0.9));
}

void towel(Pen &p) {
    p.shape({{-48, 0}, {-28, -26}, {48, -26}, {32, 0}}, p.main);
    // The stripes lean like the towel's short sides and end 1 short of its long edges, so the
    // outline stays free. The last one reaches x 47 at y -25, where the towel's edge is at about
    // 47.4.
    for (double x : {-36.0, -8.0, 20.0})
        p.flat({{x, -1}, {x + 18, -25}, {x + 27, -25}, {x + 11, -1}}, white.faded(0.9));
}

void swimring(Pen &p) {
    // The inner loop runs the other way round from the outer one. Under cairo's default winding
    // rule that leaves the middle open; with both loops in the same direction it would be filled.
    painter::path(p.on, "M-44,-18 C-44,-42 44,-42 44,-18 C44,6 -44,6 -44,-18 Z M-20,-20 C-20,-9 20,-9 20,-20 "
                        "C20,-30 -20,-30 -20,-20 Z");
    p.finish(p.main);
    // The abs() term lifts the outer stripes, since the ring bends upwards at its ends: for x 12
    // the stripe ends at y -4.64, for x 34 at -9.48.
    for (double x : {-34.0, -12.0, 12.0, 34.0})
        p.mark({{x * 0.88, -8.0 - std::abs(x) * 0.14}, {x, -2.0 - std::abs(x) * 0.22}}, 7, white.faded(0.92));
}

void duckring(Pen &p) {
    // The ring goes first so that the neck, which reaches down to y -22, lies over its left end. A
    // change to swimring() therefore changes this prop too.
    swimring(p);
    p.blob({{-42, -22}, {-50, -42}, {-42, -60}, {-24, -58}, {-20, -40}, {-28, -24}}, ink("yellow"));
    p.blob({{-50, -46}, {-62, -40}, {-50, -36}}, ink("orange"));
    p.eye({-39, -48}, 3.4);
}

void ball(Pen &p) {
    p.oval({0, -30}, 30, 30, ink("snow"));
    // The three panels meet at y -40, above the ball's middle at -30, which makes it look turned.
    // Their outer corners lie beyond the rim, the first about 47 from the middle with a radius of
    // 30, and the clip rounds them off. The snow ground shows between them.
    p.within([&] { circle(p.on, {0, -30}, 30); },
             [&] {
                 p.flat({{0, -40}, {-36, -60}, {-40, -26}}, p.main.body);
                 p.flat({{0, -40}, {34, -64}, {44, -30}}, ink("yellow").body);
                 p.flat({{0, -40}, {-18, 6}, {20, 6}}, ink("sky").body);
                 p.dot({-10, -46}, 9, 5, white.faded(0.6));
             });
    circle(p.on, {0, -30}, 30);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
}

void bucket(Pen &p) {
    // Handle first, rim last: the rim spans y -44 to -36 and so hides both the handle's ends at
    // -38 and the upper edge of the pail at -40.
    p.mark({{-21, -38}, {0, -62}, {21, -38}}, 4, ink("cream").shade);
    p.shape({{-24, -40}, {24, -40}, {17, 0}, {-17, 0}}, p.main);
    p.star({0, -19}, 10, ink("yellow"));
    p.box({-27, -44, 54, 8}, 3, p.main);
}

void sandcastle(Pen &p) {
    const Tones &sand = ink("straw");
    // x is the middle of the foot and wide is half the width there; the top is a fifth narrower.
    // With wide 20 and high 62 the battlements are 8 by 8 and start at y -68.8, so they reach 1.2
    // into the wall and no gap shows.
    const auto turret = [&](double x, double wide, double high) {
        p.shape({{x - wide, 0}, {x - wide * 0.8, -high}, {x + wide * 0.8, -high}, {x + wide, 0}}, sand);
        for (int i = -1; i <= 1; ++i)
            p.box({x + i * wide * 0.62 - wide * 0.2, -high - wide * 0.34, wide * 0.4, wide * 0.4}, 1, sand);
    };
    // The tall turret is painted before the side ones, which overlap its foot by 6 on either side
    // and so stand in front. The flag pole starts at y -66, among the battlements.
    turret(0, 20, 62);
    p.mark({{0, -66}, {0, -92}}, 3, ink("brown").body);
    p.shape({{1, -92}, {22, -85}, {1, -77}}, p.main);
    turret(-30, 16, 34);
    turret(30, 16, 34);
    p.blob({{-8, 0}, {-8, -16}, {0, -24}, {8, -16}, {8, 0}}, ink("brown"));
}

void icecream(Pen &p) {
    p.shape({{-17, -44}, {17, -44}, {0, 0}}, ink("tan"));
    // The waffle lines end at x 5 and -5 at y -14, where the cone is still about 5.4 wide to
    // either side. Longer ones would stick out of it.
    p.mark({{-11, -40}, {5, -14}}, 1.6, ink("tan").shade);
    p.mark({{11, -40}, {-5, -14}}, 1.6, ink("tan").shade);
    p.oval({-9, -54}, 14, 13, ink("cream"));
    p.oval({10, -54}, 14, 13, p.main);
    p.oval({0, -72}, 14, 13, ink("pink"));
    p.oval({3, -87}, 5, 5, ink("red"));
}

void lollipop(Pen &p) {
    p.box({-3, -50, 6, 50}, 2, ink("snow"));
    p.oval({0, -68}, 27, 27, p.main);
    // The swirl starts in the disc's middle and winds outwards. Its last point is 22.6 away, and
    // with half the stroke it ends at about 24.9, inside the radius of 27.
    p.mark({{0, -68}, {8, -72}, {5, -82}, {-9, -80}, {-13, -64}, {2, -54}, {19, -64}, {16, -84}}, 4.5,
           white.faded(0.92));
}

void cake(Pen &p) {
    p.oval({0, -6}, 52, 8, ink("snow"));
    p.box({-42, -38, 84, 34}, 6, ink("cream"));
    // The icing runs along the top edge and comes back through the drips. The upper tier is
    // painted after it and reaches down to y -38, 2 below the icing's top, so it sits in the
    // icing.
    p.path("M-42,-40 L42,-40 L42,-24 Q35,-14 28,-24 Q21,-16 14,-24 Q7,-12 0,-24 Q-7,-14 -14,-24 Q-21,-12 "
           "-28,-24 Q-35,-16 -42,-24 Z",
           p.main);
    p.box({-27, -62, 54, 24}, 5, ink("cream"));
    p.path("M-27,-64 L27,-64 L27,-52 Q20,-44 13,-52 Q6,-44 0,-52 Q-7,-44 -13,-52 Q-20,-44 -27,-52 Z", p.main);
    // The candles end at y -64, exactly where the upper icing begins. Move that icing and they
    // have to move with it.
    for (double x : {-16.0, 0.0, 16.0}) {
        p.box({x - 2, -80, 4, 16}, 1, ink("sky"));
        p.blob({{x - 3, -82}, {x, -91}, {x + 3, -82}}, ink("yellow"));
    }
    // The cherries lie on the ledge that the upper tier leaves free, between x 27 and 42.
    for (double x : {-34.0, 34.0})
        p.oval({x, -42}, 5, 5, ink("red"));
}

void balloons(Pen &p) {
    const struct {
        double x, y;
        std::string_view colour;
    } all[] = {{-18, -80, "yellow"}, {18, -84, "sky"}, {0, -104, ""}, {-2, -68, "pink"}};
    // The strings have a loop of their own, before the balloons, so that no string crosses a
    // balloon painted earlier. They end 2 above a balloon's lower point and vanish behind it.
    for (const auto &one : all)
        p.mark({{0, 0}, {one.x * 0.3, -30}, {one.x, one.y + 16}}, 1.5, ink("slate").shade);
    // The array's order is the order of painting: the lowest balloon comes last and lies in front.
    // An entry without a colour name takes the prop's main colour.
    for (const auto &one : all) {
        const Tones &colour = one.colour.empty() ? p.main : ink(one.colour);
        p.blob({{one.x, one.y + 18},
                {one.x - 14, one.y + 4},
                {one.x - 12, one.y - 13},
                {one.x, one.y - 19},
                {one.x + 12, one.y - 13},
                {one.x + 14, one.y + 4}},
               colour);
        p.dot({one.x - 5, one.y - 9}, 3.5, 5, white.faded(0.6));
    }
}

void balloon(Pen &p) {
    p.mark({{0, -30}, {-4, -18}, {4, -9}, {0, 0}}, 1.8, ink("slate").shade);
    // The knot's tip at y -34 goes under the balloon, whose lowest point is at -32, so the two
    // hold together.
    p.shape({{-5, -26}, {5, -26}, {0, -34}}, p.main);
    p.blob({{0, -32}, {-22, -54}, {-19, -80}, {0, -90}, {19, -80}, {22, -54}}, p.main);
    p.dot({-8, -74}, 5, 7, white.faded(0.65));
}

void kite(Pen &p) {
    p.mark({{0, -30}, {-8, -18}, {4, -10}, {-4, 0}}, 2, ink("slate").body);
    p.shape({{0, -92}, {26, -62}, {0, -28}, {-26, -62}}, p.main);
    // Two opposite quarters are lightened, both meeting at the cross point (0, -62). They keep 2
    // away from the kite's corners, 24 against 26, to spare the outline.
    p.flat({{0, -90}, {24, -62}, {0, -62}}, white.faded(0.55));
    p.flat({{0, -30}, {-24, -62}, {0, -62}}, white.faded(0.55));
    p.shape({{-10, -14}, {-2, -18}, {-10, -22}}, ink("yellow"));
    p.shape({{8, -8}, {0, -12}, {8, -16}}, ink("pink"));
}

void flag(Pen &p) { // one of a string
    // The pennant hangs: its straight edge is at the top and its tip is at the origin.
    p.shape({{-20, -44}, {20, -44}, {0, 0}}, p.main);
    p.dot({0, -30}, 5, 5, white.faded(0.9));
}

void banner(Pen &p) { // on a pole
    p.box({-3, -100, 6, 100}, 2, ink("tan"));
    p.oval({0, -102}, 5, 5, ink("gold"));
    p.path("M3,-94 C18,-102 30,-86 46,-94 L46,-62 C30,-54 18,-70 3,-62 Z", p.main);
    p.star({24, -78}, 9, ink("yellow"));
}

void lantern(Pen &p) { // of paper
    p.mark({{0, -78}, {0, -66}}, 2.4, ink("brown").body);
    p.blob({{-14, -62}, {-29, -38}, {-14, -14}, {14, -14}, {29, -38}, {14, -62}}, p.main);
    p.dot({0, -38}, 13, 17, ink("yellow").light.faded(0.65));
    p.both([&](double side) {
        p.mark({{side * 8, -62}, {side * 15, -38}, {side * 8, -14}}, 1.8, p.main.shade);
    });
    // The two gold caps cover the ends of the paper body at y -62 and -14 and the ends of the
    // ribs. They have to come after both.
    p.box({-14, -68, 28, 8}, 2, ink("gold"));
    p.box({-14, -16, 28, 7}, 2, ink("gold"));
    for (int i = -1; i <= 1; ++i)
        p.mark({{i * 5.0, -8}, {i * 5.0, 0}}, 2.4, ink("red").body);
}

void pumpkin(Pen &p) {
    p.tube({{2, -54}, {6, -66}, {14, -68}}, 7, ink("moss"));
    // The ribs are painted from the outside in, so that the middle one overlaps its neighbours.
    // They also cover the foot of the stem, which starts at y -54 while the middle rib reaches up
    // to -59.
    p.both([&](double side) { p.oval({side * 26, -28}, 20, 26, p.main); });
    p.both([&](double side) { p.oval({side * 12, -29}, 19, 29, p.main); });
    p.oval({0, -29}, 15, 30, p.main);
    const Color fire = hex(0xFFF08A), dark = hex(0x7A2E08);
    // The dark shapes come first and the bright ones lie inside them, leaving a rim like cut
    // flesh: an eye is 16 wide in dark and 10 in bright.
    p.both([&](double side) { p.flat({{side * 24, -32}, {side * 8, -32}, {side * 16, -46}}, dark); });
    p.both([&](double side) { p.flat({{side * 21, -33}, {side * 11, -33}, {side * 16, -42}}, fire); });
    p.flat({{-25, -22}, {-12, -18}, {-8, -22}, {0, -17}, {8, -22}, {12, -18}, {25, -22}, {14, -7}, {-14, -7}},
           dark);
    p.flat({{-20, -19}, {-12, -15}, {-7, -19}, {0, -14}, {7, -19}, {12, -15}, {20, -19}, {12, -9}, {-12, -9}},
           fire);
}

void fire(Pen &p) {
    p.tube({{-26, -4}, {24, -12}}, 9, ink("brown"));
    p.tube({{26, -4}, {-24, -12}}, 9, ink("brown"));
    p.path("M-22,-10 C-30,-36 -12,-42 -12,-62 C0,-54 2,-46 4,-72 C18,-60 14,-46 20,-40 C30,-26 24,-10 0,-8 "
           "C-10,-8 -18,-8 -22,-10 Z",
           ink("orange"));
    p.path("M-10,-10 C-14,-26 0,-30 2,-46 C12,-34 16,-16 8,-9 Z", ink("yellow"));
}

void hammock(Pen &p) {
    p.mark({{-74, -44}, {-52, -26}}, 2.6, ink("brown").body);
    p.mark({{74, -44}, {52, -26}}, 2.6, ink("brown").body);
    // The cloth hangs between the rope ends and dips to y 6, below the foot line. The table's
    // height of 52 takes in those 6 as well as the 44 above.
    p.path("M-56,-30 C-36,-14 36,-14 56,-30 C50,-2 26,6 0,6 C-26,6 -50,-2 -56,-30 Z", p.main);
    for (double x : {-34.0, -12.0, 12.0, 34.0})
        p.mark({{x * 1.05, -19}, {x * 0.8, 2}}, 5, white.faded(0.85));
    p.box({-44, -32, 26, 12}, 5, ink("snow"));
}

void drink(Pen &p) { // in a coconut
    // The straw goes first, since its lower end at y -40 has to vanish under the white rim, which
    // reaches to about -40.8 there.
    p.mark({{6, -40}, {18, -70}}, 4, p.main.body);
    // The control points at y 8 do not mean that the shell reaches that deep: halfway along, the
    // curve is at (-34 + 24 + 24 - 34) / 8 = -2.5.
    p.path("M-27,-34 C-27,8 27,8 27,-34 Z", ink("brown"));
    p.oval({0, -34}, 27, 7, ink("snow"));
    p.shape({{-20, -38}, {-4, -62}, {8, -40}}, ink("yellow"));
    p.mark({{-14, -20}, {-8, -10}}, 2.4, ink("brown").light.faded(0.7));
}

void surfboard(Pen &p) {
    p.blob({{-15, -8}, {-17, -54}, {0, -104}, {17, -54}, {15, -8}, {0, 0}}, p.main);
    p.mark({{0, -96}, {0, -6}}, 3, white.faded(0.9));
    p.star({0, -52}, 11, ink("yellow"));
}

void sledge(Pen &p) {
    p.tube({{-44, -4}, {30, -4}, {46, -12}, {44, -24}}, 5, ink("slate"));
    // The posts reach from y -20 to -5: the seat hides their tops, and their feet meet the runner
    // at -4.
    for (double x : {-28.0, 0.0, 24.0})
        p.box({x - 2.5, -20, 5, 15}, 1, ink("brown"));
    p.box({-42, -26, 78, 9}, 3, p.main);
}

void blocks(Pen &p) {
    // x is the block's middle and y its foot. The upper block stands at -29, not at -28 where the
    // lower ones end, which leaves room for the outlines.
    const auto block = [&](double x, double y, const Tones &colour) {
        p.box({x - 14, y - 28, 28, 28}, 3, colour);
        p.star({x, y - 14}, 8, ink("cream"));
    };
    block(-17, 0, p.main);
    block(17, 0, ink("yellow"));
    block(0, -29, ink("sky"));
}

void cupcake(Pen &p) {
    p.shape({{-26, -34}, {26, -34}, {19, 0}, {-19, 0}}, p.main);
    // The pleats close in downwards as the cup does: the outer ones go from 20 to 15, the cup's
    // sides from 26 to 19. The cream comes later and covers their upper ends.
    for (int i = -2; i <= 2; ++i)
        p.mark({{i * 10.0, -32}, {i * 7.5, -2}}, 1.8, p.main.shade);
    p.oval({0, -38}, 31, 11, ink("cream"));
    p.oval({0, -50}, 23, 10, ink("cream"));
    p.oval({0, -60}, 14, 8, ink("cream"));
    p.oval({0, -70}, 6, 6, ink("red"));
}

void candycane(Pen &p) {
    smooth(p.on, {{-10, 0}, {-10, -60}, {-2, -84}, {16, -84}, {22, -66}}, false);
    // Two strokes along one path make a tube: the wide one leaves a border of p.line on either
    // side of the narrow one. With a line of 3 they are 16 and 10 wide. The second needs the path
    // still in place, hence cairo_new_path only after it.
    stroke(p.on, p.main.line, 13 + p.line);
    stroke(p.on, white, 13 - p.line);
    cairo_new_path(p.on);
    // These stripes climb the straight stem in steps of 11, from y -6 to -61 at their left ends.
    // The bend leaves that line, so its two stripes are set by hand.
    for (int i = 0; i < 6; ++i)
        p.mark({{-15, -6.0 - i * 11}, {-5, -12.0 - i * 11}}, 4.5, p.main.body);
    p.mark({{-6, -76}, {2, -88}}, 4.5, p.main.body);
    p.mark({{14, -78}, {22, -86}}, 4.5, p.main.body);
}

void drum(Pen &p) {
    p.box({-32, -44, 64, 42}, 4, p.main);
    // A V begins where the one before ends, 14.5 further on, so the cord runs unbroken from x -29
    // to 29. The rim and the drumhead are painted over its corners.
    for (int i = 0; i < 4; ++i)
        p.mark({{-29.0 + i * 14.5, -40}, {-22.0 + i * 14.5, -10}, {-14.5 + i * 14.5, -40}}, 2,
               ink("yellow").body);
    p.box({-34, -10, 68, 9}, 3, ink("cream"));
    p.oval({0, -44}, 33, 9, ink("cream"));
    p.mark({{-8, -52}, {20, -72}}, 4, ink("tan").body);
    p.mark({{8, -52}, {-20, -70}}, 4, ink("tan").body);
}

void firework(Pen &p) {
    for (int ring = 0; ring < 2; ++ring)
        for (int i = 0; i < 12; ++i) {
            // The outer ring runs from 16 to 42, the inner one from 8 to 24. The turn of 0.26 is
            // about half of the 30 degrees between rays, so the inner rays point into the gaps.
            const double a = i * M_PI / 6 + ring * 0.26, from = ring ? 8 : 16, to = ring ? 24 : 42;
            p.mark(
                {{from * std::cos(a), -44 + from * std::sin(a)}, {to * std::cos(a), -44 + to * std::sin(a)}},
                3.4, ring ? ink("yellow").light : p.main.body);
            p.dot({(to + 4) * std::cos(a), -44 + (to + 4) * std::sin(a)}, 2.6, 2.6, p.main.light);
        }
    p.dot({0, -44}, 5, 5, white);
}

void starling(Pen &p) { // a star with a face
    // Tips and notches take turns in the list, starting with the upper tip, so points have to be
    // added or removed in pairs.
    p.blob({{0, -62},
            {11, -42},
            {34, -40},
            {18, -24},
            {22, 0},
            {0, -11},
            {-22, 0},
            {-18, -24},
            {-34, -40},
            {-11, -42}},
           p.main);
    p.face({0, -32}, 15);
}

void crystal(Pen &p) {
    p.shape({{-24, 0}, {-34, -26}, {-22, -48}, {-10, -22}, {-8, 0}}, p.main);
    p.shape({{10, 0}, {12, -24}, {26, -40}, {36, -20}, {26, 0}}, p.main);
    // The tall crystal comes last of the three and so stands in front of the other two.
    p.shape({{-14, 0}, {-18, -52}, {0, -80}, {18, -52}, {14, 0}}, p.main);
    p.flat({{-14, -50}, {0, -76}, {-2, -4}, {-11, -4}}, white.faded(0.5));
}

void moonboat(Pen &p) {
    p.path("M-50,-44 C-48,2 48,2 50,-44 C36,-18 -36,-18 -50,-44 Z", p.main);
    // The mast ends at y -20, inside the hull, which amidships reaches only from about -24.5 to
    // -9.5. The boat floats above the foot line.
    p.box({-2, -82, 4, 62}, 1, ink("brown"));
    p.path("M3,-78 C24,-64 30,-46 28,-30 L3,-30 Z", ink("snow"));
    p.star({12, -48}, 6, ink("yellow"));
    p.dot({-26, -18}, 3, 3, p.main.shade);
    p.dot({22, -16}, 4, 3, p.main.shade);
}

void hoop(Pen &p) { // to jump through
    p.box({-3, -26, 6, 26}, 2, ink("slate"));
    p.box({-16, -5, 32, 5}, 2, ink("slate"));
    circle(p.on, {0, -56}, 29);
    stroke(p.on, p.main.line, 8 + p.line);
    stroke(p.on, p.main.body, 8 - p.line);
    cairo_new_path(p.on);
    // A step of 0.785 is an eighth of a turn in radians, so the eight stars close the circle. They
    // sit on the middle of the rim, at its radius of 29.
    for (int i = 0; i < 8; ++i)
        p.star({29 * std::cos(i * 0.785), -56 + 29 * std::sin(i * 0.785)}, 6.5, ink("yellow"));
}

void podium(Pen &p) { // of a circus
    p.shape({{-34, 0}, {-26, -30}, {26, -30}, {34, 0}}, p.main);
    for (double x : {-17.0, 0.0, 17.0})
        p.star({x, -15}, 6.5, ink("yellow"));
    p.oval({0, -31}, 28, 6, ink("cream"));
}

void medal(Pen &p) {
    p.shape({{-18, -72}, {-6, -72}, {6, -36}, {-4, -32}}, p.main);
    p.shape({{18, -72}, {6, -72}, {-6, -36}, {4, -32}}, p.main);
    // The disc covers the lower ends of the two crossed ribbons, which stop between y -36 and -32.
    p.oval({0, -20}, 20, 20, ink("gold"));
    p.star({0, -20}, 11, ink("yellow"));
}

void harp(Pen &p) {
    p.tube({{-22, -4}, {-28, -50}, {-18, -86}}, 8, p.main);
    p.tube({{-18, -86}, {4, -76}, {24, -88}}, 8, p.main);
    p.tube({{24, -88}, {8, -40}, {-20, -4}}, 8, p.main);
    // A string ends 9 higher than the one to its left, as the slanting side of the frame rises to
    // the right: the first goes down to y -12, the last to -48.
    for (int i = 0; i < 5; ++i)
        p.mark({{-14.0 + i * 7, -78}, {-17.0 + i * 5.4, -12.0 - i * 9}}, 1.5, white);
    p.box({-32, -7, 26, 7}, 3, p.main);
}

void snowglobe(Pen &p) {
    p.oval({0, -56}, 42, 42, ink("ice"));
    // The clip is 1 smaller than the globe, which keeps the scene off the rim. Inside, the snow
    // comes first and the house and trees stand in it: the snow's top is at y -36, the foot of the
    // house at -34.
    p.within([&] { circle(p.on, {0, -56}, 41); },
             [&] {
                 p.dot({0, -14}, 44, 22, white);
                 p.box({-12, -56, 24, 22}, 2, p.main);
                 p.shape({{-17, -55}, {0, -74}, {17, -55}}, ink("red"));
                 p.shape({{14, -30}, {24, -58}, {34, -30}}, ink("moss"));
                 p.shape({{-34, -30}, {-25, -54}, {-16, -30}}, ink("moss"));
                 for (const Point &flake :
                      {Point{-22, -72}, {6, -84}, {22, -72}, {-8, -78}, {30, -60}, {-32, -58}})
                     p.dot(flake, 2.6, 2.6, white);
                 p.mark({{-30, -70}, {-20, -86}}, 4, white.faded(0.8));
             });
    circle(p.on, {0, -56}, 42);
    stroke(p.on, ink("slate").shade, p.line);
    cairo_new_path(p.on);
    // The base comes after the outline because it covers the globe's underside, which reaches to y
    // -14.
    p.shape({{-32, -18}, {32, -18}, {38, 0}, {-38, 0}}, ink("brown"));
}

// An entry gives the name, the drawing's width and height in its own units, the colour names and
// the function. Whoever changes a drawing's reach has to adjust the two numbers. The balloons list
// has none of the colours fixed in that drawing, so the main one stands apart.
const Prop all[] = {
    {"parasol", 98, 106, "red blue yellow green pink violet", parasol},
    {"lounger", 100, 50, "blue red yellow teal", lounger},
    {"towel", 98, 28, "red blue yellow pink violet", towel},
    {"swimring", 90, 38, "red yellow sky green pink violet", swimring},
    {"duckring", 106, 64, "yellow pink sky", duckring},
    {"ball", 62, 62, "red pink green violet", ball},
    {"bucket", 56, 60, "red blue green violet", bucket},
    {"sandcastle", 94, 94, "red blue green", sandcastle},
    {"icecream", 50, 94, "mint violet yellow sky", icecream},
    {"lollipop", 56, 96, "red violet orange green sky", lollipop, 16},
    {"cake", 106, 92, "pink mint violet sky", cake},
    {"balloons", 66, 124, "red green violet orange", balloons, 12},
    {"balloon", 48, 92, "red yellow green sky violet pink orange", balloon},
    {"kite", 56, 94, "red blue green violet orange", kite},
    {"flag", 42, 46, "red blue green yellow violet orange pink teal", flag},
    {"banner", 52, 108, "red blue green violet", banner, 16},
    {"lantern", 60, 80, "red orange pink violet green sky", lantern},
    {"pumpkin", 94, 72, "orange yellow coral", pumpkin},
    {"fire", 58, 76, "orange", fire},
    {"hammock", 150, 52, "red blue green orange violet", hammock},
    {"drink", 58, 72, "red blue green pink", drink},
    {"surfboard", 38, 108, "red blue green violet", surfboard, 30},
    {"sledge", 98, 32, "red blue green yellow", sledge},
    {"blocks", 66, 60, "red green violet", blocks},
    {"cupcake", 66, 78, "pink violet sky mint red", cupcake},
    {"candycane", 44, 94, "red green violet pink", candycane},
    {"drum", 72, 74, "red blue green violet", drum},
    {"firework", 94, 92, "red sky pink green violet orange", firework},
    {"starling", 70, 64, "yellow sky pink mint", starling},
    {"crystal", 72, 82, "sky violet mint pink", crystal},
    {"moonboat", 102, 84, "yellow sky", moonboat},
    {"hoop", 76, 94, "red orange blue green", hoop},
    {"podium", 70, 38, "red blue green violet", podium},
    {"medal", 44, 74, "red blue green violet", medal},
    {"harp", 66, 94, "gold pink teal", harp},
    {"snowglobe", 88, 100, "yellow pink sky", snowglobe},
};

} // namespace

// A const at namespace scope would stay private to its file; the extern declaration in Props.h is
// what makes this one visible to allProps().
const std::span<const Prop> play = all;

} // namespace painter::book
