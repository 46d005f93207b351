#pragma once

// What the present state does next: ClsPublic::mFuncCase, which the phone looks at.
namespace Step {
enum : int {
    Open = 0, // the state has just been entered
    Wait = 1, // for the player
    Ok = 2,   // the server said yes
    Refused = 3,
    Failed = 4, // a login, and the messenger has said why

    Paused = 23,
    Answer = 24, // on its way; the spinner turns
};
}
