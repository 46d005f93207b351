#include "boot/Screens.h"

#include "boot/Voyage.h"
#include "core/Screens.h"
#include "core/ui/List.h"
#include "engine/Director.h"
#include "shop/DailyRewardLayer.h"
#include "shop/PremiumListCell.h"
#include "shop/Purchase.h"
#include "shop/ShopLayer.h"

namespace {

void joinShop() {
    showShop = [](int tab) {
        if (auto *shop = dynamic_cast<ShopLayer *>(Screen::front()))
            shop->menuUpdate(tab);
        else
            showPopup(create<ShopLayer>(tab));
    };
    buy = [](int sale, int product, const std::function<void()> &bought) {
        showPopup(create<Purchase>(sale, product, bought));
    };
    showDailyReward = [] { showPopup(create<DailyRewardLayer>()); };
    listRows<PremiumListCell>(ListKind::Premium, PremiumListCell::look);
}

} // namespace

void joinScreens() {
    toMap = [] { director().replaceScene(create<Voyage>(Voyage::Lost)); };
    toResult = [] { director().replaceScene(create<Voyage>(Voyage::Won)); };
    toRoulette = [] { toResult(); };
    joinShop();
}

void showFirstScreen() {
    director().replaceScene(create<Voyage>(Voyage::Harbour));
}
