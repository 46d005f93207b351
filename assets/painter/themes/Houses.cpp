// Houses, towers, and other large things that stand still.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

// Draws buildings and other large standing things, one function for each. They work in their own
// units, with x 0 in the middle, the ground at y 0 and heights negative, and paint from back to
// front, so the order of calls decides what covers what. Windows, panes and doors come from three
// shared helpers, and `p.main` is the tone a drawing leaves open. The table at the end ties each
// function to its word, measures and colours, and the span after it hands the table on.
void window(Pen &p, Point middle, double r) { // a round one
    p.oval(middle, r, r, ink("cream"));
    p.oval(middle, r * 0.68, r * 0.68, ink("sky"));
    p.mark({{middle.x - r * 0.6, middle.y}, {middle.x + r * 0.6, middle.y}}, r * 0.18, ink("cream").light);
    p.mark({{middle.x, middle.y - r * 0.6}, {middle.x, middle.y + r * 0.6}}, r * 0.18, ink("cream").light);
}

// The margin is a share of the width, 2.8 for a pane 20 wide, while the bars stop a fixed 3 units
// from the frame. On a much smaller pane the bars would shrink to almost nothing.
void pane(Pen &p, const Box &box) {
    p.box(box, 2, ink("cream"));
    p.box(box.inner(box.w * 0.14), 1, ink("sky"));
    p.mark({{box.x + box.w / 2, box.y + 3}, {box.x + box.w / 2, box.y + box.h - 3}}, box.w * 0.1,
           ink("cream").light);
    p.mark({{box.x + 3, box.y + box.h / 2}, {box.x + box.w - 3, box.y + box.h / 2}}, box.w * 0.1,
           ink("cream").light);
}

// Builds an arch from a rounded box that goes on below the threshold and is cut off at the foot. A
// door 22 wide and 36 high gets corners of radius 11 and 4.4 units of surplus, which the clip
// removes.
void door(Pen &p, Point foot, double wide, double high, const Tones &colour) {
    p.path("M0,0", colour);
    roundBox(p.on, {foot.x - wide / 2, foot.y - high, wide, high + wide * 0.2}, wide * 0.5);
    // cairo_clip uses up the current path, so the arch is copied first and put back once the clip
    // stands. The copy belongs to this function and must be destroyed here.
    cairo_path_t *arch = cairo_copy_path(p.on);
    // Save and restore bracket the clip. Without the restore everything drawn later would be cut
    // off at this door's foot as well.
    cairo_save(p.on);
    cairo_new_path(p.on);
    cairo_rectangle(p.on, foot.x - wide, foot.y - high * 2, wide * 2, high * 2);
    cairo_clip(p.on);
    cairo_append_path(p.on, arch);
    cairo_path_destroy(arch);
    p.finish(colour);
    p.mark({{foot.x, foot.y - high + 3}, {foot.x, foot.y}}, p.line * 0.8, colour.shade);
    cairo_restore(p.on);
    // The knob comes after the restore, outside the clip.
    p.dot({foot.x + wide * 0.28, foot.y - high * 0.42}, wide * 0.08, wide * 0.08, ink("gold").light);
}

void hut(Pen &p) { // under palm leaves
    // Posts lift the hut: walls and door end at -12, while the posts stand on the ground.
    p.both([&](double side) { p.box({side * 34 - 3, -16, 6, 16}, 2, ink("brown")); });
    p.shape({{-38, -54}, {38, -54}, {34, -12}, {-34, -12}}, ink("tan"));
    for (int i = -3; i <= 3; ++i)
        p.mark({{i * 10.0, -52}, {i * 9.5, -13}}, 1.4, ink("tan").shade);
    door(p, {12, -12}, 18, 30, p.main);
    window(p, {-16, -34}, 9);
    // Three tiers of leaves from the eaves upward, at y -46, -61 and -76 with half widths 54, 40
    // and 26. The lowest goes first so that each higher one laps over it.
    for (int i = 0; i < 3; ++i) {
        const double y = -46 - i * 15, wide = 54 - i * 14;
        std::vector<Point> edge{{-wide + 16, y - 20}, {wide - 16, y - 20}};
        // Runs from right to left to continue the outline after its upper right corner: j 8 gives
        // +wide, j 0 gives -wide. Odd steps lie 7 higher than even ones, which makes the ragged
        // hem.
        for (int j = 8; j >= 0; --j)
            edge.push_back({-wide + wide * j / 4.0, y + (j % 2 ? -3 : 4)});
        p.shape(edge, ink("straw"));
    }
    p.blob({{-13, -94}, {0, -102}, {13, -94}, {0, -90}}, ink("straw"));
}

void house(Pen &p) {
    // The chimney comes before the roof, which then hides its lower end.
    p.box({20, -106, 12, 26}, 2, ink("brick"));
    p.shape({{-40, -62}, {40, -62}, {40, 0}, {-40, 0}}, ink("cream"));
    // One outline serves three times: to fill the roof, to clip the tiles and to draw the edge
    // again.
    const char *roof = "M-52,-56 L-30,-98 L30,-98 L52,-56 Z";
    p.path(roof, p.main);
    // Tile marks reach 54 to each side in every row, but at the top row, near y -88, the roof is
    // only about 35 wide each way. The clip cuts off the rest.
    p.within([&] { painter::path(p.on, roof); },
             [&] {
                 for (int row = 0; row < 3; ++row)
                     for (int i = -5; i <= 5; ++i)
                         p.mark({{i * 10.0 - 4, -66.0 - row * 11},
                                 {i * 10.0, -62.0 - row * 11},
                                 {i * 10.0 + 4, -66.0 - row * 11}},
                                1.6, p.main.shade);
             });
    // The tiles ran over the inner half of the outline, so it is stroked once more; the path is
    // then cleared for what follows.
    painter::path(p.on, roof);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
    pane(p, {-31, -46, 20, 22});
    door(p, {14, 0}, 22, 36, p.main);
    p.box({-34, -24, 26, 7}, 2, ink("brown"));
    for (int i = 0; i < 4; ++i)
        p.dot({-31 + i * 6.5, -26}, 3.6, 3.6, ink(i % 2 ? "pink" : "red").body);
}

void scallophouse(Pen &p) {
    p.path("M-10,0 C-46,-14 -56,-58 -46,-78 C-40,-90 -30,-92 -25,-88 C-18,-104 -6,-104 0,-96 C6,-104 18,-104 "
           "25,-88 C30,-92 40,-90 46,-78 C56,-58 46,-14 10,0 Z",
           p.main);
    // Ribs fan out from the door, 3 apart at the foot and 17 at the rim. The outermost end 10
    // lower than the middle one, following the round top of the shell.
    for (int i = -2; i <= 2; ++i)
        p.mark({{i * 3.0, -6}, {i * 11.0, -48}, {i * 17.0, -84.0 + std::abs(i) * 5}}, 2.4, p.main.shade);
    window(p, {-22, -52}, 9);
    window(p, {22, -52}, 9);
    door(p, {0, 0}, 24, 34, ink("brown"));
}

void snailhouse(Pen &p) {
    p.blob({{-46, -2}, {-48, -40}, {-34, -74}, {-6, -88}, {26, -78}, {46, -48}, {48, -14}, {40, 0}, {0, 2}},
           p.main);
    // The coil starts at the lower right and winds inward to end beside the window.
    p.mark(
        {{40, -8}, {40, -46}, {14, -72}, {-18, -66}, {-30, -40}, {-12, -22}, {8, -30}, {6, -46}, {-6, -46}},
        4, p.main.shade);
    p.blob({{20, -80}, {32, -104}, {42, -98}, {38, -70}}, p.main);
    p.dot({34, -102}, 4, 2.4, p.main.line);
    window(p, {26, -42}, 9);
    door(p, {-14, 0}, 26, 36, ink("teal"));
}

void conchhouse(Pen &p) { // a tall turret
    // Half widths and feet of four tiers. Each next foot lies 8 to 10 units below the top of the
    // tier beneath: the first reaches -44, the second starts at -36. Change one number and a gap
    // may open between them.
    const double widths[] = {40, 33, 25, 16}, feet[] = {0, -36, -66, -92};
    for (int i = 0; i < 4; ++i) {
        const double w = widths[i], y = feet[i], high = 44 - i * 4;
        p.blob({{-w, y - 4},
                {-w * 0.9, y - high * 0.7},
                {0, y - high},
                {w * 0.9, y - high * 0.7},
                {w, y - 4},
                {0, y + 2}},
               i % 2 ? ink("cream") : p.main);
    }
    p.blob({{-7, -122}, {0, -142}, {7, -122}}, p.main);
    window(p, {0, -48}, 8);
    window(p, {0, -79}, 6);
    door(p, {0, 0}, 24, 30, ink("brown"));
}

void lighthouse(Pen &p) {
    p.shape({{-26, 0}, {-17, -118}, {17, -118}, {26, 0}}, ink("snow"));
    // Bands at y -14, -52 and -90 with half widths 24, 21 and 18. The tapering wall is about 24.9,
    // 22 and 19.1 wide there, so each band stays roughly one unit inside the wall's outline.
    for (int i = 0; i < 3; ++i) {
        const double y = -14 - i * 38, a = 25 - i * 3 - 1, b = a - 1.7;
        p.shape({{-a, y}, {a, y}, {b, y - 20}, {-b, y - 20}}, p.main);
    }
    p.box({-24, -124, 48, 8}, 3, ink("slate"));
    // The yellow lamp room goes in before its dark bars, and the dome after both, to cover their
    // upper ends.
    p.box({-13, -146, 26, 22}, 2, ink("yellow"));
    p.mark({{-4.5, -145}, {-4.5, -125}}, 2, ink("slate").line);
    p.mark({{4.5, -145}, {4.5, -125}}, 2, ink("slate").line);
    p.path("M-18,-145 C-14,-164 14,-164 18,-145 Z", p.main);
    p.oval({0, -163}, 4, 4, ink("gold"));
    pane(p, {-6, -62, 12, 15});
    door(p, {0, 0}, 18, 28, ink("navy"));
}

void clocktower(Pen &p) {
    p.shape({{-28, 0}, {-28, -116}, {28, -116}, {28, 0}}, ink("peach"));
    // Corner bricks climb in steps of 16 from -14 to -110 and stick out one unit beyond the wall
    // at 28.
    for (int i = 0; i < 7; ++i)
        p.both([&](double side) { p.box({side * 24 - 5, -14.0 - i * 16, 10, 8}, 2, ink("brick")); });
    p.box({-34, -122, 68, 9}, 2, ink("cream"));
    p.path("M-34,-120 L-22,-152 L0,-178 L22,-152 L34,-120 Z", p.main);
    p.oval({0, -180}, 4.5, 4.5, ink("gold"));
    p.oval({0, -88}, 22, 22, ink("gold"));
    p.oval({0, -88}, 17, 17, ink("snow"));
    // Sine for x and minus cosine for y count clockwise from the top: i 0 lies at (0, -102), i 3
    // at (14, -88). Radius 14 keeps the dots on the white face of radius 17.
    for (int i = 0; i < 12; ++i)
        p.dot({14 * std::sin(i * M_PI / 6), -88 - 14 * std::cos(i * M_PI / 6)}, 1.3, 1.3, ink("ink").body);
    // The long hand points straight up and the short one a little short of four.
    p.mark({{0, -88}, {0, -99}}, 2.2, ink("ink").body);
    p.mark({{0, -88}, {8, -84}}, 2.2, ink("ink").body);
    pane(p, {-7, -58, 14, 18});
    door(p, {0, 0}, 22, 32, ink("brown"));
}

void camp(Pen &p) { // a small tent
    p.shape({{-50, 0}, {0, -62}, {50, 0}}, p.main);
    p.shape({{-20, 0}, {0, -48}, {20, 0}}, ink("ink"));
    // The flaps come after the dark opening and lie along its slanting sides.
    p.shape({{0, -48}, {-20, 0}, {-28, 0}, {-4, -54}}, ink("cream"));
    p.shape({{0, -48}, {20, 0}, {28, 0}, {4, -54}}, ink("cream"));
}

void igloo(Pen &p) {
    const char *dome = "M-56,0 C-56,-76 42,-76 44,0 Z";
    p.path(dome, ink("snow"));
    p.within([&] { painter::path(p.on, dome); },
             [&] {
                 const Color seam = ink("ice").shade;
                 // Three curved courses of snow blocks. Upright joints in courses 1 and 3 are
                 // shifted by 8, half of a block, so that they do not stand above those of course
                 // 2.
                 for (int i = 1; i < 4; ++i) {
                     p.mark({{-56, -i * 14.0 + 4}, {-6, -i * 15.0 - 2}, {44, -i * 14.0 + 4}}, 1.8, seam);
                     for (int j = 0; j < 7; ++j)
                         p.mark({{-50.0 + j * 16 + i % 2 * 8, -i * 15.0 + 14},
                                 {-48.0 + j * 15 + i % 2 * 8, -i * 15.0}},
                                1.8, seam);
                 }
             });
    // The seams cross the dome's edge, so the edge is drawn again over them.
    painter::path(p.on, dome);
    stroke(p.on, ink("snow").line, p.line);
    cairo_new_path(p.on);
    // The entrance comes last because it stands before the dome and reaches past it, to 58 where
    // the dome ends at 44.
    p.path("M12,0 L12,-18 C12,-44 58,-44 58,-18 L58,0 Z", ink("ice"));
    p.path("M21,0 L21,-17 C21,-36 49,-36 49,-17 L49,0 Z", ink("navy"));
}

void castle(Pen &p) {
    // Everything on a tower follows from its width and height: the roof rises 1.35 times the
    // width. For width 26 and height 92 its tip is at -127.1, and the pole adds another 12.
    const auto tower = [&](double x, double wide, double high) {
        p.box({x - wide / 2, -high, wide, high}, 2, ink("cream"));
        p.shape({{x - wide * 0.68, -high}, {x, -high - wide * 1.35}, {x + wide * 0.68, -high}}, p.main);
        p.mark({{x, -high - wide * 1.35}, {x, -high - wide * 1.35 - 12}}, 2, ink("brown").body);
        p.shape(
            {{x, -high - wide * 1.35 - 13}, {x + 12, -high - wide * 1.35 - 9}, {x, -high - wide * 1.35 - 5}},
            ink("yellow"));
        p.oval({x, -high + 16}, wide * 0.16, wide * 0.24, ink("navy"));
    };
    // The middle tower stands behind the wall and so comes before it; the side towers stand in
    // front and come after.
    tower(-2, 26, 92);
    p.box({-46, -48, 92, 48}, 2, ink("cream"));
    // Battlements run from -46 up to -56 and sink 2 into the wall, whose top is at -48.
    for (int i = 0; i < 6; ++i)
        p.box({-44.0 + i * 16, -56, 9, 10}, 1, ink("cream"));
    tower(-44, 24, 66);
    tower(44, 24, 66);
    door(p, {0, 0}, 26, 34, ink("brown"));
}

void lamp(Pen &p) {
    p.box({-3, -92, 6, 92}, 2, ink("slate"));
    p.box({-10, -6, 20, 6}, 2, ink("slate"));
    p.shape({{-10, -92}, {-14, -114}, {14, -114}, {10, -92}}, ink("yellow"));
    // The cap overlaps the glass by 2, so no gap shows at the top.
    p.shape({{-18, -112}, {0, -126}, {18, -112}}, p.main);
}

void stilthut(Pen &p) { // over the water
    for (double x : {-36.0, -12.0, 12.0, 36.0})
        p.box({x - 2.5, -30, 5, 30}, 1, ink("brown"));
    p.box({-50, -36, 100, 8}, 2, ink("tan"));
    p.shape({{-34, -70}, {34, -70}, {34, -36}, {-34, -36}}, ink("straw"));
    for (int i = -3; i <= 3; ++i)
        p.mark({{i * 10.0, -68}, {i * 10.0, -38}}, 1.4, ink("straw").shade);
    door(p, {-12, -36}, 18, 28, p.main);
    pane(p, {6, -60, 18, 15});
    // The roof's lower edge is a row of six hanging curves, drawn back from right to left. It
    // comes after walls, door and pane and covers the top of the walls.
    p.path("M-50,-64 C-34,-76 -14,-96 0,-104 C14,-96 34,-76 50,-64 Q42,-58 34,-64 Q26,-58 18,-64 Q9,-58 "
           "0,-64 Q-9,-58 -18,-64 Q-26,-58 -34,-64 Q-42,-58 -50,-64 Z",
           ink("tan"));
    for (double x : {-24.0, 0.0, 24.0})
        p.mark({{x * 0.3, -94}, {x, -70}}, 2, ink("tan").shade);
    p.mark({{50, -32}, {50, 0}}, 3, ink("brown").body);
}

void postoffice(Pen &p) {
    p.shape({{-48, -64}, {48, -64}, {48, 0}, {-48, 0}}, ink("cream"));
    p.path("M-58,-60 L-44,-92 L44,-92 L58,-60 Z", p.main);
    p.both([&](double side) { pane(p, {side * 30 - 10, -46, 20, 22}); });
    door(p, {0, 0}, 24, 38, p.main);
    // The sign stands over the roof's upper edge and is painted after it. The red stroke from
    // corner to corner turns it into an envelope.
    p.box({-22, -112, 44, 30}, 3, ink("snow"));
    p.mark({{-20, -110}, {0, -94}, {20, -110}}, 2.6, ink("red").body);
    p.both([&](double side) { p.box({side * 30 - 13, -24, 26, 6}, 2, ink("brown")); });
    // The first four flowers start at -39 and the others at 21, 6 apart, since i % 4 starts over
    // at 0. That keeps each group over its own window box.
    for (int i = 0; i < 8; ++i)
        p.dot({(i < 4 ? -39 : 21) + i % 4 * 6.0, -25}, 3.4, 3.4, ink(i % 2 ? "pink" : "yellow").body);
}

void school(Pen &p) {
    p.shape({{-56, -56}, {56, -56}, {56, 0}, {-56, 0}}, ink("cream"));
    p.path("M-64,-52 L-50,-80 L50,-80 L64,-52 Z", p.main);
    // The middle part goes over the long wing and its roof, which run on unbroken behind it.
    p.shape({{-18, -80}, {18, -80}, {18, 0}, {-18, 0}}, ink("peach"));
    p.path("M-25,-78 L0,-104 L25,-78 Z", p.main);
    p.oval({0, -66}, 9, 9, ink("snow"));
    p.mark({{0, -71}, {0, -66}, {4, -64}}, 1.6, ink("ink").body);
    for (double x : {-46.0, -32.0, 22.0, 36.0})
        pane(p, {x - 4, -44, 13, 18});
    door(p, {0, 0}, 22, 36, ink("brown"));
    p.box({-1.5, -122, 3, 20}, 1, ink("brown"));
    p.shape({{2, -122}, {20, -116}, {2, -110}}, ink("yellow"));
}

void well(Pen &p) {
    // Posts, rope and bucket come before the basin, whose wall then hides the feet of the posts.
    p.both([&](double side) { p.box({side * 24 - 2.5, -70, 5, 48}, 1, ink("brown")); });
    p.mark({{0, -64}, {0, -40}}, 1.6, ink("tan").shade);
    p.box({-8, -44, 16, 13}, 2, ink("tan"));
    p.path("M-36,-64 L0,-88 L36,-64 Z", p.main);
    p.path("M-32,-28 L32,-28 L30,0 L-30,0 Z", ink("stone"));
    // Joints 5 long in two courses. The second is 8 further right and 10 lower, so the courses do
    // not line up.
    for (int i = 0; i < 2; ++i)
        for (double x : {-20.0, 0.0, 20.0})
            p.mark({{x - 6 + i * 8, -19.0 + i * 10}, {x + 5 + i * 8 - 6, -19.0 + i * 10}}, 1.6,
                   ink("stone").shade);
    p.box({-35, -33, 70, 8}, 3, ink("stone"));
}

void coralarch(Pen &p) { // a garden gate
    p.tube({{-40, 0}, {-42, -50}, {-26, -88}, {0, -98}, {26, -88}, {42, -50}, {40, 0}}, 14, p.main);
    // The half step spreads nine flowers evenly from 10 to 170 degrees, clear of the arch's feet.
    // The fifth falls at 90 degrees, at (0, -98), the crown of the arch.
    for (int i = 0; i < 9; ++i) {
        const double a = M_PI * (i + 0.5) / 9, x = -42 * std::cos(a), y = -44 - 54 * std::sin(a);
        p.star({x, y}, 8, ink(i % 3 == 0 ? "yellow" : i % 3 == 1 ? "snow" : "pink"), 5, 0.55);
    }
}

void iceberg(Pen &p) {
    p.shape({{-52, 0}, {-40, -40}, {-22, -34}, {-4, -84}, {16, -70}, {30, -38}, {42, -34}, {54, 0}},
            ink("ice"));
    // Bright, see-through facets with corners a unit or two inside the outline, so that the dark
    // edge stays free.
    p.flat({{-4, -82}, {15, -70}, {4, -40}, {-14, -30}}, white.faded(0.85));
    p.flat({{-39, -38}, {-23, -33}, {-30, -10}, {-48, -4}}, white.faded(0.7));
    p.mark({{4, -40}, {12, -20}, {6, -2}}, 1.6, ink("ice").shade);
}

void stove(Pen &p) {
    p.box({-40, -58, 80, 58}, 4, p.main);
    p.box({-28, -36, 56, 28}, 4, ink("ink"));
    // The flame is drawn onto the black opening and stays within it.
    p.blob({{-14, -12}, {-8, -26}, {0, -18}, {8, -30}, {14, -12}}, ink("orange"));
    p.box({-44, -64, 88, 8}, 3, ink("slate"));
    for (double x : {-28.0, -10.0, 10.0, 28.0})
        p.oval({x, -47}, 4, 4, ink("yellow"));
}

void gingerhouse(Pen &p) { // of gingerbread
    p.shape({{-40, -52}, {40, -52}, {40, 0}, {-40, 0}}, ink("tan"));
    p.shape({{-52, -46}, {0, -96}, {52, -46}}, ink("brown"));
    // The icing weaves between -39 and -47 along the roof's lower edge at -46 and hides the
    // straight line.
    p.mark({{-50, -46},
            {-38, -40},
            {-26, -47},
            {-13, -39},
            {0, -47},
            {13, -39},
            {26, -47},
            {38, -40},
            {50, -46}},
           7, ink("snow").body);
    for (const auto &sweet :
         {std::pair{Point{-18, -62}, "red"}, {{0, -78}, "mint"}, {{18, -62}, "yellow"}, {{0, -58}, "pink"}})
        p.oval(sweet.first, 6, 6, ink(sweet.second));
    door(p, {0, 0}, 22, 34, p.main);
    p.both([&](double side) {
        pane(p, {side * 27 - 8, -36, 16, 16});
        p.box({side * 40 - 4, -46, 8, 46}, 3, ink("snow"));
        // Four slanting stripes, 11 apart; the highest ends at -45, just below the top of the post
        // at 46.
        for (int i = 0; i < 4; ++i)
            p.mark({{side * 40 - 3, -8.0 - i * 11}, {side * 40 + 3, -12.0 - i * 11}}, 3.4, ink("red").body);
    });
}

void cakecastle(Pen &p) {
    // Half widths and feet again, from the bottom tier up. Heights come to 44, 38 and 30, with
    // tops at -44, -82 and -110, so each tier meets or slightly overlaps the next.
    const double widths[] = {56, 40, 24}, feet[] = {0, -44, -80};
    const std::string_view layers[] = {"cream", "pink", "cream"};
    for (int i = 0; i < 3; ++i) {
        const double w = widths[i], y = feet[i], high = i == 2 ? 30 : 44 - i * 6;
        p.box({-w, y - high, w * 2, high}, 6, ink(layers[i]));
        std::vector<Point> icing{{-w, y - high - 1}, {w, y - high - 1}};
        // The icing's hem runs back from right to left, with drips 8 and 15 units below the tier's
        // top by turns.
        for (int j = 8; j >= 0; --j)
            icing.push_back({-w + w * j / 4.0, y - high + (j % 2 ? 8 : 15)});
        p.blob(icing, p.main);
        for (int j = -1; j <= 1; ++j)
            p.oval({j * w * 0.72, y - high - 3}, 5, 5, ink(j ? "red" : "yellow"));
    }
    // The small cones stand on the bottom tier, whose top is at -44.
    p.both([&](double side) {
        p.shape({{side * 48 - 11, -44}, {side * 48 + 11, -44}, {side * 48, -86}}, ink("tan"));
        p.oval({side * 48, -88}, 5, 5, ink("red"));
    });
    p.shape({{-13, -108}, {13, -108}, {0, -146}}, ink("tan"));
    p.oval({0, -148}, 6, 6, ink("red"));
    door(p, {0, 0}, 24, 30, ink("brown"));
}

void chandelier(Pen &p) {
    p.mark({{0, -90}, {0, -54}}, 2.6, ink("gold").shade);
    p.mark({{-44, -34}, {-20, -14}, {0, -22}, {20, -14}, {44, -34}}, 5, p.main.body);
    p.mark({{-24, -34}, {0, -52}, {24, -34}}, 4, p.main.body);
    for (double x : {-44.0, -22.0, 0.0, 22.0, 44.0}) {
        // The candles at 44 on either side stand 6 higher than the other three, where the arms
        // bend upward.
        const double y = x == 0 ? -30 : std::abs(x) > 30 ? -36 : -30;
        p.box({x - 3, y - 14, 6, 14}, 1, ink("cream"));
        p.blob({{x - 4, y - 15}, {x, y - 26}, {x + 4, y - 15}}, ink("yellow"));
    }
    for (double x : {-30.0, -10.0, 10.0, 30.0})
        p.oval({x, -8.0 - std::abs(x) * 0.12}, 4, 5, ink("ice"));
}

void column(Pen &p) {
    // The shaft runs from -104 to -4 and goes under both foot and head, drawn later, so its ends
    // never show.
    p.box({-13, -104, 26, 100}, 2, p.main);
    for (double x : {-6.0, 0.0, 6.0})
        p.mark({{x, -98}, {x, -10}}, 1.6, p.main.shade);
    p.box({-20, -8, 40, 8}, 2, p.main);
    p.box({-20, -112, 40, 9}, 2, p.main);
}

void pavilion(Pen &p) {
    p.box({-54, -10, 108, 10}, 3, ink("cream"));
    for (double x : {-44.0, -16.0, 16.0, 44.0})
        p.box({x - 4, -66, 8, 57}, 2, ink("snow"));
    p.path("M-60,-62 C-50,-92 -20,-104 0,-110 C20,-104 50,-92 60,-62 Z", p.main);
    p.mark({{0, -106}, {-22, -64}}, 2, p.main.shade);
    p.mark({{0, -106}, {22, -64}}, 2, p.main.shade);
    // This beam comes after columns and dome because it covers the ends of both.
    p.box({-62, -66, 124, 8}, 3, ink("cream"));
    p.oval({0, -113}, 5, 5, ink("gold"));
}

void pumpkinhouse(Pen &p) {
    p.tube({{2, -78}, {6, -96}, {18, -98}}, 9, ink("moss"));
    // Ribs are laid from the outside inward, with middles at 34, 16 and 0, so the middle one is
    // whole and the others seem to curve away behind it.
    p.both([&](double side) { p.oval({side * 34, -38}, 24, 36, p.main); });
    p.both([&](double side) { p.oval({side * 16, -40}, 24, 40, p.main); });
    p.oval({0, -40}, 18, 42, p.main);
    p.both([&](double side) { p.oval({side * 27, -48}, 9, 9, ink("yellow")); });
    p.both(
        [&](double side) { p.mark({{side * 27 - 8, -48}, {side * 27 + 8, -48}}, 1.8, ink("brown").shade); });
    p.both([&](double side) { p.mark({{side * 27, -56}, {side * 27, -40}}, 1.8, ink("brown").shade); });
    door(p, {0, 0}, 26, 36, ink("brown"));
}

void grandclock(Pen &p) {
    p.box({-24, -8, 48, 8}, 2, p.main);
    p.box({-18, -78, 36, 70}, 3, p.main);
    p.box({-11, -70, 22, 54}, 2, ink("ink"));
    // The pendulum hangs slightly to the right, its disc at x 3, as if caught in its swing. It
    // lies over the dark opening, so it must follow that box.
    p.mark({{0, -68}, {3, -36}}, 2, ink("gold").body);
    p.oval({3, -32}, 7, 7, ink("gold"));
    p.path("M-25,-78 L-25,-108 Q0,-134 25,-108 L25,-78 Z", p.main);
    p.oval({0, -98}, 17, 17, ink("cream"));
    p.mark({{0, -98}, {0, -109}}, 2.2, ink("ink").body);
    p.mark({{0, -98}, {8, -95}}, 2.2, ink("ink").body);
}

void volcano(Pen &p) {
    // Smoke comes first: the lowest puff ends at -114, where the crater's rim is painted over it.
    for (const auto &puff :
         {std::pair{Point{-10, -128}, 14.0}, {{8, -140}, 17}, {{-6, -158}, 13}, {{14, -168}, 9}})
        p.oval(puff.first, puff.second * 1.2, puff.second, ink("snow"));
    p.blob({{-92, 0}, {-66, -36}, {-38, -84}, {-24, -112}, {24, -112}, {38, -84}, {66, -36}, {92, 0}},
           p.main);
    p.blob({{-24, -114},
            {24, -114},
            {30, -92},
            {22, -74},
            {14, -90},
            {6, -58},
            {-3, -88},
            {-12, -70},
            {-20, -92},
            {-30, -94}},
           ink("orange"));
    // Painted last of the glowing parts, to cover the straight upper edge of the lava with a round
    // rim.
    p.oval({0, -114}, 24, 6, ink("yellow"));
    p.face({0, -38}, 40);
}

void pearlpalace(Pen &p) {
    const Tones shell{white, hex(0xEEF0FB), hex(0xA9B4E0), hex(0x4A5488)};
    const Color dark = shell.line;
    // Walls are round: their right side and what lies under a roof stand in the shade.
    const auto wall = [&](double left, double top, double wide, double foot) {
        p.box({left, top, wide, foot - top}, 2, shell);
        p.flat(
            {{left + wide * 0.72, top}, {left + wide, top}, {left + wide, foot}, {left + wide * 0.72, foot}},
            dark.faded(0.16));
        p.flat({{left, top}, {left + wide, top}, {left + wide, top + 7}, {left, top + 5}}, dark.faded(0.26));
    };
    const auto tower = [&](double x, double wide, double high) {
        wall(x - wide / 2, -high, wide, 0);
        // Marks go down the tower by turns left and right, 8 apart, and stop at -44 because the
        // front wall hides what is below. The tower 112 high gets seven, from -99 to -51; one 62
        // high gets a single mark at -49.
        for (double y = -high + 13, side = -1; y < -44; y += 8, side = -side)
            p.mark({{x + side * wide * 0.36 - 2.6, y},
                    {x + side * wide * 0.36, y + 1.6},
                    {x + side * wide * 0.36 + 2.6, y}},
                   1.3, shell.shade);
        // The roof's height follows the width: for the middle tower, 34 wide and 112 high, the tip
        // is at -151.1.
        const Point tip{x, -high - wide * 1.15};
        p.blob({{x - wide * 0.62, -high},
                {x - wide * 0.6, -high - wide * 0.5},
                tip,
                {x + wide * 0.6, -high - wide * 0.5},
                {x + wide * 0.62, -high}},
               p.main);
        for (double rib : {-0.3, 0.0, 0.3})
            p.mark({{x + rib * wide * 0.3, tip.y + wide * 0.22},
                    {x + rib * wide * 1.15, -high - wide * 0.5},
                    {x + rib * wide * 1.2, -high - 1}},
                   1.4, p.main.shade);
        p.oval({x, -high - wide * 1.2}, wide * 0.18, wide * 0.18, ink("snow"));
        const double sill = -high * 0.62;
        p.oval({x, sill}, wide * 0.25, wide * 0.35, ink("gold"));
        p.oval({x, sill}, wide * 0.16, wide * 0.26, ink("teal"));
    };
    // From the outer towers to the middle one, so that the tallest stands in front. The front wall
    // comes after all five and hides their feet.
    tower(-62, 24, 62);
    tower(62, 24, 62);
    tower(-30, 28, 88);
    tower(30, 28, 88);
    tower(0, 34, 112);
    p.both([&](double side) { p.box({side < 0 ? -76.0 : 0, -38, 76, 38}, 3, shell); });
    p.flat({{-75, -37}, {75, -37}, {75, -27}, {-75, -27}}, dark.faded(0.2));
    for (int row = 0; row < 3; ++row)
        for (int i = 0; i < 6; ++i)
            p.both([&](double side) {
                const double x = side * (27 + i * 9 + row % 2 * 4.5), y = -22 + row * 8;
                // In an odd row the last mark would fall at 27 + 45 + 4.5 = 76.5, beyond the wall
                // at 76, and is left out; in even rows it lies at 72 and stays.
                if (std::abs(x) < 74)
                    p.mark({{x - 3.8, y}, {x, y + 3.4}, {x + 3.8, y}}, 1.3, shell.shade);
            });
    for (int i = 0; i < 9; ++i)
        p.oval({-68.0 + i * 17, -38}, 7, 7, ink("pink"));
    // Gold first and teal over it, which leaves a golden frame 6 wide at the foot. The line and
    // two knobs then make it a double door.
    p.path("M-18,0 L-18,-22 C-18,-44 18,-44 18,-22 L18,0 Z", ink("gold"));
    p.path("M-12,0 L-12,-21 C-12,-36 12,-36 12,-21 L12,0 Z", ink("teal"));
    p.mark({{0, -31}, {0, -1}}, 1.4, ink("teal").line);
    p.both([&](double side) { p.dot({side * 3.4, -14}, 1.6, 1.6, ink("gold").light); });
}

void dentalchair(Pen &p) {
    p.box({-20, -8, 44, 8}, 3, ink("slate"));
    p.box({-4, -28, 10, 22}, 2, ink("slate"));
    // The seat is painted after its pedestal and hides the upper end of it.
    p.shape({{-52, -22}, {-50, -34}, {10, -38}, {40, -88}, {54, -82}, {28, -24}}, p.main);
    p.box({38, -104, 18, 18}, 6, p.main);
    p.mark({{-44, -28}, {12, -31}, {44, -82}}, 3, p.main.light);
}

void willow(Pen &p) {
    p.shape({{-9, 0}, {-6, -56}, {8, -56}, {10, 0}}, ink("brown"));
    p.blob({{-46, -40},
            {-52, -70},
            {-34, -98},
            {0, -110},
            {34, -98},
            {52, -70},
            {46, -40},
            {20, -62},
            {-20, -62}},
           p.main);
    // Outer strands hang down to -24, the middle one ends at -36, so the lower trunk stays in
    // sight.
    for (int i = -4; i <= 4; ++i)
        p.tube({{i * 8.0, -84}, {i * 11.5, -56}, {i * 11.5, -24.0 - (4 - std::abs(i)) * 3}}, 6, p.main);
}

void windmill(Pen &p) {
    p.shape({{-24, 0}, {-16, -74}, {16, -74}, {24, 0}}, ink("cream"));
    p.path("M-20,-72 C-16,-96 16,-96 20,-72 Z", p.main);
    pane(p, {-7, -50, 14, 16});
    door(p, {0, 0}, 18, 26, ink("brown"));
    // Each sail is drawn upright and turned about the hub at (0, -78). Save and restore in every
    // round keep the turns from adding up: the angles are 0.5 and then a quarter turn more each
    // time.
    for (int i = 0; i < 4; ++i) {
        cairo_save(p.on);
        cairo_translate(p.on, 0, -78);
        cairo_rotate(p.on, 0.5 + i * M_PI / 2);
        p.box({-2, -50, 4, 50}, 1, ink("brown"));
        // The cloth is on one side of its spar and ends 12 short of the hub; the gold disc after
        // the loop covers the joint.
        p.box({2, -50, 14, 38}, 1, ink("snow"));
        cairo_restore(p.on);
    }
    p.oval({0, -78}, 5, 5, ink("gold"));
}

// The two numbers after the word go with the drawing's extent: the house spans -52 to 52 and
// reaches up to -106, and its row says 106 and 108. Redraw something larger and its row must grow
// too. Lamp, willow and windmill give one more value at the end; the other rows leave that member
// at its default.
const Prop all[] = {
    {"hut", 112, 102, "red blue green yellow", hut},
    {"house", 106, 108, "red blue green orange violet teal", house},
    {"scallophouse", 106, 104, "pink peach lilac yellow mint", scallophouse},
    {"snailhouse", 100, 106, "orange pink sky lilac mint", snailhouse},
    {"conchhouse", 84, 144, "pink orange teal violet", conchhouse},
    {"lighthouse", 54, 168, "red blue green", lighthouse},
    {"clocktower", 70, 186, "teal red blue", clocktower},
    {"camp", 102, 64, "orange green blue pink", camp},
    {"igloo", 118, 60, "snow", igloo},
    {"castle", 116, 142, "violet red blue teal", castle},
    {"lamp", 38, 128, "teal red slate", lamp, 26},
    {"stilthut", 108, 108, "red blue green", stilthut},
    {"postoffice", 120, 114, "red blue green", postoffice},
    {"school", 132, 124, "red green blue", school},
    {"well", 76, 90, "red blue brown", well},
    {"coralarch", 104, 108, "pink orange violet", coralarch},
    {"iceberg", 108, 86, "ice", iceberg},
    {"stove", 90, 66, "red teal blue", stove},
    {"gingerhouse", 108, 98, "red teal blue violet", gingerhouse},
    {"cakecastle", 118, 156, "pink mint sky violet", cakecastle},
    {"chandelier", 98, 92, "gold", chandelier},
    {"column", 42, 114, "pink snow lilac mint", column},
    {"pavilion", 126, 120, "teal pink violet red", pavilion},
    {"pumpkinhouse", 118, 104, "orange yellow coral", pumpkinhouse},
    {"grandclock", 54, 124, "brown brick teal", grandclock},
    {"volcano", 188, 180, "slate brown brick", volcano},
    {"pearlpalace", 156, 156, "mint pink lilac", pearlpalace},
    {"dentalchair", 112, 106, "teal blue pink", dentalchair},
    {"willow", 108, 112, "green lime moss", willow, 40},
    {"windmill", 108, 130, "red blue orange", windmill, 56},
};

} // namespace

// A view of the table, not a copy, so the array must live as long as the program.
const std::span<const Prop> houses = all;

} // namespace painter::book
