#include "engine/Clock.h"

#include <chrono>

namespace {
std::function<int64_t()> source;
}

int64_t wallClock() {
    if (source)
        return source();
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void setWallClock(std::function<int64_t()> next) {
    source = std::move(next);
}
