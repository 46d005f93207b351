#pragma once

#include "core/Slots.h"
#include "engine/Node.h"

struct GameValues;

// What a game shows about itself: the strip under the pictures with time, score, finds and goal, and what
// shines over the pictures when combos, fever or the last seconds run. Its parts stand in puzzle/hud.
class GameHud : public Node {
public:
    GameHud(const GameValues &values, const Slots<int, 4> &starCutLine, bool rainbowOpen);

private:
    bool init() override;

    const GameValues &mValues;
    Slots<int, 4> mStarCutLine;
    bool mRainbowOpen;
};
