#include "engine/Layer.h"

Layer::Layer() {
    mPlacedByAnchor = false;
    size = ScreenSize;
}
