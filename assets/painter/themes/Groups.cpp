/*
 * Builds ready-made arrangements out of two means: page.build draws a shape with a pen inside a
 * given box, and page.put sets things named by words. stall, shelf, tableWith and outlook first
 * open a Page::Group at their anchor and then place their parts relative to it; garland, pier and
 * frame work in the coordinates of the page. What covers what is settled by the depths given to
 * the parts, where the smaller lies behind. chamber stands apart: it draws with a pen it is handed
 * and puts nothing on a page.
 */
#include "painter/themes/Groups.h"

#include <cmath>

namespace painter::book {

void garland(Page &page, Point from, Point to, double sag, std::string_view words, int count, double size) {
    // A parabola over the straight line between the ends: 4t(1 - t) is 0 at both ends and 1 in the
    // middle, so a sag of 30 adds 30 at the middle and 22.5 at a quarter.
    const auto at = [=](double t) {
        return Point{from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t + sag * 4 * t * (1 - t)};
    };
    // The rope is drawn from its left end in placed units, so its length comes from the placed
    // points, while its heights are taken as given.
    const Point left = page.placed(from), right = page.placed(to);
    page.build(from, {-5, -60, right.x - left.x + 10, sag + 130},
               [=](Pen &p) {
                   std::vector<Point> rope;
                   for (int i = 0; i <= 10; ++i)
                       rope.push_back({(right.x - left.x) * i / 10.0, at(i / 10.0).y - from.y});
                   p.mark(rope, 1.5, ink("brown").shade);
               },
               {.layer = Far, .depth = 900});
    for (int i = 0; i < count; ++i) {
        // The slope is the derivative of the curve above, so things hang square to the rope; a
        // slope of 0.5 gives a turn of about 23. The ends need different x, as their distance is
        // the divisor.
        const double t = (i + 0.5) / count, slope = (to.y - from.y + sag * 4 * (1 - 2 * t)) / (to.x - from.x);
        page.put(words, at(t), size,
                 {.turn = std::atan(slope) * 50, .hold = Hold::Top, .layer = Far, .depth = 901});
    }
}

void stall(Page &page, Point foot, const Stall &stall) {
    const Page::Group group(page, foot);
    // From back to front: posts and shade at -0.6, keeper -0.4, counter -0.3, goods -0.2, hanging
    // things 0.1, roof 0.2, things on the ground 0.3. Keep this order when changing a value, or
    // the counter no longer hides the keeper's lower part.
    const double behind = -0.4, front = 0.2;
    page.build({0, 0}, {-50, -96, 100, 98},
               [](Pen &p) {
                   p.both([&](double side) { p.box({side * 42 - 2.5, -84, 5, 84}, 1, ink("brown")); });
                   p.flat({{-40, -70}, {40, -70}, {40, -26}, {-40, -26}}, hex(0x4A2B23).faded(0.35));
               },
               {.depth = behind - 0.2});
    if (!stall.keeper.empty())
        page.put(stall.keeper, {0, -22}, 42, {.hold = Hold::Middle, .depth = behind});
    page.build({0, 0}, {-50, -36, 100, 38},
               [](Pen &p) {
                   p.box({-44, -28, 88, 28}, 2, ink("tan"));
                   for (int i = 1; i < 6; ++i)
                       p.mark({{-44.0 + i * 14.7, -26}, {-44.0 + i * 14.7, -2}}, 1, ink("tan").shade);
                   p.box({-48, -33, 96, 7}, 2, ink("brown"));
               },
               {.depth = behind + 0.1});
    for (double x : {-34.0, -17.0, 0.0, 17.0, 34.0})
        page.put(stall.goods, {x, -32}, 17, {.depth = behind + 0.2});
    const Tones &roof = ink(stall.roof);
    page.build({0, 0}, {-58, -110, 116, 50},
               [&roof](Pen &p) {
                   for (int i = 0; i < 7; ++i) {
                       // a and b bound the strip at the top, c and d at the hem. The roof flares
                       // from 80 to 108, so each of the seven strips widens from 11.4 to 15.4 and
                       // shares its sides with its neighbours.
                       const double a = -40 + i * 80 / 7.0, b = a + 80 / 7.0, c = -54 + i * 108 / 7.0,
                                    d = c + 108 / 7.0;
                       const Tones &colour = i % 2 ? ink("snow") : roof;
                       smooth(p.on, {{a, -104}, {b, -104}}, false);
                       cairo_line_to(p.on, d, -76);
                       // The control points lie 10 below the hem, but the scallop itself sinks
                       // only 7.5, to -68.5.
                       cairo_curve_to(p.on, d, -66, c, -66, c, -76);
                       cairo_close_path(p.on);
                       p.finish(colour);
                   }
               },
               {.depth = front});
    // Hung at -70 and just behind the roof, so the scallops hide the upper ends.
    if (!stall.hanging.empty())
        for (double x : {-26.0, 0.0, 26.0})
            page.put(stall.hanging, {x, -70}, 17, {.hold = Hold::Top, .depth = front - 0.1});
    if (!stall.below.empty())
        for (double x : {-28.0, 2.0, 30.0})
            page.put(stall.below, {x, 5}, 22, {.depth = front + 0.1});
}

void chamber(Pen &p, const Box &box, double arch, const Tones &wall) {
    const auto outline = [&] {
        cairo_new_path(p.on);
        cairo_move_to(p.on, box.x, box.y + box.h);
        cairo_line_to(p.on, box.x, box.y + arch);
        // The curve does not reach the top of the box: its crown lies a quarter of arch below it,
        // 10 for an arch of 40.
        cairo_curve_to(p.on, box.x + 2, box.y, box.x + box.w - 2, box.y, box.x + box.w, box.y + arch);
        cairo_line_to(p.on, box.x + box.w, box.y + box.h);
        cairo_close_path(p.on);
    };
    // The stripes start at the top of the box, above the arch, and rely on being held within the
    // outline.
    p.within(outline, [&] {
        outline();
        fill(p.on, mix(wall.light, white, 0.25), mix(wall.light, wall.body, 0.55));
        for (double x = box.x + 8; x < box.x + box.w; x += 16)
            p.mark({{x, box.y}, {x, box.y + box.h}}, 5, white.faded(0.28));
        p.flat({{box.x, box.y + box.h - 11},
                {box.x + box.w, box.y + box.h - 11},
                {box.x + box.w, box.y + box.h},
                {box.x, box.y + box.h}},
               ink("tan").body);
        p.mark({{box.x, box.y + box.h - 11}, {box.x + box.w, box.y + box.h - 11}}, 1.4, ink("tan").line);
    });
    // Laid anew and stroked outside the call above, so that the line keeps its full width.
    outline();
    stroke(p.on, ink("brown").line, 2);
    cairo_new_path(p.on);
}

void shelf(Page &page, Point left, double wide, std::string_view words, int count, double size) {
    const Page::Group group(page, left);
    page.build({0, 0}, {-4, -3, wide + 8, 16},
               [wide](Pen &p) {
                   for (double x : {wide * 0.15, wide * 0.85})
                       p.shape({{x - 2, 4}, {x + 2, 4}, {x, 12}}, ink("brown"));
                   p.box({0, 0, wide, 5}, 1, ink("tan"));
               },
               {.layer = Far, .depth = 0});
    // Each thing stands in the middle of an equal share: three on a shelf 120 wide are at 20, 60
    // and 100.
    for (int i = 0; i < count; ++i)
        page.put(words, {wide * (i + 0.5) / count, 1}, size * page.between(0.9, 1.08),
                 {.layer = Far, .depth = 0.5});
}

void tableWith(Page &page, Point foot, std::string_view cloth, std::string_view words, int count,
               double size) {
    const Page::Group group(page, foot);
    page.put("table", {0, 0}, 114, {.colour = cloth, .depth = 0, .fixed = true});
    // Every second thing stands 3 higher and at the smaller depth, which makes a back row. Four
    // things spread to -34.5, -11.5, 11.5 and 34.5.
    for (int i = 0; i < count; ++i)
        page.put(words, {-46 + 92 * (i + 0.5) / count, -41.0 - (i % 2) * 3}, size * page.between(0.92, 1.08),
                 {.depth = 0.1 + (i % 2 ? 0 : 0.1)});
}

void pier(Page &page, Point near, Point far, double wide) {
    const Point from = page.placed(near), to = page.placed(far);
    const double dx = to.x - from.x, dy = to.y - from.y;
    // far has to be higher on the page than near, so dy is negative: with dy -80 the box runs from
    // -94 to 16, enough for the posts at both ends.
    page.build(near, {std::min(0.0, dx) - wide, dy - 14, std::abs(dx) + wide * 2, -dy + 30},
               [=](Pen &p) {
                   // Half the width at t, from the near end to the far one: a pier 40 wide has 20
                   // at its start and 11 at its end.
                   const auto across = [=](double t) { return wide * (1 - 0.45 * t) / 2; };
                   const double end = across(1);
                   const auto posts = [&](double from, double to) {
                       // From far to near, so that nearer posts cover the farther ones.
                       for (double t : {0.97, 0.66, 0.33, 0.0})
                           p.both([&](double side) {
                               p.box({dx * t + side * across(t) - 3, dy * t + from, 6, to - from}, 2,
                                     ink("brown"));
                           });
                   };
                   // Posts are drawn twice: their legs before the deck, which covers where they
                   // meet it, and their heads after the boards, so that they rise above them.
                   posts(0, 14);
                   p.box({-wide / 2, 0, wide, 7}, 1, ink("brown"));
                   p.shape({{-wide / 2, 1}, {dx - end, dy}, {dx + end, dy}, {wide / 2, 1}}, ink("tan"));
                   // Boards grow narrow with the distance.
                   for (double t = 0.05; t < 0.98; t += 0.06 * (1 - 0.4 * t))
                       p.mark({{dx * t - across(t), dy * t}, {dx * t + across(t), dy * t}}, 1,
                              ink("tan").shade.faded(0.7));
                   posts(-7, 2);
               },
               {.layer = Far, .depth = near.y});
}

void frame(Page &page) {
    // Mirror images on a page 400 across, each 22 from its side.
    page.put("leaves", {22, 412}, 122, {.turn = 16, .layer = Front, .fixed = true});
    page.put("leaves", {378, 412}, 122, {.flip = true, .turn = -16, .layer = Front, .fixed = true});
}

void outlook(Page &page, const Box &box, std::string_view words) {
    // The origin is the middle of the lower edge, so heights inside the window are negative.
    const Page::Group group(page, {box.x + box.w / 2, box.y + box.h});
    const Hour hour = page.hour;
    page.build(
        {0, 0}, {-box.w / 2 - 8, -box.h - 8, box.w + 16, box.h + 18},
        [box, hour](Pen &p) {
            const Box view{-box.w / 2, -box.h, box.w, box.h};
            const bool night = hour == Hour::Night, late = hour == Hour::Evening;
            roundBox(p.on, view.inner(-6), 7);
            p.finish(ink("tan"));
            roundBox(p.on, view, 3);
            fill(p.on,
                 night  ? hex(0x1C2C6E)
                 : late ? hex(0xB48BE0)
                        : hex(0x8ED6FA),
                 night  ? hex(0x5A6FC4)
                 : late ? hex(0xFFD3A0)
                        : hex(0xE6F8FF));
            cairo_new_path(p.on);
            // The water fills the lower 36% of the view. The words stand at 26%, in the water, and
            // the window bars come last at depth -1, over everything seen through them.
            p.flat(
                {{view.x, -box.h * 0.36}, {view.x + box.w, -box.h * 0.36}, {view.x + box.w, 0}, {view.x, 0}},
                night ? hex(0x2C4FA4) : hex(0x3FB2DC));
        },
        {.layer = Far, .depth = -2});
    page.put(words, {-box.w * 0.22, -box.h * 0.26}, box.h * 0.42,
             {.hold = Hold::Water, .layer = Far, .depth = -1.5});
    page.put(page.night() ? "cloud 🌙 ⭐" : "cloud ☀️ 🌈", {box.w * 0.22, -box.h * 0.74}, box.h * 0.34,
             {.hold = Hold::Middle, .layer = Far, .depth = -1.5});
    page.build({0, 0}, {-box.w / 2 - 8, -box.h - 8, box.w + 16, box.h + 18},
               [box](Pen &p) {
                   p.box({-2, -box.h, 4, box.h}, 0, ink("tan"));
                   p.box({-box.w / 2, -box.h / 2 - 2, box.w, 4}, 0, ink("tan"));
                   p.box({-box.w / 2 - 9, 2, box.w + 18, 7}, 2, ink("tan"));
               },
               {.layer = Far, .depth = -1});
}

} // namespace painter::book
