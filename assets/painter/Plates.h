// To look at pictures beside what they should show, and to see what is missing.
#pragma once

#include <filesystem>
#include <string>

namespace painter {

// Paints the pictures whose names hold `pattern` (* stands for anything) onto plates, each with its name,
// size and description from assets/list.tsv. Returns how many there were.
int paintPlate(const std::filesystem::path &recipes, const std::string &pattern,
               const std::filesystem::path &png);

// Names the rows of the list that have no picture or one of another size. Returns how many.
int tellMissing(const std::filesystem::path &recipes);

} // namespace painter
