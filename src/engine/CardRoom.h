#pragma once

#include <memory>

// Room for a picture's pixels on the graphics card, until nobody holds it any more.
struct CardRoom {
    unsigned texture = 0;
    int width = 0, height = 0; // of that texture
    int x = 0, y = 0;          // of the picture's first pixel on it
    int levels = 1;            // the picture, its half, the half of that
    unsigned context = 0;      // the graphics context that it belongs to
};
using CardRoomPtr = std::shared_ptr<const CardRoom>;

// A texture of its own.
CardRoomPtr ownRoom(int width, int height, int levels = 1);

// On one that small pictures share, so that many of them are drawn at once. Around it a pixel on each side is
// free for its edge.
bool canShare(int width, int height);
CardRoomPtr sharedRoom(int width, int height);

// In the current graphics context.
bool isThere(const CardRoomPtr &room);
void forgetRooms(); // another context begins
