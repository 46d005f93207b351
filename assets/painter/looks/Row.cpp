// Rows of lists, gauges, speech balloons, badges and the little things that stick to them.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// Gives a reference to shared tones and makes no copy. A name that is none of the three metals is
// looked up as a colour.
const Tones &metalOf(const std::string &name) {
    return name == "silver" ? silver : name == "bronze" ? bronze : name == "gold" ? gold : tones(name);
}

// row sand|gold|silver|bronze|COLOUR [round=10] [lip]   a long bar that carries a player, a friend, a mail
const Look row("row", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string metal = words.choice({"", "gold", "silver", "bronze"});
    // A colour is asked for only when no metal was named.
    const Tones &colour = metal.empty() ? words.colour("sand") : metalOf(metal);
    // Both grow with the height within limits: at 40 high the corner is 9.6, from 50 upwards it
    // stays at 12.
    const double radius = words.number("round", std::min(12.0, box.h * 0.24)),
                 line = std::clamp(box.h * 0.022, 1.0, 1.6);
    // The body is drawn in by one line width, so that the outer half of the stroke still fits into
    // the box. The 2 taken off the height leave room for the shadow below.
    const Box body{box.x + line, box.y + line, box.w - 2 * line, box.h - 2 * line - 2};
    roundBox(on, body, radius);
    shadow(on, colour.line.faded(0.35), 2, {0, 1.5});
    // Twice the line width, because the fill that follows covers the inner half.
    stroke(on, colour.line, 2 * line);
    fill(on, mix(colour.light, white, 0.35), mix(colour.light, colour.body, metal.empty() ? 0.7 : 1));
    // The foot is a plain rectangle. The clip gives it the round lower corners of the body.
    const Clip inside(on);
    // A darker foot, like the lip of a button.
    rect(on, {body.x, body.y + body.h * 0.82, body.w, body.h * 0.18});
    fill(on, colour.shade.faded(0.4), colour.shade.faded(0.25));
    // A light edge just inside the outline. The clip cuts off what would reach outside the body.
    roundBox(on, body.inner(line * 0.5), radius);
    stroke(on, white.faded(0.75), 2);
});

// gauge [COLOUR] [value=0.6] [ticks=5] [bare|groove] [to=COLOUR]: bare is the filling alone, groove the empty
// trough
const Look gauge("gauge", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // `part` says which layers are drawn and `style` what is strewn over the filling. With
    // "groove" and "bare" the trough and its filling can be painted apart.
    const std::string part = words.choice({"whole", "bare", "groove"}),
                      style = words.choice({"glossy", "waves", "stars", "frost", "flames", "rainbow"});
    const bool straight = words.flag("straight");
    const Tones &colour = words.colour("leaf"), &rim = words.colour("wood");
    const double value = words.number("value", 1);
    const int ticks = int(words.number("ticks", 0));
    const std::string last = words.value("to"); // the colour at the right end
    double edge = 0;
    if (part != "bare") {
        // The rim is 16% of the height within limits: 3.2 for a gauge 20 high.
        edge = std::clamp(box.h * 0.16, 1.6, 4.0);
        roundBox(on, box.inner(edge * 0.4), box.h / 2);
        solid(on, rim, {.line = edge * 0.4, .rim = 0.6, .gloss = 0.3, .shadow = 0});
        roundBox(on, box.inner(edge), box.h / 2);
        fill(on, mix(rim.line, tones("night").line, 0.35), mix(rim.line, rim.shade, 0.35));
        stroke(on, rim.line, 0.8);
    }
    // The trough is finished here. Neither the value, the style nor the ticks matter for it.
    if (part == "groove")
        return;
    // A bare filling takes the whole box, since there is no rim to leave room for. In a whole
    // gauge of 200 by 20 the gap is 4 and the full width 192.
    const double gap = part == "bare" ? 0 : edge + 0.8, fullWidth = box.w - 2 * gap;
    // The filling is never narrower than it is high, so that its round ends still fit: with 200 by
    // 20, a value of 0.5 gives 96, but 0 still gives 12. A value above 1 isn't cut off here, so
    // callers keep to 0 to 1.
    const Box full{box.x + gap, box.y + gap, std::max(fullWidth * value, box.h - 2 * gap), box.h - 2 * gap};
    if (straight)
        rect(on, full);
    else
        roundBox(on, full, full.h / 2);
    fill(on, mix(colour.light, colour.body, 0.45), mix(colour.body, colour.shade, 0.55));
    // From here to the end everything is cut to the filled part. The stripes, ticks and gloss
    // below rely on this and draw past its edges.
    const Clip inside(on);
    if (!last.empty()) {
        const Tones &second = tones(last);
        cairo_pattern_t *pattern = cairo_pattern_create_linear(full.x, 0, full.x + full.w, 0);
        // The first stop is the same colour with no opacity, so the bar's own colour passes into
        // the second one. The blend spans the filled part, so the end colour is reached at its
        // right edge whatever the value.
        cairo_pattern_add_color_stop_rgba(pattern, 0.1, second.body.r, second.body.g, second.body.b, 0);
        cairo_pattern_add_color_stop_rgba(pattern, 1, second.body.r, second.body.g, second.body.b, 1);
        rect(on, full);
        cairo_set_source(on, pattern);
        // The context holds its own reference to the pattern, so this one can be given up before
        // the fill.
        cairo_pattern_destroy(pattern);
        cairo_fill(on);
    }
    if (style == "rainbow") {
        constexpr Color bands[] = {hex(0xFF5A5A), hex(0xFFA52E), hex(0xFFE94A),
                                   hex(0x5FD84F), hex(0x35B7F5), hex(0xA763F0)};
        cairo_pattern_t *pattern = cairo_pattern_create_linear(full.x, 0, full.x + full.w, 0);
        // Six colours at 0, 0.2 and so on up to 1. They are opaque and hide the bar's colour as
        // well as any blend to a second one.
        for (int i = 0; i < 6; ++i)
            cairo_pattern_add_color_stop_rgb(pattern, i / 5.0, bands[i].r, bands[i].g, bands[i].b);
        rect(on, full);
        cairo_set_source(on, pattern);
        cairo_pattern_destroy(pattern);
        cairo_fill(on);
    }
    // Slanting stripes, or what the style strews over the bar.
    const double pitch = full.h * 1.5;
    int count = 0;
    // Starts one pitch left of the bar, so that a slanting piece also covers its left end.
    for (double x = full.x - pitch; x < full.x + full.w; x += pitch, ++count) {
        // Scatters the pieces without chance, so the same bar comes out alike each time. The
        // remainder runs 0, 2, 4, 1, 3, which gives heights of 0.35, 0.5, 0.65, 0.425 and 0.575 of
        // the bar.
        const double y = full.y + full.h * (0.35 + 0.3 * (count * 7 % 5) / 4.0);
        if (style == "stars" || style == "rainbow") {
            star(on, {x + pitch * 0.4, y}, full.h * 0.24, 5, 0.5, count * 25.0);
            fill(on, white.faded(0.85));
        } else if (style == "frost") {
            // Three lines through one point, 60 degrees apart, make a flake with six arms. Adding
            // `count` turns each flake differently.
            for (int i = 0; i < 3; ++i) {
                const double a = i * M_PI / 3 + count;
                cairo_new_path(on);
                cairo_move_to(on, x - full.h * 0.28 * std::cos(a), y - full.h * 0.28 * std::sin(a));
                cairo_line_to(on, x + full.h * 0.28 * std::cos(a), y + full.h * 0.28 * std::sin(a));
                stroke(on, white, 1);
            }
        } else if (style == "waves") {
            cairo_new_path(on);
            cairo_move_to(on, x, full.y + full.h);
            cairo_curve_to(on, x + pitch * 0.35, full.y + full.h * 0.1, x + pitch * 0.6,
                           full.y + full.h * 0.2, x + pitch, full.y + full.h);
            // The fill closes the shape along the bottom of the bar by itself.
            fill(on, white.faded(0.25));
        } else if (style == "flames") {
            cairo_new_path(on);
            cairo_move_to(on, x, full.y + full.h);
            cairo_curve_to(on, x + pitch * 0.1, full.y + full.h * 0.5, x + pitch * 0.5, full.y + full.h * 0.6,
                           x + pitch * 0.45, full.y);
            cairo_curve_to(on, x + pitch * 0.8, full.y + full.h * 0.4, x + pitch, full.y + full.h * 0.6,
                           x + pitch, full.y + full.h);
            fill(on, hex(0xFFF08A).faded(0.55));
        } else {
            // The plain style: a stripe 0.55 of the height wide that leans right by 0.7 of it.
            polygon(on, {{x, full.y + full.h},
                         {x + full.h * 0.7, full.y},
                         {x + full.h * 1.25, full.y},
                         {x + full.h * 0.55, full.y + full.h}});
            fill(on, white.faded(0.13));
        }
    }
    if (ticks > 1)
        for (int i = 1; i < ticks; ++i) {
            // Ticks are measured on the full width, not on the filled part, so they stay put as
            // the value changes. With 5 ticks there are four lines; at a value of 0.5 the clip
            // leaves just the first two visible.
            rect(on, {box.x + gap + fullWidth * i / ticks - 0.7, full.y, 1.4, full.h});
            fill(on, colour.line.faded(0.75));
        }
    // A round bar needs its gloss drawn in at both ends, a straight one has it from end to end.
    roundBox(on,
             {full.x + full.h * (straight ? 0 : 0.18), full.y + full.h * 0.12,
              full.w - full.h * (straight ? 0 : 0.36), full.h * 0.32},
             full.h * 0.16);
    fill(on, white.faded(0.6), white.faded(0.25));
});

// bubble 找出五個… [COLOUR] [dark] [round=10] [down|left|right|none] [tail=0.25]: where the speaker stands,
// and how far along that side
const Look bubble("bubble", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string side = words.choice({"down", "left", "right", "none"});
    // Along the lower side the tail stands at a quarter, on the other sides in the middle, unless
    // told otherwise.
    const double along = words.number("tail", side == "down" ? 0.25 : 0.5);
    const Tones &colour = words.colour("sand");
    const bool dark = words.flag("dark"); // for white letters
    const Ink letters = words.ink(dark ? "white" : "ink");
    // 0 means that no size was asked for, and the text is then sized by the body.
    const double wished = words.number("size", 0);
    const std::string what = words.thing(), text = words.text();
    // The tail is limited by both sides of the box, so that a small bubble isn't all tail. With
    // "none" it is 0, and the body keeps that room.
    const double tail = side == "none" ? 0 : std::min({box.h * 0.2, box.w * 0.15, 16.0}), line = 1.6;
    Box body = box.inner(line);
    // The body gives up room on the tail's side, plus 2 below for the shadow. For a tail on the
    // left it must also move right, or the tail would leave the box.
    body.h -= 2 + (side == "down" ? tail : 0);
    body.w -= side == "left" || side == "right" ? tail : 0;
    body.x += side == "left" ? tail : 0;
    const double radius = words.number("round", std::min({body.h * 0.42, body.w * 0.3, 22.0}));
    // Traces body and tail as one path, so that no line parts them. It is called twice: for the
    // bubble itself and for its inner edge.
    const auto outline = [&] {
        if (side == "none") {
            roundBox(on, body, radius);
            return;
        }
        cairo_new_path(on);
        // Keeps the tail clear of the corners: `along` runs from the end of one rounding to the
        // start of the next, with a little more freedom on the upright sides. `w` is half the
        // width of the tail's foot, 9.92 for a tail of 16.
        const double x = body.x + radius + (body.w - 2 * radius) * along,
                     y = body.y + radius * 0.8 + (body.h - 1.6 * radius) * along, w = tail * 0.62;
        // The path runs clockwise from the upper right corner, and cairo_arc joins each corner to
        // the last point with a straight line. A tail must therefore come between the two corners
        // of its side and follow the same direction, or the outline would cross itself.
        cairo_arc(on, body.x + body.w - radius, body.y + radius, radius, -M_PI / 2, 0);
        if (side == "right") {
            cairo_line_to(on, body.x + body.w, y - w);
            cairo_line_to(on, body.x + body.w + tail, y + w * 0.8);
            cairo_line_to(on, body.x + body.w, y + w);
        }
        cairo_arc(on, body.x + body.w - radius, body.y + body.h - radius, radius, 0, M_PI / 2);
        if (side == "down") {
            // The tip points towards the nearer corner. At 0.25 it hangs straight below the left
            // end of its foot.
            const double lean = along < 0.5 ? -1 : 1;
            cairo_line_to(on, x + w, body.y + body.h);
            cairo_line_to(on, x + lean * w, body.y + body.h + tail);
            cairo_line_to(on, x - w, body.y + body.h);
        }
        cairo_arc(on, body.x + radius, body.y + body.h - radius, radius, M_PI / 2, M_PI);
        if (side == "left") {
            cairo_line_to(on, body.x, y + w);
            cairo_line_to(on, body.x - tail, y + w * 0.8);
            cairo_line_to(on, body.x, y - w);
        }
        cairo_arc(on, body.x + radius, body.y + radius, radius, M_PI, M_PI * 1.5);
        cairo_close_path(on);
    };
    outline();
    shadow(on, colour.line.faded(0.35), 2.5, {0, 2});
    // Twice the line width again, as the fill covers the inner half, and the tail's with it.
    stroke(on, colour.line, 2 * line);
    if (dark)
        fill(on, mix(colour.body, colour.shade, 0.2), colour.shade);
    else
        fill(on, mix(colour.light, white, 0.5), mix(colour.light, colour.body, 0.35));
    {
        // Inside the clip only the inner half of the next stroke shows, so the 4 wide line becomes
        // a soft edge of 2.
        const Clip inside(on);
        outline();
        stroke(on, (dark ? colour.light : colour.shade).faded(0.35), 4);
    }
    if (!what.empty())
        thing(on, what, body.inner(body.h * 0.18));
    if (!text.empty()) {
        // Line breaks are counted, since the letters must shrink for each line. With a body 58.8
        // high one line would get 36 and is held at 20; three lines divide by 3.6 and get about
        // 10.
        const auto lines = double(1 + std::count(text.begin(), text.end(), '\n'));
        write(on, text, body.centre(),
              {.size = wished > 0 ? wished : std::min(body.h * 0.62 / (1 + 1.3 * (lines - 1)), 20.0),
               .color = letters.top,
               .lower = letters.bottom,
               .fit = body.w - radius});
    }
});

// badge 7 [COLOUR|gold|silver|bronze] [round|seal|star|burst] [white]: small, with a number, a word or a
// thing
const Look badge("badge", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string shape = words.choice({"round", "seal", "star", "burst", "wheel"}),
                      metal = words.choice({"", "gold", "silver", "bronze"});
    const bool pale = words.flag("white"); // a white rim instead of the dark line alone
    const Tones &colour = metal.empty() ? words.colour("coral") : metalOf(metal);
    const std::string what = words.thing();
    // A thing wins over text: the text isn't even read when there is one.
    const std::string text = what.empty() ? words.text() : "";
    // The smaller side decides, so a badge in a wide box stays round in its middle. For a side of
    // 40 the line is 1.4 and the white rim 2.4.
    const double side = std::min(box.w, box.h), line = std::clamp(side * 0.035, 0.8, 1.7),
                 rim = pale ? std::clamp(side * 0.06, 1.0, 2.4) : 0;
    const Point middle{box.centre().x, box.centre().y - 0.8};
    // Line, rim and a little room for the shadow are taken off beforehand, so that they still fit
    // around the shape. A side of 40 leaves 17.8, or 15.4 with the white rim.
    const double radius = side / 2 - line - rim - 0.8;
    // Seal and burst are stars with many points, the seal's shallow and the burst's deeper. A star
    // of five reaches less far down than up, so it is lowered by 8% to look centred.
    const auto outline = [&] {
        if (shape == "seal" || shape == "burst")
            star(on, middle, radius, shape == "seal" ? 14 : 12, shape == "seal" ? 0.86 : 0.72);
        else if (shape == "star")
            star(on, {middle.x, middle.y + radius * 0.08}, radius, 5, 0.56);
        else
            circle(on, middle, radius);
    };
    if (shape == "wheel") {
        // Eight spokes from the middle, each stroked dark and then narrower in colour. The disc
        // drawn next hides where they meet.
        for (int i = 0; i < 8; ++i) {
            const double a = i * M_PI / 4;
            cairo_new_path(on);
            cairo_move_to(on, middle.x, middle.y);
            cairo_line_to(on, middle.x + radius * 0.93 * std::cos(a), middle.y + radius * 0.93 * std::sin(a));
            stroke(on, colour.line, radius * 0.26 + 2 * line);
            stroke(on, colour.light, colour.shade, radius * 0.26);
        }
        circle(on, middle, radius * 0.76);
        solid(on, colour, {.line = line, .rim = 0.8, .gloss = 0.3, .shadow = 0});
        // The dark hub lies behind the number or thing, so that it stands out.
        circle(on, middle, radius * 0.56);
        fill(on, mix(colour.line, colour.shade, 0.2), colour.shade);
        stroke(on, colour.line, line);
    } else {
        outline();
        if (pale) {
            shadow(on, colour.line.faded(0.4), 1.5, {0, 1.2});
            // Widest first: each coat covers the middle of the one before. At a side of 40 the
            // strokes are 7.6 and 4.8 wide, and once the colour is laid on, a white ring of 2.4
            // and a dark one of 1.4 remain.
            stroke(on, colour.line, 2 * (line + rim));
            stroke(on, white, 2 * rim);
            solid(on, colour, {.line = 0, .rim = 0, .gloss = 0.35, .shadow = 0});
        } else {
            solid(on, colour, {.line = line, .rim = std::min(1.2, side * 0.03), .gloss = 0.35, .shadow = 1});
        }
        if (shape == "seal") {
            circle(on, middle, radius * 0.74);
            stroke(on, colour.light.faded(0.7), line * 0.8);
        }
    }
    // How much room the contents get. A star has the least space between its points, the round
    // shapes the most. `down` repeats the star's shift, or its contents would sit too high.
    const double inner = radius * (shape == "star"    ? 0.9
                                   : shape == "burst" ? 1.0
                                                      : 1.2),
                 down = shape == "star" ? radius * 0.08 : 0;
    // Text is measured in bytes, not letters: "123" keeps full size and the heaviest weight,
    // "1234" gets 0.8. One Chinese letter takes three bytes in UTF-8, so two of them already count
    // as long.
    if (!what.empty())
        thing(on, what, {middle.x - inner / 2, middle.y - inner / 2 + down, inner, inner});
    else if (!text.empty())
        write(on, text, {middle.x, middle.y + down},
              {.size = inner * (text.size() > 3 ? 0.8 : 1),
               .outline = colour.line,
               .outlineWidth = 0.13,
               .weight = text.size() < 4 ? Weight::Black : Weight::Bold,
               .fit = inner * 1.25});
});

// medal gold 1 [ribbon]: with a number or a thing; ribbon: hangs on one
const Look medal("medal", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string metal = words.choice({"", "gold", "silver", "bronze"});
    const bool hangs = words.flag("ribbon");
    // The medal's colour is asked for before the ribbon's. With a metal named, only the ribbon
    // asks for one.
    const Tones &colour = metal.empty() ? words.colour("sea") : metalOf(metal),
                &cloth = words.colour("coral");
    const std::string what = words.thing();
    const std::string text = what.empty() ? words.text() : "";
    const Space space(on, box, 92, hangs ? 104 : 92);
    const Finish finish = skinOf(space, 0.35);
    // The ribbon makes the drawing 12 higher and moves the disc down by 17, so its edge runs from
    // 21 to 103 of 104. Everything below is placed from this y.
    const double y = hangs ? 62 : 45;
    // The ribbon is drawn before the disc, which hides its lower ends at y = 40. The two strips
    // cross there, the white one on top.
    if (hangs)
        for (int side : {-1, 1}) {
            polygon(on, {{46.0 + side * 4, 5},
                         {46.0 + side * 30, 5},
                         {46.0 + side * 12, 40},
                         {46.0 - side * 10, 40}});
            solid(on, side < 0 ? cloth : Tones{white, hex(0xF4F6F8), hex(0xCBD5DE), cloth.line}, finish);
        }
    star(on, {46, y}, 41, 16, 0.9);
    solid(on, colour, finish);
    circle(on, {46, y}, 29);
    // Here the darker colour comes first, the reverse of the usual fill, so the plate looks
    // sunken.
    fill(on, mix(colour.body, colour.shade, 0.45), mix(colour.light, colour.body, 0.5));
    stroke(on, colour.shade, 2.5);
    if (!what.empty())
        thing(on, what, {24, y - 22, 44, 44});
    else if (!text.empty())
        write(on, text, {46, y},
              {.size = 46, .outline = colour.line, .outlineWidth = 0.11, .weight = Weight::Black, .fit = 50});
    // Without an empty path the arc would be joined to the last point by a line. It runs over the
    // upper left, between the plate and the notched edge.
    cairo_new_path(on);
    cairo_arc(on, 46, y, 34.5, 3.5, 4.8);
    stroke(on, white.faded(0.9), 3.5);
});

// flag COLOUR [star]: on a pole whose foot stands in the lower left corner
const Look flag("flag", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    // White isn't taken as a colour here but as a word of its own, which picks the silver tones.
    const Tones &colour = words.flag("white") ? silver : words.colour("coral");
    const std::string what = words.thing();
    const Space space(on, box, 100, 100);
    const Finish finish = skinOf(space);
    // The pole comes first and ends at x = 15, just where the cloth begins.
    roundBox(on, {6, 6, 9, 92}, 4);
    solid(on, tones("wood"), finish);
    circle(on, {10.5, 7}, 6.5);
    solid(on, gold, finish);
    path(on, "M15 14 C32 4 52 22 92 12 C84 24 84 34 92 50 C60 62 34 42 15 54 Z");
    solid(on, colour, finish);
    // A faint dark band that reads as a fold. It lies under the thing on the flag, which stays
    // clear.
    path(on, "M40 13 C36 26 36 36 40 48 L50 49 C46 36 46 28 50 15 Z");
    fill(on, colour.line.faded(0.13));
    if (!what.empty())
        thing(on, what, {36, 17, 30, 30});
});

// stamp 已領取 [COLOUR] [turn]: a worn print of ink; round when its box is about square
const Look stamp("stamp", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("coral");
    const std::string text = words.text();
    // Up to one and a half times as wide as high, the stamp is an oval, and a circle in a square
    // box.
    const bool round = box.w < box.h * 1.5;
    const double thick = std::clamp(box.h * 0.05, 1.6, 4.0);
    // The print gets a layer of its own, because the worn spots are rubbed out later. Done
    // straight on the page, that would also rub out what lies beneath.
    Canvas print = on.layer();
    // Drawn in by more than the line's width, so that the frame's stroke stays inside the box.
    const Box frame = box.inner(thick + box.h * 0.06);
    if (round)
        ellipse(print, frame);
    else
        roundBox(print, frame, box.h * 0.16);
    fill(print, white.faded(0.8));
    stroke(print, colour.body, thick);
    if (round)
        ellipse(print, frame.inner(thick * 1.5));
    else
        roundBox(print, frame.inner(thick * 1.5), box.h * 0.11);
    stroke(print, colour.body, thick * 0.4);
    write(print, text, box.centre(),
          {.size = round ? box.h * 0.3 : box.h * 0.44,
           .color = mix(colour.body, colour.shade, 0.6),
           .weight = Weight::Black,
           .fit = frame.w * (round ? 0.76 : 0.84)});
    // Where the ink did not take.
    cairo_set_operator(print, CAIRO_OPERATOR_DEST_OUT);
    // A fixed start, so that the same stamp is worn in the same places each time it is painted.
    unsigned chance = 7;
    // One spot for each 90 of area: a box of 90 by 90 gets 90.
    for (int i = 0; i < int(box.w * box.h / 90); ++i) {
        // The number is unsigned, so running over simply wraps round.
        chance = chance * 1103515245u + 12345u;
        // Place and size use separate bits of one number: ten for x, ten for y and three for the
        // radius, which lies between 0.4 and 1.24.
        const double x = box.x + box.w * (chance >> 8 & 1023) / 1023,
                     y = box.y + box.h * (chance >> 18 & 1023) / 1023;
        circle(print, {x, y}, 0.4 + (chance >> 4 & 7) * 0.12);
        fill(print, white.faded(0.65));
    }
    put(on, print);
});

// tag 新船 [COLOUR] [ribbon|corner|swing]: a strip with a cut end, a band across an upper left corner, a
// label on a string
const Look tag("tag", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"ribbon", "corner", "swing"});
    const Tones &colour = words.colour("coral");
    const std::string what = words.thing();
    const std::string text = words.text();
    const double line = 1.3;
    const Finish finish{.line = line, .rim = 0.8, .gloss = 0.3, .shadow = 1};
    if (kind == "corner") {
        // In a box of 63 by 63, s is 60 and the band takes 27.6 of it along both edges.
        const double s = std::min(box.w, box.h) - 3, band = s * 0.46;
        polygon(on, {{box.x + 1.5, box.y + s},
                     {box.x + 1.5, box.y + s - band},
                     {box.x + s - band, box.y + 1.5},
                     {box.x + s, box.y + 1.5}});
        solid(on, colour, finish);
        // The middle of the band, halfway between its two slanting edges: about 23.6 from both
        // sides in that box.
        const Point middle{box.x + (s - band / 2) / 2 + 0.5, box.y + (s - band / 2) / 2 + 0.5};
        cairo_save(on);
        cairo_translate(on, middle.x, middle.y);
        if (!what.empty()) {
            thing(on, what, {-band * 0.36, -band * 0.36, band * 0.72, band * 0.72});
        } else if (!text.empty()) {
            // Only the text turns to run up along the band. A thing stays upright.
            cairo_rotate(on, -M_PI / 4);
            write(on, text, {0, 0}, {.size = band * 0.5, .outline = colour.line, .fit = s * 0.95});
        }
        cairo_restore(on);
        // A corner band is complete here. The rest is for the two kinds that lie level.
        return;
    }
    Box body = box.inner(line + 0.4);
    body.h -= 1.6;
    if (kind == "swing") {
        // The strings are 2 longer than the gap they bridge and are drawn first, so the label
        // covers their ends.
        const double string = std::min(5.0, box.h * 0.2);
        for (double x : {box.x + box.w * 0.25, box.x + box.w * 0.75}) {
            rect(on, {x - 0.8, box.y, 1.6, string + 2});
            fill(on, tones("wood").line);
        }
        body.y += string;
        // Moved down and shortened by the same amount, so the lower edge stays where it was.
        body.h -= string;
        roundBox(on, body, body.h * 0.3);
    } else {
        // How deep the notch goes into the right end, about a third of the height.
        const double cut = body.h * 0.32;
        polygon(on, {{body.x, body.y},
                     {body.x + body.w, body.y},
                     {body.x + body.w - cut, body.y + body.h / 2},
                     {body.x + body.w, body.y + body.h},
                     {body.x, body.y + body.h}});
    }
    solid(on, colour, finish);
    const double icon = what.empty() ? 0 : body.h * 0.86;
    // A ribbon's contents move left by a tenth of its height, because the notch takes away from
    // its right end.
    const double middle = body.x + (body.w - (kind == "ribbon" ? body.h * 0.2 : 0)) / 2;
    // Alone, a thing stands in the middle. With text it goes to the left end, and the text moves
    // right by half its width. On a ribbon body of 100 by 20 the thing is 17.2 wide, and the text
    // is centred at 56.6 with 74.8 to fit into.
    if (!what.empty())
        thing(on, what,
              {text.empty() ? middle - icon / 2 : body.x + 3, body.y + (body.h - icon) / 2, icon, icon});
    if (!text.empty())
        write(on, text, {middle + icon / 2, body.y + body.h / 2},
              {.size = readable(body.h, 0.66),
               .outline = colour.line,
               .outlineWidth = 0.1,
               .fit = body.w - icon - 8});
});

// block sun [lean=3]   one of several that lie side by side as a bar; lean: how far its ends slant
const Look block("block", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &colour = words.colour("sun");
    // `lean` is a length, not an angle. Left out, it grows with the height.
    const double lean = words.number("lean", box.h * 0.28), line = 0.8;
    const Box body = box.inner(line / 2);
    // Traces the part of the block between two heights. The shift falls from `lean` at the top to
    // 0 at the bottom, so any part has the same slant as the whole. The width is the same at each
    // height, so blocks that overlap by `lean` fit together.
    const auto slanted = [&](double top, double bottom) {
        const auto shift = [&](double y) { return lean * (1 - (y - body.y) / body.h); };
        polygon(on, {{body.x + shift(top), top},
                     {body.x + body.w - lean + shift(top), top},
                     {body.x + body.w - lean + shift(bottom), bottom},
                     {body.x + shift(bottom), bottom}});
    };
    slanted(body.y, body.y + body.h);
    fill(on, mix(colour.light, colour.body, 0.5), mix(colour.body, colour.shade, 0.5));
    stroke(on, colour.line, line);
    // The gloss covers 12% to 45% of the height. With a lean of 3 its edge is shifted by 2.64 at
    // the top and 1.65 at the bottom, in line with the block's own end.
    slanted(body.y + body.h * 0.12, body.y + body.h * 0.45);
    fill(on, white.faded(0.6), white.faded(0.2));
});

} // namespace

} // namespace painter
