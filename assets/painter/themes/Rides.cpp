// What stands in parks and on fairs.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

void tent(Pen &p) { // of a circus
    p.shape({{-56, -52}, {56, -52}, {52, 0}, {-52, 0}}, ink("cream"));
    // The stripes step by 28 at the top and 26 at the foot because the wall narrows from 56 to 52
    // on either side. The last one runs from 34 to 48 above and from 30 to 43 below.
    for (int i = 0; i < 4; ++i)
        p.shape({{-50.0 + i * 28, -52}, {-36.0 + i * 28, -52}, {-35.0 + i * 26, 0}, {-48.0 + i * 26, 0}},
                p.main);
    p.shape({{-12, 0}, {0, -40}, {12, 0}}, ink("ink"));
    p.path("M-66,-48 C-40,-62 -12,-84 0,-108 C12,-84 40,-62 66,-48 Z", ink("cream"));
    // The roof is 132 wide and falls into six strips of 22; these three are coloured and the cream
    // ground shows between them. The path is put together as text: for the first strip it bends
    // through -23.1 to -66, crosses to -44 and returns to the peak through -13.2.
    for (const auto &strip : {std::pair{-66.0, -44.0}, {-22.0, 0.0}, {22.0, 44.0}})
        p.path("M0,-108 Q" + std::to_string(strip.first * 0.35) + ",-72 " + std::to_string(strip.first) +
                   ",-48 L" + std::to_string(strip.second) + ",-48 Q" + std::to_string(strip.second * 0.3) +
                   ",-74 0,-108 Z",
               p.main);
    // Nine scallops from x -60 to 60 hide the seam between roof and wall at y -48, so they come
    // after both. Even ones are yellow, which puts yellow at both ends.
    for (int i = 0; i < 9; ++i)
        p.oval({-60.0 + i * 15, -46}, 8, 6, i % 2 ? p.main : ink("yellow"));
    p.box({-2, -126, 4, 20}, 1, ink("brown"));
    p.shape({{2, -126}, {24, -120}, {2, -113}}, ink("yellow"));
}

void fountain(Pen &p) {
    // The middle is left out because the upright jet below takes its place. The falling jets go
    // before the basin, pillar and bowl, which then stand in front of them.
    for (int i = -2; i <= 2; ++i)
        if (i != 0)
            p.mark({{0, -78}, {i * 11.0, -94}, {i * 19.0, -84}, {i * 22.0, -48}}, 3.4, ink("ice").body);
    p.mark({{0, -62}, {0, -98}}, 5, ink("ice").light);
    p.path("M-56,-24 L56,-24 C54,-6 44,0 0,0 C-44,0 -54,-6 -56,-24 Z", p.main);
    p.oval({0, -24}, 55, 9, ink("sky"));
    p.box({-7, -58, 14, 34}, 3, p.main);
    p.path("M-30,-62 L30,-62 C28,-50 14,-46 0,-46 C-14,-46 -28,-50 -30,-62 Z", p.main);
    p.oval({0, -62}, 29, 5, ink("sky"));
    // The overflow comes last: it starts at the rim of the upper bowl and falls in front of it
    // into the basin, whose water is at y -24.
    p.both([&](double side) {
        p.mark({{side * 28, -60}, {side * 34, -44}, {side * 36, -26}}, 3.4, ink("ice").light);
    });
}

void whaleslide(Pen &p) { // up the tail, down the tongue
    // Steps up the back.
    for (int i = 0; i < 7; ++i)
        p.box({96.0 - i * 7, -8.0 - i * 13, 26, 6}, 2, ink("tan"));
    // The rails come after the steps and cover their ends. They lean as the steps do, which move 7
    // to the left for 13 up; the two rails are about as far apart as a step is wide, 26.
    p.tube({{124, 0}, {82, -90}}, 5, ink("yellow"));
    p.tube({{98, 0}, {58, -88}}, 5, ink("yellow"));
    // One outline serves three times: to fill the body, to clip the belly and to trace the edge.
    // Kept in one place, the three cannot drift apart.
    const char *body = "M-62,-52 C-66,-104 -18,-128 20,-120 C56,-112 78,-88 92,-82 C100,-100 96,-122 80,-132 "
                       "C100,-142 116,-132 120,-118 C128,-132 144,-138 158,-130 C158,-106 138,-88 116,-70 "
                       "C92,-36 52,-20 8,-20 C-34,-20 -60,-30 -62,-52 Z";
    p.path(body, p.main);
    // The belly and its grooves reach beyond the body and are cut to its shape.
    p.within([&] { painter::path(p.on, body); },
             [&] {
                 p.dot({-2, -14}, 74, 26, ink("snow").body);
                 for (int i = 0; i < 9; ++i)
                     p.mark({{-56.0 + i * 13, -42}, {-50.0 + i * 13, -16}}, 2, ink("stone").body);
                 p.dot({-10, -112}, 26, 8, white.faded(0.3));
             });
    // Traced again because the belly has covered the inner half of the line. The fin, mouth and
    // tongue come after it, as they lie over the edge.
    painter::path(p.on, body);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
    // The spout is mirrored about x 4, not 0, so side is added to 4: its ends are at 32 and -24.
    p.both([&](double side) {
        p.tube({{4, -118}, {4 + side * 6, -138}, {4 + side * 22, -146}, {4 + side * 28, -132}}, 7,
               ink("sky"));
    });
    p.blob({{26, -48}, {50, -44}, {56, -16}, {34, -24}}, p.main);
    p.path("M-62,-62 C-40,-52 -30,-50 -14,-56 C-18,-34 -40,-28 -62,-40 Z", ink("brick"));
    // The tongue follows the mouth so that it comes out of it. It runs down to the left as the
    // slide and ends at y 8, a little below the foot line.
    p.path("M-18,-52 C-44,-46 -70,-30 -84,-14 C-94,-4 -112,-4 -124,-6 L-126,8 C-108,10 -90,8 -78,-2 C-62,-18 "
           "-44,-32 -18,-38 Z",
           ink("pink"));
    p.mark({{-22, -45}, {-56, -30}, {-84, -6}, {-122, 1}}, 2.4, ink("pink").shade);
    p.eye({-22, -76}, 7.5);
    p.dot({-4, -62}, 9, 5.5, hex(0xFF6F7D).faded(0.55));
    p.mark({{-32, -91}, {-25, -96}, {-17, -95}}, 3, p.main.line);
}

void ferris(Pen &p) {
    p.tube({{-34, 0}, {0, -74}}, 7, ink("snow"));
    p.tube({{34, 0}, {0, -74}}, 7, ink("snow"));
    circle(p.on, {0, -76}, 58);
    // The rim is stroked twice along the same circle, 6 wide plus and minus the line, which leaves
    // a border of p.line on either side of the colour. The path is dropped only after the second
    // stroke, which still needs it.
    stroke(p.on, p.main.line, 6 + p.line);
    stroke(p.on, p.main.body, 6 - p.line);
    cairo_new_path(p.on);
    const std::string_view cars[] = {"red", "yellow", "blue", "green", "pink", "orange", "violet", "teal"};
    // The spokes get their own loop before the cars; in one loop a later spoke could cross a
    // finished car. Both loops have to use the same angle, or the cars would hang beside their
    // spokes.
    for (int i = 0; i < 8; ++i) {
        const double a = i * M_PI / 4 + 0.2;
        p.mark({{0, -76}, {58 * std::cos(a), -76 + 58 * std::sin(a)}}, 3, p.main.shade);
    }
    for (int i = 0; i < 8; ++i) {
        // The extra 0.2 turns the wheel a little, so that no car sits exactly at the top. Only the
        // hanging point goes round and the car is drawn upright from it: the first is at about
        // (56.8, -64.5), its box starting 2 lower.
        const double a = i * M_PI / 4 + 0.2, x = 58 * std::cos(a), y = -76 + 58 * std::sin(a);
        p.box({x - 9, y + 2, 18, 12}, 4, ink(cars[i]));
        p.shape({{x - 11, y + 1}, {x, y - 9}, {x + 11, y + 1}}, ink("snow"));
    }
    p.oval({0, -76}, 10, 10, ink("yellow"));
}

void carousel(Pen &p) {
    p.box({-58, -10, 116, 10}, 4, ink("tan"));
    // The poles reach 2 into the floor at y -10, and the roof painted later covers their tops at
    // -70.
    for (const double x : {-40.0, -14.0, 14.0, 40.0})
        p.box({x - 2, -70, 4, 62}, 1, ink("gold"));
    const std::string_view colours[] = {"pink", "sky", "yellow", "mint"};
    // The same places as the poles above, so that a horse sits on its pole; change both lists
    // together.
    const double xs[] = {-40, -14, 14, 40};
    for (int i = 0; i < 4; ++i) {
        // Every second horse is 8 lower, as if they were going up and down. The lower ones still
        // end at y -14, clear of the floor.
        const double x = xs[i], y = i % 2 ? -26 : -34;
        const Tones &coat = ink(colours[i]);
        p.blob({{x - 10, y + 2},
                {x - 9, y - 8},
                {x + 4, y - 8},
                {x + 9, y - 20},
                {x + 16, y - 14},
                {x + 10, y + 2},
                {x + 8, y + 12},
                {x - 6, y + 12}},
               coat);
        p.eye({x + 10, y - 14}, 1.6);
    }
    p.path("M-66,-68 C-40,-78 -10,-94 0,-108 C10,-94 40,-78 66,-68 Z", p.main);
    p.flat({{0, -107}, {-32, -72}, {-12, -69}}, white.faded(0.9));
    p.flat({{0, -107}, {32, -72}, {12, -69}}, white.faded(0.9));
    for (int i = 0; i < 9; ++i)
        p.oval({-60.0 + i * 15, -66}, 8, 6, i % 2 ? ink("yellow") : p.main);
    p.oval({0, -110}, 5, 5, ink("gold"));
}

void whalefountain(Pen &p) {
    // The water goes first, so that the whale covers where it begins and the basin where it falls
    // in. The inner jets rise higher than the outer ones but fall closer.
    p.both([&](double side) {
        p.mark({{0, -84}, {side * 10, -112}, {side * 34, -112}, {side * 46, -70}, {side * 48, -26}}, 5,
               ink("ice").body);
        p.mark({{0, -84}, {side * 5, -118}, {side * 18, -122}, {side * 26, -80}}, 4, ink("ice").light);
    });
    p.path("M-62,-24 L62,-24 C60,-4 48,0 0,0 C-48,0 -60,-4 -62,-24 Z", ink("cream"));
    p.oval({0, -24}, 61, 10, ink("sky"));
    p.path(
        "M-36,-46 C-38,-74 -8,-86 14,-78 C26,-72 32,-62 38,-58 C40,-68 36,-76 30,-80 C40,-84 46,-80 48,-74 "
        "C52,-80 58,-80 62,-78 C60,-64 52,-56 44,-50 C34,-32 16,-26 -2,-26 C-22,-26 -36,-32 -36,-46 Z",
        p.main);
    // The whale's underside ends at y -26, within the water's oval of -34 to -14, so it seems to
    // swim in it.
    p.dot({-14, -33}, 18, 6, ink("snow").body);
    p.eye({-20, -52}, 3.6);
    p.dot({-12, -44}, 4.5, 2.8, hex(0xFF6F7D).faded(0.55));
}

void whaleboat(Pen &p) { // to pedal in
    p.path("M-50,-26 C-52,-52 -30,-56 -18,-50 L-10,-34 L28,-34 C34,-38 40,-44 38,-54 C48,-58 54,-52 55,-46 "
           "C60,-52 66,-52 70,-50 C68,-34 58,-26 50,-20 C42,-4 20,0 -8,0 C-36,0 -48,-8 -50,-26 Z",
           p.main);
    p.dot({-20, -7}, 24, 5, ink("snow").body);
    p.eye({-36, -32}, 4);
    p.dot({-28, -24}, 5, 3, hex(0xFF6F7D).faded(0.55));
    p.box({-8, -40, 34, 8}, 3, ink("yellow"));
}

void booth(Pen &p) { // for tickets
    p.shape({{-30, -72}, {30, -72}, {30, 0}, {-30, 0}}, ink("cream"));
    // The outer stripes stop at x 29, 1 inside the wall, to spare its outline. The counter comes
    // later and covers the upper ends of the stripes and the lower edge of the window.
    p.both([&](double side) {
        p.flat({{side * 29, -30}, {side * 18, -30}, {side * 18, -1}, {side * 29, -1}}, p.main.body);
    });
    p.flat({{-6, -30}, {6, -30}, {6, -1}, {-6, -1}}, p.main.body);
    p.box({-21, -64, 42, 30}, 3, ink("navy"));
    p.box({-34, -36, 68, 7}, 2, ink("tan"));
    p.path("M-42,-68 C-26,-80 -8,-96 0,-104 C8,-96 26,-80 42,-68 Z", p.main);
    p.star({0, -80}, 8, ink("yellow"));
}

void cart(Pen &p) { // for sweets
    p.mark({{-36, -30}, {-52, -42}}, 5, ink("brown").body);
    // box() takes the left edge, so half the post's width is taken off after mirroring: the posts
    // span -34 to -30 and 30 to 34. Their feet end at y -30, behind the body painted next.
    p.both([&](double side) { p.box({side * 32 - 2, -84, 4, 54}, 1, ink("gold")); });
    p.box({-38, -44, 76, 30}, 4, p.main);
    for (double x : {-24.0, 0.0, 24.0})
        p.star({x, -29}, 7, ink("yellow"));
    p.path("M-48,-78 L-38,-98 L38,-98 L48,-78 Q40,-70 32,-78 Q24,-70 16,-78 Q8,-70 0,-78 Q-8,-70 -16,-78 "
           "Q-24,-70 -32,-78 Q-40,-70 -48,-78 Z",
           ink("snow"));
    // The stripes spread with the awning, which widens from 38 to 48 on either side: the right one
    // goes from 19.6 to 31.6 at the top and from 25 to 39 below.
    for (double x : {-32.0, 0.0, 32.0})
        p.flat({{x * 0.8 - 6, -97}, {x * 0.8 + 6, -97}, {x + 7, -76}, {x - 7, -76}}, p.main.body);
    p.both([&](double side) {
        p.oval({side * 20, -10}, 11, 11, ink("brown"));
        p.oval({side * 20, -10}, 4, 4, ink("gold"));
    });
}

void seesaw(Pen &p) {
    p.shape({{-12, 0}, {0, -24}, {12, 0}}, ink("yellow"));
    // The origin moves to the tip of the stand first and the turn follows, so the plank tilts
    // about its support. With cairo's y pointing down, a negative angle lifts the right end: x 52
    // comes to about y -34, and the left end to about -14. The restore keeps the tilt from
    // whatever is drawn next.
    cairo_save(p.on);
    cairo_translate(p.on, 0, -24);
    cairo_rotate(p.on, -0.2);
    p.box({-52, -4, 104, 8}, 3, p.main);
    p.both([&](double side) { p.tube({{side * 36, -4}, {side * 36, -15}}, 4, ink("slate")); });
    cairo_restore(p.on);
}

void swing(Pen &p) {
    p.both([&](double side) {
        p.tube({{side * 34, -88}, {side * 48, 0}}, 6, p.main);
        p.tube({{side * 34, -88}, {side * 24, 0}}, 6, p.main);
    });
    p.tube({{-36, -88}, {36, -88}}, 7, p.main);
    // The ropes lean to the right, from -13 to -12 and from 13 to 18, to meet a seat whose middle
    // is at x 3. The seat then covers their lower ends.
    p.both([&](double side) { p.mark({{side * 13, -86}, {side * 15 + 3, -26}}, 2, ink("slate").shade); });
    p.box({-15, -28, 36, 6}, 2, ink("tan"));
}

void slide(Pen &p) {
    p.both([&](double side) { p.tube({{34 + side * 7, -70}, {40 + side * 9, 0}}, 4, ink("slate")); });
    // The rungs widen with the ladder: the first goes from x 30 to 45, the fourth from 33 to 51.
    // The chute is painted later and lies over the ladder's top.
    for (int i = 1; i < 5; ++i)
        p.mark({{29.0 + i, -66.0 + i * 13}, {43.0 + i * 2, -66.0 + i * 13}}, 3, ink("slate").body);
    p.path("M24,-72 C0,-66 -12,-24 -48,-14 L-48,0 C-6,-6 8,-54 42,-62 L42,-72 Z", p.main);
    p.mark({{28, -67}, {4, -50}, {-16, -20}, {-46, -7}}, 4, p.main.light);
    p.tube({{26, -70}, {26, -88}, {42, -88}, {42, -70}}, 4, ink("yellow"));
}

void bus(Pen &p) {
    p.blob({{-54, -14}, {-56, -50}, {-42, -62}, {38, -62}, {50, -50}, {58, -32}, {56, -12}, {0, -10}},
           p.main);
    // Three equal windows with gaps of 5. The front one stands apart, with a gap of 6 and rounder
    // corners.
    for (int i = 0; i < 3; ++i)
        p.box({-46.0 + i * 24, -52, 19, 18}, 4, ink("ice"));
    p.box({27, -52, 19, 18}, 5, ink("ice"));
    p.mark({{-52, -26}, {54, -26}}, 4, white);
    for (double x : {-30.0, 30.0}) {
        p.oval({x, -11}, 12, 12, ink("ink"));
        p.oval({x, -11}, 5, 5, ink("stone"));
    }
    p.dot({54, -22}, 3, 3.5, ink("yellow").light);
}

void circusship(Pen &p) {
    // Painted from the mast forwards, with the hull near the end: its upper edge at y -38 covers
    // the feet of the two gold posts, which reach down to -34, and meets the foot of the mast.
    p.box({-3, -118, 6, 80}, 1, ink("brown"));
    p.path("M-64,-56 C-40,-66 -12,-84 0,-104 C12,-84 40,-66 64,-56 Z", ink("cream"));
    p.path("M0,-104 C-6,-82 -14,-66 -20,-56 L20,-56 C14,-66 6,-82 0,-104 Z", p.main);
    p.both([&](double side) { p.shape({{side * 64, -56}, {side * 42, -56}, {side * 2, -100}}, p.main); });
    for (int i = 0; i < 9; ++i)
        p.oval({-58.0 + i * 14.5, -54}, 8, 6, i % 2 ? p.main : ink("gold"));
    p.both([&](double side) { p.box({side * 52 - 2, -50, 4, 16}, 1, ink("gold")); });
    p.shape({{3, -118}, {26, -111}, {3, -104}}, ink("gold"));
    p.path("M-78,-38 L78,-38 C74,-14 58,0 44,0 L-44,0 C-58,0 -74,-14 -78,-38 Z", p.main);
    for (int i = 0; i < 6; ++i)
        p.star({-50.0 + i * 20, -20}, 7, ink("gold"));
}

void divetower(Pen &p) {
    // The legs stand at x 34 and 54, so the shadow is centred between them at 44.
    p.dot({44, 0}, 18, 5, hex(0x2A1440).faded(0.3)); // its foot is not under its middle
    p.tube({{26, -120}, {34, 0}}, 6, p.main);
    p.tube({{48, -120}, {54, 0}}, 6, p.main);
    // The rungs shift to the right as they go down, to stay between the leaning legs: the eighth
    // goes from 33.6 to 52.8 at y -14. The boards come later and lie over the ladder.
    for (int i = 1; i < 9; ++i)
        p.mark({{28.0 + i * 0.7, -118.0 + i * 13}, {48.0 + i * 0.6, -118.0 + i * 13}}, 3, ink("slate").body);
    for (double y : {-120.0, -66.0})
        p.box({-46, y, 100, 7}, 3, ink("snow"));
    p.tube({{30, -120}, {30, -138}, {52, -138}, {52, -120}}, 4, p.main);
}

// The play list has a balloon() of its own; the unnamed namespaces keep the two functions apart.
// The ropes go first, their upper ends hidden by the bag and their lower ends by the basket.
void balloon(Pen &p) { // one that carries
    p.mark({{-16, -48}, {-9, -20}}, 2, ink("brown").shade);
    p.mark({{16, -48}, {9, -20}}, 2, ink("brown").shade);
    const char *bag = "M0,-130 C34,-130 46,-104 42,-82 C38,-64 22,-52 14,-42 L-14,-42 C-22,-52 -38,-64 "
                      "-42,-82 C-46,-104 -34,-130 0,-130 Z";
    p.path(bag, p.main);
    // The cream panel starts at y -132 and ends at -40, 2 beyond the bag at both ends, so the clip
    // gives it the bag's own edge. The outline is traced again afterwards for the same reason as
    // on the whale.
    p.within([&] { painter::path(p.on, bag); },
             [&] {
                 p.flat({{-9, -132}, {9, -132}, {17, -88}, {8, -40}, {-8, -40}, {-17, -88}},
                        ink("cream").body);
                 p.both([&](double side) {
                     p.mark({{side * 16, -130}, {side * 38, -92}, {side * 17, -40}}, 6, ink("yellow").body);
                 });
             });
    painter::path(p.on, bag);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
    p.box({-13, -22, 26, 22}, 4, ink("tan"));
    p.mark({{-12, -12}, {12, -12}}, 2, ink("tan").shade);
}

// The names share one index with the other lists. That is why balloon() is entered as airballoon:
// rides come before play in allProps(), so the name balloon here would hide the toy one from
// findProp().
const Prop all[] = {
    {"tent", 134, 128, "red blue green violet", tent},
    {"fountain", 114, 104, "stone cream", fountain},
    {"whaleslide", 292, 156, "blue teal", whaleslide},
    {"ferris", 142, 146, "red blue violet", ferris},
    {"carousel", 134, 116, "red violet teal", carousel},
    {"whalefountain", 128, 126, "blue teal violet", whalefountain},
    {"whaleboat", 124, 60, "blue teal violet pink", whaleboat},
    {"booth", 88, 106, "red blue green violet", booth},
    {"cart", 104, 100, "red pink blue teal", cart},
    {"seesaw", 112, 52, "red blue green", seesaw},
    {"swing", 102, 94, "red blue green violet", swing},
    {"slide", 110, 92, "red blue yellow green", slide},
    {"bus", 118, 64, "yellow red blue green", bus},
    {"circusship", 160, 122, "green moss teal", circusship},
    {"divetower", 106, 142, "red blue yellow", divetower, 1},
    {"airballoon", 90, 132, "red blue violet orange", balloon, 30},
};

} // namespace

const std::span<const Prop> rides = all;

} // namespace painter::book
