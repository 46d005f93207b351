// What players fetch on a screen, while the server has trouble with each request.
#include "tests/Client.h"

#include "boot/ConfigScene.h"
#include "core/words/Events.h"
#include "core/words/Gallery.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "devserver/Store.h"
#include "gallery/CollectionScene.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "shop/BounsMissionLayer.h"
#include "shop/QuestLayer.h"
#include "shop/RouletteScene.h"

namespace {

using devserver::Account;

constexpr int Island = 0, FirstGate = 17;

// Gives the account one free turn. It only changes the copy it is handed; fetched saves that to
// the store and logs in again.
void turnOnce(Account &me) {
    me.hiddens[Island] = {3, 1000};
    me.counts["free turns"] = 1;
    for (int piece = 0; piece < 6; ++piece) // it brings an old one
        me.pieces[Island + 1].insert(piece);
}

void spin(Game &game) {
    game.press(Tag::Spin).seconds(4).settle(2);
}

const struct Reward {
    const char *what;
    int command;
    void (*earn)(Account &me);
    NodePtr (*screen)();
    void (*fetch)(Game &game);
} rewards[] = {
    {"the piece wheel", Cmd::GalleryPiece, turnOnce, [] { return NodePtr(create<RouletteScene>(Island)); },
     spin},
    {"its second turn", Cmd::GallerySpin, turnOnce, [] { return NodePtr(create<RouletteScene>(Island)); },
     [](Game &game) {
         // After a trouble this runs a second time, and the button for the second turn may still
         // be there. The first turn is then over and must not be asked for again.
         if (!game.sees("bt_puzzle_again"))
             spin(game);
         game.press(Tag::SpinAgain).seconds(4).settle(2);
     }},
    {"a rainbow mission", Cmd::BonusMission, nullptr,
     [] {
         ClsPublic::get().mStage = FirstGate;
         return NodePtr(create<BounsMissionLayer>());
     },
     [](Game &game) { game.press(Tag::TakeReward).settle(); }},
    {"a story", Cmd::CollectionReward, nullptr, [] { return NodePtr(create<CollectionScene>()); },
     [](Game &game) { game.press("領取").settle(); }},
    {"a quest", Cmd::QuestReward, nullptr, [] { return NodePtr(create<QuestLayer>()); },
     [](Game &game) { game.press(Tag::TakeReward).settle(); }},
    {"a box of rubies", Cmd::RubyBox, nullptr, [] { return NodePtr(create<Screen>()); },
     [](Game &game) {
         constexpr int Rubies = 1;
         if (Popup::topmost()) // it is open, and has been reported again
             return;
         // The pointer keeps the map alive until the box has been opened and has settled. The cast
         // to a reference throws if the scene is no MenuScene, so the test can't go on with a
         // wrong one.
         const NodePtr map = MenuScene::scene();
         loadBounsBoxOpen(dynamic_cast<MenuScene &>(*map), Rubies);
         game.settle().press(Tag::Box).seconds(4).settle();
     }},
    {"a coupon", Cmd::Coupon, nullptr, [] { return NodePtr(create<ConfigScene>()); },
     [](Game &game) { game.press("優惠碼").settle().tap({460, 242}).type("AHOY").press("ok").settle(); }},
};

// Joins the counts into one text, so that two purses can be compared at once and a failure prints
// all of them.
std::string purse() {
    const ClsPublic &me = ClsPublic::get();
    std::string all;
    for (const int count : {int(me.mRubyCount), int(me.mCoinCount), int(me.mKeyCount), int(me.mConchCount),
                            int(me.mActiveItemCount[0]), int(me.mActiveItemCount[1])})
        all += std::to_string(count) + " ";
    return all;
}

// What the player has in the end.
std::string fetched(const Reward &reward, std::optional<DevServer::Trouble> trouble, DevServer &server,
                    const Folder &folder) {
    Client client(server.address());
    // Each call plays as a new player, u1, u2 and so on. A reward taken in an earlier run can't be
    // missing in this one, and the purses of different runs can be compared.
    static int players = 0;
    ClsProfile::get().mLineId = "u" + std::to_string(++players);
    Game &game = client.game;
    game.open(create<Screen>());
    client.logIn();
    // The first login must come before this, as the account is looked up by the user id that it
    // brings. The second one carries the changed account from the store into the client.
    if (reward.earn) {
        devserver::Store books(folder.path);
        Account me = *books.account(ClsProfile::get().mUserId);
        reward.earn(me);
        books.begin();
        books.save(me);
        books.commit();
        client.logIn();
    }
    const std::string before = purse();
    game.open(reward.screen()).settle();
    // Set after the screen has opened and right before the fetch, so that it is the fetch that
    // meets the trouble.
    if (trouble)
        server.troubleNext(reward.command, *trouble);
    reward.fetch(game);
    // After a cut the reconnect button repeats the request by itself, so the reward isn't fetched
    // a second time by hand.
    if (trouble == DevServer::Cut)
        game.press("重新連線").seconds(4).settle(5);
    // The other troubles end in a notice. The player closes it and fetches again, which must work
    // and must not pay twice.
    if (trouble && trouble != DevServer::Cut) {
        EXPECT_TRUE(game.sees("再試一次")) << game.text();
        game.press("ok").settle();
        reward.fetch(game);
    }
    EXPECT_FALSE(game.sees("再試一次")) << game.text();
    const std::string after = purse();
    // Logging in again replaces the client's counts with the server's. If they differ, one side
    // has booked something that the other hasn't.
    client.logIn();
    EXPECT_EQ(purse(), after);
    // Without this, a fetch that did nothing would pass, since its purse would be the same with
    // and without trouble.
    EXPECT_NE(after, before) << "nothing has been fetched";
    return after;
}

} // namespace

// Each reward is first fetched without trouble, and that purse is the measure for the three runs
// with trouble. Seven rewards with four runs each make 28 players on one server.
TEST(Rewards, AreFetchedOnce) {
    const Folder folder;
    const auto server =
        startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey, .stage = 150});
    for (const Reward &reward : rewards) {
        SCOPED_TRACE(reward.what);
        const std::string owned = fetched(reward, {}, *server, folder);
        for (const auto trouble : {DevServer::Refuse, DevServer::Cut, DevServer::Garble}) {
            SCOPED_TRACE(int(trouble));
            EXPECT_EQ(fetched(reward, trouble, *server, folder), owned);
        }
    }
}
