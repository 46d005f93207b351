#pragma once

#include <cstdint>
#include <functional>

// Milliseconds since 1970.
int64_t wallClock();

// Where wallClock comes from; nothing: the machine's own.
void setWallClock(std::function<int64_t()> source);
