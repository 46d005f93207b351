/*
 * Works out where a player stands from his account and the tables of the world: gates, islands,
 * the stage of a themed event, chapters. passGate and chooseIsland write to the account,
 * islandResults and themeOf hand out its own records to be changed, and the rest only read.
 */
#include "devserver/Progress.h"

#include "devserver/Counts.h"
#include "devserver/Gallery.h"

namespace devserver {

// Stars are counted over the whole account, pieces for this area alone. An area without an entry
// has no pieces yet.
Gate gateOf(const Visit &visit, int area) {
    Gate gate{visit.world.rewards.gateStars.at(area), visit.world.rewards.gatePieces.at(area),
              totalStars(visit.me), 0};
    const auto won = visit.me.pieces.find(FirstArea + area);
    gate.piecesThere = won == visit.me.pieces.end() ? 0 : int(won->second.size());
    return gate;
}

// Sets the stage outright, so a stage behind the player's would move him back. After the last
// stage of the map he stays there.
void passGate(Visit &visit, int stage) {
    visit.me.escaped.insert(stage / stagesInArea);
    visit.me.stage = std::min(stage + 1, mapStages - 1);
    give(visit, visit.world.rewards.escape);
}

int rubiesForRainbow(const Visit &visit, int area) {
    return visit.world.rewards.rainbowRubies.at(area);
}

// Needs both stage 54 and as many candy results as the first island has stages. The bool is stored
// as 0 or 1, which islandResults reads.
void chooseIsland(Visit &visit) {
    constexpr int pumpkinFrom = 54;
    const bool candyDone = visit.me.candy.size() >= visit.world.sea.islands[0].size();
    visit.me.island = visit.me.stage >= pumpkinFrom && candyDone;
}

bool isIslandReached(const Visit &visit) {
    constexpr int candyFrom = 18;
    return visit.me.stage >= candyFrom;
}

std::map<int, Result> &islandResults(Visit &visit) {
    return visit.me.island == 1 ? visit.me.pumpkin : visit.me.candy;
}

Theme *themeOf(Account &account, int kind) {
    return kind == 6 ? &account.kelpi : kind == 7 ? &account.zambrel : kind == 8 ? &account.tarisa : nullptr;
}

// The remainder lies below stagesInArea - 1. Remainders 0 to 3 move up by 4, so 2 becomes stage 6,
// while 4 stays 4.
int themeStage(const Visit &visit, int kind) {
    const int place = (visit.today() * 5 + kind * 7) % (stagesInArea - 1);
    return place < 4 ? place + 4 : place; // the very first are too short
}

// 203 is at chapters[1][2]; 200 has number 0 and gives nothing. The first world's length bounds
// both, so both need equally many chapters.
const std::vector<Stage> *chapterStages(const Visit &visit, int chapter) {
    const int world = chapter / 100, number = chapter % 100;
    if (world < 1 || world > 2 || number < 1 || number > int(visit.world.sea.chapters[0].size()))
        return nullptr;
    return &visit.world.sea.chapters[size_t(world - 1)][size_t(number - 1)];
}

int chapterProgress(const Account &account, int chapter) {
    const auto played = account.chapters.find(chapter);
    return played == account.chapters.end() ? 0 : int(played->second.stages.size());
}

int starsOf(const Chapter &chapter) {
    int stars = 0;
    for (const auto &[stage, result] : chapter.stages)
        stars += result.stars;
    return stars;
}

} // namespace devserver
