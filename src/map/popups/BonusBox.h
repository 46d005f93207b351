#pragma once

// What a bonus box holds, of coins or of rubies, when chance has thrown a number from 0 to 99.
int boxPrize(int kind, int chance);
