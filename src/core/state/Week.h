#pragma once

#include "core/ClsList.h"
#include "core/Modes.h"

#include <cstdint>
#include <string>

// The weekly ranking. The player's own part of it is in ClsProfile.
struct Week {
    int mShowRankMode = 0;     // 1 it runs, 2 is being counted, 3 is over; "is_showRankmode"
    int64_t mWeekRankTime = 0; // until when, seconds
    int mWeekGameKind = 0;     // a WeekGame
    int mWeekThemeId = 0;      // 10 to 13: the pictures; "weekrank_newip_id"
    Slots<int, 8> mPlayTypes;  // by WeekGame: 1 open this week; "playtypelist"
    Rows<int> mLevelExpTable;  // by level; "level_table"

    // What is asked for and has come
    int mRankType = 0; // 1 all players, 2 friends
    FriendRows mWeekRankList;
    int mFameType = 0; // 1 the list of stars, 2 of legends
    FriendRows mFameList;
    std::string mFameMsg;
    struct ModeTop {
        int mode = None;
        std::string user_id;
    };
    Slots<ModeTop, 10> mWeekModeTop;
    struct Medals {
        std::string user_id;
        Slots<int, 9> count;
        int ship_id = 0;
    } mMedals; // of the player who is looked at

    // The result of a game
    int mLastPerfectBonus = 0;
    int mUpDownFlag = 0, mRankGap = 0; // "updownrank_flag"
    int mRankUp = -1;                  // 1: a friend was overtaken
    std::string mRankUpUserId;
    int mRankUpScore = 0, mRankUpLevel = 0;

    // Last week
    int mLastWeekFlag = 0; // its result has not been shown
    int mNewWeekFlag = 0;  // 1 it has brought a companion, 2 it has only begun; "weekrank_newip_flag"
    struct LastWeek {
        int mode = None, medal = None, rank_type = None;
        float rank = None;
    };
    Slots<LastWeek, 10> mLastWeek;
    struct Reward {
        int rank_id = None, rank_type = None, rank_value = None;
        int reward1_item = None, reward1_goods = None, reward1_value = None;
    };
    Slots<Reward, 10> mRewardLast, mReward;
};
