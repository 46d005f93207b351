#pragma once

#include "engine/Geometry.h"

// How a window opens.
struct WindowOptions {
    const char *title = "大海找找看";
    int width = 1200, height = 720;
};

// Where the game stands in a window of that size, in pixels from the top left: in the middle, as large as
// fits in its own shape. Dark bars fill the rest.
Rect pictureIn(int width, int height);

// Opens a window and lets the game run in it until the player closes it or the game ends itself. Mouse and
// fingers touch, the right button adds a second finger to the left one's, Escape is the phone's back key. The
// program's exit code.
int runWindow(const WindowOptions &options);
