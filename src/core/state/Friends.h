#pragma once

#include "core/ClsList.h"
#include "core/Modes.h"

#include <string>

// Friends as the server lists them for one purpose or another. All of them are in ClsProfile.
struct Friends {
    FriendRows mSendFriendList; // who can be sent something
    FriendRows mAskFriendList;  // who can be asked for shells
    FriendRows mInviteList;     // who can be invited
    int mWakeUpFlag = 0;        // the list lets the player wake friends up; "is_wakeupflag"
    int mWakeUpNew = 0;         // the same, told with the last message

    // The friend who is looked at
    int mFriendMailState = 0, mFriendStage = 0, mFriendShipId = 0, mFriendShipLevel = 0;

    // Invitations
    int mInviteCount = 0; // today, at most 40
    int mInviteTotal = 0;
    int mInviteRewardOpen = 0; // there is still something to win
    int mInviteReward = 0;     // and it has been won; "is_invitereward"
    int mInviteEventFlag = 0, mInviteEventFlagSaved = 0;
    std::string mInviteRewardImage;

    // An item for a friend, once a week: "ar_weekitemgift"
    struct Gift {
        int flag = 0;
        int goods_id = None, item_id = None, cnt = 0;
    } mWeekItemGift;
    int mWeekGiftPopup = 0;
};
