#pragma once

#include "devserver/Visit.h"

// What quests, ships and offers go by. The words are those of data/quests.tsv.
namespace devserver {

void tally(Account &account, const std::string &what, int count = 1);
void atLeast(Account &account, const std::string &what, int reached); // a record

bool isCounted(const std::string &what);

// Also what follows from the account itself: stars, ships, pieces …
int countOf(const Account &account, const std::string &what);

int totalStars(const Account &account);
int gamesPassed(const Account &account); // on the map, without the traps
int rainbows(const Account &account, int area);

} // namespace devserver
