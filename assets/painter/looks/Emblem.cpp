// What tells one kind of game from another, simple enough for a few points across.

#include "painter/looks/Faces.h"

#include <algorithm>

namespace painter {

namespace {

// stopwatch [COLOUR]
const Look stopwatch("stopwatch", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    // The figures below count on a sheet of 100 by 112 that Space lays into the box, so they stay
    // the same at whatever size the emblem is drawn.
    const Space space(on, box, 100, 112);
    // Points turn into sheet units here, and the smaller the emblem, the more units a point takes.
    // The cap keeps the outline from swallowing the figure: where 1.2 points would come to 12
    // units, the line stays at 7.
    const Finish finish{.line = std::min(space.points(1.2), 7.0), .rim = 0, .gloss = 0, .shadow = 0};
    // Stem before cap and case: the cap overlaps its upper end and the case, whose top lies at 65
    // - 40 = 25, hides its foot at 28.
    roundBox(on, {42, 12, 16, 16}, 2);
    solid(on, colour, finish);
    roundBox(on, {32, 5, 36, 13}, 5);
    solid(on, colour, finish);
    path(on, "M82 24 L92 34");
    stroke(on, colour.line, 15);
    circle(on, {50, 65}, 40);
    solid(on, colour, finish);
    circle(on, {50, 65}, 28);
    fill(on, white, hex(0xE4EEF4));
    cairo_new_path(on);
    cairo_move_to(on, 50, 65);
    // Cairo's angles grow clockwise here, so the arc runs from twelve to three o'clock. Starting
    // at the middle and closing there makes it a wedge; the two hands drawn afterwards lie along
    // its straight edges.
    cairo_arc(on, 50, 65, 28, -M_PI / 2, 0);
    cairo_close_path(on);
    fill(on, colour.light);
    path(on, "M50 44 L50 65 L66 65");
    stroke(on, colour.line, 8);
});

// spyglass [COLOUR]: drawn out, looking to the upper right
const Look spyglass("spyglass", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("night");
    const Space space(on, box, 118, 118);
    const Finish finish{.line = std::min(space.points(1.2), 7.0), .rim = 0, .gloss = 0.4, .shadow = 0};
    cairo_translate(on, 59, 59);
    // With the origin in the middle of the sheet, the tube can be laid flat along x from -58 to
    // 58. The turn, about 40 degrees, lifts its wide end to the upper right.
    cairo_rotate(on, -0.7);
    roundBox(on, {-58, -11, 32, 22}, 4);
    solid(on, gold, finish);
    roundBox(on, {-32, -16, 40, 32}, 4);
    solid(on, colour, finish);
    roundBox(on, {4, -22, 46, 44}, 4);
    solid(on, colour, finish);
    roundBox(on, {44, -26, 14, 52}, 5);
    solid(on, gold, finish);
    // Comes last because it covers the joint, where the middle tube ends at 8 and the wide one
    // begins at 4.
    roundBox(on, {0, -22, 9, 44}, 3);
    solid(on, gold, finish);
});

// twins THING: the same twice
const Look twins("twins", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string what = words.thing("star");
    // In a box 100 wide the first copy takes 0 to 64 and the second 36 to 100. They overlap by 28,
    // with the second on top.
    const double w = box.w * 0.64, h = box.h * 0.64;
    thing(on, what, {box.x, box.y, w, h});
    thing(on, what, {box.x + box.w - w, box.y + box.h - h, w, h});
});

// note [COLOUR]: two of music, under one beam
const Look note("note", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("berry");
    const Space space(on, box, 100, 100);
    // Beam, stems and heads form a single closed outline, so no inner line parts them.
    path(on,
         "M32 14 L90 4 L90 68 C90 80 82 86 72 86 C62 86 56 80 56 73 C56 65 64 59 74 59 L76 59 L76 30 L46 35 "
         "L46 80 C46 90 38 96 27 96 C17 96 10 90 10 83 C10 75 19 69 29 69 L32 69 Z");
    solid(on, colour, skinOf(space, 0.35));
});

// speaker [COLOUR]
const Look speaker("speaker", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const Space space(on, box, 104, 90);
    path(on,
         "M6 30 L24 30 L52 8 C55 6 58 7 58 11 L58 79 C58 83 55 84 52 82 L24 60 L6 60 C4 60 3 59 3 57 L3 33 "
         "C3 31 4 30 6 30 Z");
    solid(on, colour, skinOf(space, 0.35));
    path(on, "M68 32 C74 39 74 51 68 58 M80 20 C92 34 92 56 80 70");
    // The dark stroke goes under the light one and shows on both sides of it by 2 units and half a
    // point.
    stroke(on, colour.line, 9 + 2 * space.points(0.5));
    path(on, "M68 32 C74 39 74 51 68 58 M80 20 C92 34 92 56 80 70");
    stroke(on, colour.light, 5);
});

// handset [COLOUR]: a phone that shakes
const Look handset("handset", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("night");
    const Space space(on, box, 112, 100);
    // The marks mirror each other about x = 56, the middle of the phone (30 + 52 / 2); move them
    // together with it.
    path(on, "M20 34 L12 50 L20 66 M6 40 L1 50 L6 60 M92 34 L100 50 L92 66 M106 40 L111 50 L106 60");
    stroke(on, tones("coral").body, 6);
    roundBox(on, {30, 4, 52, 92}, 9);
    solid(on, colour, skinOf(space, 0.1));
    roundBox(on, {36, 15, 40, 62}, 3);
    fill(on, tones("lagoon").light, tones("sea").body);
    circle(on, {56, 86}, 4.5);
    fill(on, white.faded(0.85));
});

// megaphone [COLOUR]: calls to the upper right
const Look megaphone("megaphone", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const Space space(on, box, 112, 100);
    const Finish finish = skinOf(space, 0.3);
    path(on, "M34 62 L46 92 C47 95 45 97 42 97 L34 97 C31 97 29 96 28 93 L20 64 Z");
    solid(on, tones("sand"), finish);
    // The wide end runs from 84 86 to 70 4, and the mouth painted over it uses the same two
    // points, so they must change together.
    path(on, "M8 38 C2 42 2 62 10 68 L38 64 L84 86 C80 60 76 32 70 4 L32 32 Z");
    solid(on, colour, finish);
    path(on, "M70 4 C60 6 70 84 84 86 C98 82 84 2 70 4 Z");
    solid(on, tones("sand"), finish);
    path(on, "M94 22 L106 14 M98 42 L111 42 M97 62 L108 70");
    stroke(on, tones("sun").light, 6);
});

// eye [COLOUR]: to look at something
const Look eye("eye", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const Space space(on, box, 112, 72);
    path(on, "M4 36 C28 -6 84 -6 108 36 C84 78 28 78 4 36 Z");
    solid(on, {white, white, hex(0xDDE8EE), colour.line}, skinOf(space, 0));
    circle(on, {56, 36}, 24);
    fill(on, colour.body, colour.shade);
    circle(on, {56, 36}, 12);
    fill(on, colour.line);
    // This glint lies about 12 units from the middle, which is the pupil's radius, so it straddles
    // the pupil's edge.
    circle(on, {64, 27}, 6.5);
    fill(on, white);
});

// chat [COLOUR]: somebody is writing
const Look chat("chat", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sea");
    const Space space(on, box, 104, 92);
    path(on, "M20 4 L84 4 C95 4 100 10 100 20 L100 52 C100 62 95 68 84 68 L48 68 L24 88 L27 68 L20 68 C9 68 "
             "4 62 4 "
             "52 L4 20 C4 10 9 4 20 4 Z");
    solid(on, {white, white, hex(0xDCE9F2), colour.line}, skinOf(space, 0));
    // Spaced 22 apart around 52, the middle of the sheet; 36 is halfway down the bubble without
    // its tail.
    for (const double x : {30, 52, 74}) {
        circle(on, {x, 36}, 7);
        fill(on, colour.body);
    }
});

} // namespace

} // namespace painter
