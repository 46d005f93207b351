/*
 * Fills the layer's own rectangle with one colour, its alpha scaled by the opacity handed down.
 */
#include "engine/Layer.h"
#include "engine/Renderer.h"

void ColorLayer::draw(Renderer &renderer, const Affine &place, float opacity) {
    renderer.fill(size, place, {color, alpha * opacity});
}
