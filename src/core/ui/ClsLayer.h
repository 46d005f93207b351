#pragma once

#include "engine/Layer.h"

#include <cmath>

// The board of a popup: what stands on it opens, fades and closes with it.
class ClsLayer : public Layer {
public:
    static Ptr<ClsLayer> create() { return ::create<ClsLayer>(); }

    // From 0 to 255
    int getOpacity() const { return int(std::lround(opacity * 255)); }
    void setOpacity(int value) { opacity = float(value) / 255; }
};
