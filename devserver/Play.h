#pragma once

#include "devserver/Visit.h"

// What every game costs at its start and brings at its end, on the map and in the weekly ranking.
namespace devserver {

int priceOfItem(const Visit &visit, int code); // as the game names it: 1 and 11, 4 and 14, 2 and 12
void payForItems(Visit &visit);
OpenGame &beginGame(Visit &visit, int kind); // with the compass card that was drawn for it

// The game that a result is for. Nothing when it has been answered before: the first answer stands.
OpenGame *gameToEnd(Visit &visit);
void giveGains(Visit &visit, bool won, bool theme);
void countGame(Visit &visit, const Stage &stage, bool won);

} // namespace devserver
