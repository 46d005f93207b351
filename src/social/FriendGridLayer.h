#pragma once

#include "core/ui/List.h"
#include "core/ui/Popup.h"

// Popups in which a friend is chosen, for one thing or another.
class FriendGridLayer : public Popup {
protected:
    struct Look {
        int state, list, menu; // a State, a ListKind, a MenuTag
        std::vector<Picture> pictures;
        Vec2 close;
    };
    bool init(const Look &look);
    void showFriends(const FriendRows &friends);
    void menuClicked(int) override { close(); }
    virtual void chosen(const FriendRow &player) = 0;

    // A message has left, or hasn't: his card shows it.
    void messageAnswered(int, bool) override { mList->updateData(); }

    Ptr<ListTableView> mList;

private:
    int mKind = 0;
};

// Asks for potions.
class AskSoraLayer : public FriendGridLayer {
    bool init() override;
    void opened() override;
    void answered(int command, bool ok) override;
    void uncovered() override;
    void chosen(const FriendRow &player) override;
    void moveScene(int) override;
};

// Buys a box of rubies for a friend: product 601 or 602.
class GiftLayer : public FriendGridLayer {
public:
    explicit GiftLayer(int product)
        : mProduct(product) {}

private:
    bool init() override;
    void chosen(const FriendRow &player) override;
    void messageAnswered(int kind, bool arrived) override;
    void moveScene(int) override;

    int mProduct;
    FriendRow mReceiver;
};

// The week's gift, one for each friend.
class ItemGiftSendLayer : public FriendGridLayer {
    bool init() override;
    void showGift();
    void menuClicked(int) override;
    bool backPressed() override;
    void chosen(const FriendRow &player) override;
    void moveScene(int) override;

    bool mByKey = false; // the back key is being dealt with
};
