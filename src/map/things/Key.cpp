// The page's hidden stage: a key in a bubble, which shines when it may be played and lies in a chest
// afterwards.
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr Size KeySize{66, 107};
// Half of KeySize, so that the shine sits in the middle of the area that takes the tap.
constexpr Vec2 ShineAt{33, 53.5f};
constexpr Vec2 MapHiddenStarOffsets[] = {{-1, 77}, {21, 83}, {43, 77}};

// Only the newest sea sparkles.
bool isNew(int page) {
    // With five seas open, pages 3 and 4 count as new; with one, only page 0 does.
    const int open = ClsPublic::get().mMap->mBlockOpenCount;
    return page == open - 2 || page == open - 1;
}

} // namespace

void putKey(MapPage &page, MenuScene &map) {
    const int number = page.number;
    const MapProgress &progress = *ClsPublic::get().mMap;
    const Vec2 at = MapHiddenStagePoints[pageArt(number)];
    const bool played = progress.mHiddenStagePlayed[number];
    // A key that was played stays even where the sea isn't open. The one that the map is opening
    // is left out here.
    if ((!played && !progress.mBlockOpen[number]) || map.opens == Tag::HiddenStage + number)
        return;

    // Still locked: a tap only explains how things stand and starts no game.
    if (!played && !progress.mHiddenStageOpen[number]) {
        const Ptr<MenuItem> key = page.putButton(Tag::HiddenStage + number, "bonus_key0.png", at,
                                                 [&map, number] { loadHiddenExplain(map, number); });
        return page.fadeUp(*key, 1);
    }
    // From here on the stage can be entered, for the first time or again. The area has no picture;
    // the scene played below shows the key.
    page.putArea(Tag::HiddenStage + number, at, KeySize,
                 [&map, number] { map.enterStage(number, GameMode::Hidden); });
    if (played)
        page.play(isNew(number) ? "ccbi/bonus_loop2.ccbi" : "ccbi/bonus_loop2_.ccbi", "bonusloop2",
                  at + ShineAt);
    else
        page.play(isNew(number) ? "ccbi/bonus_loop.ccbi" : "ccbi/bonus_loop_.ccbi", "bonusloop",
                  at + ShineAt);
    // Only a played stage has stars, and there are places for no more than three.
    for (int star = 0; played && star < std::min(progress.mHiddenStar[number], 3); ++star)
        page.put("map_star_4.png", at + MapHiddenStarOffsets[star], 1);
}
