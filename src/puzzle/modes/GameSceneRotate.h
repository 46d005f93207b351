#pragma once

#include "puzzle/modes/TileBoard.h"
#include "puzzle/modes/TileScene.h"

// Some tiles of the right picture have been turned, and taps turn them on until they stand upright. A picture
// brings its points when it is whole again.
class GameSceneRotate : public TileScene {
public:
    explicit GameSceneRotate(int stage);

    std::vector<std::vector<Vec2>> hints() const override;

private:
    void dealTiles(Node &table, const std::string &file, ClsPuzzle::Mirror mirror) override;
    void checkPiece(Vec2 point) override;
    void autoMatchProcess() override;
    bool isPlaying() const override; // not while a whole picture is admired

    void runAnimation_RotateEffect(Vec2 at);
    void runAnimation_PieceDone();
    void finAnimation_PieceDone();

    TurnedTiles mTiles;
    Ptr<TileBoard> mBoard;
};
