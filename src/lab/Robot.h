#pragma once

#include "lab/Game.h"

#include <set>
#include <string>

class DevServer;

struct RobotOptions {
    GameOptions game; // with the seed that it plays by
    int frames = 36000;
    std::string shots;    // a folder for a picture of each new screen; empty: none
    std::string replay;   // a way that was written down: goes it again instead of by chance
    std::string way;      // where to write down what it does; empty: nowhere
    bool travels = false; // from the map to games and other maps, more than by chance

    // That it plays against: each request is refused, cut off and garbled once on every screen that sends it.
    DevServer *server = nullptr;
};

struct RobotReport {
    std::string trouble; // empty when all went well
    int frames = 0, moves = 0, screens = 0, starts = 1;
    std::set<std::string> met, notMet; // screens, popups and games by the names of their classes
    std::set<std::string> requests;    // with the screen that has sent it, and what was done to it
    std::string lastMoves;             // what led there, one a line
};

// Plays the game that `setApplication` names, at random but always the same for one seed: presses, drags,
// types, goes back, changes to other apps and returns. It starts again when the game ends itself, and stops
// at the first error in the log, when money is lost or found, when the server says no again and again, when
// a screen that has gone is held for ever, and on a dead screen, where nothing that it does has any effect.
// After a crash the signal's handler writes the last moves.
RobotReport letRobotPlay(const RobotOptions &options);
