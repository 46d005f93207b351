// Boats, and what belongs to a harbour.
#include "painter/themes/Props.h"

namespace painter::book {

namespace {

// Drawings stand on y = 0 and grow upwards into negative y. The sides lean in unevenly: with half
// 42 the deck runs from -42 to 42, the bottom from about -29 to 31. The rail comes last and hides
// the top edge, reaching 3 past it on both sides.
void hull(Pen &p, double half, double high) {
    const std::vector<Point> side{{-half, -high}, {half, -high}, {half * 0.74, 0}, {-half * 0.68, 0}};
    p.shape(side, p.main);
    p.mark({{-half * 0.9, -high * 0.62}, {half * 0.92, -high * 0.62}}, high * 0.13, white.faded(0.9));
    p.box({-half - 3, -high - 5, half * 2 + 6, 7}, 3, ink("tan"));
}

// Here x is the middle of the pole, and top must be the smaller number: foot -18 and top -100 give
// a height of 82.
void mast(Pen &p, double x, double foot, double top) {
    p.box({x - 2.5, top, 5, foot - top}, 2, ink("brown"));
}

void pennant(Pen &p, Point at, const Tones &colour) {
    p.shape({at, {at.x + 18, at.y + 6}, {at.x, at.y + 12}}, colour);
}

// The hull is drawn last so that it covers the foot of the mast, which ends at -18 inside a hull
// 20 high.
void sailboat(Pen &p) {
    mast(p, 0, -18, -100);
    p.path("M5,-94 C34,-74 42,-50 40,-28 L5,-28 Z", p.main);
    p.mark({{6, -62}, {34, -58}}, 5, white.faded(0.85));
    p.path("M-5,-86 C-18,-66 -30,-46 -34,-28 L-5,-28 Z", ink("snow"));
    pennant(p, {2, -104}, ink("red"));
    hull(p, 42, 20);
}

void rowboat(Pen &p) {
    p.tube({{-10, -24}, {16, -6}}, 4, ink("tan"));
    p.path("M-52,-30 C-36,-24 36,-24 52,-30 C48,-10 36,0 24,0 L-26,0 C-38,0 -48,-10 -52,-30 Z", p.main);
    p.mark({{-44, -18}, {0, -13}, {44, -18}}, 4, white.faded(0.9));
}

void fisher(Pen &p) { // a little fishing boat
    p.box({-20, -52, 30, 28}, 4, ink("snow"));
    p.box({-24, -58, 38, 8}, 3, ink("red"));
    p.box({-14, -46, 9, 10}, 2, ink("sky"));
    p.box({-2, -46, 9, 10}, 2, ink("sky"));
    mast(p, 26, -20, -78);
    pennant(p, {28, -82}, ink("yellow"));
    // Both ropes start at the masthead; one runs down to the deck, the other to the right corner
    // of the cabin roof at {14, -58}.
    p.mark({{26, -76}, {44, -24}}, 1.4, ink("ink").body);
    p.mark({{26, -76}, {14, -58}}, 1.4, ink("ink").body);
    hull(p, 50, 24);
    // This lies on the side of the boat, so it has to follow the hull or it would be painted over.
    p.oval({-24, -12}, 6, 6, ink("orange"));
}

void ship(Pen &p) {
    for (const double x : {-34.0, 2.0, 38.0}) {
        // The middle mast is the tall one. The exact comparison holds because 2.0 comes straight
        // from the list. The sail follows from top: its widest point is at -82 on the middle mast
        // and at -72 on the others.
        const double top = x == 2 ? -132 : -112;
        mast(p, x, -30, top);
        p.blob({{x - 17, top + 14},
                {x + 17, top + 14},
                {x + 25, top / 2 - 16},
                {x + 20, -44},
                {x - 20, -44},
                {x - 12, top / 2 - 16}},
               ink("cream"));
        p.mark({{x - 13, top + 34}, {x + 21, top + 34}}, 8, p.main.body);
        p.mark({{x - 13, top + 54}, {x + 22, top + 54}}, 8, p.main.body);
        pennant(p, {x + 2, top - 6}, p.main);
    }
    // The deck line at -32 passes just above the mast feet at -30, so the hull must come after the
    // masts to hide them.
    p.path("M-76,-46 L-52,-42 L-50,-32 L52,-32 L56,-50 L72,-50 C70,-20 58,0 44,0 L-42,0 C-60,-6 -66,-26 "
           "-76,-46 Z",
           p.main);
    p.mark({{-58, -24}, {0, -22}, {62, -26}}, 4, ink("gold").body);
    for (int i = 0; i < 4; ++i)
        p.oval({-34.0 + i * 23, -13}, 5, 5, ink("gold"));
}

void raft(Pen &p) {
    mast(p, 0, -10, -70);
    p.path("M3,-66 C26,-58 32,-40 30,-24 L3,-24 Z", p.main);
    // The five logs lie edge to edge from -42 to 43 and cover the foot of the mast.
    for (int i = 0; i < 5; ++i)
        p.box({-42.0 + i * 17, -14, 17, 14}, 6, ink("tan"));
}

void mailboat(Pen &p) {
    mast(p, 4, -20, -88);
    p.box({-22, -80, 52, 36}, 3, ink("snow"));
    // The flap lines meet at x 4, the middle of the sail and also of the mast, so the sail reads
    // as an envelope.
    p.mark({{-20, -78}, {4, -58}, {28, -78}}, 2.6, ink("red").body);
    pennant(p, {6, -92}, ink("red"));
    hull(p, 46, 22);
}

void paperboat(Pen &p) {
    p.shape({{-22, -22}, {0, -56}, {22, -22}}, p.main);
    p.shape({{-48, -30}, {-20, -22}, {20, -22}, {48, -30}, {28, 0}, {-28, 0}}, p.main);
    p.mark({{0, -54}, {0, -24}}, 1.6, p.main.shade);
}

void buoy(Pen &p) {
    p.shape({{-16, -14}, {-7, -58}, {7, -58}, {16, -14}}, p.main);
    p.flat({{-13, -30}, {13, -30}, {10.5, -42}, {-10.5, -42}}, white);
    p.oval({0, -64}, 8, 8, ink("yellow"));
    p.path("M-28,-16 L28,-16 C26,-4 18,0 0,0 C-18,0 -26,-4 -28,-16 Z", p.main);
}

void ringbuoy(Pen &p) {
    // Both circles go into one path before it is finished. They run in opposite directions, so
    // cairo's default winding rule leaves the middle open.
    painter::path(p.on, "M-30,-30 A30,30 0 1 1 30,-30 A30,30 0 1 1 -30,-30 Z M-14,-30 A14,14 0 1 0 14,-30 "
                        "A14,14 0 1 0 -14,-30 Z");
    p.finish(p.main);
    for (int i = 0; i < 4; ++i) {
        cairo_save(p.on);
        cairo_translate(p.on, 0, -30);
        // The bands sit at 45 degrees and then every 90. Saving and restoring around each keeps
        // the turns from adding up.
        cairo_rotate(p.on, 0.785 + i * 1.571);
        p.flat({{14, -5}, {29.4, -7}, {29.4, 7}, {14, 5}}, white);
        cairo_restore(p.on);
    }
}

void anchor(Pen &p) {
    p.tube({{-30, -28}, {-24, -10}, {0, -3}, {24, -10}, {30, -28}}, 9, p.main);
    p.both([&](double side) { p.shape({{side * 38, -24}, {side * 22, -28}, {side * 31, -40}}, p.main); });
    p.box({-4.5, -72, 9, 70}, 3, p.main);
    p.box({-20, -64, 40, 8}, 4, p.main);
    circle(p.on, {0, -82}, 8);
    // The same circle is stroked twice, wide in the line colour and narrower in the body colour,
    // which leaves an edge of p.line on both sides: with a line of 2 the widths are 8 and 4. The
    // path is cleared afterwards so that it cannot join the next shape.
    stroke(p.on, p.main.line, 6 + p.line);
    stroke(p.on, p.main.body, 6 - p.line);
    cairo_new_path(p.on);
}

void wheel(Pen &p) {
    // Four bars through the hub, 45 degrees apart, make eight spokes. They reach 44 from the
    // middle, well past the rim at 27, and so form the handles.
    for (int i = 0; i < 4; ++i) {
        cairo_save(p.on);
        cairo_translate(p.on, 0, -44);
        cairo_rotate(p.on, i * 0.785);
        p.box({-44, -3.5, 88, 7}, 3.5, ink("tan"));
        cairo_restore(p.on);
    }
    circle(p.on, {0, -44}, 27);
    stroke(p.on, p.main.line, 10 + p.line);
    stroke(p.on, p.main.body, 10 - p.line);
    stroke(p.on, p.main.light.faded(0.6), 3);
    cairo_new_path(p.on);
    p.oval({0, -44}, 9, 9, ink("gold"));
}

// Layouts ask for these props by name inside plain strings, so a renamed entry must be renamed
// there too. The numbers leave a little room around the drawing: the sailboat's rail is 90 wide in
// a width of 92.
const Prop all[] = {
    {"sailboat", 92, 106, "red blue yellow green violet orange", sailboat},
    {"rowboat", 106, 32, "red blue green yellow teal", rowboat},
    {"fisher", 108, 84, "blue red green teal", fisher},
    {"ship", 150, 140, "red blue green violet", ship},
    {"raft", 88, 72, "snow red yellow", raft},
    {"mailboat", 100, 94, "green blue", mailboat},
    {"paperboat", 98, 58, "snow yellow pink sky", paperboat},
    {"buoy", 58, 74, "red orange green", buoy},
    {"ringbuoy", 62, 62, "red orange blue", ringbuoy},
    {"anchor", 80, 92, "slate navy gold", anchor},
    {"wheel", 90, 90, "brown brick", wheel},
};

} // namespace

const std::span<const Prop> boats = all;

} // namespace painter::book
