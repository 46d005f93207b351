// Ships against the development server: what is paid and owned is its word.
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Commands.h"
#include "core/Server.h"
#include "core/Settings.h"
#include "core/ShipRules.h"
#include "core/state/Ships.h"
#include "core/ui/Popup.h"
#include "core/words/Ships.h"
#include "devserver/DevServer.h"
#include "devserver/Store.h"
#include "lab/Showcase.h"
#include "net/ClsNetWork.h"
#include "puzzle/PuzzleScene.h"
#include "ships/ShipInfoLayer.h"
#include "ships/ShopShipLayer.h"

#include <filesystem>

namespace {

struct Folder {
    Folder() {
        std::string name = (std::filesystem::temp_directory_path() / "dahai-ships-XXXXXX").string();
        path = mkdtemp(name.data());
    }
    ~Folder() { std::filesystem::remove_all(path); }
    Folder(const Folder &) = delete;

    std::filesystem::path path;
};

bool ask(Game &game, int command) {
    std::optional<bool> done;
    askServer(command, {}, [&done](const Outcome &outcome) { done = outcome.ok; });
    for (int patience = 2000; !done && patience > 0; --patience)
        game.steps();
    return done.value_or(false);
}

void giveMoney(const std::filesystem::path &folder, int rubies, int coins) {
    devserver::Store accounts(folder);
    devserver::Account account = *accounts.accountWith("line", "u-ships");
    account.ruby = rubies;
    account.coin = coins;
    accounts.save(account);
}

} // namespace

TEST(ShipsAtSea, AreBoughtMadeBetterAndTakenIntoTheNextGame) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().requestKey});
    Game game;
    gameSettings().server = server->address();
    ClsPublic &state = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    state.loadShipTable();
    ClsNetWork::CreateNetWorkThread();
    player.mLineId = "u-ships";
    ASSERT_TRUE(ask(game, Cmd::Login));
    giveMoney(folder.path, 90000, 900000);
    ASSERT_TRUE(ask(game, Cmd::Login));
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
