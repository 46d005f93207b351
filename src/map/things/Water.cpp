/*
 * Lays out the water of one map page: chart or sea, creature, islands, and on open pages the
 * waves, glints and things in the deep. Whether the page's block is open decides between the still
 * chart and the living sea, and the page's number picks colours, pictures and places, so a page
 * looks the same each time it is built. Depth comes from the Z constants and not from the order of
 * the calls. The page beneath matters too, as its sea may reach into this one.
 */
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/MapProgress.h"
#include "engine/Action.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

// The sea lies above the chart and so hides it as it fades in. Pictures put at SeaZ + 1 share the
// depth of DeepZ, below the waves.
constexpr int ChartZ = -1200, SeaZ = -1000, DeepZ = -999, WavesZ = -990;
constexpr float SeaSeconds = 2, IslandSeconds = 3;

// The sea's colour on a page. It changes where the next part of the day begins.
char waterOf(int page) {
    // Repeats after 16 pages: page 4 is the first with 'l', and page 16 has 'm' again.
    return "mmmmlllleeennnnn"[page % 16];
}

// By the creature's kind. Kind 0 means none and never gets this far, so its name is empty.
const char *const creatureMoves[] = {"", "dol2", "turtle2", "whale2", "ship2", "seagull", "dol2"};

void putCreature(MapPage &page, bool open) {
    const MapCreature creature = creatureOf(page.number);
    if (!creature.kind)
        return;
    if (open)
        page.play(formatText("ccbi/map_ob_%d.ccbi", creature.kind), creatureMoves[creature.kind], creature.at,
                  WavesZ);
    else
        page.put(formatText("map_ob_p%d.png", creature.kind), creature.at, WavesZ, {0.5f, 0.5f});
}

Color colorBelow(char water) {
    switch (water) {
    case 'm':
        return {20, 150, 165};
    case 'l':
        return {10, 95, 190};
    case 'e':
        return {170, 60, 100};
    default:
        return {110, 150, 235};
    }
}

// Corals, fish and the like shine through where nothing floats.
void putDeep(MapPage &page) {
    constexpr int Kinds = 5;
    constexpr float Faint = 0.42f;
    // Two free places for each page art; a new art needs its own row here.
    constexpr Vec2 clearings[MapArts][2] = {{{440, 190}, {350, 388}},
                                            {{410, 130}, {360, 410}},
                                            {{470, 160}, {640, 410}},
                                            {{150, 110}, {570, 185}}};
    // Both the picture and its mirroring come from this number. Page 4 starts with picture 5
    // unmirrored, then 4 + 3 = 7 gives picture 3 mirrored.
    int number = page.number;
    for (const Vec2 at : clearings[pageArt(page.number)]) {
        const Ptr<Sprite> thing =
            page.put(formatText("scene/map/deep_%d.png", 1 + number % Kinds), at, DeepZ, {0.5f, 0.5f});
        thing->color = colorBelow(waterOf(page.number));
        thing->flipX = number / Kinds % 2;
        thing->opacity = Faint;
        number += 3;
    }
}

// They roll to and fro, each in its own time.
void putWaves(MapPage &page) {
    // Each wave takes 0.23 seconds longer per move than the one before (1.8, 2.03, 2.26), so they
    // soon fall out of step.
    float beat = 1.8f;
    for (const Vec2 at : MapWaves[pageArt(page.number)]) {
        const Ptr<Sprite> wave = page.put("map_ob1_wv1.png", at + Vec2{100, 17}, WavesZ, {0.5f, 0.5f});
        // Both moves aim at fixed points, so a wave comes back to exactly this place in every
        // round.
        const Vec2 rest = wave->position;
        wave->run(forever(sequence(easeOut(moveTo(beat, rest + Vec2{9, 3})), easeIn(moveTo(beat, rest)))));
        beat += 0.23f;
    }
}

// The sun glints on the water, here and there in turn.
void putGlints(MapPage &page) {
    constexpr int Glints = 6;
    constexpr float Beat = 0.9f, Small = 0.15f, Large = 0.65f;
    for (int i = 0; i < Glints; ++i) {
        // Scattered by arithmetic, not by chance: x stays within 70 to 729 and y within 40 to 439.
        // On page 0, glint 3 gets x = 70 + 753 % 660 = 163.
        const Vec2 at{float(70 + (i * 251 + page.number * 97) % 660),
                      float(40 + (i * 167 + page.number * 59) % 400)};
        const Ptr<Sprite> glint = page.put("scene/light/spark.png", at, WavesZ, {0.5f, 0.5f});
        glint->opacity = 0;
        glint->scale = {Small, Small};
        // The delays before and after always add up to five beats, so each round lasts 5.4 seconds
        // for every glint. A flash takes 0.9 seconds, one beat, so each begins as the one before
        // ends. Changing one of these times alone breaks that.
        glint->run(forever(sequence(delay(Beat * float(i)), together(fadeIn(0.3f), scaleTo(0.3f, Large)),
                                    together(fadeOut(0.6f), scaleTo(0.6f, Small)),
                                    delay(Beat * float(Glints - 1 - i)))));
    }
}

void putIslands(MapPage &page, bool lively) {
    for (const MapIsland &island : islandsOf(page.number)) {
        // A lively island of kind 3 has a name with "03" and the sea's letter; a quiet one has a
        // "2" after them.
        const std::string scene = formatText("ccbi/map_island_%02d_%s%s.ccbi", island.kind,
                                             std::string(1, seaLetter(page.number)), lively ? "" : "2");
        page.fadeUp(*page.play(scene, "map_island", island.at, island.z), IslandSeconds);
    }
}

} // namespace

void putWater(MapPage &page, MenuScene &) {
    const MapProgress &map = *ClsPublic::get().mMap;
    const bool open = map.mBlockOpen[page.number];
    if (!open || page.appears) // an old chart, until the sea has opened
        page.put(formatText("map/map_%02d.webp", pageArt(page.number) + 1), {0, 0}, ChartZ);
    if (open) {
        const Ptr<Sprite> sea =
            page.put(formatText("map/map_sea01_%s.webp", std::string(1, waterOf(page.number))), {0, 0}, SeaZ);
        // Stretched in height only, to fill the page.
        sea->scale.y = page.size.height / sea->size.height;
        page.fadeUp(*sea, SeaSeconds);
        // The deep things don't fade in, so on a page that is just appearing they would show
        // before the sea does.
        if (!page.appears)
            putDeep(page);
        putWaves(page);
        putGlints(page);
    }
    if (page.number == 0)
        page.put("map/map_start.webp", {0, page.size.height - 63}, SeaZ + 1);
    // The sea beneath runs out over this page.
    const int beneath = page.number - 1;
    // Needed where the colour changes or this page is still closed. Pages 3 and 4 differ, so 4
    // gets the edge of 3; pages 1 and 2 are alike and join without it.
    if (beneath >= 0 && map.mBlockOpen[beneath] && (!open || waterOf(beneath) != waterOf(page.number)))
        page.put(formatText("map/map_sea02_%s.webp", std::string(1, waterOf(beneath))), {0, page.size.height},
                 SeaZ + 1, {0, 0});
    putCreature(page, open);
    // Islands on the two newest open pages are the lively ones: with five open, pages 3 and 4.
    if (open)
        putIslands(page, page.number >= map.mBlockOpenCount - 2);
}
