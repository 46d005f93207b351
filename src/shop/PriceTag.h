#pragma once

#include "engine/Label.h"

// Prices, on the green plates of all cards.
constexpr TextStyle priceTag(Align align = Align::Centre) {
    return {.size = 16,
            .most = 20,
            .color = {255, 255, 255},
            .box = {align == Align::Centre ? 130.0f : 46.0f, 30},
            .align = align,
            .outline = 1.5f,
            .outlineColor = {18, 73, 27}};
}
