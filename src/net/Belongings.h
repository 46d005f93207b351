#pragma once

#include "core/state/Ships.h"
#include "net/Command.h"

// What the player has, as many answers bring it.

constexpr int FirstItemId = 101; // of the six used in a game, in the order of ActiveItem

// What any answer tells of money and items. A refusal, too: the phone may have believed otherwise.
void readBelongings(const Answer &answer);

void readShips(const Answer &answer); // "shiplist": they become mShipList
void readShip(const Json &row, TableShip &ship);
void readRecommendedShips(const Answer &answer);
bool findOwnShip(); // its row in mShipList; false when it isn't there
void sailWith(int shipId);
TableShip *shipWith(int id); // of all there are; nothing when there is no such

// "gallerylist": the pieces the player has. A picture's number tells its row and place in the gallery.
struct GalleryPlace {
    int row = -1, picture = -1;
};
GalleryPlace galleryPlace(int galleryId);
void readGallery(const Answer &answer);
