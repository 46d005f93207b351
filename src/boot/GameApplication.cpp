#include "boot/GameApplication.h"

#include "boot/Screens.h"
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Post.h"
#include "core/Steps.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "engine/Files.h"
#include "net/ClsNetWork.h"

#include <algorithm>
#include <initializer_list>

std::unique_ptr<Application> makeGame() {
    return std::make_unique<GameApplication>();
}

bool GameApplication::launched() {
    ClsPublic &game = ClsPublic::get();
    ClsPublic::setScreenTracking("START_GAME");

    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.loadGameData();
    game.mLoginDone = saved.getGCM();
    ClsProfile::get().mGuestFlag = saved.getGuestLoginFlag();
    game.mBuyInProgress = 0;
    game.mWritablePath = files::writable();
    files::searchFirst(files::writable()); // what has been fetched replaces what came with the game

    ClsNetWork::CreateNetWorkThread();
    ClsSound::init();
    ClsKakao::listen();
    game.showToPhone();
    ClsPublic::checkPushClick_ForAndroid();
    ClsPublic::getAdInfoID();

    game.initMap();
    game.mMap->mRubyBounsBoxIndex = saved.getRubyBounsBoxIndex();
    game.mMap->mRubyBounsBoxTime = saved.getRubyBounsBoxTime();
    game.mPlayType = PlayType::Map;
    game.loadShipTable();
    game.loadQuestTable();
    game.mSoraStartTime = 0;
    game.mConchTimerStart = 0;
    game.mConchTimeLeft = 1;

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
    play.mGapTime = float(std::max<int64_t>(0, secondsNow() - game.mBackgroundTime));
    if (play.mGapTime >= play.mPauseTime)
        play.mGapTime = play.mPauseTime - 0.1f;
    post(Code::GameToForeground);
}

// What the store has said while the player was in it, if the present screen waits for it.
bool tellStoreCode(std::initializer_list<int> awaited) {
    ClsPublic &game = ClsPublic::get();
    const int code = std::atoi(game.mPendingCode.c_str());
    if (std::find(awaited.begin(), awaited.end(), code) == awaited.end())
        return false;
    game.mPendingCode.clear();
    game.mBuyInProgress = 0;
    post(code);
    return true;
}

void tellScreen(int state) {
    ClsPublic &game = ClsPublic::get();
    switch (state) {
    case State::Review:
        return post(Code::BackFromStore);
    case State::Play:
        if (game.mFuncCase == Step::Wait || game.mFuncCase == Step::Paused)
            chargeTimeAway();
        return;
    case State::Shop:
        tellStoreCode({Code::StoreCancelled, Code::StoreFailed, Code::StoreBought});
        return;
    case State::PackageOffer:
        if (!tellStoreCode({Code::PackageCancelled, Code::PackageFailed, Code::PackageBought}) &&
            game.mBuyInProgress) {
            game.mPendingCode.clear();
            game.mBuyInProgress = 0;
            post(Code::PackageCancelled);
        }
        return;
    case State::RubyGift:
        tellStoreCode({Code::StoreBought, Code::RubyGiftCancelled, Code::RubyGiftFailed});
        return;
    case State::Login:
        game.mFuncCase = Step::Refused; // the messenger's own page was left without an answer
        game.mKakaoLoginFailMsg.clear();
        if (const auto &heard = ClsKakao::get().mLoggedIn)
            heard(false);
        return;
    case State::NoticePages:
        return post(Code::ToForeground);
    default:
        return;
    }
}

} // namespace

void GameApplication::background() {
    ClsPublic &game = ClsPublic::get();
    ClsSound::stopBgm();
    ClsSound::stopSound();
    if (inGame(game.getState())) {
        game.mBackgroundTime = secondsNow();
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
    if (state != State::Play) {
        if (!ClsPublic::checkHoldScreen_ForAndroid())
            ClsSound::playBgm(ClsSound::get().mCurrentMusic);
        ClsKakao::KakaoLoginCheck_ForAndroid();
    }
    game.checkConchMake();
    tellScreen(state);
    game.mPaused = false;
}
