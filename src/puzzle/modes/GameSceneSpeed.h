#pragma once

#include "puzzle/modes/GameSceneNormal.h"

// The classic game in a hurry: if nothing is found in a picture within a few seconds, the next one comes.
class GameSceneSpeed : public GameSceneNormal {
public:
    explicit GameSceneSpeed(int stage)
        : GameSceneNormal(stage, GameMode::Speed) {}

private:
    Ptr<Node> loadImage(const std::string &picture) override;
    void checkPiece(Vec2 point) override;
    void skipPicture() override;
    void finAnimation_ChanceCount() override;
};
