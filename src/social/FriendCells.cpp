/*
 * Draws the friends' cards for invitations, requests and gifts. One FriendCard does the work for
 * all of them; a CardLook gives it the button's pictures, the length of the name and a function
 * that reads the friend's state. The cells at the end only choose a look, and the item gift adds
 * its picture. The lists' measures stand last.
 */
#include "social/FriendCells.h"

#include "core/ClsPublic.h"
#include "core/GoodsArt.h"
#include "core/state/Friends.h"
#include "core/words/People.h"

const char *const noFriendsYet = "還沒有好友一起玩，先邀請好友出海吧！";

namespace {

bool isReached(const ClsList &player) {
    // Going by its use here, getDeviceBlocked() has to be true for a friend who can be reached.
    return !player.getMessageBlocked() && player.getDeviceBlocked();
}

CardState stateOf(const ClsList &player, int told) {
    // Being out of reach outweighs what has been sent. Otherwise 1 is ready, 2 is done, and any
    // other number leaves the button off.
    return !isReached(player) ? CardState::Off
           : told == 1        ? CardState::Ready
           : told == 2        ? CardState::Done
                              : CardState::Off;
}

CardState invited(const ClsList &player) {
    return stateOf(player, player.getInviteState());
}

CardState asked(const ClsList &player) {
    return stateOf(player, player.getMailState());
}

CardState given(const ClsList &player) {
    // Whatever isn't 2 counts as ready, so a friend whose mail state is 0 can be given something,
    // though he couldn't be asked.
    return stateOf(player, player.getMailState() == 2 ? 2 : 1);
}

// The rubies are for his mailbox, not for his messenger.
CardState always(const ClsList &) {
    return CardState::Ready;
}

// clang-format off
constexpr CardLook
    invite{"sprite/%s/bt_invite_off2.png", "sprite/%s/bt_invite.png", "sprite/%s/bt_invite_off.png", invited},
    askInvite{"sprite/%s/bt_invite_off2.png", "sprite/%s/bt_invite.png", "sprite/%s/bt_invite_off.png", invited, 6},
    askShell{"sprite/%s/bt_shop_s_ask2_off2.png", "sprite/%s/bt_shop_s_ask2.png",
             "sprite/%s/bt_shop_s_ask2_off.png", asked, 6},
    rubyGift{nullptr, "sprite/%s/bt_shop5_gift_select.png", nullptr, always},
    itemGift{"sprite/%s/bt_item_send_.png", "sprite/%s/bt_item_send.png", "sprite/%s/bt_item_send_.png", given};
// clang-format on

constexpr Size Card{120, 159}, WideCard{129, 164};

} // namespace

bool FriendCard::init() {
    if (!ListRow::init())
        return false;
    addPicture({"trap/friend_list_base2.webp", {0, 147}, -1000});
    mPhoto = addPhoto("", {22, 134}, {64, 64}, -900);
    // The longest names are a little smaller than the others, and so keep clear of the card's frame.
    mName = addText("", {54, 61},
                    {.size = 15, .most = 17, .color = Brown, .box = {102, 24}, .valign = VAlign::Top}, -800,
                    {0.5f, 1});
    // The picture is only a beginning: setCell() sets the one that fits the friend.
    addButtons(1, std::array{Button{Tag::SendGift, mLook.ready, {8, 37}}});
    return true;
}

void FriendCard::setCell(int, const FriendRow &row) {
    // Sets everything that depends on the friend, as a card may have shown another one before. The
    // button acts only when the state is ready.
    mPhoto->setAddress(row->getProfileImageUrl());
    mName->setText(ClsPublic::shortName(row->getNickname(), mLook.letters));
    const CardState state = mLook.state(*row);
    changeButton(Tag::SendGift,
                 state == CardState::Ready  ? mLook.ready
                 : state == CardState::Done ? mLook.done
                                            : mLook.off,
                 state == CardState::Ready);
}

InviteListCell::InviteListCell()
    : FriendCard(invite) {}
InvitePopListCell::InvitePopListCell()
    : FriendCard(invite) {}
AskInviteListCell::AskInviteListCell()
    : FriendCard(askInvite) {}
AskSoraListCell::AskSoraListCell()
    : FriendCard(askShell) {}
RubyGiftListCell::RubyGiftListCell()
    : FriendCard(rubyGift) {}
ItemGiftListCell::ItemGiftListCell()
    : FriendCard(itemGift) {}

bool ItemGiftListCell::init() {
    if (!FriendCard::init())
        return false;
    const Friends::Gift &gift = ClsPublic::get().mFriends->mWeekItemGift;
    // Without a picture for the gift, goodsArt() gives 0 and the button stays plain.
    if (const int art = goodsArt(gift.goods_id, gift.item_id))
        addPicture({formatText("weekreward/ranking_result_rw%d.webp", art), {14, 35}, 1});
    return true;
}

ListLook inviteLook() {
    // 360 is the width of three cards of 120; the wide list's 723 has room for six.
    return {Card, {37, 24, 360, 378}};
}

ListLook inviteWideLook() {
    return {Card, {43, 24, 723, 378}};
}

ListLook invitePopupLook() {
    return {{116, 159}, {45, 38, 350, 266}};
}

ListLook askLook() {
    return {WideCard, {89, 42, 645, 269}};
}

ListLook rubyGiftLook() {
    return {Card, {43, 24, 723, 378}};
}

ListLook itemGiftLook() {
    return {{129, 159}, {88, 53, 650, 260}};
}
