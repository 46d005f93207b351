/*
 * Keeps the list and the claim in progress between a request and its answer.
 */
#pragma once

#include "core/state/Quests.h"
#include "core/ui/List.h"
#include "core/ui/Screen.h"

// All quests, and the rewards for them.
class QuestLayer : public Screen {
    bool init() override;
    void entered() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    void showList();
    void take(int row);
    void congratulateOn(const TableQuest &reached);

    // Empty until the quests have arrived; entered() goes by that.
    Ptr<ListTableView> mList;
    // The quest as it was when its reward was asked for.
    TableQuest mClaimed;
};
