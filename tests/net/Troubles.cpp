// Whatever becomes of a request, the game goes on as it was.

#include "Client.h"

#include "core/state/Friends.h"
#include "core/state/MapProgress.h"
#include "core/words/Start.h"
#include "net/ClsHttpRequest.h"

#include <map>

namespace {

// All that the client knows of the player, as it would tell the server.
std::string everything(const std::vector<int> &commands) {
    std::string text;
    for (const int command : commands)
        text += ClsHttpRequest::words(Question(*commandWith(command))).value_or("");
    const ClsPublic &state = ClsPublic::get();
    for (const int count :
         {int(state.mRubyCount), int(state.mCoinCount), int(state.mKeyCount), int(state.mConchCount),
          int(state.mActiveItemCount[0]), state.mMap->mStageStar[0]})
        text += std::to_string(count) + " ";
    return text;
}

std::vector<int> allCommands() {
    std::vector<int> commands;
    for (int number = 1; number < 300; ++number)
        if (commandWith(number) && number != Cmd::ResetAccount) // nobody is left to ask afterwards
            commands.push_back(number);
    return commands;
}

} // namespace

TEST(Troubles, NoCommandLeavesATrace) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    client.logIn();

    const std::vector<int> commands = allCommands();
    for (const int command : commands) {
        for (const auto trouble : {DevServer::Refuse, DevServer::Garble}) {
            const std::string before = everything(commands);
            server->troubleNext(command, trouble);
            const Outcome outcome = client.ask(command);
            EXPECT_FALSE(outcome.ok) << "command " << command;
            // A garbled answer has result 0, since the server did its part, but it can't be read
            // and so isn't ok. A refusal brings a result other than 0.
            EXPECT_EQ(outcome.result == 0, trouble == DevServer::Garble) << "command " << command;
            // Compared as a bool, so that a failure names the command and doesn't print both long
            // texts.
            EXPECT_EQ(everything(commands) == before, true)
                << "command " << command << " has changed the state";
        }
        client.reconnects = 0;
        server->troubleNext(command, DevServer::Cut);
        EXPECT_NE(client.ask(command).result, 0) << "command " << command;
        EXPECT_EQ(client.reconnects, 1) << "command " << command;
        // A question that was cut off mustn't block the line: the next one has to get through.
        EXPECT_TRUE(client.ask(Cmd::Settings).ok) << "after command " << command;
    }
}
