/*
 * Answers how far the player is on the open map, with the play type choosing the source: books
 * read the special worlds, islands the event's fields, and everything else the stage map.
 */
#include "core/Course.h"

#include "core/ClsList.h"
#include "core/ClsPublic.h"
#include "core/state/SpecialWorlds.h"

#include <algorithm>

namespace {

// The first island has never had more, whatever the server's table says.
constexpr int FirstIslandStages = 17;

} // namespace

Course courseOf(int playType) {
    const ClsPublic &game = ClsPublic::get();
    const MapProgress &map = *game.mMap;
    const SpecialWorlds &special = *game.mSpecial;
    if (isBook(playType))
        return {special.mSpecialStageCount, special.mSpecialStageNow, playType};
    if (isIsland(playType)) {
        // With 20 stages from the server, the Event island still counts 17; other islands stop at
        // EventStages.
        const int most = playType == PlayType::Event ? FirstIslandStages : EventStages;
        return {std::min(map.mEventStageCount, most), map.mEventStageNow, playType};
    }
    return {game.mMaxOpenStage, game.mReachedStage, playType};
}

const StageRecord &Course::record(int stage) const {
    const ClsPublic &game = ClsPublic::get();
    return isBook(playType)     ? game.mSpecial->mSpecialRecords[stage]
           : isIsland(playType) ? game.mMap->mEventStageRecords[stage]
                                : game.mMap->mStageRecords[stage];
}

int Course::after(int stage) const {
    // With `now` at 8, stage 5 leads to 6, or to 7 if 6 is a trap. With `now` at 6 it leads to 6
    // even if that is a trap. The result never passes `now`.
    int next = std::min(stage + 1, now);
    if (next < now && record(next).main_Type == GameMode::Trap)
        ++next;
    return next < count ? next : None;
}

int stageOf(const ClsList &player) {
    const int world = ClsPublic::get().mPlayType;
    if (isIsland(world))
        return player.getEventStageNow();
    return world == PlayType::Map || isThemed(world) ? player.getStageNow() : None;
}
