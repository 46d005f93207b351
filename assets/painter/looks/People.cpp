// Sailors, the old captain, the mermaid Tarisa, the harlequin Zambrel.

#include "painter/looks/Faces.h"

#include <cmath>

namespace painter {

namespace {

// The default colour of head, also used for the sailor's hands and the mermaid's body and arms;
// the harlequin has a pale face of his own.
const Tones skin{hex(0xFFEFDC), hex(0xFFD9B5), hex(0xE9A97C), hex(0x6B3420)};

// Draws around at and scales with wide. Only "sad" gives the closed mouth with its corners down;
// any other mood gets the open, laughing one.
void mouth(Canvas &on, Point at, const std::string &mood, double wide, Color line, double thick) {
    cairo_new_path(on);
    if (mood == "sad") {
        cairo_move_to(on, at.x - wide * 0.4, at.y + wide * 0.2);
        cairo_curve_to(on, at.x - wide * 0.2, at.y - wide * 0.2, at.x + wide * 0.2, at.y - wide * 0.2,
                       at.x + wide * 0.4, at.y + wide * 0.2);
    } else {
        cairo_move_to(on, at.x - wide * 0.5, at.y - wide * 0.12);
        // The curve sinks to about half of wide below at: with 13, the corners lie 1.6 above it
        // and the lowest point 6.4 below. Closing the path adds the straight upper lip.
        cairo_curve_to(on, at.x - wide * 0.3, at.y + wide * 0.7, at.x + wide * 0.3, at.y + wide * 0.7,
                       at.x + wide * 0.5, at.y - wide * 0.12);
        cairo_close_path(on);
        fill(on, hex(0x9B2335));
    }
    stroke(on, line, thick);
    cairo_new_path(on);
}

// A round head around (0, 0), 60 wide.
void head(Canvas &on, const Finish &finish, const std::string &mood, const Tones &colour = skin) {
    // The ears go first, so the head covers their inner halves. The caller must have moved the
    // origin to the middle of the face, and adds mouth and hair afterwards, since they lie over
    // the face.
    for (double x : {-30.0, 30.0}) {
        circle(on, {x, 4}, 6);
        solid(on, colour, finish);
    }
    path(on, "M0 -30 C22 -30 31 -14 31 2 C31 22 18 31 0 31 C-18 31 -31 22 -31 2 C-31 -14 -22 -30 0 -30 Z");
    solid(on, colour, finish);
    eye(on, {-12, 4}, 10, mood, -1);
    eye(on, {12, 4}, 10, mood, 1);
    cheeks(on, {0, 14}, 20, 10);
}

// sailor [girl] [joy|sad] [hold=THING] [captain]: a young sailor; the captain is old and wears a beard
const Look sailor("sailor", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words), hold = words.value("hold");
    const bool girl = words.flag("girl"), captain = words.flag("captain"), bust = words.flag("bust");
    const Space space(on, box, bust ? 92 : 100, bust ? 92 : 128);
    // From here on the origin is the middle of the face, as head needs it; body and cap are
    // measured from there too.
    cairo_translate(on, bust ? 46 : 50, bust ? 42 : 44);
    const Finish finish = skinOf(space);
    // Captain is asked before girl, so with both words the hair is white, though the girl's
    // bunches are still drawn.
    const Tones hair = captain ? Tones{white, hex(0xEEF2F5), hex(0xBDC9D4), hex(0x4A5968)}
                       : girl  ? Tones{hex(0xFFC27A), hex(0xE8823A), hex(0xB4521E), hex(0x5A2408)}
                               : Tones{hex(0xA66A3C), hex(0x6E3F20), hex(0x4D2912), hex(0x2E1606)};
    const Tones &coat = tones(captain ? "night" : "sea");
    // The bunches come before body and head because they hang behind them.
    if (girl) {
        for (int side : {-1, 1}) {
            cairo_save(on);
            cairo_scale(on, side, 1);
            path(on, "M26 -4 C42 0 46 20 36 36 C32 40 26 36 26 30 Z");
            solid(on, hair, finish);
            cairo_restore(on);
        }
    }
    // Body, legs and arms.
    if (!bust) {
        // Shoes, then trousers, then jacket: each covers the upper end of the one before, so no
        // joint shows.
        for (double x : {-13.0, 13.0}) {
            roundBox(on, {x - 11, 72, 22, 10}, 5);
            solid(on, tones("wood"), finish);
        }
        path(on, "M-26 56 L26 56 L24 76 L3 76 L0 68 L-3 76 L-24 76 Z");
        solid(on, coat, finish);
    }
    path(on, "M-20 30 C-29 34 -30 52 -28 62 C-14 66 14 66 28 62 C30 52 29 34 20 30 Z");
    solid(on, captain ? coat : Tones{white, hex(0xF7FAFC), hex(0xC9D7E3), hex(0x33486A)}, finish);
    if (captain) {
        for (double y : {42.0, 52.0, 62.0})
            for (double x : {-6.0, 6.0}) {
                circle(on, {x, y}, 2.4);
                fill(on, hex(0xFFD04A));
            }
    } else {
        path(on, "M-21 32 L21 32 C20 44 8 48 0 58 C-8 48 -20 44 -21 32 Z");
        solid(on, coat, finish);
        path(on, "M-7 46 L7 46 L0 58 Z");
        solid(on, tones("coral"), finish);
    }
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_scale(on, side, 1);
        // With something to hold the arms bend in and the hands meet at x -16 and 16 before the
        // chest; otherwise they hang at the sides. Sleeve and hand use the same test and must
        // agree.
        const bool up = !hold.empty();
        path(on, up ? "M26 38 C38 46 34 58 18 58" : "M25 38 C36 44 38 54 36 62");
        // An open line cannot be filled, so the sleeve is two strokes, the wider one leaving an
        // edge of finish.line on either side.
        stroke(on, coat.line, 11 + 2 * finish.line);
        stroke(on, captain ? coat.body : hex(0xF2F6FA), 11);
        circle(on, up ? Point{16, 58} : Point{36, 64}, 6);
        solid(on, skin, finish);
        cairo_restore(on);
    }
    head(on, finish, mood);
    if (captain) {
        // The beard lies over the chin and takes the place of the fringe. The captain's mouth is a
        // fixed curve, so his mood shows only in what head draws.
        path(on, "M-31 2 C-34 26 -20 44 0 46 C20 44 34 26 31 2 C28 14 18 16 10 15 C6 11 -6 11 -10 15 C-18 16 "
                 "-28 14 -31 2 Z");
        solid(on, hair, finish);
        path(on, "M-8 19 Q0 27 8 19");
        stroke(on, hex(0x9B2335), 3);
        circle(on, {0, 11}, 4.6);
        solid(on, {hex(0xFFD9B5), hex(0xF9A884), hex(0xDE7A5C), skin.line}, finish);
    } else {
        mouth(on, {0, 18}, mood, 13, skin.line, finish.line);
        path(on, "M-31 -2 C-30 -18 -20 -28 0 -28 C20 -28 30 -18 31 -2 C24 -4 20 -10 18 -16 C10 -8 -8 -8 -20 "
                 "-14 C-22 -8 -26 -4 -31 -2 Z");
        solid(on, hair, finish);
    }
    // A cap with its band.
    if (captain) {
        // The cap comes after the hair so that it presses it down.
        path(on, "M-33 -18 C-42 -34 -22 -42 0 -41 C22 -42 42 -34 33 -18 C18 -25 -18 -25 -33 -18 Z");
        solid(on, tones("night"), finish);
        path(on, "M-31 -15 C-20 -24 20 -24 31 -15 C28 -7 16 -11 0 -11 C-16 -11 -28 -7 -31 -15 Z");
        solid(on, tones("wood"), finish);
        circle(on, {0, -29}, 6);
        solid(on, tones("sun"), finish);
    } else {
        path(on, "M-27 -18 C-34 -34 -18 -41 0 -40 C18 -41 34 -34 27 -18 C14 -24 -14 -24 -27 -18 Z");
        solid(on, {white, hex(0xF7FAFC), hex(0xC9D7E3), hex(0x33486A)}, finish);
        path(on, "M-28 -16 C-16 -24 16 -24 28 -16 L26 -22 C14 -29 -14 -29 -26 -22 Z");
        solid(on, coat, finish);
    }
    if (!hold.empty())
        thing(on, hold, {-18, 38, 36, 30});
});

// tarisa [joy|sad] [bust]: the mermaid
const Look tarisa("tarisa", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words), hold = words.value("hold");
    const bool bust = words.flag("bust");
    const Space space(on, box, bust ? 96 : 112, bust ? 84 : 144);
    // Two units left of the middle in the full figure, since the tail's fin reaches farther to the
    // right than the hair does to the left.
    cairo_translate(on, bust ? 48 : 54, bust ? 42 : 44);
    const Finish finish = skinOf(space);
    const Tones hair{hex(0xC9FFF0), hex(0x4FD9C0), hex(0x1E9C93), hex(0x084C50)};
    const Tones tail{hex(0xE9D2FF), hex(0xA98BF0), hex(0x6B58C8), hex(0x2B1F6B)};
    const Tones fin{white, hex(0xD9BEFF), hex(0x9A78E0), tail.line};
    // The hair behind her comes first; the fringe is a second piece, drawn after the face.
    path(on, "M0 -36 C28 -36 42 -16 40 6 C48 16 44 34 36 44 C30 52 18 46 20 36 L-20 36 C-18 46 -30 52 -36 44 "
             "C-44 34 -48 16 -40 6 C-42 -16 -28 -36 0 -36 Z");
    solid(on, hair, finish);
    if (!bust) {
        // The fin precedes the tail, whose end then covers its root.
        path(on, "M39 78 C29 74 21 64 25 52 C34 51 40 55 41 63 C44 56 49 53 55 55 C57 67 52 77 45 80 Z");
        solid(on, fin, finish);
        path(on, "M38 74 Q32 66 30 58 M44 74 Q48 67 50 61");
        stroke(on, tail.body, 1.8);
    }
    path(on, "M-14 28 C-20 34 -18 44 -16 56 L16 56 C18 44 20 34 14 28 Z");
    solid(on, skin, finish);
    if (!bust) {
        // The tail begins at the hips, with a hem, and bends up to its fin.
        const char *const body =
            "M-17 51 C-10 58 10 58 17 51 C21 60 19 67 23 73 C27 79 34 78 38 73 L46 78 C42 "
            "90 28 97 10 96 C-14 95 -24 74 -17 51 Z";
        path(on, body);
        solid(on, tail, finish);
        // Lays the tail again as the shape for the clip, which cuts off the scales that run past
        // it.
        path(on, body);
        {
            const Clip inside(on);
            for (int row = 0; row < 4; ++row)
                for (int i = 0; i < 9; ++i) {
                    cairo_new_path(on);
                    // Each scale is the lower part of a small circle, and odd rows are moved by
                    // 4.5, half a scale, so that they sit between those above. Without the new
                    // path before it, cairo_arc would join each scale to the one before by a line.
                    cairo_arc(on, -22 + i * 9 + row % 2 * 4.5, 63 + row * 7.5, 4.5, 0.2, M_PI - 0.2);
                    stroke(on, tail.light.faded(0.75), 1.6);
                }
        }
        // The hem follows the scales and hides where the tail meets the skin.
        path(on, "M-17 51 C-10 58 10 58 17 51 L19 57 C10 64 -10 64 -19 57 Z");
        solid(on, fin, finish);
    }
    for (double x : {-7.0, 7.0}) {
        cairo_save(on);
        // Moves the origin to each shell in turn, so shape and ribs are written once; the ribs fan
        // out from (0, 6).
        cairo_translate(on, x, 42);
        path(on, "M-8 -4 C-4 -8 4 -8 8 -4 C8 3 4 7 0 7 C-4 7 -8 3 -8 -4 Z");
        solid(on, tones("rose"), finish);
        path(on, "M0 6 L-4 -4 M0 6 L0 -5 M0 6 L4 -4");
        stroke(on, tones("rose").shade, 1.2);
        cairo_restore(on);
    }
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_scale(on, side, 1);
        // The arms do not depend on hold; a held thing is simply laid before the chest at the end.
        path(on, bust ? "M17 36 C26 38 28 34 30 28" : "M17 34 C28 38 32 30 35 22");
        stroke(on, skin.line, 8 + 2 * finish.line);
        stroke(on, skin.body, 8);
        cairo_restore(on);
    }
    head(on, finish, mood);
    mouth(on, {0, 18}, mood, 13, skin.line, finish.line);
    path(on, "M-32 2 C-34 -22 -18 -33 0 -33 C18 -33 34 -22 32 2 C26 -2 20 -10 14 -20 C4 -8 -16 -6 -22 -10 "
             "C-26 -6 -30 -2 -32 2 Z");
    solid(on, hair, finish);
    path(on, "M-16 -26 C-10 -30 4 -31 10 -28");
    stroke(on, white.faded(0.8), 4);
    star(on, {20, -23}, 10, 5, 0.55, 12);
    solid(on, tones("coral"), finish);
    for (double x : {-24.0, -17.0, -10.0}) {
        // The pearls climb with the curve of the head: y is -25, -27.45 and -29.9 from left to
        // right.
        circle(on, {x, -25 - (x + 24) * 0.35}, 3.4);
        fillRound(on, white, hex(0xD3DCE8));
        stroke(on, tones("pearl").line, finish.line * 0.6);
    }
    if (mood == "sad")
        tear(on, {20, 14}, 4.5);
    if (!hold.empty())
        thing(on, hold, {-18, 34, 36, 32});
});

// zambrel [joy|sad] [jump] [bust]: the harlequin; jump: out of his box
const Look zambrel("zambrel", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string mood = moodOf(words);
    const bool jump = words.flag("jump"), bust = words.flag("bust");
    const Space space(on, box, bust ? 112 : 124, bust ? 96 : 152);
    cairo_translate(on, bust ? 56 : 62, 56);
    const Finish finish = skinOf(space);
    // Within this look gold means the tones of "sun" and hides the shared gold that the medallion
    // uses.
    const Tones &green = tones("forest"), &light = tones("leaf"), &gold = tones("sun");
    const Tones face{white, hex(0xFFF4E8), hex(0xE6C9AE), hex(0x4A2A20)};
    // Draws under whatever transform is in force, so a call inside a mirrored block lands on the
    // mirrored side. It leaves no path behind.
    const auto bell = [&](double x, double y, double size) {
        circle(on, {x, y}, size);
        solid(on, gold, finish);
        cairo_new_path(on);
        cairo_move_to(on, x - size * 0.6, y + size * 0.25);
        cairo_line_to(on, x + size * 0.6, y + size * 0.25);
        stroke(on, gold.line, size * 0.28);
        cairo_new_path(on);
    };
    if (!bust) {
        for (int side : {-1, 1}) {
            cairo_save(on);
            cairo_scale(on, side, 1);
            // Jump is asked before the mood, so he throws his arms up even when sad. The glove
            // below repeats the same tests, since it has to sit at the end of the chosen arm: (46,
            // 12) goes with (47, 8).
            path(on, jump || mood == "joy" ? "M20 40 C36 40 44 26 46 12"
                     : mood == "sad"       ? "M20 40 C30 50 30 60 26 70"
                                           : "M20 40 C34 44 42 52 44 40");
            stroke(on, green.line, 11 + 2 * finish.line);
            // The two greens change sides from part to part: the left arm is dark, the left leg
            // light, the left shoe dark again.
            stroke(on, side < 0 ? green.body : light.body, 11);
            circle(on,
                   jump || mood == "joy" ? Point{47, 8}
                   : mood == "sad"       ? Point{26, 73}
                                         : Point{45, 36},
                   6.4);
            solid(on, {white, white, hex(0xD5DEE6), hex(0x33424A)}, finish);
            cairo_restore(on);
        }
        // Jumping, he has no legs: the box drawn at the end stands in their place.
        if (!jump)
            for (int side : {-1, 1}) {
                cairo_save(on);
                cairo_scale(on, side, 1);
                path(on, "M10 64 L11 82");
                stroke(on, green.line, 12 + 2 * finish.line);
                stroke(on, side < 0 ? light.body : green.body, 12);
                path(on, "M3 80 C10 74 22 78 30 88 C32 92 28 94 24 92 L4 92 Z");
                solid(on, side < 0 ? green : light, finish);
                bell(30, 87, 4);
                cairo_restore(on);
            }
        path(on, "M-18 30 C-26 44 -24 62 -20 72 L20 72 C24 62 26 44 18 30 Z");
        solid(on, green, finish);
        {
            const Clip inside(on);
            for (double y = 30; y < 80; y += 16)
                for (double x = -24; x <= 24; x += 12) {
                    // Odd columns sink by 8, half the height of a lozenge, which gives the
                    // harlequin pattern. In C++ -1 % 2 is -1, which still counts as true, so the
                    // columns left of the middle are moved like those on the right.
                    const double down = int(std::lround(x / 12)) % 2 ? 8 : 0;
                    polygon(on, {{x, y - 8 + down}, {x + 6, y + down}, {x, y + 8 + down}, {x - 6, y + down}});
                    fill(on, light.body);
                }
        }
        // The lozenges have painted over the inner half of the body's edge, so it is drawn once
        // more.
        path(on, "M-18 30 C-26 44 -24 62 -20 72 L20 72 C24 62 26 44 18 30 Z");
        stroke(on, green.line, finish.line);
    }
    // The hat's three horns, each with a bell.
    path(on, "M-28 -12 C-40 -16 -46 -4 -50 4 C-54 -12 -50 -34 -28 -36 C-14 -38 -4 -30 0 -16 Z");
    solid(on, green, finish);
    path(on, "M28 -12 C40 -16 46 -4 50 4 C54 -12 50 -34 28 -36 C14 -38 4 -30 0 -16 Z");
    solid(on, light, finish);
    path(on, "M-16 -20 C-18 -38 -8 -50 2 -52 C10 -44 18 -34 16 -20 Z");
    solid(on, tones("berry"), finish);
    bell(-50, 6, 5.5);
    bell(50, 6, 5.5);
    bell(3, -50, 5.5);
    // Ruff and face.
    for (int i = 0; i < 9; ++i) {
        // Nine puffs from 0.02 to 0.98 of pi, a half ring below the chin with the fifth at (0,
        // 36). The face comes next and hides their inner parts.
        const double a = M_PI * (0.02 + i * 0.12);
        circle(on, {28 * std::cos(a), 18 + 18 * std::sin(a)}, 8);
        solid(on, {white, white, hex(0xD3E2DA), green.line}, finish);
    }
    path(on, "M0 -26 C22 -26 31 -12 31 3 C31 22 18 31 0 31 C-18 31 -31 22 -31 3 C-31 -12 -22 -26 0 -26 Z");
    solid(on, face, finish);
    for (int side : {-1, 1}) {
        // A lozenge around each eye, with the same middle as the eye that is drawn on it.
        polygon(on, {{side * 12.0, -10}, {side * 19.0, 4}, {side * 12.0, 20}, {side * 5.0, 4}});
        fill(on, (side < 0 ? green.body : light.body).faded(0.75));
        eye(on, {side * 12.0, 4}, 10, mood, side);
    }
    cheeks(on, {0, 14}, 23, 9);
    circle(on, {0, 10}, 4.4);
    solid(on, tones("coral"), finish);
    mouth(on, {0, 20}, mood, 17, face.line, finish.line);
    // The golden band goes over both hat and forehead and hides the seam between them.
    path(on, "M-31 -4 C-26 -24 26 -24 31 -4 C28 -16 12 -20 0 -20 C-12 -20 -28 -16 -31 -4 Z");
    solid(on, gold, finish);
    if (mood == "sad")
        tear(on, {22, 16}, 4.5);
    if (jump) {
        // The box is last, so that it hides the lower end of the body: its lid starts at y 57,
        // while the body reaches down to 72.
        polygon(on, {{-36, 62}, {36, 62}, {32, 94}, {-32, 94}});
        solid(on, tones("berry"), finish);
        roundBox(on, {-40, 57, 80, 10}, 3);
        solid(on, gold, finish);
        thing(on, "star", {-10, 70, 20, 20});
    }
});

} // namespace

} // namespace painter
