#pragma once

#include "devserver/Visit.h"

// Where a player is: sea areas and their gates, islands, special worlds and themed events.
namespace devserver {

struct Gate {
    int stars = 0, pieces = 0;           // wanted
    int starsThere = 0, piecesThere = 0; // the pieces of its area's picture
    bool ready() const { return starsThere >= stars && piecesThere >= pieces; }
};
Gate gateOf(const Visit &visit, int area);
void passGate(Visit &visit, int stage); // the trap lies behind

int rubiesForRainbow(const Visit &visit, int area);

// The second island takes the place of the first, but never while the game runs: it has the map of one only.
void chooseIsland(Visit &visit);
bool isIslandReached(const Visit &visit);
std::map<int, Result> &islandResults(Visit &visit);

// Kelpi, Zambrel, Tarisa by the game's "stage_type", 6 to 8; nothing for others.
Theme *themeOf(Account &account, int kind);
int themeStage(const Visit &visit, int kind); // of the map, another one each day

const std::vector<Stage> *chapterStages(const Visit &visit, int chapter); // 101 and up, 201 and up
int chapterProgress(const Account &account, int chapter);
int starsOf(const Chapter &chapter);

} // namespace devserver
