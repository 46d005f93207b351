#include "boot/Screens.h"

#include "boot/LoginScene.h"
#include "boot/TitleScene.h"
#include "boot/Voyage.h"
#include "boot/WayIn.h"
#include "core/Screens.h"
#include "core/ui/PopupMessageLayer.h"
#include "engine/Director.h"
#include "map/MenuScene.h"

void joinScreens() {
    toTitle = [] { director().replaceScene(create<TitleScene>()); };
    toLogin = [] { director().replaceScene(create<LoginScene>()); };

    toMap = [] { director().replaceScene(MenuScene::scene()); };
    showStageInfo = [] { beginGame(); };

    toResult = [] { director().replaceScene(create<Voyage>()); };
    toRoulette = [] { toResult(); };
    showShop = [](int) { showMessage("商店還沒開門喔，\n過幾天再來逛逛吧！"); };
}

void showFirstScreen() {
    wayIn::begin();
}
