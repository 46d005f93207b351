#pragma once

#include "core/ui/Popup.h"

// Tells that friends are to be had with the messenger's login only.
class LoginPrompt : public Popup {
public:
    // On the map both buttons lead to the login.
    LoginPrompt() = default;
    LoginPrompt(std::function<void()> onClose, std::function<void()> onLogIn)
        : mOnClose(std::move(onClose))
        , mOnLogIn(std::move(onLogIn)) {}

private:
    bool init() override;
    void menuClicked(int tag) override { close(tag); }
    void moveScene(int tag) override;

    std::function<void()> mOnClose, mOnLogIn;
};

// A whole page about friends. It asks again and again whether the login still holds, and shows nothing but
// the prompt when it doesn't.
class FriendsPage : public Screen {
protected:
    bool init() override;
    void entered() override;
    void doNotification(int code) override;

    virtual void loadFriends() = 0;  // the login holds
    virtual void clearFriends() = 0; // it doesn't

private:
    void prompt();
    bool mPrompted = false;
};
