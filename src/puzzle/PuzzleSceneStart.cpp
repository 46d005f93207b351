/*
 * Sets up a game and leads the player to the moment the clock starts. init() fills the values and
 * deals the first picture, then begin() sets off a chain in which one step starts the next, mostly
 * by callback: tutorial, free item, recommended item, mission, ready and go. The shared State
 * follows along and becomes Play once the picture is revealed. Tutorials can also start during
 * play, so startTutorial() remembers the state and whether the clock ran, and restores both.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Steps.h"
#include "core/WorldTracking.h"
#include "core/state/Play.h"
#include "core/state/Ships.h"
#include "core/state/StageBlock.h"
#include "core/ui/AwaitPictures.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/Log.h"
#include "puzzle/GameEffects.h"
#include "puzzle/GamePopups.h"
#include "puzzle/GameTutorial.h"
#include "puzzle/ItemBar.h"
#include "puzzle/PuzzleScene.h"
#include "puzzle/ScratchCover.h"
#include "puzzle/StartPanels.h"
#include "puzzle/rules/Pregame.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>

bool PuzzleScene::init() {
    if (!GamePublic::init())
        return false;
    trackWorld();
    loadPuzzleResource();
    loadPublicResource();

    // What is told first darkens the picture. Until then nobody shall see it flash up.
    const Ptr<Sprite> dark = create<Sprite>("ui/blkcover.webp");
    dark->position = {ScreenSize.width / 2, ScreenSize.height / 2};
    dark->size = ScreenSize;
    dark->run(sequence(delay(0.05f), fadeOut(0.1f), removeSelf()));
    add(dark, 405);
    after("begin", 0, [this] { begin(); });
    return true;
}

// Order matters here: the cool times need shipOption, and the list of names must be settled before
// dealPicture() takes the first one.
void PuzzleScene::loadPuzzleResource() {
    const ClsProfile &player = ClsProfile::get();
    StageBlock &asked = stage();
    values.mMission = {asked.mMissionType, asked.mMissionGoal};
    values.mTime.begin(float(int(asked.mLimitTime)));

    const TableShip &ship = ClsPublic::get().mShips->mShipList[player.mCurrentShipIndex];
    values.shipOption = shipOption(ship, player.mCurrentShipLevel);
    values.mItems.initGameCoolTime(values.shipOption);
    for (const int item : mPassiveItems)
        setPassiveItem(values, item);
    setShipFeature(values, ship, player.mCurrentShipLevel);
    Play &play = *ClsPublic::get().mPlay;
    play.mContinueCount = 0;
    // Taken before the compass card is applied, so nothing the card may change counts for it. It
    // also keeps its value when a continue later sets mChanceSeconds to 0.
    play.mIsShip = values.mChanceSeconds > 0;
    useCompassCard();

    loadObstacles();
    mImageTable = loadImages();
    mTutorialImage = loadTutorialData(tutorialType(), mStageArg);
    std::vector<std::string> &names = mImageTable.mPlayName;
    // The tutorial's picture must come first. With a, b, t and the tutorial picture t, the
    // replacement gives a, b, a and the next line t, b, a. If t wasn't in the list, a, b becomes
    // t, b and a drops out.
    if (!mTutorialImage.img_name.empty() && !names.empty()) {
        std::ranges::replace(names, mTutorialImage.img_name, names.front()); // once is enough
        names.front() = mTutorialImage.img_name;
    } else if (names.size() > 1 && names.front() == play.mLastPicture) {
        // With a, b, c and a seen last, the order becomes b, c, a. A single picture has nothing to
        // change places with.
        std::ranges::rotate(names, names.begin() + 1); // who begins again sees another one first
    }
    dealPicture();
    mTutorialImage = {};
}

// The first game that starts with the card uses it up.
void PuzzleScene::useCompassCard() {
    Play &play = *ClsPublic::get().mPlay;
    ClsGameRecord &record = ClsGameRecord::get();
    // Cleared first, so a game without a card doesn't keep the one recorded before. From here on
    // the record tells which card this game has, and runAnimation_readyGo() asks it, because the
    // fields in Play are emptied below.
    record.recordCardKind = record.recordCardId = record.recordCardValue = -1;
    if (play.mCompassCardId == -1)
        return;
    setCompassCard(values, {play.mCompassCardKind, play.mCompassCardValue});
    record.recordCardKind = play.mCompassCardKind;
    record.recordCardId = play.mCompassCardId;
    record.recordCardValue = play.mCompassCardValue;
    play.mCompassCardId = play.mCompassCardKind = play.mCompassCardValue = -1;
    play.mCompassCardState = 0;
    ClsSharedPreferences::get().setCompassCardNum(-1);
    ClsSharedPreferences::get().saveGameData(0);
}

const char *PuzzleScene::music() const {
    return Music::Game;
}

TableImage PuzzleScene::loadImages() {
    return loadImageData(stage(), values.playType);
}

std::vector<std::string> PuzzleScene::filesOf(const std::string &picture) const {
    return {pictureFile(picture)};
}

// Puts the present picture on the field, or the next one that can be played.
bool PuzzleScene::dealPicture() {
    // At least one try, even with an empty list. mCurPicture moves on past pictures that fail to
    // load, but on success it stays at the one dealt. If none loads, the result is false and
    // mBoard is left as it was.
    const int count = std::max(1, int(mImageTable.mPlayName.size()));
    ++values.mRoundCount;
    values.mPictureFound = 0;
    for (int tries = 0; tries < count; ++tries, ++mCurPicture) {
        const Ptr<Node> board = loadImage(picture(mCurPicture));
        if (!board)
            continue;
        // Null when there is no cover, and the touch code goes by that to tell rubbing from plain
        // taps and swipes.
        mScratchCover = hasCover() ? create<ScratchCover>(values.mScratchLimit) : nullptr;
        if (mScratchCover)
            board->add(mScratchCover, Cover);
        field().add(board, Pictures);
        mBoard = board;
        ClsPublic::get().mPlay->mLastPicture = picture(mCurPicture);
        return true;
    }
    return false;
}

// ---- before play: a tutorial, gifts and offers, the goal, ready and go

void PuzzleScene::begin() {
    // Still null when the dealPicture() call in loadPuzzleResource() found nothing to show.
    if (!mBoard) {
        logError("stage %d has no picture that can be played", mStageArg);
        return moveMenuScene();
    }
    ClsSound::stopBgm();
    ClsSound::playBgm(music());
    loadNextAhead();
    const int type = tutorialType();
    if (type < 0)
        return offerBeforeGame();
    startTutorial(type, [this] { offerBeforeGame(); });
}

int PuzzleScene::tutorialType() const {
    return tutorialToBegin(values.gameType, values.playType, mStageArg, stage());
}

void PuzzleScene::startTutorial(int type, std::function<void()> learnt) {
    const int state = ClsPublic::get().getState();
    // Must be asked before timeStop(), or the clock would not be started again afterwards.
    const bool runs = field().isScheduled("time");
    timeStop();
    loadPlayAhead();
    ClsPublic::get().setState(State::GameTutorial);
    // One free use of the item being taught, so the lesson doesn't take it from the player's own.
    if (const int item = tutorialScript(type).item; item != None)
        ++values.mItems.mFreeCount[item];
    // Saved now and not just in endTutorial(): a tutorial with a gift counts as seen even if it is
    // left midway.
    if (comesWithGift(type)) {
        setFirstTime(type, false);
        ClsSharedPreferences::get().saveGameData(0);
    }
    mTutorial = create<GameTutorial>(*this, type, [this, type, state, runs, learnt = std::move(learnt)] {
        endTutorial(type);
        // Before the game the state isn't put back, because learnt() goes on to offerBeforeGame(),
        // which leads to the next state.
        if (state == State::Play) {
            ClsPublic::get().setState(state);
            ClsPublic::get().mFuncCase = Step::Wait;
        }
        if (runs)
            timeStart();
        if (learnt)
            learnt();
    });
    add(mTutorial, 1000);
}

void PuzzleScene::endTutorial(int type) {
    // Emptied before the node is removed, so the rest of the scene already sees that no tutorial
    // is running.
    std::exchange(mTutorial, nullptr)->removeFromParent();
    setFirstTime(type, false);
    ClsSharedPreferences::get().saveGameData(0);
    // Ice and cooling left over from the lesson would otherwise carry on into the real game.
    if (tutorialScript(type).item != None) {
        values.mTime.mIceTime = 0;
        values.mItems.mCooling.clear();
    }
    if (!tutorialScript(type).practice)
        return;
    // dealPicture() overwrites mBoard, so the old board is held here. It goes only when another
    // picture has taken its place; else the practised one stays on the field.
    const Ptr<Node> old = mBoard;
    const std::string practised = picture(mCurPicture++);
    if (dealPicture())
        old->removeFromParent();
    makeRoom(practised);
}

bool PuzzleScene::isTeaching(int step) const {
    return mTutorial && mTutorial->step() == step;
}

void PuzzleScene::taught() {
    if (mTutorial)
        mTutorial->taught();
}

// Runs a second time after the free item is handed out. mFreeItemOn is 0 by then, so that pass
// goes on to the recommendation.
void PuzzleScene::offerBeforeGame() {
    ClsPublic &game = ClsPublic::get();
    const ClsGameRecord &record = ClsGameRecord::get();
    if (game.mPlay->mFreeItemOn && record.recordFreeItemCount < 1)
        game.mPlay->mFreeItemOn = 0; // its tutorial has given it already
    if (game.mPlay->mFreeItemOn) {
        game.setState(State::FreeItem);
        const int item = record.recordFreeItemIndex;
        return loadFreeItemLayer(*this, item, record.recordFreeItemCount, itemBar().placeOf(item), [this] {
            ClsPublic::get().mPlay->mFreeItemOn = 0;
            offerBeforeGame();
        });
    }
    // A recommendation needs an empty slot to go into. With 3 in the first slot and 0 in the
    // second, slot becomes 1.
    const auto empty = std::ranges::find_if(mPassiveItems, [](int item) { return item <= 0; });
    if (empty == mPassiveItems.end() || !checkRecommendItem(mStageArg))
        return startMission();
    game.setState(State::RecommendedItem);
    const int slot = int(empty - mPassiveItems.begin());
    loadRecommendItem(*this, [this, slot](int item) {
        // Zero or less means that nothing was chosen. A chosen item is applied right here, since
        // loadPuzzleResource() went through the slots long before.
        if (item > 0) {
            mPassiveItems[slot] = item;
            setPassiveItem(values, item);
            ClsSharedPreferences::get().setGameUsePassiveItem(slot, item);
            ClsSharedPreferences::get().saveGameData(0);
        }
        startMission();
    });
}

void PuzzleScene::startMission() {
    ClsPublic::get().setState(State::Mission);
    // The weekly game has no mission to show, just a short wait.
    if (values.playType == PlayType::Week)
        return after("ready", 0.5f, [this] { runAnimation_readyGo(); });
    runAnimation_MissionCheck(*this, values, [this] { runAnimation_readyGo(); });
}

void PuzzleScene::runAnimation_readyGo() {
    static constexpr Vec2 Place{400, 280}, AboveItems{400, 350};
    ClsPublic::get().setState(State::Ready);
    ClsPublic::get().mFuncCase = Step::Wait;
    values.mReadyGo = true;
    const bool hasCard = ClsGameRecord::get().recordCardId != -1;
    const bool hasItems = hasCard || std::ranges::any_of(mPassiveItems, [](int item) { return item > 0; });
    // The panels are made now but join the field when the pictures are there, together with the
    // "ready" effect. That effect moves up from 280 to 350 if items are shown.
    if (hasItems)
        mItemPanel = runAnimation_PassiveItem(mPassiveItems, hasCard);
    mShipPanel = runAnimation_ShipEffect();
    loadAhead(Effect::ReadyGo);
    whenPicturesAreThere(field(), [this, hasItems] {
        for (const Ptr<Node> &panel : {mItemPanel, mShipPanel})
            if (panel)
                field().add(panel, Panels);
        playEffect(field(), Effect::ReadyGo, hasItems ? AboveItems : Place,
                   [this] { finAnimation_readyGo(); });
        field().after("go", 1.2f, [] { ClsSound::playSound(Sound::Go); });
        loadPlayAhead();
    });
}

void PuzzleScene::finAnimation_readyGo() {
    for (Ptr<Node> *panel : {&mItemPanel, &mShipPanel})
        if (const Ptr<Node> shown = std::exchange(*panel, nullptr))
            shown->run(sequence(fadeOut(0.15f), removeSelf()));
    // Play and the clock wait for the end of the reveal, so no time is lost while the picture is
    // still hidden.
    reveal([this] {
        ClsPublic::get().setState(State::Play);
        ClsPublic::get().mFuncCase = Step::Wait;
        timeStart();
        if (values.mPictureFound > 0)
            finAnimation_correctMarkWithP(); // a tutorial's find may have been the last one
    });
}
