#pragma once

#include "devserver/World.h"

namespace devserver {

// How a player fares who sails through the whole map and never pays, by the same rules as everybody.
struct AreaReport {
    int day = 0; // on which its gate opened, from his first
    int games = 0, lost = 0;
    int replays = 0; // at its gate, for stars and pieces
    int stars = 0, rubies = 0, coins = 0, keys = 0, ships = 0;
};
struct VoyageReport {
    std::vector<AreaReport> areas; // that he has left behind
    std::string stuck;             // where he doesn't come on, and why; empty: he has come to the end
};
VoyageReport sailThrough(const World &world, const Player &player, int seed);

int simulate(); // prints it for an average and a good player; 1 when one of them gets stuck

} // namespace devserver
