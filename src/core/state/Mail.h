#pragma once

#include "core/ClsList.h"

// The mailbox.
struct Mail {
    FriendRows mFeedShellList; // letters; each can be thanked for
    FriendRows mGiftList;
    FriendRow mTaken; // one of them, while the server is asked
    int mMailCount = 0, mGiftCount = 0;
    int mMailTab = 1; // 1 letters, 2 gifts
};
