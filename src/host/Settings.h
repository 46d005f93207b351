#pragma once

#include "core/Settings.h"
#include "host/Activity.h"

#include <string>
#include <vector>

// How the game runs on a desktop. Each can be given as an argument: `--server URL`.
struct Settings {
    GameSettings game;
    ActivityManners phone;
    std::string package;   // what the build has painted
    std::string data;      // the writable folder; empty: one that is gone afterwards
    bool newPhone = false; // nobody has logged in on it
    int days = 0;          // later than today, for the game and its server
    int stage = 0;         // at which new players begin on the game's own server
    int width = 1200, height = 720;
};

// Takes its own arguments out of the list and leaves the others.
Settings takeSettings(std::vector<std::string> &arguments);
extern const char *const settingsHelp;
