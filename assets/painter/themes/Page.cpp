/*
 * Turns a list of placed things into page pixels. Calls such as put, row, handful, strew and build
 * append to the shared `things`; arrange then sorts them by layer and depth and paints each into
 * its own sprite. picture asks blend for a rectangle, which lays the sprites over `back`, darkens
 * by `veil` and brightens by `lamps`, and then sharpens it. Choices come from one random state, so
 * the same seed gives the same page as long as the calls and their dice keep their order. Add
 * things before arrange, since sprites are matched to things by index.
 */
#include "painter/themes/Page.h"

#include <algorithm>
#include <cmath>

namespace painter::book {

namespace {

// Spreads a change in one bit over the whole number. Zero stays zero, so dice adds its step to the
// state before calling this.
uint64_t scattered(uint64_t value) {
    value = (value ^ value >> 30) * 0xbf58476d1ce4e5b9u;
    value = (value ^ value >> 27) * 0x94d049bb133111ebu;
    return value ^ value >> 31;
}

// What lies under `over`'s clear parts shows through.
inline uint32_t blended(uint32_t under, uint32_t over) {
    // Colours are premultiplied by alpha, so the lower pixel counts with what the upper alpha
    // leaves over.
    const uint32_t rest = 255 - (over >> 24);
    if (rest == 0)
        return over;
    // Two channels are worked at once, each in its own 16 bits: 255 * 255 + 128 is 65153, so
    // nothing spills into the neighbour. With the next two lines this is a rounded division by
    // 255: 200 * 127 + 128 = 25528, plus its own high byte 99 gives 25627, and the shift leaves
    // 100.
    uint32_t low = (under & 0xff00ff) * rest + 0x800080, high = (under >> 8 & 0xff00ff) * rest + 0x800080;
    low = (low + (low >> 8 & 0xff00ff)) >> 8 & 0xff00ff;
    high = (high + (high >> 8 & 0xff00ff)) & 0xff00ff00;
    // No channel can carry into the next as long as `over` is premultiplied: its channel is at
    // most its alpha, and the other part is at most `rest`.
    return over + (low | high);
}

// Multiplies two bytes as if they were fractions of 255, rounded. A factor of 255 gives the other
// value back unchanged, 0 gives 0.
inline uint32_t share(uint32_t a, uint32_t b) {
    const uint32_t product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

// A thin line around an emoji in its own colours, darker: so it belongs to the drawn things.
void outline(Canvas &canvas, int reach) {
    // The neighbours are read from a copy, or the line just drawn would count as emoji and creep
    // on across the canvas.
    const Canvas old = canvas.copy();
    const int wide = canvas.columns(), high = canvas.rows();
    // The diagonal steps are shorter so that the ring is round. At reach 2 they are 1 pixel at
    // full weight; at reach 1 they cannot be shorter than 1, so they weigh 170 of 256 instead.
    const int r = reach, c = std::max(1, reach * 7 / 10), corner = reach > 1 ? 256 : 170;
    const struct {
        int x, y, weight;
    } around[] = {{-r, 0, 256},     {r, 0, 256},     {0, -r, 256},    {0, r, 256},
                  {-c, -c, corner}, {c, -c, corner}, {-c, c, corner}, {c, c, corner}};
    // A border of `r` pixels is left out, which keeps the reads at the neighbours inside the
    // canvas.
    for (int y = r; y < high - r; ++y)
        for (int x = r; x < wide - r; ++x) {
            const uint32_t pixel = old.row(y)[x];
            // The line goes beneath the pixel, so under an opaque one it could not be seen.
            if (pixel >> 24 == 255)
                continue;
            // `cover` takes the strongest neighbour and becomes the alpha of the line; `sums`
            // gathers the channels, with alpha in sums[3], for the mean colour.
            uint32_t cover = 0, sums[4] = {};
            for (const auto &step : around) {
                const uint32_t next = old.row(y + step.y)[x + step.x];
                cover = std::max(cover, (next >> 24) * uint32_t(step.weight) >> 8);
                for (int i = 0; i < 4; ++i)
                    sums[i] += next >> (8 * i) & 255;
            }
            if (cover == 0)
                continue;
            const auto tone = [&](int i, uint32_t dark) {
                // Dividing by the summed alpha undoes the premultiplication, so faint neighbours
                // do not make the colour darker than it is.
                const uint32_t own = sums[3] ? sums[i] * 255 / sums[3] : 0;
                // A full channel of 255 becomes 70 plus its dark tint, and is then premultiplied
                // with `cover` again.
                return (own * 70 / 255 + dark) * cover / 255;
            };
            canvas.row(y)[x] =
                blended(cover << 24 | tone(2, 26) << 16 | tone(1, 14) << 8 | tone(0, 34), pixel);
        }
}

// Mixes the colours towards `into` and leaves alpha alone, so the shape keeps its edge. An amount
// of 0 changes nothing, 1 leaves just the air's colour.
void fade(Canvas &canvas, Color into, double amount) {
    // The two weights sum to 256. At amount 0.25 they are 192 and 64, so an opaque 200 in air of
    // 100 becomes (38400 + 6400) >> 8 = 175.
    const uint32_t keep = uint32_t((1 - amount) * 256), add = 256 - keep;
    const uint32_t air[] = {uint32_t(into.b * 255), uint32_t(into.g * 255), uint32_t(into.r * 255)};
    for (int y = 0; y < canvas.rows(); ++y)
        for (int x = 0; x < canvas.columns(); ++x) {
            uint32_t &pixel = canvas.row(y)[x];
            const uint32_t alpha = pixel >> 24;
            uint32_t made = alpha << 24;
            // The air is scaled by alpha first, and the result is held to alpha, because blended
            // relies on premultiplied pixels.
            for (int i = 0; i < 3; ++i)
                made |= std::min(alpha, ((pixel >> (8 * i) & 255) * keep + air[i] * alpha / 255 * add) >> 8)
                        << (8 * i);
            pixel = made;
        }
}

} // namespace

// The seed is scattered before use, so pages with neighbouring seeds do not begin with
// neighbouring states.
Page::Page(double width, double unit, uint64_t seed, Hour hour)
    : width(width)
    , unit(unit)
    , hour(hour)
    , back(width, height, unit)
    , state(scattered(seed))
    , veil(width, height, unit)
    , lamps(width, height, unit) {
    // White is neutral for the veil: blend multiplies by it, so a page without its own light keeps
    // its colours.
    light(white, white);
}

// Gives 0 to sides - 1. Zero or negative sides count as one and give 0, but the state still moves
// on, so such a call also shifts the later choices.
int Page::dice(int sides) {
    state += 0x9e3779b97f4a7c15u;
    return int(scattered(state) % uint64_t(std::max(1, sides)));
}

// Both ends can come up, in steps of a ten-thousandth of the span.
double Page::between(double low, double high) {
    return low + (high - low) * dice(10001) / 10000.0;
}

bool Page::often(double share) {
    return between(0, 1) < share;
}

namespace {

// Splits at spaces; several in a row yield no empty words.
std::vector<std::string> wordsOf(std::string_view text) {
    std::vector<std::string> words;
    for (size_t at = 0; at < text.size();) {
        // After the last word find returns npos, which is cut to the length, and `at` then steps
        // past the end and stops the loop.
        const size_t end = std::min(text.find(' ', at), text.size());
        if (end > at)
            words.emplace_back(text.substr(at, end - at));
        at = end + 1;
    }
    return words;
}

} // namespace

// Picks a word that this page has not used yet, and repeats only when the whole list is used up. A
// word written twice in the list has twice the chance. The list must hold at least one word, and
// the result points into the caller's text.
std::string_view Page::one(std::string_view words) {
    std::vector<std::string_view> all;
    for (size_t at = 0; at < words.size();) {
        const size_t end = std::min(words.find(' ', at), words.size());
        if (end > at)
            all.push_back(words.substr(at, end - at));
        at = end + 1;
    }
    std::vector<std::string_view> fresh;
    for (std::string_view word : all)
        if (std::find(used.begin(), used.end(), word) == used.end())
            fresh.push_back(word);
    const auto &from = fresh.empty() ? all : fresh;
    const std::string_view chosen = from[size_t(dice(int(from.size())))];
    used.emplace_back(chosen);
    return chosen;
}

// Outside a group x runs from 0 to 400 whatever the page's width: on a page 600 wide, 100 lands at
// 150. Inside a group both values are plain distances from its origin, so a group keeps its shape
// on wide pages.
Point Page::placed(Point at) const {
    return grouped ? Point{origin.x + at.x, origin.y + at.y} : Point{at.x * width / 400, at.y};
}

std::vector<Point> Page::placed(std::vector<Point> line) const {
    for (Point &point : line)
        point = placed(point);
    return line;
}

// While it lives, positions count from `foot`. Groups may be nested, if they end in reverse order,
// since each restores what it found.
Page::Group::Group(Page &page, Point foot)
    : page(page)
    , before(page.origin)
    , inside(page.grouped) {
    // This must come before `grouped` is set: the foot itself is still measured in the surrounding
    // group or page.
    page.origin = page.placed(foot);
    page.grouped = true;
}

Page::Group::~Group() {
    page.origin = before;
    page.grouped = inside;
}

void Page::put(std::string_view words, Point at, double size, const Pose &pose) {
    Thing thing{.word = std::string(one(words)),
                .family = std::string(words),
                .at = placed(at),
                .size = size,
                .pose = pose};
    // Only NaN differs from itself, and it means that no depth was given. A given depth is moved
    // like the position, so it stays right inside a group.
    if (pose.depth == pose.depth)
        thing.pose.depth = placed({0, pose.depth}).y;
    thing.colour = pose.colour;
    // Dice are thrown for a colour only when the word is a prop and the pose names none. The
    // prop's list must therefore hold at least one colour.
    if (const Prop *prop = findProp(thing.word); prop && pose.colour.empty())
        thing.colour = wordsOf(prop->colours)[size_t(dice(int(wordsOf(prop->colours).size())))];
    thing.pose.colour = {};
    things.push_back(std::move(thing));
}

void Page::row(std::string_view words, Point from, Point to, int count, double size, const Pose &pose) {
    for (int i = 0; i < count; ++i) {
        // Both ends get a thing: three from 0 to 100 stand at 0, 50 and 100. A single one stands
        // in the middle, which also avoids a division by zero.
        const double share = count > 1 ? double(i) / (count - 1) : 0.5;
        put(words, {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share}, size, pose);
    }
}

namespace {

// Who goes into the water up to the belly. All else floats on it.
constexpr std::string_view bathers = " bear ringbear penguin penguinscarf boy girl sailorboy captain pirate "
                                     "gull gullmail cat catcaptain parrot"
                                     " mermaid tarisa kelpi dino gummybear ";

// How much of the thing's height is under water.
double sunk(const Thing &thing) {
    // The spaces on both sides make it a whole word; otherwise a part of a longer name would match
    // too.
    return thing.pose.hold == Hold::Water && bathers.find(' ' + thing.word + ' ') != bathers.npos ? 0.28 : 0;
}

// The box that a thing covers, about.
Box roomOf(const Thing &thing) {
    // For the large ones an empty box far to the left stands in, which is a great distance from
    // everything on the page, so they block nothing.
    if (thing.drawn) // of great structures nobody knows where they are solid
        return thing.room.w < 200 && thing.pose.layer == Ground
                   ? Box{thing.at.x + thing.room.x, thing.at.y + thing.room.y, thing.room.w, thing.room.h}
                         .inner(6)
                   : Box{-1e4, 0, 0, 0};
    // An emoji counts as a square. For a prop the longer side becomes `size`: 40 by 80 at size 60
    // gives 30 by 60, and a bather then keeps 43.2 of the height.
    double wide = thing.size, high = thing.size;
    if (const Prop *prop = findProp(thing.word)) {
        const double scale = thing.size / std::max(prop->width, prop->height);
        wide = prop->width * scale;
        high = prop->height * scale * (1 - sunk(thing));
    }
    // The share of the height that lies above the holding point.
    const double above = thing.pose.hold == Hold::Top ? 0 : thing.pose.hold == Hold::Middle ? 0.5 : 1;
    // Large things have much air in their corners.
    const double air = thing.pose.fixed ? 0.12 : 0.04;
    // The bottom is trimmed only if the thing does not stand on its point. A loose thing of size
    // 100 on its foot gets a box 92 wide and 96 high that ends exactly at the foot.
    return {thing.at.x - wide * (0.5 - air), thing.at.y - high * (above - air), wide * (1 - 2 * air),
            high * (1 - air - (above < 1 ? air : 0))};
}

bool inside(const std::vector<Point> &shape, Point at) {
    // Counts the edges to the right of the point; an odd number means inside. The first test skips
    // level edges, so the division never meets a zero height. An empty shape contains nothing.
    bool in = false;
    for (size_t i = 0, j = shape.size() - 1; i < shape.size(); j = i++)
        if ((shape[i].y > at.y) != (shape[j].y > at.y) &&
            at.x < shape[i].x + (shape[j].x - shape[i].x) * (at.y - shape[i].y) / (shape[j].y - shape[i].y))
            in = !in;
    return in;
}

// Where nothing is known, in rooms and under the sea, all may be.
bool liesOn(bool wet, const std::vector<Page::Area> &areas, Point at) {
    // Searched from the back, so an area added later covers the earlier ones, as a pond does in a
    // meadow.
    for (size_t i = areas.size(); i-- > 0;)
        if (inside(areas[i].shape, at))
            return areas[i].wet == wet;
    return true;
}

// Positive is the clear distance along the axis where it is greater, 0 is touching, and negative
// is the depth of the overlap: 4 across and 9 down gives -4.
double gapBetween(const Box &a, const Box &b) {
    const double across = std::max(a.x - b.x - b.w, b.x - a.x - a.w),
                 down = std::max(a.y - b.y - b.h, b.y - a.y - a.h);
    return std::max(across, down);
}

} // namespace

void Page::handful(std::string_view words, Point centre, Point reach, int count, double size,
                   const Pose &pose) {
    // Each thing has 40 attempts and is left out if none fits, so fewer than `count` may appear.
    for (int i = 0; i < count; ++i)
        for (int attempt = 0; attempt < 40; ++attempt) {
            // The root spreads the points evenly over the ellipse; without it they would crowd at
            // the centre.
            const double angle = between(0, 2 * M_PI), far = std::sqrt(between(0, 1));
            const Point at{centre.x + reach.x * far * std::cos(angle),
                           centre.y + reach.y * far * std::sin(angle)};
            const double own = size * between(0.88, 1.1);
            const Point here = placed(at);
            const double above = pose.hold == Hold::Middle ? 0.5 : 1;
            // A rough guess, because the word and so the true shape are not chosen until put.
            const Box room{here.x - own * 0.42, here.y - own * (above - 0.1), own * 0.84, own * 0.75};
            // Loose things of the same layer may overlap by 6 percent of the new one's size. Built
            // and fixed things are ignored here, so a handful can lie before them.
            if (std::any_of(things.begin(), things.end(), [&](const Thing &other) {
                    return !other.drawn && !other.pose.fixed && other.pose.layer == pose.layer &&
                           gapBetween(room, roomOf(other)) < -own * 0.06;
                }))
                continue;
            Pose own_pose = pose;
            own_pose.flip = often();
            // put places the point itself, so it gets `at`; passing `here` would place it twice.
            put(words, at, own, own_pose);
            break;
        }
}

void Page::strew(std::string_view words, const Box &within, int most, double size, const Pose &pose) {
    // The corners are converted once, and the positions below are then page points that go
    // straight into `thing.at`.
    const Point corner = placed({within.x, within.y}),
                end = placed({within.x + within.w, within.y + within.h});
    // On the ground things grow towards the lower edge, which is near. Paper and charts are flat.
    const auto nearness = [&](const Thing &thing) {
        const bool deep = material == Material::Plain && pose.layer == Ground && pose.hold != Hold::Middle;
        // At y 180 a thing has 0.78 of its size, at 285 it has 0.99 and from 390 on 1.2.
        return deep ? std::clamp(0.78 + (thing.at.y - 180) / 210 * 0.42, 0.78, 1.2) : 1;
    };
    std::vector<Box> rooms;
    for (const Thing &thing : things)
        rooms.push_back(roomOf(thing));
    for (int i = 0; i < most; ++i) {
        // put is borrowed to choose word and colour, and the thing is taken off again until a
        // place is found. Its word stays marked as used even if there is none.
        put(words, {}, size * between(0.9, 1.1), pose);
        Thing thing = std::move(things.back());
        things.pop_back();
        const double usual = thing.size;
        const double enough = -1.5; // boxes may touch: their corners are mostly empty
        double widest = enough;
        Point best;
        double fitting = usual;
        // Looks for the spot with the most air around it, and stops early once 14 points are free.
        for (int attempt = 0; attempt < 400 && widest < 14; ++attempt) {
            thing.at = {between(corner.x, end.x), between(corner.y, end.y)};
            // If the first 200 attempts found nothing, the rest try at 0.8 of the size. The size
            // depends on the place, so it is worked out anew for each.
            thing.size = usual * (attempt >= 200 && widest <= enough ? 0.8 : 1) * nearness(thing);
            const Box room = roomOf(thing);
            // The gap begins with the distance to the page's edges, where 2 points may stick out
            // at the sides and 6 below. The last value caps it, as more air than that is no gain.
            double gap = std::min({room.x + 2, width + 2 - room.x - room.w, room.y,
                                   height + 6 - room.y - room.h, 14 + between(0, 4)});
            // Once the gap is no better than the best so far, the other boxes cannot change the
            // outcome.
            for (size_t other = 0; other < rooms.size() && gap > widest; ++other)
                gap = std::min(gap, gapBetween(room, rooms[other]));
            if (gap <= widest)
                continue;
            const Point at = thing.at;
            // Not just the foot but also points behind and beside it must lie on the right ground,
            // or a thing could stand half in the water.
            const Point around[] = {
                at, {at.x, at.y - 9}, {at.x - size * 0.4, at.y}, {at.x + size * 0.4, at.y}};
            if (pose.layer == Ground && pose.hold != Hold::Middle &&
                !std::all_of(std::begin(around), std::end(around),
                             [&](Point point) { return liesOn(pose.hold == Hold::Water, areas, point); }))
                continue;
            widest = gap;
            best = at;
            fitting = thing.size;
        }
        if (widest <= enough)
            continue;
        thing.at = best;
        thing.size = fitting;
        thing.pose.flip = often();
        // The final box joins the others, so the following things keep away from this one.
        rooms.push_back(roomOf(thing));
        things.push_back(std::move(thing));
    }
}

// Finds the cheapest place for something of this size and removes the loose things there. Add the
// new thing afterwards, or it may be cleared away itself. `wide` must be at most the page's width
// less 16, or no place is tried.
Point Page::clearing(double wide, double high) {
    Box best;
    double least = 1e9;
    for (double foot = 344; foot <= 388; foot += 11)
        for (double x = 8; x + wide <= width - 8; x += 10) {
            const Box here{x, foot - high, wide, high};
            // Lower is better, but mildly: the highest row costs just 22 more than the lowest.
            double cost = (388 - foot) * 0.5;
            // Fixed things cannot be removed, so covering them costs four times the width they
            // share at most; a loose one costs no more than 60.
            for (const Thing &thing : things)
                if (const Box room = roomOf(thing); gapBetween(here, room) < 0)
                    cost += thing.pose.fixed ? 4 * std::min(wide, room.w) : std::min(room.w, 60.0);
            // Five points along the foot are tested, and each one in the water costs 240.
            for (double at = 0; at <= 1; at += 0.25)
                cost += liesOn(false, areas, {x + wide * at, foot - 4}) ? 0 : 240;
            if (cost < least) {
                least = cost;
                best = here;
            }
        }
    // The inner box is used here, so things that merely touch the edge may stay.
    std::erase_if(things, [&](const Thing &thing) {
        return !thing.drawn && !thing.pose.fixed && thing.pose.layer == Ground &&
               gapBetween(best.inner(4), roomOf(thing)) < 0;
    });
    // Gives the middle of the foot in the 0 to 400 measure, so that placed leads back to the same
    // spot outside a group. On a page 600 wide, 250 is returned as 166.7.
    return {(best.x + wide / 2) * 400 / width, best.y + high};
}

// `room` is relative to `at`. The function is kept and runs when arrange paints, so whatever it
// refers to must live until then.
void Page::build(Point at, const Box &room, std::function<void(Pen &)> drawn, const Pose &pose) {
    Thing thing{.at = placed(at),
                .size = std::max(room.w, room.h),
                .pose = pose,
                .drawn = std::move(drawn),
                .room = room};
    // This keeps clearing from removing it.
    thing.pose.fixed = true;
    if (pose.depth == pose.depth)
        thing.pose.depth = placed({0, pose.depth}).y;
    things.push_back(std::move(thing));
}

void Page::glow(Point at, double radius, Color color) {
    shine(placed(at), radius, color);
}

// Takes page points, unlike glow, which places its point first.
void Page::shine(Point middle, double radius, Color color) {
    cairo_pattern_t *light = cairo_pattern_create_radial(middle.x, middle.y, 0, middle.x, middle.y, radius);
    cairo_pattern_add_color_stop_rgba(light, 0, color.r, color.g, color.b, color.a);
    cairo_pattern_add_color_stop_rgba(light, 0.4, color.r, color.g, color.b, color.a * 0.45);
    cairo_pattern_add_color_stop_rgba(light, 1, color.r, color.g, color.b, 0);
    cairo_set_source(lamps, light);
    // The context holds its own reference to the pattern, so ours can go before painting.
    cairo_pattern_destroy(light);
    // Overlapping lights add up instead of covering one another.
    cairo_set_operator(lamps, CAIRO_OPERATOR_ADD);
    cairo_paint(lamps);
}

void Page::light(Color above, Color below) {
    roundBox(veil, {0, 0, width, height}, 0);
    fill(veil, above, below);
    cairo_new_path(veil);
}

// Paints one thing, with its shadow, into a canvas just large enough. It is a built drawing, a
// prop or, if the word is no prop, an emoji; the three differ in how they are drawn and share the
// steps after that.
Sprite Page::paint(const Thing &thing) const {
    const Prop *prop = thing.drawn ? nullptr : findProp(thing.word);
    const Canvas *glyph = prop || thing.drawn ? nullptr : &emoji(thing.word, thing.size * unit);

    // The thing's own box around the point that holds it, in points.
    Box room = thing.room;
    double scale = 1;
    if (!thing.drawn) {
        const double wide = prop ? prop->width : glyph->width(), high = prop ? prop->height : glyph->height();
        scale = thing.size / std::max(wide, high);
        const double above = thing.pose.hold == Hold::Top ? 0 : thing.pose.hold == Hold::Middle ? 0.5 : 1;
        room = {-wide * scale / 2, -high * scale * above, wide * scale, high * scale};
    }
    // The turned corners give the upright box that the canvas must hold.
    const double angle = thing.pose.turn * M_PI / 180, c = std::cos(angle), s = std::sin(angle);
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    for (const Point corner : {Point{room.x, room.y},
                               {room.x + room.w, room.y},
                               {room.x, room.y + room.h},
                               {room.x + room.w, room.y + room.h}}) {
        const double x = corner.x * c - corner.y * s, y = corner.x * s + corner.y * c;
        left = std::min(left, x);
        right = std::max(right, x);
        top = std::min(top, y);
        bottom = std::max(bottom, y);
    }
    // Paper needs the wide margin: its shadow is moved 3 down and grown by 2.8, so it reaches 5.8
    // points out. `under` leaves room for the shadow at the foot: 18 points at width 100, where
    // the ellipse reaches about 13.5.
    const double margin = thing.drawn ? 2 : (material == Material::Paper ? 7 : 3) + thing.size * 0.05,
                 under = room.w * 0.16 + 2;
    // Rounded down here and up below, so the sprite starts on a whole page pixel and no edge is
    // cut.
    const int x = int(std::floor((thing.at.x + left - margin) * unit)),
              y = int(std::floor((thing.at.y + top - margin) * unit));
    const int x2 = int(std::ceil((thing.at.x + right + margin) * unit)),
              y2 = int(std::ceil((thing.at.y + std::max(bottom + margin, thing.drawn ? 0 : under)) * unit));
    Sprite sprite{x, y, Canvas(x2 - x, y2 - y, 1)};
    Canvas &on = sprite.pixels;
    if (unit == 1) { // nobody sees these pages: they are only measured
        cairo_set_antialias(on, CAIRO_ANTIALIAS_FAST);
        cairo_set_tolerance(on, 0.3);
    }
    const double below = sunk(thing) * room.h;
    // Read from the bottom up: the holding point goes to its place on the page, points become
    // pixels, and the sprite's corner moves to zero.
    const auto toPage = [&](cairo_t *context) {
        cairo_translate(context, -x, -y);
        cairo_scale(context, unit, unit);
        cairo_translate(context, thing.at.x, thing.at.y);
    };

    // Where there are pixels enough, lines may be finer than one and a quarter.
    const double line = unit > 1.5 ? 1 : 1.25 / unit;
    if (thing.drawn) {
        toPage(on);
        Pen pen(on, line, ink("wood"));
        if (thing.pose.flip)
            cairo_scale(on, -1, 1);
        thing.drawn(pen);
    } else if (prop) {
        // The clip must end with the prop, or the water's line and shadow below would be cut off.
        cairo_save(on);
        toPage(on);
        // The clip ends at the water's surface, and the prop is then pushed down through it: at
        // height 100 the lowest 28 disappear. Clipping after the move would hide nothing.
        if (below > 0) {
            cairo_rectangle(on, -room.h - room.w, -2 * room.h, 2 * (room.h + room.w), 2 * room.h);
            cairo_clip(on);
            cairo_translate(on, 0, below);
        }
        cairo_rotate(on, angle);
        // The flip acts before the turn, so a mirrored thing still leans the way its pose says.
        cairo_scale(on, thing.pose.flip ? -scale : scale, scale);
        // Props are drawn upwards from their foot, so other holds must shift them. The shift is in
        // the prop's own measure because the scale is already set.
        if (thing.pose.hold == Hold::Middle)
            cairo_translate(on, 0, prop->height / 2);
        else if (thing.pose.hold == Hold::Top)
            cairo_translate(on, 0, prop->height);
        // Divided by the scale, so that lines come out equally thick on large and small props.
        Pen pen(on, line / scale, ink(thing.colour));
        prop->draw(pen);
        cairo_restore(on);
    } else {
        toPage(on);
        const Place place{.at = {0, 0},
                          .anchor = {0.5, thing.pose.hold == Hold::Top      ? 0.0
                                          : thing.pose.hold == Hold::Middle ? 0.5
                                                                            : 1},
                          .width = room.w,
                          .height = room.h,
                          .turn = thing.pose.turn,
                          .flip = thing.pose.flip};
        painter::put(on, *glyph, place);
        if (thing.hue != 0)
            recolour(on, turnedHue(thing.hue).then(saturated(0.72)));
        // Comes after the recolouring, since the line takes its tones from the emoji's pixels.
        outline(on, unit > 1.5 ? 2 : 1);
    }
    // Done before the shadow is added; the shadow fades by its own alpha instead of taking on the
    // air's colour.
    if (thing.pose.haze > 0)
        fade(on, air, thing.pose.haze);
    if (material == Material::Ink && !thing.drawn)
        recolour(on, saturated(0.72).then(lit({1, 0.95, 0.84})));
    if (material == Material::Paper && !thing.drawn) {
        // The grown copies are already in pixels, so the page's scale must not act on them again.
        cairo_identity_matrix(on);
        // Both are made from the bare thing before either is laid under it, otherwise the second
        // would grow from the first.
        const Canvas edge = grown(on, 2 * unit, hex(0xFFFDF6)),
                     under = grown(on, 2.8 * unit, hex(0x6C5A7A).faded(0.75));
        // Each layer goes beneath what is there: first the light edge, then the darker rim that
        // shows 0.8 beyond it, and last the shifted shadow.
        for (const Canvas *layer : {&edge, &under})
            painter::put(on, *layer, {.anchor = {0, 0}, .how = CAIRO_OPERATOR_DEST_OVER});
        painter::put(
            on, under,
            {.at = {1.5 * unit, 3 * unit}, .anchor = {0, 0}, .alpha = 0.35, .how = CAIRO_OPERATOR_DEST_OVER});
    }

    if (thing.drawn || thing.pose.hold == Hold::Middle || thing.pose.hold == Hold::Top)
        return sprite;
    // The shadow lies under the thing, but in the same sprite: it comes and goes with it.
    cairo_identity_matrix(on);
    // The matrix was reset first because the drawn page transform may still be set, and would
    // otherwise act twice.
    toPage(on);
    cairo_set_operator(on, CAIRO_OPERATOR_DEST_OVER);
    // A prop with a narrow foot gets a narrow shadow: 40 wide with a foot of a quarter gives 5.2
    // to each side instead of 20.8.
    const double half = room.w * 0.52 * (prop && prop->foot > 0 ? prop->foot / prop->width : 1);
    if (thing.pose.hold == Hold::Foot) {
        // Squeezes a circle of radius 1 into the flat ellipse, so the gradient can be given in
        // simple numbers.
        cairo_scale(on, half, half * 0.26);
        cairo_pattern_t *soft = cairo_pattern_create_radial(0.06, 0, 0, 0.06, 0, 1);
        const Color dark = hex(0x2A1440);
        cairo_pattern_add_color_stop_rgba(soft, 0, dark.r, dark.g, dark.b, 0.42 * (1 - thing.pose.haze));
        cairo_pattern_add_color_stop_rgba(soft, 0.6, dark.r, dark.g, dark.b, 0.25 * (1 - thing.pose.haze));
        cairo_pattern_add_color_stop_rgba(soft, 1, dark.r, dark.g, dark.b, 0);
        cairo_set_source(on, soft);
        cairo_pattern_destroy(soft);
        cairo_paint(on);
    } else {
        ellipse(on, {-half, -half * 0.12, half * 2, half * 0.26});
        // Drawing goes beneath what is there, so the ring comes before the fill in order to lie
        // above it.
        stroke(on, white.faded(0.55 * (1 - thing.pose.haze)), 1.2);
        fill(on, hex(0x0A3A70).faded(0.25 * (1 - thing.pose.haze)));
        if (below > 0) { // the water closes before it
            // This line alone must lie in front of the thing, so the usual operator returns for
            // it.
            cairo_set_operator(on, CAIRO_OPERATOR_OVER);
            cairo_new_path(on);
            cairo_move_to(on, -half * 0.96, -0.5);
            cairo_curve_to(on, -half * 0.5, half * 0.16, half * 0.5, half * 0.16, half * 0.96, -0.5);
            stroke(on, white.faded(0.9 * (1 - thing.pose.haze)), 2);
        }
    }
    cairo_new_path(on);
    cairo_set_operator(on, CAIRO_OPERATOR_OVER);
    return sprite;
}

namespace {

// What is lit at night, and how far that reaches.
double lightFrom(const Thing &thing) {
    // Lamps shine at least 22 points far, windows by their size alone: at size 40 that is 42
    // against 24.8. Zero means no light.
    constexpr std::string_view
        lamps = " lantern hanglamp lamp walllamp fire lighthouse ",
        windows = " casement archwindow porthole hut house scallophouse snailhouse conchhouse "
                  "stilthut booth igloo school postoffice tent stall ";
    const std::string word = ' ' + thing.word + ' ';
    return lamps.find(word) != lamps.npos       ? 22 + thing.size * 0.5
           : windows.find(word) != windows.npos ? thing.size * 0.62
                                                : 0;
}

} // namespace

// Run this once the page is filled. Night lights are added to `lamps` each time, so a second run
// would make them brighter.
void Page::arrange() {
    if (night())
        for (const Thing &thing : things)
            if (const double reach = lightFrom(thing); reach > 0) {
                // Moves the light from the holding point to about the middle of the thing: down
                // for what hangs, up for what stands.
                const double up = thing.pose.hold == Hold::Top      ? -0.5
                                  : thing.pose.hold == Hold::Middle ? 0
                                                                    : 0.45;
                shine({thing.at.x, thing.at.y - thing.size * up}, reach, hex(0xFFB650).faded(0.42));
            }
    // At equal depth the thing added first stays behind, which keeps pages the same from run to
    // run.
    std::stable_sort(things.begin(), things.end(), [](const Thing &a, const Thing &b) {
        return a.pose.layer != b.pose.layer ? a.pose.layer < b.pose.layer : a.depth() < b.depth();
    });
    sprites.clear();
    for (const Thing &thing : things)
        sprites.push_back(paint(thing));
}

// The sprite at index `changed` is replaced by `instead`, or left out if that is null; an index
// outside the list, such as -1, changes nothing. The part must lie within the page, as the rows
// are read unchecked.
Canvas Page::blend(const Part &part, int changed, const Sprite *instead) const {
    Canvas made(part.w, part.h, 1);
    for (int y = 0; y < part.h; ++y)
        std::copy_n(back.row(part.y + y) + part.x, part.w, made.row(y));
    for (size_t i = 0; i < sprites.size(); ++i) {
        const Sprite *sprite = int(i) == changed ? instead : &sprites[i];
        if (!sprite)
            continue;
        // Without an overlap the end lies before the start and the loops do not run.
        const int left = std::max(part.x, sprite->x),
                  right = std::min(part.x + part.w, sprite->x + sprite->pixels.columns());
        const int top = std::max(part.y, sprite->y),
                  bottom = std::min(part.y + part.h, sprite->y + sprite->pixels.rows());
        for (int y = top; y < bottom; ++y) {
            // Both pointers are shifted so that the page's own x can index them.
            const uint32_t *over = sprite->pixels.row(y - sprite->y) - sprite->x;
            uint32_t *under = made.row(y - part.y) - part.x;
            for (int x = left; x < right; ++x)
                if (over[x])
                    under[x] = blended(under[x], over[x]);
        }
    }
    for (int y = 0; y < part.h; ++y) {
        uint32_t *row = made.row(y);
        const uint32_t *shades = veil.row(part.y + y) + part.x, *lights = lamps.row(part.y + y) + part.x;
        for (int x = 0; x < part.w; ++x) {
            uint32_t pixel = 0xff000000;
            for (int shift = 0; shift < 24; shift += 8) {
                // The veil multiplies, then the lamp lightens what is left of the dark: 200 under
                // a veil of 128 is 100, and a light of 64 makes it 100 + 64 - 25 = 139. The sum
                // cannot pass 255.
                const uint32_t shaded = share(row[x] >> shift & 255, shades[x] >> shift & 255),
                               lit = lights[x] >> shift & 255;
                pixel |= (shaded + lit - share(shaded, lit)) << shift;
            }
            row[x] = pixel;
        }
    }
    return made;
}

Canvas Page::picture(const Part &part, int changed, const Sprite *instead) const {
    // Lines are thin at this size: each pixel goes a little away from its neighbours.
    const int left = std::max(0, part.x - 1), top = std::max(0, part.y - 1);
    // One more pixel is blended on each side where the page has one, so a small part comes out
    // just as it would in the whole picture, without seams.
    const int right = std::min(back.columns(), part.x + part.w + 1),
              bottom = std::min(back.rows(), part.y + part.h + 1);
    const Canvas soft = blend({left, top, right - left, bottom - top}, changed, instead);
    Canvas made(part.w, part.h, 1);
    for (int y = 0; y < part.h; ++y) {
        const int own = part.y + y - top;
        // At the page's edge a pixel stands in for its missing neighbour.
        const uint32_t *row = soft.row(own), *above = soft.row(std::max(own - 1, 0)),
                       *below = soft.row(std::min(own + 1, soft.rows() - 1));
        for (int x = 0; x < part.w; ++x) {
            const int at = part.x + x - left, before = std::max(at - 1, 0),
                      after = std::min(at + 1, soft.columns() - 1);
            uint32_t pixel = 0xff000000;
            for (int shift = 0; shift < 24; shift += 8) {
                const auto value = [shift](uint32_t of) { return int(of >> shift & 255); };
                const int around =
                    value(row[before]) + value(row[after]) + value(above[at]) + value(below[at]);
                // Even areas stay as they are. A value of 100 with neighbours 100, 100, 100 and 60
                // differs by 40 in sum and becomes 104; the clamp then catches what leaves the
                // byte's range.
                const int sharp = value(row[at]) + (4 * value(row[at]) - around) * 29 / 256;
                pixel |= uint32_t(std::clamp(sharp, 0, 255)) << shift;
            }
            made.row(y)[x] = pixel;
        }
    }
    return made;
}

} // namespace painter::book
