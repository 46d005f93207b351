/*
 * Carries calls both ways between the game and the phone's activity over JNI. callPhone reads the
 * signature, turns the arguments into Java values, fetches the running activity and calls the
 * method on it; a step that fails leaves a neutral answer of the right type. The other way,
 * phoneCalled queues a named message for the main thread, where the function kept by onPhone gets
 * it. setJavaMachine has to come first: until then there is neither a machine nor a class to call.
 */
#include "core/Phone.h"

#include "core/PhoneJava.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Utf8.h"

#include <map>
#include <mutex>
#include <set>

namespace {

constexpr const char *ActivityClass = "com/corvanto/mistrale/QXTRV/VantorOddvista";
constexpr int MostReferences = 16; // in one call

JavaVM *machine = nullptr;
jclass activityClass = nullptr;

// No lock guards this map. It is read on the main thread, so registering belongs there too.
std::map<std::string, std::function<void(const PhoneValues &)>, std::less<>> listeners;

// This thread's way into the machine, or none. A thread of our own is a guest there until it ends.
JNIEnv *enter() {
    // Stays null without a machine, so one return serves both "no machine" and "already attached".
    void *java = nullptr;
    if (!machine || machine->GetEnv(&java, JNI_VERSION_1_4) == JNI_OK)
        return static_cast<JNIEnv *>(java);
    if (machine->AttachCurrentThread(&java, nullptr) != JNI_OK)
        return nullptr;
    // Reached only by a thread attached just now. Its destructor runs when the thread ends,
    // because a native thread must detach before it exits; Java's own threads returned above and
    // are never detached here.
    thread_local const struct Guest {
        ~Guest() { machine->DetachCurrentThread(); }
    } guest;
    return static_cast<JNIEnv *>(java);
}

// True when the last call has failed in Java.
bool failed(JNIEnv *java) {
    // Asking also clears the exception, so a second ask about the same call says false. Most JNI
    // calls are forbidden while one is pending.
    const bool thrown = java->ExceptionCheck();
    if (thrown)
        java->ExceptionClear();
    return thrown;
}

// Keyed by the name alone: a method once noted as missing is not noted again as failed.
void noteOnce(const char *name, const char *what) {
    static std::mutex mutex;
    static std::set<std::string> told;
    const std::lock_guard lock(mutex);
    if (told.insert(name).second)
        logNote("the phone's %s %s", name, what);
}

// askPhone matches the type exactly, so 'J' has to give an int64_t and not an int. 'V' ends in the
// empty value.
PhoneValue nothing(char type) {
    switch (type) {
    case 'Z':
        return false;
    case 'I':
        return 0;
    case 'J':
        return int64_t(0);
    case 'L':
        return std::string();
    default:
        return {};
    }
}

// Lets a caller pass an int where the signature says J, or a bool for I. A text or an empty value
// counts as 0.
int64_t numberIn(const PhoneValue &value) {
    if (const bool *yes = std::get_if<bool>(&value))
        return *yes;
    if (const int *number = std::get_if<int>(&value))
        return *number;
    const int64_t *number = std::get_if<int64_t>(&value);
    return number ? *number : 0;
}

// The result starts as zero, so anything but a text given for an object goes over as null.
jvalue asJava(JNIEnv *java, char type, const PhoneValue &value) {
    jvalue result{};
    if (type == 'Z')
        result.z = numberIn(value) != 0;
    else if (type == 'I')
        result.i = jint(numberIn(value));
    else if (type == 'J')
        result.j = numberIn(value);
    else if (const std::string *text = std::get_if<std::string>(&value))
        result.l = toJava(java, *text);
    return result;
}

PhoneValue call(JNIEnv *java, jobject activity, jmethodID method, char type, const jvalue *arguments) {
    switch (type) {
    case 'Z':
        return java->CallBooleanMethodA(activity, method, arguments) != JNI_FALSE;
    case 'I':
        return int(java->CallIntMethodA(activity, method, arguments));
    case 'J':
        return int64_t(java->CallLongMethodA(activity, method, arguments));
    case 'L': {
        const jobject text = java->CallObjectMethodA(activity, method, arguments);
        // Reading the text would need JNI calls, which a pending exception forbids. It is left
        // pending for callPhone to find.
        return java->ExceptionCheck() ? std::string() : fromJava(java, static_cast<jstring>(text));
    }
    default:
        java->CallVoidMethodA(activity, method, arguments);
        return {};
    }
}

} // namespace

PhoneValue callPhone(const char *name, const char *signature, const PhoneValues &arguments) {
    const std::string_view form = signature;
    // The letter behind the bracket is the result's type: "(I)Z" gives 'Z'.
    const char type = form[form.find(')') + 1];
    const std::string types = argumentTypes(form);
    // Java reads as many values as the signature names, so a shorter list would be read past its
    // end.
    if (types.size() != arguments.size()) {
        logError("%s %s is called with %zu arguments", name, signature, arguments.size());
        return nothing(type);
    }

    JNIEnv *java = enter();
    // The frame collects the local references made below. A thread that never returns to Java
    // would otherwise pile them up.
    if (!java || !activityClass || failed(java) || java->PushLocalFrame(MostReferences) != JNI_OK)
        return nothing(type);

    PhoneValue answer = nothing(type);
    const jmethodID getActivity =
        java->GetStaticMethodID(activityClass, "getActivity", "()Ljava/lang/Object;");
    // From here each step runs only if the one before left no exception and gave something to work
    // with.
    const jobject activity =
        failed(java) ? nullptr : java->CallStaticObjectMethodA(activityClass, getActivity, nullptr);
    const jmethodID method =
        failed(java) || !activity ? nullptr : java->GetMethodID(activityClass, name, signature);
    if (failed(java) || !method) {
        noteOnce(name, "is missing");
    } else {
        std::vector<jvalue> values(types.size());
        for (size_t i = 0; i < types.size(); ++i)
            values[i] = asJava(java, types[i], arguments[i]);
        answer = call(java, activity, method, type, values.data());
        if (failed(java)) {
            noteOnce(name, "has failed");
            answer = nothing(type);
        }
    }
    // The answer is a C++ value by now, so no reference has to outlive the frame.
    java->PopLocalFrame(nullptr);
    return answer;
}

// Registering an empty function silences a name, as phoneCalled skips it.
void onPhone(std::string_view name, std::function<void(const PhoneValues &)> call) {
    listeners.insert_or_assign(std::string(name), std::move(call));
}

// The name is copied because the caller's view may be gone when the task runs. The listener is
// looked up only then, so one registered in between still hears the call.
void phoneCalled(std::string_view name, PhoneValues arguments) {
    runOnMain([name = std::string(name), arguments = std::move(arguments)] {
        const auto found = listeners.find(name);
        if (found == listeners.end() || !found->second)
            return;
        const auto listener = found->second; // it may register another one meanwhile
        listener(arguments);
    });
}

PhoneView &phoneView() {
    static PhoneView view;
    return view;
}

void setJavaMachine(JavaVM *loading) {
    machine = loading;
    JNIEnv *java = enter();
    if (!java)
        return;
    // Only the thread that loads the game finds the phone's own classes by name.
    const jclass found = java->FindClass(ActivityClass);
    if (failed(java) || !found)
        return;
    // The reference from FindClass is a local one; only a global one stays valid for later calls
    // and other threads.
    activityClass = static_cast<jclass>(java->NewGlobalRef(found));
    java->DeleteLocalRef(found);
}

// Java's own way to make a text from bytes knows no characters beyond 16 bits, so no smileys in names.

std::string fromJava(JNIEnv *java, jstring text) {
    if (!text)
        return {};
    // The length counts 16-bit units, not characters: a smiley takes two.
    std::u16string units(size_t(java->GetStringLength(text)), u'\0');
    java->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar *>(units.data()));

    std::u32string characters;
    for (size_t i = 0; i < units.size(); ++i) {
        // Two surrogates make one character: D83D and DE00 give 0x10000 + (0x3D << 10) + 0x200 =
        // 0x1F600. A half without its partner, also at the very end, becomes U+FFFD.
        const char16_t unit = units[i], next = i + 1 < units.size() ? units[i + 1] : u'\0';
        if (unit < 0xD800 || unit >= 0xE000)
            characters += char32_t(unit);
        else if (unit < 0xDC00 && next >= 0xDC00 && next < 0xE000)
            characters += char32_t(0x10000 + ((unit - 0xD800) << 10) + (units[++i] - 0xDC00));
        else
            characters += U'\uFFFD';
    }
    return utf8(characters);
}

jstring toJava(JNIEnv *java, std::string_view text) {
    std::u16string units;
    for (const char32_t character : charactersOf(text)) {
        if (character < 0x10000) {
            units += char16_t(character);
        } else {
            // The same sum backwards: 0x1F600 less 0x10000 is 0xF600, whose upper bits 0x3D give
            // D83D and whose lower ten, 0x200, give DE00.
            units += char16_t(0xD800 + ((character - 0x10000) >> 10));
            units += char16_t(0xDC00 + (character & 0x3FF));
        }
    }
    return java->NewString(reinterpret_cast<const jchar *>(units.data()), jsize(units.size()));
}

std::string argumentTypes(std::string_view signature) {
    std::string types;
    for (size_t i = 1; i < signature.size() && signature[i] != ')'; ++i) {
        types += signature[i];
        // Jumps to the semicolon, or the letters of the class name would count as types.
        if (signature[i] == 'L')
            i = signature.find(';', i);
    }
    return types;
}
