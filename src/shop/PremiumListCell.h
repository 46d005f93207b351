#pragma once

#include "core/ui/List.h"

// What the shop sells only once: rubies for each day, and four ships.
class PremiumListCell : public ListRow {
public:
    static ListLook look();

private:
    void setCell(int row, const FriendRow &) override;
};
