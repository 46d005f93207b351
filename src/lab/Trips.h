#pragma once

// Takes the player from the map that he looks at to a game or to another map, as a tap there would: the first
// trip from that number on that he can make now. False when there is none, or no map in front. By chance
// alone a robot hardly ever gets to some of them.
bool takeTrip(int number);

constexpr int Trips = 10;
