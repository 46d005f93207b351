/*
 * Offers the messenger's login or a guest's entry and remembers which was taken. The messenger's
 * way goes over the terms to logIn, and its answer comes back through ClsKakao's mLoggedIn. The
 * guest's way is a chain of popups whose codes arrive in doNotification: choice, warning, terms,
 * then enterAsGuest. Both end in wayIn::afterLogin, and both save the choice, which the next
 * launch reads.
 */
#include "boot/LoginScene.h"

#include "boot/ClauseScene.h"
#include "boot/WayIn.h"
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/ui/NoticeLayer.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Start.h"
#include "engine/Action.h"

namespace {

constexpr Vec2 Middle{400, 240};
constexpr Picture background{"effect/sprite/title_new.png", {0, 480}, -1000},
    logo{"sprite/%s/title_logo.webp", {606, 350}, -900, {0.5f, 0.5f}};

const Button buttons[] = {
    {Tag::MessengerLogin, "sprite/%s/login_button_small.webp", {400, 110}, Press::Ok, {0.5f, 1}},
    {Tag::ChooseLogin, "sprite/%s/pop_bt_login_guest.png", {400, 182}, Press::Ok, {0.5f, 1}},
};

// Sets the values in memory for this run and in the preferences for the next. The setters come
// before saveGameData, which writes them out.
void saveLogin(int guest) {
    ClsPublic::get().mLoginDone = 1;
    ClsProfile::get().mGuestFlag = guest;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.setGuestLoginFlag(guest);
    saved.setGCM(1);
    saved.saveGameData();
}

} // namespace

bool LoginScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Login);
    ClsSound::playBgm(Music::Main);
    addPicture(background);
    playScene(*this, "ccbi/title_bg.ccbi", "title", Middle, {.z = background.z}); // the same sea, astir
    // The logo swells by 3 per cent and shrinks back to exactly 1, so a round takes three seconds
    // and the size never creeps.
    addPicture(logo)->run(forever(sequence(scaleTo(1.5f, 1.03f), scaleTo(1.5f, 1))));
    addButtons(MenuTag::Login, buttons);
    return true;
}

void LoginScene::entered() {
    Screen::entered();
    // It may also come when nobody expects it any more: the player has come back from the messenger's page
    // before it.
    ClsKakao::get().mLoggedIn = [this](bool yes) { loggedIn(yes); };
}

void LoginScene::left() {
    // The closure holds a bare pointer to this scene, so it must not stay behind when the scene is
    // left.
    ClsKakao::get().mLoggedIn = nullptr;
    Screen::left();
}

void LoginScene::menuClicked(int tag) {
    if (tag == Tag::ChooseLogin) {
        ClsPublic::getAdInfoID();
        return showNotice(State::LoginChoice);
    }
    // Every tag but ChooseLogin ends up here. The login itself is handed on as a function and
    // waits for the terms.
    showPopup(create<ClauseScene>([this] { logIn(); }));
}

void LoginScene::showNotice(int state) {
    showPopup(create<NoticeLayer>(state));
}

void LoginScene::doNotification(int code) {
    switch (code) {
    case Code::GuestChosen:
        return showNotice(State::GuestWarning);
    case Code::GuestWarningAccepted:
        return showPopup(create<ClauseScene>([this] { enterAsGuest(); }));
    case Code::MessengerChosen:
        // Choosing the messenger from the popup takes the same road as its button, so the terms
        // aren't skipped.
        return menuClicked(Tag::MessengerLogin);
    case Code::MessengerRefused: // comes before this scene is shown
        // The delay of 0 puts the popup off until the scene is up, since the code arrives earlier
        // than that.
        return after("refused", 0, [this] { showNotice(State::LoginNoNetwork); });
    default:
        return;
    }
}

void LoginScene::logIn() {
    ClsPublic::setFirstTimeExperienceTracking("KakaoTalkConnectSuccess");
    ClsPublic::setScreenTracking("LINE_CONNET_SUCCESS");
    saveLogin(0);
    // Set before the messenger is called, so that even an answer given during the call finds it
    // and ends the waiting.
    mAsks = true;
    startWaiting();
    ClsKakao::KakaoLogin_ForAndroid();
    ClsPublic::getAdInfoID();
}

void LoginScene::loggedIn(bool yes) {
    // Only an answer to logIn ends the waiting, and only once. One that comes unasked finds mAsks
    // false and leaves alone a wait it didn't begin.
    if (std::exchange(mAsks, false))
        endWaiting();
    if (yes)
        return wayIn::afterLogin();
    // Without a reason nothing is said: the player simply stays here and may choose again.
    if (const std::string &why = ClsPublic::get().mKakaoLoginFailMsg; !why.empty())
        showMessage(why);
}

void LoginScene::enterAsGuest() {
    // Saved before going on, because later steps, such as ConnectScene's meeting of friends, go by
    // the guest flag.
    saveLogin(1);
    wayIn::afterLogin();
}
