#pragma once

#include "core/ClsList.h"
#include "core/Modes.h"

#include <string>

// Friends on a stage, and what the last game changed among them.
struct Ranking {
    FriendRows mMyRankList; // the player's row on entering; after a game those who moved up
    FriendRows mRankList;
    FriendRows mRankTableList; // as shown; a row of rank None invites
    Slots<int, 3> mTopScore;
    int mTopScoreCount = 0;
    int mRankTab = 602; // 602 all players, 603 friends

    int mRankUp = -1;  // 1: a friend was beaten on the stage; "is_rankup"
    int mStageUp = -1; // 1: a friend's ship was overtaken; "is_stageup"
    std::string mStageUpUserId;
    int mStageUpShipId = 0;

    // An event: the friends who have come farthest
    int mStageRankEvent = 0;
    FriendRows mStageRankList;
    FriendRow mStageMyRank;
};
