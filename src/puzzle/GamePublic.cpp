/*
 * Builds what every game stands on: the field, and on it the display, the item bar and the pause
 * button. The order matters: init() makes the field, and loadPublicResource() needs it as well as
 * finished values. Presses and gained points go on to the virtual methods of the game that is
 * played.
 */
#include "puzzle/GamePublic.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/state/MapProgress.h"
#include "core/state/StageBlock.h"
#include "core/ui/DigitRow.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "puzzle/GameHud.h"
#include "puzzle/ItemBar.h"

bool rainbowOpen(int stage) {
    // Integer division finds the section, counted from 0; the stage must belong to one that the
    // map knows.
    return ClsPublic::get().mMap->mBlockMissions[stage / StagesInSection].openflag == 1;
}

GamePublic::GamePublic(int gameType, int stage)
    : mStageArg(stage) {
    values.gameType = gameType;
    // A copy: moveScene() turns the shared play type back to the map after a lost themed game,
    // while this one keeps telling what was played.
    values.playType = ClsPublic::get().mPlayType;
}

// Stands here because the header merely declares GameHud and ItemBar, and their pointers need the
// whole types to let go of them.
GamePublic::~GamePublic() = default;

StageBlock &GamePublic::stage() const {
    return *ClsPublic::get().mStageGame;
}

bool GamePublic::init() {
    if (!Screen::init())
        return false;
    mField = create();
    mField->anchor = {0, 0};
    add(mField);
    return true;
}

void GamePublic::loadPublicResource() {
    mHud = create<GameHud>(values, stage().mStarCutLine, rainbowOpen(mStageArg));
    mField->add(mHud, Display);
    mItemBar = create<ItemBar>(values, [this](int item) { itemPressed(item); });
    mField->add(mItemBar, Items);

    const Ptr<Menu> menu = create<Menu>();
    const Ptr<MenuItem> pause = create<MenuItem>("btn_playui_pause.png", std::string_view{},
                                                 [this](MenuItem &) { menuCallback_PAUSE(); });
    pause->position = {40, 33};
    pause->name = "pause";
    menu->add(pause);
    mField->add(menu, Items, MenuTag::PauseButton);
}

void GamePublic::gain(int points, Vec2 from) {
    // From here on the points are those with bonus and fever, so the number that rises is not the
    // one handed in.
    points = values.mScore.calcGameScore(points, values.pointBonus(), values.mFever.mFeverOn);
    const NodePtr shown = create();
    const Ptr<Sprite> word = create<Sprite>("numimg/ob_score.webp");
    word->position = {0, 12};
    shown->add(word);
    const Ptr<DigitRow> row = create<DigitRow>(DigitStyle{.digits = "numimg/ob_scnum_%d.webp",
                                                          .pitch = 16,
                                                          .align = Align::Centre,
                                                          .before = "numimg/ob_scnum_+.webp"},
                                               points);
    shown->add(row);
    shown->position = from;
    shown->scale = {0.5f, 0.5f};
    mField->add(shown, 300, Tag::Points);
    // Both sequences run side by side: the number pops up within 0.22 seconds while it rises for
    // 0.4, rests for 0.2 and fades for 0.4, and after one second it removes itself.
    shown->run(sequence(scaleTo(0.12f, 1.7f), scaleTo(0.1f, 1.4f)));
    shown->run(sequence(easeOut(moveBy(0.4f, {0, 30})), delay(0.2f), fadeOut(0.4f), removeSelf()));
    ClsSound::playSound(Sound::DrivenOff);
    checkMissionClear();
}
