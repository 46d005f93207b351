#pragma once

#include "core/Slots.h"
#include "engine/Node.h"
#include "puzzle/rules/Score.h"

class DigitRow;
class ProgressBar;
class Sprite;
struct GameValues;

// The strip under the pictures, and the time gauge on top of it. It looks at the game's values in every step
// and shows what has changed: nobody has to tell it.
class GameHud : public Node {
public:
    GameHud(const GameValues &values, const Slots<int, 4> &starCutLine, bool rainbowOpen);

private:
    bool init() override;
    void loadBase();
    void loadGauges();
    void loadStars();
    void loadMissionIcon();
    void showTime();
    void showScore();
    void showCount();
    void showMission();

    Ptr<Sprite> put(std::string_view picture, Vec2 at, Vec2 anchor, int z);
    Ptr<ProgressBar> putBar(std::string_view picture);

    const GameValues &mValues;
    Slots<int, 4> mStarCutLine;
    Stars mStars;

    Ptr<ProgressBar> mTimeGauge, mTimeGaugeRed, mIceGauge, mBonusTimeGauge, mDamageGauge;
    Ptr<Sprite> mScoreGaugeBar, mCountBigDigit, mCountTotalDigit, mCountGauge;
    Slots<Ptr<Sprite>, 4> mStarsLit;
    Ptr<DigitRow> mScoreDigits, mMissionDigits;
    int mShownScore = 0, mShownFound = -1, mShownTotal = -1;
    uint64_t mFrameCount = 0;
};
