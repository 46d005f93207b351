#include "painter/Puzzles.h"

#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Files.h"
#include "painter/PuzzlesGallery.h"
#include "painter/PuzzlesSpots.h"
#include "painter/themes/Themes.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <set>
#include <stdexcept>

namespace painter {

using namespace book;

// --- Which pictures belong where

namespace {

constexpr struct {
    int pictures, sets;
    std::initializer_list<int> missing; // numbers that were never given
} themes[themeCount] = {
    {18, 18, {}},       {18, 18, {}}, {18, 18, {}},        {18, 18, {}},
    {18, 18, {}},       {18, 18, {}}, {18, 18, {}},        {18, 18, {}},
    {18, 18, {}},       {72, 34, {}}, {72, 34, {}},        {59, 17, {}},
    {71, 17, {}},       {83, 17, {}}, {18, 18, {}},        {18, 18, {}},
    {30, 18, {}},       {18, 18, {}}, {30, 18, {}},        {18, 18, {}},
    {18, 18, {}},       {18, 18, {}}, {18, 18, {}},        {139, 18, {39, 49, 55, 66, 125}},
    {92, 18, {49, 55}}, {18, 18, {}}, {100, 18, {49, 55}},
};

constexpr int leaders[] = {3,  2,  4,  1,  9, 6, 7, 8,  5, 3,  2,  8,  4,  6, 10,
                           12, 13, 14, 11, 2, 1, 5, 15, 1, 16, 15, 20, 23, 22};
constexpr int areas = std::size(leaders), stagesOfArea = 18;

// Of a hidden stage, whose tiles fall from the pictures that are shown and from decoys.
constexpr size_t toFind = 10, decoys = 8;

// Most themes have visitors. These visit one another: the first ones that players meet, and those that come
// in the weekly ranking's pack.
constexpr int circles[][4] = {{3, 2, 4, 1}, {10, 12, 13, 11}};

// Each of the others has visitors from the three themes before it here, which players have met.
constexpr int mixing[] = {3, 2, 4, 1, 9, 6, 7, 8, 5, 15, 16, 20, 23, 22};

std::array<int, 4> mixOf(int theme) { // itself first; or four times itself
    std::array<int, 4> mix{theme, theme, theme, theme};
    for (const auto &circle : circles)
        if (const long place = std::find(std::begin(circle), std::end(circle), theme) - circle; place < 4) {
            std::rotate_copy(circle, circle + place, std::end(circle), mix.begin());
            return mix;
        }
    const long place = std::find(std::begin(mixing), std::end(mixing), theme) - std::begin(mixing);
    for (int i = 1; place < std::ssize(mixing) && i < 4; ++i)
        mix[size_t(i)] = mixing[place - i];
    return mix;
}

// Its sets show nothing else, as those of the themes that the weekly ranking announces.
bool keepsToItself(int theme) {
    return (theme >= 10 && theme <= 13) || mixOf(theme)[1] == theme;
}

} // namespace

std::vector<std::string> picturesOfTheme(int theme) {
    std::vector<std::string> names;
    if (theme < 1 || theme > themeCount)
        return names;
    const auto &own = themes[theme - 1];
    for (int number = 1; number <= own.pictures; ++number)
        if (std::find(own.missing.begin(), own.missing.end(), number) == own.missing.end()) {
            char name[16];
            std::snprintf(name, sizeof name, "%02d_%03d", theme, number);
            names.emplace_back(name);
        }
    return names;
}

std::vector<int> setsOfTheme(int theme) {
    std::vector<int> sets;
    if (theme >= 1 && theme <= themeCount)
        for (int n = 1; n <= themes[theme - 1].sets; ++n)
            sets.push_back(theme * 100 + n);
    return sets;
}

std::vector<std::string> picturesOfSet(int set) {
    const int theme = set / 100, n = set % 100;
    const std::vector<std::string> all = picturesOfTheme(theme);
    std::vector<std::string> names;
    if (all.empty() || n < 1 || n > themes[theme - 1].sets)
        return names;
    if (keepsToItself(theme)) {
        const size_t first = size_t(n - 1) * all.size() / size_t(themes[theme - 1].sets);
        for (size_t i = 0; i < 10; ++i)
            names.push_back(all[(first + i) % all.size()]);
        return names;
    }
    // Four of its own and two of each visitor, in turn. The next set shows other ones.
    const std::array<int, 4> mix = mixOf(theme);
    size_t shown[4] = {};
    for (const size_t who : {0, 1, 2, 0, 3, 1, 0, 2, 3, 0}) {
        const auto pictures = picturesOfTheme(mix[who]);
        const size_t first = size_t(n - 1) * (who ? 2 : 4) + size_t(n - 1) / 9 * 2 + who * 5;
        names.push_back(pictures[(first + shown[who]++) % pictures.size()]);
    }
    return names;
}

std::vector<std::string> picturesOfHidden(int theme) {
    std::vector<std::string> names = picturesOfTheme(theme);
    names.resize(toFind);
    // Two pictures of one theme may show the same bakery, and nobody could tell whose loaf that is.
    const std::array<int, 4> mix = mixOf(theme);
    for (size_t i = 0; i < decoys; ++i)
        names.push_back(picturesOfTheme(mix[1 + i % 3])[toFind + i]);
    return names;
}

int setOfStage(int stage) {
    const int area = stage / stagesOfArea, place = stage % stagesOfArea;
    const int own = leaders[area % areas];
    // Where nobody visits the theme, players look ahead more often.
    const bool away = place % 3 == 2 || (place % 3 == 1 && keepsToItself(own));
    const int ahead = away ? 1 + (place / 3 + place % 3) % 2 : 0;
    const int theme = leaders[(area + ahead) % areas];
    return theme * 100 + place % themes[theme - 1].sets + 1;
}

// --- Painting

std::string wrapped(std::string_view webp, int density) {
    std::string file{0, 0, 0, char(density)};
    file += webp;
    file += '\0';
    return file;
}

namespace {

// Differences are looked for at one pixel a point, which is quick, and painted at two.
constexpr int sharpness = 2;

void mirrorRows(Canvas &picture) {
    for (int y = 0; y < picture.rows(); ++y)
        std::reverse(picture.row(y), picture.row(y) + picture.columns());
}

// Only where it changes the picture, and a little around that, an overlay covers it.
std::vector<uint8_t> coverOf(const Canvas &picture, const Canvas &changed, const Page::Part &box) {
    std::vector<uint8_t> cover(size_t(box.w) * size_t(box.h));
    for (int y = 0; y < box.h; ++y)
        for (int x = 0; x < box.w; ++x) {
            const uint32_t before = picture.row(box.y + y)[box.x + x], after = changed.row(y)[x];
            int most = 0;
            for (int shift = 0; shift < 24; shift += 8)
                most = std::max(most, std::abs(int(before >> shift & 255) - int(after >> shift & 255)));
            if (most < 4)
                continue;
            // Never the outermost pixels: there the picture itself must be seen.
            for (int row = std::max(1, y - 1); row <= std::min(box.h - 2, y + 1); ++row)
                for (int column = std::max(1, x - 1); column <= std::min(box.w - 2, x + 1); ++column)
                    cover[size_t(row) * size_t(box.w) + size_t(column)] = 255;
        }
    return cover;
}

// Pages have their hour by number, so that a game's pictures differ also in their light.
Hour hourOf(int theme, int number, bool late) {
    if (late)
        return number % 5 < 2 ? Hour::Evening : Hour::Night;
    constexpr Hour hours[] = {Hour::Noon, Hour::Morning, Hour::Noon, Hour::Evening,
                              Hour::Noon, Hour::Morning, Hour::Night};
    return hours[size_t(number + theme * 3) % std::size(hours)];
}

PuzzlePicture paintAnew(int theme, int number) {
    const auto &[source, layouts, late] = themeOf(theme);
    const Layout layout = layouts[size_t(number + 3) % layouts.size()]; // the fifth is the first to be seen
    // A page without room for all differences gives way to the next seed.
    for (int attempt = 0; attempt < 40; ++attempt) {
        const uint64_t seed = uint64_t(theme) * 1000000 + uint64_t(attempt) * 1000 + uint64_t(number);
        Page page(400, 1, seed, hourOf(theme, number, late));
        layout(page);
        page.arrange();
        const auto found = findDifferences(page, page.picture(page.whole()), seed);
        if (!found)
            continue;
        const bool mirror = page.often();

        Page sharp(400, sharpness, seed, page.hour);
        layout(sharp);
        sharp.arrange();
        const Canvas picture = sharp.picture(sharp.whole());
        const auto encoded = [mirror](Canvas &&painted, std::vector<uint8_t> cover = {}) {
            if (mirror) {
                mirrorRows(painted);
                const auto wide = painted.columns();
                for (auto row = cover.begin(); row != cover.end(); row += wide)
                    std::reverse(row, row + wide);
            }
            return wrapped(softWebp(painted, cover), sharpness);
        };
        PuzzlePicture made{.picture = encoded(picture.copy()), .spots = {}};
        for (size_t list = 0; list < found->size(); ++list)
            for (const Difference &one : (*found)[list]) {
                const auto &[x, y, w, h] = one.box;
                const Page::Part box{x * sharpness, y * sharpness, w * sharpness, h * sharpness};
                const Sprite instead =
                    one.instead.empty() ? Sprite{0, 0, Canvas(1, 1, 1)} : paintTogether(sharp, one.instead);
                Canvas changed = sharp.picture(box, one.thing, &instead);
                std::vector<uint8_t> cover = coverOf(picture, changed, box);
                made.spots[list].push_back(
                    {mirror ? 400 - x - w : x, y, w, h, encoded(std::move(changed), std::move(cover))});
            }
        return made;
    }
    throw std::runtime_error("no page of theme " + std::to_string(theme) +
                             " has room for the differences of number " + std::to_string(number));
}

// In the cache a picture is one text: numbers and sizes in a line, then the bytes.
std::string packed(const PuzzlePicture &picture) {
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
            Spot spot{number(), number(), number(), number(), {}};
            spot.overlay = bytes(number());
            list.push_back(std::move(spot));
        }
    return picture;
}

} // namespace

std::string puzzleSources(int theme) {
    return sourceStamp({"Puzzles.cpp",         "PuzzlesSpots.cpp",   "Paint.cpp",         "PaintPixels.cpp",
                        "PaintText.cpp",       "themes/Pen.cpp",     "themes/Page.h",     "themes/Page.cpp",
                        "themes/Grounds.cpp",  "themes/Rooms.cpp",   "themes/Groups.h",   "themes/Groups.cpp",
                        "themes/Animals.cpp",  "themes/People.cpp",  "themes/Nature.cpp", "themes/Boats.cpp",
                        "themes/Houses.cpp",   "themes/Rides.cpp",   "themes/Goods.cpp",  "themes/Play.cpp",
                        "themes/Fittings.cpp", themeOf(theme).source});
}

PuzzlePicture paintPuzzle(int theme, int number) {
    const std::string key =
        "puzzle " + std::to_string(theme) + ' ' + std::to_string(number) + ' ' + puzzleSources(theme);
    return unpacked(cached(key, [=] { return packed(paintAnew(theme, number)); }));
}

std::vector<PackFile> puzzleFiles(std::string_view name) {
    const std::string own(name), folder = "puzzleImage/" + own + '/';
    const PuzzlePicture picture = paintPuzzle(std::stoi(own.substr(0, 2)), std::stoi(own.substr(3)));
    std::vector<PackFile> files{{folder + own + "_o.m", picture.picture}};
    constexpr std::string_view lists[] = {"e", "h", "k", "vh"};
    for (size_t list = 0; list < 4; ++list) {
        const std::string prefix = own + '_' + std::string(lists[list]);
        std::string table = "{\"filename\": \"" + prefix + "\", \"list\": [";
        for (size_t i = 0; i < picture.spots[list].size(); ++i) {
            const Spot &spot = picture.spots[list][i];
            char row[96];
            std::snprintf(row, sizeof row, "%s\n{\"x\": \"%d\", \"y\": \"%d\", \"w\": \"%d\", \"h\": \"%d\"}",
                          i ? "," : "", spot.x, spot.y, spot.w, spot.h);
            table += row;
            files.push_back({folder + prefix + '_' + std::to_string(i) + ".m", spot.overlay});
        }
        files.push_back({folder + prefix + ".json", table + "\n]}\n"});
    }
    return files;
}

// --- The package's share

namespace {

std::string setTable() {
    std::string table = "{\"image_set\": [";
    const char *comma = "";
    for (int theme = 1; theme <= themeCount; ++theme)
        for (int set : setsOfTheme(theme)) {
            const auto names = picturesOfSet(set);
            table += comma + ("\n{\"id\": " + std::to_string(set)) +
                     ", \"image_count\": " + std::to_string(names.size());
            for (size_t i = 0; i < names.size(); ++i)
                table += ", \"image_" + std::to_string(i + 1) + "\": \"" + names[i] + '"';
            table += '}';
            comma = ",";
        }
    return table + "\n]}\n";
}

std::string hiddenSetTable() {
    std::string table = "{\"hidden_image_set\": [";
    for (int theme = 1; theme <= themeCount; ++theme) {
        const auto names = picturesOfHidden(theme);
        table += (theme > 1 ? ",\n{\"id\": " : "\n{\"id\": ") + std::to_string(theme * 100) +
                 ", \"image_count\": " + std::to_string(toFind) +
                 ", \"fake_count\": " + std::to_string(decoys);
        for (size_t i = 0; i < toFind; ++i)
            table += ", \"image" + std::to_string(i + 1) + "_original\": \"" + names[i] + '"';
        for (size_t i = 0; i < decoys; ++i)
            table += ", \"image_fake_" + std::to_string(i + 1) + "\": \"" + names[toFind + i] + '"';
        table += '}';
    }
    return table + "\n]}\n";
}

// The pictures that a tutorial points at: table "tutorial_table" of tables.json.
std::set<std::string> tutorialPictures(const Folders &folders) {
    std::set<std::string> names;
    const std::string text = readFile(folders.recipes / "tables.json"), word = "\"img_name\"";
    for (size_t at = text.find(word); at != text.npos; at = text.find(word, at + 1)) {
        const size_t from = text.find('"', at + word.size()) + 1;
        names.insert(text.substr(from, text.find('"', from) - from));
    }
    return names;
}

} // namespace

int paintPuzzles(const Folders &folders) {
    std::set<std::string> names = tutorialPictures(folders);
    for (int stage = 0; stage < stagesOfArea; ++stage)
        for (const std::string &name : picturesOfSet(setOfStage(stage)))
            names.insert(name);

    std::atomic<int> failed = 0;
    const auto write = [&](const PackFile &file) {
        failed += !writeFile(folders.package / file.name, file.bytes);
    };
    write({"jsondata/img_set_table.json", setTable()});
    write({"jsondata/hidden_img_set_table.json", hiddenSetTable()});

    const std::vector<std::string> order(names.begin(), names.end());
    const std::vector<GalleryPicture> gallery = galleryOfArea(0);
    inParallel(order.size() + gallery.size(), [&](size_t i) {
        try {
            for (const PackFile &file :
                 i < order.size() ? puzzleFiles(order[i]) : galleryFiles(gallery[i - order.size()]))
                write(file);
        } catch (const std::exception &fault) {
            std::fprintf(stderr, "%s: %s\n", i < order.size() ? order[i].c_str() : "gallery", fault.what());
            ++failed;
        }
    });
    return failed;
}

} // namespace painter
