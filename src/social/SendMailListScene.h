#pragma once

#include "core/ui/List.h"
#include "social/LoginPrompt.h"

// The page of friends who play: each can be sent a potion a day.
class SendMailListScene : public FriendsPage {
private:
    bool init() override;
    const MessageLook &messageLook() const override;
    void loadFriends() override;
    void clearFriends() override;
    void answered(int command, bool ok) override;
    void menuClicked(int tag) override;
    void messageAnswered(int kind, bool arrived) override;
    void loadListView();
    void showWakeUp();
    void askToSendTo(const FriendRow &player);

    Ptr<ListTableView> mList;
    FriendRows mRows; // as they are shown
    Ptr<Sprite> mWakeUp;
    bool mByName = false;
};
