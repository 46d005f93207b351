#pragma once

#include <cstdint>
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
    Errand(const Errand &other);
    ~Errand();
    Errand &operator=(const Errand &) = delete;

    // Does that, here and now. What it hands to runOnMain takes its turn by when the errand set out, not by
    // when it came back.
    void run(const std::function<void()> &work) const;

    static int underway();

private:
    const uint64_t mTurn;
};
