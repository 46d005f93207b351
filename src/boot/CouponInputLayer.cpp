/*
 * Lets the player type a coupon code, enciphers it and sends it to the server. A tap becomes a
 * choice in menuClicked, and moveScene acts on that choice. The code travels through the shared
 * Rewards, whose three coupon fields are emptied on opening so that nothing of an earlier coupon
 * is taken for this one.
 */
#include "boot/CouponInputLayer.h"

#include "core/ClsPublic.h"
#include "core/state/Rewards.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"

namespace {

enum Choice { Nothing, Send };

const Picture pictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"popup/pop_small_ein.webp", {211, 338}, -900},
    {"menu/option/setting_coupon.webp", {362, 259}, -800},
};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}},
};

constexpr Size Field{190, 26};
constexpr int LongestCode = 20;

} // namespace

bool CouponInputLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::Coupon);
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mCouponInput.clear();
    rewards.mCouponCode.clear();
    rewards.mCouponMessage.clear(); // an answer that can't be read brings none
    addPictures(pictures);
    addText(localized("COUPON_CPP_TEXT1"), {464, 293}, {200, 66}, 18, -700);
    mCode =
        create<TextField>(Field, TextStyle{.size = 18, .color = Brown, .align = Align::Left}, LongestCode);
    mCode->position = {364, 229};
    // The button's picture changes as soon as typing begins, not when there is text; an empty
    // field is dealt with in menuClicked.
    mCode->began = [this] { changeButton(Tag::Ok, "sprite/%s/bt_comment_writeok.png"); };
    board().add(mCode, 10);
    addButtons(MenuTag::Coupon, buttons);
    return true;
}

void CouponInputLayer::menuClicked(int tag) {
    // An OK on an empty field counts as Nothing, just like the cross: the popup closes and no
    // request is made.
    close(tag == Tag::Ok && !mCode->text().empty() ? Send : Nothing);
}

void CouponInputLayer::moveScene(int choice) {
    if (choice != Send)
        return;
    Rewards &rewards = *ClsPublic::get().mRewards;
    // The plain code is kept beside the enciphered one, which is made from it, so this line has to
    // come first.
    rewards.mCouponCode = mCode->text();
    rewards.mCouponInput = ClsPublic::get().Aes256Encode_ForAndroid(rewards.mCouponCode);
    if (rewards.mCouponInput.empty()) // what the phone can't encipher isn't sent
        return tellRefusal();
    request(Cmd::Coupon);
}
