// Ships against the development server: what is paid and owned is its word.
#include "tests/Client.h"

#include "core/ShipRules.h"
#include "core/state/Ships.h"
#include "core/ui/Popup.h"
#include "core/words/Ships.h"
#include "core/words/Start.h"
#include "devserver/Store.h"
#include "lab/Showcase.h"
#include "puzzle/PuzzleScene.h"
#include "ships/ShipInfoLayer.h"
#include "ships/ShopShipLayer.h"

namespace {

void giveMoney(const std::filesystem::path &folder, int rubies, int coins) {
    devserver::Store accounts(folder);
    devserver::Account account = *accounts.accountWith("line", "u-test");
    account.ruby = rubies;
    account.coin = coins;
    accounts.save(account);
}

} // namespace

TEST(ShipsAtSea, AreBoughtMadeBetterAndTakenIntoTheNextGame) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    Game &game = client.game;
    ClsPublic &state = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    ASSERT_TRUE(client.ask(Cmd::Login).ok);
    giveMoney(folder.path, 90000, 900000);
    ASSERT_TRUE(client.ask(Cmd::Login).ok);
    const auto &ships = state.mShips->mShipList;
    ASSERT_EQ(ships.count(), ShipCount);

    // All of them: those that are still locked for rubies, those that another ship has unlocked for coins.
    game.open(create<Screen>());
    for (int row = 1; row < ships.count(); ++row) {
        const ShipDeal deal = dealOf(ships[row]);
        const Encoded &purse = deal.kind == ShipDeal::ForRubies ? state.mRubyCount : state.mCoinCount;
        const int before = purse;
        showPopup(create<ShipInfoLayer>(row));
        game.settle(1).press(deal.kind == ShipDeal::ForRubies ? Tag::ShipForRubies : Tag::ShipForCoins);
        game.settle(2).press("back").settle(1);
        EXPECT_TRUE(ships[row].is_have) << ships[row].name;
        EXPECT_EQ(player.mCurrentShipIndex, row);
        EXPECT_EQ(before - purse, deal.price) << ships[row].name;
    }

    // One of them up to the highest level.
    constexpr int Shell = 1;
    showPopup(create<ShipInfoLayer>(Shell));
    game.settle(1);
    for (int level = 2; level <= FullShipLevel; ++level) {
        game.press(Tag::ShipLevelUp).settle(5);
        EXPECT_EQ(ships[Shell].ship_level, level);
    }
    EXPECT_TRUE(game.sees("已達最高等級"));
    game.press("back").settle(1);

    // The player chooses another one, and finds its ability in the next game.
    showPopup(create<ShopShipLayer>(Shell));
    game.settle(2).press("選擇", 2).settle(2);
    EXPECT_EQ(player.mCurrentShipIndex, Shell);
    EXPECT_EQ(player.mCurrentShipLevel, FullShipLevel);
    const Ships mine = *state.mShips;
    puzzleRoom(); // describes a stage
    *state.mShips = mine;
    game.open(gameScene(GameMode::Pair, state.mStage)).seconds(1);
    for (int patience = 20; !game.sees("加時10秒") && patience > 0; --patience)
        game.seconds(0.25f);
    EXPECT_TRUE(game.sees("加時10秒")) << game.text();
}
