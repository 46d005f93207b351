// Which pictures belong where: to a theme, a set, a stage, the package.
#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Files.h"
#include "painter/Puzzles.h"
#include "painter/PuzzlesGallery.h"
#include "painter/themes/Themes.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <iterator>
#include <map>
#include <random>
#include <set>
#include <sstream>
#include <stdexcept>
#include <tuple>

namespace painter {

using namespace book;

namespace {

constexpr int leaders[] = {3,  2,  4,  1,  9, 6, 7, 8,  5, 3,  2,  8,  4,  6, 10,
                           12, 13, 14, 11, 2, 1, 5, 15, 1, 16, 15, 20, 23, 22};
constexpr int areas = std::size(leaders), stagesOfArea = 18, stagesOfPage = 9;

// In the order in which players meet them: the first ones in the first sea area, all others in the second.
constexpr int meeting[themeCount] = {3,  2,  4,  1,  9,  6,  7,  8,  5,  10, 12, 13, 14, 11,
                                     15, 16, 20, 23, 22, 21, 26, 18, 25, 24, 27, 17, 19};
constexpr int metAtFirst = 16;

constexpr int rest = 22; // games before a composition comes again; a few less where there aren't enough

constexpr char plan[] =
#include "seas.inc"
    ;

// A letter for each stage, and a blank for the traps.
std::string gamesOfSea() {
    std::string games, word, number, trap;
    std::istringstream lines(plan);
    for (std::string line; std::getline(lines, line);)
        if (std::istringstream in(line); in >> word && word == "area" && in >> number >> trap) {
            while (in >> word)
                games += word;
            games += ' ';
        }
    if (games.size() != areas * stagesOfArea)
        throw std::runtime_error("seas.txt doesn't have 17 games for each of 29 areas");
    return games;
}

// What a game shows until it is won, and one or two more: who plays it again shall see something new.
size_t picturesOfGame(char game, int area) {
    switch (game) {
    case ' ':
        return 0;
    case 'c': // where each has only one find
        return size_t(9 + area / 2);
    case 'l':
    case 'z':
        return 8;
    case 'n':
    case 'q':
    case 'r':
        return 6;
    default:
        return 4;
    }
}

// Of a hidden stage, whose tiles fall from the pictures that are shown and from decoys.
constexpr size_t toFind = 5, decoys = 8;

constexpr int never = -1000;

// Pictures of one layout: the same place at another hour, with other things.
struct Composition {
    int theme;
    std::vector<std::string> pictures;
    int shown = never; // the last game that had it
    int times = 0;
};

std::vector<Composition> compositionsOf(int theme) {
    std::vector<Composition> all;
    std::map<size_t, size_t> places; // by layout
    for (const std::string &name : picturesOfTheme(theme)) {
        const auto [place, fresh] = places.emplace(layoutOf(theme, std::stoi(name.substr(3))), all.size());
        if (fresh)
            all.push_back({theme, {}});
        all[place->second].pictures.push_back(name);
    }
    return all;
}

// Every third game looks ahead to one of the next two areas.
int leaderOf(int stage) {
    const int area = stage / stagesOfArea, place = stage % stagesOfArea;
    return leaders[(area + (place % 3 == 2 ? 1 + place / 3 % 2 : 0)) % areas];
}

struct Deal {
    int set;
    std::vector<std::string> pictures;
};

// The sea from its first stage to its last. A set begins with its leader; then come those that have rested
// longest, of as many themes as possible.
std::vector<Deal> dealSea() {
    std::mt19937 chance(1);
    std::vector<Composition> all;
    for (const int theme : meeting)
        std::ranges::move(compositionsOf(theme), std::back_inserter(all));
    std::vector<Deal> deals;
    std::map<int, int> sets;
    const std::string games = gamesOfSea();
    int game = 0;
    for (int stage = 0; stage < areas * stagesOfArea; ++stage) {
        const int area = stage / stagesOfArea, page = stage / stagesOfPage, leader = leaderOf(stage);
        // What leads soon, or is hidden near here, is kept for that.
        std::set<int> kept{leaders[(area + 1) % areas], leaders[(area + 2) % areas], themeOfHidden(page),
                           themeOfHidden(page + 1)};
        if (area == 0)
            kept.insert(meeting + metAtFirst, std::end(meeting));
        Deal &deal = deals.emplace_back();
        deal.set = leader * 100 + themeOf(leader).sets + ++sets[leader];
        std::set<int> themes;
        while (deal.pictures.size() < picturesOfGame(games.at(size_t(stage)), area)) {
            Composition *best = nullptr;
            std::tuple<int, bool, bool, bool, int, unsigned> most;
            for (Composition &one : all) {
                const int rested = game - one.shown;
                const bool leads = themes.empty() && one.theme == leader;
                const std::tuple worth(std::min(rested, rest), leads, !themes.contains(one.theme),
                                       !kept.contains(one.theme), rested, leads ? 0 : unsigned(chance()));
                if (!best || worth > most) {
                    most = worth;
                    best = &one;
                }
            }
            best->shown = game;
            themes.insert(best->theme);
            deal.pictures.push_back(best->pictures[size_t(best->times++) % best->pictures.size()]);
        }
        game += !deal.pictures.empty();
        if (stage % stagesOfPage == stagesOfPage / 2) // opens the hidden one
            for (Composition &one : all)
                if (one.theme == themeOfHidden(page))
                    one.shown = game;
    }
    return deals;
}

const std::vector<Deal> &deals() {
    static const std::vector<Deal> sea = dealSea();
    return sea;
}

} // namespace

std::vector<std::string> picturesOfTheme(int theme) {
    std::vector<std::string> names;
    if (theme < 1 || theme > themeCount)
        return names;
    const Theme &own = themeOf(theme);
    const int count = own.shared + ownPictures * (int(own.layouts.size()) - own.inTurn);
    for (int number = 1; number <= count; ++number)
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
        for (int n = 1; n <= themeOf(theme).sets; ++n)
            sets.push_back(theme * 100 + n);
    return sets;
}

std::vector<std::string> picturesOfSet(int set) {
    const int theme = set / 100, n = set % 100;
    std::vector<std::string> all = picturesOfTheme(theme), names;
    if (n == 0 || all.empty())
        return all;
    if (const int sets = themeOf(theme).sets; n <= sets) {
        const size_t first = size_t(n - 1) * all.size() / size_t(sets);
        for (size_t i = 0; i < 10; ++i)
            names.push_back(all[(first + i) % all.size()]);
        return names;
    }
    const auto deal = std::ranges::find(deals(), set, &Deal::set);
    return deal == deals().end() ? names : deal->pictures;
}

int setOfStage(int stage) {
    if (stage < 0 || size_t(stage) >= deals().size())
        throw std::runtime_error("there is no stage " + std::to_string(stage));
    return deals()[size_t(stage)].set;
}

int themeOfHidden(int page) {
    return meeting[size_t(metAtFirst + page) % themeCount];
}

std::vector<std::string> picturesOfHidden(int theme) {
    // Each layout once, as long as there are others: two pictures may show the same bakery, and nobody could
    // tell whose loaf that is.
    const auto take = [](int from, size_t most, std::vector<std::string> &names) {
        const std::vector<Composition> all = compositionsOf(from);
        for (size_t i = 0; i < most; ++i) {
            const auto &pictures = all[i % all.size()].pictures;
            names.push_back(pictures[i / all.size() % pictures.size()]);
        }
    };
    std::vector<std::string> names;
    take(theme, toFind, names);
    const long place = std::ranges::find(meeting, theme) - std::begin(meeting);
    // Decoys are cut from what the sea has shown by then.
    for (const long next : {themeCount - metAtFirst, themeCount - metAtFirst + 1})
        take(meeting[size_t(place + next) % themeCount], decoys / 2, names);
    return names;
}

// --- The package's share

namespace {

// The first one stands in for those that a game doesn't know: it is in every package.
std::string setTable() {
    std::vector<Deal> sets = deals();
    for (int theme = 1; theme <= themeCount; ++theme) {
        sets.push_back({theme * 100, picturesOfSet(theme * 100)});
        for (const int set : setsOfTheme(theme))
            sets.push_back({set, picturesOfSet(set)});
    }
    std::string table = "{\"image_set\": [";
    const char *comma = "";
    for (const auto &[id, names] : sets) {
        if (names.empty())
            continue; // a trap's
        table += comma + ("\n{\"id\": " + std::to_string(id)) +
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
    const char *comma = "";
    for (const int theme : meeting) {
        const auto names = picturesOfHidden(theme);
        table += comma + ("\n{\"id\": " + std::to_string(theme * 100)) +
                 ", \"image_count\": " + std::to_string(toFind) +
                 ", \"fake_count\": " + std::to_string(decoys);
        for (size_t i = 0; i < toFind; ++i)
            table += ", \"image" + std::to_string(i + 1) + "_original\": \"" + names[i] + '"';
        for (size_t i = 0; i < decoys; ++i)
            table += ", \"image_fake_" + std::to_string(i + 1) + "\": \"" + names[toFind + i] + '"';
        table += '}';
        comma = ",";
    }
    return table + "\n]}\n";
}

// The pictures that a tutorial points at, as the tables have them, which are written first.
std::set<std::string> tutorialPictures(const Folders &folders) {
    std::set<std::string> names;
    const std::string text = readFile(folders.package / "jsondata/tutorial_table.json"),
                      word = "\"img_name\"";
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
    for (int page = 0; page < stagesOfArea / stagesOfPage; ++page)
        for (const std::string &name : picturesOfHidden(themeOfHidden(page)))
            names.insert(name);

    std::filesystem::remove_all(folders.package / "puzzleImage"); // may hold pictures that are gone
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
