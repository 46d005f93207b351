// paint --build PACKAGE --recipes FOLDER   fills the package that the game reads

#include "painter/Build.h"

#include <chrono>
#include <cstdio>
#include <cstring>
#include <fstream>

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
    painter::Folders folders;
    for (int i = 1; i + 1 < count; i += 2) {
        if (!std::strcmp(words[i], "--build"))
            folders.package = words[i + 1];
        else if (!std::strcmp(words[i], "--recipes"))
            folders.recipes = words[i + 1];
    }
    if (folders.package.empty() || folders.recipes.empty()) {
        std::fprintf(stderr, "paint --build PACKAGE --recipes FOLDER\n");
        return 2;
    }
    return build(folders);
}
