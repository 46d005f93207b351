/*
 * Takes a scrolling game into its fever and back. The pictures first lose their differences while
 * the effect plays, then finAnimation_Fever sets the time and play goes on with blinking ones.
 * When feverTimeFunc has used up the time, a flash covers the change back. In the gaps at both
 * ends mFeverOn is set with no time left, so takesTaps holds the strip and ignores taps.
 */
#include "core/ClsSound.h"
#include "engine/Action.h"
#include "puzzle/GameEffects.h"
#include "puzzle/modes/GameSceneScroll.h"

namespace {

constexpr int FlashZ = 105;
constexpr float FlashSeconds = 0.5f;

// White light blooms over the pictures and fades. Under it they may change.
void flash(Node &field, std::function<void()> covered, std::function<void()> gone) {
    const Ptr<Sprite> light = create<Sprite>("fever_light_02.png");
    light->anchor = {0, 0};
    light->position = {0, PairBoard::Bottom};
    light->size = {2 * PictureSide, PictureSide};
    light->opacity = 0;
    // The pictures change after 0.5 seconds, under full light, and the game resumes after 1
    // second, when it has faded.
    light->run(sequence(fadeIn(FlashSeconds), call(std::move(covered)), fadeOut(FlashSeconds),
                        call(std::move(gone)), removeSelf()));
    field.add(light, FlashZ);
}

} // namespace

void GameSceneScroll::runAnimation_Fever() {
    values.mFever.mFeverOn = true;
    clearObstacle();
    reloadImage(Hidden::Nothing);
    ClsSound::stopBgm();
    ClsSound::playBgm(Music::Fever);
    playEffect(field(), Effect::Fever, {400, 240}, [this] { finAnimation_Fever(); });
}

void GameSceneScroll::finAnimation_Fever() {
    values.mFever.mFeverLeft = values.mFever.mFeverTime;
    reloadImage(Hidden::Blinking);
    mSpeed.rush();
    if (values.playType == PlayType::Map && isFirstTime(FirstTime::Fever))
        startTutorial(FirstTime::Fever);
}

void GameSceneScroll::feverTimeFunc() {
    values.mFever.mFeverLeft -= StepSeconds;
    // From here on takesTaps is false, so onProcess does not come back and the flash starts only
    // once.
    if (values.mFever.mFeverLeft <= 0)
        stopFeverMode();
}

void GameSceneScroll::stopFeverMode() {
    flash(field(), [this] { reloadImage(Hidden::Differences); }, [this] { restartGameScroll(); });
}

void GameSceneScroll::restartGameScroll() {
    // The whole state is reset before play resumes, so that takesTaps lets the strip and the taps
    // go on.
    values.mFever = {};
    ClsSound::stopBgm();
    ClsSound::playBgm(Music::Game);
    mSpeed.scrollSpeedRestore();
    checkMissionClear();
    if (values.mGameEndState == GameEnd::Playing)
        startClock(0.5f);
}
