#pragma once

#include "core/Slots.h"

#include <string>

// Lists that never change. An index from the server may be anything: outside is an empty text.

// What the store sells: its key there, a name for people, and what it costs in Taiwan.
struct Product {
    std::string key, name;
    int price = 0;
};
extern const Slots<Product, 33> ProductNameTable;
extern const Slots<std::string, 33> PurchaseMessageKeys; // asks before each is bought

// Keys of texts, by the number that the server or a table gives.
extern const Slots<Slots<std::string, 2>, 9>
    PassiveCardMessageKeys; // by kind of compass card; the first counts
extern const Slots<std::string, 27> GalleryTitleKeys;
extern const Slots<std::string, 13> ShipFeatureTextKeys, ShipMaxFeatureTextKeys; // by "feature_type"
extern const Slots<std::string, 7> ShipOptionTextKeys;                           // by "option_type"
extern const Slots<std::string, 6> TrapListTextKeys;                             // by "Block_type"
extern const Slots<std::string, 46> ConditionListTextKeys;                       // by "open_type"
extern const Slots<std::string, 27> ShipNewOpenTextKeys;                         // by row of mShipTable
extern const Slots<std::string, 8> ActiveItemExplainKeys;
extern const Slots<std::string, 6> ConnectMessageKeys; // by mConnectProgress

// Compass cards by their number. A draw takes the one whose range holds a number from 0 to 999: the first
// range for a first draw, the second for the better odds of later ones.
struct CompassCardRow {
    int kind = 0, value = 0;
    Slots<int, 2> least, beyond;
};
extern const Slots<CompassCardRow, 21> CompassCards;

extern const Slots<int, 58> BonusBoxStages; // by page: where its box lies

// The map's pictures, in the colours of its four seas.
extern const Slots<std::string, 58> MapSeaImages; // by page modulo 16
extern const Slots<std::string, 4> MapSea2Images;
extern const Slots<std::string, 58> TrapImages1, TrapImages3, TrapClearAnimations; // by section

// Sets of pictures: a world's number and one in it.
extern const Slots<std::string, 23> SpecialStageIds;
extern const Slots<std::string, 357> LateWorldStageIds; // worlds 10 to 14

// Pictures of the gallery, by row and place: the number in the names of their files, and their pieces.
extern const Slots<Slots<int, 58>, 4> GalleryPictureNumbers, GalleryPieceCounts;

extern const Slots<std::string, 96> SoundEffectFiles; // by Sound
extern const Slots<int, 29> SoundPreloadFiles;        // the sounds of a game, in groups of five

constexpr const char *Base64Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
