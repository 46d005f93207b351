/*
 * Turns two macros from the build into the shared folder paths.
 */
#include "tests/Folders.h"

const std::string packageFolder = GAME_PACKAGE_FOLDER, assetsFolder = GAME_ASSETS_FOLDER;
