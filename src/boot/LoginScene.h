#pragma once

#include "core/ui/Screen.h"

// For whoever hasn't logged in on this device: with the messenger, or as a guest. Both see the terms first.
class LoginScene : public Screen {
    bool init() override;
    void entered() override;
    void left() override;
    void menuClicked(int tag) override;
    void doNotification(int code) override;

    void showNotice(int state);
    void logIn();
    void loggedIn(bool yes);
    void enterAsGuest();

    bool mAsks = false; // the messenger
};
