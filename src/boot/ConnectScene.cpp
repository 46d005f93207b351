/*
 * Takes the player from the title to the map through a fixed row of legs: network, messenger
 * friends, login, three notices, picture packs, departure. A leg either calls nextLeg at once or
 * leaves that to a later answer: the messenger's, the server's, a closed notice's or the
 * download's. Whatever fails goes through failed, which shows a message and then ends the game,
 * logs out or returns to the title. Meanwhile goOn runs on its own timer and draws the bar from
 * mConnectProgress at first and from mDone once packs are being fetched. The map opens when the
 * last leg has been reached and the bar is full.
 */
#include "boot/ConnectScene.h"

#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Phone.h"
#include "core/Tables.h"
#include "core/Tips.h"
#include "core/state/Notices.h"
#include "core/ui/NoticeLayer.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Action.h"
#include "engine/ProgressBar.h"
#include "net/ContentPacks.h"

#include <algorithm>

namespace {

const Picture pictures[] = {
    {"connect/connect_g_base.webp", {200, 286}, -500},
    {"sprite/%s/connect_base.webp", {0, 480}, -800},
};
constexpr const char *Ship = "connect/connect_ship.webp";
constexpr float TipSeconds = 3, MessengerSeconds = 20;
constexpr int StorePage = 1;

void sayGoodbye() {
    showMessage(localized("GAME_END_MSG"), {}, ClsPublic::endGame);
}

} // namespace

// The order matters: mLeg is an index into this table, and later legs read what earlier ones
// brought, as readClosedNotice reads the flag and the user's id after logIn. The last entry, sail,
// must not call nextLeg, for nothing follows it.
const ConnectScene::Leg ConnectScene::legs[] = {
    [](ConnectScene &it) { it.findNetwork(); }, [](ConnectScene &it) { it.meetFriends(); },
    [](ConnectScene &it) { it.logIn(); },       [](ConnectScene &it) { it.readClosedNotice(); },
    [](ConnectScene &it) { it.seeWorld(); },    [](ConnectScene &it) { it.readBlockedNotice(); },
    [](ConnectScene &it) { it.readNotice(); },  [](ConnectScene &it) { it.fetchPictures(); },
    [](ConnectScene &it) { it.sail(); },
};

bool ConnectScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic &game = ClsPublic::get();
    ClsPublic::setScreenTracking("CONNECT");
    game.setState(State::Connect);
    game.mConnectProgress = 0;

    addPictures(pictures);
    mBar = create<ProgressBar>("connect/connect_g.webp");
    mBar->position = {400, 274};
    mBar->percent = 0;
    add(mBar, -400);
    const Ptr<Sprite> ship = addPicture({Ship, {337, 419}, -300});
    // The four moves add up to nothing (+6, -6, -6, +6), so the ship is back at its height every
    // two seconds and never drifts.
    ship->run(forever(
        sequence(moveBy(0.5f, {0, 6}), moveBy(0.5f, {0, -6}), moveBy(0.5f, {0, -6}), moveBy(0.5f, {0, 6}))));
    mStatus = addText("", {400, 223}, {600, 30}, 18, -300);
    mTip = addText("", {400, 44}, {.size = 18, .color = {255, 255, 255}, .box = {760, 50}}, -300);
    showTip();
    schedule("tip", TipSeconds, [this] { showTip(); });
    schedule("progress", 0, [this] { goOn(); });
    // The first leg waits for a timer, so that init has returned before a leg can show a message
    // or move on.
    after("leg", 0, [this] { legs[0](*this); });
    return true;
}

void ConnectScene::left() {
    // The closure set in meetFriends holds a bare pointer to this scene, and ClsKakao outlives it.
    // Its timeout copes with finding nothing there.
    ClsKakao::get().mMet = nullptr;
    Screen::left();
}

void ConnectScene::showTip() {
    mTip->setText(drawTip());
}

// It begins anew with each pack, and is full when the ship sails.
void ConnectScene::goOn() {
    constexpr float Quickly = 4;
    if (!mPacks) {
        // With 3 the goal is 60 per cent, with 4 it is 80 and with 5 it is 100. The same number
        // picks the text, so it must stay within ConnectMessageKeys.
        const int met = ClsPublic::get().mConnectProgress; // the messenger's answers come by themselves
        mDone = float(met) * 20;
        mStatus->setText(localized(ConnectMessageKeys[met]));
    }
    // The bar climbs by 4 at most each time but falls at once: at 60 with a goal of 100 it goes to
    // 64, and with a goal of 10 it drops straight to 10.
    mBar->percent = std::min(mDone, mBar->percent + Quickly);
    // Reaching 100 isn't enough, as each pack may fill the bar too; mSails tells the end of the
    // way from the end of a pack. The timer is cancelled first so that the map is asked for once.
    if (mSails && mBar->percent >= 100) {
        cancel("progress");
        toMap();
    }
}

// ---- the legs

void ConnectScene::nextLeg() {
    ++mLeg;
    legs[mLeg](*this);
}

// It doesn't touch mLeg: the way stops here, and what comes next is up to the function handed on
// to the message.
void ConnectScene::failed(std::string_view why, const std::function<void()> &then) {
    showMessage(localized(why), {}, then);
}

void ConnectScene::findNetwork() {
    // Without a network there are two messages in turn: this one, and then the farewell from
    // sayGoodbye, which ends the game.
    if (askPhone<int>("checkNetworkStatus", "()I") == 0)
        return failed("NETWORK_ERR_MSG2", sayGoodbye);
    ClsSound::preLoadSound(2);
    nextLeg();
}

void ConnectScene::meetFriends() {
    ClsProfile &player = ClsProfile::get();
    // A guest has no messenger to wait for. His lists are emptied and the progress jumps to 3, so
    // the bar heads for 60 per cent as if the friends had been met.
    if (player.mGuestFlag == 1) {
        player.mFriendList.clear();
        player.mInviteFriendList.clear();
        // Name and face of whoever was here before stay his own.
        player.mNicknameEncoded.clear();
        player.mPhotoUrlEncoded.clear();
        ClsPublic::get().mConnectProgress = 3;
        return nextLeg();
    }
    // Called with the messenger's answer or by the timeout below, whichever is first. An answer
    // cancels the timer, or the way would be led on a second time.
    ClsKakao::get().mMet = [this](bool yes) {
        cancel("messenger");
        yes ? nextLeg() : failed("NETWORK_ERR_MSG1", [] { toTitle(); });
    };
    after("messenger", MessengerSeconds, [] {
        // The closure is taken out before it is called, so the timeout can't use it twice. After
        // 20 seconds a progress of 1 lets the player go on, while 0 sends him back to the title.
        if (const auto waits = std::exchange(ClsKakao::get().mMet, nullptr))
            waits(ClsPublic::get().mConnectProgress > 0); // who plays is known, only his friends aren't
    });
    ClsKakao::KakaoLocaluser_ForAndroid();
}

void ConnectScene::logIn() {
    ClsSound::preLoadSound(3);
    ClsPublic::setScreenTracking("LOADING_COMPLETE");
    if (ClsProfile::get().mAdInfoId.empty()) // some phones take a while to know it
        ClsPublic::getAdInfoID();
    // The next leg begins only when the server has answered; a refusal ends in refused.
    ask(Cmd::Login);
}

// The server is closed, or wants a newer game.
void ConnectScene::readClosedNotice() {
    enum { Closed = 1, TooOld };
    const int notice = ClsPublic::get().mNotices->mNoticeFlag;
    // Showing a notice returns without nextLeg, so the way stands still until doNotification hears
    // NoticeRead. The same holds for the two notices further on.
    if (notice == Closed)
        return showNotice(State::ClosedNotice);
    if (notice == TooOld)
        return showNotice(State::UpdateNeeded);
    // Who pays for films and tasks can reward the player now that the server has named him.
    for (const char *tell : {"IGAW_setUserId", "TNK_setUserId"})
        callPhone(tell, "(Ljava/lang/String;)V", {ClsProfile::get().mUserId});
    ClsPublic::get().mConnectProgress = 4;
    ClsPublic::tellPushReturn();
    nextLeg();
}

void ConnectScene::seeWorld() {
    ask(Cmd::World);
}

void ConnectScene::readBlockedNotice() {
    ClsSound::preLoadSound(4);
    ClsPublic::get().mConnectProgress = 5;
    // Reading the flag also clears it, so the notice isn't shown again on another way through
    // unless the flag has been set anew.
    if (std::exchange(ClsPublic::get().mNotices->mIsBlacklist, 0))
        return showNotice(State::Blocked);
    nextLeg();
}

void ConnectScene::readNotice() {
    ClsSound::preLoadSound(5);
    if (std::exchange(ClsPublic::get().mNotices->mIsNotice, 0))
        return showNotice(State::Notice);
    nextLeg();
}

void ConnectScene::sail() {
    ClsPublic::get().setState(State::Connect);
    // These settings last because mPacks still exists from the leg before: goOn no longer
    // overwrites the text or mDone from mConnectProgress. The bar then has to catch up before the
    // map opens.
    mStatus->setText(localized(ConnectMessageKeys[5]));
    mDone = 100;
    mSails = true;
}

// The bar shows that it is under way.
void ConnectScene::ask(int command) {
    // The Ptr keeps the scene alive until the answer is there. If the player has left it by then,
    // isRunning is false and the answer is dropped, so it can't pull him out of another screen.
    askServer(command, [self = Ptr<ConnectScene>(this)](const Outcome &outcome) {
        if (self->isRunning())
            outcome.ok ? self->nextLeg() : self->refused(outcome.command);
    });
}

void ConnectScene::refused(int command) {
    // Only a refused login of someone who isn't a guest and has no mLineId logs out of the
    // messenger. A guest's refused login, or a refused Cmd::World, merely leads to the title.
    const bool unknown =
        command == Cmd::Login && ClsProfile::get().mGuestFlag != 1 && ClsProfile::get().mLineId.empty();
    failed("NETWORK_ERR_MSG1", [unknown] { unknown ? ClsKakao::logOut() : toTitle(); });
}

// ---- notices

void ConnectScene::showNotice(int state) {
    showPopup(create<NoticeLayer>(state));
}

void ConnectScene::doNotification(int code) {
    switch (code) {
    case Code::NoticeRead:
        return nextLeg();
    case Code::QuitNow:
        return ClsPublic::endGame();
    case Code::OpenStorePage:
        // The way isn't led on here: opening the store page leaves mLeg where it was.
        callPhone("callURL", "(I)V", {StorePage});
        return;
    default:
        return;
    }
}

// ---- packs

void ConnectScene::fetchPictures() {
    // From here on goOn leaves mDone to onProgress. The manager reports back to this scene and is
    // owned by it, so it doesn't outlast its listener.
    mPacks = std::make_unique<DownLoadManager>(missingPacks(), *this);
    mPacks->update();
}

void ConnectScene::onProgress(int percent) {
    mDone = float(percent);
    mStatus->setText(formatText(localized("DOWNLOAD_MSG"), mPacks->number(), mPacks->count()));
}

void ConnectScene::onSuccess() {
    nextLeg();
}

void ConnectScene::onError(ErrorCode code) {
    // A full device won't be cured by trying again, so the game ends; any other error goes back to
    // the title, from where the way can be begun anew.
    if (code == ErrorStorage)
        return failed("DOWNLOAD_SHORTAGE_ERR_MSG", sayGoodbye);
    failed("NETWORK_ERR_MSG1", [] { toTitle(); });
}
