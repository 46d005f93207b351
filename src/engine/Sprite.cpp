/*
 * Draws a picture, or nine slices of one, as textured rectangles under a node's transform. A new
 * picture passes through `setFrame`, which also resets the node's size, so a size of one's own has
 * to be set after it. Both `draw` methods give up without a frame; otherwise they map the node's
 * points, whose y goes up, to a picture whose rows go down.
 */
#include "engine/Sprite.h"

Sprite::Sprite(std::string_view picture) {
    setPicture(picture);
}

void Sprite::setPicture(std::string_view picture) {
    // `setFrame` empties the name, so the name is stored after it.
    setFrame(findFrame(picture));
    mPicture = picture;
}

void Sprite::setPicture(std::string_view picture, Rect part) {
    setFrame(partOf(findFrame(picture), part));
    mPicture = picture;
}

void Sprite::setFrame(const Frame &frame) {
    mPicture.clear();
    mFrame = frame;
    size = frame.size;
}

void Sprite::draw(Renderer &renderer, const Affine &place, float opacity) {
    if (!mFrame || !renderer.sees(size, place))
        return;
    // A size that was set since stretches the picture.
    Frame frame = mFrame;
    frame.size = size;
    Affine flipped = place;
    // The shift by the width brings the mirrored picture back over the node: at width 100, x = 30
    // goes to 70.
    if (flipX)
        flipped = flipped * Affine{-1, 0, 0, 1, size.width, 0};
    if (flipY)
        flipped = flipped * Affine{1, 0, 0, -1, 0, size.height};
    renderer.draw(frame, flipped, {color, opacity, blend, grey});
}

// ---- nine slices

NineSlice::NineSlice(std::string_view picture, Size whole, Rect middle)
    : Sprite(picture)
    , mMiddle(middle) {
    size = whole;
}

void NineSlice::draw(Renderer &renderer, const Affine &place, float opacity) {
    if (!frame())
        return;
    const Rect &pixels = frame().pixels;
    const Size own = frame().size;
    const float across = pixels.width / own.width, down = pixels.height / own.height;
    // The borders between the slices, from the left and from the top: in the node and in the texture. A size
    // too small for the corners squeezes them.
    const float left = mMiddle.x, right = own.width - mMiddle.x - mMiddle.width;
    const float top = mMiddle.y, bottom = own.height - mMiddle.y - mMiddle.height;
    // With borders of 10 on both sides a width of 100 gives x = 0, 10, 90, 100; a width of 10
    // gives thin = 0.5 and x = 0, 5, 5, 10. The lower bound of 1 avoids a division by zero without
    // borders.
    const float thin = std::min(1.0f, size.width / std::max(left + right, 1.0f));
    const float flat = std::min(1.0f, size.height / std::max(top + bottom, 1.0f));
    const float x[] = {0, left * thin, size.width - right * thin, size.width};
    const float y[] = {size.height, size.height - top * flat, bottom * flat, 0};
    const float u[] = {0, left, own.width - right, own.width};
    const float v[] = {0, top, own.height - bottom, own.height};

    // Flipping mirrors the places but not the texture's coordinates.
    const auto corner = [&](int column, int row) {
        return Corner{
            place.apply({flipX ? size.width - x[column] : x[column], flipY ? size.height - y[row] : y[row]}),
            {pixels.x + u[column] * across, pixels.y + v[row] * down}};
    };
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            renderer.draw(*frame().texture,
                          {corner(column, row + 1), corner(column + 1, row + 1), corner(column, row),
                           corner(column + 1, row)},
                          {color, opacity, blend, grey});
}
