#pragma once

#include "puzzle/PairBoard.h"

// A pair of pictures in a fever: what differs blinks, on both of them, and counts where it is.
class FeverBoard : public PairBoard {
public:
    using PairBoard::PairBoard;
    std::optional<Hit> hitAt(Vec2 point) const override; // also what has been found
    void take(const Hit &hit) override;                  // it goes on blinking

private:
    bool init() override;
    Hit hitOf(int piece, bool left) const override;
};

// Four easy ones on each picture. Those on the left one have places left of the copy.
ClsPuzzle hideForFever(const std::string &picture, const PictureSpots &spots, ClsPuzzle::Mirror mirror);
