#pragma once

#include "core/ClsList.h"

// The mailbox.
struct Mail {
    FriendRows mFeedShellList; // letters; each can be thanked for
    FriendRows mGiftList;
    int mMailCount = 0, mGiftCount = 0;
    int mMailTab = 1;                          // 1 letters, 2 gifts
    int mGoodsId = 0, mItemId = 0, mCount = 0; // what was just taken
};
