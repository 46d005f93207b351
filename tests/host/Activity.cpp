#include "tests/Playing.h"

#include "core/Cipher.h"
#include "engine/Application.h"
#include "engine/Http.h"
#include "engine/Layer.h"
#include "engine/MainThread.h"
#include "engine/Pictures.h"
#include "host/Activity.h"

#include <algorithm>

namespace {

// All that happens to the game, in its order.
std::vector<std::string> events;

// Notes when the game loses and regains the foreground. These notes share the list with the
// callbacks, which shows that an answer to a purchase arrives between "away" and "back".
class Listener : public Application {
    bool launched() override {
        // Puts up an empty layer, so that there is a scene to run while the phone's own dialogs
        // come and go.
        director().replaceScene(create<Layer>());
        return true;
    }
    void background() override { events.emplace_back("away"); }
    void foreground() override { events.emplace_back("back"); }
};

// Only the int values are added to the name, each after a space: "KakaoFriendsOK 5". Texts and
// truth values are left out. The handler keeps the bare pointer to the name, so names have to be
// literals or live equally long.
void listen(std::initializer_list<const char *> names) {
    for (const char *name : names)
        onPhone(name, [name](const PhoneValues &values) {
            std::string event = name;
            for (const PhoneValue &value : values)
                if (const int *number = std::get_if<int>(&value))
                    event += " " + std::to_string(*number);
            events.push_back(event);
        });
}

} // namespace

TEST(Activity, AnswersAsItIsTold) {
    setApplication([] { return std::make_unique<Listener>(); });
    listen({"OnBuyResult", "OnBuyCancel", "OnBuyFailed", "callVideoCompleted", "loginResult", "KakaoLogoutOK",
            "isAuthResult", "isAuthResult2", "isAuthResult3", "isAuthResult4", "KakaoSendMessageOK",
            "KakaoSendMessageFailed", "KakaoLocaluserOK", "KakaoFriendsOK", "KakaoFriendsOK2",
            "KakaoFriendsFailed"});

    const std::string text = "Ljava/lang/String;";
    const PhoneValue word = std::string("word");
    using Events = std::vector<std::string>;
    // Without a fixed reply to a purchase, the phone shows a dialog and waits for `press`. The
    // login check answers through a different callback depending on the application state, and in
    // state 17 a player who is logged in hears nothing at all.
    const struct {
        ActivityManners manners;
        std::string name, signature;
        PhoneValues arguments;
        int state;
        const char *press;
        Events events;
    } cases[] = {
        {{.purchase = Reply::Yes}, "onBuyClicked", "(I)V", {3}, 0, "", {"away", "OnBuyResult", "back"}},
        {{.purchase = Reply::Cancelled}, "onBuyClicked", "(I)V", {3}, 0, "", {"away", "OnBuyCancel", "back"}},
        {{.purchase = Reply::No}, "onBuyClicked", "(I)V", {3}, 0, "", {"away", "OnBuyFailed", "back"}},
        {{}, "onBuyClicked", "(I)V", {3}, 0, "購買", {"away", "OnBuyResult", "back"}},
        {{}, "onBuyClicked", "(I)V", {3}, 0, "取消", {"away", "OnBuyCancel", "back"}},
        {{}, "TNK_videoAdPressed", "()V", {}, 0, "領取獎勵", {"away", "callVideoCompleted", "back"}},
        {{}, "callURL", "(I)V", {1}, 0, "回到遊戲", {"away", "back"}},
        {{}, "callURL", "(I" + text + ")V", {5, word}, 0, "回到遊戲", {"away", "back"}},

        {{}, "KakaoLogin", "()V", {}, 0, "", {"loginResult 2"}},
        {{.login = Reply::Cancelled}, "KakaoLogin", "()V", {}, 0, "", {"loginResult 1"}},
        {{.login = Reply::No}, "KakaoLogin", "()V", {}, 0, "", {"loginResult 0"}},
        {{}, "KakaoLogout", "()V", {}, 0, "", {"KakaoLogoutOK"}},
        {{}, "KakaoLoginCheck", "()Z", {}, 2, "", {"isAuthResult 1"}},
        {{}, "KakaoLoginCheck", "()Z", {}, 18, "", {"isAuthResult3 1"}},
        {{}, "KakaoLoginCheck", "()Z", {}, 17, "", {}},
        {{.loggedIn = false}, "KakaoLoginCheck", "()Z", {}, 17, "", {"isAuthResult4 0"}},
        {{.loggedIn = false}, "KakaoLoginCheck", "()Z", {}, 20, "", {"isAuthResult2 0"}},
        {{}, "KakaoLocaluser", "()V", {}, 0, "", {"KakaoLocaluserOK"}},
        {{}, "KakaoFriends", "()V", {}, 0, "", {"KakaoFriendsOK 5", "KakaoFriendsOK2 45"}},
        {{.friends = false}, "KakaoFriends", "()V", {}, 0, "", {"KakaoFriendsFailed"}},
        {{}, "KakaoSendMessage", "(" + text + text + ")V", {word, word}, 0, "", {"KakaoSendMessageOK"}},
        {{.messageError = -16},
         "KakaoSendMessage",
         "(" + text + text + ")V",
         {word, word},
         0,
         "",
         {"KakaoSendMessageFailed -16"}},
    };
    for (const auto &c : cases) {
        Game game;
        // Emptied after the Game is there, so that whatever its start has noted doesn't count for
        // the case.
        events.clear();
        activityManners() = c.manners;
        // Must follow the line above, which replaces all manners including this one. Without a
        // delay, three steps are enough for the answer.
        activityManners().answerSeconds = 0;
        // Set before the call, because the login check chooses its callback by this state.
        phoneView().state = c.state;
        callPhone(c.name.c_str(), c.signature.c_str(), c.arguments);
        game.steps(3);
        // Cases with an empty `press` have had their answer already; the others still wait on a
        // dialog.
        if (*c.press)
            game.press(c.press).steps(5);
        EXPECT_EQ(events, c.events) << c.name << " " << c.press;
    }
    // The state belongs to the process, not to a Game, so it would otherwise reach the tests that
    // follow.
    phoneView().state = 0;
}

TEST(Activity, GivesFriendsFaces) {
    Game game;
    std::vector<std::string> pictures;
    // In each of these three callbacks the third value is the address of the picture.
    for (const char *name : {"AddKakaoAppFriends", "AddKakaoFriends", "KakaoLocaluserOK"})
        onPhone(name,
                [&](const PhoneValues &values) { pictures.push_back(std::get<std::string>(values[2])); });
    callPhone("KakaoLocaluser", "()V");
    callPhone("KakaoFriends", "()V");
    game.steps(3);
    // One for the player, 5 for friends who play and 45 for the other friends: 1 + 5 + 45 = 51.
    EXPECT_EQ(pictures.size(), 51);

    std::vector<HttpCall> calls;
    int faces = 0;
    for (const std::string &picture : pictures)
        calls.push_back(askHttp({.url = picture}, [&faces](const HttpAnswer &answer) {
            // A face counts only if the answer decodes to an image at least 100 pixels wide; an
            // answer that merely arrives isn't enough.
            faces += decodeImage(answer.body).width >= 100;
        }));
    game.steps(2);
    EXPECT_EQ(faces, 51);
}

TEST(Activity, DeletesOnlyWhatTheGameMayWrite) {
    const Game game;
    const std::string outside = testing::TempDir() + "outside";
    ASSERT_TRUE(files::write(outside, "kept") && files::write("inside", "") && files::write("in/side", ""));
    // The same file is deleted twice: the second time it is gone, and the answer has to be false.
    // The writable directory itself and an empty path are refused, too.
    const struct {
        std::string path;
        bool deleted;
    } cases[] = {
        {files::writable() + "inside", true},
        {files::writable() + "inside", false},
        {outside, false},
        {files::writable() + "../" + outside, false},
        {files::writable(), false},
        {"", false},
    };
    for (const auto &c : cases)
        EXPECT_EQ(askPhone<bool>("deleteFile", "(Ljava/lang/String;)Z", {c.path}), c.deleted) << c.path;
    // Succeeds only if the file outside has survived all the cases above, and tidies it away.
    EXPECT_TRUE(files::remove(outside));
}

TEST(Cipher, WritesValuesAsServersReadThem) {
    // openssl enc -aes-256-cbc -nopad -K $(printf KEY | xxd -p) -iv 0... | base64
    const char *const key = "0123456789abcdef0123456789abcdef and more";
    // AES works in blocks of 16 bytes. One character fills up to one block, 16 characters stay one
    // block without an extra one for padding, and the 25 bytes of the last text become 32. An
    // empty text stays empty.
    const struct {
        const char *text, *encrypted;
    } cases[] = {
        {"", ""},
        {"1", "eyCvsTeZgGNU6GsQwPbiOw=="},
        {"0123456789abcdef", "+DyaYNwM25ghn3nW1dsWNQ=="},
        {"小船長🍮 and friends", "tD6c+DJ1VK0nV2tMMsEnbTMNckSZmVUxBENgs4zavxM="},
    };
    for (const auto &c : cases) {
        EXPECT_EQ(encryptValue(c.text, key), c.encrypted) << c.text;
        EXPECT_EQ(decryptValue(c.encrypted, key), c.text);
    }
    // Each must give no value instead of a wrong one. The last is a valid beginning cut short: its
    // 20 characters hold 15 bytes, one less than a block.
    for (const char *rubbish : {"1", "abc=", "not in Base64!", "eyCvsTeZgGNU6GsQwPbi"})
        EXPECT_EQ(decryptValue(rubbish, key), std::nullopt) << rubbish;
}
