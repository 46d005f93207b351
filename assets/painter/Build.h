#pragma once

#include <filesystem>

namespace painter {

struct Folders {
    std::filesystem::path recipes; // assets/ of the project
    std::filesystem::path package; // what the game reads
};

// Each fills its share of the package from its recipes and returns how many of them failed; what failed and
// why stands on the error stream by then. They run one after another, each on all cores.
int paintPictures(const Folders &folders); // pictures and frames, packed into sheets, and their index
int paintPuzzles(const Folders &folders);  // puzzle and gallery pictures with their lists and pieces
int writeScenes(const Folders &folders);   // animated scenes
int writeSounds(const Folders &folders);   // effects and music
int writeTables(const Folders &folders);   // texts, data tables and fonts

} // namespace painter
