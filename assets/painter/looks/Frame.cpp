// What holds a picture: photo frames, carved frames with an opening, puzzle pieces and their boards, books.

#include "painter/looks/Faces.h"

#include <random>

namespace painter {

namespace {

// photo [COLOUR|gold|silver|white] [thick=4] [open]: a square frame with a pale ground for a face; open:
// nothing inside
const Look photo("photo", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string metal = words.choice({"white", "gold", "silver"});
    const std::string name = words.colourName("");
    const bool open = words.flag("open");
    // A named colour wins over the metal words. Sand is never seen, since the plain white frame
    // gets its own tones below. The last branch makes a copy, which turns the whole choice into a
    // temporary that the reference keeps alive.
    const Tones &colour = !name.empty()       ? tones(name)
                          : metal == "gold"   ? gold
                          : metal == "silver" ? silver
                                              : Tones(tones("sand"));
    const Tones rim =
        name.empty() && metal == "white" ? Tones{white, hex(0xFFFDF8), hex(0xE3D6BE), hex(0x6B4420)} : colour;
    // A side of 60 gives 4.2 thick and a line of 1.5; a side of 20 would give 1.4 and 0.5, and is
    // lifted to 2 and 0.8.
    const double side = std::min(box.w, box.h),
                 thick = words.number("thick", std::clamp(side * 0.07, 2.0, 7.0)),
                 line = std::clamp(side * 0.025, 0.8, 1.5);
    // The further 1.5 off the height leaves a free strip under the frame.
    const Box body{box.x + line, box.y + line, box.w - 2 * line, box.h - 2 * line - 1.5};
    const double radius = std::min(side * 0.14, 9.0);
    const Box inner = body.inner(thick);
    cairo_new_path(on);
    // The frame is built on a layer of its own because the opening is made by erasing. Done
    // straight on the canvas, that would also erase what was painted there before.
    Canvas frame = on.layer();
    roundBox(frame, body, radius);
    solid(frame, rim, {.line = line, .rim = 0.9, .gloss = 0.3, .shadow = 1});
    // The inner corner is tighter than the outer one so that the rim looks even; it never drops
    // below 1.
    roundBox(frame, inner, std::max(1.0, radius - thick * 0.6));
    if (open) {
        // Clearing ignores the colour, so white only serves to fill the shape. The operator has to
        // return to OVER before the stroke, or the edge would be erased too.
        cairo_set_operator(frame, CAIRO_OPERATOR_CLEAR);
        fill(frame, white);
        cairo_set_operator(frame, CAIRO_OPERATOR_OVER);
        stroke(frame, rim.line, line * 1.4);
    } else {
        fill(frame, hex(0xE6F3F8), hex(0xC4DBE6));
        stroke(frame, rim.line.faded(0.8), line);
    }
    put(on, frame);
});

// portrait THING [COLOUR of the ground]: a face in its frame
const Look portrait("portrait", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &ground = words.colour("sea");
    const std::string who = words.thing("gull");
    thing(on, "photo:sun", box);
    // A side of 60 gives an inset of 6, close to the photo's own rim, so the ground meets the
    // frame.
    const double inset = std::clamp(std::min(box.w, box.h) * 0.1, 3.0, 9.0);
    const Box inner = box.inner(inset);
    roundBox(on, inner, 4);
    // Ground, rays and face are all cut to the opening from here on.
    const Clip inside(on);
    rect(on, inner);
    fill(on, ground.light, ground.body);
    thing(on, "rays:filled:strength=0.35", inner);
    // The face reaches to 0.1 + 0.92 = 1.02 of the opening's height. The clip trims the rest, so
    // no gap shows at its foot.
    thing(on, who, {inner.x + inner.w * 0.06, inner.y + inner.h * 0.1, inner.w * 0.88, inner.h * 0.92});
});

// frame wood|driftwood|flags|gold|… [rim=43]: carved, open inside
const Look frame("frame", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("wood");
    const bool golden = words.flag("gold"), corners = words.flag("corners");
    const double rim = words.number("rim", 20), radius = words.number("round", 8);
    // The word gold overrules a colour given beside it.
    const Tones &body = golden ? gold : colour;
    Canvas layer = on.layer();
    // Two units stay free at the top and sides and four at the foot.
    const Box outer{box.x + 2, box.y + 2, box.w - 4, box.h - 6};
    roundBox(layer, outer, radius);
    solid(layer, body, {.line = 1.8, .rim = 1.4, .gloss = 0, .shadow = 2});
    {
        // Bevels: light from above on each moulding.
        roundBox(layer, outer, radius);
        const Clip inside(layer);
        for (int i = 0; i < 3; ++i) {
            // With a rim of 20 the three mouldings lie 4.4, 9.6 and 14.8 in from the outer edge,
            // all on the wood.
            const double in = rim * (0.22 + 0.26 * i);
            roundBox(layer, outer.inner(in), radius * 0.7);
            stroke(layer, body.shade.faded(0.75), rim * 0.07 + 1);
            cairo_translate(layer, 0, rim * 0.06 + 0.8);
            stroke(layer, body.light.faded(0.8), rim * 0.04 + 0.6);
            cairo_translate(layer, 0, -rim * 0.06 - 0.8);
        }
    }
    // Measured from the box and not from the outer edge, so whoever lays something behind the
    // frame finds the opening exactly one rim in from the box. The wood itself is narrower: with
    // 20 it is 18 wide at the sides and 16 at the foot.
    const Box window = box.inner(rim);
    roundBox(layer, window, 3);
    cairo_set_operator(layer, CAIRO_OPERATOR_CLEAR);
    fill(layer, white);
    cairo_set_operator(layer, CAIRO_OPERATOR_OVER);
    stroke(layer, body.line, 3);
    // The dark edge reaches 1.5 on to the wood. This light line covers 1.8 to 3 from the opening
    // and so stays clear of it.
    roundBox(layer, box.inner(rim - 2.4), 4);
    stroke(layer, body.light.faded(0.7), 1.2);
    if (corners)
        for (double x : {outer.x, outer.x + outer.w})
            for (double y : {outer.y, outer.y + outer.h}) {
                cairo_save(layer);
                cairo_translate(layer, x, y);
                // Flips the axes so that positive x and y point into the frame at each corner; one
                // drawing then serves all four. The save and restore around it keep one corner's
                // flip from reaching the next.
                cairo_scale(layer, x < box.centre().x ? 1 : -1, y < box.centre().y ? 1 : -1);
                const double s = rim * 1.25;
                cairo_new_path(layer);
                cairo_move_to(layer, 1, 1);
                cairo_line_to(layer, s, 1);
                cairo_curve_to(layer, s * 0.9, s * 0.5, s * 0.5, s * 0.9, 1, s);
                cairo_close_path(layer);
                solid(layer, golden ? silver : gold, {.line = 1.5, .rim = 1, .gloss = 0.2, .shadow = 0});
                circle(layer, {s * 0.3, s * 0.3}, rim * 0.1);
                fill(layer, gold.line.faded(0.7));
                cairo_restore(layer);
            }
    put(on, layer);
});

// window [night|wood|…] [tab=144]: a cut-out in a board, with an inner edge and a dark tab for its heading
const Look window("window", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("wood");
    const double tab = words.number("tab", 0), radius = words.number("round", 6);
    Canvas hole = on.layer();
    roundBox(hole, box, radius);
    fill(hole, white);
    // DEST_OUT takes away from the canvas wherever the layer is painted, whatever its colour. The
    // board must therefore be on the canvas already, and what belongs behind the hole has to come
    // from another layer or be drawn later.
    put(on, hole, {.anchor = {0, 0}, .how = CAIRO_OPERATOR_DEST_OUT});
    if (tab > 0) {
        roundBox(on, box, radius);
        const Clip inside(on);
        // Starts 20 outside the box, so the clip cuts off its rounded corners at the top and left
        // and only the lower right one shows. What remains is tab wide and 50 - 20 = 30 high.
        roundBox(on, {box.x - 20, box.y - 20, tab + 20, 50}, 10);
        fill(on, mix(colour.shade, colour.line, 0.3), colour.line);
        roundBox(on, {box.x - 20, box.y - 20, tab + 20, 50}, 10);
        stroke(on, colour.light.faded(0.6), 1.5);
    }
    // Negative insets grow the box, and the radius grows by as much to keep the corners parallel.
    // The dark line ends 2.2 outside the opening, just where the light one begins.
    roundBox(on, box.inner(-1), radius + 1);
    stroke(on, colour.line, 2.4);
    roundBox(on, box.inner(-2.8), radius + 2.8);
    stroke(on, white.faded(0.6), 1.2);
});

// One side of a piece: knobs go out (1), in (-1) or are missing (0).
void pieceSide(cairo_t *on, Point from, Point to, int knob) {
    const double dx = to.x - from.x, dy = to.y - from.y;
    // Both measures are shares of the side's length, the second at right angles to it, so a knob
    // grows with its side. On a side of 74 the top, at 0.26, stands about 19 out.
    const auto at = [&](double along, double out) {
        return Point{from.x + dx * along + dy * out * knob, from.y + dy * along - dx * out * knob};
    };
    if (knob) {
        // The head, from 0.34 to 0.66, is wider than the foot, from 0.38 to 0.62, which gives the
        // knob its neck.
        const Point a = at(0.38, 0), b = at(0.34, 0.2), c = at(0.5, 0.26), d = at(0.66, 0.2), e = at(0.62, 0),
                    a1 = at(0.42, 0.04), b0 = at(0.32, 0.1), e0 = at(0.68, 0.1), e1 = at(0.58, 0.04),
                    c0 = at(0.36, 0.26), c1 = at(0.64, 0.26);
        cairo_line_to(on, a.x, a.y);
        cairo_curve_to(on, a1.x, a1.y, b0.x, b0.y, b.x, b.y);
        cairo_curve_to(on, c0.x, c0.y, c0.x, c0.y, c.x, c.y);
        cairo_curve_to(on, c1.x, c1.y, c1.x, c1.y, d.x, d.y);
        cairo_curve_to(on, e0.x, e0.y, e1.x, e1.y, e.x, e.y);
    }
    cairo_line_to(on, to.x, to.y);
}

// piece [COLOUR] [THING]: one jigsaw piece
const Look piece("piece", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const bool pale = words.flag("white"); // a white rim
    const std::string what = words.thing();
    const Space space(on, box, 126, 100);
    const Finish finish = skinOf(space, 0.3);
    // Corners of the piece without its knobs. Top, left and right need margins for knobs of about
    // 18 or 19 units; the foot has its knob turned inwards and needs little.
    const double l = 26, t = 24, r = 100, b = 92;
    if (pale) { // its rim needs room
        // Shrinks about the middle of the sheet, which stays where it is: x = 100 moves to 63 + 37
        // * 0.9 = 96.3.
        cairo_translate(on, 63, 50);
        cairo_scale(on, 0.9, 0.9);
        cairo_translate(on, -63, -50);
    }
    cairo_new_path(on);
    cairo_move_to(on, l, t);
    // The sides run clockwise, each starting where the last one ended, as pieceSide needs.
    pieceSide(on, {l, t}, {r, t}, 1);
    pieceSide(on, {r, t}, {r, b}, 1);
    pieceSide(on, {r, b}, {l, b}, -1);
    pieceSide(on, {l, b}, {l, t}, 1);
    cairo_close_path(on);
    if (pale) {
        shadow(on, colour.line.faded(0.4), space.points(2), {0, space.points(1.5)});
        // Strokes lie half inside the path, and the last solid covers that half. Outside remain 5
        // units of white and beyond them the dark line.
        stroke(on, colour.line, 2 * (finish.line + 5));
        stroke(on, white, 10);
        solid(on, colour, {.line = 0, .rim = 0, .gloss = 0.3, .shadow = 0});
    } else {
        solid(on, colour, finish);
    }
    if (!what.empty())
        thing(on, what, {36, 34, 54, 50});
});

// book [COLOUR] [THING]: closed, with its picture on the cover
const Look book("book", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const std::string what = words.thing();
    const bool clasp = words.flag("clasp");
    const Space space(on, box, 86, 104);
    const Finish finish = skinOf(space, 0.12);
    // Painted from back to front: back cover, pages, front cover. As the front ends at 87, the
    // pages at 92 and the back at 98, a strip of each shows at the foot.
    roundBox(on, {8, 8, 74, 90}, 6);
    solid(on, colour, finish);
    // The path is still there after solid, so this repaints the inside in a darker tone.
    fill(on, colour.shade, mix(colour.shade, colour.line, 0.4));
    roundBox(on, {12, 6, 68, 86}, 3);
    solid(on, tones("sand"), {.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0});
    cairo_new_path(on);
    // Both lines fall into the strip of pages that stays visible, between 87 and 92.
    for (double y : {89.0, 91.0}) {
        cairo_move_to(on, 14, y);
        cairo_line_to(on, 79, y);
    }
    stroke(on, tones("sand").shade, 1);
    roundBox(on, {5, 3, 74, 84}, 5);
    solid(on, colour, finish);
    // The strip is only the clip; filling the whole cover through it gives the spine the cover's
    // rounded corners on the left.
    rect(on, {5, 3, 9, 84});
    {
        const Clip inside(on);
        roundBox(on, {5, 3, 74, 84}, 5);
        fill(on, colour.shade.faded(0.85));
    }
    roundBox(on, {19, 9, 54, 72}, 4);
    stroke(on, gold.shade, 3);
    stroke(on, gold.light, 1.6);
    ellipse(on, {21, 16, 50, 58});
    fill(on, colour.light.faded(0.55));
    if (!what.empty())
        thing(on, what, {22, 20, 48, 50});
    if (clasp) {
        // Reaches from 70 to 84 and so grips over the cover's edge at 79.
        roundBox(on, {70, 36, 14, 18}, 4);
        solid(on, gold, finish);
    }
});

// openbook [COLOUR] [THING]: lies open, something may stand on its pages
const Look openbook("openbook", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const std::string what = words.thing();
    const bool shining = words.flag("shining");
    // A bare book takes 74 units. With light or a thing above it the sheet grows to 120, and the
    // shift below moves the book down by 46, so that negative y is the room over the pages.
    const double high = what.empty() && !shining ? 74 : 120;
    const Space space(on, box, 130, high);
    cairo_translate(on, 0, high - 74);
    const Finish finish = skinOf(space, 0.1);
    path(on, "M4 16 L62 20 L68 20 L126 16 L122 70 L68 74 L62 74 L8 70 Z");
    solid(on, colour, finish);
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 65, 0);
        // Draws the right page as it is and the left one mirrored about the fold at x = 65.
        cairo_scale(on, side, 1);
        path(on, "M0 18 C14 6 38 6 54 12 L52 62 C36 58 14 58 0 68 Z");
        solid(on, {white, hex(0xFFF8E6), hex(0xE2CFA4), hex(0x5A3A1C)},
              {.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0});
        // A darker band beside the fold, where the page bends down.
        path(on, "M0 18 C5 13 10 11 14 10 L12 60 C8 61 4 64 0 68 Z");
        fill(on, tones("sand").shade.faded(0.5));
        path(on, "M18 22 C28 19 38 19 46 21 M18 31 C28 28 38 28 46 30 M17 40 C28 37 38 37 45 39 M17 49 C28 "
                 "46 38 46 45 48");
        stroke(on, tones("sand").shade, 2);
        cairo_restore(on);
    }
    if (shining) {
        // Light rises from the pages, soft at both ends.
        cairo_pattern_t *light = cairo_pattern_create_linear(0, -44, 0, 40);
        // The stops count from y = -44 down to 40, so the strongest light, at 0.62, lies near y =
        // 8, on the pages. The first pair names its type, which lets the others be bare braces.
        for (const auto &[at, strength] : {std::pair{0.0, 0.0}, {0.62, 0.8}, {0.78, 0.7}, {1.0, 0.0}})
            cairo_pattern_add_color_stop_rgba(light, at, 1, 0.95, 0.66, strength);
        polygon(on, {{22, 40}, {108, 40}, {128, -44}, {2, -44}});
        cairo_set_source(on, light);
        cairo_fill(on);
        cairo_pattern_destroy(light);
        for (const Point &at : {Point{30, -14}, Point{98, -26}, Point{64, -36}, Point{110, 2}})
            sparkle(on, at, 8, hex(0xFFFBE0));
    }
    // Comes after the light and ends at y = 32, so it seems to stand on the pages.
    if (!what.empty())
        thing(on, what, {30, -44, 70, 76});
});

// keyring [silver|gold] THING: a ring with its pendant
const Look keyring("keyring", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &metal = words.flag("silver") ? silver : gold;
    const std::string what = words.thing("star");
    const Space space(on, box, 87, 99);
    const double line = space.line();
    circle(on, {43.5, 19}, 14);
    // The dark stroke is wider by two lines, which leaves an outline of one line on either side of
    // the metal.
    stroke(on, metal.line, 6 + 2 * line);
    stroke(on, metal.light, metal.shade, 6);
    cairo_new_path(on);
    cairo_arc(on, 43.5, 19, 15, 3.5, 4.9);
    stroke(on, white.faded(0.9), 1.8);
    // As many links as it takes to reach what hangs there.
    Canvas probe(55, 54, 1);
    // The probe is as large as the pendant's place below, 55 by 54 at one pixel a unit, so a row
    // found here is also the distance down from y = 41.
    thing(probe, what, probe.box());
    int top = 0;
    // Looks down the middle column for the first pixel with an alpha of at least 150; the top byte
    // holds it. The limit of 20 ends the search when the middle is empty.
    while (top < 20 && probe.row(top)[27] >> 24 < 150)
        ++top;
    // Links are 11 high and 9 apart, so they overlap by 2. If the pendant starts at row 10, links
    // stand at 31 and 40, and the second ends at 51, which is 41 + 10. With row 0 one link is
    // enough.
    for (double y = 31; y < 33 + top; y += 9) {
        ellipse(on, {39.5, y, 8, 11});
        stroke(on, metal.line, 3 + 2 * line);
        stroke(on, metal.body, 3);
    }
    cairo_new_path(on);
    sticker(on, what, {16, 41, 55, 54}, 0, {.cream = 1.2, .line = 1.2, .shadow = 1, .dark = metal.line});
});

// wheel [COLOUR]: a ship's wheel
const Look wheel("wheel", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &wood = words.colour("wood");
    const Space space(on, box, 110, 110);
    const Finish finish = skinOf(space, 0.2);
    cairo_translate(on, 55, 54);
    for (int i = 0; i < 8; ++i) {
        // Without save and restore the turns would add up from spoke to spoke.
        cairo_save(on);
        cairo_rotate(on, i * M_PI / 4);
        roundBox(on, {-3.5, -44, 7, 44}, 3);
        solid(on, wood, finish);
        path(on, "M-4 -38 C-7 -44 -5 -51 0 -51 C5 -51 7 -44 4 -38 Z");
        solid(on, wood, finish);
        cairo_restore(on);
    }
    // Rim and gold band share this one path: each stroke is narrower than the last and leaves the
    // edges of the one before in sight. It comes after the spokes so that it crosses over them.
    circle(on, {0, 0}, 31);
    stroke(on, wood.line, 11 + 2 * finish.line);
    stroke(on, mix(wood.light, wood.body, 0.3), wood.shade, 11);
    stroke(on, gold.line, 4.6);
    stroke(on, gold.light, gold.body, 2.6);
    for (int i = 0; i < 8; ++i) {
        // Half a step on, so the studs sit between the spokes.
        const double a = (i + 0.5) * M_PI / 4;
        circle(on, {31 * std::cos(a), 31 * std::sin(a)}, 2);
        fill(on, gold.light);
    }
    // The hub covers the point where the spokes meet.
    circle(on, {0, 0}, 11);
    solid(on, gold, finish);
    circle(on, {0, 0}, 4);
    fill(on, gold.shade);
});

// buoy [COLOUR] [SIGN]: a striped float with a plain plate for its number, a sign on top
const Look buoy("buoy", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sun");
    const std::string what = words.thing(), kind = words.choice({"float", "cupcake", "pumpkin"});
    const bool lit = !words.flag("dark");
    const Space space(on, box, 71, 61);
    const double line = std::min(space.points(1.5), 2.0);
    const Finish finish{.line = line, .rim = 1, .gloss = 0.25, .shadow = 0};
    ellipse(on, {3, 45, 65, 14});
    fill(on, white.faded(0.55));
    if (kind == "cupcake") {
        path(on, "M10 32 L61 32 L55 56 L16 56 Z");
        solid(on, tones("sand"), finish);
        path(on, "M5 32 C2 22 12 18 18 20 C20 8 34 4 40 10 C50 6 58 12 56 20 C66 20 70 28 65 34 C56 38 14 38 "
                 "5 32 Z");
        solid(on, colour, finish);
        roundBox(on, {13, 22, 45, 25}, 9);
        fill(on, mix(colour.light, white, 0.75).faded(0.95));
        stroke(on, colour.line.faded(0.5), 1);
        thing(on, "🍒", {29, -1, 14, 14});
        // Leaves before the sign is drawn, so a cupcake, like the pumpkin below, shows none.
        return;
    }
    if (kind == "pumpkin") {
        // The pumpkin has its own tones and ignores the colour. The word dark matters for this
        // kind alone: it dulls the skin and plate and drops the glow.
        const Tones skin = lit ? Tones{hex(0xFFD27A), hex(0xFB8C1E), hex(0xC9540E), hex(0x5E2306)}
                               : Tones{hex(0x9C8478), hex(0x6E5850), hex(0x4A3934), hex(0x2A1E1A)};
        // Painted before the skin, so the light shows only around it.
        if (lit)
            glow(on, {35.5, 34}, 36, hex(0xFFC93A));
        path(on, "M35 14 C52 8 67 18 67 34 C67 52 52 57 35 56 C18 57 4 52 4 34 C4 18 18 8 35 14 Z");
        solid(on, skin, finish);
        path(on, "M18 14 C8 24 8 44 18 54 M53 14 C63 24 63 44 53 54");
        stroke(on, skin.shade, 2);
        path(on, "M33 14 C32 8 34 4 40 3 L43 7 C39 8 39 11 39 14 Z");
        solid(on, tones("leaf"), finish);
        roundBox(on, {14, 22, 43, 25}, 10);
        fill(on, lit ? hex(0xFFF6C8) : hex(0x8E786E), lit ? hex(0xFFDD72) : hex(0x7C675E));
        stroke(on, skin.line.faded(0.5), 1);
        return;
    }
    // A disc on the water: striped all round, with a plain face.
    const auto side = [&] {
        path(on,
             "M4 34 C4 25 18 20 35.5 20 C53 20 67 25 67 34 L67 44 C67 53 53 58 35.5 58 C18 58 4 53 4 44 Z");
    };
    constexpr Box face{4, 20, 63, 29};
    // The outline is laid here for the body and the clip, and once more at the end, where its line
    // must run over the stripes and the top.
    side();
    solid(on, colour, finish);
    fill(on, colour.shade);
    {
        const Clip inside(on);
        // Centred at 14.5, 35.5 and 56.5, even about the middle of the float.
        for (double x : {9.0, 30.0, 51.0}) {
            rect(on, {x, 34, 11, 30});
            fill(on, white, hex(0xC6D4E0));
        }
    }
    ellipse(on, face);
    fill(on, colour.light, colour.body);
    {
        const Clip inside(on);
        for (int i = 0; i < 6; ++i) {
            // White wedges start every 60 degrees and are 0.5 radians wide, about 29 degrees, so
            // white and colour take nearly equal turns. Their reach of 60 by 30 goes well past the
            // face, and the clip trims them to it.
            const double a = (15 + i * 60) * M_PI / 180;
            polygon(on,
                    {face.centre(),
                     {face.centre().x + 60 * std::cos(a), face.centre().y + 30 * std::sin(a)},
                     {face.centre().x + 60 * std::cos(a + 0.5), face.centre().y + 30 * std::sin(a + 0.5)}});
            fill(on, white);
        }
    }
    ellipse(on, face);
    stroke(on, colour.line, line * 0.9);
    ellipse(on, {11, 22.5, 49, 23.5});
    fill(on, mix(colour.body, colour.shade, 0.45), colour.body);
    stroke(on, colour.line, line);
    ellipse(on, {13.5, 24, 44, 20.5});
    stroke(on, colour.light.faded(0.6), 1);
    side();
    stroke(on, colour.line, line);
    if (!what.empty()) {
        // The disc's foot, at 21.8, overlaps the float's upper edge at 20, so the sign seems fixed
        // to it.
        circle(on, {35.5, 12}, 9.8);
        solid(on, {white, white, hex(0xD9E3EB), colour.line}, finish);
        thing(on, what, {28, 4.5, 15, 15});
    }
});

// sky of a card: rays on a colour, clouds at the foot
const Look stage("stage", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const double radius = words.number("round", 8);
    roundBox(on, box, radius);
    {
        const Clip inside(on);
        rect(on, box);
        fill(on, mix(colour.light, colour.body, 0.35), mix(colour.light, white, 0.35));
        thing(on, "rays:filled:count=14:strength=0.4", box);
        glow(on, box.centre(), std::max(box.w, box.h) * 0.5, white.faded(0.65));
    }
    // Laid anew outside the clip, so that the full width of the line shows and not just its inner
    // half.
    roundBox(on, box, radius);
    stroke(on, colour.line.faded(0.75), 1.6);
    cairo_new_path(on);
});

// card [COLOUR|gold] [plate=COLOUR] [picture=THING] [ground=COLOUR]: goods for sale; plate: where the price
// stands
const Look card("card", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool golden = words.flag("gold");
    const Tones &colour = golden ? gold : words.colour("sand");
    const std::string plate = words.value("plate"), ground = words.value("ground", "sea");
    // The default height equals the width the picture gets below, so it comes out square. In a box
    // of 24 or less it isn't positive, and the picture is left out, as with window=0.
    const double plateHigh = words.number("foot", 46), top = words.number("top", 36),
                 picture = words.number("window", box.w - 24);
    const double radius = 12;
    const Box body{box.x + 2, box.y + 2, box.w - 4, box.h - 7};
    roundBox(on, body, radius);
    shadow(on, colour.line.faded(0.45), 2.5, {0, 2});
    // Shadow, line and fill share one path. The fill covers the inner half of the line and leaves
    // 1.7 outside.
    stroke(on, colour.line, 3.4);
    fill(on, mix(colour.light, white, 0.2), mix(colour.light, colour.body, golden ? 0.9 : 1));
    {
        const Clip inside(on);
        roundBox(on, body.inner(1), radius);
        stroke(on, white.faded(0.8), 2.6);
        rect(on, {body.x, body.y + body.h - 5, body.w, 5});
        fill(on, colour.shade.faded(0.7));
    }
    if (picture > 0)
        thing(on, "stage:" + ground, {box.x + 12, box.y + top, box.w - 24, picture});
    // The plate ends 10 above the foot of the box, exactly where the dark strip begins (2 - 7 - 5
    // = -10); change these together.
    if (!plate.empty())
        thing(on, "button:" + plate, {box.x + 8, box.y + box.h - plateHigh - 10, box.w - 16, plateHigh});
});

// shellfan [COLOUR]: an open scallop, to carry a name
const Look shellfan("shellfan", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("rose");
    const Space space(on, box, 216, 130);
    cairo_translate(on, 8, 0);
    const Finish finish = skinOf(space, 0.1);
    cairo_new_path(on);
    cairo_move_to(on, 84, 118);
    cairo_line_to(on, 14, 82);
    constexpr int ribs = 9;
    // Takes i from 0 to 9 across the upper arc, from 1.06 to 1.94 pi. A half step gives the middle
    // of a scallop, which is why i is no whole number.
    const auto rim = [](double i) {
        const double a = M_PI * (1.06 + 0.88 * i / ribs);
        return Point{100 + 92 * std::cos(a), 100 + 88 * std::sin(a)};
    };
    cairo_line_to(on, rim(0).x, rim(0).y);
    for (int i = 0; i < ribs; ++i) {
        const Point from = rim(i), to = rim(i + 1), top = rim(i + 0.5);
        const double out = 1.12;
        // The ends stay on the arc while the control points are pushed out from 100 100 by 12 and
        // 16 percent, which makes each scallop bulge.
        cairo_curve_to(on, 100 + (from.x - 100) * out, 100 + (from.y - 100) * out, 100 + (top.x - 100) * 1.16,
                       100 + (top.y - 100) * 1.16, to.x, to.y);
    }
    cairo_line_to(on, 186, 82);
    cairo_line_to(on, 116, 118);
    cairo_close_path(on);
    solid(on, colour, finish);
    fill(on, mix(colour.light, white, 0.2), mix(colour.light, colour.body, 0.75));
    {
        const Clip inside(on);
        // Nine scallops have eight grooves between them, so the two ends are skipped. The grooves
        // meet at 100 122, behind the foot that is painted last.
        for (int i = 1; i < ribs; ++i) {
            const Point tip = rim(i);
            cairo_new_path(on);
            cairo_move_to(on, 100, 122);
            cairo_line_to(on, tip.x, tip.y);
            stroke(on, colour.shade.faded(0.45), 3);
        }
    }
    roundBox(on, {76, 108, 48, 16}, 7);
    solid(on, colour, finish);
});

} // namespace

} // namespace painter
