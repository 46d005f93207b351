#pragma once

#include "core/ClsList.h"
#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Singleton.h"

#include <cstdint>
#include <string>

struct Packs;

// The player.
class ClsProfile : public Singleton<ClsProfile> {
public:
    ClsProfile();
    ClsProfile(ClsProfile &&) noexcept;
    ClsProfile &operator=(ClsProfile &&) noexcept;
    ~ClsProfile();

    // Who it is
    std::string mUserId; // the server's
    std::string mLineId; // the messenger's
    std::string mGuestId;
    std::string mAdInfoId; // the advertising id: a guest's user id
    int mGuestFlag = 0;
    std::string mNickname, mPhotoUrl;               // the address ends with ".jpg"
    std::string mNicknameEncoded, mPhotoUrlEncoded; // as the phone has enciphered them for the server
    bool mMessageBlocked = false;
    int mMessageFlag = 0;                                        // wants messages
    std::string mTodayText, mTodayTextEdited, mTodayTextEncoded; // the comment that friends see
    int mLoginNeeded = 0; // the messenger's login is not valid any more
    std::string mPushMessage;

    FriendRows mFriendList;       // friends who play
    FriendRows mInviteFriendList; // all friends of the messenger

    // The ship: its number, its row in mShipList, its level from 1 to 7
    int mCurrentShip = 0, mCurrentShipIndex = 0, mCurrentShipLevel = 0;

    // First steps
    int mMenuTutorialActive = 0; // one runs: popups ignore the back key
    int mMenuTutorialStep = 0;   // his FirstStep; "tuto_no"
    int mTutorialNo = -1;        // the one that runs: a FirstStep, or a FirstTime
    Slots<std::string, 20> mTutorialText;

    // Weekly ranking
    Encoded mWeekLevel, mWeekLevelPrev;
    int mWeekLevelUp = 0;
    int mWeekExp = 0, mWeekExpPrev = 0;
    int mWeekRank = None, mWeekFriendRank = None;
    int mWeekMedal = None;
    int mWeekScore = 0, mWeekBestScore = 0, mWeekBestFlag = 0;
    int mAllBestScore = 0;
    int mWeekJoined = 0, mFameJoined = 0;
    int mWeekPlayers = 0, mWeekFriends = 0; // how many take part
    struct TableMyWeekRankScore {
        int mode = 0, is_join = 0, medal = 0, rank = 0, score = 0;
    };
    Rows<TableMyWeekRankScore> mWeekModeRanks;

    // Purchases
    int mGuestBuyButton = 0;     // the next message popup warns a guest who buys
    int mDailyRubyPackageOn = 0; // "is_BuyDailyPackage"
    int mDailyRubyDays = 0;      // "remainDay"
    int mDailyRubyFlag = 0;      // today's are here
    int mBuyRetryFlag = 0; // the store has found a purchase that nobody has heard of: of what, its receipt
    std::string mBuyRetryProduct;
    std::string mPurchaseData, mDataSignature, mOrderId;
    struct TableReceviveGift {
        std::string user_id;
        int shop_id = 0;
    };
    Rows<TableReceviveGift> mGifts; // rubies from friends
    int mGiftsWait = 0, mGiftNext = 0;

    int mMailboxCount = 0;
    int mQuestDoneCount = 0;
    int64_t mConchRegenTime = 0; // for one shell, milliseconds

    Group<Packs> mPacks; // core/state/Packs.h
};
