#pragma once

#include "puzzle/PuzzleScene.h"
#include "puzzle/rules/Tiles.h"

// Games in which pictures are cut into tiles. Each is shown whole first; then a flash leaves its tiles.
class TileScene : public PuzzleScene {
public:
    // `left`: where the tiles begin; what lies before that stays whole. `magic`: the flash's sound.
    TileScene(int gameType, int stage, float left, int magic);

    Waters waters() const override { return {mGrid.side(), 0}; }

protected:
    // Lays the tiles of that picture on the table, and sets values.mPictureTotal.
    virtual void dealTiles(Node &table, const std::string &file, ClsPuzzle::Mirror mirror) = 0;
    virtual void autoMatchProcess() = 0; // what the item does, five times

    bool practises() const; // a lesson, whose tiles lie open at once and are put away afterwards
    const TileGrid &grid() const { return mGrid; }

    void reveal(const std::function<void()> &done) override;
    void slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done) override;

private:
    Ptr<Node> loadImage(const std::string &picture) override;
    bool hasCover() const override { return isScratchStage() && !practises(); }
    void autoFind() override;
    bool hintsAtEnd() const override { return false; } // the tiles lie open

    const float mLeft;
    const int mMagic;
    TileGrid mGrid;
    Ptr<Node> mTable, mWhole;
};
