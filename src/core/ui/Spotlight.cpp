/*
 * Builds a dimmed screen out of stretched sprites. The constructor sweeps the holes from left to
 * right and fills the strip before each, the pieces below and above it, and at last the rest up to
 * the right edge. The rectangles it leaves open are kept in mOpen, which isBright searches.
 */
#include "core/ui/Spotlight.h"

#include "core/Localized.h"
#include "engine/Director.h"
#include "engine/SceneFile.h"
#include "engine/Sprite.h"

#include <algorithm>

// One dark picture serves all pieces: that of the first hole as given, before the sort.
Spotlight::Spotlight(std::vector<Hole> holes)
    : mDark(holes.empty() ? "ui/blkcover.webp" : holes.front().dark) {
    // The sweep only moves to the right, so the holes have to come in that order.
    std::ranges::sort(holes, {}, [](const Hole &hole) { return hole.at.x; });
    float right = 0; // what is done up to there
    for (const Hole &hole : holes) {
        const NodePtr opening = hole.button ? hole.button : NodePtr(create<Sprite>(inLanguage(hole.picture)));
        const float width = opening->size.width / 2, height = opening->size.height / 2;
        // A button brings no dark of its own, so a piece is laid before the button is added.
        if (hole.button)
            darken(hole.at.x - width, hole.at.x + width, hole.at.y - height, hole.at.y + height);
        opening->position = hole.at;
        add(opening);
        darken(right, hole.at.x - width, 0, ScreenSize.height);
        darken(std::max(right, hole.at.x - width), hole.at.x + width, 0, hole.at.y - height);
        darken(std::max(right, hole.at.x - width), hole.at.x + width, hole.at.y + height, ScreenSize.height);
        mOpen.push_back({hole.at.x - width, hole.at.y - height, 2 * width, 2 * height});
        right = hole.at.x + width;
    }
    darken(right, ScreenSize.width, 0, ScreenSize.height);

    for (const Hole &hole : holes) {
        if (!hole.hand.empty())
            playScene(*this, hole.hand, {}, hole.at + hole.handAt, {.z = 1})->scale = {hole.handSize,
                                                                                       hole.handSize};
        if (!hole.sign.empty())
            playScene(*this, hole.sign, {}, hole.at + hole.signAt, {.z = 1});
    }
}

bool Spotlight::isBright(Vec2 world) const {
    return std::ranges::any_of(mOpen,
                               [point = toLocal(world)](const Rect &rect) { return rect.contains(point); });
}

void Spotlight::darken(float left, float right, float bottom, float top) {
    // Holes that touch each other or the screen's edge ask for empty pieces, which are dropped
    // here.
    if (right <= left || top <= bottom)
        return;
    const Ptr<Sprite> dark = create<Sprite>(mDark);
    dark->anchor = {0, 0};
    dark->position = {left, bottom};
    dark->scale = {(right - left) / dark->size.width, (top - bottom) / dark->size.height};
    add(dark);
}
