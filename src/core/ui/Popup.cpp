#include "core/ui/Popup.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Sounds.h"
#include "engine/Action.h"

#include <algorithm>
#include <vector>

namespace {

constexpr int DarkZ = -2000, PanelZ = 1;
constexpr float Darkness = 0.6f;

std::vector<Popup *> open; // back to front
std::string coverPicture = "ui/blkcover.webp";

} // namespace

void setCoverPicture(std::string_view picture) {
    coverPicture = picture;
}

Popup *Popup::topmost() {
    return open.empty() ? nullptr : open.back();
}

bool Popup::init() {
    if (!Screen::init())
        return false;
    swallows = true;
    covering = true;

    mDark = create<Sprite>(coverPicture);
    mDark->position = {ScreenSize.width / 2, ScreenSize.height / 2};
    mDark->scale = {ScreenSize.width / mDark->size.width, ScreenSize.height / mDark->size.height};
    mDark->opacity = 0;
    add(mDark, DarkZ);

    mPanel = create<Layer>();
    mPanel->scale = {0, 0};
    mPanel->opacity = 0;
    add(mPanel, PanelZ);
    return true;
}

void Popup::entered() {
    Screen::entered();
    if (Screen *front = frontScreen(); front != this) // a test may show nothing but the popup
        mBeneath = front;
    open.push_back(this);
    shadeAll();
    ClsSound::playSound(Sound::Popup);
    mPanel->run(
        sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1), call([this] { opened(); })));
}

void Popup::left() {
    std::erase(open, this);
    shadeAll();
    Screen::left();
}

// Only the topmost open one is dark beneath its panel, and the dark fades only where there was none before.
void Popup::shadeAll() {
    const auto top = std::find_if(open.rbegin(), open.rend(), [](Popup *popup) { return !popup->mClosing; });
    for (Popup *popup : open) {
        const bool dark = top != open.rend() && popup == *top;
        popup->mDark->stopActions();
        if (open.size() > 1)
            popup->mDark->opacity = dark ? Darkness : 0;
        else
            popup->mDark->run(fadeTo(0.1f, dark ? Darkness : 0));
    }
}

void Popup::enterState(int state) {
    mFoundState = ClsPublic::get().getState();
    ClsPublic::get().setState(state);
}

void Popup::close(int choice) {
    if (mClosing)
        return;
    mClosing = true;
    shadeAll();
    mPanel->stopActions();
    mPanel->run(sequence(together(scaleTo(0.1f, 0), fadeOut(0.1f)), call([this, choice] { leave(choice); })));
}

void Popup::leave(int choice) {
    Node *holder = parent();
    const bool held = holder && tag == Tag::Held && holder->children().size() == 1;
    (held ? holder : this)->removeFromParent();
    if (mFoundState >= 0)
        ClsPublic::get().setState(mFoundState);
    moveScene(choice);
    if (Screen *below = heir())
        below->uncovered();
}

Screen *Popup::heir() {
    if (isRunning())
        return this;
    return mBeneath ? mBeneath->heir() : nullptr;
}
