#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace painter {

std::string readFile(const std::filesystem::path &file); // nothing when it can't be read

// Makes the folders on the way. False, with a line on the error stream, when the file can't be written.
bool writeFile(const std::filesystem::path &file, std::string_view bytes);

} // namespace painter
