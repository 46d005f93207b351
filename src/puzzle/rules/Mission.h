#pragma once

#include "core/Encoded.h"

// What a stage asks for: so many of one kind before time runs out.
namespace MissionType {
enum : int { Found, Combo, Keys, Pieces, Score, Pictures, Pairs, Turns, Answers, Count };
}

// What a game has brought so far.
struct GameCounts {
    Encoded mFoundCount; // differences
    Encoded mKeyCount;
    Encoded mModeCount;    // what the mode counts as its own success
    Encoded mPictureCount; // finished ones
};

struct Mission {
    int mMissionType = 0;
    int mMissionGoal = 0;

    // How many are still missing, of what that type of mission counts.
    int left(const GameCounts &counts, int combo, int score) const;
    bool isAlmostDone(int left) const { return float(left) <= 0.2f * float(mMissionGoal); }
    bool isKnown() const { return mMissionType >= 0 && mMissionType < MissionType::Count; }
};

// Its icon, "check", and the text that tells it, with places for the time limit and the goal.
const char *missionIcon(int type);
const char *missionTextKey(int type);
