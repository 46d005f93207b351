#pragma once

#include <string>

namespace painter {

struct Folders;

// A sticker on a colour, as people choose them: a WebP.
std::string paintFace(const std::string &glyph, const std::string &colour);

// The messenger's friends from friends.tsv, with a face for each, as the desktop's stand-in for the phone
// wants them. Returns how many failed.
int paintFaces(const Folders &folders);

} // namespace painter
