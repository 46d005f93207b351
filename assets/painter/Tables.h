#pragma once

#include "painter/Data.h"

#include <string>
#include <string_view>
#include <vector>

namespace painter {

// Throws when a row of tables.json isn't like the others of its table.
void checkTables(const Data &tables);

// The game's string table from texts.tsv, whose columns are key, text and what the text's arguments are.
// A text that the game would read otherwise than it stands there is left out and told in `faults`.
std::string stringTable(std::string_view texts, std::vector<std::string> &faults);

// A data table as the game keeps those that nobody shall read in passing: ".m".
std::string veiled(std::string_view json);

} // namespace painter
