// What has just been won or opened shows it once: buoys, gates, keys and books.
#include "core/ClsPublic.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/ui/DigitRow.h"
#include "core/words/Map.h"
#include "engine/SceneFile.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr Vec2 GateMiddle{-8.5f, 2.5f}; // from a buoy's

// A grey buoy turns over and comes up in the colours of its puzzle: ccbi/buoy_clear%d.ccbi.
int turnedBuoy(const StageRecord &stage) {
    constexpr int scenes[] = {1, 3, 2, 1, 6, 5, 7, 0, 4}; // by GameMode
    // Pairs with sub type 0 or 1 have scenes of their own, 8 and 9; other pairs go through the
    // table like the rest. A type outside it gets scene 1.
    if (stage.main_Type == GameMode::Pair && (stage.sub_type == 0 || stage.sub_type == 1))
        return stage.sub_type == 0 ? 8 : 9;
    return stage.main_Type >= 0 && stage.main_Type < int(std::size(scenes)) ? scenes[stage.main_Type] : 1;
}

} // namespace

void playCleared(MenuScene &map, int stage) {
    const StageRecord &record = ClsPublic::get().mMap->mStageRecords[stage];
    const bool trap = record.main_Type == GameMode::Trap;
    // The buoy on the page has to go first, or it would show under the one that is turning.
    map.chart().takeOff(stage / StagesOnPage, Tag::Stage + stage);
    const NodePtr place = create();
    place->position = stagePoint(stage);
    map.chart().above().add(place, -1);
    // Removes the place with all that hangs on it. The pointer is a plain one because the scene
    // holding this callback is a child of the place, and an owning one would tie the two to each
    // other.
    const auto done = [place = place.get()] { place->removeFromParent(); };
    if (trap) {
        // Traps have a scene for each section instead of a buoy, and return before the number is
        // added.
        playScene(*place, TrapClearAnimations[stage / StagesInSection], "trap", GateMiddle, {.onEnd = done});
        return;
    }
    playScene(*place, formatText("ccbi/buoy_clear%d.ccbi", turnedBuoy(record)), "clearbuoy", {},
              {.onEnd = done});
    const Ptr<DigitRow> number = create<DigitRow>(
        DigitStyle{.digits = "num_b_on_%d.png", .pitch = 14, .align = Align::Centre}, record.name);
    number->position = {0, 8.5f};
    place->add(number);
}

void playOpened(MenuScene &map, int page) {
    // map.moving() is called here, as the animation starts, and what it returned is called at the
    // end, after the page has been redrawn in its new state.
    playScene(map.chart().above(), "ccbi/bonus_open.ccbi", "bonusopen", keyPoint(page),
              {.onEnd = [&map, page, done = map.moving()] {
                  map.chart().redraw(page);
                  done();
              }});
}

void playOpened(MenuScene &map, int world, int chapter) {
    playScene(map.chart().above(), world == 0 ? "ccbi/map_hollo_open.ccbi" : "ccbi/map_mervala_open.ccbi",
              "open", collectionPoint(world, chapter), {.onEnd = [&map, world, chapter, done = map.moving()] {
                  // The page to redraw is the one the island lies on, found through the chapter's
                  // place.
                  map.chart().redraw(collectionsOf(world)[size_t(chapter)].page);
                  done();
              }});
}
