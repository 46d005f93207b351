#pragma once

#include "engine/Node.h"

// Shows its children only inside its own rectangle.
class Clip : public Node {
public:
    explicit Clip(Size window) { size = window; }
    bool hides(Vec2 world) const override { return !covers(world); }
    void drawTree(Renderer &renderer, const Affine &parent, float opacity) override;
};

// A part of something long, such as one of a map's pages. Out of view it is passed over with all that is in
// it.
class Section : public Node {
public:
    explicit Section(Size area, float margin = 200)
        : margin(margin) {
        size = area;
    }
    float margin; // how far anything in it may reach out of it, in points
    void drawTree(Renderer &renderer, const Affine &parent, float opacity) override;
};
