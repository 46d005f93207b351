#include "boot/Screens.h"

#include "boot/LoginScene.h"
#include "boot/TitleScene.h"
#include "boot/Voyage.h"
#include "boot/WayIn.h"
#include "core/ClsPublic.h"
#include "core/Screens.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Stage.h"
#include "engine/Director.h"

void joinScreens() {
    toTitle = [] { director().replaceScene(create<TitleScene>()); };
    toLogin = [] { director().replaceScene(create<LoginScene>()); };
    toMap = [] {
        const bool arrives = ClsPublic::get().getState() != State::Failed;
        director().replaceScene(create<Voyage>(arrives ? Voyage::Harbour : Voyage::Lost));
    };
    toResult = [] { director().replaceScene(create<Voyage>(Voyage::Won)); };
    toRoulette = [] { toResult(); };
    showShop = [](int) { showMessage("商店還沒開門喔，\n過幾天再來逛逛吧！"); };
}

void showFirstScreen() {
    wayIn::begin();
}
