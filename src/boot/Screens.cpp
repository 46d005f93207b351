#include "boot/Screens.h"

#include "boot/Voyage.h"
#include "core/Screens.h"
#include "core/ui/PopupMessageLayer.h"
#include "engine/Director.h"
#include "ships/ShipInfoLayer.h"
#include "ships/ShipListCell.h"
#include "ships/ShipOffers.h"
#include "ships/ShopShipLayer.h"

static void joinShips() {
    listRows<ShipListCell>(ListKind::Ships, shipListLook);
    showShips = [](int newRow) { showPopup(create<ShopShipLayer>(newRow)); };
    showShipInfo = [](int row) { showPopup(create<ShipInfoLayer>(row)); };
    showNewShip = [] {
        if (const NodePtr offer = newShipOffer())
            showPopup(offer);
    };
    showRecommendedShip = [] {
        if (const NodePtr offer = recommendedShipOffer())
            showPopup(offer);
    };
}

void joinScreens() {
    joinShips();

    toMap = [] { director().replaceScene(create<Voyage>(Voyage::Lost)); };
    toResult = [] { director().replaceScene(create<Voyage>(Voyage::Won)); };
    toRoulette = [] { toResult(); };
    showShop = [](int) { showMessage("商店還沒開門喔，\n過幾天再來逛逛吧！"); };
}

void showFirstScreen() {
    director().replaceScene(create<Voyage>(Voyage::Harbour));
}
