#pragma once

#include "core/ui/List.h"

// A quest: what is to be done, how far the player is, and the cups that he has won with it.
class QuestListCell : public ListRow {
public:
    static ListLook look();

private:
    void setCell(int row, const FriendRow &) override;
    void showRewards(const struct TableQuest &quest);
    void write(const std::string &text, Vec2 at, float width, Color color);
    void winCup(int place);
};
