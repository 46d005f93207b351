#pragma once

#include "core/ui/List.h"

// A friend who plays, with how far he is and a potion to send.
class FriendListCell : public ListRow {
    bool init() override;
    void setCell(int index, const FriendRow &row) override;
    void showRank(int rank);

    Ptr<Sprite> mBadge, mShip;
    Ptr<Photo> mPhoto;
    Ptr<DigitRow> mStage, mStars;
    Ptr<Label> mRank, mName, mComment, mShipName, mShipLevel;
};

// He hasn't played for long, and the server lets friends wake each other up.
bool wantsWaking(const ClsList &player);

ListLook friendListLook();
