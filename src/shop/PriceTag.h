#pragma once

#include "engine/Label.h"

// Prices, on the green plates of all cards.
constexpr TextStyle PriceTag{
    .size = 20, .color = {255, 255, 255}, .outline = 1.5f, .outlineColor = {18, 73, 27}};
