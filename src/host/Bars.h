#pragma once

#include "engine/Geometry.h"

// Where the game stands in a window of that size, in pixels from the top left: in the middle, as large as
// fits in its own shape. Dark bars fill the rest.
Rect pictureIn(int width, int height);

// Draws the bars. The game draws into the lower left corner of what it is given, so its picture is moved to
// its place first.
class Bars {
public:
    void draw(int width, int height);

private:
    void build();

    unsigned mProgram = 0, mPicture = 0;
};
