#pragma once

#include "core/ClsList.h"
#include "core/Singleton.h"

#include <functional>
#include <string>
#include <string_view>

// What a message says beside its kind.
struct MessageWords {
    std::string title, extra;
    const char *templateId = nullptr; // where the kind's own doesn't fit
};

constexpr float MessengerPageSeconds = 0.5f; // so long the messenger's own page lies over the game

// The messenger: login, friends, messages to them. The phone's layer knows it; what it answers goes
// to whoever has asked.
class ClsKakao : public Singleton<ClsKakao> {
public:
    static void listen(); // once, before the first screen

    static void logOut(); // forgets login, guest and consent, and leads to the login

    // Each is answered later.
    static void KakaoLogin_ForAndroid();
    static void KakaoLoginG_ForAndroid(std::string_view guestId); // binds a guest's account
    static void KakaoLogout_ForAndroid();
    static void KakaoUnregister_ForAndroid();
    static void KakaoLocaluser_ForAndroid();
    static void KakaoFriends_ForAndroid();
    static bool KakaoLoginCheck_ForAndroid(); // whether the login still holds

    // First says to whom, whether he is on a list or not, and what; then sends it.
    static void KakaoMessageSetting(const FriendRow &to, int kind);
    static void KakaoSendLinkMessage_Android(const std::string &lineId, const std::string &templateId,
                                             const std::string &sender, const std::string &title = {},
                                             const std::string &extra = {});
    static void KakaoSendMessage_Android(const std::string &lineId, const std::string &text);

    // Told once, when the message under way has arrived or not.
    std::function<void(bool arrived)> mAnswered;
    std::function<void(bool yes)> mLoggedIn; // a login has ended; why not stands in mKakaoLoginFailMsg
    std::function<void(bool yes)> mMet;      // player and friends are known, or nobody is
    static bool isFromList(int state);       // a potion sent there is ticked off in a list
    static std::string whyNotSent();         // what is said when it doesn't arrive; empty: nothing
    bool mLoginFlag = false;

    static void facebookEventNor(const std::string &name, int a, int b, int c, int d, int e);
    static void facebookEventPur(const std::string &name, const std::string &product, int64_t price);

    // The two web pages with the terms
    static void freeWebView_ForAndroid();
    static void freeWebView_ForAndroid2();

private:
    static void listenToPeople();
};
