#include "core/ClsSound.h"
#include "engine/Action.h"
#include "puzzle/GameEffects.h"
#include "puzzle/modes/GameSceneScroll.h"

namespace {

constexpr int FeverLesson = 11;

constexpr int FlashZ = 105;
constexpr float FlashSeconds = 0.5f;

// Two white lights, from above and from below, close over the pictures and open again.
void flash(Node &field, const std::function<void()> &closed, const std::function<void()> &open) {
    constexpr float Half = PictureSide / 2;
    for (const bool top : {true, false}) {
        const Ptr<Sprite> light = create<Sprite>("fever_light_02.png");
        light->anchor = {0, top ? 1.0f : 0.0f};
        light->position = {0, top ? PairBoard::Top : PairBoard::Bottom};
        light->size = {800, Half};
        light->scale = {1, 0};
        light->run(sequence(scaleTo(FlashSeconds, {1, 1}), call(top ? closed : [] {}),
                            scaleTo(FlashSeconds, {1, 0}), call(top ? open : [] {}), removeSelf()));
        field.add(light, FlashZ);
    }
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
    if (values.playType == PlayType::Map && isTutorialNew(FeverLesson))
        startTutorial(FeverLesson);
}

void GameSceneScroll::feverTimeFunc() {
    values.mFever.mFeverLeft -= StepSeconds;
    if (values.mFever.mFeverLeft <= 0)
        stopFeverMode();
}

void GameSceneScroll::stopFeverMode() {
    flash(field(), [this] { reloadImage(Hidden::Differences); }, [this] { restartGameScroll(); });
}

void GameSceneScroll::restartGameScroll() {
    values.mFever = {};
    ClsSound::stopBgm();
    ClsSound::playBgm(Music::Game);
    mSpeed.scrollSpeedRestore();
    checkMissionClear();
    if (values.mGameEndState == GameEnd::Playing)
        startClock(0.5f);
}
