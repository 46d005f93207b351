/*
 * Builds the map for the current play type and leads from a tap on a stage to the screen that
 * follows. The chosen stage lies in ClsPublic, where other screens find it, and is set to -1 when
 * none is chosen. Server questions go through ask, which keeps a callback for each command until
 * the answer comes. Whenever the map is idle, a step of greet offers the turn to the greetings.
 */
#include "map/MenuScene.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Course.h"
#include "core/WorldTracking.h"
#include "core/state/MapProgress.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "engine/Notifications.h"
#include "map/Greetings.h"
#include "map/MapButtons.h"
#include "map/MapPopups.h"
#include "map/Maps.h"
#include "map/Things.h"
#include "map/TopBar.h"
#include "map/WorldPanel.h"

NodePtr MenuScene::scene() {
    return create<MenuScene>();
}

bool MenuScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic &game = ClsPublic::get();
    // Must be read before the next line overwrites the state.
    lostGame = game.getState() == State::Failed;
    game.setState(State::Map);
    ClsProfile::get().mMenuTutorialActive = 0;
    // After a lost game, or with a wish still open, the stage is kept for what comes next.
    if (game.mMap->mWish.to == None && !lostGame)
        forgetStage();

    const MapKind &kind = mapKind(game.mPlayType);
    game.mPlayType = kind.playType; // who comes from a themed world stands on the stage map
    trackWorld();
    ClsSound::stopBgm(); // another map's; the same goes on
    ClsSound::playBgm(Music::of(game.mPlayType));
    mChart = kind.chart(*this);
    mChart->showNear(); // the map comes when its pictures are there
    add(mChart);
    add(create<TopBar>(*this));
    add(create<MapButtons>(*this));
    if (kind.playType == PlayType::Map)
        add(worldPanel(*this));
    add(mSideMenu = create<SideMenu>());
    schedule("greet", 0, [this] { greet(); });
    return true;
}

void MenuScene::greet() {
    if (!isIdle())
        return;
    // A greeting that returns true has taken this step, and those after it wait. When all have
    // declined, no stage stays chosen.
    for (const Greeting greeting : greetings())
        if (greeting(*this))
            return;
    forgetStage();
}

// ---- stages

void MenuScene::enterStage(int stage, int gameType) {
    ClsPublic &game = ClsPublic::get();
    const bool hidden = game.mPlayType == PlayType::Map && gameType == GameMode::Hidden;
    // Hidden stages have records of their own; all others come from the course of the play type.
    // Only sub_type is taken from the record, as mStageValue.
    const StageRecord &record =
        hidden ? game.mMap->mHiddenRecords[stage] : courseOf(game.mPlayType).record(stage);
    if (game.mPlayType == PlayType::Week) {
        constexpr int Friends = 2;
        game.mWeek->mWeekGameKind = stage;
        game.mWeek->mRankType = Friends;
    }
    game.mMap->mWish = {};
    game.mStage = stage;
    game.mGameType = gameType;
    game.mStageValue = record.sub_type;
    // A trapped stage doesn't lead to the ready screen: the server is asked for the state of the
    // block, and the compass opens if it agrees.
    if (gameType == GameMode::Trap && game.mPlayType == PlayType::Map)
        return ask(Cmd::BlockState, [this](bool ok) {
            if (ok)
                loadHelpCompass();
        });
    ask(hidden ? Cmd::HiddenInfo : mapKind(game.mPlayType).stageInfo, [this](bool ok) {
        if (ok)
            return loadGameReady();
        ClsProfile::get().mMenuTutorialActive = 0; // the gull points there once more
        forgetStage();
        leaveThemedWorld();
    });
}

void MenuScene::forgetStage() {
    ClsPublic &game = ClsPublic::get();
    game.mStage = game.mGameType = game.mStageValue = -1;
}

void MenuScene::ask(int command, std::function<void(bool)> answered, const About &about) {
    // The callback is stored before the request goes out, so even an immediate answer finds it. A
    // second ask with the same command replaces the first one's callback.
    mAnswered[command] = std::move(answered);
    request(command, about);
}

void MenuScene::answered(int command, bool ok) {
    // The callback is taken out before it runs, so it may ask the same command again without
    // losing the new one. A command asked without a callback leaves an empty function, which is
    // skipped.
    if (const auto answered = std::exchange(mAnswered[command], nullptr))
        answered(ok);
}

void MenuScene::tapped(Vec2) {
    notify(PhotosFanned, "");
}

bool MenuScene::backPressed() {
    if (Screen::backPressed())
        return true;
    // On the stage map, or while something is going on, the key is left to the caller. On any
    // other idle map it leads back to the stage map.
    if (ClsPublic::get().mPlayType == PlayType::Map || !isIdle())
        return false;
    ClsSound::playSound(Sound::Button);
    sailTo(PlayType::Map);
    return true;
}
