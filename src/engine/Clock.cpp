/*
 * Tells the time in milliseconds, from the system clock or a source set in its place.
 */
#include "engine/Clock.h"

#include <chrono>
#include <mutex>

namespace {
std::mutex mutex; // the desktop's own server goes by it, too
std::function<int64_t()> source;
} // namespace

int64_t wallClock() {
    const std::lock_guard lock(mutex);
    // Called with the mutex held, so a source must not call wallClock itself.
    if (source)
        return source();
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void setWallClock(std::function<int64_t()> next) {
    const std::lock_guard lock(mutex);
    source = std::move(next);
}
