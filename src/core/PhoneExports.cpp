// What the phone's activity calls: its native methods, found by name.

#include "core/CrashReport.h"
#include "core/Phone.h"
#include "core/PhoneJava.h"
#include "engine/Application.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/MainThread.h"
#include "engine/TextField.h"

#include <GLES2/gl2.h>

#include <chrono>
#include <mutex>
#include <optional>
#include <utility>

#define NATIVE(result, name, ...)                                                                            \
    extern "C" JNIEXPORT result JNICALL Java_com_corvanto_mistrale_QXTRV_VantorOddvista_##name(              \
        [[maybe_unused]] JNIEnv *java, jobject __VA_OPT__(, ) __VA_ARGS__)

namespace {

PhoneValue valueOf(JNIEnv *, jint number) {
    return int(number);
}
PhoneValue valueOf(JNIEnv *, jboolean yes) {
    return yes != JNI_FALSE;
}
PhoneValue valueOf(JNIEnv *java, jstring text) {
    return fromJava(java, text);
}

template <class... Values>
void tell([[maybe_unused]] JNIEnv *java, const char *name, Values... values) {
    phoneCalled(name, {valueOf(java, values)...});
}

} // namespace

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM *machine, void *) {
    setJavaMachine(machine);
    return JNI_VERSION_1_4;
}

// ---- News, for whoever has registered with onPhone

#define NEWS(name)                                                                                           \
    NATIVE(void, name) {                                                                                     \
        tell(java, #name);                                                                                   \
    }
#define NEWS_NUMBER(name)                                                                                    \
    NATIVE(void, name, jint number) {                                                                        \
        tell(java, #name, number);                                                                           \
    }
#define NEWS_TEXT(name)                                                                                      \
    NATIVE(void, name, jstring text) {                                                                       \
        tell(java, #name, text);                                                                             \
    }
#define NEWS_FRIEND(name)                                                                                    \
    NATIVE(void, name, jstring id, jstring nickname, jstring picture) {                                      \
        tell(java, #name, id, nickname, picture);                                                            \
    }

NEWS(KakaoLoginOK)
NEWS(KakaoLoginFailed)
NEWS_NUMBER(loginResult)
NEWS_TEXT(loginResult2)
NEWS_NUMBER(isAuthResult)
NEWS_NUMBER(isAuthResult2)
NEWS_NUMBER(isAuthResult3)
NEWS_NUMBER(isAuthResult4)
NEWS(KakaoLogoutOK)
NEWS(KakaoLogoutFailed)
NEWS(KakaoUnregisterOK)
NEWS(KakaoUnregisterFailed)

NATIVE(void, KakaoLocaluserOK, jstring id, jstring nickname, jstring picture, jboolean blocked) {
    tell(java, "KakaoLocaluserOK", id, nickname, picture, blocked);
}
NEWS(KakaoLocaluserFailed)
NEWS(initKakaoAppFriends)
NEWS_FRIEND(AddKakaoAppFriends)
NEWS_NUMBER(KakaoFriendsOK)
NEWS(initKakaoFriends)
NEWS_FRIEND(AddKakaoFriends)
NEWS_NUMBER(KakaoFriendsOK2)
NEWS(KakaoFriendsFailed)
NEWS(KakaoSendMessageOK)
NEWS_NUMBER(KakaoSendMessageFailed)

NATIVE(void, OnBuyResult, jstring data, jstring signature, jstring order) {
    tell(java, "OnBuyResult", data, signature, order);
}
NATIVE(void, OnBuyRetryResult, jstring data, jstring signature, jstring order, jstring product) {
    tell(java, "OnBuyRetryResult", data, signature, order, product);
}
NEWS(OnBuyCancel)
NEWS(OnBuyFailed)
NEWS(OnBuySucess)
NEWS(callVideoCompleted)

NEWS(callPre)
NEWS(callNext)
NEWS(gameFinish)
NEWS(backKeyProcess)
NEWS_TEXT(pushReturnApp)
NEWS(nativeCrash)

// At once: the game may crash before its first frame.
NATIVE(void, setUpBreakpad, jstring folder) {
    reportCrashesTo(fromJava(java, folder));
}

// ---- What the phone looks at

NATIVE(jint, getApplicationState) {
    return phoneView().state;
}
NATIVE(jint, getApplicationOldState) {
    return phoneView().oldState;
}
NATIVE(jint, getApplicationFuncCase) {
    return phoneView().funcCase;
}
NATIVE(jint, getApplicationGamemode) {
    return phoneView().gameMode;
}
NATIVE(void, setApplicationOldState, jint state) {
    phoneView().oldState = state;
    tell(java, "setApplicationOldState", state);
}

// ---- The game itself
//
// `gameSurface` and `gameFrame` belong to the thread whose graphics context is current. All others may come
// on any; they take effect with the next frame.

namespace {

struct Folders {
    std::string package, writable;
};
std::mutex foldersMutex;
std::optional<Folders> folders;

bool canDrawHere() {
    return glGetString(GL_VERSION);
}

} // namespace

// Where the package has been unpacked, and the folder that the game may write to; before the first surface.
NATIVE(void, gameFolders, jstring package, jstring writable) {
    const std::lock_guard lock(foldersMutex);
    folders = {fromJava(java, package), fromJava(java, writable)};
}

// In pixels; `lost` when the context is a new one. The first call starts the game.
NATIVE(void, gameSurface, jint width, jint height, jboolean lost) {
    if (!canDrawHere() || width <= 0 || height <= 0)
        return;
    if (const std::lock_guard lock(foldersMutex); folders) {
        files::setPackage(folders->package);
        files::setWritable(folders->writable);
        folders.reset();
    }
    setKeyboardListener([](bool open, Rect field) {
        callPhone("showKeyboard", "(ZIIII)V",
                  {open, int(field.x), int(field.y), int(field.width), int(field.height)});
    });
    app::surface(width, height, lost);
}

NATIVE(void, gameFrame) {
    if (!canDrawHere())
        return;
    using namespace std::chrono;
    static steady_clock::time_point last = steady_clock::now();
    const auto now = steady_clock::now();
    app::frame(duration<double>(now - std::exchange(last, now)).count());
}

// 0 a finger comes down, 1 moves, 2 goes up; in pixels from the top left.
NATIVE(void, gameTouch, jint what, jint finger, jfloat x, jfloat y) {
    if (what >= 0 && what <= 2)
        runOnMain([=] { app::touch(app::Finger(what), finger, x, y); });
}
NATIVE(void, gameBack) {
    runOnMain(app::back);
}

// The keyboard: finished words, words still being composed, the two keys that write nothing.
NATIVE(void, gameTyped, jstring text) {
    runOnMain([words = fromJava(java, text)] { textTyped(words); });
}
NATIVE(void, gameComposed, jstring text) {
    runOnMain([words = fromJava(java, text)] { textComposed(words); });
}
NATIVE(void, gameErased) {
    runOnMain(textErased);
}
NATIVE(void, gameTypingDone) {
    runOnMain(textFinished);
}

NATIVE(void, gameBackground) {
    // There may be no next frame.
    if (canDrawHere())
        app::background();
    else
        runOnMain(app::background);
}
NATIVE(void, gameForeground) {
    // After what the phone has told in between.
    runOnMain(app::foreground);
}
