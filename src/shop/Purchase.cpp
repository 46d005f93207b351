/*
 * Asks whether to buy, takes the payment and shows how it ended. storeRow() decides the road: a
 * row in the store's list means real money, a negative one means rubies, paid through a server
 * request. Either way the result becomes an End that is passed to close(), and moveScene() acts on
 * it once for all. When another screen has replaced the question during a store payment, only a
 * success is still reported.
 */
#include "shop/Purchase.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/Tables.h"
#include "core/state/Shop.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "shop/Store.h"
#include "shop/rules/Goods.h"

namespace {

constexpr int DailyRubies = 501, DailyRubiesAtOnce = 60;

// None when the shop has no such offer; payWithRubies() then gives up without asking the server.
int rubyPrice(int product) {
    const Shop::Row *offer = findOffer(product);
    return offer ? int(offer->price_ruby) : None;
}

// Only purchases with money count, and gifts are left out.
bool isGuestBuying(int sale, int product) {
    return ClsProfile::get().mGuestFlag == 1 && storeRow(sale, product) >= 0 && sale != Sale::Gift;
}

std::string question(int sale, int product) {
    const int row = storeRow(sale, product);
    if (row < 0)
        return "確定要進行購買嗎？";
    if (isGuestBuying(sale, product)) // he may lose it with his phone
        return localized("NOTICE_CPP_TEXT9");
    // The warning to guests goes before this. 0 means that there is no special count to name, and
    // the usual message is taken.
    if (const int more = sale == Sale::Rubies ? firstRubies(product) : 0)
        return formatText("要購買%d顆\n紅寶石嗎?", more);
    return localized(PurchaseMessageKeys[row]);
}

} // namespace

// The base is built before the members, so the question must be made from the parameters, not from
// mSale and mProduct.
Purchase::Purchase(int sale, int product, std::function<void()> bought)
    : PopupMessageLayer(question(sale, product), {}, {})
    , mSale(sale)
    , mProduct(product)
    , mBought(std::move(bought)) {
    ClsProfile::get().mGuestBuyButton = isGuestBuying(sale, product);
}

void Purchase::menuClicked(int tag) {
    if (tag != Tag::Ok)
        return close(Declined);
    storeRow(mSale, mProduct) < 0 ? payWithRubies() : payWithMoney();
}

// It asks. But a premium ship's question is put off as easily as it has come.
void Purchase::tapped(Vec2) {
    if (mSale == Sale::Premium)
        close(Declined);
}

void Purchase::payWithRubies() {
    const int price = rubyPrice(mProduct);
    if (price == None)
        return close(Declined);
    // Checked before the request, so that a player with too few rubies is led to the ruby tab
    // instead of being refused by the server.
    if (ClsPublic::get().mRubyCount < price)
        return close(NoMoney);
    request(Cmd::BuyItem, {{"shop_id", mProduct}});
}

void Purchase::answered(int, bool ok) {
    close(ok ? Bought : Refused);
}

void Purchase::payWithMoney() {
    startWaiting();
    // The callback holds a Ptr to the popup because the store may answer after the popup has left
    // the screen; a bare this could be gone by then.
    payInStore(mSale, mProduct, [self = Ptr<Purchase>(this)](Payment payment) {
        // Comes before the branches, so that the waiting ends whatever the store says.
        self->endWaiting();
        if (self->isRunning())
            self->close(payment == Payment::Bought      ? Bought
                        : payment == Payment::Cancelled ? Cancelled
                        : payment == Payment::Failed    ? Failed
                                                        : NotYetGiven);
        else if (payment == Payment::Bought) // another screen has come meanwhile
            runAnimation_BuyOk();
    });
}

void Purchase::moveScene(int end) {
    switch (end) {
    case Bought:
        // Runs before the thanks and for gifts too, which return right after it.
        if (mBought)
            mBought();
        if (mSale == Sale::Gift)
            return; // whoever sends it has more to say
        if (mSale == Sale::Premium && mProduct == DailyRubies)
            return loadDailyRuby(DailyRubiesAtOnce);
        return runAnimation_BuyOk();
    case Refused:
        return tellRefusal();
    case NotYetGiven: // who tried again would pay twice
        return showMessage(localized("PURCHARGE_LATE"));
    case NoMoney:
        return showShop(ShopTab::Rubies);
    case Cancelled:
        return showMessage(localized("PURCHARGE_ERR_MSG2"));
    case Failed:
        return showMessage(localized("PURCHARGE_ERR_MSG3"));
    default:
        return;
    }
}
