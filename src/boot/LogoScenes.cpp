/*
 * Shows the logos at the start, each on a timer, and then hands over to wayIn. The messenger's
 * scene gives way to CiScene, which walks through its own list.
 */
#include "boot/LogoScenes.h"

#include "boot/WayIn.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/words/Start.h"
#include "engine/Director.h"

namespace {

constexpr float MessengerSeconds = 2, LogoSeconds = 1;
constexpr float AnswerSeconds = 10; // then the player logs in anew

constexpr std::string_view logos[] = {"ci/ci_vantor.webp", "ci/ci_orvi.png"};

} // namespace

bool KakaoLogoScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::MessengerLogo);
    addPicture({"ci/kakao.png", {400, 240}, 0, {0.5f, 0.5f}});
    after("next", MessengerSeconds, [] { director().replaceScene(create<CiScene>()); });
    return true;
}

bool CiScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Logo);
    ClsSound::preLoadSound(1);
    showNext(0);
    return true;
}

// Calls itself through the timer: 0 and 1 show a logo for a second each, and 2 is past the end.
// That last call returns before the board is cleared, so the second logo stays. The login is set
// as a way out before afterLogos is asked.
void CiScene::showNext(size_t logo) {
    if (logo == std::size(logos)) {
        after("next", AnswerSeconds, [] { toLogin(); });
        return wayIn::afterLogos();
    }
    board().removeAllChildren();
    addPicture({logos[logo], {400, 240}, 1, {0.5f, 0.5f}});
    after("next", LogoSeconds, [this, logo] { showNext(logo + 1); });
}
