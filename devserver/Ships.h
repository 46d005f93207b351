#pragma once

#include "devserver/Visit.h"

namespace devserver {

bool isOpen(const Account &me, const World &world, const Ship &ship); // can be had for coins, or as a reward
bool isReward(const Ship &ship);                                      // costs nothing once it is open

// A factor that the player's ship gives: 0 keys, 1 points, 2 coins …
double shipFactor(const Visit &visit, int option);

void giveShip(Visit &visit, int ship);

// Ships that have opened since they were last told of: "open_shiplist"
void tellNewShips(Visit &visit);

} // namespace devserver
