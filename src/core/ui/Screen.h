#pragma once

#include "core/ClsKakao.h"
#include "core/Post.h"
#include "core/Server.h"
#include "core/ui/Panel.h"
#include "engine/SceneFile.h"

#include <vector>

class Tutorial;
struct MessageLook;
struct Lesson;

// What has a say of its own: a scene of the game or a popup. Screens ask the server and the messenger, hear
// their answers, and tell one another what has happened.
class Screen : public Panel {
public:
    // The one in front: the topmost popup that isn't about to leave, or else the running scene.
    static Screen *front();
    static Screen *of(Node &node); // that the node stands on

    // Someone above has closed, coins or rows have changed: show it.
    virtual void uncovered() {}

    // Waiting covers the screen with a spinner; waits count.
    void startWaiting();
    void endWaiting();
    bool isWaiting() const { return mWaits > 0; }

    // Who gets the answers of this screen now: itself, what it lay on if it has closed, or nobody.
    virtual Screen *heir() { return isRunning() ? this : nullptr; }

    // How the messages look that it is told.
    virtual const MessageLook &messageLook() const;

    // Whether a choice with that tag counts now.
    bool admits(int tag) const;

    // Only what closes it counts yet: see `letBeRead`.
    bool isBeingRead() { return board().child(ReadingTag); }

    // Something moves: nobody can choose until the function returned is called.
    std::function<void()> moving();

    // Shows something for so long, over everything else on the screen. It takes no input and keeps none off.
    void announce(const NodePtr &notice, float seconds, std::function<void()> then = {});

    // Nothing lies on it or moves, no tutorial, no request, no change of scene.
    bool isIdle() const;

    bool backPressed() override;

protected:
    bool init() override;

    // What the player does, and what other screens tell.
    virtual void tapped(Vec2 /*point*/) {} // beside the buttons
    virtual void doNotification(int /*code*/) {}

    // For buttons that come by themselves and cost something at one tap: nobody who taps about buys it
    // unread. All is deaf at first, and then all but Press::Close until no finger has come down for a while.
    void letBeRead();

    // Asks the server under a spinner. Asked while closing, it belongs to what lies beneath. A refusal has
    // been told to the player by the time `answered` is called, unless the screen has a rule of its own for
    // it.
    void request(int command, const About &about = {});
    virtual void answered(int /*command*/, bool /*ok*/) {}
    virtual bool hasRuleFor(int /*command*/, int /*result*/) { return false; }

    // Sends a message of that MessageKind through the messenger, whoever it is for, and waits and refuses
    // like a request. The server is asked first where the kind wants it.
    void sendMessage(const FriendRow &to, int kind, const MessageWords &words = {});
    virtual void messageAnswered(int /*kind*/, bool /*arrived*/) {}

    // The captain gull explains: see Tutorial.h. `learnt` comes after the last lesson.
    void teach(std::vector<Lesson> lessons, std::function<void()> learnt = {});
    Tutorial *tutorial() const;
    virtual bool stands() const { return true; } // she waits for that

    bool touchBegan(const Touch &) override { return true; }
    void touchEnded(const Touch &touch) override;
    virtual bool acceptsChoices() const { return !isWaiting() && !*mMoves && !mChosen; }

    // All that are shown, back to front.
    static std::vector<Screen *> all();

private:
    friend class Panel;
    static constexpr int ReadingTag = 90202;
    void decide(std::function<void()> choice);
    int beginAsking();
    static void giveStepBack(int found);
    void hearAnswer(const Outcome &outcome, int foundStep);
    void hearMessenger(int kind, bool arrived, int foundStep);

    NodePtr mSpinner;
    int mWaits = 0;
    bool mChosen = false; // a choice is being dealt with

    // Shared with what `moving` returns, which the screen itself may keep.
    const std::shared_ptr<int> mMoves = std::make_shared<int>();
};
