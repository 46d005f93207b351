// Who is asked first, and what becomes of a question that is asked twice.

#include "Client.h"

#include "core/ClsSharedPreferences.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"

namespace {

// Members are built from top to bottom, and the client needs the server, which needs the folder. A
// good answer adds the name to heard, a failed one adds the name with a question mark.
struct Line : testing::Test {
    Line() { client.logIn(); }

    // Asks and writes down who hears an answer, and in which order.
    void ask(int command, const std::string &name) {
        askServer(command,
                  [this, name](const Outcome &outcome) { heard += name + (outcome.ok ? " " : "? "); });
    }

    const Folder folder;
    const std::unique_ptr<DevServer> server =
        startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client{server->address()};
    ClsPublic &state = ClsPublic::get();
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    std::string heard;
};

} // namespace

TEST_F(Line, IsServedInTurn) {
    EXPECT_EQ(ClsNetWork::ConnectNetwork(None), 0);
    // 1 means newly in the line, 0 that nothing was added: None is no question, and the second
    // Quests finds the first still waiting.
    EXPECT_EQ(ClsNetWork::ConnectNetwork(Cmd::Quests), 1);
    EXPECT_EQ(ClsNetWork::ConnectNetwork(Cmd::Quests), 0);
    ask(Cmd::ShipList, "ships");
    ask(Cmd::Mailbox, "mail");
    ask(Cmd::Quests, "quests");
    // Asking for Quests once more keeps its place at the front and only adds a listener.
    EXPECT_EQ(state.mNetCmdQueue, (std::vector<int>{Cmd::Quests, Cmd::ShipList, Cmd::Mailbox}));
    client.game.steps(30);
    EXPECT_EQ(heard, "quests ships mail ");
    EXPECT_TRUE(state.mNetCmdQueue.empty());
    EXPECT_EQ(state.mNetCmd, None);
}

// What waits is said anew; what has left goes once more, so that nothing is forgotten.
TEST_F(Line, HearsTheLastWord) {
    for (const bool hasLeft : {false, true}) {
        heard.clear();
        saved.setConfingSoundBGM(1);
        ask(Cmd::Settings, "first");
        // One step sends the first question off, so the second comes while it is under way and
        // mNetBusy is set.
        if (hasLeft)
            client.game.steps();
        EXPECT_EQ(state.mNetBusy, hasLeft);
        saved.setConfingSoundBGM(0);
        ask(Cmd::Settings, "second");
        client.game.steps(30);
        EXPECT_EQ(heard, "first second ");
        client.ask(Cmd::Login);
        EXPECT_EQ(saved.getConfingSoundBGM(), 0) << hasLeft;
    }
}

TEST_F(Line, StopsWhenTheAccountIsUsedElsewhere) {
    state.mLoginStamp = "an older one";
    ask(Cmd::ShipList, "ships");
    ask(Cmd::Mailbox, "mail");
    client.game.steps(60);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(state.mState, State::LoggedInElsewhere);
    // Both questions stay in the line and neither listener is called, not even with a failure.
    EXPECT_EQ(state.mNetCmdQueue.size(), 2);
}

TEST_F(Line, AsksNobodyWithoutAName) {
    ClsProfile::get().mLineId.clear();
    ask(Cmd::Login, "login");
    ask(Cmd::ShipList, "ships");
    client.game.steps(30);
    // Only the login fails for want of a name. It doesn't hold up ShipList, which is still
    // answered because the fixture has logged in before.
    EXPECT_EQ(heard, "login? ships ");
    EXPECT_EQ(client.game.lastPosted(), Code::NoUserId);
}
