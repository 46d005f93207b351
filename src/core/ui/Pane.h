#pragma once

#include "engine/Layer.h"

// Lies over a screen: a finger or a key that comes then was meant for something else.
class Pane : public Layer {
public:
    Pane() { touchable = covering = everyFinger = true; }

protected:
    bool touchBegan(const Touch &) override { return true; }
};
