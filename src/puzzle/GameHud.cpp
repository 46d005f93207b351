/*
 * Puts the display together once, from the values as they stand at that moment. The values are
 * held by reference and must outlive it.
 */
#include "puzzle/GameHud.h"

#include "core/Modes.h"
#include "puzzle/hud/HudPart.h"

GameHud::GameHud(const GameValues &values, const Slots<int, 4> &starCutLine, bool rainbowOpen)
    : mValues(values)
    , mStarCutLine(starCutLine)
    , mRainbowOpen(rainbowOpen) {
    anchor = {0, 0};
}

bool GameHud::init() {
    const Ptr<Sprite> strip =
        create<Sprite>(mValues.playType == PlayType::Week ? "playui_base2.png" : "playui_base.png");
    strip->anchor = {0, 0};
    add(strip);
    add(findCounter(mValues));
    add(missionPanel(mValues));
    add(timeGauge(mValues));
    add(scoreBoard(mValues, mStarCutLine, starsOf(mValues.playType, mValues.gameType, mRainbowOpen)));
    add(feverLook(mValues));
    add(comboDisplay(mValues));
    // Decided once, here: a countdown whose seconds are set after init() gets no look, so the
    // values must be complete before.
    if (mValues.mCountdown.seconds > 0)
        add(countdownLook(mValues));
    return Node::init();
}
