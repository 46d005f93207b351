#pragma once

#include "engine/Texture.h"

#include <string>
#include <string_view>
#include <vector>

// A picture as a sprite shows it: a part of a texture, and its size in points.
struct Frame {
    Ptr<Texture> texture;
    Rect pixels;
    Size size;
    explicit operator bool() const { return bool(texture); }
};

// A part of it, in points from its top left. It has the size asked for also where the picture is smaller: it
// is stretched then, since screens count on that size.
Frame partOf(const Frame &frame, Rect part);

// By the name that the game uses: a painted picture, or a file from the package or the writable folder.
// A missing one is an error in the log and an empty frame.
Frame findFrame(std::string_view name);

// A part, in points from its top left, of a large file that shows nothing else: only that part takes memory.
Frame loadPart(std::string_view name, Rect part);

bool hasFrame(std::string_view name);
std::string wordsOn(std::string_view name); // what is written on a painted picture, for tests

// Decodes on another thread, so that the picture is there when it is asked for. Painted ones are kept for the
// next scene, too.
void loadAhead(const std::vector<std::string> &names);

// For scenes that show one file after another: their memory is free as soon as nothing shows them.
void forgetFiles(const std::vector<std::string> &names);

// Forgets pictures that nothing shows, and those whose files may have changed. The director does it after
// each change of scene.
void dropUnusedTextures();
