#pragma once

#include <string>

// What the game has to know of the world it runs in. Set before the first surface, then only read. What a new
// one holds was told to the build: see the top of CMakeLists.txt.
struct GameSettings {
    GameSettings();

    std::string server;           // ends with a slash; empty: there is none yet
    std::string path = "V15/";    // of its scripts
    std::string RequestCipherKey; // encrypts what is sent; the server's own, 32 characters
    std::string ValueCodecKey;    // scrambles numbers in memory and never leaves the device; 18 letters

    std::string messengerTerms, gameTerms; // pages of the web
};

GameSettings &gameSettings();
