// The drawn things of the puzzle pictures, for whoever tells of those pictures.

#include "painter/Look.h"
#include "painter/themes/Props.h"

#include <algorithm>
#include <stdexcept>

namespace painter {

namespace {

// prop NAME [as=red] [standing]   `build/paint --things` shows their names; standing: with its shadow on the
// ground
const Look prop("prop", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string colour = words.value("as");
    const bool standing = words.flag("standing");
    const std::string name = words.word();
    const book::Prop *thing = book::findProp(name);
    if (!thing)
        throw std::runtime_error("there is no drawn thing \"" + name + '"');
    const double scale = std::min(box.w / thing->width, box.h / thing->height), high = thing->height * scale,
                 wide = thing->width * scale;
    const Point foot{box.centre().x, box.centre().y + high / 2};
    if (standing) {
        ellipse(on, {foot.x - wide * 0.46, foot.y - wide * 0.08, wide * 0.92, wide * 0.17});
        shadow(on, hex(0x1A3040).faded(0.5), wide * 0.03, {0, 0});
        cairo_new_path(on);
    }
    cairo_translate(on, foot.x, foot.y);
    cairo_scale(on, scale, scale);
    const double line = std::clamp(std::min(box.w, box.h) * 0.022, 0.8, 1.8);
    book::Pen pen(on, line / scale,
                  book::ink(colour.empty() ? thing->colours.substr(0, thing->colours.find(' ')) : colour));
    thing->draw(pen);
});

} // namespace

} // namespace painter
