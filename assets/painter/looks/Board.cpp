// What things stand on: popup boards, panels, ribbons, plates, rows, fields and troughs.

#include "painter/Look.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace painter {

namespace {

// Long fibres and an eye here and there, within the clip.
void grain(Canvas &on, const Box &box, const Tones &wood, unsigned seed, bool upright = false) {
    // The same seed gives the same grain on each run and platform, as the standard fixes the
    // numbers of mt19937. The results of the standard distributions are not fixed like that, which
    // is why the remainder is used here.
    std::mt19937 chance(seed);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 1000) / 1000; };
    const double length = upright ? box.h : box.w, depth = upright ? box.w : box.h;
    // Everything below thinks in "along" and "across" the fibres; this alone turns them into x and
    // y, with the two swapped for upright wood.
    const auto point = [&](double along, double across) {
        return upright ? Point{box.x + across, box.y + along} : Point{box.x + along, box.y + across};
    };
    // About one fibre for 2.6 units of depth and two more: a rim 16 deep gets int(6.15) + 2 = 8.
    const int lines = int(depth / 2.6) + 2;
    for (int i = 0; i < lines; ++i) {
        // Fibres may start before the box and end up to 1.2 lengths along it, so the caller has to
        // set a clip. Each declaration here and below draws at most one number, which keeps the
        // order of draws fixed; two draws among the arguments of one call could be swapped by the
        // compiler.
        const double across = between(0, depth), from = between(-0.2, 0.7) * length,
                     to = from + between(0.15, 0.5) * length;
        const Point a = point(from, across), b = point((from + to) / 2, across + between(-2, 2)),
                    c = point(to, across + between(-1, 1));
        cairo_new_path(on);
        cairo_move_to(on, a.x, a.y);
        cairo_curve_to(on, b.x, b.y, b.x, b.y, c.x, c.y);
        // The first of every three fibres is light and the other two are dark.
        stroke(on, i % 3 ? wood.shade.faded(0.28) : wood.light.faded(0.35), between(0.5, 1.3));
    }
    cairo_new_path(on);
}

// A rope laid along a rounded box.
void rope(Canvas &on, const Box &box, double radius, double thick) {
    const Tones &sand = tones("sand"), &wood = tones("wood");
    roundBox(on, box, radius);
    stroke(on, wood.line, thick + 1.6);
    stroke(on, mix(sand.shade, wood.light, 0.4), thick);
    // The flat copy has straight pieces instead of curves, so the walk below needs to know only
    // move, line and close. It relies on the two strokes above having left the box as the current
    // path.
    cairo_path_t *flat = cairo_copy_path_flat(on);
    cairo_new_path(on);
    // Twisted strands: short slanting strokes at even steps.
    double walked = 0, next = 0;
    Point pen{}, start{};
    // Distance between strands, a little more than the rope is thick: 4.2 for a rope of 4.
    const double pitch = thick * 1.05;
    const auto along = [&](Point to) {
        const double dx = to.x - pen.x, dy = to.y - pen.y, length = std::hypot(dx, dy);
        // `walked` and `next` are distances from the start of the whole path, so the even steps
        // carry on around corners. With pitch 4.2 and two pieces of length 5, strands fall at 0
        // and 4.2 on the first and at 8.4 on the second, 0.68 of its length. A piece of length 0
        // is left out before it can be divided by.
        for (; next <= walked + length && length > 0; next += pitch) {
            const double part = (next - walked) / length, ux = dx / length, uy = dy / length,
                         h = thick * 0.46;
            const double x = pen.x + dx * part, y = pen.y + dy * part;
            // (ux, uy) points along the rope and (-uy, ux) across it. A strand starts h to one
            // side and 0.8 h back, and ends h to the other side and 0.8 h ahead, which gives the
            // slant whichever way the rope runs.
            cairo_move_to(on, x - uy * h - ux * h * 0.8, y + ux * h - uy * h * 0.8);
            cairo_curve_to(on, x - ux * h * 0.1, y - uy * h * 0.1, x + ux * h * 0.1, y + uy * h * 0.1,
                           x + uy * h + ux * h * 0.8, y - ux * h + uy * h * 0.8);
        }
        walked += length;
        pen = to;
    };
    // An element of a cairo path is a header followed by its points, and header.length counts them
    // together, so this steps from header to header and part[1] is the first point.
    for (int i = 0; i < flat->num_data; i += flat->data[i].header.length) {
        const cairo_path_data_t *part = &flat->data[i];
        // The start is remembered because a close carries no point of its own; the walk then
        // returns there, and the last side gets its strands too.
        if (part->header.type == CAIRO_PATH_MOVE_TO)
            start = pen = {part[1].point.x, part[1].point.y};
        else if (part->header.type == CAIRO_PATH_LINE_TO)
            along({part[1].point.x, part[1].point.y});
        else if (part->header.type == CAIRO_PATH_CLOSE_PATH)
            along(start);
    }
    // cairo hands the copy over to the caller, who must free it. The strands have meanwhile
    // gathered in the canvas's own path, and a single stroke paints them all.
    cairo_path_destroy(flat);
    stroke(on, wood.shade.faded(0.75), std::max(0.7, thick * 0.18));
    cairo_new_path(on);
    // A negative inset makes the box larger, and the radius grows by as much, so the highlight
    // runs parallel to the rope a little outside its middle.
    roundBox(on, box.inner(-thick * 0.2), radius + thick * 0.2);
    stroke(on, white.faded(0.28), thick * 0.22);
    cairo_new_path(on);
}

// Cream paper, a little darker to the edges, with scales like small waves.
void paper(Canvas &on, const Box &box, double radius, const Tones &colour, bool waves = true) {
    roundBox(on, box, radius);
    fill(on, mix(colour.light, white, 0.25), mix(colour.light, colour.body, 0.75));
    {
        const Clip inside(on);
        if (waves) {
            cairo_new_path(on);
            const double pitch = 26;
            int line = 0;
            // Rows lie half a pitch apart and every second one is shifted by half a pitch, 13
            // units, like roof tiles. They begin and end a pitch beyond the box so that no edge
            // stays bare; the clip cuts off the rest.
            for (double y = box.y - pitch; y < box.y + box.h + pitch; y += pitch / 2, ++line)
                for (double x = box.x - pitch + (line % 2) * pitch / 2; x < box.x + box.w + pitch; x += pitch)
                    for (double r : {pitch * 0.48, pitch * 0.3}) {
                        // Without a new sub-path cairo would join each arc to the one before by a
                        // straight line. From 3.5 to 5.92 radians is the upper part of a circle,
                        // as y grows downward.
                        cairo_new_sub_path(on);
                        cairo_arc(on, x, y, r, 3.5, 5.92);
                    }
            // One stroke for all the arcs, so places where they touch don't get darker than the
            // rest.
            stroke(on, colour.shade.faded(0.16), 1);
            cairo_new_path(on);
        }
        // The clip lets only the inner half of these strokes through, 3.5 and 1.5 units wide, so
        // the edge darkens in two steps.
        roundBox(on, box, radius);
        stroke(on, colour.shade.faded(0.5), 7);
        stroke(on, colour.shade.faded(0.5), 3);
    }
}

// The frame of a popup: a wide rim of wood, of night-blue shell, of green lozenges …
struct Style {
    // These are names of colours for tones(), all of them string literals, so a Style can be
    // copied and returned freely.
    const char *frame, *paper, *band;
};
Style styleOf(const std::string &name) {
    if (name == "kelpi")
        return {"night", "sea", "night"};
    if (name == "zambrel")
        return {"forest", "leaf", "forest"};
    if (name == "tarisa")
        return {"lagoon", "lagoon", "lagoon"};
    // Any name other than the three above ends up with the wooden look.
    return {"wood", "sand", "sea"};
}

// Returned by value, because the themed sheets are put together right here; only their outline
// comes from a named colour.
Tones paperOf(const std::string &style) {
    const Tones &sand = tones("sand");
    if (style == "kelpi")
        return {hex(0xF2FAFF), hex(0xD5EBFA), hex(0x9CC8E8), tones("night").line};
    if (style == "zambrel")
        return {hex(0xF4FCEB), hex(0xDDF0CB), hex(0xA6CF8E), tones("leaf").line};
    if (style == "tarisa")
        return {hex(0xF1FFFA), hex(0xD3F5EA), hex(0x94DCCB), tones("lagoon").line};
    return sand;
}

void star4(Canvas &on, Point at, double size) {
    star(on, at, size, 4, 0.3);
    fill(on, white.faded(0.95));
    cairo_new_path(on);
}

// The ornaments along the frame of the themed worlds.
void ornaments(Canvas &on, const Box &rim, const std::string &style) {
    const auto around = [&](double pitch, const auto &draw) {
        // The pitch is a wish: the count is rounded down, to no less than 2, and the ornaments are
        // spread evenly. A rim 300 wide with pitch 34 gets 8 gaps of 37.5.
        const int across = std::max(2, int(rim.w / pitch)), down = std::max(2, int(rim.h / pitch));
        for (int i = 0; i <= across; ++i)
            for (double y : {rim.y, rim.y + rim.h})
                draw(Point{rim.x + rim.w * i / across, y}, i);
        // The corners are already done by the rows above and below, so the sides leave out their
        // first and last place.
        for (int i = 1; i < down; ++i)
            for (double x : {rim.x, rim.x + rim.w})
                draw(Point{x, rim.y + rim.h * i / down}, i);
    };
    if (style == "kelpi")
        around(34, [&](Point at, int i) { star4(on, at, i % 2 ? 3 : 5); });
    if (style == "zambrel")
        around(40, [&](Point at, int) {
            circle(on, at, 4.6);
            solid(on, tones("sun"), {.line = 1, .rim = 0.8, .gloss = 0.5, .shadow = 0.6});
            cairo_new_path(on);
            cairo_move_to(on, at.x - 2.4, at.y + 1.2);
            cairo_line_to(on, at.x + 2.4, at.y + 1.2);
            stroke(on, tones("sun").line, 0.9);
            cairo_new_path(on);
        });
    if (style == "tarisa")
        around(26, [&](Point at, int i) {
            circle(on, at, i % 2 ? 3 : 4.2);
            solid(on, tones("pearl"), {.line = 0.8, .rim = 0, .gloss = 0, .shadow = 0.5});
            // This goes over the ground that solid() has just laid, on the same circle, with the
            // light set off its centre.
            fillRound(on, white, hex(0xCFE3E4), {0.35, 0.3});
            cairo_new_path(on);
        });
}

// board [kelpi|zambrel|tarisa] [sea|coral …] [band=75] [任務]   a popup: paper in a frame with a rope, a
// title band above
const Look board("board", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string style = words.choice({"wooden", "kelpi", "zambrel", "tarisa"});
    // A colour word changes only the title band. The frame follows the style alone.
    const Tones &frame = tones(styleOf(style).frame), &band = tones(words.colourName(styleOf(style).band));
    // Unless given, the rim is 4.5% of the shorter side, held between 9 and 16: a popup of 400 by
    // 300 gets 13.5. The band is 0 when not asked for.
    const double bandHigh = words.number("band", 0),
                 rim = words.number("rim", std::clamp(std::min(box.w, box.h) * 0.045, 9.0, 16.0));
    const std::string title = words.text();
    const Tones sheet = paperOf(style);
    const double radius = rim * 1.6;

    // The margins, 3 at the sides, 2 above and 5 below, leave room for the outline and for the
    // shadow that falls downward.
    const Box body{box.x + 3, box.y + 2, box.w - 6, box.h - 7};
    roundBox(on, body, radius);
    shadow(on, frame.line.faded(0.55), 4, {0, 3});
    // The fill that follows covers the inner half of this line, so 1.8 of its 3.6 units remain
    // around the frame.
    stroke(on, frame.line, 3.6);
    fill(on, mix(frame.light, frame.body, 0.4), mix(frame.body, frame.shade, 0.55));
    {
        const Clip inside(on);
        if (style == "wooden") {
            // Each side of the frame has a seed of its own, or opposite sides would show the same
            // fibres. The upright ones run along the height.
            grain(on, {body.x, body.y, body.w, rim}, frame, 1);
            grain(on, {body.x, body.y + body.h - rim, body.w, rim}, frame, 2);
            grain(on, {body.x, body.y, rim, body.h}, frame, 3, true);
            grain(on, {body.x + body.w - rim, body.y, rim, body.h}, frame, 4, true);
        }
        if (style == "zambrel") {
            cairo_new_path(on);
            // Lozenges 12 wide and 16 high, set at exactly those steps, touch at their corners and
            // leave gaps of the same shape. Steps and half sizes, 6 and 8, have to change
            // together.
            for (double y = body.y - 8; y < body.y + body.h + 8; y += 16)
                for (double x = body.x - 6; x < body.x + body.w + 6; x += 12) {
                    cairo_move_to(on, x, y - 8);
                    cairo_line_to(on, x + 6, y);
                    cairo_line_to(on, x, y + 8);
                    cairo_line_to(on, x - 6, y);
                    cairo_close_path(on);
                }
            fill(on, frame.line.faded(0.3));
        }
        roundBox(on, body.inner(0.8), radius);
        stroke(on, frame.light.faded(0.8), 2.2);
    }

    const Box inner = body.inner(rim);
    roundBox(on, inner, radius * 0.62);
    // Drawn before the paper, which covers its inner half.
    stroke(on, frame.line, 3.4);
    paper(on, inner, radius * 0.62, sheet);
    if (style == "wooden")
        rope(on, inner.inner(-rim * 0.42), radius * 0.8, std::clamp(rim * 0.36, 3.2, 5.0));
    else
        ornaments(on, body.inner(rim * 0.5), style);

    // A title without `band` still gets a band of 50 units; only a board with neither ends here as
    // a plain sheet.
    if (bandHigh <= 0 && title.empty())
        return;
    // The title band closes off the upper end of the paper.
    const double high = bandHigh > 0 ? bandHigh : 50;
    // The band's height counts from the top of the whole box, not of the paper. With band=75 and a
    // rim of 13.5 the paper begins at 15.5, so the strip is 59.5 high and its foot lies 75 below
    // the box's top.
    const Box strip{inner.x, inner.y, inner.w, high - (inner.y - box.y)};
    // Clipping to the paper's outline gives the strip its rounded upper corners.
    roundBox(on, inner, radius * 0.62);
    {
        const Clip inside(on);
        // The band's shadow on the paper fades out over 8 units. It starts at the foot, so the
        // band painted next leaves it free.
        rect(on, {strip.x, strip.y + strip.h, strip.w, 8});
        fill(on, sheet.shade.faded(0.75), sheet.shade.faded(0));
        rect(on, {strip.x, strip.y - 2, strip.w, strip.h + 2});
        fill(on, mix(band.light, band.body, 0.55), mix(band.body, band.shade, 0.6));
        rect(on, {strip.x, strip.y, strip.w, strip.h * 0.46});
        fill(on, white.faded(0.3), white.faded(0.08));
        // Small waves run along its foot.
        cairo_new_path(on);
        const double foot = strip.y + strip.h, pitch = 18;
        cairo_move_to(on, strip.x - 4, foot);
        // Each wave is a curve with control points 7 above the foot, so it rises 0.75 * 7 = 5.25.
        // The last one may run past the right edge, where the clip ends it.
        for (double x = strip.x - 4; x < strip.x + strip.w; x += pitch)
            cairo_curve_to(on, x + pitch * 0.3, foot - 7, x + pitch * 0.7, foot - 7, x + pitch, foot);
        cairo_line_to(on, strip.x + strip.w + pitch, foot + 2);
        cairo_line_to(on, strip.x - 4, foot + 2);
        fill(on, band.light.faded(0.28));
        // The dark line straddles the foot and the light one lies directly above it. Both come
        // after the waves and cover their base.
        rect(on, {strip.x - 3, foot - 1.1, strip.w + 6, 2.2});
        fill(on, band.line);
        rect(on, {strip.x - 3, foot - 2.6, strip.w + 6, 1.2});
        fill(on, band.light.faded(0.7));
    }
    // The lettering takes 0.52 of the strip's height but no more than 24: a strip of 59.5 would
    // ask for 31 and gets 24, one of 30 gets 15.6.
    if (!title.empty())
        write(on, title, {box.centre().x, strip.y + strip.h / 2},
              {.size = std::min(24.0, strip.h * 0.52),
               .outline = tones("wood").line,
               .outlineWidth = 0.13,
               .fit = strip.w * 0.8});
});

// panel sand [round=12] [sunk|flat]   an area on a board; sunk: pressed into it
const Look panel("panel", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("sand"), state = words.choice({"raised", "sunk", "flat"});
    // Small panels get smaller corners by default: at 20 high and wide enough the radius is 6
    // instead of 12.
    const double radius = words.number("round", std::min({12.0, box.h * 0.3, box.w * 0.3}));
    const bool waves = words.flag("waves");
    const Tones &colour = tones(name);
    if (state == "sunk") {
        roundBox(on, box.inner(0.8), radius);
        // Dark above and light below, the reverse of a raised thing, is what makes the area look
        // pressed in.
        fill(on, mix(colour.body, colour.shade, 0.45), mix(colour.body, colour.light, 0.2));
        {
            const Clip inside(on);
            roundBox(on, box.inner(0.8), radius);
            shadow(on, clear, 1);
            // Within the clip only the inner halves of these two strokes show, as a shade that
            // deepens toward the rim.
            stroke(on, colour.line.faded(0.22), 7);
            stroke(on, colour.line.faded(0.3), 3.5);
        }
        // The contour is drawn once the clip has ended, so its full width shows.
        roundBox(on, box.inner(0.8), radius);
        stroke(on, colour.line.faded(0.75), 1.4);
        return;
    }
    if (state == "flat") {
        paper(on, box.inner(1), radius, colour, waves);
        roundBox(on, box.inner(0.8), radius);
        stroke(on, colour.line.faded(0.8), 1.4);
        return;
    }
    // Below the body 3.4 units stay free for the shadow, against 1.6 above.
    const Box body{box.x + 2, box.y + 1.6, box.w - 4, box.h - 5};
    roundBox(on, body, radius);
    shadow(on, colour.line.faded(0.4), 2.5, {0, 1.8});
    stroke(on, colour.line, 3);
    paper(on, body, radius, colour, waves);
    roundBox(on, body.inner(1.2), radius - 1);
    stroke(on, white.faded(0.65), 1.4);
});

// plate night [round=9] [dark]   a small dark or coloured field for digits and short words
const Look plate("plate", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("night");
    // By default the radius is half the height, which makes the ends round like a pill.
    const double radius = words.number("round", box.h / 2), alpha = words.number("cover", 1);
    const Ink ink = words.ink("white-none");
    const std::string text = words.text();
    const double line = std::clamp(box.h * 0.05, 0.9, 1.6);
    // Painted whole and then made clear, or its edge would shine through its ground.
    Canvas body = on.layer();
    // The inset equals the width of the line, and the stroke is twice that wide, so its outer half
    // fills the margin exactly and the fill covers the inner half.
    roundBox(body, box.inner(line), radius);
    stroke(body, colour.line, 2 * line);
    fill(body, mix(colour.shade, colour.line, 0.35), mix(colour.body, colour.shade, 0.6));
    {
        const Clip inside(body);
        roundBox(body, {box.x, box.y + line, box.w, box.h * 0.3}, radius * 0.6);
        fill(body, colour.line.faded(0.45), colour.line.faded(0));
        // This outline begins a whole height above the plate, outside the clip, so its upper edge
        // never shows and what remains is a glint along the lower rim.
        roundBox(body, {box.x + line, box.y - box.h, box.w - 2 * line, box.h * 2 - line * 1.4}, radius);
        stroke(body, colour.light.faded(0.35), 1);
    }
    put(on, body, {.anchor = {0, 0}, .alpha = alpha});
    // The words go straight onto the canvas after the layer, so `cover` thins the ground but not
    // the text.
    if (!text.empty())
        write(on, text, box.centre(),
              {.size = box.h * 0.56,
               .color = ink.top,
               .lower = ink.bottom,
               .outline = ink.outline,
               .fit = box.w - radius});
});

// ribbon coral 獲得寶物 [hemmed]   a folded band with two tails, sewn along its edges or hemmed with gold
const Look ribbon("ribbon", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const Ink ink = words.ink("white-wood");
    const double bow = words.number("bow", std::min(box.h * 0.07, 4.0));
    const bool hemmed = words.flag("hemmed"); // golden edges instead of a seam
    const std::string text = words.text();
    const double line = std::clamp(box.h * 0.035, 1.0, 1.8), tail = std::min(box.h * 0.95, box.w * 0.2),
                 drop = box.h * 0.16;
    // The height is shared out between line, bow, drop and band. For a box 50 high the line is
    // 1.75, the bow 3.5 and the drop 8, so the band is 50 - 3.5 - 8 - 3.5 - 2 = 33 high, and the
    // tails end 46.25 below the box's top.
    const double left = box.x + line, right = box.x + box.w - line, top = box.y + line + bow,
                 high = box.h - 2 * line - drop - bow - 2;
    const Finish cloth{.line = line, .rim = 0, .gloss = 0, .shadow = 1.2};
    // Tails lie behind and lower.
    for (int side : {-1, 1}) {
        // `side` turns the direction around: `in` lies toward the middle from `out` for both
        // tails.
        const double out = side < 0 ? left : right, in = out - side * tail, y = top + drop;
        cairo_new_path(on);
        cairo_move_to(on, out, y);
        cairo_line_to(on, out - side * tail * 0.32, y + high / 2);
        cairo_line_to(on, out, y + high);
        cairo_line_to(on, in, y + high);
        cairo_line_to(on, in, y);
        cairo_close_path(on);
        solid(on, colour, cloth);
        // The darker fill replaces the cloth's own colour on the same path; its outline and shadow
        // stay.
        fill(on, mix(colour.body, colour.shade, 0.75), colour.shade);
        // The fold between tail and band.
        cairo_new_path(on);
        cairo_move_to(on, in, top + high);
        cairo_line_to(on, in, y + high);
        // The fold's outer corner lies at 0.38 of the tail from its inner end, which is where the
        // band begins, at 0.62 from the outer end. The two factors must add up to 1, or the fold
        // would miss the band's edge.
        cairo_line_to(on, in - side * tail * 0.38, top + high);
        cairo_close_path(on);
        stroke(on, colour.line, 2 * line);
        fill(on, mix(colour.shade, colour.line, 0.6));
    }
    const double inner = tail * 0.62, l = left + inner, r = right - inner;
    const auto band = [&](double by) {
        cairo_new_path(on);
        cairo_move_to(on, l, top + by);
        // Upper and lower edge are lifted by the same bow, so the band arches without getting
        // thinner; its middle rises by 0.75 of `bow`.
        cairo_curve_to(on, l + (r - l) * 0.3, top - bow + by, r - (r - l) * 0.3, top - bow + by, r, top + by);
        cairo_line_to(on, r, top + high - by);
        cairo_curve_to(on, r - (r - l) * 0.3, top + high - bow - by, l + (r - l) * 0.3, top + high - bow - by,
                       l, top + high - by);
        cairo_close_path(on);
    };
    band(0);
    solid(on, colour, {.line = line, .rim = 1, .gloss = 0.28, .shadow = 1.5});
    // What runs along both edges: a seam, or a hem of gold.
    const auto along = [&](double by, double in) {
        // `by` is the distance down from the upper edge, so one curve serves both edges. A
        // positive `in` shortens the line at both ends and a negative one lengthens it.
        cairo_new_path(on);
        cairo_move_to(on, l + in, top + by);
        cairo_curve_to(on, l + (r - l) * 0.3, top - bow + by, r - (r - l) * 0.3, top - bow + by, r - in,
                       top + by);
    };
    if (hemmed) {
        const double thick = std::max(2.5, high * 0.075);
        // The band is laid out again as the clip for the hems, whose ends overrun it by their
        // thickness and are thus cut flush with its sides.
        band(0);
        const Clip inside(on);
        for (double by : {thick / 2 + 1, high - thick / 2 - 1}) {
            along(by, -thick);
            stroke(on, gold.line, thick + 2);
            stroke(on, gold.light, gold.body, thick);
        }
    } else if (high > 16) {
        const double dashes[] = {4, 3};
        cairo_set_dash(on, dashes, 2, 0);
        for (double by : {3.2, high - 3.2}) {
            along(by, 3);
            stroke(on, colour.light.faded(0.75), 0.9);
        }
        // The dash stays set in the cairo context, so it must be switched off, or the outlines
        // drawn later would be dashed.
        cairo_set_dash(on, nullptr, 0, 0);
        cairo_new_path(on);
    }
    // The text is raised by 0.6 of the bow to sit in the middle of the arched cloth. Its outline
    // takes the ribbon's own line colour, and only if the chosen ink has an outline at all.
    if (!text.empty())
        write(on, text, {box.centre().x, top + high / 2 - bow * 0.6},
              {.size = readable(high, 0.62),
               .color = ink.top,
               .lower = ink.bottom,
               .outline = ink.outline.a > 0 ? colour.line : clear,
               .outlineWidth = 0.12,
               .fit = r - l - 10});
});

// rope [thick=4] [round=12]   along the edge of its box
const Look ropeLook("rope", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const double thick = words.number("thick", 4);
    // Half the thickness and 1 more keeps the rope within its box: at 4 thick the inset is 3, and
    // the outlined rope reaches 2.8 beyond its middle line.
    rope(on, box.inner(thick / 2 + 1), words.number("round", 12), thick);
});

// planks wood [rows=4] [upright]   boards side by side, with nails
const Look planks("planks", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("wood");
    const bool upright = words.flag("upright");
    const double side = upright ? box.w : box.h;
    // Boards are about 34 units wide unless told otherwise: a side of 120 gives round(3.53) = 4
    // boards of 30, and a very small one still gives 1.
    const int rows = int(words.number("rows", std::max(1.0, std::round(side / 34))));
    const double radius = words.number("round", 0);
    roundBox(on, box, radius);
    fill(on, mix(colour.light, colour.body, 0.55), mix(colour.body, colour.shade, 0.3));
    {
        const Clip inside(on);
        for (int i = 0; i < rows; ++i) {
            const double at = side * i / rows, wide = side / rows;
            const Box one =
                upright ? Box{box.x + at, box.y, wide, box.h} : Box{box.x, box.y + at, box.w, wide};
            rect(on, {one.x, one.y, one.w, one.h});
            // Light and dark boards alternate in three strengths, 0.1, 0.15 and 0.2, so the
            // pattern repeats only after six boards.
            fill(on, (i % 2 ? colour.shade : colour.light).faded(0.1 + 0.05 * (i % 3)));
            // A cairo clip can only shrink, so without this save and its restore the second board
            // would be clipped to nothing. cairo_clip takes the rectangle that the fill has left
            // as the path.
            cairo_save(on);
            cairo_clip(on);
            // The seed depends on the board's number, so neighbours differ and yet look the same
            // each time they are painted.
            grain(on, one, colour, unsigned(i * 7 + 3), upright);
            cairo_restore(on);
            // The seam belongs to the leading edge of a board, and the first one's edge is the rim
            // of the whole.
            if (i == 0)
                continue;
            cairo_new_path(on);
            cairo_move_to(on, one.x, one.y);
            cairo_line_to(on, upright ? one.x : one.x + one.w, upright ? one.y + one.h : one.y);
            // Half of this line falls on the board before, so it has to come after the restore.
            // The light line beside it lies 1.4 further on, like a lit edge.
            stroke(on, colour.line.faded(0.75), 1.6);
            cairo_new_path(on);
            cairo_move_to(on, one.x + (upright ? 1.4 : 0), one.y + (upright ? 0 : 1.4));
            cairo_line_to(on, upright ? one.x + 1.4 : one.x + one.w, upright ? one.y + one.h : one.y + 1.4);
            stroke(on, colour.light.faded(0.5), 1);
        }
    }
});

} // namespace

} // namespace painter
