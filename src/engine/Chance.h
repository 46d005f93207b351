#pragma once

#include <cstdint>

// A whole number from `least` to `most`, both included; `least` where there is nothing between.
int chance(int least, int most);

// From 0 up to, but not including, 1.
double chance();

// Makes every later call repeatable.
void seedChance(uint64_t seed);
