#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace painter {

struct Folders;

// Both return how many failed.
int writeFonts(const Folders &folders);
int writePictureFonts(const Folders &folders);

// A font file cut out of a collection: these letters, as they are written in Taiwan, or all that it has for
// none. Nothing when it isn't there.
std::string fontWith(std::string_view letters, const std::filesystem::path &collection);

} // namespace painter
