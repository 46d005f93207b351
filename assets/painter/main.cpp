/*
 * paint --build PACKAGE [--recipes FOLDER]   fills the package that the game reads
 * paint --sheet PATTERN OUT.png              shows the pictures whose names hold PATTERN beside what they
 * should show paint --missing                            tells which pictures of the list are not painted yet
 * paint --puzzles THEME OUT.png [FIRST]      shows six puzzle pictures of a theme, from number FIRST on
 * paint --stages FIRST OUT.png                shows the pictures that twelve stages play, from that stage on
 * paint --things OUT.png                     shows the things that puzzle pictures are made of
 */

#include "painter/Build.h"
#include "painter/Plates.h"
#include "painter/Puzzles.h"

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <string>
#include <string_view>

namespace {

int build(const painter::Folders &folders) {
    const struct {
        const char *name;
        int (*run)(const painter::Folders &);
    } shares[] = {
        {"tables", painter::writeTables},   {"pictures", painter::paintPictures},
        {"scenes", painter::writeScenes},   {"sounds", painter::writeSounds},
        {"puzzles", painter::paintPuzzles},
    };
    std::filesystem::create_directories(folders.package);
    int failed = 0;
    for (const auto &share : shares) {
        const auto start = std::chrono::steady_clock::now();
        const int failures = share.run(folders);
        const std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
        std::printf("%-9s %6.1f s%s\n", share.name, took.count(), failures ? "  FAILED" : "");
        std::fflush(stdout);
        failed += failures;
    }
    if (failed)
        return 1;
    std::ofstream(folders.package / "complete") << "ok\n";
    return 0;
}

} // namespace

int main(int count, char **words) {
    painter::Folders folders{.recipes = PAINTER_RECIPES};
    std::string pattern, plate;
    bool missing = false;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        const int left = count - i - 1;
        if (word == "--build" && left >= 1)
            folders.package = words[++i];
        else if (word == "--recipes" && left >= 1)
            folders.recipes = words[++i];
        else if (word == "--missing")
            missing = true;
        else if (word == "--sheet" && left >= 2) {
            pattern = words[++i];
            plate = words[++i];
        } else if (word == "--puzzles" && left >= 2) {
            painter::showPuzzles(std::atoi(words[i + 1]), left >= 3 ? std::atoi(words[i + 3]) : 1,
                                 words[i + 2]);
            return 0;
        } else if (word == "--stages" && left >= 2) {
            painter::showStages(std::atoi(words[i + 1]), words[i + 2]);
            return 0;
        } else if (word == "--things" && left >= 1) {
            painter::showThings(words[i + 1]);
            return 0;
        }
    }
    if (missing) {
        const int rows = painter::tellMissing(folders.recipes);
        std::printf("%d missing\n", rows);
        return rows > 0;
    }
    if (!plate.empty())
        return painter::paintPlate(folders.recipes, pattern, plate) == 0;
    if (!folders.package.empty())
        return build(folders);
    std::fprintf(stderr,
                 "paint --build PACKAGE | --sheet PATTERN OUT.png | --missing [--recipes FOLDER]\n"
                 "      --puzzles THEME OUT.png [FIRST] | --stages FIRST OUT.png | --things OUT.png\n");
    return 2;
}
