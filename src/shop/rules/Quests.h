#pragma once

#include "core/state/Quests.h"

// How far a quest is. It has three levels; each is either counted, or the server says when it is done.

constexpr int QuestLevels = 3;

bool isFinished(const TableQuest &quest);    // all levels are done and paid
bool isRewardReady(const TableQuest &quest); // the present level is done and not paid

struct QuestCount {
    int count, goal;
    float percent;
};
QuestCount countOf(const TableQuest &quest);
