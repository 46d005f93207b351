#pragma once

#include <filesystem>
#include <string>

namespace devserver {

// Where the server's own tables and those of the game lie.
std::filesystem::path ownData();
std::filesystem::path gameTables();

std::string readWhole(const std::filesystem::path &file); // empty when it can't be read

// One line on the error stream, with the time.
void note(const std::string &line);

} // namespace devserver
