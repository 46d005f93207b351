// A picture book as large as a screen, and the paper landscapes that stand up from its pages.

#include "painter/Look.h"

#include <random>

namespace painter {

namespace {

// Both pages, bowed down towards the fold in the middle.
void pages(cairo_t *on, const Box &box) {
    const double m = box.x + box.w / 2, r = box.x + box.w, y = box.y, foot = box.y + box.h, w = box.w / 2;
    // Only the path is laid here; the caller fills, strokes or clips it, and has to call again
    // once a fill has used it up.
    cairo_new_path(on);
    cairo_move_to(on, box.x, y + 8);
    cairo_curve_to(on, box.x + w * 0.3, y - 3, m - w * 0.25, y - 3, m, y + 10);
    cairo_curve_to(on, m + w * 0.25, y - 3, r - w * 0.3, y - 3, r, y + 8);
    cairo_line_to(on, r, foot - 6);
    // The foot hangs lowest at the fold: it ends at foot there and at foot - 6 at the outer
    // corners, while the controls at foot - 16 lift the middle of each page.
    cairo_curve_to(on, r - w * 0.3, foot - 16, m + w * 0.25, foot - 16, m, foot);
    cairo_curve_to(on, m - w * 0.25, foot - 16, box.x + w * 0.3, foot - 16, box.x, foot - 6);
    cairo_close_path(on);
}

// spread [printed]: two empty pages; printed: what lies beneath is on them, and only there
const Look spread("spread", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool printed = words.flag("printed");
    const Tones &sand = tones("sand");
    const double middle = box.x + box.w / 2;
    if (printed) {
        // DEST_IN keeps what is already painted only where the mask is opaque, so the mask's shape
        // counts and its white does not.
        Canvas mask = on.layer();
        pages(mask, box);
        fill(mask, white);
        put(on, mask, {.anchor = {0, 0}, .how = CAIRO_OPERATOR_DEST_IN});
    } else {
        // The pages beneath show at the foot and the sides.
        for (int i = 5; i >= 0; --i) {
            pages(on, {box.x - i * 1.6, box.y, box.w + i * 3.2, box.h + i * 2.2});
            fill(on, i % 2 ? sand.body : sand.light);
            stroke(on, sand.line.faded(i ? 0.45 : 0.8), 1);
        }
        pages(on, box);
        fill(on, hex(0xFFFDF4), hex(0xFDF1D6));
    }
    pages(on, box);
    {
        // The block ends this clip before the outline is stroked, or the outer half of that line
        // would be cut away.
        const Clip inside(on);
        for (int side : {-1, 1}) {
            cairo_pattern_t *fold = cairo_pattern_create_linear(middle, 0, middle + side * 64, 0);
            cairo_pattern_add_color_stop_rgba(fold, 0, 0.32, 0.2, 0.1, 0.5);
            cairo_pattern_add_color_stop_rgba(fold, 0.25, 0.4, 0.26, 0.12, 0.16);
            cairo_pattern_add_color_stop_rgba(fold, 1, 0.4, 0.26, 0.12, 0);
            // Each half is filled on its own because a gradient carries its end colours on past
            // its ends: the dark first stop would otherwise cover the facing page.
            rect(on, {side < 0 ? box.x : middle, box.y - 4, box.w / 2, box.h + 8});
            cairo_set_source(on, fold);
            cairo_fill(on);
            cairo_pattern_destroy(fold);
            rect(on, {middle + side * 120 - 44, box.y - 4, 88, box.h + 8});
            cairo_pattern_t *shine =
                cairo_pattern_create_linear(middle + side * 120 - 44, 0, middle + side * 120 + 44, 0);
            cairo_pattern_add_color_stop_rgba(shine, 0, 1, 1, 1, 0);
            cairo_pattern_add_color_stop_rgba(shine, 0.5, 1, 1, 1, 0.2);
            cairo_pattern_add_color_stop_rgba(shine, 1, 1, 1, 1, 0);
            cairo_set_source(on, shine);
            cairo_fill(on);
            cairo_pattern_destroy(shine);
        }
    }
    pages(on, box);
    stroke(on, sand.line, 1.8);
    cairo_new_path(on);
});

// hills COLOUR [rows=4] [seed=1] [top=0.3]: sheets of cut paper, one before the other, paler towards the back
const Look hills("hills", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("leaf");
    const int rows = int(words.number("rows", 4));
    const double top = words.number("top", 0.3);
    // The same seed gives the same dots at every drawing.
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 49979687u);
    // Both ends can be reached: a remainder of 0 gives a, 4095 gives b.
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    rect(on, box);
    const Clip inside(on);
    for (int row = 0; row < rows; ++row) {
        // With 4 rows and top 0.3 the sheets start at 0.3, 0.475, 0.65 and 0.825 of the height. No
        // rows, no loop, so nothing is divided by zero.
        const double part = double(row) / rows, y = box.y + box.h * (top + (1 - top) * part);
        const double pitch = 150 + 60 * part, high = 26 - 10 * part;
        const auto ridge = [&](double down) {
            cairo_new_path(on);
            // Starts 0.3, 0.73 or 1.16 pitches left of the box in turn, so that crests of
            // neighbouring rows don't line up.
            const double from = box.x - pitch * (0.3 + 0.43 * (row % 3));
            cairo_move_to(on, from, y + down);
            for (double x = from; x < box.x + box.w + pitch; x += pitch)
                cairo_curve_to(on, x + pitch * 0.3, y - high + down, x + pitch * 0.7, y - high + down,
                               x + pitch, y + (row % 2 ? 8 : 4) + down);
            // The lower corners lie beyond both ends of the ridge and below the box, which keeps
            // the pale edge of the sides and foot outside the clip.
            cairo_line_to(on, box.x + box.w + 2 * pitch, box.y + box.h + 20);
            cairo_line_to(on, box.x - 2 * pitch, box.y + box.h + 20);
            cairo_close_path(on);
        };
        ridge(0);
        // Shifted upwards, to fall on the sheet behind.
        shadow(on, colour.line.faded(0.45), 5, {0, -4});
        const Color face = mix(mix(colour.light, white, 0.45), colour.body, 0.25 + 0.6 * part);
        fill(on, mix(face, white, 0.25), mix(face, colour.shade, 0.25));
        stroke(on, white.faded(0.75), 2.4);
        // Dots start 20 below the ridge line, clear of its dips, and the next sheet covers those
        // it overlaps.
        for (int i = 0; i < 10; ++i) {
            circle(on, {between(box.x, box.x + box.w), y + between(20, 70)}, between(1.2, 2.6));
            fill(on, white.faded(0.4));
        }
    }
    cairo_new_path(on);
});

} // namespace

} // namespace painter
