/*
 * Begins games through the popup SelItemLayer, pressing its buttons as a player would, and
 * compares coins and potions before and after. toGame is replaced, so no game is opened; the first
 * test counts its calls instead. ClsPublic shows what the client believes, and asking for
 * Cmd::World brings in what the server has stored. Each popup is opened only after StageInfo has
 * been asked for the chosen stage.
 */
#include "Client.h"

#include "core/ClsGameRecord.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"
#include "stage/FriendTableView.h"
#include "stage/SelItemLayer.h"
#include "stage/rules/StartItems.h"

namespace {

constexpr int Item = 5;

// What the server has written down about the player.
std::pair<int, int> account(Client &client) {
    // The answer overwrites the client's counts with the server's, so what the client believed has
    // to be compared before this is called.
    EXPECT_TRUE(client.ask(Cmd::World).ok);
    return {ClsPublic::get().mCoinCount, ClsPublic::get().mConchCount};
}

} // namespace

// With an item, from the popup: the server takes coins and a potion once for each game that begins, and never
// without one.
TEST(Starts, CostOnceWhateverHappens) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    listRows<FriendTableCell>(ListKind::StageRanks, stageRankLook);
    int games = 0;
    toGame = [&games] { ++games; };
    ClsPublic &state = ClsPublic::get();
    client.logIn();

    using enum DevServer::Trouble;
    const std::optional<DevServer::Trouble> troubles[] = {{}, Refuse, Cut, Garble};
    for (const auto &trouble : troubles) {
        games = 0;
        state.mStage = 0;
        state.mGameType = GameMode::Pair;
        // 17 is the step after the last lesson in the test below, so no lesson stands in the way
        // of the buttons.
        ClsProfile::get().mMenuTutorialStep = 17;
        EXPECT_TRUE(client.ask(Cmd::StageInfo).ok);
        const auto [coins, potions] = account(client);
        if (trouble)
            server->troubleNext(Cmd::StartGame, *trouble);
        client.game.open(create<SelItemLayer>()).seconds(1);
        if (state.mPlay->mPassiveItem[slotOf(Item)] != Item) // it is taken along again
            client.game.press(Tag::Item + Item - 1).seconds(0.1f);
        // Two quick presses must still begin a single game.
        pressTwice(client.game, "開始").seconds(3);
        if (client.game.sees("重新連線"))
            client.game.press("重新連線").seconds(3);
        if (trouble == Garble) // it has begun, and the player chooses once more
            client.game.press("ok").seconds(0.5f).press(Tag::Item).press("開始").seconds(3);

        const bool began = trouble != Refuse;
        EXPECT_EQ(games, began);
        // With Refuse nothing changes. Otherwise one potion and the price of item 5 are gone. That
        // holds after Garble too, where the start is pressed again with another choice: the game
        // has already been paid for, and the second start adds nothing.
        const std::pair expected{coins - (began ? priceOf(Item) : 0), potions - began};
        EXPECT_EQ(std::pair(int(state.mCoinCount), int(state.mConchCount)), expected);
        EXPECT_EQ(account(client), expected);
    }
}

// A new player sails from the first stage to the tenth: each lesson once, each gift in its game, no coin
// less.
TEST(Starts, GiveANewPlayerEachItemOnce) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    Game &game = client.game;
    listRows<FriendTableCell>(ListKind::StageRanks, stageRankLook);
    toGame = [] {};
    ClsPublic &state = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    client.logIn();
    player.mMenuTutorialStep = 3; // the ship has been explained

    // Stages 5 to 8 have the lessons. Stage 5 gives item 1 and ends at step 9; at stage 8 the 0
    // stands for the card button, and the step becomes 17. Stages 0 to 4 and 9 have none.
    constexpr int gifts[] = {1, 3, 5, 0}, stepsAfter[] = {9, 13, 16, 17}, FirstGift = 5;
    for (int stage = 0; stage < 10; ++stage) {
        state.mStage = stage;
        state.mGameType = state.mMap->mStageRecords[stage].main_Type;
        EXPECT_TRUE(client.ask(Cmd::StageInfo).ok);
        const int coins = state.mCoinCount;
        game.open(create<SelItemLayer>()).seconds(0.4f);
        const int lesson = stage - FirstGift;
        if (lesson >= 0 && lesson < 4) {
            for (int text = 0; text < 4; ++text)
                game.tap({400, 240}).seconds(0.4f);
            game.press(gifts[lesson] ? Tag::Item + gifts[lesson] - 1 : int(Tag::BuyCard)).seconds(3);
            if (!gifts[lesson])
                game.tap({400, 240}).seconds(0.4f);
        }
        game.press("開始").seconds(3);
        EXPECT_EQ(state.mCoinCount, coins) << stage;
        if (lesson >= 0 && lesson < 4)
            EXPECT_EQ(player.mMenuTutorialStep, stepsAfter[lesson]) << stage;

        ClsGameRecord &record = ClsGameRecord::get();
        record.recordCleared = true;
        // The first score line is enough to clear the stage, and without this result the next
        // stage wouldn't be reached.
        record.recordScore = state.mStageEntry->mStarCutLine[0];
        EXPECT_TRUE(client.ask(Cmd::GameResult).ok) << stage;
        EXPECT_EQ(state.mReachedStage, stage + 1);
    }
}
