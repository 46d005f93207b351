/*
 * Draws one row of a friend list and chooses its potion button. init builds the parts once with
 * placeholder contents, and setCell fills them from a FriendRow, so a cell can be given another
 * friend later. The button depends on the player's own flags and mail state, and on the wake-up
 * flag in the shared Friends record, which wantsWaking reads.
 */
#include "social/FriendListCell.h"

#include "core/ClsPublic.h"
#include "core/ShipLook.h"
#include "core/state/Friends.h"
#include "core/state/MapProgress.h"
#include "core/words/People.h"

namespace {

constexpr int Medals = 3, LastRank = 99, NameLetters = 9;
// Compared with the number from getMailState, so the order matters: Unable is 0 and Asleep is 3.
enum MailState { Unable, CanSend, Sent, Asleep };

struct Look {
    const char *picture;
    bool enabled = false;
};

constexpr Look send{"sprite/%s/bt_friend_send.png", true}, sent{"sprite/%s/bt_friend_send_.png"},
    off{"sprite/%s/bt_friend_send_off.png"}, wake{"sprite/%s/bt_friend_send_ev.png", true},
    woken{"sprite/%s/bt_friend_send_ev_.png"};

// Being reachable is tested before the mail state: a sleeper who can't be reached gets the woken
// picture, which is disabled, and others get off. The result refers to a constant, so it outlives
// the call.
const Look &buttonFor(const ClsList &player) {
    if (player.getMessageBlocked() || !player.getDeviceBlocked())
        return wantsWaking(player) ? woken : off;
    switch (player.getMailState()) {
    case CanSend:
    case Asleep:
        // CanSend always ends in send. Asleep gives wake only while mWakeUpFlag is 1, and is
        // otherwise treated like CanSend.
        return wantsWaking(player) ? wake : send;
    case Sent:
        return sent;
    default:
        return off;
    }
}

constexpr TextStyle line(Color color, float width) {
    return {.size = 16, .color = color, .box = {width, 24}, .align = Align::Left};
}

} // namespace

bool wantsWaking(const ClsList &player) {
    return player.getMailState() == Asleep && ClsPublic::get().mFriends->mWakeUpFlag == 1;
}

bool FriendListCell::init() {
    if (!ListRow::init())
        return false;
    addPicture({"menu/friend/friend_list_base.webp", {0, 81}, -1000});
    mPhoto = addPhoto("", {11, 70}, {58, 58}, -900);
    mShip = addPicture({"ship/ship_00.webp", {240, 77}, -800, {0, 1}, 0.36f});
    mBadge = addPicture({"menu/friend/friend_rank_base.webp", {16, 65}, 0, {0.5f, 0.5f}});
    mRank = addText("", {16, 65}, {.size = 13, .most = 15, .color = {}, .box = {30, 24}}, 1);
    mStage = addNumber(0, {102, 36}, {}, 1);
    mStars = addNumber(0, {167, 36}, {}, 1);
    mName = addText("", {77, 58}, line({}, 165), 1, {0, 0.5f});
    mComment = addText("", {328, 25}, line(Brown, 225), 1, {0, 0.5f});
    mShipName = addText("", {355, 58}, line(Brown, 0), 1, {0, 0.5f});
    mShipLevel = addText("", {362, 58}, line({227, 132, 52}, 0), 1, {0, 0.5f});
    addButtons(1, std::array{Button{Tag::SendGift, send.picture, {558, 74}}});
    return true;
}

void FriendListCell::setCell(int, const FriendRow &row) {
    const ClsList &player = *row;
    showRank(player.getStageRank());
    mPhoto->setAddress(player.getProfileImageUrl());
    mShip->setPicture(shipPicture(player.getShipId()));
    mStage->setNumber(stageNumber(player.getStageNow()));
    mStars->setNumber(player.getTotalStar());
    mName->setText(ClsPublic::shortName(player.getNickname(), NameLetters));
    mComment->setText(player.getTodayText());
    mShipName->setText(shipName(player.getShipId()));
    mShipLevel->setText(formatText("LV. %d", player.getShipLevel()));
    // Has to follow both setText calls on the ship's name and level, as the name's width varies. A
    // name at x 355 that is 80 wide puts the level at 443.
    mShipLevel->position.x = mShipName->position.x + mShipName->textSize().width + 8;
    const Look &look = buttonFor(player);
    changeButton(Tag::SendGift, look.picture, look.enabled);
}

// Ranks count from zero. Rank 0 shows the medal stage_rank_1 and no number, rank 3 shows "4" on
// the plain badge, rank 98 shows "99", and from 99 on there is a dash.
void FriendListCell::showRank(int rank) {
    const bool medal = rank >= 0 && rank < Medals;
    mBadge->setPicture(medal ? formatText("menu/friend/stage_rank_%d.webp", rank + 1)
                             : "menu/friend/friend_rank_base.webp");
    mRank->setText(medal ? "" : rank < LastRank ? std::to_string(rank + 1) : "-");
}

ListLook friendListLook() {
    return {{725, 90}, {38, 19, 725, 340}};
}
