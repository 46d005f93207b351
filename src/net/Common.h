#pragma once

#include "core/ClsList.h"
#include "core/state/MapProgress.h"
#include "core/state/Packages.h"
#include "core/state/Packs.h"
#include "core/state/Ships.h"
#include "net/Command.h"

#include <array>
#include <string>
#include <string_view>

// What many requests say and many answers bring.

// ---- Said

void addItemsInUse(Body &body);                        // "use_itemlist"
void addFriends(Body &body, bool withBlocked = false); // "DETAIL"
void addReceipt(Body &body);                           // the store's, letter for letter
void addStageKind(Body &body); // "stage_type": the map that is played on, as a RecordKind
int worldKind();               // the same, where a trapped or hidden stage of the map counts as one

// ---- Brought: what the player has

// The place of what the server counts from `first` on; -1 when it is before that.
int placeOf(const Json &number, int first = 1);

// How many of something: none at least, and few enough to be added up. An absent number changes nothing.
void readCount(const Json &value, int &count);

void readRubies(const Answer &answer);
void readCoins(const Answer &answer);
void readKeys(const Answer &answer);
void readShells(const Answer &answer);
void readBalances(const Answer &answer); // all four
void readItems(const Answer &answer);    // "useritemlist"
void forgetItemsInUse();                 // the server knows of them now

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

// ---- Brought: the world

void readShop(const Answer &answer);                        // "shop_table"
void readWorldNews(const Answer &answer);                   // what both world answers tell
void readInviteImage(const Answer &answer);                 // "invite_reward_imagename"
void readRoulette(const Answer &answer);                    // "roulette_table"
void findFirstOnSale();                                     // of the offer with six tabs
void readOffer(const Json &values, Packages::Offer &offer); // [shown, package, its part]
void readStageRecord(const Json &row, StageRecord &record); // of "stage_table" and its like
void readPack(const Json &rows, std::string_view id, Packs::Pack &pack);
void readHiddenCount(const Answer &answer); // "hidden_stage"
void readThemeStars(const Json &count, int playType);

// The gallery follows the ship.
void openReachedPictures();
std::array<int, 2> openSpecialPictures(); // so many chapters of Hollo's and of Mervala's world

void readEscape(const Answer &answer); // a trapped stage is left: by its mission or for rubies

// ---- Brought: people

FriendRow friendRow(std::string_view userId); // a row of its own for a friend who plays; nothing for others
FriendRow playerRow();
FriendRow playerOrFriend(std::string_view userId);
bool isPlayer(std::string_view userId);
void sendLinkMessage(const Answer &answer); // through the messenger, whose answer ClsKakao tells
