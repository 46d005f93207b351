#pragma once

#include "engine/Application.h"

// The game itself, as the phone sees it: it starts, is left, and is come back to.
class GameApplication : public Application {
public:
    bool launched() override;
    void background() override;
    void foreground() override;

protected:
    virtual void begin(); // its first screen
};
