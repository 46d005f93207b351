#pragma once

#include <functional>

// Hands a function to the game's own thread, which calls it before the step that is due then. This is the
// only way in which other threads touch the game.
void runOnMain(std::function<void()> call, float delaySeconds = 0);

// Calls what is due. The director does it once a step.
void runWaitingCalls();
void dropWaitingCalls();

// Held by whatever is under way outside the game's steps: a request, a download, a decoding, a callback of
// the phone. While one exists, tests wait with the next step, so that one seed gives one run.
class Errand {
public:
    Errand();
    Errand(const Errand &)
        : Errand() {}
    ~Errand();
    Errand &operator=(const Errand &) { return *this; }

    static int underway();
};
