#pragma once

#include "engine/Layer.h"

#include <bitset>

class Canvas;
class Sprite;

// Hides the right picture until a finger rubs it free. A tap counts only where it is.
class ScratchCover : public Node {
public:
    explicit ScratchCover(int scratchLimit); // chooses the eraser: 36, 70 or 116

    void rub(Vec2 from, Vec2 to);
    bool isAlpha(Vec2 point) const;   // it is rubbed free there
    void runAnimation_EraserNotice(); // asks to rub first

private:
    bool init() override;
    void crumble(Vec2 place);

    int mScratchLimit;
    Ptr<Canvas> mScratchTexture;
    Ptr<Sprite> mScratchSprite, mEraserNotice;
    std::bitset<400> mCrumbled; // squares whose foil has come off
};
