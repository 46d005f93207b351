#pragma once

#include "core/ui/List.h"

// What lies in the mailbox, one thing a row, with a button to take it.

class MailCell : public ListRow {
protected:
    bool init() override;
    void showText(const std::string &from, const std::string &text, int daysAgo);
    Ptr<Sprite> mGoods;

private:
    Ptr<Label> mFrom, mText, mDate;
};

// A friend's potion.
class MailMessageListCell : public MailCell {
    bool init() override;
    void setCell(int index, const FriendRow &row) override;
    Ptr<Photo> mPhoto;
};

// Goods or an item, mostly from the game itself.
class MailGiftListCell : public MailCell {
    bool init() override;
    void setCell(int index, const FriendRow &row) override;
    void showCount(int count, bool coins);
    Ptr<Sprite> mTimes;
    Ptr<DigitRow> mCount;
};

ListLook mailLook();
