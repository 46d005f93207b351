#include "boot/Screens.h"

#include "boot/Voyage.h"
#include "core/Screens.h"
#include "core/ui/PopupMessageLayer.h"
#include "engine/Director.h"
#include "map/MenuScene.h"

void joinScreens() {
    toMap = [] { director().replaceScene(MenuScene::scene()); };
    showStageInfo = [] { beginGame(); };
    toResult = [] { director().replaceScene(create<Voyage>(Voyage::Won)); };
    toRoulette = [] { toResult(); };
    showShop = [](int) { showMessage("商店還沒開門喔，\n過幾天再來逛逛吧！"); };
}

void showFirstScreen() {
    director().replaceScene(create<Voyage>(Voyage::Harbour));
}
