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
