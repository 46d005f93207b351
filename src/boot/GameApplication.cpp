/*
 * Starts the game and carries it through being left and come back to. At launch the saved data is
 * read first, then network, sound, messenger and store are set up, then the screens are joined and
 * the first one is shown. Leaving and returning share mBackgroundTime: background notes the
 * second, and foreground charges the time away to a running game. Other parts hear of both through
 * posted codes.
 */
#include "boot/GameApplication.h"

#include "boot/Screens.h"
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Post.h"
#include "core/Restart.h"
#include "core/Steps.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Start.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "net/ClsNetWork.h"
#include "net/DownLoadManager.h"
#include "shop/Store.h"

#include <algorithm>

std::unique_ptr<Application> makeGame() {
    return std::make_unique<GameApplication>();
}

bool GameApplication::launched() {
    forgetSharedState(); // of a game that has ended in the same process
    ClsPublic &game = ClsPublic::get();
    ClsPublic::setScreenTracking("START_GAME");

    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // The getters below give what this has loaded, so it comes before them.
    saved.loadGameData();
    game.mLoginDone = saved.getGCM();
    // Anything but 1 counts as no guest: a stray 7 becomes 0, so the flag is only ever 0 or 1 from
    // here.
    ClsProfile::get().mGuestFlag = saved.getGuestLoginFlag() == 1; // a save file may be damaged
    game.mWritablePath = files::writable();
    files::searchFirst(files::writable()); // what has been fetched replaces what came with the game

    ClsNetWork::CreateNetWorkThread();
    ClsSound::init();
    ClsKakao::listen();
    listenToStore();
    // When a file turns out damaged and is fetched anew, the game goes through toNewDay. That
    // function is set by joinScreens further down, so it is looked up when the event comes, not
    // now.
    director().overlay().hear("damaged file", [](const std::string &file) {
        if (fetchAnew(file))
            toNewDay();
    });
    game.showToPhone();
    ClsPublic::checkPushClick_ForAndroid();
    ClsPublic::getAdInfoID();

    game.initMap();
    game.mPlayType = PlayType::Map;
    game.loadShipTable();
    game.loadQuestTable();
    game.mSoraStartTime = 0;
    game.mConchTimerStart = 0;
    game.mConchTimeLeft = 1;

    // Screens reach each other through the functions set here, so they must be in place before the
    // first screen shows.
    joinScreens();
    begin();
    return true;
}

void GameApplication::begin() {
    showFirstScreen();
}

namespace {

int64_t secondsNow() {
    return ClsPublic::getTimeTick() / 1000;
}

bool inGame(int state) {
    return state == State::Play || state == State::Mission || state == State::Ready ||
           state == State::Continue;
}

// The time away counts as played, but never ends the game by itself.
void chargeTimeAway() {
    ClsPublic &game = ClsPublic::get();
    Play &play = *game.mPlay;
    // A clock that was turned back would give a negative gap; it counts as 0. With mPauseTime at
    // 60, an absence of 90 seconds is cut to 59.9, just short of the limit.
    play.mGapTime = float(std::max<int64_t>(0, secondsNow() - game.mBackgroundTime));
    if (play.mGapTime >= play.mPauseTime)
        play.mGapTime = play.mPauseTime - 0.1f;
    post(Code::GameToForeground);
}

} // namespace

void GameApplication::background() {
    ClsPublic &game = ClsPublic::get();
    ClsSound::stopBgm();
    ClsSound::stopSound();
    if (inGame(game.getState())) {
        // Noted in all four states of a game, though only State::Play has the time charged on
        // return.
        game.mBackgroundTime = secondsNow();
        // Only a game at Step::Wait is told; in any other step it hears nothing of being left.
        if (game.mFuncCase == Step::Wait)
            post(Code::GameToBackground);
    } else if (game.getState() == State::NoticePages) {
        post(Code::ToBackground);
    }
    game.mPaused = true;
}

void GameApplication::foreground() {
    ClsPublic &game = ClsPublic::get();
    const int state = game.getState();
    // A running game gets neither its music nor the messenger's login check from here.
    if (state != State::Play) {
        if (!ClsPublic::checkHoldScreen_ForAndroid())
            ClsSound::playBgm(ClsSound::get().mCurrentMusic);
        ClsKakao::KakaoLoginCheck_ForAndroid();
    }
    game.checkConchMake();
    // Other steps are let off, so time away during them isn't charged. The gap is worked out from
    // the second that background noted.
    if (state == State::Play && (game.mFuncCase == Step::Wait || game.mFuncCase == Step::Paused))
        chargeTimeAway();
    if (state == State::NoticePages)
        post(Code::ToForeground);
    ClsPublic::comeBack();
}
