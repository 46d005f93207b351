/*
 * Puts numbers, stars and the rainbow on stage markers and finds the kind of puzzle that a stage's
 * record stands for. A chart passes its marker together with a style that holds the places. These
 * are counted downwards from the upper left corner and turned round in one spot before the thing
 * is added.
 */
#include "map/Markers.h"

#include "core/state/MapProgress.h"
#include "engine/Action.h"

#include <algorithm>

namespace {

void putOn(MenuItem &marker, const NodePtr &thing, Vec2 place, int z) {
    // Nodes count y upwards: on a marker 80 high, a place 22 from the top becomes 58.
    thing->position = {place.x, marker.size.height - place.y};
    marker.add(thing, z);
}

void putPicture(MenuItem &marker, std::string_view picture, Vec2 place, int z) {
    const Ptr<Sprite> sprite = create<Sprite>(picture);
    sprite->anchor = {0, 1};
    putOn(marker, sprite, place, z);
}

// Pair needs its sub_type to match as well; with None the main_Type alone decides.
constexpr PuzzleKind kinds[] = {
    {GameMode::Pair, 0, "reverse", 8, 8},     {GameMode::Pair, 1, "scratch", 9, 9},
    {GameMode::Scroll, None, "scroll", 3, 3}, {GameMode::Series, None, "next", 2, 2},
    {GameMode::Zoom, None, "scope", 6, 6},    {GameMode::Speed, None, "speed", 5, 5},
    {GameMode::Match, None, "match", 7, 7},   {GameMode::Rotate, None, "rotate", 4, 0},
    {GameMode::Same, None, "new", 1, 4},
};
constexpr PuzzleKind plain{GameMode::Pair, None, "normal", 1, 1};

} // namespace

void putNumber(MenuItem &marker, int number, bool lit, const MarkerStyle &style) {
    const DigitStyle digits{.digits = lit ? "num_b_on_%d.png" : "num_b_off_%d.png", .pitch = 14};
    // Keeps the number centred: with the buoy's 23, stage 7 begins at 23, stage 42 at 16 and stage
    // 120 at 8.
    const float left = number < 10 ? 0.0f : number < 100 ? 7.0f : 15.0f;
    putOn(marker, create<DigitRow>(digits, number), style.number - Vec2{left, 0}, 1);
}

void putStars(MenuItem &marker, int stars, const MarkerStyle &style) {
    // A fourth star is shown as the rainbow behind the marker, while the row below still stops at
    // three, the size of style.stars.
    if (stars > 3 && style.rainbow != Vec2{})
        putPicture(marker, "replay_map_rainbow.png", style.rainbow, -1);
    for (int star = 0; star < std::min(stars, 3); ++star)
        putPicture(marker, "map_star_4.png", style.stars[star], 0);
}

void turnNumber(Node &scene, int number, float height) {
    const Ptr<DigitRow> row = create<DigitRow>(
        DigitStyle{.digits = "num_b_on_%d.png", .pitch = 14, .align = Align::Centre}, number);
    row->position = {0, height};
    row->opacity = 0;
    // The number stays invisible for half a second and then fades in within 0.2.
    row->run(sequence(delay(0.5f), fadeIn(0.2f)));
    scene.add(row, 1000);
}

const PuzzleKind &puzzleKind(const StageRecord &stage) {
    for (const PuzzleKind &kind : kinds)
        if (kind.main_Type == stage.main_Type && (kind.sub_type == None || kind.sub_type == stage.sub_type))
            return kind;
    // Also reached by a Pair whose sub_type is neither 0 nor 1.
    return plain;
}
