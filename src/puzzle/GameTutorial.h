#pragma once

#include "engine/Layer.h"

class PuzzleScene;

// The gull explains a game, an obstacle or an item when the player meets it first. It takes no touches: the
// game counts the taps and asks here what to do with them.
class GameTutorial : public Node {
public:
    // `type` is also the save file's flag that it was seen.
    GameTutorial(PuzzleScene &game, int type, std::function<void()> closed);

    void tapped();                                          // the next text
    bool waitsForFind() const { return mTutorialWaitFind; } // taps go to the pictures
    void found();                                           // what it had shown
    bool lets(int item) const { return mTutorialWaitItem == item; }
    void used(int item);

private:
    bool init() override;

    PuzzleScene &mGame;
    int mTutorialStep;
    std::function<void()> mClosed;
    int mTutorialSubStep = 0;
    bool mTutorialWaitFind = false;
    int mTutorialWaitItem = -1;
};
