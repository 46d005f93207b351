/*
 * Judges a quest's present level by its counter or by the server's word, and turns that into
 * numbers for a bar.
 */
#include "shop/rules/Quests.h"

#include <algorithm>

bool isFinished(const TableQuest &quest) {
    return quest.done_cnt >= QuestLevels;
}

bool isRewardReady(const TableQuest &quest) {
    // This has to come first: done_cnt is the index of the present level below.
    if (isFinished(quest))
        return false;
    if (quest.is_specific == 1)
        return quest.specific[quest.done_cnt] == 1;
    return quest.quest_value > 0 && quest.progress >= quest.quest_value; // without a goal it isn't known
}

QuestCount countOf(const TableQuest &quest) {
    const bool full = isFinished(quest) || isRewardReady(quest);
    if (quest.is_specific == 1)
        return {full, 1, full ? 100.0f : 0.0f};
    // At least 1, so that a missing goal doesn't divide by zero.
    const float part = float(quest.progress) / float(std::max(quest.quest_value, 1));
    return {quest.progress, quest.quest_value, full ? 100 : std::clamp(part, 0.0f, 1.0f) * 100};
}
