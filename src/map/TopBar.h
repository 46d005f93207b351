#pragma once

#include "core/ui/Panel.h"
#include "engine/ProgressBar.h"

class MenuScene;

// What the player has: keys, rubies, coins and shells, with the time until the next shell has grown; in the
// race also the level. A tap leads to where there is more.
class TopBar : public Panel {
public:
    explicit TopBar(MenuScene &map)
        : mMap(map) {}

private:
    bool init() override;
    void menuClicked(int tag) override;
    void addLevel();
    void look();
    void lookAtShells();
    void glint();

    MenuScene &mMap;
    Ptr<DigitRow> mKeys, mRubies, mCoins, mShells, mMinutes, mTens, mSeconds;
    Ptr<Node> mClock, mFull;
    Ptr<ProgressBar> mLevel;
    std::vector<std::pair<Ptr<Sprite>, bool (*)()>> mTags;
};
