#pragma once

#include "engine/Sprite.h"

// A picture of which a part shows.
class ProgressBar : public Sprite {
public:
    enum Kind { Straight, Radial }; // radial: clockwise from the top

    explicit ProgressBar(std::string_view picture, Kind kind = Straight)
        : Sprite(picture)
        , kind(kind) {}

    Kind kind;
    float percent = 100;    // below 0 and above 100 show as these
    Vec2 midpoint{0, 0.5f}; // where a straight bar grows from
    Vec2 changeRate{1, 0};  // along which sides
    bool reversed = false;  // radial: counterclockwise

    void draw(Renderer &renderer, const Affine &place, float opacity) override;
};
