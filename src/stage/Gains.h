#pragma once

#include "core/ui/DigitRow.h"

// Points, coins and keys on the board of a result. Returns the points, which may still count up.
Ptr<DigitRow> writeGains(Node &board, int points, int coins, int keys);
