#pragma once

#include "engine/Texture.h"

// The small part of a picture that a telescope shows.
constexpr int DetailSide = 100;

// Its corner, with that place in the middle; points from the picture's top left.
Vec2 detailAround(const Rect &place);

// How many edges the player would see in it: a piece of plain sky could be anywhere.
int edgesIn(const Image &picture, int left, int top);

// By chance one of the places where there is enough to see; else the best. -1 without any.
int chooseDetail(const Image &picture, const std::vector<Rect> &places);
