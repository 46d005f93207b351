#pragma once

#include <functional>

// The phone's registration for push messages, which takes its own time.
class ClsAndroid {
public:
    static int getGCMRegisterFlag(); // above 0: done
    static void getGCMRegisterID();  // into ClsPublic::mPushRegId

    // Waits for it, but not for ever: a phone without push messages plays as well.
    static void whenRegistered(const std::function<void()> &then);
};
