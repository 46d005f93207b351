#include "core/state/Shop.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Screens.h"
#include "core/state/Rewards.h"
#include "core/ui/Congratulation.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "shop/DailyRewardLayer.h"

namespace {

NodePtr dailyReward(int month) {
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mNewAttend = month;
    rewards.mAttendCount = 5;
    rewards.mDayCount = 30;
    for (int day = 0; day < rewards.mDayCount; ++day)
        rewards.mDays[day] = day % 7 == 6 ? Rewards::Day{None, 0, 101 + day % 2, 1}
                                          : Rewards::Day{1 + day % 3, day % 3 ? 2 : 150, None, 0};
    return create<DailyRewardLayer>();
}

// With something for free, a bonus here and there, and second purchases.
void openShop(int tab) {
    Shop &shop = *ClsPublic::get().mShop;
    shop.mFreeRuby = shop.mFreeSora = shop.mShowGiftMark = 1;
    shop.mFirstBuyDone[1] = 1;
    shop.mShopTable[6].bonus_count_value = 1.5f;
    shop.mShopTable[44].bonus_count_value = 2;
    showShop(tab);
}

const Exhibit exhibits[] = {
    {"逛商店", [] { return openShop(ShopTab::Rubies), NodePtr(); }},
    {"訪客的商店",
     [] {
         ClsProfile::get().mGuestFlag = 1;
         return openShop(ShopTab::Coins), NodePtr();
     }},
    {"領獎",
     [] {
         congratulate({.heading = "sprite/%s/pop_story_reward.webp",
                       .title = "第一次出海",
                       .things = {{Goods::Coins, 1500}, {Goods::Rubies, 20}}});
         return NodePtr();
     }},
    {"一個獎品",
     [] {
         congratulate({.things = {{Goods::Keys, 38}}, .text = "紅寶石已經放進你的口袋囉！"});
         return NodePtr();
     }},
    {"每月登船禮", [] { return dailyReward(1); }},
    {"每日登船禮", [] { return dailyReward(0); }},
};

} // namespace

NodePtr shopRoom() {
    return create<ExhibitRoom>("商店", exhibits);
}
