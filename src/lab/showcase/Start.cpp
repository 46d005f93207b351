/*
 * Shows the scenes and popups from login to the settings, and the popup for a coupon's rewards.
 * Each is created when its lambda is called. Only the reward exhibits prepare state: coupon()
 * writes their items into the shared Rewards and then creates the popup.
 */
#include "boot/ClauseScene.h"
#include "boot/ConfigPopups.h"
#include "boot/ConfigScene.h"
#include "boot/ConnectScene.h"
#include "boot/CouponInputLayer.h"
#include "boot/LoginScene.h"
#include "boot/TitleScene.h"
#include "core/ClsPublic.h"
#include "core/state/Rewards.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

NodePtr coupon(std::initializer_list<Rewards::Item> items) {
    // The count is also the next free index: from 0 it grows with each item and ends as their
    // number. Entries beyond it keep what an earlier call wrote there.
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mRewardCount = 0;
    for (const Rewards::Item &item : items)
        rewards.mCouponRewards[rewards.mRewardCount++] = item;
    return create<CouponRewardPopup>();
}

const Exhibit exhibits[] = {
    {"登入", [] { return create<LoginScene>(); }},
    {"條款", [] { return create<ClauseScene>([] {}); }},
    {"故事", [] { return create<IntroScene>(); }},
    {"標題", [] { return create<TitleScene>(); }},
    {"連線", [] { return create<ConnectScene>(); }},
    {"設定", [] { return create<ConfigScene>(); }},
    {"說明", [] { return create<HelpPopup>(); }},
    {"製作人員", [] { return create<CreditsPopup>(); }},
    {"重看故事", [] { return create<StoryPopup>(); }},
    {"優惠碼", [] { return create<CouponInputLayer>(); }},
    {"一個獎勵", [] { return coupon({{Goods::Coins, None, 1200}}); }},
    {"送一艘船", [] { return coupon({{0, None, 7}}); }},
    {"三個獎勵", [] { return coupon({{Goods::Coins, None, 500}, {None, 102, 3}, {Goods::Keys, None, 20}}); }},
    {"很多獎勵",
     [] {
         // Six items, the longest list here; mCouponRewards needs room for them, as coupon()
         // doesn't check.
         return coupon({{Goods::Coins, None, 500},
                        {None, 102, 3},
                        {Goods::Keys, None, 20},
                        {Goods::Rubies, None, 15},
                        {Goods::Shells, None, 5},
                        {0, None, 3}});
     }},
};

} // namespace

NodePtr startRoom() {
    return create<ExhibitRoom>("出發", exhibits);
}
