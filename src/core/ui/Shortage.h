#pragma once

// A price is higher than what the player has: says so, and leads to that tab of the shop if he likes.
void tellShortage(int shopTab);
