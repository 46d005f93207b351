#pragma once

#include "engine/Texture.h"

// The small part of a picture that a telescope shows.
constexpr int DetailSide = 100;

// How many edges the player would see in it: a piece of plain sky could be anywhere.
int edgesIn(const Image &picture, int left, int top);

// Where one may lie, by chance: corners in points from the picture's top left.
std::vector<Vec2> drawDetails();

// The first of them where there is enough to see, and which the game hasn't shown `before`; else the best.
Vec2 chooseDetail(const Image &picture, const std::vector<Vec2> &corners, const std::vector<Vec2> &before);
