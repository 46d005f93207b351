#include "engine/Sprite.h"

#include <algorithm>

Sprite::Sprite(std::string_view picture) {
    setPicture(picture);
}

void Sprite::setPicture(std::string_view picture) {
    setFrame(findFrame(picture));
    mPicture = picture;
}

void Sprite::setPicture(std::string_view picture, Rect part) {
    Frame frame = findFrame(picture);
    if (frame) {
        const float across = frame.pixels.width / frame.size.width;
        const float down = frame.pixels.height / frame.size.height;
        const float left = std::clamp(part.x, 0.0f, frame.size.width);
        const float top = std::clamp(part.y, 0.0f, frame.size.height);
        const float right = std::clamp(part.x + part.width, left, frame.size.width);
        const float bottom = std::clamp(part.y + part.height, top, frame.size.height);
        frame.pixels = {frame.pixels.x + left * across, frame.pixels.y + top * down, (right - left) * across,
                        (bottom - top) * down};
    }
    // Screens count on the size they asked for, also where the picture is smaller: it is stretched then.
    frame.size = {part.width, part.height};
    setFrame(frame);
    mPicture = picture;
}

void Sprite::setFrame(const Frame &frame) {
    mPicture.clear();
    mFrame = frame;
    size = frame.size;
}

void Sprite::draw(Renderer &renderer, const Affine &place, float opacity) {
    if (!mFrame)
        return;
    // A size that was set since stretches the picture.
    Frame frame = mFrame;
    frame.size = size;
    Affine flipped = place;
    if (flipX)
        flipped = flipped * Affine{-1, 0, 0, 1, size.width, 0};
    if (flipY)
        flipped = flipped * Affine{1, 0, 0, -1, 0, size.height};
    renderer.draw(frame, flipped, {color, opacity, blend, grey});
}
