#include "map/StageChart.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/state/MapProgress.h"
#include "map/MapShip.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

#include <algorithm>

namespace {

constexpr Thing things[] = {putWater, putBuoys, putTraps, putKey, putBooks, putBoxes, putFriends};

constexpr float EndHeight = 342; // of the clouds where the known sea ends
constexpr float SailSeconds = 1;

int openPages() {
    return std::max(1, ClsPublic::get().mMaxOpenStage / StagesOnPage);
}

} // namespace

StageChart::StageChart(MenuScene &map)
    : Chart(float(openPages()) * ScreenSize.height + EndHeight)
    , mMap(map)
    , mPages(openPages()) {}

bool StageChart::init() {
    if (!Chart::init())
        return false;
    mShip = create<MapShip>();
    mShip->lieAt(ClsPublic::get().mShownStage);
    above().add(mShip);
    open();
    return true;
}

// At the ship; or at the stage of the last game, a hidden one at its key.
void StageChart::open() {
    constexpr float Shore = 60; // the lowest pages are seen without it
    ClsGameRecord &record = ClsGameRecord::get();
    const int played = std::exchange(record.recordStage, None);
    Vec2 place = stagePoint(ClsPublic::get().mShownStage);
    if (played != None && record.recordKind == RecordKind::Hidden)
        place = pointOf(played, MapHiddenStagePoints[pageArt(played)]);
    else if (played != None && record.recordKind <= RecordKind::MapTrap)
        place = stagePoint(played);
    lookAt(place);
    if (offset().y > -ScreenSize.height / 2)
        setOffset({0, -Shore});
}

void StageChart::fill(MapPage &page) {
    if (page.number >= mPages)
        return fillEnd(page);
    for (const Thing thing : things)
        thing(page, mMap);
}

// The chart goes on for a little, and then all is clouds.
void StageChart::fillEnd(MapPage &page) const {
    const ClsPublic &game = ClsPublic::get();
    putWater(page, mMap);
    const bool reached = game.mReachedStage >= game.mMaxOpenStage - 1;
    page.put(reached ? "sprite/%s/map_end_update.webp" : "map/map_end_update2.webp", {0, 80});
}

bool StageChart::isBehind() const {
    const ClsPublic &game = ClsPublic::get();
    return game.mShownStage != game.mReachedStage && !game.mMap->mStageClear[game.mReachedStage];
}

void StageChart::sailOn(std::function<void()> there) {
    ClsPublic &game = ClsPublic::get();
    const int from = game.mShownStage, to = game.mReachedStage;
    ClsSound::playSound(Sound::Ship);
    lookAt(stagePoint(to), SailSeconds);
    mShip->sailTo(to, SailSeconds, [this, from, to, there = std::move(there)] {
        ClsPublic::get().mShownStage = to;
        redraw(from / StagesOnPage);
        if (to / StagesOnPage != from / StagesOnPage)
            redraw(to / StagesOnPage);
        ClsSound::playSound(Sound::Stage);
        there();
    });
}
