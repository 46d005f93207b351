#pragma once

#include "lab/Game.h"

#include <optional>
#include <string>
#include <vector>

class DevServer;

// What the command line asks for beside the plain game: to open it at some place, to save a picture of it, or
// to let the robot play.
struct LabOrder {
    std::string room;  // a name from Rooms.h; empty: where the game begins
    std::string scene; // an animated scene to look at, "ccbi/start.ccbi" or only "start"
    std::string strip; // the file for a picture of several scenes, "start, ship_*", from beginning to end
    std::string press; // "確認, close, back": pressed one after another before the picture is taken
    int steps = 0;     // that pass after it
    std::string shot;  // the picture's file
    int width = 0;     // and its size
    int height = 0;

    GameOptions game;    // that is played without a window
    std::string robot;   // the seed that it plays by
    std::string command; // that lets the same one play again
    std::string replay;  // what a robot has written about its way
    int frames = 36000;
    std::string shots;           // a folder for one picture of each screen that it comes to
    DevServer *server = nullptr; // that it plays against
    std::string fault;           // why there is none
};

std::string labHelp();

// Takes the lab's own arguments out of the list and leaves the others.
LabOrder takeLabOrder(std::vector<std::string> &arguments);

// Plays without a window and returns the program's exit code. Nothing: a window is to open, and what it shows
// is set (see setApplication). Files and the phone have to be there before.
std::optional<int> carryOut(const LabOrder &order);
