/*
 * Fills the function tables behind JNIEnv and JavaVM by hand, so that code written for Android's
 * JNI runs in an ordinary program. Each thread has an environment with its own frames of local
 * references and its own waiting exception; the registered methods and the set of live references
 * are shared under one mutex. A call from the game goes through the table to call(), which turns
 * the Java values into PhoneValues and runs the C++ method registered under that name and
 * signature. The other way, start() runs the game's JNI_OnLoad and nativeMethod() finds its
 * exports. Methods have to be added before the game looks them up.
 */
#include "host/JavaMachine.h"

#include <dlfcn.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <utility>

namespace java {
namespace {

// Everything that a reference can lead to.
struct Object : _jstring {
    // In JNI a _jstring is also a _jobject, so an Object passes as either without a cast. A jclass
    // is a sibling type and needs reinterpret_cast.
    enum Kind { Class, Activity, Text } kind;
    // UTF-16, as Java counts: lengths and regions are in these units, not in characters.
    std::u16string text;

    Object(Kind kind, std::u16string text = {})
        : kind(kind)
        , text(std::move(text)) {}
};

// A jmethodID is the address of such an entry, so an entry must stay where it is. The map of
// methods grants that: its nodes don't move when others are added.
struct MethodEntry {
    std::string signature;
    Method method;
};

std::mutex mutex;
std::map<std::pair<std::string, std::string>, MethodEntry> methods;
// make() puts each new reference in and end() takes it out. What is not in here may not be used.
std::set<const Object *> alive;
// Stays empty: its address alone is the id of the static method, and CallStaticObjectMethodA
// doesn't look at the id.
MethodEntry getActivity;

[[noreturn]] void misused(const char *how) {
    std::fprintf(stderr, "ERROR the game misuses Java: %s\n", how);
    std::abort();
}

// What one thread has in the machine.
struct Visitor : JNIEnv_ {
    // One frame is there from the start, since local() needs a last one even outside
    // PushLocalFrame.
    std::vector<std::vector<Object *>> frames{1};
    bool thrown = false;

    Visitor();
    ~Visitor();
    static Visitor *of(JNIEnv *java) { return static_cast<Visitor *>(java); }
};
thread_local std::unique_ptr<Visitor> visitor;

Object *make(Object::Kind kind, std::u16string text = {}) {
    Object *object = new Object(kind, std::move(text));
    const std::lock_guard lock(mutex);
    alive.insert(object);
    return object;
}

// The address leaves the set under the lock and before the memory is freed, so a second end of the
// same reference stops the program instead of freeing twice.
void end(const Object *object) {
    {
        const std::lock_guard lock(mutex);
        if (!alive.erase(object))
            misused("a reference is let go twice");
    }
    delete object;
}

// Compares addresses and reads nothing behind them, so null or an ended reference is caught before
// anything touches its memory.
Object *look(jobject reference) {
    auto *object = static_cast<Object *>(reference);
    const std::lock_guard lock(mutex);
    if (!alive.contains(object))
        misused("a reference is used that is none");
    return object;
}

jobject local(JNIEnv *java, Object::Kind kind, std::u16string text = {}) {
    Visitor::of(java)->frames.back().push_back(make(kind, std::move(text)));
    return Visitor::of(java)->frames.back().back();
}

// For the functions that Java forbids while an exception waits. Those that clean up or ask about
// the exception don't come through here, or the game could never recover from one.
Visitor *ready(JNIEnv *java) {
    if (Visitor::of(java)->thrown)
        misused("a call while an exception waits");
    return Visitor::of(java);
}

// The mutex is not held while the method runs, so the method may itself make references or add
// methods.
PhoneValue call(JNIEnv *java, jobject object, jmethodID id, const jvalue *values) {
    Visitor *const it = ready(java);
    if (look(object)->kind != Object::Activity)
        misused("a method is called on something else than the activity");
    const auto *const entry = reinterpret_cast<const MethodEntry *>(id);
    PhoneValues arguments;
    for (const char type : argumentTypes(entry->signature)) {
        const jvalue &value = *values++;
        if (type == 'Z')
            arguments.emplace_back(value.z != JNI_FALSE);
        else if (type == 'I')
            arguments.emplace_back(int(value.i));
        else if (type == 'J')
            arguments.emplace_back(int64_t(value.j));
        else
            arguments.emplace_back(fromJava(java, static_cast<jstring>(value.l)));
    }
    try {
        return entry->method(arguments);
    } catch (...) {
        // A C++ exception must not pass through the game's JNI code. It becomes the waiting
        // exception, which the game has to clear before its next call.
        it->thrown = true;
        return {};
    }
}

// Gives zero when the method threw or returned something other than Type.
template <class Type, class Result>
Result answer(JNIEnv *java, jobject object, jmethodID method, const jvalue *values) {
    const PhoneValue value = call(java, object, method, values);
    const Type *found = std::get_if<Type>(&value);
    return found ? Result(*found) : Result{};
}

void unknown() {
    misused("a function that this machine doesn't have");
}

// Name and signature must both match. If they don't, the result is null and an exception waits, as
// in Java.
jmethodID findMethod(JNIEnv *java, jclass, const char *name, const char *signature) {
    Visitor *const it = ready(java);
    const std::lock_guard lock(mutex);
    const auto found = methods.find({name, signature});
    it->thrown = found == methods.end();
    return it->thrown ? nullptr : reinterpret_cast<jmethodID>(&found->second);
}

const JNINativeInterface_ &functions() {
    static const JNINativeInterface_ table = [] {
        JNINativeInterface_ it;
        // JNI's table is nothing but pointers, so it can be filled like an array. Each slot that
        // isn't set below then ends the program with a message.
        auto *const slots = reinterpret_cast<void (**)()>(&it);
        std::fill(slots, slots + sizeof it / sizeof *slots, unknown);

        it.FindClass = [](JNIEnv *java, const char *name) -> jclass {
            ready(java)->thrown = std::string_view(name) != "com/corvanto/mistrale/QXTRV/VantorOddvista";
            return Visitor::of(java)->thrown ? nullptr : reinterpret_cast<jclass>(local(java, Object::Class));
        };
        it.GetStaticMethodID = [](JNIEnv *java, jclass, const char *name, const char *signature) {
            ready(java)->thrown = std::string_view(name) != "getActivity" ||
                                  std::string_view(signature) != "()Ljava/lang/Object;";
            return Visitor::of(java)->thrown ? nullptr : reinterpret_cast<jmethodID>(&getActivity);
        };
        it.CallStaticObjectMethodA = [](JNIEnv *java, jclass, jmethodID, const jvalue *) {
            ready(java);
            return local(java, Object::Activity);
        };
        it.GetMethodID = findMethod;
        it.CallVoidMethodA = [](JNIEnv *java, jobject object, jmethodID method, const jvalue *values) {
            call(java, object, method, values);
        };
        it.CallBooleanMethodA = answer<bool, jboolean>;
        it.CallIntMethodA = answer<int, jint>;
        it.CallLongMethodA = answer<int64_t, jlong>;
        it.CallObjectMethodA = [](JNIEnv *java, jobject object, jmethodID method, const jvalue *values) {
            const PhoneValue value = call(java, object, method, values);
            const std::string *text = std::get_if<std::string>(&value);
            return text ? static_cast<jobject>(toJava(java, *text)) : nullptr;
        };

        it.NewString = [](JNIEnv *java, const jchar *units, jsize count) {
            ready(java);
            const auto *const text = reinterpret_cast<const char16_t *>(units);
            return static_cast<jstring>(local(java, Object::Text, {text, text + count}));
        };
        it.GetStringLength = [](JNIEnv *, jstring text) { return jsize(look(text)->text.size()); };
        it.GetStringRegion = [](JNIEnv *, jstring text, jsize start, jsize count, jchar *units) {
            const std::u16string &all = look(text)->text;
            // Subtracts instead of adding start and count, which could overflow. Of 5 units, 2
            // from 3 on are allowed (3 > 5 - 2 is false), 3 from 3 on are not.
            if (start < 0 || count < 0 || start > jsize(all.size()) - count)
                misused("more of a text is read than there is");
            std::copy_n(all.data() + start, count, units);
        };

        it.PushLocalFrame = [](JNIEnv *java, jint) -> jint {
            ready(java)->frames.emplace_back();
            return JNI_OK;
        };
        // Ends whatever local references the frame still holds. callGame() pushes and pops one
        // around each call, so the strings made for its arguments don't pile up.
        it.PopLocalFrame = [](JNIEnv *java, jobject) -> jobject {
            for (const Object *object : Visitor::of(java)->frames.back())
                end(object);
            Visitor::of(java)->frames.pop_back();
            return nullptr;
        };
        // The reference has to leave its frame as well, or popping that frame would end it a
        // second time.
        it.DeleteLocalRef = [](JNIEnv *java, jobject object) {
            for (auto &frame : Visitor::of(java)->frames)
                std::erase(frame, object);
            end(look(object));
        };
        // Belongs to no frame, so neither popping one nor the end of the thread lets go of it.
        it.NewGlobalRef = [](JNIEnv *, jobject object) -> jobject { return make(look(object)->kind); };

        it.ExceptionCheck = [](JNIEnv *java) -> jboolean { return Visitor::of(java)->thrown; };
        it.ExceptionClear = [](JNIEnv *java) { Visitor::of(java)->thrown = false; };
        return it;
    }();
    return table;
}

Visitor::Visitor() {
    JNIEnv_::functions = &java::functions();
}

// Runs when the thread detaches or ends; its local references go with it, and references() no
// longer counts them.
Visitor::~Visitor() {
    for (const auto &frame : frames)
        for (const Object *object : frame)
            end(object);
}

JavaVM *machine() {
    static const JNIInvokeInterface_ table = [] {
        JNIInvokeInterface_ it{};
        // Only looks: a thread that has no environment yet gets null and JNI_EDETACHED, and has to
        // attach itself.
        it.GetEnv = [](JavaVM *, void **java, jint) -> jint {
            *java = visitor.get();
            return visitor ? JNI_OK : JNI_EDETACHED;
        };
        it.AttachCurrentThread = [](JavaVM *, void **java, void *) -> jint {
            *java = environment();
            return JNI_OK;
        };
        it.DetachCurrentThread = [](JavaVM *) -> jint {
            visitor.reset();
            return JNI_OK;
        };
        return it;
    }();
    static JavaVM_ one{&table};
    return &one;
}

} // namespace

// A second method of the same name and signature takes the place of the first in the same entry,
// so ids found earlier lead to the new one.
void addMethod(const std::string &name, const std::string &signature, Method method) {
    const std::lock_guard lock(mutex);
    methods.insert_or_assign({name, signature}, MethodEntry{signature, std::move(method)});
}

void start() {
    static bool started = false;
    if (std::exchange(started, true))
        return;
    // Has to come before JNI_OnLoad, which would otherwise find this thread detached when it asks
    // GetEnv.
    environment();
    const auto load = reinterpret_cast<jint (*)(JavaVM *, void *)>(dlsym(RTLD_DEFAULT, "JNI_OnLoad"));
    if (!load || load(machine(), nullptr) != JNI_VERSION_1_4)
        misused("it can't be loaded");
}

int references() {
    const std::lock_guard lock(mutex);
    return int(alive.size());
}

JNIEnv *environment() {
    if (!visitor)
        visitor = std::make_unique<Visitor>();
    return visitor.get();
}

// Searches the program and the libraries loaded with it, so the game's functions must be exported.
// "gameFrame" is looked for as the class prefix followed by gameFrame; a missing one ends the
// program.
void *nativeMethod(const char *name) {
    const std::string whole = std::string("Java_com_corvanto_mistrale_QXTRV_VantorOddvista_") + name;
    void *const found = dlsym(RTLD_DEFAULT, whole.c_str());
    if (!found)
        misused((whole + " is missing").c_str());
    return found;
}

} // namespace java
