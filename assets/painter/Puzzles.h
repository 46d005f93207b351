// The pictures of the puzzles and of the gallery: which there are, and how each is painted. The asset build
// writes those that belong to the package; a server paints the others when it is asked for a content pack.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace painter {

// --- Which pictures belong where

constexpr int themeCount = 27; // numbered from 1

// Names like "03_001".
std::vector<std::string> picturesOfTheme(int theme);

// A stage plays pictures of one set; sets are numbered theme x 100 + 1, 2, 3 … The first ones of a theme show
// ten of its pictures each, and theme x 100 all of them.
std::vector<int> setsOfTheme(int theme);
std::vector<std::string> picturesOfSet(int set);

// Those that a theme's hidden stages play, the decoys last.
std::vector<std::string> picturesOfHidden(int theme);
int themeOfHidden(int page); // of the map, from 0

// The set of a stage, from 0, is its own. Every sea area of 18 stages leads with a theme of its own, and now
// and then with one of the next two.
int setOfStage(int stage);

// --- Painting. All is kept in the shared cache, so asking twice costs little.

struct Spot {
    int x, y, w, h;      // points from the picture's upper left corner
    std::string overlay; // ".m" picture of just this size, clear where nothing changes
};

struct PuzzlePicture {
    std::string picture; // ".m", 400 x 400 points
    // Easy, hard, places of the key, very hard: none touches another.
    std::array<std::vector<Spot>, 4> spots;
};

// `number` is the seed: the picture's number in its theme.
PuzzlePicture paintPuzzle(int theme, int number);

struct PackFile {
    std::string name; // below the package or the writable folder
    std::string bytes;
};

// Everything that the game reads of a puzzle picture: "03_001".
std::vector<PackFile> puzzleFiles(std::string_view picture);

// --- To look at

void showPuzzles(int theme, int first, const std::string &file); // six pairs, the differences ringed
void showStages(int first, const std::string &file);             // the pictures of twelve stages, a row each
void showThings(const std::string &file);                        // all drawn things by name

// For the cache: changes with everything that a theme's pictures are painted by.
std::string puzzleSources(int theme);

// WebP in the form of the game's ".m" pictures, with so many pixels a point.
std::string wrapped(std::string_view webp, int density = 1);

} // namespace painter
