/*
 * Lists the quests and claims their rewards. The list is requested on entering and built when it
 * arrives; a tap on a row goes to take(), then to the server, and a good answer leads to the
 * congratulation and the new cup. The rows read mCupRow in the shared Quests: while it names a
 * row, no other offers its reward, so every way out of a claim has to set it back to None.
 */
#include "shop/QuestLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ui/Congratulation.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "shop/rules/Quests.h"

#include <algorithm>

namespace {

const Picture pictures[] = {
    {"popup/pop_b2.webp", {0, 480}, -1000},
    {"sprite/%s/pop_title_story.webp", {374, 459}, -900},
    {"quest/pop_story_base.webp", {23, 404}, -900},
};

constexpr float CupSeconds = 1;

const Button buttons[] = {{Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close}};

} // namespace

bool QuestLayer::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Quests);
    // A row left over from an earlier visit would hide all reward buttons.
    ClsPublic::get().mQuests->mCupRow = None;
    addPictures(pictures);
    addButtons(MenuTag::Quests, buttons);
    return true;
}

void QuestLayer::entered() {
    Screen::entered();
    // Entering again with the list already there asks for nothing.
    if (!mList)
        request(Cmd::Quests);
}

void QuestLayer::menuClicked(int) {
    toMap();
}

void QuestLayer::answered(int command, bool ok) {
    Quests &quests = *ClsPublic::get().mQuests;
    // Counted after both commands, since a claim changes how many are waiting.
    if (ok) // the map's menu says how many wait
        ClsProfile::get().mQuestDoneCount = int(std::ranges::count_if(quests.mQuestList, isRewardReady));
    // Frees the rows again after a refused claim.
    if (!ok)
        quests.mCupRow = None;
    else if (command == Cmd::Quests)
        showList();
    else
        congratulateOn(mClaimed);
}

// It opens where there is something to take.
void QuestLayer::showList() {
    mList = create<ListTableView>(ListKind::Quests);
    mList->chosen = [this](int row, int) { take(row); };
    add(mList, -800);
    const auto &quests = ClsPublic::get().mQuests->mQuestList;
    // With nothing to take the list stays where it opens.
    if (const auto ready = std::ranges::find_if(quests, isRewardReady); ready != quests.end())
        mList->showRow(int(ready - quests.begin()));
}

void QuestLayer::take(int row) {
    Quests &quests = *ClsPublic::get().mQuests;
    quests.mCupRow = row;
    // Copied before the request, because the answer may change the list while the congratulation
    // still needs the old rewards.
    mClaimed = quests.mQuestList[row];
    request(Cmd::QuestReward, {{"quest_id", mClaimed.quest_id}, {"quest_level", mClaimed.quest_level}});
}

void QuestLayer::congratulateOn(const TableQuest &reached) {
    Prize prize{.feast = Feast::Quest,
                .things = {{reached.reward_1_id, reached.reward_1_value}},
                .text = reached.title};
    if (reached.reward_2_id != None)
        prize.things.push_back({reached.reward_2_id, reached.reward_2_value});
    congratulate(prize, [this] {
        // mCupRow still names the row, so this redraw plays the cup's scene. A second later it is
        // cleared, and the next redraw puts a still cup there and brings the buttons back.
        mList->updateData(); // the cup comes
        after("cup", CupSeconds, [this] {
            ClsPublic::get().mQuests->mCupRow = None;
            mList->updateData();
        });
    });
}
