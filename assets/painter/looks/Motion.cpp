// What only moves: drops, flames, streaks, wings, and parts that turn or swing by themselves.

#include "painter/looks/Faces.h"

#include <random>
#include <stdexcept>

namespace painter {

namespace {

// From lightest to darkest. The flyer's body, tail and near wing use these as they are; its far
// wing moves them one step darker.
const Tones feathers{white, hex(0xF7FAFC), hex(0xBFD0E0), hex(0x3B4A63)};

// drop [COLOUR]: one of many that splash
const Look drop("drop", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const Space space(on, box, 60, 80);
    path(on, "M30 4 C38 24 54 36 54 52 C54 68 43 76 30 76 C17 76 6 68 6 52 C6 36 22 24 30 4 Z");
    // The tones are moved up by one: white becomes the lightest and the colour's shade serves as
    // the edge, so the colour's own line is not used and the drop stays pale.
    solid(on, {white, colour.light, colour.body, colour.shade}, skinOf(space, 0.3));
    shine(on, {22, 50}, 7, 15, 0.2);
});

// flame [COLOUR]: a tongue of fire, its foot on the foot of its box
const Look flame("flame", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sun");
    const Space space(on, box, 60, 90);
    path(on, "M32 2 C34 20 56 34 55 60 C54 80 42 88 30 88 C16 88 5 78 6 60 C7 46 16 44 18 30 C24 36 27 40 27 "
             "46 C34 34 34 18 32 2 Z");
    // Coral is mixed in whatever COLOUR is given, and the edge is coral as well; the inner tongue
    // below is what shows the pure colour.
    fill(on, mix(colour.body, tones("coral").body, 0.25), tones("coral").body);
    stroke(on, tones("coral").shade, space.line());
    path(on,
         "M32 34 C36 46 46 52 44 68 C42 80 36 85 30 85 C22 85 16 79 16 68 C17 58 24 56 25 50 C30 52 33 42 "
         "32 34 Z");
    fill(on, hex(0xFFFBD0), colour.body);
    cairo_new_path(on);
});

// streak [COLOUR]: light that rushes by, along its box
const Look streak("streak", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // The empty default tells a missing colour from a given one: without a name the streak is pure
    // white, with one it takes that colour's light tone.
    const std::string name = words.colourName("");
    const Color colour = name.empty() ? white : tones(name).light;
    const double y = box.centre().y;
    // Three lenses on one axis, the widest and faintest first so that the bright core ends on top.
    // In a box 100 high their control points lie 50, 28 and 10 from the middle, and a curve stays
    // within its control points, so nothing leaves the box.
    for (const auto &[high, strength] : {std::pair{0.5, 0.35}, {0.28, 0.6}, {0.1, 1.0}}) {
        cairo_new_path(on);
        cairo_move_to(on, box.x, y);
        // The control points at 0.5 and 0.9 of the width put the bulge near the right end: the
        // streak has its head there and thins out to the left.
        cairo_curve_to(on, box.x + box.w * 0.5, y - box.h * high * 0.7, box.x + box.w * 0.9, y - box.h * high,
                       box.x + box.w, y);
        cairo_curve_to(on, box.x + box.w * 0.9, y + box.h * high, box.x + box.w * 0.5, y + box.h * high * 0.7,
                       box.x, y);
        fill(on, colour.faded(strength));
    }
    cairo_new_path(on);
});

// bolt [seed=1]: lightning along its box
const Look bolt("bolt", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // The standard fixes the numbers mt19937 gives, and no library distribution is put on top, so
    // one seed gives the same bolt everywhere.
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 15485863u);
    // From -0.5 to 0.5, both ends included: 0 / 4095 - 0.5 and 4095 / 4095 - 0.5.
    const auto any = [&] { return double(chance() % 4096) / 4095 - 0.5; };
    std::vector<Point> points;
    // Steps run from 9 to 19, so x always advances. Each round draws first the height, then the
    // step; another order would change the bolt of every seed. A box no wider than 8 gets no
    // points and thus no bolt.
    for (double x = box.x + 4; x < box.x + box.w - 4; x += 14 + 10 * any())
        points.push_back({x, box.centre().y + (box.h - 8) * 0.8 * any()});
    // The glow needs a layer of its own, since blurring the canvas would smear what is already on
    // it.
    Canvas light = on.layer();
    const auto line = [&](Canvas &to, Color color, double thick) {
        cairo_new_path(to);
        for (const Point &point : points)
            cairo_line_to(to, point.x, point.y);
        stroke(to, color, thick);
    };
    // The same points are drawn three times, each time thinner: the blurred glow, the yellow bolt,
    // then its pale core.
    line(light, tones("sun").body, 6);
    blur(light, 2.5);
    put(on, light);
    line(on, tones("sun").body, 3.4);
    line(on, hex(0xFFFBE0), 1.8);
    cairo_new_path(on);
});

// beam: the light of a lighthouse, from the left end of its box
const Look beam("beam", __FILE__, [](Canvas &on, const Box &box, Words &) {
    // Both ends have the same y, so the light changes along x alone: alpha 0.85 at the lamp, 0 at
    // the far end.
    cairo_pattern_t *light = cairo_pattern_create_linear(box.x, 0, box.x + box.w, 0);
    cairo_pattern_add_color_stop_rgba(light, 0, 1, 0.97, 0.7, 0.85);
    cairo_pattern_add_color_stop_rgba(light, 1, 1, 0.97, 0.7, 0);
    const double y = box.centre().y;
    // At the left the beam is 16 high in a box 100 high; at the right it fills the full height.
    polygon(on, {{box.x, y - box.h * 0.08},
                 {box.x + box.w, box.y},
                 {box.x + box.w, box.y + box.h},
                 {box.x, y + box.h * 0.08}});
    cairo_set_source(on, light);
    cairo_fill(on);
    // Gives up only the reference held here; cairo keeps its own for as long as the pattern is the
    // source.
    cairo_pattern_destroy(light);
});

// sweep [COLOUR]: an arrow bent round the upper left of its box, as one turns a thing
const Look sweep("sweep", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    const Tones &colour = tones(name.empty() ? "sea" : name);
    const double side = std::min(box.w, box.h), thick = words.number("thick", 0.075) * side;
    // Leaves room for the arrow's head, which is wider than its shaft. With a side of 100, thick
    // is 7.5 and r 35.75; the head reaches 35.75 + 9.75 = 45.5 from the middle, and half the edge
    // adds 2, still within 50.
    const double r = side / 2 - thick * 1.9;
    const Point m = box.centre();
    // Draws the whole arrow in one colour; more widens it by half that much on each side, which
    // turns the first call into an outline for the second.
    const auto draw = [&](Color how, double more) {
        cairo_new_path(on);
        // Angles are in radians and y points down, so the arc runs clockwise on the screen, from
        // the left, a little above the middle, to just past the top. The head sits at 5.0 with its
        // tip at 5.3, on the same circle.
        cairo_arc(on, m.x, m.y, r, 3.5, 4.95);
        stroke(on, how, thick + more);
        const double a = 5.0;
        const Point tip{m.x + r * std::cos(a + 0.3), m.y + r * std::sin(a + 0.3)};
        polygon(on, {{m.x + (r + thick * 1.3) * std::cos(a), m.y + (r + thick * 1.3) * std::sin(a)},
                     tip,
                     {m.x + (r - thick * 1.3) * std::cos(a), m.y + (r - thick * 1.3) * std::sin(a)}});
        if (more > 0)
            stroke(on, how, more);
        fill(on, how);
    };
    draw(colour.shade, 4);
    draw(white, 0);
    cairo_new_path(on);
});

// curtain [COLOUR] [plain] [folds=7]: a striped sail that closes off what is behind it
const Look curtain("curtain", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const int folds = int(words.number("folds", 7));
    const bool plain = words.flag("plain");
    const double wide = box.w / folds;
    for (int i = 0; i < folds; ++i) {
        // Half a unit wider than its share, so the next fold overlaps it and no thin gap shows
        // between the two.
        const Box fold{box.x + i * wide, box.y, wide + 0.5, box.h};
        // Odd folds are sand unless plain is given. With an odd number such as 7 the colour stands
        // at both ends, four folds to three.
        const Tones &cloth = i % 2 && !plain ? tones("sand") : colour;
        // A gradient across each fold, dark at both edges and lightest at 0.35, is what makes the
        // flat strip look round.
        cairo_pattern_t *round = cairo_pattern_create_linear(fold.x, 0, fold.x + fold.w, 0);
        const auto stop = [&](double at, Color color) {
            cairo_pattern_add_color_stop_rgb(round, at, color.r, color.g, color.b);
        };
        stop(0, mix(cloth.body, cloth.shade, 0.75));
        stop(0.35, mix(cloth.body, cloth.light, 0.4));
        stop(0.75, cloth.body);
        stop(1, mix(cloth.body, cloth.shade, 0.6));
        rect(on, fold);
        cairo_set_source(on, round);
        cairo_fill(on);
        cairo_pattern_destroy(round);
    }
    // A hem of rope above and below.
    for (double y : {box.y, box.y + box.h - 12}) {
        // The rope comes after the folds because it lies over their ends, 12 high inside the box.
        rect(on, {box.x, y, box.w, 12});
        fill(on, hex(0xFFE9A8), hex(0xC98F34));
        cairo_new_path(on);
        // Slanting strands, 8 wide and 10 apart. The first begins 6 before the box so that the
        // left corner is not left bare.
        for (double x = box.x - 6; x < box.x + box.w; x += 10) {
            cairo_move_to(on, x, y + 12);
            cairo_line_to(on, x + 8, y);
        }
        stroke(on, hex(0x8A5A1C).faded(0.6), 1.6);
        cairo_new_path(on);
    }
});

// dolphin: leaps to the left
const Look dolphin("dolphin", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 150, 104);
    const Tones blue{hex(0xD3F0FF), hex(0x6FB9E8), hex(0x3A7FBF), hex(0x123A66)};
    const Finish finish = skinOf(space, 0.2);
    // The back fin goes first so that the body, drawn next, hides its foot.
    path(on, "M78 22 C84 8 96 2 106 4 C102 12 102 20 104 32 Z");
    solid(on, blue, finish);
    path(on,
         "M4 52 C14 46 22 44 28 38 C44 18 78 12 104 26 C120 34 128 48 132 62 C140 60 146 64 148 72 C140 72 "
         "134 76 130 82 C128 88 128 94 122 98 C116 92 114 84 118 74 C112 60 100 52 86 54 C66 60 48 66 28 60 "
         "C20 60 10 60 4 52 Z");
    solid(on, blue, finish);
    {
        // Clips to the body's path. The belly below is drawn roughly, reaching past the body, and
        // gets its lower edge from this clip.
        const Clip inside(on);
        path(on, "M0 53 C20 56 40 56 58 50 C70 48 84 50 92 56 L60 76 L0 70 Z");
        fill(on, white, hex(0xDCEFFA));
    }
    path(on, "M58 54 C64 62 64 72 56 80 C48 74 46 66 48 58 Z");
    solid(on, blue, finish);
    eye(on, {36, 44}, 7, "happy", 1);
    path(on, "M6 53 C16 55 26 54 32 51");
    stroke(on, blue.line, finish.line * 0.8);
});

// flyer [up|level|down]: a gull in the air, seen from the side, its wings in three positions
const Look flyer("flyer", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string wings = words.choice({"up", "level", "down"});
    const Space space(on, box, 120, 100);
    const Finish finish = skinOf(space, 0.1);
    // The far and the near wing are chosen by the same tests and must stay in step; whatever is
    // neither up nor level counts as down. Tail, body, beak and eye are the same in all three, so
    // changing pictures moves the wings alone.
    const char *far = wings == "up"      ? "M54 48 C50 26 56 10 72 4 C78 18 76 36 70 48 Z"
                      : wings == "level" ? "M58 46 C62 32 78 20 98 18 C96 32 86 44 74 50 Z"
                                         : "M56 52 C64 62 78 70 92 70 C90 58 82 50 72 46 Z";
    const char *near = wings == "up"      ? "M46 50 C34 34 18 20 16 6 C36 4 58 20 66 48 Z"
                       : wings == "level" ? "M42 51 C46 38 62 28 88 28 C86 42 74 54 60 57 Z"
                                          : "M42 52 C38 66 40 84 50 96 C62 86 66 68 64 54 Z";
    path(on, far);
    // The far wing takes the feathers' shade as its body tone, so that it stands off from the near
    // wing, and it is drawn before the body, which covers its root.
    solid(on, {feathers.light, feathers.shade, hex(0x93A8BE), feathers.line}, finish);
    path(on, "M90 52 L114 46 L112 60 L92 62 Z");
    solid(on, feathers, finish);
    path(on, "M18 46 C20 34 38 34 46 42 C62 40 84 44 98 54 C88 66 56 74 38 66 C24 62 16 56 18 46 Z");
    solid(on, feathers, finish);
    path(on, "M19 46 L4 52 L20 55 Z");
    solid(on, tones("sun"), finish);
    path(on, near);
    solid(on, feathers, finish);
    eye(on, {29, 46}, 6, "happy", 1);
});

// raceflag [COLOUR]: chequered, on a pole whose foot stands in the lower left corner
const Look raceflag("raceflag", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    // The colour goes to the dark squares and the edge; the squares between them are the white
    // fill left showing.
    const Color dark = name.empty() ? hex(0x34303C) : tones(name).body,
                edge = name.empty() ? hex(0x2A2430) : tones(name).line;
    const Space space(on, box, 100, 100);
    const double line = space.line();
    // Needed twice: first for the white ground and the clip, then again for the edge, since the
    // squares replace the path in between.
    const auto outline = [&] { path(on, "M14 10 C34 -2 52 22 92 8 L92 58 C52 72 34 48 14 60 Z"); };
    outline();
    fill(on, white);
    {
        const Clip inside(on);
        for (int i = 0; i < 6; ++i)
            for (int k = i % 2; k < 6; k += 2) {
                // Six columns of 13 fill the 78 from x 14 to 92. The sine moves each column up or
                // down by up to 5 to follow the wave: column 1 sinks by 4.8, column 3 rises by
                // 3.4. What sticks out is cut by the clip.
                rect(on, {14 + i * 13.0, -4 + k * 12.0 + 5 * std::sin(i * 1.3), 13, 12});
                fill(on, dark);
            }
    }
    outline();
    stroke(on, edge, line);
    cairo_new_path(on);
    cairo_move_to(on, 11, 6);
    cairo_line_to(on, 11, 96);
    // A wide dark line under a narrower one leaves an edge of line on both sides. The pole comes
    // after the flag and covers its left side: it reaches x 14.5, the flag begins at 14.
    stroke(on, tones("wood").line, 7 + 2 * line);
    stroke(on, tones("wood").body, 7);
    circle(on, {11, 6}, 6);
    solid(on, tones("sun"), skinOf(space));
});

// bunting: little flags on a string that sags between its ends
const Look bunting("bunting", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const char *colours[] = {"coral", "sun", "leaf", "sea", "berry", "rose"};
    // One flag for each 34 of width, but at least three: 340 gives 10, while 60 would give 1 and
    // gets 3.
    const int count = std::max(3, int(box.w / 34));
    // A parabola: 4 * part * (1 - part) is 0 at both ends and 1 in the middle, so in a box 100
    // high the string hangs from 3 down to 48.
    const auto sag = [&](double part) { return box.y + 3 + box.h * 0.45 * 4 * part * (1 - part); };
    cairo_new_path(on);
    for (int i = 0; i <= 40; ++i)
        cairo_line_to(on, box.x + box.w * i / 40, sag(i / 40.0));
    stroke(on, tones("wood").line, 2);
    for (int i = 0; i < count; ++i) {
        // Each flag takes the middle 70 percent of its share; with 10 flags the first spans 0.015
        // to 0.085 of the width. Its upper corners use sag too, so they stay on the string, and
        // its length follows the box's width, not its height.
        const double a = (i + 0.15) / count, b = (i + 0.85) / count, m = (a + b) / 2;
        polygon(on, {{box.x + box.w * a, sag(a)},
                     {box.x + box.w * b, sag(b)},
                     {box.x + box.w * m, sag(m) + box.w / count * 0.95}});
        solid(on, tones(colours[i % 6]), {.line = 1.3, .rim = 0.8, .gloss = 0.15, .shadow = 1});
    }
});

// lap: the edge of the water round an island, open at the back
const Look lap("lap", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Box inner = box.inner(4);
    // Lays a piece of a circle, squeezed to the ellipse of the box. Angles from 0 to pi are the
    // lower half, as y points down, so the upper side stays open.
    const auto crest = [&](double from, double to, double thick, double alpha) {
        cairo_save(on);
        cairo_translate(on, inner.centre().x, inner.centre().y);
        cairo_scale(on, inner.w / 2, inner.h / 2);
        cairo_new_path(on);
        for (int i = 0; i <= 40; ++i) {
            // Ripples the edge by at most 1.2 percent of the radius, 2.4 units where the half
            // width is 200.
            const double a = from + (to - from) * i / 40, r = 1 + 0.012 * std::sin(a * 17);
            cairo_line_to(on, r * std::cos(a), r * std::sin(a));
        }
        // The scaling is undone before the stroke but the path survives cairo_restore; stroked
        // under the scaling, the line would be thicker one way than the other.
        cairo_restore(on);
        stroke(on, white.faded(alpha), thick);
    };
    // A broad faint band first, then three bright crests on it, with gaps around 1.0 and 2.1
    // radians.
    crest(-0.25, M_PI + 0.25, 6, 0.3);
    crest(-0.05, 0.9, 2.6, 0.9);
    crest(1.1, 2.0, 3, 0.95);
    crest(2.2, M_PI + 0.1, 2.6, 0.9);
    cairo_new_path(on);
});

// bowwave: the foam along a ship's foot, in front of its hull
const Look bowwave("bowwave", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 112, 30);
    path(on, "M3 13 C12 3 20 12 30 9 C40 5 48 13 59 10 C70 6 78 13 88 8 C98 3 105 7 109 13 "
             "C98 23 78 27 56 27 C34 27 14 23 3 13 Z");
    fill(on, white.faded(0.95), white.faded(0.12));
    // The upper edge of the foam once more, but left open so that the crest alone gets a line.
    // Both strings share these points and have to be changed together.
    path(on, "M3 13 C12 3 20 12 30 9 C40 5 48 13 59 10 C70 6 78 13 88 8 C98 3 105 7 109 13");
    stroke(on, white, 2.4);
    path(on, "M16 23 C34 30 78 30 96 23");
    stroke(on, white.faded(0.7), 1.8);
    cairo_new_path(on);
});

// millsails: the sails of a windmill, to turn round the middle of their box
const Look millsails("millsails", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 116, 116);
    const Tones &cloth = tones("sand");
    // No gloss and no shadow: painted in, they would turn along with the sails.
    const Finish plain{.line = space.line(), .rim = 0, .gloss = 0, .shadow = 0};
    // Puts the hub at the origin. The farthest corner of the cloth, (16, -52), is 54.4 away and
    // the edge of the space 58, so the sails stay inside at any angle.
    cairo_translate(on, 58, 58);
    for (int i = 0; i < 4; ++i) {
        // The quarter turns add up, and after four of them the axes are back where they began, so
        // the hub needs no undoing.
        cairo_rotate(on, M_PI / 2);
        rect(on, {-2, -54, 4, 54});
        solid(on, tones("wood"), plain);
        rect(on, {2, -52, 14, 38});
        solid(on, cloth, plain);
        path(on, "M2 -42 L16 -42 M2 -32 L16 -32 M2 -22 L16 -22");
        stroke(on, cloth.line.faded(0.6), 1.6);
    }
    circle(on, {0, 0}, 6);
    solid(on, tones("sun"), plain);
});

// alarmclock: red, with two bells
const Look alarmclock("alarmclock", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 104, 116);
    const Finish finish = skinOf(space, 0.3);
    const Tones &red = tones("coral"), &brass = tones("sun");
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 52, 0);
        // Leg and bell are described once, to the right of the middle, and mirrored for side -1.
        // Save and restore keep one side's moves out of the other.
        cairo_scale(on, side, 1);
        path(on, "M18 92 L34 108");
        stroke(on, red.line, 10 + 2 * finish.line);
        stroke(on, red.shade, 10);
        cairo_translate(on, 29, 22);
        cairo_rotate(on, 0.6);
        path(on, "M-17 8 C-17 -16 17 -16 17 8 Z");
        solid(on, brass, finish);
        cairo_restore(on);
    }
    path(on, "M52 22 L52 8 M44 7 L60 7");
    stroke(on, red.line, 6);
    // The case comes after legs and bells and hides where they join it.
    circle(on, {52, 66}, 41);
    solid(on, red, finish);
    circle(on, {52, 66}, 31);
    fill(on, white, hex(0xF3E6CB));
    stroke(on, red.line, finish.line);
    for (int i = 0; i < 12; ++i) {
        const double a = i * M_PI / 6;
        // A mark every 30 degrees; every third one is larger, which puts the large ones at 12, 3,
        // 6 and 9.
        circle(on, {52 + 25 * std::cos(a), 66 + 25 * std::sin(a)}, i % 3 ? 1.5 : 3);
        fill(on, red.line);
    }
    path(on, "M52 66 L52 46 M52 66 L66 74");
    stroke(on, red.line, 5);
    circle(on, {52, 66}, 4.5);
    fill(on, red.body);
    shine(on, {24, 48}, 8, 18, 0.7, 0.7);
});

// candlestick: a candle without its flame, on a brass dish
const Look candlestick("candlestick", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 108, 74);
    const Finish finish = skinOf(space, 0.2);
    const Tones brass{hex(0xFFF0A8), hex(0xEDB53C), hex(0xA8701A), hex(0x5A3208)};
    // The handle is drawn first so that the dish overlaps its ends.
    path(on, "M80 52 C100 46 102 66 84 66");
    stroke(on, brass.line, 6 + 2 * finish.line);
    stroke(on, brass.body, 6);
    ellipse(on, {6, 48, 80, 22});
    solid(on, brass, finish);
    ellipse(on, {18, 50, 56, 12});
    fill(on, brass.shade.faded(0.6));
    // The wick comes before the candle, whose rounded top then covers the wick's foot; its tip
    // lies on the upper edge of the space.
    path(on, "M46 8 L46 0");
    stroke(on, hex(0x4A2E1F), 3);
    path(on, "M30 10 C34 4 58 4 62 10 L62 54 C54 60 38 60 30 54 Z");
    solid(on, {white, hex(0xFFF6DC), hex(0xE8CE9A), brass.line}, finish);
    path(
        on,
        "M31 12 C36 20 34 30 37 32 C42 32 40 18 46 16 C52 16 50 24 53 26 C58 26 58 16 61 12 C54 6 38 6 31 12 "
        "Z");
    fill(on, white);
});

// gleam THING [at=0.5]: a slanting light on a thing, and nothing of the thing itself; at: how far it has come
const Look gleam("gleam", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const double at = words.number("at", 0.5), wide = std::max(box.w, box.h) * 0.34;
    const std::string what = words.thing();
    if (what.empty())
        throw std::runtime_error("gleam needs a thing");
    // The thing is drawn here only to serve as a mask and is never put on the canvas itself.
    Canvas shape = on.layer();
    thing(shape, what, box);
    Canvas light = on.layer();
    // At 0 the band ends exactly at the left edge of the box, at 1 it has passed the right one.
    // For a box of 100 by 100 at x 0, wide is 34: x is -74 at 0, so the upper right corner stands
    // at 0; at 0.5 x is 33; at 1 it is 140, and the lower left corner stands at 130.
    const double x = box.x - wide - box.h * 0.4 + (box.w + wide + box.h * 0.8) * at;
    polygon(light, {{x + box.h * 0.4, box.y},
                    {x + box.h * 0.4 + wide, box.y},
                    {x + wide - box.h * 0.1, box.y + box.h},
                    {x - box.h * 0.1, box.y + box.h}});
    fill(light, white.faded(0.85));
    blur(light, wide * 0.12);
    // Keeps the light only where the thing is opaque. This follows the blur, so the light has soft
    // sides but stops sharply at the thing's own edge.
    put(light, shape, {.anchor = {0, 0}, .how = CAIRO_OPERATOR_DEST_IN});
    put(on, light);
});

} // namespace

} // namespace painter
