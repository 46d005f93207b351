/*
 * Draws an event island's map page by page and moves it on when a stage has been won. The island
 * comes from a table, picked by the current play type; fill() puts one page together and
 * putStage() decides how a buoy looks. mEventStageNow is where the player stands, mEventStageShown
 * where the map still shows him. While they differ isBehind() holds; sailOn() levels them, moves
 * the view and redraws, or leaves the rest to celebrate() when there is no stage to move to.
 */
#include "map/EventChart.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Course.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "map/Markers.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

#include <algorithm>

struct Island {
    int playType;
    int pages;
    const char *page;
    int wonPage; // the picture of the last one when all is won
    const char *buoy, *wonBuoy, *next;
    const char *clearScene, *clearSequence; // when a stage is won
    bool trail;                             // of foam from stage to stage
    const char *castle, *castleOpens;       // on the last page; none: the page itself changes
    int (ClsSharedPreferences::*celebrated)() const;
    void (ClsSharedPreferences::*setCelebrated)(int);
};

namespace {

constexpr int PageZ = -1010, CreatureZ = -990;
constexpr int LastTrail = 16; // there is no way on from there
constexpr float MoveSeconds = 1;
constexpr Vec2 Castle{392, 187.5f};

// islandNow() indexes this with a bool, so the order counts: row 0 serves Event and any other play
// type, row 1 serves Event2. Page pictures are numbered from 1 and the won picture follows the
// last page: 3 pages, then picture 4.
const Island islands[] = {
    {PlayType::Event, 3, "map/m_event_map%d.webp", 4, "buoy_nomal_01.png", "buoy_14_done.png",
     "ccbi/buoy_open_spin.ccbi", "ccbi/buoy_14_clear.ccbi", "solvarine", true, nullptr, nullptr,
     &ClsSharedPreferences::getEventStageAniFlag, &ClsSharedPreferences::setEventStageAniFlag},
    {PlayType::Event2, 5, "map/m_event_15_map%d.webp", 6, "buoy_15_nomal.png", "buoy_15_done.png",
     "ccbi/buoy_15_open_spin.ccbi", "ccbi/buoy_15_clear.ccbi", "quelmarrow", false,
     "ccbi/quelmarrow_map_clear.ccbi", "ccbi/quelmarrow_open_pop.ccbi",
     &ClsSharedPreferences::getEventStageQuelAniFlag, &ClsSharedPreferences::setEventStageQuelAniFlag},
};

// What moves on the pumpkins' island.
constexpr struct {
    int page, scene;
    Vec2 at;
} creatures[] = {{0, 1, {468, 146}}, {1, 7, {177, 183}}, {1, 2, {516, 300}}, {1, 3, {636, -20}},
                 {2, 4, {380, -30}}, {2, 5, {130, 360}}, {3, 6, {380, 248}}};

const Island &islandNow() {
    return islands[ClsPublic::get().mPlayType == PlayType::Event2];
}

int stageCount() {
    return courseOf(ClsPublic::get().mPlayType).count;
}

// The count is checked first because std::all_of is true for an empty range, and an island without
// stages would count as won.
bool allWon() {
    const auto &won = ClsPublic::get().mMap->mEventClear;
    return stageCount() > 0 &&
           std::all_of(won.begin(), won.begin() + stageCount(), [](bool it) { return it; });
}

} // namespace

// The play type must be set before this runs. The base class is built before mIsland, hence the
// second call of islandNow(). mIsland then stays as chosen, while stageCount() reads the play type
// anew.
EventChart::EventChart(MenuScene &map)
    : Chart(float(islandNow().pages) * ScreenSize.height)
    , mMap(map)
    , mIsland(islandNow()) {}

bool EventChart::init() {
    if (!Chart::init())
        return false;
    MapProgress &map = *ClsPublic::get().mMap;
    // Without an earlier visit there is no move to catch up on, so the shown stage starts level
    // with the real one.
    if (map.mEventStageShown == None)
        map.mEventStageShown = map.mEventStageNow;
    // Taken and reset, so the stage just played decides the first view once.
    const int played = std::exchange(ClsGameRecord::get().recordStage, None);
    if (played >= 0 && played < stageCount())
        lookAt(stagePoint(played));
    else if (map.mEventStageShown < stageCount())
        lookAt(stagePoint(map.mEventStageShown));
    else
        lookAt(lastPage());
    return true;
}

std::vector<Rect> EventChart::sightsNear(Vec2 point) const {
    return buoysNear(point, stageCount());
}

// Where the castle stands.
Vec2 EventChart::lastPage() const {
    return pointOf(mIsland.pages - 1, {400, 240});
}

// ---- pages

void EventChart::fill(MapPage &page) {
    const bool last = page.number == mIsland.pages - 1;
    const bool changed = last && allWon() && (ClsSharedPreferences::get().*mIsland.celebrated)();
    // When the won page appears, the old picture is put below it, so the new one has something to
    // fade over. Otherwise just one of the two is put.
    if (!changed || page.appears)
        page.put(formatText(mIsland.page, page.number + 1), {0, 0}, PageZ);
    if (changed) {
        page.fadeUp(*page.put(formatText(mIsland.page, mIsland.wonPage), {0, 0}, PageZ + 1), 1);
        if (mIsland.castle)
            page.play(mIsland.castle, "quelmarrow_map", Castle, PageZ + 2);
    }
    if (mIsland.playType == PlayType::Event2)
        for (const auto &creature : creatures)
            if (creature.page == page.number)
                page.play(formatText("ccbi/quelmarrow_ani_%d.ccbi", creature.scene),
                          formatText("quelmarrow_ani_%d", creature.scene), creature.at, CreatureZ);
    const int first = page.number * StagesOnPage;
    const int beyond = std::min(first + StagesOnPage, stageCount());
    for (int stage = first; stage < beyond; ++stage)
        putStage(page, stage);
    putFriends(page, mMap);
}

void EventChart::putStage(MapPage &page, int stage) {
    const MapProgress &map = *ClsPublic::get().mMap;
    const StageRecord &record = map.mEventStageRecords[stage];
    // What has just been won looks so only when the map has moved on.
    const bool won = map.mEventClear[stage] && !(isBehind() && stage >= map.mEventStageShown);
    // The next stage is held back while the map is behind. With 4 shown and 5 now, stage 4 does
    // not look won yet and 5 is not enabled yet; both change with the redraw after the move.
    const bool next = stage == map.mEventStageNow && !isBehind(), trap = record.main_Type == GameMode::Trap;
    if (won && mIsland.trail && stage != LastTrail)
        page.put(formatText("map_w_%02d.png", routeFrom(stage).picture), routeFrom(stage).at, -900);
    const Ptr<MenuItem> buoy =
        page.putButton(Tag::Stage + stage, won && !trap ? mIsland.wonBuoy : mIsland.buoy, stagePlace(stage),
                       [this, stage, type = record.main_Type] { mMap.enterStage(stage, type); });
    // A trap keeps the plain buoy and cannot be entered, even when it counts as won; it gets
    // neither number nor stars.
    buoy->setEnabled(!trap && (won || next));
    if (trap)
        return;
    if (next)
        playScene(*buoy, mIsland.next, "", {35.5f, buoy->size.height - 30.5f}, {.stays = true});
    putNumber(*buoy, record.name, won || next || !mIsland.trail, buoyStyle);
    if (won)
        putStars(*buoy, std::min(map.mEventStar[stage], 3), buoyStyle); // no rainbows here
}

// ---- moving on

bool EventChart::isBehind() const {
    const MapProgress &map = *ClsPublic::get().mMap;
    return map.mEventStageShown != map.mEventStageNow ||
           (allWon() && !(ClsSharedPreferences::get().*mIsland.celebrated)());
}

void EventChart::sailOn(std::function<void()> there) {
    MapProgress &map = *ClsPublic::get().mMap;
    // Levelled before any redraw, since putStage() asks isBehind() how the buoys look. Equal
    // numbers mean there is no move to show, and a number past the end means there is no buoy to
    // move to.
    const int from = std::exchange(map.mEventStageShown, map.mEventStageNow), to = map.mEventStageNow;
    if (from == to || to >= stageCount())
        return celebrate(std::move(there));
    lookAt(stagePoint(to), MoveSeconds);
    if (const StageRecord &won = map.mEventStageRecords[from]; won.main_Type != GameMode::Trap)
        turnNumber(*playScene(above(), mIsland.clearScene, mIsland.clearSequence, stagePoint(from)), won.name,
                   8.5f);
    // The redraw waits for the end of the move, so the clear scene starts over the buoy's old
    // look.
    after("there", MoveSeconds, [this, there = std::move(there)] {
        redraw();
        ClsSound::playSound(Sound::Stage);
        there();
    });
}

void EventChart::celebrate(std::function<void()> there) {
    redraw();
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    if (!allWon() || (kept.*mIsland.celebrated)())
        return there();
    const int last = mIsland.pages - 1;
    lookAt(lastPage(), MoveSeconds);
    const auto setCelebrated = mIsland.setCelebrated;
    after("celebrate", MoveSeconds, [this, last, &kept, setCelebrated, there = std::move(there)] {
        (kept.*setCelebrated)(1); // now the page changes
        // Saved before the scene plays, so a game that ends halfway through does not celebrate
        // again.
        kept.saveGameData();
        // The cast to void keeps the return type the same on both ways out of the lambda. With a
        // castle the page changes when the scene ends; without one it changes at once and there()
        // follows a second later.
        if (mIsland.castleOpens)
            return void(playScene(above(), mIsland.castleOpens, "quelmarrow_open", pointOf(last, Castle),
                                  {.onEnd = [this, last, there] {
                                      redraw(last, true);
                                      there();
                                  }}));
        redraw(last, true);
        after("there", 1, there);
    });
}
