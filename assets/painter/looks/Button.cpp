// What is pressed: buttons, knobs, tabs.

#include "painter/Look.h"

#include <algorithm>

namespace painter {

namespace {

// keyBody returns this so that letters and icons can be centred on the face as it is drawn, which
// moves when the button is pressed, and not on the whole box.
struct Face {
    Box top; // what the finger meets
    double radius;
    double lip; // how far the body shows below it
};

// A raised body with a lip below, or a pressed one that has sunk onto it. The shadow needs the last two
// points of the box.
Face keyBody(Canvas &on, const Box &box, const Tones &colour, double round, bool down) {
    const double line = std::clamp(box.h * 0.035, 1.0, 1.8), lip = std::clamp(box.h * 0.085, 1.5, 5.0);
    const Box body{box.x + line, box.y + line, box.w - 2 * line, box.h - 2 * line - 2};
    // Below 0.5, round is a share of the height with a cap of 16: 35.2 at 0.36 gives 12.7. From
    // 0.5 on the ends are full half circles and the cap does not apply.
    const double radius = round < 0.5 ? std::min(body.h * round, 16.0) : body.h / 2;
    roundBox(on, body, radius);
    shadow(on, colour.line.faded(0.45), 2.5, {0, 1.8});
    // The stroke comes before the fill, which covers its inner half and leaves a line of width
    // line showing.
    stroke(on, colour.line, 2 * line);
    fill(on, down ? mix(colour.shade, colour.line, 0.35) : colour.shade);

    // A raised face stops one lip above the foot of the body; a pressed one starts 0.6 lip lower
    // and reaches the foot, so no lip shows. The middle of the face thereby drops by 0.8 lip, 2.7
    // points for a lip of 3.4, and the button's letters follow it.
    const Box top = down ? Box{body.x, body.y + lip * 0.6, body.w, body.h - lip * 0.6}
                         : Box{body.x, body.y, body.w, body.h - lip};
    roundBox(on, top, radius);
    if (down)
        fill(on, colour.shade, mix(colour.body, colour.shade, 0.35));
    else
        fill(on, mix(colour.body, colour.light, 0.25), mix(colour.body, colour.shade, 0.1));

    // Clipping with the path preserved lets the next stroke run along the same edge while just its
    // inner half shows. Without the restore below, the shine and the letters would be cut to the
    // face too.
    cairo_save(on);
    cairo_clip_preserve(on);
    if (down) {
        stroke(on, colour.line.faded(0.35), 4);
    } else {
        stroke(on, colour.light.faded(0.8), 2.4);
        // Gloss: a light upper half with a soft lower edge, and a drop of shine at the left.
        roundBox(on, {top.x + 2.5, top.y + 2, top.w - 5, top.h * 0.47}, radius - 2);
        fill(on, white.faded(0.5), white.faded(0.16));
    }
    cairo_restore(on);
    // The drop of shine is left out on a pressed face and on one no higher than 20 points.
    if (!down && top.h > 20) {
        const double drop = std::min(top.h * 0.11, 5.0);
        cairo_save(on);
        // The origin moves to the middle of the drop first, so that the turn tilts it in place,
        // its right end up, instead of swinging it round the canvas corner.
        cairo_translate(on, top.x + radius * 0.72 + drop * 0.6, top.y + radius * 0.36 + drop * 0.5);
        cairo_rotate(on, -0.45);
        ellipse(on, {-drop * 1.25, -drop * 0.6, drop * 2.5, drop * 1.2});
        fill(on, white.faded(0.92));
        cairo_restore(on);
    }
    return {top, radius, lip};
}

// button leaf 確認 [icon=🎁] [down|off|pale] [pill] [size=20] [left=36]   left: points free for what lies
// there later
const Look button("button", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string state = words.choice({"up", "down", "off", "pale"});
    const std::string name = words.colourName("leaf");
    const Tones &own = tones(state == "off" ? "pearl" : name);
    // Pale moves the three surface tones towards white but the outline towards the button's own
    // shade, so the edge still stands out.
    const Tones colour = state == "pale" ? Tones{mix(own.light, white, 0.5), mix(own.body, white, 0.48),
                                                 mix(own.shade, white, 0.35), mix(own.line, own.shade, 0.35)}
                                         : own;
    const bool down = state == "down";
    const Face face = keyBody(on, box, colour, words.flag("pill") ? 0.5 : 0.36, down);

    const std::string icon = words.value("icon");
    const double left = words.number("left", 0), right = words.number("right", 0);
    // The limit of 27 holds for the size worked out from the face; a size given in the words is
    // taken as it is.
    const double size = words.number("size", std::min(readable(face.top.h, 0.5), 27.0));
    const Ink letters = words.ink(state == "off" ? "steel" : down ? "cream" : "white");
    const std::string text = words.text();

    // The margin grows with the corner radius, so that a pill keeps its letters out of the round
    // ends.
    const double margin = std::max(5.0, face.radius * 0.55);
    const double iconSize = icon.empty() ? 0 : std::min(face.top.h * 0.74, 40.0),
                 gap = icon.empty() || text.empty() ? 0 : size * 0.22;
    Letters how{.size = size,
                .color = letters.top,
                .lower = letters.bottom,
                .outline = colour.line,
                .outlineWidth = size < 15 ? 0.1 : 0.12};
    // The fit has to be set before measuring, because measure and write share these settings and
    // the centring below relies on the measured width.
    how.fit = box.w - left - right - 2 * margin - iconSize - gap;
    const double wide = text.empty() ? 0 : measure(text, how).w;
    const double middle = face.top.y + face.top.h / 2;
    // Icon, gap and text are centred as one group in what left and right leave free. With a width
    // of 200, left 36, icon 24, gap 4.4 and text 80, 55.6 remain, so the icon starts at 63.8 and
    // the text at 92.2.
    double x = box.x + left + (box.w - left - right - wide - iconSize - gap) / 2;
    if (!icon.empty()) {
        sticker(on, icon, {x, middle - iconSize / 2, iconSize, iconSize}, -6,
                {.cream = 1.2, .line = 0.9, .shadow = 1, .dark = colour.line});
        x += iconSize + gap;
    }
    if (!text.empty())
        write(on, text, {x + wide / 2, middle}, how);
});

// knob sea 🔍 [down|off] [ring=COLOUR] [size=0.62]   round; a sign of the look "sign", a thing or a short
// text on it
const Look knob("knob", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string state = words.choice({"up", "down", "off"}), name = words.colourName("sea"),
                      ring = words.value("ring");
    const double size = words.number("size", 0.62);
    const Tones &colour = tones(state == "off" ? "pearl" : name);
    const bool down = state == "down", square = words.flag("square");
    const double side = std::min(box.w, box.h);
    if (square) {
        keyBody(on, box, colour, 0.26, down);
    } else if (ring.empty()) {
        // keyBody takes 2 points off the height for the shadow, so the width given here is 2 less
        // than the height. That makes the body an exact square, and a radius of half its height
        // turns it into a circle.
        keyBody(on, {box.centre().x - side / 2 + 1, box.centre().y - side / 2, side - 2, side}, colour, 0.5,
                down);
    } else {
        // A rim of metal or another colour round a flat face.
        const Tones &rim = tones(ring);
        const double line = std::clamp(side * 0.03, 0.9, 1.8);
        const Point middle{box.centre().x, box.centre().y - 1};
        // The radius leaves room for the rim's line and 1.5 points more: a side of 50 gives 22,
        // with the flat face of radius 20 inside it.
        circle(on, middle, side / 2 - line - 1.5);
        solid(on, rim, {.line = line, .rim = 0.8, .gloss = 0.35, .shadow = 1.2});
        circle(on, middle, side * 0.4);
        fillRound(on, mix(colour.light, white, 0.3), colour.body, {0.5, 0.3});
        stroke(on, rim.line, line);
    }
    // A thing goes before text: the text is asked for just when no thing was found.
    const std::string what = words.thing();
    const std::string text = what.empty() ? words.text() : "";
    // The sign sits a little above the middle, since a raised face does too; with a ring the lift
    // of 1 matches the centre of the rim.
    const double lift = square || ring.empty() ? side * 0.035 : 1, inner = side * size;
    const Point middle{box.centre().x, box.centre().y - lift};
    if (!what.empty())
        sticker(on, what, {middle.x - inner / 2, middle.y - inner / 2, inner, inner}, 0,
                {.cream = 1, .line = 0.8, .shadow = 0.8, .dark = colour.line});
    else if (!text.empty())
        write(on, text, middle, {.size = inner * 0.7, .outline = colour.line, .fit = side * 0.8});
});

// tab 好友 [on|off] [COLOUR]: round above, open below
const Look tab("tab", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool open = words.choice({"on", "off"}) == "on";
    const Tones &colour = tones(words.colourName(open ? "sand" : "wood"));
    const Ink letters = words.ink(open ? "ink" : "cream");
    const std::string text = words.text();
    // A closed tab starts 2 points lower, so the open one stands taller.
    const double top = box.y + (open ? 1.5 : 3.5), radius = std::min(10.0, box.h * 0.28);
    // The shape is made higher than the box by the radius, so its lower round corners fall below
    // the box and the sides run straight to the edge. Nothing in this look cuts off that surplus.
    roundBox(on, {box.x + 1.8, top, box.w - 3.6, box.h + radius}, radius);
    stroke(on, colour.line, 3);
    fill(on, open ? mix(colour.light, white, 0.2) : mix(colour.body, colour.shade, 0.2),
         open ? mix(colour.light, colour.body, 0.7) : mix(colour.shade, colour.line, 0.2));
    {
        // The clip lasts until the end of this block, so it does not touch the text. The outline
        // is laid again after it to give the light stroke a path, and just the inner 1.2 points of
        // that stroke show.
        const Clip inside(on);
        roundBox(on, {box.x + 1.8, top, box.w - 3.6, box.h + radius}, radius);
        stroke(on, (open ? white : colour.light).faded(open ? 0.9 : 0.5), 2.4);
        if (open) {
            roundBox(on, {box.x + box.w * 0.16, top + 2.6, box.w * 0.68, 3}, 1.5);
            fill(on, tones("coral").body);
        }
    }
    if (!text.empty())
        write(on, text, {box.centre().x, (top + box.y + box.h) / 2 + 1},
              {.size = std::min(readable(box.h, 0.55), 24.0),
               .color = letters.top,
               .lower = letters.bottom,
               .outline = open ? clear : colour.line,
               .fit = box.w - 2 * radius});
});

} // namespace

} // namespace painter
