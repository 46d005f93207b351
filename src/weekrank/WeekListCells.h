#pragma once

#include "core/ui/List.h"

#include <array>

// Players of the race, one a row. Both lists show what the server has told last.

// In the stage information of a weekly game.
class WeekRankListCell : public ListRow {
    bool init() override;
    void setCell(int index, const FriendRow &row) override;
    void showRank(int rank);

    Ptr<Sprite> mBar, mMedal, mShip;
    Ptr<DigitRow> mRank, mScore;
    Ptr<Photo> mPhoto;
    Ptr<Label> mName, mLevel;
};

// In the hall of fame.
class WeekFameListCell : public ListRow {
    bool init() override;
    void setCell(int index, const FriendRow &row) override;
    void showRank(int rank);

    struct Medal {
        Ptr<Sprite> picture;
        Ptr<Label> count;
    };
    Ptr<Sprite> mRibbon, mNoRank, mShip;
    Ptr<DigitRow> mRank;
    Ptr<Photo> mPhoto;
    Ptr<Label> mName, mLevel;
    std::array<Medal, 9> mMedals;
};

ListLook weekRankLook();
ListLook fameLook();
