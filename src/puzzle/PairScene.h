#pragma once

#include "puzzle/PairBoard.h"
#include "puzzle/PuzzleScene.h"

// Games in which two pictures differ. What such a mode has left to say is when the next ones come.
class PairScene : public PuzzleScene {
public:
    using PuzzleScene::PuzzleScene;
    std::vector<std::vector<Vec2>> hints() const override;

protected:
    Ptr<Node> loadImage(const std::string &picture) override;
    std::vector<std::string> filesOf(const std::string &picture) const override;
    void checkPiece(Vec2 point) override;

    // How many differences the next picture has, and from which lists.
    virtual Hiding hiding() const;
    std::vector<Vec2> keyPoints() override;

    PairBoard &board() const { return *mPair; }

private:
    Ptr<PairBoard> mPair;
};
