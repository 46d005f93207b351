/*
 * Checks how a quest tells its progress and how its reward is paid out on the quest screen. Two
 * small helpers build quests of either kind, one measured by a number and one by a flag per level,
 * and the first test runs them through countOf and isRewardReady. The second test plays the whole
 * screen against a fake server that moves the quest to its next level before it answers, so the
 * popup and the request have to rely on what was known when the button was pressed.
 */
#include "shop/rules/Quests.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Server.h"
#include "core/words/Shop.h"
#include "shop/QuestLayer.h"
#include "tests/Playing.h"

namespace {

TableQuest counted(int progress, int goal, int done) {
    TableQuest quest;
    quest.quest_value = goal;
    quest.progress = progress;
    quest.done_cnt = done;
    return quest;
}

TableQuest told(std::initializer_list<int> levels, int done) {
    TableQuest quest;
    quest.is_specific = 1;
    for (int level = 0; const int flag : levels)
        quest.specific[level++] = flag;
    quest.done_cnt = done;
    return quest;
}

} // namespace

TEST(Quests, TellHowFarTheyAre) {
    // For flagged quests done_cnt picks the flag: with 1, 1, 0 and one level paid, the second flag
    // gives 1 of 1 and ready, while 1, 0, 0 gives 0 of 1. Progress beyond the goal stays at 100
    // percent, and a goal of 0 is never ready.
    const struct {
        const char *what;
        TableQuest quest;
        int count, goal;
        float percent;
        bool ready;
    } cases[] = {
        {"on the way", counted(7, 10, 0), 7, 10, 70, false},
        {"just done", counted(10, 10, 2), 10, 10, 100, true},
        {"more than done", counted(12, 10, 1), 12, 10, 100, true},
        {"all paid", counted(3, 10, 3), 3, 10, 100, false},
        {"a quest that no table knows", counted(5, 0, 0), 5, 0, 100, false},
        {"the server says it is done", told({1, 1, 0}, 1), 1, 1, 100, true},
        {"it doesn't yet", told({1, 0, 0}, 1), 0, 1, 0, false},
        {"all of these paid", told({1, 1, 1}, 3), 1, 1, 100, false},
    };
    for (const auto &c : cases) {
        const QuestCount count = countOf(c.quest);
        EXPECT_EQ(count.count, c.count) << c.what;
        EXPECT_EQ(count.goal, c.goal) << c.what;
        EXPECT_FLOAT_EQ(count.percent, c.percent) << c.what;
        EXPECT_EQ(isRewardReady(c.quest), c.ready) << c.what;
    }
}

// The list opens where there is something to take. A refusal leaves it there. A reward is told with the words
// of the level that earned it, though the list has gone on by then.
TEST(Quests, PayTheLevelThatWasReached) {
    constexpr int Row = 6;
    for (const bool refused : {false, true}) {
        Game game;
        ClsPublic::get().loadQuestTable();
        Quests &quests = *ClsPublic::get().mQuests;
        // The table holds QuestLevels rows for each quest, one after the other, so this takes the
        // first level of each.
        for (int quest = 0; quest < 10; ++quest)
            quests.mQuestList.push_back(quests.mQuestTable[QuestLevels * quest]);
        // A copy, because pay overwrites this row before the request is compared with it.
        const TableQuest reached = quests.mQuestList[Row];
        quests.mQuestList[Row].progress = reached.quest_value;
        const auto pay = [&](int command) {
            if (command != Cmd::QuestReward || refused)
                return command != Cmd::QuestReward;
            quests.mQuestList[Row] = quests.mQuestTable[QuestLevels * Row + 1];
            quests.mQuestList[Row].done_cnt = 1;
            return true;
        };
        std::string asked;
        setServerClient(
            [&](int command, const std::function<void(const Outcome &)> &answered, const About &about) {
                if (command == Cmd::QuestReward)
                    asked = about[0].text + " " + about[1].text;
                // pay runs when the delay is over, not when the request is made, so the row
                // changes just before the screen hears the answer.
                director().overlay().after("answer", 0.1f, [=] { answered({command, 100, pay(command)}); });
            });

        game.open(create<QuestLayer>()).settle().press("btn_story_reward").settle();
        EXPECT_EQ(asked, std::to_string(reached.quest_id) + " " + std::to_string(reached.quest_level));
        EXPECT_EQ(game.sees("pop_story_reward"), !refused);
        EXPECT_EQ(ClsProfile::get().mQuestDoneCount, int(refused)); // as the map tells
        game.press("確認").settle();
        EXPECT_EQ(game.sees("btn_story_reward"), refused);
    }
}
