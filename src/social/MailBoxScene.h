#pragma once

#include "core/ui/List.h"
#include "core/ui/Screen.h"

// The page of letters, each a friend's potion that can be thanked for, and of gifts.
class MailBoxScene : public Screen {
private:
    bool init() override;
    void entered() override;
    void menuClicked(int tag) override;
    bool hasRuleFor(int command, int result) override;
    void answered(int command, bool ok) override;
    void messageAnswered(int, bool) override {}

    void chooseTab(bool gifts);
    void loadListView();
    void take(int index);
    void loadFeedPop(const FriendRow &letter);

    struct Badge {
        Ptr<Sprite> base;
        Ptr<DigitRow> count;
    };
    Ptr<ListTableView> mList;
    Ptr<Sprite> mNotice, mNothing;
    Badge mLetterBadge, mGiftBadge;
    FriendRow mTaken;   // the letter or gift that the server was asked for last
    FriendRow mThanked; // the letter whose sender gets a potion back
    int mResult = 0;    // of the last request
    bool mGifts = false;
};
