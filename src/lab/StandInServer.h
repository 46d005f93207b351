#pragma once

#include "core/Server.h"

#include <set>

// A server for a game without one. It says yes to everything a little later, and does nothing else.
struct StandInServer {
    int lastRequest; // a Cmd, or none
    About lastAbout;
    std::set<int> refuses;
};

// From now on it answers the game.
StandInServer &useStandInServer();
