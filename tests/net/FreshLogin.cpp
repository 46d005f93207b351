/*
 * Checks that the client's own bookkeeping after a purchase, a gift or a choice agrees with the
 * server's. After each command shownNow takes a picture of balances, ships, tabs and offers, the
 * client logs in again, and a second picture must show the same values. All cases share one server
 * and one client, so each starts from what the earlier ones have bought. Purchases for money first
 * need an order, which pay prepares and order puts into the shop.
 */
#include "Client.h"

#include "core/state/Packages.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "engine/Clock.h"
#include "shop/Store.h"

#include <map>

namespace {

// What the player sees of what he has, and of what he is still offered.
std::map<std::string, int> shownNow() {
    const ClsPublic &game = ClsPublic::get();
    const ClsProfile &player = ClsProfile::get();
    const Packages &offers = *game.mPackages;
    std::map<std::string, int> shown{
        {"rubies", game.mRubyCount},
        {"coins", game.mCoinCount},
        {"keys", game.mKeyCount},
        {"potions", game.mConchCount},
        {"letters", player.mMailboxCount},
        {"daily rubies", player.mDailyRubyPackageOn},
        {"days of rubies", player.mDailyRubyDays},
        {"ship", player.mCurrentShip},
        {"its row", player.mCurrentShipIndex},
        {"its level", player.mCurrentShipLevel},
        {"first tab", offers.mOfferKind},
    };
    // Numbers the entries of a list by place, so a difference is reported by name, such as "ship
    // 2".
    const auto add = [&shown](const char *what, const auto &list, auto value) {
        for (int place = 0; const auto &each : list)
            shown[what + std::to_string(place++)] = int(value(each));
    };
    const auto itself = [](const auto &value) { return int(value); };
    add("item ", game.mActiveItemCount, itself);
    add("first rubies ", game.mShop->mFirstBuyDone, itself);
    add("tab ", offers.mTabs, [](const Packages::Tab &tab) { return tab.is_saleflag; });
    // Each row holds a pointer to a member of Packages, which picks the offer to look at.
    add("offer ", OffersOfADay, [&](const auto &row) { return (offers.*row.offer).show; });
    // A ship the player has shows its level. Any other shows is_lockopen - 2, so a flag of 0 or 1
    // becomes -2 or -1 and can't be taken for a level.
    add("ship ", game.mShips->mShipList,
        [](const TableShip &ship) { return ship.is_have ? ship.ship_level : ship.is_lockopen - 2; });
    return shown;
}

// Puts a paid order where the buying commands look for it. The static counter gives each one its
// own id, so no purchase looks like a repeat of an earlier one.
void order(int sale, int product, int package = None, int part = None) {
    static int number = 0;
    ClsPublic::get().mShop->mOrder = {.sale = sale,
                                      .product = product,
                                      .row = storeRow(sale, product),
                                      .package_id = package,
                                      .package_sub_id = part,
                                      .data = "{}",
                                      .signature = "signed",
                                      .id = "order " + std::to_string(++number)};
}

} // namespace

// Whoever has won or bought something sees at once what the next login would tell.
TEST(FreshLogin, TellsNothingNew) {
    // Returns the order as a function to be called later; placed while the table is built, each
    // would overwrite the one before in mOrder.
    const auto pay = [](int sale, int product, int package = None, int part = None) {
        return [=] { order(sale, product, package, part); };
    };
    // The order of the rows matters: ship 2 is bought before it gets its next level, and only then
    // is ship 0 chosen.
    const struct {
        const char *what;
        int command;
        std::function<void()> choose;
        About about{};
    } cases[] = {
        {"rubies", Cmd::BuyRubies, pay(Sale::Rubies, 1)},
        {"daily rubies", Cmd::BuyRubies, pay(Sale::Premium, 501)},
        {"a ship for money", Cmd::BuyRubies, pay(Sale::Premium, 503)},
        {"a tab's offer", Cmd::BuyTabPackage, pay(Sale::TabPackage, 25, 1, 1)},
        {"today's offer", Cmd::BuyPackage, pay(Sale::Package, 20, 1, 5)},
        {"a bundle", Cmd::BuyItem, {}, {{"shop_id", 701}}},
        {"a ship", Cmd::BuyShip, {}, {{"ship_id", 2}, {"is_lockopenflag", 0}}},
        {"its next level", Cmd::LevelUpShip, {}, {{"ship_id", 2}}},
        {"another ship", Cmd::ChooseShip, {}, {{"ship_id", 0}}},
        {"a turn of the wheel", Cmd::RubyRoulette, {}},
        {"a letter", Cmd::TakeMail, {}, {{"idx", 1}, {"mailboxflag", 1}}},
        {"all letters", Cmd::TakeAllMail, {}},
    };
    const Folder folder;
    // The server reads the same clock as the client, so both agree on the day and on how far
    // potions have grown.
    const auto server = startDevServer(
        {.data = folder.path, .key = gameSettings().RequestCipherKey, .stage = 100, .clock = wallClock});
    server->switchOn("offers");
    Client client(server->address());
    client.logIn();
    client.ask(Cmd::Mailbox);
    for (const auto &c : cases) {
        // Rows with an empty function need no order and go straight to the question.
        if (c.choose)
            c.choose();
        EXPECT_TRUE(client.ask(c.command, c.about).ok) << c.what;
        // Taken before the login, which would otherwise put right what the command's answer has
        // left out.
        const auto before = shownNow();
        client.logIn();
        const auto after = shownNow();
        // A name that turns up only after the login counts as None before it, so an entry that the
        // client didn't know of is reported too.
        for (const auto &[what, value] : after)
            EXPECT_EQ(before.contains(what) ? before.at(what) : None, value) << what << " after " << c.what;
    }
}
