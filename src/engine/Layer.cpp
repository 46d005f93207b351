/*
 * Starts layers at the size of the screen, placed by their corner instead of their anchor.
 */
#include "engine/Layer.h"

#include "engine/Renderer.h"

Layer::Layer() {
    mPlacedByAnchor = false;
    size = ScreenSize;
}

void ColorLayer::draw(Renderer &renderer, const Affine &place, float opacity) {
    renderer.fill(size, place, {color, alpha * opacity});
}
