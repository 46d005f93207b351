// Purchases against the development server's books, whatever happens on the way.
#include "tests/Client.h"

#include "core/Phone.h"
#include "core/Tables.h"
#include "core/state/Packages.h"
#include "core/state/Shop.h"
#include "core/ui/Screen.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "host/Activity.h"
#include "shop/Store.h"

#include <random>

namespace {

// Items are counted together, whatever their kind, so two purses are equal when the sums agree.
struct Wealth {
    int rubies = 0, coins = 0, keys = 0, items = 0;
    bool operator==(const Wealth &) const = default;
};

Wealth operator+(const Wealth &a, const Wealth &b) {
    return {a.rubies + b.rubies, a.coins + b.coins, a.keys + b.keys, a.items + b.items};
}

void PrintTo(const Wealth &it, std::ostream *out) {
    *out << it.rubies << " rubies, " << it.coins << " coins, " << it.keys << " keys, " << it.items
         << " items";
}

// Reads what the game believes at this moment. It says what the server has booked only after an
// answer, which is why the last check follows a restart and a new login.
Wealth wealth() {
    const ClsPublic &player = ClsPublic::get();
    Wealth all{player.mRubyCount, player.mCoinCount, player.mKeyCount, 0};
    for (const int count : player.mActiveItemCount)
        all.items += count;
    return all;
}

// command is the request that the server can be told to spoil. firstRubies replaces what the goods
// give and isn't added to it: product 0 brings 18 rubies the first time and 9 from then on. 0
// means that the first time is like the others.
const struct Sold {
    int sale, product, command;
    Wealth gives;
    int firstRubies = 0; // instead, the first time
} goods[] = {
    {Sale::Rubies, 0, Cmd::BuyRubies, {9}, 18},
    {Sale::Rubies, 1, Cmd::BuyRubies, {47}, 90},
    {Sale::Rubies, 3, Cmd::BuyRubies, {372}, 600},
    {Sale::Rubies, 5, Cmd::BuyRubies, {1210}, 1920},
    {Sale::Gift, 601, Cmd::BuyRubies, {.keys = 6}},
    {Sale::Gift, 602, Cmd::BuyRubies, {.keys = 38}},
    {Sale::Package, 15, Cmd::BuyPackage, {.items = 120}},
    {Sale::Package, 18, Cmd::BuyPackage, {.coins = 170000}},
    {Sale::TabPackage, 26, Cmd::BuyTabPackage, {100, 5000, 0, 10}},
};

// The offers stand open, and the gift has its receiver.
void goShopping(int product) {
    ClsMsg::get().msgUserId = "20002";
    Packages &packages = *ClsPublic::get().mPackages;
    packages.mHint = {1, 5, 2};
    packages.mCoin = {1, 6, 2};
    packages.mTabs[2] = {1, 300, 1, 3};
    // Products 15 and 18 come from an offer that the player has opened; for the other goods none
    // is chosen.
    packages.mChosen = product == 15 ? &Packages::mHint : product == 18 ? &Packages::mCoin : nullptr;
}

// For row 0 and "order 3" this gives an orderId of "order 3", the key of row 0 as productId and
// the bare number 0 as product. The order's name differs with each purchase, so a receipt that is
// handed in twice can be told from a new one.
std::string receiptFor(int row, const std::string &order) {
    return R"({"orderId":")" + order + R"(","productId":")" + ProductNameTable[row].key + R"(","product":)" +
           std::to_string(row) + "}";
}

void logIn(Client &client) {
    ClsPublic::get().setState(State::Connect);
    client.logIn();
    ClsPublic::get().setState(State::Map);
}

} // namespace

// Cancelled, forgotten, answered too late, refused, the answer garbled, the line cut, the game killed at any
// moment: in the end the player has what he has paid for, once.
TEST(Store, KeepsTheBooks) {
    constexpr int Purchases = 60;
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    Game &game = client.game;
    activityManners().purchase = Reply::Never; // the test is the store
    game.open(create<Screen>());
    logIn(client);
    Wealth expected = wealth();
    std::set<int> boughtBefore;
    // With a fixed seed and plain remainders each run draws the same goods, ends and pauses, so a
    // failure comes back at the same number. One more or one less draw shifts everything after it.
    std::mt19937 chance(7);
    for (int number = 0; number < Purchases; ++number) {
        const Sold &sold = goods[chance() % std::size(goods)];
        const int row = storeRow(sold.sale, sold.product);
        const std::string order = "order " + std::to_string(number);
        // Ends is the number of the ways before it, nine, and so the bound for the draw.
        enum { Told, Late, Refused, Garbled, Cut, KilledBefore, KilledAfter, Cancelled, Never, Ends };
        const int end = int(chance() % Ends);
        SCOPED_TRACE(order + ", product " + std::to_string(sold.product) + ", end " + std::to_string(end));

        goShopping(sold.product);
        std::optional<Payment> heard;
        payInStore(sold.sale, sold.product, [&heard](Payment how) { heard = how; });
        game.steps(int(chance() % 5));
        // Has to be arranged before the store's result arrives, since that result is what sends
        // the request.
        if (end == Refused || end == Garbled || end == Cut)
            server->troubleNext(sold.command, end == Cut       ? DevServer::Cut
                                              : end == Garbled ? DevServer::Garble
                                                               : DevServer::Refuse);
        if (end == Cancelled)
            phoneCalled("OnBuyCancel", {});
        // Long enough for the game to give up a payment without an answer. With Never it stays
        // cancelled; with Late the receipt still comes afterwards, and the goods must be
        // delivered.
        if (end == Late || end == Never)
            game.seconds(21);
        if (end != KilledBefore && end != Cancelled && end != Never)
            phoneCalled("OnBuyResult", {receiptFor(row, order), std::string("signed"), order});
        // One to four steps let the kill fall at different moments after the receipt has arrived.
        if (end == KilledAfter)
            game.steps(int(chance() % 4) + 1);
        if (end == KilledAfter || end == KilledBefore) {
            client.restart();
            game.open(create<Screen>());
            // The store reports the open purchase before the player has logged in again, so the
            // receipt must be kept until the server can be asked.
            if (end == KilledBefore)
                phoneCalled("OnBuyRetryResult", {receiptFor(row, order), std::string("signed"), order,
                                                 ProductNameTable[row].key});
            game.steps();
            logIn(client);
        }
        game.seconds(1.5f);
        if (end == Cut)
            game.press("重新連線").seconds(1.5f);
        if (end == Refused || end == Garbled) {
            EXPECT_EQ(heard, Payment::Refused);
            EXPECT_EQ(wealth(), expected);
            game.away().seconds(1.5f); // the server is asked again
        }
        if (end == Told || end == Cut)
            EXPECT_EQ(heard, Payment::Bought);
        // Leaves before the purchase is noted below, so one that wasn't paid doesn't use up the
        // larger first amount.
        if (end == Cancelled || end == Never) {
            EXPECT_EQ(heard, Payment::Cancelled);
            continue;
        }
        // insert() comes first in the condition so that the product is noted even when it has no
        // special first amount.
        const bool first = boughtBefore.insert(sold.product).second && sold.firstRubies;
        expected = expected + (first ? Wealth{sold.firstRubies} : sold.gives);
        // Stops the test at once, because each later sum builds on this one.
        ASSERT_EQ(wealth(), expected);
    }
    client.restart();
    game.open(create<Screen>());
    logIn(client);
    EXPECT_EQ(wealth(), expected);
}
