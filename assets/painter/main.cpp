/*
 * Runs the painter from the command line. The words are read from left to right: puzzles, stages
 * and things are shown as soon as they are met and end the run, while the other switches are only
 * noted down. After the last word at most one of the noted tasks is done, with missing before
 * sheet and sheet before build. The exit code is 0 for success, 1 for a failure and 2 when there
 * was nothing to do and the help was printed.
 */
#include "painter/Build.h"
#include "painter/Plates.h"
#include "painter/Puzzles.h"

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <fstream>
#include <string>
#include <string_view>

namespace {

constexpr const char *help =
    R"(paint --build PACKAGE           fills the package that the game reads
      --sheet WORD OUT.png      shows the pictures whose name or file holds the word
      --missing                 tells which pictures of list.tsv are not painted yet
      --recipes FOLDER          reads the recipes of these three there
      --puzzles THEME OUT.png [FIRST]
                                shows six puzzle pictures of a theme, from number FIRST on, and their
                                differences: green easy, orange hard, yellow for keys, pink very hard
      --stages FIRST OUT.png    shows the pictures that twelve stages play, from that stage on
      --things OUT.png          shows the drawn things that puzzle pictures are made of
)";

// Runs the shares in the order of the table and adds up the failures that they return. A share
// that fails does not stop the later ones, so one run tells about all of them; an exception does
// end the build.
int build(const painter::Folders &folders) {
    const struct {
        const char *name;
        int (*run)(const painter::Folders &);
    } shares[] = {
        {"tables", painter::writeTables},   {"pictures", painter::paintPictures},
        {"scenes", painter::writeScenes},   {"sounds", painter::writeSounds},
        {"puzzles", painter::paintPuzzles},
    };
    // Also makes the folders above it, and does nothing if the package is already there.
    std::filesystem::create_directories(folders.package);
    int failed = 0;
    for (const auto &share : shares) {
        // The steady clock does not jump when the system's time is set, so the seconds stay true.
        const auto start = std::chrono::steady_clock::now();
        const int failures = share.run(folders);
        const std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
        std::printf("%-9s %6.1f s%s\n", share.name, took.count(), failures ? "  FAILED" : "");
        // Output into a pipe or file is held back in a buffer; flushing shows each share as soon
        // as it is done.
        std::fflush(stdout);
        failed += failures;
    }
    if (failed)
        return 1;
    // Written last, and only if no share reported a failure.
    std::ofstream(folders.package / "complete") << "ok\n";
    return 0;
}

int carryOut(int count, char **words) {
    painter::Folders folders{.recipes = PAINTER_RECIPES};
    std::string pattern, plate;
    bool missing = false;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        // How many words follow this one. In "paint --sheet rose out.png" count is 4 and i is 1,
        // so left is 2, just enough. A switch with too few words after it matches no branch.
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
            // The third word may be left out, and the pictures then start at number 1. atoi gives
            // 0 for a word that is not a number.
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
        // Becomes exit code 1 if any picture is missing, so that a script can ask.
        return rows > 0;
    }
    if (!plate.empty()) {
        if (painter::paintPlate(folders.recipes, pattern, plate))
            return 0;
        std::fprintf(stderr, "no picture's name or file holds %s\n", pattern.c_str());
        return 1;
    }
    if (!folders.package.empty())
        return build(folders);
    std::fputs(help, stderr);
    return 2;
}

} // namespace

int main(int count, char **words) {
    try {
        return carryOut(count, words);
    } catch (const std::exception &fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
}
