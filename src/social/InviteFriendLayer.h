/*
 * Holds one friend while callbacks carry the invitation on, each starting the next step, until end
 * records the outcome and the layer closes with it.
 */
#pragma once

#include "core/ClsList.h"
#include "core/ui/Popup.h"

// Sees an invitation through: the question, the message, and what it brings.
class InviteFriendLayer : public Popup {
public:
    explicit InviteFriendLayer(FriendRow player)
        : mFriend(std::move(player)) {}

private:
    bool init() override;
    void menuClicked(int tag) override;
    void messageAnswered(int kind, bool arrived) override;
    bool hasRuleFor(int, int) override { return true; }
    void answered(int command, bool ok) override;
    void uncovered() override;
    void moveScene(int won) override;
    void end(bool won);

    FriendRow mFriend;
    // Both are set by end; mWon means nothing before mEnded is true.
    bool mEnded = false, mWon = false;
};
