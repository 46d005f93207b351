#include "core/ui/Popup.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Sounds.h"
#include "engine/Action.h"

#include <algorithm>

namespace {

constexpr int DarkZ = -2000, PanelZ = 1;
constexpr float OpenSeconds = 0.15f, CloseSeconds = 0.1f;

std::string coverPicture = "ui/blkcover.webp";

} // namespace

void setCoverPicture(std::string_view picture) {
    coverPicture = picture;
}

Popup *Popup::topmost() {
    return dynamic_cast<Popup *>(Screen::front());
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
    if (!mFillsScreen) {
        mPanel->scale = {0, 0};
        mPanel->opacity = 0;
    }
    add(mPanel, PanelZ);
    return true;
}

void Popup::entered() {
    Screen::entered();
    const std::vector<Screen *> screens = all();
    const auto self = std::ranges::find(screens, this);
    if (self != screens.begin()) // a test may show nothing but the popup
        mBeneath = *(self - 1);
    shadeAll();
    ClsSound::playSound(Sound::Popup);
    if (!mFillsScreen)
        mPanel->run(sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1)));
    mPanel->after("opened", mFillsScreen ? 0 : OpenSeconds, [this] { opened(); });
}

void Popup::left() {
    // It may still get an answer for what it lay on; but when that has gone, nothing holds it any more.
    if (mBeneath && !mBeneath->isRunning())
        mBeneath = nullptr;
    shadeAll();
    Screen::left();
}

// Only the topmost one is dark beneath its panel. The dark fades where there was none before, and else moves.
void Popup::shadeAll() {
    std::vector<Popup *> popups;
    for (Screen *screen : all())
        if (auto *popup = dynamic_cast<Popup *>(screen))
            popups.push_back(popup);
    const Popup *top = topmost();
    for (Popup *popup : popups) {
        const float dark = popup == top && !popup->mFillsScreen;
        popup->mDark->stopActions();
        if (popups.size() > 1)
            popup->mDark->opacity = dark;
        else
            popup->mDark->run(fadeTo(CloseSeconds, dark));
    }
}

void Popup::enterState(int state) {
    ClsPublic &game = ClsPublic::get();
    mEntered = {state, game.getState(), game.mFuncCase};
    game.setState(state);
}

void Popup::close(int choice) {
    if (mClosing)
        return;
    mClosing = true;
    shadeAll();
    mPanel->stopActions();
    if (!mFillsScreen)
        mPanel->run(together(scaleTo(CloseSeconds, 0), fadeOut(CloseSeconds)));
    mPanel->after("opened", mFillsScreen ? 0 : CloseSeconds, [this, choice] { leave(choice); });
}

void Popup::leave(int choice) {
    Node *holder = parent();
    const bool held = holder && tag == Tag::Held && holder->children().size() == 1;
    (held ? holder : this)->removeFromParent();
    if (ClsPublic &game = ClsPublic::get(); mEntered.own >= 0 && game.getState() == mEntered.own) {
        game.setState(mEntered.found);
        game.mFuncCase = mEntered.foundStep;
    }
    moveScene(choice);
    if (Screen *below = heir())
        below->uncovered();
}

Screen *Popup::heir() {
    if (isRunning() && !mClosing)
        return this;
    return mBeneath ? mBeneath->heir() : nullptr;
}
