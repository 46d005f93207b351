#include "boot/Screens.h"

#include "boot/LoginScene.h"
#include "boot/TitleScene.h"
#include "boot/Voyage.h"
#include "boot/WayIn.h"
#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/Screens.h"
#include "core/state/Play.h"
#include "core/ui/List.h"
#include "engine/Director.h"
#include "map/MenuScene.h"
#include "puzzle/PuzzleScene.h"
#include "shop/DailyRewardLayer.h"
#include "shop/PremiumListCell.h"
#include "shop/Purchase.h"
#include "shop/ShopLayer.h"
#include "stage/FriendTableView.h"
#include "stage/GameReadyLayer.h"
#include "stage/HelpCompassLayer.h"
#include "stage/SelItemLayer.h"

namespace {

void joinStart() {
    toTitle = [] { director().replaceScene(create<TitleScene>()); };
    toLogin = [] { director().replaceScene(create<LoginScene>()); };
}

void joinMap() {
    toMap = [] { director().replaceScene(MenuScene::scene()); };
}

void joinStages() {
    showStageInfo = [] { showPopup(GameReadyLayer::scene()); };
    showItemChoice = [] { showPopup(SelItemLayer::scene()); };
    showCompass = [] { showPopup(HelpCompassLayer::scene()); };
    listRows<FriendTableCell>(ListKind::StageRanks, stageRankLook);
    toGame = [] {
        const ClsGameRecord &record = ClsGameRecord::get();
        const auto &items = ClsPublic::get().mPlay->mPassiveItem;
        if (const NodePtr game = gameScene(record.recordGameType, record.recordStage, items))
            director().replaceScene(game);
    };
}

void joinResults() {
    toResult = [] { director().replaceScene(create<Voyage>()); };
}

void joinShop() {
    toRoulette = [] { toResult(); };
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
    joinStart();
    joinMap();
    joinStages();
    joinResults();
    joinShop();
}

void showFirstScreen() {
    wayIn::begin();
}
