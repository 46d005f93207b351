#pragma once

#include "core/Phone.h"
#include "core/PhoneJava.h"

#include <type_traits>

// A Java machine just large enough for the one class that the game knows, the phone's activity, and the one
// object of it. It is stricter than a real one: a reference used after its end, or a call while an exception
// waits, ends the program.
namespace java {

// What the activity can do. A method that throws anything throws in Java.
using Method = std::function<PhoneValue(const PhoneValues &)>;
void addMethod(const std::string &name, const std::string &signature, Method method);

// Loads the game, as the phone does: once.
void start();

// References that live now: the game has to let go of those that it was given.
int references();

// This thread's way in, and the functions that the game exports, found by name as Java does.
JNIEnv *environment();
void *nativeMethod(const char *name);

inline jint give(int number) {
    return number;
}
inline jfloat give(float number) {
    return number;
}
inline jboolean give(bool yes) {
    return yes;
}
inline jstring give(const std::string &text) {
    return toJava(environment(), text);
}
inline jstring give(const char *text) {
    return text ? toJava(environment(), text) : nullptr;
}

// Calls one of the game's native methods: `callGame("isAuthResult", 1)`,
// `callGame<int>("getApplicationState")`.
template <class Result = void, class... Arguments>
Result callGame(const char *name, const Arguments &...arguments) {
    JNIEnv *const here = environment();
    using Function = Result (*)(JNIEnv *, jobject, decltype(give(arguments))...);
    const auto function = reinterpret_cast<Function>(nativeMethod(name));
    struct Frame {
        explicit Frame(JNIEnv *here)
            : here(here) {
            here->PushLocalFrame(8);
        }
        ~Frame() { here->PopLocalFrame(nullptr); }
        JNIEnv *here;
    } frame(here);
    return function(here, nullptr, give(arguments)...);
}

} // namespace java
