/*
 * Draws shapes and finished pictures onto pixel canvases through Cairo, with colours looked up by
 * name in a fixed palette. The state its functions share is the context's current path: a path
 * builder sets it, then fill, stroke, shadow and solid paint it and leave it in place, so one
 * shape can go through several of them in turn. Finished canvases are laid on others as bare
 * pixels scaled back by their density, which is also how shadow brings in a blurred silhouette
 * made on a canvas of its own. Cairo's device scale turns points into pixels outside the matrix,
 * so an identity matrix still means points from the canvas's top left corner.
 */
#include "painter/Paint.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>
#include <utility>
#include <vector>

namespace painter {

// --- Colours

Color mix(Color a, Color b, double share) {
    // Alpha is blended like the other channels and colours are not premultiplied here. A share of
    // 0.25 from black to white gives 0.25 in each of red, green and blue.
    const double rest = 1 - share;
    return {a.r * rest + b.r * share, a.g * rest + b.g * share, a.b * rest + b.b * share,
            a.a * rest + b.a * share};
}

namespace {

// The keys view string literals, which live as long as the program. Gold, silver and bronze are
// constants in the header and not in here, so tones("gold") throws.
const std::map<std::string_view, Tones> palette = {
    {"leaf", {hex(0xC9F257), hex(0x5CBF2F), hex(0x2C8A24), hex(0x12491B)}},
    {"sun", {hex(0xFFE873), hex(0xFFB020), hex(0xD9720B), hex(0x6E3204)}},
    {"lemon", {hex(0xFFFBB8), hex(0xFFE436), hex(0xDDAE10), hex(0x63470A)}},
    {"coral", {hex(0xFFA283), hex(0xF4553C), hex(0xB92A27), hex(0x5C1014)}},
    {"sea", {hex(0x86E4FA), hex(0x259FE0), hex(0x1268B0), hex(0x0A2F5C)}},
    {"lagoon", {hex(0xB5F7E4), hex(0x35CDBE), hex(0x158E8E), hex(0x08484F)}},
    {"berry", {hex(0xE6B3FF), hex(0xA45BE6), hex(0x6B2FB0), hex(0x34125F)}},
    {"wood", {hex(0xDDA060), hex(0xAE6A33), hex(0x7A431B), hex(0x43210D)}},
    {"sand", {hex(0xFFFAE8), hex(0xFBE8BD), hex(0xE2BE80), hex(0x6B4420)}},
    {"pearl", {hex(0xF0F3F5), hex(0xBFCBD4), hex(0x8696A3), hex(0x44525E)}},
    {"night", {hex(0x4C78B8), hex(0x254A86), hex(0x14305F), hex(0x081834)}},
    {"rose", {hex(0xFFC9DC), hex(0xF4739F), hex(0xC23C70), hex(0x5E1234)}},
    {"forest", {hex(0x6CC47F), hex(0x26804C), hex(0x125634), hex(0x06301D)}},
};

} // namespace

const Tones &tones(std::string_view name) {
    // The reference returned points into the palette itself, which is const, so callers may keep
    // it.
    const auto found = palette.find(name);
    if (found == palette.end())
        throw std::runtime_error("no colour is called \"" + std::string(name) + '"');
    return found->second;
}

bool isColour(std::string_view name) {
    return palette.contains(name);
}

// --- The canvas

Canvas::Canvas(double width, double height, double density)
    : wide(width)
    , high(height)
    , dense(density)
    , pixelsWide(std::max(1, int(std::ceil(width * density - 1e-6))))
    , pixelsHigh(std::max(1, int(std::ceil(height * density - 1e-6)))) {
    // The pixel counts round up so that a part of a pixel at the edge still has room: 10.2 points
    // at density 2 are 20.4 and become 21. The 1e-6 taken off first keeps a product that rounding
    // left a hair above 20 from becoming 21, and no side falls below one pixel.
    surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixelsWide, pixelsHigh);
    if (cairo_surface_status(surface) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("a canvas of " + std::to_string(pixelsWide) + 'x' +
                                 std::to_string(pixelsHigh) + " pixels cannot be made");
    cairo_surface_set_device_scale(surface, density, density);
    cairo_surface_mark_dirty(
        surface); // whoever writes its pixels doesn't tell, and Cairo would take it for clear
    context = cairo_create(surface);
    cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(context, CAIRO_LINE_CAP_ROUND);
}

// Takes over surface and context and leaves null in their place, so that the destructor of the
// other canvas does not free them a second time.
Canvas::Canvas(Canvas &&other) noexcept
    : wide(other.wide)
    , high(other.high)
    , dense(other.dense)
    , pixelsWide(other.pixelsWide)
    , pixelsHigh(other.pixelsHigh)
    , surface(std::exchange(other.surface, nullptr))
    , context(std::exchange(other.context, nullptr)) {}

Canvas &Canvas::operator=(Canvas &&other) noexcept {
    // The old surface and context go to the other canvas, whose destructor frees them.
    std::swap(surface, other.surface);
    std::swap(context, other.context);
    std::tie(wide, high, dense, pixelsWide, pixelsHigh) =
        std::tuple(other.wide, other.high, other.dense, other.pixelsWide, other.pixelsHigh);
    return *this;
}

Canvas::~Canvas() {
    // Both are null in a canvas that has been moved from.
    if (context)
        cairo_destroy(context);
    if (surface)
        cairo_surface_destroy(surface);
}

uint32_t *Canvas::row(int y) {
    // The stride is in bytes and may be more than four times the columns, so rows are found by it
    // and not by the width. y must lie within 0 and rows() - 1.
    return reinterpret_cast<uint32_t *>(cairo_image_surface_get_data(surface) +
                                        size_t(y) * size_t(cairo_image_surface_get_stride(surface)));
}

const uint32_t *Canvas::row(int y) const {
    return const_cast<Canvas *>(this)->row(y);
}

Canvas Canvas::copy() const {
    // The transform comes along through layer(); the clip, source and path of the context do not.
    Canvas made = layer();
    for (int y = 0; y < pixelsHigh; ++y)
        std::copy_n(row(y), pixelsWide, made.row(y));
    return made;
}

Canvas Canvas::layer() const {
    Canvas made(wide, high, dense);
    cairo_matrix_t matrix;
    cairo_get_matrix(context, &matrix);
    cairo_set_matrix(made, &matrix);
    return made;
}

namespace {

// Pictures are shared between threads, Cairo's surfaces must not be: each use wraps the pixels anew.
cairo_surface_t *wrapped(const Canvas &picture) {
    // The surface only borrows the pixels, so the picture must outlive it. Its stride is the
    // distance between two rows in pixels, times 4 for bytes; a single row has no second one to
    // measure by, and its width serves.
    return cairo_image_surface_create_for_data(
        reinterpret_cast<unsigned char *>(const_cast<uint32_t *>(picture.row(0))), CAIRO_FORMAT_ARGB32,
        picture.columns(), picture.rows(),
        int((picture.rows() > 1 ? picture.row(1) - picture.row(0) : picture.columns()) * 4));
}

// Paints the picture with its top left corner at the origin of the current matrix. Matrix, source
// and operator stay changed, so callers put a cairo_save and cairo_restore around it.
void paintPixels(cairo_t *on, const Canvas &picture, double alpha, cairo_operator_t how) {
    cairo_surface_t *pixels = wrapped(picture);
    // The wrapped surface has no device scale, so one of its pixels would be a whole point. At
    // density 2 this halves it, and 200 pixels cover 100 points again.
    cairo_scale(on, 1 / picture.density(), 1 / picture.density());
    cairo_set_source_surface(on, pixels, 0, 0);
    cairo_pattern_set_filter(cairo_get_source(on), CAIRO_FILTER_GOOD);
    cairo_set_operator(on, how);
    if (alpha < 1)
        cairo_paint_with_alpha(on, alpha);
    else
        cairo_paint(on);
    cairo_set_source_rgba(on, 0, 0, 0, 0); // lets go of the pixels
    cairo_surface_destroy(pixels);
}

} // namespace

void put(Canvas &on, const Canvas &picture, const Place &place) {
    // With both sides given the smaller ratio wins, so the picture fits inside: 100 by 50 into 60
    // by 60 gives min(0.6, 1.2) = 0.6, that is 60 by 30.
    double scale = 1;
    if (place.width > 0 && place.height > 0)
        scale = std::min(place.width / picture.width(), place.height / picture.height());
    else if (place.width > 0)
        scale = place.width / picture.width();
    else if (place.height > 0)
        scale = place.height / picture.height();
    cairo_save(on);
    // Cairo applies these to the picture from the last to the first: the anchor moves to the
    // origin, then come size and mirroring, then the turn, then the move to its place. So the
    // picture turns and mirrors about its anchor, not its middle.
    cairo_translate(on, place.at.x, place.at.y);
    cairo_rotate(on, place.turn * M_PI / 180);
    cairo_scale(on, place.flip ? -scale : scale, scale);
    cairo_translate(on, -place.anchor.x * picture.width(), -place.anchor.y * picture.height());
    paintPixels(on, picture, place.alpha, place.how);
    cairo_restore(on);
}

void put(Canvas &on, const Canvas &layer) {
    cairo_save(on);
    // A layer covers the whole canvas, and what was drawn on it already went through the
    // transform. Applying the current one again would move it twice.
    cairo_identity_matrix(on);
    paintPixels(on, layer, 1, CAIRO_OPERATOR_OVER);
    cairo_restore(on);
}

// --- Paths

void rect(cairo_t *on, const Box &box) {
    cairo_new_path(on);
    cairo_rectangle(on, box.x, box.y, box.w, box.h);
}

void roundBox(cairo_t *on, const Box &box, double radius) {
    // No corner may take more than half the shorter side, or the arcs would overlap: a box of 40
    // by 10 with radius 8 gets 5. The straight sides need no calls, since cairo_arc draws a line
    // from the current point to its start.
    const double r = std::clamp(radius, 0.0, std::min(box.w, box.h) / 2);
    cairo_new_path(on);
    cairo_arc(on, box.x + box.w - r, box.y + r, r, -M_PI / 2, 0);
    cairo_arc(on, box.x + box.w - r, box.y + box.h - r, r, 0, M_PI / 2);
    cairo_arc(on, box.x + r, box.y + box.h - r, r, M_PI / 2, M_PI);
    cairo_arc(on, box.x + r, box.y + r, r, M_PI, M_PI * 1.5);
    cairo_close_path(on);
}

void ellipse(cairo_t *on, const Box &box) {
    cairo_new_path(on);
    cairo_save(on);
    cairo_translate(on, box.x + box.w / 2, box.y + box.h / 2);
    // A scale of zero cannot be inverted and would put the context into an error state, hence the
    // least half axis of 1e-3. The restore below leaves the path as it is but brings the matrix
    // back, so a later stroke is equally wide all round.
    cairo_scale(on, std::max(box.w / 2, 1e-3), std::max(box.h / 2, 1e-3));
    cairo_arc(on, 0, 0, 1, 0, 2 * M_PI);
    cairo_close_path(on);
    cairo_restore(on);
}

void circle(cairo_t *on, Point centre, double radius) {
    ellipse(on, {centre.x - radius, centre.y - radius, 2 * radius, 2 * radius});
}

void star(cairo_t *on, Point centre, double radius, int points, double inner, double turn) {
    cairo_new_path(on);
    for (int i = 0; i < points * 2; ++i) {
        // Tips and notches alternate, the even ones being tips, and -90 puts the first tip
        // straight up. With 5 points each step is 36 degrees.
        const double angle = (turn - 90 + i * 180.0 / points) * M_PI / 180;
        const double r = i % 2 ? radius * inner : radius;
        cairo_line_to(on, centre.x + r * std::cos(angle), centre.y + r * std::sin(angle));
    }
    cairo_close_path(on);
}

// Each piece is a cubic curve whose control points lie a sixth of the way along the line between
// the neighbours, so the direction carries on through every point. Needs at least one point.
void smooth(cairo_t *on, const std::vector<Point> &points, bool closed) {
    const int count = int(points.size());
    // Closed lines wrap round: of 4 points, -1 is the last and 5 the second. Open ones repeat
    // their end points, which gives the first and last piece the neighbour they lack.
    const auto at = [&](int i) {
        return points[size_t(closed ? (i + count) % count : std::clamp(i, 0, count - 1))];
    };
    cairo_new_path(on);
    cairo_move_to(on, points[0].x, points[0].y);
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        const Point before = at(i - 1), from = at(i), to = at(i + 1), after = at(i + 2);
        cairo_curve_to(on, from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
                       to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
    if (closed)
        cairo_close_path(on);
}

void polygon(cairo_t *on, std::initializer_list<Point> points) {
    cairo_new_path(on);
    for (const Point &point : points)
        cairo_line_to(on, point.x, point.y);
    cairo_close_path(on);
}

namespace {

// An elliptic arc as the path language gives it: by its end, its radii and two flags.
void arcTo(cairo_t *on, Point from, double rx, double ry, double degrees, bool large, bool sweep, Point to) {
    // With a radius of zero there is no ellipse, and the divisions below would fail.
    if (rx == 0 || ry == 0) {
        cairo_line_to(on, to.x, to.y);
        return;
    }
    rx = std::abs(rx);
    ry = std::abs(ry);
    const double tilt = degrees * M_PI / 180, c = std::cos(tilt), s = std::sin(tilt);
    const double dx = (from.x - to.x) / 2, dy = (from.y - to.y) / 2;
    // Half the way between the ends, turned into the ellipse's own axes. In these axes, with the
    // middle between the ends as origin, the arc starts at (x, y) and ends at (-x, -y).
    const double x = c * dx + s * dy, y = c * dy - s * dx;
    const double stretch = std::sqrt(x * x / (rx * rx) + y * y / (ry * ry));
    // Radii too small to reach both ends grow together until they just do. Ends 10 apart with
    // radii of 2 give a stretch of 2.5 and radii of 5, and the centre falls midway between the
    // ends.
    if (stretch > 1) {
        rx *= stretch;
        ry *= stretch;
    }
    const double under = rx * rx * y * y + ry * ry * x * x;
    double root = under > 0 ? std::sqrt(std::max(0.0, (rx * rx * ry * ry - under) / under)) : 0;
    // Two ellipses of these radii pass through both ends; the two flags together choose the centre
    // on one side or the other.
    if (large == sweep)
        root = -root;
    const double mx = root * rx * y / ry, my = -root * ry * x / rx;
    const double first = std::atan2((y - my) / ry, (x - mx) / rx);
    const double last = std::atan2((-y - my) / ry, (-x - mx) / rx);
    // The arc is a piece of the unit circle under a moved, turned and stretched matrix. The
    // restore keeps the stretch out of later strokes.
    cairo_save(on);
    cairo_translate(on, c * mx - s * my + (from.x + to.x) / 2, s * mx + c * my + (from.y + to.y) / 2);
    cairo_rotate(on, tilt);
    cairo_scale(on, rx, ry);
    (sweep ? cairo_arc : cairo_arc_negative)(on, 0, 0, 1, first, last);
    cairo_restore(on);
}

} // namespace

void path(cairo_t *on, std::string_view svg) {
    // strtod needs a terminating zero, which a string_view does not promise. It stops where a
    // number can go no further, so "10-5" reads as 10 and -5 without a space between.
    const std::string text(svg);
    const char *next = text.c_str();
    const auto skip = [&] {
        while (*next == ' ' || *next == ',' || *next == '\n')
            ++next;
    };
    const auto number = [&] {
        skip();
        char *end = nullptr;
        const double value = std::strtod(next, &end);
        if (end == next)
            throw std::runtime_error("a number is missing in the path " + text);
        next = end;
        return value;
    };

    cairo_new_path(on);
    Point pen, start, control; // control: of the curve before, mirrored by S and T
    char letter = 'M', before = 0;
    // One command a round. Without a new letter the last one holds, so "L1,2 3,4" draws two lines.
    for (skip(); *next; skip()) {
        if (std::isalpha(static_cast<unsigned char>(*next)))
            letter = *next++;
        const char kind = char(std::toupper(letter));
        // Capital letters count from zero, small ones from the pen: with the pen at 10,20 "l5,5"
        // leads to 15,25. It is taken once a round, so all points of one curve count from where
        // that curve began.
        const Point origin = letter == kind ? Point{} : pen;
        const auto point = [&] {
            const double x = number();
            return Point{origin.x + x, origin.y + number()};
        };
        const auto cubic = [&](Point a, Point b, Point to) {
            cairo_curve_to(on, a.x, a.y, b.x, b.y, to.x, to.y);
            control = b;
            pen = to;
        };
        const auto quadratic = [&](Point c, Point to) {
            // A quadratic curve is a cubic one whose control points lie two thirds of the way from
            // each end to c: from 0,0 with c at 3,3 the first is 2,2. The pen must move only after
            // this, since it is the start of the curve.
            cairo_curve_to(on, pen.x + (c.x - pen.x) * 2 / 3, pen.y + (c.y - pen.y) * 2 / 3,
                           to.x + (c.x - to.x) * 2 / 3, to.y + (c.y - to.y) * 2 / 3, to.x, to.y);
            control = c;
            pen = to;
        };
        const auto mirrored = [&](std::string_view after) {
            // The mirror image of the last control point through the pen: pen 10,0 and control 8,4
            // give 12,-4. After a command of another kind the pen itself serves.
            return after.find(before) != after.npos ? Point{2 * pen.x - control.x, 2 * pen.y - control.y}
                                                    : pen;
        };
        switch (kind) {
        case 'M':
            start = pen = point();
            cairo_move_to(on, pen.x, pen.y);
            // Further pairs after a move are lines, relative if the move was.
            letter = letter == 'M' ? 'L' : 'l';
            break;
        case 'L':
            pen = point();
            cairo_line_to(on, pen.x, pen.y);
            break;
        case 'H':
            pen.x = origin.x + number();
            cairo_line_to(on, pen.x, pen.y);
            break;
        case 'V':
            pen.y = origin.y + number();
            cairo_line_to(on, pen.x, pen.y);
            break;
        case 'C': {
            const Point a = point(), b = point();
            cubic(a, b, point());
            break;
        }
        case 'S': {
            const Point a = mirrored("CS"), b = point();
            cubic(a, b, point());
            break;
        }
        case 'Q': {
            const Point c = point();
            quadratic(c, point());
            break;
        }
        case 'T': {
            const Point c = mirrored("QT");
            quadratic(c, point());
            break;
        }
        case 'A': {
            const double rx = number(), ry = number(), tilt = number();
            const bool large = number() != 0, sweep = number() != 0;
            const Point to = point();
            arcTo(on, pen, rx, ry, tilt, large, sweep, to);
            pen = to;
            break;
        }
        case 'Z':
            cairo_close_path(on);
            // What follows without a new M starts from the beginning of the closed part, and
            // relative letters count from there.
            pen = start;
            break;
        default:
            throw std::runtime_error("unknown letter in the path " + text);
        }
        before = kind;
    }
}

// --- Fills

Box extents(cairo_t *on) {
    double left, top, right, bottom;
    // Measures the path alone, without the width of any line, in the units of the current matrix.
    cairo_path_extents(on, &left, &top, &right, &bottom);
    return {left, top, right - left, bottom - top};
}

double scaleOf(cairo_t *on) {
    cairo_matrix_t now;
    cairo_get_matrix(on, &now);
    // The square root of how much the matrix enlarges areas, so turning does not change it and
    // mirroring is evened out by abs. A scale of 2 by 8 counts as 4.
    return std::sqrt(std::abs(now.xx * now.yy - now.xy * now.yx));
}

void fill(cairo_t *on, Color color) {
    cairo_set_source_rgba(on, color.r, color.g, color.b, color.a);
    cairo_fill_preserve(on);
}

namespace {

// Takes over the pattern: the context holds a reference of its own after cairo_set_source, so the
// caller's is given up here and the pattern must not be used afterwards.
void fillWith(cairo_t *on, cairo_pattern_t *pattern, std::initializer_list<std::pair<double, Color>> stops) {
    for (const auto &[at, color] : stops)
        cairo_pattern_add_color_stop_rgba(pattern, at, color.r, color.g, color.b, color.a);
    cairo_set_source(on, pattern);
    cairo_pattern_destroy(pattern);
    cairo_fill_preserve(on);
}

} // namespace

void fill(cairo_t *on, Color top, Color bottom) {
    const Box box = extents(on);
    fillWith(on, cairo_pattern_create_linear(0, box.y, 0, box.y + box.h), {{0, top}, {1, bottom}});
}

void fillRound(cairo_t *on, Color middle, Color edge, Point light) {
    const Box box = extents(on);
    // The pattern is laid out in a box of 1 by 1 and its matrix leads from the path's box to that:
    // with x 10 and width 40, 30 becomes 0.5. So the light turns oval with the shape. The radius
    // of 0.72 just passes the corners, which lie 0.707 from the middle.
    cairo_pattern_t *pattern = cairo_pattern_create_radial(light.x, light.y, 0, 0.5, 0.5, 0.72);
    cairo_matrix_t matrix;
    // A path without width or height would divide by zero.
    cairo_matrix_init_scale(&matrix, 1 / std::max(box.w, 1e-3), 1 / std::max(box.h, 1e-3));
    cairo_matrix_translate(&matrix, -box.x, -box.y);
    cairo_pattern_set_matrix(pattern, &matrix);
    fillWith(on, pattern, {{0, middle}, {1, edge}});
}

void glow(cairo_t *on, Point centre, double radius, Color color) {
    cairo_pattern_t *pattern = cairo_pattern_create_radial(centre.x, centre.y, 0, centre.x, centre.y, radius);
    circle(on, centre, radius);
    fillWith(on, pattern,
             {{0, color}, {0.35, color.faded(0.5)}, {0.7, color.faded(0.13)}, {1, color.faded(0)}});
    cairo_new_path(on);
}

void stroke(cairo_t *on, Color color, double width) {
    cairo_set_source_rgba(on, color.r, color.g, color.b, color.a);
    cairo_set_line_width(on, width);
    cairo_stroke_preserve(on);
}

void stroke(cairo_t *on, Color top, Color bottom, double width) {
    const Box box = extents(on);
    cairo_pattern_t *pattern = cairo_pattern_create_linear(0, box.y, 0, box.y + box.h);
    cairo_pattern_add_color_stop_rgba(pattern, 0, top.r, top.g, top.b, top.a);
    cairo_pattern_add_color_stop_rgba(pattern, 1, bottom.r, bottom.g, bottom.b, bottom.a);
    cairo_set_source(on, pattern);
    cairo_pattern_destroy(pattern);
    cairo_set_line_width(on, width);
    cairo_stroke_preserve(on);
}

void solid(Canvas &on, const Tones &colour, const Finish &finish) {
    if (finish.shadow > 0)
        shadow(on, colour.line.faded(0.4), finish.shadow * 1.5 + finish.line,
               {0, finish.shadow + finish.line});
    if (finish.line > 0)
        stroke(on, colour.line, finish.line * 2);
    const Box box = extents(on);
    fillWith(on, cairo_pattern_create_linear(0, box.y, 0, box.y + box.h),
             {{0, mix(colour.light, colour.body, 0.45)},
              {0.5, colour.body},
              {1, mix(colour.body, colour.shade, 0.75)}});
    if (finish.rim <= 0 && finish.gloss <= 0)
        return;

    cairo_path_t *path = cairo_copy_path(on);
    cairo_save(on);
    // Keeps the outer half of the rim's stroke off the dark line, which is why the rim too is
    // drawn twice as wide.
    cairo_clip_preserve(on);
    if (finish.rim > 0)
        stroke(on, colour.light.faded(0.75), finish.rim * 2);
    if (finish.gloss > 0)
        fillWith(on, cairo_pattern_create_linear(0, box.y, 0, box.y + box.h),
                 {{0, white.faded(finish.gloss)},
                  {0.45, white.faded(finish.gloss * 0.35)},
                  {0.55, white.faded(0)}});
    cairo_restore(on);
    cairo_new_path(on);
    cairo_append_path(on, path);
    cairo_path_destroy(path);
}

void shadow(Canvas &on, Color color, double radius, Point shift) {
    // The path is copied in the units of the current matrix, so it is added again only under that
    // same matrix: on the soft canvas after cairo_transform, and here after cairo_restore.
    cairo_path_t *path = cairo_copy_path(on);
    cairo_matrix_t matrix;
    cairo_get_matrix(on, &matrix);
    const double scale = scaleOf(on);
    // From here on everything is in points of the canvas. The shift is scaled but not turned, so
    // the shadow of a tilted thing still falls straight down.
    radius *= scale;
    shift = {shift.x * scale, shift.y * scale};

    const Box box = extents(on);
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    // Under a turned matrix any corner may be the outermost, so all four are looked at.
    for (const Point corner : {Point{box.x, box.y},
                               {box.x + box.w, box.y},
                               {box.x, box.y + box.h},
                               {box.x + box.w, box.y + box.h}}) {
        double x = corner.x, y = corner.y;
        cairo_matrix_transform_point(&matrix, &x, &y);
        left = std::min(left, x);
        right = std::max(right, x);
        top = std::min(top, y);
        bottom = std::max(bottom, y);
    }
    // Room for the blur to run out in: a radius of 4 gives 7 points on each side.
    const double margin = radius * 1.5 + 1;
    left = std::floor(left - margin);
    top = std::floor(top - margin);

    Canvas soft(std::ceil(right + margin) - left, std::ceil(bottom + margin) - top, on.density());
    // Moves the silhouette's corner to the small canvas's origin; left and top are added again
    // when it is put back.
    cairo_translate(soft, -left, -top);
    cairo_transform(soft, &matrix);
    cairo_append_path(soft, path);
    fill(soft, color);
    blur(soft, radius);

    cairo_save(on);
    cairo_identity_matrix(on);
    // The path would otherwise still be there when it is appended below, and be in it twice.
    cairo_new_path(on);
    put(on, soft, {.at = {left + shift.x, top + shift.y}, .anchor = {0, 0}});
    cairo_restore(on);
    cairo_append_path(on, path);
    cairo_path_destroy(path);
}

} // namespace painter
