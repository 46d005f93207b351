/*
 * Draws the small parts of a face in proportion to a size the caller gives, and supplies a common
 * finish and a way to stand a figure in a box. The mood travels as a plain string: moodOf picks it
 * from the words and eye branches on it, using shine for the glints of an open eye. Each drawing
 * function ends with an empty path, so that a caller's next cairo line doesn't join on to it.
 */
#include "painter/looks/Faces.h"

#include <cmath>

namespace painter {

Finish skinOf(const Space &space, double gloss) {
    return {.line = space.line(), .rim = space.points(0.8), .gloss = gloss, .shadow = space.points(1.2)};
}

void shine(Canvas &on, Point at, double w, double h, double turn, double alpha) {
    cairo_save(on);
    cairo_translate(on, at.x, at.y);
    cairo_rotate(on, turn);
    ellipse(on, {-w / 2, -h / 2, w, h});
    fill(on, white.faded(alpha));
    cairo_restore(on);
    cairo_new_path(on);
}

void eye(Canvas &on, Point at, double size, const std::string &mood, int side) {
    if (mood == "joy" || mood == "sleep") {
        cairo_new_path(on);
        // Joy strokes the upper part of a circle, sleep the lower part; y grows downwards, so
        // angles between pi and 2 pi lie above the centre.
        if (mood == "joy")
            cairo_arc(on, at.x, at.y + size * 0.35, size * 0.62, M_PI * 1.12, M_PI * 1.88);
        else
            cairo_arc(on, at.x, at.y - size * 0.3, size * 0.62, M_PI * 0.12, M_PI * 0.88);
        stroke(on, pupil, size * 0.3);
        cairo_new_path(on);
        return;
    }
    if (mood == "hurt") {
        cairo_new_path(on);
        cairo_move_to(on, at.x - side * size * 0.5, at.y - size * 0.5);
        cairo_line_to(on, at.x + side * size * 0.45, at.y);
        cairo_line_to(on, at.x - side * size * 0.5, at.y + size * 0.5);
        stroke(on, pupil, size * 0.28);
        cairo_new_path(on);
        return;
    }
    ellipse(on, {at.x - size * 0.42, at.y - size * 0.6, size * 0.84, size * 1.2});
    fill(on, pupil);
    shine(on, {at.x + size * 0.12, at.y - size * 0.24}, size * 0.36, size * 0.42, 0, 1);
    shine(on, {at.x - size * 0.14, at.y + size * 0.26}, size * 0.18, size * 0.18, 0, 0.8);
    if (mood == "sad") {
        cairo_new_path(on);
        // The inner end of the brow sits higher (1.2 against 0.86 sizes above the eye), which
        // makes it sad.
        cairo_move_to(on, at.x - side * size * 0.5, at.y - size * 1.2);
        cairo_line_to(on, at.x + side * size * 0.4, at.y - size * 0.86);
        stroke(on, pupil, size * 0.24);
        cairo_new_path(on);
    }
}

void tear(Canvas &on, Point at, double size) {
    cairo_save(on);
    cairo_translate(on, at.x, at.y);
    // The drop is drawn from -1 to 1, so it becomes twice the size high.
    cairo_scale(on, size, size);
    path(on, "M0 -1 C0.7 0 0.8 1 0 1 C-0.8 1 -0.7 0 0 -1 Z");
    fill(on, hex(0xC5F1FF), hex(0x49B8F0));
    cairo_restore(on);
    cairo_new_path(on);
}

std::string moodOf(Words &words) {
    return words.choice({"happy", "joy", "sad", "sleep", "hurt"});
}

void cheeks(Canvas &on, Point middle, double apart, double size) {
    for (int side : {-1, 1}) {
        ellipse(on, {middle.x + side * apart - size / 2, middle.y - size * 0.3, size, size * 0.6});
        fill(on, hex(0xFF9FA8).faded(0.65));
    }
    cairo_new_path(on);
}

Box standing(const Box &box, double width, double height) {
    // The smaller ratio lets both sides fit: 40 by 20 in a box of 80 by 100 at 0, 0 scales by 2
    // and gives {0, 60, 80, 40}. Width and height must not be zero.
    const double scale = std::min(box.w / width, box.h / height);
    return {box.x + (box.w - width * scale) / 2, box.y + box.h - height * scale, width * scale,
            height * scale};
}

} // namespace painter
