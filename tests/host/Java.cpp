/*
 * Checks both directions of the bridge between the game and Java against a simulated machine.
 * Calls into Java find a method by name and signature and return a value of the promised type even
 * if the method fails or doesn't exist. Calls from Java may come from another thread; they wait in
 * a queue until the main thread runs runWaitingCalls. Both tests count Java references before and
 * after, since one kept per call would add up in a long game.
 */
#include "host/JavaMachine.h"

#include "engine/MainThread.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <thread>

namespace {

PhoneValues lastArguments;

// Makes a Java method that gives a fixed answer and keeps its arguments in lastArguments, where
// the test can see what really arrived.
java::Method answering(PhoneValue answer) {
    return [answer](const PhoneValues &arguments) {
        lastArguments = arguments;
        return answer;
    };
}

// Has what conversions tend to damage: a percent sign, a line break, a quote, Chinese, and a
// character beyond the 16-bit range, which JNI's modified UTF-8 writes differently from ordinary
// UTF-8.
const std::string odd = "100%果汁🍮\n\"";

} // namespace

TEST(Phone, AnswersEveryCallAndKeepsNoReference) {
    java::addMethod("yes", "()Z", answering(true));
    java::addMethod("count", "()I", answering(-7));
    java::addMethod("bytes", "()J", answering(int64_t(1) << 40));
    java::addMethod("name", "()Ljava/lang/String;", answering(odd));
    java::addMethod("nobody", "()Ljava/lang/String;", answering({}));
    java::addMethod("take", "(Ljava/lang/String;IJZLjava/lang/Object;)V", answering({}));
    java::addMethod("fails", "(I)I",
                    [](const PhoneValues &) -> PhoneValue { throw std::runtime_error("no"); });
    java::start();

    const std::string text = "Ljava/lang/String;";
    // The signature decides the types: the 2 arrives as a 64-bit number because its place says J.
    // A cut-off character arrives as one replacement mark. A Java null, an exception or a missing
    // method gives the zero value of the return type: an empty text, 0 or false. "fails" throws
    // before anything is noted, so `arrived` stays empty.
    const struct {
        const char *name;
        std::string signature;
        PhoneValues arguments;
        PhoneValue answer;
        PhoneValues arrived;
    } cases[] = {
        {"yes", "()Z", {}, true},
        {"count", "()I", {}, -7},
        {"bytes", "()J", {}, int64_t(1) << 40},
        {"name", "()" + text, {}, odd},
        {"nobody", "()" + text, {}, std::string()},
        {"take",
         "(" + text + "IJZLjava/lang/Object;)V",
         {odd, 1, 2, true, std::string("\xF0\x9F cut")},
         {},
         {odd, 1, int64_t(2), true, std::string("\uFFFD cut")}},
        {"fails", "(I)I", {1}, 0},
        {"missing", "()Z", {}, false},
        {"missing", "(I)J", {1}, int64_t(0)},
        {"missing", "(" + text + ")" + text, {odd}, std::string()},
        {"yes", "()I", {}, 0}, // there, but not so
    };
    const int before = java::references();
    const auto tryAll = [&] {
        for (const auto &c : cases) {
            // Without this, a call that never reached Java would be compared with the arguments of
            // the case before it.
            lastArguments.clear();
            EXPECT_EQ(callPhone(c.name, c.signature.c_str(), c.arguments), c.answer) << c.name;
            EXPECT_EQ(lastArguments, c.arrived) << c.name;
        }
    };
    tryAll();
    // The same again from a thread that Java didn't start, which JNI requires to be attached
    // first. join comes before the loop's end result is used, so lastArguments is never touched by
    // two threads at once.
    std::thread(tryAll).join();
    EXPECT_EQ(java::references(), before);
}

TEST(Phone, CallsBackOnTheMainThreadWithAllItSays) {
    java::start();
    // Packs a call for later. Name and arguments are captured by value, so the packed call can run
    // on another thread after this line is done.
    const auto call = [](const char *name, auto... arguments) {
        return [=] { java::callGame(name, arguments...); };
    };
    const struct {
        const char *name;
        std::function<void()> call;
        PhoneValues arrived;
    } cases[] = {
        {"KakaoLoginOK", call("KakaoLoginOK")},
        {"KakaoLoginFailed", call("KakaoLoginFailed")},
        {"KakaoLogoutOK", call("KakaoLogoutOK")},
        {"KakaoLogoutFailed", call("KakaoLogoutFailed")},
        {"KakaoUnregisterOK", call("KakaoUnregisterOK")},
        {"KakaoUnregisterFailed", call("KakaoUnregisterFailed")},
        {"KakaoLocaluserOK", call("KakaoLocaluserOK", "id", odd, "", true), {"id", odd, "", true}},
        {"KakaoLocaluserFailed", call("KakaoLocaluserFailed")},
        {"initKakaoAppFriends", call("initKakaoAppFriends")},
        {"AddKakaoAppFriends", call("AddKakaoAppFriends", "id", odd, "url"), {"id", odd, "url"}},
        {"KakaoFriendsOK", call("KakaoFriendsOK", 5), {5}},
        {"initKakaoFriends", call("initKakaoFriends")},
        {"AddKakaoFriends", call("AddKakaoFriends", "id", odd, "url"), {"id", odd, "url"}},
        {"KakaoFriendsOK2", call("KakaoFriendsOK2", 0), {0}},
        {"KakaoFriendsFailed", call("KakaoFriendsFailed")},
        {"KakaoSendMessageOK", call("KakaoSendMessageOK")},
        {"KakaoSendMessageFailed", call("KakaoSendMessageFailed", -16), {-16}},
        {"isAuthResult", call("isAuthResult", 1), {1}},
        {"isAuthResult2", call("isAuthResult2", 0), {0}},
        {"isAuthResult3", call("isAuthResult3", 2), {2}},
        {"isAuthResult4", call("isAuthResult4", -1), {-1}},
        {"loginResult", call("loginResult", 2), {2}},
        {"loginResult2", call("loginResult2", odd), {odd}},
        {"OnBuyResult", call("OnBuyResult", "data", "signed", "order"), {"data", "signed", "order"}},
        {"OnBuyCancel", call("OnBuyCancel")},
        {"OnBuyFailed", call("OnBuyFailed")},
        {"OnBuySucess", call("OnBuySucess")},
        {"OnBuyRetryResult",
         call("OnBuyRetryResult", "data", "signed", "order", "ruby"),
         {"data", "signed", "order", "ruby"}},
        {"callVideoCompleted", call("callVideoCompleted")},
        {"callPre", call("callPre")},
        {"callNext", call("callNext")},
        {"gameFinish", call("gameFinish")},
        {"backKeyProcess", call("backKeyProcess")},
        {"pushReturnApp", call("pushReturnApp", odd), {odd}},
        {"nativeCrash", call("nativeCrash")},
        {"setApplicationOldState", call("setApplicationOldState", 45), {45}},
    };
    const int before = java::references();
    for (const auto &c : cases) {
        int heard = 0;
        onPhone(c.name, [&](const PhoneValues &arguments) {
            ++heard;
            EXPECT_EQ(arguments, c.arrived) << c.name;
        });
        // Joined before the check: the call is surely over, and `heard` still has to be 0, because
        // the handler may run only on the main thread.
        std::thread(c.call).join();
        EXPECT_EQ(heard, 0) << c.name;
        runWaitingCalls();
        EXPECT_EQ(heard, 1) << c.name;
        // Removes the handler, which refers to the local `heard` and `c`. The same call then finds
        // no listener and must pass without effect or a leftover reference.
        onPhone(c.name, {});
        c.call(); // to nobody
        runWaitingCalls();
    }
    EXPECT_EQ(java::references(), before);

    phoneView().state = 17;
    phoneView().funcCase = 2;
    phoneView().gameMode = 111;
    EXPECT_EQ(java::callGame<jint>("getApplicationState"), 17);
    // 45 comes from the last case above, setApplicationOldState; the other three values are read
    // from phoneView. These questions are answered at once, without runWaitingCalls.
    EXPECT_EQ(java::callGame<jint>("getApplicationOldState"), 45);
    EXPECT_EQ(java::callGame<jint>("getApplicationFuncCase"), 2);
    EXPECT_EQ(java::callGame<jint>("getApplicationGamemode"), 111);
}
