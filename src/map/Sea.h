#pragma once

#include "engine/Geometry.h"

#include <span>
#include <vector>

// Where things stand on the stage map, by page. Places are counted from a page's upper left corner, y down.
// Pages are drawn in four arts: the first one once, then the other three in turn.
constexpr int MapArts = 4;
constexpr int pageArt(int page) {
    return page == 0 ? 0 : 1 + (page - 1) % 3;
}

// A stage: the upper left corner of its buoy.
extern const Vec2 MapStagePoints[MapArts][9];
Vec2 stagePlace(int stage);
Vec2 stagePoint(int stage);                          // its buoy's middle, on the whole chart
std::vector<Rect> buoysNear(Vec2 point, int stages); // with their stars and who stands there
bool shipIsMirrored(int stage);                      // the way on from there leads to the left

// The trail of foam from a stage to the next one, and its picture.
struct MapRoute {
    int picture;
    Vec2 at;
};
const MapRoute &routeFrom(int stage);

// Morning, midday, evening and night: four pages each.
char seaLetter(int page);

struct MapIsland {
    int kind;
    Vec2 at;
    int z;
};
std::span<const MapIsland> islandsOf(int page);

extern const Vec2 MapWaves[MapArts][5];

// Dolphins, a whale and the like. Some pages have none: kind 0.
struct MapCreature {
    int kind;
    Vec2 at;
};
MapCreature creatureOf(int page);

extern const Vec2 MapHiddenStagePoints[MapArts]; // keys
Vec2 keyPoint(int page);                         // the middle of one, on the whole chart

// Chapters of the special worlds lie on pages, as books and as maps.
struct MapCollection {
    int page;
    Vec2 at;
    char look; // a letter like a sea's
};
std::span<const MapCollection> collectionsOf(int world); // 0 Hollo, 1 Mervala
Vec2 collectionPoint(int world, int chapter);            // the middle of its island, on the whole chart
