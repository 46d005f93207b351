/*
 * Lists the quests with the player's progress and pays their levels one after the other. Progress
 * is counted afresh from the account for each answer; what is stored per quest is only the number
 * of the last level paid. Both commands end in the same list, which a payment sends again with the
 * new level in it.
 */
#include "devserver/Commands.h"
#include "devserver/Counts.h"

#include <algorithm>

namespace devserver {

namespace {

void tellQuests(Visit &visit) {
    visit.answer["questlist"] = listOf(visit.world.quests, [&](const Quest &quest) {
        const int paid = visit.me.questLevels[quest.id];
        // The goal shown is that of the next unpaid level. With three levels, paid 0 picks index
        // 0, and paid 3 stays at index 2, the last one. A quest needs at least one level, or
        // size() - 1 would wrap around. The progress told below is cut off at this goal.
        const int goal = quest.levels[std::min(size_t(paid), quest.levels.size() - 1)].goal;
        return Members{{"quest_id", quest.id},
                       {"is_specific", 0},
                       {"specific", List{0, 0, 0}},
                       {"quest_value", std::min(countOf(visit.me, quest.counts), goal)},
                       {"done_cnt", paid}};
    });
}

void questList(Visit &visit) {
    tellQuests(visit);
}

void questReward(Visit &visit) {
    const int id = visit.ask.number("quest_id"), level = visit.ask.number("quest_level", 1, 3);
    const auto quest = std::find_if(visit.world.quests.begin(), visit.world.quests.end(),
                                    [id](const Quest &it) { return it.id == id; });
    int &paid = visit.me.questLevels[id];
    // The search result is tested first, as the later conditions read through it. Only the level
    // right after the last paid one passes: with paid at 1, level 2 can be claimed, while 1 and 3
    // are refused. So no level is skipped or paid twice.
    if (quest == visit.world.quests.end() || level != paid + 1 || level > int(quest->levels.size()) ||
        countOf(visit.me, quest->counts) < quest->levels[size_t(level - 1)].goal)
        throw Refusal{"level " + std::to_string(level) + " of quest " + std::to_string(id) +
                      " isn't to be paid"};
    give(visit, quest->levels[size_t(level - 1)].gives);
    // Written through the reference into the account, and before the list is told, so that the
    // answer already holds the next goal.
    paid = level;
    tellQuests(visit);
}

constexpr Command commands[] = {
    {11, questList},
    {12, questReward},
};

} // namespace

const std::span<const Command> questCommands = commands;

} // namespace devserver
