#pragma once

#include "core/Phone.h"

#include <functional>
#include <string>

// The phone that a desktop doesn't have: an activity that knows everything the game asks for, and answers on
// another thread, as a phone does. Here one tells it how to answer.

enum class Reply { Ask, Yes, Cancelled, No, Never }; // Ask: the player decides

struct ActivityManners {
    Reply purchase = Reply::Ask;
    Reply login = Reply::Yes; // to the messenger
    bool loggedIn = true;     // the messenger still knows us from last time
    int messageError = 0; // what sending a message ends with, -16 for a friend who takes none; 0: it arrives
    bool friends = true;  // false: their list can't be had
    bool online = true;
    bool video = true;          // there is one to be rewarded for
    float answerSeconds = 0.3f; // what store and messenger take
};
ActivityManners &activityManners();

// Puts the activity behind the game, before its first surface.
void startActivity();

// The phone on the desk belongs to somebody who has logged in before: where there is no save file yet, this
// writes one that says so.
void logInBefore();

// Hears all that the game asks the phone for, "playVibration", on whatever thread it asks.
void setActivityListener(std::function<void(const std::string &name, const PhoneValues &arguments)> listener);
