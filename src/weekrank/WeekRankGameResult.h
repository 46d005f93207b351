#pragma once

#include "core/ui/Screen.h"
#include "engine/ProgressBar.h"

// What a game of the weekly race has brought: its score, the player's level and places. One after another it
// celebrates a record, a new level and a friend who was passed; then the player chooses where to go.
class WeekRankGameResult : public Screen {
    bool init() override;
    void loadResource();
    void loadLevel();
    void loadValues();

    void fillGauge();
    void showLevel(double level);
    void follow();

    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;

    int mWayOut = 0; // the button's tag
    Ptr<DigitRow> mLevel;
    Ptr<ProgressBar> mGauge;
    Ptr<Label> mPercent;
};
