#include "shop/Purchase.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/Tables.h"
#include "core/state/Shop.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "shop/Store.h"

#include <algorithm>

namespace {

constexpr int DailyRubies = 501, DailyRubiesAtOnce = 60;

std::string question(int sale, int product) {
    const int row = storeRow(sale, product);
    if (row < 0)
        return "確定要進行購買嗎？";
    if (ClsProfile::get().mGuestFlag == 1 && sale != Sale::Gift)
        return localized("NOTICE_CPP_TEXT9"); // he may lose it with his phone
    constexpr int firstTime[] = {18, 90, 180, 600, 1920};
    if (sale == Sale::Rubies && !ClsPublic::get().mShop->mFirstBuyDone[row])
        return formatText("要購買%d顆\n紅寶石嗎?", firstTime[row]);
    return localized(PurchaseMessageKeys[row]);
}

} // namespace

Purchase::Purchase(int sale, int product, std::function<void()> bought)
    : PopupMessageLayer(question(sale, product), {}, {})
    , mSale(sale)
    , mProduct(product)
    , mBought(std::move(bought)) {
    ClsProfile::get().mGuestBuyButton =
        ClsProfile::get().mGuestFlag == 1 && storeRow(sale, product) >= 0 && sale != Sale::Gift;
}

void Purchase::menuClicked(int tag) {
    if (tag != Tag::Ok)
        return close(Declined);
    storeRow(mSale, mProduct) < 0 ? payWithRubies() : payWithMoney();
}

void Purchase::payWithRubies() {
    const auto &table = ClsPublic::get().mShop->mShopTable;
    const auto row = std::ranges::find(table, float(mProduct), &Shop::Row::shop_id);
    if (row == table.end())
        return close(Declined);
    if (ClsPublic::get().mRubyCount < int(row->price_ruby))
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
            thankForPurchase();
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
            return showDailyRubies(DailyRubiesAtOnce);
        return thankForPurchase();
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
