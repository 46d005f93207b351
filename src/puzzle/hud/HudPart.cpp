/*
 * Gives the parts their heartbeat: init refreshes once, so that the first picture is already
 * right, and then schedules refresh with no interval, for every step.
 */
#include "puzzle/hud/HudPart.h"

#include "engine/Action.h"

bool HudPart::init() {
    refresh();
    schedule("refresh", 0, [this] { refresh(); });
    return Node::init();
}

Ptr<Sprite> HudPart::put(std::string_view picture, Vec2 at, Vec2 anchor, int z) {
    const Ptr<Sprite> sprite = create<Sprite>(picture);
    sprite->position = at;
    sprite->anchor = anchor;
    add(sprite, z);
    return sprite;
}

// Ends at scale 1, whatever the scale was before, so it suits nodes that rest at 1.
Action pop() {
    return sequence(scaleTo(0.12f, 1.25f), scaleTo(0.12f, 1));
}
