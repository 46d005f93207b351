// Light, holes and whatever is done to all that lies beneath a line.

#include "painter/Look.h"

#include <random>
#include <stdexcept>

namespace painter {

namespace {

// rays [COLOUR] [count=16] [soft] [gold]: from the middle, fading outwards
const Look rays("rays", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    const int count = int(words.number("count", 16));
    const double strength = words.number("strength", 0.75), turn = words.number("at", 0);
    // This flag picks between two ways of painting: flat colour clipped to the box, or a glow
    // clipped to the rays themselves.
    const bool filled = words.flag("filled"); // to the edges of the box, without fading
    const Color color = name.empty() ? hex(0xFFF3B0) : tones(name).light;
    const Point middle = box.centre();
    // Half the diagonal reaches the corners of the box, while half the shorter side stays within
    // it.
    const double far = filled ? std::hypot(box.w, box.h) / 2 : std::min(box.w, box.h) / 2;
    cairo_new_path(on);
    for (int i = 0; i < count; ++i) {
        // A ray spans twice this half angle, which is half the pitch, so rays and gaps are equally
        // wide. With 16 rays the pitch is 22.5 degrees and each ray covers 11.25.
        const double a = (turn + i * 360.0 / count) * M_PI / 180, half = M_PI / count * 0.5;
        cairo_move_to(on, middle.x, middle.y);
        // The outer end is a straight chord that cuts inside the circle, so 1.02 pushes it out a
        // little. For 16 rays its middle lies at about 1.015 of the reach, beyond where the glow
        // ends.
        cairo_line_to(on, middle.x + far * 1.02 * std::cos(a - half),
                      middle.y + far * 1.02 * std::sin(a - half));
        cairo_line_to(on, middle.x + far * 1.02 * std::cos(a + half),
                      middle.y + far * 1.02 * std::sin(a + half));
        cairo_close_path(on);
    }
    if (filled) {
        // The context holds one path at a time, and the box is needed first as a clip. The rays
        // are therefore set aside and appended again once the clip stands. The copy belongs to
        // this code and must be destroyed here.
        cairo_path_t *all = cairo_copy_path(on);
        rect(on, box);
        const Clip inside(on);
        cairo_append_path(on, all);
        cairo_path_destroy(all);
        fill(on, color.faded(strength));
        return;
    }
    // Here the rays are the clip, so the round glows show only through them and bring the fading
    // with them.
    const Clip inside(on);
    glow(on, middle, far, color.faded(strength));
    // A second glow upon the first makes the light denser: where each covers 0.75, both together
    // cover about 0.94.
    glow(on, middle, far * 0.98, color.faded(strength));
});

// glow [COLOUR] [strength=0.9]
const Look glowLook("glow", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    const Color color =
        (name.empty() ? hex(0xFFF3B0) : tones(name).light).faded(words.number("strength", 0.9));
    const double radius = std::min(box.w, box.h) / 2;
    cairo_save(on);
    cairo_translate(on, box.centre().x, box.centre().y);
    // Stretches a round glow into an ellipse that fills the box. In a box of 200 by 100 the radius
    // is 50 and the scale 2 by 1, giving 100 by 50. Both sides must be above zero, as the radius
    // divides.
    cairo_scale(on, box.w / 2 / radius, box.h / 2 / radius);
    glow(on, {0, 0}, radius, color);
    cairo_restore(on);
});

// fire [COLOUR]: flames along the foot of the box, soft towards the top
const Look fire("fire", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &outer = words.colour("coral"), &inner = words.colour("sun");
    // The same seed gives the same flames each time. Every call of the generator moves it on, so
    // adding or reordering draws changes all the flames that follow.
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 6700417u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    // The flames get a layer of their own, since the blur below would otherwise soften what is
    // painted already.
    Canvas layer = on.layer();
    for (int row = 0; row < 3; ++row) {
        // Each row is lower and narrower than the one behind it: in a box 100 high the reach falls
        // from 95 to 69 to 43, and the pitch from 62 to 52 to 42.
        const double reach = box.h * (0.95 - 0.26 * row), pitch = box.h * (0.62 - 0.1 * row);
        cairo_new_path(layer);
        // A random start left of the box keeps the tongues of the three rows from standing in
        // line, and leaves no gap at the left edge.
        double x = box.x - pitch * between(0.2, 1);
        cairo_move_to(layer, x, box.y + box.h + 2);
        // Runs past the right edge so that the closing side of the shape falls outside the box. A
        // tongue moves x on by at least 0.7 of the pitch, so the loop needs a box with some height
        // to come to its end.
        while (x < box.x + box.w + pitch) {
            // The tip and the valley are measured up from the foot of the box. With a reach of 95
            // a tip stands 59 to 95 high and a valley 21 to 36, so the two never meet.
            const double wide = pitch * between(0.7, 1.3), top = box.y + box.h - reach * between(0.62, 1),
                         foot = box.y + box.h - reach * between(0.22, 0.38);
            // Each tongue leans to the left at its tip.
            cairo_curve_to(layer, x + wide * 0.1, foot - reach * 0.2, x + wide * 0.36, top + reach * 0.2,
                           x + wide * 0.3, top);
            cairo_curve_to(layer, x + wide * 0.62, top + reach * 0.22, x + wide * 0.66, foot, x + wide, foot);
            x += wide;
        }
        cairo_line_to(layer, x, box.y + box.h + 2);
        cairo_close_path(layer);
        const Color color = row == 0 ? outer.body : row == 1 ? inner.body : hex(0xFFF6C0);
        fill(layer, color.faded(0.3), color.faded(0.95));
    }
    blur(layer, box.h * 0.02 + 0.4);
    // The flames overhang the box on both sides and beneath, so they are cut to it only now, as
    // the layer is laid down.
    rect(on, box);
    const Clip inside(on);
    put(on, layer, {.anchor = {0, 0}});
});

// spark [COLOUR] [count=1]: four-pointed glints, strewn over the box when there are several
const Look spark("spark", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const int count = int(words.number("count", 1));
    const std::string name = words.colourName("");
    const Color color = name.empty() ? white : tones(name).light;
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 982451653u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    const double full = std::min(box.w, box.h) / 2;
    for (int i = 0; i < count; ++i) {
        // A single glint fills the box. Several are at most 11 by default and vary from 0.4 of
        // that upwards: a box of 100 by 100 gives sizes from 4.4 to 11.
        const double size =
            count == 1 ? full : words.number("size", std::min(full * 0.4, 11.0)) * between(0.4, 1);
        // The size is drawn before the place, because the place keeps that distance from every
        // edge.
        const Point at = count == 1 ? box.centre()
                                    : Point{between(box.x + size, box.x + box.w - size),
                                            between(box.y + size, box.y + box.h - size)};
        glow(on, at, size * 0.7, color.faded(0.7));
        sparkle(on, at, size, color);
    }
});

// ring [COLOUR] [thick=0.12]: a shining hoop
const Look ring("ring", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("sea");
    const bool drawn = words.flag("drawn"); // by hand, as one marks a find
    const double side = std::min(box.w, box.h), thick = words.number("thick", 0.1) * side;
    const Tones &colour = tones(name);
    if (drawn) {
        // Not quite round, its end beside its beginning.
        const Point m = box.centre();
        // Makes room for half the line and for its white edge, which stands out 1.8 on either
        // side.
        const double r = side / 2 - thick / 2 - 2.5;
        cairo_new_path(on);
        for (int i = 0; i <= 64; ++i) {
            // The angle runs through 6.55 radians, about 15 degrees more than a full turn, while
            // the radius shrinks by 5 percent. So the end passes inside the beginning: with r at
            // 100 it comes by at about 97 where the line began at 102.
            const double part = i / 64.0, a = -2.1 + part * 6.55,
                         far = r * (1 + 0.045 * std::sin(a * 2 + 0.6) - 0.05 * part);
            // After cairo_new_path there is no current point, so the first call only sets the
            // start and draws nothing.
            cairo_line_to(on, m.x + far * std::cos(a), m.y + far * 0.97 * std::sin(a));
        }
        stroke(on, white, thick + 3.6);
        stroke(on, mix(colour.light, colour.body, 0.8), colour.shade, thick);
        cairo_new_path(on);
        return;
    }
    // Draws the hoop well inside the box to leave room for its halo. With a side of 100 and a
    // thickness of 10 the radius is 34: the hoop covers 29 to 39, and the halo is 15 wide before
    // the blur.
    const double r = side / 2 - thick * 1.6;
    Canvas soft = on.layer();
    circle(soft, box.centre(), r);
    stroke(soft, colour.body, thick * 1.5);
    blur(soft, thick * 1.2);
    put(on, soft);
    circle(on, box.centre(), r);
    stroke(on, colour.light, thick);
    // The same circle is stroked again with a narrower white line, which gives the hoop its shine.
    // The path is cleared afterwards so that later drawing does not pick it up.
    stroke(on, white, thick * 0.45);
    cairo_new_path(on);
});

// confetti [count=40] [seed=1]
const Look confetti("confetti", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 67867967u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    // Without a count the number follows the area, so large and small boxes look equally strewn:
    // 400 by 300 gets 85 pieces.
    const int count = int(words.number("count", box.w * box.h / 1400));
    constexpr const char *colours[] = {"coral", "sun", "leaf", "sea", "berry", "rose"};
    const double size = std::clamp(std::sqrt(box.w * box.h) / 70, 2.0, 7.0);
    for (int i = 0; i < count; ++i) {
        // Colours repeat after six pieces and shapes after four, so a pairing of the two comes
        // back only after twelve. Half of the pieces are paper strips.
        const Tones &colour = tones(colours[i % 6]);
        cairo_save(on);
        // Centres lie within the box, but there is no clip, so a piece at the edge may stick out.
        cairo_translate(on, between(box.x, box.x + box.w), between(box.y, box.y + box.h));
        cairo_rotate(on, between(0, 6));
        if (i % 4 == 0)
            star(on, {0, 0}, size, 5, 0.5);
        else if (i % 4 == 1)
            circle(on, {0, 0}, size * 0.5);
        else
            roundBox(on, {-size * 0.8, -size * 0.35, size * 1.6, size * 0.7}, size * 0.2);
        fill(on, colour.light, colour.body);
        cairo_restore(on);
    }
    cairo_new_path(on);
});

// bubbles [count=6]
const Look bubbles("bubbles", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 86028121u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    const int count = int(words.number("count", 6));
    // One bubble fills the box, less 1 for its outline. Several have radii of 0.3 to 1 times this
    // value, which is at most 12 however large the box is.
    const double largest = count == 1 ? std::min(box.w, box.h) / 2 - 1 : std::min({box.w, box.h, 60.0}) * 0.2;
    for (int i = 0; i < count; ++i) {
        const double r = count == 1 ? largest : largest * between(0.3, 1);
        const Point at =
            count == 1 ? box.centre()
                       : Point{between(box.x + r, box.x + box.w - r), between(box.y + r, box.y + box.h - r)};
        circle(on, at, r);
        fillRound(on, white.faded(0.06), hex(0x9FE9FF).faded(0.55), {0.5, 0.55});
        stroke(on, hex(0xE4FBFF).faded(0.95), std::clamp(r * 0.07, 0.8, 2.4));
        // Without a new path cairo_arc would draw a line from the end of the circle to the start
        // of the arc. As y grows downwards, these angles put the gleam at the upper left, opposite
        // the small dot at the lower right.
        cairo_new_path(on);
        cairo_arc(on, at.x, at.y, r * 0.72, 3.4, 4.5);
        stroke(on, white, std::clamp(r * 0.13, 1.0, 5.0));
        circle(on, {at.x + r * 0.45, at.y + r * 0.45}, r * 0.09);
        fill(on, white.faded(0.9));
        cairo_new_path(on);
    }
});

// shade [COLOUR] [cover=0.6]: even dark over the box
const Look shade("shade", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("");
    const double radius = words.number("round", 0), cover = words.number("cover", 0.6);
    roundBox(on, box, radius);
    // Pearl and sand lay white over the box, so with them the shade lightens; other names darken
    // with their line colour.
    fill(on, (name.empty()                        ? Color{}
              : name == "pearl" || name == "sand" ? white
                                                  : tones(name).line)
                 .faded(cover));
});

// --- What works on all that is painted already, within its box

void onPixels(Canvas &on, const Box &box, const Recolour &how) {
    // Takes the box out as a canvas of its own at the same density, recolours it and puts it back
    // in the same place. The looks for light and sinking both work through this.
    Canvas part(box.w, box.h, on.density());
    put(part, on, {.at = {-box.x, -box.y}, .anchor = {0, 0}});
    recolour(part, how);
    rect(on, box);
    // Without this clip the clearing below would wipe the whole canvas, since cairo_paint knows no
    // other bounds.
    const Clip inside(on);
    cairo_save(on);
    // The old pixels must go first. Laid over them, half clear places would grow denser: 0.5 upon
    // 0.5 makes 0.75.
    cairo_set_operator(on, CAIRO_OPERATOR_CLEAR);
    cairo_paint(on);
    cairo_restore(on);
    put(on, part, {.at = {box.x, box.y}, .anchor = {0, 0}});
}

// One ink on paper: what is dark takes the ink's line, what is light the paper.
Recolour drawn(const Tones &ink) {
    // The weights for red, green and blue sum to 1, so black gives exactly the dark colour, white
    // exactly the paper, and a grey of 0.5 the middle between them.
    constexpr double share[] = {0.3, 0.59, 0.11};
    const Color paper = hex(0xFFF3D4), line = mix(ink.line, ink.shade, 0.35);
    const double dark[] = {line.r, line.g, line.b}, pale[] = {paper.r, paper.g, paper.b};
    Recolour how{};
    for (int i = 0; i < 3; ++i) {
        for (int j = 0; j < 3; ++j)
            how.by[i][j] = share[j] * (pale[i] - dark[i]);
        // The fourth column is added whatever the pixel's colour is; it is what black turns into.
        how.by[i][3] = dark[i];
    }
    return how;
}

// A pale drawing in that ink, with a breath of the thing's own colours.
Recolour tinted(const Tones &ink) {
    constexpr double own = 0.3;
    Recolour how = drawn(ink);
    for (int i = 0; i < 3; ++i) {
        // The added column is scaled along with the rest, so the result is a true blend: 0.7 of
        // the ink drawing and, through the diagonal, 0.3 of the pixel's own colour.
        for (double &share : how.by[i])
            share *= 1 - own;
        how.by[i][i] += own;
    }
    return how.then(lit({0.7, 0.68, 0.64}, 0.27));
}

// light morning|midday|evening|night|grey|pale|dim|mist|hue=120|ink=COLOUR: the light that falls on it all
const Look lightLook("light", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice(
        {"midday", "morning", "evening", "night", "grey", "pale", "dim", "mist", "shadow", "chart"});
    const double hue = words.number("hue", 0);
    const std::string ink = words.value("ink");
    // A hue wins over an ink, and an ink over the named light. Zero counts as no hue given. Midday
    // has no branch, so with it the picture stays as it is.
    if (hue != 0)
        onPixels(on, box, turnedHue(hue));
    else if (!ink.empty())
        onPixels(on, box, drawn(tones(ink)));
    else if (kind == "morning")
        onPixels(on, box, saturated(0.92).then(lit({0.97, 1, 0.96}, 0.03)));
    else if (kind == "evening")
        onPixels(on, box, saturated(0.95).then(lit({1, 0.78, 0.72}, 0.02)));
    else if (kind == "night")
        onPixels(on, box, saturated(0.7).then(lit({0.42, 0.5, 0.78}, 0.02)));
    else if (kind == "grey")
        onPixels(on, box, saturated(0.08).then(lit({0.82, 0.85, 0.88}, 0.08)));
    else if (kind == "pale")
        onPixels(on, box, saturated(0.4).then(lit({0.5, 0.5, 0.5}, 0.46)));
    else if (kind == "dim")
        onPixels(on, box, lit({0.78, 0.78, 0.8}));
    else if (kind == "mist")
        onPixels(on, box, saturated(0.05).then(lit({0.35, 0.38, 0.42}, 0.5)));
    else if (kind == "shadow")
        onPixels(on, box, saturated(0).then(lit({0.05, 0.05, 0.05}, 0.2)).then(lit({0.6, 0.75, 1})));
    else if (kind == "chart")
        onPixels(on, box, tinted(tones("wood")));
});

// cut [round=12|circle] [soft=0] [rim=COLOUR]: takes out a window
const Look cut("cut", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool round = words.flag("circle");
    const double radius = words.number("round", 0), soft = words.number("soft", 0),
                 thick = words.number("thick", 3);
    const std::string rim = words.value("rim");
    // Hole and rim take their shape from the same place, so they cannot drift apart. A circle
    // ignores the radius.
    const auto outline = [&](Canvas &to) { round ? ellipse(to, box) : roundBox(to, box, radius); };
    Canvas hole = on.layer();
    outline(hole);
    fill(hole, white);
    if (soft > 0)
        blur(hole, soft);
    // DEST_OUT removes as much of the picture as the layer is opaque. Only the opacity of the
    // white counts, and a blurred edge takes away a part.
    put(on, hole, {.anchor = {0, 0}, .how = CAIRO_OPERATOR_DEST_OUT});
    // The rim comes after the cut, which would otherwise take away its inner half. The wider dark
    // line goes first and shows 0.7 on either side of the light one.
    if (!rim.empty()) {
        outline(on);
        stroke(on, tones(rim).line, thick + 1.4);
        stroke(on, tones(rim).light, thick);
    }
});

// keep [round=12|circle|soft edge]: leaves only what lies in its box
const Look keep("keep", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool round = words.flag("circle");
    const double radius = words.number("round", 0), soft = words.number("soft", 0);
    Canvas part = on.layer();
    // The shape is drawn smaller by the soft margin, so that the blur has room to spread outwards
    // again.
    const Box inner = box.inner(soft);
    round ? ellipse(part, inner) : roundBox(part, inner, radius);
    fill(part, white);
    if (soft > 0)
        blur(part, soft);
    // DEST_IN keeps the picture only as far as the layer is opaque, so all goes where the layer is
    // empty.
    put(on, part, {.anchor = {0, 0}, .how = CAIRO_OPERATOR_DEST_IN});
});

// fade up|down|left|right|sides: what is painted becomes clear towards that side
const Look fade("fade", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string side = words.choice({"up", "down", "left", "right", "sides"});
    const bool level = side == "left" || side == "right" || side == "sides";
    cairo_pattern_t *pattern = level ? cairo_pattern_create_linear(box.x, 0, box.x + box.w, 0)
                                     : cairo_pattern_create_linear(0, box.y, 0, box.y + box.h);
    // These say whether the beginning and the end of the gradient erase. The gradient runs from
    // left to right or from top to bottom, so "up" erases at its beginning and "down" at its end.
    const bool first = side == "up" || side == "left" || side == "sides", last = !first || side == "sides";
    // The stops are opacities of an eraser, not of the picture: 1 takes everything away and 0
    // leaves it. For "up" in a box 100 high, a quarter of the picture is left at 25 below the top.
    cairo_pattern_add_color_stop_rgba(pattern, 0, 0, 0, 0, first ? 1 : 0);
    // Two clear stops keep the middle half whole. In a box 200 wide each side fades over 50.
    if (side == "sides") {
        cairo_pattern_add_color_stop_rgba(pattern, 0.25, 0, 0, 0, 0);
        cairo_pattern_add_color_stop_rgba(pattern, 0.75, 0, 0, 0, 0);
    }
    cairo_pattern_add_color_stop_rgba(pattern, 1, 0, 0, 0, last ? 1 : 0);
    cairo_save(on);
    rect(on, box);
    cairo_set_operator(on, CAIRO_OPERATOR_DEST_OUT);
    // The context takes its own reference to the pattern, so the one held here still has to be
    // given up at the end.
    cairo_set_source(on, pattern);
    cairo_fill(on);
    cairo_restore(on);
    cairo_pattern_destroy(pattern);
});

// sink [by=3]: a pressed picture: darker and a little lower
const Look sink("sink", __FILE__, [](Canvas &on, const Box &, Words &words) {
    // The picture is moved within its own canvas, so it must be copied before the canvas is
    // cleared. The box plays no part: the whole canvas sinks, and a strip as high as the shift
    // stays clear at the top.
    const Canvas before = on.copy();
    cairo_save(on);
    cairo_set_operator(on, CAIRO_OPERATOR_CLEAR);
    cairo_paint(on);
    cairo_restore(on);
    put(on, before, {.at = {0, words.number("by", 3)}, .anchor = {0, 0}});
    onPixels(on, on.box(), lit({0.8, 0.8, 0.8}));
});

// outline [COLOUR] [thick=2.4]: a white edge round all that lies beneath; soft shadows get none
const Look outline("outline", __FILE__, [](Canvas &on, const Box &, Words &words) {
    const std::string name = words.colourName("");
    // One copy stays whole to be laid on top again; the other is reduced to its solid parts and
    // serves only as the shape to grow.
    const Canvas before = on.copy();
    Canvas body = on.copy();
    // The top byte of a pixel is its opacity. Below 150 of 255 it is cleared and so grows no edge:
    // something half clear, at about 128, drops out, while 0.6, at 153, still counts.
    for (int y = 0; y < body.rows(); ++y)
        for (int x = 0; x < body.columns(); ++x)
            if (body.row(y)[x] >> 24 < 150)
                body.row(y)[x] = 0;
    // The grown shape covers the picture too, so the untouched copy has to follow it; the edge is
    // then left showing around the solid parts.
    put(on, grown(body, words.number("thick", 2.4), name.empty() ? white : tones(name).line));
    put(on, before);
});

// picture NAME: another recipe's picture, fitted into the box
const Look pictureLook("picture", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.word();
    // Without any recipes the iterator is a mere placeholder. The check below tests for the
    // recipes first, so it is never compared or followed.
    const auto recipe = words.recipes() ? words.recipes()->find(name) : Recipes::const_iterator();
    if (!words.recipes() || recipe == words.recipes()->end())
        throw std::runtime_error("there is no picture " + name);
    // Painted anew at the size at which it is shown, so that it stays sharp.
    Recipe sized = recipe->second;
    // Works out the density at which the picture's own units match the pixels it will cover. A
    // recipe of 400 by 300 in a box of 100 by 100 is shown at a quarter; at density 2 and scale 1
    // it is painted at 0.5, that is 200 by 150 pixels.
    sized.density = on.density() * scaleOf(on) * std::min(box.w / sized.width, box.h / sized.height);
    const Painted painted = paint(sized, *words.recipes());
    put(on, painted.canvas, {.at = box.centre(), .width = box.w, .height = box.h});
    // Words written in the inner picture are passed on to whoever collects those of the outer one,
    // if anyone does.
    if (words.writtenWords())
        *words.writtenWords() += painted.words;
});

// Things with places of their own, "🌋@190,96x90 ruby@40,40x30"
const Look things("things", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // Things are painted in the order of the list, so a later one lies over an earlier one where
    // they overlap.
    for (const auto &placed : words.placedThings(box))
        sticker(on, placed.thing, placed.box);
});

} // namespace

} // namespace painter
