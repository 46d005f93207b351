#include "Client.h"

#include "core/ClsGameRecord.h"
#include "core/state/Play.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"

#include <map>

// The server has taken the money, but the game doesn't hear of it: the answer is lost on its way, or can't be
// read and the player tries again. What is chosen anew is paid for anew.
TEST(Purchases, ArePaidForOnce) {
    constexpr int OneHint = 404, OneStop = 401;
    const struct {
        const char *what;
        int command;
        std::optional<DevServer::Trouble> trouble;
        std::vector<int> products;
    } cases[] = {
        {"two items", Cmd::BuyItem, std::nullopt, {OneHint, OneStop}},
        {"the same item twice", Cmd::BuyItem, std::nullopt, {OneHint, OneHint}},
        {"an item, its answer lost", Cmd::BuyItem, DevServer::Cut, {OneHint}},
        {"an item, its answer unreadable", Cmd::BuyItem, DevServer::Garble, {OneHint}},
        {"an offer", Cmd::BuyRecommendedItem, std::nullopt, {0}},
        {"an offer, its answer lost", Cmd::BuyRecommendedItem, DevServer::Cut, {0}},
        {"an offer, its answer unreadable", Cmd::BuyRecommendedItem, DevServer::Garble, {0}},
        {"a continue", Cmd::BuyContinue, std::nullopt, {0}},
        {"a continue, its answer lost", Cmd::BuyContinue, DevServer::Cut, {0}},
        {"a continue, its answer unreadable", Cmd::BuyContinue, DevServer::Garble, {0}},
        {"a card", Cmd::DrawCard, std::nullopt, {0}},
        {"a card, its answer unreadable", Cmd::DrawCard, DevServer::Garble, {0}},
    };
    const Folder folder;
    auto server = startDevServer({.data = folder.path, .key = gameSettings().requestKey});
    std::map<int, int> price;
    for (const auto &c : cases) {
        Client client(server->address());
        ClsPublic &state = ClsPublic::get();
        ClsProfile::get().mLineId = c.what; // a new player each time
        state.setState(State::Connect);
        client.ask(Cmd::Login);
        client.ask(Cmd::World);
        state.setState(State::StageInfo);
        client.ask(Cmd::StageInfo);
        ClsGameRecord::get().recordStage = 0;
        client.ask(Cmd::StartGame);
        state.setState(State::BuyItem);
        state.mPlay->mRecommendItem = 1;
        state.mPlay->mContinueCount = 1;
        state.mPlay->mCompassCardDrawn = 4;
        state.mPlay->mChanceItemId[0] = 102;
        state.mPlay->mChanceItemCount[0] = 1;
        const int hints = state.mActiveItemCount[ActiveItem::Magnifier];
        const auto money = [&] { return state.mRubyCount + state.mCoinCount; };

        const int before = money();
        if (c.trouble)
            server->troubleNext(c.command, *c.trouble);
        for (const int product : c.products) {
            state.mBuyProductCode = product;
            const bool done = client.ask(c.command).ok || client.ask(c.command).ok;
            EXPECT_TRUE(done) << c.what;
        }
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
