#pragma once

#include "puzzle/PairScene.h"

// Nobody says how many differences a picture has. Who believes to have found them all presses NEXT.
class GameScenePass : public PairScene {
public:
    explicit GameScenePass(int stage)
        : PairScene(GameMode::Series, stage) {}

    std::vector<Vec2> hotSpots() const override;

private:
    bool init() override;
    Hiding hiding() const override;
    Ptr<Node> loadImage(const std::string &picture) override;
    bool checkPieceFlag() const override { return mPassed; }
    void nothingToHint() override;
    void finAnimation_ChanceCount() override;

    void menuCallback_NEXT();
    void finAnimation_NEXTOK();
    void passPicture();

    bool mPassed = false; // NEXT was right, and says so
};
