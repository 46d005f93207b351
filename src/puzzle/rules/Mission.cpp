/*
 * Works out how much of a mission is missing and which icon and text stand for it. The type number
 * selects both the counter to compare with the goal and the table row for the display.
 */
#include "puzzle/rules/Mission.h"

#include "core/Slots.h"

#include <algorithm>

namespace {

struct Kind {
    const char *icon = "check", *text = "GAME_PUBLIC_CPP_TEXT1";
};

// Indexed by type, so the rows keep the order of MissionType.
const Kind kinds[MissionType::Count] = {
    {"check", "GAME_PUBLIC_CPP_TEXT1"},  {"combo", "GAME_PUBLIC_CPP_TEXT2"},
    {"key", "GAME_PUBLIC_CPP_TEXT3"},    {"check", "GAME_PUBLIC_CPP_TEXT4"},
    {"score", "GAME_PUBLIC_CPP_TEXT5"},  {"check", "GAME_PUBLIC_CPP_TEXT6"},
    {"check", "GAME_PUBLIC_CPP_TEXT7"},  {"check", "GAME_PUBLIC_CPP_TEXT8"},
    {"check", "GAME_PUBLIC_CPP_TEXT15"},
};

// A type out of range gets the first row instead of reading past the table.
const Kind &kindOf(int type) {
    return kinds[type >= 0 && type < MissionType::Count ? type : 0];
}

} // namespace

int Mission::left(const GameCounts &counts, int combo, int score) const {
    const int reached = [&]() -> int {
        switch (mMissionType) {
        case MissionType::Found:
        case MissionType::Answers:
            return counts.mFoundCount;
        case MissionType::Combo:
            return combo;
        case MissionType::Keys:
            return counts.mKeyCount;
        case MissionType::Score:
            return score;
        case MissionType::Pictures:
            return counts.mPictureCount;
        // Pieces, Pairs and Turns share this counter, as does an unknown type.
        default:
            return counts.mModeCount;
        }
    }();
    // Overshooting counts as done: goal 5 with 7 reached gives 0.
    return std::max(0, mMissionGoal - reached);
}

const char *missionIcon(int type) {
    return kindOf(type).icon;
}

const char *missionTextKey(int type) {
    return kindOf(type).text;
}
