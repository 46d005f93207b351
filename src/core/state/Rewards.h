#pragma once

#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Slots.h"

#include <string>

// What can be won beside the games.
struct Rewards {
    // For coming every day
    int mNewAttend = 0; // today's has not been taken; "is_newattendflag"
    int mAttendCount = 0;
    struct Day {
        int goods_id = 0, goods_count = 0, item_id = 0, item_count = 0;
    };
    Slots<Day, 31> mDays;
    int mDayCount = 0;

    // A chest of the special worlds and of Tarisa
    int mGachaId = None;
    Slots<int, 4> mGacha; // what kind of goods, which item, a real prize, how many
    Encoded mGachaRuby, mGachaCoin, mGachaSora, mGachaKey; // what one has afterwards
    int mGachaItemId = None;
    Encoded mGachaItemCount;
    bool mGachaOpen = false; // on the screen: its prize counts when the player has seen it

    // For a code
    std::string mCouponInput, mCouponCode, mCouponMessage;
    struct Item {
        int goods_id = 0, item_id = 0, count = 0;
    };
    Slots<Item, 10> mCouponRewards;
    int mRewardCount = 0;

    int mKakaoReward = 0; // from the messenger; "is_kakaoreward"
    std::string mKakaoRewardMsg;
};
