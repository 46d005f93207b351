#include "map/StageChart.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Map.h"
#include "engine/SceneFile.h"
#include "map/MapShip.h"
#include "map/Markers.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

#include <algorithm>

namespace {

constexpr Thing things[] = {putWater, putBuoys, putTraps, putKey, putBooks, putBoxes, putFriends};

constexpr float EndHeight = 342; // of the clouds where the known sea ends
constexpr float SailSeconds = 1;

// The scene in which a buoy turns over, by the kind of its puzzle.
int clearScene(const StageRecord &stage) {
    constexpr int scenes[] = {1, 3, 2, 1, 6, 5, 7, 0, 4}; // by GameMode
    if (stage.main_Type == GameMode::Pair)
        return stage.sub_type == 0 ? 8 : stage.sub_type == 1 ? 9 : 1;
    return stage.main_Type > 0 && stage.main_Type < int(std::size(scenes)) ? scenes[stage.main_Type] : 1;
}

int openPages() {
    return std::max(1, ClsPublic::get().mMaxOpenStage / StagesOnPage);
}

// What the map looks at when the ship lies there: at the last gate, the end behind it.
Vec2 viewFrom(int stage) {
    return stage < ClsPublic::get().mMaxOpenStage - 1 ? stagePoint(stage) : Chart::pointOf(openPages(), {});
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
    afloat().add(mShip);
    open();
    return true;
}

void StageChart::left() {
    ClsPublic::get().mMap->mScroll = -offset().y;
    Chart::left();
}

// At the ship; or at the stage of the last game, a hidden one at its key; at the book that has just been
// finished; or, on the way to a stage that is named or was given up, where the player left it.
void StageChart::open() {
    const ClsPublic &game = ClsPublic::get();
    ClsGameRecord &record = ClsGameRecord::get();
    const int played = std::exchange(record.recordStage, None);
    const int wish = game.mMap->mWish.to;
    if (game.mMap->mScroll > 0 && (wish == Code::ToStage || wish == Code::LostToItemChoice))
        return setOffset({0, std::max(-game.mMap->mScroll, leastOffset().y)});
    Vec2 place = viewFrom(game.mShownStage);
    if (isBook(game.mPrevPlayType))
        place = collectionPoint(game.mSpecial->mGroupId - 1, game.mSpecial->mSpecialId - 1);
    else if (played != None && record.recordKind == RecordKind::Hidden)
        place = keyPoint(played);
    else if (played != None && record.recordKind <= RecordKind::MapTrap)
        place = stagePoint(played);
    lookAt(place);
}

void StageChart::fill(MapPage &page) {
    if (page.number >= mPages)
        return fillEnd(page);
    for (const Thing thing : things)
        thing(page, mMap);
}

std::vector<Rect> StageChart::sightsNear(Vec2 point) const {
    std::vector<Rect> sights = buoysNear(point, mPages * StagesOnPage);
    const int page = int(point.y / ScreenSize.height);
    for (int near = std::max(page - 1, 0); near < std::min(page + 2, mPages); ++near) {
        const Vec2 key = keyPoint(near);
        sights.push_back({key.x - 35, key.y - 35, 70, 70});
    }
    if (const int box = ClsSharedPreferences::get().getRubyBounsBoxIndex(); box >= 0) {
        const Vec2 buoy = stagePoint(box);
        sights.push_back({buoy.x - 50, buoy.y + 5, 72, 95}); // with the time that is left
    }
    return sights;
}

// The chart goes on for a little, and then all is clouds. Whoever has come so far is cheered.
void StageChart::fillEnd(MapPage &page) const {
    const ClsPublic &game = ClsPublic::get();
    putWater(page, mMap);
    const bool reached = game.mReachedStage >= game.mMaxOpenStage - 1;
    page.put(reached ? "sprite/%s/map_end_update.webp" : "map/map_end_update2.webp", {0, 80},
             -1); // behind the flag of a ship at the last stage
    if (reached)
        page.play("ccbi/map_end.ccbi", "party", {400, 340}, 1);
}

bool StageChart::isBehind() const {
    const ClsPublic &game = ClsPublic::get();
    return game.mShownStage != game.mReachedStage && !game.mMap->mStageClear[game.mReachedStage];
}

void StageChart::sailOn(std::function<void()> there) {
    const int from = ClsPublic::get().mShownStage, to = ClsPublic::get().mReachedStage;
    showCleared(from);
    ClsSound::playSound(Sound::Ship);
    lookAt(viewFrom(to), SailSeconds);
    mShip->sailTo(to, SailSeconds, [this, from, to, there = std::move(there)] {
        ClsPublic::get().mShownStage = to;
        mMap.opens = 0;
        redraw(from / StagesOnPage);
        if (to / StagesOnPage != from / StagesOnPage)
            redraw(to / StagesOnPage);
        ClsSound::playSound(Sound::Stage);
        there();
    });
}

// The stage that has been won turns over and shows its colours, or its trap breaks.
void StageChart::showCleared(int stage) {
    const StageRecord &record = ClsPublic::get().mMap->mStageRecords[stage];
    const Vec2 at = stagePoint(stage);
    mMap.opens = Tag::Stage + stage;
    redraw(stage / StagesOnPage);
    if (record.main_Type == GameMode::Trap) {
        playScene(above(), TrapClearAnimations[stage / StagesInSection], "trap", at + Vec2{-8.5f, 4.5f},
                  {.z = -1});
        return;
    }
    const NodePtr buoy = playScene(above(), formatText("ccbi/buoy_clear%d.ccbi", clearScene(record)),
                                   "clearbuoy", at, {.z = -1});
    turnNumber(*buoy, record.name, 8.5f);
}

void StageChart::openSea(std::function<void()> seen) {
    constexpr float ThereSeconds = 3, LookSeconds = 1;
    const int newest = ClsPublic::get().mMap->mBlockOpenCount - 1;
    for (const int page : {newest - 1, newest})
        redraw(page, true);
    ClsSound::playSound(Sound::Sea);
    playScene(mMap, "ccbi/sea_openeffect.ccbi", "seaopen_effect", {400, 30}, {.z = 1000});
    touchable = false;
    const Vec2 before = offset();
    slideTo({0, -ScreenSize.height * float(newest)}, ThereSeconds);
    after("back", ThereSeconds + LookSeconds, [this, before] { slideTo(before, ThereSeconds); });
    after("seen", 2 * ThereSeconds + LookSeconds, [this, seen = std::move(seen)] {
        touchable = true;
        seen();
    });
}

void StageChart::shipComes(std::function<void()> there) {
    ClsSound::playSound(Sound::Ship);
    mShip->come(ClsPublic::get().mReachedStage, SailSeconds, std::move(there));
}
