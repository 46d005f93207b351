#pragma once

#include <string>
#include <vector>

struct StripOptions {
    int moments = 12; // of each scene
    int width = 1600, height = 960;
};

// Files of the package by their names alone, "start, ship_*", or as the game asks for them.
std::vector<std::string> scenesNamed(const std::string &patterns);

// Saves a picture of animated scenes, one below the other: how they look from their beginning to their end,
// as large as there is room.
bool saveSceneStrips(const std::vector<std::string> &scenes, const std::string &png,
                     const StripOptions &options = {});
