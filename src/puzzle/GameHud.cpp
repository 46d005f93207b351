#include "puzzle/GameHud.h"

#include "core/Localized.h"
#include "core/Modes.h"
#include "puzzle/GameEffects.h"
#include "puzzle/hud/HudPart.h"

namespace {

// The large ones that a game needs first in its middle, where nothing may wait for them.
const char *const laterPictures[] = {
    "scene/light/rays.png",     "scene/play/combo.png",         "scene/play/hurry.png",
    "scene/stage/goal_met.png", "timebouns/timebonus_gua.webp", "sprite/%s/count_notice.webp",
    "ui/s_light_full_r.webp",
};

// Small ones, but every find shows others of them.
const char *const digits[] = {"num_combo_%d.png", "score_%d.png", "mssn_b_%d.png", "count_big%d.png"};

} // namespace

GameHud::GameHud(const GameValues &values, const Slots<int, 4> &starCutLine, bool rainbowOpen)
    : mValues(values)
    , mStarCutLine(starCutLine)
    , mRainbowOpen(rainbowOpen) {
    anchor = {0, 0};
}

bool GameHud::init() {
    for (const char *picture : laterPictures)
        loadAhead({inLanguage(picture)});
    for (const char *picture : digits)
        for (int digit = 0; digit <= 9; ++digit)
            loadAhead({formatText(picture, digit)});
    loadEffectsAhead();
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
    if (mValues.mCountdown.seconds > 0)
        add(countdownLook(mValues));
    return Node::init();
}
