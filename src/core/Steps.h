#pragma once

// What the present state does next: ClsPublic::mFuncCase. The numbers without a name here are a screen's own;
// it names them beside its table of steps.
namespace Step {
enum : int {
    Open = 0, // the state has just been entered
    Wait = 1, // for the player
    Ok = 2,   // the server said yes
    Refused = 3,
    Failed = 4, // a login, and the messenger has said why

    Closing = 22, // an animation or a hand-over runs, nothing counts
    Paused = 23,
    Answer = 24, // on its way; the spinner turns
    SubPopup = 27,
    Send = 67, // asked in this step

    // A message popup lies on the screen. What its buttons post depends on the state and this number.
    MessageShort = 44, // rubies, coins or shells fall short
    MessageBuy = 46,
    MessageLevelUp = 47,
    Message = 52,
    Message2 = 53,
    Message3 = 54,
    Message4 = 55,
    Message5 = 56,
    Message6 = 57,
    Message7 = 58,
    Message8 = 59,
    Message9 = 60,
    Message10 = 61,
    Message11 = 62,
    MessageVersion = 73,
};
}
