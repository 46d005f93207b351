#pragma once

#include "puzzle/PuzzleScene.h"

// Four small copies of a picture: three have something more, one is quite the same.
class GameSceneNormalSame : public PuzzleScene {
public:
    explicit GameSceneNormalSame(int stage)
        : PuzzleScene(GameMode::Same, stage) {}

    std::vector<std::vector<Vec2>> hints() const override;

private:
    Ptr<Node> loadImage(const std::string &picture) override;
    std::vector<std::string> filesOf(const std::string &picture) const override;
    void checkPiece(Vec2 point) override;
    void finAnimation_correctMark() override;

    int mSame = 0; // the copy's number
};
