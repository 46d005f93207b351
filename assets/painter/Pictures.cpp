// Paints all recipes, packs them into sheets and writes the index by which the game finds them.

#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Recipe.h"
#include "painter/Sheets.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <map>
#include <set>
#include <stdexcept>

namespace fs = std::filesystem;

namespace painter {

namespace {

// Larger ones, some half a screen, are files of their own.
constexpr double largestInSheet = 200'000; // square points

// Sheets that the game also names itself, with the beginnings of the frames on them.
const struct {
    const char *name;
    std::vector<const char *> beginnings;
} frameSheets[] = {
    {"map/gamemapui", {"menu_handdle", "num_main_money", "png_num_time", "top_"}},
    {"map/gamemapobj", {"bonus_key0", "buoy_", "hollo_", "map_", "mervala_", "num_b_", "replay_", "trap_"}},
    {"ui/playui", {""}},
};

struct Picture {
    const Recipe *recipe;
    std::string bytes; // WebP
    std::string words;
    int wide = 0, high = 0; // pixels
};

bool paintInto(Picture &picture, const Recipes &all) {
    const Recipe &recipe = *picture.recipe;
    try {
        std::string kept = cached("picture 1 " + stampOf(recipe, all), [&] {
            const Painted painted = paint(recipe, all);
            return painted.words + '\n' + webp(painted.canvas);
        });
        const size_t line = kept.find('\n');
        picture.words = kept.substr(0, line);
        picture.bytes = kept.substr(line + 1);
        picture.wide = int(std::lround(recipe.width * recipe.density));
        picture.high = int(std::lround(recipe.height * recipe.density));
        return true;
    } catch (const std::exception &error) {
        std::fprintf(stderr, "%s: %s: %s\n", recipe.where.c_str(), recipe.name.c_str(), error.what());
        return false;
    }
}

// Pictures without a folder are frames; the others lie with their folder's.
std::string sheetOf(const Recipe &recipe) {
    const size_t slash = recipe.name.rfind('/');
    if (slash != recipe.name.npos)
        return recipe.name.substr(0, slash);
    for (const auto &sheet : frameSheets)
        for (std::string_view beginning : sheet.beginnings)
            if (recipe.name.starts_with(beginning))
                return sheet.name;
    return "";
}

// What doesn't fit on one sheet goes by the file of its recipes, which is a page or a subject: a screen then
// needs one or two of a folder's sheets, and a changed recipe paints only its own anew.
std::vector<std::vector<const Picture *>> bundlesOf(std::vector<const Picture *> pictures) {
    constexpr double room = 0.9 * largestSheet * largestSheet;
    const auto fileOf = [](const Picture *picture) {
        const std::string_view where = picture->recipe->where;
        return where.substr(0, where.find(':'));
    };
    std::ranges::stable_sort(pictures, {}, fileOf);
    std::vector<std::vector<const Picture *>> bundles(1);
    double taken = 0;
    for (auto begin = pictures.begin(); begin != pictures.end();) {
        const auto end =
            std::find_if(begin, pictures.end(), [&](auto *one) { return fileOf(one) != fileOf(*begin); });
        double area = 0;
        for (auto one = begin; one != end; ++one)
            area += double((*one)->wide) * (*one)->high;
        if (taken > 0 && taken + area > room) {
            bundles.emplace_back();
            taken = 0;
        }
        bundles.back().insert(bundles.back().end(), begin, end);
        taken += area;
        begin = end;
    }
    return bundles;
}

void putWithEdge(Canvas &sheet, const Canvas &picture, int left, int top, int gutter) {
    for (int y = -gutter; y < picture.rows() + gutter; ++y) {
        const uint32_t *from = picture.row(std::clamp(y, 0, picture.rows() - 1));
        uint32_t *to = sheet.row(top + y) + left;
        for (int x = -gutter; x < picture.columns() + gutter; ++x)
            to[x] = from[std::clamp(x, 0, picture.columns() - 1)];
    }
}

void writeFile(const fs::path &file, std::string_view bytes) {
    fs::create_directories(file.parent_path());
    if (!std::ofstream(file, std::ios::binary).write(bytes.data(), std::streamsize(bytes.size())).flush())
        throw std::runtime_error(file.string() + " cannot be written");
}

struct Entry {
    std::string file;
    int x = 0, y = 0;
};

// The list of a frame sheet, in the usual form of a property list.
std::string frameList(const std::string &sheet, const std::vector<const Picture *> &frames,
                      const std::map<std::string, Entry> &places, std::pair<int, int> size) {
    std::string text = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist "
                       "version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
    char line[400];
    for (const Picture *frame : frames) {
        const Entry &at = places.at(frame->recipe->name);
        std::snprintf(line, sizeof line,
                      "<key>%s</key><dict><key>frame</key><string>{{%d,%d},{%d,%d}}</string><key>offset</key>"
                      "<string>{0,0}</string><key>sourceSize</key><string>{%d,%d}</string></dict>\n",
                      frame->recipe->name.c_str(), at.x, at.y, frame->wide, frame->high, frame->wide,
                      frame->high);
        text += line;
    }
    std::snprintf(
        line, sizeof line,
        "</dict>\n<key>metadata</key><dict><key>textureFileName</key><string>%s.png</string><key>size</key>"
        "<string>{%d,%d}</string></dict>\n</dict>\n</plist>\n",
        sheet.c_str(), size.first, size.second);
    return text + line;
}

} // namespace

int paintPictures(const Folders &folders) {
    Recipes recipes;
    std::atomic<int> failed = readRecipes(folders.recipes / "pictures", recipes);

    std::vector<Picture> pictures;
    for (const auto &[name, recipe] : recipes)
        if (name[0] != '_')
            pictures.push_back({&recipe});
    inParallel(pictures.size(), [&](size_t i) { failed += !paintInto(pictures[i], recipes); });

    std::map<std::string, std::vector<const Picture *>> groups;
    std::map<std::string, Entry> places;
    std::vector<std::pair<std::string, const std::string *>> files;
    for (const Picture &picture : pictures) {
        const Recipe &recipe = *picture.recipe;
        if (picture.bytes.empty())
            continue;
        if (recipe.width * recipe.height > largestInSheet || picture.wide + 8 > largestSheet) {
            const std::string file = "pictures/" + recipe.name.substr(0, recipe.name.rfind('.')) + ".webp";
            places[recipe.name] = {file};
            files.emplace_back(file, &picture.bytes);
        } else {
            groups[sheetOf(recipe)].push_back(&picture);
        }
    }

    struct Sheet {
        std::string file;
        std::vector<std::pair<const Picture *, Packed>> pictures;
        std::pair<int, int> size;
        std::string bytes;
    };
    constexpr int gutter = 2;
    std::vector<Sheet> sheets;
    for (const auto &[group, members] : groups) {
        int number = 0;
        for (const auto &bundle : bundlesOf(members)) {
            std::vector<std::pair<int, int>> sizes;
            for (const Picture *picture : bundle)
                sizes.emplace_back(picture->wide, picture->high);
            const Packing packing = pack(sizes, gutter);
            const size_t first = sheets.size();
            for (const auto &size : packing.sheets) {
                const std::string mark = number++ ? '-' + std::to_string(number) : "";
                sheets.push_back({"sheets/" + group + mark + ".webp", {}, size, ""});
            }
            for (size_t i = 0; i < bundle.size(); ++i) {
                Sheet &sheet = sheets[first + packing.places[i].sheet];
                sheet.pictures.emplace_back(bundle[i], packing.places[i]);
                places[bundle[i]->recipe->name] = {sheet.file, packing.places[i].x, packing.places[i].y};
            }
        }
    }
    inParallel(sheets.size(), [&](size_t i) {
        Sheet &sheet = sheets[i];
        std::string key = "sheet 1 " + drawingStamp();
        for (const auto &[picture, at] : sheet.pictures)
            key += std::to_string(at.x) + ' ' + std::to_string(at.y) + ' ' + picture->bytes;
        sheet.bytes = cached(key, [&] {
            Canvas canvas(sheet.size.first, sheet.size.second, 1);
            for (const auto &[picture, at] : sheet.pictures)
                putWithEdge(canvas, fromWebp(picture->bytes, 1), at.x, at.y, gutter);
            return webp(canvas);
        });
    });

    for (const char *folder : {"sheets", "pictures"})
        fs::remove_all(folders.package / folder);
    for (const auto &[file, bytes] : files)
        writeFile(folders.package / file, *bytes);
    for (const Sheet &sheet : sheets)
        writeFile(folders.package / sheet.file, sheet.bytes);

    std::string index;
    for (const Picture &picture : pictures) {
        if (picture.bytes.empty())
            continue;
        const Entry &at = places[picture.recipe->name];
        char numbers[100];
        std::snprintf(numbers, sizeof numbers, "\t%g\t%d\t%d\t%d\t%d\t", picture.recipe->density, at.x, at.y,
                      picture.wide, picture.high);
        index += picture.recipe->name + '\t' + at.file + numbers + picture.words + '\n';
    }
    for (const auto &named : frameSheets)
        for (const Sheet &sheet : sheets)
            if (sheet.file == std::string("sheets/") + named.name + ".webp") {
                index += std::string(named.name) + ".png\t" + sheet.file + "\t2\t0\t0\t" +
                         std::to_string(sheet.size.first) + '\t' + std::to_string(sheet.size.second) + "\t\n";
                std::vector<const Picture *> frames;
                for (const auto &[picture, at] : sheet.pictures)
                    frames.push_back(picture);
                writeFile(folders.package / (std::string(named.name) + ".plist"),
                          frameList(named.name, frames, places, sheet.size));
            }
    writeFile(folders.package / "index.tsv", index);
    return failed;
}

} // namespace painter
