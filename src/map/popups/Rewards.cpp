#include "core/state/Rewards.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ui/Popup.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "map/MapPopups.h"

namespace {

// Something that the player has been given, and what for.
struct Reward {
    int menu;
    int state = None; // its own, if any
    std::span<const Picture> pictures{};
    int keys = 0; // or coins: the digits look alike
    Vec2 digitsAt{};
    std::string text{};
    Vec2 textAt{400, 153};
    Size textBox{300, 60};
    float textSize = 15;
};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 416}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {319, 124}},
};

const Picture messengerPictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
    {"scene/map/gift.png", {400, 350}, -700, {0.5f, 1}},
};
const Picture tutorialPictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
    {"sprite/%s/pop_cong_reward1.webp", {323, 317}, -700},
    {"gallery/gallary_reward4.webp", {333, 288}, -700},
    {"sprite/%s/tuto_reward.webp", {400, 170}, -700, {0.5f, 0.5f}},
};
const Picture reviewPictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
    {"sprite/%s/pop_cong_reward1.webp", {325, 328}, -700},
    {"gallery/gallary_reward5.webp", {335, 299}, -700},
    {"sprite/%s/review_01.webp", {332, 200}, -700},
};

class RewardLayer : public Popup {
public:
    explicit RewardLayer(Reward reward)
        : mReward(std::move(reward)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        if (mReward.state != None)
            enterState(mReward.state);
        addPictures(mReward.pictures);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {400, 237}, {.z = -800});
        if (mReward.keys > 0) {
            addNumber(mReward.keys, mReward.digitsAt, {.digits = "numimg/num_key_%d.webp", .pitch = 15});
            mSounds = {Sound::Success};
        }
        if (!mReward.text.empty())
            addText(mReward.text, mReward.textAt, mReward.textBox, mReward.textSize);
        addButtons(mReward.menu, buttons);
        return true;
    }
    void menuClicked(int) override { close(); }

    const Reward mReward;
};

// ---- rubies that a friend has sent

const Picture giftPictures[] = {
    {"sprite/%s/shop5_gift_get1.webp", {243, 427}, -1000},
    {"sprite/%s/shop5_gift_get2.webp", {322, 181}, -900},
};
const Button giftButtons[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 94}, Press::Close}};

class RubyGift : public Popup {
public:
    explicit RubyGift(ClsProfile::TableReceviveGift gift)
        : mGift(std::move(gift)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        const bool small = mGift.shop_id == 601;
        playScene(board(), "ccbi/ranking_reward.ccbi", "ranking_reward", {400, 240}, {.z = -1100});
        playScene(board(), small ? "ccbi/shop5_gift_box1.ccbi" : "ccbi/shop5_gift_box2.ccbi", "box",
                  {400, 288}, {.z = -1100});
        addPictures(giftPictures);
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
    showPopup(create<RewardLayer>(Reward{.menu = MenuTag::MessengerReward,
                                         .state = State::MessengerReward,
                                         .pictures = messengerPictures,
                                         .text = ClsPublic::get().mRewards->mKakaoRewardMsg,
                                         .textAt = {400, 240},
                                         .textBox = {350, 180},
                                         .textSize = 18}));
}

void loadTutorialRewardPop(MenuScene &) {
    showPopup(create<RewardLayer>(Reward{
        .menu = MenuTag::Tutorial, .pictures = tutorialPictures, .keys = 500, .digitsAt = {397, 269}}));
}

void loadReviewComplete(MenuScene &) {
    showPopup(create<RewardLayer>(Reward{.menu = MenuTag::ReviewThanks,
                                         .state = State::ReviewThanks,
                                         .pictures = reviewPictures,
                                         .keys = 5,
                                         .digitsAt = {424, 246},
                                         .text = localized("MAIN_MENU_CPP_TEXT49")}));
}

void loadRubyGiftSend(MenuScene &) {
    ClsProfile &player = ClsProfile::get();
    const int shown = player.mGiftNext++;
    if (player.mGiftNext >= int(player.mGifts.size()))
        player.mGiftsWait = player.mGiftNext = 0;
    if (shown >= 0 && shown < int(player.mGifts.size()))
        showPopup(create<RubyGift>(player.mGifts[shown]));
}
