/*
 * Draws one quest of the list: its texts, progress, rewards and cups. setCell() rebuilds the row
 * from the shared Quests each time, so a change shows only after the list is updated. mCupRow
 * there decides whether this row plays the scene of a cup just won, and whether reward buttons may
 * appear at all.
 */
#include "shop/QuestListCell.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/words/Shop.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "shop/rules/Quests.h"

#include <algorithm>

namespace {

constexpr Color White{255, 255, 255};
constexpr float CupPitch = 62;
constexpr Vec2 FirstCup{529, 68};

// Indexed by the levels done, from 0 to QuestLevels, so a further level needs a further flag. The
// file numbers don't follow that order.
const char *const flags[] = {"quest/story_flag1.webp", "quest/story_flag3.webp", "quest/story_flag4.webp",
                             "quest/story_flag2.webp"};

} // namespace

ListLook QuestListCell::look() {
    return {.row = {723, 91}, .window = {38, 24, 723, 366}, .count = [] {
                return ClsPublic::get().mQuests->mQuestList.count();
            }};
}

void QuestListCell::setCell(int row, const FriendRow &) {
    removeAllChildren();
    const TableQuest &quest = ClsPublic::get().mQuests->mQuestList[row];
    const QuestCount count = countOf(quest);
    // Keeps the index within flags and the cups within their places, whatever count has come from
    // outside.
    const int done = std::clamp(quest.done_cnt, 0, QuestLevels);
    const bool wins = ClsPublic::get().mQuests->mCupRow == row;

    const Picture pictures[] = {
        {"sprite/%s/story_list.webp", {0, 80}, -900},
        {flags[done], {12, 68}, -700},
        {"numimg/num_main_moneys.webp", {160, 34}, -700},
    };
    addPictures(pictures);
    write(quest.title, {43, 56}, 186, White);
    write(quest.comment, {237, 56}, 278, Brown);

    const Ptr<ProgressBar> gauge = create<ProgressBar>("quest/story_list_full.webp");
    gauge->position = {165.5f, 22};
    gauge->percent = count.percent;
    add(gauge, -800);
    addNumber(count.count, {143, 34}, {.align = Align::Right}, -700);
    addNumber(count.goal, {178, 34}, {}, -700);

    // A finished quest has nothing more to give, so the mark takes the place of the rewards.
    if (isFinished(quest))
        addPicture({"sprite/%s/story_list_done.webp", {327, 35}, -700});
    else
        showRewards(quest);
    // The cup being won is left out here, as wins counts as 1: with 2 done, one still cup stands
    // at place 0 and the scene plays at place 1.
    for (int cup = 0; cup < done - wins; ++cup)
        addPicture({"effect/sprite/story_list_cup.png", FirstCup + Vec2{CupPitch * float(cup), 0}, -800});
    // Returns before the button, so the row can't be claimed again during the scene. The lower
    // bound keeps the place at 0 if done is still 0.
    if (wins)
        return winCup(std::max(done - 1, 0));
    // While any row has a claim under way no button is drawn, so there is one claim at a time.
    if (isRewardReady(quest) && ClsPublic::get().mQuests->mCupRow == None) {
        const Button take[] = {{Tag::TakeReward, "sprite/%s/btn_story_reward.png", {528, 70}}};
        addButtons(MenuTag::QuestRow, take);
    }
}

void QuestListCell::showRewards(const TableQuest &quest) {
    enum { Coins = 1, Rubies = 2 };
    const struct {
        int kind, amount;
        float icon, number;
    } rewards[] = {{quest.reward_1_id, quest.reward_1_value, 371, 398},
                   {quest.reward_2_id, quest.reward_2_value, 441, 470}};
    for (const auto &[kind, amount, icon, number] : rewards) {
        // Other kinds are passed over, which also leaves the second place empty when a quest has
        // only one reward.
        if (kind != Coins && kind != Rubies)
            continue;
        addPicture(kind == Coins ? Picture{"quest/story_list_coin.webp", {icon, 34}, -800}
                                 : Picture{"quest/story_list_rubi.webp", {icon, 33}, -800});
        // Coins show the plain amount, rubies an X before it.
        write(formatText(kind == Coins ? "%d" : "X %d", amount), {number, 22}, 43, Brown);
    }
}

// The anchor is at the middle of the left edge, so texts of different height stay on one line.
void QuestListCell::write(const std::string &text, Vec2 at, float width, Color color) {
    addText(text, at, {.size = 15, .most = 20, .color = color, .box = {width, 28}, .align = Align::Left},
            -700, {0, 0.5f});
}

void QuestListCell::winCup(int place) {
    ClsSound::playSound(Sound::Trophy);
    // Place 1 lies at 529 + 62 + 29.5 = 620.5. The scene stays until the row is cleared by the
    // next setCell().
    playScene(*this, "ccbi/story_1.ccbi", "story", {FirstCup.x + CupPitch * float(place) + 29.5f, 40},
              {.z = 1000, .stays = true});
}
