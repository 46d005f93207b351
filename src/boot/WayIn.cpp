/*
 * Decides at the end of each step which scene is next, from the login, guest and story flags. The
 * scenes call in here and don't know each other's order.
 */
#include "boot/WayIn.h"

#include "boot/ConnectScene.h"
#include "boot/LogoScenes.h"
#include "boot/TitleScene.h"
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/words/Start.h"
#include "engine/Director.h"

void wayIn::begin() {
    director().replaceScene(create<KakaoLogoScene>());
}

void wayIn::afterLogos() {
    if (!ClsPublic::get().mLoginDone) {
        ClsSharedPreferences::get().setFirstLoginFlag(0);
        ClsSharedPreferences::get().saveGameData();
        return toLogin();
    }
    // The messenger doesn't know a guest, so it isn't asked.
    if (ClsProfile::get().mGuestFlag == 1)
        return toTitle();
    // The answer comes to loginChecked in ClsKakao, which goes to the title on a yes while the
    // state is still Logo.
    ClsKakao::KakaoLoginCheck_ForAndroid(); // its answer leads on
}

void wayIn::afterLogin() {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    if (saved.getFirstFlag() != 1)
        return toTitle();
    // Cleared and saved before the story begins, so a game closed halfway through doesn't tell it
    // again.
    saved.setFirstFlag(0);
    saved.saveGameData();
    director().replaceScene(create<IntroScene>());
}

void wayIn::afterTitle() {
    director().replaceScene(create<ConnectScene>());
}
