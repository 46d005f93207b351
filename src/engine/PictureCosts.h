#pragma once

#include <atomic>
#include <cstddef>

// What pictures cost.
size_t cardMemory();   // bytes that they and all letters take on the graphics card now
int picturesAwaited(); // how many have kept the game waiting until they were decoded

// Brings those faster that are being decoded or not whole on the card yet. False when there are none.
bool hurryPictures();

// Held by all who bring a picture or letters from another thread.
class Coming {
public:
    Coming() { ++count; }
    Coming(const Coming &) = delete;
    Coming &operator=(const Coming &) = delete;
    ~Coming() { --count; }

    static inline std::atomic<int> count = 0;
};
