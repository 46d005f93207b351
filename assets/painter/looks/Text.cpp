// What is written: lines of text, digits of picture fonts, lettering for great moments.

#include "painter/Look.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace painter {

namespace {

// text white-wood 任務 [size=20] [left|right] [plain]   \n begins a line. Fills its box unless told a size;
// at a point alone it is 18 high.
const Look text("text", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Ink ink = words.ink("white-wood");
    const std::string side = words.choice({"centre", "left", "right"});
    const Weight weight = words.flag("plain") ? Weight::Medium : Weight::Bold;
    const double leading = words.number("leading", 1.28), wished = words.number("size", 0);
    const std::string text = words.text();
    if (text.empty())
        throw std::runtime_error("text without words");
    const auto lines = double(std::count(text.begin(), text.end(), '\n'));
    const bool outlined = ink.outline.a > 0;
    const double edge = outlined ? 0.13 : 0, tall = 0.94 + 2 * edge;

    Letters how{.size = wished > 0  ? wished
                        : box.h > 0 ? box.h / (tall + leading * lines)
                                    : 18,
                .color = ink.top,
                .lower = ink.bottom,
                .outline = ink.outline,
                .outlineWidth = edge,
                .weight = weight,
                .align = side == "left"    ? 0.0
                         : side == "right" ? 1.0
                                           : 0.5,
                .leading = leading};
    const double margin = how.size * edge;
    how.fit = box.w > 0 ? box.w - 2 * margin : 0;
    const double x = side == "left"    ? box.x + margin
                     : side == "right" ? box.x + box.w - margin
                                       : box.centre().x;
    write(on, text, {x, box.centre().y}, how);
});

// digit gold {0..9} [wide=16]   one letter of a picture font, centred; none is wider than `wide`
const Look digit("digit", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Ink ink = words.ink("white");
    const double widest = words.number("wide", box.w);
    const std::string text = words.text();
    const bool outlined = ink.outline.a > 0;
    // Capitals and digits are 0.73 em high, the widest digit with its outline 0.6 em.
    // The outlines of a colon's dots must not meet.
    const double fat = 0.018,
                 edge = !outlined     ? 0
                        : text == ":" ? 0.055
                                      : 0.1,
                 high = 0.73 + 2 * (edge + fat),
                 wide =
                     measure("0", {.size = 1000, .weight = Weight::Black}).w / 1000 - 0.05 + 2 * (edge + fat);
    double size = (box.h - 1) / high;
    // Numbers of two digits share their cell.
    const double share =
        text.size() > 1 && std::isdigit(static_cast<unsigned char>(text[0])) ? double(text.size()) * 0.9 : 1;
    double stretch = std::min(widest / (size * wide * share), 1.2);
    if (stretch < 0.86) {
        size *= stretch / 0.86;
        stretch = 0.86;
    }
    double raised = 0;
    if (text == ",") { // its tail must not leave the cell
        size *= 0.8;
        raised = 0.1 * size;
    }
    write(on, text, {box.centre().x, box.centre().y - raised},
          {.size = size,
           .color = ink.top,
           .lower = ink.bottom,
           .outline = ink.outline,
           .outlineWidth = edge,
           .weight = Weight::Black,
           .spacing = text.size() > 1 ? -0.02 : 0,
           .fat = fat,
           .stretch = stretch});
});

// title gold 過關成功 [arc=12] [🐚@20,80x40 …]   big letters with a dark, a white and a thin dark edge
const Look title("title", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Ink ink = words.ink("gold-wood");
    const double arc = words.number("arc", 0);
    const auto things = words.placedThings(box);
    const std::string text = words.text();
    const auto lines = double(std::count(text.begin(), text.end(), '\n'));
    const bool light = ink.outline.r > 0.9; // already white: no second edge
    const double edges = light ? 0.19 : 0.25;
    Letters how{.size = (box.h - std::abs(arc) - 3) / (0.92 + 2 * edges + 1.2 * lines),
                .weight = Weight::Black,
                .arc = arc,
                .spacing = 0.02,
                .leading = 1.2};
    how.size = words.number("size", how.size);
    how.fit = box.w - 2 * edges * how.size - 2;
    // Letters shrink to fit; their edges must shrink with them.
    if (const double wide = measure(text, {.size = how.size, .weight = how.weight, .spacing = how.spacing}).w;
        wide > how.fit)
        how.size *= how.fit / wide;
    how.fit = 0;
    const Point middle{box.centre().x, box.centre().y - 1 - (arc > 0 ? arc / 2 : 0)};
    const auto edge = [&](Color color, double width, double down = 0) {
        Letters under = how;
        under.color = color;
        under.outline = color;
        under.outlineWidth = width;
        under.shadow = down;
        write(on, text, middle, under);
    };
    const Color dark = light ? mix(ink.bottom, tones("night").line, 0.72) : ink.outline;
    edge(dark, edges, 1.5);
    if (!light)
        edge(white, 0.205);
    edge(light ? white : ink.outline, light ? 0.15 : 0.135);
    how.color = ink.top;
    how.lower = ink.bottom;
    write(on, text, middle, how);
    // The upper part of each letter catches the light.
    Canvas shine = on.layer();
    how.color = white.faded(0.55);
    how.lower = white.faded(0.02);
    write(shine, text, {middle.x, middle.y}, how);
    cairo_save(on);
    rect(on, {box.x, box.y, box.w,
              middle.y - box.y + (arc > 0 ? arc * 0.4 : 0) - how.size * (0.04 + 0.6 * lines)});
    cairo_clip(on);
    put(on, shine);
    cairo_restore(on);
    for (const auto &placed : things)
        sticker(on, placed.thing, placed.box, placed.box.centre().x < box.centre().x ? -8 : 8);
});

} // namespace

} // namespace painter
