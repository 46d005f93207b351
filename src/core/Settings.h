#pragma once

#include <string>

// What the game has to know about the world it runs in. Set before the first surface, then only read.
struct GameSettings {
    std::string server = "http://127.0.0.1:8480/"; // ends with a slash

    // Encrypts what is sent; the server has the same one. 32 characters.
    std::string requestKey = "coral-lantern-sails-past-our-bay";

    // Scrambles numbers in memory; never leaves the device.
    std::string valueKey = "seashellsandsailor";
};

GameSettings &gameSettings();
