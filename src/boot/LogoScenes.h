#pragma once

#include "core/ui/Screen.h"

// The messenger's logo.
class KakaoLogoScene : public Screen {
    bool init() override;
};

// The logos of those who made the game. The last one stays while the messenger looks whether the login still
// holds.
class CiScene : public Screen {
    bool init() override;
    void showNext(size_t logo);
};
