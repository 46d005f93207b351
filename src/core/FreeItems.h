#pragma once

#include "core/Modes.h"

// What a stage of the map gives before its first game, for the game, which hands it over, and the development
// server, which books it.
struct FreeItem {
    int stage, item, id, count; // an ActiveItem, and how the server calls it
};
constexpr FreeItem freeItems[] = {
    {2, ActiveItem::Magnifier, 102, 5},
    {11, ActiveItem::Ice, 101, 5},
    {12, 0, 0, 0}, // the lesson has its own
    {13, ActiveItem::GodFinger, 106, 5},
    {15, ActiveItem::Magnifier, 102, 5},
    {18, ActiveItem::Ice, 101, 5},
};
