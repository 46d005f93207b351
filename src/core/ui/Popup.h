#pragma once

#include "core/Sounds.h"
#include "core/ui/ClsLayer.h"
#include "core/ui/Screen.h"

#include <vector>

// A panel over what is shown, with one dark cover right under the topmost one. It opens, takes one choice,
// leaves, and only then says how it closed.
class Popup : public Screen {
public:
    static Popup *topmost(); // or none; one that is about to leave doesn't count
    Screen *heir() override;
    const MessageLook &messageLook() const override; // as beneath it

protected:
    bool init() override;
    void entered() override;
    void left() override;

    // For the few that are a state of the game. The state found before comes back when it closes, unless
    // another one has been set meanwhile.
    void enterState(int state);

    // Takes the panel away; `moveScene` is called when it has left.
    void close(int choice = 0);
    virtual void moveScene(int /*choice*/) {}
    virtual void opened() {}

    // Set before `init`: it is a whole page. Nothing is darkened then, and it is there and gone at once.
    bool mFillsScreen = false;

    std::string_view mCover; // set before `init`: what darkens the screen, instead of the usual picture

    std::vector<int> mSounds{Sound::Popup}; // set in `init`: what it opens with

    // Set in `init`: it shrinks away where it stands, unless it flies somewhere meanwhile.
    struct {
        Vec2 by{};
        float seconds = 0.1f;
    } mFlight;

    Node &board() override { return *mPanel; }
    bool acceptsChoices() const override { return !mClosing && Screen::acceptsChoices(); }
    bool stands() const override { return mStands; }

private:
    void awaitPictures();
    void leave(int choice);
    void leaveState();
    static void shadeAll();
    void leaveDark(int z);

    Ptr<ClsLayer> mPanel;
    Ptr<Sprite> mDark;
    Ptr<Screen> mBeneath;
    struct Entered {
        int own = -1, found = -1, foundStep = 0;
    } mEntered;
    bool mStands = false, mClosing = false;
};

// Opens a popup over the screen in front. Who closes and then opens the next one does that in `moveScene`.
void showPopup(const NodePtr &popup);

// Leaves what darkened a screen, until no answer is awaited and no other scene comes. It fades out after so
// many seconds, unless what darkens the screen next takes it over and begins as dark as that.
void leaveDark(Node &screen, const NodePtr &dark, int z, float seconds = 0);
float takeDark(Node &screen);

// The picture that darkens what lies under popups; themed worlds have their own.
void setCoverPicture(std::string_view picture);
