// Islands with a storybook of Hollo's or a key ring of Mervala's: the ways to the chapters of their worlds.
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Map.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr int OnGround = -1; // under the ship, and under chests, also those of the page beneath
constexpr Vec2 MistAt{35, 11}, ItemAt{49, 13}, ShineAt{77.5f, 45.5f}, PlateAt{30, 79}, StarsAt{88, 94};

// The position in this table is the world's number in the functions below. mChapters and
// collectionsOf() are asked with the same number, so their order has to match.
const struct World {
    int playType;
    int firstId; // of its chapters in "enable_special_stage_id"
    const char *inMist, *closed, *open, *shining;
} worlds[] = {
    {PlayType::Hollo, 100, "map/map_collection_book0.webp", "map_collection_book1.png",
     "map_collection_book2.png", "ccbi/map_hollo_ing.ccbi"},
    {PlayType::Mervala, 200, "map/map_collection_mervala0.webp", "map_collection_mervala1.png",
     "map_collection_mervala2.png", "ccbi/map_mervala_ing.ccbi"},
};

// The stage that opens the chapter, among those that the server has opened.
int stageOf(const World &world, int chapter) {
    // Chapters are counted in the order of their stages, not by their id: chapter 1 is the second
    // stage found with an id of this world. The result is None while fewer stages than that are
    // open.
    const ClsPublic &game = ClsPublic::get();
    const int beyond = game.mMaxOpenStage;
    for (int stage = 0; stage < beyond; ++stage) {
        const int id = game.mMap->mStageRecords[stage].enable_special_stage_id - world.firstId;
        // Hollo owns the ids 100 to 198 and Mervala 200 to 298. The countdown stands last in the
        // condition, so stages of the other world don't use it up.
        if (id >= 0 && id < 99 && chapter-- == 0)
            return stage;
    }
    return None;
}

// It has opened just now, before the player's eyes.
bool isNew(int world, int chapter) {
    const SpecialWorlds &special = *ClsPublic::get().mSpecial;
    // Both numbers count from 1: Hollo's first chapter is world 1 and stage 101, Mervala's is
    // world 2 and stage 201.
    return special.mJustOpened == world + 1 &&
           special.mJustOpenedStage == worlds[world].firstId + chapter + 1;
}

void enter(MenuScene &map, int world, int chapter) {
    SpecialWorlds &special = *ClsPublic::get().mSpecial;
    // A chapter that is still closed explains itself instead of being entered.
    if (!special.mChapters[world][chapter].open)
        return loadSpecialExplain(map, world, chapter);
    // These count from 1 as well, and are set before sailing so that they are in place when the
    // world is entered.
    special.mGroupId = world + 1;
    special.mSpecialId = chapter + 1;
    map.sailTo(worlds[world].playType);
}

// Draws one island in its present state: in mist, closed, shining, or with an open book. Without
// an open stage for the chapter nothing is drawn.
void putChapter(MapPage &page, MenuScene &map, int world, int number, const MapCollection &place) {
    const World &look = worlds[world];
    const int stage = stageOf(look, number);
    if (stage == None)
        return;
    // Asks for the page of the stage that opens the chapter, which is worked out apart from the
    // page of the island. In the mist there is no button.
    if (!ClsPublic::get().mMap->mBlockOpen[stage / StagesOnPage]) {
        page.put("map/map_collection_base0.webp", place.at, OnGround);
        page.put(look.inMist, place.at + MistAt, OnGround);
        return;
    }

    // The tags of the two worlds lie 100 apart, which keeps them distinct as long as a world has
    // no more than 100 chapters.
    const Ptr<MenuItem> island = page.putButton(
        Tag::Chapter + world * 100 + number, std::string("map_collection_base_") + place.look + ".png",
        place.at, [&map, world, number] { enter(map, world, number); });
    // The button gets a menu of its own so that it can be put on the ground, under the ship.
    const Ptr<Menu> ground = create<Menu>();
    ground->add(island);
    page.put(ground, {0, page.size.height}, OnGround);
    page.fadeUp(*island, 3);

    const SpecialWorlds::Chapter &chapter = ClsPublic::get().mSpecial->mChapters[world][number];
    const bool done = chapter.full || chapter.is_getflag == 1;
    // Asked before the next test, which would show an unplayed chapter as closed.
    if (!chapter.played && isNew(world, number))
        return void(page.play(look.shining, "ing", place.at + ShineAt, OnGround));
    if (!chapter.played || (!done && !chapter.open))
        return page.fadeUp(*page.put(look.closed, place.at + ItemAt, OnGround), 3);
    if (done)
        page.put(look.open, place.at + ItemAt, OnGround);
    else
        page.play(look.shining, "ing", place.at + ShineAt, OnGround);
    // Only chapters that have been played, and are done or open, come this far and show their
    // stars.
    page.put("map/map_collection_g.webp", place.at + PlateAt, OnGround);
    page.put(create<Label>(formatText("%d/%d", chapter.starscore, chapter.totstarscore),
                           TextStyle{.size = 12, .color = {255, 255, 255}}),
             place.at + StarsAt, OnGround);
}

} // namespace

void putBooks(MapPage &page, MenuScene &map) {
    for (int world = 0; world < int(std::size(worlds)); ++world) {
        const std::span<const MapCollection> places = collectionsOf(world);
        // The number runs over the islands of all pages, because it is also the chapter's number;
        // counting just those of this page would mix them up.
        for (int number = 0; number < int(places.size()); ++number)
            if (places[size_t(number)].page == page.number)
                putChapter(page, map, world, number, places[size_t(number)]);
    }
}
