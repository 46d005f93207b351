// Quests.

#include "core/state/Quests.h"
#include "core/ClsKakao.h"
#include "core/ClsPublic.h"
#include "core/words/Shop.h"
#include "net/Said.h"

#include <algorithm>

namespace {

// Each quest stands in the table with one row for each of its levels: the next one to do is shown.
void readQuests(const Answer &answer) {
    // Three rows for each quest, so at most two steps from the first.
    constexpr int LastLevel = 2;
    Quests &quests = *ClsPublic::get().mQuests;
    quests.mQuestList.clear();
    for (const Json &row : answer["questlist"].list()) {
        const int id = row["quest_id"].number(), done = row["done_cnt"].number();
        const auto first = std::ranges::find(quests.mQuestTable, id, &TableQuest::quest_id);
        // An id of 0 or one the table doesn't know is skipped, as there would be no row to show.
        if (id == 0 || first == quests.mQuestTable.end())
            continue;
        // The rows of a quest must stand together, in the order of their levels. With the first at
        // 6, done 0 shows row 6, done 1 row 7, and done 2 or more row 8.
        const int place = int(first - quests.mQuestTable.begin()) + std::clamp(done, 0, LastLevel);
        // A copy: the player's progress is written into it, and the table stays as it was for the
        // next answer.
        TableQuest quest = quests.mQuestTable[place];
        quest.is_specific = row["is_specific"].number();
        int value = 0;
        for (const Json &specific : row["specific"].list())
            quest.specific[value++] = specific.number();
        quest.done_cnt = done;
        quest.progress = row["quest_value"].number();
        quests.mQuestList.push_back(quest);
    }
}

void readReward(const Answer &answer) {
    // Quest and level come from the request, as it knows which reward was asked for.
    ClsKakao::facebookEventNor("", 5, 0, 0, answer.asked().number("quest_id"),
                               answer.asked().number("quest_level"));
    readQuests(answer);
}

constexpr Command commands[] = {
    {Cmd::Quests, Script::Rank, addStageKind, readQuests},
    {Cmd::QuestReward, Script::Rank, addStageKind, readReward},
};

} // namespace

const std::span<const Command> questCommands = commands;
