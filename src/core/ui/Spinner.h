#pragma once

#include "engine/Layer.h"

// Turns while the server is asked. What lies beneath it can't be reached.
class Spinner : public Layer {
protected:
    bool init() override;
};
