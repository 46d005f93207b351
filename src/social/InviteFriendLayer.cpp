/*
 * Takes one invitation from question to reward. OK sends the message, its arrival triggers the
 * InviteReward request, and the answer leads through end to closing. moveScene then opens the next
 * popup: the prize for ten friends if one is due, otherwise the news of a puzzle piece. The prize
 * popup shows that news itself when it closes. Counts and the completed picture are read from the
 * shared Friends and Gallery states.
 */
#include "social/InviteFriendLayer.h"

#include "core/ClsPublic.h"
#include "core/Sounds.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/People.h"

namespace {

constexpr int Pieces = 40; // of two pictures, one for each friend

const Picture frame[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
};
const Button closeAndOk[] = {
    {Tag::Close2, "effect/sprite/bt_x.png", {560, 416}, Press::Close},
    {Tag::Ok2, "sprite/%s/bt_ok.png", {319, 124}},
};

// Both rewards look alike.
class InviteFeast : public Popup {
protected:
    bool init() override {
        if (!Popup::init())
            return false;
        addPictures(frame);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {400, 237}, {.z = -800});
        mSounds = {Sound::Success};
        return true;
    }
    // Both rewards ignore the tag in moveScene, so the next step is the same whichever button was
    // pressed.
    void menuClicked(int tag) override { close(tag); }
};

// ---- twenty friends complete a picture

class InvitePuzzleLayer : public InviteFeast {
    bool init() override;
    void moveScene(int) override;
};

bool InvitePuzzleLayer::init() {
    if (!InviteFeast::init())
        return false;
    addPicture({"ipimage/ip_base.webp", {339, 329}, -700});
    addPicture({"ipimage/ip_07.webp", {349, 319}, -700});
    addText(localized("GAME_PUZZLE_COMP_TEXT1") + localized("GAME_PUZZLE_COMP_TEXT6"), {400, 191},
            {.size = 18, .most = 23, .color = Brown, .box = {370, 60}, .valign = VAlign::Top}, 0, {0.5f, 1});
    addButtons(MenuTag::InviteReward,
               std::array{Button{Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close},
                          Button{Tag::PuzzleReward, "sprite/%s/bt_puzzle_reward.png", {319, 126}}});
    return true;
}

void InvitePuzzleLayer::moveScene(int) {
    const Gallery &gallery = *ClsPublic::get().mGallery;
    toPicture(gallery.mLastCompletedCategory, gallery.mLastCompletedPicture, {});
}

// A completed picture goes before the news of a single piece. Otherwise a total up to 40 gets the
// message, and from 41 on nothing is shown.
void showPiece() {
    if (ClsPublic::get().mGallery->mLastCompletedPicture != None)
        showPopup(create<InvitePuzzleLayer>());
    else if (ClsPublic::get().mFriends->mInviteTotal <= Pieces)
        showMessage("邀請送出囉！\n多了一片拼圖，\n在畫廊等你喔！");
}

// ---- each tenth friend brings a prize

class InviteRewardLayer : public InviteFeast {
    bool init() override;
    void moveScene(int) override { showPiece(); }
};

bool InviteRewardLayer::init() {
    if (!InviteFeast::init())
        return false;
    // Integer division drops the ones: 23 gives 20, and so the picture invite_pop_20.
    const int tens = ClsPublic::get().mFriends->mInviteCount / 10 * 10;
    addPicture({formatText("sprite/tw/invite_pop_%d.webp", tens), {314, 328}, -700});
    addText(localized("INVITE_CPP_TEXT1"), {400, 158}, {370, 80}, 17);
    addButtons(MenuTag::InviteReward, closeAndOk);
    return true;
}

} // namespace

bool InviteFriendLayer::init() {
    if (!Popup::init())
        return false;
    addPictures(frame);
    // Chosen before the invitation is sent, hence the strict comparison: a total of 39 still gets
    // the first picture, 40 the second. showPiece runs afterwards and lets 40 through.
    addPicture({ClsPublic::get().mFriends->mInviteTotal < Pieces ? "sprite/%s/invite_pop_send1.webp"
                                                                 : "sprite/%s/invite_pop_send2.webp",
                {315, 328},
                -900});
    addText(formatText(localized("SEND_MESSAGE3"), mFriend->getNickname()), {400, 195},
            {.size = 18, .most = 23, .color = Brown, .box = {370, 60}, .valign = VAlign::Top}, -700,
            {0.5f, 1});
    addButtons(MenuTag::InviteNotice, closeAndOk);
    return true;
}

// After OK the layer stays open, because messageAnswered and answered still have to reach it.
void InviteFriendLayer::menuClicked(int tag) {
    if (tag == Tag::Ok2)
        sendMessage(mFriend, MessageKind::Invite);
    else
        close();
}

// It counts when the messenger has sent it.
void InviteFriendLayer::messageAnswered(int, bool arrived) {
    if (arrived)
        request(Cmd::InviteReward);
    else
        end(false);
}

void InviteFriendLayer::answered(int, bool ok) {
    // Shown before end is called, so that the message lies on top and end leaves the closing to
    // uncovered.
    if (!ok)
        showMessage(localized("NETWORK_ERR_MSG3"));
    end(ok);
}

// Closes as soon as nothing lies on it: what is told there should be read.
void InviteFriendLayer::end(bool won) {
    // The result is kept because closing may have to wait for uncovered.
    mEnded = true;
    mWon = won;
    if (front() == this)
        close(won);
}

// Something may also have been lifted off before the invitation was settled; mEnded keeps the
// layer open then.
void InviteFriendLayer::uncovered() {
    if (mEnded)
        close(mWon);
}

// Gets the value given to close. Only one popup is opened here: InviteRewardLayer calls showPiece
// when it closes, so calling it here as well would show the piece twice.
void InviteFriendLayer::moveScene(int won) {
    if (!won)
        return;
    if (ClsPublic::get().mFriends->mInviteReward)
        showPopup(create<InviteRewardLayer>());
    else
        showPiece();
}
