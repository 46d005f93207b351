#pragma once

#include "core/state/MapProgress.h"
#include "core/state/Packages.h"
#include "core/state/Packs.h"
#include "net/Command.h"

#include <array>
#include <string_view>

// The world, as several answers bring it.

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
