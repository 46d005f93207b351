#pragma once

#include "net/Command.h"

// The tables that the login brings. What is longer than its table is cut off; what is missing stays as it
// was.
void readStageTables(const Answer &answer); // of all maps, and what opens trapped stages
void readPacks(const Answer &answer);       // of pictures, to be fetched
void readShopTables(const Answer &answer);  // the shop, its wheel, gifts and videos
void readOffers(const Answer &answer);
void readDailyRewards(const Answer &answer);
void readThemes(const Answer &answer);
void readLastWeek(const Answer &answer);
void readWeekTables(const Answer &answer);
void readStageRanking(const Answer &answer);
