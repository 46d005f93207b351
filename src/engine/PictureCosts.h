#pragma once

#include <cstddef>

// What pictures cost.
size_t cardMemory();   // bytes that they and all letters take on the graphics card now
int picturesAwaited(); // how many have kept the game waiting until they were decoded
bool picturesComing(); // some are being decoded, or not whole on the card yet
