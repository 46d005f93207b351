#include "Client.h"

#include "core/Screens.h"
#include "core/state/Play.h"
#include "core/words/Stage.h"
#include "stage/FriendTableView.h"
#include "stage/SelItemLayer.h"
#include "stage/rules/StartItems.h"

namespace {

constexpr int Item = 5;

// What the server has written down about the player.
std::pair<int, int> account(Client &client) {
    EXPECT_TRUE(client.ask(Cmd::World).ok);
    return {ClsPublic::get().mCoinCount, ClsPublic::get().mConchCount};
}

} // namespace

// With an item, from the popup: the server takes coins and a potion once for each game that begins, and never
// without one.
TEST(Starts, CostOnceWhateverHappens) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().requestKey});
    Client client(server->address());
    listRows<FriendTableCell>(ListKind::StageRanks, stageRankLook);
    int games = 0;
    toGame = [&games] { ++games; };
    ClsPublic &state = ClsPublic::get();
    EXPECT_TRUE(client.ask(Cmd::Login).ok);
    EXPECT_TRUE(client.ask(Cmd::World).ok);

    using enum DevServer::Trouble;
    const std::optional<DevServer::Trouble> troubles[] = {{}, Refuse, Cut};
    for (const auto &trouble : troubles) {
        games = 0;
        state.mStage = 0;
        state.mGameType = GameMode::Pair;
        ClsProfile::get().mMenuTutorialStep = 17;
        EXPECT_TRUE(client.ask(Cmd::StageInfo).ok);
        const auto [coins, potions] = account(client);
        if (trouble)
            server->troubleNext(Cmd::StartGame, *trouble);
        client.game.open(SelItemLayer::scene()).seconds(0.4f);
        if (state.mPlay->mPassiveItem[slotOf(Item)] != Item) // it is taken along again
            client.game.press(Tag::Item + Item - 1).seconds(0.1f);
        pressTwice(client.game, "開始").seconds(3);
        if (client.game.sees("重新連線"))
            client.game.press("重新連線").seconds(3);

        const bool began = trouble != Refuse;
        EXPECT_EQ(games, began);
        const std::pair expected{coins - (began ? priceOf(Item) : 0), potions - began};
        EXPECT_EQ(std::pair(int(state.mCoinCount), int(state.mConchCount)), expected);
        EXPECT_EQ(account(client), expected);
    }
}
