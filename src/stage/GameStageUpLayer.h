#pragma once

#include "core/ui/RankUp.h"

// The player's ship has overtaken a friend's on the map.
class GameStageUpLayer : public RankUp {
    bool init() override;
    void loadResource();
    void overtake();

    NodePtr mOwn, mOther;
};
