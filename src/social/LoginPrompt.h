#pragma once

#include "core/ui/Popup.h"

bool isLoggedOut(); // of the messenger; a guest always is

// Tells that friends are to be had with the messenger's login only.
class LoginPrompt : public Popup {
public:
    // On the map both buttons lead to the login.
    LoginPrompt() = default;
    // Elsewhere the player may stay as he is. A guest is warned: he would begin anew.
    explicit LoginPrompt(std::function<void()> onClose)
        : mOnClose(std::move(onClose)) {}

private:
    bool init() override;
    void menuClicked(int tag) override;
    void moveScene(int tag) override;
    void doNotification(int code) override;

    std::function<void()> mOnClose;
};

// Opens a popup in which friends are chosen, or the prompt for whoever has none without the login.
template <class T, class... Arguments>
void showWithFriends(Arguments... arguments) {
    showPopup(isLoggedOut() ? NodePtr(create<LoginPrompt>([] {})) : NodePtr(create<T>(arguments...)));
}

// A whole page about friends. It asks the messenger whether the login still holds, and shows nothing but the
// prompt when it doesn't.
class FriendsPage : public Screen {
protected:
    void entered() override;
    void doNotification(int code) override;

    virtual void loadFriends() = 0;  // the login holds
    virtual void clearFriends() = 0; // it doesn't

private:
    void prompt();
    bool mPrompted = false;
};
