/*
 * Reads and writes whole files as bytes; a file that already holds the wanted bytes isn't touched
 * and keeps its time.
 */
#include "painter/Files.h"

#include <cstdio>
#include <fstream>
#include <iterator>

namespace painter {

std::string readFile(const std::filesystem::path &file) {
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

bool writeFile(const std::filesystem::path &file, std::string_view bytes) {
    std::error_code failed;
    // Comparing sizes first spares reading most changed files. A missing file gives the largest
    // possible size, which matches nothing.
    if (std::filesystem::file_size(file, failed) == bytes.size() && readFile(file) == bytes)
        return true;
    std::filesystem::create_directories(file.parent_path(), failed);
    if (std::ofstream(file, std::ios::binary).write(bytes.data(), std::streamsize(bytes.size())).flush())
        return true;
    std::fprintf(stderr, "%s: can't be written\n", file.c_str());
    return false;
}

} // namespace painter
