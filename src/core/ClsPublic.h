#pragma once

#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Singleton.h"
#include "core/Slots.h"

#include <cstdint>
#include <string>
#include <string_view>

struct Friends;
struct Gallery;
struct Mail;
struct MapProgress;
struct Notices;
struct Packages;
struct Play;
struct Quests;
struct Ranking;
struct Rewards;
struct Ships;
struct Shop;
struct SpecialWorlds;
struct StageBlock;
struct ThemedEvents;
struct Week;

// The game's shared state: what more than one screen, the server's client or the phone has to know. What
// belongs together and is looked at by few stands in a group with a header of its own in core/state.
class ClsPublic : public Singleton<ClsPublic> {
public:
    ClsPublic();
    ClsPublic(ClsPublic &&) noexcept;
    ClsPublic &operator=(ClsPublic &&) noexcept;
    ~ClsPublic();

    // ---- Where the game is

    int mState = 0, mOldState = 0; // a State
    int mFuncCase = 0;             // a Step of it
    int mStateEntered = 0;

    void setState(int state); // the step begins anew
    int getState() const { return mState; }
    int getOldState() const { return mOldState; }

    // ---- What is played

    int mPlayType = PlayType::Map;
    int mPrevPlayType = None; // the world that a game was played in, on the way back from it
    int mStage = 0;           // counted from 0 on its own map
    int mGameType = 0;        // a GameMode
    int mStageValue = 0;      // the variant of it

    Group<StageBlock> mStageEntry; // the stage that was looked at last
    Group<StageBlock> mStageGame;  // the same for the game: the puzzle changes it
    Group<Play> mPlay;             // items, compass card, offers, continues

    // ---- What the player has

    Encoded mRubyCount, mCoinCount, mKeyCount;
    Encoded mConchCount;                // shells: each game costs one
    Slots<Encoded, 6> mActiveItemCount; // by ActiveItem
    Encoded mReachedStage;              // the stage that the ship stands on; "stage"
    Encoded mShownStage;                // the same, as the map shows it
    Encoded mMaxOpenStage;              // stages that the server has opened

    // Shells grow back, until there are so many. Milliseconds.
    static constexpr int MostShells = 5;
    bool mConchTimerOn = false;
    int64_t mConchTimerStart = 0;
    int64_t mConchTimeLeft = 0;
    int64_t mConchCheckTime = 0;
    int64_t mSoraStartTime = 0;
    int mConchAddCount = 0; // grown with the last catch-up

    void calcConch(int delta); // wins or spends some
    void setConchAutoMake();   // one begins to grow
    void checkConchAutoMake(); // every step while the map shows them
    void checkConchMake();     // after the player was away

    Group<MapProgress> mMap;       // pages, stages, stars, bonus missions, trapped stages
    Group<SpecialWorlds> mSpecial; // Hollo and Mervala
    Group<ThemedEvents> mThemes;   // Kelpy, Zambrel and Tarisa
    Group<Gallery> mGallery;       // pictures, pieces and collections
    Group<Ships> mShips;           // all, and those the player can see
    Group<Quests> mQuests;         // and what they bring
    Group<Ranking> mRanking;       // friends on a stage
    Group<Week> mWeek;             // the weekly ranking and its hall of fame
    Group<Friends> mFriends;       // lists to send, ask and invite
    Group<Mail> mMail;             // letters and gifts
    Group<Notices> mNotices;       // what the server has to say
    Group<Rewards> mRewards;       // daily rewards, chests, coupons
    Group<Shop> mShop;             // its table, the wheel
    Group<Packages> mPackages;     // offers

    void initMap();                                 // as for a new player, until the server says more
    void processStageData(int stage, int gameType); // books the game of the record, if it was won
    void calcMap(int stage, bool advance);          // the ship sails on to the next stage
    void openReachedPages();                        // those that are new light up on the map

    // ---- Tables of the package

    void loadShipTable();
    void loadQuestTable();
    void loadImageSetData(int id); // the names of a set's pictures; the first set when there is no such
    int mImageSetCount = 0;
    Rows<std::string> mImageSetName;
    void loadTutorialTextData(); // the texts of ClsProfile::mTutorialNo

    // ---- A purchase on its way

    int mBuyInProgress = 0; // the store has it

    // ---- Server and phone

    int mNetCmd = None; // on its way
    int mNetBusy = 0;
    std::vector<int> mNetCmdQueue;
    int mVersion = 15;         // of the protocol
    std::string mLoginStamp;   // "multi_checktime"
    std::string mWritablePath; // ends with a slash
    int mLoginDone = 0;        // the terms have been accepted, now or before
    std::string mPushRegId;
    int mRegistationFlag = 0; // for push messages: above 0 done
    std::string mKakaoLoginFailMsg;
    int64_t mBackgroundTime = 0; // when the player left, seconds
    bool mPaused = false;        // by a call or the like
    int mConnectProgress = 0;    // 0 to 5

    // Once, before the first screen: the phone may look at the words on top from then on, and calls that come
    // in and the like stop music and games.
    static void showToPhone();

    // The player is back from a call, another app, the store. Phones tell it in two ways, in any order; only
    // the first counts. Who hears "back" is told.
    static void comeBack();

    // For the statistics
    static void setScreenTracking(std::string_view screen);
    static void setFirstTimeExperienceTracking(std::string_view milestone);
    static void setEcommerceTracking(std::string_view orderId, std::string_view store, float price,
                                     std::string_view product);
    static void setEventTracking(std::string_view /*category*/, std::string_view /*action*/,
                                 std::string_view /*label*/, int /*value*/) {} // nobody counts such events

    static void checkPushClick_ForAndroid();
    static void tellPushReturn();             // to the server, once the player is known
    static bool checkHoldScreen_ForAndroid(); // the phone keeps the screen: no music on return
    static void getAdInfoID();                // into ClsProfile::mAdInfoId
    std::string Aes256Encode_ForAndroid(std::string_view text);

    // ---- Small help

    static int64_t getTimeTick();                   // milliseconds since 1970
    static int getRandValue(int least, int beyond); // from `least` up to, not including, `beyond`
    static int strlen(std::string_view text);       // in characters
    static std::string substr(std::string_view text, int count); // the first ones
    static int spacelen(std::string_view text);
    static std::string shortName(std::string_view name, int most = 6); // and ".." when there are more letters

    static void endGame(); // the phone closes it

    // Numbers as Encoded keeps them
    static std::string getEncDefault(int value);
    static std::string getDecDefault(std::string_view encoded);
    static std::string calcEncDefault(std::string_view encoded, int delta);
};
