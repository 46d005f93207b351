// Purchases: with the store's receipt, and for rubies.

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Tables.h"
#include "core/state/Shop.h"
#include "core/words/Events.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "net/Belongings.h"
#include "net/Said.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

// What both the server and the statistics hear of a purchase through the store.
void addPurchase(Body &body) {
    // The values given to keep are the ones that come back through asked() when the answer is
    // there: trackPurchase reads "row" and "order", and the readers of rubies and packages read
    // "product". Renaming a key here means renaming it there too.
    const ClsPublic &state = ClsPublic::get();
    const StoreOrder &order = state.mShop->mOrder;
    body.secret("market", 1);
    body.secret("stage", state.mReachedStage);
    addReceipt(body, order.data, order.signature, order.id);
    addStageKind(body);
    body.secret("is_guest", ClsProfile::get().mGuestFlag);
    body.keep("product", order.product);
    body.keep("row", order.row);
    body.keep("order", order.id);
}

void trackPurchase(const Answer &answer) {
    // The row sent with the purchase is used as an index, so it must be a valid place in
    // ProductNameTable.
    const Product &product = ProductNameTable[answer.asked().number("row")];
    ClsPublic::setEcommerceTracking(answer.asked().text("order"), "GOOGLE", float(product.price),
                                    product.key);
}

// ---- rubies and what is sold like them

void askRubies(Body &body) {
    addPurchase(body);
    const StoreOrder &order = ClsPublic::get().mShop->mOrder;
    body.secret("shop_id", order.product);
    if (order.sale == Sale::Gift)
        body.secret("rev_id", order.friendId);
}

// Gives the player what a product brings besides rubies. Product 501 switches the daily rubies on
// with 29 days left; 503, for example, matches the second row of ships and sets sail with ship 33.
// A product that is in neither place changes nothing.
void takePremium(int product) {
    constexpr int DailyRubies = 501, DaysLeft = 29;
    constexpr struct {
        int product, ship;
    } ships[] = {{502, 31}, {503, 33}, {504, 41}, {505, 51}};
    ClsProfile &profile = ClsProfile::get();
    if (product == DailyRubies) {
        profile.mDailyRubyPackageOn = 1;
        profile.mDailyRubyDays = DaysLeft;
    }
    for (const auto &row : ships)
        if (row.product == product) {
            profile.mCurrentShipIndex = 0;
            sailWith(row.ship);
        }
}

void readBoughtRubies(const Answer &answer) {
    // The place in this list is the place in mFirstBuyDone, not the product number: product 5
    // stands at place 4, so buying it sets done[4]. Both must keep the same length and order.
    constexpr int FirstTimes[] = {0, 1, 2, 3, 5}; // products whose first purchase brings more
    auto &done = ClsPublic::get().mShop->mFirstBuyDone;
    const int product = answer.asked().number("product");
    readShips(answer);
    jsonValueToInt(answer["mailbox_cnt"], ClsProfile::get().mMailboxCount);
    for (int i = 0; i < done.size(); ++i)
        if (FirstTimes[i] == product)
            done[i] = 1;
    int place = 0;
    // The server's flags come after the local mark and overwrite it; where the answer brings no
    // flags, the mark made above stands.
    for (const Json &flag : answer["ar_userbuyrubyflag"].list())
        done[place++] = flag.number();
    // What is bought as a gift is for a friend, so the buyer gets neither the ship nor the daily
    // rubies.
    if (answer.question.state != State::RubyGift)
        takePremium(product);
    trackPurchase(answer);
}

// ---- for rubies

void askItem(Body &body) {
    addItemsInUse(body);
    body.secret("play_idx", ClsGameRecord::get().recordPlayId);
    addStageKind(body);
}

// ---- packages

void askPackage(Body &body) {
    const StoreOrder &order = ClsPublic::get().mShop->mOrder;
    addPurchase(body);
    // An order without a package goes out with the purchase data alone.
    if (order.package_id == None)
        return;
    body.secret("package_id", order.package_id);
    body.secret("package_sub_id", order.package_sub_id);
}

void readPackage(const Answer &answer) {
    Packages &packages = *ClsPublic::get().mPackages;
    readShips(answer);
    // The order matters: the ships are read first, then the current one is set, and findOwnShip
    // runs with both in place. The level from the answer is written last, so it has the final
    // word.
    jsonValueToInt(answer["my_ship_id"], ClsProfile::get().mCurrentShip);
    findOwnShip();
    jsonValueToInt(answer["my_ship_level"], ClsProfile::get().mCurrentShipLevel);
    const int product = answer.asked().number("product");
    // mTabs follows the order of TabProducts, so the product's place there is also the place of
    // its tab.
    const auto *const tab = std::ranges::find(TabProducts, product);
    packages.mTabs[int(tab - TabProducts)].is_saleflag = 0;
    findFirstOnSale();
    // Each row holds a pointer to a member of Packages, which picks the offer that belongs to the
    // product; both its show and its waits are cleared.
    for (const auto &today : OffersOfADay)
        if (today.product == product)
            (packages.*today.offer).show = (packages.*today.offer).waits = 0;
    // All five offers are withdrawn and lose their package ids, whichever package was bought.
    for (Packages::Offer *offer :
         {&packages.mHint, &packages.mLimit, &packages.mCoin, &packages.m3star, &packages.mRetry}) {
        offer->show = 0;
        offer->package_id = offer->package_sub_id = None;
    }
    trackPurchase(answer);
}

constexpr Command commands[] = {
    {Cmd::BuyRubies, Script::Buy, askRubies, readBoughtRubies},
    {Cmd::BuyItem, Script::Buy, askItem},
    {Cmd::BuyPackage, Script::Buy, askPackage, readPackage},
    {Cmd::BuyTabPackage, Script::Buy, askPackage, readPackage},
    {Cmd::RestartTheme, Script::Buy},
};

} // namespace

const std::span<const Command> storeCommands = commands;
