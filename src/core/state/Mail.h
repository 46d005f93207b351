#pragma once

#include "core/ClsList.h"

// The mailbox.
struct Mail {
    FriendRows mFeedShellList; // letters; each can be thanked for
    FriendRows mGiftList;
    int mMailCount = 0, mGiftCount = 0;
};
