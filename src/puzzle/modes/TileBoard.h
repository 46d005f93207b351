#pragma once

#include "engine/Sprite.h"
#include "puzzle/rules/Tiles.h"

// A picture in tiles, on one half of the screen, over a calm sea. Its points are the screen's.
class TileBoard : public Node {
public:
    // `parts`: which part of the picture lies in each cell. `left`: where the half begins.
    TileBoard(std::string file, TileGrid grid, ClsPuzzle::Mirror mirror, std::vector<int> parts, float left);

    int cellAt(Vec2 point) const; // -1: no tile lies there
    Vec2 middleOf(int cell) const;

    // To be matched
    void lieFaceDown(int cell, const std::string &back);
    void choose(int cell);
    void letGo(int cell);
    void shake(int cell);
    void take(int cell); // found: it is gone

    // To be turned
    void turn(int cell, int quarters); // at once
    void turn(int cell, std::function<void()> turned);
    void hideFrames();

private:
    bool init() override;

    struct Tile {
        Ptr<Node> body; // none: it is gone
        Ptr<Sprite> picture, frame;
        int quarters = 0;
    };
    Ptr<Sprite> put(Tile &tile, const char *kind, int z) const;

    const std::string mFile;
    const TileGrid mGrid;
    const ClsPuzzle::Mirror mMirror;
    const std::vector<int> mParts;
    const float mLeft;
    std::vector<Tile> mTiles; // by cell
};
