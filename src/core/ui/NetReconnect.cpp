/*
 * Keeps one popup over all scenes while the connection is gone, and collects in it what each
 * caller wants done next. The running scene is held from entered to left. A press closes the
 * popup, and once it is gone the collected functions are called in the order they came.
 */
#include "core/ui/NetReconnect.h"

#include "core/words/Everywhere.h"
#include "core/words/Start.h"

namespace {

constexpr int OverlayZ = 1000;

const Picture pictures[] = {
    {"popup/pop_small_3.webp", {191, 420}, -900},
    {"sprite/%s/pop_title_notice.webp", {366, 401}, -900},
    {"popup/pop_small_ein.webp", {211, 337}, -900},
};

const Button buttons[] = {{Tag::Reconnect, "sprite/%s/reconnect.png", {320, 125}}};

} // namespace

void NetReconnect::ask(std::function<void()> again) {
    Node &overlay = director().overlay();
    Ptr<NetReconnect> popup = overlay.child<NetReconnect>(Tag::ReconnectPopup);
    if (!popup) {
        popup = create<NetReconnect>();
        overlay.add(popup, OverlayZ, Tag::ReconnectPopup);
    }
    // A popup still flying off is found too; what is added then gets called as well.
    popup->mAgain.push_back(std::move(again));
}

bool NetReconnect::init() {
    if (!Popup::init())
        return false;
    enterState(State::Reconnect);
    addPictures(pictures);
    addText(localized("NETWORK_ERR_MSG4"), {464, 265}, {200, 124}, 18);
    addButtons(MenuTag::Reconnect, buttons);
    return true;
}

void NetReconnect::entered() {
    Popup::entered();
    mHeldScene = director().runningScene();
    if (mHeldScene)
        mHeldScene->hold();
}

void NetReconnect::left() {
    if (const NodePtr scene = std::exchange(mHeldScene, nullptr))
        scene->release();
    Popup::left();
}

void NetReconnect::menuClicked(int) {
    close();
}

void NetReconnect::moveScene(int) {
    // The popup has left the overlay by now, so one that asks again gets a new popup.
    for (const auto &again : std::exchange(mAgain, {}))
        if (again)
            again();
}
