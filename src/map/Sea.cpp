/*
 * Answers where things lie on the stage map, from fixed tables. A stage number is split into a
 * page and a place on it, and pageArt picks the table row that the page shares with others of its
 * art. Functions that speak of the whole chart add the offset to a thing's middle and leave the
 * rest to Chart::pointOf.
 */
#include "map/Sea.h"

#include "core/state/MapProgress.h"
#include "map/Chart.h"

#include <algorithm>

const Vec2 MapStagePoints[MapArts][9] = {
    {{59, 290}, {197, 302}, {340, 302}, {482, 302}, {624, 252}, {655, 122}, {557, 17}, {417, 24}, {270, 5}},
    {{165, 387}, {90, 311}, {166, 235}, {304, 197}, {408, 286}, {556, 285}, {640, 197}, {621, 52}, {504, 47}},
    {{400, 421}, {482, 317}, {610, 269}, {648, 154}, {567, 48}, {442, 48}, {304, 94}, {163, 124}, {90, 29}},
    {{118, 385}, {246, 329}, {390, 326}, {516, 329}, {644, 269}, {655, 133}, {552, 26}, {419, 23}, {278, 14}},
};

const Vec2 MapWaves[MapArts][5] = {
    {{699, 296}, {242, 389}, {663, 406}, {439, 423}, {-32, 423}},
    {{232, 14}, {698, 131}, {-86, 259}, {181, 330}, {360, 412}},
    {{690, 32}, {636, 111}, {600, 239}, {690, 334}, {502, 415}},
    {{-4, 63}, {368, 63}, {663, 379}, {406, 462}, {-131, 396}},
};

const Vec2 MapHiddenStagePoints[MapArts] = {{225, 166}, {129, 102}, {232, 290}, {368, 197}};

namespace {

// From a picture's upper left corner to its middle: the first buoy at {59, 290} has its middle at
// {94.5, 320.5}.
constexpr Vec2 BuoyMiddle{35.5f, 30.5f}, KeyMiddle{33, 53.5f}, IslandMiddle{77.5f, 45.5f};

// One character for each place on the page, '<' for a mirrored ship.
constexpr const char *MapShipFacings[MapArts] = {">>>>>><<<", "<<>>>>>><", "<>>><<<<<", ">>>>>><<<"};

// The ninth trail of every art has a negative y, since it leaves over the page's upper edge
// towards the next page.
constexpr MapRoute MapRouteSegments[MapArts][9] = {
    {{1, {100, 327}},
     {2, {239, 317}},
     {1, {388, 333}},
     {3, {530, 285}},
     {4, {676, 167}},
     {5, {603, 61}},
     {2, {467, 30}},
     {1, {317, 45}},
     {6, {203, -52}}},
    {{7, {113, 350}},
     {8, {120, 268}},
     {3, {215, 206}},
     {5, {340, 238}},
     {2, {450, 300}},
     {9, {595, 244}},
     {10, {645, 95}},
     {2, {539, 47}},
     {5, {427, -22}}},
    {{9, {420, 355}},
     {3, {522, 291}},
     {4, {657, 190}},
     {5, {604, 89}},
     {2, {485, 48}},
     {11, {352, 80}},
     {3, {208, 115}},
     {5, {92, 71}},
     {12, {111, -66}}},
    {{11, {159, 361}},
     {2, {293, 335}},
     {1, {435, 360}},
     {3, {570, 308}},
     {4, {677, 181}},
     {5, {597, 69}},
     {2, {464, 30}},
     {1, {318, 41}},
     {6, {203, -52}}},
};

// Sorted by art, without naming it: islandsOf cuts this list by position.
constexpr MapIsland MapIslands[] = {{1, {217, 129}, -990},
                                    {3, {180, 91}, -980},
                                    {2, {700, 338}, -990},
                                    {4, {285, 280}, -990},
                                    {5, {325, 227}, -990}};

constexpr MapCreature Dolphin{1, {557, 250}}, Turtle{2, {510, 240}}, LowTurtle{2, {313, 60}},
    Whale{3, {509, 230}}, LowWhale{3, {109, 40}}, Ship{4, {150, 100}}, LowShip{4, {342, 70}},
    Gull{5, {500, 240}}, LateGull{5, {494, 235}};

// Goes by page number and not by art, so pages drawn alike can have different creatures.
constexpr struct {
    int page;
    MapCreature creature;
} MapSeaObjects[] = {
    {0, Dolphin},   {1, Gull},      {4, Whale},     {6, LowWhale},   {8, LowTurtle}, {10, Turtle},
    {12, Ship},     {13, LateGull}, {14, LowShip},  {15, Dolphin},   {16, Gull},     {19, Whale},
    {21, LowWhale}, {25, Turtle},   {27, Ship},     {28, LateGull},  {29, LowShip},  {31, Gull},
    {34, Whale},    {36, LowWhale}, {40, Turtle},   {42, Ship},      {43, LateGull}, {45, Dolphin},
    {46, Gull},     {49, Whale},    {51, LowWhale}, {53, LowTurtle}, {55, Turtle},   {57, Ship},
};

constexpr Vec2 MapCollectionPoints[] = {{298, -107}, {439, 140}, {577, 377}, {269, 425}};

// place counts from 1, so collection(3, 4, 'm') lies at {269, 425}. The table below is constexpr,
// and a place outside 1 to 4 would not compile.
constexpr MapCollection collection(int page, int place, char look) {
    return {page, MapCollectionPoints[place - 1], look};
}
constexpr MapCollection MapCollectionSlots[2][12] = {
    {collection(3, 4, 'm'), collection(6, 4, 'l'), collection(9, 1, 'e'), collection(14, 3, 'n'),
     collection(18, 4, 'm'), collection(21, 4, 'l'), collection(24, 4, 'l'), collection(27, 1, 'n'),
     collection(32, 3, 'n'), collection(36, 4, 'm'), collection(39, 4, 'l'), collection(42, 4, 'e')},
    {collection(3, 1, 'm'), collection(7, 2, 'l'), collection(12, 4, 'n'), collection(15, 1, 'n'),
     collection(20, 3, 'm'), collection(24, 1, 'e'), collection(29, 3, 'n'), collection(33, 4, 'm'),
     collection(36, 1, 'l'), collection(39, 1, 'l'), collection(42, 1, 'e'), collection(45, 4, 'n')},
};

} // namespace

Vec2 stagePlace(int stage) {
    // With nine stages to a page, stage 40 is place 4 on page 4, whose art is 1: {408, 286}.
    return MapStagePoints[pageArt(stage / StagesOnPage)][stage % StagesOnPage];
}

Vec2 stagePoint(int stage) {
    return Chart::pointOf(stage / StagesOnPage, stagePlace(stage) + BuoyMiddle);
}

std::vector<Rect> buoysNear(Vec2 point, int stages) {
    // Takes the page of the point and one on either side, cut off at the first page and at the
    // number of stages. Near the start that leaves pages 0 and 1.
    const int page = int(point.y / ScreenSize.height);
    std::vector<Rect> buoys;
    for (int stage = std::max(page - 1, 0) * StagesOnPage;
         stage < std::min((page + 2) * StagesOnPage, stages); ++stage) {
        const Vec2 middle = stagePoint(stage);
        // The box is not centred: it begins 35 before the middle and ends 70 past it across, 45
        // before and 30 past it in y.
        buoys.push_back({middle.x - 35, middle.y - 45, 105, 75});
    }
    return buoys;
}

bool shipIsMirrored(int stage) {
    return MapShipFacings[pageArt(stage / StagesOnPage)][stage % StagesOnPage] == '<';
}

const MapRoute &routeFrom(int stage) {
    return MapRouteSegments[pageArt(stage / StagesOnPage)][stage % StagesOnPage];
}

char seaLetter(int page) {
    // The letters repeat every 16 pages: page 21 counts as 5, and 5 / 4 gives 'l'.
    return "mlen"[page % 16 / 4];
}

std::span<const MapIsland> islandsOf(int page) {
    // Where each art begins in MapIslands, with the end as a fifth value. Art 1 has 3 - 1 = 2
    // islands, from row 1. An island added to the list moves every later value up.
    constexpr int first[] = {0, 1, 3, 4, 5};
    const int art = pageArt(page);
    return {MapIslands + first[art], size_t(first[art + 1] - first[art])};
}

MapCreature creatureOf(int page) {
    for (const auto &row : MapSeaObjects)
        if (row.page == page)
            return row.creature;
    // An empty creature has kind 0, which stands for none.
    return {};
}

std::span<const MapCollection> collectionsOf(int world) {
    return MapCollectionSlots[std::clamp(world, 0, 1)];
}

Vec2 keyPoint(int page) {
    return Chart::pointOf(page, MapHiddenStagePoints[pageArt(page)] + KeyMiddle);
}

Vec2 collectionPoint(int world, int chapter) {
    const std::span<const MapCollection> all = collectionsOf(world);
    // The chapter is held within the list: -1 gives the first island and 20 the twelfth. The size
    // becomes an int first, as clamp needs one type and the chapter may be negative.
    const MapCollection &place = all[size_t(std::clamp(chapter, 0, int(all.size()) - 1))];
    return Chart::pointOf(place.page, place.at + IslandMiddle);
}
