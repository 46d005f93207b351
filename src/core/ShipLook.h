#pragma once

#include <string>

class Node;

// How a ship looks and what it is called, by its "ship_id". One that this game doesn't know yet looks and is
// called like the first.
std::string shipPicture(int shipId);
std::string shipName(int shipId);

// Scenes are made with the first ship: lets that one sail there instead.
void letSail(Node &scene, int shipId);
