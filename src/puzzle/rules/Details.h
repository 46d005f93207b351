#pragma once

#include "engine/Texture.h"

// The small part of a picture that a telescope shows.
constexpr int DetailSide = 100;

// How many edges the player would see in it: a piece of plain sky could be anywhere.
int edgesIn(const Image &picture, int left, int top);

// By chance one of those that show most. In points from the picture's top left.
Vec2 chooseDetail(const Image &picture);
