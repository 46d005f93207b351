#pragma once

#include "puzzle/modes/TileBoard.h"
#include "puzzle/modes/TileScene.h"

// Two boards with the same tiles in different orders: one of each side makes a pair.
class GameSceneMatch : public TileScene {
public:
    explicit GameSceneMatch(int stage);

    std::vector<std::vector<Vec2>> hints() const override;
    std::vector<Vec2> hotSpots() const override; // first one tile, then its partner

private:
    void dealTiles(Node &table, const std::string &file, ClsPuzzle::Mirror mirror) override;
    void layFaceDown();
    void checkPiece(Vec2 point) override;
    void finAnimation_correctMark() override;
    void slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done) override;
    void autoMatchProcess() override;

    TileBoard &boardOf(TilePairs::Place place) const { return *mBoards[size_t(place.board)]; }
    Vec2 middleOf(TilePairs::Place place) const { return boardOf(place).middleOf(place.cell); }

    TilePairs mTiles;
    std::array<Ptr<TileBoard>, 2> mBoards;
    bool mCleared = false; // nothing is left that a new picture would have to push away
};
