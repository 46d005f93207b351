/*
 * Shows the shop and what lies around it: daily rewards, quests, wheels, package offers, missions,
 * the race of friends, web pages and the congratulations. Most helpers named open... write their
 * case into the shared state and then call the game's own function that opens the popup, so
 * writing has to come first. Those return nothing, and the table adds the empty NodePtr; only
 * dailyReward returns a layer.
 */
#include "core/state/Shop.h"
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/Packages.h"
#include "core/state/Quests.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/ui/Congratulation.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "shop/DailyRewardLayer.h"

namespace {

NodePtr dailyReward(int month) {
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mNewAttend = month;
    rewards.mAttendCount = 5;
    rewards.mDayCount = 30;
    // Every seventh day brings one item: 101 on day 6, 102 on day 13, 101 on day 20, 102 on day
    // 27, counted from 0. The other days bring goods 1, 2 or 3 by day % 3, with an amount of 150
    // for goods 1 and 2 for the others: day 0 is {1, 150, None, 0}, day 1 is {2, 2, None, 0}.
    for (int day = 0; day < rewards.mDayCount; ++day)
        rewards.mDays[day] = day % 7 == 6 ? Rewards::Day{None, 0, 101 + day % 2, 1}
                                          : Rewards::Day{1 + day % 3, day % 3 ? 2 : 150, None, 0};
    return create<DailyRewardLayer>();
}

// With something for free, a bonus here and there, and second purchases.
void openShop(int tab) {
    // Rows 9 and 44 are written directly, so the shop table must already be filled at least that
    // far.
    Shop &shop = *ClsPublic::get().mShop;
    shop.mFreeRuby = shop.mFreeSora = shop.mShowGiftMark = 1;
    shop.mFirstBuyDone[1] = 1;
    shop.mShopTable[9].bonus_count_value = 1.2f;
    shop.mShopTable[44].bonus_count_value = 2;
    showShop(tab);
}

// Four quests: to be counted, ready, a cup on the way, done.
void openQuests() {
    // The list is emptied first, or a second visit would show the quests twice.
    Quests &quests = *ClsPublic::get().mQuests;
    quests.mQuestList.clear();
    for (int i = 0; i < 12; ++i) {
        // Takes a copy, so the table keeps its own values. The rows are 0, 4, 8, 9, 13, 17 and so
        // on up to 35, so the table needs at least 36 of them.
        TableQuest quest = quests.mQuestTable[i * 3 + i % 3];
        quest.done_cnt = i % 4;
        // Odd quests have reached their full value. Even ones have i twelfths of it, rounded down:
        // none for 0, half for 6.
        quest.progress = i % 2 ? quest.quest_value : quest.quest_value * i / 12;
        quests.mQuestList.push_back(quest);
    }
    toQuests();
}

// Row 6 is the only prize with a leading 0 and a 1 in the fourth field; the entry whose label
// promises a real prize passes 6.
void openWheel(int row) {
    Shop &shop = *ClsPublic::get().mShop;
    shop.mRouletteOpen = 1;
    shop.mRouletteRow = row;
    constexpr Shop::Prize prizes[] = {{1, 1, 0, 0, 1000}, {1, 0, 102, 0, 3}, {1, 2, 0, 0, 5},
                                      {1, 3, 0, 0, 5},    {1, 0, 101, 0, 3}, {1, 4, 0, 0, 5},
                                      {0, 0, 0, 1, 1},    {1, 0, 106, 0, 3}};
    // The loop runs over the wheel's slots, not over the eight prizes, so the wheel must not have
    // more than eight.
    for (int slot = 0; slot < shop.mRouletteTable.size(); ++slot)
        shop.mRouletteTable[slot] = prizes[slot];
    toRubyRoulette();
}

void openPieceWheel(int stage) {
    ClsGameRecord::get().recordStage = stage;
    toRoulette();
}

// The pointer to member picks which offer is filled, mHint or mLimit, so one function serves both.
// The whole Offer is assigned, and fields not named fall back to their defaults.
void openOffer(Packages::Offer Packages::*offer, int package) {
    Packages &packages = *ClsPublic::get().mPackages;
    packages.*offer = {.show = 1, .package_id = package};
    showPackage(0);
}

void openTabs() {
    Packages &packages = *ClsPublic::get().mPackages;
    packages.mTabs[1].is_saleflag = packages.mTabs[4].is_saleflag = 1;
    showPackage(12);
}

void openMission(int count) {
    ClsPublic::get().mStage = 35;
    // A count above 0 also sets the second field: 17 gives {1, 1, 0, 17, 20}, 0 gives {1, 0, 0, 0,
    // 20}.
    ClsPublic::get().mMap->mBlockMissions[1] = {1, count > 0, 0, count, 20};
    loadBounsMission();
}

void openRace() {
    Ranking &ranking = *ClsPublic::get().mRanking;
    ranking.mStageRankList = ClsProfile::get().mFriendList;
    int rank = 0;
    // Ranks follow the order of the list and start at 1.
    for (const FriendRow &row : ranking.mStageRankList)
        row->setStageRank(++rank);
    // The fifth row, ranked 5, stands for the player, so at least five friends are needed.
    ranking.mStageMyRank = ranking.mStageRankList[4];
    showOpenEvent();
}

void openPages() {
    Notices &notices = *ClsPublic::get().mNotices;
    // The count has to agree with the number of pages filled below.
    notices.mPageCount = 2;
    notices.mPages[0].url = notices.mPages[1].url = "about:blank";
    showPages();
}

// The openers return void; the comma runs them first and then makes NodePtr() the lambda's result.
const Exhibit exhibits[] = {
    {"任務", [] { return openQuests(), NodePtr(); }},
    {"幸運大轉盤", [] { return openWheel(4), NodePtr(); }},
    {"轉到實體獎品", [] { return openWheel(6), NodePtr(); }},
    {"拼圖大轉盤", [] { return openPieceWheel(6), NodePtr(); }},
    {"轉到舊拼圖", [] { return openPieceWheel(0), NodePtr(); }}, // there is no other in that picture
    {"三個按鈕的優惠", [] { return openOffer(&Packages::mHint, 5), NodePtr(); }},
    {"一個按鈕的優惠", [] { return openOffer(&Packages::mLimit, 3), NodePtr(); }},
    {"六個優惠", [] { return openTabs(), NodePtr(); }},
    {"彩虹任務", [] { return openMission(17), NodePtr(); }},
    {"新的彩虹任務", [] { return openMission(0), NodePtr(); }},
    {"航海進度大賽", [] { return openRace(), NodePtr(); }},
    {"網頁", [] { return openPages(), NodePtr(); }},
    {"任務牆", [] { return loadOutSideAD(), NodePtr(); }},
    {"每日紅寶石",
     [] {
         ClsProfile::get().mDailyRubyDays = 29;
         return loadDailyRuby(60), NodePtr();
     }},
    {"逛商店", [] { return openShop(ShopTab::Rubies), NodePtr(); }},
    {"訪客的商店",
     [] {
         // Set before openShop, which shows the shop at once.
         ClsProfile::get().mGuestFlag = 1;
         return openShop(ShopTab::Coins), NodePtr();
     }},
    {"領獎",
     [] {
         // Fields left out keep their defaults: only the gallery's reward gives a theme, and the
         // mission's reward gives no text.
         congratulate({.feast = Feast::Quest,
                       .things = {{Goods::Coins, 1500}, {Goods::Rubies, 20}},
                       .text = "第一次出海"});
         return NodePtr();
     }},
    {"一個獎品",
     [] {
         congratulate({.feast = Feast::Quest, .things = {{Goods::Rubies, 5}}, .text = "第一次出海"});
         return NodePtr();
     }},
    {"彩虹任務獎勵",
     [] {
         congratulate({.feast = Feast::BonusMission, .things = {{Goods::Rubies, 10}}});
         return NodePtr();
     }},
    {"送禮獎勵",
     [] {
         congratulate({.feast = Feast::RubyGift,
                       .things = {{Goods::Keys, 38}},
                       .text = formatText(localized("MAIN_MENU_CPP_TEXT24"), "愛吃冰的企鵝", 38)});
         return NodePtr();
     }},
    {"收藏獎勵",
     [] {
         congratulate({.feast = Feast::Collection,
                       .things = {{Goods::Rubies, 15}},
                       .text = localized("MAIN_MENU_CPP_TEXT54")});
         return NodePtr();
     }},
    {"畫廊獎勵",
     [] {
         congratulate({.feast = Feast::GalleryPicture,
                       .things = {{Goods::Rubies, 9}},
                       .text = localized("GALLERY_CPP_TEXT1"),
                       .theme = 6});
         return NodePtr();
     }},
    {"每月登船禮", [] { return dailyReward(1); }},
    {"每日登船禮", [] { return dailyReward(0); }},
};

} // namespace

NodePtr shopRoom() {
    return create<ExhibitRoom>("商店", exhibits);
}
