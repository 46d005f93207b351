#include "core/ui/Popup.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/ui/AwaitPictures.h"
#include "core/ui/Pane.h"
#include "core/ui/Tutorial.h"
#include "engine/Action.h"

#include <algorithm>

namespace {

constexpr int DarkZ = -2000, PanelZ = 1, PaneZ = 1000;
constexpr int PopupZ = 2000;      // above all that screens have of their own
constexpr int FadingDark = 90201; // a tag
constexpr float OpenSeconds = 0.15f, CloseSeconds = 0.1f;

std::string coverPicture = "ui/blkcover.webp";

void fadeWhenCalm(Node &dark, float seconds) {
    dark.after("fade", seconds, [&dark] {
        if (Screen::of(dark)->isWaiting() || director().isChanging())
            return fadeWhenCalm(dark, 0);
        dark.run(sequence(fadeOut(CloseSeconds), removeSelf()));
    });
}

} // namespace

void setCoverPicture(std::string_view picture) {
    coverPicture = picture;
}

void showPopup(const NodePtr &popup) {
    if (Screen *front = Screen::front())
        front->add(popup, PopupZ);
}

void leaveDark(Node &screen, const NodePtr &dark, int z, float seconds) {
    screen.add(dark, z, FadingDark);
    fadeWhenCalm(*dark, seconds);
}

float takeDark(Node &screen) {
    const NodePtr dark = screen.child(FadingDark);
    if (!dark)
        return 0;
    dark->removeFromParent();
    return dark->opacity;
}

Popup *Popup::topmost() {
    return dynamic_cast<Popup *>(Screen::front());
}

bool Popup::init() {
    if (!Screen::init())
        return false;
    swallows = true;
    covering = true;

    mDark = create<Sprite>(mCover.empty() ? coverPicture : mCover);
    mDark->position = {ScreenSize.width / 2, ScreenSize.height / 2};
    mDark->scale = {ScreenSize.width / mDark->size.width, ScreenSize.height / mDark->size.height};
    mDark->opacity = 0;
    add(mDark, DarkZ);

    mPanel = ClsLayer::create();
    if (!mFillsScreen) {
        mPanel->scale = {0, 0};
        mPanel->setOpacity(0);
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
    if (mBeneath)
        mDark->opacity = takeDark(*mBeneath);
    shadeAll();
    for (const int sound : mSounds)
        ClsSound::playSound(sound);
    if (!mFillsScreen)
        mPanel->run(sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1)));
    const Ptr<Pane> pane = create<Pane>();
    add(pane, PaneZ);
    mPanel->after("opened", mFillsScreen ? 0 : OpenSeconds, [this, pane] {
        mStands = true;
        pane->removeFromParent();
        if (Tutorial *lessons = tutorial())
            lessons->begin();
        opened();
    });
    awaitPictures();
}

// It opens when they are there: else it would stumble as it springs up. A whole page doesn't spring: the next
// frame waits for it, and what lies beneath never stands bare.
void Popup::awaitPictures() {
    if (mFillsScreen)
        return;
    mPanel->hold();
    mPanel->visible = false;
    whenPicturesAreThere(*this, [this] {
        mPanel->visible = true;
        mPanel->release();
    });
}

void Popup::left() {
    // It may still get an answer for what it lay on; but when that has gone, nothing holds it any more.
    if (mBeneath && !mBeneath->isRunning())
        mBeneath = nullptr;
    shadeAll();
    Screen::left();
}

// Only the topmost one is dark beneath its panel. The dark fades in where there was none before, and else
// moves at once.
void Popup::shadeAll() {
    const Popup *top = topmost();
    if (!top)
        return; // the last one takes the dark along when it leaves
    int popups = 0;
    for (Screen *screen : all())
        if (auto *popup = dynamic_cast<Popup *>(screen)) {
            ++popups;
            popup->mDark->stopActions();
            if (popup != top || popup->mFillsScreen)
                popup->mDark->opacity = 0;
        }
    if (top->mFillsScreen)
        return;
    if (popups > 1)
        top->mDark->opacity = 1;
    else
        top->mDark->run(fadeTo(CloseSeconds, 1));
}

// A whole page leaves some, too: what lay beneath comes out of it.
void Popup::leaveDark(int z) {
    if (mFillsScreen)
        mDark->opacity = 1;
    if (mBeneath && !dynamic_cast<Popup *>(mBeneath.get()) && mDark->opacity > 0)
        ::leaveDark(*mBeneath, mDark, z);
}

void Popup::enterState(int state) {
    ClsPublic &game = ClsPublic::get();
    mEntered = {state, game.getState(), game.mFuncCase};
    game.setState(state);
}

// The state found before comes back. Where a popup above has entered one of its own meanwhile, it comes back
// when that one leaves.
void Popup::leaveState() {
    if (mEntered.own < 0)
        return;
    bool above = false;
    for (Screen *screen : all()) {
        auto *popup = dynamic_cast<Popup *>(screen);
        if (above && popup && popup->mEntered.found == mEntered.own) {
            popup->mEntered.found = mEntered.found;
            popup->mEntered.foundStep = mEntered.foundStep;
            return;
        }
        above |= screen == this;
    }
    if (ClsPublic &game = ClsPublic::get(); game.getState() == mEntered.own) {
        game.setState(mEntered.found);
        game.mFuncCase = mEntered.foundStep;
    }
}

void Popup::close(int choice) {
    if (mClosing)
        return;
    mClosing = true;
    shadeAll();
    mPanel->stopActions();
    if (!mFillsScreen)
        mPanel->run(together(moveBy(mFlight.seconds, mFlight.by), scaleTo(mFlight.seconds, 0),
                             fadeOut(mFlight.seconds)));
    mPanel->after("opened", mFillsScreen ? 0 : mFlight.seconds, [this, choice] { leave(choice); });
}

void Popup::leave(int choice) {
    const NodePtr alive = this;
    leaveState();
    removeFromParent();
    leaveDark(z());
    moveScene(choice);
    // Unless it has just opened the next one there.
    if (Screen *below = heir(); below && below == front())
        below->uncovered();
}

const MessageLook &Popup::messageLook() const {
    return mBeneath ? mBeneath->messageLook() : Screen::messageLook();
}

Screen *Popup::heir() {
    if (isRunning() && !mClosing)
        return this;
    return mBeneath ? mBeneath->heir() : nullptr;
}
