#pragma once

#include "core/Slots.h"

#include <cstdint>
#include <string>

// What the server wants to tell, and what greets the player on the map: each flag is cleared when it has been
// shown.
struct Notices {
    int mNoticeFlag = 0; // at login: 1 closed, 2 update needed; "notice_flag"
    std::string mNoticeMsg;
    int mIsNotice = 0;
    int mIsBlacklist = 0;
    std::string mBlackMsg;
    int mServerCheck = 0; // "is_servercheck"
    std::string mServerCheckMsg;

    // Pages of the web
    struct Page {
        std::string url;
        int event_id = 0;
    };
    Slots<Page, 5> mPages; // "eventurllist"
    int mPageCount = 0, mPageNow = 0;
    int mPagesWait = 0;

    int64_t mLoginTime = 0; // when the player came in, milliseconds
    int mFirstAttend = 0;   // the first login of the day; "is_firstattend"
    int mInvitePopup = 0;   // "is_invitepopup"
    int mReview = 0;        // above 0: don't ask to rate the game; "is_review"
    int mEventSoraTime = 0; // shells come faster; "is_eventsoratime"
};
