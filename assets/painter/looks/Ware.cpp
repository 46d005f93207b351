// Single things that some pictures need: signs of wood, scrolls, stalls, bells, bowls, storms.

#include "painter/looks/Faces.h"

#include <random>

namespace painter {

namespace {

// Draws single objects, from signs and scrolls to wheels, bulbs and pins, each registered under a
// name with a painter that takes a canvas, a box and the words of its request. Some measure
// straight from the box, others lay a grid of fixed size over it and use plain coordinates there.
// Painting goes from back to front, and the current path outlives a fill or stroke, so one outline
// can be filled, edged twice and then used as a clip. The two painters of the prize wheel share
// one piece of geometry, so that their lamps fall on the same spots.
const Tones parchment{hex(0xFFF6DA), hex(0xF7E2B0), hex(0xD9B574), hex(0x6B4420)};

// signboard 返回 [left|right|hanging|post]: a wooden board; an arrow, or on two ropes, or on a post
const Look signboard("signboard", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"plain", "left", "right", "hanging", "post"});
    const Tones &wood = words.colour("wood");
    const Ink letters = words.ink("cream");
    const double wished = words.number("size", 0);
    const std::string text = words.text();
    const double line = 1.7;
    const Finish finish{.line = line, .rim = 1, .gloss = 0, .shadow = 1.5};
    // The board keeps clear of the box's edges so that its line is not cut: with a line of 1.7 it
    // starts 2.2 inside, and 3 more are left free at the foot.
    Box board = box.inner(line + 0.5);
    board.h -= 3;
    if (kind == "hanging") {
        // Ropes take 16% of the height, at most 18. They run to 6 below the board's new top edge,
        // and the board, moved down after this loop and painted later, hides their ends.
        const double rope = std::min(box.h * 0.16, 18.0);
        for (double part : {0.2, 0.8}) {
            cairo_new_path(on);
            cairo_move_to(on, board.x + board.w * part, box.y);
            cairo_line_to(on, board.x + board.w * part, board.y + rope + 6);
            // A wide dark stroke under a narrower light one leaves a dark edge of 1 on each side
            // of the rope.
            stroke(on, parchment.line, 4.6);
            stroke(on, parchment.shade, 2.6);
        }
        board.y += rope;
        board.h -= rope;
    }
    // The post goes from 30% to 98% of the height and is painted before the board, which covers
    // its upper part.
    if (kind == "post") {
        roundBox(on, {box.centre().x - box.w * 0.05, box.y + box.h * 0.3, box.w * 0.1, box.h * 0.68}, 3);
        solid(on, wood, finish);
        board.h = box.h * 0.58;
    }
    // Must follow the changes to the board above, as the point's length depends on the final
    // height. A board of 100 by 40 gets a point of 18, the lesser of 40 * 0.45 and 100 * 0.25.
    const double tip = std::min(board.h * 0.45, board.w * 0.25);
    const auto outline = [&] {
        if (kind == "left")
            polygon(on, {{board.x, board.y + board.h / 2},
                         {board.x + tip, board.y},
                         {board.x + board.w, board.y},
                         {board.x + board.w, board.y + board.h},
                         {board.x + tip, board.y + board.h}});
        else if (kind == "right")
            polygon(on, {{board.x + board.w, board.y + board.h / 2},
                         {board.x + board.w - tip, board.y},
                         {board.x, board.y},
                         {board.x, board.y + board.h},
                         {board.x + board.w - tip, board.y + board.h}});
        else
            roundBox(on, board, std::min(8.0, board.h * 0.2));
    };
    outline();
    solid(on, wood, finish);
    {
        const Clip inside(on);
        cairo_new_path(on);
        // Seams between planks, one plank for each full 17 of height but never fewer than two: a
        // height of 40 gives one seam in the middle, 60 gives two.
        for (int i = 1; i < std::max(2, int(board.h / 17)); ++i) {
            const double y = board.y + board.h * i / std::max(2, int(board.h / 17));
            cairo_move_to(on, board.x, y);
            cairo_line_to(on, board.x + board.w, y);
        }
        stroke(on, wood.line.faded(0.35), 1.4);
        cairo_new_path(on);
    }
    // A nail in each upper corner. On the pointed side the corner is cut away, so the nail moves
    // inwards by the length of the point.
    for (double x :
         {board.x + 6 + (kind == "left" ? tip : 0), board.x + board.w - 6 - (kind == "right" ? tip : 0)}) {
        circle(on, {x, board.y + 6}, 1.8);
        fill(on, gold.light, gold.shade);
    }
    // On an arrow the words move away from the point by 0.3 of its length, towards the square end,
    // and have less width to fit into. Without a wished size they take 46% of the board's height,
    // at most 24.
    if (!text.empty())
        write(on, text,
              {board.centre().x + (kind == "left"    ? tip * 0.3
                                   : kind == "right" ? -tip * 0.3
                                                     : 0),
               board.centre().y},
              {.size = wished > 0 ? wished : std::min(board.h * 0.46, 24.0),
               .color = letters.top,
               .lower = letters.bottom,
               .outline = wood.line,
               .fit = board.w - tip * 0.8 - 8});
});

// scroll [目標]: parchment, rolled at both ends
const Look scroll("scroll", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Ink letters = words.ink("ink");
    const std::string text = words.text();
    // Both scale with the height within limits: a box 100 high gets rolls of 12 and a line of 1.8,
    // since 2 is over the limit.
    const double roll = std::clamp(box.h * 0.12, 5.0, 22.0), line = std::clamp(box.h * 0.02, 1.0, 1.8);
    // The sheet is shorter than the scroll. At a height of 100 it runs from 7.2 to 90.4, and both
    // its ends lie under the rolls painted later.
    rect(on, {box.x + roll * 0.9, box.y + roll * 0.6, box.w - roll * 1.8, box.h - roll * 1.4});
    solid(on, parchment, {.line = line, .rim = 0, .gloss = 0, .shadow = 1.5});
    {
        const Clip inside(on);
        glow(on, box.centre(), std::max(box.w, box.h) * 0.6, white.faded(0.55));
        // Shade beside the rolls, darkest next to each of them and fading towards the middle of
        // the sheet. The clip keeps it on the parchment.
        rect(on, {box.x, box.y + roll * 1.3, box.w, roll * 0.8});
        fill(on, parchment.line.faded(0.28), parchment.line.faded(0));
        rect(on, {box.x, box.y + box.h - roll * 2.4, box.w, roll * 0.9});
        fill(on, parchment.line.faded(0), parchment.line.faded(0.28));
    }
    for (double y : {box.y + line, box.y + box.h - roll * 1.25 - line - 2}) {
        roundBox(on, {box.x + line + 1, y, box.w - 2 * line - 2, roll * 1.25}, roll * 0.6);
        solid(on, parchment, {.line = line, .rim = 1, .gloss = 0.3, .shadow = 1});
        // The small ring at each end hints at the rolled edge. It is 0.7 of `roll` across and sits
        // 0.35 of `roll` in from either end, so both sides match.
        for (double x : {box.x + line + 1 + roll * 0.35, box.x + box.w - line - 1 - roll * 1.05}) {
            ellipse(on, {x, y + roll * 0.28, roll * 0.7, roll * 0.7});
            stroke(on, parchment.line.faded(0.7), line);
        }
    }
    // The height between the rolls sets the size, up to 26. A box 40 high has rolls of 5, so the
    // letters are (40 - 13) * 0.7 = 18.9.
    if (!text.empty())
        write(on, text, box.centre(),
              {.size = std::min(26.0, (box.h - roll * 2.6) * 0.7),
               .color = letters.top,
               .lower = letters.bottom,
               .outline = letters.outline,
               .fit = box.w - roll * 3});
});

// stall [COLOUR] [THING …]: a market stall with a striped awning
const Look stall("stall", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &cloth = words.colour("coral");
    std::vector<std::string> goods;
    // Takes things until an empty one comes back, which ends the list.
    for (std::string next; !(next = words.thing()).empty();)
        goods.push_back(next);
    const Space space(on, box, 120, 110);
    const Finish finish = skinOf(space, 0.1);
    // The posts come first: the counter hides their feet and the awning their tops.
    for (double x : {12.0, 102.0}) {
        rect(on, {x, 30, 6, 60});
        solid(on, tones("wood"), finish);
    }
    rect(on, {18, 36, 84, 40});
    fill(on, tones("wood").line, tones("wood").shade);
    // At most six goods are shown and the rest are left out. They share a width of 84: three get
    // 28 each, less a gap of 2. The division is inside the loop, so an empty list never reaches
    // it.
    for (size_t i = 0; i < goods.size() && i < 6; ++i) {
        const double wide = 84.0 / double(std::min<size_t>(goods.size(), 6));
        thing(on, goods[i], {18 + wide * double(i) + 1, 44, wide - 2, 30});
    }
    // The counter starts at 72 and the goods end at 74, so it has to be painted after them for
    // them to stand behind it.
    roundBox(on, {8, 72, 104, 34}, 3);
    solid(on, tones("wood"), finish);
    path(on, "M10 84 L110 84 M10 95 L110 95");
    stroke(on, tones("wood").line.faded(0.4), 2);
    path(on, "M16 6 L104 6 L116 34 L4 34 Z");
    solid(on, cloth, finish);
    for (int i = 0; i < 7; ++i) {
        // Splits the awning into seven stripes that widen downwards, 12.6 at the top and 16 at the
        // bottom. `x0` and `x1` lie on the upper edge; `y0` and `y1` are also horizontal
        // positions, on the lower edge.
        const double x0 = 16 + 88.0 * i / 7, x1 = 16 + 88.0 * (i + 1) / 7, y0 = 4 + 112.0 * i / 7,
                     y1 = 4 + 112.0 * (i + 1) / 7;
        // Odd stripes are white, so both outer ones have the colour of the cloth.
        const bool light = i % 2;
        polygon(on, {{x0, 6}, {x1, 6}, {y1, 34}, {y0, 34}});
        fill(on, light ? white : mix(cloth.light, cloth.body, 0.6), light ? hex(0xF0E6DA) : cloth.body);
        cairo_new_path(on);
        cairo_move_to(on, y0, 34);
        // The rounded flap under each stripe. The control points lie at 46, which lets the curve
        // hang down to 43.
        cairo_curve_to(on, y0, 46, y1, 46, y1, 34);
        cairo_close_path(on);
        solid(on, light ? Tones{white, hex(0xFFFAF2), hex(0xE0D2C0), cloth.line} : cloth,
              {.line = finish.line * 0.8, .rim = 0, .gloss = 0, .shadow = 0});
    }
    // The stripes have covered the inner half of the awning's line, so its outline is drawn once
    // more on top.
    path(on, "M16 6 L104 6 L116 34 L4 34 Z");
    stroke(on, cloth.line, finish.line);
});

// bell [ringing]: of gold; ringing adds two arcs of sound on either side
const Look bell("bell", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool ringing = words.flag("ringing");
    const Space space(on, box, 100, 100);
    const Finish finish = skinOf(space, 0.35);
    if (ringing)
        for (int side : {-1, 1})
            for (double r : {44.0, 54.0}) {
                cairo_new_path(on);
                if (side > 0)
                    cairo_arc(on, 50, 48, r - 6, -0.5, 0.5);
                else
                    cairo_arc(on, 50, 48, r - 6, M_PI - 0.5, M_PI + 0.5);
                stroke(on, tones("sea").body, 4);
            }
    // The clapper goes first, so the body covers its upper part and only the lower part shows
    // beneath the rim.
    circle(on, {50, 86}, 8);
    solid(on, gold, finish);
    path(on, "M50 10 C70 12 74 28 75 46 C76 62 80 70 88 78 C78 86 22 86 12 78 C20 70 24 62 25 46 C26 28 30 "
             "12 50 10 Z");
    solid(on, gold, finish);
    path(on, "M14 77 C30 83 70 83 86 77");
    // The same curve twice: the dark stroke is wider by one line width, which leaves an edge
    // around the light band.
    stroke(on, gold.line, 3 + finish.line);
    stroke(on, gold.light, 3);
    circle(on, {50, 9}, 5.5);
    solid(on, gold, finish);
    path(on, "M34 30 C31 40 32 50 30 60");
    stroke(on, white.faded(0.85), 5);
});

// laurel [gold|silver]: two branches
const Look laurel("laurel", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &leaf = words.flag("silver") ? silver : gold;
    const std::string what = words.thing();
    const Space space(on, box, 110, 100);
    const Finish finish = skinOf(space, 0.2);
    // The right branch is drawn around the middle at 55, 48 and mirrored for the left. Each turn
    // restores the canvas, otherwise the second would be moved and scaled on top of the first.
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 55, 48);
        cairo_scale(on, side, 1);
        cairo_new_path(on);
        // Angles grow clockwise from the right, so the stem runs from the upper right to just
        // short of the bottom, which leaves a gap between the two branches there.
        cairo_arc(on, 0, 0, 39, -1.05, 1.45);
        stroke(on, leaf.line, 3 + finish.line);
        stroke(on, leaf.shade, 3);
        for (int i = 0; i < 8; ++i)
            for (int out : {-1, 1}) {
                // Eight pairs of leaves from 1.35 near the foot to -0.96 near the tip, all within
                // the stem's arc of 1.45 to -1.05. A change to the count or the step should keep
                // to that range.
                const double a = 1.35 - i * 0.33;
                cairo_save(on);
                cairo_translate(on, 39 * std::cos(a), 39 * std::sin(a));
                cairo_rotate(on, a - M_PI / 2 + out * 0.75);
                path(on, "M0 0 C6 -4 8 -12 0 -20 C-8 -12 -6 -4 0 0 Z");
                solid(on, leaf, finish);
                cairo_restore(on);
            }
        cairo_restore(on);
    }
    if (!what.empty())
        thing(on, what, {33, 24, 44, 44});
});

// liquid [COLOUR] [value=0.5] [waves|stars] [crest]: stands in its box up to a level; crest: only the moving
// surface
const Look liquid("liquid", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string with = words.choice({"plain", "stars", "bubbles"}),
                      round = words.choice({"box", "circle"});
    const bool crestOnly = words.flag("crest"), flat = words.flag("flat");
    const Tones &colour = words.colour("sea");
    const double value = words.number("value", 1), shift = words.number("shift", 0);
    // `level` is the height of the surface: with a box 100 high, a value of 0.25 puts it 75 below
    // the top, and a value of 1 at the top. `rise` is 0 for a flat surface, which turns the waves
    // below into a straight line.
    const double level = box.y + box.h * (1 - value), rise = flat ? 0 : std::clamp(box.w * 0.03, 1.5, 4.0),
                 pitch = box.w / (box.w > 60 ? 3 : 2);
    if (round == "circle")
        ellipse(on, box);
    else
        rect(on, box);
    // Lives until the painter ends, also on the early returns, so everything below stays in the
    // shape of the vessel.
    const Clip inside(on);
    // Builds the outline of the liquid, with its surface lowered by `down`. The waves swing evenly
    // about level + rise, so even their crests stay a little under the level.
    const auto surface = [&](double down) {
        cairo_new_path(on);
        // Starts at least one wave to the left of the box for a shift of 0 or more. The pattern
        // repeats after one wave, so a shift of 1 looks like a shift of 0 and a running animation
        // can begin again without a jump.
        double x = box.x - pitch * (1 + shift);
        cairo_move_to(on, x, box.y + box.h + 2);
        cairo_line_to(on, x, level + rise + down);
        for (; x < box.x + box.w + pitch; x += pitch)
            cairo_curve_to(on, x + pitch * 0.36, level - rise + down, x + pitch * 0.64,
                           level + rise * 3 + down, x + pitch, level + rise + down);
        // The outline closes 2 below the box. Strokes are at most 2.2 wide, so its sides and
        // bottom stay outside the clip and only the waves show a line.
        cairo_line_to(on, x, box.y + box.h + 2);
        cairo_close_path(on);
    };
    surface(0);
    // Draws in one colour instead of a gradient and leaves before any stars or bubbles.
    if (crestOnly) {
        fill(on, mix(colour.light, colour.body, 0.35));
        stroke(on, white.faded(0.85), 2);
        return;
    }
    fill(on, mix(colour.light, colour.body, 0.35), mix(colour.body, colour.shade, 0.4));
    if (!flat) {
        surface(0.6);
        stroke(on, white.faded(0.85), std::clamp(box.w * 0.02, 1.0, 2.2));
    }
    if (with == "plain")
        return;
    // The seed is fixed, so the marks are in the same places each time the picture is painted.
    std::mt19937 chance(11);
    for (int i = 0; i < 9; ++i) {
        // All three numbers are drawn before the test of the level. A changed level therefore
        // shows or hides marks but does not move the others.
        const double x = box.x + box.w * (0.15 + 0.7 * double(chance() % 100) / 99),
                     y = box.y + box.h * (0.1 + 0.85 * double(chance() % 100) / 99),
                     size = box.w * (0.03 + 0.03 * double(chance() % 10) / 9);
        // Skips a mark unless its centre is at least twice its size below the level, so none
        // sticks out of the surface.
        if (y < level + size * 2)
            continue;
        if (with == "stars") {
            star(on, {x, y}, size * 1.3, 5, 0.5);
            fill(on, white.faded(0.8));
        } else {
            circle(on, {x, y}, size);
            stroke(on, white.faded(0.8), 1);
        }
    }
});

// hoop [COLOUR|gold|silver] [thick=10] [half]: a ring of metal, open inside; half: only its upper half, feet
// on the box's
const Look hoop("hoop", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool half = words.flag("half"), rivets = !words.flag("plain");
    const std::string metal = words.choice({"gold", "silver"}), name = words.colourName("");
    // A named colour wins over the choice of metal.
    const Tones &colour = !name.empty() ? tones(name) : metal == "silver" ? silver : gold;
    const double thick = words.number("thick", std::min(box.w, box.h) * 0.1),
                 line = std::clamp(thick * 0.16, 1.0, 2.0);
    // For a half ring the ellipse is made twice as high as the room for it, which puts its centre
    // on the box's foot. A box of 100 by 50 with a thickness of 10 and a line of 1.6 gives a
    // circle of 86.8 starting at 6.6, centred at 50.
    const Box outer = half ? Box{box.x + thick / 2 + line, box.y + thick / 2 + line, box.w - thick - 2 * line,
                                 2 * (box.h - thick / 2 - line)}
                           : box.inner(thick / 2 + line + 0.5);
    // This clip is what cuts a half ring: the lower part of the ellipse falls below the box and is
    // dropped.
    rect(on, box);
    const Clip inside(on);
    ellipse(on, outer);
    // The line is a wider stroke beneath the metal, so it shows on the outer and the inner edge
    // alike.
    stroke(on, colour.line, thick + 2 * line);
    stroke(on, mix(colour.light, colour.body, 0.2), colour.shade, thick);
    // A negative inset makes the ellipse larger, so the light falls on the outer part of the ring;
    // the darker stroke after it lies on the inner part.
    ellipse(on, outer.inner(-thick * 0.22));
    stroke(on, white.faded(0.55), thick * 0.14);
    ellipse(on, outer.inner(thick * 0.3));
    stroke(on, colour.line.faded(0.25), thick * 0.18);
    if (rivets)
        for (int i = 0; i < 12; ++i) {
            // Twelve rivets, 30 degrees apart and shifted by half a step. None lies level with the
            // centre, where the foot of a half ring would cut it in two.
            const double a = (i + 0.5) * M_PI / 6;
            circle(
                on,
                {outer.centre().x + outer.w / 2 * std::cos(a), outer.centre().y + outer.h / 2 * std::sin(a)},
                thick * 0.14);
            fill(on, colour.line.faded(0.75));
        }
    cairo_new_path(on);
});

// trail [COLOUR] [bow=0.2] [up|down|upright]: dots of foam from corner to corner, bent by `bow`
const Look trail("trail", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string way = words.choice({"level", "up", "down", "upright", "leaning"}),
                      name = words.colourName("");
    const double bow = words.number("bow", 0), size = words.number("size", 3.2);
    const Box b = box.inner(size + 2);
    // Start and end stay inside by the size of a dot and 2 more. A level trail with a positive bow
    // starts at the foot of the box, because it bends upwards; otherwise it runs through the
    // middle.
    const Point from = way == "level"     ? Point{b.x, bow > 0 ? b.y + b.h : b.centre().y}
                       : way == "up"      ? Point{b.x, b.y + b.h}
                       : way == "down"    ? Point{b.x, b.y}
                       : way == "upright" ? Point{b.x, b.y + b.h}
                                          : Point{b.x + b.w, b.y + b.h};
    const Point to = way == "level"  ? Point{b.x + b.w, from.y}
                     : way == "up"   ? Point{b.x + b.w, b.y}
                     : way == "down" ? Point{b.x + b.w, b.y + b.h}
                                     : Point{b.x, b.y};
    const double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
    // One dot for each 3.4 sizes of length, at least three: a length of 100 with dots of 3.2 gives
    // 9.
    const int dots = std::max(3, int(length / (size * 3.4)));
    for (int i = 0; i < dots; ++i) {
        // Dots sit in the middle of their share, so none is right at an end. `out` follows a
        // parabola that is 0 at the ends and bow * length in the middle: a bow of 0.2 over a
        // length of 100 bends by 20.
        const double part = (i + 0.5) / dots, out = 4 * part * (1 - part) * bow * length;
        // Moves the dot at right angles to the straight line. On a level trail a positive `out`
        // makes y smaller, which is upwards.
        const Point at{from.x + dx * part + dy / length * out, from.y + dy * part - dx / length * out};
        // A darker disc, slightly larger and 1 lower, gives each dot its shadow and must come
        // before it.
        circle(on, {at.x, at.y + 1}, size + 0.6);
        fill(on, tones(name.empty() ? "sea" : name).shade.faded(0.4));
        circle(on, at, size * (i % 2 ? 0.85 : 1));
        fill(on, name.empty() ? white.faded(0.95) : tones(name).body);
    }
    cairo_new_path(on);
});

// tornado, iceberg, wreck of a reef and lightning: what may lie in a ship's way
const Look danger("danger", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"tornado", "iceberg", "lightning", "reef"});
    const Space space(on, box, 120, 130);
    const Finish finish = skinOf(space, 0.1);
    if (kind == "tornado") {
        const Tones water{white, hex(0xB8DDEE), hex(0x6FA3C4), hex(0x1E4868)};
        path(on, "M8 12 C20 0 100 0 112 12 C116 30 92 40 88 54 C86 70 74 78 72 92 C70 106 66 116 58 128 C58 "
                 "112 48 104 48 90 C48 76 34 70 34 56 C34 42 4 30 8 12 Z");
        solid(on, water, finish);
        for (const char *turn :
             {"M12 18 C36 32 84 32 108 18", "M28 42 C48 52 74 52 92 42", "M37 64 C52 72 70 72 82 64",
              "M48 86 C56 92 66 92 73 86", "M52 106 C58 110 62 110 68 106"}) {
            path(on, turn);
            stroke(on, water.shade, 4);
            cairo_translate(on, 0, -5);
            stroke(on, white.faded(0.9), 3);
            cairo_translate(on, 0, 5);
        }
        ellipse(on, {42, 3, 36, 8});
        fill(on, water.shade.faded(0.7));
        eye(on, {52, 26}, 9, "happy", -1);
        eye(on, {70, 26}, 9, "happy", 1);
    } else if (kind == "iceberg") {
        const Tones ice{white, hex(0xC6ECFA), hex(0x74BFE6), hex(0x1C5C94)};
        // The facets painted over this outline reuse its corner points, so a corner moved here has
        // to be moved in them as well.
        polygon(on,
                {{6, 126}, {18, 76}, {36, 60}, {46, 22}, {62, 6}, {80, 34}, {92, 50}, {104, 84}, {114, 126}});
        solid(on, ice, finish);
        polygon(on, {{62, 6}, {80, 34}, {92, 50}, {104, 84}, {114, 126}, {72, 126}, {78, 80}, {62, 48}});
        fill(on, ice.shade.faded(0.55));
        polygon(on, {{18, 76}, {36, 60}, {42, 90}, {30, 126}, {6, 126}});
        fill(on, white.faded(0.75));
        polygon(on, {{46, 22}, {62, 6}, {62, 48}, {50, 60}});
        fill(on, white);
        eye(on, {48, 92}, 9, "happy", -1);
        eye(on, {70, 92}, 9, "happy", 1);
        path(on, "M54 102 Q59 107 64 102");
        stroke(on, ice.line, 2.4);
    } else if (kind == "lightning") {
        polygon(on, {{66, 4}, {26, 70}, {54, 70}, {40, 126}, {94, 52}, {64, 52}, {86, 4}});
        solid(on, {hex(0xFFFBC8), hex(0xFFE03A), hex(0xF7A312), hex(0x7A3A04)}, finish);
    } else {
        // All three rocks end at 126. The middle one is the tallest and comes last, in front of
        // the other two.
        for (const Box &rock : {Box{4, 66, 52, 60}, Box{60, 58, 58, 68}, Box{28, 40, 56, 86}})
            thing(on, "rock", rock);
    }
});

// checkbox [on]
const Look checkbox("checkbox", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool ticked = words.flag("on");
    const double side = std::min(box.w, box.h);
    thing(on, "photo:thick=2", {box.centre().x - side / 2, box.centre().y - side / 2, side, side});
    // The white field is inset by 16% of the side and the tick by only 8%, so the tick may reach
    // over the edge of the field.
    roundBox(on, box.inner(side * 0.16), side * 0.08);
    fill(on, white, hex(0xEEF3F7));
    cairo_new_path(on);
    if (ticked)
        thing(on, "sign:check:leaf", box.inner(side * 0.08));
});

// Geometry of a prize wheel's rim, kept apart from the painting so that lit lamps can be laid
// exactly over the wheel's own when both are given the same box.
struct Rim {
    Point middle;
    double side, inner; // of the whole wheel; how far the wedges reach

    static constexpr int lamps = 32;
    Point lamp(int i) const {
        // Lamps lie half a step off the axes, midway between the reach of the wedges and the edge
        // of the gold disc. For a side of 200 these are 85 and 96, so the lamps are 90.5 from the
        // middle.
        const double a = (i + 0.5) * 2 * M_PI / lamps, r = (inner + side / 2 - 4) / 2;
        return {middle.x + r * std::cos(a), middle.y + r * std::sin(a)};
    }
    double lampSize() const { return side * 0.013; }
};
// Takes the shorter side, so the wheel stays round and centred in a box of any proportion.
Rim rimOf(const Box &box) {
    const double side = std::min(box.w, box.h);
    return {box.centre(), side, side / 2 - side * 0.06 - 3};
}

// wheellights [odd|even]: the lamps on the upper half of a prize wheel's rim, every second one lit
const Look wheellights("wheellights", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // 1 or 0, to be compared with the remainder of a lamp's index.
    const int lit = words.choice({"odd", "even"}) == "odd";
    const Rim rim = rimOf(box);
    // Angles grow clockwise from the right, so the upper half has the indices 16 to 31. The lowest
    // lamp at each end is left out, and of the remaining 17 to 30 each choice lights seven.
    for (int i = Rim::lamps / 2 + 1; i < Rim::lamps - 1; ++i) {
        if (i % 2 != lit)
            continue;
        glow(on, rim.lamp(i), rim.lampSize() * 4, hex(0xFFF0A0).faded(0.95));
        circle(on, rim.lamp(i), rim.lampSize());
        fill(on, white);
        cairo_new_path(on);
    }
});

// prizewheel [wedges=8] COLOUR COLOUR: a rim of gold with lamps, wedges in two colours, a ship's wheel in the
// middle
const Look prizewheel("prizewheel", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // A fraction is cut off. Colours alternate by index, so with an odd count the first and last
    // wedges, which are neighbours, get the same colour.
    const int wedges = int(words.number("wedges", 8));
    const Tones &first = words.colour("sea"), &second = words.colour("sand");
    const Rim rim = rimOf(box);
    const double side = rim.side, radius = rim.inner;
    const Point middle = rim.middle;
    // The disc is larger than the wedges painted over it; what remains visible is the rim, 11 wide
    // for a side of 200.
    circle(on, middle, side / 2 - 4);
    solid(on, gold, {.line = 2.4, .rim = 1.6, .gloss = 0.3, .shadow = 2});
    for (int i = 0; i < wedges; ++i) {
        const double from = i * 2 * M_PI / wedges, to = (i + 1) * 2 * M_PI / wedges;
        const Tones &colour = i % 2 ? second : first;
        cairo_new_path(on);
        cairo_move_to(on, middle.x, middle.y);
        cairo_arc(on, middle.x, middle.y, radius, from, to);
        cairo_close_path(on);
        fillRound(on, mix(colour.light, white, 0.2), mix(colour.light, colour.body, 0.75), {0.5, 0.5});
        stroke(on, gold.line, 2);
        stroke(on, gold.light, 0.8);
    }
    // Drawn after all wedges, so that the edge between them and the rim is one even line.
    circle(on, middle, radius);
    stroke(on, gold.line, 2.6);
    for (int i = 0; i < Rim::lamps; ++i) {
        circle(on, rim.lamp(i), rim.lampSize());
        fill(on, hex(0xFFFDE8), hex(0xFFE48A));
        stroke(on, gold.line, 1);
    }
    cairo_new_path(on);
    // The ship's wheel covers the middle, where the points of the wedges and their lines run
    // together.
    thing(on, "wheel", {middle.x - side * 0.15, middle.y - side * 0.15, side * 0.3, side * 0.3});
});

// lamps [odd|even|all] [COLOUR] [pitch=20]: bulbs along the edge of the box; the others are dark
const Look lamps("lamps", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string lit = words.choice({"all", "odd", "even", "none"});
    const double pitch = words.number("pitch", 22), size = words.number("size", 4);
    const Box b = box.inner(size + 1);
    // Rounds to whole steps, so bulbs are spaced evenly and the pitch is only approximate: a width
    // of 200 at 22 gives 9 steps of 22.2. At least one step keeps the divisions below valid.
    const int across = std::max(1, int(std::lround(b.w / pitch))),
              down = std::max(1, int(std::lround(b.h / pitch)));
    // Counts on through all four sides. The total is twice the sum of both step counts and so is
    // even, which keeps odd and even alternating where the round closes.
    int count = 0;
    const auto lamp = [&](Point at) {
        ++count;
        const bool shines = lit == "all" || (lit == "odd" && count % 2) || (lit == "even" && count % 2 == 0);
        // The glow lies under the bulb, so it has to be painted first.
        if (shines)
            glow(on, at, size * 3.2, hex(0xFFE98A).faded(0.9));
        circle(on, at, size);
        fill(on, shines ? hex(0xFFFFF0) : hex(0xC98F4A), shines ? hex(0xFFE36A) : hex(0x8A5626));
        stroke(on, gold.line, 1.1);
        cairo_new_path(on);
    };
    // The four loops go clockwise from the upper left. Each begins at a corner and stops one bulb
    // short of the next, so no corner is drawn twice.
    for (int i = 0; i < across; ++i)
        lamp({b.x + b.w * i / across, b.y});
    for (int i = 0; i < down; ++i)
        lamp({b.x + b.w, b.y + b.h * i / down});
    // This loop and the next count down, to go on in the same direction along the bottom and up
    // the left side.
    for (int i = across; i > 0; --i)
        lamp({b.x + b.w * i / across, b.y + b.h});
    for (int i = down; i > 0; --i)
        lamp({b.x, b.y + b.h * i / down});
});

// bowl: of glass, half above its box's foot
const Look bowl("bowl", __FILE__, [](Canvas &on, const Box &box, Words &) {
    // An ellipse of twice the height, with its widest part on the box's foot. With a box 60 high
    // it starts at 2, is 116 high and has its centre at 60.
    ellipse(on, {box.x + 2, box.y + 2, box.w - 4, (box.h - 2) * 2});
    {
        const Clip inside(on);
        // Filling the box rather than the ellipse ends the colour at the box's foot, while the
        // clip gives it the curve above.
        rect(on, box);
        fill(on, hex(0x123A5E).faded(0.85), hex(0x1F6AA0).faded(0.75));
        glow(on, {box.x + box.w * 0.3, box.y + box.h * 0.3}, box.w * 0.4, white.faded(0.5));
    }
    // The filled box has replaced the path, so the ellipse is traced again for its line.
    ellipse(on, {box.x + 2, box.y + 2, box.w - 4, (box.h - 2) * 2});
    stroke(on, tones("sea").line, 2.4);
    cairo_new_path(on);
});

// crown [silver]: three points with knobs, and three gems on the band; of gold unless told silver
const Look crown("crown", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &metal = words.flag("silver") ? silver : gold;
    const Space space(on, box, 110, 86);
    // The shapes below are laid out around 50, and the grid is 110 wide; this puts them in its
    // middle at 55.
    cairo_translate(on, 5, 0);
    const Finish finish = skinOf(space, 0.3);
    path(on, "M10 30 C18 40 26 46 32 46 C40 40 46 28 50 14 C54 28 60 40 68 46 C74 46 82 40 90 30 L82 78 C62 "
             "84 38 84 18 78 Z");
    solid(on, metal, finish);
    // Painted after the metal, so that the knobs cover the sharp tips.
    for (const Point &tip : {Point{9, 26}, Point{50, 10}, Point{91, 26}}) {
        circle(on, tip, 7);
        solid(on, tones("coral"), finish);
    }
    path(on, "M18 68 C38 75 62 75 82 68");
    stroke(on, metal.shade, 3);
    for (const Point &gem : {Point{32, 62}, Point{50, 64}, Point{68, 62}}) {
        circle(on, gem, 4.5);
        // The middle gem is recognised by its x of exactly 50. If it is moved, this test has to
        // change too.
        solid(on, gem.x == 50 ? tones("sea") : tones("coral"),
              {.line = finish.line * 0.7, .rim = 0, .gloss = 0.4, .shadow = 0});
    }
});

// rainbow: an arch [thick=0.5], open below
const Look rainbowLook("rainbow", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // From the outermost band to the innermost. The six here match the division of `thick` by 6
    // and the count of the loop below.
    constexpr Color bands[] = {hex(0xFF5A5A), hex(0xFFA52E), hex(0xFFE94A),
                               hex(0x5FD84F), hex(0x35B7F5), hex(0xA763F0)};
    const double line = std::clamp(box.h * 0.035, 0.8, 1.6),
                 outer = std::min(box.w / 2, box.h * 1.1) - line - 0.5,
                 thick = outer * words.number("thick", 0.52), step = thick / 6;
    const Point middle{box.centre().x, box.y + outer + line + 0.5};
    // Flattens the arch when the box is too low for it. A box of 100 by 40 has a line of 1.4 and a
    // radius of 42.1, so the squeeze is 37.6 / 42.1 = 0.89 and the feet end half a unit above the
    // box's foot.
    const double squeeze = std::min(1.0, (box.h - line - 1) / outer);
    cairo_save(on);
    cairo_translate(on, middle.x, box.y + line + 0.5 + outer * squeeze);
    cairo_scale(on, 1, squeeze);
    // Flat ends stop the bands exactly at the feet. It is set after the save, so the restore takes
    // it back.
    cairo_set_line_cap(on, CAIRO_LINE_CAP_BUTT);
    const auto arch = [&](double radius, double width, Color color) {
        cairo_new_path(on);
        cairo_arc(on, 0, 0, radius, M_PI, 2 * M_PI);
        stroke(on, color, width);
    };
    // One dark arch under all the bands, wider by a line on both sides, serves as their outline.
    arch(outer - thick / 2, thick + 2 * line, tones("night").line);
    for (int i = 0; i < 6; ++i)
        arch(outer - step * (i + 0.5), step + 0.3, bands[i]);
    arch(outer - step * 0.8, step * 0.6, white.faded(0.45));
    cairo_restore(on);
    cairo_new_path(on);
});

// stand [lit]: of wood, round above, with a lamp; a countdown stands on it
const Look stand("stand", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool lit = words.flag("lit");
    const Tones &wood = tones("wood");
    // Runs 28 past the box's foot, which takes the lower rounding out of the box: a box 66 wide
    // has a corner radius of 25.2.
    const Box body{box.x + 3, box.y + 8, box.w - 6, box.h + 20};
    if (lit)
        glow(on, {box.centre().x, box.y + box.h * 0.6}, box.w * 0.56, hex(0xFFA52E).faded(0.9));
    const double round = body.w * 0.42;
    roundBox(on, body, round);
    solid(on, lit ? tones("sun") : wood, {.line = 2, .rim = 1.4, .gloss = 0.2, .shadow = 0});
    // The radius shrinks by the same 8 as the panel, which keeps its corners parallel to those of
    // the frame.
    roundBox(on, body.inner(8), round - 8);
    fill(on, lit ? hex(0xFFF3B0) : hex(0x5A3418), lit ? hex(0xFFB93A) : hex(0x3A1F0C));
    stroke(on, wood.line, 1.8);
    circle(on, {box.centre().x, box.y + 8}, 6);
    solid(on, lit ? tones("coral") : Tones(tones("pearl")),
          {.line = 1.6, .rim = 0.8, .gloss = 0.4, .shadow = 0});
    // This glow lies over the lamp, unlike the first one, which lies behind the whole stand.
    if (lit)
        glow(on, {box.centre().x, box.y + 8}, 14, hex(0xFFD36A).faded(0.9));
});

// popupbox COLOUR [THING]: of cardboard, open, with a plain front for a number; the thing rises from it
const Look popupbox("popupbox", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const std::string what = words.thing("star");
    const Space space(on, box, 60, 70);
    const Finish finish = skinOf(space, 0.15);
    // The side flaps are drawn around the middle at 30 and mirrored, before the parts that stand
    // in front of them.
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 30, 0);
        cairo_scale(on, side, 1);
        polygon(on, {{22, 28}, {29, 20}, {22, 16}, {12, 24}});
        solid(on, colour, finish);
        cairo_restore(on);
    }
    polygon(on, {{8, 28}, {15, 20}, {45, 20}, {52, 28}});
    solid(on, colour, finish);
    // Paints the opening dark over its own colour, so one looks into the box.
    fill(on, colour.line, colour.shade);
    glow(on, {30, 18}, 20, hex(0xFFF3B0).faded(0.9));
    thing(on, what, {18, 1, 24, 24});
    // The front begins at 26 and hides the lower edge of the opening at 28. It comes after the
    // thing and its glow, so they seem to rise from behind it.
    roundBox(on, {6, 26, 48, 38}, 4);
    solid(on, colour, finish);
    roundBox(on, {12, 30, 36, 22}, 5);
    fill(on, mix(colour.light, white, 0.35), colour.light);
    stroke(on, colour.line.faded(0.6), 1);
});

// pagecorner left|right: curled, with an arrow
const Look pagecorner("pagecorner", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool right = words.choice({"left", "right"}) == "right";
    const Space space(on, box, 64, 62);
    const Finish finish = skinOf(space, 0);
    cairo_save(on);
    // The corner is drawn for the right and flipped for the left, where x becomes 64 - x.
    if (!right) {
        cairo_translate(on, 64, 0);
        cairo_scale(on, -1, 1);
    }
    path(on, "M3 58 C20 50 22 34 20 18 C34 22 52 16 60 3 L60 58 Z");
    solid(on, {white, hex(0xFFF6DC), hex(0xE2C99A), hex(0x6B4420)}, finish);
    // The curl shares its left and upper edges with the page beneath, so both paths must be
    // changed together.
    path(on, "M3 58 C20 50 22 34 20 18 C34 22 52 16 60 3 C46 26 26 46 3 58 Z");
    solid(on, {white, hex(0xFFFCF2), hex(0xD9BE8C), hex(0x6B4420)}, finish);
    cairo_restore(on);
    // Placed after the restore, so the sign itself is not mirrored. Its box is mirrored by hand
    // instead: 32 to 57 becomes 7 to 32.
    thing(on, right ? "sign:arrow:coral" : "sign:left:coral",
          right ? Box{32, 32, 25, 25} : Box{7, 32, 25, 25});
});

// pin COLOUR [THING]: stuck into a chart, a round plate for the number, a sign above
const Look pin("pin", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sun");
    const std::string what = words.thing();
    const Space space(on, box, 52, 76);
    const Finish finish = skinOf(space, 0.25);
    // The shadow on the chart lies around the pin's tip at 26, 73 and goes under it.
    ellipse(on, {15, 68, 22, 6});
    fill(on, tones("wood").line.faded(0.35));
    path(on, "M26 73 C20 65 4 62 3 45 C3 30 13 20 26 20 C39 20 49 30 49 45 C48 62 32 65 26 73 Z");
    solid(on, colour, finish);
    ellipse(on, {9, 32, 34, 29});
    fill(on, mix(colour.body, colour.shade, 0.5), colour.body);
    stroke(on, colour.line, finish.line);
    // Without a thing the pin ends here, with no disc above it.
    if (what.empty())
        return;
    // The disc and the box of the thing share the centre 26, 14, so they have to move together.
    circle(on, {26, 14}, 10);
    solid(on, {white, white, hex(0xD9E3EB), colour.line}, finish);
    thing(on, what, {18, 6, 16, 16});
});

// inkspot [COLOUR]: a blot with a small drop beside it, both in one path so that they share one
// gradient and one line
const Look inkspot("inkspot", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("pearl");
    const Space space(on, box, 44, 36);
    path(on, "M6 20 C2 12 10 6 16 8 C20 2 30 2 32 8 C40 6 43 14 38 18 C43 24 36 31 30 28 C26 35 16 34 14 28 "
             "C8 30 4 26 6 20 Z M4 30 C7 29 8 33 5 34 C2 34 1 31 4 30 Z");
    fill(on, colour.body, colour.shade);
    stroke(on, colour.line.faded(0.5), 1);
});

} // namespace

} // namespace painter
