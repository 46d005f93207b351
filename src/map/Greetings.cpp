/*
 * Decides what comes up when the player is on the map: popups, rewards, offers, the ship's move or
 * the next lesson. Each function checks whether its own matter is due, starts it and returns true,
 * or returns false so that another can be tried. They talk to each other through shared state:
 * flags that one sets and a later one takes, and the wish, which says where the player wanted to
 * go. The order of the array at the end is therefore part of the logic.
 */
#include "map/Greetings.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/FirstSteps.h"
#include "core/Phone.h"
#include "core/ShipRules.h"
#include "core/Sounds.h"
#include "core/Tables.h"
#include "core/state/Friends.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/Packages.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/Ships.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/ui/EventNotices.h"
#include "core/ui/NoticeLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/StageChart.h"
#include "map/Things.h"

#include <utility>

namespace {

ClsPublic &game() {
    return ClsPublic::get();
}

// Takes a flag that makes something due.
template <class Flag>
bool take(Flag &flag) {
    // Resets the flag and tells whether it was set: an int of 2 gives true and becomes 0. Because
    // asking uses the flag up, take() belongs last in a condition, after the tests that may still
    // refuse.
    return std::exchange(flag, Flag()) != Flag();
}

// A reference, so assigning to wish() changes the state that the other greetings read.
MapWish &wish() {
    return game().mMap->mWish;
}

bool onStageMap() {
    return game().mPlayType == PlayType::Map;
}

// The player comes from a stage of this map that is won. He may also come back to one that he was about to
// begin.
bool hasWon() {
    // mStage is tested for being negative before it serves as an index. This stays true until the
    // wish or the stage changes, so whoever relies on it needs a mark of his own against coming
    // twice.
    return onStageMap() && game().mGameType != GameMode::Hidden && game().mStage >= 0 &&
           game().mMap->mStageClear[game().mStage] &&
           (wish().to == Code::ToMap || wish().to == Code::ToItemChoice || wish().to == Code::ToNextStage);
}

// ---- what happened

bool lostGame(MenuScene &map) {
    if (!take(map.lostGame))
        return false;
    loadGameFailed();
    if (game().mShips->mRecommendedCount > 0 && ClsProfile::get().mCurrentShipLevel < FullShipLevel)
        loadRecommendShip();
    return true;
}

// ---- what the server has to say

bool serverNotice(MenuScene &) {
    if (!take(game().mNotices->mServerCheck))
        return false;
    showPopup(create<NoticeLayer>(State::Maintenance));
    return true;
}

bool notice(MenuScene &) {
    if (!take(game().mNotices->mIsNotice))
        return false;
    showPopup(create<NoticeLayer>(State::Notice));
    return true;
}

bool webPages(MenuScene &) {
    const Notices &notices = *game().mNotices;
    // The flag is used up even if no page turns out to be wanted; the loop only finds out whether
    // there is at least one, and showPages() is called once for them all.
    if (!take(game().mNotices->mPagesWait))
        return false;
    for (int page = 0; page < notices.mPageCount; ++page)
        if (!notices.mPages[page].url.empty() && ClsSharedPreferences::get().getAdView(page) == 1) {
            showPages();
            return true;
        }
    return false;
}

// ---- what there is to get

bool dailyReward(MenuScene &) {
    if (!take(game().mNotices->mFirstAttend))
        return false;
    // Prepares two greetings further down the list: dailyRubies() takes the ruby flag and
    // offersOfToday() takes mTabsWait. Both are overwritten here, so they are also cleared when
    // there is no package or offer.
    ClsProfile::get().mDailyRubyFlag = ClsProfile::get().mDailyRubyPackageOn;
    game().mPackages->mTabsWait = game().mPackages->mOfferKind != NoOffer;
    showDailyReward();
    return true;
}

bool dailyRubies(MenuScene &) {
    constexpr int Rubies = 12;
    if (!take(ClsProfile::get().mDailyRubyFlag))
        return false;
    loadDailyRuby(Rubies);
    return true;
}

bool lastWeek(MenuScene &map) {
    if (!take(game().mWeek->mLastWeekFlag))
        return false;
    loadWeekRankReward(map);
    return true;
}

// The flag itself stays: it chooses the picture.
bool newWeek(MenuScene &map) {
    const Week &week = *game().mWeek;
    // Nothing is put down here. What ends this greeting is the kept start-pop flag, which is just
    // read.
    if (!week.mNewWeekFlag || week.mShowRankMode != 1 ||
        ClsSharedPreferences::get().getWeekRankStartPopFlag())
        return false;
    loadWeekRankStartPop(map);
    return true;
}

bool itemGift(MenuScene &) {
    if (!take(game().mFriends->mWeekGiftPopup))
        return false;
    loadGiftItemLayer();
    return true;
}

bool invitations(MenuScene &) {
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    if (!game().mNotices->mInvitePopup || kept.getInvitePopFlag())
        return false;
    // The kept flag is saved before the popup loads, so the invitation does not return after a
    // restart.
    game().mNotices->mInvitePopup = 0;
    kept.setInvitePopFlag(1);
    kept.saveGameData();
    loadInvitePopupLayer();
    return true;
}

bool messengerReward(MenuScene &map) {
    if (!take(game().mRewards->mKakaoReward))
        return false;
    loadKakaoReward(map);
    return true;
}

bool openEvent(MenuScene &) {
    if (!take(game().mRanking->mStageRankEvent))
        return false;
    showOpenEvent();
    return true;
}

bool offersOfToday(MenuScene &) {
    Packages &packages = *game().mPackages;
    if (take(packages.mTabsWait)) {
        showPackage(packages.tabbedOffer());
        return true;
    }
    // The number handed to showPackage() is the place in this list: 1 for mEvent, 2 for mSpecial,
    // 3 for mHot. One offer is taken per call; the others keep waiting for the next one.
    int kind = 0;
    for (Packages::Offer *offer : {&packages.mEvent, &packages.mSpecial, &packages.mHot}) {
        ++kind;
        if (take(offer->waits)) {
            showPackage(kind);
            return true;
        }
    }
    return false;
}

// ---- what became of the last game

// The way out of the trap is free.
bool trappedStage(MenuScene &map) {
    // While the map is still behind, the flag is left alone, so the compass comes after the ship
    // has sailed on.
    if (!onStageMap() || map.chart().isBehind() || !take(game().mMap->mBlockGate))
        return false;
    map.chart().lookAt(stagePoint(game().mReachedStage));
    game().mStage = game().mReachedStage;
    game().mPrevPlayType = None;
    // An empty wish also makes hasWon() false, so the greetings for a won stage keep quiet.
    wish() = {};
    loadHelpCompass();
    return true;
}

bool themedGameAgain(MenuScene &map) {
    if (wish().to != Code::ToThemeAgain)
        return false;
    // The exchange hands over the old wish's world and clears the wish in the same step, so this
    // does not come again.
    loadThemedWorld(map, std::exchange(wish(), {}).world, Themed::Again);
    return true;
}

bool offersAfterGame(MenuScene &) {
    Packages &packages = *game().mPackages;
    const Packages::Offer *const offers[] = {&packages.mHint, &packages.m3star, &packages.mRetry,
                                             &packages.mLimit, &packages.mCoin};
    // The offers keep their show flag, so this number is what stops the same offer from coming up
    // on the next call.
    if (packages.mFailedOffer)
        return false;
    for (const Packages::Offer *offer : offers)
        if (offer->show) {
            packages.mFailedOffer = 2; // until it has been closed
            showPackage(0);
            return true;
        }
    return false;
}

bool rubyGifts(MenuScene &map) {
    ClsProfile &player = ClsProfile::get();
    // mGiftsWait is not taken, because there may be several gifts. They come one per call until
    // mGiftNext points at none.
    if (!player.mGiftsWait || !player.mGifts.has(player.mGiftNext))
        return false;
    loadRubyGiftSend(map); // and counts on
    return true;
}

bool worldFinished(MenuScene &map) {
    const SpecialWorlds &special = *game().mSpecial;
    if (!isBook(game().mPrevPlayType) || special.mSpecialStageNow != special.mSpecialStageCount)
        return false;
    // Both are cleared because the previous play type is what made this due, and the player's wish
    // belongs to the world he has finished.
    game().mPrevPlayType = None;
    wish() = {};
    loadSpecialGain(map); // and then the collection
    return true;
}

// Nothing the player wants covers what has just come.
void stayOnMap() {
    wish() = {.to = Code::ToMap};
}

bool newHiddenStage(MenuScene &map) {
    if (!hasWon())
        return false;
    MapProgress &progress = *game().mMap;
    const int hidden = progress.mStageRecords[game().mStage].enable_hidden_stage_id;
    // The id is looked up with has() first, so a stage that opens no known hidden stage ends here.
    // The open mark is set before the server is asked and keeps this from repeating, as hasWon()
    // stays true.
    if (!progress.mHiddenStageOpen.has(hidden) || progress.mHiddenStageOpen[hidden])
        return false;
    progress.mHiddenStageOpen[hidden] = true;
    progress.mHiddenJustOpened = hidden;
    map.opens = Tag::HiddenStage + hidden;
    // ToMap still counts for hasWon(), so a chapter opened by the same stage can follow in
    // newChapter().
    stayOnMap();
    map.askedToRate = true; // another time
    // The popup comes whether or not the server answered; after a failure the request is simply
    // sent once more, without waiting for it.
    map.ask(Cmd::KeyReward, [](bool ok) {
        if (!ok) // the stage opens only once
            askServer(Cmd::KeyReward);
        showPopup(create<NewHiddenNoticeLayer>());
    });
    return true;
}

bool newChapter(MenuScene &map) {
    if (!hasWon())
        return false;
    const int id = game().mMap->mStageRecords[game().mStage].enable_special_stage_id;
    // Ids from 101 belong to world 0 and ids from 201 to world 1: 103 gives chapter 2 of world 0,
    // 205 gives chapter 4 of world 1. An id of 0 gives -101, which the range check below turns
    // away before it is used as an index.
    const int world = id > 200 ? 1 : 0, chapter = id - (world ? 201 : 101);
    SpecialWorlds &special = *game().mSpecial;
    if (chapter < 0 || chapter >= SpecialStages || special.mChapters[world][chapter].open)
        return false;
    special.mChapters[world][chapter].open = true;
    special.mJustOpened = world + 1;
    special.mJustOpenedStage = id;
    map.opens = Tag::Chapter + world * 100 + chapter;
    stayOnMap();
    map.askedToRate = true;
    showPopup(create<NewSpecialNoticeLayer>(world));
    return true;
}

bool review(MenuScene &map) {
    const ClsSharedPreferences &kept = ClsSharedPreferences::get();
    // The exchange stands last, so askedToRate is set only when everything else allows the
    // question. The greetings for a new hidden stage or chapter set it too, and so put the
    // question off.
    if (!hasWon() || game().mReachedStage <= 3 || game().mNotices->mReview || kept.getReviewFlag() ||
        kept.getReviewStopFlag() || std::exchange(map.askedToRate, true))
        return false;
    loadReview(map);
    return true;
}

// ---- the way on

bool seaOpens(MenuScene &map) {
    auto *const chart = dynamic_cast<StageChart *>(&map.chart());
    // The chart is tested before the flag is taken, so the flag survives on maps that have no sea
    // to open.
    if (!chart || !take(game().mMap->mBlockOpenNew))
        return false;
    // Left for newPages(), which announces the new pages further down the list, after the ship has
    // had its turn to sail.
    game().mMap->mNewPagesWait = 1;
    chart->openSea(map.moving());
    return true;
}

bool shipSailsOn(MenuScene &map) {
    if (!map.chart().isBehind())
        return false;
    map.chart().sailOn(map.moving());
    return true;
}

bool boxReached(MenuScene &map) {
    MapProgress &progress = *game().mMap;
    const int stage = game().mReachedStage;
    if (game().mPlayType == PlayType::Hollo) {
        SpecialWorlds &special = *game().mSpecial;
        for (int i = 0; i < special.mGachaPosition.size(); ++i)
            if (special.mGachaPosition[i] == special.mSpecialStageNow + 1 && take(special.mGachaWaits[i])) {
                map.chart().redraw();
                showGachaBox(false);
                return true;
            }
        return false;
    }
    if (!onStageMap())
        return false;
    for (int i = 0; i < BonusBoxStages.size(); ++i)
        if (BonusBoxStages[i] == stage && stage > 0 && take(progress.mBonusBoxAhead[i])) {
            map.chart().redraw(stage / StagesOnPage);
            loadBounsBoxOpen(map, 0);
            return true;
        }
    // If both kinds of box lie at one stage, the bonus box opens first and this one on a later
    // call, since the index is forgotten only here.
    if (ClsSharedPreferences::get().getRubyBounsBoxIndex() != stage)
        return false;
    forgetRubyBox();
    map.chart().redraw(stage / StagesOnPage);
    loadBounsBoxOpen(map, 1);
    return true;
}

bool newPages(MenuScene &) {
    if (!onStageMap() || !take(game().mMap->mNewPagesWait))
        return false;
    wish() = {};
    showPopup(create<NewMapNoticeLayer>());
    return true;
}

// ---- what is new to the player

bool tourCoins(MenuScene &map) {
    if (!game().mMap->mTourCoinsWait || map.askedForTourCoins)
        return false;
    map.rewardTour();
    return true;
}

bool firstSteps(MenuScene &map) {
    if (ClsProfile::get().mMenuTutorialActive)
        return false;
    int lesson = None;
    if (onStageMap())
        lesson = firstStepAt(Teacher::Map, game().mReachedStage);
    else if (isBook(game().mPlayType)) {
        const int book = game().mPlayType == PlayType::Hollo ? FirstTime::HolloMap : FirstTime::MervalaMap;
        lesson = takeFirstTime(book) ? book : None;
    }
    // The lesson about hidden stages needs one to point at, so it waits until the first is open.
    if (lesson == None || (lesson == FirstStep::HiddenStage && !game().mMap->mHiddenStageOpen[0]))
        return false;
    map.explain(lesson); // what the player wants comes afterwards
    return true;
}

bool worldNews(MenuScene &map) {
    return loadNextWorldNews(map);
}

// An invitation to a themed world; to Zambrel's after a hidden stage.
bool themeAppears(MenuScene &map) {
    const bool fromHidden = wish().to != None && game().mGameType == GameMode::Hidden;
    const struct {
        int world, beyond;
        bool comes;
    } themes[] = {{PlayType::Kelpy, 17, true}, {PlayType::Zambrel, 21, fromHidden}};
    // With stage 30 reached after an ordinary stage, only the Kelpy row can match. The appears
    // flag is taken last and so waits until its row fits; one world comes per call.
    for (const auto &row : themes) {
        ThemedEvent &theme = game().mThemes->of(row.world);
        if (onStageMap() && theme.show == 1 && row.comes && game().mReachedStage > row.beyond &&
            take(theme.appears)) {
            loadThemedWorld(map, row.world, Themed::Appeared);
            return true;
        }
    }
    return false;
}

bool newShips(MenuScene &) {
    const Ships &ships = *game().mShips;
    if (!onStageMap() || ships.mNewShipIndex >= ships.mNewShipCount)
        return false;
    // After a won stage the wish is dropped, so the new ship is not followed by a jump to the next
    // stage.
    if (hasWon())
        wish() = {};
    loadNewOpenShip(); // and counts on
    return true;
}

// Takes milliseconds and counts days that begin at 16:00 UTC: 57,600,000 gives day 1, one
// millisecond less gives day 0.
int64_t dayOf(int64_t time) {
    constexpr int64_t Hour = 3'600'000;
    return (time + 8 * Hour) / (24 * Hour); // as in Taiwan
}

// What each day brings comes with its first login, also to who never ends the game.
bool newDay(MenuScene &) {
    constexpr int64_t Patience = 5 * 60'000; // the server's clock may be behind the phone's
    const int64_t login = game().mNotices->mLoginTime;
    // With a login at 23:58, the new day is seen from 00:05 on. Without the five minutes, a phone
    // slightly ahead of the server would find a new day again right after logging in. The phone is
    // asked last, once the day has really changed, and an answer of 0 puts it off.
    if (!onStageMap() || !login || dayOf(ClsPublic::getTimeTick() - Patience) <= dayOf(login) ||
        askPhone<int>("checkNetworkStatus", "()I") == 0)
        return false;
    toNewDay();
    return true;
}

// Order matters where one greeting prepares another: dailyReward before dailyRubies and
// offersOfToday, seaOpens before newPages, newHiddenStage and newChapter before review. Those that
// clear or change the wish must stay above followWish.
constexpr Greeting all[] = {
    // What happened
    lostGame,
    // What the server has to say
    serverNotice,
    notice,
    webPages,
    // What there is to get
    dailyReward,
    dailyRubies,
    lastWeek,
    newWeek,
    itemGift,
    invitations,
    messengerReward,
    openEvent,
    offersOfToday,
    // What became of the last game
    trappedStage,
    themedGameAgain,
    offersAfterGame,
    rubyGifts,
    worldFinished,
    newHiddenStage,
    newChapter,
    review,
    // The way on
    seaOpens,
    shipSailsOn,
    boxReached,
    newPages,
    // What is new to the player
    tourCoins,
    firstSteps,
    worldNews,
    themeAppears,
    newShips,
    // And what he wants
    followWish,
    newDay,
};

} // namespace

// The array has static storage, so the span stays valid for as long as the program runs.
std::span<const Greeting> greetings() {
    return all;
}
