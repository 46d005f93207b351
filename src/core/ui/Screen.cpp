/*
 * Finds the screen in front, decides whether input counts, and takes requests and messages to the
 * server and the messenger and their answers back. Asking raises the spinner and sets the game's
 * step to `Step::Answer`. When the answer comes, the asking screen ends its wait, and its heir at
 * that moment gives the old step back and is told the result. Waits, movements and a choice in
 * progress all block input through `acceptsChoices`.
 */
#include "core/ui/Screen.h"

#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/ui/Pane.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Spinner.h"
#include "core/ui/Tutorial.h"
#include "core/words/People.h"
#include "engine/Action.h"

#include <algorithm>
#include <ranges>

namespace {

// A press is seen before it acts.
constexpr float PressSeconds = 0.05f;

constexpr float TapSlop = 20;

// The messenger may never answer. Time stands while its own page is shown.
constexpr float MessengerSeconds = 20;

constexpr int TutorialTag = 90200;
// Spinners cover tutorials, and notices cover both. `ReadingZ` counts on the board, the others on
// the screen itself.
enum Z { ReadingZ = 800, TutorialZ = 900, SpinnerZ = 1000, NoticeZ = 1100 };

// Messages that the server must allow first, and what is said when it doesn't.
struct Permission {
    int kind, command;
    const char *refused = "NETWORK_ERR_MSG4";
};
// A kind that isn't listed goes to the messenger without asking the server.
constexpr Permission permissions[] = {
    {MessageKind::SendShell, Cmd::SendShell},      {MessageKind::WakeUp, Cmd::SendShell},
    {MessageKind::AskInvite, Cmd::InviteForBlock}, {MessageKind::AskCompass, Cmd::AskCompass},
    {MessageKind::AskShell, Cmd::AskShell},        {MessageKind::ItemGift, Cmd::SendItem, "NETWORK_ERR_MSG3"},
};

// Keeps everything off at first, then only watches, and goes when no finger has come down for a while.
class ReadingPane : public Pane {
    static constexpr float CalmSeconds = 0.75f;

    // Two clocks run. "seen" ends the full cover after 0.75 seconds, touched or not; "calm" starts
    // again with each touch and removes the pane. After a touch at 0.5 seconds the cover ends at
    // 0.75 and the pane goes at 1.25.
    void entered() override {
        after("seen", CalmSeconds, [this] { covering = false; });
        awaitCalm();
    }
    bool touchBegan(const Touch &) override {
        awaitCalm();
        return covering;
    }
    void awaitCalm() {
        after("calm", CalmSeconds, [this] { removeFromParent(); });
    }
};

// A parent comes before its children, and these in their order, which gives the list from back to
// front. A node that isn't running is left out with all that is beneath it.
void collect(Node &node, std::vector<Screen *> &screens) {
    if (!node.isRunning())
        return;
    if (auto *screen = dynamic_cast<Screen *>(&node))
        screens.push_back(screen);
    for (const NodePtr &child : node.children())
        collect(*child, screens);
}

} // namespace

bool Screen::init() {
    touchable = true;
    hear("notification", [this](const std::string &code) { doNotification(std::atoi(code.c_str())); });
    return Panel::init();
}

std::vector<Screen *> Screen::all() {
    std::vector<Screen *> screens;
    collect(director().root(), screens);
    return screens;
}

// Searches from the top down. A screen that leaves its answers to another, or to nobody, is not
// its own heir and is passed over.
Screen *Screen::front() {
    const std::vector<Screen *> screens = all();
    const auto front = std::ranges::find_if(std::views::reverse(screens),
                                            [](Screen *screen) { return screen->heir() == screen; });
    return front == screens.rend() ? nullptr : *front;
}

Screen *Screen::of(Node &node) {
    for (Node *above = &node; above; above = above->parent())
        if (auto *screen = dynamic_cast<Screen *>(above))
            return screen;
    return nullptr;
}

const MessageLook &Screen::messageLook() const {
    return gullTells;
}

// ---- what the player does

bool Screen::admits(int tag) const {
    // During a tutorial only the button of the present lesson counts.
    const Tutorial *tutorial = this->tutorial();
    return acceptsChoices() && (!tutorial || tutorial->lesson()->button == tag);
}

// The count is shared, so the function may be called after the screen has gone. Its copies share
// `over`: the first call takes 1 off the count, later ones take 0, and calling twice can't free a
// movement that is still going on elsewhere.
std::function<void()> Screen::moving() {
    ++*mMoves;
    return [moves = mMoves, over = std::make_shared<bool>()] { *moves -= !std::exchange(*over, true); };
}

bool Screen::isIdle() const {
    // A popup that is about to leave still lies there: it tells how it closed when it has left.
    return Screen::acceptsChoices() && !tutorial() && !director().isChanging() && front() == this &&
           all().back() == this;
}

// `mChosen` refuses other choices until the press has been seen. It falls before `choice` runs, so
// that what the choice does finds the screen open to input again.
void Screen::decide(std::function<void()> choice) {
    mChosen = true;
    after("choice", PressSeconds, [this, choice = std::move(choice)] {
        mChosen = false;
        choice();
    });
}

// False means that nothing was done. During a tutorial it does nothing even if the lesson's button
// is the back button.
bool Screen::backPressed() {
    if (!mBackTag || tutorial() || !admits(mBackTag) || ClsProfile::get().mMenuTutorialActive)
        return false;
    menuClicked(mBackTag);
    return true;
}

// Only the distance between start and end counts: 19 is a tap, 20 isn't, and a finger that wanders
// and returns still taps.
void Screen::touchEnded(const Touch &touch) {
    if (acceptsChoices() && (touch.position - touch.start).length() < TapSlop)
        tapped(touch.position);
}

// On the board: a popup's time begins when it can be seen.
void Screen::letBeRead() {
    board().add(create<ReadingPane>(), ReadingZ, ReadingTag);
}

// ---- tutorials and notices

void Screen::teach(std::vector<Lesson> lessons, std::function<void()> learnt) {
    // The old tutorial must go first, because both would have the same tag and `tutorial` finds
    // them by it.
    removeChild(TutorialTag);
    // What has nothing to say or to show is left out: nobody could lead on from it.
    std::erase_if(lessons,
                  [](const Lesson &it) { return it.text.empty() && it.holes.empty() && !it.button; });
    if (lessons.empty())
        return learnt ? learnt() : void();
    const Ptr<Tutorial> tutorial = create<Tutorial>(std::move(lessons), std::move(learnt));
    add(tutorial, TutorialZ, TutorialTag);
    // On a screen that doesn't stand yet the tutorial is added but not begun here.
    if (stands())
        tutorial->begin();
}

Tutorial *Screen::tutorial() const {
    return child<Tutorial>(TutorialTag);
}

// Grows to 1.2 times its size, settles, stays for `seconds` and shrinks, which takes 0.25 seconds
// more in all. The size is read from `scale.x` alone, so the notice should be scaled evenly.
void Screen::announce(const NodePtr &notice, float seconds, std::function<void()> then) {
    const float size = notice->scale.x;
    notice->scale = {0, 0};
    notice->opacity = 0;
    add(notice, NoticeZ);
    notice->run(sequence(together(scaleTo(0.1f, size * 1.2f), fadeIn(0.1f)), scaleTo(0.05f, size),
                         delay(seconds), together(scaleTo(0.1f, 0), fadeOut(0.1f)),
                         call([notice = notice.get(), then = std::move(then)] {
                             notice->removeFromParent();
                             if (then)
                                 then();
                         })));
}

// ---- server and messenger

void Screen::startWaiting() {
    if (mWaits++)
        return;
    mSpinner = create<Spinner>();
    add(mSpinner, SpinnerZ);
}

void Screen::endWaiting() {
    // A call too many is ignored. With two waits the first call only counts down, and the second
    // removes the spinner.
    if (mWaits == 0 || --mWaits)
        return;
    std::exchange(mSpinner, nullptr)->removeFromParent();
}

// Waits, and remembers the step that the screen was in.
int Screen::beginAsking() {
    startWaiting();
    return std::exchange(ClsPublic::get().mFuncCase, int(Step::Answer));
}

// Unless something else has begun meanwhile.
void Screen::giveStepBack(int found) {
    // Answers may come in either order. If the step was 3, the first request finds 3 and a second
    // one finds `Answer`. Whichever is answered first, the step is 3 after both.
    if (int &step = ClsPublic::get().mFuncCase; step == Step::Answer)
        step = found;
}

void Screen::request(int command, const About &about) {
    Screen *asker = heir();
    // With no heir the command is still sent, but nobody hears the answer.
    if (asker != this)
        return asker ? asker->request(command, about) : askServer(command, {}, about);
    // `self` keeps the screen alive until the answer comes. The wait ends on the screen that began
    // it, while the heir is looked up anew, since the screen may have closed meanwhile.
    askServer(
        command,
        [self = Ptr<Screen>(this), found = beginAsking()](const Outcome &outcome) {
            self->endWaiting();
            if (Screen *receiver = self->heir())
                receiver->hearAnswer(outcome, found);
        },
        about);
}

// The step is given back first, so the refusal and `answered` already work with the old one.
void Screen::hearAnswer(const Outcome &outcome, int found) {
    giveStepBack(found);
    if (!outcome.ok && !hasRuleFor(outcome.command, outcome.result))
        tellRefusal();
    answered(outcome.command, outcome.ok);
}

void Screen::sendMessage(const FriendRow &to, int kind, const MessageWords &words) {
    // Unlike a request, a message that has no heir is dropped.
    Screen *asker = heir();
    if (asker != this)
        return asker ? asker->sendMessage(to, kind, words) : void();

    ClsKakao::KakaoMessageSetting(to, kind);
    ClsMsg &message = ClsMsg::get();
    if (words.templateId)
        message.msgTemplateId = words.templateId;
    // Nothing has been asked yet, so there is no wait to end, and handing in the current step
    // leaves it as it is.
    if (message.msgLineId.empty()) {
        message.msgPopupText = localized("SEND_MESSAGE_ERR_MSG2");
        return hearMessenger(kind, false, ClsPublic::get().mFuncCase);
    }
    // Making this function already starts the wait, as `beginAsking` runs in its capture.
    const auto heard = [self = Ptr<Screen>(this), kind, found = beginAsking()](bool arrived) {
        director().overlay().cancel("messenger");
        self->endWaiting();
        if (Screen *receiver = self->heir())
            receiver->hearMessenger(kind, arrived, found);
    };
    // The timeout and the server's refusal take this out before they call it, so one of them can't
    // answer again after the other.
    ClsKakao::get().mAnswered = heard;
    // Holds a copy of the whole ClsMsg as it is now. Screens may write to the shared one while the
    // server is asked, and the message still goes out as it was prepared.
    const auto handOn = [message, words] {
        ClsMsg::get().msgPopupText = ClsKakao::whyNotSent(); // the messenger may know better
        ClsKakao::KakaoSendLinkMessage_Android(message.msgLineId, message.msgTemplateId,
                                               ClsProfile::get().mNickname, words.title, words.extra);
        // Beside the screen, which may be gone by then and would be held for ever.
        director().overlay().after("messenger", MessengerSeconds, [] {
            if (const auto answer = std::exchange(ClsKakao::get().mAnswered, nullptr))
                answer(false);
        });
    };

    const auto *const permission = std::ranges::find(permissions, kind, &Permission::kind);
    if (permission == std::end(permissions))
        return handOn();
    // Must be written before asking: if the server refuses, `hearMessenger` shows this text. If it
    // allows the message, `handOn` replaces it.
    message.msgPopupText = localized(permission->refused); // and so may the server
    askServer(permission->command, [handOn](const Outcome &outcome) {
        if (outcome.ok)
            return handOn();
        if (const auto answer = std::exchange(ClsKakao::get().mAnswered, nullptr))
            answer(false);
    });
}

// An empty reason shows no box, but `messageAnswered` is called in any case. When a login is
// needed, OK logs out and the close button does nothing more.
void Screen::hearMessenger(int kind, bool arrived, int found) {
    giveStepBack(found);
    const bool loggedOut = ClsProfile::get().mLoginNeeded == 1;
    if (const std::string &why = ClsMsg::get().msgPopupText; !arrived && !why.empty())
        showMessage(why, loggedOut ? ClsKakao::logOut : std::function<void()>());
    messageAnswered(kind, arrived);
}
