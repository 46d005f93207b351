#include "boot/Screens.h"

#include "boot/Voyage.h"
#include "core/ClsPublic.h"
#include "core/Screens.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Stage.h"
#include "engine/Director.h"
#include "stage/GachaBox.h"
#include "stage/GameFailedLayer.h"
#include "stage/GameSuccessLayer.h"

void joinScreens() {
    toMap = [] {
        const bool lost = ClsPublic::get().getState() == State::Failed;
        director().replaceScene(create<Voyage>(lost ? Voyage::Lost : Voyage::Harbour));
    };
    toRoulette = [] { toResult(); };

    // stage, after a game
    toResult = [] { director().replaceScene(create<GameSuccessLayer>()); };
    showLostGame = [] { showPopup(GameFailedLayer::scene()); };
    showGachaBox = [] { showPopup(create<GachaBox>()); };

    showShop = [](int) { showMessage("商店還沒開門喔，\n過幾天再來逛逛吧！"); };
}

void showFirstScreen() {
    director().replaceScene(create<Voyage>(Voyage::Harbour));
}
