#pragma once

// Friends, mail, and the race of the week.

namespace Code {
enum : int {
    // Profiles
    MyInfoClosed = 1060,
    MyMessageClosed = 1061,
    MyShipsClosed = 1062,
    MyShipInfoClosed = 1063,
    FriendInfoClosed = 1070,
    FriendMessageClosed = 1071,

    InviteFriend = 3000, // a row's button, on the screen of invitations
    AskInvite = 3800,
    AskShell = 3900,
    AskFriends = 1056, // in the shop
    AskFriendsClosed = 1057,
    AskMessageClosed = 1058,
    MailMessageClosed = 5500,
    MailMessage2Closed = 5501,
    MailMessage3Closed = 5502,
    ThanksErrorClosed = 5503,
    OpenGifts = 5300,
    GiftsClosed = 5301,
    GiveRubies = 5400,
    RubyGiftRefused = 5401,
    RubyGiftAccepted = 5402,
    RubyGiftCancelled = 5403, // told by the store
    RubyGiftFailed = 5404,
    ItemGiftClosed = 5600,
    GiveItem = 5601,
    ItemGiftMessageClosed = 5602,
    ItemGiftErrorClosed = 5603,
    AskToLeaveGifts = 5604,
    StayWithGifts = 5605,
    LeaveGifts = 5606,
    InvitePopupClosed = 5700,
    InviteFromPopup = 5701,
    InviteRewarded = 5702,
    InviteMessageClosed = 5703,
    InvitePuzzleComplete = 5704,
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
    SortByName = 3008,
    SortInvites = 647,
    LetterTab = 4000, // of the mailbox
    GiftTab = 4001,
    TakeAllMail = 4002,
    LegendTab = 4010, // of the hall of fame
    StarTab = 4011,
    OwnFame = 607,
    PuzzleReward = 548,
    PopupClose = 559,
    PopupOk = 560,

    AskPopup = 90029,
    MyInfoPopup = 90032,
    FriendInfoPopup = 90033,
    BestScorePopup = 90093,
    LevelUpPopup = 90094,
    GiftPopup = 90102,
    GiftMessagePopup = 90103,
    ItemGiftPopup = 90105,
    InvitePopup = 90106,
};
}

namespace MenuTag {
enum : int {
    RubyGiftSend = 371,
    RubyGiftGot = 391,
    RubyGiftSent = 390,
    ItemGiftSend = 394,
    ItemGiftSent = 400,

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
    Thanks = 392,
    Gifts = 389,
    ItemGifts = 393,
    Invite = 395,
    InviteReward = 336,
    InviteNotice = 338,
};
}
