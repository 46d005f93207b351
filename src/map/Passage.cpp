#include "core/ClsPublic.h"
#include "core/Screens.h"
#include "map/MenuScene.h"

void MenuScene::sailTo(int playType) {
    ClsPublic::get().mPlayType = playType;
    toMap();
}
