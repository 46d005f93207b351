#pragma once

#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Slots.h"

#include <string>

// What is chosen for the next game and what happens in the present one, beside the stage's own block.
struct Play {
    // Chosen before the game
    Slots<int, 3> mPassiveItem; // items 1 to 6, 0 empty
    int mPromisedCoins = 0;     // of the chosen items: the server takes them when the game begins
    int mCompassCardId = -1;    // 3 to 20, -1 none
    int mCompassCardKind = -1;  // 1 to 8
    int mCompassCardValue = -1; // seconds, points or per cent
    int mCompassCardState = 0;  // drawn so often
    int mCompassCardDrawn = -1; // until the server agrees to it; -1 none

    // Offered by the server at the start
    int mFreeItemOn = 0;       // "free_item_flag"
    int mRecommendOn = 0;      // "is_recomitem_flag"
    int mRecommendKind = None; // "recomitem"
    int mRecommendItem = 0;    // the item that it means: 1, 3 or 5
    int mRecommendPrice = 0;   // coins

    // During the game
    int mContinueCount = 0;
    Slots<int, 2> mChanceItemId; // what a continue brings
    Slots<int, 2> mChanceItemCount;
    int mIsShip = 0;          // the ship grants a free continue
    float mPauseTime = 99999; // seconds left when it was paused; 99999 runs
    float mGapTime = 0;       // seconds in the background
    int mReplayStage = None;  // given up, to be played again
    std::string mLastPicture; // that the player has seen
};
