#pragma once

#include "engine/Texture.h"

// The small part of a picture that a telescope shows.
constexpr int DetailSide = 100;

// How many edges the player would see in it: a piece of plain sky could be anywhere.
int edgesIn(const Image &picture, int left, int top);

// The corner of one, by chance: where there is enough to see, and which the game hasn't shown `before`. All
// in points from the picture's top left; the picture has one pixel a point.
Vec2 chooseDetail(const Image &picture, const std::vector<Vec2> &before);
