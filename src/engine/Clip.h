#pragma once

#include "engine/Node.h"

// Shows its children only inside its own rectangle.
class Clip : public Node {
public:
    explicit Clip(Size window) { size = window; }
    bool hides(Vec2 world) const override { return !covers(world); }
    void drawTree(Renderer &renderer, const Affine &parent, float opacity) override;
};
