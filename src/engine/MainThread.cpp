#include "engine/MainThread.h"

#include "engine/Director.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <vector>

namespace {

struct Waiting {
    int steps;
    std::function<void()> call;
};

std::mutex mutex;
std::vector<Waiting> waiting;
std::atomic<int> errands = 0;

} // namespace

void runOnMain(std::function<void()> call, float delaySeconds) {
    const std::lock_guard lock(mutex);
    waiting.push_back({int(std::lround(delaySeconds * StepsPerSecond)), std::move(call)});
}

void runWaitingCalls() {
    std::vector<Waiting> due;
    {
        const std::lock_guard lock(mutex);
        const auto later = std::stable_partition(waiting.begin(), waiting.end(),
                                                 [](const Waiting &one) { return one.steps <= 0; });
        due.assign(std::make_move_iterator(waiting.begin()), std::make_move_iterator(later));
        waiting.erase(waiting.begin(), later);
        for (Waiting &one : waiting)
            --one.steps;
    }
    for (Waiting &one : due)
        one.call();
}

void dropWaitingCalls() {
    std::vector<Waiting> dropped; // declared first: what they hold ends after the lock
    const std::lock_guard lock(mutex);
    dropped.swap(waiting);
}

Errand::Errand() {
    ++errands;
}
Errand::~Errand() {
    --errands;
}
int Errand::underway() {
    return errands;
}
