#pragma once

#include "core/ui/List.h"

// What the game's lists look like, and what a tapped row does in those whose rows aren't buttons.
struct ListLook {
    int kind;
    Size row;
    Rect window;
    ScrollView::Way way = ScrollView::Vertical;
    int (*count)() = nullptr;                 // of what is in the shared state;
    const FriendRows &(*players)() = nullptr; // or the players there
    void (*touched)(int index) = nullptr;
};
ListLook listLook(int kind);
