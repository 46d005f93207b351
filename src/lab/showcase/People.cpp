#include "core/words/People.h"
#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"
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

namespace {

// Pages are scenes of their own; `back` leads to the room again.
template <class Page>
NodePtr page() {
    director().replaceScene(create<Page>());
    return {};
}

NodePtr itemGift(int goods, int item, int count) {
    ClsPublic::get().mFriends->mWeekItemGift = {1, goods, item, count};
    return create<ItemGiftSendLayer>();
}

const Exhibit exhibits[] = {
    {"好友卡片",
     [] {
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
    {"好友", page<SendMailListScene>},
    {"信箱", page<MailBoxScene>},
    {"邀請", page<InviteScene>},
    {"邀請視窗", [] { return create<InviteScenePopup>(); }},
    {"要藥水", [] { return create<AskSoraLayer>(); }},
    {"送紅寶石", [] { return create<GiftLayer>(602); }},
    {"送硬幣", [] { return itemGift(Goods::Coins, None, 1500); }},
    {"送紅寶石給好友", [] { return itemGift(Goods::Rubies, None, 5); }},
    {"送道具", [] { return itemGift(None, 102, 3); }},
    {"登入提醒", [] { return create<LoginPrompt>(); }},
};

} // namespace

NodePtr peopleRoom() {
    return create<ExhibitRoom>("好友", exhibits);
}
