#pragma once

#include "core/ui/List.h"
#include "core/ui/Popup.h"
#include "social/InviteBoard.h"
#include "social/LoginPrompt.h"

// The messenger's friends who don't play yet can be invited: on a page of their own, or in a popup over the
// map.

class InviteScene : public FriendsPage {
private:
    bool init() override;
    const MessageLook &messageLook() const override;
    void loadFriends() override;
    void clearFriends() override;
    void answered(int command, bool ok) override;
    void menuClicked(int tag) override;
    void uncovered() override;
    void loadListView();

    Ptr<ListTableView> mList;
    Ptr<InviteBoard> mBoard; // while there are prizes
    bool mDownwards = false;
};

class InviteScenePopup : public Popup {
private:
    bool init() override;
    void opened() override;
    void answered(int command, bool ok) override;
    void menuClicked(int) override { close(); }
    void uncovered() override;
    void moveScene(int) override;

    Ptr<ListTableView> mList;
    Ptr<InviteBoard> mBoard;
};
