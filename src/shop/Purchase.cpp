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

int rubyPrice(int product) {
    const Shop::Row *offer = findOffer(product);
    return offer ? int(offer->price_ruby) : None;
}

bool isGuestBuying(int sale, int product) {
    return ClsProfile::get().mGuestFlag == 1 && storeRow(sale, product) >= 0 && sale != Sale::Gift;
}

std::string question(int sale, int product) {
    const int row = storeRow(sale, product);
    if (row < 0)
        return "確定要進行購買嗎？";
    std::string text = sale == Sale::Rubies && firstRubies(product)
                           ? formatText("要購買%d顆\n紅寶石嗎?", firstRubies(product))
                           : localized(PurchaseMessageKeys[row]);
    // Packages have theirs on their posters.
    if (const Shop::Row *offer = findOffer(product); offer && offer->price_cash > 0)
        text += "\n" + priceInMoney(*offer);
    // A guest may lose it with his phone.
    return isGuestBuying(sale, product) ? text + "\n\n" + localized("NOTICE_CPP_TEXT9") : text;
}

} // namespace

Purchase::Purchase(int sale, int product, std::function<void()> bought)
    : PopupMessageLayer(question(sale, product), {}, {})
    , mSale(sale)
    , mProduct(product)
    , mGoods(goodsOf(sale, product))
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
    if (ClsPublic::get().mRubyCount < price)
        return close(NoMoney);
    request(Cmd::BuyItem, {{"shop_id", mProduct}});
}

void Purchase::answered(int, bool ok) {
    close(ok ? Bought : Refused);
}

void Purchase::payWithMoney() {
    startWaiting();
    payInStore(mSale, mProduct, [self = Ptr<Purchase>(this)](Payment payment) {
        self->endWaiting();
        if (self->isRunning())
            self->close(payment == Payment::Bought      ? Bought
                        : payment == Payment::Cancelled ? Cancelled
                        : payment == Payment::Failed    ? Failed
                                                        : NotYetGiven);
        else if (payment == Payment::Bought) // another screen has come meanwhile
            thankForPurchase(self->mGoods);
    });
}

void Purchase::moveScene(int end) {
    switch (end) {
    case Bought:
        if (mBought)
            mBought();
        if (mSale == Sale::Gift)
            return; // whoever sends it has more to say
        if (mSale == Sale::Premium && mProduct == DailyRubies)
            return loadDailyRuby(DailyRubiesAtOnce);
        return thankForPurchase(mGoods);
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
