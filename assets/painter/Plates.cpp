/*
 * Sets the list of wanted pictures against the recipes that exist. The rows read by listed carry a
 * name, a size and a description; tellMissing compares them with the recipes, and paintPlate uses
 * the descriptions as captions. Both read recipes and list anew at a call and keep nothing
 * afterwards. In paintPlate the pictures are painted in parallel first, then places are packed
 * from the recipes' sizes, and last all is put on the plate in one thread.
 */
#include "painter/Plates.h"

#include "painter/Cache.h"
#include "painter/Patterns.h"
#include "painter/Recipe.h"
#include "painter/Sheets.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fnmatch.h>
#include <fstream>
#include <memory>
#include <sstream>

namespace fs = std::filesystem;

namespace painter {

namespace {

struct Row {
    std::string name, size, shows;
};

// Pictures of puzzles and galleries come from their themes.
bool fromRecipe(const std::string &kind, const std::string &name) {
    return (kind == "picture" || kind == "frame") && !name.starts_with("puzzleImage/") &&
           !name.starts_with("galleryImage/");
}

// A name in the list may stand for several pictures: filled gives the single names, which share
// the size and description of their line. A list that cannot be opened gives no rows.
std::vector<Row> listed(const fs::path &recipes) {
    std::vector<Row> rows;
    std::ifstream in(recipes / "list.tsv");
    for (std::string line; std::getline(in, line);) {
        std::istringstream cells(line);
        std::string kind, name, size, shows;
        std::getline(cells, kind, '\t');
        std::getline(cells, name, '\t');
        std::getline(cells, size, '\t');
        // Read without a tab as its end, so a description may hold tabs.
        std::getline(cells, shows);
        if (fromRecipe(kind, name))
            for (const Filled &one : filled(name))
                rows.push_back({one.text, size, shows});
    }
    return rows;
}

// Sizes are compared as text, and %g writes 40.0 as 40, the way a whole number stands in the list.
std::string sizeOf(const Recipe &recipe) {
    char text[40];
    std::snprintf(text, sizeof text, "%gx%g", recipe.width, recipe.height);
    return text;
}

// Breaks a description at its spaces; what does not fit into the lines is left out.
std::string broken(std::string text, size_t letters, int lines) {
    // Takes the last space within reach as the end of a line. With 10 letters, "a red boat at sea"
    // breaks at position 10 into "a red boat" and "at sea"; with one line allowed it becomes "a
    // red boat …". Lengths are counted in bytes.
    for (size_t from = 0; from + letters < text.size(); --lines) {
        const size_t space = text.rfind(' ', from + letters);
        // A word longer than a line is not cut: the line runs on to the next space, or to the end
        // of the text if there is none.
        const size_t end = space == text.npos || space <= from ? text.find(' ', from) : space;
        if (end == text.npos)
            break;
        if (lines == 1)
            return text.substr(0, end) + " …";
        text[end] = '\n';
        from = end + 1;
    }
    return text;
}

} // namespace

int tellMissing(const fs::path &recipes) {
    Recipes all;
    // The count starts with what readRecipes reports, so the result can be above zero even if all
    // rows of the list are met.
    int missing = readRecipes(recipes / "pictures", all);
    for (const Row &row : listed(recipes)) {
        const auto found = all.find(row.name);
        // The test gives 1 or 0, which is just the number of characters to skip: "~40x40" is
        // compared as "40x40".
        const std::string size = row.size.substr(row.size.starts_with('~'));
        if (found != all.end() && sizeOf(found->second) == size)
            continue;
        ++missing;
        std::printf("%-44s %-9s %s\n", row.name.c_str(), size.c_str(),
                    found == all.end() ? row.shows.c_str() : ("is " + sizeOf(found->second)).c_str());
    }
    return missing;
}

int paintPlate(const fs::path &recipes, const std::string &pattern, const fs::path &png) {
    Recipes all;
    readRecipes(recipes / "pictures", all);
    std::map<std::string, Row> rows;
    for (Row &row : listed(recipes))
        rows[row.name] = row;

    std::vector<std::string> words;
    std::istringstream list(pattern);
    // Commas separate alternatives, and the stars let a word match anywhere: "boat,sea" chooses
    // what fits *boat* or *sea*. An empty pattern gives no words and so chooses nothing.
    for (std::string word; std::getline(list, word, ',');)
        words.push_back("*" + word + "*");
    std::vector<const Recipe *> chosen;
    for (const auto &entry : all)
        if (std::ranges::any_of(words, [&](const std::string &word) {
                // fnmatch returns 0 for a match. Without flags its star also runs across slashes,
                // so a word can be found in any folder part of a name.
                return !fnmatch(word.c_str(), entry.first.c_str(), 0) ||
                       !fnmatch(word.c_str(), entry.second.where.c_str(), 0);
            }))
            chosen.push_back(&entry.second);

    constexpr double caption = 38, narrowest = 72;
    constexpr int gap = 10;
    // A picture that fails to paint stays null. Its place and caption are kept, so the places
    // still match the chosen recipes by index.
    std::vector<std::unique_ptr<Canvas>> pictures(chosen.size());
    inParallel(chosen.size(), [&](size_t i) {
        try {
            pictures[i] = std::make_unique<Canvas>(paint(*chosen[i], all).canvas);
        } catch (const std::exception &error) {
            std::fprintf(stderr, "%s: %s: %s\n", chosen[i]->where.c_str(), chosen[i]->name.c_str(),
                         error.what());
        }
    });

    std::vector<std::pair<int, int>> sizes;
    for (const Recipe *recipe : chosen)
        sizes.emplace_back(int(std::max(narrowest, recipe->width)), int(recipe->height + caption));
    const Packing packing = pack(sizes, gap / 2, 30'000);
    if (packing.sheets.empty())
        return 0;
    // An 800 x 800 plate has 640,000 points and gets two pixels a point; 900 x 800 is above the
    // limit and gets one.
    const auto [across, down] = packing.sheets[0];
    // Small plates are shown as sharp as the game is.
    Canvas plate(across, down, across * down < 700'000 ? 2 : 1);
    rect(plate, {0, 0, plate.width(), plate.height()});
    fill(plate, hex(0x9FDCE6));
    for (size_t i = 0; i < chosen.size(); ++i) {
        const Recipe &recipe = *chosen[i];
        const double wide = std::max(narrowest, recipe.width), x = packing.places[i].x,
                     y = packing.places[i].y;
        // A picture narrower than its place is centred: one of 40 points in a place of 72 begins
        // 16 points in.
        if (pictures[i])
            put(plate, *pictures[i], {.at = {x + (wide - recipe.width) / 2, y}, .anchor = {0, 0}});
        const std::string name = recipe.name.substr(recipe.name.rfind('/') + 1) + "  " + sizeOf(recipe);
        write(plate, name, {x, y + recipe.height + 6},
              {.size = 7, .color = hex(0x12324A), .fit = wide, .align = 0});
        // What it should show; where the list doesn't know it, how it was written.
        const auto row = rows.find(recipe.name);
        // Skips the first word of the recipe. Without a space, npos + 1 wraps to 0 and the whole
        // text is taken.
        const std::string told =
            row != rows.end() ? row->second.shows
                              : recipe.text.substr(std::min(recipe.text.find(' ') + 1, recipe.text.size()));
        // A place 72 points wide allows 26 letters a line.
        const std::string shows = broken(told, size_t(wide / 2.7), 4);
        const auto lines = double(1 + std::count(shows.begin(), shows.end(), '\n'));
        // Chinese is written with the fonts at hand, emoji are not.
        try {
            // 3.1 is about half a line of 5.5 x 1.12, so a further line moves the text's point
            // down by half its height.
            write(plate, shows, {x, y + recipe.height + 11 + lines * 3.1},
                  {.size = 5.5,
                   .color = hex(0x2A4A60),
                   .weight = Weight::Regular,
                   .fit = wide,
                   .align = 0,
                   .leading = 1.12});
        } catch (const std::exception &) {
            continue;
        }
    }
    savePng(plate, png.string());
    return int(chosen.size());
}

} // namespace painter
