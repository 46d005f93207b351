// What grows, lies and drifts: trees, flowers, rocks, corals, clouds.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

// Built at the first call and kept from then on, so the reference stays good, and nothing depends
// on the order in which the globals of different files are set up.
const Tones &soft() { // clouds have no dark line
    static const Tones tones{white, hex(0xFCFEFF), hex(0xDCEBF8), hex(0x8FB6D8)};
    return tones;
}

// Like the props after it, drawn round x 0 with its foot at or near y 0 and negative y upwards. It
// takes its colours from soft() and not from p.main, so the ink named in the table does not change
// it.
void cloud(Pen &p) {
    p.blob({{-46, -8},
            {-42, -22},
            {-28, -26},
            {-18, -42},
            {4, -46},
            {18, -34},
            {34, -32},
            {47, -18},
            {42, -4},
            {0, -2},
            {-36, -2}},
           soft());
    p.mark({{-26, -22}, {-18, -32}, {-6, -34}}, 2, soft().shade);
    p.mark({{14, -24}, {24, -28}, {32, -22}}, 2, soft().shade);
}

// A palm leaf from the crown outwards, its lower side cut into fingers.
void frond(Pen &p, Point crown, double angle, double length, const Tones &colour) {
    // The angle is in degrees, 0 to the right and 90 straight up. The drop grows with the square
    // of t, so the leaf leaves the crown straight and then bends. With angle 12 and length 50 the
    // tip would rise by 10.4 but drops by 21, and ends 10.6 below the crown.
    const double a = angle * M_PI / 180;
    std::vector<Point> spine;
    for (int i = 0; i <= 7; ++i) {
        const double t = i / 7.0, drop = length * 0.42 * t * t;
        spine.push_back({crown.x + length * t * std::cos(a), crown.y - length * t * std::sin(a) + drop});
    }
    // The outline is one ring: eight points outwards along the upper side, then back along the
    // lower one. Both runs must keep their directions, or the edge would cross itself.
    std::vector<Point> edge;
    for (int i = 0; i <= 7; ++i)
        edge.push_back(
            {spine[size_t(i)].x, spine[size_t(i)].y - length * 0.1 * std::sin(M_PI * (i + 0.4) / 8)});
    // Turns the fingers of leaves that point left, so that on both halves of the crown they lean
    // towards the tip of the leaf.
    const double side = std::cos(a) < 0 ? -1 : 1;
    // Each step adds a fingertip and then a notch nearer the crown, at 0.35 of the depth. Fingers
    // are longest at i = 4, where the sine is 1: for length 50 that is 12 deep with a notch at
    // 4.2. It stops at 1, since the ring closes at the crown by itself.
    for (int i = 7; i > 0; --i) {
        const Point &at = spine[size_t(i)];
        const double deep = length * 0.24 * std::sin(M_PI * (i + 0.3) / 8.6);
        edge.push_back({at.x + side * length * 0.02, at.y + deep});
        edge.push_back({at.x - side * length * 0.05, at.y + deep * 0.35});
    }
    p.shape(edge, colour);
    p.mark(spine, 1.6, colour.shade);
}

// lean is how far the crown stands to the side of the foot: 16 gives the palm that leans right,
// -26 the one that leans further to the left. Trunk, rings, leaves and nuts are all placed from
// it, and the colours are fixed, so p.main is not used.
void palmWith(Pen &p, double lean) {
    const Tones &trunk = ink("tan"), &leaf = ink("green"), &dark = ink("moss");
    const Point crown{lean, -104};
    p.blob({{-8, 0},
            {-4, -30},
            {lean * 0.3 - 2, -64},
            {lean - 5, -104},
            {lean + 5, -104},
            {lean * 0.45 + 8, -62},
            {7, -30},
            {9, 0}},
           trunk);
    for (int i = 1; i < 9; ++i) {
        // The rings follow the bend of the trunk, which grows with the square of the height: with
        // lean 16 the third ring is only 1.8 to the side at a height of 35. The loop leaves out 0
        // and 9, the ground and the crown.
        const double t = i / 9.0, x = lean * t * t;
        p.mark({{x - 6, -104 * t}, {x + 1, -104 * t + 3}, {x + 7, -104 * t}}, 1.5, trunk.shade);
    }
    // Two dark leaves hang at the back, the four light ones cover them, and the nuts come last to
    // hide where all six meet.
    for (double angle : {200.0, -22.0})
        frond(p, crown, angle, 46, dark);
    for (double angle : {168.0, 12.0, 60.0, 118.0})
        frond(p, crown, angle, 50, leaf);
    for (const Point &nut : {Point{-7, 5}, {6, 7}, {0, 11}})
        p.oval({crown.x + nut.x, crown.y + nut.y}, 6, 6, ink("brown"));
}

void palm(Pen &p) {
    palmWith(p, 16);
}
void palmleft(Pen &p) {
    palmWith(p, -26);
}

// Shared by bush and flowerbush, which therefore have the same size in the table. A change here
// means new numbers in both rows, and perhaps new places for the leaf marks and blossoms laid over
// it.
const std::vector<Point> bushy{{-46, -4}, {-48, -22}, {-36, -34}, {-24, -34}, {-16, -48}, {4, -52},
                               {18, -42}, {34, -40},  {46, -26},  {47, -4},   {0, 0}};

void bush(Pen &p) {
    p.blob(bushy, p.main);
    for (const Point &leaf : {Point{-30, -20}, {-8, -36}, {12, -22}, {30, -26}, {-12, -14}})
        p.mark({{leaf.x - 5, leaf.y}, {leaf.x, leaf.y - 4}, {leaf.x + 5, leaf.y}}, 2, p.main.shade);
}

// The other way round from bush: the leaves are always moss, and the chosen colour goes to the
// blossoms.
void flowerbush(Pen &p) {
    const Tones &leaf = ink("moss");
    p.blob(bushy, leaf);
    for (const Point &at :
         {Point{-32, -20}, {-14, -36}, {8, -40}, {6, -17}, {30, -27}, {-14, -13}, {33, -10}}) {
        // 1.257 is a fifth of a full turn in radians. Petals of radius 3.8 set 4.6 from the middle
        // overlap their neighbours, so each blossom closes into a ring.
        for (int i = 0; i < 5; ++i)
            p.dot({at.x + 4.6 * std::cos(i * 1.257), at.y + 4.6 * std::sin(i * 1.257)}, 3.8, 3.8,
                  p.main.body);
        p.dot(at, 2.6, 2.6, ink("yellow").light);
    }
}

void tree(Pen &p) {
    p.shape({{-8, 0}, {-5, -46}, {6, -46}, {9, 0}}, ink("brown"));
    // The crown reaches down to about -40 and is drawn second, covering the top of the trunk at
    // -46.
    p.blob({{-38, -50},
            {-44, -70},
            {-30, -88},
            {-14, -104},
            {8, -108},
            {28, -96},
            {42, -78},
            {40, -56},
            {22, -42},
            {-18, -40}},
           p.main);
    for (const Point &leaf : {Point{-22, -66}, {0, -86}, {18, -68}, {-4, -56}})
        p.mark({{leaf.x - 6, leaf.y}, {leaf.x, leaf.y - 5}, {leaf.x + 6, leaf.y}}, 2.2, p.main.shade);
}

void pineWith(Pen &p, bool snow) {
    p.box({-6, -16, 12, 16}, 2, ink("brown"));
    const double widths[] = {38, 31, 23}, feet[] = {-12, -44, -72};
    // From the lowest tier up, each laid over the tip of the one before: the first ends at -56 and
    // the second starts at -44. Snow has to be put on within the same turn, so that the next tier
    // covers its upper part; snowing on all three afterwards would lay it over the branches above.
    // It reaches y - 45, one past the tip, to cap it.
    for (int i = 0; i < 3; ++i) {
        const double w = widths[i], y = feet[i];
        p.blob({{-w, y},
                {-w * 0.45, y - 22},
                {0, y - 44},
                {w * 0.45, y - 22},
                {w, y},
                {w * 0.5, y + 4},
                {0, y + 1},
                {-w * 0.5, y + 4}},
               p.main);
        if (snow)
            p.blob({{-w * 0.72, y - 10},
                    {-w * 0.4, y - 26},
                    {0, y - 45},
                    {w * 0.4, y - 26},
                    {w * 0.7, y - 10},
                    {w * 0.3, y - 16},
                    {0, y - 9},
                    {-w * 0.35, y - 17}},
                   ink("snow"));
    }
}

void pine(Pen &p) {
    pineWith(p, false);
}
void snowpine(Pen &p) {
    pineWith(p, true);
}

// Sets the petals evenly round the middle, at 0.72 of r with radius 0.5 r, so the blossom reaches
// 1.22 r: for r 20 that is 24.4. They leave a hole of 0.22 r, which the yellow middle of 0.42 r,
// drawn last, closes. With no petals only the middle is drawn.
void blossomAt(Pen &p, Point at, double r, const Tones &colour, int petals) {
    for (int i = 0; i < petals; ++i) {
        const double a = i * 2 * M_PI / petals;
        p.oval({at.x + r * 0.72 * std::cos(a), at.y + r * 0.72 * std::sin(a)}, r * 0.5, r * 0.5, colour);
    }
    p.oval(at, r * 0.42, r * 0.42, ink("yellow"));
}

void flower(Pen &p) {
    p.mark({{0, 0}, {2, -20}, {0, -44}}, 5, ink("moss").body);
    p.both([&](double side) { p.blob({{0, -8}, {side * 14, -24}, {side * 20, -18}}, ink("green")); });
    blossomAt(p, {0, -56}, 20, p.main, 6);
}

void tulip(Pen &p) {
    p.mark({{0, 0}, {0, -40}}, 5, ink("moss").body);
    // Both leaves start on the stem and are mirrored by side; the cup comes last and covers the
    // stem's end at -40.
    p.both([&](double side) { p.blob({{0, -2}, {side * 18, -36}, {side * 7, -10}}, ink("green")); });
    p.path("M-14,-44 L-16,-72 L-6,-62 L0,-76 L6,-62 L16,-72 L14,-44 Q0,-32 -14,-44 Z", p.main);
}

// Dark leaves that frame a lower corner.
void leaves(Pen &p) {
    const Tones &dark = ink("moss"), &leaf = ink("green");
    for (int i = 0; i < 7; ++i) {
        // Seven leaves fan out from 10 to 154 degrees with lengths of 72, 87 and 102 in turn. side
        // is a step of 14 square to the leaf's direction and gives it its width. For i = 2 the
        // angle is 58 and the length 102, which puts the tip at about {54, -87}.
        const double a = (10 + i * 24) * M_PI / 180, far = 72 + (i % 3) * 15;
        const Point tip{far * std::cos(a), -far * std::sin(a)}, side{std::sin(a) * 14, std::cos(a) * 14};
        p.blob({{-side.x * 0.3, -side.y * 0.3 + 4},
                {tip.x * 0.5 - side.x, tip.y * 0.5 - side.y},
                tip,
                {tip.x * 0.5 + side.x, tip.y * 0.5 + side.y},
                {side.x * 0.3, 4}},
               i % 2 ? leaf : dark);
        p.mark({{0, 0}, {tip.x * 0.5, tip.y * 0.5 - 1}, {tip.x * 0.88, tip.y * 0.88}}, 1.7,
               (i % 2 ? leaf : dark).shade);
    }
    // Blossoms last, as they hide the point where all the leaves come together.
    blossomAt(p, {10, -26}, 15, p.main, 5);
    blossomAt(p, {-20, -16}, 11, p.main, 5);
}

void grass(Pen &p) {
    // Seven blades, 5 apart at the ground and 13 apart at the tips, so the tuft opens upwards.
    // Each step outwards is 6 shorter: the middle one is 44 high, the outermost 26.
    for (int i = -3; i <= 3; ++i)
        p.blob({{i * 5.0 - 4, 0},
                {i * 8.0, -22},
                {i * 13.0, -44.0 + std::abs(i) * 6},
                {i * 8.0 + 6, -20},
                {i * 5.0 + 4, 0}},
               p.main);
}

void reed(Pen &p) {
    for (int i = -1; i <= 1; ++i) {
        p.mark({{i * 6.0, 0}, {i * 9.0, -40}, {i * 13.0, -80.0 + std::abs(i) * 12}}, 3, ink("moss").body);
        // Each head sits 2 above the end of its stem and is turned by i * 6, leaning the way its
        // stem does. The outer two are 12 lower.
        p.oval({i * 13.0, -82.0 + std::abs(i) * 12}, 5, 14, ink("brown"), i * 6);
    }
    p.blob({{-4, 0}, {-24, -30}, {-34, -52}, {-12, -26}, {2, 0}}, ink("green"));
    p.blob({{4, 0}, {22, -26}, {34, -44}, {14, -20}, {-2, 0}}, ink("green"));
}

void lily(Pen &p) {
    p.path("M-46,-10 C-46,-24 46,-24 46,-10 C46,4 -46,4 -46,-10 Z M0,-10", ink("green"));
    p.mark({{0, -10}, {30, -2}}, 2, ink("moss").shade);
    // The order of the numbers is the order from back to front: outer petals, inner ones, then the
    // middle one over them all. The middle petal reaches -38, the outer ones only about -30.
    for (double x : {-14.0, 14.0, -7.0, 7.0, 0.0})
        p.blob({{x * 0.3, -10}, {x - 6, -24}, {x * 1.5, -38.0 + std::abs(x) * 0.6}, {x + 6, -24}}, p.main);
}

void rock(Pen &p) {
    p.blob({{-46, -2}, {-42, -26}, {-22, -46}, {6, -50}, {30, -36}, {46, -14}, {44, -1}, {0, 1}}, p.main);
    p.mark({{-18, -36}, {-8, -24}, {-14, -10}}, 2, p.main.shade);
    p.mark({{16, -34}, {22, -20}}, 2, p.main.shade);
    p.dot({-24, -30}, 8, 5, white.faded(0.35));
}

void rocks(Pen &p) {
    p.blob({{4, 0}, {6, -28}, {22, -44}, {40, -34}, {47, -6}, {30, 1}}, p.main);
    p.blob({{-47, 0}, {-44, -24}, {-26, -36}, {-8, -26}, {2, -6}, {-14, 2}}, p.main);
    // The small stone goes last, in front of the gap between the two large ones.
    p.blob({{-12, 1}, {-8, -16}, {8, -20}, {20, -8}, {16, 2}}, p.main);
    p.dot({-30, -24}, 6, 4, white.faded(0.35));
}

// --- The sea's garden

void coralbranch(Pen &p) {
    const struct {
        Point a, b, c;
    } arms[] = {{{0, 0}, {-3, -34}, {-2, -84}},    {{-2, -20}, {-24, -34}, {-30, -70}},
                {{0, -28}, {20, -40}, {30, -76}},  {{-22, -36}, {-40, -44}, {-44, -58}},
                {{18, -42}, {40, -44}, {46, -56}}, {{-2, -54}, {10, -66}, {14, -96}}};
    // All arms go through three passes: edges, then bodies, then highlights. Drawn arm by arm, the
    // edge of a later arm would cut across the earlier one; this way the joints run together. The
    // edge is 12 + line wide and the body 12 - line, which leaves a rim of just one line on each
    // side.
    for (const auto &arm : arms) {
        smooth(p.on, {arm.a, arm.b, arm.c}, false);
        stroke(p.on, p.main.line, 12 + p.line);
        cairo_new_path(p.on);
    }
    for (const auto &arm : arms)
        p.mark({arm.a, arm.b, arm.c}, 12 - p.line, p.main.body);
    for (const auto &arm : arms) {
        p.mark({{arm.a.x - 2, arm.a.y}, {arm.b.x - 2, arm.b.y}, {arm.c.x - 2, arm.c.y}}, 3,
               p.main.light.faded(0.7));
        p.dot(arm.c, 2.2, 2.2, p.main.light);
    }
}

void coralfan(Pen &p) {
    p.path("M-5,0 C-8,-14 -46,-26 -46,-58 C-46,-88 -20,-98 0,-98 C20,-98 46,-88 46,-58 C46,-26 8,-14 5,0 Z",
           p.main);
    // The ribs shorten by 9 for each step outwards, keeping the outermost tips at {39, -61},
    // inside the rounded edge of the fan.
    for (int i = -3; i <= 3; ++i)
        p.mark({{0, -4}, {i * 7.0, -40}, {i * 13.0, -88.0 + std::abs(i) * 9}}, 2, p.main.shade);
    // The cross lines are flat at the bottom and arch more towards the top: the first lies at -52
    // throughout, while the third rises from -76 at its ends to -84 in the middle.
    for (int i = 1; i < 4; ++i)
        p.mark({{-40.0 + i * 2, -40.0 - i * 12}, {0, -36.0 - i * 16}, {40.0 - i * 2, -40.0 - i * 12}}, 1.6,
               p.main.light.faded(0.8));
}

void coraltubes(Pen &p) {
    // The two lists belong together entry by entry, and the loop counts to their length of 5.
    // Their order sets the overlap: the short tube, 40 high, comes last and stands in front. Feet
    // are at 0.7 of x, so the outer tubes lean outwards.
    const double xs[] = {-30, 28, -12, 12, 0}, highs[] = {52, 46, 78, 88, 40};
    for (int i = 0; i < 5; ++i) {
        const double x = xs[i], h = highs[i];
        p.shape({{x * 0.7 - 8, 0}, {x - 10, -h}, {x + 10, -h}, {x * 0.7 + 8, 0}}, p.main);
        p.oval({x, -h}, 11, 5, p.main);
        // The line colour makes the dark opening, smaller than the rim beneath it.
        p.dot({x, -h}, 6.5, 2.6, p.main.line);
    }
}

void coralbrain(Pen &p) {
    p.blob({{-44, -2}, {-42, -32}, {-16, -50}, {18, -50}, {42, -30}, {44, -2}, {0, 1}}, p.main);
    // Four grooves, 9 apart, each drawn in by 3 at both ends to follow the narrowing top.
    for (int i = 0; i < 4; ++i)
        p.mark({{-36.0 + i * 3, -12.0 - i * 9},
                {-18, -18.0 - i * 9},
                {0, -10.0 - i * 9},
                {18, -18.0 - i * 9},
                {36.0 - i * 3, -11.0 - i * 9}},
               2.6, p.main.shade);
}

void anemone(Pen &p) {
    // In C++ the remainder of a negative number is negative, so the extra 5 pushes every odd arm
    // outwards on its own side: i = 3 ends at x 38 and i = -3 at -38. The foot is drawn last and
    // covers the roots.
    for (int i = -4; i <= 4; ++i)
        p.tube({{i * 5.0, -18}, {i * 8.0, -36}, {i * 11.0 + (i % 2) * 5, -58.0 + std::abs(i) * 5}}, 7.5,
               p.main);
    p.blob({{-27, -24}, {27, -24}, {24, 0}, {-24, 0}}, ink("peach"));
}

void kelp(Pen &p) {
    for (int i = -1; i <= 1; ++i) {
        // The middle blade is 100 high, the others 74. Every bend is a share of high, so the
        // shorter blades keep the same wave.
        const double x = i * 13, high = 100 - std::abs(i) * 26;
        p.blob({{x - 4, 0},
                {x - 10, -high * 0.3},
                {x, -high * 0.55},
                {x - 9, -high * 0.8},
                {x + 2, -high},
                {x + 6, -high * 0.78},
                {x + 12, -high * 0.52},
                {x + 3, -high * 0.27},
                {x + 6, 0}},
               p.main);
        p.mark({{x, -3}, {x - 3, -high * 0.3}, {x + 5, -high * 0.55}, {x - 1, -high * 0.85}}, 1.6,
               p.main.shade);
    }
}

void scallop(Pen &p) {
    // The hinge comes first; the shell is laid over its upper half.
    p.box({-14, -12, 28, 12}, 3, p.main);
    p.path("M-8,-6 C-34,-14 -50,-40 -44,-60 C-40,-72 -30,-78 -24,-74 C-18,-88 -6,-88 0,-80 C6,-88 18,-88 "
           "24,-74 C30,-78 40,-72 44,-60 C50,-40 34,-14 8,-6 Z",
           p.main);
    for (int i = -2; i <= 2; ++i)
        p.mark({{i * 2.0, -10}, {i * 9.0, -42}, {i * 15.5, -70.0 + std::abs(i) * 4}}, 2.2, p.main.shade);
}

void clam(Pen &p) { // open, with a pearl
    p.path("M-44,-22 C-54,-52 -34,-74 -22,-66 C-14,-82 14,-82 22,-66 C34,-74 54,-52 44,-22 Z", p.main);
    for (int i = -2; i <= 2; ++i)
        p.mark({{i * 7.0, -26}, {i * 14.0, -60.0 + std::abs(i) * 5}}, 2, p.main.shade);
    // From back to front: the raised shell, the soft inside, the pearl, the lower shell. The pearl
    // ends at -28 + 12 = -16, above the lowest point of the front rim at about -13, so the lower
    // shell does not cut into it.
    p.path("M-44,-22 C-30,-34 30,-34 44,-22 C30,-12 -30,-12 -44,-22 Z", ink("cream"));
    p.oval({0, -28}, 12, 12, ink("snow"));
    p.path("M-46,-23 C-30,-10 30,-10 46,-23 C44,-4 30,0 0,0 C-30,0 -44,-4 -46,-23 Z", p.main);
    for (int i = -2; i <= 2; ++i)
        p.mark({{i * 13.0, -13}, {i * 9.0, -2}}, 2, p.main.shade);
}

void conch(Pen &p) {
    p.blob({{-40, -18}, {-18, -40}, {14, -44}, {34, -28}, {26, -6}, {-6, -2}, {-28, -6}}, p.main);
    // The opening is laid over the body from the same left point, and the two pieces of the spire
    // then overlap the shoulder one after the other.
    p.blob({{-40, -18}, {-20, -20}, {16, -16}, {22, -8}, {-8, -3}, {-28, -6}}, ink("peach"));
    p.blob({{14, -44}, {26, -54}, {40, -42}, {36, -26}}, p.main);
    p.blob({{30, -46}, {42, -52}, {48, -40}, {40, -34}}, p.main);
    for (const Point &horn : {Point{-12, -38}, {2, -43}})
        p.mark({{horn.x, horn.y}, {horn.x + 4, horn.y + 12}}, 2.4, p.main.shade);
}

void starfish(Pen &p) {
    p.blob({{0, -50},
            {8, -32},
            {26, -32},
            {13, -18},
            {18, 0},
            {0, -9},
            {-18, 0},
            {-13, -18},
            {-26, -32},
            {-8, -32}},
           p.main);
    p.face({0, -25}, 12);
}

void bubbles(Pen &p) {
    const struct {
        double x, y, r;
    } all[] = {{-14, -16, 13}, {12, -36, 17}, {-12, -58, 8}, {18, -72, 10}, {-6, -86, 6}};
    for (const auto &one : all) {
        // One circle serves both the fill and the line, so the path has to outlast the fill. It is
        // cleared before the glint, which lies up and to the left by 0.4 of the radius.
        circle(p.on, {one.x, one.y}, one.r);
        fillRound(p.on, white.faded(0.05), hex(0xD6F6FF).faded(0.55));
        stroke(p.on, white.faded(0.9), p.line);
        cairo_new_path(p.on);
        p.dot({one.x - one.r * 0.4, one.y - one.r * 0.4}, one.r * 0.25, one.r * 0.2, white);
    }
}

void mushroom(Pen &p) {
    p.blob({{-12, -36}, {12, -36}, {15, 0}, {-15, 0}}, ink("cream"));
    // The cap hangs below the top of the stem at -36 and is drawn over it, so the two join without
    // a gap.
    p.path("M-40,-32 C-40,-62 -20,-76 0,-76 C20,-76 40,-62 40,-32 C20,-26 -20,-26 -40,-32 Z", p.main);
    for (const Point &spot : {Point{-20, -46}, {2, -60}, {22, -44}})
        p.dot(spot, 6, 5, white.faded(0.95));
}

// Each row gives the name, width and height, the inks to choose from and the function that draws
// it; rows without the last number take that field's default. Sizes are a little more than the
// bare points, to leave room for the line: the starfish spans 52 by 50 and is entered as 56 by 52.
// Layouts ask for props by these names in plain strings, so the compiler will not notice a renamed
// one.
const Prop all[] = {
    {"cloud", 96, 50, "snow", cloud},
    {"palm", 112, 140, "green", palm, 34},
    {"palmleft", 124, 140, "green", palmleft, 34},
    {"bush", 98, 54, "green moss lime", bush},
    {"flowerbush", 98, 54, "pink yellow violet red snow", flowerbush},
    {"tree", 88, 110, "green moss lime orange", tree, 44},
    {"pine", 78, 118, "moss green teal", pine, 50},
    {"snowpine", 78, 118, "moss teal", snowpine, 50},
    {"flower", 44, 78, "pink red yellow violet snow orange", flower, 22},
    {"tulip", 38, 78, "red pink yellow violet orange", tulip, 22},
    {"leaves", 170, 100, "pink red yellow violet orange", leaves},
    {"grass", 82, 46, "green moss lime", grass},
    {"reed", 70, 98, "green", reed},
    {"lily", 94, 42, "pink snow yellow", lily},
    {"rock", 94, 52, "stone slate tan", rock},
    {"rocks", 96, 48, "stone slate tan", rocks},
    {"coralbranch", 106, 104, "pink red orange violet yellow", coralbranch},
    {"coralfan", 94, 100, "pink violet orange red", coralfan},
    {"coraltubes", 84, 96, "yellow orange violet mint", coraltubes},
    {"coralbrain", 92, 54, "pink lime peach lilac", coralbrain},
    {"anemone", 104, 64, "pink violet lime orange", anemone},
    {"kelp", 54, 102, "moss green teal", kelp},
    {"scallop", 96, 86, "pink peach yellow lilac", scallop},
    {"clam", 100, 80, "violet pink sky", clam},
    {"conch", 96, 56, "peach pink orange", conch},
    {"starfish", 56, 52, "orange red pink yellow", starfish},
    {"bubbles", 60, 94, "sky", bubbles},
    {"mushroom", 82, 78, "red orange violet", mushroom, 40},
};

} // namespace

// Looks into the table without copying it. A const at namespace level stays private to its file
// unless it was declared extern before.
const std::span<const Prop> nature = all;

} // namespace painter::book
