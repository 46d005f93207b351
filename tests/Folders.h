#pragma once

#include <string>

// Where the package and its recipes are. Only one file knows, so that all others compile to the same in every
// clone, which ccache likes.
extern const std::string packageFolder, assetsFolder;
