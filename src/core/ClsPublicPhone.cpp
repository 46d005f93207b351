/*
 * Joins the game and the phone in both directions. showToPhone registers what the phone may call
 * and a task that copies the state into phoneView; most other functions pass a call on to the
 * phone. An interruption sets mPaused, and comeBack clears it, so that one return is handled once
 * however often it is reported.
 */
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Phone.h"
#include "core/Post.h"
#include "core/Server.h"
#include "core/Steps.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Start.h"
#include "engine/Director.h"
#include "engine/Notifications.h"

#include <utility>

namespace {

void interrupted(ClsPublic &game) {
    // A second report during the same interruption ends here, so music isn't paused twice and the
    // game hears of it once.
    if (std::exchange(game.mPaused, true))
        return;
    ClsSound::pauseBgm();
    ClsSound::stopSound();
    if (game.mState == State::Play)
        post(Code::Interrupted);
}

void goOn(ClsPublic &game) {
    // Only looks at mPaused and leaves clearing it to comeBack, which would do nothing if it were
    // cleared already.
    if (!game.mPaused)
        return;
    ClsSound::resumeBgm();
    // The game hears of the end only while it waits for the player; in its other steps nothing is
    // posted.
    if (game.mState == State::Play && game.mFuncCase == Step::Wait)
        post(Code::InterruptionOver);
    ClsPublic::comeBack();
}

} // namespace

void ClsPublic::comeBack() {
    ClsPublic &game = get();
    if (!std::exchange(game.mPaused, false))
        return;
    if (game.mState == State::Review)
        post(Code::BackFromStore);
    if (game.mState == State::Login) {
        game.mFuncCase = Step::Refused; // the messenger's own page was left without an answer
        game.mKakaoLoginFailMsg.clear();
        // Whoever waits for the login gets a no. Nobody may be waiting, hence the test.
        if (const auto &heard = ClsKakao::get().mLoggedIn)
            heard(false);
    }
    notify("back", "");
}

void ClsPublic::showToPhone() {
    onPhone("callPre", [](const PhoneValues &) { interrupted(get()); });
    onPhone("callNext", [](const PhoneValues &) { goOn(get()); });
    onPhone("pushReturnApp", [](const PhoneValues &values) {
        // Without a text as first value the earlier message stays, and telling the server is tried
        // all the same.
        if (const auto *message = values.empty() ? nullptr : std::get_if<std::string>(&values.front()))
            ClsProfile::get().mPushMessage = *message;
        tellPushReturn();
    });
    onPhone("gameFinish", [](const PhoneValues &) {
        ClsSound::stopBgm();
        setScreenTracking("END_GAME");
        director().end();
    });
    onPhone("setApplicationOldState", [](const PhoneValues &values) {
        // The type is tested first; a call without a whole number leaves the old state alone.
        if (const int *state = values.empty() ? nullptr : std::get_if<int>(&values.front()))
            get().mOldState = *state;
    });
    director().overlay().schedule("state for the phone", 0, [] {
        ClsPublic &game = get();
        // The mark is taken back in the same step, so this happens once for each setState. A state
        // that has already gone on to another step by itself keeps that step.
        if (!std::exchange(game.mStateEntered, 0) && game.mFuncCase == Step::Open)
            game.mFuncCase = Step::Wait; // the state stands, and the player is next
        PhoneView &view = phoneView();
        view.state = game.mState;
        // Only when it is news: the phone may have set its own, which is on its way here.
        static int known = 0;
        // If the old state goes from 0 to 3, 3 is written once and not again while it stays 3, so
        // a value that the phone sets meanwhile isn't overwritten.
        if (const int state = game.mOldState; std::exchange(known, state) != state)
            view.oldState = state;
        view.funcCase = game.mFuncCase;
        view.gameMode = game.mPlayType;
    });
}

// The message has brought the player back. Before the login the server wouldn't know whom.
void ClsPublic::tellPushReturn() {
    ClsProfile &player = ClsProfile::get();
    // Before the login the message is kept, so a later call can still tell it.
    if (get().mLoginStamp.empty() || player.mPushMessage.empty())
        return;
    askServer(Cmd::PushReturn);
    // Emptied once it has been asked for, or the next call would tell the same return again.
    player.mPushMessage.clear();
}

void ClsPublic::endGame() {
    ClsSound::stopBgm();
    ClsSound::unloadSound();
    setScreenTracking("END_GAME");
    callPhone("gameFinish", "()V");
    director().end();
}

void ClsPublic::setScreenTracking(std::string_view screen) {
    callPhone("setScreenTracker", "(Ljava/lang/String;)V", {std::string(screen)});
}

void ClsPublic::setFirstTimeExperienceTracking(std::string_view milestone) {
    callPhone("setFirstTimeExperienceTracking", "(Ljava/lang/String;)V", {std::string(milestone)});
}

void ClsPublic::setEcommerceTracking(std::string_view orderId, std::string_view store, float price,
                                     std::string_view product) {
    // The signature and the list must agree in order and type: three strings, then J, a 64-bit
    // whole number. The product therefore stands before the price here, and the price goes without
    // its fraction.
    callPhone("setEcommerceTracker", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;J)V",
              {std::string(orderId), std::string(store), std::string(product), int64_t(price)});
}

void ClsPublic::checkPushClick_ForAndroid() {
    callPhone("checkPushClick", "()V");
}

bool ClsPublic::checkHoldScreen_ForAndroid() {
    return askPhone<bool>("checkHoldScreen", "()Z");
}

void ClsPublic::getAdInfoID() {
    // An empty answer doesn't wipe out an id that is already known.
    if (std::string id = askPhone<std::string>("getAdInfo_ID", "()Ljava/lang/String;"); !id.empty())
        ClsProfile::get().mAdInfoId = std::move(id);
}

// Nothing when the phone can't: what it enciphered before may be another's name.
std::string ClsPublic::Aes256Encode_ForAndroid(std::string_view text) {
    return askPhone<std::string>("getAes256Encode", "(Ljava/lang/String;)Ljava/lang/String;",
                                 {std::string(text)});
}
