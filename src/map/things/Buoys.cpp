/*
 * Puts the stages of a page on the map: the pieces of route already won, and a buoy for each stage
 * with its number. looksWon() decides about each one: won buoys show the kind of puzzle and their
 * stars, the others are grey and rise one after another. It differs from the saved progress while
 * the chart is behind, so that a win can still be played before the player's eyes.
 */
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
#include "map/Markers.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr float ButtonStep = 0.2f; // new buoys come up one after another

} // namespace

// What tells the kind of a stage's puzzle, once it is won.
std::string buoyPicture(const StageRecord &stage) {
    constexpr const char *kinds[] = {"normal", "scoll", "next",   "",    "scope",
                                     "speed",  "match", "rotate", "same"};
    const char *kind = "normal";
    // Pairs are told apart by their sub type. Types outside the table keep "normal".
    if (stage.main_Type == GameMode::Pair)
        kind = stage.sub_type == 0 ? "reverse" : stage.sub_type == 1 ? "scratch" : "normal";
    else if (stage.main_Type > 0 && stage.main_Type < int(std::size(kinds)))
        kind = kinds[stage.main_Type];
    return formatText("buoy_nomal_%s.png", kind);
}

bool looksWon(const MenuScene &map, int stage) {
    const ClsPublic &game = ClsPublic::get();
    // While the chart is behind, a cleared stage from mShownStage on still counts as not won: with
    // 12 shown, stage 12 stays grey and 11 is in colour.
    return game.mMap->mStageClear[stage] && !(map.chart().isBehind() && stage >= game.mShownStage);
}

void putBuoys(MapPage &page, MenuScene &map) {
    const ClsPublic &game = ClsPublic::get();
    const MapProgress &progress = *game.mMap;
    const int first = page.number * StagesOnPage;
    // The last page may be cut short by the stages that are open.
    const int beyond = std::min<int>(first + StagesOnPage, game.mMaxOpenStage);
    const bool open = progress.mBlockOpen[page.number], behind = map.chart().isBehind();
    float delay = 0;
    for (int stage = first; stage < beyond; ++stage) {
        const StageRecord &record = progress.mStageRecords[stage];
        const bool won = looksWon(map, stage);
        if (won) {
            const MapRoute &route = routeFrom(stage);
            page.put(formatText("map_w_%02d.png", route.picture), route.at, -900);
        }
        // Skipped only after the route has been drawn, so a won trap still gets its piece of route
        // though it has no buoy. Grey buoys need an open page, won ones don't.
        if (map.opens == Tag::Stage + stage || record.main_Type == GameMode::Trap || (!won && !open))
            continue;
        const Vec2 place = stagePlace(stage);
        // While the chart is behind no stage is marked as the next one, so no grey buoy can be
        // pressed.
        const bool next = stage == game.mReachedStage && !behind;
        const Ptr<MenuItem> buoy =
            page.putButton(Tag::Stage + stage, won ? buoyPicture(record) : "buoy_nomal_01.png", place,
                           [&map, stage, type = record.main_Type] { map.enterStage(stage, type); });
        if (next)
            playScene(*buoy, "ccbi/buoy_open_spin.ccbi", "", {35.5f, buoy->size.height - 30.5f},
                      {.stays = true});
        putNumber(*buoy, record.name, won || next, buoyStyle);
        if (won)
            putStars(*buoy, progress.mStageStar[stage], buoyStyle);
        else
            page.popUp(*buoy, delay += ButtonStep);
        buoy->setEnabled(won || next);
    }
}
