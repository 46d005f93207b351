/*
 * Asks for the messenger's login and keeps pages about friends behind it. LoginPrompt has two
 * modes: without mOnClose, closing it leads to logOut, while with it the Close button runs the
 * callback instead. FriendsPage checks the login on entering and again at FriendsReady, and either
 * loads the friends or clears the page and shows the prompt.
 */
#include "social/LoginPrompt.h"

#include "core/ClsProfile.h"
#include "core/ui/NoticeLayer.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"

namespace {

const Picture pictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {369, 401}, -900},
    {"popup/pop_kakao.png", {213, 338}, -900},
};
const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close},
    {Tag::Messenger, "sprite/%s/pop_bt_login_line.png", {400, 126}, Press::Ok, {0.5f, 1}},
};

} // namespace

bool isLoggedOut() {
    return ClsProfile::get().mGuestFlag == 1 || ClsProfile::get().mLoginNeeded == 1;
}

bool LoginPrompt::init() {
    if (!Popup::init())
        return false;
    addPictures(pictures);
    addText("使用通訊軟體帳號登入，將可以和朋友們一起進行遊戲喔!", messengerAsks.textAt, messengerAsks.text);
    addButtons(MenuTag::MessengerPrompt, buttons);
    return true;
}

// A guest who may stay gets a notice first, and this prompt stays open beneath it. Logging out
// then waits for the BindMessenger code in doNotification.
void LoginPrompt::menuClicked(int tag) {
    if (tag == Tag::Messenger && mOnClose && ClsProfile::get().mGuestFlag == 1)
        showPopup(create<NoticeLayer>(State::BindMessenger));
    else
        close(tag);
}

void LoginPrompt::moveScene(int tag) {
    if (tag == Tag::Close && mOnClose)
        mOnClose();
    else
        ClsKakao::logOut();
}

void LoginPrompt::doNotification(int code) {
    if (code == Code::BindMessenger)
        ClsKakao::logOut();
}

// ---- pages

void FriendsPage::entered() {
    Screen::entered();
    isLoggedOut() ? prompt() : loadFriends();
}

void FriendsPage::doNotification(int code) {
    if (code == Code::FriendsReady && isLoggedOut())
        prompt();
}

// Whatever was open is about friends, too.
void FriendsPage::prompt() {
    // Both entered and doNotification can lead here; only the first call does anything.
    if (std::exchange(mPrompted, true))
        return;
    cancel("login");
    clearFriends();
    // Loops over a copy, since removing a child changes the list itself. The new prompt is a Popup
    // too, so it has to be added after the loop.
    for (const NodePtr &child : std::vector(children()))
        if (dynamic_cast<Popup *>(child.get()))
            child->removeFromParent();
    add(create<LoginPrompt>([] { toMap(); }), 1);
}
