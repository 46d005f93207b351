/*
 * Passes over whole branches of the node tree that are out of view, and confines a Clip's drawing
 * to its rectangle.
 */
#include "engine/Clip.h"

#include "engine/Renderer.h"

void Clip::drawTree(Renderer &renderer, const Affine &parent, float opacity) {
    const Affine place = parent * toParent();
    if (!renderer.sees(size, place))
        return;
    renderer.clip(size, place);
    Node::drawTree(renderer, parent, opacity);
    renderer.unclip();
}

void Section::drawTree(Renderer &renderer, const Affine &parent, float opacity) {
    // With a margin of 200, an area of 1000 by 600 is tested as 1400 by 1000.
    const Affine reach = parent * toParent() * Affine{1, 0, 0, 1, -margin, -margin};
    if (renderer.sees({size.width + 2 * margin, size.height + 2 * margin}, reach))
        Node::drawTree(renderer, parent, opacity);
}
