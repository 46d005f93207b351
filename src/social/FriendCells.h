#pragma once

#include "core/ui/List.h"

// Friends side by side, each on a card with his face, his name and one button.

enum class CardState { Off, Ready, Done };

// What differs from card to card. Pictures of the button: for who can't be reached, who can, who has been.
struct CardLook {
    const char *off, *ready, *done;
    CardState (*state)(const ClsList &player);
    int letters = 5; // of the name
};

extern const char *const noFriendsYet; // is told where they would be shown

class FriendCard : public ListRow {
protected:
    explicit FriendCard(const CardLook &look)
        : mLook(look) {}
    bool init() override;
    void setCell(int index, const FriendRow &row) override;

private:
    const CardLook &mLook;
    Ptr<Photo> mPhoto;
    Ptr<Label> mName;
};

struct InviteListCell : FriendCard {
    InviteListCell();
};
struct InvitePopListCell : FriendCard {
    InvitePopListCell();
};
struct AskInviteListCell : FriendCard { // for a trapped stage
    AskInviteListCell();
};
struct AskSoraListCell : FriendCard {
    AskSoraListCell();
};
struct RubyGiftListCell : FriendCard {
    RubyGiftListCell();
};
struct ItemGiftListCell : FriendCard { // shows what is given on its button
    ItemGiftListCell();
    bool init() override;
};

ListLook inviteLook();
ListLook inviteWideLook();
ListLook invitePopupLook();
ListLook askLook();
ListLook rubyGiftLook();
ListLook itemGiftLook();
