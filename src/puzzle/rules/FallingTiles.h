#pragma once

#include "engine/Geometry.h"

#include <vector>

// Tiles that fall one after another: some cut from the picture in play, the others from decoys.
struct FallingTile {
    static constexpr int Side = 72;

    int decoy = -1; // which one it is cut from; -1: from the picture
    Vec2 part;      // its place there, in points from the top left
    bool ofPicture() const { return decoy < 0; }
};

// A hundred, from the lowest. `share`: how many of them are the picture's, from 0 to 1.
std::vector<FallingTile> fallingTiles(float share, int decoys);
FallingTile cutTile(int decoy);

// Moved so far that the nearest thing lies wholly in it: a tile of mere sky could be of any picture.
Vec2 ontoThing(Vec2 part, const std::vector<Rect> &things);

// A finger has to leave a small square before it has decided anything.
enum class Swipe { Undecided, Left, Right };
Swipe checkMoved(Vec2 start, Vec2 now);

// In points a second. It grows with time and with each find.
class FallSpeed {
public:
    static constexpr int Slowest = 10, Fastest = 135;

    int mSpeed = Slowest;

    void begin(int stageSpeed, double shipFactor);
    void find() { mSpeed += 5; }    // for a moment even above the fastest
    void miss();                    // never slower than it began
    void scrollFunc(float seconds); // one step of the clock

private:
    int mFloor = Slowest;
    float mSecond = 0;
};
