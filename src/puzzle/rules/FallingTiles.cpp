/*
 * Prepares the tiles of a game in which they fall, reads the player's swipe and governs the speed.
 * Tiles are cut at random places, and ontoThing() can move such a place so that the tile shows
 * something recognizable. FallSpeed needs begin() first, which sets the floor that miss()
 * respects.
 */
#include "puzzle/rules/FallingTiles.h"

#include "core/ClsPublic.h"
#include "core/Modes.h"

#include <algorithm>

namespace {

constexpr int Tiles = 100;
constexpr int PictureSize = 400;
constexpr float Slop = 10;

} // namespace

FallingTile cutTile(int decoy) {
    const auto place = [] { return float(ClsPublic::getRandValue(0, PictureSize - FallingTile::Side)); };
    const float x = place();
    return {decoy, {x, place()}};
}

std::vector<FallingTile> fallingTiles(float share, int decoys) {
    // A share of 0.25 gives 25 tiles of the picture and 75 from decoys. Without decoys the picture
    // supplies all of them.
    const int own = decoys > 0 ? int(std::clamp(share, 0.0f, 1.0f) * Tiles) : Tiles;
    std::vector<FallingTile> tiles;
    for (int i = 0; i < Tiles; ++i)
        tiles.push_back(cutTile(i < own ? -1 : ClsPublic::getRandValue(0, decoys)));
    // Shuffled, as the picture's own tiles would otherwise all come first. The upper bound of the
    // draw has to be exclusive here.
    for (int i = Tiles; i > 1; --i)
        std::swap(tiles[size_t(i - 1)], tiles[size_t(ClsPublic::getRandValue(0, i))]);
    return tiles;
}

Vec2 ontoThing(Vec2 part, const std::vector<Rect> &things) {
    constexpr float side = FallingTile::Side, last = PictureSize - side;
    // From one edge of the tile to the other, and no farther than the picture goes.
    const auto moved = [&](float at, float from, float size) {
        // A thing at 100 that is 30 wide lies within a tile placed from 58 to 100. One 100 wide
        // doesn't fit, so the tile goes to its middle, at 114.
        const float least = from + size - side, most = from;
        return std::clamp(least < most ? std::clamp(at, least, most) : (least + most) / 2, 0.0f, last);
    };
    Vec2 best = part;
    // Farther than any distance within the picture, so the first thing is always accepted. Without
    // things the part stays where it was.
    float nearest = 2 * PictureSize;
    for (const Rect &thing : things) {
        const Vec2 place{moved(part.x, thing.x, thing.width), moved(part.y, thing.y, thing.height)};
        if (const float way = (place - part).length(); way < nearest) {
            nearest = way;
            best = place;
        }
    }
    return best;
}

Swipe checkMoved(Vec2 start, Vec2 now) {
    const Vec2 way = now - start;
    if (std::abs(way.x) <= Slop && std::abs(way.y) <= Slop)
        return Swipe::Undecided;
    return way.x < 0 ? Swipe::Left : Swipe::Right;
}

void FallSpeed::begin(int stageSpeed, double shipFactor) {
    // A factor of 1.2 adds 20 to the speed; the 0.1 guards against rounding down.
    const int faster = int(shipFactor * 100 - 100 + 0.1);
    mFloor = std::max(Slowest, (stageSpeed == None ? Slowest : stageSpeed) + faster);
    mSpeed = mFloor;
    mSecond = 0;
}

void FallSpeed::miss() {
    mSpeed = std::max(mSpeed / 2, mFloor);
}

void FallSpeed::scrollFunc(float seconds) {
    if ((mSecond += seconds) < 1)
        return;
    // Keeps the fraction beyond the full second, so uneven steps don't slow the clock.
    mSecond -= 1;
    // This also ends the excess after a find: 139 drops back to 135.
    mSpeed = std::min(mSpeed + 2, Fastest);
}
