#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

#include <string>

constexpr int QuestRows = 120;

// A quest, with the words of "quest_table": one row for each of its levels.
struct TableQuest {
    int quest_id = 0, quest_level = 0, quest_type = 0;
    int quest_value = 0;                     // the goal
    int reward_1_id = 0, reward_1_value = 0; // 1 coins, 2 rubies
    int reward_2_id = 0, reward_2_value = 0;
    std::string title, comment;

    // The player's own, from the server
    int is_specific = 0;
    Slots<int, 3> specific;
    int done_cnt = 0; // levels done, 0 to 3
    int progress = 0;
};

struct Quests {
    Slots<TableQuest, QuestRows> mQuestTable;
    Rows<TableQuest> mQuestList;
    int mCupRow = None; // of mQuestList: its next cup is just being won
};
