// Small useful things: of the house, the harbour and the market.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

// Draws with the origin at the middle of the foot: x runs to both sides of 0 and y falls below
// zero going up, so the lid at -60 is the top. Later calls cover earlier ones, which makes the
// order of the lines part of the picture: staves, then hoops, lid last. Ovals, boxes, tubes, blobs
// and shapes take a whole set of tones, while mark, dot and flat take a single Color out of one.
// p.main is the colour that may change, here the two hoops; ink names a fixed one. The props below
// follow the same rules.
void barrel(Pen &p) {
    p.blob({{-22, -2}, {-29, -30}, {-22, -60}, {0, -63}, {22, -60}, {29, -30}, {22, -2}, {0, 1}}, ink("tan"));
    p.mark({{-9, -60}, {-12, -30}, {-9, -2}}, 1.6, ink("tan").shade);
    p.mark({{9, -60}, {12, -30}, {9, -2}}, 1.6, ink("tan").shade);
    p.mark({{-26, -46}, {0, -43}, {26, -46}}, 6, p.main.body);
    p.mark({{-26, -15}, {0, -12}, {26, -15}}, 6, p.main.body);
    p.oval({0, -60}, 21, 4.5, ink("brown"));
}

void crate(Pen &p) {
    p.box({-32, -46, 64, 46}, 3, ink("tan"));
    // The slanting plank goes on before the two rails, so that they overlap its ends.
    p.tube({{-26, -6}, {26, -40}}, 7, p.main);
    p.box({-32, -48, 64, 9}, 2, p.main);
    p.box({-32, -8, 64, 9}, 2, p.main);
}

void chest(Pen &p) { // open, full of gold
    // Works from back to front: lid, dark lining, heap of gold, front wall. The heap ends at -34,
    // below the wall's top edge at -38, so no gap shows between gold and wood.
    p.path("M-46,-40 C-46,-78 -34,-82 -22,-82 L30,-82 C44,-80 46,-66 46,-40 Z", p.main);
    p.path("M-38,-40 C-38,-70 -28,-74 -18,-74 L24,-74 C36,-72 38,-62 38,-40 Z", ink("brown"));
    p.blob({{-40, -34}, {-30, -50}, {-10, -56}, {14, -58}, {32, -48}, {40, -34}}, ink("gold"));
    // Only the first coin spells out Point; the braces after it take their type from that one. A
    // list of nothing but bare braces would not compile.
    for (const Point &coin : {Point{-24, -44}, {-6, -50}, {12, -52}, {27, -44}, {2, -42}})
        p.oval(coin, 7, 5, ink("gold"));
    p.oval({-14, -47}, 5, 5, ink("red"));
    p.oval({21, -50}, 4.5, 4.5, ink("teal"));
    p.box({-46, -38, 92, 38}, 4, p.main);
    // With side at -1 and 1 the straps start at -37 and 27. Taking off 5, half the width, centres
    // each strap on side * 32; table and bench mirror their boxes in the same way.
    p.both([&](double side) { p.box({side * 32 - 5, -38, 10, 38}, 1, ink("gold")); });
    p.box({-8, -36, 16, 18}, 3, ink("gold"));
    p.dot({0, -28}, 2.6, 2.6, ink("brown").line);
}

void basket(Pen &p) {
    p.mark({{-28, -30}, {-18, -62}, {18, -62}, {28, -30}}, 5, ink("tan").shade);
    // The fruit goes in before the front is painted. A centre at -36 and a radius of 11 let it
    // reach from -47 down to -25, and the front, which starts at -34, covers the lower part so
    // that it seems to lie inside.
    for (const auto &fruit : {std::pair{-16.0, "red"}, {0.0, "yellow"}, {15.0, "orange"}})
        p.oval({fruit.first, -36}, 11, 11, ink(fruit.second));
    p.path("M-34,-34 L34,-34 L26,0 L-26,0 Z", p.main);
    // Each row sits 9 lower and is 2 shorter at both ends, to follow the tapering sides: the first
    // runs from -31 to 31 at -26, the third from -27 to 27 at -8.
    for (int i = 0; i < 3; ++i)
        p.mark({{-31.0 + i * 2, -26.0 + i * 9}, {0, -24.0 + i * 9}, {31.0 - i * 2, -26.0 + i * 9}}, 2,
               p.main.shade);
    p.box({-37, -38, 74, 7}, 3, p.main);
}

void bell(Pen &p) {
    // The clapper comes first so that the rim at -12 covers its top. Its centre at -8 and radius
    // of 8 put the lowest point right on the ground line.
    p.oval({0, -8}, 8, 8, ink("brown"));
    p.path("M-34,-12 C-24,-22 -26,-68 0,-70 C26,-68 24,-22 34,-12 Z", p.main);
    p.mark({{-28, -18}, {0, -15}, {28, -18}}, 3, p.main.shade);
    p.oval({0, -74}, 6, 6, p.main);
}

void table(Pen &p) { // with a cloth
    p.both([&](double side) { p.box({side * 36 - 4, -34, 8, 34}, 2, ink("brown")); });
    // The hem is eight curves, each 14 wide, and has to run from 56 to -56 without a gap, so
    // moving one x means moving its neighbours. A control point at -12 pulls a curve only half of
    // the way down from -22: the folds end at -17, and the legs drawn before show from there to 0.
    p.path("M-54,-44 L54,-44 L56,-22 Q49,-12 42,-22 Q35,-12 28,-22 Q21,-12 14,-22 Q7,-12 0,-22 Q-7,-12 "
           "-14,-22 Q-21,-12 -28,-22 Q-35,-12 -42,-22 Q-49,-12 -56,-22 Z",
           p.main);
    p.oval({0, -45}, 54, 7, ink("snow"));
}

void stool(Pen &p) {
    // The legs start at -30, two units above the lower edge of the seat, which is painted
    // afterwards and hides the joints.
    p.both([&](double side) { p.tube({{side * 12, -30}, {side * 18, 0}}, 6, ink("tan")); });
    p.box({-22, -40, 44, 12}, 6, p.main);
}

void bench(Pen &p) {
    p.both([&](double side) { p.box({side * 34 - 3, -40, 6, 40}, 2, ink("slate")); });
    for (int i = 0; i < 2; ++i)
        p.box({-46, -46.0 + i * 11, 92, 8}, 3, p.main);
    p.box({-48, -20, 96, 8}, 3, p.main);
}

void cushion(Pen &p) {
    p.blob({{-40, -4}, {-34, -18}, {-40, -34}, {0, -30}, {40, -34}, {34, -18}, {40, -4}, {0, -2}}, p.main);
    p.star({0, -17}, 9, ink("yellow"));
}

void postbox(Pen &p) {
    p.box({-4, -40, 8, 40}, 2, ink("brown"));
    p.path("M-24,-36 L-24,-64 C-24,-84 24,-84 24,-64 L24,-36 Z", p.main);
    p.box({-15, -62, 30, 6}, 2, ink("ink"));
    p.box({-9, -54, 18, 12}, 1, ink("snow"));
    p.tube({{26, -50}, {26, -72}}, 4, ink("yellow"));
}

void telescope(Pen &p) {
    p.both([&](double side) { p.tube({{0, -40}, {side * 22, 0}}, 4, ink("brown")); });
    p.tube({{0, -40}, {2, 0}}, 4, ink("brown"));
    // Moving before turning makes the head of the tripod the pivot. As y grows downwards, -0.5
    // radians, about 29 degrees, lifts the right end. The restore has to match this save, or
    // whatever is drawn next on the context would be tilted too. The three boxes overlap by 4 and
    // 2 units, which keeps the joints closed.
    cairo_save(p.on);
    cairo_translate(p.on, 0, -48);
    cairo_rotate(p.on, -0.5);
    p.box({-34, -6, 30, 12}, 2, ink("gold"));
    p.box({-8, -8, 28, 16}, 2, p.main);
    p.box({18, -10, 24, 20}, 3, ink("gold"));
    cairo_restore(p.on);
}

void map(Pen &p) {
    p.blob({{-44, -2}, {-40, -28}, {-44, -54}, {0, -50}, {44, -54}, {40, -28}, {44, -2}, {0, -6}},
           ink("straw"));
    p.blob({{-26, -16}, {-24, -34}, {-6, -40}, {2, -26}, {-8, -14}}, ink("lime"));
    p.mark({{-14, -26}, {6, -18}, {18, -30}, {26, -22}}, 2.6, ink("brown").body);
    // This stroke and the next cross at 29, -35. They are the one part of the map that takes
    // p.main.
    p.mark({{24, -40}, {34, -30}}, 4, p.main.body);
    p.mark({{34, -40}, {24, -30}}, 4, p.main.body);
}

void books(Pen &p) {
    const std::string_view colours[] = {"", "yellow", "teal", "violet"};
    double x = -32;
    for (int i = 0; i < 4; ++i) {
        // Widths go 14, 18, 14, 18, together 64, which carries x from -32 to 32 and keeps the row
        // centred; heights go 56, 48, 40, 56. One more book needs another starting x as well.
        const double wide = 14 + i % 2 * 4, high = 56 - i % 3 * 8;
        // An entry with a name is looked up as a fixed ink, an empty one falls back to p.main.
        // Starting at -high lets every book end at 0, whatever its height.
        p.box({x, -high, wide, high}, 2, colours[i].empty() ? p.main : ink(colours[i]));
        p.mark({{x + 3, -high + 10}, {x + wide - 3, -high + 10}}, 3, white.faded(0.8));
        x += wide;
    }
}

void pot(Pen &p) { // with a plant
    // Five leaves fan out from behind the pot. The middle tip is at 0, -74; the outer ones are at
    // 36 to either side and only at -54, because abs(i) * 10 lowers them. In C++ -1 % 2 is -1, so
    // testing for nonzero, and not for 1, gives both odd leaves the same green.
    for (int i = -2; i <= 2; ++i)
        p.blob(
            {{i * 4.0, -30}, {i * 14.0 - 5, -52}, {i * 18.0, -74.0 + std::abs(i) * 10}, {i * 14.0 + 5, -50}},
            ink(i % 2 ? "green" : "moss"));
    p.shape({{-20, -32}, {20, -32}, {15, 0}, {-15, 0}}, p.main);
    p.box({-23, -37, 46, 8}, 2, p.main);
}

void sign(Pen &p) { // an arrow of wood
    p.box({-4, -70, 8, 70}, 2, ink("brown"));
    p.shape({{-32, -66}, {24, -66}, {40, -54}, {24, -42}, {-32, -42}}, p.main);
    p.star({-6, -54}, 7.5, ink("yellow"));
}

void barrow(Pen &p) {
    p.mark({{20, -26}, {50, -34}}, 5, ink("brown").body);
    p.tube({{22, -16}, {28, 0}}, 4, ink("slate"));
    for (const auto &crop : {std::pair{-18.0, "orange"}, {0.0, "green"}, {16.0, "red"}})
        p.oval({crop.first, -38}, 12, 11, ink(crop.second));
    // The tub covers the lower part of the crops and the upper end of the leg. The wheel has to
    // follow it, to stand in front; its centre at -10 and radius of 10 rest it on the ground.
    p.shape({{-40, -36}, {34, -36}, {22, -12}, {-24, -12}}, p.main);
    p.oval({-28, -10}, 10, 10, ink("ink"));
    p.oval({-28, -10}, 4, 4, ink("stone"));
}

void haystack(Pen &p) {
    p.blob({{-42, -2}, {-40, -30}, {-22, -54}, {0, -62}, {22, -54}, {40, -30}, {42, -2}, {0, 1}},
           ink("straw"));
    // The remainder is taken of i * 5 before the subtraction: 0, 5, 10, 15, 20, 25, 4, 9, 14. This
    // scatters the nine straws in height without any chance involved, so the stack looks the same
    // each time.
    for (int i = 0; i < 9; ++i)
        p.mark({{-30.0 + i * 7.5, -12.0 - i * 5 % 26}, {-26.0 + i * 7.5, -24.0 - i * 5 % 26}}, 1.8,
               ink("straw").shade);
    p.mark({{12, -40}, {30, -84}}, 4, ink("brown").body);
    // The three prongs share a root at 30, -82, just below the end of the handle, and spread to
    // 26, 34 and 42.
    for (int i = -1; i <= 1; ++i)
        p.mark({{30, -82}, {34.0 + i * 8, -98}}, 2.6, ink("slate").body);
}

void fence(Pen &p) {
    // Rails first, so that the pickets stand in front. With pickets from -42 to 42, each 5 to
    // either side, the rails stick out by 3 at both ends.
    for (double y : {-30.0, -14.0})
        p.box({-50, y, 100, 5}, 1, p.main);
    for (int i = 0; i < 5; ++i) {
        const double x = -42 + i * 21;
        p.shape({{x - 5, 0}, {x - 5, -34}, {x, -42}, {x + 5, -34}, {x + 5, 0}}, p.main);
    }
}

void parcel(Pen &p) {
    p.box({-30, -44, 60, 44}, 3, ink("tan"));
    p.box({-5, -44, 10, 44}, 0, p.main);
    p.box({-30, -28, 60, 9}, 0, p.main);
    // Both loops begin at 0, -44, where the upright band meets the top edge; side mirrors the x
    // values only.
    p.both([&](double side) { p.blob({{0, -44}, {side * 16, -60}, {side * 20, -46}}, p.main); });
}

void letter(Pen &p) {
    p.box({-34, -44, 68, 44}, 3, ink("snow"));
    p.mark({{-32, -2}, {-10, -22}}, 2, ink("stone").body);
    p.mark({{32, -2}, {10, -22}}, 2, ink("stone").body);
    p.shape({{-34, -43}, {34, -43}, {0, -16}}, ink("cream"));
    // The seal comes last and covers the point of the flap at -16, since it reaches from -28 to
    // -12.
    p.oval({0, -20}, 8, 8, p.main);
}

void can(Pen &p) { // for watering
    // Handle and spout are laid down before the body, which then hides their inner ends. The
    // teapot is built up in the same order.
    p.tube({{20, -36}, {36, -40}, {34, -12}, {20, -10}}, 5, p.main);
    p.tube({{-16, -14}, {-38, -42}}, 7, p.main);
    p.shape({{-46, -40}, {-36, -52}, {-30, -44}, {-40, -34}}, p.main);
    p.box({-20, -46, 42, 46}, 6, p.main);
    p.star({1, -23}, 10, ink("yellow"));
}

void blackboard(Pen &p) {
    p.both([&](double side) { p.tube({{side * 34, -30}, {side * 40, 0}}, 5, ink("tan")); });
    p.box({-50, -80, 100, 62}, 3, ink("tan"));
    p.box({-44, -74, 88, 50}, 1, ink("moss"));
    const Color chalk = white.faded(0.9);
    // circle only sets a path. stroke draws it and leaves it on the context, as the three strokes
    // in goldkey rely on, so cairo_new_path has to drop it before the next shape builds a path of
    // its own.
    circle(p.on, {-24, -50}, 9);
    stroke(p.on, chalk, 2);
    cairo_new_path(p.on);
    // The last point repeats the first to close the outline.
    p.mark({{2, -36}, {2, -50}, {12, -60}, {22, -50}, {22, -36}, {2, -36}}, 2, chalk);
    p.mark({{30, -64}, {36, -58}}, 2, ink("yellow").body);
    // The one thing here in p.main; the board, its frame and the drawings keep their colours
    // whatever the table offers.
    p.box({-20, -21, 12, 4}, 1, p.main);
}

void desk(Pen &p) {
    p.both([&](double side) { p.tube({{side * 24, -32}, {side * 30, 0}}, 5, ink("slate")); });
    p.box({-38, -40, 76, 10}, 3, ink("tan"));
    p.box({-22, -48, 24, 9}, 1, p.main);
    p.tube({{12, -44}, {28, -46}}, 4, ink("yellow"));
}

void pan(Pen &p) { // on a wall, or on the stove
    // The handle ends at -46, inside the rim at -52, so the oval painted next hides the joint.
    p.box({-4, -92, 8, 46}, 3, ink("brown"));
    p.oval({0, -26}, 28, 26, p.main);
    p.oval({0, -26}, 20, 18, ink("ink"));
}

void soup(Pen &p) {
    for (double x : {-12.0, 8.0})
        p.mark({{x, -56}, {x - 5, -64}, {x + 4, -74}, {x, -84}}, 3, white.faded(0.8));
    p.both([&](double side) { p.tube({{side * 32, -34}, {side * 42, -30}, {side * 32, -22}}, 5, p.main); });
    p.path("M-34,-44 L34,-44 L30,0 L-30,0 Z", p.main);
    p.oval({0, -44}, 34, 8, ink("orange"));
    p.dot({-10, -45}, 5, 3, ink("green").body);
    p.dot({12, -43}, 5, 3, ink("red").body);
}

void hanglamp(Pen &p) {
    p.mark({{0, -70}, {0, -34}}, 2.4, ink("ink").body);
    p.oval({0, -10}, 9, 9, ink("yellow"));
    // The shade comes last because it must hide the end of the cord and the upper half of the
    // bulb: its lower edge at -10 runs through the bulb's centre.
    p.path("M-32,-10 C-30,-30 -12,-38 0,-38 C12,-38 30,-30 32,-10 Z", p.main);
}

void painting(Pen &p) { // on a wall
    p.box({-36, -60, 72, 60}, 3, ink("gold"));
    p.box({-28, -52, 56, 44}, 1, ink("sky"));
    p.flat({{-28, -26}, {28, -26}, {28, -8}, {-28, -8}}, ink("blue").body);
    p.shape({{-12, -22}, {12, -22}, {7, -13}, {-8, -13}}, p.main);
    p.shape({{0, -24}, {0, -44}, {12, -24}}, ink("snow"));
}

void easel(Pen &p) {
    p.both([&](double side) { p.tube({{side * 6, -88}, {side * 26, 0}}, 4, ink("tan")); });
    p.box({-30, -78, 60, 48}, 2, ink("snow"));
    p.oval({-12, -60}, 8, 8, ink("yellow"));
    p.blob({{-26, -36}, {-10, -50}, {6, -42}, {18, -54}, {26, -36}}, p.main);
    // The ledge starts at -32, two units above the canvas's lower edge, and covers it.
    p.box({-34, -32, 68, 6}, 2, ink("tan"));
}

void clock(Pen &p) { // on a wall
    p.oval({0, -30}, 30, 30, p.main);
    p.oval({0, -30}, 22, 22, ink("snow"));
    // Sine for x and minus cosine for y start at the top and go round clockwise: i = 0 gives 0,
    // -48 and i = 3 gives 18, -30.
    for (int i = 0; i < 12; ++i)
        p.dot({18 * std::sin(i * M_PI / 6), -30 - 18 * std::cos(i * M_PI / 6)}, 1.6, 1.6, ink("ink").body);
    p.mark({{0, -30}, {0, -44}}, 3, ink("ink").body);
    // Ten to the right and five down is about 117 degrees from the top, so with the long hand
    // straight up it is nearly four o'clock.
    p.mark({{0, -30}, {10, -25}}, 3, ink("ink").body);
}

void vase(Pen &p) {
    for (const auto &bloom : {std::pair{-14.0, "pink"}, {0.0, "yellow"}, {14.0, "red"}}) {
        // The stems all start at 0, -34, just below the neck's edge at -36, and the vase painted
        // last covers the place where they meet.
        p.mark({{0, -34}, {bloom.first, -64}}, 2.6, ink("moss").body);
        p.star({bloom.first, -70}, 11, ink(bloom.second), 6, 0.6);
    }
    p.blob({{-9, -36}, {-18, -18}, {-12, 0}, {12, 0}, {18, -18}, {9, -36}}, p.main);
}

void plate(Pen &p) { // with a silver cover
    p.oval({0, -5}, 42, 7, ink("snow"));
    p.path("M-32,-8 C-32,-44 32,-44 32,-8 Z", p.main);
    p.oval({0, -38}, 5, 5, ink("gold"));
}

void teapot(Pen &p) {
    p.tube({{26, -40}, {46, -38}, {40, -16}, {24, -14}}, 6, p.main);
    p.tube({{-22, -18}, {-36, -26}, {-44, -46}}, 8, p.main);
    p.blob({{-26, -8}, {-34, -28}, {-18, -48}, {18, -48}, {34, -28}, {26, -8}, {0, 0}}, p.main);
    p.oval({0, -48}, 19, 5, ink("snow"));
    p.oval({0, -55}, 5, 5, ink("gold"));
    for (const Point &dot : {Point{-14, -26}, {2, -18}, {16, -30}})
        p.dot(dot, 4, 4, white.faded(0.9));
}

void teacup(Pen &p) {
    p.oval({0, -4}, 36, 6, ink("snow"));
    p.tube({{20, -32}, {36, -28}, {20, -14}}, 5, p.main);
    p.path("M-26,-38 L26,-38 C26,-8 14,-4 0,-4 C-14,-4 -26,-8 -26,-38 Z", p.main);
    p.oval({0, -38}, 26, 6, ink("brown"));
}

void bottleship(Pen &p) {
    p.box({-42, -8, 70, 8}, 3, ink("brown"));
    p.flat({{-34, -16}, {30, -16}, {30, -10}, {-34, -10}}, ink("blue").body);
    p.shape({{-22, -24}, {14, -24}, {8, -14}, {-16, -14}}, p.main);
    p.shape({{-6, -26}, {-6, -44}, {10, -27}}, ink("snow"));
    // The glass goes over the finished ship, and its 0.35 fill lets the ship show through. fill
    // keeps the path as well, so stroke can outline the same round box before cairo_new_path
    // clears it. The cork begins at 28, two units inside the glass edge.
    roundBox(p.on, {-44, -50, 74, 42}, 18);
    fill(p.on, hex(0xE4FAFF).faded(0.35));
    stroke(p.on, ink("teal").shade, p.line * 1.2);
    cairo_new_path(p.on);
    p.box({28, -36, 16, 14}, 2, ink("tan"));
    p.mark({{-34, -38}, {-20, -45}, {0, -46}}, 2.4, white.faded(0.9));
}

void compass(Pen &p) {
    p.oval({0, -32}, 32, 32, p.main);
    p.oval({0, -32}, 24, 24, ink("cream"));
    // Both halves of the needle share the base from -6 to 6 at -32 and reach 20 up and 20 down;
    // the gold pin covers the middle of the seam.
    p.shape({{0, -52}, {6, -32}, {-6, -32}}, ink("red"));
    p.shape({{0, -12}, {6, -32}, {-6, -32}}, ink("slate"));
    p.oval({0, -32}, 3.6, 3.6, ink("gold"));
    p.oval({0, -67}, 5, 5, p.main);
}

void cannon(Pen &p) {
    p.oval({-6, -12}, 13, 13, ink("brown"));
    // Only the barrel tilts, about 0, -26. The wheel is drawn before the save and its hub after
    // the restore, both around -6, -12 in upright coordinates, so the barrel lies between them.
    cairo_save(p.on);
    cairo_translate(p.on, 0, -26);
    cairo_rotate(p.on, -0.25);
    p.blob({{-34, -10}, {-38, 0}, {-34, 10}, {36, 8}, {36, -8}}, p.main);
    p.box({32, -11, 9, 22}, 3, p.main);
    p.oval({-40, 0}, 5, 5, p.main);
    cairo_restore(p.on);
    p.oval({-6, -12}, 5, 5, ink("gold"));
}

void shovel(Pen &p) {
    p.box({-3, -94, 6, 62}, 2, ink("tan"));
    p.box({-12, -98, 24, 7}, 3, p.main);
    // The control point at 8 is below the ground line, but the curve goes only half way there from
    // -14, so the tip of the blade is at -3.
    p.path("M-15,-36 L15,-36 L14,-14 Q0,8 -14,-14 Z", p.main);
}

void pearl(Pen &p) {
    p.oval({0, -26}, 26, 26, p.main);
    // The tints overshoot the ball: the icy one reaches up to -55, where this circle ends at -51.
    // The first lambda sets the shape that holds them in, one unit smaller than the ball so that
    // its outline stays untouched.
    p.within([&] { circle(p.on, {0, -26}, 25); },
             [&] {
                 p.dot({9, -14}, 17, 13, ink("pink").light.faded(0.5));
                 p.dot({-4, -46}, 22, 9, ink("ice").light.faded(0.7));
             });
    p.dot({-11, -38}, 6, 4, white);
    p.face({0, -25}, 17);
}

void toothbrush(Pen &p) {
    p.box({-6, -104, 12, 104}, 6, p.main);
    p.box({5, -102, 12, 28}, 2, ink("snow"));
    // Lines at -95, -88 and -81 part the 28 high bristles into four equal tufts.
    for (int i = 1; i < 4; ++i)
        p.mark({{6, -102.0 + i * 7}, {16, -102.0 + i * 7}}, 1.4, ink("sky").body);
}

void tooth(Pen &p) {
    p.path("M-24,-58 C-18,-66 -8,-60 0,-56 C8,-60 18,-66 24,-58 C32,-44 22,-28 20,-14 C18,-2 10,0 8,-12 "
           "C6,-24 -6,-24 -8,-12 C-10,0 -18,-2 -20,-14 C-22,-28 -32,-44 -24,-58 Z",
           ink("snow"));
    p.face({0, -44}, 17);
}

void toothpaste(Pen &p) {
    p.shape({{-18, -82}, {18, -82}, {12, -20}, {-12, -20}}, p.main);
    p.box({-20, -88, 40, 8}, 2, p.main);
    p.mark({{-14, -64}, {14, -56}}, 8, white.faded(0.9));
    p.mark({{-12, -46}, {12, -40}}, 5, ink("mint").body);
    p.box({-9, -20, 18, 20}, 3, ink("snow"));
}

void gear(Pen &p) {
    // Each turn has its own save and restore, so every angle is counted from upright instead of
    // adding up; ten steps of 36 degrees close the circle. A tooth lies 22 to 36 from the centre,
    // and the disc of 27 painted afterwards covers its root, leaving 9 to stand out.
    for (int i = 0; i < 10; ++i) {
        cairo_save(p.on);
        cairo_translate(p.on, 0, -36);
        cairo_rotate(p.on, i * M_PI / 5);
        p.box({-6, -36, 12, 14}, 2, p.main);
        cairo_restore(p.on);
    }
    p.oval({0, -36}, 27, 27, p.main);
    p.oval({0, -36}, 10, 10, ink("ink"));
}

void mirror(Pen &p) {
    p.tube({{0, -30}, {0, 0}}, 8, p.main);
    p.oval({0, -56}, 25, 30, p.main);
    p.oval({0, -56}, 18, 23, ink("ice"));
    p.mark({{-8, -60}, {2, -70}}, 3, white);
}

void throne(Pen &p) { // a scallop to sit in
    // Runs another prop's drawing on the same Pen, so the scallop takes the throne's main colour.
    // The pointer is used directly: a prop of this name must exist, and renaming it means changing
    // this line too.
    findProp("scallop")->draw(p);
    p.box({-34, -22, 68, 14}, 6, ink("gold"));
    p.box({-26, -30, 52, 12}, 5, ink("cream"));
}

void bottlemail(Pen &p) {
    // Down to the restore the bottle lies level in its own coordinates, and the turn of -0.3 lifts
    // the neck. The paper is drawn first and shows through the glass, which is filled at 0.45.
    cairo_save(p.on);
    cairo_translate(p.on, 0, -28);
    cairo_rotate(p.on, -0.3);
    p.box({-24, -9, 34, 18}, 4, ink("cream"));
    p.mark({{-18, -3}, {2, -3}}, 2, ink("brown").body);
    p.mark({{-18, 3}, {-4, 3}}, 2, ink("brown").body);
    painter::path(p.on, "M-44,0 C-44,-18 -36,-18 -28,-18 L10,-18 C20,-18 24,-8 34,-8 L46,-8 L46,8 L34,8 "
                        "C24,8 20,18 10,18 L-28,18 C-36,18 -44,18 -44,0 Z");
    fill(p.on, p.main.light.faded(0.45));
    stroke(p.on, p.main.line, p.line * 1.2);
    cairo_new_path(p.on);
    p.mark({{-34, -11}, {6, -12}}, 3, white.faded(0.85));
    p.box({44, -7, 12, 14}, 2, ink("tan"));
    cairo_restore(p.on);
}

void whaletail(Pen &p) {
    // The points climb the left side, pass the notch at 0, -68 and come down the right with the
    // sign of x turned. Move a point on one side and its twin has to move as well.
    p.blob({{-20, 0},
            {-12, -30},
            {-10, -52},
            {-46, -64},
            {-56, -90},
            {-28, -86},
            {0, -68},
            {28, -86},
            {56, -90},
            {46, -64},
            {10, -52},
            {12, -30},
            {20, 0}},
           p.main);
    p.both([&](double side) {
        p.mark({{side * 6, -58}, {side * 28, -72}, {side * 46, -82}}, 2.4, p.main.shade);
    });
}

void quill(Pen &p) { // the magic pen in its ink
    p.blob({{4, -26}, {12, -64}, {36, -104}, {48, -112}, {44, -84}, {26, -48}}, p.main);
    p.mark({{2, -18}, {18, -60}, {44, -106}}, 2.4, p.main.shade);
    // The pot comes after the feather and covers its lower end, so that the quill stands in the
    // ink.
    p.blob({{-20, -4}, {-22, -20}, {-10, -28}, {14, -28}, {24, -20}, {22, -4}, {0, 0}}, ink("navy"));
    p.box({-10, -33, 22, 7}, 2, ink("gold"));
}

void shellstool(Pen &p) {
    p.path("M-30,-26 L30,-26 C26,-8 16,0 0,0 C-16,0 -26,-8 -30,-26 Z", p.main);
    // The ribs draw together from i * 11 at the top to i * 5 at the foot, the outer ones from 22
    // to 10. The seat painted next hides their upper ends.
    for (int i = -2; i <= 2; ++i)
        p.mark({{i * 11.0, -24}, {i * 5.0, -3}}, 2, p.main.shade);
    p.oval({0, -28}, 31, 7, ink("cream"));
}

void goldkey(Pen &p) {
    // One circle, stroked three times from wide to narrow: the line colour shows by p.line on each
    // side of the 11 wide body, and the light runs along its middle. In another order the widest
    // stroke would bury the rest. Stroking keeps the hole open, where an oval would be filled.
    circle(p.on, {0, -76}, 15);
    stroke(p.on, p.main.line, 11 + p.line * 2);
    stroke(p.on, p.main.body, 11);
    stroke(p.on, p.main.light, 4);
    cairo_new_path(p.on);
    p.box({-5, -60, 10, 58}, 3, p.main);
    p.box({2, -18, 20, 8}, 2, p.main);
    p.box({2, -34, 15, 8}, 2, p.main);
    p.box({-9, -62, 18, 7}, 2, p.main);
}

// A row holds the name, the size, the colours on offer and the drawing function. The size keeps
// close to what is drawn: the barrel spans 58 by about 65 and is entered as 60 and 66. Whoever
// enlarges a drawing should look at these numbers too.
const Prop all[] = {
    {"barrel", 60, 66, "slate red teal", barrel},
    {"crate", 66, 50, "brown tan brick", crate},
    {"chest", 94, 84, "brown red blue green", chest},
    {"basket", 76, 66, "tan straw brown", basket},
    {"bell", 70, 82, "gold slate brick", bell},
    {"table", 114, 54, "red blue yellow pink green", table},
    {"stool", 48, 42, "red blue yellow green pink", stool},
    {"bench", 98, 48, "tan green red blue", bench},
    {"cushion", 84, 38, "red blue violet green pink", cushion},
    {"postbox", 54, 82, "red green blue", postbox, 24},
    {"telescope", 72, 76, "brown blue red", telescope},
    {"map", 92, 56, "red navy", map},
    {"books", 68, 58, "red blue green orange", books},
    {"pot", 76, 76, "brick blue yellow violet", pot},
    {"sign", 76, 72, "tan brick teal", sign, 20},
    {"barrow", 100, 54, "red blue green", barrow},
    {"haystack", 90, 100, "straw", haystack},
    {"fence", 102, 44, "snow tan sky pink", fence},
    {"parcel", 64, 64, "red blue green violet", parcel},
    {"letter", 72, 48, "red blue pink", letter},
    {"can", 90, 54, "blue green red violet", can},
    {"blackboard", 104, 82, "red", blackboard},
    {"desk", 80, 52, "red blue green", desk},
    {"pan", 60, 96, "slate brick", pan},
    {"soup", 90, 88, "red blue teal stone", soup},
    {"hanglamp", 68, 72, "red teal yellow blue violet", hanglamp},
    {"painting", 76, 64, "red yellow green", painting},
    {"easel", 72, 90, "blue green red violet", easel},
    {"clock", 62, 62, "red blue yellow green violet", clock},
    {"vase", 56, 84, "blue teal violet orange", vase},
    {"plate", 86, 46, "stone gold pink", plate},
    {"teapot", 98, 62, "pink sky violet mint yellow", teapot},
    {"teacup", 76, 46, "pink sky yellow mint violet", teacup},
    {"bottleship", 92, 54, "red blue green", bottleship},
    {"compass", 66, 74, "gold brick slate", compass},
    {"cannon", 94, 54, "ink slate", cannon},
    {"shovel", 34, 102, "slate red blue", shovel},
    {"pearl", 54, 54, "snow pink ice lilac", pearl},
    {"toothbrush", 34, 106, "red blue green pink violet", toothbrush},
    {"tooth", 58, 66, "snow", tooth},
    {"toothpaste", 42, 90, "red blue green violet", toothpaste},
    {"gear", 72, 74, "gold slate brick teal", gear},
    {"mirror", 54, 88, "gold pink violet", mirror},
    {"throne", 96, 86, "pink lilac mint", throne},
    {"bottlemail", 106, 58, "mint sky green", bottlemail},
    {"whaletail", 114, 94, "blue teal violet", whaletail},
    {"quill", 74, 116, "pink violet gold sky", quill},
    {"shellstool", 66, 38, "pink violet teal orange", shellstool},
    {"goldkey", 46, 98, "gold", goldkey},
};

} // namespace

// The span points at the table and takes its length from it, so a new row needs no count changed.
// Table and functions are local to this file, and a prop without a row cannot be reached from
// outside.
const std::span<const Prop> goods = all;

} // namespace painter::book
