#pragma once

#include "devserver/GoodPlayer.h"
#include "devserver/Value.h"

#include <filesystem>

// All that can be played, put together from data/modes.json and data/seas.txt when the server starts.
namespace devserver {

constexpr int none = -999;
constexpr int stagesInArea = 18, areas = 29, mapStages = areas * stagesInArea, pages = 58;

struct Stage {
    int id = 0;
    int name = 0;     // the number that players see; a trap has that of the game before it
    std::string game; // as people call it, with what comes in the way
    int mainType = 0, subType = none, trap = none;
    int pictures = none;     // their set
    int opensHidden = none;  // a hidden stage
    int opensChapter = none; // of a special world: 101 and up Hollo, 201 and up Mervala
    int keys = 0;            // that a hidden stage costs

    int goalType = 0, goal = 0, limit = 0;
    std::array<int, 4> stars{}; // cut lines; the fourth is the rainbow
    Members rules;              // what the game reads beside these, by the game's own names

    // For the simulation
    Task task;

    bool isTrap() const { return mainType == 3; }
    int starsFor(int score, bool rainbow) const;
};

struct Sea {
    explicit Sea(const std::filesystem::path &data);

    std::vector<Stage> map, hidden;
    std::array<std::vector<Stage>, 2> islands;               // candy, pumpkin
    std::array<std::vector<std::vector<Stage>>, 2> chapters; // Hollo, Mervala
    std::vector<Stage> week;                                 // by the mode of the weekly ranking

    const Stage *find(int kind, int stage, int group, int chapter) const; // by the game's "stage_type"
};

// "stage_info" and "mission_info" of a stage, and both together for a weekly game.
Members stageInfo(const Stage &stage);
Members missionInfo(const Stage &stage);

// A row of "stage_table".
Members stageRow(const Stage &stage);

} // namespace devserver
