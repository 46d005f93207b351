// What large things are fitted out with: windows, doors, signs, ladders. Put on walls and hulls, each of them
// can change or be missing.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

// Builds each fitting from simple shapes through the Pen it is given, and keeps nothing between
// calls. Heights are negative: a piece stands at about y 0, mostly centred on x 0, and grows
// towards smaller y. Painting order is depth, so a later shape hides the ends and edges of earlier
// ones, and moving a line can bring them into view. What is painted with p.main takes the
// changeable colour, while ink names a fixed one. The table at the end ties each function to a
// name, a size and its colours, and fittings hands that table out.
void porthole(Pen &p) {
    p.oval({0, -22}, 21, 21, p.main);
    p.oval({0, -22}, 13.5, 13.5, ink("navy"));
    // The light at the bottom reaches 16 to either side but the pane only 12.5, so without this
    // clip it would spill onto the frame.
    p.within([&] { ellipse(p.on, {-12.5, -34.5, 25, 25}); },
             [&] {
                 p.dot({0, -12}, 16, 8, ink("sky").body.faded(0.8));
                 p.mark({{-9, -22}, {-1, -31}}, 3.4, white.faded(0.75));
             });
    // Six rivets a third of pi apart close the circle. Their distance of 17.4 lies about midway
    // between the pane's edge at 13.5 and the rim at 21.
    for (int i = 0; i < 6; ++i)
        p.dot({17.4 * std::cos(i * M_PI / 3 + 0.5), -22 + 17.4 * std::sin(i * M_PI / 3 + 0.5)}, 1.7, 1.7,
              p.main.line);
}

void glass(Pen &p, const Box &box) {
    p.box(box, 2, ink("cream"));
    roundBox(p.on, box.inner(3.4), 1);
    fill(p.on, hex(0xFFF3B8), hex(0xFFC95C));
    // The path outlives fill, as archwindow shows by stroking right after it, so it is cleared
    // here before other shapes are drawn.
    cairo_new_path(p.on);
    // The gleam scales with the box but keeps 5 from its left and top edges. For the casement's
    // box it runs from (-11, -25) up to (0, -41).
    p.flat({{box.x + 5, box.y + box.h * 0.5},
            {box.x + box.w * 0.5, box.y + 5},
            {box.x + box.w * 0.68, box.y + 5},
            {box.x + 5, box.y + box.h * 0.72}},
           white.faded(0.55));
    p.mark({{box.x + box.w / 2, box.y + 3}, {box.x + box.w / 2, box.y + box.h - 3}}, 2.6, ink("cream").light);
    p.mark({{box.x + 3, box.y + box.h / 2}, {box.x + box.w - 3, box.y + box.h / 2}}, 2.6, ink("cream").light);
}

void casement(Pen &p) { // with open shutters
    glass(p, {-16, -46, 32, 42});
    // Side is the sign of x. At 1 the shutter spans 16.5 to 31.5, just clear of the glass, which
    // ends at 16.
    p.both([&](double side) {
        p.box({side * 24 - 7.5, -47, 15, 44}, 2, p.main);
        for (int i = 0; i < 5; ++i)
            p.mark({{side * 24 - 4.5, -40.0 + i * 8}, {side * 24 + 4.5, -40.0 + i * 8}}, 1.8, p.main.shade);
    });
    // The sill comes last because it covers the lower edge of the glass, which ends at -4.
    p.box({-20, -6, 40, 6}, 2, ink("cream"));
}

void archwindow(Pen &p) {
    p.path("M-20,0 L-20,-30 C-20,-58 20,-58 20,-30 L20,0 Z", p.main);
    painter::path(p.on, "M-14,-5 L-14,-30 C-14,-49 14,-49 14,-30 L14,-5 Z");
    fill(p.on, hex(0xFFF3B8), hex(0xFFC95C));
    // Reuses the pane's path, so this must stay between the fill and the clearing of the path.
    stroke(p.on, p.main.line.faded(0.8), p.line * 0.8);
    cairo_new_path(p.on);
    p.mark({{0, -45}, {0, -5}}, 2.6, p.main.light);
    p.mark({{-13, -26}, {13, -26}}, 2.6, p.main.light);
    p.box({-23, -4, 46, 6}, 2, ink("cream"));
}

void flowerbox(Pen &p) {
    for (int i = 0; i < 5; ++i)
        p.oval({-22.0 + i * 11, -18.0 - i % 2 * 3}, 8, 7, ink("green"));
    for (int i = 0; i < 6; ++i) {
        // Odd blooms stand 7 higher, at -27 instead of -20. The decimal point matters: a plain int
        // expression in these braces would be a narrowing that does not compile.
        const Point at{-25.0 + i * 10, -20.0 - i % 2 * 7};
        p.oval(at, 4.6, 4.6, p.main);
        p.dot(at, 1.7, 1.7, ink("yellow").light);
    }
    // Painted over the leaves, which reach down to -11, so that they seem to grow out of the box.
    p.box({-32, -14, 64, 14}, 3, ink("brown"));
}

void archdoor(Pen &p) {
    p.path("M-24,0 L-24,-42 C-24,-74 24,-74 24,-42 L24,0 Z", ink("cream"));
    p.path("M-18,0 L-18,-42 C-18,-64 18,-64 18,-42 L18,0 Z", p.main);
    // All values need the same type, or the compiler cannot deduce the list; hence 0.0 and not 0.
    for (double x : {-9.0, 0.0, 9.0})
        p.mark({{x, -54}, {x, -2}}, 1.6, p.main.shade);
    p.oval({0, -42}, 6.5, 6.5, ink("sky"));
    p.oval({12, -24}, 2.6, 2.6, ink("gold"));
}

void awning(Pen &p) {
    for (int i = 0; i < 7; ++i) {
        // Seven stripes share 68 at the top edge and 90 at the bottom, so they fan out. The first
        // runs from -34 to about -24.3 above and from -45 to about -32.1 below.
        const double a = -34 + i * 68 / 7.0, b = a + 68 / 7.0, c = -45 + i * 90 / 7.0, d = c + 90 / 7.0;
        cairo_new_path(p.on);
        cairo_move_to(p.on, a, -38);
        cairo_line_to(p.on, b, -38);
        cairo_line_to(p.on, d, -9);
        // Runs back from right to left. With both control points at 1 the scallop sags only to
        // -1.5, three quarters of the way.
        cairo_curve_to(p.on, d, 1, c, 1, c, -9);
        cairo_close_path(p.on);
        p.finish(i % 2 ? ink("snow") : p.main);
    }
}

void chimney(Pen &p) {
    p.box({-12, -44, 24, 44}, 2, p.main);
    for (int row = 0; row < 4; ++row)
        p.mark({{-11, -10.0 - row * 10}, {11, -10.0 - row * 10}}, 1.4, p.main.shade);
    p.box({-16, -50, 32, 9}, 3, ink("stone"));
}

void smoke(Pen &p) {
    p.blob({{-6, 0}, {-14, -12}, {-8, -22}, {6, -20}, {10, -8}}, ink("snow"));
    p.blob({{-2, -18}, {-10, -34}, {6, -46}, {24, -36}, {18, -20}}, ink("snow"));
    p.blob({{12, -40}, {14, -58}, {34, -62}, {42, -48}, {30, -36}}, ink("snow"));
}

// Signs hang from an arm. What is on them says what one gets there.
void board(Pen &p) {
    p.tube({{-26, -58}, {26, -58}}, 4, ink("slate"));
    p.mark({{-14, -57}, {-14, -44}}, 2, ink("slate").line);
    p.mark({{14, -57}, {14, -44}}, 2, ink("slate").line);
    // Covers the lower ends of the two hangers, which reach 2 below its top edge.
    p.box({-27, -46, 54, 44}, 9, p.main);
    p.box({-22, -41, 44, 34}, 6, ink("cream"));
}
// Like the other signs, it calls board first, since the cream panel would otherwise cover the
// picture. The picture has to fit between x -22 and 22 and y -41 and -7.
void fishsign(Pen &p) {
    board(p);
    p.blob({{-15, -24}, {-4, -33}, {8, -28}, {18, -34}, {16, -24}, {18, -14}, {8, -20}, {-4, -15}},
           ink("blue"));
    p.eye({-8, -25}, 2);
}
void cupsign(Pen &p) {
    board(p);
    // The handle goes before the cup, whose body then hides where the two join.
    p.tube({{8, -28}, {16, -28}, {15, -18}, {7, -18}}, 3, ink("red"));
    p.path("M-13,-32 L9,-32 C9,-18 5,-12 -2,-12 C-9,-12 -13,-18 -13,-32 Z", ink("red"));
}
void breadsign(Pen &p) {
    board(p);
    p.blob({{-17, -20}, {-10, -32}, {10, -33}, {17, -21}, {8, -14}, {-8, -14}}, ink("tan"));
    for (double x : {-8.0, 0.0, 8.0})
        p.mark({{x - 2, -18}, {x + 3, -29}}, 2.4, ink("cream").light);
}
void starsign(Pen &p) {
    board(p);
    p.star({0, -24}, 14, ink("gold"));
}

void walllamp(Pen &p) {
    p.tube({{-14, -30}, {-10, -50}, {4, -52}, {4, -44}}, 4, ink("slate"));
    p.shape({{-10, -36}, {18, -36}, {13, -8}, {-5, -8}}, ink("yellow"));
    p.mark({{4, -34}, {4, -10}}, 2, ink("slate").body);
    p.shape({{-14, -35}, {4, -48}, {22, -35}}, p.main);
    p.oval({4, -6}, 5, 3.5, p.main);
}

void ladder(Pen &p) {
    p.both([&](double side) { p.tube({{side * 13, -2}, {side * 11, -106}}, 5, p.main); });
    // Rungs shorten as the rails lean in: half the width is 12.4 for the lowest and 11 for the top
    // one at -101.
    for (int i = 0; i < 8; ++i)
        p.tube({{-12.4 + i * 0.2, -10.0 - i * 13}, {12.4 - i * 0.2, -10.0 - i * 13}}, 4.4, p.main);
}

void vane(Pen &p) { // turns with the wind
    p.tube({{0, 0}, {0, -34}}, 3.4, ink("slate"));
    p.mark({{-15, -18}, {15, -18}}, 2.6, ink("slate").body);
    p.blob({{-26, -42}, {-20, -56}, {2, -58}, {14, -48}, {26, -56}, {24, -40}, {10, -38}, {-10, -34}},
           p.main);
    p.eye({-16, -47}, 2.4);
}

void cartwheel(Pen &p) {
    p.oval({0, -24}, 23, 23, ink("brown"));
    p.oval({0, -24}, 17, 17, ink("cream"));
    // Each tube crosses the whole wheel, so four of them at 45 degrees make eight spokes. They end
    // at 18, just on the rim, which begins at 17.
    for (int i = 0; i < 4; ++i) {
        const double x = 18 * std::cos(i * M_PI / 4), y = 18 * std::sin(i * M_PI / 4);
        p.tube({{-x, -24 - y}, {x, -24 + y}}, 4, p.main);
    }
    p.oval({0, -24}, 6, 6, ink("gold"));
}

void jar(Pen &p) { // of sweets
    p.box({-16, -38, 32, 38}, 8, ink("ice"));
    const std::string_view sweets[] = {"red", "yellow", "green", "violet", "orange"};
    // Three rows of three, filled from the bottom. Odd sweets take the main colour; the even ones
    // 0, 2, 4, 6 and 8 pick entries 0, 2, 4, 1 and 3, so every listed colour appears once.
    for (int i = 0; i < 9; ++i)
        p.oval({-9.0 + i % 3 * 9, -6.0 - i / 3 * 8}, 4.6, 4.4, i % 2 ? p.main : ink(sweets[i % 5]));
    p.box({-15, -46, 30, 9}, 3, p.main);
    p.mark({{-11, -32}, {-11, -14}}, 2.6, white.faded(0.8));
}

void suitcase(Pen &p) {
    p.tube({{-9, -42}, {-8, -52}, {8, -52}, {9, -42}}, 4, ink("brown"));
    p.box({-30, -44, 60, 42}, 6, p.main);
    p.both([&](double side) { p.box({side * 17 - 3.5, -44, 7, 42}, 0, ink("tan")); });
    p.star({0, -23}, 7, ink("yellow"));
}

void pennant(Pen &p) { // streams from a pole
    p.tube({{-30, 0}, {-30, -62}}, 3.6, ink("brown"));
    p.blob({{-28, -60}, {-8, -56}, {8, -62}, {32, -50}, {10, -46}, {-8, -40}, {-28, -38}}, p.main);
    p.oval({-30, -63}, 4, 4, ink("gold"));
}

void pulley(Pen &p) { // something to build with hangs from it
    p.mark({{0, -86}, {0, -36}}, 2.4, ink("brown").shade);
    p.oval({0, -82}, 8, 8, p.main);
    p.mark({{0, -38}, {-20, -22}}, 2, ink("brown").shade);
    p.mark({{0, -38}, {20, -22}}, 2, ink("brown").shade);
    for (int i = 0; i < 3; ++i)
        p.box({-28, -22.0 + i * 7, 56, 7}, 2, ink("tan"));
}

// Width and height should follow any change to a drawing: the awning spans 90 and is entered as
// 92. The sign rows leave out the colour of their own picture, such as blue for the fish.
const Prop all[] = {
    {"porthole", 44, 44, "gold red teal stone", porthole},
    {"casement", 66, 50, "red blue green violet orange", casement},
    {"archwindow", 48, 54, "tan brick teal violet", archwindow},
    {"flowerbox", 66, 34, "pink yellow violet red snow", flowerbox},
    {"archdoor", 50, 70, "red blue green violet orange", archdoor},
    {"awning", 92, 40, "red blue green orange violet", awning},
    {"chimney", 34, 52, "brick stone tan", chimney},
    {"smoke", 62, 66, "snow", smoke, 14},
    {"fishsign", 58, 62, "red green violet", fishsign},
    {"cupsign", 58, 62, "blue green orange", cupsign},
    {"breadsign", 58, 62, "red blue teal", breadsign},
    {"starsign", 58, 62, "violet blue red", starsign},
    {"walllamp", 42, 56, "slate red teal", walllamp},
    {"ladder", 34, 110, "tan red blue", ladder},
    {"vane", 56, 62, "gold red blue", vane, 6},
    {"cartwheel", 50, 50, "red blue green", cartwheel},
    {"jar", 36, 50, "red blue green violet", jar},
    {"suitcase", 64, 56, "red blue green violet orange", suitcase},
    {"pennant", 70, 70, "red blue green yellow violet", pennant, 8},
    {"pulley", 60, 92, "red blue slate", pulley},
};

} // namespace

// Only a view, which stays valid because the array lives as long as the program. A new fitting
// needs just its function and a row above.
const std::span<const Prop> fittings = all;

} // namespace painter::book
