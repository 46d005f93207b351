/*
 * Shows what the player has been given: the messenger's reward, rubies from friends, and the
 * prizes for the tutorial and for rating. The first two have popups of their own, the other two
 * are handed to congratulate(). Gifts of rubies are shown one for each call, with the position
 * kept in the player's profile between calls.
 */
#include "core/state/Rewards.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/GiftBox.h"
#include "core/Modes.h"
#include "core/ui/Congratulation.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "map/MapPopups.h"

namespace {

// ---- what the messenger gives

const Picture messengerPictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
};
const Button messengerButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 416}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {319, 124}},
};

class MessengerReward : public Popup {
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::MessengerReward);
        addPictures(messengerPictures);
        // The message is read from the shared reward state while the popup is built, so it must be
        // there before loadKakaoReward() is called.
        addText(ClsPublic::get().mRewards->mKakaoRewardMsg, {400, 240},
                {.size = 18, .most = 28, .color = Brown, .box = {370, 180}});
        addButtons(MenuTag::MessengerReward, messengerButtons);
        return true;
    }
    void menuClicked(int) override { close(); }
};

// ---- rubies that a friend has sent

const Picture giftPictures[] = {
    {"sprite/%s/shop5_gift_get1.webp", {243, 427}, -1000},
    {"sprite/%s/shop5_gift_get2.webp", {322, 181}, -900},
};
const Button giftButtons[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 94}, Press::Close}};

class RubyGift : public Popup {
public:
    // The popup keeps its own gift, so later changes to the profile's list don't reach it.
    explicit RubyGift(ClsProfile::TableReceviveGift gift)
        : mGift(std::move(gift)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        const bool small = mGift.shop_id == GiftBox::Small;
        playScene(board(), "ccbi/ranking_reward.ccbi", "ranking_reward", {400, 240}, {.z = -1100});
        playScene(board(), small ? "ccbi/shop5_gift_box1.ccbi" : "ccbi/shop5_gift_box2.ccbi", "box",
                  {400, 210}, {.z = -1100});
        addPictures(giftPictures);
        // The sender may not be in the friend list. Then the photo gets an empty address and the
        // name is left out, but the gift is still shown.
        const FriendRow sender = findUser(ClsProfile::get().mFriendList, mGift.user_id);
        addPhoto(sender ? sender->getProfileImageUrl() : "", {330, 179}, {36, 36});
        if (sender)
            addText(ClsPublic::shortName(sender->getNickname()), {373, 150},
                    {.size = 15, .color = {149, 83, 43}, .box = {105, 30}, .align = Align::Left}, 0,
                    {0, 0.5f});
        addButtons(MenuTag::RubyGiftGot, giftButtons);
        return true;
    }
    void menuClicked(int) override { close(); }

    const ClsProfile::TableReceviveGift mGift;
};

} // namespace

void loadKakaoReward(MenuScene &) {
    showPopup(create<MessengerReward>());
}

void loadTutorialRewardPop(MenuScene &) {
    congratulate({.feast = Feast::FirstSteps, .things = {{Goods::Coins, 500}}});
}

void loadReviewComplete(MenuScene &) {
    congratulate(
        {.feast = Feast::Rating, .things = {{Goods::Rubies, 5}}, .text = localized("MAIN_MENU_CPP_TEXT49")});
}

void loadRubyGiftSend(MenuScene &) {
    ClsProfile &player = ClsProfile::get();
    const int shown = player.mGiftNext++;
    // At the end of the list the position and the waiting mark are reset. With two gifts the first
    // call shows 0 and leaves 1, the second shows 1 and resets to 0. The index was taken
    // beforehand, so the last gift is still shown.
    if (player.mGiftNext >= int(player.mGifts.size()))
        player.mGiftsWait = player.mGiftNext = 0;
    // With an empty list the reset above still happens, but there is nothing to show.
    if (shown >= 0 && shown < int(player.mGifts.size()))
        showPopup(create<RubyGift>(player.mGifts[shown]));
}
