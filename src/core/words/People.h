#pragma once

// Friends, mail, and the race of the week.

namespace Code {
enum : int {
    // Profiles
    MyInfoClosed = 1060,
    MyMessageClosed = 1061,
    FriendInfoClosed = 1070,
    FriendMessageClosed = 1071,

    AskFriendsClosed = 1057,
    AskMessageClosed = 1058,
    MailMessageClosed = 5500,
    MailMessage2Closed = 5501,
    MailMessage3Closed = 5502,
    ThanksErrorClosed = 5503,
    GiftsClosed = 5301,
    RubyGiftRefused = 5401,
    RubyGiftAccepted = 5402,
    ItemGiftClosed = 5600,
    ItemGiftMessageClosed = 5602,
    ItemGiftErrorClosed = 5603,
    StayWithGifts = 5605,
    LeaveGifts = 5606,
    InvitePopupClosed = 5700,
    InviteMessageClosed = 5703,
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

    // Its result
    WeekResult = 92,
    WeekBestScore = 93,
    WeekLevelUp = 94,
    Fame = 95,
};
}

namespace Tag {
enum : int {
    WeekRanking = 604,
    WeekAgain = 605,
    WeekRecord = 606,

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
    OwnFame = 607,
    PuzzleReward = 548,
};
}

namespace MenuTag {
enum : int {
    RubyGiftGot = 391,

    // Results
    WeekGame = 377,
    WeekLevelUp = 378,
    WeekBestScore = 379,
    Fame = 380,
    FameNotice = 381,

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
