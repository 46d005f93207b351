#pragma once

#include "core/ui/List.h"

// Friends who have been on the stage, along the foot of the popups about it; the player comes first.
class FriendTableView : public Panel {
    bool init() override;
};

class FriendTableCell : public ListRow {
    void setCell(int index, const FriendRow &row) override;
};
ListLook stageRankLook();
