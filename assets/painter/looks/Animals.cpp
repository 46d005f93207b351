// Those who live on the sea: the captain gull, the crab, the whale, the octopus, the water horse.

#include "painter/looks/Faces.h"

#include <cmath>

namespace painter {

namespace {

// gull [joy|sad|sleep] [wave|cheer|hold=THING|lift=THING] [bag]: the captain, 阿鷗
const Look gull("gull", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // An option that wasn't given comes back as an empty string, and the tests for empty() below
    // decide on that alone whether something is held or lifted.
    const std::string mood = moodOf(words), hold = words.value("hold"), lift = words.value("lift");
    // Lifting counts as cheering, so `lift=` by itself already turns up both wings under the load.
    const bool wave = words.flag("wave"), cheer = words.flag("cheer") || !lift.empty(),
               bag = words.flag("bag");
    // A lifted thing needs 38 units more above the head: 112 + 38 = 150. The shift by 38 below
    // goes with it, so both numbers and the box at the end, which starts at y = -38, must change
    // together.
    const Space space(on, box, 120, lift.empty() ? 112 : 150);
    if (!lift.empty())
        cairo_translate(on, 0, 38);
    const Finish finish = skinOf(space);
    const Tones feathers{white, hex(0xF7FAFC), hex(0xC3D3E2), hex(0x3B4A63)};
    // The grey of the wings borrows the outline of the white feathers, so wings and body share one
    // contour colour.
    const Tones grey{hex(0xDFE8F0), hex(0xB4C4D4), hex(0x8296AC), feathers.line};
    const Tones orange{hex(0xFFD873), hex(0xFF9D2B), hex(0xE0661A), hex(0x7A2E0B)};

    // Feet come first, since the body drawn later reaches down to y = 101 and hides the tops of
    // the legs, which start at 96.
    for (double x : {44.0, 66.0}) {
        cairo_save(on);
        cairo_translate(on, x + 3, 98);
        path(on, "M-3 -2 L-3 4 L-10 10 L10 10 L3 4 L3 -2 Z");
        solid(on, orange, finish);
        cairo_restore(on);
    }
    // Wings hang from the shoulders; a raised one turns up.
    const auto wing = [&](int side, double degrees) {
        cairo_save(on);
        // The origin moves to the shoulder, x = 28 or 92, before the flip, so one outline serves
        // both sides and a positive angle lifts either wing outward. At 140 degrees the point (6,
        // 34) near the tip goes to about (17, -30), which on the right is (109, 32) on the page.
        cairo_translate(on, 60 + side * 32, 62);
        cairo_scale(on, side, 1);
        cairo_rotate(on, -degrees * M_PI / 180);
        path(on, "M-9 -4 C2 -10 12 -4 15 8 C19 20 17 32 9 38 C6 36 6 34 6 34 C4 38 -1 37 -2 33 C-10 26 -14 8 "
                 "-9 -4 Z");
        solid(on, grey, finish);
        path(on, "M6 34 C8 28 8 22 6 17 M-2 33 C0 27 0 22 -1 18");
        stroke(on, grey.line.faded(0.6), 1.8);
        cairo_restore(on);
    };
    // A held thing changes the order of painting: the wings then wait until the end to lie over
    // it. It also settles their pose, so with `hold` neither wave nor cheer nor lift moves them.
    const bool inFront = !hold.empty();
    if (!inFront) {
        wing(-1, cheer ? 140 : 8);
        wing(1, cheer || wave ? 140 : 8);
    }
    path(on, "M60 16 C80 16 90 30 91 48 C100 66 96 101 60 101 C24 101 20 66 29 48 C30 30 40 16 60 16 Z");
    solid(on, feathers, finish);
    // A crescent between two curves that share their ends, laid along the lower edge of the body
    // as its shade.
    path(on, "M31 74 C36 92 50 98 60 98 C70 98 84 92 89 74 C88 90 78 99.5 60 99.5 C42 99.5 32 90 31 74 Z");
    fill(on, feathers.shade.faded(0.8));
    if (bag) {
        // The same path is stroked twice, 5.5 wide and then 3.4, which leaves an outline of about
        // 1 unit on either side of the strap. The bag comes after it and covers its lower end.
        path(on, "M32 66 L86 88");
        stroke(on, tones("wood").line, 5.5);
        stroke(on, tones("wood").body, 3.4);
        roundBox(on, {70, 74, 28, 20}, 4);
        solid(on, tones("wood"), finish);
        // The same box again at 9 of its 20 units of height makes the flap.
        roundBox(on, {70, 74, 28, 9}, 3);
        solid(on, tones("wood"), finish);
    }
    eye(on, {46, 49}, 10, mood, -1);
    eye(on, {74, 49}, 10, mood, 1);
    for (double x : {35.0, 75.0}) {
        ellipse(on, {x, 56, 10, 6});
        fill(on, hex(0xFF9FA8).faded(0.65));
    }
    // Only "sad" gets a beak of its own, closed and with a tear. The other moods share the open
    // one and differ by what eye() makes of them.
    if (mood == "sad") {
        path(on, "M51 62 Q60 52 69 62 Q66 66 60 65 Q54 66 51 62 Z");
        solid(on, orange, finish);
        tear(on, {80, 62}, 4);
    } else {
        path(on, "M52 62 Q60 77 68 62 Z");
        fill(on, hex(0x9B2335));
        stroke(on, orange.line, finish.line);
        // The upper beak goes over the mouth and hides its straight upper edge.
        path(on, "M48 59 Q60 49 72 59 Q66 66 60 65 Q54 66 48 59 Z");
        solid(on, orange, finish);
    }
    // The cap.
    const Tones &blue = tones("sea");
    // Crown, golden band, peak and badge overlap, each painted over the one before, so their order
    // matters.
    path(on, "M30 27 C22 14 38 4 58 4 C80 3 98 12 90 27 C78 20 42 20 30 27 Z");
    solid(on, blue, finish);
    path(on, "M31 31 C40 22 80 22 89 31 L88 25 C78 17 42 17 32 25 Z");
    fill(on, hex(0xFFE27A), hex(0xF0A020));
    stroke(on, blue.line, finish.line * 0.8);
    path(on, "M33 31 C44 24 76 24 87 31 C84 40 74 36 60 36 C46 36 36 40 33 31 Z");
    solid(on, tones("night"), finish);
    circle(on, {60, 15}, 6.4);
    solid(on, tones("sun"), {.line = finish.line * 0.8, .rim = 0, .gloss = 0.3, .shadow = 0});
    path(on, "M60 11.4 L60 18.6 M57.4 13.4 L62.6 13.4 M56.6 16 C57 18.6 63 18.6 63.4 16");
    stroke(on, tones("sun").line, 1.2);

    if (inFront) {
        // The wings turn 38 degrees inward here. The point (6, 34) of the left one lands at about
        // (44, 92.5), within the thing's box of x 40 to 80 and y 66 to 100, so the gull seems to
        // grasp it.
        thing(on, hold, {40, 66, 40, 34});
        wing(-1, -38);
        wing(1, -38);
    }
    if (!lift.empty())
        thing(on, lift, {30, -38, 60, 44});
});

// crab [joy|sad] [up] [hold=THING|lift=THING] [hat]
const Look crab("crab", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words), hold = words.value("hold"), lift = words.value("lift");
    // Claws go up for anything carried, whether it is held in front or lifted overhead.
    const bool up = words.flag("up") || !lift.empty() || !hold.empty(), hat = words.flag("hat");
    const Space space(on, box, 146, lift.empty() ? 100 : 146);
    // The crab is drawn around x = 65, and 65 + 8 = 73 is half of the 146 units of width. With a
    // load the shift down is 46, which leaves 2 units above the load's box that starts at y = -44.
    cairo_translate(on, 8, lift.empty() ? 0 : 46);
    const Finish finish = skinOf(space, 0.25);
    const Tones red{hex(0xFFB08A), hex(0xF9573B), hex(0xC42A22), hex(0x5C1014)};
    for (int side : {-1, 1}) {
        cairo_save(on);
        // Moving to the middle before the flip makes x count outward from the crab's axis, so
        // legs, arm and claw are written once and mirrored.
        cairo_translate(on, 65, 0);
        cairo_scale(on, side, 1);
        for (double y : {72.0, 79.0, 86.0}) {
            cairo_new_path(on);
            cairo_move_to(on, 26, y - 6);
            // Lower legs end nearer to the body: for y = 72, 79 and 86 the foot lies 44, 40.5 and
            // 37 units from the axis. Their roots at 26 are under the shell, which reaches out to
            // 37 and is painted later.
            cairo_curve_to(on, 40, y - 8, 46, y - 2, 44 - (y - 72) * 0.5, y + 8);
            stroke(on, red.line, 6 + 2 * finish.line);
            stroke(on, red.body, red.shade, 6);
        }
        // An arm and its claw.
        path(on, up ? "M30 64 C44 62 48 50 44 40" : "M30 64 C44 66 50 62 50 54");
        stroke(on, red.line, 8 + 2 * finish.line);
        stroke(on, red.body, red.shade, 8);
        // The claw's origin lies 10 units above the end of a raised arm, or 8 above a lowered one.
        // Its base at y = 14 therefore overlaps the arm; whoever moves the arm's end must move
        // this too.
        cairo_translate(on, up ? 44 : 50, up ? 30 : 46);
        cairo_rotate(on, up ? -0.35 : 0.15);
        path(on, "M-4 14 C-18 8 -18 -12 -6 -20 C-4 -14 -2 -8 1 -5 C4 -10 9 -16 12 -17 C20 -8 18 8 6 14 Z");
        solid(on, red, finish);
        shine(on, {-8, -4}, 4, 10, 0.2, 0.7);
        cairo_restore(on);
    }
    // The eye stalks start at y = 52, below the shell's upper edge, so the shell that follows
    // covers their roots.
    for (double x : {52.0, 78.0}) {
        cairo_new_path(on);
        cairo_move_to(on, x, 52);
        cairo_line_to(on, x, 36);
        stroke(on, red.line, 6 + 2 * finish.line);
        stroke(on, red.body, 6);
    }
    path(on, "M65 42 C90 42 104 56 102 70 C100 88 84 95 65 95 C46 95 30 88 28 70 C26 56 40 42 65 42 Z");
    solid(on, red, finish);
    for (const Box &spot : {Box{44, 49, 9, 5}, Box{56, 46, 6, 4}, Box{80, 49, 7, 4}}) {
        ellipse(on, spot);
        fill(on, hex(0xFFD9B8).faded(0.9));
    }
    for (double x : {52.0, 78.0}) {
        circle(on, {x, 30}, 9.5);
        fill(on, white);
        stroke(on, red.line, finish.line);
        eye(on, {x, 30.5}, 9, mood, x < 65 ? -1 : 1);
    }
    for (double x : {38.0, 82.0}) {
        ellipse(on, {x, 70, 11, 7});
        fill(on, hex(0xFFB4A0).faded(0.75));
    }
    // The sad mouth is an open line, and cairo would close it for a fill, so only the other one is
    // filled. Both get their contour from the same stroke afterwards.
    path(on, mood == "sad" ? "M57 82 Q65 73 73 82" : "M54 71 Q65 87 76 71 Z");
    if (mood != "sad")
        fill(on, hex(0x8E1526));
    stroke(on, red.line, finish.line);
    if (hat) {
        // The brim, the crown and its band come after the eyes, because the brim sits across the
        // tops of the eyeballs.
        path(on, "M34 24 C50 14 80 14 96 24 C90 31 40 31 34 24 Z");
        solid(on, {hex(0xFFF0B0), hex(0xF5CE6B), hex(0xC98F34), hex(0x6B4310)}, finish);
        path(on, "M48 21 C46 2 84 2 82 21 C74 25 56 25 48 21 Z");
        solid(on, {hex(0xFFF0B0), hex(0xF5CE6B), hex(0xC98F34), hex(0x6B4310)}, finish);
        path(on, "M47.6 18 C56 22 74 22 82.4 18");
        stroke(on, tones("coral").body, 4);
    }
    // This box takes in the place of the mouth, so what is held goes over the finished face.
    // Unlike the gull's wings, the claws stay behind it.
    if (!hold.empty())
        thing(on, hold, {43, 54, 44, 40});
    if (!lift.empty())
        thing(on, lift, {32, -44, 66, 56});
});

// whale [joy|hurt|sad] [down] [spout] [open] [COLOUR]: looks to the left; open: its mouth
const Look whale("whale", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words);
    const bool down = words.flag("down"), spout = words.flag("spout"), open = words.flag("open");
    const Tones blue = words.colour("sea");
    const Space space(on, box, 142, 108);
    cairo_translate(on, -3, 0);
    const Finish finish = skinOf(space, 0.25);
    // The jet has three states: full size with `spout`, 0.62 of it when the whale just swims, and
    // none when it is down without `spout`. Scaling happens about the blowhole at (46, 34), so the
    // foot stays put and the back painted next hides it.
    if (spout || !down) {
        const double high = spout ? 1 : 0.62;
        cairo_save(on);
        cairo_translate(on, 46, 34);
        cairo_scale(on, high, high);
        path(on,
             "M-3 4 C-3 -8 -4 -14 -12 -18 C-20 -20 -24 -14 -22 -8 C-30 -12 -28 -28 -14 -29 C-6 -29 -2 -24 0 "
             "-18 C2 -24 6 -29 14 -29 C28 -28 30 -12 22 -8 C24 -14 20 -20 12 -18 C4 -14 3 -8 3 4 Z");
        solid(on, {white, hex(0xA9E7FB), hex(0x58BCEB), tones("sea").line}, finish);
        cairo_restore(on);
    }
    path(on, down ? "M8 66 C6 42 28 28 54 30 C78 32 92 48 104 58 C110 62 116 62 120 60 C118 50 122 42 130 38 "
                    "C136 46 136 56"
                    " 132 62 C138 66 142 74 140 84 C130 84 122 78 119 72 C114 84 100 94 84 98 C74 101 64 101 "
                    "54 101 C28 101 10 90 8 66 Z"
                  : "M8 66 C6 42 28 28 54 30 C76 32 88 46 98 46 C106 46 112 40 112 32 C104 28 98 20 98 10 "
                    "C110 8 118 14 120 22"
                    " C124 14 132 8 141 11 C140 22 134 30 126 34 C126 54 118 74 104 86 C92 96 74 101 54 101 "
                    "C28 101 10 90 8 66 Z");
    // The outline must still be the current path after this, since the clip below takes it to keep
    // the belly within the body.
    solid(on, blue, finish);
    {
        // The braces end the clip along with the belly; the flipper further down reaches past the
        // body's edge and would be cut off otherwise.
        const Clip inside(on);
        path(on, "M4 74 C24 86 50 88 74 80 C86 77 94 82 104 88 L90 110 L10 110 Z");
        fill(on, hex(0xF4FCFF), hex(0xC5E6F5));
        for (double x : {22.0, 34.0, 46.0, 58.0, 70.0}) {
            cairo_new_path(on);
            cairo_move_to(on, x, 86);
            cairo_curve_to(on, x + 2, 92, x + 4, 98, x + 8, 102);
            stroke(on, blue.shade.faded(0.45), 2);
        }
    }
    if (open) {
        path(on, "M6 64 C22 74 44 76 60 72 C62 88 48 99 32 98 C14 96 5 82 6 64 Z");
        fill(on, hex(0x7A1530), hex(0xB3263F));
        {
            const Clip inside(on);
            ellipse(on, {14, 82, 36, 26});
            fill(on, hex(0xFF9FB0), hex(0xE8607C));
        }
        // The tongue has replaced the current path, so the mouth is laid out anew for the contour
        // stroke that both branches share.
        path(on, "M6 64 C22 74 44 76 60 72 C62 88 48 99 32 98 C14 96 5 82 6 64 Z");
    } else {
        path(on, "M8.5 72 C26 84 48 84 62 76");
    }
    stroke(on, blue.line, finish.line);
    path(on, "M62 76 C66 72 66 68 64 66");
    stroke(on, blue.line, finish.line);
    // Painted after belly and mouth, the flipper lies in front of the body and hangs out a little
    // below it.
    path(on, "M68 82 C76 84 84 92 82 102 C72 104 62 96 60 86 Z");
    solid(on, blue, finish);
    eye(on, {40, 62}, 10, mood, 1);
    ellipse(on, {46, 68, 11, 6});
    fill(on, hex(0xFF9FB0).faded(0.6));
    shine(on, {34, 41}, 18, 7, -0.35, 0.75);
    if (mood == "hurt")
        for (const Point &at : {Point{18, 30}, Point{64, 20}, Point{88, 32}}) {
            // Stroke first, fill second: the fill covers the inner half of the 3 wide line and
            // leaves 1.5 around the star. Neither clears the path, hence the reset at the end of
            // each round.
            star(on, at, 8, 5, 0.5, 15);
            stroke(on, tones("sun").line, 3);
            fill(on, hex(0xFFEE80), hex(0xFFB52A));
            cairo_new_path(on);
        }
});

// octopus [sad|joy] [cook] [COLOUR]
const Look octopus("octopus", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words);
    const bool cook = words.flag("cook");
    const Tones &skin = words.colour("berry");
    const Space space(on, box, 136, cook ? 128 : 114);
    // The cook's hat has curve points up to y = -16, and the shift of 17 brings them back inside.
    // Sideways, 62 + 6 = 68 centres the head in the 136 units.
    cairo_translate(on, 6, cook ? 17 : 2);
    const Finish finish = skinOf(space, 0.2);
    // Three pairs of arms, mirrored about x = 62: the x values of each pair add up to 124, as in
    // 40 and 84. An arm changed on one side needs its partner changed as well.
    for (const char *arm :
         {"M40 66 C24 70 14 64 8 74 C4 84 14 90 18 84", "M84 66 C100 70 110 64 116 74 C120 84 110 90 106 84",
          "M44 72 C34 84 22 84 20 96 C20 104 30 106 33 100",
          "M80 72 C90 84 102 84 104 96 C104 104 94 106 91 100",
          "M52 74 C48 88 42 92 44 101 C47 107 54 105 54 99",
          "M72 74 C76 88 82 92 80 101 C77 107 70 105 70 99"}) {
        path(on, arm);
        // Outline, flesh and highlight are finished for one arm before the next begins, so the
        // inner arms, which come last, cross the outer ones with a clear edge. The head then
        // covers where they all start.
        stroke(on, skin.line, 13 + 2 * finish.line);
        stroke(on, skin.body, skin.shade, 13);
        stroke(on, skin.light.faded(0.5), 3);
    }
    path(on, "M62 8 C88 8 98 28 94 46 C92 58 90 70 84 78 C70 86 54 86 40 78 C34 70 32 58 30 46 C26 28 36 8 "
             "62 8 Z");
    solid(on, skin, finish);
    eye(on, {47, 54}, 12, mood, -1);
    eye(on, {77, 54}, 12, mood, 1);
    for (double x : {34.0, 79.0}) {
        ellipse(on, {x, 62, 11, 7});
        fill(on, hex(0xFF9FC0).faded(0.7));
    }
    path(on, mood == "sad" ? "M56 72 Q62 65 68 72" : "M54 64 Q62 76 70 64 Z");
    if (mood != "sad")
        fill(on, hex(0x7A1840));
    stroke(on, skin.line, finish.line);
    shine(on, {45, 24}, 16, 9, -0.5);
    if (cook) {
        // The hat's lower edge at y = 26 is well below the top of the head at 8, so the hat sits
        // on the head and has to come after it.
        path(on, "M40 16 C26 12 28 -8 44 -6 C48 -16 76 -16 80 -6 C96 -8 98 12 84 16 L82 26 L42 26 Z");
        solid(on, {white, hex(0xF6F9FB), hex(0xC9D6E2), hex(0x4A5A70)}, finish);
        path(on, "M42 18 C54 22 70 22 82 18 M54 14 L53 6 M70 14 L71 6");
        stroke(on, hex(0x9FB2C6), 2);
    }
});

// kelpi [joy|sad] [rearing]: the blue water horse; its mane and tail are waves
const Look kelpi("kelpi", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words);
    const bool rearing = words.flag("rearing");
    const Space space(on, box, 132, 142);
    cairo_translate(on, 1, 7);
    const Finish finish = skinOf(space, 0.2);
    const Tones coat{hex(0xD8F6FF), hex(0x7CC9F2), hex(0x3F8ED0), hex(0x143A72)};
    const Tones water{hex(0xE9FDFF), hex(0x43C3F2), hex(0x1679C6), hex(0x0E3D78)};
    // The mane falls behind the neck in curls.
    path(on,
         "M54 18 C36 16 24 28 26 42 C14 46 10 60 18 70 C8 80 12 98 26 102 C28 112 46 116 54 108 L70 60 Z");
    // The mane is the first layer; neck and head go over its right side, and only the curls behind
    // them remain to be seen.
    solid(on, water, finish);
    path(on, "M50 26 C36 28 34 40 40 46 M34 50 C24 56 26 68 34 72 M30 78 C22 86 28 96 38 96");
    stroke(on, white.faded(0.85), 4);
    // Forelegs exist only in this pose. Otherwise the chest simply rises from the waves, which
    // come last.
    if (rearing) {
        for (const char *leg : {"M72 106 C88 110 100 106 106 99", "M76 94 C92 94 104 88 110 81"}) {
            path(on, leg);
            stroke(on, coat.line, 13 + 2 * finish.line);
            stroke(on, coat.light, coat.body, 13);
        }
        for (const Point &foot : {Point{108, 97}, Point{112, 79}}) {
            cairo_save(on);
            // Each hoof sits 2 units beyond its leg's end, (106, 99) to (108, 97), and is turned
            // by -0.8 radians to follow the leg's last stretch. A leg that is moved needs its
            // point in this list moved too.
            cairo_translate(on, foot.x, foot.y);
            cairo_rotate(on, -0.8);
            roundBox(on, {-1, -9, 12, 18}, 3);
            solid(on, water, {.line = finish.line, .rim = 0, .gloss = 0.3, .shadow = 0});
            cairo_restore(on);
        }
    }
    // Neck and chest rise out of the sea.
    path(on, "M48 44 C40 66 34 88 38 118 L88 118 C92 100 86 82 82 70 Z");
    // The neck ends in a flat cut at y = 118, which the waves painted at the end cover.
    solid(on, coat, finish);
    // Head, seen a little from the side.
    path(on, "M58 14 C52 4 54 -2 60 2 C66 6 68 10 70 16 Z");
    // This ear precedes the head and so lies behind it; the other one follows the head and lies in
    // front.
    solid(on, coat, finish);
    path(on, "M48 42 C46 22 62 10 78 14 C92 16 98 28 102 40 C110 46 116 56 112 66 C106 76 92 74 84 68 C72 72 "
             "50 66 48 42 Z");
    solid(on, coat, finish);
    path(on, "M98 46 C112 46 118 58 112 66 C106 75 94 73 88 68 C88 58 92 50 98 46 Z");
    // The muzzle is filled without a contour, so that it blends into the head instead of looking
    // like a separate piece.
    fill(on, hex(0xF4FDFF), hex(0xBFE6F8));
    path(on, "M76 16 C72 6 76 0 82 4 C86 8 88 12 86 18 Z");
    solid(on, coat, finish);
    ellipse(on, {104, 55, 4, 5});
    fill(on, coat.line);
    path(on, mood == "sad" ? "M94 69 C98 65 103 65 106 68" : "M92 65 C97 71 104 71 108 66");
    stroke(on, coat.line, finish.line);
    eye(on, {80, 42}, 13, mood, 1);
    ellipse(on, {70, 52, 12, 7});
    fill(on, hex(0xFF9FC8).faded(0.6));
    // A forelock, and the star that it wears.
    path(on, "M60 12 C72 4 88 10 88 22 C80 20 76 24 76 30 C68 28 58 24 60 12 Z");
    solid(on, water, finish);
    thing(on, "star", {62, 23, 15, 15});
    // Waves at its feet.
    path(on, "M4 132 C2 116 16 108 26 114 C30 104 46 104 52 112 C60 102 76 104 80 112 C90 104 104 108 106 "
             "116 C118 112 128 120 126 132 Z");
    // The front waves must stay the last large shape, for they hide the cut of the chest and the
    // roots of raised legs.
    solid(on, water, finish);
    path(on, "M16 122 C22 116 28 118 32 124 M52 120 C60 112 68 114 72 122 M92 122 C98 116 106 118 110 126");
    stroke(on, white.faded(0.9), 3.5);
    sparkle(on, {20, 24}, 9, hex(0xE9FBFF));
    sparkle(on, {112, 18}, 7, hex(0xE9FBFF));
});

// serpent [MOOD]: what charts draw where nobody has been yet
const Look serpent("serpent", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words);
    const Space space(on, box, 150, 104);
    const Finish finish = skinOf(space);
    const Tones skin = tones("lagoon"), fin = tones("coral");
    // Its tail and two arches of its back, the nearer the higher; each has its fins.
    path(on, "M6 92 C2 78 4 70 12 62 C8 56 6 50 8 46 C14 48 18 52 19 57 C24 54 28 54 32 57 C30 62 26 66 20 "
             "67 C15 74 "
             "15 82 18 92 Z");
    solid(on, skin, finish);
    path(on, "M38 68 L42 54 L49 63 L55 54 L58 68 Z M70 56 L73 40 L81 48 L88 38 L93 56 Z");
    // Fins go before the arches that cover their feet. An arch from y = 92 with control points at
    // 54 peaks at 92 - 0.75 * 38 = 63.5, just above the first fin's base at 68.
    solid(on, fin, finish);
    for (const char *arch : {"M30 92 C30 54 66 54 66 92 L54 92 C54 72 42 72 42 92 Z",
                             "M60 92 C60 38 104 38 104 92 L90 92 C90 62 74 62 74 92 Z"}) {
        // Each arch is a band between an outer and an inner curve, so the ground shows through
        // beneath it.
        path(on, arch);
        solid(on, skin, finish);
    }
    path(on, "M104 58 L94 50 L103 46 L96 36 L108 36 Z");
    solid(on, fin, finish);
    path(on, "M106 92 C110 70 100 60 102 40 C103 22 118 14 130 20 C144 22 148 36 142 44 C136 50 126 49 122 "
             "46 C120 60 "
             "130 72 126 92 Z");
    solid(on, skin, finish);
    eye(on, {122, 30}, 9, mood, 1);
    path(on, "M130 41 C135 43 139 41 141 37");
    stroke(on, skin.line, finish.line);
    path(on, "M108 20 L106 9 L115 16 Z");
    solid(on, fin, finish);
    // Where it dives, the water is white.
    path(on, "M0 93 C8 87 16 87 26 93 C36 87 60 87 68 93 C78 87 92 87 104 93 C112 87 124 87 136 93");
    // All parts of the body end flat at y = 92. This foam line runs across those cuts and hides
    // them; the wider stroke beneath leaves a rim of 1 unit on either side of the white.
    stroke(on, tones("sea").line.faded(0.5), 5.5);
    stroke(on, white, 3.5);
});

} // namespace

} // namespace painter
