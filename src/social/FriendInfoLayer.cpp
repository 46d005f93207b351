/*
 * Shows the card of one friend on a map stage and lets the player send him a potion. The
 * constructor picks the friend from the profile's list. Name, photo and stars come from that row,
 * but stage, ship and mail state come from the shared Friends record, so that record has to
 * describe the same friend. A click passes through a question to sendMessage, and messageAnswered
 * then updates the button.
 */
#include "social/FriendInfoLayer.h"

#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/ShipLook.h"
#include "core/ShipRules.h"
#include "core/state/Friends.h"
#include "core/state/MapProgress.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"

namespace {

constexpr const char *Sent = "sprite/%s/bt_comment_gift_1.png";

const Picture pictures[] = {
    {"menu/friend/pop_comment.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_friend.webp", {350, 403}, -1000},
    {"popup/pop_comment_lv.webp", {548, 216}, -900},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close}};

// A potion can be sent once a day, to who wants messages.
Button giftFor(const ClsList &player) {
    constexpr Vec2 at{323, 176};
    // Both flags are needed, and the second has to be true. Otherwise state 0 is used, whatever
    // mFriendMailState says, and the button is off.
    const bool reached = !player.getMessageBlocked() && player.getDeviceBlocked();
    switch (reached ? ClsPublic::get().mFriends->mFriendMailState : 0) {
    case 0:
        return {Tag::Off, "sprite/%s/bt_comment_gift_2.png", at};
    case 1:
        return {Tag::SendGift, "sprite/%s/bt_comment_gift.png", at};
    case 2:
        return {Tag::Off, Sent, at};
    default:
        return {Tag::Off, Sent, at, Press::Ok, {0, 1}, true};
    }
}

} // namespace

FriendInfoLayer::FriendInfoLayer(int stage, int ordinal) {
    const FriendRows &all = ClsProfile::get().mFriendList;
    // Each match replaces the one before and counts ordinal down, which starts at zero. With
    // ordinal 1, the first match leaves 0, the second leaves -1 and ends the loop. If fewer
    // friends stand there, the last match stays; with none, mFriend keeps its blank ClsList.
    for (int row = 0; row < all.count() && ordinal >= 0; ++row)
        if (all[row] && stageOf(*all[row]) == stage) {
            mFriend = all[row];
            --ordinal;
        }
}

bool FriendInfoLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::FriendInfo);
    loadResource();
    return true;
}

void FriendInfoLayer::loadResource() {
    // The constructor skips empty rows, so this is a real row or the blank one.
    const ClsList &player = *mFriend;
    const Friends &info = *ClsPublic::get().mFriends;
    addPictures(pictures);

    addPhoto(player.getProfileImageUrl(), {221, 330}, {88, 88});
    addText(ClsPublic::shortName(player.getNickname()), {318, 321},
            {.size = 15, .most = 17, .color = {}, .box = {110, 24}, .align = Align::Left}, 0, {0, 0.5f});
    addText(player.getTodayText(), {321, 211}, {200, 26}, 13);
    addNumber(stageNumber(info.mFriendStage), {362, 294});
    addNumber(player.getTotalStar(), {362, 263});

    addPicture({.file = shipPicture(info.mFriendShipId), .at = {459, 301}, .scale = 0.5f});
    addText(shipName(info.mFriendShipId), {515, 323}, {130, 26}, 16);
    addText(formatText("LV.%d", info.mFriendShipLevel), {565, 205},
            {.size = 13, .color = {91, 137, 12}, .box = {220, 200}});

    addButtons(MenuTag::FriendInfo, closeButton);
    addButtons(MenuTag::FriendInfo, std::array{giftFor(player)});
}

void FriendInfoLayer::opened() {
    if (ClsPublic::get().mFriends->mFriendShipLevel == FullShipLevel)
        playScene(board(), "ccbi/ship_ef4.ccbi", "ship_ef", {531.8f, 233.8f});
}

// Whatever isn't Close is taken for the gift. The localized text is a format that has to leave a
// place for the nickname.
void FriendInfoLayer::menuClicked(int tag) {
    if (tag == Tag::Close)
        return close();
    askToSend(formatText(localized("FRIEDN_INFO_CPP_TEXT1"), mFriend->getNickname()),
              [this] { sendMessage(mFriend, MessageKind::SendShell); });
}

// After a failure the button stays as it was. The tag matches because giftFor gives SendGift in
// state 1.
void FriendInfoLayer::messageAnswered(int, bool arrived) {
    if (arrived)
        changeButton(Tag::SendGift, Sent, false);
}
