// The login: who plays, and all that the game needs before its first map.

#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Tables.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/Notices.h"
#include "core/state/Play.h"
#include "core/state/Rewards.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/words/Start.h"
#include "net/Belongings.h"
#include "net/LoginTables.h"
#include "net/Said.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

// ---- who

// A purchase that the store has finished and the server has never heard of.
struct Unconfirmed {
    // An index, not an id: addUnconfirmed compares the key in this row with the product waiting
    // for a retry. If ProductNameTable is reordered, these numbers must follow.
    int row;     // of ProductNameTable
    int kind;    // "buy_errflag"
    // For Goods only id is sent, as "shop_id". Packages and events send both, as "package_id" and
    // "package_sub_id", with 0 where there are no parts.
    int id, sub; // the product, or a package and its part
};
// These values go to the server as "buy_errflag", so their order is part of the protocol.
enum : int { NoPurchase, Goods, Package, Event };
constexpr Unconfirmed unconfirmed[] = {
    {0, Goods, 0, 0},    {1, Goods, 1, 0},    {2, Goods, 2, 0},    {3, Goods, 3, 0},    {4, Goods, 5, 0},
    {5, Goods, 501, 0},  {6, Goods, 502, 0},  {7, Goods, 503, 0},  {8, Goods, 504, 0},  {9, Goods, 505, 0},
    {22, Goods, 601, 0}, {23, Goods, 602, 0}, {11, Package, 2, 0}, {12, Package, 3, 0}, {13, Package, 4, 0},
    {14, Package, 5, 1}, {15, Package, 5, 2}, {16, Package, 5, 3}, {17, Package, 6, 1}, {18, Package, 6, 2},
    {19, Package, 6, 3}, {10, Event, 1, 0},   {20, Event, 1, 0},   {21, Event, 1, 0},   {24, Event, 1, 0},
};

// Looks up the waiting product and tells the server about it at login, together with its receipt.
// mBuyRetryFlag decides which rows count: when it is set, goods and packages; when it isn't,
// events alone.
void addUnconfirmed(Body &body) {
    const ClsProfile &profile = ClsProfile::get();
    const bool retries = profile.mBuyRetryFlag;
    const auto *const found = std::ranges::find_if(unconfirmed, [&](const Unconfirmed &it) {
        // The comparison of two truths picks the half of the table. With the flag set a row must
        // not be an Event, without it it must be one, so an event's purchase is found even though
        // no retry is marked.
        return (it.kind != Event) == retries && ProductNameTable[it.row].key == profile.mBuyRetryProduct;
    });
    // No match without the retry flag is the usual login and says NoPurchase. No match with the
    // flag set adds no field at all, so the two cases stay distinct.
    if (found == std::end(unconfirmed)) {
        if (!retries)
            body.secret("buy_errflag", NoPurchase);
        return;
    }
    body.secret("buy_errflag", found->kind);
    addReceipt(body, profile.mPurchaseData, profile.mDataSignature, profile.mOrderId);
    if (found->kind == Goods) {
        body.secret("shop_id", found->id);
    } else {
        body.secret("package_id", found->id);
        body.secret("package_sub_id", found->sub);
    }
}

// Which first times are over. The last six are younger than the list: the server hears of them from the
// second login on.
Plain::List learntLessons() {
    // While the tutorial list flag is 0, lessons 24 to 29 go out as 0 even if they are learnt
    // here; readLogin sets that flag to 1. A saved flag of 1 means the lesson is still new, the
    // reverse of what is sent.
    constexpr int Lessons = 30, Old = 24;
    const ClsSharedPreferences &saved = ClsSharedPreferences::get();
    Plain::List learnt;
    for (int i = 0; i < Lessons; ++i)
        learnt.push_back(int(saved.getGameNewFlag(i) != 1 && (i < Old || saved.getTutorialListFlag())));
    return learnt;
}

void askLogin(Body &body) {
    const ClsPublic &state = ClsPublic::get();
    const ClsProfile &profile = ClsProfile::get();
    const bool hasPushId = !state.mPushRegId.empty();
    body.secret("market", 1);
    body.secret("os", 1);
    body.secret("is_gcmflag", state.mLoginDone);
    // A missing push id is sent as a single space, and the flag below tells the cases apart: 1
    // with an id, 2 without.
    body.plain("registration_id", hasPushId ? state.mPushRegId : " ");
    body.secret("registration_flag", hasPushId ? 1 : 2);
    body.plain("adid", profile.mAdInfoId);
    // Items in use and the saved play id go along as they do in askContinue, so the server can
    // tell which game they belong to.
    addItemsInUse(body);
    body.secret("play_idx", ClsSharedPreferences::get().getGamePlayIdx());
    body.secret("appfriend_cnt", profile.mFriendList.count());
    body.secret("friend_cnt", profile.mInviteFriendList.count());
    body.secret("is_msg", profile.mMessageFlag);
    body.plain("isview_gametuto_list", learntLessons());
    body.secret("is_guest", profile.mGuestFlag);
    body.plain("nickname", profile.mNicknameEncoded);
    body.plain("photo", profile.mPhotoUrlEncoded);
    body.secret("stage_type", 0);
    addUnconfirmed(body);
}

// ---- what the player finds

void readPlayer(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    ClsProfile &profile = ClsProfile::get();
    // The id held is kept if the answer has none. It has to be settled before the event below,
    // which reports it.
    if (answer["line_user_id"])
        profile.mUserId = answer["line_user_id"].text();
    ClsKakao::facebookEventNor(profile.mUserId, 2, 0, 0, 0, 0);
    // Only a guest who is given an id is renamed here. The new id is stored first, as
    // KakaoLoginG_ForAndroid is handed the stored one.
    if (profile.mGuestFlag == 1 && answer["guest_user_id"]) {
        profile.mGuestId = answer["guest_user_id"].text();
        profile.mNickname = "GUEST";
        profile.mPhotoUrl.clear();
        ClsKakao::KakaoLoginG_ForAndroid(profile.mGuestId);
    }
    state.mLoginStamp = answer["multi_checktime"].text(state.mLoginStamp);
    profile.mTodayText = answer["todaytext"].text();
    jsonValueToInt(answer["is_msg"], profile.mMessageFlag);
    jsonValueToInt(answer["tuto_no"], profile.mMenuTutorialStep);
    jsonValueToInt(answer["is_BuyDailyPackage"], profile.mDailyRubyPackageOn);
    jsonValueToInt(answer["remainDay"], profile.mDailyRubyDays);
}

void readNotices(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    Notices &notices = *state.mNotices;
    jsonValueToInt(answer["notice_flag"], notices.mNoticeFlag);
    notices.mNoticeMsg = answer["notice_msg"].text();
    jsonValueToInt(answer["is_notice"], notices.mIsNotice);
    jsonValueToInt(answer["is_blacklist"], notices.mIsBlacklist);
    if (notices.mIsBlacklist)
        notices.mBlackMsg = answer["black_msg"].text();
    readCount(answer["eventpopup_cnt"], notices.mPageCount);
    // The server's count is cut to the pages there are room for: with room for 5, a count of 8
    // becomes 5 and a negative one 0. Only then does it decide whether pages are waiting.
    notices.mPageCount = std::clamp(notices.mPageCount, 0, notices.mPages.size());
    if (notices.mPageCount > 0)
        notices.mPagesWait = 1;
    int page = 0;
    for (const Json &row : answer["eventurllist"].list())
        notices.mPages[page++] = {row["url"].text(), row["event_id"].number()};
    jsonValueToInt(answer["is_review"], notices.mReview);
    jsonValueToInt(answer["is_invitepopup"], notices.mInvitePopup);

    // Also read by placeRubyBox, so readNotices has to run before it. On such a login every page's
    // view flag is set back to 1, also for pages that the answer doesn't fill.
    jsonValueToInt(answer["is_firstattend"], notices.mFirstAttend);
    if (notices.mFirstAttend)
        for (int i = 0; i < notices.mPages.size(); ++i)
            ClsSharedPreferences::get().setAdView(i, 1);
}

void readPurse(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    state.mSoraStartTime = answer["sora_start_time"].bigNumber(state.mSoraStartTime);
    // The shells' timer is touched only while it runs. A start of 0 can't be counted from, so the
    // last check time takes its place, and if that is 0 too, the present moment.
    if (state.mConchTimerOn) {
        const int64_t start = answer["sora_time"].bigNumber(state.mConchTimerStart);
        state.mConchTimerStart = start                   ? start
                                 : state.mConchCheckTime ? state.mConchCheckTime
                                                         : ClsPublic::getTimeTick();
    }

    Play &play = *state.mPlay;
    // -1 means that no card is at work. Kind and value are looked up only for another id, which
    // must be a valid index into CompassCards; with -1 they keep their old contents, so look at
    // the id first.
    play.mCompassCardId = answer["cardeff_id"].integer(-1);
    if (play.mCompassCardId != -1) {
        play.mCompassCardKind = CompassCards[play.mCompassCardId].kind;
        play.mCompassCardValue = CompassCards[play.mCompassCardId].value;
    }
}

void readSettings(const Answer &answer) {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // Each setting falls back to 1, so whatever the server leaves out is switched on.
    saved.setConfingSoundBGM(answer["is_bgm"].integer(1));
    saved.setConingSoundEFF(answer["is_sound"].integer(1));
    saved.setConfigVibrator(answer["is_vib"].integer(1));
    saved.setConfigPush(answer["is_push"].integer(1));
    saved.setNickNameShowFlag(answer["is_nickname"].integer(1));
    // The list has no numbers of its own: the place in it is the lesson. The value is turned round
    // on the way in, as learntLessons turns it on the way out: 1, learnt, is saved as 0, not new.
    int lesson = 0;
    for (const Json &learnt : answer["gametuto_list"].list())
        saved.setGameNewFlag(lesson++, learnt.number() != 1);
}

void readInvitations(const Answer &answer) {
    constexpr int MostToday = 39;
    Friends &friends = *ClsPublic::get().mFriends;
    readCount(answer["invite_cnt"], friends.mInviteCount);
    // Rewards stay open up to 39 invitations. A count of 39 leaves them open, 40 closes them, and
    // 55 is kept as 40, one past the limit, so the count still shows that it is used up.
    friends.mInviteRewardOpen = friends.mInviteCount <= MostToday;
    friends.mInviteCount = std::min(friends.mInviteCount, MostToday + 1);
    readCount(answer["invite_totcnt"], friends.mInviteTotal);
    jsonValueToInt(answer["is_wakeupflag"], friends.mWakeUpFlag);
    jsonValueToInt(answer["is_inviteeventflag"], friends.mInviteEventFlag);
    // A second copy of the flag as the server gave it.
    friends.mInviteEventFlagSaved = friends.mInviteEventFlag;
    friends.mInviteRewardImage.clear();
    readInviteImage(answer);
}

void readWeek(const Answer &answer) {
    Week &week = *ClsPublic::get().mWeek;
    week.mShowRankMode = answer["is_showRankmode"].integer();
    week.mWeekRankTime = answer["weekrank_time"].bigNumber(week.mWeekRankTime);
    jsonValueToInt(answer["weekrank_newip_flag"], week.mNewWeekFlag);
    jsonValueToInt(answer["weekrank_newip_id"], week.mWeekThemeId);
    readLastWeek(answer);
    readWeekTables(answer);
}

// ---- after a login that leads to the map

void openWorld() {
    ClsPublic &state = ClsPublic::get();
    MapProgress &map = *state.mMap;
    const int stage = state.mReachedStage;
    map.mHiddenStageOpen.fillFirst(map.mHiddenStageNow + 1, true);
    openReachedPictures();

    constexpr int InvitationsForPicture = 20, InvitationPictures = 2;
    // The first picture is free and the second comes with 20 invitations: a total of 0 gives 1, 20
    // gives 2. A total of 45 would give 3, but the limit holds it at 2.
    const int pictures = state.mFriends->mInviteTotal / InvitationsForPicture + 1;
    state.mGallery->mGalleryOpen[2].fillFirst(std::min(pictures, InvitationPictures), true);

    auto &chapters = state.mSpecial->mChapters;
    // All chapters are shut first, as the loops below only open. Without this, those opened for an
    // earlier login would stay open for the next player.
    for (auto &world : chapters)
        for (SpecialWorlds::Chapter &chapter : world)
            chapter.open = false;
    // One number for each world, saying how many of its chapters are open, counted from the first.
    const auto open = openSpecialPictures();
    for (int world = 0; world < int(open.size()); ++world)
        for (int i = 0; i < open[size_t(world)]; ++i)
            chapters[world][i].open = true;

    // A bonus box lies ahead only while its stage is beyond the reached one; on reaching that
    // stage it is gone.
    for (int page = 0; page < MapPages; ++page)
        map.mBonusBoxAhead[page] = stage < BonusBoxStages[page];
}

// On the first login of a day a box of rubies waits some stages ahead, for an hour.
void placeRubyBox() {
    constexpr int Ahead = 8, FartherAhead = 10;
    constexpr int64_t Hour = 3'599'000, SecondsADay = 24 * 3600;
    ClsPublic &state = ClsPublic::get();
    const MapProgress &map = *state.mMap;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // Say the player is at 20: the box goes to 28, or to 30 if 28 has a bonus box already. If the
    // stage chosen is a trap, it moves one further, to 31.
    const int stage = state.mReachedStage;
    if (state.mNotices->mFirstAttend) {
        int box = stage + Ahead;
        if (std::ranges::find(BonusBoxStages, box) != BonusBoxStages.end())
            box = stage + FartherAhead;
        if (map.mStageRecords[box].main_Type == GameMode::Trap)
            ++box;
        // The box must lie below the last open stage: with mMaxOpenStage at 31 a box at 31 is
        // dropped, though the time is still noted.
        saved.setRubyBounsBoxIndex(box < state.mMaxOpenStage ? box : None);
        saved.setRubyBounsBoxTime(ClsPublic::getTimeTick());
        // A new race is news, also to those who weren't here while the last one was closed.
        const int lastDay = int(state.mWeek->mWeekRankTime / SecondsADay);
        if (state.mWeek->mShowRankMode != 1 || saved.getWeekRankReStartPopFlag() != lastDay) {
            saved.setWeekRankStartPopFlag(0);
            saved.setFameNewPopFlag(0);
        }
        // Stored after the comparison, so that the next first login of a day measures against this
        // race.
        saved.setWeekRankReStartPopFlag(lastDay);
        saved.setInvitePopFlag(0);
        saved.setReviewFlag(0);
    } else if (ClsPublic::getTimeTick() - saved.getRubyBounsBoxTime() > Hour ||
               stage >= saved.getRubyBounsBoxIndex()) {
        saved.setRubyBounsBoxIndex(None);
        saved.setRubyBounsBoxTime(0);
    }
}

// The order matters. The map is reset before anything is stored in it, the readers fill the state,
// and only then do openWorld and placeRubyBox work out what follows from it.
void readLogin(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    state.initMap();
    readPlayer(answer);
    readNotices(answer);
    // There is a first page, whatever the server says, and nobody has sailed off the map.
    state.mMaxOpenStage = std::clamp(answer["max_openstage"].integer(), StagesOnPage, MapStages);
    // The upper bound is the value set in the line above, so the two can't change places. The
    // shown stage starts at the reached one.
    state.mReachedStage = std::clamp<int>(answer["stage"].integer(), 0, state.mMaxOpenStage);
    state.mShownStage = state.mReachedStage;
    readHiddenCount(answer);
    readCount(answer["total_star"], state.mMap->mTotalStar);
    readPurse(answer);
    readSettings(answer);
    readInvitations(answer);
    readWeek(answer);
    readGallery(answer);
    readStageTables(answer);
    readPacks(answer);
    readShopTables(answer);
    readOffers(answer);
    readDailyRewards(answer);
    readThemes(answer);
    readStageRanking(answer);

    jsonValueToInt(answer["my_ship_id"], ClsProfile::get().mCurrentShip);
    jsonValueToInt(answer["my_ship_level"], ClsProfile::get().mCurrentShipLevel);
    readShips(answer);
    // Checked after readShips has brought the player's ships. If the current one isn't among them,
    // ship 0 at index 0 is taken, so that both fields agree.
    if (!findOwnShip())
        ClsProfile::get().mCurrentShip = ClsProfile::get().mCurrentShipIndex = 0;

    // From the next login on, learntLessons reports the younger lessons too.
    saved.setTutorialListFlag(1);
    // A notice flag other than 0 leaves the map unopened: the data is read, but no login time is
    // noted, no box is placed and the first login isn't marked.
    if (state.mNotices->mNoticeFlag == 0) {
        state.mNotices->mLoginTime = ClsPublic::getTimeTick();
        state.checkConchMake();
        openWorld();
        placeRubyBox();
        saved.setFirstLoginFlag(1);
    }
    // Comes last, so that the flags set by the steps above are in place when it saves, also when a
    // notice has stopped the rest.
    saved.saveGameData();
}

constexpr Command commands[] = {
    {Cmd::Login, Script::Rank, askLogin, readLogin},
};

} // namespace

const std::span<const Command> loginCommands = commands;
