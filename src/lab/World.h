#pragma once

struct StageBlock;

// The state of a player who has come that far on the map, as the server would have told it: stages and stars,
// friends, ships, a purse, events that run. Rooms and tests begin with it and change what they are about.
void fillWorld(int stage);

// The picture set of a stage of the first sea area, whose pictures are always there.
int knownSet(int place);

// A piece of a picture that the last game has brought. `row` is the gallery's.
void winPiece(int row, int picture, int piece);

// A friend whom it has let the player pass, on the map and in the race.
void passFriend();

// The game that begins next, in the same way.
StageBlock &describeGame();
