// Whatever is sent to a friend reaches server and messenger once, and the right friend.

#include "tests/Playing.h"

#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Server.h"
#include "core/state/Friends.h"
#include "core/state/Mail.h"
#include "core/ui/NetReconnect.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "engine/MainThread.h"
#include "host/Activity.h"
#include "lab/Crowd.h"
#include "social/FriendGridLayer.h"
#include "social/InviteScene.h"
#include "social/MailBoxScene.h"
#include "social/SendMailListScene.h"

#include <mutex>

namespace {

// Boasts with what a result knows of a friend, who may be on no list.
class Boast : public Screen {
    bool init() override {
        if (!Screen::init())
            return false;
        addButtons(1, std::array{Button{Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}}});
        return true;
    }
    void menuClicked(int) override {
        // Takes the first friend of the list, which is why the case expects u1, and hands over the
        // template itself.
        sendMessage(ClsProfile::get().mFriendList[0], MessageKind::BoastRankUp, {.templateId = "3366"});
    }
};

// Writes down what server and messenger hear.
struct Ears {
    Ears(int lost, int refused) { // commands: one finds no server at first, one is refused
        // Only link messages are written down, receiver and then template, each followed by a
        // space. The cases spell them the same way, as in "u1 2175 ", so a message sent twice
        // would make the text longer.
        setActivityListener([this](const std::string &name, const PhoneValues &arguments) {
            const std::lock_guard lock(mutex);
            if (name == "KakaoSendLinkMessage")
                messages +=
                    std::get<std::string>(arguments[0]) + " " + std::get<std::string>(arguments[1]) + " ";
        });
        // The lambda is mutable because it forgets the lost command after its first loss. A 0 for
        // either number means that nothing is lost or refused.
        setServerClient([this, lost, refused](int command, const auto &answered, const About &) mutable {
            // A command is written down here and not when it is first sent, so one that got lost
            // counts only once it has been repeated.
            const auto answer = [this, command, answered, refused] {
                asked.push_back(command);
                const bool yes = command != refused;
                runOnMain([=] { answered({command, yes ? 100 : 400, yes}); });
            };
            if (command != lost)
                return answer();
            // Cleared before asking, so that a later request with the same command gets through.
            lost = 0;
            NetReconnect::ask(answer);
        });
        // The purchase succeeds at once, so the gift of rubies goes on to its message without a
        // shop.
        buy = [](int, int, const std::function<void()> &bought) { bought(); };
    }
    // The activity listener holds a pointer to this object and must be gone before it is.
    ~Ears() {
        setActivityListener({});
        buy = nullptr;
    }
    std::vector<int> asked;
    std::string messages;
    std::mutex mutex;
};

// Gives each screen the same plain function type, so that the table can hold them side by side. A
// screen that needs an argument is made by a lambda without captures instead.
template <class T>
NodePtr make() {
    return create<T>();
}

// The requests stand in the order in which they are made, and the last one is the one that sends.
// The tests take it with back() to lose or refuse it, so a new case has to keep that order. An
// empty list means that only the messenger is spoken to.
const struct {
    const char *name;
    NodePtr (*open)();
    const char *way;
    std::vector<int> asked; // of the server
    const char *message;    // receiver and template
    const char *told;       // by a reward that lies there by then, or else by a notice
} cases[] = {
    {"a potion",
     make<SendMailListScene>,
     "送藥水, ok",
     {Cmd::FriendList, Cmd::SendShell},
     "u1 2175 ",
     "成功發送訊息給好友。"},
    {"a call",
     make<SendMailListScene>,
     "叫醒好友, ok",
     {Cmd::FriendList, Cmd::SendShell},
     "u2 3405 ",
     "成功發送訊息給好友。"},
    {"thanks",
     make<MailBoxScene>,
     "領取, ok",
     {Cmd::Mailbox, Cmd::TakeMail, Cmd::SendShell},
     "u1 2175 ",
     "成功發送訊息給好友。"},
    {"a wish",
     make<AskSoraLayer>,
     "拜託, ok",
     {Cmd::AskList, Cmd::AskShell},
     "u1 2176 ",
     "成功發送訊息給好友。"},
    {"an item", make<ItemGiftSendLayer>, "送出, ok", {Cmd::SendItem}, "u1 3440 ", "成功發送訊息給好友。"},
    {"rubies", [] { return NodePtr(create<GiftLayer>(601)); }, "選擇", {}, "u1 3397 ", "你也獲得"},
    {"an invitation",
     make<InviteScenePopup>,
     "邀請, 確認",
     {Cmd::InviteList, Cmd::InviteReward},
     "u1 2173 ",
     "多了一片拼圖"},
    {"a boast", make<Boast>, "ok", {}, "u1 3366 ", "成功發送訊息給好友。"},
};

void prepare() {
    fillCrowd(2);
    // The two friends get different mail states, so that the list offers a potion for the first
    // and a call for the second.
    for (const FriendRow &player : ClsProfile::get().mFriendList) {
        player->setMailState(player->getUserId() == "friend1" ? 1 : 3);
        player->setInviteState(1);
    }
}

TEST(Messages, ReachServerAndMessengerOnce) {
    // Cases that ask the server nothing have nothing to lose and run once. Eight cases, two of
    // them without requests, make 14 rounds.
    for (const auto &c : cases)
        for (const bool lost : {false, true}) {
            if (lost && c.asked.empty())
                continue;
            Game game;
            prepare();
            Ears ears(lost ? c.asked.back() : 0, 0);
            game.open(c.open()).settle(2).press(c.way).settle(3);
            if (lost)
                game.press("重新連線").settle(3);
            // The same list is expected with and without a loss, so a request that is repeated too
            // often shows up as one entry too many.
            EXPECT_EQ(ears.asked, c.asked) << c.name << lost;
            EXPECT_EQ(ears.messages, c.message) << c.name << lost;
        }
}

TEST(Messages, TellOnceThatTheyHaveArrived) {
    for (const auto &c : cases) {
        Game game;
        prepare();
        Ears ears(0, 0);
        game.open(c.open()).settle(2).press(c.way).seconds(4);
        // Each of the three texts must be seen exactly when the case names it. A reward that tells
        // of the message therefore must not bring the plain notice as well.
        for (const std::string words : {"成功發送訊息給好友。", "你也獲得", "多了一片拼圖"})
            EXPECT_EQ(game.sees(words), std::string(c.told).ends_with(words)) << c.name << game.text();
        EXPECT_TRUE(game.sees(c.told)) << c.name;
    }
}

// A refusal by either is told, and then everything can be pressed again.
TEST(Messages, LeaveNoScreenWaiting) {
    for (const auto &c : cases)
        for (const bool byServer : {false, true}) {
            if (byServer && c.asked.empty())
                continue;
            Game game;
            prepare();
            // Only one side refuses in each round: the messenger by this error, or the server by
            // the command given to Ears.
            activityManners().messageError = byServer ? 0 : -500;
            Ears ears(0, byServer ? c.asked.back() : 0);
            game.open(c.open()).settle(2);
            // Remembered before anything is pressed. Another screen in front later means that a
            // notice has come up, and this one has to be in front again at the end.
            Screen *const screen = Screen::front();
            game.press(c.way).settle(3);
            activityManners().messageError = 0;
            EXPECT_NE(Screen::front(), screen) << c.name << " isn't told of, " << byServer;
            // Here the refused request comes after the mail has been taken. The first press closes
            // the notice, the second answers the question again, which has to make exactly one
            // more request.
            if (const size_t asked = ears.asked.size(); byServer && c.name == std::string("thanks")) {
                game.press("確認").settle(1).press("確認").settle(
                    3); // the letter is gone, the question isn't
                EXPECT_EQ(ears.asked.size(), asked + 1);
            }
            // Bounded, so that a popup which can't be closed fails the test and doesn't hang it.
            for (int i = 0; i < 4 && Screen::front() != screen; ++i)
                game.back().settle(1);
            EXPECT_EQ(Screen::front(), screen) << c.name << byServer;
            // Being in front isn't enough, as a screen that still waits for its answer would be
            // there too.
            EXPECT_TRUE(screen->isIdle()) << c.name << byServer;
        }
}

} // namespace
