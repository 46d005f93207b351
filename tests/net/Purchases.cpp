/*
 * Puts troubles in the way of answers and checks that money and items are still counted once. A
 * DevServer with a folder of its own plays the server, and troubleNext decides what befalls the
 * next answer to a command. Client asks and returns the Outcome, while ClsPublic holds what the
 * game believes the player owns. The order matters: log in, arm the trouble, then ask, and compare
 * with counts taken before.
 */
#include "Client.h"

#include "core/ClsGameRecord.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Play.h"
#include "core/state/Ships.h"
#include "core/words/Game.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"

#include <algorithm>
#include <map>

// The server has taken the money, but the game doesn't hear of it: the answer is lost on its way, or can't be
// read and the player tries again. What is chosen anew is paid for anew.
TEST(Purchases, ArePaidForOnce) {
    constexpr int OneHint = 404, OneStop = 401;
    const struct {
        const char *what;
        int command;
        std::vector<DevServer::Trouble> troubles; // one after another
        std::vector<int> products;
    } cases[] = {
        {"two items", Cmd::BuyItem, {}, {OneHint, OneStop}},
        {"the same item twice", Cmd::BuyItem, {}, {OneHint, OneHint}},
        {"an item, its answer lost", Cmd::BuyItem, {DevServer::Cut}, {OneHint}},
        {"an item, its answer unreadable", Cmd::BuyItem, {DevServer::Garble}, {OneHint}},
        {"an item, its answer lost and then refused",
         Cmd::BuyItem,
         {DevServer::Cut, DevServer::Refuse},
         {OneHint}},
        {"an item, its answer unreadable and then refused",
         Cmd::BuyItem,
         {DevServer::Garble, DevServer::Refuse},
         {OneHint}},
        {"an offer", Cmd::BuyRecommendedItem, {}, {0}},
        {"an offer, its answer lost", Cmd::BuyRecommendedItem, {DevServer::Cut}, {0}},
        {"an offer, its answer unreadable", Cmd::BuyRecommendedItem, {DevServer::Garble}, {0}},
        {"a continue", Cmd::BuyContinue, {}, {0}},
        {"a continue, its answer lost", Cmd::BuyContinue, {DevServer::Cut}, {0}},
        {"a continue, its answer unreadable", Cmd::BuyContinue, {DevServer::Garble}, {0}},
        {"a card", Cmd::DrawCard, {}, {0}},
        {"a card, its answer unreadable", Cmd::DrawCard, {DevServer::Garble}, {0}},
    };
    const Folder folder;
    auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    // Holds the price of one purchase for each command, learned from its first case. That case
    // must therefore be free of troubles and stand before the others of the same command.
    std::map<int, int> price;
    for (const auto &c : cases) {
        Client client(server->address());
        ClsPublic &state = ClsPublic::get();
        ClsProfile::get().mLineId = c.what; // a new player each time
        state.setState(State::Connect);
        client.logIn();
        state.setState(State::StageInfo);
        client.ask(Cmd::StageInfo);
        ClsGameRecord::get().recordStage = 0;
        client.ask(Cmd::StartGame);
        state.setState(State::BuyItem);
        state.mPlay->mRecommendItem = 1;
        state.mPlay->mContinueCount = 1;
        // A continue takes along what stands here: item 102, once, is what adds one magnifier by
        // the end of the round.
        state.mPlay->mChanceItemId[0] = 102;
        state.mPlay->mChanceItemCount[0] = 1;
        const int hints = state.mActiveItemCount[ActiveItem::Magnifier];
        // Rubies and coins are added up, so the check needn't know which of them a command costs.
        const auto money = [&] { return state.mRubyCount + state.mCoinCount; };

        const int before = money();
        // Client calls this when a connection is lost, and the loop below calls it before each
        // attempt; both move the same next. With Cut and Refuse, the first call arms Cut and the
        // second Refuse, whoever makes it.
        client.onLost = [&, next = size_t(0)]() mutable {
            if (next < c.troubles.size())
                server->troubleNext(c.command, c.troubles[next++]);
        };
        for (const int product : c.products) {
            const About about = c.command == Cmd::DrawCard
                                    ? About{{"is_free", 0}, {"cnt", 1}, {"cardeff_id", 4}}
                                    : About{{"shop_id", product}};
            bool done = false;
            // No case has more than two troubles, so three attempts are enough for the purchase to
            // go through.
            for (int times = 0; times < 3 && !done; ++times) {
                client.onLost();
                done = client.ask(c.command, about).ok;
            }
            EXPECT_TRUE(done) << c.what;
        }
        // A new entry is 0 and means not yet learned. If two items cost 20 together, one becomes
        // 10, and a case with a single product must then cost exactly 10, however many attempts it
        // took.
        int &one = price[c.command];
        if (!one)
            one = (before - money()) / int(c.products.size());
        EXPECT_GT(one, 0) << c.what;
        EXPECT_EQ(before - money(), one * int(c.products.size())) << c.what;
        if (c.command == Cmd::BuyContinue) {
            EXPECT_EQ(state.mActiveItemCount[ActiveItem::Magnifier], hints + 1) << c.what;
        }
    }
}

// A list that couldn't be read is asked for anew when something has changed.
TEST(Purchases, AreThereAtTheNextLook) {
    const Folder folder;
    const auto server =
        startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey, .stage = 100});
    Client client(server->address());
    ClsPublic &state = ClsPublic::get();
    client.logIn();
    server->troubleNext(Cmd::ShipList, DevServer::Garble);
    EXPECT_FALSE(client.ask(Cmd::ShipList).ok);
    constexpr int Ship = 2;
    EXPECT_TRUE(client.ask(Cmd::BuyShip, {{"ship_id", Ship}, {"is_lockopenflag", 0}}).ok);
    EXPECT_TRUE(client.ask(Cmd::ShipList).ok);
    // Finding the id in the list isn't enough: the row must also say that the player has the ship.
    const auto owns = [&](int id) {
        return std::ranges::any_of(state.mShips->mShipList, [id](const TableShip &ship) {
            return ship.ship_id == id && ship.is_have;
        });
    };
    EXPECT_TRUE(owns(Ship));

    // A ship whose own answer was lost is looked for at once.
    server->troubleNext(Cmd::BuyShip, DevServer::Garble);
    EXPECT_FALSE(client.ask(Cmd::BuyShip, {{"ship_id", Ship + 1}, {"is_lockopenflag", 0}}).ok);
    // The test doesn't ask for the list here. The game has to do it by itself after the failed
    // purchase, and settle gives it the time.
    client.game.settle();
    EXPECT_TRUE(owns(Ship + 1));
}

// A question whose answer was lost has told of an item that was used: the next one doesn't tell of it again.
TEST(Purchases, UseItemsUpOnce) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    ClsPublic &state = ClsPublic::get();
    client.logIn();
    state.setState(State::StageInfo);
    client.ask(Cmd::StageInfo);
    ClsGameRecord::get().recordStage = 0;
    EXPECT_TRUE(client.ask(Cmd::StartGame).ok);
    const int hints = state.mActiveItemCount[ActiveItem::Magnifier];
    ClsSharedPreferences::get().setGameUseActiveItem(ActiveItem::Magnifier, 1);
    EXPECT_TRUE(client.ask(Cmd::Mailbox).ok); // hears nothing of it, and still counts it
    EXPECT_EQ(state.mActiveItemCount[ActiveItem::Magnifier], hints - 1);
    state.mPlay->mContinueCount = 1;
    server->troubleNext(Cmd::BuyContinue, DevServer::Garble);
    EXPECT_FALSE(client.ask(Cmd::BuyContinue).ok);
    // The server has counted the use with the garbled BuyContinue. Were it told again by UseItems,
    // the count would end at hints - 2.
    EXPECT_TRUE(client.ask(Cmd::UseItems).ok); // the player has given up instead
    EXPECT_EQ(state.mActiveItemCount[ActiveItem::Magnifier], hints - 1);
}
