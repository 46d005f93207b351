// Fields and waters of the island of pumpkins.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// scarecrow: friendly, with a bird on its arm
const Look scarecrow("scarecrow", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, standing(box, 120, 140), 120, 140);
    const Finish finish = skinOf(space, 0.1), plain{.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0};
    const Tones &wood = tones("wood"), &berry = tones("berry");
    const Tones sack{hex(0xFFF0C4), hex(0xF0D290), hex(0xC99C50), hex(0x5E3C14)};
    // The pole goes first; the coat hides it down to y 118 and only its foot shows below.
    rect(on, {56, 60, 8, 80});
    solid(on, wood, plain);
    // Three straws fan out from each cuff, their ends 7.7 above, level with and 7.7 below the arm.
    // Their roots start 2 units inside the sleeve, which is drawn later and covers them.
    for (int side : {-1, 1})
        for (double turn : {-0.35, 0.0, 0.35}) {
            cairo_new_path(on);
            cairo_move_to(on, 60 + side * 46, 72);
            cairo_line_to(on, 60 + side * 58, 72 + turn * 22);
            stroke(on, gold.line, 4.4);
            stroke(on, gold.body, 2.2);
        }
    path(on, "M12 64 L46 58 L74 58 L108 64 L108 80 L82 80 L86 118 L34 118 L38 80 L12 80 Z");
    solid(on, berry, finish);
    path(on, "M34 118 L38 126 L44 118 L50 127 L56 118 L62 127 L68 118 L74 127 L80 118 L84 126 L86 116");
    stroke(on, gold.line, 4.4);
    stroke(on, gold.body, 2.2);
    roundBox(on, {66, 92, 16, 16}, 3);
    solid(on, tones("sun"), plain);
    ellipse(on, {38, 22, 44, 42});
    solid(on, sack, finish);
    eye(on, {51, 42}, 5, "happy", -1);
    eye(on, {69, 42}, 5, "happy", 1);
    path(on, "M52 52 Q60 58 68 52");
    stroke(on, sack.line, 2);
    cheeks(on, {60, 49}, 14, 8);
    path(on, "M26 28 C40 34 80 34 94 28 C88 20 80 20 76 20 L70 2 L48 4 L44 20 C38 20 32 22 26 28 Z");
    solid(on, tones("sun"), finish);
    path(on, "M44 19 C54 23 68 23 76 19");
    stroke(on, tones("coral").body, 4);
    // Leaves no path behind for the next drawing to add to.
    cairo_new_path(on);
});

// bridge: planks in a crooked bow, with two lanterns
const Look bridge("bridge", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, standing(box, 200, 96), 200, 96);
    const Finish finish = skinOf(space, 0.08), plain{.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0};
    const Tones &wood = tones("wood");
    // Only sets the path. Shifting the whole curve keeps the rails and the deck parallel.
    const auto bow = [&](double down) {
        cairo_new_path(on);
        cairo_move_to(on, 4, 74 + down);
        cairo_curve_to(on, 56, 34 + down, 136, 40 + down, 196, 70 + down);
    };
    const auto rail = [&](double down, double thick) {
        bow(down);
        stroke(on, wood.line, thick + 2 * finish.line);
        stroke(on, wood.light, wood.body, thick);
    };
    // Painted from back to front: far rail, deck, seams, posts, near rail, lanterns. In another
    // order the far rail would cross the planks.
    rail(-16, 4);
    bow(0);
    stroke(on, wood.line, 22 + 2 * finish.line);
    stroke(on, wood.body, 22);
    cairo_new_path(on);
    for (int i = 0; i <= 15; ++i) {
        // The middle of each seam follows a slope from 74 to 70 less a parabola that is 27 high
        // halfway. At part 0.5 that gives 74 - 2 - 27 = 45, where the curve of bow is at 45.75.
        // These numbers are separate from bow, so a new curve there needs new ones here.
        const double part = i / 15.0, x = 8 + 184 * part, y = 74 - 4 * part - 4 * part * (1 - part) * 27;
        cairo_move_to(on, x + 2, y - 11);
        cairo_line_to(on, x - 2, y + 12);
    }
    stroke(on, wood.line.faded(0.75), 1.8);
    for (const Point &post : {Point{14, 76}, Point{72, 58}, Point{132, 60}, Point{188, 76}}) {
        roundBox(on, {post.x - 3.5, post.y - 14, 7, 30}, 2);
        solid(on, wood, plain);
    }
    rail(2, 4);
    for (const Point &post : {Point{40, 58}, Point{162, 58}}) {
        cairo_new_path(on);
        cairo_move_to(on, post.x, post.y);
        cairo_line_to(on, post.x + 2, post.y - 42);
        cairo_line_to(on, post.x + 16, post.y - 42);
        stroke(on, wood.line, 5.5);
        // The glow shares its middle with the lantern and comes before it, so the light lies
        // behind.
        glow(on, {post.x + 16, post.y - 28}, 26, hex(0xFFD45A).faded(0.8));
        roundBox(on, {post.x + 9, post.y - 38, 14, 19}, 5);
        fill(on, hex(0xFFF6B8), hex(0xFF9E2A));
        stroke(on, tones("coral").line, finish.line);
        cairo_new_path(on);
    }
});

} // namespace

} // namespace painter
