#pragma once

#include "core/ui/List.h"

// A page of the album: twelve things, and what four in a row earn.
class CollectionListCell : public ListRow {
public:
    void setCell(int page, const FriendRow &) override;

private:
    void showItem(int page, int item);
    void showReward(int page, int row);
};

int collectionRubies(int reward); // 1 to 3 for books, 4 to 6 for key rings
