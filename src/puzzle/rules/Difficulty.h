#pragma once

struct StageBlock;

// A game grows harder from picture to picture. It does so by changing its own copy of the stage's block.
class Difficulty {
public:
    // After a picture of a game with differences. `hard` and `veryHard`: how many such spots the next one
    // has.
    void calcSetPiece(StageBlock &stage, int hard, int veryHard);

    // After a board of tiles. `grow`: also the differences, which the turning tiles count as turns.
    void calcSetPiece(StageBlock &stage, bool grow);

private:
    // Pictures since the last change of each kind
    int mSetDiffCount = 1, mSetPieceGap = 1;
    int mSetPieceCount = 1, mSetFlipCount = 1, mSetBlockCount = 0;
};
