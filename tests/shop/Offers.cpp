/*
 * Walks through the package offers, from the flags that make them appear to the order that the
 * store receives and the flags that go out once something is bought. The offers are read from the
 * shared Packages, so these are flagged, by hand or by the development server's answer to the
 * login, before a layer is created. The number given to the layer picks the offer: 0 for those
 * after a game, 1 to 4 for those of the day, 12 and 999 for the one with tabs.
 */
#include "core/state/Packages.h"
#include "core/state/Shop.h"
#include "core/ui/Screen.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "devserver/World.h"
#include "host/Activity.h"
#include "lab/World.h"
#include "shop/AdPackageLayer.h"
#include "shop/Store.h"
#include "tests/Client.h"

#include <algorithm>

namespace {

// Several have been flagged after the last game, and two of the tabs are on sale.
void flagOffers() {
    Packages &packages = *ClsPublic::get().mPackages;
    packages.m3star = {.show = 1, .package_id = 7};
    packages.mRetry = {.show = 1, .package_id = 8};
    packages.mSpecial = {.show = 1, .package_id = 1, .package_sub_id = 5, .imageName = "special.png"};
    // A tab's package_sub_id is its place plus one: 2 at place 1, 5 at place 4. The tabs not named
    // here stay as they were.
    packages.mTabs[1] = {.is_saleflag = 1, .package_id = 1, .package_sub_id = 2};
    packages.mTabs[4] = {.is_saleflag = 1, .package_id = 1, .package_sub_id = 5};
}

// The pointer to a member lets a row of the table below name the offer it wants flagged.
void flagOnly(Packages::Offer Packages::*offer, int package) {
    (*ClsPublic::get().mPackages).*offer = {.show = 1, .package_id = package};
}

} // namespace

// What the store is asked for and the server hears, by offer and button.
TEST(Offers, SellWhatTheyShow) {
    // Buttons count from Tag::BuyOffer and the sub-packages from 1, so BuyOffer + 2 orders
    // sub-package 3. The offer with tabs opens on place 1, the first on sale. Pressing place 4
    // changes the order to product 20; pressing place 2, which isn't on sale, leaves it at product
    // 24.
    const struct {
        const char *what;
        Packages::Offer Packages::*flagged; // alone; nullptr: all of flagOffers()
        int package, offer;
        std::vector<int> presses;
        int sale, product, sub;
    } cases[] = {
        {"the first of two after a game", nullptr, 7, 0, {Tag::BuyOffer}, Sale::Package, 27, 1},
        {"its last button", nullptr, 7, 0, {Tag::BuyOffer + 2}, Sale::Package, 29, 3},
        {"hints", &Packages::mHint, 5, 0, {Tag::BuyOffer + 1}, Sale::Package, 15, 2},
        {"another try", &Packages::mRetry, 8, 0, {Tag::BuyOffer}, Sale::Package, 30, 1},
        {"for who has come far", &Packages::mLimit, 3, 0, {Tag::BuyOffer}, Sale::Package, 12, None},
        {"coins", &Packages::mCoin, 6, 0, {Tag::BuyOffer + 2}, Sale::Package, 19, 3},
        {"today's special", nullptr, 1, 2, {Tag::BuyOffer}, Sale::TabPackage, 20, 5},
        {"a tab", nullptr, 1, 12, {Tag::BuyOffer}, Sale::TabPackage, 24, 2},
        {"another tab", nullptr, 1, 12, {Tag::OfferTab + 4, Tag::BuyOffer}, Sale::TabPackage, 20, 5},
        {"a tab that is sold", nullptr, 1, 12, {Tag::OfferTab + 2, Tag::BuyOffer}, Sale::TabPackage, 24, 2},
    };
    for (const auto &c : cases) {
        SCOPED_TRACE(c.what);
        Game game;
        activityManners().purchase = Reply::Yes;
        fillWorld(60);
        c.flagged ? flagOnly(c.flagged, c.package) : flagOffers();
        game.open(create<Screen>());
        showPopup(create<AdPackageLayer>(c.offer));
        game.settle(1);
        for (const int tag : c.presses)
            game.press(tag).settle(1);
        game.press("確認").settle(5);
        // The order is still there after the purchase has ended, so it can be read once the layer
        // has closed.
        const StoreOrder &order = ClsPublic::get().mShop->mOrder;
        EXPECT_EQ(order.sale, c.sale);
        EXPECT_EQ(order.product, c.product);
        EXPECT_EQ(order.package_id, c.package);
        EXPECT_EQ(order.package_sub_id, c.sub);
        EXPECT_EQ(game.lastPosted(), Code::PackageClosed);
    }
}

// Another scene may come over the question, the game may end while the store is asked.
TEST(Offers, LeaveNothingBehindWhenTheyAreInterrupted) {
    // Without paying, the new scene comes while the question is open. With paying, the store never
    // answers and the game is restarted in between, after which it has to listen to the store
    // again.
    for (const bool pays : {false, true}) {
        Game game;
        activityManners().purchase = Reply::Never;
        fillWorld(60);
        flagOffers();
        game.open(create<Screen>());
        showPopup(create<AdPackageLayer>(0));
        game.settle(1).press(Tag::BuyOffer).settle(1);
        if (pays) {
            game.press("確認").settle(1).restart();
            listenToStore();
        }
        game.open(create()).steps();
        // Compared with an empty list, not just tested for emptiness, so that a failure prints the
        // names of what was left.
        EXPECT_EQ(game.leftovers(), std::vector<std::string>{}) << pays;
    }
}

// Nothing more comes after the one that was shown; of six tabs that are all sold none can be bought.
TEST(Offers, ComeOnceAfterAGame) {
    Game game;
    fillWorld(60);
    flagOffers();
    game.open(create<Screen>());
    showPopup(create<AdPackageLayer>(0));
    game.settle(1).press("back").settle(1);
    EXPECT_EQ(game.lastPosted(), Code::PackageClosed);
    // mRetry was flagged as well and has not been shown, but closing the first offer ends them all
    // for this game.
    EXPECT_FALSE(AdPackageLayer::isThere(0));

    constexpr int AllSold = 999;
    // Empty tabs carry no sale flag, so the buy button must not even bring up the question.
    ClsPublic::get().mPackages->mTabs = {};
    showPopup(create<AdPackageLayer>(AllSold));
    game.settle(1).press(Tag::BuyOffer).settle(1);
    EXPECT_FALSE(game.sees("確認"));
}

// What the player has bought isn't offered again. He is asked for it by the name on its poster.
TEST(Offers, OfTheDayAreSoldOnce) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    // Switched on before the login, whose answer brings the flags to the game.
    server->switchOn("offers");
    Client client(server->address());
    client.game.open(create<Screen>());
    ClsPublic::get().setState(State::Connect);
    client.logIn();
    activityManners().purchase = Reply::Yes;
    const Packages &packages = *ClsPublic::get().mPackages;
    // The order is that of the offers 1 to 4, so offer n has its flag at place n - 1. After the
    // second purchase the flags are 0, 0, 1, 1.
    const auto shown = [&] {
        return std::vector{packages.mEvent.show, packages.mSpecial.show, packages.mHot.show,
                           packages.mBasic.show};
    };
    const devserver::World world;
    // Meant for products that are in the world's list, as those of OffersOfADay have to be.
    const auto nameOf = [&world](int product) {
        return std::ranges::find(world.rewards.products, product, &devserver::Product::number)->name;
    };
    std::vector expected{1, 1, 1, 1};
    for (int offer = 1; offer <= 4; ++offer) {
        EXPECT_EQ(shown(), expected) << offer;
        showPopup(create<AdPackageLayer>(offer));
        client.game.settle(1).press(Tag::BuyOffer).settle(1);
        EXPECT_TRUE(client.game.sees(nameOf(OffersOfADay[offer - 1].product))) << offer;
        client.game.press("確認").settle(5);
        expected[size_t(offer) - 1] = 0;
    }
    EXPECT_EQ(shown(), expected);
}
