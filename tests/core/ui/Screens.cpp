/*
 * Tests what screens and popups owe each other, with small ones made here that write down what
 * happens to them. A button leads to menuClicked, from there a request or a message goes out, and
 * its answer comes back to answered or messageAnswered, or to the popup below if the asking one
 * has gone. State and step in ClsPublic are shared by all that is open, so many tests check that
 * they are given back. The last test taps about at random and looks for anything left over.
 */
#include "tests/Playing.h"

#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Modes.h"
#include "core/Sounds.h"
#include "core/Steps.h"
#include "core/Tables.h"
#include "core/ui/Congratulation.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/Popup.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "engine/Action.h"
#include "engine/Chance.h"
#include "engine/Input.h"
#include "host/Activity.h"
#include "lab/Showcase.h"

#include <gmock/gmock.h>

namespace {

// Two buttons, each with a question for somebody else, and notes of all that comes back.
class Asking : public Popup {
public:
    // Only a reference is kept, so the caller's text has to outlive the popup.
    explicit Asking(std::string &heard)
        : mHeard(heard) {}

private:
    // The popup's own init comes first, and if it fails no buttons are added. The other classes
    // here keep to the same order.
    bool init() override {
        if (!Popup::init())
            return false;
        const Button buttons[] = {
            {Tag::Ok, "sprite/%s/bt_ok.png", {100, 300}},
            {Tag::SendGift, "sprite/%s/bt_comment_gift.png", {300, 300}},
            {Tag::Close, "effect/sprite/bt_x.png", {600, 400}, Press::Close},
        };
        addButtons(1, buttons);
        return true;
    }
    void menuClicked(int tag) override {
        if (tag == Tag::Ok)
            request(Cmd::FriendInfo);
        else if (tag == Tag::SendGift)
            sendMessage(ClsProfile::get().mFriendList[0], MessageKind::SendShell);
        else
            close();
    }
    void answered(int command, bool ok) override {
        // The command's number is written out, so an answer to another question would be noticed.
        mHeard += std::to_string(command) + (ok ? " yes " : " no ");
    }
    void messageAnswered(int, bool arrived) override { mHeard += arrived ? "arrived " : "lost "; }
    // By the time the answer comes this popup has gone, so it must reach whoever is below.
    void moveScene(int) override { request(Cmd::Quests); } // asked on leaving
    void uncovered() override { mHeard += "uncovered "; }

    std::string &mHeard;
};

TEST(Screen, IsAsBeforeAfterEveryAnswer) {
    const struct {
        const char *way;
        // The command that is refused, and the messenger's error; 0 means that there is none.
        int refused, messageError;
        // In the second row the refusal opens a message, so the second "ok" presses that one's
        // button, and its closing uncovers this popup. In the last row the messenger has no error,
        // but the refused SendShell still makes the message count as lost.
        const char *heard;
    } cases[] = {
        {"ok", 0, 0, "70 yes "},
        {"ok, ok", Cmd::FriendInfo, 0, "70 no uncovered "}, // the second is the message's
        {"bt_comment_gift", 0, 0, "arrived "},
        {"bt_comment_gift", 0, -16, "lost "},
        {"bt_comment_gift", Cmd::SendShell, 0, "lost "},
    };
    for (const auto &c : cases) {
        Game game;
        ClsKakao::listen();
        activityManners().messageError = c.messageError;
        // The gift button takes the first friend, so the list must not be empty.
        ClsProfile::get().mFriendList = {new ClsList("1", "阿寶", "", false, true, "1")};
        ClsPublic::get().setState(State::FriendInfo);
        ClsPublic::get().mFuncCase = Step::Wait;
        game.refuse(c.refused);
        std::string heard;
        const NodePtr scene = create<Layer>();
        scene->add(create<Asking>(heard));
        game.open(scene).settle().press(c.way).settle(3);
        EXPECT_EQ(heard, c.heard) << c.way;
        // Asking moves the step on for a while; after a yes, a no or a lost message it has to be
        // back where it was.
        EXPECT_EQ(ClsPublic::get().mFuncCase, Step::Wait) << c.way;
    }
}

TEST(Screen, InheritsWhatAPopupAskedOnLeaving) {
    Game game;
    std::string below, above;
    const NodePtr scene = create<Layer>();
    scene->add(create<Asking>(below));
    scene->add(create<Asking>(above));
    // "back" closes the upper popup, which asks for Quests as it leaves. The lower one is first
    // uncovered and then gets the answer, while the upper one hears nothing more.
    game.open(scene).settle().press("back").settle();
    EXPECT_EQ(game.lastRequest(), Cmd::Quests);
    EXPECT_EQ(below, "uncovered " + std::to_string(Cmd::Quests) + " yes ");
    EXPECT_EQ(above, "");
}

// Holds a state of its own for as long as it is open. Its close is made public so that the test
// can choose the moment.
class WithState : public Popup {
public:
    explicit WithState(int state)
        : mState(state) {}
    using Popup::close;

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(mState);
        return true;
    }

    const int mState;
};

TEST(Popup, GivesBackTheStateWhicheverClosesFirst) {
    const struct {
        // The first row closes the upper popup first, as usual. The second takes the lower one
        // away from under it, the third opens the upper one two steps after the lower one was told
        // to close, and the fourth leaves thirty steps between them.
        int lowerCloses, upperOpens, upperCloses; // after so many steps
    } cases[] = {{90, 30, 60}, {60, 30, 90}, {30, 32, 90}, {30, 60, 90}};
    for (const auto &c : cases) {
        Game game;
        const NodePtr scene = create<Screen>();
        game.open(scene).settle();
        ClsPublic::get().setState(State::Map);
        ClsPublic::get().mFuncCase = 27;
        const Ptr<WithState> lower = create<WithState>(State::Shop);
        scene->add(lower, 1);
        Ptr<WithState> upper;
        // The steps are taken at the end of each pass. upper is empty until it opens, so a new row
        // must close it later than that. The last closing is at 90, which leaves ten steps to
        // finish.
        for (int step = 0; step < 100; ++step, game.steps()) {
            if (step == c.lowerCloses)
                lower->close();
            if (step == c.upperOpens)
                scene->add(upper = create<WithState>(State::AskShells), 2);
            if (step == c.upperCloses)
                upper->close();
        }
        // It must be the map's state and not that of the shop, even where the upper popup came
        // while the shop was open and outlived it.
        EXPECT_EQ(ClsPublic::get().getState(), State::Map) << c.lowerCloses << ' ' << c.upperOpens;
        EXPECT_EQ(ClsPublic::get().mFuncCase, 27) << c.lowerCloses << ' ' << c.upperOpens;
    }
}

// A fanfare would be trodden on by the popup's own bubbles.
TEST(Popup, OpensWithOneSound) {
    const struct {
        std::function<void()> opens;
        int sound;
    } cases[] = {
        {[] { showMessage("藥水用完囉"); }, Sound::Popup},
        {[] { congratulate({.feast = Feast::RubyGift, .things = {{Goods::Keys, 3}}}); }, Sound::Success},
    };
    for (const auto &c : cases) {
        Game game;
        game.open(create<Screen>());
        // The screen may have made sounds already, so only those after this number are looked at.
        const size_t before = game.sounds().size();
        c.opens();
        game.seconds(1);
        // The list has to match exactly, so a second sound would fail even if the right one is
        // among them.
        EXPECT_THAT(std::vector(game.sounds().begin() + long(before), game.sounds().end()),
                    testing::ElementsAre(SoundEffectFiles[c.sound]));
    }
}

// Sells something at one tap, and may have come by itself.
class Seller : public Popup {
public:
    // The count belongs to the test, which has to keep it for as long as the popup lives.
    Seller(bool comesByItself, int &sold)
        : mComesByItself(comesByItself)
        , mSold(sold) {}

private:
    bool init() override {
        const Button buttons[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}, Press::Stay},
                                  {Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close}};
        if (!Popup::init())
            return false;
        if (mComesByItself)
            letBeRead();
        addButtons(1, buttons);
        return true;
    }
    // Both sides of the choice have to be void, hence the cast around the counting.
    void menuClicked(int tag) override { tag == Tag::Close ? close() : void(++mSold); }

    const bool mComesByItself;
    int &mSold;
};

// Whoever taps about when something comes by itself hasn't read what it costs. Who has opened it may be
// quick.
TEST(Popup, SellsNothingToFingersThatTapAbout) {
    const struct {
        const char *who;
        bool comesByItself;
        // Steps before the first touch, steps that each touch is held, how many touches there are,
        // and by how many thumbs in turn.
        int first, between, taps, thumbs; // the first two in steps
        bool buys;
    } cases[] = {
        {"taps on", true, 0, 20, 50, 1, false},           {"and with two thumbs", true, 0, 12, 50, 2, false},
        {"taps now and then", true, 0, 40, 50, 1, false}, {"is quick", true, 24, 3, 1, 1, false},
        {"holds on", true, 24, 20, 1, 1, false},          {"has read", true, 60, 3, 1, 1, true},
        {"taps once more", true, 18, 60, 2, 1, true},     {"has opened it", false, 12, 3, 1, 1, true},
    };
    // Lies on the button that sells.
    constexpr Vec2 place{400, 93};
    for (const auto &c : cases) {
        Game game;
        int sold = 0;
        game.open(create<Screen>()).settle();
        showPopup(create<Seller>(c.comesByItself, sold));
        game.steps(c.first);
        for (int i = 0; i < c.taps; ++i) { // a thumb leaves when the other one is down
            // With two thumbs, thumb 0 goes down first and thumb 1 follows while 0 is still there;
            // only then does 0 leave. So the screen is hardly ever without a finger. With one
            // thumb both numbers are 0, which is a plain tap.
            touchDown(i % c.thumbs, place);
            game.steps(c.between);
            touchUp((i + 1) % c.thumbs, place);
        }
        EXPECT_EQ(sold > 0, c.buys) << c.who;
    }
}

// But not by the first taps, which were meant for what lay there before.
TEST(Popup, LetsFingersThatTapAboutLeave) {
    Game game;
    int sold = 0;
    game.open(create<Screen>()).settle();
    showPopup(create<Seller>(true, sold));
    // The place is that of the closing button. The first two taps must leave the popup open, and
    // after two more it has to be gone, so nobody is locked in by tapping on.
    for (const bool stays : {true, false}) {
        for (int i = 0; i < 2; ++i)
            game.tap({583, 394}).steps(15);
        EXPECT_EQ(Popup::topmost() != nullptr, stays);
    }
}

TEST(NetReconnect, HoldsTheSceneUntilThePlayerTriesAgain) {
    Game game;
    const NodePtr scene = create<Layer>();
    int steps = 0, again = 0;
    // Counts the scene's steps, which shows whether it is held: the number stands still while the
    // popup is open.
    scene->schedule("step", 0, [&] { ++steps; });
    game.open(scene).steps(10);
    ClsPublic::get().setState(State::Shop);
    ClsPublic::get().mFuncCase = Step::Answer;

    // Two ask before anything is settled. They share one popup, so a single press has to call both
    // and leave none open.
    for (int asked = 0; asked < 2; ++asked)
        NetReconnect::ask([&] { ++again; });
    const int stepsBefore = steps;
    // "back" is no way out: the scene must stay held and nobody may be called.
    game.settle().press("back").settle();
    EXPECT_EQ(steps, stepsBefore);
    EXPECT_EQ(again, 0);

    game.press("重新連線").settle().steps();
    EXPECT_GT(steps, stepsBefore);
    EXPECT_EQ(again, 2); // both who wait, from one popup
    EXPECT_EQ(Popup::topmost(), nullptr);
    // The popup must not leave its own state or step behind, or the shop wouldn't know the answer
    // it is waiting for.
    EXPECT_EQ(ClsPublic::get().getState(), State::Shop);
    EXPECT_EQ(ClsPublic::get().mFuncCase, Step::Answer);
}

class Taught : public Screen {
public:
    std::string pressed;

private:
    bool init() override {
        if (!Screen::init())
            return false;
        const Button buttons[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {100, 300}},
                                  {Tag::Close, "effect/sprite/bt_x.png", {600, 400}}};
        addButtons(1, buttons);
        // Three steps: a text, a hole over the Ok button that wants just this button, and another
        // text. The function is called when the last one is done.
        teach({{.text = "看這裡！"}, {.holes = {{{180, 267}}}, .button = Tag::Ok}, {.text = "很好！"}},
              [this] { pressed += "learnt "; });
        return true;
    }
    void menuClicked(int tag) override { pressed += tag == Tag::Ok ? "ok " : "close "; }
};

TEST(Tutorial, LetsOnlyThatBePressedWhichItShows) {
    // In the last row the first tap leads on from the text, the second goes through the hole and
    // presses Ok, and the third ends the last text. That third tap lies on the closing button but
    // mustn't press it; only the fourth, after the lesson, does.
    const struct {
        std::vector<Vec2> taps;
        const char *pressed;
    } cases[] = {
        {{{180, 267}}, ""},                 // leads on from the text
        {{{9, 9}, {626, 373}, {9, 9}}, ""}, // all that is dark is dead
        {{{9, 9}, {180, 267}}, "ok "},
        {{{9, 9}, {180, 267}, {626, 373}, {626, 373}}, "ok learnt close "},
    };
    for (const auto &c : cases) {
        Game game;
        const Ptr<Taught> screen = create<Taught>();
        game.open(screen).seconds(0.5f);
        for (const Vec2 tap : c.taps)
            game.tap(tap).seconds(0.5f);
        EXPECT_EQ(screen->pressed, c.pressed) << c.taps.size();
    }
}

// ---- all of them, in any order

TEST(Popups, LeaveNothingBehindWhateverIsDoneToThem) {
    // Where their buttons are, and the room's list.
    const Vec2 places[] = {{584, 390}, {400, 93},  {400, 180}, {400, 240}, {472, 87},
                           {634, 87},  {403, 143}, {771, 451}, {20, 20}};
    // The fixed seed makes each run tap the same way, so a failure can be repeated.
    Game game({.seed = 7});
    game.open(popupRoom()).settle();
    // Steps are counted and not taps, as the pause after a tap may be anything from 0 to 30 steps.
    while (game.stepsTaken() < 15000) {
        // Without a popup this taps the list in three of four turns, 2/3 + 1/3 * 1/4, to open the
        // next one; with a popup only in one of four, so that the buttons get their share.
        if ((!Popup::topmost() && chance(0, 2) > 0) || chance(0, 3) == 0)
            game.tap({60 + float(chance(0, 680)), 256 + float(chance(0, 148))});
        else if (chance(0, 9) == 0)
            game.back();
        else
            game.tap(places[chance(0, int(std::size(places)) - 1)]);
        if (!Screen::front()) // the player has left the room
            game.open(popupRoom());
        game.steps(chance(0, 30));
    }

    game.settle();
    // Goes through the first eight places in turn, up to 25 times, until the last popup is closed.
    // The ninth, in the corner, isn't used here.
    for (int tries = 0; Popup::topmost() && tries < 200; ++tries)
        game.tap(places[tries % 8]).settle();
    EXPECT_EQ(Popup::topmost(), nullptr) << game.text();
    // Makes sure that the tapping did open popups; otherwise the test would pass without having
    // tried anything.
    EXPECT_GT(std::ranges::count(game.sounds(), SoundEffectFiles[Sound::Popup]), 100);
    // An empty scene takes the room's place first, so that what is still there afterwards has
    // really been left behind.
    game.open(create<Layer>()).settle();
    EXPECT_THAT(game.leftovers(), testing::IsEmpty());
}

} // namespace
