/*
 * Collects functions from any thread and runs those that are due on the thread that calls
 * runWaitingCalls. Calls due together are sorted by turn, not by arrival. Work inside Errand::run
 * hands its calls over with the turn its errand took at the start, so a late answer can still go
 * before a younger call.
 */
#include "engine/MainThread.h"

#include "engine/Director.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <utility>
#include <vector>

namespace {

struct Waiting {
    int steps;
    uint64_t turn; // among those of the same step
    std::function<void()> call;
};

std::mutex mutex;
std::vector<Waiting> waiting;
std::atomic<int> errands = 0;
std::atomic<uint64_t> turns = 0;
thread_local uint64_t errandsTurn = 0; // of the one that runs on this thread, or 0

// Counting starts at 1, which leaves 0 free to mean that no errand runs here.
uint64_t nextTurn() {
    return errandsTurn ? errandsTurn : ++turns;
}

} // namespace

void runOnMain(std::function<void()> call, float delaySeconds) {
    const std::lock_guard lock(mutex);
    waiting.push_back({int(std::lround(delaySeconds * StepsPerSecond)), nextTurn(), std::move(call)});
}

void runWaitingCalls() {
    std::vector<Waiting> due;
    {
        const std::lock_guard lock(mutex);
        // Splits before counting down: a call with 1 step left waits through this round and runs
        // in the next.
        const auto later = std::stable_partition(waiting.begin(), waiting.end(),
                                                 [](const Waiting &one) { return one.steps <= 0; });
        due.assign(std::make_move_iterator(waiting.begin()), std::make_move_iterator(later));
        waiting.erase(waiting.begin(), later);
        for (Waiting &one : waiting)
            --one.steps;
    }
    std::ranges::stable_sort(due, {}, &Waiting::turn);
    // Runs without the lock, so a call may use runOnMain itself; what it adds waits for the next
    // round.
    for (Waiting &one : due)
        one.call();
}

void dropWaitingCalls() {
    std::vector<Waiting> dropped; // declared first: what they hold ends after the lock
    const std::lock_guard lock(mutex);
    dropped.swap(waiting);
}

Errand::Errand()
    : mTurn(nextTurn()) {
    ++errands;
}

Errand::Errand(const Errand &other)
    : mTurn(other.mTurn) {
    ++errands;
}

Errand::~Errand() {
    --errands;
}

void Errand::run(const std::function<void()> &work) const {
    const uint64_t before = std::exchange(errandsTurn, mTurn);
    work();
    errandsTurn = before;
}

int Errand::underway() {
    return errands;
}
