/*
 * Paints puzzle pictures with their differences and turns them into the files of a content pack.
 * puzzleFiles takes a name apart and calls paintPuzzle, which asks the cache and has paintAnew do
 * the work when nothing is kept; packed and unpacked carry the result through the cache as one
 * text. paintAnew builds the same page twice from one seed, first coarse to find the differences,
 * then sharp to paint them, and coverOf limits an overlay to what changed.
 */
#include "painter/Puzzles.h"

#include "painter/Cache.h"
#include "painter/PuzzlesSpots.h"
#include "painter/themes/Themes.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <stdexcept>

namespace painter {

using namespace book;

// --- Painting

std::string wrapped(std::string_view webp, int density) {
    // The braces make a string of four characters, zeros included: three zero bytes and the
    // density, so 0 0 0 4 for four pixels a point. One more zero byte follows the WebP data.
    std::string file{0, 0, 0, char(density)};
    file += webp;
    file += '\0';
    return file;
}

namespace {

// Differences are looked for at one pixel a point, which is quick. A screen shows two or three, but a
// telescope enlarges any place six times.
constexpr int sharpness = 4;
constexpr float quality = 76; // what is lost at four pixels nobody sees at two

void mirrorRows(Canvas &picture) {
    for (int y = 0; y < picture.rows(); ++y)
        std::reverse(picture.row(y), picture.row(y) + picture.columns());
}

// Only where it changes the picture, and half a point around that, an overlay covers it.
std::vector<uint8_t> coverOf(const Canvas &picture, const Canvas &changed, const Page::Part &box) {
    // One byte a pixel, row after row, as wide as the box; 0 lets the picture below show through.
    // The box is in sharp pixels here, not in points.
    std::vector<uint8_t> cover(size_t(box.w) * size_t(box.h));
    for (int y = 0; y < box.h; ++y)
        for (int x = 0; x < box.w; ++x) {
            // The picture is whole while the changed one begins at the box's corner, so just the
            // first needs the offset.
            const uint32_t before = picture.row(box.y + y)[box.x + x], after = changed.row(y)[x];
            int most = 0;
            for (int shift = 0; shift < 24; shift += 8)
                most = std::max(most, std::abs(int(before >> shift & 255) - int(after >> shift & 255)));
            // Compares the largest step among the three colour channels: a change of 3 in one of
            // them is passed over, a change of 4 counts.
            if (most < 4)
                continue;
            // Never at its border: there the picture itself must be seen.
            constexpr int reach = sharpness / 2;
            // The reach is 4 / 2 = 2 pixels. A change in row 10 covers rows 8 to 12, and the
            // limits keep the outer two rows and columns of the box at 0.
            for (int row = std::max(reach, y - reach); row < std::min(box.h - reach, y + reach + 1); ++row)
                for (int column = std::max(reach, x - reach); column < std::min(box.w - reach, x + reach + 1);
                     ++column)
                    cover[size_t(row) * size_t(box.w) + size_t(column)] = 255;
        }
    return cover;
}

// Pages have their hour by number, so that a game's pictures differ also in their light.
Hour hourOf(int theme, int number, bool late) {
    // Of five numbers in a row, those with remainder 0 and 1 are evening, the other three night.
    if (late)
        return number % 5 < 2 ? Hour::Evening : Hour::Night;
    constexpr Hour hours[] = {Hour::Noon, Hour::Morning, Hour::Noon, Hour::Evening,
                              Hour::Noon, Hour::Morning, Hour::Night};
    // The theme shifts the start of the cycle of seven: theme 2, number 1 gives (1 + 6) % 7 = 0,
    // noon.
    return hours[size_t(number + theme * 3) % std::size(hours)];
}

Page::Part enlarged(const Page::Part &part, int times) {
    return {part.x * times, part.y * times, part.w * times, part.h * times};
}

// A difference found on the coarse page is painted on the sharp one by what it says of that page's
// things. Both must therefore be built alike: same seed, same hour, layout first, then arrange.
PuzzlePicture paintAnew(int theme, int number) {
    const Theme &own = themeOf(theme);
    const Layout layout = own.layouts[layoutOf(theme, number)];
    // A page without room for all differences gives way to the next seed.
    for (int attempt = 0; attempt < 40; ++attempt) {
        // Theme 3, second retry, number 1 gives 3002001. Numbers below 1000 keep the seeds of
        // different attempts and themes apart.
        const uint64_t seed = uint64_t(theme) * 1000000 + uint64_t(attempt) * 1000 + uint64_t(number);
        Page page(400, 1, seed, hourOf(theme, number, own.late));
        layout(page);
        page.arrange();
        const auto found = findDifferences(page, page.picture(page.whole()), seed);
        if (!found)
            continue;
        // Decided once, for the picture and all its overlays; mirroring them separately would put
        // the overlays in the wrong places.
        const bool mirror = page.often();
        PuzzlePicture made;
        const auto add = [&](size_t list, const Page::Part &box, std::string file) {
            // A box at 50 that is 30 wide begins at 400 - 50 - 30 = 320 in the mirrored picture.
            // These are points, as the boxes come from the coarse page.
            made.spots[list].push_back(
                {mirror ? 400 - box.x - box.w : box.x, box.y, box.w, box.h, std::move(file)});
        };

        Page sharp(400, sharpness, seed, page.hour);
        layout(sharp);
        sharp.arrange();
        const Canvas picture = sharp.picture(sharp.whole());
        // Pixels and cover must be turned together, row by row. The whole picture passes no cover,
        // so the inner loop does not run for it.
        const auto encoded = [mirror](Canvas &&painted, std::vector<uint8_t> cover = {}) {
            if (mirror) {
                mirrorRows(painted);
                const auto wide = painted.columns();
                for (auto row = cover.begin(); row != cover.end(); row += wide)
                    std::reverse(row, row + wide);
            }
            return wrapped(softWebp(painted, cover, quality), sharpness);
        };
        // A copy, because encoding may mirror in place and coverOf below still compares with the
        // unmirrored picture.
        made.picture = encoded(picture.copy());
        for (size_t list = 0; list < found->size(); ++list)
            for (const Difference &one : (*found)[list]) {
                const Page::Part box = enlarged(one.box, sharpness);
                // Where nothing takes the thing's place, an untouched canvas of one pixel stands
                // in, so the thing just disappears.
                const Sprite instead =
                    one.instead.empty() ? Sprite{0, 0, Canvas(1, 1, 1)} : paintTogether(sharp, one.instead);
                Canvas changed = sharp.picture(box, one.thing, &instead);
                // Must come before the next line, which moves the changed picture away and may
                // mirror it.
                std::vector<uint8_t> cover = coverOf(picture, changed, box);
                add(list, one.box, encoded(std::move(changed), std::move(cover)));
            }
        return made;
    }
    throw std::runtime_error("no page has room for the differences of number " + std::to_string(number));
}

// In the cache a picture is one text: numbers and sizes in a line, then the bytes.
std::string packed(const PuzzlePicture &picture) {
    // A picture of 9 bytes with one spot in the first list, whose overlay has 5 bytes, gives the
    // line "9 1 10 20 30 40 5 0 0 0" and then 14 bytes. The picture's bytes come first, then the
    // overlays in the order of their spots.
    std::string head = std::to_string(picture.picture.size()), bytes = picture.picture;
    for (const auto &list : picture.spots) {
        head += ' ' + std::to_string(list.size());
        for (const Spot &spot : list) {
            for (const size_t value :
                 {size_t(spot.x), size_t(spot.y), size_t(spot.w), size_t(spot.h), spot.overlay.size()})
                head += ' ' + std::to_string(value);
            bytes += spot.overlay;
        }
    }
    return head + '\n' + bytes;
}

// Reads with two marks: one goes through the numbers of the first line, the other through the
// bytes behind it. Numbers and bytes must be asked for in just the order in which packed wrote
// them; nothing here checks the text.
PuzzlePicture unpacked(const std::string &text) {
    const char *next = text.c_str();
    size_t at = text.find('\n') + 1;
    const auto number = [&] {
        char *end = nullptr;
        const long value = std::strtol(next, &end, 10);
        next = end;
        return int(value);
    };
    const auto bytes = [&](int size) {
        at += size_t(size);
        return text.substr(at - size_t(size), size_t(size));
    };
    PuzzlePicture picture{.picture = bytes(number())};
    for (auto &list : picture.spots)
        for (int count = number(); count > 0; --count) {
            // Values in braces are evaluated from left to right, so the four calls read x, y, w
            // and h in this order. In the brackets of a function call the order would be open.
            Spot spot{number(), number(), number(), number(), {}};
            spot.overlay = bytes(number());
            list.push_back(std::move(spot));
        }
    return picture;
}

} // namespace

// These names go into the cache key. A source that has a part in the painting but is not named
// here can change while the old pictures stay in use.
std::string puzzleSources(int theme) {
    return sourceStamp({"Puzzles.cpp",         "PuzzlesSpots.cpp",   "Paint.cpp",         "PaintPixels.cpp",
                        "PaintText.cpp",       "themes/Pen.cpp",     "themes/Page.h",     "themes/Page.cpp",
                        "themes/Grounds.cpp",  "themes/Rooms.cpp",   "themes/Groups.h",   "themes/Groups.cpp",
                        "themes/Animals.cpp",  "themes/People.cpp",  "themes/Nature.cpp", "themes/Boats.cpp",
                        "themes/Houses.cpp",   "themes/Rides.cpp",   "themes/Goods.cpp",  "themes/Play.cpp",
                        "themes/Fittings.cpp", themeOf(theme).source});
}

// The layout is part of the key, so a picture that is given another layout is painted anew. A
// fresh picture goes through packed and unpacked too, just as a kept one does.
PuzzlePicture paintPuzzle(int theme, int number) {
    const int layout = int(layoutOf(theme, number));
    std::string key = "puzzle";
    for (const int part : {theme, number, layout})
        key += ' ' + std::to_string(part);
    key += ' ' + puzzleSources(theme);
    try {
        return unpacked(cached(key, [=] { return packed(paintAnew(theme, number)); }));
    } catch (const std::exception &fault) {
        // Puts the theme's source and the layout, counted from 1, before the message, so that a
        // failure leads to the drawing code.
        throw std::runtime_error(std::string(themeOf(theme).source) + ", layout " +
                                 std::to_string(layout + 1) + ": " + fault.what());
    }
}

std::vector<PackFile> puzzleFiles(std::string_view name) {
    const std::string own(name), folder = "puzzleImage/" + own + '/';
    // "03_001" gives theme 3 and number 1. The name needs two digits and one character before the
    // number; std::stoi throws if it finds no digits.
    const PuzzlePicture picture = paintPuzzle(std::stoi(own.substr(0, 2)), std::stoi(own.substr(3)));
    std::vector<PackFile> files{{folder + own + "_o.m", picture.picture}};
    // In the order of PuzzlePicture::spots, which is indexed alongside.
    constexpr std::string_view lists[] = {"e", "h", "k", "vh"};
    for (size_t list = 0; list < std::size(lists); ++list) {
        const std::string prefix = own + '_' + std::string(lists[list]);
        std::string table = "{\"filename\": \"" + prefix + "\", \"list\": [";
        for (size_t i = 0; i < picture.spots[list].size(); ++i) {
            const Spot &spot = picture.spots[list][i];
            char row[96];
            // The numbers are written in quotes, as strings. A list without spots still gets its
            // table, with nothing between the brackets.
            std::snprintf(row, sizeof row, "%s\n{\"x\": \"%d\", \"y\": \"%d\", \"w\": \"%d\", \"h\": \"%d\"}",
                          i ? "," : "", spot.x, spot.y, spot.w, spot.h);
            table += row;
            // An overlay's file is numbered from 0 by its row in the table; the two belong
            // together by that position alone.
            files.push_back({folder + prefix + '_' + std::to_string(i) + ".m", spot.overlay});
        }
        files.push_back({folder + prefix + ".json", table + "\n]}\n"});
    }
    return files;
}

} // namespace painter
