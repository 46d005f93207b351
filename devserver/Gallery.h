#pragma once

#include "devserver/Visit.h"

// Pictures made of pieces. Their numbers: islands from 1, sea areas from 501, special worlds from 701
// (Mervala from 713), events from 901.
namespace devserver {

enum Picture { FirstIsland = 1, FirstArea = 501, FirstSpecial = 701, FirstEvent = 901 };

int piecesOf(int picture); // 0: there is no such picture
bool isComplete(const Account &account, int picture);
void payPicture(Visit &visit, int picture); // if it is complete, and once

// Tells of the piece as a game's result does, and pays for the picture that it completes. One that is owned
// already is none.
void winPiece(Visit &visit, int picture, int piece);

} // namespace devserver
