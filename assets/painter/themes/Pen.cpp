/*
 * Draws shapes on a cairo context as lit bodies with a dark outline, the light falling from the
 * upper left. Solid shapes lay a path on the shared context and hand it to finish, which paints
 * it; tube, dot, mark and flat paint theirs directly. Both ways end with an empty path, so the
 * next shape starts afresh. Colours come as four tones from a table of named inks, and the width
 * of the outline also sets the size of highlights and the least size of small features.
 */
#include "painter/themes/Pen.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace painter::book {

namespace {

// Shade and line are not just darker: green is cut more than blue, and both are mixed with a
// violet, so shadows keep some colour instead of turning grey.
Tones tonesOf(uint32_t rgb) {
    const Color body = hex(rgb);
    const Color dark = mix({body.r * 0.42, body.g * 0.38, body.b * 0.42}, hex(0x2A1838), 0.3);
    return {mix(body, hex(0xFFFDEB), 0.5), body,
            mix({body.r * 0.74, body.g * 0.74, body.b * 0.78}, hex(0x5A3C96), 0.1), dark};
}

} // namespace

// The table is built on the first call and never changed, so references to its entries stay valid
// to the end of the program. Names it lacks are passed on to tones.
const Tones &ink(std::string_view name) {
    static const std::map<std::string_view, Tones> inks = {
        {"red", tonesOf(0xEB4238)},    {"pink", tonesOf(0xFF9DBF)},
        {"orange", tonesOf(0xFF8B2B)}, {"yellow", tonesOf(0xFFCC33)},
        {"cream", tonesOf(0xFFEFCB)},  {"snow", {white, hex(0xFBFDFF), hex(0xCFDDEC), hex(0x566A8C)}},
        {"ice", tonesOf(0xBFE6FA)},    {"sky", tonesOf(0x7CCBFA)},
        {"blue", tonesOf(0x3B8BEA)},   {"navy", tonesOf(0x2F4C94)},
        {"violet", tonesOf(0x9D6FE3)}, {"mint", tonesOf(0x9BE5C8)},
        {"teal", tonesOf(0x2DB4AA)},   {"green", tonesOf(0x5DBB45)},
        {"moss", tonesOf(0x3F8A4B)},   {"straw", tonesOf(0xECC66E)},
        {"gold", tonesOf(0xFFBE32)},   {"tan", tonesOf(0xD9A46C)},
        {"skin", tonesOf(0xFFD7B5)},   {"brown", tonesOf(0x9C6137)},
        {"brick", tonesOf(0xCB5F42)},  {"stone", tonesOf(0xB4BDC7)},
        {"slate", tonesOf(0x71819A)},  {"ink", tonesOf(0x414257)},
        {"lilac", tonesOf(0xCDB4F5)},  {"peach", tonesOf(0xFFC49B)},
        {"lime", tonesOf(0xA5DB45)},
    };
    const auto found = inks.find(name);
    return found == inks.end() ? tones(name) : found->second;
}

// Expects the shape as the current path. The fill preserves it because the highlight and the
// outline need it again.
void Pen::finish(const Tones &colour) {
    const Box box = extents(on);
    cairo_pattern_t *light =
        cairo_pattern_create_linear(box.x + box.w * 0.25, box.y, box.x + box.w * 0.6, box.y + box.h);
    const Color stops[] = {mix(colour.light, colour.body, 0.3), mix(colour.light, colour.body, 0.85),
                           colour.body, mix(colour.body, colour.shade, 0.9)};
    const double places[] = {0, 0.35, 0.55, 1};
    for (int i = 0; i < 4; ++i)
        cairo_pattern_add_color_stop_rgb(light, places[i], stops[i].r, stops[i].g, stops[i].b);
    cairo_set_source(on, light);
    // The context holds its own reference to the pattern, so ours can be given up before the fill.
    cairo_pattern_destroy(light);
    cairo_fill_preserve(on);

    // With a line of 2, a shape needs more than 12 on its shorter side; on smaller ones the
    // highlight would crowd out the body.
    if (std::min(box.w, box.h) > 6 * line) {
        // The path once more, moved down and right: only its upper left edge lies inside.
        cairo_path_t *outline = cairo_copy_path(on);
        cairo_save(on);
        cairo_clip(on);
        cairo_translate(on, line * 1.1, line * 1.3);
        cairo_append_path(on, outline);
        stroke(on, colour.light.faded(0.75), line * 1.1);
        cairo_restore(on);
        // Clipping consumed the path, and cairo_restore brings back the clip and the shift but not
        // a path. So the outline is put back from the copy, now unshifted, for the final stroke.
        cairo_new_path(on);
        cairo_append_path(on, outline);
        cairo_path_destroy(outline);
    }
    stroke(on, colour.line, line);
    cairo_new_path(on);
}

void Pen::oval(Point centre, double rx, double ry, const Tones &colour, double turn) {
    cairo_save(on);
    cairo_translate(on, centre.x, centre.y);
    cairo_rotate(on, turn * M_PI / 180);
    ellipse(on, {-rx, -ry, 2 * rx, 2 * ry});
    // Restored before finish, so that only the path is turned: the light still falls from the
    // upper left on a tilted oval.
    cairo_restore(on);
    finish(colour);
}

void Pen::box(const Box &box, double radius, const Tones &colour) {
    roundBox(on, box, radius);
    finish(colour);
}

void Pen::blob(Points points, const Tones &colour) {
    smooth(on, points);
    finish(colour);
}

void Pen::shape(Points points, const Tones &colour) {
    cairo_new_path(on);
    for (const Point &point : points)
        cairo_line_to(on, point.x, point.y);
    cairo_close_path(on);
    finish(colour);
}

void Pen::path(std::string_view svg, const Tones &colour) {
    painter::path(on, svg);
    finish(colour);
}

void Pen::tube(Points points, double width, const Tones &colour) {
    smooth(on, points, false);
    stroke(on, colour.line, width + line);
    stroke(on, mix(colour.body, colour.shade, 0.35), width - line);
    stroke(on, mix(colour.body, colour.light, 0.25), (width - line) * 0.55);
    cairo_new_path(on);
}

void Pen::star(Point centre, double radius, const Tones &colour, int points, double inner) {
    painter::star(on, centre, radius, points, inner);
    finish(colour);
}

void Pen::dot(Point centre, double rx, double ry, Color color) {
    ellipse(on, {centre.x - rx, centre.y - ry, 2 * rx, 2 * ry});
    fill(on, color);
    cairo_new_path(on);
}

void Pen::mark(Points points, double width, Color color) {
    smooth(on, points, false);
    stroke(on, color, width);
    cairo_new_path(on);
}

void Pen::flat(Points points, Color color) {
    cairo_new_path(on);
    for (const Point &point : points)
        cairo_line_to(on, point.x, point.y);
    cairo_close_path(on);
    fill(on, color);
    cairo_new_path(on);
}

// shape should only lay a path, as the clip is made from whatever is current when it returns. The
// restore lifts the clip again, and the path is cleared in case marks left one.
void Pen::within(const std::function<void()> &shape, const std::function<void()> &marks) {
    cairo_save(on);
    shape();
    cairo_clip(on);
    marks();
    cairo_restore(on);
    cairo_new_path(on);
}

void Pen::eye(Point centre, double radius) {
    dot(centre, radius, radius * 1.15, hex(0x2B2033));
    dot({centre.x - radius * 0.3, centre.y - radius * 0.4}, radius * 0.42, radius * 0.42, white);
}

void Pen::face(Point middle, double size, Mood mood) {
    const Color dark = hex(0x2B2033);
    // size is the distance between the eyes. At 20 with a line of 2, r is 3.2 and the eyes sit 10
    // to either side; on tiny faces the line sets a lower limit so the eyes stay visible.
    const double r = std::max(size * 0.16, line * 0.9), half = size / 2;
    both([&](double side) {
        const double x = middle.x + side * half;
        if (mood == Mood::Asleep)
            mark({{x - r * 1.2, middle.y}, {x, middle.y + r * 0.8}, {x + r * 1.2, middle.y}}, r * 0.7, dark);
        else if (mood == Mood::Laughing)
            mark({{x - r * 1.2, middle.y + r * 0.5},
                  {x, middle.y - r * 0.7},
                  {x + r * 1.2, middle.y + r * 0.5}},
                 r * 0.75, dark);
        else
            eye({x, middle.y}, r);
        dot({x + side * r * 1.1, middle.y + size * 0.3}, r * 1.1, r * 0.75, hex(0xFF6F7D).faded(0.55));
    });
    const double y = middle.y + size * 0.2, w = size * 0.17;
    if (mood == Mood::Laughing) {
        painter::path(on, "M-1,0 Q0,0.35 1,0 Q0.9,1.5 0,1.5 Q-0.9,1.5 -1,0 Z");
        // The mouth is drawn in units and replayed under a scale: for size 20, w is 3.4 and one
        // unit 4.08. The scale is undone before the fill, as the path keeps its place.
        cairo_path_t *mouth = cairo_copy_path(on);
        cairo_new_path(on);
        cairo_save(on);
        cairo_translate(on, middle.x, y);
        cairo_scale(on, w * 1.2, w * 1.2);
        cairo_append_path(on, mouth);
        cairo_restore(on);
        cairo_path_destroy(mouth);
        fill(on, hex(0x8E2436));
        cairo_new_path(on);
    } else {
        mark({{middle.x - w, y}, {middle.x, y + w * 0.75}, {middle.x + w, y}}, std::max(r * 0.6, line * 0.7),
             dark);
    }
}

void Pen::emoji(std::string_view glyph, Point foot, double size, double turn) {
    // The anchor is the middle of the lower edge, so foot is where the glyph stands.
    put(on, painter::emoji(glyph),
        {.at = foot, .anchor = {0.5, 1}, .width = size, .height = size, .turn = turn});
}

// part is called for the left and then the right; it mirrors itself by multiplying its x offsets
// by side.
void Pen::both(const std::function<void(double side)> &part) {
    part(-1);
    part(1);
}

} // namespace painter::book
