#pragma once

#include "core/Commands.h"
#include "core/Localized.h"
#include "core/Post.h"
#include "core/Server.h"
#include "core/Tags.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/SceneFile.h"

#include <span>

// What stands on a screen. "%s" in a picture's name is the language folder.
struct Picture {
    const char *file;
    Vec2 at;
    int z = 0;
    Vec2 anchor{0, 1};
    float scale = 1;
    int tag = 0;
    bool hidden = false;
};

enum class Press {
    Ok,    // one choice only: no other button acts any more until the choice has been dealt with
    Close, // the same, and the back key presses it too
    Stay,  // a tab or a switch: acts at once, as often as it is pressed
};

struct Button {
    int tag;
    const char *file;
    Vec2 at;
    Press press = Press::Ok;
    Vec2 anchor{0, 1};
    bool hidden = false;
};

// A button without a picture.
struct Area {
    int tag;
    Rect rect;
    Press press = Press::Stay;
};

// The screen in front: the topmost popup, or else the running scene.
class Screen;
Screen *frontScreen();

// What all screens and popups have in common: tables of what stands on them, buttons with their press effect,
// requests with their spinner and refusals, and the codes that screens tell one another.
class Screen : public Layer {
public:
    // A button with that tag, to change its picture, tag or visibility while the screen is open.
    MenuItem *button(int tag) const;
    void pressButton(int tag);

    // Someone above has closed, coins or rows have changed: show it.
    virtual void uncovered() {}

    // The server's answer to a request of this screen. A refusal has been told to the player by then, unless
    // the screen has a rule of its own for it.
    virtual void answered(int /*command*/, bool /*ok*/) {}
    virtual bool hasRuleFor(int /*command*/, int /*result*/) { return false; }

    // Waiting covers the screen with a spinner; waits count.
    void startWaiting();
    void endWaiting();
    bool isWaiting() const { return mWaits > 0; }

    // Who gets the answers of this screen now: itself, what it lay on if it has closed, or nobody.
    virtual Screen *heir() { return isRunning() ? this : nullptr; }

    bool backPressed() override;

protected:
    bool init() override;

    // Where the content goes: a popup's is a panel that opens and closes.
    virtual Node &board() { return *this; }

    Ptr<Sprite> addPicture(const Picture &picture);
    void addPictures(std::span<const Picture> pictures);
    Ptr<Label> addText(std::string_view text, Vec2 at, Size box, float size = 17, int z = 0);
    Ptr<Label> addText(std::string_view text, Vec2 at, const TextStyle &style, int z = 0,
                       Vec2 anchor = {0.5f, 0.5f});
    void addButtons(int menuTag, std::span<const Button> buttons);
    void addAreas(int menuTag, std::span<const Area> areas);

    // What the player does.
    virtual void menuClicked(int /*tag*/) {}
    virtual void tapped(Vec2 /*point*/) {} // beside the buttons
    virtual void doNotification(int /*code*/) {}

    // Asks the server under a spinner. Asked while closing, it belongs to what lies beneath.
    void request(int command, const Track &track = {});

    // Screens that go by the step word in every frame keep the step that an answer brings; all others get the
    // one back that they asked with.
    bool mGoesBySteps = false;

    bool touchBegan(const Touch &) override { return true; }
    void touchEnded(const Touch &touch) override;
    virtual bool acceptsChoices() const { return !isWaiting(); }

private:
    void addItem(int menuTag, const Ptr<MenuItem> &item, int tag, Press press);
    void pressed(MenuItem &item, Press press);
    void hearAnswer(const Outcome &outcome, int foundStep);

    NodePtr mSpinner;
    int mWaits = 0;
    int mBackTag = 0;
    bool mChosen = false; // a choice is being dealt with
};
