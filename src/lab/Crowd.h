#pragma once

#include "core/ClsList.h"

// That many friends, with all that can be said about one: names of any length, some with pictures in them,
// who can be reached and who can't, ranks and medals of the race.
FriendRows crowd(int count);

// The state of a player who has come far and has that many friends, letters, gifts and rivals.
void fillCrowd(int count);

// The same as letters, and as gifts of all kinds.
FriendRows letters(int count);
FriendRows gifts(int count);
