// The helpers of the game and what is won beside money. Each is drawn in a space of 100 by 100.

#include "painter/looks/Faces.h"

#include <cmath>

namespace painter {

namespace {

// Gives the items a common finish. Line, rim and shadow are turned into units of the item's own
// space, so they don't depend on the size it is designed in. Gloss is the one part a caller sets;
// 0 suits shapes whose inside is painted over afterwards.
Finish finishOf(const Space &space, double gloss = 0.35) {
    return {.line = space.line(), .rim = space.points(1), .gloss = gloss, .shadow = space.points(1.1)};
}

// magnifier: points out a difference
const Look magnifier("magnifier", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 100, 100);
    cairo_translate(on, 42, 41);
    // With the origin in the lens and a turn of 45 degrees, the handle can be drawn straight down
    // and still comes out at the lower right: its end at y 72 lands near (93, 92).
    cairo_rotate(on, -M_PI / 4);
    roundBox(on, {-8, 38, 16, 34}, 7);
    solid(on, tones("coral"), finishOf(space));
    roundBox(on, {-6, 30, 12, 12}, 2);
    solid(on, gold, finishOf(space));
    circle(on, {0, 0}, 34);
    solid(on, gold, finishOf(space));
    circle(on, {0, 0}, 25.5);
    fillRound(on, hex(0xF2FDFF), hex(0x6FCBF0), {0.45, 0.4});
    stroke(on, gold.line, space.line());
    // The turn is undone, so the angles of the glint count from the picture's own axes and it sits
    // at the upper left.
    cairo_rotate(on, M_PI / 4);
    cairo_new_path(on);
    cairo_arc(on, 0, 0, 18.5, 3.3, 4.6);
    stroke(on, white, 5);
    shine(on, {12, 12}, 6, 6, 0, 0.8);
});

void clockFace(Canvas &on, Point at, double radius, Color hands, double line) {
    circle(on, at, radius);
    fill(on, white, hex(0xE9F6FF));
    stroke(on, hands, line);
    for (int i = 0; i < 4; ++i) {
        const double a = i * M_PI / 2;
        circle(on, {at.x + radius * 0.74 * std::cos(a), at.y + radius * 0.74 * std::sin(a)}, radius * 0.07);
        fill(on, hands);
    }
    cairo_new_path(on);
    cairo_move_to(on, at.x, at.y - radius * 0.6);
    cairo_line_to(on, at.x, at.y);
    cairo_line_to(on, at.x + radius * 0.42, at.y + radius * 0.24);
    stroke(on, hands, radius * 0.16);
    cairo_new_path(on);
}

// iceclock: a clock frozen in a cube of ice
const Look iceclock("iceclock", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 100, 100);
    const Tones ice{hex(0xF4FEFF), hex(0xA6E4FB), hex(0x58B4E8), hex(0x145083)};
    const Finish finish = finishOf(space, 0);
    path(on, "M50 6 L90 24 C92 25 93 26 93 29 L92 72 C92 75 91 76 88 78 L54 95 C51 96 49 96 46 95 L12 78 C9 "
             "76 8 75 8 72 L7 29 C7 26 8 25 10 24 Z");
    solid(on, ice, finish);
    // The top, left and right faces go from light to dark and meet near (50, 45). They stay inside
    // the silhouette, whose outline remains visible around them.
    polygon(on, {{50, 8}, {90, 26}, {50, 44}, {10, 26}});
    fill(on, hex(0xFFFFFF), hex(0xCFF2FF));
    polygon(on, {{9, 27}, {50, 45}, {50, 94}, {10, 75}});
    fill(on, hex(0xB5EAFC), hex(0x86D2F6));
    polygon(on, {{91, 27}, {50, 45}, {50, 94}, {90, 75}});
    fill(on, hex(0x7CCBF3), hex(0x4FACE3));
    path(on, "M10 26 L50 44 L90 26 M50 44 L50 93");
    stroke(on, white.faded(0.85), 3);
    // The clock goes over the faces but under the pale streaks that follow, which makes it look
    // enclosed.
    clockFace(on, {50, 55}, 27, hex(0x1C5C94), space.line());
    // The ice lies over the clock.
    polygon(on, {{20, 66}, {62, 20}, {72, 25}, {26, 77}});
    fill(on, white.faded(0.35));
    shine(on, {24, 38}, 11, 6, 0.45);
    shine(on, {20, 50}, 5, 9, 0, 0.7);
    if (box.h > 24) {
        sparkle(on, {86, 12}, 11);
        sparkle(on, {12, 90}, 8);
    }
});

// turtle: makes everything slow
const Look turtle("turtle", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, box, 100, 84);
    const Finish finish = finishOf(space, 0.2);
    const Tones skin{hex(0xDDF58E), hex(0x9BD44A), hex(0x5E9C2C), hex(0x1F4A14)};
    const Tones shell{hex(0xC6F06A), hex(0x3FAE45), hex(0x1F7A38), hex(0x0C4020)};
    // Feet, tail and head come before the shell, which hides their inner ends.
    for (const Box &foot : {Box{17, 58, 20, 20}, Box{52, 60, 20, 19}}) {
        roundBox(on, foot, 8);
        solid(on, skin, finish);
    }
    path(on, "M14 62 C6 62 2 66 4 70 C10 72 16 70 20 66 Z");
    solid(on, skin, finish);
    path(on, "M66 56 C64 40 66 24 80 22 C94 21 99 32 97 42 C95 52 88 54 84 56 C82 64 76 70 68 68 Z");
    solid(on, skin, finish);
    path(on, "M10 62 C8 34 24 12 46 12 C66 12 78 32 77 58 C77 66 70 68 44 68 C18 68 10 68 10 62 Z");
    solid(on, shell, finish);
    {
        // The shell's path is still current and becomes the clip. The braces end it with the
        // block, so the rim and the eye drawn later are not cut to the shell.
        const Clip inside(on);
        const auto plate = [&](std::initializer_list<Point> points) {
            polygon(on, points);
            fill(on, hex(0xE2F78C), hex(0x7ACB45));
            stroke(on, shell.shade, 3);
        };
        // The plates may overrun the shell: the lowest goes down to y 70, the shell to 68, and the
        // clip trims it. The gaps between them show the shell's own green.
        plate({{44, 20}, {57, 30}, {54, 46}, {34, 46}, {31, 30}});
        plate({{62, 27}, {76, 40}, {74, 56}, {58, 50}, {60, 32}});
        plate({{26, 27}, {28, 50}, {13, 56}, {8, 42}});
        plate({{34, 51}, {54, 51}, {59, 70}, {28, 70}});
    }
    path(on, "M8 62 C22 70 66 70 79 60");
    stroke(on, shell.line, 8 + space.line());
    stroke(on, hex(0xF6E3A4), 7);
    shine(on, {34, 21}, 15, 7, -0.4);
    circle(on, {84, 35}, 4.4);
    fill(on, hex(0x2A1B12));
    shine(on, {85.4, 33.4}, 3, 3, 0, 1);
    path(on, "M84 46 C88 49 92 47 94 44");
    stroke(on, skin.line, 2.4);
    ellipse(on, {74, 41, 8, 5});
    fill(on, hex(0xFF8F7A).faded(0.6));
});

// hand [white] [plain]: golden, points at what it has found; plain: without glints
const Look hand("hand", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones colour = words.flag("white") ? silver : gold;
    const bool plain = words.flag("plain");
    const Space space(on, box, 100, 100);
    // The wrist ends at y 90 in a plain edge, beneath the cuff, which starts at 84 and is drawn
    // later.
    path(on, "M28 10 C28 2 42 2 43 10 L46 40 C48 34 57 35 58 42 C61 37 70 39 70 46 C74 42 82 45 82 52 C83 66 "
             "80 76 73 84"
             " L73 90 L38 90 L37 84 C28 78 20 66 15 58 C10 50 18 43 25 49 L32 56 Z");
    solid(on, colour, finishOf(space, 0.3));
    path(on, "M46 40 L47 56 M58 42 L59 57 M70 47 L70 59");
    stroke(on, colour.shade, 3);
    roundBox(on, {33, 84, 44, 13}, 4);
    solid(on, tones("sea"), finishOf(space));
    path(on, "M34 11 L38 42");
    stroke(on, white.faded(0.85), 4);
    if (box.h > 24 && !plain) {
        sparkle(on, {64, 16}, 12);
        sparkle(on, {14, 28}, 8);
    }
});

// next: the double arrow, white; a colour puts it on a picture
const Look next("next", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string ground = words.colourName("");
    const Space space(on, box, 100, 84);
    if (!ground.empty()) {
        roundBox(on, {6, 4, 88, 74}, 12);
        solid(on, tones(ground), finishOf(space));
    }
    // On a tile the arrows shrink to 0.7: they reach about 43 to each side of the middle and then
    // take up 30 of the tile's 44.
    const double small = ground.empty() ? 1 : 0.7;
    cairo_translate(on, 50, 41);
    cairo_scale(on, small, small);
    const Tones colour{white, white, hex(0xCFE2EE),
                       ground.empty() ? tones("night").line : tones(ground).line};
    for (double x : {-43.0, -3.0}) {
        polygon(on, {{x + 5, -28}, {x + 42, 0}, {x + 5, 28}});
        // Dividing by the scale cancels it, so the outline is equally wide with and without a
        // tile. The 9 of the body does shrink, to 6.3.
        stroke(on, colour.line, 9 + 2 * space.line() / small);
        stroke(on, white, colour.shade, 9);
        fill(on, white, colour.shade);
    }
});

// hourglass [gold] [sad]: sad: with a face, for time has run out
const Look hourglass("hourglass", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Space space(on, box, 80, 100);
    const Finish finish = finishOf(space);
    const Tones wood = words.flag("gold") ? gold : tones("wood");
    const bool sad = words.flag("sad");
    path(
        on,
        "M18 14 L62 14 C64 32 56 42 47 50 C56 58 64 68 62 86 L18 86 C16 68 24 58 33 50 C24 42 16 32 18 14 Z");
    solid(on, {hex(0xF5FEFF), hex(0xC6EEFB), hex(0x86C8E6), hex(0x1E4F74)},
          {.line = finish.line, .rim = 0, .gloss = 0, .shadow = finish.shadow});
    path(on, "M22.5 28 C26 30 54 30 57.5 28 C55 38 48 44 42 49 L38 49 C32 44 25 38 22.5 28 Z");
    fill(on, hex(0xFFDF5A), hex(0xF59B16));
    // Two closed shapes in one path: the heap, and a stream 2 wide that falls from the neck and
    // ends inside the heap.
    path(on, "M21 84 C21 74 32 70 40 62 C48 70 59 74 59 84 Z M39 48 L41 48 L41 66 L39 66 Z");
    fill(on, hex(0xFFE46A), hex(0xF0900F));
    path(on, "M24 20 C24 32 28 38 33 43 M24 80 C25 70 28 64 33 59");
    stroke(on, white.faded(0.85), 4);
    // The lids come after the glass to cover its ends: it runs from 14 to 86, they take 5 to 18
    // and 82 to 95.
    for (double y : {5.0, 82.0}) {
        roundBox(on, {10, y, 60, 13}, 5);
        solid(on, wood, finish);
    }
    if (!sad)
        return;
    for (int side : {-1, 1})
        eye(on, {40.0 + side * 9, 27}, 8, "sad", side);
    path(on, "M36 38 Q40 34 44 38");
    stroke(on, pupil, 2.4);
    tear(on, {55, 36}, 4.5);
});

// shield [gold] [star]
const Look shield("shield", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool golden = words.flag("gold");
    const bool starred = words.flag("star");
    const Space space(on, box, 90, 100);
    const Tones &rim = golden ? gold : tones("wood");
    path(on, "M45 4 C58 13 72 15 83 14 C86 50 76 80 45 96 C14 80 4 50 7 14 C18 15 32 13 45 4 Z");
    solid(on, rim, finishOf(space));
    path(on, "M45 15 C56 22 66 23.5 74 23.5 C75 52 67 73 45 85 C23 73 15 52 16 23.5 C24 23.5 34 22 45 15 Z");
    const Tones &field = golden ? tones("sea") : tones("coral");
    fill(on, mix(field.light, field.body, 0.5), field.shade);
    {
        // The field's path becomes the clip, so a plain rectangle from the middle to the right is
        // cut to half a shield. The clip lasts until the closing brace.
        const Clip inside(on);
        rect(on, {45, 0, 50, 100});
        fill(on, golden ? tones("sea").shade.faded(0.45) : hex(0xFFF3DC),
             golden ? tones("sea").shade.faded(0.45) : hex(0xE8C9A0));
    }
    // The rectangle has replaced the path, so the field is set again for its outline. It must stay
    // the same as the one filled above.
    path(on, "M45 15 C56 22 66 23.5 74 23.5 C75 52 67 73 45 85 C23 73 15 52 16 23.5 C24 23.5 34 22 45 15 Z");
    stroke(on, rim.line, space.line());
    if (starred)
        thing(on, "star", {25, 28, 40, 40});
    else
        shine(on, {28, 33}, 10, 18, 0.2, 0.75);
});

// chain [flames]: linked rings, for a combo that holds longer
const Look chain("chain", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool flames = words.flag("flames");
    const int rings = int(words.number("rings", 2));
    // With flames the space is 16 higher and the rings move down by the same 16, which leaves the
    // room above them to the fire.
    const Space space(on, box, 100, flames ? 96 : 80);
    if (flames) {
        path(on, "M8 66 C2 44 18 38 16 20 C26 26 30 34 30 42 C34 28 44 22 46 4 C60 14 62 26 62 36 C68 32 70 "
                 "26 70 18 C86 30 98 48 90 70 C82 90 18 92 8 66 Z");
        solid(on, {hex(0xFFD95A), hex(0xFF7A22), hex(0xE0341D), hex(0x6B1608)}, finishOf(space, 0));
        path(on, "M22 70 C18 56 30 52 30 46 C40 50 42 40 50 30 C58 42 62 48 70 44 C80 56 80 66 76 74 C66 86 "
                 "30 86 22 70 Z");
        fill(on, hex(0xFFF3A0), hex(0xFFB82A));
        cairo_translate(on, 0, 16);
    }
    // The row is centred on 50: two rings sit at 33.5 and 66.5, three at 22, 50 and 78. The pitch
    // must stay below twice the radius, as 33 does against 44 and 28 against 32, or the rings no
    // longer cross.
    const double r = rings == 3 ? 16 : 22, pitch = rings == 3 ? 28 : 33, first = 50 - pitch * (rings - 1) / 2;
    const auto ring = [&](double x, double from, double to) {
        const auto arc = [&] {
            cairo_new_path(on);
            cairo_arc(on, x, 40, r, from, to);
        };
        arc();
        // Flat caps end a partial arc flush, so it merges with the ring beneath; round ones would
        // bulge past its ends. The round cap is set again for the glint and for what follows.
        cairo_set_line_cap(on, CAIRO_LINE_CAP_BUTT);
        stroke(on, gold.line, 11 + 2 * space.line());
        stroke(on, hex(0xFFE87A), hex(0xEE9210), 11);
        cairo_set_line_cap(on, CAIRO_LINE_CAP_ROUND);
        cairo_new_path(on);
        // True for a full turn of 6.28, false for the crossing piece of 1.05, so each ring gets
        // its glint once.
        if (to - from > 6) {
            cairo_arc(on, x, 40, r + 1.5, 3.5, 5.0);
            stroke(on, white.faded(0.85), 3);
        }
        cairo_new_path(on);
    };
    // Drawn from left to right, each ring covers the one before it at both crossings. The second
    // loop then lays the left ring's arc from -0.95 to 0.1 on top. Two rings cross at about -0.72
    // and 0.72, so only the upper crossing is turned over and they look linked. An arc reaching
    // past the lower crossing would undo that.
    for (int i = 0; i < rings; ++i)
        ring(first + pitch * i, 0, 2 * M_PI);
    // Each ring passes over its neighbour once.
    for (int i = 0; i + 1 < rings; ++i)
        ring(first + pitch * i, -0.95, 0.1);
});

// compass [bare]: a pocket compass, its needle to the north-east; bare: without it
const Look compass("compass", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool bare = words.flag("bare");
    const Space space(on, box, 92, 104);
    cairo_translate(on, 0, 4);
    circle(on, {46, 11}, 7);
    stroke(on, gold.line, 6 + 2 * space.line());
    stroke(on, gold.body, 5);
    circle(on, {46, 56}, 40);
    solid(on, gold, finishOf(space));
    circle(on, {46, 56}, 30);
    fillRound(on, white, hex(0xFBE8BD));
    stroke(on, gold.line, space.line());
    for (int i = 0; i < 8; ++i) {
        const double a = i * M_PI / 4;
        cairo_new_path(on);
        cairo_move_to(on, 46 + 25 * std::cos(a), 56 + 25 * std::sin(a));
        cairo_line_to(on, 46 + 28 * std::cos(a), 56 + 28 * std::sin(a));
        stroke(on, gold.line.faded(0.8), i % 2 ? 1.6 : 3);
    }
    if (bare)
        return;
    cairo_translate(on, 46, 56);
    // The needle is drawn upright around the origin and turned clockwise by about 34 degrees. Its
    // tips, at 24, stay short of the marks, which begin at 25.
    cairo_rotate(on, 0.6);
    polygon(on, {{0, -24}, {7, 0}, {-7, 0}});
    solid(on, tones("coral"), {.line = space.line() * 0.7, .rim = 0, .gloss = 0.2, .shadow = 0});
    polygon(on, {{0, 24}, {7, 0}, {-7, 0}});
    solid(on, tones("sea"), {.line = space.line() * 0.7, .rim = 0, .gloss = 0.2, .shadow = 0});
    circle(on, {0, 0}, 4);
    fill(on, gold.light, gold.shade);
    stroke(on, gold.line, space.line() * 0.6);
});

// gift [colour] [ribbon colour]
const Look gift("gift", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &paper = words.colour("coral"), &band = words.colour("sun");
    const std::string sign = words.value("sign");
    const Space space(on, box, 100, 100);
    const Finish finish = finishOf(space, 0.2);
    // Layers from the bottom up: box, its ribbon, lid, ribbon over the lid. Both strips run from x
    // 41 to 59 and so read as one band.
    roundBox(on, {13, 46, 74, 48}, 6);
    solid(on, paper, finish);
    rect(on, {41, 46, 18, 48});
    fill(on, band.light, band.shade);
    roundBox(on, {6, 31, 88, 22}, 6);
    solid(on, paper, finish);
    rect(on, {41, 31, 18, 22});
    fill(on, band.light, band.body);
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 50, 30);
        // A scale of -1 mirrors the loop about x 50, so one path serves both sides. The knot comes
        // after the loops and covers their roots.
        cairo_scale(on, side, 1);
        path(on, "M0 0 C8 -22 26 -30 34 -20 C40 -10 24 0 0 0 Z");
        solid(on, band, finish);
        path(on, "M8 -4 C14 -14 24 -18 28 -14 C28 -8 18 -4 8 -4 Z");
        fill(on, band.shade);
        cairo_restore(on);
    }
    roundBox(on, {42, 22, 16, 14}, 5);
    solid(on, band, finish);
    if (!sign.empty())
        write(on, sign, {50, 72},
              {.size = 40, .outline = paper.line, .outlineWidth = 0.13, .weight = Weight::Black});
});

// trophy [silver|bronze|off]
const Look trophy("trophy", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"gold", "silver", "bronze", "off"});
    const Tones &metal = kind == "silver"   ? silver
                         : kind == "bronze" ? bronze
                         : kind == "off"    ? tones("pearl")
                                            : gold;
    const std::string on_it = words.thing("star");
    const Space space(on, box, 96, 100);
    const Finish finish = finishOf(space);
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 48, 0);
        cairo_scale(on, side, 1);
        path(on, "M26 16 C46 10 46 44 18 46");
        stroke(on, metal.line, 8 + 2 * finish.line);
        stroke(on, metal.light, metal.shade, 8);
        cairo_restore(on);
    }
    // The stem runs from 56 to 76; the cup reaches down to 62 and the foot begins at 74, so both
    // of its ends are covered.
    path(on, "M40 56 L56 56 L58 76 L38 76 Z");
    solid(on, metal, finish);
    path(on, "M18 8 L78 8 C79 40 68 62 48 62 C28 62 17 40 18 8 Z");
    solid(on, metal, finish);
    roundBox(on, {14, 4, 68, 10}, 5);
    solid(on, metal, finish);
    roundBox(on, {24, 74, 48, 20}, 5);
    solid(on, tones("wood"), finish);
    thing(on, on_it, {34, 18, 28, 28});
    path(on, "M27 20 C27 34 30 44 36 50");
    stroke(on, white.faded(0.85), 5);
});

// lock [off] [open]: a golden padlock
const Look lock("lock", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &metal = words.flag("off") ? tones("pearl") : gold;
    const Space space(on, box, 80, 100);
    // Closed, both legs end at 52 behind the body, which begins at 42. Open, the bow stands 6
    // higher and the right leg stops at 30, clear of the body.
    path(on, words.flag("open") ? "M22 52 L22 24 C22 1 58 1 58 24 L58 30"
                                : "M22 52 L22 30 C22 5 58 5 58 30 L58 52");
    // The free leg of an open lock gets a flat end. Round caps return before the keyhole, whose
    // slot ends in a half circle.
    cairo_set_line_cap(on, CAIRO_LINE_CAP_BUTT);
    stroke(on, silver.line, 11 + 2 * space.line());
    stroke(on, silver.light, silver.shade, 11);
    cairo_set_line_cap(on, CAIRO_LINE_CAP_ROUND);
    roundBox(on, {8, 42, 64, 52}, 11);
    solid(on, metal, finishOf(space));
    circle(on, {40, 62}, 7.5);
    fill(on, metal.line);
    path(on, "M40 62 L40 79");
    stroke(on, metal.line, 7);
    shine(on, {20, 51}, 10, 6, -0.4);
});

// check, cross, plus, minus, play, pause, arrow …: signs with a white or coloured body
const Look sign("sign", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind =
        words.choice({"check", "cross", "plus", "minus", "play", "pause", "arrow", "turn", "swap", "over",
                      "infinity", "up", "down", "back", "next", "left"});
    const std::string name = words.colourName("");
    const bool edged = words.flag("edged"); // a white edge instead of a dark one
    const Tones plain{white, white, hex(0xD9E6EE), tones("night").line};
    const Tones &colour = name.empty() ? plain : tones(name);
    const Space space(on, box, 100, 100);
    // These are only middle lines; the body of a sign comes from the width of the strokes below.
    // The triangle at the end is for play, the one kind without a test of its own.
    const std::string lines =
        kind == "check"   ? "M17 53 L41 77 L84 26"
        : kind == "cross" ? "M24 24 L76 76 M76 24 L24 76"
        : kind == "plus"  ? "M50 17 L50 83 M17 50 L83 50"
        : kind == "minus" ? "M20 50 L80 50"
        : kind == "pause" ? "M33 24 L33 76 M67 24 L67 76"
        : kind == "arrow" ? "M18 50 L80 50 M56 24 L82 50 L56 76"
        : kind == "turn"
            ? "M78 36 C64 12 28 14 20 42 C12 72 44 92 68 78 C76 73 81 66 83 58 M80 14 L79 38 L55 36"
        : kind == "swap" ? "M22 34 L78 34 M62 18 L79 34 L62 50 M78 68 L22 68 M38 52 L21 68 L38 84"
        : kind == "over" ? "M34 78 L34 22 M18 38 L34 21 L50 38 M68 22 L68 78 M52 62 L68 79 L84 62"
        : kind == "infinity"
            ? "M50 50 C38 30 12 30 12 50 C12 70 38 70 50 50 C62 30 88 30 88 50 C88 70 62 70 50 50"
        : kind == "up"   ? "M50 84 L50 20 M22 46 L50 18 L78 46"
        : kind == "down" ? "M50 16 L50 80 M22 54 L50 82 L78 54"
        : kind == "back" ? "M62 20 L32 50 L62 80"
        : kind == "next" ? "M38 20 L68 50 L38 80"
        : kind == "left" ? "M82 50 L20 50 M44 24 L18 50 L44 76"
                         : "M34 24 L34 76 L78 50 Z";
    // Signs whose lines lie close to each other get thinner strokes, so that they don't run
    // together.
    const double thick = kind == "swap" || kind == "over" || kind == "infinity" ? 12
                         : kind == "turn"                                       ? 14
                                                                                : 19;
    const Color edge = edged ? white : colour.line;
    path(on, lines);
    // In a smaller box a point is worth more units, so the dark edge is capped at 6.5 to keep the
    // gaps in a sign open. If 1.4 points came to 10 units, a check would be 19 + 20 + 2 = 41 wide;
    // capped, it is 34. The white edge has no cap.
    stroke(on, edge, thick + 2 * (edged ? space.points(2) : std::min(space.points(1.4), 6.5)) + 2);
    const Color top = mix(colour.light, colour.body, 0.35),
                bottom = name.empty() ? colour.shade : mix(colour.body, colour.shade, 0.4);
    stroke(on, top, bottom, thick);
    // A fill closes open lines and would turn the check into a triangle, so it is kept to the one
    // sign that is meant as an area.
    if (kind == "play")
        fill(on, top, bottom);
});

} // namespace

} // namespace painter
