#pragma once

#include <string>

// How a ship looks and what it is called, by its "ship_id". One that this game doesn't know yet looks and is
// called like the first.
std::string shipPicture(int shipId);
std::string shipName(int shipId);
