#pragma once

#include <string>
#include <string_view>

namespace painter {

struct Folders;

// Both return how many failed.
int writeFonts(const Folders &folders);
int writePictureFonts(const Folders &folders);

// One face of a font collection as a font file of its own; nothing when there is no such face.
std::string oneFace(std::string_view collection, unsigned face);

} // namespace painter
