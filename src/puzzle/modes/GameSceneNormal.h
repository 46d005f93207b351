#pragma once

#include "puzzle/PairScene.h"

// The classic game: find all differences, and the next two pictures slide in.
class GameSceneNormal : public PairScene {
public:
    explicit GameSceneNormal(int stage, int gameType = GameMode::Pair)
        : PairScene(gameType, stage) {}

private:
    void finAnimation_correctMark() override;
};
