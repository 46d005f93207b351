// Paints all recipes, each into a file of its own, and writes the index by which the game finds them.

#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Files.h"
#include "painter/Recipe.h"
#include "painter/Slim.h"

#include <atomic>
#include <cmath>
#include <cstdio>
#include <stdexcept>
#include <vector>

namespace fs = std::filesystem;

namespace painter {

namespace {

// The recipe is borrowed from the map that paintPictures holds, so that map must outlive this and
// stay unchanged.
struct Picture {
    const Recipe *recipe;
    std::string row; // of the index
};

bool paintInto(const fs::path &folder, Picture &picture, const Recipes &all) {
    const Recipe &recipe = *picture.recipe;
    try {
        // The kept text is the words, a newline and the WebP bytes. The words must hold no newline
        // themselves, since the first one is taken as their end.
        const std::string kept = cached("picture 1 " + stampOf(recipe, all), [&] {
            const Painted painted = paint(recipe, all);
            return painted.words + '\n' + webp(painted.canvas);
        });
        const size_t line = kept.find('\n');
        char numbers[100];
        // The index gives whole pixels: 50.3 points at density 2 are 100.6, written as 101.
        std::snprintf(numbers, sizeof numbers, "\t%g\t%ld\t%ld\t", recipe.density,
                      std::lround(recipe.width * recipe.density),
                      std::lround(recipe.height * recipe.density));
        picture.row = recipe.name + numbers + kept.substr(0, line) + '\n';
        const bool isRead = recipe.density == 1; // by the game, pixel by pixel
        return writeFile(folder / recipe.name, slim(std::string_view(kept).substr(line + 1), isRead));
    } catch (const std::exception &error) {
        std::fprintf(stderr, "%s: %s: %s\n", recipe.where.c_str(), recipe.name.c_str(), error.what());
        return false;
    }
}

// What an earlier build has painted and no recipe asks for any more.
void removeOthers(const fs::path &folder, const Recipes &recipes) {
    // With an error code, a folder that does not exist gives an empty walk instead of an
    // exception.
    std::error_code none;
    std::vector<fs::path> others;
    for (const auto &entry : fs::recursive_directory_iterator(folder, none))
        if (entry.is_regular_file() &&
            !recipes.contains(entry.path().lexically_relative(folder).generic_string()))
            others.push_back(entry.path());
    // Removed after the walk, because deleting files under a running directory iterator leaves
    // open what it still visits.
    for (const fs::path &other : others)
        fs::remove(other);
}

} // namespace

int paintPictures(const Folders &folders) {
    Recipes recipes;
    std::atomic<int> failed = readRecipes(folders.recipes / "pictures", recipes);

    std::vector<Picture> pictures;
    for (const auto &[name, recipe] : recipes)
        if (name[0] != '_')
            pictures.push_back({&recipe, {}});
    const fs::path folder = folders.package / "pictures";
    // The vector has its full length before the work starts and a call writes just its own row, so
    // the rows need no lock; the shared count is atomic.
    inParallel(pictures.size(), [&](size_t i) { failed += !paintInto(folder, pictures[i], recipes); });
    removeOthers(folder, recipes);

    std::string index;
    // Rows follow the order of the map, whatever order the pictures were finished in. A picture
    // that could not be painted has an empty row and so no entry.
    for (const Picture &picture : pictures)
        index += picture.row;
    return failed + !writeFile(folders.package / "index.tsv", index);
}

} // namespace painter
