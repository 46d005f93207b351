#pragma once

#include "core/Way.h"

// Friends and mail.

namespace Cmd {
enum : int {
    FriendList = 20,
    SendShell = 21, // a shell, a wake-up or a call for help
    InviteList = 22,
    InviteReward = 23,
    InviteForBlock = 24,
    AskCompass = 25,
    AskShell = 26,
    AskList = 30,
    SendItem = 31,
    FriendInfo = 70,
    Comment = 64,
    MessageCoins = 66,
    Mailbox = 27,
    TakeMail = 28,
    TakeAllMail = 29,
};
}

namespace Code {
enum : int {
    // Profiles
    MyInfoClosed = 1060,
    FriendInfoClosed = 1070,

    AskFriendsClosed = 1057,
    GiftsClosed = 5301,
    ItemGiftClosed = 5600,
    InvitePopupClosed = 5700,
};
}

namespace State {
enum : int {
    MyInfo = 32,
    FriendInfo = 33,
    FriendList = 18,
    Invite = 20,
    InvitePopup = 106,
    Mailbox = 22,
    AskShells = 29,
    RubyGift = 102,
    ItemGift = 105,
};
}

namespace Tag {
enum : int {
    EditComment = 518,
    SaveComment = 519,
    SendGift = 520,
    SortByStage = 3007,
    SortInvites = 647,
    LetterTab = 4000, // of the mailbox
    GiftTab = 4001,
    TakeAllMail = 4002,
    LegendTab = 4010, // of the hall of fame
    StarTab = 4011,
    PuzzleReward = 548,
};
}

namespace MenuTag {
enum : int {
    RubyGiftGot = 391,

    MyInfo = 308,
    FriendInfo = 309,
    FriendList = 334,
    AskShells = 307,
    Mailbox = 332,
    Gifts = 389,
    ItemGifts = 393,
    Invite = 395,
    InviteReward = 336,
    InviteNotice = 338,
};
}

namespace ListKind {
enum : int {
    Friends = 0,
    Letters = 2,
    Gifts = 3,

    // Friends side by side
    Invite = 1,
    InviteWide = 17, // without the prizes beside them
    AskShells = 4,
    AskInvite = 6, // for a trapped stage
    RubyGift = 12,
    ItemGift = 13,
    InvitePopup = 14,
};
}

inline Way<> toFriends("the friends"), toInvite("the invitations"), toMailbox("the mailbox");
inline Way<> loadMyInfo("the player's card"), loadGiftItemLayer("the week's gift");
inline Way<> loadInvitePopupLayer("invitations"), loadAskSora("friends to ask for potions");
inline Way<int, int> loadFriendInfo("a friend's card"); // the stage, and which of those who stand there
inline Way<int> showRubyGift("a box of rubies");        // the product, 601 or 602
