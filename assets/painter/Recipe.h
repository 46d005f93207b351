// The recipes of assets/pictures: one line a picture, further lines for what is put upon it. README.md in
// assets/ tells how they are written.
#pragma once

#include "painter/Paint.h"

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace painter {

struct Word {
    std::string text;
    bool quoted = false; // stood in 「」 or "": text for certain
    bool used = false;
};

// One look with its words, and the places where it is put.
struct Layer {
    std::string look;
    std::vector<Word> words;
    std::vector<Box> places; // an empty size: the point alone was given
    double turn = 0;
    bool flip = false;
    double alpha = 1;
};

struct Recipe {
    std::string name;
    double width = 0, height = 0; // points
    double density = 2;
    std::vector<Layer> layers;
    std::string text;  // as it was written, patterns filled in: what the picture depends on
    std::string where; // file and line
};

// By name. A name that begins with _ is painted only where another recipe calls for it.
using Recipes = std::map<std::string, Recipe, std::less<>>;

// Adds the recipes of one file. What cannot be read is told on the error stream; returns how many lines were
// so.
int readRecipes(std::string_view text, const std::string &file, Recipes &into);
int readRecipes(const std::filesystem::path &folder, Recipes &into);

struct Painted {
    Canvas canvas;
    std::string words; // what is written on it
};

// Paints a recipe. Those that it calls for are found in `all`.
Painted paint(const Recipe &recipe, const Recipes &all);

// All that a picture depends on: its own text and that of what it calls for, and the sources of their looks.
std::string stampOf(const Recipe &recipe, const Recipes &all);

} // namespace painter
