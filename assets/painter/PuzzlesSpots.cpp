/*
 * Finds the differences of a puzzle by trying: things of a page are painted anew with one change,
 * with a key behind them or not at all, and the result is compared with the finished picture pixel
 * by pixel. What is neither too plain nor too faint is gathered as a candidate, and from the
 * candidates four full lists are drawn whose boxes keep clear of each other. When that fails, a
 * second pass adds more candidates to the same ones and allows a tighter spacing. A thing and its
 * sprite share one index throughout, and all chance comes from one seeded generator, so a changed
 * order of calls changes the outcome.
 */
#include "painter/PuzzlesSpots.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdlib>
#include <random>

namespace painter::book {

namespace {

// In pixels, for the box of a difference: its shorter and longer side, and how far it stays from
// the picture's edges.
constexpr int smallest = 12, largest = 80, border = 10;

// How strongly each kind of change may show; what shows less is unfair, what shows more is no longer hard.
constexpr struct {
    // Picked by the number of the Change, so the rows have to keep the order of that enum. The
    // unit is compare's visibility: 420 is what 840 pixels make that each differ by half the full
    // range.
    double low, high;
} bands[] = {{420, 5000}, {330, 2000}, {260, 900}, {190, 500}, {140, 330}, {95, 220}, {50, 150}, {75, 500}};

// Widening divides the lower end and multiplies the upper one, but nothing below 45 passes. The
// band 50 to 150 widened by 1.7 would begin at 29, so it becomes 45 to 255.
bool shows(Change change, double visibility, double widened) {
    return visibility >= std::max(45.0, bands[int(change)].low / widened) &&
           visibility <= bands[int(change)].high * widened;
}

// measure gathers by this width and choose can only narrow it down, so no demand there gains
// anything from a wider one.
constexpr double widest = 1.7; // that a band may be, when there is little else

// Compares by order, so a new Change has to be put where its list is.
constexpr List listOf(Change change) {
    return change <= Change::Recoloured ? Easy
           : change <= Change::Turned   ? Hard
           : change == Change::Key      ? Key
                                        : VeryHard;
}

// What compare found. The box stays empty when nothing differs, and fits then turns it down.
struct Seen {
    Page::Part box{};
    double visibility = 0;
    int pixels = 0; // that change so that one sees it
    int strong = 0; // that change much
};

Page::Part placeOf(const Sprite &sprite) {
    return {sprite.x, sprite.y, sprite.pixels.columns(), sprite.pixels.rows()};
}

// The smallest box around both. An empty one counts with its corner too, so don't begin a sum with
// one.
Page::Part joined(const Page::Part &a, const Page::Part &b) {
    const int x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.x + a.w, b.x + b.w) - x, std::max(a.y + a.h, b.y + b.h) - y};
}

// Width or height is zero or negative when the two don't meet; callers have to check that before
// they use it.
Page::Part clipped(const Page::Part &part, const Page::Part &to) {
    const int x = std::max(part.x, to.x), y = std::max(part.y, to.y);
    return {x, y, std::min(part.x + part.w, to.x + to.w) - x, std::min(part.y + part.h, to.y + to.h) - y};
}

// What differs between the picture and its part painted anew.
Seen compare(const Canvas &picture, const Canvas &anew, const Page::Part &part) {
    Seen seen;
    // Inside out at first, so that the first pixel sets all four sides and right stays -1 when
    // there is none.
    int left = part.w, top = part.h, right = -1, bottom = -1;
    for (int y = 0; y < part.h; ++y) {
        // The picture is read at the part's place, while `anew` holds only the part and begins at
        // its own corner.
        const uint32_t *before = picture.row(part.y + y) + part.x, *after = anew.row(y);
        for (int x = 0; x < part.w; ++x) {
            if (before[x] == after[x])
                continue;
            // The largest difference among the three lower bytes; the top one, alpha, is left out.
            int most = 0;
            for (int shift = 0; shift < 24; shift += 8)
                most = std::max(most, std::abs(int(before[x] >> shift & 255) - int(after[x] >> shift & 255)));
            if (most < 5)
                continue; // the thin end of a shadow: nobody sees where it is cut
            // The box takes in faint pixels from 5 on, though only those above 40 count as
            // visible.
            left = std::min(left, x);
            right = std::max(right, x);
            top = std::min(top, y);
            bottom = y;
            // A pixel that differs by 102 adds 0.4 to the visibility and counts as strong; one
            // that differs by 60 adds 0.24 and doesn't.
            if (most > 40) {
                seen.visibility += most / 255.0;
                ++seen.pixels;
                seen.strong += most > 90;
            }
        }
    }
    // With left 5 and right 24 in a part at x = 100, the box begins at 104 and is 22 wide: 20
    // columns and one on each side.
    if (right >= 0) // with a pixel all round that stays as it was: there the game joins both
        seen.box = {part.x + left - 1, part.y + top - 1, right - left + 3, bottom - top + 3};
    return seen;
}

// Of a thing's own pixels, those that others cover and all.
struct Ink {
    int covered = 0, all = 0;
};

// Sprites later in the list lie above earlier ones, so only those after the index can cover it. Of
// these, just the ones whose boxes meet its own are asked for each pixel.
Ink inkOf(const Page &page, int index) {
    constexpr uint32_t solid = 200;
    const Sprite &own = page.sprites[size_t(index)];
    const Page::Part room = placeOf(own);
    std::vector<const Sprite *> above;
    for (size_t i = size_t(index) + 1; i < page.sprites.size(); ++i)
        if (const Page::Part shared = clipped(placeOf(page.sprites[i]), room); shared.w > 0 && shared.h > 0)
            above.push_back(&page.sprites[i]);
    Ink ink;
    for (int y = 0; y < room.h; ++y)
        for (int x = 0; x < room.w; ++x) {
            // Soft edges and shadows don't count as the thing's own.
            if (own.pixels.row(y)[x] >> 24 <= solid)
                continue;
            ++ink.all;
            // Adds one at most, however many sprites lie over this pixel.
            ink.covered += std::ranges::any_of(above, [&](const Sprite *other) {
                const int column = room.x + x - other->x, row = room.y + y - other->y;
                return column >= 0 && row >= 0 && column < other->pixels.columns() &&
                       row < other->pixels.rows() && other->pixels.row(row)[column] >> 24 > solid;
            });
        }
    return ink;
}

// The box has compare's extra pixel on each side, so the change itself may measure 10 to 78
// pixels.
bool fits(const Page::Part &box, const Page::Part &whole) {
    return box.w >= smallest && box.h >= smallest && box.w <= largest && box.h <= largest &&
           box.x >= border && box.y >= border && box.x + box.w <= whole.w - border &&
           box.y + box.h <= whole.h - border;
}

// A key never gets a wider band, not even when choose widens the others. For a visibility of 100,
// 60 strong pixels are needed: 319 pixels that differ by 80 reach the 100 but have no strong one.
bool fair(Change change, const Seen &seen, const Page::Part &whole) {
    // Much that hardly changes, like a cloud in a pale sky, adds up, and yet nobody finds it.
    return fits(seen.box, whole) && shows(change, seen.visibility, change == Change::Key ? 1 : widest) &&
           seen.strong >= seen.visibility * 0.6;
}

// Splits at blanks, and doubled ones give no empty word. With an empty `own` all words come back.
std::vector<std::string> othersOf(const std::string &words, const std::string &own) {
    std::vector<std::string> others;
    for (size_t at = 0; at < words.size();) {
        const size_t end = std::min(words.find(' ', at), words.size());
        if (end > at && words.substr(at, end - at) != own)
            others.push_back(words.substr(at, end - at));
        at = end + 1;
    }
    return others;
}

// The thing with one change; nothing when it can't change that way.
std::optional<Thing> changed(const Thing &thing, Change change, std::mt19937_64 &chance) {
    Thing made = thing;
    // Needs a list that isn't empty, as it takes the remainder by its size.
    const auto one = [&](const std::vector<std::string> &of) { return of[chance() % of.size()]; };
    const double side = chance() % 2 ? 1 : -1;
    switch (change) {
    case Change::Swapped: {
        const auto others = othersOf(thing.family, thing.word);
        if (others.empty())
            return {};
        made.word = one(others);
        // The old colour may not be among those of the new prop, so one of its own is drawn.
        if (const Prop *prop = findProp(made.word))
            made.colour = one(othersOf(std::string(prop->colours), ""));
        return made;
    }
    case Change::Recoloured: {
        // What is no prop has no list of colours, so its hue is shifted instead, by 70 to 159
        // either way.
        const Prop *prop = findProp(thing.word);
        if (!prop) {
            made.hue = side * double(70 + chance() % 90);
            return made;
        }
        const auto others = othersOf(std::string(prop->colours), thing.colour);
        if (others.empty())
            return {};
        made.colour = one(others);
        return made;
    }
    case Change::Mirrored:
        made.pose.flip = !made.pose.flip;
        // The mirror image of a thing that leans to one side leans to the other.
        made.pose.turn = -made.pose.turn;
        return made;
    case Change::Turned:
        made.pose.turn += side * 26;
        return made;
    case Change::Resized:
        made.size *= chance() % 2 ? 0.74 : 1.28;
        return made;
    case Change::Moved: {
        // Taken from the thing where it stood, before `at` changes. Then it moves by a quarter of
        // its size, two times in three sideways: 10 for a size of 40.
        made.pose.depth = thing.depth();
        const double by = thing.size * 0.25;
        if (chance() % 3)
            made.at.x += side * by;
        else
            made.at.y += side * by;
        return made;
    }
    // Missing and Key need no changed thing; measure handles them itself.
    default:
        return {};
    }
}

// A key that lies behind a thing and looks out at its side.
std::vector<Thing> withKey(const Page &page, int index, std::mt19937_64 &chance) {
    const Thing &thing = page.things[size_t(index)];
    const Sprite &before = page.sprites[size_t(index)];
    // Half the sprite's width in the page's units, less a margin: 108 columns at a unit of 1 give
    // 50, and the key's middle goes 48 to the side.
    const double side = chance() % 2 ? 1 : -1, half = (before.pixels.columns() / page.unit - 8) / 2;
    Thing key{.word = "goldkey",
              .at = thing.at,
              .size = 42,
              .pose = {.turn = side * double(35 + chance() % 45), .hold = Hold::Middle},
              .colour = "gold"};
    key.at.x += side * (half - 2);
    key.at.y -= std::min(thing.size * 0.4, 8 + double(chance() % 12));
    // The order is that of painting: the key first, so that the thing covers part of it.
    return {std::move(key), thing};
}

// Tries most changes of each thing, and when asked again the others.
void measure(const Page &page, const Canvas &picture, bool again, std::mt19937_64 &chance,
             std::vector<Difference> &found) {
    const Page::Part whole = page.whole();
    // Compares the picture with one in which the sprite at this index is replaced, or gone when
    // `instead` is null.
    const auto look = [&](int index, const Sprite *instead) {
        Page::Part part = placeOf(page.sprites[size_t(index)]);
        // Both places change: the old one is uncovered and the new one is covered.
        if (instead)
            part = joined(part, placeOf(*instead));
        part = clipped({part.x - 1, part.y - 1, part.w + 2, part.h + 2}, whole);
        return part.w > 0 && part.h > 0 ? compare(picture, page.picture(part, index, instead), part) : Seen{};
    };
    for (int i = 0; i < int(page.things.size()); ++i) {
        const Thing &thing = page.things[size_t(i)];
        if (thing.drawn)
            continue;
        // Before the checks below, so a fixed or very large thing can still have a key behind it.
        // The first pass tries one key for each thing, the second two more.
        if (thing.pose.hold != Hold::Top && thing.pose.layer == Ground && thing.size > 24)
            for (int attempt = again; attempt < 1 + 2 * again; ++attempt) {
                std::vector<Thing> both = withKey(page, i, chance);
                const Sprite key = paintTogether(page, both);
                const Seen seen = look(i, &key);
                if (fair(Change::Key, seen, whole) && std::max(seen.box.w, seen.box.h) <= 60)
                    found.push_back({Change::Key, i, seen.box, seen.visibility, std::move(both)});
            }
        const Page::Part room = placeOf(page.sprites[size_t(i)]);
        // Even the shorter side is far beyond the largest box, so painting its changes would be
        // wasted.
        if (thing.pose.fixed || std::min(room.w, room.h) > largest + 20)
            continue;
        const Seen missing = look(i, nullptr);
        const Ink ink = inkOf(page, i);
        // At least half as many pixels as the thing has solid ones must visibly change when it
        // goes: of 1000, 499 are too few.
        if (missing.pixels * 2 < ink.all)
            continue; // mostly hidden, or of the colour of what's behind it
        // Nothing here is left to chance, so the second pass would only find the same again.
        if (!again && fair(Change::Missing, missing, whole))
            found.push_back({Change::Missing, i, missing.box, missing.visibility, {}});
        // Things with odd numbers are resized in the first pass and those with even ones moved;
        // the second pass swaps this, and leaves out mirroring, which would come out the same.
        const Change small = i % 2 ? Change::Resized : Change::Moved,
                     other = i % 2 ? Change::Moved : Change::Resized;
        for (Change change :
             {Change::Swapped, Change::Recoloured, Change::Turned, small, again ? other : Change::Mirrored}) {
            auto made = changed(thing, change, chance);
            if (!made)
                continue;
            // Nobody can tell the size or place of what looks out behind something.
            if (listOf(change) == VeryHard && ink.covered * 8 > ink.all)
                continue;
            const Sprite sprite = page.paint(*made);
            const Seen seen = look(i, &sprite);
            if (fair(change, seen, whole))
                found.push_back({change, i, seen.box, seen.visibility, {std::move(*made)}});
        }
    }
}

// Whether two boxes are apart by `gap` when each is taken for at least `least` wide and high, as a finger
// does.
bool apart(const Page::Part &a, const Page::Part &b, int least, int gap) {
    // Distances between the middles, doubled to stay in whole numbers. Two boxes 20 wide, with
    // least 56 and gap 2, need 116, so they are apart from 58 pixels on. One direction is enough.
    const int wide = std::max(a.w, least) + std::max(b.w, least) + 2 * gap,
              high = std::max(a.h, least) + std::max(b.h, least) + 2 * gap;
    return std::abs(2 * (a.x - b.x) + a.w - b.w) >= wide || std::abs(2 * (a.y - b.y) + a.h - b.h) >= high;
}

// Full lists, none of whose boxes is in another's way; nothing when there are no such ones.
std::optional<std::array<std::vector<Difference>, 4>>
choose(std::vector<Difference> &found, const Page::Part &whole, bool closely, std::mt19937_64 &chance) {
    // The widest spacing that works; then honest bands before wide ones.
    constexpr struct {
        // Each row is tried for so many rounds before the next, laxer one.
        int least, gap, rounds;
        double widened;
    } demands[] = {{56, 2, 100, 1.3}, {48, 2, 150, 1.3},    {42, 2, 200, 1.3},    {42, 2, 200, widest},
                   {36, 2, 300, 1.3}, {36, 2, 300, widest}, {30, 2, 1500, widest}};
    for (const auto &demand : demands) {
        // Only the last row asks for 30, and it is kept for the second pass, when more candidates
        // are there.
        if (demand.least == 30 && !closely)
            break;
        std::array<std::vector<int>, 4> of;
        for (int i = 0; i < int(found.size()); ++i)
            if (shows(found[size_t(i)].change, found[size_t(i)].visibility, demand.widened))
                of[listOf(found[size_t(i)].change)].push_back(i);
        // Who stands in whose way, as bits.
        const size_t count = found.size(), words = (count + 63) / 64;
        // One row of `words` for each candidate; number 70 is bit 6 of the second word. Changes of
        // the same thing block each other wherever their boxes are, so a thing is used once at
        // most, and each candidate blocks itself.
        std::vector<uint64_t> blocked(count * words);
        for (size_t a = 0; a < count; ++a)
            for (size_t b = 0; b < count; ++b)
                if (found[a].thing == found[b].thing ||
                    !apart(found[a].box, found[b].box, demand.least, demand.gap))
                    blocked[a * words + b / 64] |= uint64_t(1) << (b % 64);
        // How many candidates each one would rule out.
        std::vector<double> inTheWay(count);
        for (size_t a = 0; a < count; ++a)
            for (size_t i = 0; i < words; ++i)
                inTheWay[a] += std::popcount(blocked[a * words + i]);
        std::vector<uint64_t> taken(words);
        std::vector<double> turn(count);
        for (int round = 0; round < demand.rounds; ++round) {
            std::fill(taken.begin(), taken.end(), 0);
            std::array<std::vector<int>, 4> chosen;
            bool full = true;
            // The earlier lists choose while more room is free; the later ones have to take what
            // these leave.
            for (List list : {Key, VeryHard, Hard, Easy}) {
                // By chance, but rather those early that leave room for others.
                for (int one : of[list])
                    turn[size_t(one)] = inTheWay[size_t(one)] * (0.5 + double(chance() % 1024) / 1024);
                std::sort(of[list].begin(), of[list].end(),
                          [&](int a, int b) { return turn[size_t(a)] < turn[size_t(b)]; });
                for (int one : of[list]) {
                    if (int(chosen[list].size()) == listSizes[list])
                        break;
                    if (taken[size_t(one) / 64] >> (one % 64) & 1)
                        continue;
                    chosen[list].push_back(one);
                    // From here on all that this one blocks is out, for the lists still to come as
                    // well.
                    for (size_t i = 0; i < words; ++i)
                        taken[i] |= blocked[size_t(one) * words + i];
                }
                full = int(chosen[list].size()) == listSizes[list];
                // One short list spoils the round, so the others needn't be tried.
                if (!full)
                    break;
            }
            if (!full)
                continue;
            // Tutorials light up the first ones, which needs room at their sides.
            const auto central = [&](int one) {
                const Page::Part &box = found[size_t(one)].box;
                const int middle = box.x + box.w / 2;
                return middle >= 60 && middle <= whole.w - 60;
            };
            std::array<std::vector<Difference>, 4> lists;
            for (size_t list = 0; list < 4; ++list) {
                // Changes only the order within a list, not what was chosen, so a list without any
                // central box is still good.
                std::stable_partition(chosen[list].begin(), chosen[list].end(), central);
                // Empties these entries of `found`, which is fine only because the search ends
                // here. A search that fails leaves them whole for the second pass.
                for (int one : chosen[list])
                    lists[list].push_back(std::move(found[size_t(one)]));
            }
            return lists;
        }
    }
    return {};
}

} // namespace

// Paints the things into one sprite in their order, later ones on top, in a box that holds them
// all. Without any things it is a single blank pixel at 0, 0.
Sprite paintTogether(const Page &page, const std::vector<Thing> &things) {
    std::vector<Sprite> sprites;
    Page::Part room{};
    for (const Thing &thing : things) {
        sprites.push_back(page.paint(thing));
        const Page::Part own = placeOf(sprites.back());
        // The first box is taken as it is; joined with the empty room it would reach to the page's
        // corner.
        room = sprites.size() > 1 ? joined(room, own) : own;
    }
    if (sprites.size() == 1)
        return std::move(sprites.front());
    Sprite all{room.x, room.y, Canvas(std::max(1, room.w), std::max(1, room.h), 1)};
    for (const Sprite &sprite : sprites)
        put(all.pixels, sprite.pixels,
            {.at = {double(sprite.x - room.x), double(sprite.y - room.y)}, .anchor = {0, 0}});
    return all;
}

std::optional<std::array<std::vector<Difference>, 4>> findDifferences(const Page &page, const Canvas &picture,
                                                                      uint64_t seed) {
    std::mt19937_64 chance(seed);
    std::vector<Difference> found;
    // `found` is kept between the passes, so the second chooses from the candidates of both. When
    // that fails too, the result is empty and the caller has to cope with it.
    for (const bool again : {false, true}) {
        measure(page, picture, again, chance, found);
        if (auto lists = choose(found, page.whole(), again, chance))
            return lists;
    }
    return {};
}

} // namespace painter::book
