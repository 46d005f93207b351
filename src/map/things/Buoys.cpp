#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr float ButtonStep = 0.2f; // new buoys come up one after another

const DigitStyle wonDigits{.digits = "num_b_on_%d.png", .pitch = 14};
const DigitStyle newDigits{.digits = "num_b_off_%d.png", .pitch = 14};

// Where its number begins on a buoy.
Vec2 numberPlace(int number) {
    return {number < 10 ? 23.0f : number < 100 ? 16.0f : 8.0f, 22};
}

void putOn(MenuItem &buoy, const NodePtr &thing, Vec2 place, int z = 0) {
    thing->position = {place.x, buoy.size.height - place.y};
    buoy.add(thing, z);
}

void putStars(MenuItem &buoy, int stars) {
    constexpr Vec2 places[] = {{-1, 47}, {21, 53}, {43, 47}, {-16, -27}};
    for (int star = 0; star < std::min(stars, 4); ++star) {
        const Ptr<Sprite> sprite = create<Sprite>(star < 3 ? "map_star_4.png" : "replay_map_rainbow.png");
        sprite->anchor = {0, 1};
        putOn(buoy, sprite, places[star], star < 3 ? 0 : -1);
    }
}

} // namespace

// What tells the kind of a stage's puzzle, once it is won.
std::string buoyPicture(const StageRecord &stage) {
    constexpr const char *kinds[] = {"normal", "scoll", "next",   "",    "scope",
                                     "speed",  "match", "rotate", "same"};
    const char *kind = "normal";
    if (stage.main_Type == GameMode::Pair)
        kind = stage.sub_type == 0 ? "reverse" : stage.sub_type == 1 ? "scratch" : "normal";
    else if (stage.main_Type > 0 && stage.main_Type < int(std::size(kinds)))
        kind = kinds[stage.main_Type];
    return formatText("buoy_nomal_%s.png", kind);
}

void putBuoys(MapPage &page, MenuScene &map) {
    const ClsPublic &game = ClsPublic::get();
    const MapProgress &progress = *game.mMap;
    const int first = page.number * StagesOnPage;
    const int beyond = std::min<int>(first + StagesOnPage, game.mMaxOpenStage);
    const bool open = progress.mBlockOpen[page.number], behind = map.chart().isBehind();
    float delay = 0;
    for (int stage = first; stage < beyond; ++stage) {
        const StageRecord &record = progress.mStageRecords[stage];
        // What has just been won looks so only when the ship has sailed on.
        const bool won = progress.mStageClear[stage] && !(behind && stage >= game.mShownStage);
        if (won) {
            const MapRoute &route = routeFrom(stage);
            page.put(formatText("map_w_%02d.png", route.picture), route.at, -900);
        }
        if (record.main_Type == GameMode::Trap || (!won && !open))
            continue;
        const Vec2 place = stagePlace(stage);
        const bool next = stage == game.mReachedStage && !behind;
        const Ptr<MenuItem> buoy =
            page.putButton(Tag::Stage + stage, won ? buoyPicture(record) : "buoy_nomal_01.png", place,
                           [&map, stage, type = record.main_Type] { map.enterStage(stage, type); });
        if (next)
            playScene(*buoy, "ccbi/buoy_open_spin.ccbi", "", {35.5f, buoy->size.height - 30.5f},
                      {.stays = true});
        putOn(*buoy, create<DigitRow>(won || next ? wonDigits : newDigits, record.name),
              numberPlace(record.name), 1);
        if (won)
            putStars(*buoy, progress.mStageStar[stage]);
        else
            page.popUp(*buoy, delay += ButtonStep);
        buoy->setEnabled(won || next);
    }
}
