// The game's door to the phone, opened from within a real Java machine.

#include "core/Phone.h"
#include "core/PhoneJava.h"

#include <thread>

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM *machine, void *) {
    setJavaMachine(machine);
    return JNI_VERSION_1_4;
}

extern "C" JNIEXPORT jstring JNICALL Java_PhoneTest_askActivity(JNIEnv *java, jclass) {
    const struct {
        const char *name, *signature;
        PhoneValues arguments;
        PhoneValue answer;
    } cases[] = {
        {"joined",
         "(Ljava/lang/String;IJZ)Ljava/lang/String;",
         {"布丁🍮", -7, int64_t(1) << 40, true},
         "布丁🍮-71099511627776true"},
        {"isLong", "(Ljava/lang/String;)Z", {std::string(5000, 'x')}, true},
        {"count", "(Ljava/lang/String;)I", {"🍮"}, 2},
        {"large", "()J", {}, int64_t(1) << 40},
        {"nothing", "()Ljava/lang/String;", {}, ""},
        {"fails", "()I", {}, 0},
        {"missing", "()Z", {}, false},
    };
    std::string wrong;
    const auto askAll = [&] {
        for (int i = 0; i < 1000; ++i) // more than a machine keeps references for
            for (const auto &c : cases)
                if (callPhone(c.name, c.signature, c.arguments) != c.answer)
                    wrong = c.name;
    };
    askAll();
    std::thread(askAll).join(); // one that Java doesn't know
    return toJava(java, wrong);
}
