/*
 * Shows the pages, grids and cards that have to do with friends. Most entries fill a crowd of the
 * same size first and then create their page or layer. A full page replaces the running scene and
 * leaves the room nothing to hold, while grids and cards are returned to it as nodes. Prizes and
 * gifts are told through the Friends state, written before the page or layer is created.
 */
#include "core/words/People.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "engine/Files.h"
#include "lab/Crowd.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "social/FriendGridLayer.h"
#include "social/FriendInfoLayer.h"
#include "social/InviteScene.h"
#include "social/LoginPrompt.h"
#include "social/MailBoxScene.h"
#include "social/MyInfoLayer.h"
#include "social/SendMailListScene.h"
#include "weekrank/WeeekGameFameScene.h"

namespace {

constexpr int Many = 40;

// Pages are scenes of their own.
template <class Page>
NodePtr page() {
    fillCrowd(Many);
    director().replaceScene(create<Page>());
    return {};
}

// Without arguments the pack is empty and the template can stand in the table by its name;
// GiftLayer needs a number and so a lambda.
template <class Grid, class... Arguments>
NodePtr grid(Arguments... arguments) {
    fillCrowd(Many);
    return create<Grid>(arguments...);
}

// Either `goods` or `item` is set and the other is None: 1500 coins are {1, Coins, None, 1500},
// three of item 102 are {1, None, 102, 3}.
NodePtr itemGift(int goods, int item, int count) {
    fillCrowd(Many);
    ClsPublic::get().mFriends->mWeekItemGift = {1, goods, item, count};
    return create<ItemGiftSendLayer>();
}

void inviteForPrizes() {
    Friends &friends = *ClsPublic::get().mFriends;
    friends.mInviteRewardImage = "http://127.0.0.1:9/prizes.png";
    // Written under the name with which the image's address ends.
    files::write("prizes.png", "a picture");
    friends.mInviteEventFlag = friends.mInviteRewardOpen = 1;
}

const Exhibit exhibits[] = {
    {"好友卡片",
     [] {
         // Stage 64 is told twice, in mFriendStage and as the layer's argument; the two belong
         // together.
         ClsPublic &game = ClsPublic::get();
         game.setState(State::FriendInfo);
         Friends &friends = *game.mFriends;
         friends.mFriendMailState = 1;
         friends.mFriendStage = 64;
         friends.mFriendShipId = 3;
         friends.mFriendShipLevel = 7;
         return create<FriendInfoLayer>(64, 0);
     }},
    {"自己的卡片", [] { return create<MyInfoLayer>(); }},
    {"好友名單", page<SendMailListScene>},
    {"信箱", page<MailBoxScene>},
    {"邀請", page<InviteScene>},
    {"邀請有獎",
     [] {
         inviteForPrizes();
         return page<InviteScene>();
     }},
    {"邀請視窗",
     [] {
         ClsPublic::get().mFriends->mInviteReward = 1; // whoever is invited brings a prize
         return grid<InviteScenePopup>();
     }},
    {"有獎視窗",
     [] {
         inviteForPrizes();
         return grid<InviteScenePopup>();
     }},
    {"要藥水", grid<AskSoraLayer>},
    {"送紅寶石", [] { return grid<GiftLayer>(602); }},
    {"送硬幣", [] { return itemGift(Goods::Coins, None, 1500); }},
    {"送紅寶石給好友", [] { return itemGift(Goods::Rubies, None, 5); }},
    {"送道具", [] { return itemGift(None, 102, 3); }},
    {"名人堂", page<WeeekGameFameScene>},
    {"登入提醒", [] { return create<LoginPrompt>(); }},
};

} // namespace

NodePtr peopleRoom() {
    return create<ExhibitRoom>("好友", exhibits);
}
