#pragma once

#include "engine/Sprite.h"

// A picture that loses its colours when it is out of the game.
class GraySprite : public Sprite {
public:
    using Sprite::Sprite;
    static Ptr<GraySprite> create(std::string_view picture) { return ::create<GraySprite>(picture); }

    void setGray(bool gray) { grey = gray; }
};
